namespace Zelmar;

/// <summary>Spells, cast one after another like the blows of a combo. This file: settings, and the caster's stance.</summary>
public partial class magicSpellActionSystem : Component
{
    public class magicSpellActionInfo
    {
        public string Name;
        public float energyAmountUsed;
        public string magicTypeName;
        public float attackDuration;
        public float minDelayBeforeNextAttack;
        public bool useCustomAction;
        public string customActionName;
        public bool useRemoteEvent;
        public List<string> remoteEventNameList = [];
        public float delayToActiveEvent;
        /// <summary>The spell's effect.</summary>
        public EventList eventOnMagicUsed = new();
    }

    public bool magicSystemEnabled = true;
    public List<magicSpellActionInfo> magicSpellActionInfoList = [];
    public bool resetIndexIfNotAttackAfterDelay;
    public float delayToResetIndexAfterAttack;
    public bool useAttackTypes;
    public bool useRandomAttackIndex;
    public bool useEnergyOnMagic;
    public float generalEnergyUseMultiplier = 1;

    public bool useStrafeMode;
    public int strafeIDUsed;
    /// <summary>Off, nobody else keeps him strafing when the system is switched off.</summary>
    public bool setPreviousStrafeModeOnDisableMagicSystem;
    public bool activateStrafeModeOnLockOnTargetActive;
    public bool toggleStrafeModeIfRunningActive;
    public bool setNewCrouchID;
    public int crouchIDUsed;

    public bool useEventsOnAttack;
    public EventList eventOnAttackStart = new();
    public EventList eventOnAttackEnd = new();
    public bool useEventsOnEnableDisableMagicSystem;
    public EventList eventOnEnableMagicSystem = new();
    public EventList eventOnDisableMagicSystem = new();

    public otherPowers mainOtherPowers;
    public playerController mainPlayerController;
    public remoteEventSystem mainRemoteEventSystem;
    public bool showDebugPrint;

    public bool magicSystemActive;

    public bool canUseInput() => !playerIsBusy();
    public bool playerIsBusy() => mainPlayerController && mainPlayerController.playerIsBusy();

    public void enableOrDisableMagicSystem(bool state)
    {
        if (!magicSystemEnabled || !mainPlayerController) return;
        var wasActive = magicSystemActive;
        magicSystemActive = state;
        if (useEventsOnEnableDisableMagicSystem) (state ? eventOnEnableMagicSystem : eventOnDisableMagicSystem).Invoke();
        if (mainOtherPowers) mainOtherPowers.showPowersInfoPanel(state);

        if (state) takeStance(mainPlayerController);
        else if (wasActive)
        {
            leaveStance(mainPlayerController);
            resumeState();
        }
    }

    public void checkLookAtTargetActiveState()
    {
        if (magicSystemActive && activateStrafeModeOnLockOnTargetActive)
            mainPlayerController.strafeFor(this, useStrafeMode || mainPlayerController.isPlayerLookingAtTarget());
    }

    public void checkLookAtTargetDeactivateState()
    {
        if (mainPlayerController) mainPlayerController.strafeFor(this, magicSystemActive && useStrafeMode);
    }

    void takeStance(playerController caster)
    {
        caster.strafeFor(this, useStrafeMode);
        if (toggleStrafeModeIfRunningActive) caster.setDisableStrafeModeExternallyIfIncreaseWalkSpeedActiveState(true);
        caster.strafeHold.Hold(this, strafeIDUsed);
        if (setNewCrouchID) caster.setCurrentCrouchIDValue(crouchIDUsed);
    }

    void leaveStance(playerController caster)
    {
        if (setPreviousStrafeModeOnDisableMagicSystem) caster.strafeFor(this, false);
        else caster.deactivateStrafeMode();
        caster.strafeHold.LetGo(this);
        if (toggleStrafeModeIfRunningActive) caster.setDisableStrafeModeExternallyIfIncreaseWalkSpeedActiveState(false);
        if (setNewCrouchID) caster.setCurrentCrouchIDValue(0);
    }
}
