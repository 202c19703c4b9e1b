namespace Game.Content;

/// <summary>Fingers and mouse on the places of a thing that is held before the eyes.</summary>
sealed class PressedPlaces : Component
{
    /// <summary>Pixels that a finger may wander and still press, not turn.</summary>
    const float Still = 12;

    public examineObjectSystem Thing;

    Vector2 landed;

    public static void AddTo(examineObjectSystem thing) => thing.SceneObject.AddComponent<PressedPlaces>().Thing = thing;

    protected override void OnFrame()
    {
        if (!Thing.usingDevice) return;
        foreach (var touch in touchJoystick.getTouches())
        {
            if (touch.Phase == TouchPhase.Began) landed = touch.Position;
            else if (touch.Phase == TouchPhase.Ended && Vector2.Distance(landed, touch.Position) < Still) Press(touch.Position);
        }
    }

    void Press(Vector2 pixel)
    {
        var camera = Thing.electronicDeviceManager.currentPlayer.GetComponent<usingDevicesSystem>().getExaminateDevicesCamera();
        var ray = camera.ScreenRay(pixel);
        if (Physics.Raycast(ray.Origin, ray.Direction, out var hit, camera.FarPlane, camera.CullingMask, hitTriggers: false))
            Thing.checkExaminePlaceInfo(hit.Collider.Transform);
    }
}
