/*
 * Draws one chosen effect over a camera's picture and keeps events, the component's Enabled flag
 * and the extra cameras in step with it. Choosing moves currentCameraEffectIndex; showCurrent then
 * copies that entry's effect into currentCameraEffect, which is what drawing reads. Switching on
 * and off runs through setCameraEffectActiveState; selecting by name and stepping first ask
 * canUseCameraEffect. An extra system hands its own picture to extraRenderImage here, with the
 * main camera for its size.
 */
namespace Zelmar;

/// <summary>On a player's camera: a list of named effects, of which one is current. It is enabled only while that one is on.</summary>
public class cameraEffectSystem : Component
{
    /// <summary>
    /// False blocks switching and stepping, off as well as on, but drawing doesn't ask it: an
    /// effect that is on stays on.
    /// </summary>
    public bool cameraEffectEnabled = true;
    public bool renderEffectActive = true;
    public bool startWithCameraEffectActive;
    /// <summary>Nothing changes after the start.</summary>
    public bool cameraEffectChangeDisabled;

    public List<cameraEffectInfo> cameraEffectInfoList = new();
    public int currentCameraEffectIndex;
    public bool renderExtraCameras;
    public List<extraCameraEffectSystem> extraCameraEffectSystemList = new();
    /// <summary>The scene's main one when empty.</summary>
    public Camera mainCamera;

    public bool cameraEffectActive;
    public cameraEffect currentCameraEffect;

    public class cameraEffectInfo
    {
        public string Name = "";
        /// <summary>The one to come back to.</summary>
        public bool activeAsMainCameraEffect;
        public cameraEffect mainCameraEffect;
        public EventList eventToEnableEffect = new();
        public EventList eventToDisableEffect = new();
    }

    /// <summary>
    /// Set by the first switch that passes the guard when startWithCameraEffectActive is true.
    /// Until then cameraEffectChangeDisabled is overlooked, or the start itself would be refused.
    /// </summary>
    bool cameraEffectAtStartConfigured;

    /// <summary>
    /// Null for an empty list or an index outside it, which is why switching and stepping test it
    /// first.
    /// </summary>
    cameraEffectInfo current => cameraEffectInfoList.ElementAtOrDefault(currentCameraEffectIndex);

    protected override void OnStart()
    {
        if (startWithCameraEffectActive) setCameraEffectActiveState(true);
        else if (!cameraEffectActive) Enabled = false;
    }

    // ---- drawing

    protected override void OnImage(ImagePass pass)
    {
        if (!mainCamera) mainCamera = Camera.Main;
        extraRenderImage(pass, mainCamera);
    }

    public void extraRenderImage(ImagePass picture, Camera camera)
    {
        // Tests cameraEffectActive itself, since an extra camera calls in directly and isn't held
        // back by this component's Enabled.
        if (renderEffectActive && cameraEffectActive && camera && currentCameraEffect && currentCameraEffect.useRenderEffect)
            currentCameraEffect.renderEffect(picture, camera);
    }

    // ---- on and off

    public bool canUseCameraEffect() =>
        cameraEffectEnabled && (!cameraEffectChangeDisabled || startWithCameraEffectActive && !cameraEffectAtStartConfigured);

    public void setCameraEffectActiveState(bool state)
    {
        if (!canUseCameraEffect() || current == null) return;
        cameraEffectAtStartConfigured |= startWithCameraEffectActive;
        // Switching off moves the index to the last marked entry, if there is one, so a plain
        // switch-on later shows that and not whichever was on. With marks at 1 and 3 it lands on
        // 3.
        if (!state) selectMain(last: true);

        Enabled = cameraEffectActive = state;
        if (state) showCurrent();
        else current.eventToDisableEffect.Invoke();
        foreach (var extra in extraCameraEffectSystemList)
            if (renderExtraCameras && extra) extra.Enabled = cameraEffectActive;
    }

    void showCurrent()
    {
        currentCameraEffect = current.mainCameraEffect;
        current.eventToEnableEffect.Invoke();
    }

    public void enableOrDisableCameraEffectActive() => setCameraEffectActiveState(!cameraEffectActive);
    /// <summary>
    /// Leaves the index alone, so the next showCurrent puts the listed effect back.
    /// </summary>
    public void setCurrentCameraEffect(cameraEffect newCameraEffect) => currentCameraEffect = newCameraEffect;

    // ---- choosing

    public void setNextCameraEffect() => cycle(1);
    public void setPreviousCameraEffect() => cycle(-1);

    void cycle(int step)
    {
        if (!canUseCameraEffect() || current == null) return;
        current.eventToDisableEffect.Invoke();
        // Adding Count keeps the sum from going negative: with three entries, a step of -1 from 0
        // gives (0 - 1 + 3) % 3 = 2. An empty list doesn't get here, as current is null.
        currentCameraEffectIndex = (currentCameraEffectIndex + step + cameraEffectInfoList.Count) % cameraEffectInfoList.Count;
        showCurrent();
        if (!cameraEffectActive) setCameraEffectActiveState(true);
    }

    bool select(string cameraStateName)
    {
        // Of two entries with one name the first wins; a refusal leaves the index where it was.
        var index = cameraEffectInfoList.FindIndex(entry => entry.Name == cameraStateName);
        if (index < 0 || !canUseCameraEffect()) return false;
        currentCameraEffectIndex = index;
        return true;
    }

    public void setCameraEffectByName(string cameraStateName)
    {
        if (select(cameraStateName)) setCameraEffectActiveState(true);
    }

    // ---- the main effect

    public void setMainCameraEffectByName(string cameraStateName)
    {
        if (!select(cameraStateName)) return;
        // select has already moved current, so this marks that entry and clears the others.
        foreach (var entry in cameraEffectInfoList) entry.activeAsMainCameraEffect = entry == current;
        setCameraEffectActiveState(true);
    }

    public void disableMainCameraEffectActiveState(string cameraStateName)
    {
        if (!select(cameraStateName)) return;
        // Unmarked before switching off, because that step looks for a marked entry to return to
        // and could pick this one again.
        current.activeAsMainCameraEffect = false;
        setCameraEffectActiveState(false);
    }

    public void setIfCurrentCameraEffectRemainActive(bool state)
    {
        if (state) checkIfMainCameraEffectsAreActive();
        else if (cameraEffectActive) setCameraEffectActiveState(false);
    }

    public void checkIfMainCameraEffectsAreActive()
    {
        // Takes the first marked entry; with none, nothing changes and an effect that is on stays.
        if (canUseCameraEffect() && selectMain(last: false)) setCameraEffectActiveState(true);
    }

    /// <returns>False when there is none.</returns>
    bool selectMain(bool last)
    {
        static bool isMain(cameraEffectInfo entry) => entry.activeAsMainCameraEffect;
        var index = last ? cameraEffectInfoList.FindLastIndex(isMain) : cameraEffectInfoList.FindIndex(isMain);
        if (index < 0) return false;
        Log.Write($"main camera effect active {cameraEffectInfoList[index].Name}");
        currentCameraEffectIndex = index;
        return true;
    }

    public void inputSetNextCameraEffect() => setNextCameraEffect();
    public void inputSetPreviousCameraEffect() => setPreviousCameraEffect();
    public void inputEnableOrDisableCameraEffectActive() => enableOrDisableCameraEffectActive();
}

/// <summary>On a camera that draws over the main one: its picture gets the same effect, with cells of the same size.</summary>
public class extraCameraEffectSystem : Component
{
    public cameraEffectSystem maincameraEffectSystem;
    /// <summary>The scene's main one when empty.</summary>
    public Camera mainCamera;

    protected override void OnImage(ImagePass pass)
    {
        if (!mainCamera) mainCamera = Camera.Main;
        if (maincameraEffectSystem && mainCamera && mainCamera.Enabled) maincameraEffectSystem.extraRenderImage(pass, mainCamera);
    }
}
