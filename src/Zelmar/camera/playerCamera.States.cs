namespace Zelmar;

public partial class playerCamera
{
    /// <summary>The state the rig is in or on its way to. In scene data: the one it starts with.</summary>
    public string currentStateName = "";
    public string defaultStateName = "";
    /// <summary>The share of the way to a new state that each physics step covers.</summary>
    public float smoothBetweenState;
    public List<cameraStateInfo> playerCameraStates = new();

    public bool useEventsOnCameraStateChange;
    public List<cameraStateEventInfo> cameraStateEventInfoList = new();

    public class cameraStateEventInfo
    {
        public string Name = "";
        public EventList eventOnCameraStart = new();
        public EventList eventOnCameraEnd = new();
    }

    public string defaultThirdPersonStateName = "Third Person";
    public string defaultFirstPersonStateName = "First Person";
    public string defaultThirdPersonCrouchStateName = "Third Person Crouch";
    public string defaultFirstPersonCrouchStateName = "First Person Crouch";
    public string defaultThirdPersonAimRightStateName = "Aim Right";
    public string defaultThirdPersonAimLeftStateName = "Aim Left";
    public string defaultThirdPersonAimRightCrouchStateName = "Aim Right Crouch";
    public string defaultThirdPersonAimLeftCrouchStateName = "Aim Left Crouch";
    public string defaultMoveCameraAwayStateName = "Move Away";
    public string defaultLockedCameraStateName = "Locked Camera";
    public string defaultAICameraStateName = "AI Camera";
    public string defaultVehiclePassengerStateName = "Vehicle Passenger";

    /// <summary>Working copies: where the rig is, and where it goes.</summary>
    public cameraStateInfo currentState = new();
    public cameraStateInfo lerpState;

    public bool ignoreMainCameraFovOnSetCameraState;
    public Vector3 cameraInitialPosition;
    public Vector3 offsetInitialPosition;

    void startWithCurrentState()
    {
        if (mainCameraTransform) cameraInitialPosition = mainCameraTransform.LocalPosition;
        defaultStateName = currentStateName;
        setCameraState(currentStateName);
        lerpState ??= new();
        currentState = new(lerpState);
        offsetInitialPosition = currentState.camPositionOffset;
        configureCameraAndPivotPositionAtOnce();
        if (currentState.pivotRotationOffset != 0) lookAngle.Y = currentState.pivotRotationOffset;
    }

    /// <summary>
    /// Goes over to the state of exactly that name; of several with one name the last counts, and without one the rig
    /// stays in the state it is in.
    /// </summary>
    public void setCameraState(string stateName)
    {
        if (useEventsOnCameraStateChange && lerpState != null)
            cameraStateEventInfoList.Find(
                entry => string.Equals(entry.Name, lerpState.Name, StringComparison.OrdinalIgnoreCase))?.eventOnCameraEnd.Invoke();

        var found = playerCameraStates.FindLast(state => state.Name == stateName);
        if (found != null)
        {
            // this one takes the place of what a zone or an action had given, which an aim must not bring back
            if (stateName != givenStateName && stateNow() == givenStateName) givenStateName = "";
            lerpState = new(found);
            currentStateName = stateName;
            if (moveCameraPositionWithMouseWheelActive && useCameraMouseWheelStates) updateCurrentMouseWheelCameraStateByDistance();
            takeLeanOver();
        }

        if (useEventsOnCameraStateChange) cameraStateEventInfoList.Find(entry => entry.Name == stateName)?.eventOnCameraStart.Invoke();
        takeFovOver();
    }

    /// <summary>A lean goes on about the new state's point, or ends where the state allows none.</summary>
    void takeLeanOver()
    {
        if (!leanActive) return;
        if (!lerpState.leanEnabled)
        {
            disableLean();
            return;
        }
        removeMainCameraPivotFromLeanPivot();
        if (leanToRightActive) enableOrDisableRightLean(true);
        else if (leanToLeftActive) enableOrDisableLeftLean(true);
    }

    /// <summary>Takes over the state's field of view, unless a fixed view or a vehicle has the picture: those have their own.</summary>
    void takeFovOver()
    {
        if (ignoreMainCameraFovOnSetCameraState || !mainCamera || lerpState == null || seesLockedView) return;
        if (lensLoans.Exists(static loan => loan.use == lensUse.seat)) return;
        if (mainCamera.FieldOfView == lerpState.initialFovValue) return;
        if (usingZoomOn) setZoom(false);
        else setMainCameraFov(lerpState.initialFovValue, lerpState.fovTransitionSpeed);
    }

    public string getCurrentStateName() => currentStateName;
    public bool isCurrentCameraStateHeadTrackActive() => currentState.headTrackActive;
    public void setIgnoreMainCameraFovOnSetCameraState(bool state) => ignoreMainCameraFovOnSetCameraState = state;

    // ---- blending

    public void slerpCameraState(cameraStateInfo to, cameraStateInfo from, float lerpSpeed) => to.assignCameraStateValues(from, lerpSpeed);
    public void slerpCameraStateAtOnce(cameraStateInfo to, cameraStateInfo from) => to.assignCameraStateValues(from, 0);
    public void resetCurrentCameraStateAtOnce() => slerpCameraStateAtOnce(currentState, lerpState);

    public void configureCameraAndPivotPositionAtOnce()
    {
        if (pivotCameraTransform) pivotCameraTransform.LocalPosition = currentState.pivotPositionOffset;
        if (mainCameraTransform) mainCameraTransform.LocalPosition = currentState.camPositionOffset;
    }

    public void configureCurrentLerpState(Vector3 pivotOffset, Vector3 cameraOffset)
    {
        lerpState.pivotPositionOffset = pivotOffset;
        lerpState.camPositionOffset = cameraOffset;
    }

    public void resetMainCameraTransformLocalPosition() => mainCameraTransform.LocalPosition = lerpState.camPositionOffset;
    public void resetPivotCameraTransformLocalPosition() => pivotCameraTransform.LocalPosition = lerpState.pivotPositionOffset;

    // ---- the names of the usual states

    public void setDefaultThirdPersonStateName(string newName) => defaultThirdPersonStateName = newName;
    public void setDefaultFirstPersonStateName(string newName) => defaultFirstPersonStateName = newName;
    public string getDefaultThirdPersonStateName() => defaultThirdPersonStateName;
    public string getDefaultFirstPersonStateName() => defaultFirstPersonStateName;
    public string getDefaultVehiclePassengerStateName() => defaultVehiclePassengerStateName;

    public void setCameraStateOnlyOnThirdPerson(string stateName)
    {
        if (!firstPersonActive && isCameraTypeFree()) setCameraState(stateName);
    }

    public void setDefaultCameraStateOnlyOnThirdPerson() => setCameraStateOnlyOnThirdPerson(defaultThirdPersonStateName);
}
