using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What one canvas shows this frame, back to front: the border between the UI toolkit, which fills it, and the window, which draws it.
/// All positions are in canvas units, +x right and +y up; the canvas says where its plane lies (on the screen or in the world).
/// Kept from frame to frame and refilled, so a still menu makes no garbage.
/// </summary>
public sealed class UIDrawList
{
    readonly List<UIVertex> vertices = new();
    readonly List<UIGlyph> glyphs = new();
    readonly List<UIBatch> batches = new();
    readonly Stack<UIClip> clips = new();

    public ReadOnlySpan<UIVertex> Vertices => CollectionsMarshal.AsSpan(vertices);
    public ReadOnlySpan<UIGlyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);
    public ReadOnlySpan<UIBatch> Batches => CollectionsMarshal.AsSpan(batches);

    public void Clear()
    {
        vertices.Clear();
        glyphs.Clear();
        batches.Clear();
        clips.Clear();
    }

    /// <summary>
    /// What follows shows only inside the rectangle (or the ellipse in it) and inside all earlier rectangles and the last ellipse.
    /// </summary>
    public void PushClip(Vector2 min, Vector2 max, bool round = false)
    {
        var clip = Clip;
        if (round)
        {
            clip.Round = true;
            clip.RoundMin = min;
            clip.RoundMax = max;
        }
        (clip.Min, clip.Max) = clip.Active ? (Vector2.Max(min, clip.Min), Vector2.Min(max, clip.Max)) : (min, max);
        clip.Active = true;
        clips.Push(clip);
    }

    public void PopClip() => clips.Pop();

    UIClip Clip => clips.TryPeek(out var clip) ? clip : default;

    /// <summary>
    /// A rectangle of one colour or a picture. <paramref name="place"/> carries it from its own space to the canvas (turns and tilts
    /// included). A radius rounds the corners, a border above 0 leaves only an outline that wide; both in canvas units, edges are
    /// smooth.
    /// </summary>
    public void Box(in Matrix4x4 place, Vector2 min, Vector2 max, Vector4 color, object texture = null,
        Vector2? uvMin = null, Vector2? uvMax = null, float radius = 0, float border = 0)
    {
        Begin(UIBatchKind.Shapes, texture);
        Corners(place, min, max, uvMin ?? Vector2.Zero, uvMax ?? Vector2.One, color, radius, border);
    }

    void Corners(in Matrix4x4 place, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Vector4 color, float radius, float border)
    {
        var half = (max - min) / 2;
        radius = MathF.Min(radius, MathF.Min(half.X, half.Y));
        Corner(place, min, uvMin, -half);
        Corner(place, new(min.X, max.Y), new(uvMin.X, uvMax.Y), new(-half.X, half.Y));
        Corner(place, max, uvMax, half);
        Corner(place, new(max.X, min.Y), new(uvMax.X, uvMin.Y), new(half.X, -half.Y));
        End(4);

        void Corner(in Matrix4x4 place, Vector2 at, Vector2 uv, Vector2 fromCentre) => vertices.Add(new UIVertex
        {
            Position = Vector3.Transform(new Vector3(at, 0), place), Uv = uv, Color = color,
            FromCentre = fromCentre, HalfSize = half, Radius = radius, Border = border,
        });
    }

    /// <summary>Any four-cornered piece of a picture, such as one wedge of a round bar. A corner may be given twice.</summary>
    public void Quad(in Matrix4x4 place, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> uvs, Vector4 color, object texture = null)
    {
        Begin(UIBatchKind.Shapes, texture);
        for (int i = 0; i < 4; i++)
            vertices.Add(new UIVertex { Position = Vector3.Transform(new Vector3(corners[i], 0), place), Uv = uvs[i], Color = color });
        End(4);
    }

    /// <summary>Blurs what lies behind the rectangle and tints it; size 0 is clear, 4 is strong.</summary>
    public void Blur(in Matrix4x4 place, Vector2 min, Vector2 max, float size, Vector4 tint)
    {
        batches.Add(new UIBatch { Kind = UIBatchKind.Blur, Clip = Clip, First = vertices.Count, BlurSize = size });
        Corners(place, min, max, Vector2.Zero, Vector2.One, tint, 0, 0);
    }

    /// <summary>One character with its pen point on the base line; size is the height of an em in canvas units.</summary>
    public void Glyph(in Matrix4x4 place, int codepoint, Vector2 pen, float size, Vector4 color, bool bold = false, bool italic = false)
    {
        Begin(UIBatchKind.Glyphs, null);
        glyphs.Add(new UIGlyph
        {
            Codepoint = codepoint, Bold = bold, Italic = italic, Color = color, Size = size,
            Pen = Vector3.Transform(new Vector3(pen, 0), place),
            Right = Vector3.TransformNormal(Vector3.UnitX, place),
            Up = Vector3.TransformNormal(Vector3.UnitY, place),
        });
        End(1);
    }

    // Continues the last run where what follows is drawn like it.
    void Begin(UIBatchKind kind, object texture)
    {
        var clip = Clip;
        if (batches.Count > 0 && batches[^1] is var last && last.Kind == kind && ReferenceEquals(last.Texture, texture) &&
            last.Clip == clip) return;
        batches.Add(new UIBatch
        {
            Kind = kind, Texture = texture, Clip = clip,
            First = kind == UIBatchKind.Glyphs ? glyphs.Count : vertices.Count
        });
    }

    void End(int added) => CollectionsMarshal.AsSpan(batches)[^1].Count += added;
}

/// <summary>A corner of a rectangle; four in a row make one, in the order lower left, upper left, upper right, lower right.</summary>
public struct UIVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public Vector4 Color;
    /// <summary>Where the corner lies seen from the rectangle's middle, for round corners and outlines.</summary>
    public Vector2 FromCentre;
    /// <summary>Zero for shapes without rounding.</summary>
    public Vector2 HalfSize;
    public float Radius, Border;
}

public struct UIGlyph
{
    public int Codepoint;
    public bool Bold, Italic;
    public float Size;
    public Vector3 Pen, Right, Up;
    public Vector4 Color;
}

public enum UIBatchKind : byte { Shapes, Glyphs, Blur }

/// <summary>A run of vertices or glyphs that are drawn alike.</summary>
public struct UIBatch
{
    public UIBatchKind Kind;
    /// <summary>The picture, or none for plain colour.</summary>
    public object Texture;
    public UIClip Clip;
    public int First, Count;
    public float BlurSize;
}

public record struct UIClip(bool Active, Vector2 Min, Vector2 Max, bool Round, Vector2 RoundMin, Vector2 RoundMax);
