/*
 * Switches the aim of the weapons in hand and keeps cursor, camera, controller and upper body in
 * step with it. aimCurrentWeapon sends a request to the method for the current view, which checks
 * whether the aim may begin, sets its flag and then passes the state on, because aim assist and
 * the jump rule read that flag. Free fire adds flags for an aim begun by the trigger, some of them
 * mirrored in playerManager, and checkForDisableFreeFireModeAfterStopFiring ends it some time
 * after the last shot. The two drop methods end an aim without telling the weapon to move.
 */
namespace Zelmar;

/// <summary>Aiming in both views, and free fire: the aim that the trigger alone begins and a pause ends.</summary>
public partial class playerWeaponsManager
{
    public bool canJumpWhileAimingThirdPerson = true;
    public bool canAimOnAirThirdPerson = true;
    public bool stopAimingOnAirThirdPerson;
    /// <summary>
    /// Aiming over the shoulder then needs the character to stand up, and
    /// checkIfStopAimIfPlayerCantGetUpFromCrouch ends the aim where there is no room for that.
    /// </summary>
    public bool ignoreCrouchWhileWeaponActive;
    public bool canGrabObjectsCarryingWeapons;
    /// <summary>Aiming with nothing drawn draws at once.</summary>
    public bool drawAndAimWeaponIfFireButtonPressed;
    public bool aimModeInputPressed;

    public bool runWhenAimingWeaponInThirdPerson;
    public bool stopRunIfPreviouslyNotRunning;
    public bool runAlsoWhenFiringWithoutAiming;
    bool runningPreviouslyAiming;

    public bool canFireWeaponsWithoutAiming;
    public bool useAimCameraOnFreeFireMode;
    public float timeToStopAimAfterStopFiring = 0.85f;
    public bool aimingWeaponFromShooting;
    public bool usingFreeFireMode;
    /// <summary>The trigger is up again and the aim waits for its time to end.</summary>
    public bool checkToKeepWeaponAfterAimingWeaponFromShooting;
    public bool checkToKeepWeaponAfterAimingWeaponFromShooting2_5d;

    public bool useAimAssistInThirdPerson;
    public bool useAimAssistInFirstPerson;
    public bool useAimAssistInLockedCamera = true;
    public bool useMaxDistanceToCameraCenterAimAssist;
    public float maxDistanceToCameraCenterAimAssist;
    public float aimAssistLookAtTargetSpeed = 4;
    public bool keepLookAtTargetActiveWhenFiringWithoutAiming = true;

    public void aimCurrentWeaponInput() => aimCurrentWeapon(!(isThirdPersonView ? aimingInThirdPerson : aimingInFirstPerson));

    public void aimCurrentWeapon(bool state)
    {
        if (!leadingWeapon) return;

        if (isThirdPersonView) aimOrDrawWeaponThirdPerson(state);
        else aimOrDrawWeaponFirstPerson(state);
        // A change of aim counts as a shot for the clock that ends free fire, so a fresh aim gets
        // the full waiting time.
        setLastTimeFired();
        setLastTimeUsed();
    }

    /// <summary>An aim that may not begin in the air may still end there.</summary>
    public bool playerCanAIm() =>
        !(currentIKWeapon && currentIKWeapon.isReloadingWeapon()) &&
        (canAimOnAirThirdPerson || !isThirdPersonView || playerOnGround || aimingInThirdPerson);

    public void setAimModeInputPressedState(bool state) => aimModeInputPressed = state;
    public void disableAimModeInputPressedState() => aimModeInputPressed = false;

    // ---- over the shoulder

    public void aimOrDrawWeaponThirdPerson(bool state)
    {
        // The aim button pressed during an aim held by the trigger: the aim is already on, yet the
        // call must go through to turn it into an ordinary one.
        var takesOverFreeFire = aimModeInputPressed && isUsingFreeFireMode();
        if (state == aimingInThirdPerson && !(state && takesOverFreeFire)) return;
        // These conditions apply to beginning alone, so an aim can still be left after weapons
        // mode has gone off.
        if (state && (!weaponsModeActive || !carryingWeaponInThirdPerson)) return;

        var mustStand = !playerManager.canCrouchWhenUsingWeaponsOnThirdPerson || ignoreCrouchWhileWeaponActive;
        // standUp runs when the aim ends as well, but its failure stops just the beginning: under
        // a low ceiling one can leave the aim, not enter it.
        if (mustStand && !standUp() && state) return;

        // Has to come before the aim is switched on below: it clears aimingWeaponFromShooting,
        // which could keep the aim camera away, and turns the upper body back, which
        // activateOrDeactivateAimMode then reverses.
        if (takesOverFreeFire) disableFreeFireModeState();
        if (state && !handsReadyToAim) return;

        aimingInThirdPerson = state;
        enableOrDisableWeaponCursor(state);
        checkPlayerCanJumpWhenAimingState();
        enableOrDisableGrabObjectsManager(state);

        foreach (var weapon in weaponsInHand)
        {
            weapon.aimOrDrawWeaponThirdPerson(state);
            weapon.weaponSystemManager.setWeaponAimState(state, false);
            weapon.weaponSystemManager.enableHUD(state);
        }

        activateOrDeactivateAimMode(state);
        setAimAssistInThirdPersonState();

        if (!usingDualWeapon && currentIKWeapon.useLowerRotationSpeedAimedThirdPerson)
            slowCamera(state, currentIKWeapon.verticalRotationSpeedAimedInThirdPerson,
                currentIKWeapon.horizontalRotationSpeedAimedInThirdPerson);
        runWhileAiming(state);
    }

    /// <summary>
    /// With two weapons both hands must be in place, otherwise the aim does not begin.
    /// </summary>
    bool handsReadyToAim => usingDualWeapon
        ? currentRightIKWeapon.isRightWeaponHandOnPositionToAim() && currentLeftIkWeapon.isLeftWeaponHandOnPositionToAim()
        : currentIKWeapon.isWeaponHandsOnPositionToAim();

    void slowCamera(bool aiming, float vertical, float horizontal)
    {
        if (aiming) playerCameraManager.changeRotationSpeedValue(vertical, horizontal);
        else playerCameraManager.setOriginalRotationSpeed();
    }

    void runWhileAiming(bool aiming)
    {
        if (!runWhenAimingWeaponInThirdPerson || aimingWeaponFromShooting && !runAlsoWhenFiringWithoutAiming) return;

        if (aiming)
        {
            // Remembered so that stopRunIfPreviouslyNotRunning ends just a run that the aim began:
            // who walked before walks again, who ran before runs on.
            runningPreviouslyAiming = running;
            if (!running) playerManager.checkIfCanRun();
        }
        else if (stopRunIfPreviouslyNotRunning && !runningPreviouslyAiming) playerManager.stopRun();
    }

    /// <summary>Camera, controller and upper body take up the aim, or leave it.</summary>
    public void activateOrDeactivateAimMode(bool state)
    {
        // Fire from the hip leaves the camera where it is, yet the controller and the upper body
        // still take up the aim. Leaving does not ask for it, as the flags may have changed since
        // the aim began.
        var firesFromHip = canFireWeaponsWithoutAiming && aimingWeaponFromShooting && !useAimCameraOnFreeFireMode;
        if (!state) playerCameraManager.deactivateAiming();
        else if (!firesFromHip)
        {
            // Comes before activateAiming, so that the camera already has the weapon's own states
            // when the aim begins.
            checkUseCustomCameraStateOnAim();
            playerCameraManager.activateAiming();
        }

        playerManager.enableOrDisableAiminig(state);
        if (!ignoreUpperBodyRotationSystem && !isFirstPersonActive()) handOverRotationPoints();
        turnUpperBody(state);
    }

    public void checkUseCustomCameraStateOnAim()
    {
        if (playerCameraManager.useCustomThirdPersonAimActivePaused || !leadingWeapon) return;

        var hold = leadingWeapon.thirdPersonWeaponInfo;
        if (hold.useCustomThirdPersonAimActive)
        {
            playerCameraManager.setUseCustomThirdPersonAimActiveState(true,
                hold.customDefaultThirdPersonAimRightStateName, hold.customDefaultThirdPersonAimLeftStateName);
        }
        // Standing and crouching are chosen apart, so a weapon may bring its own camera state for
        // one and leave the other.
        if (hold.useCustomThirdPersonAimCrouchActive)
        {
            playerCameraManager.setUseCustomThirdPersonAimCrouchActiveState(true,
                hold.customDefaultThirdPersonAimRightCrouchStateName, hold.customDefaultThirdPersonAimLeftCrouchStateName);
        }
    }

    /// <summary>Ends the aim without moving the weapon, which is about to be put away.</summary>
    void dropThirdPersonAim()
    {
        // Cleared even when no aim is on, so that no wait for the end of free fire is left over.
        if (isUsingFreeFireMode() || checkToKeepWeaponAfterAimingWeaponFromShooting2_5d) disableFreeFireModeState();
        if (!aimingInThirdPerson) return;

        activateOrDeactivateAimMode(false);
        aimingInThirdPerson = false;
        // Reads aimingInThirdPerson, so the flag must be down before this can allow jumping again.
        checkPlayerCanJumpWhenAimingState();
        forgetAim();
    }

    void forgetAim()
    {
        aimModeInputPressed = false;
        foreach (var weapon in weaponsInHand) weapon.weaponSystemManager.setWeaponAimState(false, false);
        // Restored without asking whether the weapon had slowed the camera, so both drop methods
        // can share this.
        playerCameraManager.setOriginalRotationSpeed();
    }

    public void checkPlayerCanJumpWhenAimingState()
    {
        // Where jumping is allowed while aiming, canJumpActive is left alone, so a ban set
        // elsewhere is not lifted here.
        if (!canJumpWhileAimingThirdPerson) playerManager.canJumpActive = !aimingInThirdPerson;
    }

    public void enableOrDisableGrabObjectsManager(bool state)
    {
        if (!canGrabObjectsCarryingWeapons || !grabObjectsManager) return;
        grabObjectsManager.setAimingState(state);
        // Ending the aim also lets go of a grabbed object.
        if (!state) grabObjectsManager.dropObject();
    }

    public void checkIfStopAimIfPlayerCantGetUpFromCrouch()
    {
        if (!ignoreCrouchWhileWeaponActive || !aimingInThirdPerson || playerManager.playerCanGetUpFromCrouch()) return;
        aimModeInputPressed = false;
        aimCurrentWeapon(false);
    }

    // ---- down the sights

    public void aimOrDrawWeaponFirstPerson(bool state)
    {
        // usingDualWeapon refuses both directions, so two weapons do not aim down the sights; the
        // rest limits the beginning alone.
        if (state && (!weaponsModeActive || !carryingWeaponInFirstPerson) || usingDualWeapon) return;
        var weapon = currentIKWeapon;
        if (!weapon.canAimInFirstPerson) return;

        aimingInFirstPerson = state;
        if (state) enableOrDisableGeneralWeaponCursor(true);
        enableOrDisableWeaponCursor(state);
        weapon.aimOrDrawWeaponFirstPerson(state);
        if (currentWeaponSystem.weaponSettings.disableHUDInFirstPersonAim) currentWeaponSystem.enableHUD(!state);

        changeCameraFov(state);
        if (weapon.useLowerRotationSpeedAimed)
            slowCamera(state, weapon.verticalRotationSpeedAimedInFirstPerson, weapon.horizontalRotationSpeedAimedInFirstPerson);

        // The first argument is the aim over the shoulder, the second the one down the sights.
        currentWeaponSystem.setWeaponAimState(false, state);
        playerManager.enableOrDisableAiminig(state);
        setAimAssistInFirstPersonState();
    }

    void dropFirstPersonAim()
    {
        if (!aimingInFirstPerson) return;

        aimingInFirstPerson = false;
        playerManager.enableOrDisableAiminig(false);
        changeCameraFov(increaseFov: false);
        forgetAim();
    }

    // ---- free fire

    public bool isUsingFreeFireMode() => usingFreeFireMode || checkToKeepWeaponAfterAimingWeaponFromShooting;

    public void enableFreeFireModeState()
    {
        // Free fire that starts again during the wait calls off the pending end of the aim.
        setFreeFireLingers(false);
        setUsingFreeFireMode(true);
    }

    /// <summary>
    /// playerManager holds a copy, so the flag has to be written through here or the two come
    /// apart; the same goes for setFreeFireLingers.
    /// </summary>
    void setUsingFreeFireMode(bool state) => usingFreeFireMode = playerManager.usingFreeFireMode = state;

    void setFreeFireLingers(bool state)
    {
        checkToKeepWeaponAfterAimingWeaponFromShooting = state;
        playerManager.setCheckToKeepWeaponAfterAimingWeaponFromShootingState(state);
    }

    public void checkForDisableFreeFireModeAfterStopFiring()
    {
        if (!carryingWeaponInThirdPerson || !aimingInThirdPerson) return;
        if (!checkToKeepWeaponAfterAimingWeaponFromShooting && !checkToKeepWeaponAfterAimingWeaponFromShooting2_5d) return;

        // A reload moves the time of the last shot along, so the wait starts when the reload is
        // over.
        if (reloadingWithAnimationActive) setLastTimeFired();
        // With 0.85 and a last shot at 10, the aim ends on the first call after 10.85.
        if (Time.Now > lastTimeFired + timeToStopAimAfterStopFiring) disableFreeFireModeAfterStopFiring();
    }

    /// <summary>
    /// Clears the waiting flags and the aim, but not usingFreeFireMode or aimingWeaponFromShooting,
    /// which are left to disableFreeFireModeState.
    /// </summary>
    public void disableFreeFireModeAfterStopFiring()
    {
        endLingeringAim();
        aimModeInputPressed = false;
        aimCurrentWeapon(false);
    }

    /// <summary>
    /// Leaves aimingInThirdPerson as it is, so ending the aim, or going on with an ordinary one, is
    /// up to the caller.
    /// </summary>
    public void disableFreeFireModeState()
    {
        aimingWeaponFromShooting = false;
        endLingeringAim();
        setUsingFreeFireMode(false);
        turnUpperBody(false);
    }

    void endLingeringAim()
    {
        setOriginalCameraBodyWeightValue();
        setFreeFireLingers(false);
        checkToKeepWeaponAfterAimingWeaponFromShooting2_5d = false;
    }

    public void stopFreeFireOnDrawWeaponWithAnimation()
    {
        if (!usingFreeFireMode) return;
        stopUpdateHoldShootWeaponCoroutine();
        resetWeaponFiringAndAimingIfPlayerDisabled();
    }

    /// <summary>For whatever takes the character over: the trigger goes up, and an aim that only the trigger held ends.</summary>
    public void resetWeaponFiringAndAimingIfPlayerDisabled()
    {
        if (!weaponsModeActive) return;

        // Read before disableFreeFireModeState clears the flags it depends on; asked afterwards it
        // would be false and the aim would stay. An aim taken with the button alone is not ended
        // here.
        var aimedByTrigger = aimingInThirdPerson && isUsingFreeFireMode();
        disableFreeFireModeState();
        pullEveryTrigger(false);
        if (aimedByTrigger) aimCurrentWeapon(false);
    }

    // ---- aim assist

    public void setAimAssistInThirdPersonState()
    {
        if (!useAimAssistInThirdPerson) return;

        var camera = playerCameraManager;
        // With a free camera and keepLookAtTargetActiveWhenFiringWithoutAiming set, the target
        // changes for an aim by the button, or on leaving the aim while the camera looks at none.
        // An aim begun by the trigger alone passes by, and so does leaving it while a target is
        // held, which keeps that target in view.
        var checkAimAssistState = !keepLookAtTargetActiveWhenFiringWithoutAiming || !isCameraTypeFree() ||
            aimModeInputPressed && !aimingWeaponFromShooting || !aimingInThirdPerson && !camera.isPlayerLookingAtTarget();
        if (!checkAimAssistState) return;

        // Sets speed, time and greatest distance before the camera is told to look at a target.
        prepareAimAssist();
        camera.setCurrentLockedCameraCursor(aimingInThirdPerson ? cursorRectTransform : null);
        if (!isCameraTypeFree() && useAimAssistInLockedCamera) camera.setLookAtTargetOnLockedCameraState();
        camera.setLookAtTargetState(aimingInThirdPerson, null);
        camera.disableStrafeModeActivateFromNoTargetsFoundActive();
    }

    public void setAimAssistInFirstPersonState()
    {
        // Leaving the aim while the camera holds a target changes nothing, so the target is kept.
        if (!useAimAssistInFirstPerson || !aimingInFirstPerson && playerCameraManager.isPlayerLookingAtTarget()) return;

        prepareAimAssist();
        playerCameraManager.setLookAtTargetState(aimingInFirstPerson, null);
    }

    void prepareAimAssist()
    {
        var camera = playerCameraManager;
        // A camera that is not free gets just the distance limit below; speed and duration are set
        // for the free one.
        if (isCameraTypeFree())
        {
            camera.lookAtTargetSpeed = aimAssistLookAtTargetSpeed;
            camera.setLookAtTargetEnabledStateDuration(true, camera.timeToStopAimAssist, true);
        }
        camera.setMaxDistanceToCameraCenter(useMaxDistanceToCameraCenterAimAssist, maxDistanceToCameraCenterAimAssist);
    }
}
