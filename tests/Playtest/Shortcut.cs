using Game.Content;
using Game.Shell;

namespace Playtest;

public static class Shortcut
{
    /// <summary>Past menus and intro, as for somebody who has played before and has just confirmed the objective.</summary>
    /// <param name="mode">One of <see cref="ModeSelection"/>'s.</param>
    /// <param name="wait">Lets that many seconds pass.</param>
    public static void IntoGame(int mode, int level, Action<float> wait)
    {
        ModeSelection.modeNumber = mode;
        Settings.SetInt(Stored.ConsentTaken, 1);
        Settings.SetInt(Stored.PlayedForFirst, 1);
        Settings.SetInt(Stored.FirstLanding, 2);
        Settings.SetInt(Stored.CurrentLevel, level - 1);
        if (!AdsInitializer.instance) Scenes.Load(SceneList.Consent);
        Scenes.Load(SceneList.Gameplay);
        wait(0.2f);
        CustomGameManager.instance.OnObjectiveOK();
        wait(0.2f);
    }
}
