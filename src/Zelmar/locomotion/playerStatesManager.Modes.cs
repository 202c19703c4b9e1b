namespace Zelmar;

/// <summary>Player modes: always one, and never changed with a weapon in the hands.</summary>
public partial class playerStatesManager
{
    /// <summary>
    /// A character's main way to act: with weapons, with powers, with its fists. What belongs to it hangs on the two events.
    /// </summary>
    public class playerMode
    {
        public string nameMode = "";
        public bool modeEnabled = true;
        public bool isCurrentState;
        public EventList activatePlayerModeEvent = new();
        public EventList deactivatePlayerModeEvent = new();
    }

    public List<playerMode> playersMode = new();
    public bool useDefaultPlayersMode;
    public string defaultPlayersModeName = "Weapons";
    public string currentPlayersModeName = "";
    public int currentStateIndex = -1;
    public Text currentPlayerModeText;
    public bool changeModeEnabled = true;
    public bool changeModeByInputEnabled = true;
    bool originalChangeModeByInputEnabledValue;

    void startPlayerMode()
    {
        if (useDefaultPlayersMode)
            foreach (var mode in playersMode) mode.isCurrentState = mode.nameMode == defaultPlayersModeName;
        currentStateIndex = playersMode.FindLastIndex(static mode => mode.isCurrentState && mode.modeEnabled);
        if (currentStateIndex < 0) currentStateIndex = playersMode.FindIndex(static mode => mode.modeEnabled);
    }

    public void setPlayerModeByName(string modeName) =>
        changeTo(playersMode.FindIndex(mode => mode.modeEnabled && mode.nameMode == modeName));

    /// <summary>The next one that is enabled.</summary>
    public void setModeIndex()
    {
        if (changeModeEnabled) changeTo(next(playersMode, currentStateIndex, static mode => mode.modeEnabled));
    }

    /// <summary>
    /// Chooses a mode and begins it. If it can't begin now, it does so with the next change, or with <see cref="updateCurrentPlayerMode"/>.
    /// </summary>
    void changeTo(int index)
    {
        if (index < 0) return;
        currentStateIndex = index;
        setNextPlayerMode();
    }

    bool canChangeMode()
    {
        if (powersManager && powersManager.aimingInThirdPerson) return false;
        var weapons = weaponsManager;
        return !weapons || weapons.drawKeepWeaponWhenModeChanged ||
            !(weapons.carryingWeaponInThirdPerson || weapons.aimingInThirdPerson || weapons.carryingWeaponInFirstPerson ||
            weapons.aimingInFirstPerson);
    }

    /// <summary>Makes the chosen mode the current one, or begins it anew.</summary>
    public void setNextPlayerMode()
    {
        if (currentStateIndex < 0 || currentStateIndex >= playersMode.Count || !canChangeMode()) return;
        var current = playersMode[currentStateIndex];
        currentPlayersModeName = current.nameMode;
        if (currentPlayerModeText) currentPlayerModeText.Content = current.nameMode;
        current.isCurrentState = true;

        foreach (var mode in playersMode)
        {
            if (mode == current || !mode.isCurrentState) continue;
            mode.deactivatePlayerModeEvent.Invoke();
            mode.isCurrentState = false;
        }
        current.activatePlayerModeEvent.Invoke();
    }

    public void updateCurrentPlayerMode() => setNextPlayerMode();

    public void updateCurrentPlayerModeByName(string playerModeToCheck)
    {
        if (playerModeToCheck == currentPlayersModeName) setNextPlayerMode();
    }

    public string getCurrentPlayersModeName() => currentPlayersModeName;

    public void inputChangeMode()
    {
        if (changeModeByInputEnabled && canUseInput()) setModeIndex();
    }

    public void setChangeModeByInputEnabledState(bool state) => changeModeByInputEnabled = state;
    public void setOriginalChangeModeByInputEnabledState() => changeModeByInputEnabled = originalChangeModeByInputEnabledValue;

    // ---- the first mode

    public void setInitialPlayersModeOnStart(string newModeName)
    {
        useDefaultPlayersMode = true;
        defaultPlayersModeName = newModeName;
    }

    public void setInitialPlayersMode(string newModeName) => setInitialPlayersModeOnStart(newModeName);

    /// <summary>Goes round from the place after this one; -1 when there is none to be had.</summary>
    static int next<T>(List<T> entries, int index, Func<T, bool> enabled)
    {
        for (var i = 1; i <= entries.Count; i++)
            if ((index + i) % entries.Count is var at && enabled(entries[at])) return at;
        return -1;
    }
}
