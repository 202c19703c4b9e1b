namespace Game.Content;

/// <summary>The scene through which the framework changes from one to another; it has stored where to.</summary>
static class LoadingScene
{
    public static void Build()
    {
        Backdrop.AddPlainCamera();
        var screen = LoadingScreen.Make();
        screen.Panel.SetActive(true);
        var target = Settings.GetInt("SceneToLoadAsync", -1);
        var load = target >= 0 && target < Scenes.IndexOf(SceneList.Loading)
            ? Scenes.LoadInBackground(target)
            : Scenes.LoadInBackground(SceneList.Menu);
        screen.Panel.AddComponent<Loader>().Steps = () => ScreenActs.FillLoadingBar(load, screen.Filler, screen.Percent, " %", 0.005f);
    }

    sealed class Loader : Component
    {
        public Func<IEnumerator> Steps;

        protected override void OnStart() => StartRoutine(Steps());
    }
}
