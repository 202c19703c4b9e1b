namespace Zelmar;

/// <summary>Flying, swimming, floating and the rest: which mode moves the character in our place.</summary>
public partial class playerController
{
    /// <summary>The air clips in use; -1 is a plain fall.</summary>
    public int currentAirID;
    public int regularAirID;
    int regularAirboneID = -1;
    bool regularAirboneIDActivePreviously;

    /// <summary>Makes a mode the current one, or none.</summary>
    public void setExternalControllerBehavior(externalControllerBehavior newExternalControllerBehavior)
    {
        currentExternalControllerBehavior = newExternalControllerBehavior;
        externalControllBehaviorActive = newExternalControllerBehavior;
        if (externalControllBehaviorActive) currentExternalControllerBehaviorName = newExternalControllerBehavior.behaviorName;

        if (mainExternalControllerBehaviorManager)
        {
            if (externalControllBehaviorActive)
                mainExternalControllerBehaviorManager.setExternalControllerActive(currentExternalControllerBehaviorName);
            else mainExternalControllerBehaviorManager.setExternalControllerDeactive(currentExternalControllerBehaviorName);
        }
        if (!externalControllBehaviorActive) currentExternalControllerBehaviorName = "";
    }

    public externalControllerBehavior getCurrentExternalControllerBehavior() => currentExternalControllerBehavior;
    public bool isExternalControllBehaviorActive() => externalControllBehaviorActive;
    public string getCurrentExternalControllerBehaviorName() => currentExternalControllerBehaviorName;
    public void setUseExternalControllerBehaviorPausedState(bool state) => useExternalControllerBehaviorPaused = state;
    public bool isUseExternalControllerBehaviorPaused() => useExternalControllerBehaviorPaused;
    public void setExternalControlBehaviorForAirTypeActiveState(bool state) => externalControlBehaviorForAirTypeActive = state;
    public bool isExternalControlBehaviorForAirTypeActive() => externalControlBehaviorForAirTypeActive;

    // ---- held by something that is no mode: a ledge, a ladder, a zipline

    ICharacterHold currentHold;

    public bool isHeld() => currentHold != null;

    /// <summary>One at a time: a hold that begins ends the one before it, and a mode that moves the character.</summary>
    public void setHold(ICharacterHold hold, bool state)
    {
        if (currentHold == hold) currentHold = null;
        if (!state) return;
        letGoOfHold();
        if (currentExternalControllerBehavior && currentExternalControllerBehavior.behaviorCurrentlyActive)
            currentExternalControllerBehavior.disableExternalControllerState();
        currentHold = hold;
    }

    public void letGoOfHold()
    {
        (var hold, currentHold) = (currentHold, null);
        hold?.letGo();
    }

    /// <summary>
    /// Called before he is put somewhere else. The ledge, the rope or the rail that holds him would fetch him back; the wall he walks on is
    /// no floor there; and a fall that began here must not hurt him there.
    /// </summary>
    public void letGoOfPlace()
    {
        letGoOfSurface();
        var waiting = currentExternalControllerBehavior as traversalMode;
        if (waiting && waiting.waitsForSurface) waiting.disableExternalControllerState();
        if (gravityManager) gravityManager.standUpright();
        endFall();
    }

    /// <summary>Lets go of whatever he hangs on, climbs or glides along.</summary>
    public void letGoOfSurface()
    {
        letGoOfHold();
        var mode = currentExternalControllerBehavior as traversalMode;
        if (mode && mode.behaviorCurrentlyActive) mode.disableExternalControllerState();
    }

    /// <summary>
    /// Called by whatever begins to move the character. A gravity power by which he hovers or flies ends too, or both would move him.
    /// </summary>
    public void letGoOfHoldAndHover()
    {
        letGoOfHold();
        if (gravityManager) gravityManager.disableGravityPowerIfOnAir();
    }

    public void setCustomCharacterControllerActiveState(bool state, customCharacterControllerBase customCharacterControllerBaseInfo)
    {
        customCharacterControllerActive = state;
        currentCustomCharacterControllerBase = customCharacterControllerBaseInfo;
    }

    public bool isCustomCharacterControllerActive() => customCharacterControllerActive;

    public void equipJetpack(bool state) => jetPackEquiped = state;
    public bool isJetpackEquiped() => jetPackEquiped;
    public void setUsingJetpackState(bool state) => usingJetpack = state;
    public bool isUsingJetpack() => usingJetpack;

    public void enableOrDisableFlyingMode(bool state)
    {
        flyModeActive = state;
        if (!state) enableExternalForceOnFlyMode = false;
    }

    public bool isFlyingActive() => flyModeActive;
    /// <summary>A turbo changes nothing here; the mode calls it all the same.</summary>
    public void enableOrDisableFlyModeTurbo(bool state) { }

    public void enableOrDisableSwimMode(bool state)
    {
        swimModeActive = state;
        if (!state) enableExternalForceOnSwimMode = false;
    }

    public bool isSwimModeActive() => swimModeActive;
    public void setEnableExternalForceOnSwimModeState(bool state) => enableExternalForceOnSwimMode = state;
    public void setEnableExternalForceOnFlyModeState(bool state) => enableExternalForceOnFlyMode = state;

    public void enableOrDisableSphereMode(bool state)
    {
        if (canUseSphereMode) sphereModeActive = state;
    }

    public bool isSphereModeActive() => sphereModeActive;

    // ---- zero gravity and free floating

    public void setZeroGravityModeOnState(bool state)
    {
        zeroGravityModeOn = state;
        if (state && pushPlayerWhenZeroGravityModeIsEnabled)
            useJumpPlatform(playerTransform.Up * pushZeroGravityEnabledAmount, ForceMode.Impulse);
        startOrStopFloating(state, "Zero Gravity Mode");
        ignoreSetCheckOnGrundStatePausedFFOrZGStateActive = false;
    }

    public void setfreeFloatingModeOnState(bool state)
    {
        freeFloatingModeOn = state;
        if (state) useJumpPlatform(playerTransform.Up * pushFreeFloatingModeEnabledAmount, ForceMode.Force);
        startOrStopFloating(state, "Free Floating Mode");
        changeSprintFovThirdPerson(false);
    }

    void startOrStopFloating(bool state, string bodyStateName)
    {
        if (!state || !playerOnGround) setCheckOnGrundStatePausedFFOrZGState(state);
        movingVertically = false;
        setLastTimeFalling();
        if (IKSystemManager) IKSystemManager.setIKBodyState(state, bodyStateName);
        setFootStepManagerState(state);
        checkOtherStatesOnAirID(state);
    }

    public void setPushPlayerWhenZeroGravityModeIsEnabledState(bool state) => pushPlayerWhenZeroGravityModeIsEnabled = state;
    public bool isPlayerOnZeroGravityMode() => zeroGravityModeOn;
    public bool isPlayerOnFreeFloatingMode() => freeFloatingModeOn;
    public bool isPlayerOnFFOrZeroGravityModeOn() => zeroGravityModeOn || freeFloatingModeOn;

    /// <summary>Aiming and floating need the calm air clips; a plain fall comes back when the last of them ends.</summary>
    public void checkOtherStatesOnAirID(bool state)
    {
        if (!state) returnToRegularAirbone();
        else if (!regularAirboneIDActivePreviously && currentAirID == regularAirboneID)
        {
            regularAirboneIDActivePreviously = true;
            currentAirID = regularAirID;
        }
    }

    void returnToRegularAirbone()
    {
        if (!regularAirboneIDActivePreviously) return;
        regularAirboneIDActivePreviously = false;
        if (!isPlayerOnFFOrZeroGravityModeOn()) currentAirID = regularAirboneID;
    }

    // ---- the gravity power

    public void setGravityPowerActiveState(bool state) => gravityPowerActive = state;
    public bool isGravityPowerActive() => gravityPowerActive;
    public void setChoosingGravityDirectionState(bool state) => choosingGravityDirection = state;
    public bool isChoosingGravityDirection() => choosingGravityDirection;
    public void setCharacterRotatingToSurfaceState(bool state) => characterRotatingToSurface = state;
    public bool isPlayerRotatingToSurface() => characterRotatingToSurface;
    public void setPauseCameraShakeFromGravityActiveState(bool state) => pauseCameraShakeFromGravityActive = state;
    public bool isPauseCameraShakeFromGravityActive() => pauseCameraShakeFromGravityActive;
    public Vector3 getCurrentNormal() => gravityManager ? gravityManager.getCurrentNormal() : currentNormal;
    public Transform getGravityCenter() => gravityManager ? gravityManager.getGravityCenter() : null;
}
