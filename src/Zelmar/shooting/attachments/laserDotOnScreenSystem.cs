/*
 * Keeps an icon on the screen over the point where a laser hits. setLasetDotIconActiveState shows
 * or hides the icon and, on showing, builds the projection that updateLaserDotPosition uses for
 * each new hit point, so the state must be set to true before positions have a visible effect.
 */
namespace Zelmar;

/// <summary>The dot of a laser sight, as an icon on the screen.</summary>
public class laserDotOnScreenSystem : Component
{
    public bool laserDotEnabled = true;
    public SceneObject laserDotIcon;
    public RectTransform laserDotIconRectTransform;
    public Camera mainCamera;
    public playerCamera mainPlayerCamera;

    public bool laserDotActive, targetOnScreen;
    /// <summary>In the world.</summary>
    public Vector3 currentIconPosition;

    hudProjection screen;

    public void setLasetDotIconActiveState(bool state)
    {
        if (!laserDotEnabled) return;
        laserDotActive = state;
        laserDotIcon.showIfThere(state);
        if (!state) return;
        if (!mainCamera) mainCamera = mainPlayerCamera.getMainCamera();
        // Built only when the dot goes on: a mainCamera assigned later is not used until the state
        // is set to true again.
        screen = new(mainCamera, mainPlayerCamera.usingScreenSpaceCamera, mainPlayerCamera.mainCanvasSizeDelta);
    }

    public void updateLaserDotPosition(Vector3 hitPoint)
    {
        currentIconPosition = hitPoint;
        if (!laserDotActive || !screen.camera) return;
        targetOnScreen = screen.isOnScreen(hitPoint);
        laserDotIcon.showIfThere(targetOnScreen);
        if (targetOnScreen) screen.put(laserDotIconRectTransform, hitPoint, frame: laserDotIconRectTransform.Parent);
    }
}
