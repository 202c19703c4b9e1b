/*
 * Tracks which powers are owned and which one is current; makeCurrent keeps choosedPower,
 * currentPower and currentPowerName in step. Buttons, mouse wheel, number keys and swipes end in
 * choose, which runs powerChanged to show the icon for a moment, refresh HUD and reticle, and drop
 * located targets. setPower goes to makeCurrent directly and refreshes the HUD alone.
 * amountPowersEnabled is a stored count, taken anew by countEnabledPowers and shifted by
 * changePowerState. Both ways of choosing stop when settings.changePowersEnabled is off.
 */
namespace Zelmar;

/// <summary>Which powers the character owns, and which of them is in its hand.</summary>
public partial class otherPowers
{
    const float secondsIconShows = 0.5f;
    /// <summary>
    /// Ends the search when no key holds an owned power, which would otherwise go round for ever.
    /// </summary>
    const int mostKeysTried = 100;

    public int initialPowerIndex;
    public bool changePowersWithNumberKeysActive = true;
    public bool changePowersWithMouseWheelActive = true;
    public bool changePowersWithKeysActive = true;

    /// <summary>
    /// An index into powersList. powerChanged uses it unchecked, so it must be valid before that
    /// call.
    /// </summary>
    public int choosedPower;
    public string currentPowerName;
    /// <summary>Those that can be used: owned, and no more than there are slots.</summary>
    public int amountPowersEnabled;
    public bool touching;
    public bool fingerPressingTouchPanel;

    bool selection;
    float powerSelectionTimer;
    Vector3 swipeStartPos;
    wheelFinger finger;

    /// <summary>
    /// Null until a power has first been taken up.
    /// </summary>
    public Powers currentPower { get; private set; }

    List<Powers> powersList => shootsettings.powersList;
    bool usesTouchControls => playerInput && playerInput.isUsingTouchControls();

    public Powers getCurrentPower() => currentPower;
    public int getNumberOfPowersAvailable() => powersList.Count(static power => power.powerEnabled);
    public int getPowerIndexByNumberKey(int numberKeyToSearch) => powersList.FindIndex(power => isOnKey(power, numberKeyToSearch));

    static bool isOnKey(Powers power, int key) => power.powerEnabled && power.numberKey == key;
    int indexOf(string powerName, bool enabled) => powersList.FindIndex(power => power.powerEnabled == enabled && power.Name == powerName);

    // ---- owning

    public void enableRegularPowerListElement(string powerName)
    {
        // Gives -1 when no unowned power has that name, so gaining an owned one again does not
        // change what is in the hand.
        var index = setOwned(powerName, true);
        if (index < 0) return;
        choose(index);
        showPowerHud(true);
    }

    /// <summary>It stays in the hand until another is chosen.</summary>
    public void disableRegularPowerListElement(string powerName) => setOwned(powerName, false);

    public void enableOrDisableAllPowers(bool state)
    {
        foreach (var power in powersList) power.powerEnabled = state;
    }

    int setOwned(string powerName, bool state)
    {
        // Searches for the opposite state, so a repeated call finds nothing and leaves slot and
        // count alone.
        var index = indexOf(powerName, enabled: !state);
        if (index < 0) return index;
        powersList[index].powerEnabled = state;
        if (powersManager) powersManager.enableOrDisablePowerSlot(powerName, state);
        countEnabledPowers();
        return index;
    }

    /// <summary>
    /// Eight owned powers and five slots count as five.
    /// </summary>
    void countEnabledPowers() => amountPowersEnabled = Math.Min(getNumberOfPowersAvailable(), shootsettings.powersSlotsAmount);

    // ---- choosing

    public void setCurrentPowerByName(string powerName)
    {
        var index = indexOf(powerName, enabled: true);
        if (index < 0) return;
        choose(index);
        // choose has just shown the icon, and this hides it again within the same call; the HUD
        // and the reticle keep the change.
        showSelectedPowerIcon(false);
    }

    /// <summary>For the wheel, which goes through many powers in a moment: nothing is announced.</summary>
    public void setPower(Powers power)
    {
        // Matched by name among the owned, so the argument need not be the list's own object. Of
        // two with one name the later is taken.
        var index = powersList.FindLastIndex(own => own.powerEnabled && own.Name == power.Name);
        if (index < 0 || !settings.changePowersEnabled) return;
        makeCurrent(index);
        showPowerHud(true);
        showCurrentPowerOnHud();
    }

    /// <summary>The wheel has put a power on a slot, or taken it off.</summary>
    /// <param name="index">By how many the usable powers have grown: 1 or -1.</param>
    public void changePowerState(Powers powerToCheck, int numberKey, bool value, int index)
    {
        powerToCheck.numberKey = numberKey;
        powerToCheck.powerAssigned = value;
        amountPowersEnabled += index;

        // The key is already overwritten here. If the current power has just been given -1 and
        // there are five slots, the search steps to -2, wraps to 5 and goes down, so it lands on
        // the highest key in use.
        if (amountPowersEnabled > 0 && !value && powerToCheck.Name == currentPowerName) stepThroughKeys(-1);
        if (amountPowersEnabled == 0) showNoPower();
        else if (amountPowersEnabled == 1 && powersList.FindLast(static power => power.powerEnabled && power.powerAssigned) is { } only)
            setPower(only);
    }

    public void setFirstPowerAvailable()
    {
        if (amountPowersEnabled < 1) showNoPower();
        else choose(powersList.FindIndex(static power => power.powerEnabled));
    }

    public void chooseNextPower()
    {
        if (amountPowersEnabled >= 2) stepThroughKeys(1);
    }

    public void choosePreviousPower()
    {
        if (amountPowersEnabled >= 2) stepThroughKeys(-1);
    }

    /// <summary>To the nearest key that has a power. Of two on one key, it takes the last that it meets.</summary>
    void stepThroughKeys(int step)
    {
        var (key, keys) = (currentPower.numberKey, shootsettings.powersSlotsAmount);
        for (var tried = 0; tried < mostKeysTried; tried++)
        {
            key += step;
            // With five slots, 5 goes on to 1 and 1 goes back to 5. Keys without an owned power
            // are passed over, and the walk may come round to the current power and choose it
            // again.
            if (key < 1 || key > keys) key = step > 0 ? 1 : keys;
            var index = step > 0 ? powersList.FindLastIndex(power => isOnKey(power, key)) : getPowerIndexByNumberKey(key);
            if (index < 0) continue;
            choose(index);
            return;
        }
    }

    void choose(int index)
    {
        if (!settings.changePowersEnabled || index < 0) return;
        choosedPower = index;
        powerChanged();
    }

    void makeCurrent(int index)
    {
        choosedPower = index;
        currentPower = powersList[index];
        currentPowerName = powersList[index].Name;
    }

    /// <summary>Takes up the power at <see cref="choosedPower"/>, and tells all who show it.</summary>
    public void powerChanged()
    {
        if (!settings.changePowersEnabled) return;
        selection = true;
        // Each change restarts the countdown, so quick changes keep the icon up until half a
        // second after the last.
        powerSelectionTimer = secondsIconShows;
        if (grabObjectsManager) grabObjectsManager.checkIfDropObjectIfNotPhysical(stopAiming: false);

        // Must precede the HUD and icon lines, which read currentPower.
        makeCurrent(choosedPower);
        showCurrentPowerOnHud();
        if (shootsettings.selectedPowerIcon) shootsettings.selectedPowerIcon.Texture = currentPower.texture;
        checkCustomReticle();
        showSelectedPowerIcon(true);
        // Targets were gathered under the former power's tags and maximum, so they do not carry
        // over.
        removeLocatedEnemiesIcons();
        checkParableTrayectory(true);
    }

    // ---- keys, wheel and swipes

    public void inputNextOrPreviousPowerByButton(bool setNextPower)
    {
        if (changePowersWithKeysActive) stepByInput(setNextPower);
    }

    public void inputNextOrPreviousPowerByMouse(bool setNextPower)
    {
        // A held object that can be zoomed claims the wheel, and the power then stays.
        var wheelZooms = grabObjectsManager && grabObjectsManager.canUseZoomWhileGrabbed && grabObjectsManager.isGrabbedObject();
        if (changePowersWithMouseWheelActive && !wheelZooms) stepByInput(setNextPower);
    }

    public void setTouchingMenuPanelState(bool state) => fingerPressingTouchPanel = state;

    void stepByInput(bool next)
    {
        if (!listensToInput) return;
        if (next) chooseNextPower();
        else choosePreviousPower();
    }

    void checkNumberKeys()
    {
        if (!changePowersWithNumberKeysActive || !playerInput || usesTouchControls) return;
        var key = playerInput.checkNumberInput(shootsettings.powersSlotsAmount + 1);
        // Going on with -1 would match powers that have no slot, since that is their numberKey.
        if (key < 0) return;
        // The loop does not stop at a match: when two powers share the key, the later in the list
        // ends up in the hand.
        for (var i = 0; i < powersList.Count; i++)
            if (isOnKey(powersList[i], key) && powersList[i] != currentPower) choose(i);
    }

    /// <summary>Of the finger on the panel alone: another may be walking.</summary>
    void followSwipe()
    {
        var touchPlatform = touchJoystick.checkTouchPlatform();
        if (fingerPressingTouchPanel && !touching)
        {
            // Noted once per press, because touching bars this branch until the finger lifts.
            swipeStartPos = new(finger.takeLatest(touchPlatform).Position, 0);
            touching = true;
        }
        var currentTouch = finger.follow(touchPlatform);
        if (currentTouch.Phase != TouchPhase.Ended) return;

        // With a minimum of 50, a swipe from x 300 to 220 gives -80 and so the next power, one to
        // 380 gives the previous, and one to 330 does nothing. Without a noted start the way is 0.
        var way = touching ? currentTouch.Position.X - swipeStartPos.X : 0;
        if (way > shootsettings.minSwipeDist) choosePreviousPower();
        else if (-way > shootsettings.minSwipeDist) chooseNextPower();
        // Cleared after short swipes too, so that the next press notes a new start.
        touching = fingerPressingTouchPanel = false;
    }

    // ---- the screen

    void runSelectionTimer()
    {
        if (!selection) return;
        powerSelectionTimer -= Time.Delta;
        if (powerSelectionTimer >= 0) return;
        selection = false;
        powerSelectionTimer = secondsIconShows;
        showSelectedPowerIcon(false);
    }

    void showSelectedPowerIcon(bool state)
    {
        if (shootsettings.selectedPowerIcon) shootsettings.selectedPowerIcon.SceneObject.SetActive(state);
    }

    void showPowerHud(bool state)
    {
        if (shootsettings.selectedPowerHud) shootsettings.selectedPowerHud.SceneObject.SetActive(state);
    }

    void showCurrentPowerOnHud()
    {
        if (shootsettings.selectedPowerHud) shootsettings.selectedPowerHud.Texture = currentPower?.texture;
    }

    void showNoPower()
    {
        // Empties the screen alone: currentPower keeps its value.
        if (shootsettings.selectedPowerHud) shootsettings.selectedPowerHud.Texture = null;
        if (shootsettings.selectedPowerIcon) shootsettings.selectedPowerIcon.Texture = null;
        showPowerHud(false);
    }
}
