using System.Buffers.Binary;

namespace Engine;

/// <summary>A .wav or .ogg file, read piece by piece: a folder of songs takes no more room than the one that plays.</summary>
abstract class SoundFile(string path)
{
    protected readonly string Path = path;

    /// <summary>Of what is kept: a third channel and more are left out.</summary>
    public int Channels { get; protected init; }
    public int SampleRate { get; protected init; }
    /// <summary>Samples of one channel.</summary>
    public long Frames { get; protected init; }

    /// <summary>Reads the head and throws when there is no sound behind it.</summary>
    public static SoundFile Open(string path)
    {
        Span<byte> start = stackalloc byte[4];
        using (var file = File.OpenRead(path)) file.ReadAtLeast(start, 4, throwOnEndOfStream: false);
        try
        {
            SoundFile sound = start.SequenceEqual("OggS"u8) ? new OggFile(path) : new WaveFile(path);
            if (sound.SampleRate <= 0 || sound.Channels <= 0) throw new InvalidDataException("a sound has channels and a sample rate");
            return sound;
        }
        catch (Exception fault) when (fault is not (IOException or UnauthorizedAccessException or InvalidDataException))
        {
            throw new InvalidDataException("it is damaged", fault); // the decoder has no kind of its own for that
        }
    }

    /// <summary>Left and right in turn; fewer than asked for at the end of the file.</summary>
    public abstract float[] Read(long first, int count);

    /// <summary>Nothing more is wanted for now.</summary>
    public virtual void Close()
    {
    }
}

sealed class WaveFile : SoundFile
{
    readonly long start;
    readonly int stored, bytes;
    readonly bool real;

    public WaveFile(string path) : base(path)
    {
        using var file = File.OpenRead(path);
        var head = new byte[12];
        file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false);
        if (!head.AsSpan().StartsWith("RIFF"u8) || !head.AsSpan(8).StartsWith("WAVE"u8))
            throw new InvalidDataException("it is neither .wav nor .ogg");

        int format = 0, bits = 0;
        var format16 = new byte[26];
        while (file.ReadAtLeast(head.AsSpan(0, 8), 8, throwOnEndOfStream: false) == 8)
        {
            var size = Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(head.AsSpan(4)), file.Length - file.Position); // it may be cut off
            var next = file.Position + size + (size & 1);
            if (head.AsSpan().StartsWith("fmt "u8) && size >= 16)
            {
                Array.Clear(format16);
                file.ReadAtLeast(format16.AsSpan(0, (int)Math.Min(size, format16.Length)), 16);
                format = BinaryPrimitives.ReadUInt16LittleEndian(format16);
                stored = BinaryPrimitives.ReadUInt16LittleEndian(format16.AsSpan(2));
                SampleRate = BinaryPrimitives.ReadInt32LittleEndian(format16.AsSpan(4));
                bits = BinaryPrimitives.ReadUInt16LittleEndian(format16.AsSpan(14));
                if (format == 0xFFFE) format = BinaryPrimitives.ReadUInt16LittleEndian(format16.AsSpan(24));
            }
            else if (head.AsSpan().StartsWith("data"u8))
            {
                if (SampleRate <= 0 || stored == 0 || (format, bits) is not ((1, 8 or 16 or 24 or 32) or (3, 32)))
                    throw new InvalidDataException($"its kind of sound is not known ({format}, {bits} bits, {stored} channels)");
                start = file.Position;
                bytes = bits / 8;
                real = format == 3;
                Channels = Math.Min(stored, 2);
                Frames = size / (bytes * stored);
                return;
            }
            file.Position = next;
        }
        throw new InvalidDataException("it holds no sound");
    }

    public override float[] Read(long first, int count)
    {
        count = (int)Math.Clamp(Frames - first, 0, count);
        var data = new byte[count * stored * bytes];
        using var file = File.OpenRead(Path);
        file.Position = start + first * stored * bytes;
        count = file.ReadAtLeast(data, data.Length, throwOnEndOfStream: false) / (stored * bytes);
        var samples = new float[count * Channels];
        for (var frame = 0; frame < count; frame++)
            for (var channel = 0; channel < Channels; channel++)
                samples[frame * Channels + channel] = Number(data.AsSpan((frame * stored + channel) * bytes));
        return samples;
    }

    float Number(ReadOnlySpan<byte> at) => bytes switch
    {
        1 => (at[0] - 128) / 128f,
        2 => BinaryPrimitives.ReadInt16LittleEndian(at) / 32768f,
        3 => (at[0] << 8 | at[1] << 16 | at[2] << 24) / 2147483648f,
        _ when real => BinaryPrimitives.ReadSingleLittleEndian(at) is var value && float.IsFinite(value) ? value : 0,
        _ => BinaryPrimitives.ReadInt32LittleEndian(at) / 2147483648f,
    };
}

/// <summary>The decoder can't be trusted to jump, so it stays where it is for the next piece, and starts anew to go back.</summary>
sealed class OggFile : SoundFile
{
    NVorbis.VorbisReader reader;
    long position;
    float[] last = [];

    public OggFile(string path) : base(path)
    {
        using var head = new NVorbis.VorbisReader(path);
        Channels = Math.Min(head.Channels, 2);
        SampleRate = head.SampleRate;
        Frames = head.TotalSamples;
    }

    public override float[] Read(long first, int count)
    {
        lock (this)
        {
            if (reader is null || first < position - 1)
            {
                Close();
                reader = new(Path);
                position = 0;
            }
            var samples = new List<float>(count * Channels);
            if (first == position - 1) samples.AddRange(last);
            var piece = new float[4096 * reader.Channels];
            while (samples.Count < count * Channels)
            {
                var wanted = position < first ? first - position : count - samples.Count / Channels;
                var got = reader.ReadSamples(piece, 0, (int)Math.Min(4096, wanted) * reader.Channels) / reader.Channels;
                if (got == 0) break;
                if (position >= first)
                    for (var frame = 0; frame < got; frame++) samples.AddRange(piece.AsSpan(frame * reader.Channels, Channels));
                position += got;
                last = piece[((got - 1) * reader.Channels)..][..Channels];
            }
            return [.. samples];
        }
    }

    public override void Close()
    {
        lock (this)
        {
            reader?.Dispose();
            reader = null;
        }
    }
}
