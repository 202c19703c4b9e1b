namespace Game.Museum;

/// <summary>Screens, keys and notes that stand in the world. A unit is a millimetre; one reads them looking along their forward.</summary>
static class Boards
{
    /// <summary>Of those on keys, in any language.</summary>
    const int LongestWord = 9;

    public static RectTransform Add(string name, Transform parent, Vector3 middle, Vector2 size, Color? back = null)
    {
        var board = Interface.Canvas(name, SortOrders.Hud, parent);
        board.Mode = CanvasMode.World;
        board.RectTransform.Size = size;
        board.Transform.SetLocalPositionAndRotation(middle, Quaternion.Identity);
        board.Transform.LocalScale = new(0.001f);
        if (back is { } color) Interface.Rectangle("Back", board.Transform).Stretch().Plate(color, 6);
        return board.RectTransform;
    }

    /// <summary>Named after what it types.</summary>
    public static Image Key(RectTransform keys, string name, string label, Vector2 middle, Vector2 size, Color? color = null)
    {
        var key = Interface.Rectangle(name, keys).Pin(Widgets.Middle, middle, size).Plate(color ?? Theme.Surface, 4);
        key.PointerTarget = true;
        var letters = label.Length > 1 ? Math.Max(label.Length, LongestWord) : 1;
        var text = Widgets.Caption(label, key.RectTransform, (int)MathF.Min(size.Y * 0.55f, size.X * 1.4f / letters));
        text.RectTransform.Stretch();
        return key;
    }

    public static Text Line(string text, RectTransform board, Vector2 middle, Vector2 size, int fontSize)
    {
        var line = Interface.Text(text, board, size, fontSize, TextAnchor.MiddleCentre);
        line.RectTransform.Pin(Widgets.Middle, middle, size);
        return line;
    }
}
