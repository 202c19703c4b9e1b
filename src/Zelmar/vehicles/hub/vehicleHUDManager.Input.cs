/*
 * Turns the driver's key presses into actions of the vehicle. Driving keys go straight to
 * mainVehicleController, while the menu, getting off, self-destruction, ejection and the cursor
 * first ask isBeingDriven, so they do nothing in a vehicle that nobody drives. cursorUnlocked
 * remembers the state of the cursor and decides which way the next toggle goes. The horn goes
 * through activateHorn, which may raise an event and then tries to call the driver's friends.
 */
namespace Zelmar;

/// <summary>What the driver's controls are bound to.</summary>
public partial class vehicleHUDManager
{
    /// <summary>The driver may switch the engine.</summary>
    public bool canSetTurnOnState;
    public bool autoTurnOnWhenGetOn;
    /// <summary>To click on a panel in the cockpit.</summary>
    public bool canUnlockCursor;
    public bool cursorUnlocked;

    public bool useHornEvent;
    public EventList hornEvent = new();
    public bool useHornToCallFriends;
    public bool callOnlyFoundFriends;
    public float radiusToCallFriends;

    /// <summary>
    /// None of these forwards tests mainVehicleController, so getVehicleComponents has to have
    /// found it before a key is passed on.
    /// </summary>
    public void inputJump() => mainVehicleController.inputJump();
    public void inputHoldOrReleaseJump(bool holdingButton) => mainVehicleController.inputHoldOrReleaseJump(holdingButton);
    public void inputHoldOrReleaseTurbo(bool holdingButton) => mainVehicleController.inputHoldOrReleaseTurbo(holdingButton);
    public void inputHoldOrReleaseBrake(bool holdingButton) => mainVehicleController.inputHoldOrReleaseBrake(holdingButton);
    public void inputSetTurnOnState() => mainVehicleController.inputSetTurnOnState();
    public void inputHorn() => mainVehicleController.inputHorn();
    public void inputRefillFuelTankByInventoryObject() => refillFuelTankByInventoryObject();

    public void inputShowControlsMenu()
    {
        if (isBeingDriven) IKDrivingManager.inputOpenOrCloseControlsMenu(!IKDrivingManager.controlsMenuOpened);
    }

    public void inputGetOffFromVehicle()
    {
        if (isBeingDriven) IKDrivingManager.getOffFromVehicle();
    }

    public void inputSelfDestruct()
    {
        if (isBeingDriven && canUseSelfDestruct) activateSelfDestruction();
    }

    public void inputEject()
    {
        if (isBeingDriven && canEjectFromVehicle) ejectFromVehicle();
    }

    public void inputEjectWithFreeFloatingMode()
    {
        if (isBeingDriven && canEjectFromVehicle) ejectFromVehicleWithFreeFloatingMode();
    }

    // ---- the cursor

    public void inputUnLockCursor()
    {
        if (isBeingDriven && canUnlockCursor) setUnlockCursorState(!cursorUnlocked);
    }

    /// <summary>With a free cursor one looks round only while this is held.</summary>
    public void inputHoldOrReleaseSecondaryButton(bool holdingButton)
    {
        if (isBeingDriven && canUnlockCursor && cursorUnlocked) vehicleCameraManager.pauseOrPlayVehicleCamera(!holdingButton);
    }

    public void setUnlockCursorState(bool state)
    {
        // The current camera view and IKDrivingManager both have to agree. On a refusal
        // cursorUnlocked keeps its old value, so the next toggle asks for the same state again.
        if (vehicleCameraManager.currentState.canUnlockCursor && IKDrivingManager.setUnlockCursorState(state)) cursorUnlocked = state;
    }

    public void disableUnlockedCursor()
    {
        if (!canUnlockCursor) return;
        // Locking doesn't go through setUnlockCursorState, because a view whose canUnlockCursor is
        // false would stop it there and leave the cursor free.
        cursorUnlocked = false;
        IKDrivingManager.setUnlockCursorState(false);
    }

    void lockCursor()
    {
        if (cursorUnlocked) disableUnlockedCursor();
    }

    // ---- the horn

    public void activateHorn()
    {
        if (useHornEvent) hornEvent.Invoke();
        callToFriends();
    }

    public void callToFriends()
    {
        // Any missing link ends in null and calls nobody: the option switched off, no driver at
        // the wheel, or a driver without playerComponentsManager.
        var driver = useHornToCallFriends ? getCurrentDriver() : null;
        var parts = driver ? driver.GetComponent<playerComponentsManager>() : null;
        var friends = parts ? parts.mainFriendListManager : null;
        if (!friends) return;
        if (callOnlyFoundFriends) friends.callToFriends();
        else friends.findFriendsInRadius(radiusToCallFriends);
    }
}
