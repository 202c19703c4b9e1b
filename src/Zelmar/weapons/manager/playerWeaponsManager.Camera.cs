/*
 * Finds the main camera on demand through playerCameraManager and moves the fields of view of both
 * cameras for aiming, zooming and running. The main camera's value is handed to
 * playerCameraManager, while the weapons camera is moved here by a routine of its own. Aiming ends
 * the running state first, because both set the main camera. The weapons camera has to be located
 * through enableOrDisableWeaponsCamera before its field of view can be changed.
 */
namespace Zelmar;

/// <summary>The two cameras, and how far they see while the character aims or runs.</summary>
public partial class playerWeaponsManager
{
    public Camera mainCamera;
    public Transform mainCameraTransform;
    /// <summary>
    /// Stays false while no camera has been found, so that the next getMainCamera searches again.
    /// </summary>
    public bool mainCameraAssigned;
    /// <summary>
    /// Fallback for changeCameraFov when the value it would apply is zero or less.
    /// </summary>
    public float originalFov;

    /// <summary>Draws first-person weapons over the picture, so that they never reach into a wall.</summary>
    public Camera weaponsCamera;
    public bool weaponsCameraLocated;
    public float originalWeaponsCameraFov;

    public bool playerRunningWithNewFov;

    Routine cameraFovCoroutine;

    public Camera getMainCamera()
    {
        if (mainCameraAssigned) return mainCamera;

        if (!mainCamera && playerCameraManager) mainCamera = playerCameraManager.getMainCamera();
        if (!mainCameraTransform && mainCamera) mainCameraTransform = mainCamera.Transform;
        mainCameraAssigned = mainCamera;
        return mainCamera;
    }

    public Transform getMainCameraTransform()
    {
        // Called for its side effect of filling mainCameraTransform, which stays null while there
        // is no camera.
        getMainCamera();
        return mainCameraTransform;
    }

    void locateWeaponsCamera()
    {
        // The value is read once: a second reading during a zoom would take the zoomed field of
        // view for the original.
        if (weaponsCameraLocated || !weaponsCamera) return;
        weaponsCameraLocated = true;
        originalWeaponsCameraFov = weaponsCamera.FieldOfView;
    }

    public void enableOrDisableWeaponsCamera(bool state)
    {
        locateWeaponsCamera();
        if (weaponsCameraLocated) weaponsCamera.Enabled = state;
    }

    public bool isUsingScreenSpaceCamera() => playerCameraManager && playerCameraManager.usingScreenSpaceCamera;
    public bool isCameraPlacedInFirstPerson() => playerCameraManager.isCameraPlacedInFirstPerson();
    public Vector2 getMainCanvasSizeDelta() => playerCameraManager.mainCanvasSizeDelta;
    public void checkTypeViewBeforeStart() => checkTypeView();
    public void setChangeTypeOfViewState() => playerCameraManager.changeTypeView();
    public void setShotCameraNoise(Vector2 noiseAmount) => playerCameraManager.setShotCameraNoise(noiseAmount);
    public void setCameraPositionMouseWheelEnabledState(bool state) => playerCameraManager.cameraPositionMouseWheelEnabled = state;

    public void setHeadBobShotShakeState(weaponShotShakeInfo shotShakeInfo)
    {
        if (headBobManager) headBobManager.setShotShakeState(shotShakeInfo);
    }

    // ---- field of view

    /// <param name="increaseFov">Zoom in for the aim, or back out.</param>
    public void changeCameraFov(bool increaseFov)
    {
        var weapon = leadingWeapon;
        if (!weapon) return;

        // Leaving the run sets the main camera back to its original value, so it must come before
        // the aim value is set below.
        disablePlayerRunningState();
        playerCameraManager.disableZoom();

        // asked for now, since each camera state has a field of view of its own, and he may have begun to aim in another state
        var fov = increaseFov ? weapon.aimFovValue : playerCameraManager.getOriginalCameraFov();
        playerCameraManager.setMainCameraFov(fov > 0 ? fov : originalFov, weapon.aimFovSpeed);

        if (weaponsCameraLocated && weaponsCamera.FieldOfView != originalWeaponsCameraFov)
            changeWeaponsCameraFov(increaseFov: false, originalWeaponsCameraFov, weapon.aimFovSpeed);
    }

    public void changeWeaponsCameraFov(bool increaseFov, float targetFov, float speed)
    {
        // Two routines with different targets would pull the same camera back and forth.
        stopChangeWeaponsCameraFovCoroutine();
        if (weaponsCameraLocated)
            cameraFovCoroutine = StartRoutine(moveWeaponsCameraFov(increaseFov ? targetFov : originalWeaponsCameraFov, speed));
    }

    public void stopChangeWeaponsCameraFovCoroutine() => StopRoutine(cameraFovCoroutine);

    IEnumerator moveWeaponsCameraFov(float target, float speed)
    {
        // The exact comparison relies on MoveTowards landing on the target. The speed is in units
        // per second: from 60 to 40 at speed 50 takes 0.4 seconds.
        while (weaponsCamera.FieldOfView != target)
        {
            weaponsCamera.FieldOfView = Maths.MoveTowards(weaponsCamera.FieldOfView, target, Time.Delta * speed);
            yield return null;
        }
    }

    /// <summary>A weapon has taken its running pose, or left it.</summary>
    public void setPlayerRunningState(bool state, IKWeaponSystem IKWeaponToUse)
    {
        IKWeaponToUse.playerRunning = playerRunningWithNewFov = state;

        // With a pair the right-hand weapon supplies the values, whichever weapon was passed in.
        var weapon = usingDualWeapon ? currentRightIKWeapon : IKWeaponToUse;
        var hold = weapon.firstPersonWeaponInfo;
        playerCameraManager.setMainCameraFov(state ? hold.newFovOnRun : playerCameraManager.getOriginalCameraFov(), hold.changeFovSpeed);
        // Starting to run while zoomed also ends the zoom, and the weapons camera returns to its
        // original value.
        if (!state || !playerCameraManager.usingZoomOn) return;

        changeWeaponsCameraFov(increaseFov: true, originalWeaponsCameraFov, weapon.aimFovSpeed);
        playerCameraManager.disableZoom();
    }

    public void disablePlayerRunningState()
    {
        if (leadingWeapon && leadingWeapon.playerRunning) setPlayerRunningState(false, leadingWeapon);
    }

    public void resetPlayerRunningState()
    {
        // Leaves the weapon's own playerRunning as it is, and takes the speed from the camera
        // manager, so no weapon is needed.
        playerRunningWithNewFov = false;
        playerCameraManager.setMainCameraFov(playerCameraManager.getOriginalCameraFov(), playerCameraManager.zoomSpeed);
    }

    public bool isPlayerRunningWithNewFov() => playerRunningWithNewFov;
}
