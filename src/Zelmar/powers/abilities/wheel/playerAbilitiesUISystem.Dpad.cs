using static Zelmar.hudParts;

namespace Zelmar;

/// <summary>A few favourites, one for each direction: pressing it uses the ability, or, on the open wheel, assigns one.</summary>
public partial class playerAbilitiesUISystem
{
    public enum dpadDirection { up, down, left, right }

    public bool useDpadPanel = true;
    public SceneObject dpadPanel;
    public List<dpadIconInfo> dpadIconInfoList = new();
    public EventList eventOnAbilitiesAssignedOnDpad = new();
    public EventList eventOnAbilitiesNotAssignedOnDpad = new();

    /// <summary>The direction that is held; -1 for none.</summary>
    public int currentAbilityPressedIndex = -1;
    public bool touchPressHoldActive;

    bool? dpadDirectionsAssigned;

    bool hasDpad => useDpadPanel && dpadIconInfoList.Count > 0;
    bool takesDpadInput => takesInput && !mainPlayerAbilitiesSystem.abilityInputInUse;
    bool isDirectionHeld => takesDpadInput && !selectingAbility && currentAbilityPressedIndex != -1;

    dpadIconInfo dpadIconHolding(int abilityIndex) =>
        dpadIconInfoList.ElementAtOrDefault(getDpadIconInfoListIndexByAbilityIndex(abilityIndex));

    public int getDpadIconInfoListIndexByAbilityIndex(int abilityIndex) =>
        dpadIconInfoList.FindIndex(icon => icon.dpadAbilityIndex == abilityIndex);

    public int getDpadIconInfoListIndexByAbilityName(string abilityName) =>
        dpadIconInfoList.FindIndex(icon => icon.abilityName == abilityName);

    public void enableOrDisableDpadPanel(bool state) => show(dpadPanel, state && useDpadPanel);
    public void setUseDpadPanelState(bool state) => useDpadPanel = state;
    public void setUseDpadPanelStateFromEditor(bool state) => useDpadPanel = state;

    // ---- what it holds

    /// <summary>The first abilities that can be shown.</summary>
    public void setDpadIconsInfo()
    {
        var shown = abilities.FindAll(static ability => ability.isShownOnWheel);
        for (var i = 0; i < dpadIconInfoList.Count; i++)
            setDpadIconInfo(dpadIconInfoList[i], i < shown.Count ? abilities.IndexOf(shown[i]) : -1);

        checkEventsOnAbilitiesAssignedOnDpad(shown.Count > 0);
        Log.WriteIf(showDebugPrint, shown.Count > 0 ? "abilities assigned" : "abilities not assigned");
        if (shown.Count == 0) mainPlayerAbilitiesSystem.removeCurrentAbilityInfo();
    }

    public void checkEventsOnAbilitiesAssignedOnDpad(bool state)
    {
        if (dpadDirectionsAssigned == state) return;
        dpadDirectionsAssigned = state;
        (state ? eventOnAbilitiesAssignedOnDpad : eventOnAbilitiesNotAssignedOnDpad).Invoke();
    }

    /// <summary>After the player has put an ability on the wheel, or taken it off.</summary>
    public void checkIfAssignActivatedAbilitiesToFreeDpadSlots(string abilityName, int abilityIndex, bool addingAbility)
    {
        var holder = dpadIconHolding(abilityIndex);
        var already = holder != null;
        Log.WriteIf(showDebugPrint, already
            ? addingAbility ? "ability already on dpad, not doing anything" : "ability already on dpad, removing from it"
            : addingAbility ? "ability not on dpad, adding to it" : "ability not on dpad, not doing anything");
        if (already && !addingAbility) setDpadIconInfo(holder, -1);
        else if (!already && addingAbility && dpadIconHolding(-1) is { } free) setDpadIconInfo(free, abilityIndex);

        // without a d-pad the wheel itself says what is left
        var firstLeft = hasDpad
            ? dpadIconInfoList.Find(static icon => icon.iconActive)?.dpadAbilityIndex ?? -1
            : abilities.FindIndex(static ability => ability.isShownOnWheel);
        var assigned = firstLeft >= 0;
        checkEventsOnAbilitiesAssignedOnDpad(assigned);
        Log.WriteIf(showDebugPrint, $"{already} {addingAbility} {assigned} {abilityIndex} {abilityName}");

        if (!assigned)
        {
            Log.WriteIf(showDebugPrint, "check to rmeove the ability assigned on current dpad icon");
            showOnCurrentIcon(-1);
            mainPlayerAbilitiesSystem.removeCurrentAbilityInfo();
        }
        else if (addingAbility && !already) offerAsCurrent(abilityName, abilityIndex);
        else if (!addingAbility) replaceAsCurrent(abilityName, firstLeft);
    }

    void offerAsCurrent(string abilityName, int abilityIndex)
    {
        if (currentAbilityIcon is { iconActive: true }) return;
        Log.WriteIf(showDebugPrint, "assigning ability on main dpad icon");
        showOnCurrentIcon(abilityIndex);
        if (!mainPlayerAbilitiesSystem.hasCurrentAbility) mainPlayerAbilitiesSystem.setCurrentAbilityByName(abilityName);
    }

    void replaceAsCurrent(string removedName, int successor)
    {
        Log.WriteIf(showDebugPrint, $"here {currentAbilityIcon?.abilityName} {removedName}");
        if (currentAbilityIcon?.abilityName != removedName) return;
        Log.WriteIf(showDebugPrint, "current ability icon contained the ability removed, assigning new one");
        showOnCurrentIcon(successor);
        Log.WriteIf(showDebugPrint, "new ability configured on the current ability icon");
        if (mainPlayerAbilitiesSystem.currentAbilityName == removedName)
            mainPlayerAbilitiesSystem.setCurrentAbilityByName(abilities[successor].Name);
    }

    // ---- pressing it

    public void inputUseDpadDirectionPressDown(int dpadIndex)
    {
        if (!takesDpadInput || playerIsBusy() || playerControllerManager.gamePaused) return;
        if (dpadIconInfoList.ElementAtOrDefault(dpadIndex) is not { } icon) return;

        if (selectingAbility) assignPointedAbility(icon);
        else if (!playerControllerManager.playerMenuActive && currentAbilityPressedIndex == -1 && icon.iconActive) press(icon, dpadIndex);
    }

    void assignPointedAbility(dpadIconInfo icon)
    {
        if (closestSlot == null) return;
        if (dpadIconHolding(closestSlot.abilityIndex) is { } before) setDpadIconInfo(before, -1);
        setDpadIconInfo(icon, closestSlot.abilityIndex);
        updateDpadIconsOnWheelMenu();
        checkEventsOnAbilitiesAssignedOnDpad(true);
    }

    void press(dpadIconInfo icon, int dpadIndex)
    {
        mainPlayerAbilitiesSystem.setCurrentAbilityByName(icon.abilityName);
        if (mainPlayerAbilitiesSystem.currentAbilityName != icon.abilityName) return;

        currentAbilityPressedIndex = dpadIndex;
        Log.WriteIf(showDebugPrint, $"{icon.abilityName} {dpadIndex}");
        mainPlayerAbilitiesSystem.pressDownUseCurrentAbility();
        showOnCurrentIcon(icon.dpadAbilityIndex);
    }

    public void inputUseDpadDirectionPressHold()
    {
        if (isDirectionHeld) mainPlayerAbilitiesSystem.pressHoldUseCurrentAbility();
    }

    public void inputUseDpadDirectionPressUp()
    {
        if (isDirectionHeld) mainPlayerAbilitiesSystem.pressUpUseCurrentAbility();
        currentAbilityPressedIndex = -1;
        Log.WriteIf(showDebugPrint, "-1");
    }

    public void resetCurrentAbilityPressedIndexByName(string abilityName)
    {
        if (dpadIconInfoList.ElementAtOrDefault(currentAbilityPressedIndex)?.abilityName == abilityName) currentAbilityPressedIndex = -1;
    }

    public void inputTouchPressDown(int dpadIndex)
    {
        if (!touchPlatform && !pauseManager.useTouchControls) return;
        inputUseDpadDirectionPressDown(dpadIndex);
        touchPressHoldActive = true;
    }

    public void inputTouchPressUp()
    {
        if (!touchPlatform && !pauseManager.useTouchControls) return;
        inputUseDpadDirectionPressUp();
        touchPressHoldActive = false;
    }
}
