/*
 * Works out one aim ray a frame, either the camera's line of sight or a line from a pivot to what
 * lies under a screen cursor, and turns it into pitch and yaw for the turret. takeAim picks the
 * mode and sets aim, findTurretAngles stores the angles, and OnPhysicsStep eases the turret parts
 * towards them. Shots, lock-on and fire on sight search along the same ray through findAimed, so
 * OnFrame calls takeAim before the rest. When the driver leaves, returnTurret swings both parts
 * back to rest.
 */
using System.Collections;

namespace Zelmar;

/// <summary>Where the driver aims: by the camera, or by a cursor in views that can't be turned. The turret follows.</summary>
public partial class vehicleWeaponSystem
{
    /// <summary>
    /// A ray that meets nothing is taken to end here, so cursor and shots still have a point to
    /// turn to.
    /// </summary>
    const float farAway = 1000;
    /// <summary>
    /// A cast that met the vehicle itself starts again this far behind the hit, or it could meet
    /// the same surface once more.
    /// </summary>
    const float stepPastHull = 0.02f;
    /// <summary>The hull, its wheels and whoever sits in it.</summary>
    const int mostOwnColliders = 24;

    /// <summary>What aiming rays and shots hit.</summary>
    public LayerMask layer;

    // ---- the turret, in degrees; what points down is above 0

    public bool hasBaseRotation = true;
    /// <summary>It pitches.</summary>
    public SceneObject baseX;
    /// <summary>It turns about its up.</summary>
    public SceneObject baseY;
    /// <summary>Share of the way in a second.</summary>
    public float baseXRotationSpeed = 10, baseYRotationSpeed = 10;
    /// <summary>So far down, and up from there.</summary>
    public float minimumX = 25, maximumX = 315;
    /// <summary>So far right, and left from there.</summary>
    public float minimumY = 360, maximumY = 360;
    /// <summary>Beside the turret: it looks the way that the turret shall.</summary>
    public Transform weaponLookDirection;

    // ---- the cursor

    /// <summary>It turns towards what is under the cursor.</summary>
    public Transform noInputWeaponDirection;
    public bool canRotateWeaponsWithNoCameraInput;
    public float noCameraInputWeaponRotationSpeed;
    /// <summary>Pixels for each unit of the look axes.</summary>
    public float weaponCursorMovementSpeed;
    /// <summary>Keeps it so near to the middle, instead of on the screen.</summary>
    public bool useWeaponCursorScreenLimit;
    public float weaponCursorHorizontalLimit, weaponCursorVerticalLimit;
    public LayerMask weaponCursorRaycastLayer;

    // ---- state

    public Transform mainCameraTransform;
    public bool currentCameraUseRotationInput;
    public bool usingCameraWithNoInput;
    /// <summary>The turret can point that way.</summary>
    public bool aimingCorrectly;
    /// <summary>
    /// Goals for the turret. An angle outside its limits leaves its own field at the last value
    /// that was allowed, so the turret waits there.
    /// </summary>
    public float rotationX, rotationY;

    /// <summary>
    /// Kept apart from mainCameraTransform, which takeAim overwrites while the player's camera is
    /// locked; from here it gets the vehicle's camera back.
    /// </summary>
    Transform vehicleCameraTransform;
    RectTransform weaponCursor;
    RawImage weaponCursorImage;
    playerHUDManager.vehicleHUDElements currentHUDElements;
    bool weaponCursorDisabled;
    /// <summary>
    /// A weapon change and the click of an empty weapon set it too, since it times how long the
    /// cursor stays visible.
    /// </summary>
    float lastTimeFired;
    Routine turretReturn;

    /// <summary>The one aim of this frame, for all ways of firing.</summary>
    public Ray aim { get; private set; }
    public Vector3 currentMainCameraPosition => aim.Origin;
    public Vector3 projectileDirectionToLook => aim.Direction;

    public void getCameraInfo(Transform cameraTransform, bool useRotationInput)
    {
        vehicleCameraTransform = cameraTransform;
        mainCameraTransform = cameraTransform;
        currentCameraUseRotationInput = useRotationInput;
        // Without a driver there is no screen to take a cursor from; greetDriver fetches it when
        // one gets in.
        if (weaponsActivate) getWeaponCursorElements();
    }

    // ---- the aim

    void takeAim()
    {
        var locked = playerCameraManager && !playerCameraManager.isCameraTypeFree();
        mainCameraTransform = locked ? playerCameraManager.lockedCameraPosition : vehicleCameraTransform;
        // Without a camera the aim and the turret angles of the frame before stay in force.
        if (!mainCameraTransform) return;

        // Takes a view that can't be turned, a cursor and camera to cast from, and a turret to
        // follow. If one is lacking, or the weapon fires forward, the camera's line of sight is
        // used.
        var byCursor = (locked || !currentCameraUseRotationInput) && weaponCursor && mainCamera && hasBaseRotation &&
            !currentWeapon.fireWeaponForward;
        // Centred on the way in and on the way out, so that no mode starts from an old offset.
        if (usingCameraWithNoInput != byCursor) resetWeaponCursorPosition();
        usingCameraWithNoInput = byCursor;

        if (byCursor) aimWithCursor();
        else aim = mainCameraTransform.sightLine();
        // By cursor the turret follows the pivot, which eases round and lags behind; aim itself
        // points at the target at once.
        if (hasBaseRotation) findTurretAngles(byCursor && noInputWeaponDirection ? noInputWeaponDirection.Forward : aim.Direction);
    }

    void aimWithCursor()
    {
        if (canRotateWeaponsWithNoCameraInput && actionManager && !weaponsPaused) moveCursor(actionManager.getPlayerMouseAxis());
        var ray = mainCamera.ScreenRay(new(weaponCursor.Position.X, weaponCursor.Position.Y));
        var point = ray.At(farAway);
        // An object that yields a place to shoot at is aimed at there, and any other at the point
        // of its surface that was hit.
        if (castPastHull(ray, weaponCursorRaycastLayer, out var hit))
        {
            var placeToShoot = applyDamage.getPlaceToShoot(hit.Collider.SceneObject);
            point = placeToShoot ? placeToShoot.Position : hit.Point;
        }

        // The first of these that exists is where the aim starts, so by cursor the ray leaves the
        // vehicle and not the camera.
        var pivot = noInputWeaponDirection ? noInputWeaponDirection : weaponLookDirection ? weaponLookDirection : Transform;
        var way = point - pivot.Position;
        // A zero vector can't be normalised, so the last aim is kept.
        if (way == Vector3.Zero) return;
        aim = new(pivot.Position, Vector3.Normalize(way));
        // The share is capped at 1, or a long frame would overshoot. At speed 10 a frame of 0.02 s
        // covers 0.2 of the remaining way, and one of 0.1 s or more all of it.
        if (noInputWeaponDirection)
            noInputWeaponDirection.Rotation = Maths.Slerp(noInputWeaponDirection.Rotation, Maths.LookRotation(way),
                MathF.Min(noCameraInputWeaponRotationSpeed * Time.Delta, 1));
    }

    void moveCursor(Vector2 look)
    {
        weaponCursor.Position += new Vector3(look * weaponCursorMovementSpeed, 0);
        if (useWeaponCursorScreenLimit)
        {
            var limit = new Vector2(weaponCursorHorizontalLimit, weaponCursorVerticalLimit);
            // Measured from the anchor: limits of 200 and 100 allow -200 to 200 across and -100 to
            // 100 up and down.
            weaponCursor.AnchoredPosition = Vector2.Clamp(weaponCursor.AnchoredPosition, -limit, limit);
            return;
        }
        var (place, size) = (weaponCursor.Position, weaponCursor.Size);
        // Stays a whole cursor size from each edge: 50 wide on a screen of 1920, X runs from 50 to
        // 1870.
        hudParts.place(weaponCursor, new(Maths.Clamp(place.X, size.X, Screen.Width - size.X),
            Maths.Clamp(place.Y, size.Y, Screen.Height - size.Y), 0));
    }

    /// <summary>The camera is behind or inside the vehicle, which is never what is aimed at.</summary>
    bool castPastHull(Ray ray, LayerMask layers, out RaycastHit hit, float reach = float.PositiveInfinity)
    {
        // Each pass either ends the search or steps behind one surface of the vehicle or driver.
        // The bound keeps the loop finite; when it is used up the result is a miss.
        for (var own = 0; own < mostOwnColliders; own++)
        {
            if (!Physics.Raycast(ray.Origin, ray.Direction, out hit, reach, layers, hitTriggers: false)) break;
            if (!isOwn(hit.Collider)) return true;
            // Once an own surface was met, the rest of the search may be shorter. The reach counts
            // from each new start, not from the first origin.
            if (currentWeapon.useRaycastAllToCheckSurfaceFound) reach = MathF.Min(reach, currentWeapon.maxDistanceToRaycastAll);
            ray = new(hit.Point + ray.Direction * stepPastHull, ray.Direction);
        }
        hit = default;
        return false;
    }

    /// <summary>
    /// Casts the ray that takeAim stored, so a caller gets what the driver aims at as of the last
    /// OnFrame.
    /// </summary>
    public bool findAimed(LayerMask layers, out RaycastHit hit, float reach = float.PositiveInfinity) =>
        castPastHull(aim, layers, out hit, reach);

    /// <summary>
    /// Passes over the vehicle and all below it, what the HUD manager counts as the vehicle's, and
    /// the driver's parts. A missing manager or driver only skips its own test.
    /// </summary>
    bool isOwn(Collider surface) => surface.Transform == vehicle.Transform || surface.Transform.IsBelow(vehicle.Transform) ||
        hudManager && hudManager.checkIfDetectSurfaceBelongToVehicle(surface) ||
        currentDriver && projectileSystem.isPartOf(surface, currentDriver);

    // ---- the turret

    void findTurretAngles(Vector3 forward)
    {
        if (!weaponLookDirection) return;
        weaponLookDirection.Rotation = Maths.LookRotation(forward);
        // The direction is set in world space and read back in the parent's, so the limits hold
        // relative to the vehicle however it tilts.
        var angles = weaponLookDirection.LocalEulerAngles;
        // Pitch alone decides whether the aim is reachable, and followsAim reads that for the
        // shots. Yaw beyond its limits merely leaves rotationY as it was.
        aimingCorrectly = isWithin(angles.X, minimumX, maximumX);
        if (aimingCorrectly) rotationX = angles.X;
        if (isWithin(angles.Y, minimumY, maximumY)) rotationY = angles.Y;
    }

    /// <summary>
    /// The allowed arc runs through 0. With 25 and 315, 10 and 330 pass and 100 fails; -30 is first
    /// wrapped to 330. With 360 as the lower limit every angle passes.
    /// </summary>
    static bool isWithin(float degrees, float least, float most)
    {
        degrees = (degrees % 360 + 360) % 360;
        return degrees <= least || degrees >= most;
    }

    protected override void OnPhysicsStep()
    {
        if (!answersDriver || !hasBaseRotation) return;
        // Yaw goes to the mount and pitch to the barrels, each as a whole local rotation, so other
        // local turns of these parts are eased away.
        turn(baseY, Quaternion.Euler(0, rotationY, 0), baseYRotationSpeed);
        turn(baseX, Quaternion.Euler(rotationX, 0, 0), baseXRotationSpeed);
    }

    static void turn(SceneObject part, Quaternion goal, float speed)
    {
        if (part) part.Transform.LocalRotation = Maths.Slerp(part.Transform.LocalRotation, goal, MathF.Min(speed * Time.Delta, 1));
    }

    void returnTurret()
    {
        // The goals are cleared too, or the next driver's turret could set off towards the old
        // angles.
        rotationX = rotationY = 0;
        StopRoutine(turretReturn);
        if (hasBaseRotation && baseX && baseY) turretReturn = StartRoutine(turnBack(baseX.Transform, baseY.Transform));
    }

    /// <summary>
    /// Blends from the starting pose, not from the current one, so it takes a third of a second
    /// whatever the angle. It stops as soon as a driver is there, since OnPhysicsStep then turns
    /// the same parts.
    /// </summary>
    IEnumerator turnBack(Transform barrels, Transform mount)
    {
        const float speed = 3;
        var (pitch, yaw) = (barrels.LocalRotation, mount.LocalRotation);
        for (var share = 0f; share < 1 && !weaponsActivate;)
        {
            share = MathF.Min(share + Time.Delta * speed, 1);
            barrels.LocalRotation = Maths.Slerp(pitch, Quaternion.Identity, share);
            mount.LocalRotation = Maths.Slerp(yaw, Quaternion.Identity, share);
            yield return null;
        }
    }

    // ---- the cursor on the driver's screen

    public void getWeaponCursorElements()
    {
        var cursor = vehicleHUDInfoManager ? vehicleHUDInfoManager.getVehicleCursor() : null;
        // With no cursor to be had, the elements fetched earlier stay.
        if (!cursor) return;
        weaponCursor = cursor.GetComponent<RectTransform>();
        weaponCursorImage = cursor.GetComponent<RawImage>();
        currentHUDElements = vehicleHUDInfoManager.getHudElements();
        resetWeaponCursorPosition();
    }

    public void resetWeaponCursorPosition()
    {
        if (weaponCursor) weaponCursor.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>The next vehicle's driver may find another one's reticle there.</summary>
    public void checkCurrentWeaponCustomReticle()
    {
        if (!weaponCursorImage || currentHUDElements == null) return;
        var (weapon, usual) = (currentWeapon, currentHUDElements);
        var custom = weapon.useCustomReticle;
        // Picture, colour and size fall back one by one: a custom picture may still have the usual
        // colour or size.
        weaponCursorImage.Texture = custom ? weapon.customReticle : usual.defaultVehicleCursor;
        weaponCursorImage.Color = custom && weapon.useCustomReticleColor ? weapon.customReticleColor : usual.defaultVehicleCursorColor;
        weaponCursor.Size = custom && weapon.useCustomReticleSize ? weapon.customReticleSize : usual.defaultVehicleCursorSize;
    }

    public void checkIfEnableWeaponCursor()
    {
        lastTimeFired = Time.Now;
        if (weaponCursorDisabled) showCursor(true);
    }

    public void checkIfDisableWeaponCursor()
    {
        // With a delay of 2, a shot at 10 hides the cursor after 12. A weapon that doesn't hide it
        // makes this false, which brings a hidden cursor back.
        var hidden = currentWeapon.disableWeaponCursorWhileNotShooting && Time.Now > lastTimeFired +
            currentWeapon.delayToDisableWeaponCursor;
        if (hidden != weaponCursorDisabled) showCursor(!hidden);
    }

    void showCursor(bool state)
    {
        // Noted even without an image, so the two checks above compare against what was last asked
        // for.
        weaponCursorDisabled = !state;
        if (weaponCursorImage) weaponCursorImage.Enabled = state;
    }
}
