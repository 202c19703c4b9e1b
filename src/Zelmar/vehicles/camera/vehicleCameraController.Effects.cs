/*
 * Changes the lens and the distance of the view in use and passes shakes on to the shaking
 * manager. Zoom swaps in the view's own field of view and turning speeds, and ending it puts back
 * the remembered ones, so rememberRotationSpeeds has to run first. Boost moves
 * originalCameraDistance, the limit that the wall check works with, a little each frame while
 * boosting is set.
 */
namespace Zelmar;

/// <summary>Zoom, backing away under boost, and shakes.</summary>
public partial class vehicleCameraController
{
    public bool zoomEnabled;
    public float maximumBoostDistance;
    /// <summary>Metres a second, away and back.</summary>
    public float cameraBoostSpeed;
    public shakeSettingsInfo shakeSettings = new();

    public class shakeSettingsInfo
    {
        public bool useDamageShake;
        /// <summary>The third person's shake serves both.</summary>
        public bool sameValueBothViews;
        public bool useDamageShakeInThirdPerson, useDamageShakeInFirstPerson;
        public externalShakeInfo thirdPersonDamageShake = new(), firstPersonDamageShake = new();
    }

    public bool usingZoomOn;
    public bool boosting;

    /// <summary>It backs away; it comes back.</summary>
    bool releaseCamera, pickCamera;
    bool checkCameraShakeActive;
    float originalCameraFov;
    (float vertical, float horizontal) originalFirstPersonRotationSpeed, originalThirdPersonRotationSpeed;

    // ---- zoom

    public void setZoom(bool state)
    {
        // This also refuses switching off. By the time a view changes, currentState is already the
        // new one, so setCameraState calls endZoom directly and gets past this check.
        if (!zoomEnabled || !currentState.canUseZoom) return;
        if (!state)
        {
            endZoom();
            return;
        }
        usingZoomOn = true;
        changeFov(currentState.zoomFovValue);
        changeRotationSpeedValue(currentState.verticalRotationSpeedZoomIn, currentState.horizontalRotationSpeedZoomIn);
    }

    void endZoom()
    {
        disableZoom();
        // Moves at the zoomSpeed of the view that is current now, which after a change of view is
        // the new one.
        changeFov(originalCameraFov);
    }

    /// <summary>Leaves the field of view to the caller.</summary>
    public void disableZoom()
    {
        usingZoomOn = false;
        // Puts back the speeds of both kinds of view, so it is right even if isFirstPerson has
        // changed since the zoom began.
        setOriginalRotationSpeed();
    }

    /// <summary>A fixed view has a width of its own.</summary>
    void changeFov(float degrees)
    {
        if (playerCameraManager && !playerCameraIsLocked) playerCameraManager.setMainCameraFov(degrees, currentState.zoomSpeed);
    }

    /// <summary>Of the kind of view that is in use.</summary>
    public void changeRotationSpeedValue(float vertical, float horizontal)
    {
        if (isFirstPerson) (firstPersonVerticalRotationSpeed, firstPersonHorizontalRotationSpeed) = (vertical, horizontal);
        else (thirdPersonVerticalRotationSpeed, thirdPersonHorizontalRotationSpeed) = (vertical, horizontal);
    }

    /// <summary>
    /// Must not run during a zoom: the slower speeds would be kept as the normal ones.
    /// </summary>
    void rememberRotationSpeeds()
    {
        originalFirstPersonRotationSpeed = (firstPersonVerticalRotationSpeed, firstPersonHorizontalRotationSpeed);
        originalThirdPersonRotationSpeed = (thirdPersonVerticalRotationSpeed, thirdPersonHorizontalRotationSpeed);
    }

    public void setOriginalRotationSpeed()
    {
        (firstPersonVerticalRotationSpeed, firstPersonHorizontalRotationSpeed) = originalFirstPersonRotationSpeed;
        (thirdPersonVerticalRotationSpeed, thirdPersonHorizontalRotationSpeed) = originalThirdPersonRotationSpeed;
    }

    // ---- boost

    public void usingBoost(bool state, string shakeName, bool useCameraShake, bool moveCameraAway)
    {
        if (!checkCameraShakeActive) return;
        // Set for the way back too, since OnFrame moves the distance only while this is true.
        boosting = true;
        if (moveCameraAway)
        {
            releaseCamera = state;
            pickCamera = !state;
        }
        if (!useCameraShake || !shakingManager) return;
        if (state) shakingManager.startShake(shakeName);
        else shakingManager.stopShake();
    }

    void updateBoostDistance()
    {
        if (!releaseCamera && !pickCamera) return;
        // With an originalDist of 5 and a maximumBoostDistance of 2, the goal is 7 while backing
        // away and 5 while coming back.
        var goal = currentState.originalDist + (releaseCamera ? maximumBoostDistance : 0);
        originalCameraDistance = Maths.MoveTowards(originalCameraDistance, goal, Time.Delta * cameraBoostSpeed);
        // The exact comparison relies on MoveTowards ending on the goal itself and not just near
        // it.
        if (originalCameraDistance != goal) return;
        // Arriving at the far end leaves boosting set, because the way back is still to come.
        if (pickCamera) boosting = false;
        releaseCamera = pickCamera = false;
    }

    // ---- shakes

    public void setCheckCameraShakeActiveState(bool state)
    {
        checkCameraShakeActive = state;
        if (shakingManager) shakingManager.setVehicleActiveState(state);
        if (state) return;
        releaseCamera = false;
        // Sends the camera back to the view's own distance, which takes effect only if boosting is
        // still set.
        pickCamera = true;
        if (shakingManager) shakingManager.stopShake();
    }

    public void setDamageCameraShake()
    {
        if (isFirstPerson && shakeSettings.useDamageShakeInFirstPerson) setCameraExternalShake(shakeSettings.firstPersonDamageShake);
        else if (shakeSettings.useDamageShakeInThirdPerson) setCameraExternalShake(shakeSettings.thirdPersonDamageShake);
    }

    /// <summary>Not while an AI drives: the camera that it remembers is somebody's on foot.</summary>
    public void setCameraExternalShake(externalShakeInfo shake)
    {
        if (shakingManager && drivingVehicle) shakingManager.setExternalShakeState(shake);
    }
}
