using static Game.Shell.ScreenActs;

namespace Game.Shell;

public sealed class LevelSelection : StartingScreen
{
    /// <summary>The children of a level's button.</summary>
    const int Marker = 0, Lock = 1, Label = 2;

    /// <summary>The buttons, in the order of the levels.</summary>
    public SceneObject[] levels = [];
    public Texture unlockSprite;
    public int unlockedLevels;
    /// <summary>The one to start.</summary>
    public int myLevel;

    protected override string StartEvent => "LevelSeletionStart";

    protected override void OnEnable()
    {
        base.OnEnable();
        var newest = Math.Clamp(Settings.GetInt(Stored.LevelsDone), 0, Math.Max(0, levels.Length - 1));
        if (ModeSelection.modeNumber == ModeSelection.MissionMode) unlockedLevels = newest + 1;
        myLevel = Settings.GetInt(Stored.CurrentLevel);
        var focus = GetComponent<HoldsFocus>();
        for (var i = 0; i < levels.Length; i++)
        {
            var (button, open) = (levels[i].Transform, i < unlockedLevels);
            button.GetComponent<Button>().Interactable = open;
            if (focus && i == newest) focus.Home = button;
            Show(button.GetChild(Marker).SceneObject, open && i == newest);
            Show(button.GetChild(Lock).SceneObject, !open);
            Write(button.GetChild(Label).GetComponent<Text>(), open ? $"LEVEL {i + 1}" : "LOCKED");
        }
    }

    public void OnLevelClick(int no)
    {
        ClickOnward();
        myLevel = no;
        OnNext();
    }

    public void OnNext()
    {
        ShowInterstitial();
        Settings.SetInt(Stored.CurrentLevel, myLevel);
        LoadGameplay();
        Report("LevelSeletionEnd");
    }
}
