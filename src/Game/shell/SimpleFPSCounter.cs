/*
 * Keeps a smoothed frame time and writes it in milliseconds and frames per second while active;
 * OnEnable switches the counter on and OnStart then applies the configured choice.
 */
using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>Shows how long a picture takes, and how many that makes in a second.</summary>
public sealed class SimpleFPSCounter : Component
{
    public bool fpsCounterEnabled = true;
    public Text fpsText;

    float deltaTime;
    bool fpsCounterActive;

    protected override void OnEnable() => enableOrDisableFPSCounter(true);
    protected override void OnStart() => enableOrDisableFPSCounter(fpsCounterEnabled);

    public void enableOrDisableFPSCounter(bool state)
    {
        if (state == fpsCounterActive) return;
        fpsCounterActive = state;
        if (fpsText) fpsText.SceneObject.SetActive(state);
    }

    protected override void OnFrame()
    {
        if (!fpsCounterActive) return;
        // Moves a tenth of the way to the newest value: from 0, steady 20 ms frames give 2 ms,
        // then 3.8 ms.
        deltaTime += (Time.SincePicture - deltaTime) * 0.1f;
        if (deltaTime > 0) Write(fpsText, $"{deltaTime * 1000:0.0} ms ({1 / deltaTime:0.})");
    }
}
