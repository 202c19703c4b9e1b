namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>
    /// Loads a scene of the build list, by way of the loading screen when that is wanted and there is one. The loading
    /// screen finds its target in the stored settings. A negative index loads nothing.
    /// </summary>
    public static void loadScene(int newSceneIndex, bool useLoadScreen, int loadScreenScene, string sceneToLoadAsyncPrefsName,
        bool useLastSceneIndexAsLoadScreen, bool checkLoadingScreenSceneConfigured, string loadingScreenSceneName)
    {
        var target = newSceneIndex;
        if (useLoadScreen)
        {
            var loadingScreen = useLastSceneIndexAsLoadScreen ? Scenes.Count - 1 : loadScreenScene;
            var found = getSceneNameFromIndex(loadingScreen);
            if (found != "" && (!checkLoadingScreenSceneConfigured || found == loadingScreenSceneName))
            {
                Settings.SetInt(sceneToLoadAsyncPrefsName, newSceneIndex);
                target = loadingScreen;
            }
        }
        if (target >= 0) Scenes.Load(target);
    }

    /// <summary>Empty for an index without a scene.</summary>
    public static string getSceneNameFromIndex(int sceneIndex) => Scenes.NameOf(sceneIndex);
}
