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
        SeeWhichHand();
        ReadPointers();
        Guard.Run(null, static _ => ReadFocusKeys()); // a press calls whatever listens to the control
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

    static UISystem() => Host.ResetWithWorld(Clear);

    internal static void Clear()
    {
        canvases.Clear();
        standing.Clear();
        pointers.Clear();
        ClearFocus();
        Wording.Translator = null;
    }

    static void FindCanvases()
    {
        SceneObject.FindComponents(canvases);
        canvases.RemoveAll(static canvas => !canvas.Enabled || !canvas.IsRoot);
        // what lies on the screen lies above all that stands in the world
        canvases.SortStably(static (one, other) => (one.Mode != CanvasMode.World, one.SortOrder)
            .CompareTo((other.Mode != CanvasMode.World, other.SortOrder)));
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
        // whoever hears of a moved bar may have something rebuilt meanwhile
        var views = spareViews ?? new();
        spareViews = null;
        under.SceneObject.GetComponentsInChildren(views);
        foreach (var view in views) view.Settle();
        views.Clear();
        spareViews = views;
    }

    static List<ScrollView> spareViews;

    // ---- drawing

    static void Draw(Canvas canvas)
    {
        var list = canvas.DrawList;
        list.Clear();
        if (!Matrix4x4.Invert(canvas.Transform.LocalToWorld, out var toCanvas)) return;
        Draw(canvas.Transform, list, toCanvas, 1);
        if (IsWalked && Selected?.GetComponent<Control>() is { IsActiveAndEnabled: true } focus && CanvasOf(focus.Transform) == canvas)
            focus.DrawRing(list, focus.Transform.LocalToWorld * toCanvas);
        if (OpenList && CanvasOf(OpenList.Transform) == canvas) OpenList.DrawList(list, OpenList.Transform.LocalToWorld * toCanvas);
    }

    static void Draw(Transform element, UIDrawList list, in Matrix4x4 toCanvas, float opacity)
    {
        var thing = element.SceneObject;
        if (!thing.ActiveSelf) return;
        var place = element.LocalToWorld * toCanvas;
        if (thing.GetComponent<CanvasGroup>() is { Enabled: true } group) opacity *= Maths.Clamp01(group.Opacity);
        var masked = false;
        var below = 1f; // what is written on a control that cannot be used is pale too
        foreach (var component in thing.ComponentList)
        {
            if (!component.Enabled || component.Destroyed) continue;
            switch (component)
            {
                case Mask mask:
                    var rect = ((RectTransform)element).Rect;
                    Vector2 a = Flat(Vector3.Transform(new(rect.X, rect.Y, 0), place)),
                        b = Flat(Vector3.Transform(new(rect.X + rect.Width, rect.Y + rect.Height, 0), place));
                    list.PushClip(Vector2.Min(a, b), Vector2.Max(a, b), mask.Round);
                    masked = true;
                    break;
                case Graphic graphic when opacity > 0:
                    graphic.Draw(list, place, opacity);
                    if (graphic is Control { CanBeUsed: false }) below *= Theme.DisabledOpacity;
                    break;
            }
        }
        for (var i = 0; i < element.ChildCount; i++) Draw(element.GetChild(i), list, toCanvas, opacity * below);
        if (masked) list.PopClip();
    }

    static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    // ---- what lies under a point

    /// <summary>Every element under a screen position that pointers can see, front to back.</summary>
    public static List<SceneObject> ElementsAt(Vector2 pixel)
    {
        var found = new List<SceneObject>();
        ElementsAt(pixel, found);
        return found;
    }

    /// <summary>The same into a list of the caller's, which is emptied first: for asking in every frame.</summary>
    public static void ElementsAt(Vector2 pixel, List<SceneObject> found)
    {
        found.Clear();
        Gather(pixel, [], found);
    }

    /// <summary>
    /// The same together with the solid things in the world that lie there, as a camera sees them; none: the main one.
    /// </summary>
    public static List<SceneObject> EverythingAt(Vector2 pixel, Camera camera = null)
    {
        if (!camera) camera = Camera.Main;
        if (!camera) return ElementsAt(pixel);
        var ray = camera.ScreenRay(pixel);
        var found = new List<SceneObject>();
        Gather(pixel, Physics.RaycastAll(ray.Origin, ray.Direction, camera.FarPlane, camera.CullingMask & LayerMask.Raycast,
            hitTriggers: false), found);
        return found;
    }

    /// <summary>Front to back: elements, and the given things among those that stand in the world.</summary>
    static void Gather(Vector2 pixel, ReadOnlySpan<RaycastHit> things, List<SceneObject> found)
    {
        FindCanvases();
        if (OpenList && OpenList.OptionAt(PointOn(OpenList.RectTransform, pixel)) >= 0) found.Add(OpenList.SceneObject);
        var inWorld = canvases.Count;
        while (inWorld > 0 && canvases[inWorld - 1].Mode != CanvasMode.World)
            Collect(canvases[--inWorld].Transform, canvases[inWorld], pixel, found);

        SortByDistance(inWorld, pixel);
        foreach (var (distance, canvas) in standing)
        {
            for (; things.Length > 0 && things[0].Distance < distance; things = things[1..]) found.Add(things[0].Collider.SceneObject);
            Collect(canvas.Transform, canvas, pixel, found);
        }
        foreach (var thing in things) found.Add(thing.Collider.SceneObject);
    }

    /// <summary>The canvases in the world, nearest first, and how far away each is under the pixel that was asked for last.</summary>
    static readonly List<(float Distance, Canvas Canvas)> standing = new();

    /// <summary>Those are the first so many.</summary>
    static void SortByDistance(int count, Vector2 pixel)
    {
        standing.Clear();
        for (var i = 0; i < count; i++) standing.Add((DistanceTo(canvases[i].RectTransform, canvases[i], pixel), canvases[i]));
        standing.SortStably(static (one, other) => one.Distance.CompareTo(other.Distance));
    }

    static void Collect(Transform element, Canvas canvas, Vector2 pixel, List<SceneObject> found)
    {
        var thing = element.SceneObject;
        if (!thing.ActiveSelf) return;
        if (thing.GetComponent<CanvasGroup>() is { Enabled: true, BlocksPointer: false }) return;
        var isInside = element is RectTransform rect && Contains(rect, canvas, pixel);
        if (thing.GetComponent<Mask>() is { Enabled: true } mask && !(isInside && mask.Shows(PointOn((RectTransform)element, pixel))))
            return;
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
        return element.Rect.Contains(PointOn(element, pixel));
    }

    /// <summary>A screen position in an element's own space; far away when the camera does not see the element's plane there.</summary>
    public static Vector2 PointOn(RectTransform element, Vector2 pixel)
    {
        var canvas = CanvasOf(element);
        var distance = DistanceTo(element, canvas, pixel);
        return float.IsFinite(distance) ? Flat(element.InverseTransformPoint(Through(canvas, pixel).At(distance))) : new(float.MaxValue);
    }

    /// <summary>
    /// The line of sight through a pixel: straight into the screen, or from the eye of the camera that a canvas in the world is clicked
    /// through.
    /// </summary>
    static Ray Through(Canvas canvas, Vector2 pixel)
    {
        if (!canvas || canvas.Mode != CanvasMode.World) return new(new(pixel, 0), Vector3.UnitZ);
        var camera = canvas.Camera ? canvas.Camera : Camera.Main;
        return camera ? camera.ScreenRay(pixel) : default;
    }

    /// <summary>How far along that line an element's plane is met, tilted ones included; infinite when it is not.</summary>
    static float DistanceTo(RectTransform element, Canvas canvas, Vector2 pixel)
    {
        var ray = Through(canvas, pixel);
        var normal = element.Forward;
        var slope = Vector3.Dot(ray.Direction, normal);
        if (MathF.Abs(slope) < 1e-6f) return float.PositiveInfinity;
        var distance = Vector3.Dot(element.Position - ray.Origin, normal) / slope;
        return distance < 0 && canvas && canvas.Mode == CanvasMode.World ? float.PositiveInfinity : distance;
    }

    /// <summary>The outermost one above an element; none for one that is on no canvas.</summary>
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
