/*
 * Holds the combat settings and switches the fighting mode on and off, lastingly through
 * setCurrentPlayerMode or for a single attack through activateAttackWithoutCombatActive. Both go
 * through markMode, and combatModeActivatedTemporally tells the two apart; a lasting change first
 * ends the temporary one. OnFrame runs timerCombat down at the animator's pace and calls
 * disableCombat when it is spent. canUseCombat answers whether the mode, the player's state and
 * any external behaviour allow fighting.
 */
namespace Zelmar;

/// <summary>Unarmed combos, with a hit trigger on each limb. This file holds the settings and the mode.</summary>
public partial class closeCombatSystem : Component
{
    public bool combatSystemEnabled;
    public bool activateCloseCombatSystemAtStart;
    /// <summary>The fighting style: only its combos are used.</summary>
    public int combatTypeID;
    public List<combatTypeInfo> combatTypeInfoList = new();
    public bool playerOnGroundToActivateAttack = true;
    /// <summary>
    /// Turned into an id once, in OnStart, so it has to be set before then.
    /// </summary>
    public string attackIDAnimatorName = "Attack ID";
    /// <summary>Limbs are switched at shares of an attack's length, not at seconds.</summary>
    public bool useAnimationPercentageDuration = true;
    /// <summary>
    /// Shares are entered as 0 to 100, so 40 means 0.4. It matters only while
    /// useAnimationPercentageDuration is on.
    /// </summary>
    public bool useAnimationPercentageOver100;
    /// <summary>
    /// While this is off, an active external behaviour rules out close combat, whatever the list
    /// below holds.
    /// </summary>
    public bool checkExternalControllerBehaviorActiveList;
    public List<string> externalControllerBehaviorNameListToUseCloseCombat = new();

    // ---- while the mode is on
    public bool setCombatIdleID;
    public int combatIdleID = 1;
    public bool useStrafeMode;
    public int strafeIDUsed;
    /// <summary>Off: he stops strafing when the mode ends, even if something else had him strafe.</summary>
    public bool setPreviousStrafeModeOnDisableMode;
    public bool activateStrafeModeOnLockOnTargetActive;
    public bool toggleStrafeModeIfRunningActive;
    public bool ignoreParryOnPerfectBlock;
    public bool useEventsOnStateChange;
    public EventList evenOnStateEnabled = new();
    public EventList eventOnStateDisabled = new();

    // ---- single attacks while it is off
    public bool canUseAttacksWithoutCombatActiveEnabled;
    public bool hideMeleeWeaponsOnExternalCombat = true;
    public bool hideFireWeaponsOnExternalCombat;

    // ---- closing in
    public bool useMatchTargetSystemOnAttack;
    public bool ignoreAttackSettingToMatchTarget;
    public bool useMainMatchPositionOffset;
    public float mainMatchPositionOffset;

    // ---- stamina
    public bool useStaminaOnAttackEnabled;
    public string attackStaminaStateName = "Close Combat";
    public float generalStaminaUseMultiplier = 1;

    public bool showDebugPrint;

    public playerController playerControllerManager;
    public Animator animator;
    public headTrack mainHeadTrack;
    public matchPlayerToTargetSystem mainMatchPlayerToTargetSystem;
    public staminaSystem mainStaminaSystem;
    public healthManagement mainHealth;
    public playerInputManager playerInput;

    public bool currentPlayerMode;
    /// <summary>
    /// Goes on together with currentPlayerMode, so that flag alone does not tell whether the full
    /// mode is on.
    /// </summary>
    public bool combatModeActivatedTemporally;
    public bool attackInputPaused;
    /// <summary>
    /// Separate from attackInputPaused: leaving the mode clears that one and not this.
    /// </summary>
    public bool attackInputPausedForStamina;

    bool checkIfActivateCloseCombatSystemAtStart;
    bool carryingWeaponsPreviously;
    Routine pauseAttackInputCoroutine;

    protected override void OnStart()
    {
        InitializeAudioElements();
        attackIDAnimatorID = Animator.Id(attackIDAnimatorName);
    }

    protected override void OnFrame()
    {
        // The flag is set before the mode is tried, so the start-up switch happens in the first
        // frame only, whatever comes of it.
        if (!checkIfActivateCloseCombatSystemAtStart)
        {
            checkIfActivateCloseCombatSystemAtStart = true;
            if (activateCloseCombatSystemAtStart) setCurrentPlayerMode(true);
        }

        // Zero or less means that no attack is being timed, so disableCombat is called from here
        // only in the frame that uses up the time. With 0.8 left and the animator at half speed,
        // that takes 1.6 seconds.
        if (timerCombat <= 0) return;
        timerCombat -= attackDelta;
        if (timerCombat <= 0) disableCombat();
    }

    /// <summary>An attack keeps time with its clip: who is slowed down also hits later.</summary>
    float attackDelta => animator ? Time.Delta * animator.Speed : Time.Delta;

    // ---- may it fight?

    public bool canUseCombat() =>
        currentPlayerMode && combatSystemEnabled && canUseInput()
        && !playerControllerManager.isGravityPowerActive() && !playerControllerManager.isPlayerUsingPowers()
        && (!playerControllerManager.isPlayerUsingWeapons() || combatModeActivatedTemporally)
        && !playerControllerManager.isPlayerNavMeshEnabled() && traversalModeAllowsCombat();

    /// <summary>
    /// canUseCombat asks this before it questions the controller itself: a missing controller gives
    /// false here and ends the chain.
    /// </summary>
    public bool canUseInput() =>
        playerControllerManager && !playerControllerManager.isUsingDevice() && !playerControllerManager.isPlayerDead()
        && !playerControllerManager.isPlayerMenuActive();

    bool traversalModeAllowsCombat()
    {
        if (!playerControllerManager.isExternalControllBehaviorActive()) return true;
        var mode = playerControllerManager.getCurrentExternalControllerBehaviorName();
        if (checkExternalControllerBehaviorActiveList && externalControllerBehaviorNameListToUseCloseCombat.Contains(mode)) return true;

        if (showDebugPrint)
        {
            Log.Write(checkExternalControllerBehaviorActiveList
                ? $"External Controller behavior active not included on the behavior list {mode}, avoid to use close combat"
                : "External Controller behavior active, avoid to use close combat");
        }
        return false;
    }

    // ---- the mode

    public void setCurrentPlayerMode(bool state)
    {
        if (!playerControllerManager) return;
        // a single attack that is under way has switched the mode on only for itself
        disableCombatModeActivatedTemporallyValues();
        // If a single attack was under way, the call above has just set currentPlayerMode to
        // false. Asking for true then goes on to the full switch, while asking for false stops
        // here, without events or strafing steps.
        if (currentPlayerMode == state) return;

        markMode(state);
        if (useEventsOnStateChange) (state ? evenOnStateEnabled : eventOnStateDisabled).Invoke();
        // Leaving the mode in mid-attack keeps the colliders on, so that the attack under way can
        // still land.
        if (state || timerCombat <= 0) enableOrDisableCloseCombatTriggers(state);
        // Leaving sets idle 0, not whichever idle was in use before the mode.
        if (setCombatIdleID) playerControllerManager.setCurrentIdleIDValue(state ? combatIdleID : 0);
        if (toggleStrafeModeIfRunningActive) playerControllerManager.setDisableStrafeModeExternallyIfIncreaseWalkSpeedActiveState(state);

        if (state)
        {
            beginStrafing();
            return;
        }

        endStrafing();
        disableBlockStateInProcess();
        blockActivePreviously = false;
        stopDisableMeleeAttackInputPausedStateWithDurationCoroutine();
        // A pause set through setMeleeAttackInputPausedState has no routine to end it, so the flag
        // is cleared here as well.
        attackInputPaused = false;
    }

    /// <summary>
    /// The part that the full mode and a single attack share. Events, idle and strafing stay in
    /// setCurrentPlayerMode, so a single attack does not touch them.
    /// </summary>
    void markMode(bool state)
    {
        currentPlayerMode = state;
        playerControllerManager.setUsingCloseCombatActiveState(state);
        if (ignoreParryOnPerfectBlock && mainHealth) mainHealth.setIgnoreParryActiveState(state);
    }

    void beginStrafing()
    {
        if (!useStrafeMode) return;

        playerControllerManager.strafeFor(this, true);
        playerControllerManager.strafeHold.Hold(this, strafeIDUsed);
    }

    /// <summary>
    /// Withdraws the request even when useStrafeMode is off, because checkLookAtTargetActiveState
    /// may have made one for a locked target.
    /// </summary>
    void endStrafing()
    {
        if (useStrafeMode && !setPreviousStrafeModeOnDisableMode) playerControllerManager.deactivateStrafeMode();
        else playerControllerManager.strafeFor(this, false);
        playerControllerManager.strafeHold.LetGo(this);
    }

    /// <summary>
    /// Passes on the present answer, so a call made while he looks at no target withdraws the
    /// request.
    /// </summary>
    public void checkLookAtTargetActiveState()
    {
        if (strafesOnLockOn) playerControllerManager.strafeFor(this, playerControllerManager.isPlayerLookingAtTarget());
    }

    public void checkLookAtTargetDeactivateState()
    {
        if (strafesOnLockOn) playerControllerManager.strafeFor(this, false);
    }

    bool strafesOnLockOn => currentPlayerMode && activateStrafeModeOnLockOnTargetActive;

    // ---- one attack with the mode off

    public void activateAttackWithoutCombatActive(string attackName)
    {
        // The last condition refuses only the full mode: while a single attack has the mode on,
        // another may follow it.
        if (!canUseAttacksWithoutCombatActiveEnabled || !canUseInput() || currentPlayerMode && !combatModeActivatedTemporally) return;
        if (playerControllerManager.isActionActive() || playerControllerManager.isIgnoreExternalActionsActiveState()) return;

        // Both flags are set before the attack is tried, since canUseCombat refuses while
        // currentPlayerMode is off, and refuses a player with weapons unless this flag is on.
        combatModeActivatedTemporally = true;
        markMode(true);
        enableOrDisableCloseCombatTriggers(true);
        inputAttack(attackName);

        // The mode was switched on only on trial. If no attack is playing now, it is taken back,
        // before any weapon has been hidden.
        if (!combatPlaying)
        {
            Log.Write("attack wasn't able to be activated, cancelling temporal state");
            disableCombatModeActivatedTemporallyValues();
            return;
        }

        // In a run of single attacks, a true from an earlier one must survive, whatever this call
        // returns; a plain assignment could lose it, and the IK would stay off afterwards.
        carryingWeaponsPreviously |= ZLM_Utils.enableOrDisableIKOnWeaponsDuringAction(character, state: false);
        showCarriedWeapons(false);
    }

    public void disableCombatModeActivatedTemporallyValues()
    {
        // Does nothing unless a single attack holds the mode, which is why setCurrentPlayerMode
        // can call it every time.
        if (!combatModeActivatedTemporally) return;
        combatModeActivatedTemporally = false;
        markMode(false);
        enableOrDisableCloseCombatTriggers(false);

        if (carryingWeaponsPreviously) ZLM_Utils.enableOrDisableIKOnWeaponsDuringAction(character, state: true);
        // Cleared so that the next single attack starts with its own answer.
        carryingWeaponsPreviously = false;
        showCarriedWeapons(true);
    }

    /// <summary>
    /// The same two settings decide what is hidden and what is shown again, so they must not change
    /// while a single attack plays, or a mesh stays hidden.
    /// </summary>
    void showCarriedWeapons(bool shown)
    {
        if (hideFireWeaponsOnExternalCombat) ZLM_Utils.enableOrDisableFireWeaponMeshActiveState(character, shown);
        if (hideMeleeWeaponsOnExternalCombat) ZLM_Utils.enableOrDisableMeleeWeaponMeshActiveState(character, shown);
    }

    SceneObject character => playerControllerManager ? playerControllerManager.SceneObject : SceneObject;

    // ---- switches

    public void setCombatTypeID(int newID) => combatTypeID = newID;
    public int getCombatTypeID() => combatTypeID;
    public void setGeneralStaminaUseMultiplierValue(float newValue) => generalStaminaUseMultiplier = newValue;
    public void setAttackInputPausedForStaminaState(bool state) => attackInputPausedForStamina = state;
    public void setMeleeAttackInputPausedState(bool state) => attackInputPaused = state;
    public void setUseMatchTargetSystemOnAttackStateFromEditor(bool state) => useMatchTargetSystemOnAttack = state;

    /// <summary>
    /// Despite its name, this starts a pause: KeepOn drives attackInputPaused for the given
    /// seconds. An earlier timed pause is let go first, so that two never drive the flag at once.
    /// </summary>
    public void disableMeleeAttackInputPausedStateWithDuration(float duration)
    {
        stopDisableMeleeAttackInputPausedStateWithDurationCoroutine();
        pauseAttackInputCoroutine = KeepOn(Wait.Seconds(duration), on => attackInputPaused = on);
    }

    public void stopDisableMeleeAttackInputPausedStateWithDurationCoroutine() => LetGoOf(pauseAttackInputCoroutine);

    /// <summary>
    /// Stops the old routine before its handle is overwritten, as nothing could stop it through
    /// that field afterwards. The ref puts the new handle into the caller's own field.
    /// </summary>
    void restart(ref Routine routine, IEnumerator steps)
    {
        StopRoutine(routine);
        routine = StartRoutine(steps);
    }
}
