namespace Engine;

/// <summary>Layout, drawing order and hit tests of the user interface.</summary>
public static partial class UISystem
{
    static readonly List<Canvas> canvases = new();
    static readonly List<Layout> layouts = new();

    /// <summary>The canvases of this frame, lowest first.</summary>
    public static IReadOnlyList<Canvas> Canvases => canvases;

    internal static void BeginFrame()
    {
        FindCanvases();
        foreach (var canvas in canvases) canvas.Fit();
        ReadPointers();
        ReadFocusKeys();
    }

    internal static void EndFrame()
    {
        FindCanvases();
        foreach (var canvas in canvases)
        {
            canvas.Fit();
            Settle(canvas.Transform, false);
            Draw(canvas);
        }
    }

    internal static void Clear()
    {
        canvases.Clear();
        pointers.Clear();
        selected = null;
    }

    static void FindCanvases()
    {
        SceneObject.FindComponents(canvases);
        canvases.RemoveAll(static canvas => !canvas.Enabled || !canvas.IsRoot);
        // a stable sort: equal orders stay as they are in the scene
        for (var i = 1; i < canvases.Count; i++)
            for (var j = i; j > 0 && canvases[j - 1].SortOrder > canvases[j].SortOrder; j--)
                (canvases[j - 1], canvases[j]) = (canvases[j], canvases[j - 1]);
    }

    // ---- layout

    /// <summary>Settles positions now instead of before drawing.</summary>
    public static void Rebuild(Transform under)
    {
        if (under) Settle(under, true);
    }

    /// <summary>Inner layouts first: an outer one needs their sizes.</summary>
    static void Settle(Transform under, bool now)
    {
        layouts.Clear();
        under.SceneObject.GetComponentsInChildren(layouts);
        for (var i = layouts.Count - 1; i >= 0; i--) layouts[i].Settle(now);
        foreach (var view in under.GetComponentsInChildren<ScrollView>()) view.Settle();
    }

    // ---- drawing

    static void Draw(Canvas canvas)
    {
        var list = canvas.DrawList;
        list.Clear();
        if (!Matrix4x4.Invert(canvas.Transform.LocalToWorld, out var toCanvas)) return;
        Dropdown open = null;
        Draw(canvas.Transform, list, toCanvas, 1, ref open);
        if (open is not null) open.DrawList(list, open.Transform.LocalToWorld * toCanvas);
    }

    static void Draw(Transform element, UIDrawList list, in Matrix4x4 toCanvas, float opacity, ref Dropdown open)
    {
        var thing = element.SceneObject;
        if (!thing.ActiveSelf) return;
        var place = element.LocalToWorld * toCanvas;
        var masked = false;
        var below = 1f; // what is written on a control that cannot be used is pale too
        foreach (var component in thing.ComponentList)
        {
            if (!component.Enabled || component.Destroyed) continue;
            switch (component)
            {
                case CanvasGroup group:
                    opacity *= Maths.Clamp01(group.Opacity);
                    break;
                case Mask mask:
                    var rect = ((RectTransform)element).Rect;
                    Vector2 a = Flat(Vector3.Transform(new(rect.X, rect.Y, 0), place)), b = Flat(Vector3.Transform(new(rect.X + rect.Width, rect.Y + rect.Height, 0), place));
                    list.PushClip(Vector2.Min(a, b), Vector2.Max(a, b), mask.Round);
                    masked = true;
                    break;
                case Graphic graphic when opacity > 0:
                    graphic.Draw(list, place, opacity);
                    if (graphic is Control { CanBeUsed: false }) below *= Theme.DisabledOpacity;
                    if (graphic is Dropdown { IsOpen: true } dropdown) open = dropdown;
                    break;
            }
        }
        for (var i = 0; i < element.ChildCount; i++) Draw(element.GetChild(i), list, toCanvas, opacity * below, ref open);
        if (masked) list.PopClip();
    }

    static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    // ---- what lies under a point

    /// <summary>Every element under a screen position that pointers can see, front to back.</summary>
    public static List<SceneObject> ElementsAt(Vector2 pixel)
    {
        var found = new List<SceneObject>();
        FindCanvases();
        for (var i = canvases.Count - 1; i >= 0; i--) Collect(canvases[i].Transform, canvases[i], pixel, found);
        return found;
    }

    static void Collect(Transform element, Canvas canvas, Vector2 pixel, List<SceneObject> found)
    {
        var thing = element.SceneObject;
        if (!thing.ActiveSelf) return;
        if (thing.GetComponent<CanvasGroup>() is { Enabled: true, BlocksPointer: false }) return;
        var isInside = element is RectTransform rect && Contains(rect, canvas, pixel);
        if (!isInside && thing.GetComponent<Mask>() is { Enabled: true }) return;
        for (var i = element.ChildCount - 1; i >= 0; i--) Collect(element.GetChild(i), canvas, pixel, found);
        if (!isInside) return;
        foreach (var component in thing.ComponentList)
        {
            if (component is not Graphic { PointerTarget: true, Enabled: true }) continue;
            found.Add(thing);
            return;
        }
    }

    static bool Contains(RectTransform element, Canvas canvas, Vector2 pixel)
    {
        if (element.SceneObject == canvas.SceneObject && canvas.Mode != CanvasMode.World) return true;
        var point = PointOn(element, pixel);
        return element.Rect.Contains(point) || element.GetComponent<Dropdown>() is { IsOpen: true } list && list.OptionAt(point) >= 0;
    }

    /// <summary>A screen position in an element's own space; far away when the camera does not see the element's plane there.</summary>
    public static Vector2 PointOn(RectTransform element, Vector2 pixel)
    {
        var canvas = CanvasOf(element);
        if (!canvas || canvas.Mode != CanvasMode.World) return Flat(element.InverseTransformPoint(new(pixel, element.Position.Z)));
        var camera = canvas.Camera ? canvas.Camera : Camera.Main;
        var nowhere = new Vector2(float.MaxValue);
        if (!camera) return nowhere;
        var ray = camera.ScreenRay(pixel);
        var normal = element.Forward;
        var slope = Vector3.Dot(ray.Direction, normal);
        if (MathF.Abs(slope) < 1e-6f) return nowhere;
        var distance = Vector3.Dot(element.Position - ray.Origin, normal) / slope;
        return distance < 0 ? nowhere : Flat(element.InverseTransformPoint(ray.At(distance)));
    }

    public static Canvas CanvasOf(Transform element)
    {
        Canvas top = null;
        for (var at = element; at is not null; at = at.ParentOrNull)
            if (at.SceneObject.GetComponent<Canvas>() is { } canvas) top = canvas;
        return top;
    }

    internal static float PixelsPerUnit(Transform element) => CanvasOf(element) is { } canvas ? MathF.Max(0.01f, canvas.ScaleFactor) : 1;

    internal static bool GroupAllows(Transform element)
    {
        for (var at = element; at is not null; at = at.ParentOrNull)
            if (at.SceneObject.GetComponent<CanvasGroup>() is { Enabled: true, Interactable: false }) return false;
        return true;
    }
}
