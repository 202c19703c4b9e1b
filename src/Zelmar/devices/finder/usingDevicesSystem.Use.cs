/*
 * Turns presses, holds and releases of the use button into uses of the chosen device. Every way in
 * ends at useDevice, which sends the device its user and then the order to act; the device itself
 * starts or ends the use, and followUsingState learns which by comparing the character's
 * usingDevice with usingDevicePreviously. An end that comes without a press is noticed by
 * checkEndOfUse, and both ways finish in endUse. A device that must be held is used twice over:
 * the first call only starts the hold routine, which calls again when the time is up.
 */
namespace Zelmar;

/// <summary>Using the chosen device, and what a press, a hold and a release mean.</summary>
public partial class usingDevicesSystem
{
    /// <summary>
    /// Sent by name, so a device has to answer to exactly this message, and to the one below with
    /// the character as its argument.
    /// </summary>
    public string useDeviceFunctionName = "activateDevice";
    public string setCurrentUserOnDeviceFunctionName = "setCurrentUser";

    /// <summary>
    /// When off, a device that asks to be held is used at once.
    /// </summary>
    public bool holdInteractionButtonEnabled;
    /// <summary>A long press takes every pickup within reach.</summary>
    public bool holdButtonToTakePickupsAround;
    /// <summary>
    /// Compared with the game's clock, and only a longer press counts as a hold.
    /// </summary>
    public float holdButtonTime = 0.5f;

    public bool useInteractionActions;
    public List<interactionActionInfo> interactionActionInfoList = new();
    /// <summary>
    /// Read in both directions: from a button to its interactions when it is pressed, and from an
    /// interaction to its button when the key is written into the prompt.
    /// </summary>
    public List<multipleInteractionInfo> multipleInteractionInfoList = new();

    /// <summary>With only the second one on, an open menu lets a use end but none begin.</summary>
    public bool ignoreIfPlayerMenuActiveState;
    public bool ignoreIfUsingDeviceActiveState;

    public bool useDeviceButtonEnabled = true;

    /// <summary>
    /// A second press that soon counts as the same one: it doesn't end a use that has just begun, nor begin one that has just ended.
    /// </summary>
    const float secondsBetweenUses = 0.25f;
    /// <summary>In real time: many a window stops the game's clock.</summary>
    float useChangedAt = float.NegativeInfinity;

    /// <summary>
    /// The using state as last seen here. A difference from the character's usingDevice means that
    /// a use has begun or ended since.
    /// </summary>
    bool usingDevicePreviously;
    /// <summary>
    /// What the character is using. A press ends this use, whatever has come near meanwhile and wherever the character has been taken.
    /// </summary>
    SceneObject deviceInUse;
    /// <summary>
    /// Set when the device's trigger is left during its use; endUse then carries out the leaving
    /// that was put off.
    /// </summary>
    bool leftDeviceInUse;
    SceneObject objectToRemoveAferStopUse;
    /// <summary>None while the plain use button is handled.</summary>
    string currentMultipleInteractionName;
    Routine buttonPause;

    bool holdingButton;
    /// <summary>
    /// In game time, unlike useChangedAt.
    /// </summary>
    float lastTimePressedButton;

    /// <summary>
    /// True from the start of a hold until it is finished or cancelled. It is also what lets the
    /// second call of useDevice pass startsHold.
    /// </summary>
    bool holdingInteractionButtonActive;
    /// <summary>
    /// Lets removeEntry cancel the hold when this device drops off the list.
    /// </summary>
    SceneObject currentDeviceToUseHoldInteraction;
    /// <summary>
    /// The layout at the start of the hold, kept so that the same slider and timer are reset even
    /// if the prompt has changed meanwhile.
    /// </summary>
    iconButtonInfo holdDisplay;
    Routine holdRoutine;

    /// <summary>Something that happens at every press of the use button.</summary>
    public class interactionActionInfo
    {
        public string Name;
        public EventList eventOnInteraction = new();
        public bool canBeUsedOnGamePaused;
    }

    /// <summary>A further button, and the interactions that it stands for.</summary>
    public class multipleInteractionInfo
    {
        public string inputName;
        public List<string> multipleInteractionNameList = new();
    }

    /// <summary>
    /// A part picked out within a device goes before the device itself.
    /// </summary>
    SceneObject target => secondaryDeviceInfo != null ? secondaryDeviceInfo.deviceGameObject : objectToUse;
    bool isInUse => characterUsesDevice && deviceInUse;
    bool canAct => canUseDevices && playerControllerManager && playerControllerManager.canRagdollMove;
    bool deviceMustBeHeld => deviceStringManager && deviceStringManager.useHoldInteractionButton;

    /// <summary>
    /// Reads playerControllerManager unchecked, so canAct has to be tested first, as useDevice
    /// does. With both switches off an open menu forbids nothing.
    /// </summary>
    bool menuForbidsUse =>
        !ignoreIfPlayerMenuActiveState && playerControllerManager.playerMenuActive && ignoreIfUsingDeviceActiveState &&
            !characterUsesDevice;

    public void useCurrentDevice(SceneObject currentObjectToUse)
    {
        if (currentObjectToUse != objectToUse)
        {
            // texts and parts of the device that was chosen before don't belong to this one
            if (objectToUse) checkIfSetOriginalShaderToPreviousDeviceFound(objectToUse);
            forgetDevicePart();
            objectToUse = currentObjectToUse;
            // Needs objectToUse to be set already. The entry made by describe serves only the
            // prompt: it isn't listed and has no marker.
            if (objectToUse) setCurrentDeviceStringManagerInfo(describe(objectToUse));
        }
        // Runs for null too, which can still end a use that is going on, through deviceInUse.
        useDevice();
    }

    /// <summary>The character gets in, wherever it stands, and out of what it sat in.</summary>
    public void useVehicleExternally(SceneObject vehicle)
    {
        var before = playerControllerManager.isInVehicle ? playerControllerManager.currentVehicle : null;
        // Has to come before the new vehicle is recorded, because currentVehicle still names the
        // old one here.
        if (before && before != vehicle) applyDamage.letPassengerOff(before, SceneObject);

        // Leaves the vehicle as the only candidate when the closest device is looked for next.
        clearDeviceList();
        addDeviceToList(vehicle);
        updateClosestDeviceList();
        setCurrentVehicle(vehicle);
        useCurrentDevice(vehicle);
    }

    public void checkIfStopUseDevice()
    {
        // useDevice both begins and ends a use, so calling it without this check could begin one.
        if (characterUsesDevice) useDevice();
    }

    public void useDevice()
    {
        // If the choice has been lost during a use, for instance because the list was cleared, the
        // device in use is still the one to act on.
        var device = target ? target : isInUse ? deviceInUse : null;
        if (!canAct || menuForbidsUse || !device) return;
        // Comes before any message, since a device that must be held may not notice the first
        // press.
        if (startsHold(device)) return;
        // A named button goes on only with a device that offers several interactions; for the
        // plain button the name is null and this is passed over.
        if (currentMultipleInteractionName != null && !interactByName(device)) return;

        introduceCharacterTo(device);
        // The user goes first, so that the device knows him when it is told to act.
        device.SendMessage(setCurrentUserOnDeviceFunctionName, SceneObject);
        device.SendMessage(useDeviceFunctionName);

        // Only now, after the messages have returned, does usingDevice tell what the device has
        // made of them.
        followUsingState(device);
        checkIfRemoveDeviceFromList();
        // The device may be gone after its own use, as with something taken, so it is checked
        // again.
        if (device && !device.GetComponent<useInventoryObject>()) updatePromptAfterUse(device);
    }

    bool interactByName(SceneObject device)
    {
        var interactions = device.GetComponent<multipleInteractionSystem>();
        if (!interactions || !deviceStringManager || !deviceStringManager.useMultipleInteraction) return false;

        var offered = deviceStringManager.multipleInteractionNameList;
        foreach (var input in multipleInteractionInfoList)
            if (input.inputName == currentMultipleInteractionName && input.multipleInteractionNameList.Exists(offered.Contains))
                interactions.activateInteraction(input.multipleInteractionNameList, SceneObject);
        // Says that the device takes named interactions, not that one of them was activated.
        return true;
    }

    void introduceCharacterTo(SceneObject device)
    {
        var vehicle = device.GetComponent<vehicleHUDManager>();
        if (vehicle)
        {
            currentVehicle = device;
            vehicle.currentPassenger = SceneObject;
        }

        // The pickup may sit above the trigger, so it is told its user directly as well.
        var pickup = currentDeviceIsPickup ? device.GetComponentInParent<pickUpObject>() : null;
        if (pickup) pickup.setCurrentUser(SceneObject);
    }

    void followUsingState(SceneObject device)
    {
        if (!characterUsesDevice && existInDeviceList(device)) checkIfSetNewShaderToDeviceFound(device);
        else checkIfSetOriginalShaderToPreviousDeviceFound(device);

        // Worked out before endUse, which resets usingDevicePreviously; the answer is needed again
        // below.
        var ended = usingDevicePreviously && !characterUsesDevice;
        if (ended) endUse();
        else if (characterUsesDevice && !usingDevicePreviously)
        {
            deviceInUse = device;
            usingDevicePreviously = true;
            // Starts the span in which a second press is ignored.
            useChangedAt = Time.UnscaledNow;
        }

        var texts = deviceStringManager;
        if (!texts) return;
        // Left out after an end, because endUse has already reset the state of the device that was
        // used.
        if (!ended) texts.checkSetUsingDeviceState();
        showPromptAsUsed(texts);
    }

    void showPromptAsUsed(deviceStringAction texts)
    {
        // During a use hideIconOnUseDevice decides and hides, after it showIconOnStopUseDevice
        // decides and shows. Where the switch in question is off, the prompt stays as it was.
        if (texts.usingDevice ? texts.hideIconOnUseDevice : texts.showIconOnStopUseDevice) iconButtonCanBeShown = !texts.usingDevice;
    }

    /// <summary>A use may end without a press: the user was struck down, or the device let him go.</summary>
    void checkEndOfUse()
    {
        // Called at every physics step. After a use ended by a press the flag is already down, so
        // the end isn't handled twice.
        if (!usingDevicePreviously || characterUsesDevice) return;
        // Fetched ahead of endUse, which clears deviceInUse.
        var texts = deviceInUse ? deviceInUse.GetComponent<deviceStringAction>() : null;
        endUse();
        if (texts) showPromptAsUsed(texts);
        checkIfRemoveDeviceFromList();
    }

    void endUse()
    {
        // Kept in a local, because the field is cleared before the device is told and taken off
        // the list.
        var device = deviceInUse;
        deviceInUse = null;
        usingDevicePreviously = false;
        useChangedAt = Time.UnscaledNow;
        var texts = device ? device.GetComponent<deviceStringAction>() : null;
        if (texts) texts.checkSetUsingDeviceState(false);
        // The removal that leave put off; with deviceInUse cleared it now goes through.
        if (leftDeviceInUse && device) leave(device);
        leftDeviceInUse = false;
        // Last, so that what is reported again meets a list from which the device left behind is
        // gone.
        noticeSurroundingsAnew();
    }

    /// <summary>
    /// What the character touched during a use was not listed. Switching its collider off and on reports all of it again.
    /// </summary>
    void noticeSurroundingsAnew()
    {
        // A collider that is off for another reason must stay off.
        if (!playerControllerManager.isMainColliderEnabled()) return;
        playerControllerManager.setMainColliderState(false);
        playerControllerManager.setMainColliderState(true);
    }

    void updatePromptAfterUse(SceneObject device)
    {
        // a part of a device shows the texts of the whole device, if that is still chosen
        var described = secondaryDeviceInfo != null && objectToUse ? objectToUse : device;
        var texts = deviceStringManager = described.GetComponent<deviceStringAction>();
        if (texts && texts.disableIconOnPress)
        {
            // Goes the way of leaving the trigger, so the same checks on tag and ignored objects
            // apply. Nothing is left to describe after it.
            checkTriggerInfo(device.GetComponent<Collider>(), isEnter: false);
            return;
        }
        if (texts && texts.hideIconOnPress) iconButtonCanBeShown = false;
        if (texts && texts.reloadDeviceActionOnPress) checkDeviceName();
        // The amount may have changed with the use, so the texts are written once more.
        setInteractionButtonName();
    }

    public void setObjectToRemoveAferStopUse(SceneObject device) => objectToRemoveAferStopUse = device;

    public void checkIfRemoveDeviceFromList()
    {
        // Only acts when no use is going on and the marked device is still the chosen one; until
        // then the mark stays.
        if (characterUsesDevice || !objectToUse || objectToUse != objectToRemoveAferStopUse) return;
        removeDeviceFromList(objectToUse);
        objectToRemoveAferStopUse = null;
        updateClosestDeviceList();
    }

    // ---- the button

    bool releaseDecides => currentDeviceIsPickup && holdButtonToTakePickupsAround;

    public void inputActivateDevice()
    {
        // After a change at 10 seconds, a press at 10.2 is ignored and one at 10.25 counts. The
        // start value of minus infinity lets the first press through.
        var mayUse = useDeviceButtonEnabled && !characterHold.of(SceneObject).isHeld(characterHold.hold.keys) &&
            Time.UnscaledNow >= useChangedAt + secondsBetweenUses;
        // On foot this is true; in a vehicle the same button gets the character out, and that can
        // be barred.
        var mayGetOff = !driving || !pauseVehicleGetOffInput && !(playerInput && playerInput.keysTaken);
        // Where a short and a long press differ, the press alone does nothing and the release
        // decides. A device that must be held has to start at the press, and a driver has no
        // pickups to choose from.
        if (mayUse && mayGetOff && (!releaseDecides || deviceMustBeHeld || driving)) useDevice();
        // Goes ahead even if no device was used. When a hold has just started, the hold routine
        // does this at its end instead.
        if (!holdingInteractionButtonActive) checkInteractionActions();
    }

    public void inputActivateDeviceByName(string interactionName)
    {
        // Set only for the length of this call, so that a later plain press isn't taken for a
        // named one.
        currentMultipleInteractionName = interactionName;
        inputActivateDevice();
        currentMultipleInteractionName = null;
    }

    public void inputHoldToPickObjectsAround()
    {
        if (!useDeviceButtonEnabled || !releaseDecides || driving) return;
        holdingButton = true;
        lastTimePressedButton = Time.Now;
    }

    public void inputReleaseToPickObjectsAround()
    {
        if (!useDeviceButtonEnabled) return;
        if (releaseDecides && holdingButton)
        {
            // Pressed at 3 seconds with a hold time of 0.5, a release at 3.4 uses the chosen
            // device and one at 3.6 takes all pickups.
            if (Time.Now > lastTimePressedButton + holdButtonTime) takePickupsAround();
            else if (!holdingInteractionButtonActive) useDevice();
        }
        holdingButton = false;
        // Comes after takePickupsAround, which still asks whether a hold is running.
        disableHoldInteractionButtonState();
    }

    public void takePickupsAround()
    {
        if (!canAct) return;
        // Goes through a copy, since a pickup may take itself off the list while it is being used.
        foreach (var device in deviceGameObjectList.ToArray())
        {
            var pickup = device ? device.GetComponentInParent<pickUpObject>() : null;
            // During a hold, pickups that have to be held themselves are left where they are.
            if (!pickup || holdingInteractionButtonActive && mustBeHeld(pickup)) continue;

            var ignoredExamining = pickup.ignoreExamineObjectBeforeStoreEnabled;
            // Keeps each pickup from being examined before it is stored; the former setting is put
            // back afterwards.
            pickup.ignoreExamineObjectBeforeStoreEnabled = true;
            pickup.setCurrentUser(SceneObject);
            device.SendMessage(useDeviceFunctionName);
            pickup.ignoreExamineObjectBeforeStoreEnabled = ignoredExamining;
        }
        updateClosestDeviceList();
    }

    static bool mustBeHeld(pickUpObject pickup)
    {
        var texts = pickup.GetComponentInChildren<deviceStringAction>();
        return texts && texts.useHoldInteractionButton;
    }

    public void checkInteractionActions()
    {
        if (!useInteractionActions) return;
        var paused = playerControllerManager && (playerControllerManager.gamePaused || playerControllerManager.playerMenuActive);
        // While the game is paused or a menu is open, only actions marked for it are run.
        foreach (var action in interactionActionInfoList)
            if (!paused || action.canBeUsedOnGamePaused) action.eventOnInteraction.Invoke();
    }

    /// <summary>The button that stands for an interaction; empty when none does.</summary>
    public string getInteractionActionName(string interactionName) =>
        multipleInteractionInfoList.Find(input => input.multipleInteractionNameList.Contains(interactionName))?.inputName ?? "";

    public void setIgnoreIfPlayerMenuActiveState(bool state) => ignoreIfPlayerMenuActiveState = state;
    public void setIgnoreIfUsingDeviceActiveState(bool state) => ignoreIfUsingDeviceActiveState = state;

    public void setUseDeviceButtonEnabledState(bool state)
    {
        useDeviceButtonEnabled = state;
        // Forgets a press made before the switch, so that its release has no effect.
        holdingButton = false;
    }

    public void setPauseUseDeviceButtonForDurationState(float seconds)
    {
        // An earlier pause that is still running would otherwise end this one too soon.
        stopSetPauseUseDeviceButtonForDurationState();
        buttonPause = KeepOn(Wait.Seconds(seconds), paused => useDeviceButtonEnabled = !paused);
    }

    public void stopSetPauseUseDeviceButtonForDurationState() => LetGoOf(buttonPause);

    // ---- devices that must be held

    /// <summary>
    /// True when the button has to be held first. Once it has been held long enough, the use comes by here again and goes on.
    /// </summary>
    bool startsHold(SceneObject device)
    {
        if (!holdInteractionButtonEnabled || !deviceStringManager) return false;
        // Another device that needs no holding has been chosen, so a hold still running is given
        // up.
        if (!deviceMustBeHeld) disableHoldInteractionButtonState();
        if (!deviceMustBeHeld || holdingInteractionButtonActive) return false;

        holdingInteractionButtonActive = true;
        currentDeviceToUseHoldInteraction = device;
        holdDisplay = layout;
        holdRoutine = StartRoutine(hold(device, deviceStringManager.holdInteractionButtonDuration));
        return true;
    }

    IEnumerator hold(SceneObject device, float seconds)
    {
        show(holdDisplay?.holdInteractionTimerText, true);
        try
        {
            // For a hold of 2 seconds, after 0.5 the slider stands at 0.25 and the timer reads
            // 1.5. A duration of zero skips the loop, and with it the division.
            for (var held = 0f; held < seconds; held += Time.Delta)
            {
                showHold(held / seconds, (seconds - held).ToString("F1"));
                yield return null;
            }
            yield return null;

            // The character may have moved away while holding; then nothing is used.
            if (existInDeviceList(device))
            {
                // The hold still counts as active here, so startsHold lets this call through
                // instead of beginning again.
                useCurrentDevice(device);
                checkInteractionActions();
            }
        }
        finally
        {
            // Cleans up however the routine ends. If the hold was cancelled before, the check on
            // the flag makes this do nothing.
            disableHoldInteractionButtonState();
        }
    }

    void showHold(float share, string secondsLeft)
    {
        // Without a layout the hold still runs, only without slider and timer.
        if (holdDisplay == null) return;
        if (holdDisplay.holdInteractionSlider) holdDisplay.holdInteractionSlider.FillAmount = share;
        if (holdDisplay.showHoldInteractionTimer) write(holdDisplay.holdInteractionTimerText, secondsLeft);
    }

    public void disableHoldInteractionButtonState()
    {
        if (!holdingInteractionButtonActive) return;
        // Cleared before the routine is stopped, so that a further call made on the way out
        // returns at once.
        holdingInteractionButtonActive = false;
        StopRoutine(holdRoutine);
        showHold(0, "");
        show(holdDisplay?.holdInteractionTimerText, false);
    }
}
