/*
 * Turns a request for another weapon into a silent selection, a draw, or an animated change.
 * Number keys, quick access slots and changeCurrentWeaponByName go through request to
 * checkWeaponToChangeByIndex; swipes with a single weapon and the next and previous commands go
 * through stepToWeapon to checkIfChangeWeapon. For single weapons, choose first moves
 * choosedWeapon and unselects the current weapon, after which beginChange or weaponChanged must
 * complete the switch. Pairs are handed to changeToPairOf and leavePairFor instead.
 * chooseDualWeaponIndex links one request to the next, so that a repeated key can mean something
 * else.
 */
namespace Zelmar;

/// <summary>Requests for another weapon: by key, swipe, slot or name.</summary>
public partial class playerWeaponsManager
{
    /// <summary>The highest key of a weapon.</summary>
    public int weaponsSlotsAmount;
    public bool changeWeaponsWithNumberKeysActive = true;
    public bool changeWeaponsWithMouseWheelActive = true;
    public bool changeWeaponsWithKeysActive = true;
    /// <summary>Pixels.</summary>
    public float minSwipeDist;

    /// <summary>The key chosen last. With nothing drawn a first request selects a weapon, a second one draws it.</summary>
    public int chooseDualWeaponIndex = -1;
    /// <summary>The first request draws already.</summary>
    public bool changeToWeaponWithoutDoubleSelectionActive;

    public bool touchPlatform;
    public bool touching;
    public bool fingerPressingTouchPanel;
    Vector3 swipeStartPos;

    /// <returns>Whether the request chose another weapon.</returns>
    public bool checkWeaponToChangeByIndex(IKWeaponSystem currentWeaponToCheck, int keyNumberToCheck, int weaponSlotIndex, int weaponIndex)
    {
        var weapon = currentWeaponToCheck;
        checkShowWeaponSlotsParentWhenWeaponSelected(weaponSlotIndex);
        Log.WriteIf(showDebugLog, $"{weapon.getWeaponSystemName()} {weapon.weaponConfiguredAsDualWeapon}");

        var grab = grabObjectsManager;
        if (grab && grab.carryingPhysicalObject && !grab.isCarryingMeleeWeapon()) grab.dropObject();

        // Compared before the key is stored below; the other way round every request would look
        // like a repeat.
        var askedAgain = chooseDualWeaponIndex == keyNumberToCheck;
        chooseDualWeaponIndex = keyNumberToCheck;
        if (weapon.weaponConfiguredAsDualWeapon) return requestPair(weapon, askedAgain);

        Log.WriteIf(showDebugLog, $"configured as single weapon {choosedWeapon}  {weaponIndex} {keyNumberToCheck} {usingDualWeapon}");
        if (usingDualWeapon)
        {
            leavePairFor(weapon);
            return true;
        }

        // Say weapon 2 is on key 3 and nothing is drawn. The first press selects it and returns
        // true; the second comes here, draws it and returns false. False therefore means that the
        // choice did not move, not that nothing happened.
        if (weaponIndex == choosedWeapon && currentWeaponIsSelected)
        {
            var mayDraw = askedAgain || changeToWeaponWithoutDoubleSelectionActive;
            if (mayDraw && !isPlayerCarringWeapon() && !isUsingWeapons()) drawOrKeepWeaponInput();
            return false;
        }

        Log.WriteIf(showDebugLog, "previously using single weapon");
        choose(weaponIndex);
        // Weapons in use have to be put away first, so the change is started. With empty hands,
        // either changingWeapon is raised or weaponChanged completes the selection right away.
        if (isUsingWeapons()) beginChange();
        else if (changeToWeaponWithoutDoubleSelectionActive) changingWeapon = true;
        else weaponChanged();
        return true;
    }

    bool requestPair(IKWeaponSystem half, bool askedAgain)
    {
        // drawn also while the hand is still on its way to a weapon
        var drawn = isPlayerCarringWeapon() || isUsingWeapons();
        if (askedAgain && !drawn) Log.WriteIf(showDebugLog, "configured with dual weapon");

        // if only one of the two was drawn, alone, the pair is still to come
        var isOut = drawn && usingDualWeapon && pair.contains(half);
        var drawsAtOnce = drawn || changeToWeaponWithoutDoubleSelectionActive;
        // A repeated request brings the pair out unless it is out already. A first request does so
        // only if something is drawn or double selection is off; otherwise it just selects this
        // half.
        if (askedAgain ? !isOut : drawsAtOnce) changeToPairOf(half);
        else if (!drawn) setWeaponByElement(half);
        // A repeat returns false, as with single weapons, so checkNumberKeys may try the next
        // weapon on the same key, provided no change has begun.
        return !askedAgain;
    }

    bool request(int index)
    {
        // The key serves as the slot number too.
        var key = weaponsList[index].getWeaponSystemKeyNumber();
        return checkWeaponToChangeByIndex(weaponsList[index], key, key, index);
    }

    /// <summary>The weapon in hand stops being current; the references move on when it has been put away.</summary>
    void choose(int index)
    {
        choosedWeapon = index;
        unselect(currentIKWeapon);
    }

    // ---- number keys and swipes

    bool checkNumberKeys()
    {
        if (!changeWeaponsWithNumberKeysActive || !playerInput || playerInput.isUsingTouchControls()) return false;

        var key = playerInput.checkNumberInput(weaponsSlotsAmount);
        if (key < 0 || !readyToChangeWeapon || !canUseInput()) return false;

        // weapons that share a key take turns: the request for the one in hand fails, and the next is asked for
        for (var i = 0; i < weaponsList.Count && !changingWeapon; i++)
            if (isOwnedWithKey(weaponsList[i], key) && request(i)) return true;
        return false;
    }

    public void setTouchingMenuPanelState(bool state) => fingerPressingTouchPanel = state;

    void checkSwipe()
    {
        if (!touchPlatform) followSwipe(touchJoystick.convertMouseIntoFinger());
        else for (var i = 0; i < Devices.Touches.Count; i++) followSwipe(Devices.TouchAt(i));
    }

    void followSwipe(Touch currentTouch)
    {
        // The start is recorded once per swipe, at the first update after the panel was pressed;
        // touching keeps later updates from moving it.
        if (fingerPressingTouchPanel && !touching)
        {
            swipeStartPos = new Vector3(currentTouch.Position, 0);
            touching = true;
        }
        if (currentTouch.Phase != TouchPhase.Ended) return;

        // With a start at 300, an end at 180 and minSwipeDist at 50, way is -120: a swipe to the
        // left, which steps upwards. With a pair, the direction picks the hand whose weapon stays,
        // the right one for a swipe to the right.
        var way = currentTouch.Position.X - swipeStartPos.X;
        if (touching && MathF.Abs(way) > minSwipeDist && !weaponsAreMoving())
        {
            if (usingDualWeapon) keepDualWeaponAndDrawSingle(drawRightWeaponActive: way > 0);
            else stepToWeapon(upwards: way < 0, isDroppingWeapon: false, onlyWithSeveral: true);
        }
        // Cleared for short swipes and moving weapons as well, or the next swipe would be measured
        // from the old start.
        touching = fingerPressingTouchPanel = false;
    }

    // ---- next and previous

    public void chooseNextWeapon(bool isDroppingWeapon, bool checkIfMoreThanOneWeaponAvailable) =>
        stepToWeapon(upwards: true, isDroppingWeapon, checkIfMoreThanOneWeaponAvailable);

    public void choosePreviousWeapon(bool isDroppingWeapon, bool checkIfMoreThanOneWeaponAvailable) =>
        stepToWeapon(upwards: false, isDroppingWeapon, checkIfMoreThanOneWeaponAvailable);

    void stepToWeapon(bool upwards, bool isDroppingWeapon, bool onlyWithSeveral)
    {
        if (!currentIKWeapon || onlyWithSeveral && !moreThanOneWeaponAvailable()) return;
        lockCursorAgain();

        var index = searchKeys(currentIKWeapon.getWeaponSystemKeyNumber(), upwards, upwards ? lastOwnedOnKey : firstOwnedOnKey);
        // A negative index means that no weapon was found. The other half of the pair in hand is
        // no change either.
        if (index < 0 || usingDualWeapon && pair.contains(weaponsList[index])) return;

        choose(index);
        checkIfChangeWeapon(isDroppingWeapon);
    }

    /// <summary><see cref="choosedWeapon"/> has moved: switch to it silently, or put one away and draw the other.</summary>
    public void checkIfChangeWeapon(bool isDroppingWeapon)
    {
        usingQuickDrawWeapon = false;
        var chosen = weaponsList[choosedWeapon];
        // While dropping, changeToNextWeaponWhenDrop decides, not the state of the hands. If the
        // character cannot move, the switch is silent in both cases.
        var animated = canMove && (isDroppingWeapon ? changeToNextWeaponWhenDrop : isUsingWeapons());
        showSlotOf(chosen);

        if (!animated) weaponChanged();
        else if (chosen.weaponConfiguredAsDualWeapon || usingDualWeapon) changeWithPair(chosen);
        else
        {
            usingQuickDrawWeapon = changesAtOnce;
            beginChange();
        }
    }

    /// <summary>To a pair, or from one.</summary>
    void changeWithPair(IKWeaponSystem chosen)
    {
        chooseDualWeaponIndex = chosen.getWeaponSystemKeyNumber();
        if (chosen.weaponConfiguredAsDualWeapon) changeToPairOf(chosen);
        else leavePairFor(chosen);

        // The weapon in hand may have been unselected by choose. If neither call above started a
        // change, one has to be made current again: the weapon still in use, or else the chosen
        // one.
        if (!changingWeapon) setWeaponByElement(isUsingWeapons() ? currentIKWeapon : chosen);
    }

    // ---- by name

    public bool checkWeaponToSelectOnQuickAccessSlots(string weaponName, bool changeToWeaponWithoutDoubleSelection)
    {
        if (!readyToChangeWeapon) return false;
        for (var i = 0; i < weaponsList.Count; i++)
        {
            if (!isOwnedWithName(weaponsList[i], weaponName)) continue;

            var before = changeToWeaponWithoutDoubleSelectionActive;
            // Widened for this one request and put back right after it; the caller can add the
            // direct draw but cannot switch off the setting.
            changeToWeaponWithoutDoubleSelectionActive |= changeToWeaponWithoutDoubleSelection;
            var changed = request(i);
            changeToWeaponWithoutDoubleSelectionActive = before;
            if (changed) return true;
        }
        return false;
    }

    /// <summary>
    /// Asks neither for ownership nor for readiness, and makes a request for each weapon of that
    /// name. The method below adds the readiness check.
    /// </summary>
    public void changeCurrentWeaponByName(string weaponName)
    {
        for (var i = 0; i < weaponsList.Count; i++)
            if (weaponsList[i].getWeaponSystemName() == weaponName) request(i);
    }

    public void changeCurrentWeaponByNameCheckingIfReady(string weaponName)
    {
        if (currentIKWeapon && readyToChangeWeapon) changeCurrentWeaponByName(weaponName);
    }

    public void selectWeaponByName(string weaponName, bool drawSelectedWeapon)
    {
        if (currentWeaponIsMoving() || weaponsAreMoving()) return;

        // Without drawing, the current weapon is passed over, as selecting it again would achieve
        // nothing. With drawing it stays in the search, since it may be selected but not yet
        // drawn.
        var index = weaponsList.FindIndex(each => isOwnedWithName(each, weaponName) && (drawSelectedWeapon || !each.currentWeapon));
        if (index < 0) return;

        var weapon = weaponsList[index];
        if (weapon.currentWeapon && isUsingWeapons()) return;

        choose(index);
        // If weapons are in use the change draws the new one whatever drawSelectedWeapon says; the
        // flag matters only for empty hands.
        if (isUsingWeapons() && usingDualWeapon) leavePairFor(weapon);
        else if (isUsingWeapons()) beginChange();
        else
        {
            weaponChanged();
            if (drawSelectedWeapon && weaponsModeActive) drawOrKeepWeaponInput();
        }
    }
}
