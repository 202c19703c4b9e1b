namespace Zelmar;

/// <summary>
/// The rig that carries a character's camera: the root follows and turns about its up axis, the pivot under it pitches,
/// the camera hangs behind the pivot. Named states say where each part sits.
/// </summary>
public partial class playerCamera : cameraControllerManager
{
    /// <summary>Off: the rig follows, but does not turn, collide, lean or shake.</summary>
    public bool cameraCanBeUsed;
    public bool cameraCanRotate = true;
    public bool usedByAI;

    // ---- the chain
    public Camera mainCamera;
    public Transform mainCameraTransform;
    public Transform pivotCameraTransform;
    public Transform pivotLeanTransform;
    public Transform pivotLeanChildTransform;
    public Transform playerCameraTransform;
    /// <summary>Where a camera taken from the scene is placed.</summary>
    public Transform mainCameraParent;
    public List<Camera> cameraList = new();

    // ---- the character
    public SceneObject playerControllerGameObject;
    public Transform hipsTransform;
    public Transform targetToFollow;
    public playerInputManager playerInput;
    public playerController playerControllerManager;
    public otherPowers powersManager;
    public gravitySystem gravityManager;
    public headBob headBobManager;
    public grabObjects grabObjectsManager;
    public scannerSystem scannerManager;
    public playerWeaponsManager weaponsManager;
    public playerNavMeshSystem playerNavMeshManager;
    public characterStateIconSystem characterStateIconManager;
    public Collider mainCollider;
    public cameraCaptureSystem mainCameraCaptureSystem;

    public cameraSettings settings = new();

    public class cameraSettings
    {
        /// <summary>What the camera keeps clear of.</summary>
        public LayerMask layer;
        public bool useAcelerometer;
        public bool zoomEnabled;
        public bool moveAwayCameraEnabled;
        public bool enableMoveAwayInAir = true;
        public bool enableShakeCamera = true;
        public bool shakingCameraActive;
        public bool accelerateShaking;
    }

    public enum typeOfCamera { free, locked }
    public enum sideToAim { Right = 1, Left = -1 }
    public enum cameraRotationType { vertical, horizontal, free }

    public typeOfCamera cameraType;

    // ---- run-time state that others read
    public bool onGround;
    public bool driving;
    public bool dead;
    public bool mainCameraAssigned;

    protected override void OnCreate()
    {
        if (!mainCamera) setNewMainCameraOnMainParent();
        mainCameraAssigned = mainCamera;
        if (!mainCameraTransform && mainCamera) mainCameraTransform = mainCamera.Transform;
        if (!playerCameraTransform) playerCameraTransform = Transform;
        cameraCanBeUsed &= pivotCameraTransform; // without one there is nothing that could pitch
        foreach (var state in playerCameraStates) state.originalCamPositionOffset = state.camPositionOffset;
        if (playerControllerManager) playerControllerManager.checkAnimatorIsEnabled(firstPersonActive);

        recordRotationSpeeds();
        startWithCurrentState();
        if (playerControllerGameObject) targetToFollow = playerControllerGameObject.Transform;
        recordStartValues();
        detachLockedCameraElements();
        checkCurrentRotationSpeed();

        aimSide = sideToAim.Right;
        setAimModeSide(false);
    }

    /// <summary>Takes the scene's camera when the rig has none of its own.</summary>
    void setNewMainCameraOnMainParent()
    {
        mainCamera = Camera.Main;
        if (!mainCamera) return;
        mainCameraAssigned = true;
        mainCameraTransform = mainCamera.Transform;
        if (!mainCameraParent) return;
        mainCameraTransform.SetParent(mainCameraParent, false);
        mainCameraTransform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
    }

    void recordStartValues()
    {
        originalChangeCameraViewEnabled = changeCameraViewEnabled;
        originalMoveCameraPositionWithMouseWheelActive = moveCameraPositionWithMouseWheelActive;
        if (moveCameraPositionWithMouseWheelActive) findCurrentMouseWheelState();
        originalUseSmoothCameraFollowValue = useSmoothCameraFollow;
        originalSmoothCameraFollowSpeed = smoothCameraFollowSpeed;
        recordLookAtValues();
    }

    protected override void OnFrame()
    {
        recallLensFromLostPlaces();
        if (usedByAI)
        {
            if (targetToFollow) playerCameraTransform.Position = targetToFollow.Position;
            return;
        }
        currentUpdateDeltaTime = getCurrentDeltaTime();
        changeViewThatWaits();
        playerCameraTransform.DrawnWith = cameraType == typeOfCamera.free ? targetToFollow : null;
        readLookInput();
        checkAimingChange();
        if (cameraType == typeOfCamera.locked)
        {
            updateLockedCamera();
            return;
        }
        updateShakeState();
        followInFrame();
    }

    protected override void OnPhysicsStep()
    {
        currentFixedUpdateDeltaTime = getCurrentDeltaTime();
        if (updatePlayerCameraPositionOnFixedUpdateActiveState && !usedByAI && followsRegularly()) updateRegularPlayerCameraPosition();
        if (cameraCanBeUsed)
        {
            addNoise();
            applyRotation();
            slerpCameraState(currentState, lerpState, usedByAI ? 0 : smoothBetweenState);
        }
        if (cameraType == typeOfCamera.free) updateSmoothPlayerCameraPosition();
        else if (!driving) followPlayerPositionOnLockedCamera(currentFixedUpdateDeltaTime);
    }

    /// <summary>After animation: keeps clear of walls, then turns what the player or a target asks for into angles.</summary>
    protected override void OnLateFrame()
    {
        currentLateUpdateDeltaTime = getCurrentDeltaTime();
        if (!usedByAI && cameraType == typeOfCamera.free)
        {
            if (updatePlayerCameraPositionOnLateUpdateActiveState && !updatePlayerCameraPositionOnFixedUpdateActiveState &&
                followsRegularly())
                updateRegularPlayerCameraPosition();
            // whoever dies in first person sees his view fall out of the rig
            if (cameraCanBeUsed && !(dead && firstPersonActive))
            {
                updatePivotTransformPosition();
                checkCameraPosition();
                if (!dead) updateLean();
            }
        }
        if (!usedByAI) keepLensBack();
        updateRotationInput();
        if (cameraType == typeOfCamera.free) return;
        if (driving) followPlayerPositionOnLockedCamera(currentLateUpdateDeltaTime);
        if (followFixedCameraPosition && lockedView.axis) lockedCameraAxis.Position = lockedView.axis.Position;
    }

    // ---- the length of a step

    public bool regularMovementOnBulletTime;
    public bool useUnscaledTimeOnBulletTime;
    public float currentDeltaTime, currentUpdateDeltaTime, currentFixedUpdateDeltaTime, currentLateUpdateDeltaTime;
    public float currentScaleTime = 1;

    /// <summary>The frame's or step's length; on request as long as it would be without slow motion.</summary>
    public float getCurrentDeltaTime()
    {
        currentDeltaTime = Time.Delta;
        if (!regularMovementOnBulletTime) return currentDeltaTime;
        currentScaleTime = Time.Scale > 0 ? 1 / Time.Scale : 1;
        if (!useUnscaledTimeOnBulletTime) currentDeltaTime *= currentScaleTime;
        else if (currentScaleTime < 1) currentDeltaTime = Time.UnscaledDelta;
        return currentDeltaTime;
    }

    // ---- switches and questions

    public void pauseOrPlayCamera(bool state)
    {
        cameraCanBeUsed = state;
        if (state) setLastTimeCameraRotated();
    }

    public bool cameraCanBeUsedActive() => cameraCanBeUsed;
    public void changeCameraRotationState(bool state) => cameraCanRotate = state;
    public void setUsedByAIState(bool state) => usedByAI = state;

    /// <summary>
    /// Getting into a vehicle ends a lock on a target and a half-turn. If the picture was still on its way home from a fixed view, it
    /// arrives at once.
    /// </summary>
    public override void setDrivingState(bool state)
    {
        driving = state;
        if (!state) return;
        if (leavingLockedCamera) arriveFromLockedView();
        StopRoutine(extraRotationCoroutine);
        if (lookingAtTarget && isCameraTypeFree()) setLookAtTargetStateInput(false);
    }

    /// <summary>The gravity component tells of every landing and take-off.</summary>
    public void onGroundOrOnAir(bool state)
    {
        onGround = state;
        if (!state) adjustPivotAngle = true;
    }

    public Camera getMainCamera()
    {
        if (!mainCamera) setNewMainCameraOnMainParent();
        return mainCamera;
    }

    public Transform getCameraTransform() => mainCameraTransform;
    public Transform getPivotCameraTransform() => pivotCameraTransform;
    public SceneObject getPlayerControllerGameObject() => playerControllerGameObject;
    public List<Camera> getCameraList() => cameraList;

    /// <summary>Switches every camera in use off and on again, after something else has drawn with them.</summary>
    public void updateCameraList()
    {
        foreach (var camera in cameraList)
        {
            if (!camera || !camera.Enabled) continue;
            camera.Enabled = false;
            camera.Enabled = true;
        }
    }

    public void enableOrDisableCameraAudioListener(bool state)
    {
        if (!mainCamera) return;
        var listener = mainCamera.GetComponent<AudioListener>();
        if (listener) listener.Enabled = state;
    }

    /// <summary>The character uses a device or has a menu open.</summary>
    public bool playerIsBusy() =>
        playerControllerManager && (playerControllerManager.usingDevice || playerControllerManager.usingSubMenu ||
        playerControllerManager.playerMenuActive);

    public bool isCameraTypeFree() => cameraType == typeOfCamera.free;
}
