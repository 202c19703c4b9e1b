namespace Zelmar;

/// <summary>What the parts of the HUD have in common: optional elements, and marks that sit over a point of the world.</summary>
public static class hudParts
{
    public static void show(SceneObject element, bool state)
    {
        if (element) element.SetActive(state);
    }

    public static void show(Component element, bool state)
    {
        if (element) element.SceneObject.SetActive(state);
    }

    /// <summary>By its opacity where it has a group for that, which is cheaper than switching it on and off.</summary>
    public static void show(SceneObject element, CanvasGroup group, bool state)
    {
        if (group) group.Opacity = state ? 1 : 0;
        else show(element, state);
    }

    /// <summary>A copy of a template in the middle of its new parent, neither turned nor scaled.</summary>
    public static SceneObject copyUnder(SceneObject template, Transform parent)
    {
        var copy = SceneObject.Instantiate(template, parent);
        copy.Transform.LocalScale = Vector3.One;
        copy.Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
        return copy;
    }

    // ---- from the world to the screen

    /// <summary>True when the point lies strictly inside the camera's picture. Pixels, with the depth as z.</summary>
    public static bool project(Camera camera, Vector3 point, out Vector3 screenPoint)
    {
        screenPoint = camera.WorldToScreen(point);
        return camera.WorldToViewport(point) is { Z: > 0, X: > 0 and < 1, Y: > 0 and < 1 };
    }

    /// <summary>Canvases measure their place in pixels, on the whole screen and on one player's part of it alike.</summary>
    public static void place(Transform mark, Vector3 screenPoint) => mark.Position = new(screenPoint.X, screenPoint.Y, 0);

    /// <summary>In pixels.</summary>
    public static Vector3 centerOf(Camera camera) => new(camera.Viewport.Centre * ZLM_Utils.getScreenResolution(), 0);

    /// <summary>From the middle. What lies behind the camera is projected to the other side, which is made up for.</summary>
    public static Vector3 wayTo(Camera camera, Vector3 screenPoint) => (screenPoint - centerOf(camera)) * (screenPoint.Z < 0 ? -1 : 1);

    /// <summary>How far a point is on its way from the middle to the edge of the picture, where that is 1.</summary>
    public static float shareOfWay(Camera camera, Vector3 way) =>
        2 * MathF.Max(MathF.Abs(way.X) / camera.PixelWidth, MathF.Abs(way.Y) / camera.PixelHeight);

    /// <summary>Where the way from the middle meets a frame inside the picture; the share is that of half the picture.</summary>
    public static Vector3 atEdge(Camera camera, Vector3 way, float share)
    {
        var bounds = new Vector2(camera.PixelWidth, camera.PixelHeight) / 2 * share;
        var (sin, cos) = MathF.SinCos(MathF.Atan2(way.Y, way.X));
        var reach = 1 / MathF.Max(MathF.Abs(cos) / MathF.Max(bounds.X, 1e-3f), MathF.Abs(sin) / MathF.Max(bounds.Y, 1e-3f));
        return centerOf(camera) + new Vector3(cos, sin, 0) * reach;
    }

    /// <summary>Where it is seen in this frame, between its last two physics steps.</summary>
    public static Vector3 drawnPosition(Transform thing) => DrawnPoses.Of(thing).Translation;

    // ---- finding things

    /// <summary>The scene's one; made when it isn't there yet.</summary>
    internal static T findManager<T>(string mainManagerName) where T : Component
    {
        var found = SceneObject.FindComponent<T>();
        if (found) return found;
        ZLM_Utils.instantiateMainManagerOnSceneWithType(mainManagerName, typeof(T));
        return SceneObject.FindComponent<T>();
    }

    /// <summary>The parent of one of a player's HUD groups, set up for their part of the screen.</summary>
    internal static Transform findGroup(SceneObject player, string mainPanelName)
    {
        var panel = ZLM_Utils.getHudElementParent(player, mainPanelName);
        if (!panel) return null;
        ZLM_Utils.updateCanvasValuesByPlayer(player, null, panel);
        return panel.Transform;
    }

    /// <summary>
    /// Puts the key of an action in place of the marker. The text is translated first: with a key in it, no table knows it.
    /// </summary>
    internal static string withKey(string text, string marker, playerInputManager playerInput, string actionName) =>
        playerInput && !string.IsNullOrEmpty(marker) && text != null && text.Contains(marker)
            ? Wording.Of(text).Replace(marker, playerInput.getButtonKey(actionName))
            : text;
}
