/*
 * Lets somebody in or out and keeps isBeingDriven in step with the driver's seat, the AI and the
 * controller. The usual way is setCurrentPassenger, then activateDevice: IKDrivingManager finds a
 * place to get off and changes the seat, then setPassengerState updates the flags and raises the
 * events. manualStartOrStopVehicle and letPassengerOff go through startOrStopVehicleAtOnce
 * instead, which doesn't stop for a lack of room. Every way ends in setDrivenState, which also
 * brings the controller into line.
 */
namespace Zelmar;

/// <summary>Being used to get in and out, and whether anybody drives.</summary>
public partial class vehicleHUDManager
{
    public Transform passengersParent;
    public LayerMask layerForPassengers;
    public bool usedByAI;

    public bool useEventsOnStateChanged;
    public EventList eventOnGetOn = new();
    public EventList eventOnGetOff = new();
    public EventList passengerGettingOnOffEvent = new();
    public EventList changeVehicleStateEvent = new();
    public bool useEventsToCheckIfVehicleUsedByAIOnPassengerEnterExit;
    public EventList eventToCheckIfVehicleUsedByAIOnPassengerEnter = new();
    public EventList eventToCheckIfVehicleUsedByAIOnPassengerExit = new();
    public bool useEventToSendPassenger;
    public EventList<SceneObject> eventToSendPassengerOnGetOn = new();
    public EventList<SceneObject> eventToSentPassengerOnGetOff = new();

    // ---- state

    public bool isBeingDriven;
    public bool passengersOnVehicle;
    /// <summary>The last who used the vehicle.</summary>
    public SceneObject currentPassenger;
    /// <summary>Somebody is getting in with an animation; the seats will tell when it is over.</summary>
    public bool ignoreSettingPassengerStateActive;
    public bool interactionDisabledOnVehicle;

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);
    protected override void OnTriggerExit(Collider other) => checkTriggerInfo(other, isEnter: false);

    /// <summary>
    /// Passes a touch on to IKDrivingManager only for layers in layerForPassengers, and no longer
    /// once the vehicle is destroyed.
    /// </summary>
    public void checkTriggerInfo(Collider other, bool isEnter)
    {
        if (!destroyed && IKDrivingManager && layerForPassengers.Has(other.SceneObject.Layer))
            IKDrivingManager.checkTriggerInfo(other, isEnter);
    }

    public void setVehicleInteractionTriggerState(bool state)
    {
        if (IKDrivingManager && IKDrivingManager.mainCollider) IKDrivingManager.mainCollider.Enabled = state;
        // Remembered even if there is no collider to switch, so isInteractionDisabledOnVehicle
        // still answers with the state last asked for.
        interactionDisabledOnVehicle = !state;
    }

    // ---- in and out

    public void activateDevice() => addOrRemovePassengerToVehicle();

    public void addOrRemovePassengerToVehicle()
    {
        var (seats, passenger) = (IKDrivingManager, currentPassenger);
        // A full vehicle turns away only those who aren't aboard. With all seats taken, somebody
        // sitting in one can still get out.
        if (destroyed || !passenger || seats.isVehicleFull() && !seats.isAboard(passenger)) return;
        lockCursor();

        // an AI that drives sits in no seat, so a player who gets in has to find the wheel free
        var wasDriven = isBeingDriven;
        // The flag is lowered just for the next call and put back right after it, before the early
        // return, so a refused passenger doesn't leave the AI's vehicle marked as not driven.
        if (usedByAI) isBeingDriven = false;
        var getOffPosition = seats.getPassengerGetOffPosition(passenger);
        isBeingDriven = wasDriven;
        // noPosition means there is no room, and nothing has been changed in the seats by
        // startOrStopVehicle yet.
        if (getOffPosition == noPosition) return;

        var driverChanged = seats.startOrStopVehicle(passenger, passengersParent, getCurrentNormal(), getOffPosition);
        // With an animation running, setPassengerState is left to be called later. The flag holds
        // for one use only, so it is cleared in either case.
        if (!ignoreSettingPassengerStateActive) setPassengerState(driverChanged);
        ignoreSettingPassengerStateActive = false;

        checkIfUsedByAI();
        // Asked after the seats have changed, so the answer tells whether the passenger has just
        // got in (true) or out (false).
        checkEventsToSendPassengerOnStateChange(passenger, seats.isAboard(passenger));
    }

    void checkIfUsedByAI()
    {
        if (!usedByAI) return;
        if (useEventsToCheckIfVehicleUsedByAIOnPassengerEnterExit)
            (IKDrivingManager.passengersOnVehicle ? eventToCheckIfVehicleUsedByAIOnPassengerEnter
                : eventToCheckIfVehicleUsedByAIOnPassengerExit).Invoke();
        // usedByAI is read a second time because a listener of the event above may have switched
        // it off through setUsedByAIState.
        if (usedByAI && !isBeingDriven) activaAIVehicle();
    }

    public void checkEventsToSendPassengerOnStateChange(SceneObject passenger, bool state)
    {
        if (useEventToSendPassenger) (state ? eventToSendPassengerOnGetOn : eventToSentPassengerOnGetOff).Invoke(passenger);
    }

    /// <param name="passengerOnDriverSeat">It was the wheel that was taken or left.</param>
    public void setPassengerState(bool passengerOnDriverSeat)
    {
        // Comes before the events, so that a listener who reads passengersOnVehicle finds the new
        // value.
        updatePassengersInVehicleCheckState();
        passengerGettingOnOffEvent.Invoke();
        if (passengerOnDriverSeat) setDrivenState(IKDrivingManager.isDriverSeatTaken());
        brakeIfLeft();
        // Chosen by whether somebody drives now, not by who moved. A passenger who takes a side
        // seat while the wheel is free therefore raises eventOnGetOff.
        checkEventOnStateChanged(isBeingDriven ? eventOnGetOn : eventOnGetOff);
    }

    /// <summary>In or out on the spot, without asking for room.</summary>
    public void manualStartOrStopVehicle(bool state, SceneObject passenger) =>
        startOrStopVehicleAtOnce(state, passenger, passenger.Transform.Position);

    /// <summary>Out and beside it, if there is room, however far he is on his way in or out.</summary>
    public void letPassengerOff(SceneObject passenger)
    {
        // Somebody not yet seated, or without room beside the vehicle, is let off where he is, so
        // this never fails for lack of a place.
        var place = IKDrivingManager.isSeated(passenger) ? IKDrivingManager.getPassengerGetOffPosition(passenger) : noPosition;
        startOrStopVehicleAtOnce(state: false, passenger, place == noPosition ? passenger.Transform.Position : place);
    }

    void startOrStopVehicleAtOnce(bool state, SceneObject passenger, Vector3 getOffPosition)
    {
        // Here the event is chosen by the requested state and raised before the seats change,
        // unlike in setPassengerState.
        checkEventOnStateChanged(state ? eventOnGetOn : eventOnGetOff);
        lockCursor();
        // The returned position isn't used. For somebody not yet aboard the call comes before the
        // seats change, just as in addOrRemovePassengerToVehicle.
        if (state && !IKDrivingManager.isAboard(passenger)) IKDrivingManager.getPassengerGetOffPosition(passenger);
        IKDrivingManager.startOrStopVehicleAtOnce(state, passenger, passengersParent, getCurrentNormal(), getOffPosition);
        updatePassengersInVehicleCheckState();
        setDrivenState(IKDrivingManager.isDriverSeatTaken());
        brakeIfLeft();
    }

    /// <summary>After a driver has got out. One who is thrown out leaves the vehicle running.</summary>
    void brakeIfLeft()
    {
        if (!isBeingDriven && mainVehicleController && mainVehicleController.vehicleControllerSettings.autoBrakeOnGetOff)
            activateAutoBrakeOnGetOff();
    }

    /// <summary>The one place where it changes, so that the controller is never left behind.</summary>
    void setDrivenState(bool state)
    {
        // The event is raised only on a real change, so calling this twice with the same state is
        // heard once.
        if (isBeingDriven != state)
        {
            isBeingDriven = state;
            changeVehicleStateEvent.Invoke();
        }
        // Tested even if the flag didn't change, since the controller may have been switched on
        // its own. changeVehicleState is called only when the two disagree.
        if (mainVehicleController && mainVehicleController.isDrivingActive() != isBeingDriven) changeVehicleState();
    }

    void checkEventOnStateChanged(EventList stateEvent)
    {
        if (useEventsOnStateChanged && stateEvent.BoundCount > 0) stateEvent.Invoke();
    }

    public void updatePassengersInVehicleCheckState() => passengersOnVehicle = IKDrivingManager && IKDrivingManager.passengersOnVehicle;

    // ---- the AI at the wheel

    public void activaAIVehicle()
    {
        updatePassengersInVehicleCheckState();
        // A destroyed vehicle is never driven, and one with passengers is. An empty one is
        // toggled: not driven becomes driven, and a second call would stop it again, which is why
        // the callers here ask for !isBeingDriven first.
        setDrivenState(!destroyed && (passengersOnVehicle || !isBeingDriven));
    }

    public void setUsedByAIState(bool state)
    {
        if (usedByAI == state) return;
        usedByAI = state;
        // When the AI lets go, the vehicle goes on being driven only if somebody sits at the
        // wheel. When it takes over a vehicle already driven, nothing changes.
        if (state && !isBeingDriven) activaAIVehicle();
        else if (!state) setDrivenState(IKDrivingManager && IKDrivingManager.isDriverSeatTaken());
    }

    // ---- switches and questions

    public void setCurrentPassenger(SceneObject passenger) => currentPassenger = passenger;
    public void setIgnoreSettingPassengerStateActiveState(bool state) => ignoreSettingPassengerStateActive = state;
    public bool isVehicleBeingDriven() => isBeingDriven;
    public bool isInteractionDisabledOnVehicle() => interactionDisabledOnVehicle;
    /// <summary>
    /// Without IKDrivingManager there are no seats, so the vehicle counts as full.
    /// </summary>
    public bool isVehicleFull() => !IKDrivingManager || IKDrivingManager.isVehicleFull();
    public SceneObject getCurrentDriver() => IKDrivingManager ? IKDrivingManager.getcurrentDriver() : null;

    public void setPlayerCameraParentAndPosition(Transform mainCameraTransform, playerCamera playerCameraManager)
    {
        IKDrivingManager.setPlayerCameraParentAndPosition(mainCameraTransform, playerCameraManager);
        var view = vehicleCameraManager.currentState;
        // Comes after IKDrivingManager has placed the camera, and gives the weapons the transform
        // and rotation setting of the current view.
        if (hasWeapons) weaponsManager.getCameraInfo(view.cameraTransform, view.useRotationInput);
    }
}
