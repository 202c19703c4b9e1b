using StbImageSharp;
using StbImageWriteSharp;

namespace Engine;

/// <summary>Pictures as PNG files.</summary>
public static class Png
{
    /// <summary>A file of a few bytes may claim any size.</summary>
    const int LongestSide = 8192;

    /// <summary>8 bits a channel; without opacity unless asked.</summary>
    public static byte[] Encode(Texture picture, bool withAlpha = false)
    {
        var file = new MemoryStream();
        var (pixels, channels) = withAlpha
            ? (picture.Pixels, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha)
            : (WithoutAlpha(picture.Pixels), StbImageWriteSharp.ColorComponents.RedGreenBlue);
        new ImageWriter().WritePng(pixels, picture.Width, picture.Height, channels, file);
        return file.ToArray();
    }

    static byte[] WithoutAlpha(byte[] pixels)
    {
        var colors = new byte[pixels.Length / 4 * 3];
        for (var i = 0; i < colors.Length; i++) colors[i] = pixels[i / 3 * 4 + i % 3];
        return colors;
    }

    /// <summary>None when the data is no picture or is damaged.</summary>
    public static Texture Decode(byte[] file)
    {
        try
        {
            if (ImageInfo.FromStream(new MemoryStream(file)) is not { Width: <= LongestSide, Height: <= LongestSide })
                throw new InvalidDataException("it is no picture, or too large");
            var image = ImageResult.FromMemory(file, StbImageSharp.ColorComponents.RedGreenBlueAlpha);
            return new(image.Width, image.Height) { Pixels = image.Data };
        }
        catch (Exception fault) when (fault is InvalidDataException or InvalidOperationException or ArgumentException)
        {
            Log.Warning($"The picture cannot be read: {fault.Message}");
            return null;
        }
    }
}
