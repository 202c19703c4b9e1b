/*
 * Turns a string into letters with positions and hands them to the draw list. Draw, PreferredSize
 * and LineCount each call Arrange first, which lays out again only when the compared settings or
 * the wording version differ. A layout runs in a fixed order: Read fills the letters, BreakLines
 * groups them into lines, Shrink may scale them and break again, and PlaceLetters sets the pen
 * points. The lines are index ranges into the letters, so a change to the letters needs the later
 * steps too. WidthOf and DrawLine use none of this state.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Written text, wrapped to its rectangle. Rich text knows <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c>, <c>&lt;color=#rrggbb&gt;</c> and
/// <c>&lt;size=n&gt;</c>, each closed by <c>&lt;/…&gt;</c>; anything else between angle brackets is shown as it stands.
/// </summary>
public sealed class Text : Graphic
{
    public string Content = "";
    public int FontSize = Theme.Body;
    public bool Bold, RichText = true, Wrap = true;
    /// <summary>Written smaller where its rectangle is too small for it, down to half the size.</summary>
    public bool Shrinks;
    public TextAnchor Anchor = TextAnchor.MiddleCentre;
    /// <summary>Never translated: what the player typed, a log.</summary>
    public bool AsWritten;
    /// <summary>A dark copy behind the letters, for text that stands on the picture itself.</summary>
    public bool Shadow;

    /// <summary>What the player reads; see <see cref="Wording"/>.</summary>
    public string Shown => AsWritten ? Content ?? "" : Wording.Of(Content);

    struct Letter
    {
        public int Codepoint;
        public bool Bold, Italic;
        public float Size, X, Y;
        /// <summary>
        /// Null without a colour tag; Draw then takes the graphic's own colour, so changing that
        /// needs no new layout.
        /// </summary>
        public Color? Color;
    }

    /// <summary>What the letters were laid out for.</summary>
    readonly record struct Setting(string Content, int FontSize, bool Bold, bool RichText, bool Wrap, TextAnchor Anchor, Vector2 Size);

    readonly List<Letter> letters = new();
    /// <summary>
    /// End is exclusive. After a break at a space or line end, End is the index of that letter,
    /// which belongs to no line.
    /// </summary>
    readonly List<(int First, int End, float Width, float Height)> lines = new();
    /// <summary>
    /// Starts with null Content, which Arrange never asks for, so the first call always lays out.
    /// </summary>
    Setting setting;
    int wording;
    bool breaksWord;

    /// <summary>The room the text takes when it is wrapped to the rectangle's width.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            Arrange();
            var size = Vector2.Zero;
            foreach (var line in lines) size = new(MathF.Max(size.X, line.Width), size.Y + line.Height);
            return size;
        }
    }

    public int LineCount
    {
        get
        {
            Arrange();
            return lines.Count;
        }
    }

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        Arrange();
        // All shadows go first, so none covers a neighbouring letter.
        if (Shadow) DrawShadow(list, place, Color.Black.WithAlpha(0.7f * Color.A * opacity));
        foreach (ref readonly var letter in CollectionsMarshal.AsSpan(letters))
        {
            if (letter.Codepoint <= ' ') continue;
            var color = letter.Color is { } own ? own * Color : Color;
            list.Glyph(place, letter.Codepoint, new(letter.X, letter.Y), letter.Size, color.WithAlpha(color.A * opacity),
                letter.Bold, letter.Italic);
        }
    }

    void DrawShadow(UIDrawList list, in Matrix4x4 place, Color color)
    {
        foreach (ref readonly var letter in CollectionsMarshal.AsSpan(letters))
        {
            if (letter.Codepoint <= ' ') continue;
            // The offset grows with the letter: at size 20 it is 1 to the right and 1.4 down.
            var pen = new Vector2(letter.X, letter.Y) + new Vector2(0.05f, -0.07f) * letter.Size;
            list.Glyph(place, letter.Codepoint, pen, letter.Size, color, letter.Bold, letter.Italic);
        }
    }

    void Arrange()
    {
        var wanted = new Setting(Content ?? "", FontSize, Bold, RichText, Wrap, Anchor, RectTransform.Size);
        if (wanted == setting && wording == Wording.Version) return;
        setting = wanted;
        wording = Wording.Version;
        Read(Shown);
        BreakLines(Wrap ? wanted.Size.X : float.PositiveInfinity);
        if (Shrinks && wanted.Size is { X: > 1, Y: > 1 }) Shrink(wanted.Size);
        PlaceLetters();
    }

    void Shrink(Vector2 room)
    {
        // Each round takes 6 % off, at most eleven times, since 0.94 to the eleventh is about
        // 0.506 and the twelfth falls below half. Smaller letters change where lines end, so they
        // are broken again each time.
        const float step = 0.94f;
        for (var size = step; size > 0.5f && !Fits(room); size *= step)
        {
            foreach (ref var letter in CollectionsMarshal.AsSpan(letters)) letter.Size *= step;
            BreakLines(Wrap ? room.X : float.PositiveInfinity);
        }
    }

    bool Fits(Vector2 room)
    {
        var height = 0f;
        foreach (var line in lines)
        {
            height += line.Height;
            if (line.Width > room.X + 0.01f) return false;
        }
        // A split word counts as not fitting, so letters shrink before words are cut. A single
        // line is judged by its width alone.
        return !breaksWord && (lines.Count == 1 || height <= room.Y);
    }

    // ---- letters and their tags

    void Read(string text)
    {
        letters.Clear();
        // Counts, so after two opening tags one closing tag leaves the text bold.
        int bold = Bold ? 1 : 0, italic = 0;
        Stack<float> sizes = null;
        Stack<Color> colors = null;
        for (var i = 0; i < text.Length; i++)
        {
            // A tag that Apply refuses falls through, and its bracket becomes an ordinary letter;
            // without a closing bracket IndexOf gives -1 and the same happens.
            if (RichText && text[i] == '<' && text.IndexOf('>', i) is > 0 and var end && Apply(text.AsSpan(i + 1, end - i - 1)))
            {
                i = end;
                continue;
            }
            // Dropped, so that a carriage return with a line feed makes one line end.
            if (text[i] == '\r') continue;
            // Two chars that encode one character, as for an emoji, become one letter; the second
            // is skipped below.
            var wide = char.IsSurrogatePair(text, Math.Min(i, text.Length - 1)) && i + 1 < text.Length;
            letters.Add(new Letter
            {
                Codepoint = wide ? char.ConvertToUtf32(text[i], text[i + 1]) : text[i],
                Bold = bold > 0, Italic = italic > 0,
                Size = sizes is { Count: > 0 } ? sizes.Peek() : FontSize,
                Color = colors is { Count: > 0 } ? colors.Peek() : null,
            });
            if (wide) i++;
        }

        bool Apply(ReadOnlySpan<char> tag)
        {
            switch (tag)
            {
                case "b": bold++; return true;
                case "/b": bold--; return true;
                case "i": italic++; return true;
                case "/i": italic--; return true;
                case "/color": colors?.TryPop(out _); return true;
                case "/size": sizes?.TryPop(out _); return true;
            }
            if (tag.StartsWith("color=#") && tag.Length >= 13 &&
                int.TryParse(tag.Slice(7, 6), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var rgb))
            {
                (colors ??= new()).Push(Engine.Color.Hex(rgb));
                return true;
            }
            // A size out of range or NaN is refused, and the tag is shown as text.
            if (tag.StartsWith("size=") && float.TryParse(tag[5..], CultureInfo.InvariantCulture, out var size) && size is > 0 and < 1000)
            {
                (sizes ??= new()).Push(size);
                return true;
            }
            return false;
        }
    }

    static float Advance(in Letter letter) => (letter.Bold ? Font.Bold : Font.Regular).Advance(letter.Codepoint) * letter.Size;

    // ---- lines

    /// <summary>Breaks at the last space that fits, or inside a word that is wider than the line.</summary>
    void BreakLines(float most)
    {
        lines.Clear();
        breaksWord = false;
        int first = 0, lastSpace = -1;
        float width = 0, widthToSpace = 0;
        for (var i = 0; i < letters.Count; i++)
        {
            var letter = letters[i];
            if (letter.Codepoint == '\n')
            {
                AddLine(first, i, width);
                first = i + 1;
                lastSpace = -1;
                width = 0;
                continue;
            }
            if (letter.Codepoint == ' ')
            {
                lastSpace = i;
                // Measured before the space is added, so a swallowed space does not shift centred
                // or right-aligned lines.
                widthToSpace = width;
            }
            var advance = Advance(letter);
            // A word is split only after at least one letter, however narrow the room. A space
            // never starts a break; it may hang over the edge.
            if (width + advance > most + 0.01f && i > first && letter.Codepoint != ' ')
            {
                if (lastSpace >= first)
                {
                    AddLine(first, lastSpace, widthToSpace);
                    first = lastSpace + 1;
                }
                else
                {
                    breaksWord = true;
                    AddLine(first, i, width);
                    first = i;
                }
                width = 0;
                // What moved to the new line is measured again. With 10 per letter and room for
                // 45, "aa bb" breaks at the second b: the first line keeps "aa" with 20, and the
                // new one starts with the 10 of the first b.
                for (var j = first; j < i; j++) width += Advance(letters[j]);
                lastSpace = -1;
            }
            width += advance;
        }
        // Runs for empty text too, so there is at least one line with a height.
        AddLine(first, letters.Count, width);
    }

    void AddLine(int first, int end, float width)
    {
        float size = first == end ? FontSize : 0;
        for (var i = first; i < end; i++) size = MathF.Max(size, letters[i].Size);
        lines.Add((first, end, width, size * Font.Regular.LineHeight));
    }

    void PlaceLetters()
    {
        var rect = RectTransform.Rect;
        float height = 0;
        foreach (var line in lines) height += line.Height;
        var top = ((int)Anchor / 3) switch
        {
            0 => rect.Y + rect.Height,
            1 => rect.Y + (rect.Height + height) / 2,
            _ => rect.Y + height,
        };
        var all = CollectionsMarshal.AsSpan(letters);
        foreach (var (first, end, width, lineHeight) in lines)
        {
            // The column 0, 1 or 2 puts none, half or all of the free width on the left.
            var x = rect.X + (rect.Width - width) * ((int)Anchor % 3) / 2;
            var baseLine = top - lineHeight * Font.Regular.Ascent / Font.Regular.LineHeight;
            for (var i = first; i < end; i++)
            {
                (all[i].X, all[i].Y) = (x, baseLine);
                x += Advance(all[i]);
            }
            // the space or line end that a break swallowed has no place
            if (end < all.Length) (all[end].X, all[end].Y) = (x, baseLine);
            top -= lineHeight;
        }
    }

    /// <summary>How wide one line of plain text is.</summary>
    internal static float WidthOf(ReadOnlySpan<char> text, float size)
    {
        var width = 0f;
        foreach (var letter in text) width += Font.Regular.Advance(letter) * size;
        return width;
    }

    /// <summary>One line of plain text, for controls that draw their own words.</summary>
    internal static void DrawLine(UIDrawList list, in Matrix4x4 place, ReadOnlySpan<char> text, Vector2 middleLeft, float size, Color color)
    {
        // Puts the middle between ascent and descent at the given height.
        var pen = middleLeft - new Vector2(0, (Font.Regular.Ascent + Font.Regular.Descent) * size / 2);
        foreach (var letter in text)
        {
            if (letter > ' ') list.Glyph(place, letter, pen, size, color);
            pen.X += Font.Regular.Advance(letter) * size;
        }
    }
}

/// <summary>
/// The order is part of the layout: PlaceLetters divides by 3 for the row and takes the remainder
/// for the column, so MiddleRight, 5, gives row 1 and column 2.
/// </summary>
public enum TextAnchor { UpperLeft, UpperCentre, UpperRight, MiddleLeft, MiddleCentre, MiddleRight, LowerLeft, LowerCentre, LowerRight }
