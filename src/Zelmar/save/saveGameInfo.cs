namespace Zelmar;

/// <summary>
/// One kind of saved state, in a file of its own. A player's <see cref="saveGameSystem"/> lists those that he has, and asks each in turn.
/// Derive from <see cref="saveGameInfo{TSlot, TPlayer}"/>, which knows how such a file is read and written.
/// </summary>
public abstract class saveGameInfo : Component
{
    /// <summary>What is saved here is for the first load of a new game.</summary>
    public bool gameSavedOnHomeMenu;
    public bool ignorePlayerIDOnSaveLoadInfo;
    public bool ignoreSaveNumberOnSaveLoadInfo;
    /// <summary>A load of this number takes what the home menu has saved.</summary>
    public int saveNumberToIgnoreSaveLoadInfo = -1;

    /// <summary>
    /// It could not be loaded when this scene began. What lies in the file is worth more than what the game now has, and stays.
    /// </summary>
    internal bool isUnread;

    // ---- a copy that one can read
    public bool saveInfoOnRegularTxtFile;
    public string saveInfoOnRegulaFileName;
    public string loadInfoOnRegulaFileName;

    public virtual void saveGame(int saveNumber, int playerID, string currentSaveDataPath, bool showDebugInfo) { }
    public virtual void loadGame(int saveNumberToLoad, int playerID, string currentSaveDataPath, bool showDebugInfo) { }
    /// <summary>Saves what was set up instead of what is there.</summary>
    public virtual void saveGameFromEditor(int saveNumber, int playerID, string currentSaveDataPath, bool showDebugInfo) { }
    /// <summary>In place of a load, when there is nothing to load.</summary>
    public virtual void initializeValuesOnComponent() { }

    /// <summary>
    /// A slot may hold another game. Before it is written, it gets all that this one had in the slot it last used, or nothing
    /// for a new game (-1): scenes that the player is not in have no other way into it.
    /// </summary>
    public virtual void continueInSlot(int lastSaveNumber, int saveNumber, string currentSaveDataPath) { }
}

/// <summary>One entry in a player's list. The list's order is that of saving, loading and initialising.</summary>
public class saveInfo
{
    public string Name;
    public bool saveInfoEnabled = true;
    public bool loadInfoEnabled = true;
    /// <summary>Without version and extension.</summary>
    public string saveFileName;
    public bool showDebugInfo;
    public saveGameInfo mainSaveGameInfo;
}
