/*
 * Holds the screen for a dead character, gives it back when he gets up, and loads another scene
 * for a restart or the home menu. death and getUp are a pair around dead, which also blocks
 * pause(). Both ways to another scene check its index first and then go through leaveFor, which
 * resets time and sound before loading.
 */
namespace Zelmar;

/// <summary>Dying, getting up, and leaving the scene.</summary>
public partial class menuPause
{
    public int sceneNumberForHomeMenu;
    public bool saveGameAutomaticallyOnReturnToHome;
    public bool useCustomSceneIndexOnRestartGame;
    public int customSceneIndexOnRestartGame;

    // ---- the loading screen

    public bool useLoadScreen;
    public int loadScreenScene = 1;
    public bool useLastSceneIndexAsLoadScreen = true;
    public string sceneToLoadAsyncPrefsName = "SceneToLoadAsync";
    public bool checkLoadingScreenSceneConfigured = true;
    public string loadingScreenSceneName = "Loading Screen Scene";

    public void death()
    {
        if (dead) return;
        // while the character is dead, nothing could close them
        closeIngameMenus();
        // pause() toggles and returns at once for a dead character, so it has to end the pause
        // before dead is set.
        if (gamePaused) pause();

        dead = true;
        if (activateDeathMenuWhenPlayeDies) openOrClosePauseMenuByName(mainDeathMenuName, true);
        // Without a death menu the cursor is left out, and only the view and the touch buttons are
        // held.
        holds.take(theDefeat, activateDeathMenuWhenPlayeDies ? screen : screen & ~characterHold.hold.cursor);
    }

    public void getUp()
    {
        if (!dead) return;
        dead = false;
        openOrClosePauseMenuByName(mainDeathMenuName, false);
        holdScreen(theDefeat, false);
    }

    public void restart()
    {
        var index = useCustomSceneIndexOnRestartGame ? customSceneIndexOnRestartGame : getCurrentActiveSceneIndex();
        if (!sceneExists(index)) return;
        if (gamePaused) pause();
        leaveFor(index);
    }

    public void confirmGoToHomeMenu()
    {
        if (!sceneExists(sceneNumberForHomeMenu)) return;
        if (saveGameAutomaticallyOnReturnToHome && mainGameManager) mainGameManager.saveGameWhenReturningHomeMenu();
        leaveFor(sceneNumberForHomeMenu);
    }

    /// <summary>
    /// Valid are 0 to Scenes.Count - 1: of 3 scenes, index 3 is logged and refused.
    /// </summary>
    static bool sceneExists(int index)
    {
        if (index >= 0 && index < Scenes.Count) return true;
        Log.Warning($"WARNING: there is no scene with the index {index}");
        return false;
    }

    void leaveFor(int sceneIndex)
    {
        // Going home does not end a pause first, so this is what lifts its time scale and its
        // silence.
        restoreTimeAndSound();
        ZLM_Utils.loadScene(sceneIndex, useLoadScreen, loadScreenScene, sceneToLoadAsyncPrefsName,
            useLastSceneIndexAsLoadScreen, checkLoadingScreenSceneConfigured, loadingScreenSceneName);
    }

    public void confirmExit() => stopEditorOrGame();
    public void stopEditorOrGame() => Host.Quit();

    public static Scene getCurrentActiveScene() => Scenes.Current;
    public static int getCurrentActiveSceneIndex() => Scenes.Current.BuildIndex;

    public bool isLoadGameEnabled() => mainGameManager && mainGameManager.isLoadGameEnabled();

    public void saveGameInfoFromEditor(string saveInfoName)
    {
        if (mainGameManager) mainGameManager.saveGameInfoFromEditor(saveInfoName);
    }
}
