/*
 * Turns touches, or the mouse where there is no touch platform, into a point to walk to.
 * readTouches casts a ray from the camera for each touch; one that has just begun goes to
 * checkRaycastPosition, as do the level's waypoints with a ray straight down. That stores the
 * nearest thing met in currentObjectPressed and positionToReach, and lets the ground or element
 * check move the point or refuse it. What passes ends in walkToPositionToReach.
 */
namespace Zelmar;

/// <summary>What a tap or a click has met.</summary>
public partial class playerNavMeshSystem
{
    /// <summary>
    /// Things on other layers are looked through by a press. Things on these layers, but on neither
    /// the ground nor the element layers, are walked to without a further check.
    /// </summary>
    public LayerMask layerToPress;
    public LayerMask layerForGround;
    public LayerMask layerForElements;
    public LayerMask layerToFindGround;

    /// <summary>
    /// Measured between the character's up and the surface's normal, in degrees: a level floor
    /// gives 0, and an upright wall 90, which is past 80.
    /// </summary>
    public float maxSurfaceAngle = 80;
    /// <summary>A tap on a wall means the ground at its foot; off, it means nothing.</summary>
    public bool searchCorrectSurfaceOnHighAngle;
    public bool useCheckHoverPointAndClickElements;

    public Vector3 positionToReach;
    public SceneObject currentObjectPressed;

    SceneObject hoveredObject;
    pointAndClickElement currentHoverPointAndClickElement;

    void readTouches()
    {
        checkDeviceUse();
        if (useDoubleClickToMoveTowardDevices && Time.Now > lastTimePressed + timeBetweenClicks) forgetFirstTap();
        if (!mainCamera) return;

        for (var i = 0; i < Devices.Touches.Count; i++) readTouch(Devices.TouchAt(i));
        if (!touchJoystick.checkTouchPlatform()) readTouch(touchJoystick.convertMouseIntoFinger());
    }

    void readTouch(Touch touch)
    {
        var ray = mainCamera.ScreenRay(touch.Position);
        if (useCheckHoverPointAndClickElements && !playerIsUsingDevice) checkHover(ray);
        if (touch.Phase == TouchPhase.Began && !isOnPanel(touch.Position)) checkRaycastPosition(ray);
    }

    /// <summary>
    /// A press on the panel must not also send the character to the ground behind it.
    /// </summary>
    bool isOnPanel(Vector2 pixel)
    {
        if (!pointAndClickPanel) return false;
        foreach (var element in UISystem.ElementsAt(pixel))
            if (element.Transform.IsBelow(pointAndClickPanel.Transform)) return true;
        return false;
    }

    void checkHover(Ray ray)
    {
        var thing = Physics.Raycast(ray.Origin, ray.Direction, out var hit, layerMask: layerForElements) ? hit.Collider.SceneObject : null;
        // Elements are told only when the pointer passes from one thing to another, the old one
        // before the new.
        if (thing == hoveredObject) return;

        if (currentHoverPointAndClickElement) currentHoverPointAndClickElement.setHoveringPointAndClickElementState(false);
        hoveredObject = thing;
        currentHoverPointAndClickElement = thing ? thing.GetComponent<pointAndClickElement>() : null;
        if (currentHoverPointAndClickElement) currentHoverPointAndClickElement.setHoveringPointAndClickElementState(true);
    }

    /// <summary>A tap straight down. It starts a little higher, since a mark may lie on the very ground.</summary>
    public void checkRaycastPositionWithVector3(Vector3 raycastPosition) =>
        checkRaycastPosition(new(raycastPosition + Vector3.Up * positionOffset, Vector3.Down));

    public void checkRaycastPosition(Ray newRay)
    {
        if (playerIsUsingDevice || !findPressed(newRay.Origin, newRay.Direction, out var hit, static _ => true)) return;
        positionToReach = hit.Point;
        currentObjectPressed = hit.Collider.SceneObject;
        if (currentObjectPressed.GetComponent<Body>() || applyDamage.isVehicle(currentObjectPressed)) lookForDeck();

        if (layerForGround.Has(currentObjectPressed.Layer))
        {
            if (!checkSurfacePressed(hit.Normal)) return;
        }
        else if (layerForElements.Has(currentObjectPressed.Layer))
        {
            report("pressed element");
            if (!checkPointAndClickElementPressed()) return;
        }
        walkToPositionToReach();
    }

    /// <summary>The nearest that fits; the character itself and triggers that are no elements are looked through.</summary>
    bool findPressed(Vector3 origin, Vector3 direction, out RaycastHit pressed, Func<SceneObject, bool> fits)
    {
        // Sorted by distance, so the first to pass both filters is the nearest. With none left,
        // the default hit has no collider and the result is false.
        pressed = Physics.RaycastAll(origin, direction, layerMask: layerToPress)
            .Where(hit => !hit.Collider.Transform.IsBelow(walker) && fits(hit.Collider.SceneObject))
            .Where(static hit => !hit.Collider.IsTrigger || hit.Collider.GetComponent<pointAndClickElement>())
            .OrderBy(static hit => hit.Distance).FirstOrDefault();
        return pressed.Collider;
    }

    /// <summary>On a vehicle that can't be pushed about one can stand.</summary>
    void lookForDeck()
    {
        var isDeck = static (SceneObject thing) => !applyDamage.applyForce(thing) && applyDamage.isVehicle(thing);
        // The ray starts one metre above the pressed point, so a press on a vehicle's side can
        // still find its top. The goal is held 0.1 off the deck, and the deck's layer decides what
        // follows.
        if (findPressed(positionToReach + Vector3.Up, Vector3.Down, out var deck, isDeck))
        {
            positionToReach = deck.Point + deck.Normal * 0.1f;
            currentObjectPressed = deck.Collider.SceneObject;
        }
    }

    bool checkSurfacePressed(Vector3 normal)
    {
        // Runs before the refusals, so even a refused press on the ground ends a pending first
        // tap.
        startAfresh();
        if (playerControllerManager.isPlayerAiming()) return refuse("player is aiming, so he can't move");
        if (playerControllerManager.usingDevice) return refuse("player is using a device, he can't move");

        report("pressed surface");
        if (Maths.Angle(walker.Up, normal) >= maxSurfaceAngle)
        {
            if (!searchCorrectSurfaceOnHighAngle) return refuse("not valid surface");
            report("search for correct position");
            // Half a metre out from the wall, so that the ray down passes in front of it.
            goToGroundBelow(positionToReach + normal * 0.5f);
        }

        if (disablePointAndClickPanelOnSurfacePressed) showPanel(false);
        setTargetType(isFriendly: false, isObject: false, isSurface: true);
        showMarkerEffect();
        return true;
    }

    /// <summary>
    /// Moves positionToReach only when the ray meets ground.
    /// </summary>
    bool goToGroundBelow(Vector3 point)
    {
        if (!Physics.Raycast(point, Vector3.Down, out var ground, layerMask: layerToFindGround, hitTriggers: false)) return false;
        positionToReach = ground.Point;
        return true;
    }

    void showMarkerEffect()
    {
        if (!usingPlayerNavmeshExternally && useParticlesToTargetPosition && canUseTargetParticles && particlesInTransformToFollow)
            particlesInTransformToFollow.SetActive(true);
    }

    void startAfresh()
    {
        lastTimePressed = Time.Now;
        previousElementToUse = null;
        useCustomElementMinDistance = false;
    }

    /// <summary>
    /// Logs the reason and hands back false, so that a check can refuse in one statement.
    /// </summary>
    bool refuse(string reason)
    {
        report(reason);
        return false;
    }
}
