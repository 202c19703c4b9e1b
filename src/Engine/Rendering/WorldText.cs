namespace Engine;

/// <summary>Text standing in the world, centred, read by somebody who looks along its forward direction.</summary>
public sealed class WorldText : Renderer
{
    public string Text = "";
    public Color Color = Color.White;
    /// <summary>Height of a line, metres.</summary>
    public float Size = 0.2f;
    public bool Bold;
    /// <summary>What it stands on, if that gives way to a near eye: then the letters go, too.</summary>
    public Renderer Sign;

    readonly UIDrawList list = new();
    (string, Color, float, bool, int) laidOut;

    /// <summary>The letters in its own space, in metres.</summary>
    public UIDrawList DrawList
    {
        get
        {
            if (laidOut == (Text, Color, Size, Bold, Wording.Version)) return list;
            laidOut = (Text, Color, Size, Bold, Wording.Version);
            LayOut();
            return list;
        }
    }

    void LayOut()
    {
        list.Clear();
        var font = Bold ? Font.Bold : Font.Regular;
        var em = Size / font.LineHeight;
        var lines = Wording.Of(Text).Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var width = 0f;
            foreach (var letter in lines[i]) width += font.Advance(letter) * em;
            var pen = new Vector2(-width / 2, (lines.Length / 2f - i) * Size - font.Ascent * em);
            foreach (var letter in lines[i])
            {
                if (letter > ' ') list.Glyph(Matrix4x4.Identity, letter, pen, em, Color, Bold);
                pen.X += font.Advance(letter) * em;
            }
        }
    }
}
