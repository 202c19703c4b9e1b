using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>Free mode, once there is a game to go on with: that one, another, or a new one.</summary>
public sealed class FreeGames : MenuScreen
{
    public saveGameSystem saves;
    public SceneObject loadScreen;
    /// <summary>Asks before the last game is given up.</summary>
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

    public void OnNewGame()
    {
        Click();
        if (saves.isNewGameDangerous()) Show(question);
        else Begin();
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
