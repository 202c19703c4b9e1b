namespace Game.Content;

/// <summary>Small things that every piece of the HUD is made of. None of them catches the pointer.</summary>
public static class Widgets
{
    public static readonly Vector2 Middle = new(0.5f);

    /// <summary>Fills the rectangle with a colour.</summary>
    public static Image Plate(this RectTransform place, Color color, float radius = 0, float border = 0)
    {
        var plate = place.SceneObject.AddComponent<Image>();
        plate.Color = color;
        plate.Radius = radius;
        plate.Border = border;
        plate.PointerTarget = false;
        return plate;
    }

    /// <summary>Fills the rectangle with a texture that is still to be given.</summary>
    public static RawImage Picture(this RectTransform place)
    {
        var picture = place.SceneObject.AddComponent<RawImage>();
        picture.PointerTarget = false;
        return picture;
    }

    public static Image Disc(string name, Transform parent, float size, Color color, float border = 0) =>
        Interface.Rectangle(name, parent, new(size)).Plate(color, size / 2, border);

    /// <summary>A bar that only shows.</summary>
    public static Slider Bar(string name, Transform parent, Color color)
    {
        var bar = Interface.Slider(name, parent, default);
        bar.ShowOnly = true;
        bar.Interactable = false;
        bar.PointerTarget = false;
        bar.FillColor = color;
        return bar;
    }

    /// <summary>One bold line that can be read on the picture itself.</summary>
    public static Text Caption(string content, Transform parent, int fontSize, TextAnchor anchor = TextAnchor.MiddleCentre)
    {
        var text = Interface.Text(content, parent, new(fontSize * 10, fontSize * 1.4f), fontSize, anchor);
        text.Bold = true;
        text.Shadow = true;
        text.Wrap = false;
        return text;
    }

    /// <summary>Its children stand one below the other, and it is as high as they need.</summary>
    public static ListLayout Stack(this RectTransform place, float spacing, float padding = 0)
    {
        var list = place.SceneObject.AddComponent<ListLayout>();
        list.Spacing = spacing;
        list.Padding = padding;
        return list;
    }

    /// <summary>Wrapped text for a <see cref="Stack"/>, as high as its lines.</summary>
    public static Text Paragraph(string content, RectTransform stack, int fontSize)
    {
        var layout = stack.GetComponent<Layout>();
        var text = Interface.Text(content, stack, new(stack.Size.X - layout.Left - layout.Right, fontSize), fontSize, TextAnchor.UpperLeft);
        text.SceneObject.AddComponent<FitsItsLines>().Text = text;
        return text;
    }

    /// <summary>A plate as large as the line on it, and a margin.</summary>
    public static void Hug(this RectTransform plate, Text line, Vector2 margin)
    {
        var fit = plate.SceneObject.AddComponent<FitsItsLine>();
        (fit.Text, fit.Margin) = (line, margin);
    }

    /// <summary>Whoever opens the screen again finds the beginning of the list.</summary>
    public static void BeginAtTheTop(this ScrollView list)
    {
        var reset = list.SceneObject.AddComponent<resetScrollRectOnEnable>();
        reset.mainScrollRect = list;
        reset.mainRectTransform = list.Content;
        reset.useVerticalPosition = true;
        reset.positionValue = 1;
    }

    sealed class FitsItsLines : Component
    {
        public Text Text;

        protected override void OnLateFrame() => Text.RectTransform.Size = Text.RectTransform.Size with { Y = Text.PreferredSize.Y };
    }

    sealed class FitsItsLine : Component
    {
        public Text Text;
        public Vector2 Margin;

        protected override void OnLateFrame() => ((RectTransform)Transform).Size = Text.PreferredSize + Margin * 2;
    }

    /// <summary>A white picture, as opaque as the shape says at each point, from -1 to 1 each way with y upwards.</summary>
    public static Texture Shape(int width, int height, Func<Vector2, float> opacityAt)
    {
        var picture = new Texture(width, height) { Repeats = false, Pixels = new byte[width * height * 4] };
        Array.Fill(picture.Pixels, byte.MaxValue);
        for (var i = 0; i < width * height; i++)
        {
            var at = new Vector2((i % width + 0.5f) / width, 1 - (i / width + 0.5f) / height) * 2 - Vector2.One;
            picture.Pixels[i * 4 + 3] = (byte)(Maths.Clamp01(opacityAt(at)) * 255);
        }
        return picture;
    }
}
