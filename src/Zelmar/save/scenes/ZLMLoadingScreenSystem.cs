namespace Zelmar;

/// <summary>Shows the way to the next scene while it loads.</summary>
public class ZLMLoadingScreenSystem : Component
{
    const float fullPercentage = 100;

    public int currentSceneIndexToLoad;
    /// <summary>It loads that scene; otherwise the one that was stored.</summary>
    public bool activateLoadOnStart;
    public string sceneToLoadAsyncPrefsName = "SceneToLoadAsync";

    /// <summary>Percent per second of physics time.</summary>
    public float loadScreenProgressLerpSpeed = 10;
    public bool useFakeLoadProgress;
    public float fakeLoadSpeed;

    // ---- what lets him in

    public bool activateChangeOfSceneOnAnyKeyPressDownEnabled = true;
    public bool ignoreKeyPressedActive;
    public bool ignoreMousePressed;

    // ---- what shows it

    public bool useCircleImageLoad = true;
    public bool useSliderLoad = true;
    public bool useTextLoad = true;
    public bool useTextPercentageLoad = true;
    public Image fill;
    public Slider mainSlider;
    public Text mainLoadingText;
    public Text percentegeText;

    public bool showDebugPrint = true;
    public bool useEventOnLoadComplete;
    public EventList eventOnLoadComplete = new();

    /// <summary>The bar is full.</summary>
    public bool sceneLoaded;
    public bool keyPressed;
    public float currentProgressPercentage;

    protected override void OnStart()
    {
        if (!activateLoadOnStart)
        {
            if (!Settings.Has(sceneToLoadAsyncPrefsName)) return;
            currentSceneIndexToLoad = Settings.GetInt(sceneToLoadAsyncPrefsName);
            Settings.Delete(sceneToLoadAsyncPrefsName);
        }
        activateSceneLoad();
    }

    public void activateSceneLoad()
    {
        if (currentSceneIndexToLoad >= 0 && currentSceneIndexToLoad < Scenes.Count) StartRoutine(load());
    }

    public void setKeyPressedState(bool state) => keyPressed = state;

    IEnumerator load()
    {
        const float ready = 0.9f; // loaded, and waiting to be let in
        sceneLoaded = false;
        menuPause.setCursorVisibleState(true);
        menuPause.setCursorLockState(false);
        if (showDebugPrint) Log.Write($"Scene Index To Load Async {currentSceneIndexToLoad}");

        var scene = Scenes.LoadInBackground(currentSceneIndexToLoad);
        scene.AllowActivation = false;
        float shown = 0, invented = 0;
        currentProgressPercentage = 0;
        write(mainLoadingText, useTextLoad, "Loading... ");
        do
        {
            yield return null;
            if (scene.Progress >= ready || useFakeLoadProgress) invented += Time.PhysicsStep * fakeLoadSpeed;
            // the engine's last tenth is the building of the scene, which waits for this screen
            var progress = scene.Progress >= ready ? 1 : Maths.Clamp01(scene.Progress + invented);
            currentProgressPercentage = progress * fullPercentage;
            shown = Maths.MoveTowards(shown, currentProgressPercentage, Time.PhysicsStep * loadScreenProgressLerpSpeed);
            show(shown);
        }
        while (scene.Progress < ready || shown < fullPercentage);

        sceneLoaded = true;
        write(mainLoadingText, useTextLoad, "Click anywhere to start.");
        if (useEventOnLoadComplete) eventOnLoadComplete.Invoke();
        while (!keyPressed) yield return null;
        scene.AllowActivation = true;
    }

    void show(float percentage)
    {
        if (useCircleImageLoad && fill) fill.FillAmount = percentage / fullPercentage;
        if (useSliderLoad && mainSlider) mainSlider.Value = percentage;
        write(percentegeText, useTextPercentageLoad, $"{(int)percentage} %");
    }

    static void write(Text text, bool used, string content)
    {
        if (used && text) text.Content = content;
    }

    protected override void OnFrame()
    {
        if (!sceneLoaded) return;
        if (!activateChangeOfSceneOnAnyKeyPressDownEnabled) keyPressed = true;
        else if (!ignoreKeyPressedActive && isAnythingPressed() && !(ignoreMousePressed && isMouseHeld())) keyPressed = true;
    }

    static bool isAnythingPressed() => Devices.AnyKeyDown || Devices.Touches.Any(static touch => touch.Phase == TouchPhase.Began);
    static bool isMouseHeld() => Devices.IsHeld(Key.Mouse0) || Devices.IsHeld(Key.Mouse1) || Devices.IsHeld(Key.Mouse2);
}
