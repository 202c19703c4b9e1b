namespace Game.Content;

/// <summary>The scene through which the framework changes from one to another; it has stored where to.</summary>
static class LoadingScene
{
    public static void Build()
    {
        Backdrop.AddPlainCamera();
        var screen = LoadingScreen.Make();
        screen.Panel.SetActive(true);
        var way = screen.Panel.AddComponent<ZLMLoadingScreenSystem>();
        way.fill = screen.Filler;
        way.percentegeText = screen.Percent;
        way.useTextLoad = way.useSliderLoad = way.showDebugPrint = false;
        way.loadScreenProgressLerpSpeed = 150;
        way.activateChangeOfSceneOnAnyKeyPressDownEnabled = false; // the next scene is only made once the bar is full

        // whoever comes here without a goal goes home
        way.activateLoadOnStart = !Settings.Has(way.sceneToLoadAsyncPrefsName);
        way.currentSceneIndexToLoad = Scenes.IndexOf(SceneList.Menu);
    }
}
