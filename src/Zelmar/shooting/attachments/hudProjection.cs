namespace Zelmar;

/// <summary>Puts elements of the HUD over points of the world, on either kind of canvas.</summary>
readonly record struct hudProjection(Camera camera, bool usingScreenSpaceCamera, Vector2 mainCanvasSizeDelta)
{
    /// <summary>The very edge does not count.</summary>
    public bool isOnScreen(Vector3 point) => camera.WorldToViewport(point) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };

    /// <param name="frame">Has its pivot in the middle of the canvas.</param>
    public void put(Transform element, Vector3 point, Transform frame)
    {
        var fromMiddle = (camera.WorldToViewport(point).AsVector2() - new Vector2(0.5f)) * mainCanvasSizeDelta;
        element.Position = usingScreenSpaceCamera ? frame.TransformPoint(new(fromMiddle, 0)) : camera.WorldToScreen(point) with { Z = 0 };
    }
}
