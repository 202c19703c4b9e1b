using static Game.Shell.ScreenActs;

namespace Game.Shell;

public sealed class ModeSelection : StartingScreen
{
    /// <summary>Before one is chosen the city is only there to be walked in: that is how tests and scripts find it.</summary>
    public const int NoMode = -1, MissionMode = 0, FreeMode = 1;

    /// <summary>Outlives the menu: the gameplay scene reads it.</summary>
    public static int modeNumber = NoMode;

    /// <summary>Where free mode leads once there are saved games.</summary>
    public FreeGames savedGames;

    static ModeSelection() => Host.ResetWithWorld(static () => modeNumber = NoMode);

    protected override string StartEvent => "ModeSelectionStart";

    public void OnModeClick(int no)
    {
        ClickOnward();
        modeNumber = no;
        OnNext();
    }

    public void OnNext()
    {
        if (modeNumber == FreeMode && savedGames && savedGames.AnySaved) ChangeTo(savedGames.SceneObject);
        else if (modeNumber == FreeMode) LoadGameplay();
        else if (modeNumber == MissionMode) ChangeTo(screen.nextScreen);
        Report("ModeSelectionEnd");
    }
}
