/*
 * Keeps a list of views and works on a copy of the chosen one, currentState, from which pivot and
 * lensPlace are read. When a driver gets in, getPlayer must come before borrowLens, which needs
 * the player's camera, and setCameraPosition before changeCameraDrivingState(true), which lays out
 * the rig for the view chosen by then. While driving, the input methods and the per-frame work run
 * only if answersDriver holds. Every change of view goes through setCameraState, and the button
 * adds updateCameraPositionOnCameraStateChange, which also moves the lens.
 * changeCameraDrivingState(false) ends zoom and boost, and returnLens gives the picture back.
 */
namespace Zelmar;

/// <summary>
/// The camera rig of one vehicle, beside its body. The driver's camera hangs in one of its views.
/// <para>This file holds the views and who looks through them; Movement follows and turns; Effects zooms, backs away and shakes.</para>
/// </summary>
public partial class vehicleCameraController : cameraControllerManager
{
    /// <summary>In the order in which the driver goes through them.</summary>
    public List<vehicleCameraStateInfo> vehicleCameraStates = new();
    public string defaultStateName = "Third Person";
    /// <summary>
    /// Names the view that OnStart selects; afterwards setCameraState overwrites it, but only when
    /// it finds the name.
    /// </summary>
    public string currentStateName;
    public bool cameraChangeEnabled;
    /// <summary>How fast distance and pivot reach those of a new view.</summary>
    public float smoothBetweenState;
    public bool smoothTransitionsInNewCameraFov;
    public bool resetCameraRotationOnGetOff;
    public bool sendCurrentCameraTransformOnChangeState;
    public EventList<Transform> eventToSendCurrentCameraTransformOnChangeState = new();

    public SceneObject vehicle;
    public Body mainRigidbody;
    public IKDrivingSystem IKDrivingManager;
    public vehicleHUDManager hudManager;
    public inputActionManager actionManager;
    public vehicleWeaponSystem weaponManager;
    public vehicleGravityControl gravityControl;
    public vehicleCameraShake shakingManager;

    /// <summary>One view.</summary>
    public class vehicleCameraStateInfo
    {
        public string name;
        /// <summary>The driver can change to it.</summary>
        public bool enabled;
        public Transform pivotTransform;
        /// <summary>Straight behind the pivot; the camera hangs in it.</summary>
        public Transform cameraTransform;

        public bool firstPersonCamera;
        /// <summary>It swings in behind the vehicle by itself, and can't be turned.</summary>
        public bool cameraFixed;
        public bool smoothTransition;
        public bool useIdentityRotation;
        public bool canUnlockCursor;

        public bool useRotationInput;
        /// <summary>How far up and down; how far left and right.</summary>
        public Vector2 xLimits, yLimits;
        /// <summary>Looking aside turns the whole rig.</summary>
        public bool rotateMainCameraOnFirstPerson;

        public bool useCameraSteer;
        public bool useDeadZoneForCameraSteer;
        public float deadZoneAngle;

        public bool useNewCameraFov;
        public float newCameraFov;
        public bool canUseZoom = true;
        public float zoomSpeed = 120;
        public float zoomFovValue = 17;
        public float verticalRotationSpeedZoomIn = 2.5f, horizontalRotationSpeedZoomIn = 2.5f;

        /// <summary>As they were at the start.</summary>
        public float originalDist;
        public Vector3 originalPivotPosition;

        /// <summary>
        /// A shallow copy: numbers and limits can be changed without touching the list entry, but
        /// the Transforms are shared, so moving the copy's pivot moves the real one.
        /// </summary>
        public vehicleCameraStateInfo copy() => (vehicleCameraStateInfo)MemberwiseClone();
    }

    // ---- state

    public vehicleCameraStateInfo currentState = new();
    /// <summary>
    /// Index into vehicleCameraStates. changeCameraPosition advances it first and then applies the
    /// view found there.
    /// </summary>
    public int cameraStateIndex;
    public bool drivingVehicle;
    public bool cameraPaused;
    public bool isFirstPerson;

    SceneObject player;
    playerController playerManager;
    playerCamera playerCameraManager;
    Transform mainCameraTransform;
    /// <summary>
    /// Null until a lens was first borrowed, and may be kept after it has ended, hence the
    /// isRunning checks.
    /// </summary>
    lensLoan loan;
    bool firstCameraEnabled;
    Routine moveCameraCoroutine;

    /// <summary>
    /// Follows currentState, so it means another Transform as soon as setCameraState has run. It is
    /// null while no view has been chosen.
    /// </summary>
    Transform pivot => currentState.pivotTransform;
    Transform lensPlace => currentState.cameraTransform;
    /// <summary>
    /// Without a player camera this is false, so a rig with no driver counts as unlocked.
    /// </summary>
    bool playerCameraIsLocked => playerCameraManager && !playerCameraManager.isCameraTypeFree();
    bool answersDriver => drivingVehicle && !cameraPaused && !gameIsPaused();

    /// <summary>Not left to its start: somebody may be driving before that.</summary>
    protected override void OnCreate() => takeStartValues();

    void takeStartValues()
    {
        if (!vehicleTransformToFollow && vehicle) vehicleTransformToFollow = vehicle.Transform;
        foreach (var view in vehicleCameraStates)
        {
            // A camera at local (0, 0, -5) gives 5, and takeOver later writes (0, 0, -5) back. It
            // must be measured before walls or a boost have moved the camera.
            view.originalDist = view.cameraTransform.LocalPosition.Length();
            view.originalPivotPosition = view.pivotTransform.LocalPosition;
        }
        rememberRotationSpeeds();
    }

    protected override void OnStart()
    {
        // With a driver already in, measuring again would take a camera pulled in by a wall for
        // the original place, and the start view would replace the chosen one.
        if (drivingVehicle) return;
        takeStartValues();
        setCameraState(currentStateName);
        originalCameraDistance = currentState.originalDist;
        announceView();
    }

    // ---- views

    public void setCameraState(string stateName)
    {
        // An unknown name gives -1 and keeps the current view, yet the steps below still run for
        // it.
        var index = vehicleCameraStates.FindIndex(view => view.name == stateName);
        if (index >= 0)
        {
            currentState = vehicleCameraStates[index].copy();
            currentStateName = stateName;
            cameraStateIndex = index;
        }
        isFirstPerson = currentState.firstPersonCamera;

        if (hudManager) hudManager.disableUnlockedCursor();
        // Ends the zoom here because the turning speeds and field of view in use belong to the
        // view being left.
        if (usingZoomOn) endZoom();
        if (IKDrivingManager) IKDrivingManager.setPassengerFirstPersonState(isFirstPerson, player);
        if (sendCurrentCameraTransformOnChangeState) eventToSendCurrentCameraTransformOnChangeState.Invoke(lensPlace);

        // Only the HUD calls follow, so anything added below this is skipped for a vehicle without
        // a HUD controller.
        if (!hudManager || !hudManager.mainVehicleController) return;
        hudManager.setUseRightDirectionForCameraDirectionState(isFirstPerson);
        hudManager.setUseForwardDirectionForCameraDirectionState(isFirstPerson);
        hudManager.setAddExtraRotationPausedState(isFirstPerson);
    }

    public void setFirstOrThirdPerson(bool firstPerson)
    {
        // Takes the first view of that kind, enabled or not; with none, the view stays. It only
        // selects, and placing the rig is left to takeOver.
        if (vehicleCameraStates.Find(view => view.firstPersonCamera == firstPerson) is { } found) setCameraState(found.name);
    }

    /// <summary>On to the next view that is enabled.</summary>
    public void changeCameraPosition()
    {
        if (playerCameraIsLocked) Log.Write("camera is locked");
        if (playerCameraIsLocked || !cameraChangeEnabled) return;
        // With no enabled view the loop below would never end.
        if (!vehicleCameraStates.Exists(static view => view.enabled))
        {
            Log.Write("error");
            return;
        }
        // Wraps at the end of the list: from index 2 of 3 it goes to 0, and on to 1 if view 0 is
        // disabled. If only the current view is enabled, it comes round to that one and applies it
        // again.
        do cameraStateIndex = (cameraStateIndex + 1) % vehicleCameraStates.Count;
        while (!vehicleCameraStates[cameraStateIndex].enabled);
        updateCameraPositionOnCameraStateChange(smoothTransition: false);
    }

    /// <param name="smoothTransition">Somebody else moves the camera there.</param>
    public void updateCameraPositionOnCameraStateChange(bool smoothTransition)
    {
        // Read before setCameraState, since afterwards pivot is that of the new view. The blend
        // starts from this point.
        var nextPivotPositon = pivot ? pivot.Position : Transform.Position;
        // Also has to be asked first, because both values describe the new view after the next
        // line.
        var leavesCockpit = isFirstPerson && !currentState.rotateMainCameraOnFirstPerson;
        setCameraState(vehicleCameraStates[cameraStateIndex].name);
        lookAngle = Vector2.Zero;
        // Without this, the smoothing would carry the old view's pitch and turn into the new one.
        shownPitch = shownTurn = 0;

        // while the cockpit was shown, the rig did not turn with the vehicle
        if (leavesCockpit) resetAxisCameraRotationToVehicleForwardDirection();
        if (!smoothTransition) hangCameraInView(nextPivotPositon);
        announceView();
        if (playerManager) playerManager.changeHeadScale(isFirstPerson);

        if (!currentState.useNewCameraFov || !playerCameraManager) return;
        // Kept even when the change is immediate, because endZoom goes back to this value.
        originalCameraFov = currentState.newCameraFov;
        if (smoothTransitionsInNewCameraFov) changeFov(originalCameraFov);
        else playerCameraManager.quickChangeFovValue(originalCameraFov);
    }

    void hangCameraInView(Vector3 formerPivot)
    {
        // A view that can be turned or swings by itself starts straight. One with zero limits that
        // is not fixed keeps the rotation it was given.
        if (currentState.xLimits != Vector2.Zero || currentState.yLimits != Vector2.Zero || currentState.cameraFixed) resetCameraRotation();
        // Only a running loan has a picture to bring along; otherwise just the rig's own values
        // change.
        if (loan is { isRunning: true })
        {
            loan.moveTo(lensPlace);
            if (loan.hasLens) playerCameraManager.settleLens(0);
        }
        // A blend still under way would go on writing the same distance and pivot as the new one.
        StopRoutine(moveCameraCoroutine);
        if (currentState.smoothTransition) moveCameraCoroutine = StartRoutine(blendToView(formerPivot));
        else currentCameraDistance = originalCameraDistance = currentState.originalDist;
    }

    /// <summary>
    /// Each step lerps from where the last one ended while the share grows, so it speeds up: at 0.1
    /// a frame, 0.9 of the way is left after the first step and 0.72 after the second. It needs a
    /// smoothBetweenState above 0 to end.
    /// </summary>
    IEnumerator blendToView(Vector3 formerPivot)
    {
        // Puts the new pivot where the old one was, so the picture does not jump; the loop then
        // eases it home.
        pivot.Position = formerPivot;
        for (var share = 0f; share < 1;)
        {
            share += Time.Delta * smoothBetweenState;
            originalCameraDistance = Maths.Lerp(originalCameraDistance, currentState.originalDist, share);
            pivot.LocalPosition = Maths.Lerp(pivot.LocalPosition, currentState.originalPivotPosition, share);
            yield return null;
        }
    }

    void announceView()
    {
        if (gravityControl) gravityControl.getCurrentCameraPivot(pivot);
        if (shakingManager) shakingManager.getCurrentCameraTransform(mainCameraTransform);
        if (weaponManager) weaponManager.getCameraInfo(lensPlace, currentState.useRotationInput);
    }

    // ---- a driver comes and goes

    /// <summary>The driver's picture comes into this rig. Moving it in is the seats' affair.</summary>
    public void borrowLens()
    {
        // A running loan is moved and not taken anew, so there is one loan at a time.
        if (loan is { isRunning: true }) loan.moveTo(lensPlace);
        else if (playerCameraManager) loan = playerCameraManager.lendLens(lensPlace, use: lensUse.seat);
    }

    public void returnLens() => loan?.giveBack();

    public void getPlayer(SceneObject newPlayer)
    {
        player = newPlayer;
        playerManager = player.GetComponent<playerController>();
        var parts = player.GetComponent<playerComponentsManager>();
        // May be null, for instance for a driver without a camera of his own, so later uses check
        // it.
        playerCameraManager = parts ? parts.mainPlayerCamera : null;
        var mainCamera = playerCameraManager ? playerCameraManager.getMainCamera() : null;
        mainCameraTransform = mainCamera ? mainCamera.Transform : null;
        // Otherwise the shake would go on turning the former driver's camera.
        if (shakingManager) shakingManager.getCurrentCameraTransform(mainCameraTransform);
    }

    /// <summary>The view that the seats ask for, or else the kind that the driver had on foot.</summary>
    public void setCameraPosition(bool firstPerson)
    {
        var seats = IKDrivingManager;
        // -1 stands for two cases: the seats ask for no view, or no view has the name they ask
        // for. Case is ignored in the comparison.
        var wanted = !seats || !seats.setVehicleCameraStateOnGetOn ? -1 : vehicleCameraStates.FindIndex(
            view => string.Equals(view.name, seats.vehicleCameraStateOnGetOn, StringComparison.OrdinalIgnoreCase));
        firstCameraEnabled = wanted < 0 ? firstPerson : seats.setVehicleCameraStateOnFirstPersonOnGetOn;
        if (wanted < 0) setFirstOrThirdPerson(firstPerson);
        else
        {
            cameraStateIndex = wanted;
            updateCameraPositionOnCameraStateChange(smoothTransition: true);
        }
        // Needed for the branch by kind, as setFirstOrThirdPerson does not announce the view.
        announceView();
    }

    public void changeCameraDrivingState(bool state, bool resetCameraRotationWhenGetOn)
    {
        drivingVehicle = state;
        if (state) takeOver(resetCameraRotationWhenGetOn);
        else letGo();
    }

    void takeOver(bool lookAhead)
    {
        if (firstCameraEnabled && playerManager) playerManager.changeHeadScale(true);
        // Both are set, so the wall check starts at the full distance and not at one left by a
        // boost or the last driver.
        currentCameraDistance = originalCameraDistance = currentState.originalDist;
        lookAngle = Vector2.Zero;
        shownPitch = shownTurn = 0;
        resetCameraRotation();
        pivot.LocalPosition = currentState.originalPivotPosition;
        lensPlace.LocalPosition = new(0, 0, -originalCameraDistance);
        resetAxisCameraRotationToVehicleForwardDirection();
        // The rig itself is ready by here; what follows reads from the player's camera.
        if (!playerCameraManager) return;

        // Comes after the resets above, which would undo the pitch and heading it takes over.
        if (!lookAhead) lookAsOnFoot();
        originalCameraFov = currentState.useNewCameraFov ? currentState.newCameraFov : playerCameraManager.getOriginalCameraFov();
        changeFov(originalCameraFov);
        if (playerCameraManager.isUsingZoom()) playerCameraManager.setUsingZoomOnValue(false);
    }

    void lookAsOnFoot()
    {
        // Euler angles may come as 0 to 360, while lookAngle.Y is signed and clamped: 350 becomes
        // -10.
        lookAngle.Y = Maths.DeltaAngle(0, playerCameraManager.pivotCameraTransform.LocalEulerAngles.X);
        // The same split as in turnHead and turnRig: in the cockpit the lens takes the pitch,
        // elsewhere the pivot.
        var pitchesAlone = isFirstPerson && !currentState.rotateMainCameraOnFirstPerson;
        (pitchesAlone ? lensPlace : pivot).LocalRotation = Quaternion.Euler(lookAngle.Y, 0, 0);
        // turnHead smooths from this value, so left at 0 the look would jump level on the first
        // step.
        if (pitchesAlone) shownPitch = lookAngle.Y;
        turnAlong(Transform, playerCameraManager.Transform.Forward);
    }

    void letGo()
    {
        // Drops a boost at once without moving the camera back; takeOver sets the distance anew
        // for the next driver.
        pickCamera = boosting = releaseCamera = cameraPaused = false;
        if (playerManager) playerManager.changeHeadScale(false);
        if (usingZoomOn) endZoom();
        // Comes after endZoom, which aims at the view's field of view; this replaces that with the
        // player's own.
        if (playerCameraManager) changeFov(playerCameraManager.getOriginalCameraFov());
        if (resetCameraRotationOnGetOff) resetCameraRotation();
    }

    // ---- the driver's buttons

    public void inputChangeCamera()
    {
        if (answersDriver) changeCameraPosition();
    }

    public void inputZoom()
    {
        // Asks for the opposite of the present state, which setZoom may still refuse.
        if (answersDriver) setZoom(!usingZoomOn);
    }

    public void inputTakeCapture()
    {
        if (answersDriver && playerCameraManager) playerCameraManager.takeCapture();
    }

    // ---- switches and questions

    public override bool isFirstPersonActive() => isFirstPerson;
    /// <summary>
    /// Without an action manager or player input, the game counts as running.
    /// </summary>
    public bool gameIsPaused() => actionManager && actionManager.playerInput && actionManager.playerInput.isGameManagerPaused();
    public void pauseOrPlayVehicleCamera(bool state) => cameraPaused = state;
    public bool isVehicleCameraPaused() => cameraPaused;
    /// <summary>
    /// Holds only until the view changes; announceView hands out the new one.
    /// </summary>
    public Transform getCurrentCameraPivot() => pivot;
    public Transform getCurrentCameraTransform() => lensPlace;
    public Transform getVehicleMainCameraTransform() => lensPlace;
    public Transform getVehicleCameraControllerTransform() => Transform;

    /// <summary>With none, both go back below the vehicle's root.</summary>
    public void setVehicleAndCameraParent(Transform newParent)
    {
        if (!newParent && IKDrivingManager) newParent = IKDrivingManager.Transform;
        // Both get the same parent, so the rig stays beside the body and does not inherit its
        // rotation.
        vehicle.Transform.SetParent(newParent);
        Transform.SetParent(newParent);
    }
}
