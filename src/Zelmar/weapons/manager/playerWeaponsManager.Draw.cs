/*
 * Moves the current weapon between body and hands, with drawOrKeepWeapon as the common entry that
 * branches by view and then refreshes ammunition, slot and time stamps. In third person the carry
 * flag is set first and the IK pass is told to reach; weaponReadyToMove later reads that flag to
 * know the direction. Quick variants skip the reach, and keepAtOnce cuts every movement short when
 * the hands are needed elsewhere. Switching weapons mode draws or keeps through the same methods
 * and remembers whether a pair was in use.
 */
namespace Zelmar;

/// <summary>Takes the current weapon into the hands and puts it away.</summary>
public partial class playerWeaponsManager
{
    /// <summary>In third person drawing, keeping and changing take no time.</summary>
    public bool useQuickDrawWeapon;
    public bool ignoreUseDrawKeepWeaponAnimation;

    /// <summary>Switching weapons mode on draws the weapon, switching it off puts it away.</summary>
    public bool drawKeepWeaponWhenModeChanged;
    /// <summary>Holds for the next switch only.</summary>
    public bool drawWeaponsPaused;
    /// <summary>
    /// Holds for one draw: drawWeaponAfterDelay clears it as soon as it starts.
    /// </summary>
    public bool activateWaitOnDrawWeaponWithAnimationOnThirdPerson;
    public bool useEventsOnStateChange;
    public EventList evenOnStateEnabled = new();
    public EventList eventOnStateDisabled = new();

    /// <summary>
    /// Seconds for which weapon input is off before the delayed draw.
    /// </summary>
    const float delayOfAnimatedDraw = 0.6f;

    IKWeaponInfo currentHold => currentIKWeapon.thirdPersonWeaponInfo;

    public void drawOrKeepWeaponInput() => drawOrKeepWeapon(!drawnInThisView);

    public void drawOrKeepWeapon(bool state)
    {
        if (!currentIKWeapon) return;

        if (isThirdPersonView) drawOrKeepWeaponThirdPerson(state);
        else
        {
            drawOrKeepWeaponFirstPerson(state);
            // Passes the flag and not the requested state: without weapons mode the draw is
            // refused, and the flag keeps its old value.
            currentWeaponSystem.setWeaponCarryState(false, carryingWeaponInFirstPerson);
        }

        if (state)
        {
            // Drawing a single weapon forgets the remembered pair, or the next switch to weapons
            // mode would bring the pair back instead.
            if (!usingDualWeapon) usingDualWeaponsPreviously = false;
            checkIfWeaponUseAmmoFromInventory();
            showSlotOf(leadingWeapon);
            updateCurrentChoosedDualWeaponIndex();
            checkToUpdateInventoryWeaponAmmoText();
        }
        else shootingSingleWeapon = shootingRightWeapon = shootingLeftWeapon = false;

        setLastTimeFired();
        lastTimeWeaponUsed = lastTimeDrawWeapon = Time.Now;
    }

    // ---- third person

    public void drawOrKeepWeaponThirdPerson(bool state)
    {
        if (state && !(weaponsModeActive && IKManager)) // without the latter he has no hands to reach for it
        {
            currentWeaponSystem.setWeaponCarryState(false, false);
            return;
        }

        lockCursorAgain();
        // Tested before a carry flag changes, so that a character with no room to stand up keeps
        // his weapon where it was. This holds for putting away as well as for drawing.
        if (!playerManager.canCrouchWhenUsingWeaponsOnThirdPerson && !standUp()) return;

        if (useQuickDrawWeapon || usingDualWeapon && currentIKWeapon.isQuickDrawKeepDualWeaponActive())
        {
            if (state) quickDrawWeaponThirdPersonAction();
            else quickKeepWeaponThirdPersonAction();
            enableOrDisableWeaponCursor(state);
            return;
        }

        currentWeaponSystem.setWeaponCarryState(state, false);
        // Must be set before the hands are sent off, since weaponReadyToMove and
        // weaponReadyToMoveDirectlyOnDrawHand read it for their direction.
        carryingWeaponInThirdPerson = state;
        enableOrDisableWeaponsHUD(state);
        if (!usingDualWeapon) getCurrentWeapon();

        if (state) reachForWeapon();
        else returnWeaponToBody();
    }

    protected override void OnEnable()
    {
        if (startInitialized) CallLater(0, finishHiddenMoves);
    }

    /// <summary>
    /// Called when a character is seen again that was hidden while he drew or holstered: the weapon is in his hands, or on his body, at
    /// once.
    /// </summary>
    public void finishHiddenMoves()
    {
        // The flag says drawn, but weapon or hands have not arrived, so the draw is done over.
        if (carryingWeaponInThirdPerson && !(isPlayerCarringWeapon() && handsReadyToAim)) drawAgainInThirdPerson();
        foreach (var weapon in weaponsList.Where(static weapon => weapon.carryingWeapon && !weapon.carrying))
            parkAtOnce(weapon, isFirstPersonActive());
    }

    /// <returns>False when there is no room to.</returns>
    bool standUp()
    {
        // The request to stand can fail, so the state is read again afterwards instead of being
        // assumed.
        if (playerManager.crouching) playerManager.crouch();
        return !playerManager.crouching;
    }

    /// <summary>The IK pass calls back when the hand has arrived.</summary>
    void reachForWeapon()
    {
        refreshHUD();
        currentIKWeapon.checkWeaponSidePosition();
        IKManager.setIKWeaponState(true, currentHold, true, currentIKWeapon.getWeaponSystemName());
        enableOrDisableWeaponCursor(true);
    }

    void returnWeaponToBody()
    {
        currentWeaponSystem.enableHUD(false);
        dropThirdPersonAim();
        enableOrDisableGrabObjectsManager(false);
        currentWeaponSystem.setWeaponAimState(false, false);
        letGoOf(currentIKWeapon);

        // If the weapon is not being carried yet, withdrawing the hands is enough and no movement
        // back is started.
        if (currentIKWeapon.carrying)
        {
            // The weapon is placed straight from the hand when its hold is marked quick and has no
            // animation of its own; otherwise it travels back.
            if (currentHold.useQuickDrawKeepWeapon && !currentHold.useDrawKeepWeaponAnimation) weaponReadyToMoveDirectlyOnDrawHand();
            else weaponReadyToMove();
        }
        enableOrDisableWeaponCursor(false);
        setAimAssistInThirdPersonState();
    }

    void letGoOf(IKWeaponSystem weapon) =>
        IKManager.setIKWeaponState(false, weapon.thirdPersonWeaponInfo, false, weapon.getWeaponSystemName());

    /// <summary>
    /// Follows the flag as it stands at the time of the call, so a decision changed while the hand
    /// was on its way is respected.
    /// </summary>
    public void weaponReadyToMove() => currentIKWeapon.drawOrKeepWeaponThirdPerson(carryingWeaponInThirdPerson);
    public void weaponReadyToMoveDirectlyOnDrawHand() => currentIKWeapon.placeWeaponDirectlyOnDrawHand(carryingWeaponInThirdPerson);

    public void grabWeaponWithNoDrawHand() =>
        IKManager.setIKWeaponState(carryingWeaponInThirdPerson, currentHold, false, currentIKWeapon.getWeaponSystemName());

    /// <summary>
    /// Does in one call what the normal draw spreads over the reach of the hand. It can be called
    /// directly, as a change of weapon may do, and therefore tests for room to stand itself.
    /// </summary>
    public void quickDrawWeaponThirdPersonAction()
    {
        if (!playerManager.canCrouchWhenUsingWeaponsOnThirdPerson && !standUp()) return;

        playerCameraManager.setOriginalRotationSpeed();
        carryingWeaponInThirdPerson = true;
        getCurrentWeapon();
        enableOrDisableWeaponsHUD(true);
        refreshHUD();
        if (usingDualWeapon) IKManager.setUsingDualWeaponState(true);

        currentIKWeapon.quickDrawWeaponThirdPersonAction();
        setCarriedSilently(currentIKWeapon, thirdPerson: true);
        IKManager.quickDrawWeaponState(currentHold);
        enableOrDisableWeaponCursor(false);
        if (!usingDualWeapon) currentIKWeapon.checkHandsPosition();
        showSlotOf(leadingWeapon);
    }

    public void quickKeepWeaponThirdPersonAction()
    {
        carryingWeaponInThirdPerson = false;
        enableOrDisableWeaponsHUD(false);
        currentWeaponSystem.enableHUD(false);

        letGoOf(currentIKWeapon);
        currentIKWeapon.quickKeepWeaponThirdPersonAction();
        IKManager.stopIKWeaponsActions();
        setCarriedSilently(currentIKWeapon);
        enableOrDisableWeaponCursor(false);
        playerCameraManager.setOriginalRotationSpeed();

        // Has to be asked before the aim is dropped on the next line.
        if (aimingInThirdPerson) enableOrDisableGrabObjectsManager(false);
        dropThirdPersonAim();
        setAimAssistInThirdPersonState();
    }

    /// <summary>
    /// The sound is paused before the carry state changes. With both defaults the weapon counts as
    /// carried in neither view, which is how it is put away.
    /// </summary>
    static void setCarriedSilently(IKWeaponSystem weapon, bool thirdPerson = false, bool firstPerson = false)
    {
        weapon.weaponSystemManager.setPauseDrawKeepWeaponSound();
        weapon.weaponSystemManager.setWeaponCarryState(thirdPerson, firstPerson);
    }

    // ---- first person

    public void drawOrKeepWeaponFirstPerson(bool state)
    {
        // Refuses drawing but lets keeping through: setWeaponsModeActive clears the mode first and
        // puts the weapon away afterwards.
        if (state && !weaponsModeActive) return;

        // The camera ends up enabled for drawing and for keeping alike. These calls also locate
        // it, which the change of its field of view below depends on.
        enableOrDisableWeaponsCamera(false);
        enableOrDisableWeaponsCamera(true);
        lockCursorAgain();

        carryingWeaponInFirstPerson = state;
        enableOrDisableWeaponsHUD(state);
        if (!usingDualWeapon) getCurrentWeapon();

        if (state)
        {
            refreshHUD();
            // A weapon drawn during a zoom takes over the main camera's present field of view, so
            // both pictures match.
            if (playerCameraManager.usingZoomOn)
                changeWeaponsCameraFov(increaseFov: true, playerCameraManager.getMainCameraCurrentFov(), currentIKWeapon.aimFovSpeed);
        }
        else
        {
            dropFirstPersonAim();
            IKManager.usingWeapons = false;
        }

        currentIKWeapon.drawOrKeepWeaponFirstPerson(state);
        enableOrDisableWeaponCursor(state);
        currentWeaponSystem.enableHUD(state);
    }

    // ---- at once, because something else needs the hands

    public void checkIfDisableCurrentWeapon()
    {
        // Stands before the early return because in the middle of a change the hands may be empty.
        // The change then still selects its weapon, but advanceChange does not draw it.
        changeEndsKept = changingWeapon;
        if (!isUsingWeapons()) return;

        if (usingDualWeapon)
        {
            // Lets checkIfDrawSingleOrDualWeapon bring back both weapons rather than one.
            usingDualWeaponsPreviously = true;
            disableCurrentDualWeapon();
        }
        else disableCurrentWeapon();
    }

    public void disableCurrentWeapon()
    {
        if (!isUsingWeapons() || !currentIKWeapon) return;
        // The other hand is passed as null. keepAtOnce does not test for that, so it relies on the
        // enumeration of weaponPair to skip an empty hand.
        keepAtOnce(new weaponPair(currentIKWeapon, null));

        var otherHandHoldsOn = usingDualWeapon && hasPair && currentRightIKWeapon.currentWeapon && currentLeftIkWeapon.currentWeapon;
        // keepAtOnce has cleared both carry flags, though the other half of the pair is still
        // held; the flag of the present view is set again.
        if (otherHandHoldsOn) setDrawnInThisView();
    }

    void setDrawnInThisView()
    {
        carryingWeaponInFirstPerson = isFirstPersonActive();
        carryingWeaponInThirdPerson = !carryingWeaponInFirstPerson;
    }

    /// <summary>
    /// Puts the given weapons away without any movement. The order matters: movements stop first,
    /// the aim ends next, then the weapons are parked, and the carry flags fall last.
    /// </summary>
    void keepAtOnce(weaponPair weapons)
    {
        // Copied now, since the aim is dropped below while the end of the method still needs to
        // know which view was aimed in.
        var aimedInThirdPerson = aimingInThirdPerson;
        var aimedInFirstPerson = aimingInFirstPerson;
        foreach (var weapon in weapons) weapon.stopWeaponMovement();

        if (aimedInThirdPerson) IKManager.disableIKWeight();
        dropThirdPersonAim();
        dropFirstPersonAim();
        changeCameraFov(increaseFov: false);
        setShootingState(false);

        foreach (var weapon in weapons)
        {
            setCarriedSilently(weapon);
            parkAtOnce(weapon, firstPerson: carryingWeaponInFirstPerson);
            weapon.weaponSystemManager.enableHUD(false);
        }

        // or a hand that is still on its way to the weapon would arrive and draw it
        if (carryingWeaponInThirdPerson) IKManager.stopIKWeaponsActions();

        // Cleared this late because parking and the stop of the IK actions above depend on the
        // view in which the weapon was carried.
        carryingWeaponInThirdPerson = carryingWeaponInFirstPerson = false;
        enableOrDisableWeaponsHUD(false);
        enableOrDisableWeaponCursor(false);
        playerCameraManager.setOriginalRotationSpeed();

        if (aimedInFirstPerson) setAimAssistInFirstPersonState();
        if (aimedInThirdPerson) setAimAssistInThirdPersonState();
    }

    static void parkAtOnce(IKWeaponSystem weapon, bool firstPerson)
    {
        if (firstPerson)
        {
            weapon.quickKeepWeaponFirstPerson();
            weapon.enableOrDisableFirstPersonArms(false);
        }
        else weapon.quickKeepWeaponThirdPerson();
    }

    // ---- weapons mode

    public void setWeaponsModeActive(bool state)
    {
        // Compared before the field is overwritten. The mode itself must be set before drawing, as
        // both views refuse to draw without it.
        var changed = weaponsModeActive != state;
        weaponsModeActive = state;

        // During initialisation the weapon is moved only if notActivateWeaponsAtStart is off;
        // afterwards that setting no longer matters.
        var mayMoveWeapon = canMove && !playerIsBusy() && (startInitialized || !notActivateWeaponsAtStart);
        if (drawKeepWeaponWhenModeChanged && mayMoveWeapon && checkIfWeaponsAvailable())
        {
            checkTypeView();
            if (state)
            {
                // Switching on twice does not draw twice, yet the pause is used up by either call.
                // Switching off puts the weapon away even if the mode was off already.
                if (changed && !drawWeaponsPaused) checkIfDrawSingleOrDualWeapon();
                drawWeaponsPaused = false;
            }
            else
            {
                checkIfKeepSingleOrDualWeapon();
                disableFreeFireModeState();
            }
        }
        if (!changed) return;

        checkEventsOnStateChange(state);
        if (weaponsLiveInInventory)
            playerInventoryManager.checkToEnableOrDisableQuickAccessSlotsParentOutOfInventoryFromFireWeaponsMode(state);
    }

    public void checkEventsOnStateChange(bool state)
    {
        if (useEventsOnStateChange) (state ? evenOnStateEnabled : eventOnStateDisabled).Invoke();
    }

    /// <summary>Draws what was in the hands last.</summary>
    public void checkIfDrawSingleOrDualWeapon()
    {
        // Withdraws an earlier request to end the change with empty hands. A change still under
        // way then draws the weapon by itself, hence the return below.
        changeEndsKept = false;
        if (isUsingWeapons() || changingWeapon) return;

        var wasPair = usingDualWeaponsPreviously;
        usingDualWeaponsPreviously = false;
        // The memory of the pair is used up even when a half is no longer enabled; the current
        // single weapon is drawn in that case.
        if (wasPair && hasPair && currentRightIKWeapon.weaponEnabled && currentLeftIkWeapon.weaponEnabled) drawDualWeapons();
        else if (!currentWeaponIsSelected) return;
        else if (activateWaitOnDrawWeaponWithAnimationOnThirdPerson) StartRoutine(drawWeaponAfterDelay());
        else drawOrKeepWeaponInput();
    }

    IEnumerator drawWeaponAfterDelay()
    {
        activateWaitOnDrawWeaponWithAnimationOnThirdPerson = false;
        if (!generalWeaponsInputActive) yield break; // another such wait may be running
        generalWeaponsInputActive = false;
        try
        {
            yield return Wait.Seconds(delayOfAnimatedDraw);
        }
        finally
        {
            // In a finally block, so that input comes back even if the iterator is disposed during
            // the wait.
            generalWeaponsInputActive = true;
        }
        // Everything is asked again, since the situation may have changed during the wait. The
        // last call is a toggle: without the test for weapons in use it could put away one drawn
        // meanwhile.
        if (canMove && weaponsModeActive && !isUsingWeapons()) drawOrKeepWeaponInput();
    }

    /// <summary>With the usual movement if the weapon has arrived in the hands, otherwise at once.</summary>
    public void checkIfKeepSingleOrDualWeapon()
    {
        changeEndsKept = changingWeapon;
        if (!isUsingWeapons()) return;

        // A weapon still on its way has no finished pose to start the usual movement from, so it
        // is parked directly.
        if (!isPlayerCarringWeapon()) checkIfDisableCurrentWeapon();
        else if (!usingDualWeapon) drawOrKeepWeaponInput();
        else
        {
            keepDualWeapons();
            usingDualWeaponsPreviously = true;
        }
    }

    public void checkIfDrawWeaponWithAnimationAfterAction()
    {
        if (weaponsModeActive && !isFirstPersonActive() && currentWeaponIsSelected)
            activateWaitOnDrawWeaponWithAnimationOnThirdPerson = currentIKWeapon.isUseDrawKeepWeaponAnimationActive();
    }

    public void setActivateWaitOnDrawWeaponWithAnimationOnThirdPersonState(bool state) =>
        activateWaitOnDrawWeaponWithAnimationOnThirdPerson = state;

    public void setDrawWeaponsPausedState(bool state) => drawWeaponsPaused = state;
}
