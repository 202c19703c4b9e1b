using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>The title, while advertisements load: the bar is full long before the scene changes.</summary>
public sealed class Splash : Component
{
    public Image filler;
    /// <summary>For each of a hundred steps.</summary>
    public float stepSeconds = 0.1f;

    protected override void OnCreate()
    {
        if (AdsInitializer.instance) AdsInitializer.instance.LoadAds();
        StartRoutine(FillBar());
    }

    IEnumerator FillBar()
    {
        for (var step = 1; step <= 100; step++)
        {
            if (filler) filler.FillAmount = MathF.Min(1, step * 0.025f);
            yield return Wait.Seconds(stepSeconds);
        }
        LoadNextScene();
    }
}
