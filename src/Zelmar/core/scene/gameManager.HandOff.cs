namespace Zelmar;

public partial class gameManager
{
    /// <summary>Writes down how to go on with this save, and loads its scene.</summary>
    public void getPlayerPrefsInfo(saveGameSystem.saveStationInfo save) => NotBuilt.Yet();

    /// <summary>Loads the chosen slot into every player, or gives their parts their first values.</summary>
    public void checkGameInfoToLoad() => NotBuilt.Yet();
    public int getLastSaveNumber() => NotBuilt.Yet(-1);

    /// <summary>Nothing is carried over into the next scene any more.</summary>
    public void deletePlayerPrefsOnLoad() => NotBuilt.Yet();
    public void deletePlayerPrefByName(string newName) => NotBuilt.Yet();
    public void deletePlayerPrefs() => NotBuilt.Yet();
}
