namespace Zelmar;

/// <summary>The dot of a laser sight, as an icon on the screen.</summary>
public class laserDotOnScreenSystem : Component
{
    public bool laserDotEnabled = true;
    public bool laserDotActive;
    public SceneObject laserDotIcon;
    public Camera mainCamera;
    public playerCamera mainPlayerCamera;

    public void setLasetDotIconActiveState(bool state)
    {
        if (!laserDotEnabled) return;
        if (state && !mainCamera) mainCamera = mainPlayerCamera.getMainCamera();
        laserDotIcon.showIfThere(laserDotActive = state);
    }

    public void updateLaserDotPosition(Vector3 hitPoint)
    {
        if (!laserDotActive) return;
        laserDotIcon.SetActive(mainCamera.WorldToViewport(hitPoint) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 });
        laserDotIcon.Transform.Position = mainCamera.WorldToScreen(hitPoint) with { Z = 0 };
    }
}
