namespace Engine;

/// <summary>Something drawn inside its rectangle.</summary>
public abstract class Graphic : Component
{
    public Color Color = Color.White;
    /// <summary>Seen by pointers.</summary>
    public bool PointerTarget = true;

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>
    /// Adds itself to the list; <paramref name="place"/> carries the own space to the canvas, opacity comes from the groups above.
    /// </summary>
    protected internal abstract void Draw(UIDrawList list, in Matrix4x4 place, float opacity);

    protected Vector2 Min => new(RectTransform.Rect.X, RectTransform.Rect.Y);
    protected Vector2 Max => Min + RectTransform.Size;
}

/// <summary>A picture or a plain rectangle, also as a bar or a round gauge.</summary>
public sealed class Image : Graphic
{
    public Texture Sprite;
    public ImageFill Fill;
    /// <summary>0 to 1. A round gauge fills clockwise from the top.</summary>
    public float FillAmount = 1;
    public bool PreserveAspect;
    public float Radius;
    /// <summary>Above 0: only an outline that wide.</summary>
    public float Border;

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        var color = Color.WithAlpha(Color.A * opacity);
        if (color.A <= 0) return;
        Vector2 min = Min, max = Max;
        if (PreserveAspect && Sprite && Sprite.Width > 0 && Sprite.Height > 0)
        {
            var picture = new Vector2(Sprite.Width, Sprite.Height);
            var fitted = picture * MathF.Min((max - min).X / picture.X, (max - min).Y / picture.Y);
            (min, max) = ((min + max - fitted) / 2, (min + max + fitted) / 2);
        }

        var amount = Fill == ImageFill.Whole ? 1 : Maths.Clamp01(FillAmount);
        if (amount == 0) return;
        if (Fill == ImageFill.Circle && amount < 1)
        {
            DrawWedges(list, place, min, max, color, amount);
            return;
        }
        var share = Fill switch
        {
            ImageFill.Horizontal => new Vector2(amount, 1),
            ImageFill.Vertical => new Vector2(1, amount),
            _ =>
            Vector2.One
        };
        list.Box(place, min, min + (max - min) * share, color, Sprite ? Sprite : null, Vector2.Zero, share, Radius, Border);
    }

    /// <summary>The rectangle in wedges around its middle, as far as the gauge is full.</summary>
    void DrawWedges(UIDrawList list, in Matrix4x4 place, Vector2 min, Vector2 max, Color color, float amount)
    {
        const int wedges = 48;
        Span<Vector2> corners = stackalloc Vector2[4], uvs = stackalloc Vector2[4];
        for (var i = 0; i < wedges * amount; i++)
        {
            corners[0] = corners[3] = new(0.5f);
            corners[1] = Edge(i / (float)wedges);
            corners[2] = Edge(MathF.Min((i + 1) / (float)wedges, amount));
            for (var c = 0; c < 4; c++)
            {
                uvs[c] = corners[c];
                corners[c] = min + (max - min) * corners[c];
            }
            list.Quad(place, corners, uvs, color, Sprite ? Sprite : null);
        }

        // on the square's edge, or on the circle in it where there is no picture to show
        Vector2 Edge(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            var reach = Sprite ? 0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos)) : 0.5f;
            return new(0.5f + sin * reach, 0.5f + cos * reach);
        }
    }
}

public enum ImageFill { Whole, Horizontal, Vertical, Circle }

/// <summary>Shows any texture, also one that a camera draws.</summary>
public sealed class RawImage : Graphic
{
    public Texture Texture;
    public Rect TextureRect = new(0, 0, 1, 1);

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        var corner = new Vector2(TextureRect.X, TextureRect.Y);
        list.Box(place, Min, Max, Color.WithAlpha(Color.A * opacity), Texture ? Texture : null, corner,
            corner + new Vector2(TextureRect.Width, TextureRect.Height));
    }
}

/// <summary>Blurs what lies behind it.</summary>
public sealed class BlurPanel : Graphic
{
    /// <summary>0 is clear, 4 is strong.</summary>
    public float Size = 4;

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity) =>
        list.Blur(place, Min, Max, Size * opacity, Color.WithAlpha(Color.A * opacity));
}
