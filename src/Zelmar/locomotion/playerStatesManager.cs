namespace Zelmar;

/// <summary>
/// A character's modes, and what must end before something else begins. This file holds its parts and its plain named
/// states; the two kinds of mode and the way back to neutral have files of their own.
/// </summary>
public partial class playerStatesManager : Component
{
    /// <summary>A flag with an event; setting one clears the others.</summary>
    public class playerStateInfo
    {
        public string Name = "";
        public bool stateEnabled = true;
        public bool stateActive;
        public EventList eventOnState = new();
    }

    public List<playerStateInfo> playerStateInfoList = new();
    public List<audioSourceInfo> audioSourceList = new();

    // ---- parts of the character

    public menuPause pauseManager;
    public otherPowers powersManager;
    public grabObjects grabManager;
    public scannerSystem scannerManager;
    public playerController playerManager;
    public playerCamera playerCameraManager;
    public gravitySystem gravityManager;
    public playerWeaponsManager weaponsManager;
    public closeCombatSystem combatManager;
    public IKSystem IKSystemManager;
    public usingDevicesSystem usingDevicesManager;
    public overrideElementControlSystem overrideElementManager;
    public oxygenSystem mainOxygenSystem;
    public playerAbilitiesSystem mainPlayerAbilitiesSystem;
    public ragdollActivator mainRagdollActivator;
    public footStepManager mainFootStepManager;
    public upperBodyRotationSystem mainUpperBodyRotationSystem;
    public findObjectivesSystem mainFindObjectivesSystem;
    public AINavMesh mainAINavMesh;

    protected override void OnStart()
    {
        startPlayerMode();
        if (playerControlModeMenu) playerControlModeMenu.SetActive(false);
        setNextPlayerMode();
        setCurrentControlMode(defaultControlStateName);
        if (!openPlayerModeMenuEnabled) checkEventOnSystemDisabled();
        originalChangeModeByInputEnabledValue = changeModeByInputEnabled;
    }

    /// <summary>Nothing is under way that a change of mode would tear apart.</summary>
    public bool canUseInput() =>
        !playerManager.driving && !playerManager.playerIsBusy() && !playerManager.actionActive &&
        !playerManager.closeCombatAttackInProcess &&
        !(weaponsManager && (weaponsManager.currentWeaponIsMoving() || weaponsManager.weaponsAreMoving()));

    public void setPlayerStateByName(string stateName)
    {
        foreach (var state in playerStateInfoList)
        {
            if (!state.stateEnabled) continue;
            state.stateActive = state.Name == stateName;
            if (state.stateActive) state.eventOnState.Invoke();
        }
    }

    public AudioSource getAudioSourceElement(string name) => audioSourceList.Find(entry => entry.audioSourceName == name)?.audioSource;
}
