namespace Zelmar;

// Out of a fixed view, to the free camera or to a vehicle.
public partial class playerCamera
{
    void leaveLockedView(lockedCameraSystem.cameraAxis view)
    {
        // whoever walks out of a fixed view that he has freed for a while is free for good
        temporalCameraViewToLockedCameraActive = useCameraLimit = false;
        if (!seesLockedView) return;

        activeLookAtTargetOnLockedCamera = false;
        stopRotateLockedCameraFixedRotationAmount();
        var before = previousLockedCameraAxisInfo;
        if (driving) giveViewToVehicle();
        else giveViewToRig(view);

        setLookAtTargetState(false, null);
        callLockedCameraEventOnEnter(view);
        if (before != null)
        {
            callLockedCameraEventOnExit(before);
            leaveSettingsOf(before);
        }
        previousLockedCameraAxisInfo = null;
        using2_5ViewActive = useTopDownView = usingLockedZoomOn = false;
        playerControllerManager.set3dOr2_5dWorldType(movingOn3dWorld: true);
        horizontalCameraLimitActiveOnGround = true;
        lookThroughSurfacesAsBefore();
        enableOrDisableMainCameraReticle(true);
        lockedCameraZoomMovingCameraValue = 0;
        playerControllerManager.setDeactivateRootMotionOnStrafeActiveOnLockedViewState(false);
        playerControllerManager.setOriginalCanMoveWhileAimLockedCameraValue();
    }

    void letPlayerWalkFreely()
    {
        previousLockedCameraAxisTransform = null;
        playerControllerManager.setLockedCameraState(false, useTankControlsValue: false,
            useRelativeMovementToLockedCameraValue: false, playerCanMoveOnAimInTankModeValue: true);
        setPointAndClick(false);
    }

    void giveViewToVehicle()
    {
        endLockedType();
        letPlayerWalkFreely();
        lockedLens?.giveBack();
        var vehicle = applyDamage.getVehicleHUDManager(playerControllerManager.getCurrentVehicle());
        var seats = vehicle ? vehicle.IKDrivingManager : null;
        if (seats) seats.setPlayerCameraParentAndPosition(mainCamera.Transform, this);
        // a rider has no seat here, and somebody who is getting off the driver's seat isn't a passenger either
        var isPassenger = seats && seats.getIKVehiclePassengerInfo(playerControllerGameObject) is { vehicleSeatInfo.isDriverSeat: false };
        setCameraState(isPassenger ? defaultVehiclePassengerStateName : stateNow());
    }

    void giveViewToRig(lockedCameraSystem.cameraAxis view)
    {
        var lookedBy = view == currentLockedCameraAxisInfo ? lockedCameraAxis : view.axis;
        currentLockedCameraAxisInfo = view;
        leavingLockedCamera = true; // or stateNow would still name the state of the fixed view
        setCameraState(stateNow());
        takeStateAtOnce();

        // the free camera goes on looking the way that the view did
        if (lookedBy)
        {
            playerCameraTransform.EulerAngles = playerCameraTransform.EulerAngles with { Y = lookedBy.EulerAngles.Y };
            pivotCameraTransform.LocalEulerAngles = pivotCameraTransform.LocalEulerAngles with { X = lookedBy.LocalEulerAngles.X };
        }
        lockedLens?.giveBack();
        lookAngle = Vector2.Zero;
        letPlayerWalkFreely();
        if (weaponsManager && weaponsManager.isAimingWeapons())
        {
            weaponsManager.inputAimWeapon();
            setCameraState(stateNow());
        }
        if (previouslyInFirstPerson && !firstPersonActive) changeCameraToThirdOrFirstView();

        if (view.smoothCameraTransition) lockedCameraMovement(isBeingSetToLocked: false);
        else
        {
            arriveFromLockedView();
            settleLens(0);
        }
        changeFieldOfView(lerpState.initialFovValue, atOnce: !view.smoothCameraTransition);
    }

    void arriveFromLockedView()
    {
        stopLockedCameraMovementCoroutine();
        endLockedType();
    }

    void endLockedType()
    {
        cameraType = typeOfCamera.free;
        leavingLockedCamera = false;
        // whoever aims or fires while the picture glides back still has a target and a cursor of the fixed view: the free camera doesn't
        // clear them
        setLookAtTargetStateManual(false, null);
        setCurrentLockedCameraCursor(null);
        updateReticleActive();
    }

    /// <summary>The view button, where the view allows it: the free camera, and back to whatever view the player has reached by
    /// then.</summary>
    void switchTemporaryFreeView()
    {
        if (temporalCameraViewToLockedCameraActive)
        {
            temporalCameraViewToLockedCameraActive = false;
            activatingLockedCameraByInputActive = true;
            setCameraToFreeOrLocked(typeOfCamera.locked, currentLockedCameraAxisInfo);
            activatingLockedCameraByInputActive = false;
        }
        else if (currentLockedCameraAxisInfo.canChangeCameraToFreeViewByInput)
        {
            setCameraToFreeOrLocked(typeOfCamera.free, currentLockedCameraAxisInfo);
            temporalCameraViewToLockedCameraActive = true;
        }
    }
}
