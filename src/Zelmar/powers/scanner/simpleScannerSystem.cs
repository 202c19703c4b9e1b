/*
 * Swaps one camera's CullingMask between a regular and a scanner mask, with cameraActive holding
 * which of the two is in use. The toggle only negates that flag and leaves the change to
 * enableOrDisableCamera.
 */
namespace Zelmar;

/// <summary>Lets a camera see other layers for a while.</summary>
public class simpleScannerSystem : Component
{
    public bool simpleScannerCameraEnabled = true;
    public Camera mainCamera;
    public LayerMask regularLayerMask;
    public LayerMask scannerLayerMask;
    public bool useEventsOnCameraStateChange;
    public EventList eventOnCameraActive = new();
    public EventList eventOnCameraDeactivate = new();

    public bool cameraActive;

    public void toggleCameraEnabledState() => enableOrDisableCamera(!cameraActive);

    public void enableOrDisableCamera(bool state)
    {
        if (!simpleScannerCameraEnabled || state == cameraActive) return;
        cameraActive = state;
        // Listeners run before the mask is swapped, though cameraActive already tells the new
        // state.
        if (useEventsOnCameraStateChange) (state ? eventOnCameraActive : eventOnCameraDeactivate).Invoke();
        mainCamera.CullingMask = state ? scannerLayerMask : regularLayerMask;
    }
}
