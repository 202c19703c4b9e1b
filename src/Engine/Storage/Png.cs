using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Engine;

/// <summary>Pictures as PNG files.</summary>
public static class Png
{
    static readonly byte[] signature = [137, 80, 78, 71, 13, 10, 26, 10];
    static readonly uint[] crcTable = CrcTable();

    /// <summary>8 bits a channel; without opacity unless asked.</summary>
    public static byte[] Encode(Texture picture, bool withAlpha = false)
    {
        var channels = withAlpha ? 4 : 3;
        var rows = new MemoryStream();
        using (var packed = new ZLibStream(rows, CompressionLevel.Fastest, true))
        {
            var row = new byte[1 + picture.Width * channels];
            for (var y = 0; y < picture.Height; y++)
            {
                for (var x = 0; x < picture.Width; x++)
                    picture.Pixels.AsSpan((y * picture.Width + x) * 4, channels).CopyTo(row.AsSpan(1 + x * channels));
                packed.Write(row);
            }
        }

        var file = new MemoryStream();
        file.Write(signature);
        var head = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, picture.Width);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), picture.Height);
        head[8] = 8;
        head[9] = (byte)(withAlpha ? 6 : 2);
        WriteChunk(file, "IHDR", head);
        WriteChunk(file, "IDAT", rows.ToArray());
        WriteChunk(file, "IEND", []);
        return file.ToArray();
    }

    /// <summary>None when the data is no PNG or is damaged.</summary>
    public static Texture Decode(byte[] file)
    {
        try
        {
            return Read(file);
        }
        catch (Exception fault) when (fault is InvalidDataException or EndOfStreamException or ArgumentException or
        IndexOutOfRangeException)
        {
            Log.Warning($"The picture cannot be read: {fault.Message}");
            return null;
        }
    }

    static Texture Read(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith(signature)) throw new InvalidDataException("it is no PNG");
        ReadOnlySpan<byte> head = default, palette = default, clear = default;
        var packed = new MemoryStream();
        for (var at = 8; at + 12 <= file.Length;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(file[at..]);
            if (length < 0 || length > file.Length - at - 12) throw new InvalidDataException("it is cut off");
            var body = file.Slice(at + 8, length);
            switch (Encoding.ASCII.GetString(file.Slice(at + 4, 4)))
            {
                case "IHDR": head = body; break;
                case "PLTE": palette = body; break;
                case "tRNS": clear = body; break;
                case "IDAT": packed.Write(body); break;
            }
            at += length + 12;
        }
        if (head.Length < 13) throw new InvalidDataException("it has no head");

        int width = BinaryPrimitives.ReadInt32BigEndian(head), height = BinaryPrimitives.ReadInt32BigEndian(head[4..]), bits = head[8],
            kind = head[9];
        var channels = kind switch { 0 or 3 => 1, 2 => 3, 4 => 2, 6 => 4, _ => 0 };
        if (channels == 0 || bits is not (1 or 2 or 4 or 8 or 16)) throw new InvalidDataException("its kind of colours is not known");
        // no packing makes data a thousand times smaller
        if (width <= 0 || height <= 0 || (long)width * height * channels * bits / 8 > packed.Length * 1100)
            throw new InvalidDataException($"it claims {width} x {height} pixels");

        packed.Position = 0;
        using var rows = new ZLibStream(packed, CompressionMode.Decompress);
        var picture = new Texture(width, height) { Repeats = false };
        Span<int> values = stackalloc int[4];
        // an interlaced picture comes as seven smaller ones, each with wide gaps that the next fills
        ReadOnlySpan<(int X, int Y, int StepX, int StepY)> passes = head[12] == 0 ? [(0, 0, 1, 1)]
            : [(0, 0, 8, 8), (4, 0, 8, 8), (0, 4, 4, 8), (2, 0, 4, 4), (0, 2, 2, 4), (1, 0, 2, 2), (0, 1, 1, 2)];
        foreach (var pass in passes)
        {
            var across = (width - pass.X + pass.StepX - 1) / pass.StepX;
            if (across <= 0) continue;
            byte[] row = new byte[(across * channels * bits + 7) / 8], above = new byte[row.Length];
            for (var y = pass.Y; y < height; y += pass.StepY)
            {
                var filter = rows.ReadByte();
                rows.ReadExactly(row);
                Unfilter(filter, row, above, Math.Max(1, channels * bits / 8));
                for (var i = 0; i < across; i++)
                {
                    for (var c = 0; c < channels; c++) values[c] = Value(row, i * channels + c, bits);
                    var to = picture.Pixels.AsSpan((y * width + pass.X + i * pass.StepX) * 4, 4);
                    if (kind == 3)
                    {
                        palette.Slice(values[0] * 3, 3).CopyTo(to);
                        to[3] = values[0] < clear.Length ? clear[values[0]] : (byte)255;
                        continue;
                    }
                    var grey = channels < 3;
                    for (var c = 0; c < 3; c++) to[c] = Byte(values[grey ? 0 : c], bits);
                    to[3] = channels is 2 or 4 ? Byte(values[channels - 1], bits) : IsClear(values[..channels], clear)
                        ? (byte)0 : (byte)255;
                }
                (row, above) = (above, row);
            }
        }
        return picture;
    }

    static int Value(byte[] row, int index, int bits) => bits switch
    {
        16 => row[index * 2] << 8 | row[index * 2 + 1],
        8 => row[index],
        _ => row[index * bits / 8] >> 8 - bits - index * bits % 8 & (1 << bits) - 1,
    };

    static byte Byte(int value, int bits) => (byte)(bits == 16 ? value >> 8 : value * 255 / ((1 << bits) - 1));

    /// <summary>A picture without opacity may name one colour that is not there.</summary>
    static bool IsClear(ReadOnlySpan<int> values, ReadOnlySpan<byte> clear)
    {
        if (clear.Length < values.Length * 2) return false;
        for (var c = 0; c < values.Length; c++)
            if (BinaryPrimitives.ReadUInt16BigEndian(clear[(c * 2)..]) != values[c]) return false;
        return true;
    }

    static void Unfilter(int filter, byte[] row, byte[] above, int step)
    {
        if (filter is < 0 or > 4) throw new InvalidDataException("a row is damaged");
        for (var i = 0; i < row.Length; i++)
        {
            int left = i >= step ? row[i - step] : 0, up = above[i], corner = i >= step ? above[i - step] : 0;
            row[i] += (byte)(filter switch { 1 => left, 2 => up, 3 => (left + up) / 2, 4 => Nearest(left, up, corner), _ => 0 });
        }
    }

    /// <summary>Whichever neighbour is nearest to left + up - corner.</summary>
    static int Nearest(int left, int up, int corner)
    {
        int toLeft = Math.Abs(up - corner), toUp = Math.Abs(left - corner), toCorner = Math.Abs(left + up - 2 * corner);
        return toLeft <= toUp && toLeft <= toCorner ? left : toUp <= toCorner ? up : corner;
    }

    static void WriteChunk(Stream file, string name, byte[] body)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, body.Length);
        file.Write(number);
        var title = Encoding.ASCII.GetBytes(name);
        file.Write(title);
        file.Write(body);
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Crc(Crc(~0u, title), body));
        file.Write(number);
    }

    static uint Crc(uint crc, byte[] bytes)
    {
        foreach (var value in bytes) crc = crcTable[(crc ^ value) & 255] ^ crc >> 8;
        return crc;
    }

    static uint[] CrcTable()
    {
        var table = new uint[256];
        for (var i = 0u; i < 256; i++)
        {
            var crc = i;
            for (var bit = 0; bit < 8; bit++) crc = (crc & 1) != 0 ? 0xEDB88320 ^ crc >> 1 : crc >> 1;
            table[i] = crc;
        }
        return table;
    }
}
