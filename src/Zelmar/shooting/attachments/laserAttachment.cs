/*
 * Draws a laser from the muzzle and turns it towards what the camera looks at. Each late frame,
 * followCamera casts from the camera, traceBeam casts from the muzzle and compares the two objects
 * found, and then the beam and the dot are drawn from the result. The order matters, since each
 * step reads fields that the one before has set; only sameObjectFound is also carried into the
 * next frame, where it decides whether the laser turns to the target. Nothing runs until
 * initializeComponents has found the weapons manager.
 */
namespace Zelmar;

/// <summary>A laser sight. While the weapon is aimed, it ends where the shot will go, unless something is in the muzzle's way.</summary>
public class laserAttachment : laser
{
    const float reachIntoNothing = 1000, dotAboveSurface = 0.01f;

    public LayerMask layer;
    public bool laserEnabled = true;
    /// <summary>The share of the remaining turn that it makes in a second.</summary>
    public float laserRotationSpeed = 20;
    /// <summary>Also during the recoil.</summary>
    public bool alwaysLookInCameraDirection;

    public bool useLaserDot, useLaserDotIconOnScreen;
    public SceneObject laserDot;
    public laserDotOnScreenSystem mainLaserDotOnScreenSystem;
    public bool sendMessageOnContact;
    public EventList contantFunctions = new();
    /// <summary>Each of its axes scales the same axis of the reference's up.</summary>
    public Vector3 hitPointOffset;
    public Transform offsetReference;

    public playerWeaponsManager weaponsManager;
    public playerWeaponSystem weaponManager;
    public IKWeaponSystem IkWeaponManager;
    public Transform mainCameraTransform;

    public bool hittingSurface, laserCanBeUsed, laserDotActive;
    /// <summary>The muzzle has a free line to what the camera looks at.</summary>
    public bool sameObjectFound;
    public Vector3 hitPointPosition;

    SceneObject objectDetectedByCamera, lastObjectDetected;
    /// <summary>
    /// hitPointCameraDirection needs a usable start value, because the first frame may cast along
    /// it before there is a camera. It also keeps its last value while the laser cannot follow the
    /// view.
    /// </summary>
    Vector3 hitPointCameraDirection = Vector3.Forward, currentHitNormal;
    /// <summary>
    /// firstPersonViewFirstCheck is true once the dot has been placed under a parent; false forces
    /// that to be done again.
    /// </summary>
    bool componentsInitialized, firstPersonActive, firstPersonViewFirstCheck;

    float turnShare => Time.Delta * laserRotationSpeed;

    public void setLaserEnabledState(bool state)
    {
        laserEnabled = state;
        initializeComponents();
        if (lRenderer) lRenderer.Enabled = state;
        Transform.LocalRotation = Quaternion.Identity;
        // The late frame leaves early when disabled, so the dot has to be hidden here or it would
        // stay.
        if (!state) showDot(false);
        firstPersonViewFirstCheck = false;
    }

    public void initializeComponents()
    {
        // Tried again on each call until the weapons manager is there. A missing camera does not
        // hold it up, since the late frame takes the weapon's own instead.
        if (componentsInitialized || !weaponManager) return;
        if (!weaponsManager) weaponsManager = weaponManager.weaponsManager;
        if (!IkWeaponManager) IkWeaponManager = weaponManager.IKWeaponManager;
        if (!weaponsManager) return;
        var hub = weaponsManager.GetComponent<playerComponentsManager>();
        if (hub && hub.mainPlayerCamera) mainCameraTransform = hub.mainPlayerCamera.mainCameraTransform;
        componentsInitialized = true;
    }

    /// <summary>Late, when the arms have put the weapon where it is seen.</summary>
    protected override void OnLateFrame()
    {
        if (!laserEnabled) return;
        initializeComponents();
        if (!componentsInitialized) return;

        if (mainCameraTransform) followCamera();
        else mainCameraTransform = weaponManager.mainCameraTransform;
        traceBeam();
        if (!hittingSurface) laserDistance = reachIntoNothing;
        drawBeam();
        showDot(hittingSurface);
        if (laserDotActive) placeDot();
    }

    SceneObject cast(Ray ray, out RaycastHit hit) =>
        weaponAids.castPast(weaponManager.playerControllerGameObject, ray, layer, out hit) ? hit.Collider.SceneObject : null;

    void turnToRest() => Transform.LocalRotation = Maths.Slerp(Transform.LocalRotation, Quaternion.Identity, turnShare);

    void followCamera()
    {
        laserCanBeUsed = weaponManager.followsView() && (alwaysLookInCameraDirection || !weaponManager.isWeaponOnRecoil()) &&
            !IkWeaponManager.surfaceDetected && !IkWeaponManager.weaponInRunPosition && !IkWeaponManager.meleeAtacking;
        // Cleared first, so that an unusable laser is not compared with what the camera saw in an
        // earlier frame.
        objectDetectedByCamera = null;
        if (!laserCanBeUsed)
        {
            // When the flag is false, traceBeam does this turn instead.
            if (sameObjectFound) turnToRest();
            return;
        }

        objectDetectedByCamera = cast(mainCameraTransform.sightLine(), out var hit);
        // Runs from the muzzle, not from the camera, to the point seen, as the two stand apart.
        // With nothing in view both simply point the same way.
        hitPointCameraDirection = objectDetectedByCamera ? (hit.Point - Transform.Position).Normalized : mainCameraTransform.Forward;
        if (sameObjectFound) Transform.Rotation = Maths.Slerp(Transform.Rotation, Maths.LookRotation(hitPointCameraDirection), turnShare);
    }

    void traceBeam()
    {
        var followsOwnForward = weaponsManager.useForwardDirectionOnLaserAttachments;
        var touched = cast(new(Transform.Position, followsOwnForward ? Transform.Forward : hitPointCameraDirection), out var hit);
        if (touched)
        {
            hitPointPosition = hit.Point + (offsetReference ? hitPointOffset * offsetReference.Up : Vector3.Zero);
            currentHitNormal = hit.Normal;
            // Fires on a change of object, not in each frame. The last object is not forgotten
            // when the beam meets nothing, so coming back to it does not fire again.
            if (touched != lastObjectDetected && sendMessageOnContact) contantFunctions.Invoke();
            lastObjectDetected = touched;
        }

        // A second cast is needed only when the first went along the laser's own forward;
        // otherwise that one already followed the camera's direction.
        var objectDetectedByLaser = followsOwnForward ? cast(new(Transform.Position, hitPointCameraDirection), out _) : touched;
        // Two misses count as the same, so aiming at empty sky keeps the laser turned to the view.
        // If a crate stands before the muzzle while the camera sees the wall behind it, the
        // objects differ and the laser eases back.
        sameObjectFound = objectDetectedByLaser == objectDetectedByCamera;
        hittingSurface = touched && sameObjectFound;
        if (!sameObjectFound) turnToRest();
    }

    void drawBeam()
    {
        if (!lRenderer) return;
        var onward = laserCanBeUsed ? mainCameraTransform : Transform;
        lRenderer.PointCount = 2;
        lRenderer.SetPoint(0, Transform.Position);
        // Without a surface the beam ends 1000 units along the camera's line of sight while the
        // laser follows the view, so that it runs to the middle of the picture, and along its own
        // otherwise.
        lRenderer.SetPoint(1, hittingSurface ? hitPointPosition : onward.sightLine().At(reachIntoNothing));
    }

    // ---- the dot

    void showDot(bool state)
    {
        // Acts on changes only. With useLaserDot off, laserDotActive is not set here, and so the
        // late frame does not place a dot.
        if (!useLaserDot || state == laserDotActive) return;
        laserDotActive = state;
        if (!useLaserDotIconOnScreen) laserDot.showIfThere(state);
        else if (mainLaserDotOnScreenSystem) mainLaserDotOnScreenSystem.setLasetDotIconActiveState(state);
    }

    void placeDot()
    {
        if (useLaserDotIconOnScreen && mainLaserDotOnScreenSystem) mainLaserDotOnScreenSystem.updateLaserDotPosition(hitPointPosition);
        if (!laserDot) return;
        // Done before placing, so that wherever the change of parent leaves the dot, the next
        // statement puts it right.
        if (!firstPersonViewFirstCheck || firstPersonActive != weaponManager.carryingWeaponInFirstPerson) moveDotIntoView();
        // Lifted 0.01 along the normal, so that the dot does not lie in the same plane as the
        // surface and flicker.
        laserDot.Transform.SetPositionAndRotation(hitPointPosition + currentHitNormal * dotAboveSurface,
            Maths.LookRotation(currentHitNormal, Transform.Up));
    }

    void moveDotIntoView()
    {
        firstPersonViewFirstCheck = true;
        firstPersonActive = weaponManager.carryingWeaponInFirstPerson;
        laserDot.Transform.SetParent(firstPersonActive ? Transform.Parent : weaponsManager.temporalParentForWeapons);
        weaponsManager.setWeaponPartLayerFromCameraView(laserDot, firstPersonActive);
    }
}
