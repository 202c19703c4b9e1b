namespace Zelmar;

/// <summary>A zone in which the level fixes the view.</summary>
public partial class lockedCameraSystem : Component
{
    /// <summary>One of its views.</summary>
    public partial class cameraAxis
    {
        // ---- locking on
        public bool useAimAssist = true;
        public bool canUseManualLockOn;
        public bool lookOnlyIfTargetOnScreen;
        public bool lookOnlyIfTargetVisible;
        public bool showCameraCursorWhenNotAiming;
    }
}

/// <summary>On the template of a locked view: tells the zone that makes one from it which part is which.</summary>
public class cameraAxisComponentsInfo : Component
{
    public lockedCameraSystem.cameraAxis cameraAxisInfo = new();
}
