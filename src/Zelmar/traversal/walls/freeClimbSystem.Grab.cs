namespace Zelmar;

/// <summary>Taking hold: the button, and which surfaces can be grabbed.</summary>
public partial class freeClimbSystem
{
    /// <summary>Seconds: the watch for a wall outlasts the ground for a moment, and is given up in the end.</summary>
    const float watchOnGround = 0.5f, longestWatch = 5;

    /// <summary>The button arms the mode as well; else a zone must have done that.</summary>
    public bool activateClimbStateDirectlyOnPressInput;
    public bool canActivateClimbOnPlayerOnGround = true;
    public float raycastDistanceToCheckToActivateClimbOnGround = 0.9f;
    public float raycastDistanceToCheckToActivateClimbOnAir = 0.9f;
    public float minDistanceToSurfaceToGrabSurfaceOnGround = 0.8f;
    public float minDistanceToSurfaceToGrabSurfaceOnAir = 1;
    public bool ignoreActivateClimbStateOnNextSurfaceDetectedActive;

    public bool useSurfacesToIgnoreTags;
    public List<string> surfacesToIgnoreTagsList = new();
    /// <summary>The button alone grabs only surfaces with these tags, or, with the third, those whose zone allows it.</summary>
    public bool useSurfacesToCheckTagsOnClimbByInput;
    public List<string> surfacesToCheckTagsOnClimbByInputList = new();
    public bool checkForClimbSurfaceZoneSystemOnClimbInput;
    public bool ignoreRigidbodies;

    public bool activateClimbStateOnNextSurfaceDetectedActive;
    Routine watchCoroutine;

    public bool canUseInput()
    {
        var character = mainPlayerController;
        return !(character.gravityPowerActive || character.usingPowers || character.usingDevice || character.isDead ||
            character.playerMenuActive || character.usingSubMenu || character.actionActive || character.driving);
    }

    /// <summary>A grab while climbing lets go.</summary>
    public void inputGrabSurface()
    {
        if (!canUseInput() || climbPaused) return;
        if (!activateClimbStateDirectlyOnPressInput) activateGrabSurface();
        else if (checkIfDetectClimbActive) setCheckIfDetectClimbActiveState(false);
        else if (climbEnabled && canGrab(byInput: true))
        {
            setCheckIfDetectClimbActiveState(true);
            activateGrabSurface();
            climbStateActivatedByInput = checkIfDetectClimbActive;
        }
    }

    public void activateGrabSurface()
    {
        if (checkIfDetectClimbActive && (climbActive || checkIfCanActivateClimbState())) setClimbActiveState(!climbActive);
    }

    public bool checkIfCanActivateClimbState() => canGrab(byInput: false);

    bool canGrab(bool byInput)
    {
        activateAutoSlideDownOnSurface = false;
        var onGround = mainPlayerController.playerOnGround;
        if (onGround && !canActivateClimbOnPlayerOnGround) return false;

        var length = onGround ? raycastDistanceToCheckToActivateClimbOnGround : raycastDistanceToCheckToActivateClimbOnAir;
        if (!cast(chest, playerTransform.Forward, length, out var wall)) return refuse("surface to climb not found");
        if (wall.Distance > (onGround ? minDistanceToSurfaceToGrabSurfaceOnGround : minDistanceToSurfaceToGrabSurfaceOnAir))
            return refuse("surface to climb too far");

        var (tag, zone) = (wall.Collider.SceneObject.Tag, zoneOf(wall));
        if (useSurfacesToIgnoreTags && surfacesToIgnoreTagsList.Contains(tag)) return refuse("surface to ignore by tag found");
        if (byInput && !allowsInput(tag, zone) || ignoreRigidbodies && wall.Body || zone && zone.ignoreSurfaceToClimbEnabled) return false;

        activateAutoSlideDownOnSurface = zone && zone.activateAutoSlideDownOnSurface;
        if (zone) movementInputDisabledOnSurface = zone.movementInputDisabledOnSurface;
        surfaceAngle = Maths.SignedAngle(wall.Normal, -playerTransform.Forward, playerTransform.Right);
        return !leansTooFarBack && !leansTooFarForward;
    }

    bool allowsInput(string tag, freeClimbZoneSystem zone) =>
        !useSurfacesToCheckTagsOnClimbByInput || surfacesToCheckTagsOnClimbByInputList.Contains(tag) ||
        checkForClimbSurfaceZoneSystemOnClimbInput && zone && zone.allowClimbSurfaceOnInputEnabled;

    bool refuse(string why)
    {
        Log.WriteIf(showDebugPrint, why);
        return false;
    }

    /// <summary>Grabs the next wall that comes in reach, as after a jump from one wall to another.</summary>
    public void setActivateClimbStateOnNextSurfaceDetectedActiveState(bool state)
    {
        if (state && ignoreActivateClimbStateOnNextSurfaceDetectedActive) return;
        StopRoutine(watchCoroutine);
        activateClimbStateOnNextSurfaceDetectedActive = state;
        if (state) watchCoroutine = StartRoutine(watchForWall(Time.Now));
    }

    IEnumerator watchForWall(float start)
    {
        var found = false;
        try
        {
            while (!found && Time.Now <= start + (mainPlayerController.playerOnGround || climbActive ? watchOnGround : longestWatch))
            {
                yield return null;
                found = !climbActive && cast(above(verticalRaycastOffset), playerTransform.Forward, minDistanceToSurfaceToGrabSurfaceOnAir);
            }
        }
        finally
        {
            activateClimbStateOnNextSurfaceDetectedActive = false;
        }
        if (found) inputGrabSurface();
    }
}
