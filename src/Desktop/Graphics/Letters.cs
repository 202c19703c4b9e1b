using Engine;
using Raylib_cs;
using Font = Engine.Font;

namespace Desktop.Graphics;

/// <summary>
/// The letters seen so far, in one texture. Each is stored as the distance from its outline, so it is sharp at any size;
/// three sizes are kept, because a letter drawn far smaller than stored would lose its fine lines.
/// </summary>
sealed unsafe class Letters
{
    const int Size = 2048;
    static readonly int[] heights = [32, 64, 128];

    public readonly record struct Letter(Vector2 UvMin, Vector2 UvMax, Vector2 Min, Vector2 Max);

    readonly Dictionary<(int Codepoint, bool Bold, int Height), Letter> known = new();
    readonly int texture = Gl.Make(Gl.GenTextures);
    int x = 1, y = 1, rowHeight;

    public Letters()
    {
        Bind();
        var empty = new byte[Size * Size];
        Gl.PixelStorei(Gl.UnpackAlignment, 1);
        fixed (byte* pixels = empty) Gl.TexImage2D(Gl.Texture2D, 0, Gl.R8, Size, Size, 0, Gl.Red, Gl.UnsignedByte, pixels);
        Gl.ReadSoftly();
    }

    public void Bind()
    {
        Gl.ActiveTexture(Gl.Texture0 + 1);
        Gl.BindTexture(Gl.Texture2D, texture);
    }

    /// <summary>Where the letter is in the texture, and its box around the pen in ems.</summary>
    public Letter Find(int codepoint, bool bold, float pixelsPerEm)
    {
        int height = pixelsPerEm < 26 ? heights[0] : pixelsPerEm < 56 ? heights[1] : heights[2];
        var key = (codepoint, bold, height);
        if (known.TryGetValue(key, out var letter)) return letter;
        return known[key] = Make(bold ? Font.Bold : Font.Regular, codepoint, height);
    }

    Letter Make(Font font, int codepoint, int height)
    {
        if (font.File is null) return MakePlain(codepoint);
        if (!font.Has(codepoint)) codepoint = '?';
        fixed (byte* file = font.File)
        {
            var info = Raylib.LoadFontData(file, font.File.Length, height, &codepoint, 1, FontType.Sdf);
            if (info == null) return default;
            // The library counts from the top of the line, in whole pixels.
            float pixelsPerEm = height / font.LineHeight, baseLine = (int)(font.Ascent * pixelsPerEm);
            var letter = Store(info->Image, new Vector2(info->OffsetX, baseLine - info->OffsetY) / pixelsPerEm, pixelsPerEm);
            Raylib.UnloadFontData(info, 1);
            return letter;
        }
    }

    /// <summary>The library's own small letters, for a machine without fonts.</summary>
    Letter MakePlain(int codepoint)
    {
        var font = Raylib.GetFontDefault();
        int index = Raylib.GetGlyphIndex(font, codepoint);
        var image = Raylib.ImageCopy(font.Glyphs[index].Image);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedGrayAlpha);
        int width = image.Width, height = image.Height;
        var alpha = new byte[width * height * 16];
        for (int row = 0; row < height * 4; row++)
            for (int column = 0; column < width * 4; column++)
                alpha[row * width * 4 + column] = ((byte*)image.Data)[(row / 4 * width + column / 4) * 2 + 1];
        Raylib.UnloadImage(image);
        fixed (byte* pixels = alpha)
            // in the middle of its place
            return Store(new Raylib_cs.Image { Data = pixels, Width = width * 4, Height = height * 4 },
                new((0.6f - width / 10f) / 2, 0.8f), 40);
    }

    Letter Store(in Raylib_cs.Image image, Vector2 upperLeft, float pixelsPerEm)
    {
        if (image.Width <= 0 || image.Height <= 0) return default;
        if (x + image.Width + 1 > Size)
        {
            x = 1;
            y = y + rowHeight + 1;
            rowHeight = 0;
        }
        if (y + image.Height + 1 > Size)
        {
            // Full: start afresh. Letters of this very frame may flicker once.
            known.Clear();
            x = 1;
            y = 1;
            rowHeight = 0;
        }
        Bind();
        Gl.PixelStorei(Gl.UnpackAlignment, 1);
        Gl.TexSubImage2D(Gl.Texture2D, 0, x, y, image.Width, image.Height, Gl.Red, Gl.UnsignedByte, image.Data);
        Vector2 min = new(x, y), size = new(image.Width, image.Height);
        x += image.Width + 1;
        rowHeight = Math.Max(rowHeight, image.Height);
        return new(min / Size, (min + size) / Size, new(upperLeft.X, upperLeft.Y - size.Y / pixelsPerEm),
            new(upperLeft.X + size.X / pixelsPerEm, upperLeft.Y));
    }
}
