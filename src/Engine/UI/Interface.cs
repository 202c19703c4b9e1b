/*
 * Builds interface elements from code and gives them the colours and measures of Theme. Rectangle
 * makes the scene object below its parent, Element adds one component to it, and the public
 * methods set that component up and return it for the caller to adjust. Button and ScrollList go
 * further and put child elements inside. Nothing is kept here between calls.
 */
namespace Engine;

/// <summary>Makes ready elements in the game's look, for content code.</summary>
public static class Interface
{
    public static Canvas Canvas(string name, int sortOrder = 0, Transform parent = null)
    {
        var canvas = SceneObject.Rectangle(name, parent).AddComponent<Canvas>();
        canvas.SortOrder = sortOrder;
        canvas.ReferenceResolution = Theme.Resolution;
        canvas.Fit();
        return canvas;
    }

    /// <summary>
    /// A zero size counts as not given, so the rectangle then keeps the size it was created with.
    /// </summary>
    public static RectTransform Rectangle(string name, Transform parent, Vector2 size = default)
    {
        var made = (RectTransform)SceneObject.Rectangle(name, parent).Transform;
        if (size != default) made.SizeDelta = size;
        return made;
    }

    static T Element<T>(string name, Transform parent, Vector2 size)
        where T : Component, new() => Rectangle(name, parent, size).SceneObject.AddComponent<T>();

    /// <summary>A dark plate with a fine edge.</summary>
    public static Image Panel(string name, Transform parent, Vector2 size)
    {
        var panel = Element<Image>(name, parent, size);
        panel.Color = Theme.Panel;
        panel.Radius = Theme.Radius * 1.6f;
        // The outline is a second Image on the same object, so it shares the panel's rectangle and
        // follows it when resized. Only the plate stays a pointer target.
        var edge = panel.SceneObject.AddComponent<Image>();
        edge.Color = Theme.PanelEdge;
        edge.Radius = panel.Radius;
        edge.Border = Theme.Line;
        edge.PointerTarget = false;
        return panel;
    }

    public static Text Text(string content, Transform parent, Vector2 size, int fontSize = Theme.Body,
        TextAnchor anchor = TextAnchor.MiddleLeft)
    {
        var text = Element<Text>("Text", parent, size);
        text.Content = content;
        text.FontSize = fontSize;
        text.Anchor = anchor;
        text.Color = Theme.Ink;
        text.PointerTarget = false;
        return text;
    }

    /// <summary>
    /// The label also becomes the name of the scene object.
    /// </summary>
    public static Button Button(string label, Transform parent, Vector2 size, bool primary = false)
    {
        var button = Element<Button>(label, parent, size);
        button.Primary = primary;
        var text = Text(label, button.Transform, size, Theme.Body, TextAnchor.MiddleCentre);
        // Stretch replaces the anchors and size just given, so the label follows later changes of
        // the button's size: a button 200 wide leaves it 200 less Theme.Gap.
        text.RectTransform.Stretch(left: Theme.Gap / 2, right: Theme.Gap / 2);
        text.Color = primary ? Theme.AccentInk : Theme.Ink;
        text.Bold = primary;
        text.Shrinks = true;
        return button;
    }

    public static Slider Slider(string name, Transform parent, Vector2 size) => Element<Slider>(name, parent, size);
    public static Toggle Toggle(string name, Transform parent, Vector2 size) => Element<Toggle>(name, parent, size);
    public static InputField InputField(string name, Transform parent, Vector2 size) => Element<InputField>(name, parent, size);

    public static Dropdown Dropdown(string name, Transform parent, Vector2 size, params string[] options)
    {
        var list = Element<Dropdown>(name, parent, size);
        list.Options.AddRange(options);
        return list;
    }

    /// <summary>A window with a list in it that can be longer; rows go below its content.</summary>
    public static ScrollView ScrollList(string name, Transform parent, Vector2 size)
    {
        var view = Element<ScrollView>(name, parent, size);
        view.SceneObject.AddComponent<Mask>();
        // An Image with no opacity draws nothing but remains a pointer target, so the space
        // between rows can still be hit.
        view.SceneObject.AddComponent<Image>().Color = Color.Clear;
        view.Content = Rectangle("Content", view.Transform);
        // Anchored along the top edge with its pivot at the upper left, the content grows
        // downwards as ListLayout sets its height. Its width is the window's less Theme.Margin,
        // which stays free at the right for the bar.
        view.Content.AnchorMin = new(0, 1);
        view.Content.AnchorMax = new(1, 1);
        view.Content.Pivot = new(0, 1);
        view.Content.AnchoredPosition = Vector2.Zero;
        view.Content.SizeDelta = new(-Theme.Margin, 0);
        view.Content.SceneObject.AddComponent<ListLayout>();
        view.VerticalBar = Element<Scrollbar>("Bar", view.Transform, new(10, 0));
        var bar = view.VerticalBar.RectTransform;
        // With anchors spanning the full height, the bar's size of (10, 0) means 10 wide and
        // exactly as high as the window.
        bar.AnchorMin = new(1, 0);
        bar.AnchorMax = new(1, 1);
        bar.Pivot = new(1, 0.5f);
        bar.AnchoredPosition = Vector2.Zero;
        return view;
    }
}
