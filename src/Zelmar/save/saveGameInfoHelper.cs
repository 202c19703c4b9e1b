namespace Zelmar;

/// <summary>Tells a home menu whether there is a game to go on with.</summary>
public class saveGameInfoHelper : Component
{
    const string saveNumberKey = "saveNumber", deleteSoonKey = "Delete Player Prefs Active";

    public bool checkSaveStateOnStartEnabled = true;
    public saveGameSystem mainSaveGameSystem;

    public EventList eventOnHomeMenuOpened = new();
    public EventList eventOnGameSavesLocated = new();
    public EventList eventOnGameSavesNotLocated = new();

    public int currentSaveNumberOnPlayerPrefs = -1;

    protected override void OnStart()
    {
        if (checkSaveStateOnStartEnabled) checkIfGameCanContinue();
    }

    public void checkIfGameCanContinue()
    {
        eventOnHomeMenuOpened.Invoke();
        if (!mainSaveGameSystem) return;
        mainSaveGameSystem.startGameSystem();
        (mainSaveGameSystem.isThereSaveSlotsLoaded() ? eventOnGameSavesLocated : eventOnGameSavesNotLocated).Invoke();
    }

    /// <summary>The next scene loads that save, and then forgets the number.</summary>
    public void storeSaveNumberOnPlayerPrefs(int newValue)
    {
        currentSaveNumberOnPlayerPrefs = newValue;
        Settings.SetInt(saveNumberKey, newValue);
        Settings.SetInt(deleteSoonKey, 1);
    }

    public void removeSaveNumberOnPlayerPrefs()
    {
        if (currentSaveNumberOnPlayerPrefs >= 0 && Settings.GetInt(saveNumberKey, -1) == currentSaveNumberOnPlayerPrefs)
        {
            Settings.Delete(saveNumberKey);
            Settings.Delete(deleteSoonKey);
        }
        currentSaveNumberOnPlayerPrefs = -1;
    }
}
