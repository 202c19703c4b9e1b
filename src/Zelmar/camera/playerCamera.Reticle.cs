/*
 * Decides which aiming mark is on screen: the camera's own reticle or one from the list of custom
 * reticles. Both ways in, checkUpdateReticleActiveState and the calls by name, end in
 * setExternalReticle, which keeps the two active flags opposite and lets updateReticleActive show
 * or hide the camera's reticle. The main camera reticle is switched separately and takes no part
 * in this. Canvas size and mode are only stored here and handed out.
 */
namespace Zelmar;

public partial class playerCamera
{
    public bool updateReticleActiveState;
    public bool useCameraReticleThirdPerson;
    public bool useCameraReticleFirstPerson;
    public SceneObject cameraReticleGameObject;
    public SceneObject mainCameraReticleGameObject;
    public RectTransform mainCustomReticleParent;
    public List<customReticleInfo> customReticleInfoList = new();
    public bool externalReticleCurrentlyActive;
    public bool cameraReticleCurrentlyActive;

    public Vector2 mainCanvasSizeDelta, halfMainCanvasSizeDelta;
    public bool usingScreenSpaceCamera;

    public class customReticleInfo
    {
        public string Name = "";
        public SceneObject customReticleObject;
        public bool isCurrentReticle;
    }

    static void show(SceneObject element, bool state)
    {
        // A missing object is passed over, and SetActive runs only on a real change.
        if (element && element.ActiveSelf != state) element.SetActive(state);
    }

    /// <summary>Weapons, powers and menus tell when their own reticle comes or goes.</summary>
    public void checkUpdateReticleActiveState(bool state)
    {
        if (updateReticleActiveState) setExternalReticle(state);
    }

    void setExternalReticle(bool state)
    {
        externalReticleCurrentlyActive = state;
        cameraReticleCurrentlyActive = !state;
        updateReticleActive();
    }

    public void updateReticleActive()
    {
        // With the switch off, the camera's reticle stays as it was, even though
        // setExternalReticle has already changed the flags.
        if (!updateReticleActiveState) return;
        var used = isCameraTypeFree() && (firstPersonActive ? useCameraReticleFirstPerson : useCameraReticleThirdPerson);
        show(cameraReticleGameObject, used && cameraReticleCurrentlyActive);
    }

    public void enableOrDisableMainCameraReticle(bool state) => show(mainCameraReticleGameObject, state);

    public void enableCustomReticle(string reticleName) => enableOrDisableCustomReticle(true, reticleName);
    public void disableCustomReticle(string reticleName) => enableOrDisableCustomReticle(false, reticleName);
    public void disableAllCustomReticle() => enableOrDisableCustomReticle(false, "");

    /// <summary>
    /// An unknown name returns before any reticle is switched, so the shown one and both flags
    /// stay. Disabling with an empty name skips the search, leaves chosen null and so clears the
    /// whole list.
    /// </summary>
    public void enableOrDisableCustomReticle(bool state, string reticleName)
    {
        if (state && mainCustomReticleParent && lookAtTargetIconRectTransform)
        {
            // With a free camera the reticles become siblings of the target icon; otherwise they
            // hang under it and move with it. The position is zeroed afterwards because it counts
            // from the new parent.
            mainCustomReticleParent.SetParent(isCameraTypeFree() ? lookAtTargetIconRectTransform.Parent : lookAtTargetIconRectTransform);
            mainCustomReticleParent.AnchoredPosition = Vector2.Zero;
        }

        customReticleInfo chosen = null;
        if (state || !string.IsNullOrEmpty(reticleName))
        {
            chosen = customReticleInfoList.Find(reticle => reticle.Name == reticleName);
            if (chosen == null) return;
            if (chosen.customReticleObject.ActiveSelf != state)
            {
                chosen.customReticleObject.SetActive(state);
                chosen.isCurrentReticle = true;
            }
        }
        // Runs for disabling too, so at most the chosen reticle is left active.
        foreach (var other in customReticleInfoList)
        {
            if (other == chosen || !other.customReticleObject.ActiveSelf) continue;
            other.customReticleObject.SetActive(false);
            other.isCurrentReticle = false;
        }
        setExternalReticle(state);
    }

    // ---- the canvas the reticles lie on

    public void setCanvasInfo(Vector2 newMainCanvasSizeDelta, bool newUsingScreenSpaceCamera, bool creatingCharactersOnEditor)
    {
        mainCanvasSizeDelta = newMainCanvasSizeDelta;
        halfMainCanvasSizeDelta = newMainCanvasSizeDelta * 0.5f;
        usingScreenSpaceCamera = newUsingScreenSpaceCamera;
    }

    public Vector2 getMainCanvasSizeDelta() => mainCanvasSizeDelta;
    public bool isUsingScreenSpaceCamera() => usingScreenSpaceCamera;
}
