namespace Zelmar;

/// <summary>
/// Aiming, and what it asks of camera, body and screen. In first person a power is always aimed; in third person the aim button does
/// it, or the trigger alone (see FreeFire). Each step sets the flags first, and then whatever follows them.
/// </summary>
public partial class otherPowers
{
    public bool useAimAssistInThirdPerson;
    public bool useAimAssistInLockedCamera = true;
    public bool useMaxDistanceToCameraCenterAimAssist;
    public float maxDistanceToCameraCenterAimAssist;
    public bool useLowerRotationSpeedAimedThirdPerson;
    public float verticalRotationSpeedAimedInThirdPerson = 4;
    public float horizontalRotationSpeedAimedInThirdPerson = 4;

    public bool runWhenAimingPowerInThirdPerson;
    public bool stopRunIfPreviouslyNotRunning;
    public bool canCrouchWhenUsingPowersOnThirdPerson = true;
    public bool setNewAnimatorCrouchID;
    public int newAnimatorCrouchID;

    public bool headLookWhenAiming;
    public float headLookSpeed;
    public Transform headLookTarget;
    public bool usePowerRotationPoint;
    public Transform powerRotationPoint;
    public weaponRotationPointInfo rotationPointInfo = new();

    public upperBodyRotationSystem upperBodyRotationManager;
    public headTrack headTrackManager;
    public RectTransform cursorRectTransform;
    /// <summary>Shows the arc of a thrown power.</summary>
    public launchTrayectory parable;

    // ---- state

    public bool usingPowers;
    public bool aimingInThirdPerson;
    public bool aimingInFirstPerson;
    public bool aimModeInputPressed;
    public bool usingRightArm;
    public bool actionActive;

    bool runningPreviouslyAiming;
    bool newAnimatorCrouchIDActive;

    public bool isAimingPower() => aimingInThirdPerson || aimingInFirstPerson;
    public bool isAimingPowerInFirstPerson() => aimingInFirstPerson;
    public bool isAimingPowerInThirdPerson() => aimingInThirdPerson;
    public bool isUsingPowers() => usingPowers;

    // ---- the button

    /// <summary>Press and release each toggle the aim.</summary>
    public void inputSetAimPowerState(bool state)
    {
        if (!listensToInput) return;
        aimModeInputPressed = state;
        useAimMode();
    }

    public void inputAimPower() => inputSetAimPowerState(!aimModeInputPressed);

    public void useAimMode()
    {
        if (!canMove || !settings.aimModeEnabled || firstPersonActive || playerControllerManager.sphereModeActive) return;
        if (!canCrouchWhenUsingPowersOnThirdPerson && playerControllerManager.crouching)
        {
            playerControllerManager.crouch();
            if (playerControllerManager.crouching) return;
        }

        // an aim that the trigger has begun goes on, and belongs to the aim button from now on
        var aimedByTrigger = aimingPowerFromShooting || checkToKeepPowersAfterAimingPowerFromShooting;
        if (!aimedByTrigger || !aimingInThirdPerson) aimOrKeepPower();
        if (aimedByTrigger && aimModeInputPressed) disableFreeFireModeState();

        if (isAimingPower()) activateAimMode();
        else deactivateAimMode();
        runWhileAiming();
    }

    void runWhileAiming()
    {
        if (!runWhenAimingPowerInThirdPerson) return;
        if (aimingInThirdPerson)
        {
            // free fire starts no run, but its end must know whether there was one
            runningPreviouslyAiming = playerControllerManager.running;
            if (!runningPreviouslyAiming && !aimingPowerFromShooting) playerControllerManager.checkIfCanRun();
        }
        else if (stopRunIfPreviouslyNotRunning && !runningPreviouslyAiming) playerControllerManager.stopRun();
    }

    // ---- the flags, which the controller mirrors

    public void aimOrKeepPower()
    {
        if (firstPersonActive) aimOrKeepPowerInFirstPerson(!aimingInFirstPerson);
        else aimOrKeepPowerInThirdPerson(!aimingInThirdPerson);
        matchCrouchPose();
    }

    public void keepPower()
    {
        setAimOrKeepPowerState(firstPersonState: false, thirdPersonState: false);
        matchCrouchPose();
    }

    public void setAimOrKeepPowerState(bool firstPersonState, bool thirdPersonState)
    {
        aimOrKeepPowerInFirstPerson(firstPersonState);
        aimOrKeepPowerInThirdPerson(thirdPersonState);
    }

    public void aimOrKeepPowerInFirstPerson(bool state) => playerControllerManager.setAimingPowersState(aimingInFirstPerson = state);

    public void aimOrKeepPowerInThirdPerson(bool state)
    {
        playerControllerManager.setAimingPowersState(aimingInThirdPerson = state);
        if (!state) weaponAimedFromFiringActive = false;
    }

    public void setUsingPowersState(bool state) => playerControllerManager.setUsingPowersState(usingPowers = state);

    void matchCrouchPose()
    {
        if (!setNewAnimatorCrouchID || !weaponsManager || !isAimingPower() && !newAnimatorCrouchIDActive) return;
        newAnimatorCrouchIDActive = isAimingPower();
        weaponsManager.setCurrentCrouchID(newAnimatorCrouchIDActive ? newAnimatorCrouchID : 0);
    }

    // ---- into the aim and out of it

    public void activateAimMode()
    {
        if (grabObjectsManager) grabObjectsManager.checkIfDropObjectIfPhysical();
        var firesFromHip = aimingPowerFromShooting && canFirePowersWithoutAiming && !useAimCameraOnFreeFireMode;
        if (!firesFromHip) playerCameraManager.activateAiming();
        takeAimPose(true);
        if (grabObjectsManager) grabObjectsManager.setAimingState(true);

        if (!firstPersonActive && usePowerRotationPoint && upperBodyRotationManager)
        {
            upperBodyRotationManager.setCurrentWeaponRotationPoint(powerRotationPoint, rotationPointInfo, newRotationDirection: -1);
            upperBodyRotationManager.setUsingWeaponRotationPointState(true);
        }
        assistAim(true);
        checkParableTrayectory(true);
        if (!usingFreeFireMode && useLowerRotationSpeedAimedThirdPerson)
            playerCameraManager.changeRotationSpeedValue(verticalRotationSpeedAimedInThirdPerson,
                horizontalRotationSpeedAimedInThirdPerson);
    }

    public void deactivateAimMode() => leaveAimMode(ignoreDeactivateAiming: false);

    void leaveAimMode(bool ignoreDeactivateAiming)
    {
        if (!ignoreDeactivateAiming) playerCameraManager.deactivateAiming();
        takeAimPose(false);
        if (grabObjectsManager) grabObjectsManager.checkIfDropObjectIfNotPhysical(stopAiming: true);
        keepPower();
        // left set, the flags of free fire would bend the next aim of a gun
        disableFreeFireModeState();
        if (freeAimModeeActive) disableFreeAimArmsState();

        assistAim(false);
        checkParableTrayectory(false);
        removeLocatedEnemiesIcons();
        homingProjectiles = false;
        if (useLowerRotationSpeedAimedThirdPerson) playerCameraManager.setOriginalRotationSpeed();
    }

    void takeAimPose(bool state)
    {
        if (headLookWhenAiming && IKSystemManager) IKSystemManager.setHeadLookState(state, headLookSpeed, headLookTarget);
        playerControllerManager.enableOrDisableAiminig(state);
        setUsingPowersState(state);
        enableOrDisablePowerCursor(state);
        raiseArm(state);
    }

    void raiseArm(bool state)
    {
        if (IKSystemManager) IKSystemManager.changeArmState(state ? 1 : 0);
        if (upperBodyRotationManager) upperBodyRotationManager.enableOrDisableIKUpperBody(state);
    }

    void assistAim(bool state)
    {
        if (!useAimAssistInThirdPerson) return;
        var camera = playerCameraManager;
        camera.setCurrentLockedCameraCursor(state ? cursorRectTransform : null);
        camera.setMaxDistanceToCameraCenter(useMaxDistanceToCameraCenterAimAssist, maxDistanceToCameraCenterAimAssist);
        if (state && !camera.isCameraTypeFree() && useAimAssistInLockedCamera) camera.setLookAtTargetOnLockedCameraState();
        camera.setLookAtTargetState(state, null);
        if (state) camera.disableStrafeModeActivateFromNoTargetsFoundActive();
    }

    // ---- hand and view

    /// <summary>True for the right hand.</summary>
    public void setAimModeSide(bool state)
    {
        usingRightArm = state;
        aimsettings.handActive = state ? aimsettings.rightHand : aimsettings.leftHand;
        if (IKSystemManager) IKSystemManager.changeArmSide(state);
        if (!firstPersonActive) placeShootZone(firstPerson: false);
    }

    void placeShootZone(bool firstPerson)
    {
        var (zone, inView) = (shootsettings.shootZone, shootsettings.firstPersonShootPosition);
        if (!zone || !aimsettings.handActive) return;
        zone.SetParent(firstPerson ? mainCameraTransform : aimsettings.handActive.Transform);
        (zone.LocalPosition, zone.LocalRotation) = (firstPerson && inView ? inView.LocalPosition : Vector3.Zero, Quaternion.Identity);
    }

    public void changeCameraToThirdOrFirstView(bool isFirstPersonActive)
    {
        leaveAimMode(ignoreDeactivateAiming: true);
        placeShootZone(isFirstPersonActive);
        setAimOrKeepPowerState(isFirstPersonActive, thirdPersonState: false);
        setUsingPowersState(powersModeActive && isFirstPersonActive);
        if (!powersModeActive) return;
        checkParableTrayectory(true);
        if (isFirstPersonActive) enableOrDisablePowerCursor(true);
    }

    /// <summary>False as an action takes the arms, true when it gives them back.</summary>
    public void enableOrDisableIKOnPowersDuringAction(bool state)
    {
        actionActive = !state;
        // the aim may have ended meanwhile
        if (!state || isAimingPower()) raiseArm(state);
    }

    public void setActionActiveState(bool state) => actionActive = state;
    public void setRunEnabledState(bool state) => playerControllerManager.setSprintEnabledState(state);

    // ---- cursor and arc

    public void changePlayerMode(bool state)
    {
        enableOrDisablePowerCursor(state);
        checkParableTrayectory(state);
    }

    public void checkIfChangePlayerMode()
    {
        if (usingPowers) changePlayerMode(true);
    }

    public void checkIfChangePlayerModeAccordingToViewType() => changePlayerMode(firstPersonActive);

    public void enableOrDisablePowerCursor(bool state)
    {
        if (!settings.cursor) return;
        settings.cursor.SetActive(state);
        if (state) checkCustomReticle();
        else if (cursorRectTransform) cursorRectTransform.LocalPosition = Vector3.Zero;
        if (playerCameraManager) playerCameraManager.checkUpdateReticleActiveState(state);
    }

    public void checkCustomReticle()
    {
        if (!settings.cursor || currentPower == null) return;
        var custom = currentPower.useCustomReticle;
        settings.customReticle.showIfThere(custom);
        settings.regularReticle.showIfThere(!custom);
        if (custom && settings.customReticleImage) settings.customReticleImage.Texture = currentPower.customReticle;
    }

    public void checkParableTrayectory(bool parableState)
    {
        if (!parable || currentPower is not { } power) return;
        var wanted = power.activateLaunchParableThirdPerson && aimingInThirdPerson ||
            power.activateLaunchParableFirstPerson && aimingInFirstPerson;
        var shown = parableState && wanted && power.launchProjectile;
        if (shown)
        {
            parable.Transform.Position = muzzle;
            parable.shootPosition = shootsettings.shootZone;
        }
        parable.changeParableState(shown);
    }
}
