namespace Zelmar;

// Views that the level fixes: rails, top-down and 2.5D. The rig is free until a zone takes it. Its root stays with the player and
// turns to what he aims at, since guns shoot along it; only the lens goes to the view.
public partial class playerCamera
{
    // ---- the parts that carry a fixed view
    public Transform lockedCameraElementsParent;
    /// <summary>Follows the player, or stays where the view put it.</summary>
    public Transform lockedCameraPivot;
    /// <summary>The arm below it: turns sideways.</summary>
    public Transform lockedCameraAxis;
    /// <summary>At its end, where the lens hangs: tilts.</summary>
    public Transform lockedCameraPosition;
    /// <summary>By which the player walks.</summary>
    public Transform lockedMainCameraTransform;
    public Transform auxLockedCameraAxis;
    Transform putCameraOutsideOfPivotTransform;

    // ---- the view
    public lockedCameraSystem.cameraAxis currentLockedCameraAxisInfo = new();
    public lockedCameraSystem.cameraAxis previousLockedCameraAxisInfo;
    public bool using2_5ViewActive;
    /// <summary>The side view runs along the world's x axis, else along z.</summary>
    public bool moveInXAxisOn2_5d;
    public Vector3 originalLockedCameraPivotPosition;
    public bool useTopDownView;
    public bool followFixedCameraPosition;
    public bool usingLockedZoomOn;

    // ---- from where it was entered
    public bool cameraCurrentlyLocked => !isCameraTypeFree();
    public bool previouslyOnFreeCamera;
    public bool previouslyInFirstPerson;
    public bool usingPlayerNavMeshPreviously;
    public bool usingSetTransparentSurfacesPreviously;
    bool sawThroughSurfacesBefore;

    /// <summary>The player has asked for the free camera inside a fixed view.</summary>
    public bool temporalCameraViewToLockedCameraActive;
    bool activatingLockedCameraByInputActive;

    lensLoan lockedLens;
    Routine lockedCameraCoroutine;
    /// <summary>The picture glides to a view, or home.</summary>
    public bool lockedCameraMoving;
    /// <summary>
    /// The player is free already, and only the picture is still locked: until it is home, he aims or gets in, or another view takes it.
    /// </summary>
    bool leavingLockedCamera;
    /// <summary>The one to ask for what he sees and does.</summary>
    bool seesLockedView => cameraCurrentlyLocked && !leavingLockedCamera;

    public override bool is2_5ViewActive() => using2_5ViewActive;
    public override bool isMoveInXAxisOn2_5d() => moveInXAxisOn2_5d;
    public bool isTopdownViewEnabled() => useTopDownView;
    public override Vector3 getOriginalLockedCameraPivotPosition() => originalLockedCameraPivotPosition;
    public override Transform getLockedCameraTransform() => lockedMainCameraTransform;
    public Transform getCurrentLockedCameraTransform() => lockedCameraPosition;
    public Transform getCurrentLockedCameraAxis() => lockedCameraAxis;
    public bool isTemporalCameraViewToLockedCameraActive() => temporalCameraViewToLockedCameraActive;
    public void sethorizontalCameraLimitActiveOnAirState(bool state) => horizontalCameraLimitActiveOnAir = state;

    /// <summary>Makes those parts. They stand in the world, not on the rig.</summary>
    public void addLockedCameraElements()
    {
        var parts = lockedCameraElementsParent = new SceneObject("Locked Camera Elements", playerCameraTransform).Transform;
        lockedMainCameraTransform = part("Locked Movement Frame", parts);
        lockedCameraPivot = part("Locked Pivot", parts);
        lockedCameraAxis = part("Locked Axis", lockedCameraPivot);
        lockedCameraPosition = part("Locked Camera Position", lockedCameraAxis);
        auxLockedCameraAxis = part("Locked Axis In Turned Gravity", lockedCameraPivot);
        lookCameraParent = part("Aim Parent", lockedCameraPivot);
        lookCameraPivot = part("Aim Pivot", lookCameraParent);
        lookCameraDirection = part("Aim Point", lookCameraPivot);
        clampAimDirectionTransform = part("Aim Point In Steps", lookCameraPivot);
        lookDirectionTransform = part("Aim Direction", lookCameraPivot);

        static Transform part(string name, Transform parent) => new SceneObject(name, parent).Transform;
    }

    void detachLockedCameraElements()
    {
        if (!lockedCameraElementsParent) return;
        lockedCameraElementsParent.SetParent(null);
        lockedCameraElementsParent.SetPositionAndRotation(Vector3.Zero, Quaternion.Identity);
    }

    playerComponentsManager hub => playerControllerGameObject ? playerControllerGameObject.GetComponent<playerComponentsManager>() : null;

    // ---- the switch

    public void setCameraToFreeOrLocked(typeOfCamera state, lockedCameraSystem.cameraAxis lockedCameraInfo)
    {
        if (!lockedCameraPivot) return;
        if (state == typeOfCamera.locked) enterLockedView(lockedCameraInfo);
        else leaveLockedView(lockedCameraInfo);
    }

    void enterLockedView(lockedCameraSystem.cameraAxis view)
    {
        currentLockedCameraAxisInfo = view;
        if (temporalCameraViewToLockedCameraActive) return;
        followFixedCameraPosition = view.followFixedCameraPosition;
        var before = previousLockedCameraAxisInfo;
        if (before == view) return;

        stopRotateLockedCameraFixedRotationAmount();
        var picture = (mainCamera.Transform.Position, mainCamera.Transform.Rotation);
        placeLockedParts(view);
        var comes = !seesLockedView;
        if (comes) comeFromFreeCamera();
        if (previousLockedCameraAxisTransform) takeFrameOf(previousLockedCameraAxisTransform);
        lockedCameraCanFollow = false;

        prepareSideView(view);
        setPointAndClick(view.usePointAndClickSystem);
        prepareTopDownView(view);
        keepWithinEdgesOf(view);

        useMouseInputToRotateCameraHorizontally = false;
        previouslyOnFreeCamera = isCameraTypeFree();
        cameraType = typeOfCamera.locked;
        hangLensInView(picture);
        moveToView(smoothly: view.smoothCameraTransition, fieldOfViewOf(view));
        playerControllerManager.setLockedCameraState(true, view.useTankControls, view.useRelativeMovementToLockedCamera,
            view.playerCanMoveOnAimInTankMode);

        if (before != null)
        {
            leaveSettingsOf(before);
            callLockedCameraEventOnExit(before);
        }
        previousLockedCameraAxisInfo = view;
        callLockedCameraEventOnEnter(view);

        startFollowing(view);
        lookThroughSurfaces(view.useTransparetSurfaceSystem);
        if (comes) takeLockedState();
        changeHowPlayerMoves(view);
        if (previouslyOnFreeCamera && !previouslyInFirstPerson && weaponsManager && weaponsManager.isAimingWeapons())
            weaponsManager.inputAimWeapon();

        enableOrDisableMainCameraReticle(false);
        lockedCameraZoomMovingCameraValue = 0;
        if (view.putCameraOutsideOfPivot) putLensOutsideOfPivot();
        startAimAfresh(view);
    }

    /// <summary>Changes how the player moves, as far as the view has settings for that.</summary>
    void changeHowPlayerMoves(lockedCameraSystem.cameraAxis view)
    {
        var player = playerControllerManager;
        if (view.changeRootMotionActive) player.useRootMotionActive = view.useRootMotionActive;
        if (view.setCanMoveWhileAimLockedCameraState) player.canMoveWhileAimLockedCamera = view.canMoveWhileAimLockedCamera;
        if (view.setDeactivateRootMotionOnStrafeActiveOnLockedViewValue)
            player.setDeactivateRootMotionOnStrafeActiveOnLockedViewState(view.deactivateRootMotionOnStrafeActiveOnLockedView);
    }

    void placeLockedParts(lockedCameraSystem.cameraAxis view)
    {
        StopRoutine(adjustLockedCameraAxisPositionOnGravityChangeCoroutine); // it moves the arm of the last view
        if (!view.followPlayerPosition) lockedCameraPivot.SetParent(lockedCameraElementsParent);
        copyLocalPose(view.cameraPosition, lockedCameraPosition);
        copyLocalPose(view.axis, lockedCameraAxis);
        var player = targetToFollow.Position;
        if (activatingLockedCameraByInputActive && view.followPlayerPosition)
        {
            lockedCameraPivot.Position = player;
        }
        else
        {
            // a view without a pivot stays where its arm stands
            var stand = view.lockedCameraPivot ? view.lockedCameraPivot : view.axis ? view.axis.Parent : null;
            lockedCameraPivot.SetPositionAndRotation(stand ? stand.Position : Vector3.Zero, stand ? stand.Rotation : Quaternion.Identity);
            if (startsAtPlayer(view)) playerCameraTransform.Position = lockedCameraPivot.Position = player;
        }
        lookCameraParent.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
    }

    bool startsAtPlayer(lockedCameraSystem.cameraAxis view) =>
        view.lockedCameraPivot && view.useZeroCameraTransition && !(activatingLockedCameraByInputActive && view.followPlayerPosition);

    /// <summary>The view has limits of its own, which hold from its first picture on.</summary>
    void keepWithinEdgesOf(lockedCameraSystem.cameraAxis view)
    {
        if (view.disablePreviousCameraLimitSystem) useCameraLimit = false;
        view.limitFor(playerControllerGameObject);
        if (startsAtPlayer(view)) lockedCameraPivot.Position = getPositionToLimit(calculateOnRunTime: false);
    }

    static void copyLocalPose(Transform from, Transform to)
    {
        if (from) to.SetLocalPositionAndRotation(from.LocalPosition, from.LocalRotation);
    }

    void comeFromFreeCamera()
    {
        leavingLockedCamera = false;
        stopLockedCameraMovementCoroutine();
        previousLockedCameraAxisTransform = mainCameraTransform;
        disableZoom();
        previouslyInFirstPerson = firstPersonActive;
        if (firstPersonActive) changeCameraToThirdOrFirstView();
        stopAllHeadbobMovements();
        stopShakeCamera();
    }

    void prepareSideView(lockedCameraSystem.cameraAxis view)
    {
        using2_5ViewActive = view.use2_5dView;
        playerControllerManager.set3dOr2_5dWorldType(movingOn3dWorld: !view.use2_5dView);
        horizontalCameraLimitActiveOnGround = !view.use2_5dView;
        if (!view.use2_5dView) return;

        copyLocalPose(view.pivot2_5d, lookCameraPivot);
        copyLocalPose(view.lookDirection2_5d, lookCameraDirection);
        originalLockedCameraPivotPosition = view.originalLockedCameraPivotPosition;
        moveInXAxisOn2_5d = view.moveInXAxisOn2_5d;
        clampAimDirections = view.clampAimDirections;
        numberOfAimDirections = (int)view.numberOfAimDirections;
        if (view.useDefaultZValue2_5d) movePlayerToDefaultHorizontalValue2_5d();
    }

    void prepareTopDownView(lockedCameraSystem.cameraAxis view)
    {
        useTopDownView = view.useTopDownView;
        if (useTopDownView)
        {
            copyLocalPose(view.topDownPivot, lookCameraPivot);
            copyLocalPose(view.topDownLookDirection, lookCameraDirection);
        }
        else setLookAtTargetState(false, null);
    }

    void setPointAndClick(bool state)
    {
        if (state == usingPlayerNavMeshPreviously || !playerNavMeshManager) return;
        playerNavMeshManager.setPlayerNavMeshEnabledState(state);
        usingPlayerNavMeshPreviously = state;
    }

    /// <summary>Takes back what a view had changed for as long as it was on.</summary>
    void leaveSettingsOf(lockedCameraSystem.cameraAxis view)
    {
        if (usingLockedZoomOn || view.cameraCanRotate || view.canMoveCamera) resetLockedInput();
        if (view.changeRootMotionActive) playerControllerManager.setOriginalUseRootMotionActiveState();
    }

    void lookThroughSurfaces(bool state)
    {
        var sight = hub ? hub.mainSetTransparentSurfaces : null;
        if (!sight) return;
        if (!sight.lockedCameraActive) sawThroughSurfacesBefore = sight.checkSurfaceActive;
        sight.setCheckSurfaceActiveState(state);
        sight.setLockedCameraActiveState(true);
        usingSetTransparentSurfacesPreviously = state;
    }

    void lookThroughSurfacesAsBefore()
    {
        var sight = hub ? hub.mainSetTransparentSurfaces : null;
        if (!sight || !sight.lockedCameraActive) return;
        sight.setLockedCameraActiveState(false);
        if (sight.checkSurfaceActive != sawThroughSurfacesBefore) sight.setCheckSurfaceActiveState(sawThroughSurfacesBefore);
        usingSetTransparentSurfacesPreviously = false;
    }

    void takeLockedState()
    {
        setCameraState(defaultLockedCameraStateName);
        // at once, since the aim is measured from the pivot, which must not still be on its way
        takeStateAtOnce();
    }

    // ---- events

    public void callLockedCameraEventOnEnter(lockedCameraSystem.cameraAxis view)
    {
        if (view.useEngineEvent && view.useEngineEventOnEnter) view.engineEventOnEnter.Invoke();
    }

    public void callLockedCameraEventOnExit(lockedCameraSystem.cameraAxis view)
    {
        if (view.useEngineEvent && view.useEngineEventOnExit) view.engineEventOnExit.Invoke();
    }
}
