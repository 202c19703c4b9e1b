using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>Free mode, once there is a game to go on with: that one, another, or a new one.</summary>
public sealed class FreeGames : MenuScreen
{
    public saveGameSystem saves;
    public SceneObject loadScreen;
    /// <summary>Asks before the only game is given up.</summary>
    public SceneObject question;

    protected override string StartEvent => "FreeGamesStart";

    public bool AnySaved => saves && saves.isThereSaveSlotsLoaded();

    public void OnContinue()
    {
        ClickOnward();
        saves.continueGame();
    }

    public void OnLoad()
    {
        Click();
        ChangeTo(loadScreen);
    }

    /// <summary>A new game saves itself where the last one did. Who has filled a slot of his own loses nothing.</summary>
    public void OnNewGame()
    {
        Click();
        var games = saves.loadFile()?.FindAll(static save => save.showSaveSlot) ?? [];
        if (games.Count == 0 || games.Exists(static save => !save.isCheckpointSave)) Begin();
        else Show(question);
    }

    public void OnKeep()
    {
        Click();
        Hide(question);
    }

    public void Begin()
    {
        ClickOnward();
        ModeSelection.modeNumber = ModeSelection.FreeMode;
        saves.newGame();
    }
}

/// <summary>The saved games, one of which can be chosen.</summary>
public sealed class LoadSelection : MenuScreen
{
    public saveGameSystem saves;

    protected override void OnEnable()
    {
        base.OnEnable();
        if (saves) saves.openSaveGameMenu();
    }
}
