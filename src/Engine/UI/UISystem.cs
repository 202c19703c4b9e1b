namespace Engine;

/// <summary>Layout, pointer events and focus of the user interface.</summary>
public static partial class UISystem
{
    /// <summary>The element that gamepad and keys act on.</summary>
    public static SceneObject Selected { get; set; }

    /// <summary>Everything under a screen position, front to back.</summary>
    public static List<SceneObject> ElementsAt(Vector2 pixel) => new();

    /// <summary>Settles positions now instead of before drawing.</summary>
    public static void Rebuild(RectTransform under) { }

    internal static void BeginFrame() { }
    internal static void EndFrame() { }
    internal static void Clear() { }
}

/// <summary>A rectangle of the user interface, placed between its anchors.</summary>
public sealed partial class RectTransform : Transform
{
    [SceneData] Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), anchoredPosition, sizeDelta = new(100);

    public Vector2 AnchorMin { get => anchorMin; set { anchorMin = value; } }
    public Vector2 AnchorMax { get => anchorMax; set { anchorMax = value; } }
    public Vector2 Pivot { get => pivot; set { pivot = value; } }
    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set { anchoredPosition = value; } }
    /// <summary>The size, less the distance between the anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set { sizeDelta = value; } }
    /// <summary>As laid out, own coordinates.</summary>
    public Rect Rect => new(0, 0, sizeDelta.X, sizeDelta.Y);
}

/// <summary>The root of a piece of interface.</summary>
public sealed partial class Canvas : Component
{
    public CanvasMode Mode;
    public Camera Camera;
    public int SortOrder;
    /// <summary>The size the layout was made for; it is scaled to the screen. Zero: pixels.</summary>
    public Vector2 ReferenceResolution;
    /// <summary>0 follows the width, 1 the height.</summary>
    public float MatchHeight = 0.5f;
}

/// <summary>Overlay: positions are pixels. Camera: in front of one camera. World: stands in the scene.</summary>
public enum CanvasMode { Overlay, Camera, World }

/// <summary>Opacity and touchability of a whole tree.</summary>
public sealed class CanvasGroup : Component
{
    public float Opacity = 1;
    public bool Interactable = true, BlocksPointer = true;
}

/// <summary>Something drawn.</summary>
public abstract partial class Graphic : Component
{
    public Color Color = Color.White;
    /// <summary>Seen by pointers.</summary>
    public bool PointerTarget = true;
}

public sealed partial class Text : Graphic
{
    public string Content = "";
    public int FontSize = 24;
    public bool Bold, RichText = true, Wrap = true;
    public TextAnchor Anchor = TextAnchor.MiddleCentre;
}

public enum TextAnchor { UpperLeft, UpperCentre, UpperRight, MiddleLeft, MiddleCentre, MiddleRight, LowerLeft, LowerCentre, LowerRight }

public sealed partial class Image : Graphic
{
    public Texture Sprite;
    public ImageFill Fill;
    /// <summary>0 to 1.</summary>
    public float FillAmount = 1;
    public bool PreserveAspect;
}

public enum ImageFill { Whole, Horizontal, Vertical, Circle }

/// <summary>Shows any texture, also one that a camera draws.</summary>
public sealed partial class RawImage : Graphic
{
    public Texture Texture;
}

/// <summary>Something one can operate.</summary>
public abstract partial class Control : Component
{
    public bool Interactable = true;
}

public sealed partial class Button : Control
{
    public EventList OnClick = new();
}

public sealed partial class Slider : Control
{
    public EventList<float> OnChange = new();
    [SceneData] float value;
    public float MinValue, MaxValue = 1;
    public float Value { get => value; set { var to = Math.Clamp(value, MinValue, Math.Max(MinValue, MaxValue)); if (to == this.value) return; this.value = to; OnChange.Invoke(to); } }
}

public sealed partial class Scrollbar : Control
{
    public EventList<float> OnChange = new();
    [SceneData] float value;
    /// <summary>0 to 1; 1 is the top.</summary>
    public float Value { get => value; set { var to = Maths.Clamp01(value); if (to == this.value) return; this.value = to; OnChange.Invoke(to); } }
    public float HandleSize = 0.2f;
}

public sealed partial class Toggle : Control
{
    public EventList<bool> OnChange = new();
    [SceneData] bool isOn;
    public bool IsOn { get => isOn; set { if (isOn == value) return; isOn = value; OnChange.Invoke(value); } }
}

public sealed partial class Dropdown : Control
{
    public EventList<int> OnChange = new();
    public List<string> Options = new();
    [SceneData] int value;
    public int Value { get => value; set { if (this.value == value) return; this.value = value; OnChange.Invoke(value); } }
}

public sealed partial class InputField : Control
{
    public EventList<string> OnChange = new();
    [SceneData] string text = "";
    public string Text { get => text; set { if (text == value) return; text = value; OnChange.Invoke(value); } }
}

/// <summary>A window onto a larger content.</summary>
public partial class ScrollView : Component
{
    public RectTransform Content;
    public Scrollbar VerticalBar, HorizontalBar;
    public bool Vertical = true, Horizontal;
    /// <summary>0 to 1; vertical 1 is the top. Right after the content changed, it holds from the next frame.</summary>
    public Vector2 NormalizedPosition { get; set; } = new(0, 1);
}

/// <summary>What a pointer does to an element, bound in scene data.</summary>
public sealed partial class PointerEvents : Component
{
    public EventList OnEnter = new(), OnExit = new(), OnPress = new(), OnRelease = new(), OnClick = new();
    public EventList<PointerEvent> OnDragBegin = new(), OnDrag = new(), OnDragEnd = new();
}

/// <summary>A finger, or the mouse as one.</summary>
public sealed class PointerEvent
{
    public int Finger;
    public Vector2 Position, Delta;
    public SceneObject Target;
}
