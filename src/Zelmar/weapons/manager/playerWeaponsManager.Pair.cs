/*
 * Forms, draws, puts away and dissolves a pair of weapons. A change runs in stages: what is out is
 * put away and remembered, the new weapons are named and linked, and flags such as changingWeapon
 * and keepingWeapon record that the change is under way. Drawing and putting away share one toggle
 * per hand, steered by the carry state that is set just before it. Once neither hand carries
 * anything, endDualUse picks the single weapon that becomes current. The link between two weapons
 * is separate from all this and can outlast the pair being put away.
 */
namespace Zelmar;

/// <summary>A weapon in each hand.</summary>
public partial class playerWeaponsManager
{
    public bool activateDualWeaponsEnabled = true;

    /// <summary>
    /// Also set while a single weapon is put away to make room for a pair, so it doesn't prove that
    /// two weapons are out.
    /// </summary>
    public bool usingDualWeapon;
    public IKWeaponSystem currentRightIKWeapon;
    public IKWeaponSystem currentLeftIkWeapon;
    public playerWeaponSystem currentRightWeaponSystem;
    public playerWeaponSystem currentLeftWeaponSystem;
    public string currentRighWeaponName;
    public string currentLeftWeaponName;
    /// <summary>The pair was put away for something else and is what gets drawn next.</summary>
    public bool usingDualWeaponsPreviously;

    // what is being put away during a change
    public bool carryingSingleWeaponPreviously;
    public bool carryingDualWeaponsPreviously;
    public IKWeaponSystem previousSingleIKWeapon;
    public IKWeaponSystem previousRightIKWeapon;
    public IKWeaponSystem previousLeftIKWeapon;

    // which weapon is current when the pair has been put away
    public bool settingSingleWeaponFromNumberKeys;
    public string singleWeaponNameToChangeFromNumberkeys;
    /// <summary>
    /// False makes the left weapon current at the next endDualUse, which then sets it back to true.
    /// </summary>
    public bool setRightWeaponAsCurrentSingleWeapon = true;

    /// <summary>The pair is drawn although a menu is open.</summary>
    public bool equippingDualWeaponsFromInventoryMenu;

    /// <summary>
    /// Says only that both hands have a weapon assigned; they may be put away.
    /// </summary>
    bool hasPair => currentRightIKWeapon && currentLeftIkWeapon;

    public bool isActivateDualWeaponsEnabled() => activateDualWeaponsEnabled;
    public bool isUsingDualWeapons() => usingDualWeapon;
    /// <summary>
    /// Switches the flag alone. Hands, IK and the weapons themselves are told in giveToHand and
    /// endDualUse.
    /// </summary>
    public void setUsingDualWeaponsState(bool state) => usingDualWeapon = state;
    public void setSelectingWeaponState(bool state) => usingDualWeapon = state;

    void setRightWeapon(IKWeaponSystem weapon) => (currentRightIKWeapon, currentRightWeaponSystem) = (weapon, firingOf(weapon));
    void setLeftWeapon(IKWeaponSystem weapon) => (currentLeftIkWeapon, currentLeftWeaponSystem) = (weapon, firingOf(weapon));

    public void setCurrentRightIkWeaponByName(string weaponName) => setRightWeapon(replaceInHand(currentRightIKWeapon, weaponName));
    public void setCurrentLeftIKWeaponByName(string weaponName) => setLeftWeapon(replaceInHand(currentLeftIkWeapon, weaponName));

    IKWeaponSystem replaceInHand(IKWeaponSystem present, string weaponName)
    {
        var found = candidateForHand(present, weaponName);
        // The weapon that leaves the hand loses its mark, but not if the lookup gave back the same
        // one.
        if (found != present) unselect(present);
        return found;
    }

    /// <summary>A name that no owned weapon has leaves the hand what it had.</summary>
    IKWeaponSystem candidateForHand(IKWeaponSystem present, string weaponName)
    {
        var found = weaponsList.FindLast(weapon => isOwnedWithName(weapon, weaponName));
        return found ? found : present;
    }

    // ---- forming one

    void changeToPairOf(IKWeaponSystem half)
    {
        if (half.usingRightHandDualWeapon) changeDualWeapons(half.getWeaponSystemName(), half.linkedDualWeaponName);
        else changeDualWeapons(half.linkedDualWeaponName, half.getWeaponSystemName());
    }

    public void changeDualWeapons(string rightWeaponName, string lefWeaponName)
    {
        // Both are looked up before anything is changed, so a refusal leaves hands and links
        // untouched. An unknown name falls back to the weapon the hand already has, and that one
        // may no longer be owned, hence the test of weaponEnabled.
        var right = candidateForHand(currentRightIKWeapon, rightWeaponName);
        var left = candidateForHand(currentLeftIkWeapon, lefWeaponName);
        if (!right || !left || right == left || !right.weaponEnabled || !left.weaponEnabled)
        {
            Log.Warning("Warning: dual weapon selected not located for right weapon");
            Log.Warning("Warning: dual weapon selected not located for left weapon");
            equippingDualWeaponsFromInventoryMenu = false;
            return;
        }

        // Must come before formPair, which overwrites the hand references that are remembered and
        // put away here. The names passed on are those of the weapons found, not those asked for.
        keepWhatMakesWayForPair();
        formPair(right.getWeaponSystemName(), left.getWeaponSystemName());
        // With changingDualWeapon set, getCurrentWeapon goes by the two names even if
        // usingDualWeapon is off.
        changingDualWeapon = changingWeapon = keepingWeapon = true;
        changingSingleWeapon = false;
    }

    void keepWhatMakesWayForPair()
    {
        carryingSingleWeaponPreviously = isUsingWeapons() && !usingDualWeapon;
        if (isUsingWeapons() && usingDualWeapon)
        {
            beginKeepingPair();
            return;
        }

        // Remembered even if it isn't out, because the first hand to draw has to clear its mark.
        previousSingleIKWeapon = currentIKWeapon;
        if (!carryingSingleWeaponPreviously) return;
        // Called while usingDualWeapon is still false, so the weapon goes away as a single one;
        // only then does the flag turn.
        drawOrKeepWeaponInput();
        usingDualWeapon = true;
    }

    void beginKeepingPair()
    {
        carryingDualWeaponsPreviously = true;
        // Kept apart because formPair may put other weapons into the hands while these are still
        // on their way to the body.
        previousRightIKWeapon = currentRightIKWeapon;
        previousLeftIKWeapon = currentLeftIkWeapon;
        keepDualWeapons();
    }

    /// <summary>They stay where they are, and are drawn together the next time.</summary>
    public void pairUp(string rightName, string leftName, bool sharesSlot = true)
    {
        formPair(rightName, leftName);
        // The slot is told only if both hands got a weapon; otherwise no link was made.
        if (hasPair && sharesSlot && playerInventoryManager) playerInventoryManager.updateDualWeaponSlotInfo(rightName, leftName);
    }

    void formPair(string rightName, string leftName)
    {
        currentRighWeaponName = rightName;
        currentLeftWeaponName = leftName;
        setCurrentRightIkWeaponByName(rightName);
        setCurrentLeftIKWeaponByName(leftName);
        if (!hasPair) return;

        // Old links go first, on both sides. If A is paired with B and now joins C, B is released
        // before A and C are linked, so no weapon points at a partner that has another.
        foreach (var weapon in pair) unpair(weapon);
        currentRightIKWeapon.setWeaponConfiguredAsDualWeaponState(true, leftName);
        currentLeftIkWeapon.setWeaponConfiguredAsDualWeaponState(true, rightName);

        // a weapon that is still on its way to the body is told its hand when it is drawn again
        if (!currentRightIKWeapon.moving) currentRightIKWeapon.usingRightHandDualWeapon = true;
        if (!currentLeftIkWeapon.moving) currentLeftIkWeapon.usingRightHandDualWeapon = false;
    }

    /// <summary>Gives the current weapon the first other one as a partner.</summary>
    public void drawDualWeaponsIfNotCarryingWeapons()
    {
        if (!activateDualWeaponsEnabled || !freeToUseWeapons || usingDualWeapon || !currentIKWeapon || !currentIKWeapon.weaponEnabled)
            return;

        var rightName = currentIKWeapon.getWeaponSystemName();
        // Both ways look for a weapon that isn't in a pair yet; with the inventory, its slots
        // decide which. Without a partner nothing changes.
        var partner = weaponsLiveInInventory
            ? findOwned(playerInventoryManager.getFirstSingleWeaponSlot(rightName))
            : weaponsList.Find(weapon => weapon.weaponEnabled && !weapon.weaponConfiguredAsDualWeapon &&
                weapon.getWeaponSystemName() != rightName);
        if (!partner) return;

        changeDualWeapons(rightName, partner.getWeaponSystemName());
        updateWeaponSlotInfo();
    }

    // ---- drawing and keeping

    public void drawDualWeapons()
    {
        if (!hasPair) return;
        // The toggle for each hand draws when the weapon isn't carried. Clearing the state on both
        // first makes sure that neither is put away instead.
        foreach (var weapon in pair) weapon.weaponSystemManager.setWeaponCarryStateAtOnce(false);

        updateCanMoveValue();
        // Opening from the inventory menu gets round freeToUseWeapons but not death. The
        // permission holds for one attempt, so it is cleared whether or not the pair is drawn.
        var mayDraw = !playerIsDead && (equippingDualWeaponsFromInventoryMenu || freeToUseWeapons);
        equippingDualWeaponsFromInventoryMenu = false;
        if (!mayDraw)
        {
            rememberUndrawnPair();
            return;
        }

        // a weapon of the pair may still be on its way to the body when the pair is asked for again
        foreach (var weapon in pair)
            if (weapon.moving) parkAtOnce(weapon, firstPerson: !isThirdPersonView);

        drawRightWeapon();
        drawLeftWeapon();
    }

    void rememberUndrawnPair()
    {
        usingDualWeaponsPreviously = true;
        endDualUse();
    }

    public void keepDualWeapons()
    {
        if (!hasPair) return;

        // a hand in the middle of a movement can't turn round, so the pair is put away at once
        if (pair.anyMoving || !isPlayerCarringWeapon())
        {
            keepAtOnce(pair);
            endDualUse();
            return;
        }

        // The mirror of drawDualWeapons: marked as carried, both toggles put away. After the right
        // one the left still counts as carried, so only the second call reaches endDualUse.
        foreach (var weapon in pair) weapon.weaponSystemManager.setWeaponCarryStateAtOnce(true);
        drawRightWeapon();
        drawLeftWeapon();
    }

    public void disableCurrentDualWeapon()
    {
        if (!isUsingWeapons()) return;
        keepAtOnce(pair);
        endDualUse();
    }

    public void drawRightWeapon() => drawCurrentDualWeaponSelected(isRightWeapon: true);
    public void drawLeftWeapon() => drawCurrentDualWeaponSelected(isRightWeapon: false);

    /// <summary>Draws one hand's weapon, or puts it away if it is out.</summary>
    public void drawCurrentDualWeaponSelected(bool isRightWeapon)
    {
        if (!hasPair) return;

        // The single weapon from before loses its mark unless it is now half of the pair. Setting
        // it to null keeps the second hand's call from doing this again.
        if (!pair.contains(previousSingleIKWeapon)) unselect(previousSingleIKWeapon);
        previousSingleIKWeapon = null;

        var weapon = weaponOf(handOf(isRightWeapon));
        pointAt(weapon);
        weapon.setCurrentWeaponState(true);
        Log.WriteIf(showDebugLog, $"drawing right weapon {isRightWeapon} {weapon.getWeaponSystemName()}");
        // A moving weapon is already current by now but isn't turned round; only the movement is
        // skipped.
        if (weapon.moving) return;

        var draws = !currentWeaponSystem.carryingWeapon();
        if (draws)
        {
            usingDualWeapon = true;
            if (mainWeaponListManager) mainWeaponListManager.usingDualWepaon = true;
            getCurrentWeaponRotation(currentRightIKWeapon);
        }
        // The hand must be settled before drawOrKeepWeapon starts the movement.
        giveToHand(weapon, isRightWeapon);
        drawOrKeepWeapon(draws);

        // One weapon still out keeps the pair in use; the single weapon returns only when both
        // hands are empty.
        if (currentRightWeaponSystem.carryingWeapon() || currentLeftWeaponSystem.carryingWeapon())
        {
            setDrawnInThisView();
            enableOrDisableWeaponsHUD(true);
        }
        else endDualUse();
        disableFreeFireModeState();
    }

    void giveToHand(IKWeaponSystem weapon, bool isRightWeapon)
    {
        // Written for both views, so that a change of view finds the same hand. The IK manager
        // itself is switched to two weapons only in third person.
        weapon.thirdPersonWeaponInfo.usedOnRightHand = weapon.firstPersonWeaponInfo.usedOnRightHand = isRightWeapon;
        weapon.thirdPersonWeaponInfo.dualWeaponActive = weapon.firstPersonWeaponInfo.dualWeaponActive = true;

        if (isRightWeapon) IKManager.IKWeaponsRightHandSettings = weapon.thirdPersonWeaponInfo;
        else IKManager.IKWeaponsLeftHandSettings = weapon.thirdPersonWeaponInfo;
        if (isThirdPersonView) IKManager.setUsingDualWeaponState(true);

        weapon.setUsingRightHandDualWeaponState(isRightWeapon);
        weapon.setUsingDualWeaponState(true);
    }

    /// <summary>Both hands are empty: one weapon is current again.</summary>
    void endDualUse()
    {
        usingDualWeapon = false;
        disableDualWeaponStateOnWeapons();

        // A wished name comes first, then the right weapon if it is still owned and not passed
        // over, then the left. If the right one has been lost, for example, the left becomes
        // current.
        var keepsRight = setRightWeaponAsCurrentSingleWeapon && currentRightIKWeapon && currentRightIKWeapon.weaponEnabled;
        var single = settingSingleWeaponFromNumberKeys
            ? getIKWeaponSystem(singleWeaponNameToChangeFromNumberkeys)
            : keepsRight ? currentRightIKWeapon : currentLeftIkWeapon;
        // Both are spent here, so the next pair to end goes by the default again.
        settingSingleWeaponFromNumberKeys = false;
        setRightWeaponAsCurrentSingleWeapon = true;

        // If the choice is missing or not owned, the current weapon stays as it is, but
        // weaponChanged is called all the same.
        if (single && single.weaponEnabled) setWeaponByName(single.getWeaponSystemName());
        weaponChanged();
    }

    public void disableDualWeaponStateOnWeapons()
    {
        if (mainWeaponListManager) mainWeaponListManager.usingDualWepaon = false;
        foreach (var weapon in pair)
        {
            weapon.setUsingDualWeaponState(false);
            weapon.disableUsingDualWeaponState();
        }
        IKManager.setUsingDualWeaponState(false);
    }

    /// <summary>The IK pass says that a hand has reached its weapon.</summary>
    public void dualWeaponReadyToMove(bool isRightWeapon)
    {
        var weapon = weaponOf(handOf(isRightWeapon));
        // The direction comes from the carry state: true brings the weapon to the hand, false
        // takes it to the body.
        if (weapon) weapon.drawOrKeepWeaponThirdPerson(carryingWeaponInThirdPerson);
    }

    public void dualWeaponReadyToMoveDirectlyOnDrawHand(bool isRightWeapon)
    {
        var weapon = weaponOf(handOf(isRightWeapon));
        if (weapon) weapon.placeWeaponDirectlyOnDrawHand(carryingWeaponInThirdPerson);
    }

    /// <summary>
    /// Needs a weapon in the hand asked about, as the reference is read without a check.
    /// </summary>
    public bool currentDualWeaponWithHandsInPosition(bool isRightWeapon) => isRightWeapon
        ? currentRightIKWeapon.thirdPersonWeaponInfo.rightHandDualWeaopnInfo.handsInPosition
        : currentLeftIkWeapon.thirdPersonWeaponInfo.leftHandDualWeaponInfo.handsInPosition;

    // ---- leaving it

    void leavePairFor(IKWeaponSystem single)
    {
        Log.WriteIf(showDebugLog, "previously using dual weapons");
        // The wish must be in place first: if the pair is at rest in no hand or in mid-movement,
        // changeSingleWeapon reaches endDualUse within the same call, and that reads it.
        wishSingleWeapon(single);
        changeSingleWeapon(singleWeaponNameToChangeFromNumberkeys);
    }

    void wishSingleWeapon(IKWeaponSystem single)
    {
        settingSingleWeaponFromNumberKeys = true;
        singleWeaponNameToChangeFromNumberkeys = single.getWeaponSystemName();
    }

    /// <summary>The two stay a pair, to be drawn together another time.</summary>
    public void changeSingleWeapon(string singleWeaponName)
    {
        // The name is only logged. Which weapon becomes current depends on the wish left by
        // wishSingleWeapon.
        Log.WriteIf(showDebugLog, $"set single weapon {singleWeaponName}");
        beginChangeFromPair();
    }

    void beginChangeFromPair()
    {
        // Cleared before beginKeepingPair, which sets carryingDualWeaponsPreviously again;
        // afterwards it is true just when a pair was out.
        changingDualWeapon = carryingDualWeaponsPreviously = false;
        if (isUsingWeapons() && usingDualWeapon) beginKeepingPair();
        else endDualUse();
        changingWeapon = keepingWeapon = changingSingleWeapon = true;
    }

    public void keepDualWeaponAndDrawSingle(bool drawRightWeaponActive)
    {
        var single = weaponOf(handOf(drawRightWeaponActive));
        if (!single) return;

        chooseDualWeaponIndex = single.getWeaponSystemKeyNumber();
        wishSingleWeapon(single);
        // Unlike leavePairFor, this cuts the link, so the two won't be drawn together again until
        // they are paired anew.
        separateDualWeapons();
    }

    public void separateDualWeapons()
    {
        beginChangeFromPair();
        // The hands still hold their references after the pair has been put away, so the links can
        // be cut here. The slots are told last, when the weapons are single again.
        foreach (var weapon in pair) unpair(weapon);
        updateSingleWeaponSlotInfo();
    }

    /// <summary>Ends the pair of which this weapon is a half, for its partner too.</summary>
    void unpair(IKWeaponSystem weapon)
    {
        if (!weapon || !weapon.weaponConfiguredAsDualWeapon) return;
        // The partner's name is read before it is wiped. Clearing this side before turning to the
        // partner ends the recursion: A clears itself and calls B, B clears itself and calls A,
        // and A is no longer configured and returns.
        var partner = getIKWeaponSystem(weapon.linkedDualWeaponName);
        weapon.setWeaponConfiguredAsDualWeaponState(false, "");
        unpair(partner);
    }

    public void removeWeaponConfiguredAsDualWeaponState(int keyNumberToSearch)
    {
        // If both halves lie on this key, the first frees the second, and the call for the second
        // does nothing.
        foreach (var weapon in weaponsList)
            if (isOwnedWithKey(weapon, keyNumberToSearch)) unpair(weapon);
    }
}
