using System.Buffers.Binary;
using System.IO.Compression;
using StbImageSharp;
using StbImageWriteSharp;

namespace Engine;

/// <summary>Pictures as PNG files.</summary>
public static class Png
{
    /// <summary>A file of a few bytes may claim any size.</summary>
    const int LongestSide = 8192, MostPixels = 4096 * 4096;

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

    /// <summary>None when the data is no picture or is damaged. A large one takes a while: see <see cref="DecodeSoon"/>.</summary>
    public static Texture Decode(byte[] file) => PixelsOf(file) is { } image ? Made(image) : null;

    /// <summary>Reads a picture while the game goes on, and hands it over in a later frame: none when it can't be read.</summary>
    public static void DecodeSoon(Func<byte[]> read, Action<Texture> done)
    {
        var onMainThread = Services.MainThread;
        Task.Run(() =>
        {
            ImageResult image = null;
            try
            {
                image = PixelsOf(read());
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                Log.Soon($"The picture cannot be read: {fault.Message}", LogKind.Warning);
            }
            onMainThread(() => done(image is null ? null : Made(image)));
        });
    }

    static Texture Made(ImageResult image) => new(image.Width, image.Height) { Pixels = image.Data };

    static ImageResult PixelsOf(byte[] file)
    {
        try
        {
            if (file is null || IsCutPng(file) || ImageInfo.FromStream(new Whole(file)) is not { } info)
                throw new InvalidDataException("it is no picture, or not all of it");
            if (info.Width > LongestSide || info.Height > LongestSide || (long)info.Width * info.Height > MostPixels)
                throw new InvalidDataException($"{info.Width} by {info.Height} pixels are too many");
            if (UnpacksTooFar(file, info.Width, info.Height)) throw new InvalidDataException("it unpacks to more than its size");
            return ImageResult.FromStream(new Whole(file), StbImageSharp.ColorComponents.RedGreenBlueAlpha);
        }
        catch (Exception fault) // a damaged file can bring the decoder to any fault there is
        {
            Log.Soon($"The picture cannot be read: {fault.Message}", LogKind.Warning);
            return null;
        }
    }

    /// <summary>The decoder makes room for whatever length a piece of the file claims.</summary>
    static bool IsCutPng(ReadOnlySpan<byte> file)
    {
        const int signature = 8, frame = 12;
        if (file.Length < signature || !file[1..].StartsWith("PNG"u8)) return false;
        for (long at = signature; at < file.Length;)
        {
            if (at + frame > file.Length) return true;
            long length = BinaryPrimitives.ReadUInt32BigEndian(file[(int)at..]);
            if (at + frame + length > file.Length) return true;
            if (file[(int)(at + 4)..].StartsWith("IEND"u8)) return false;
            at += frame + length;
        }
        return true;
    }

    /// <summary>The decoder unpacks all there is, and a few bytes can unpack to any length.</summary>
    static bool UnpacksTooFar(byte[] file, int width, int height)
    {
        const int signature = 8, frame = 12, head = 8, mostBytesPerPixel = 8, mostBytesBetweenRows = 16;
        if (!file.AsSpan(1).StartsWith("PNG"u8)) return false;
        var packed = new MemoryStream();
        for (int at = signature, length; at + frame <= file.Length; at += frame + length)
        {
            length = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(at));
            if (file.AsSpan(at + 4).StartsWith("IDAT"u8)) packed.Write(file, at + head, length);
        }
        packed.Position = 0;
        var room = (long)height * (width * mostBytesPerPixel + mostBytesBetweenRows);
        var buffer = new byte[1 << 16];
        using var unpacked = new ZLibStream(packed, CompressionMode.Decompress);
        try
        {
            for (int count; room >= 0 && (count = unpacked.Read(buffer)) > 0;) room -= count;
        }
        catch (InvalidDataException)
        {
            // the decoder may make something of it
        }
        return room < 0;
    }

    /// <summary>A file that says when it is over. The decoder goes on asking for ever otherwise.</summary>
    sealed class Whole(byte[] file) : MemoryStream(file)
    {
        const int Patience = 64;
        int asked;

        public override int ReadByte() => Checked(base.ReadByte(), -1);
        public override int Read(byte[] buffer, int offset, int count) => Checked(base.Read(buffer, offset, count), count > 0 ? 0 : -1);
        public override int Read(Span<byte> buffer) => Checked(base.Read(buffer), buffer.Length > 0 ? 0 : -1);

        int Checked(int answer, int over) =>
            answer != over || ++asked < Patience ? answer : throw new EndOfStreamException("it is not all there");
    }
}
