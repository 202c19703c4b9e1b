namespace Game.Shell;

/// <summary>What all of the shell's screens do. A sound, an advertisement or an object that is not there is passed over.</summary>
static class ScreenActs
{
    public static void Show(SceneObject thing, bool shown = true)
    {
        if (thing) thing.SetActive(shown);
    }

    public static void Hide(SceneObject thing) => Show(thing, shown: false);

    public static void Show(SceneObject[] things, bool shown = true)
    {
        foreach (var thing in things) Show(thing, shown);
    }

    public static void Hide(SceneObject[] things) => Show(things, shown: false);

    public static void Write(Text text, string content)
    {
        if (text) text.Content = content;
    }

    public static void Sound(Action<AudioHandler_Script> play)
    {
        if (AudioHandler_Script.instance) play(AudioHandler_Script.instance);
    }

    public static void Click() => Sound(static sounds => sounds.NormalClick());
    public static void ClickOnward() => Sound(static sounds => sounds.ProgressionClick());

    public static void ShowInterstitial()
    {
        if (AdsInitializer.instance) AdsInitializer.instance.ShowInterstitialAd();
    }

    public static void Report(string designEvent)
    {
        if (Stored.IsOn(Stored.ConsentGiven)) Services.Analytics.Design(designEvent);
    }

    public static void Report(Progress status, string name)
    {
        if (Stored.IsOn(Stored.ConsentGiven)) Services.Analytics.Progression(status, name);
    }

    public static void LoadNextScene() => Scenes.Load(Scenes.Current.BuildIndex + 1);

    /// <summary>
    /// A routine: the bar takes its hundred steps however fast the scene is there, and then lets it in. Whoever has stopped the game's
    /// time doesn't stop it.
    /// </summary>
    public static IEnumerator FillLoadingBar(SceneLoad load, Image filler, Text percentText, string percentSign, float stepSeconds)
    {
        load.AllowActivation = false;
        for (var percent = 0; percent < 100; percent++)
        {
            if (filler) filler.FillAmount = percent / 100f;
            Write(percentText, $"LOADING...{percent}{percentSign}");
            load.AllowActivation = percent >= 99;
            yield return Wait.RealSeconds(stepSeconds);
        }
        yield return Wait.Until(() => load.IsDone);
    }
}
