/*
 * Keeps the character's list of abilities and decides which one is current. OnStart picks the
 * first; later choices, by name or by stepping, end in setCurrentAbilityByNameWithoutChecks, which
 * goes through the list, makes one ability current and leaves the others. The current ability is
 * held as reference, index and name, and as a flag on the ability itself. Abilities are given and
 * taken on the ability or, while ownAbilitiesSetAside exists, in that list. Names are the key
 * throughout, so they have to be unique.
 */
namespace Zelmar;

/// <summary>The abilities a character has, one of them current.</summary>
public partial class playerAbilitiesSystem : Component
{
    public bool abilitiesSystemEnabled = true;
    /// <summary>In scene data: the one to start with.</summary>
    public int currentAbilityIndex;
    public bool disableAbilitySystemOnFirstPerson;
    /// <summary>In the order of the wheel.</summary>
    public List<abilityInfo> abilityInfoList = new();
    public bool showDebugPrint;

    public playerController mainPlayerController;
    public playerStatsSystem mainPlayerStatsSystem;
    public playerAbilitiesUISystem mainPlayerAbilitiesUISystem;

    /// <summary>The wheel opens only then.</summary>
    public bool abilitesModeActive;
    /// <summary>
    /// Copied from the controller in each frame while the system is enabled; playerShieldSystem
    /// reads it before it raises the shield.
    /// </summary>
    public bool canMove;
    public abilityInfo currentAbilityInfo;
    public string currentAbilityName = "";
    /// <summary>The one to come back to after another has been used in passing.</summary>
    public string previousAbilityActiveName = "";
    /// <summary>The wheel is open.</summary>
    public bool selectingAbility;

    protected override void OnStart()
    {
        if (!abilitiesSystemEnabled) return;
        if (mainPlayerStatsSystem) energyStatIndex = mainPlayerStatsSystem.getStatValueIndex(energyStatName);

        // An index outside the list, such as -1, gives null here, and the first enabled ability is
        // taken instead. With none enabled, nothing becomes current.
        var first = abilityInfoList.ElementAtOrDefault(currentAbilityIndex);
        if (!first || !first.abilityEnabled) first = abilityInfoList.Find(static ability => ability.abilityEnabled);
        if (first) setCurrentAbilityByName(first.Name);
    }

    protected override void OnFrame()
    {
        if (abilitiesSystemEnabled && mainPlayerController) canMove = !mainPlayerController.isDead && mainPlayerController.canMove;
    }

    // ---- choosing

    public void setCurrentAbilityByName(string abilityName)
    {
        // The name outlives removeCurrentAbilityInfo, so the reference is tested too; otherwise
        // the ability just removed could not be chosen again.
        if (currentAbilityInfo && abilityName == currentAbilityName) return;
        if (currentAbilityInfo && currentAbilityInfo.avoidToUseOtherAbilitiesWhileLimitActive && currentAbilityInfo.timeLimitInProcess)
        {
            if (showDebugPrint) Log.Write("ability in process, can't user others in the meantime");
            return;
        }
        setCurrentAbilityByNameWithoutChecks(abilityName);
    }

    public void setCurrentAbilityByNameWithoutChecks(string abilityName)
    {
        // Checked before the loop, as an unknown or disabled name would otherwise make the loop
        // leave every enabled ability and choose none.
        if (!abilityInfoList.Exists(ability => ability.abilityEnabled && ability.Name == abilityName)) return;
        // List order decides: if the new ability stands before the old one, its enableAbility runs
        // before the old one's deactivateAbility.
        for (var i = 0; i < abilityInfoList.Count; i++)
        {
            var ability = abilityInfoList[i];
            if (!ability.abilityEnabled) continue;
            if (ability.Name == abilityName) makeCurrent(ability, i);
            else leave(ability);
        }
    }

    void makeCurrent(abilityInfo ability, int index)
    {
        currentAbilityInfo = ability;
        ability.isCurrentAbility = true;
        ability.activateUpdateAbility();
        ability.enableAbility();
        ability.checkEventOnSetCurrentAbility();
        // Index and name are set only after the hooks, so code run by them finds the new
        // currentAbilityInfo but still the old currentAbilityName.
        currentAbilityIndex = index;
        currentAbilityName = ability.Name;
    }

    /// <summary>Unless it says otherwise, an ability stays switched on while another is current.</summary>
    static void leave(abilityInfo ability)
    {
        if (ability.deactivateAbilityWhenChangeToAnother)
        {
            // putAside below runs at each change for all such abilities, but only the one that was
            // current is deactivated here.
            if (ability.isCurrentAbility)
            {
                ability.deactivateAbility();
                ability.checkEventToDeactivateAbility();
            }
            ability.putAside();
        }
        ability.isCurrentAbility = false;
    }

    public void setNextAbility() => stepThroughAbilities(1);
    public void setPreviousAbility() => stepThroughAbilities(-1);

    void stepThroughAbilities(int step)
    {
        var count = abilityInfoList.Count;
        if (!abilitiesSystemEnabled || inputPaused || count == 0 || checkBusy()) return;
        // Wraps at both ends: with three abilities, 2 goes on to 0 and 0 back to 2; from -1,
        // forward gives 0 and backward 2. Disabled ones are passed over, and the bound ends the
        // search when none is enabled.
        for (var tried = 0; tried <= count * 3; tried++)
        {
            var next = currentAbilityIndex + step;
            currentAbilityIndex = next >= count ? 0 : next < 0 ? count - 1 : next;
            if (!abilityInfoList[currentAbilityIndex].abilityEnabled) continue;
            setCurrentAbilityByName(abilityInfoList[currentAbilityIndex].Name);
            return;
        }
    }

    public void removeCurrentAbilityInfo()
    {
        currentAbilityInfo = null;
        currentAbilityIndex = -1;
    }

    // ---- giving, taking and stopping

    /// <summary>
    /// None, unless the character is in a shape with abilities of its own. Then these are his, and what he gains or loses meanwhile
    /// is entered here.
    /// </summary>
    public List<abilityInfo> ownAbilitiesSetAside { get; set; }

    public bool owns(abilityInfo ability) => ownAbilitiesSetAside?.Contains(ability) ?? ability.abilityEnabled;

    public void enableAbilityByName(string abilityName)
    {
        var ability = getAbilityByName(abilityName);
        if (!ability) return;
        // While a list is set aside, only the list changes and the ability itself stays as it is.
        // The owns test keeps an ability from being entered twice, since a later Remove takes out
        // one entry only.
        if (ownAbilitiesSetAside == null) ability.enableAbilityExternally();
        else if (!owns(ability)) ownAbilitiesSetAside.Add(ability);
    }

    public void disableAbilityByName(string abilityName)
    {
        var ability = getAbilityByName(abilityName);
        if (!ability) return;
        if (ownAbilitiesSetAside == null) ability.disableAbilityExternally();
        else ownAbilitiesSetAside.Remove(ability);
    }

    public void deactivateAbilityByName(string abilityName)
    {
        if (getAbilityByName(abilityName) is var ability && ability) deactivate(ability);
    }

    static void deactivate(abilityInfo ability)
    {
        ability.deactivateAbility();
        ability.putAside();
        // Stopped in the middle of its time limit, an ability with a cooldown starts cooling down
        // at once; in other cases the limit is just stopped.
        if (ability.timeLimitInProcess && ability.useCoolDown) ability.activateCoolDown();
        else ability.stopActivateTimeLimit();
        ability.checkEventToDeactivateAbility();
    }

    public void enableAbilityGroupByName(List<string> abilityNameList) => abilityNameList.ForEach(enableAbilityByName);
    public void disableAbilityGroupByName(List<string> abilityNameList) => abilityNameList.ForEach(disableAbilityByName);

    public void enableOrDisableAbilityGroupByName(List<string> abilityNameList, bool state) =>
        abilityNameList.ForEach(state ? enableAbilityByName : disableAbilityByName);

    public void disableAllAbilites()
    {
        // Goes straight to the abilities, even while a list is set aside; that list keeps its
        // entries.
        foreach (var ability in abilityInfoList) ability.disableAbilityExternally();
        previousAbilityActiveName = "";
    }

    public void deactivateAllAbilites() => abilityInfoList.ForEach(deactivate);

    // ---- questions

    public abilityInfo getAbilityByName(string abilityName) => abilityInfoList.Find(ability => ability.Name == abilityName);
    /// <summary>
    /// Goes by the flags and not by currentAbilityIndex, which stepping moves before a choice is
    /// made. Gives -1 when no flag is set.
    /// </summary>
    public int getCurrentAbilityIndex() => abilityInfoList.FindIndex(static ability => ability.isCurrentAbility);
    public int getNumberOfAbilitiesAvailable() => abilityInfoList.Count(static ability => ability.abilityEnabled);
    public bool checkIfAbilitiesAvailable() => abilityInfoList.Exists(static ability => ability.abilityEnabled);

    public int getNumberOfAbilitiesCanBeShownOnWheelSelection() =>
        abilityInfoList.Count(static ability => ability.abilityCanBeShownOnWheelSelection);

    public bool checkIfAbilitiesOnUseOrCooldown(string abilityName) =>
        getAbilityByName(abilityName) is var ability && ability && (ability.isCoolingDown || ability.isOnTimeLimit);

    public bool isAbilitesModeActive() => abilitesModeActive;
    public void setAbilitesModeActiveState(bool state) => abilitesModeActive = state;
    public void setSelectingAbilityActiveState(bool state) => selectingAbility = state;
    public void setAbilitiesSystemEnabledState(bool state) => abilitiesSystemEnabled = state;
}
