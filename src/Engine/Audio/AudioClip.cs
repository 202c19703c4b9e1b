using System.Buffers.Binary;

namespace Engine;

/// <summary>A sound: samples made by content code or read from a file.</summary>
public sealed class AudioClip : Asset
{
    /// <summary>Left and right in turn when there are two channels.</summary>
    internal float[] Samples = [];
    internal int Channels = 1;
    internal int SampleRate = 44100;
    volatile bool ready, broken;

    /// <summary>Seconds; 0 until the clip is ready.</summary>
    public float Length { get; private set; }

    /// <summary>False while its sound is on its way from a file, and for ever when that cannot be read.</summary>
    public bool IsReady => ready;
    /// <summary>Its file is missing or cannot be read.</summary>
    public bool IsBroken => broken;

    public AudioClip(string name, float[] samples, int sampleRate = 44100, int channels = 1)
    {
        Name = name;
        Take(new(samples, sampleRate, channels));
    }

    AudioClip(string name) => Name = name;

    /// <summary>Begins to read a .wav or .ogg file, while the game goes on. The clip bears the file's name.</summary>
    public static AudioClip Load(string path)
    {
        var clip = new AudioClip(Path.GetFileName(path));
        Task.Run(() =>
        {
            try
            {
                var file = File.ReadAllBytes(path);
                clip.Take(file.AsSpan().StartsWith("OggS"u8) ? Ogg(file) : Wave(file));
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
            {
                Log.Soon($"{path} cannot be played: {fault.Message}", LogKind.Warning);
                clip.broken = true;
            }
        });
        return clip;
    }

    void Take(SoundData data)
    {
        if (data.SampleRate <= 0 || data.Channels is not (1 or 2))
            throw new ArgumentException("a sound has one or two channels and a sample rate");
        Samples = data.Samples;
        SampleRate = data.SampleRate;
        Channels = data.Channels;
        Length = data.Seconds;
        ready = true; // last: whoever sees it may play
    }

    static SoundData Wave(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file.StartsWith("RIFF"u8) || !file[8..].StartsWith("WAVE"u8))
            throw new InvalidDataException("it is neither .wav nor .ogg");
        int format = 0, channels = 0, rate = 0, bits = 0;
        for (var at = 12; at + 8 <= file.Length;)
        {
            var body = file[(at + 8)..];
            var size = BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 4)..]);
            if (size < body.Length) body = body[..(int)size]; // a cut-off file plays as far as it goes
            if (file[at..].StartsWith("fmt "u8) && body.Length >= 16)
            {
                format = BinaryPrimitives.ReadUInt16LittleEndian(body);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(body[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(body[4..]);
                bits = BinaryPrimitives.ReadUInt16LittleEndian(body[14..]);
                if (format == 0xFFFE && body.Length >= 26) format = BinaryPrimitives.ReadUInt16LittleEndian(body[24..]);
            }
            else if (file[at..].StartsWith("data"u8))
            {
                if (rate <= 0 || channels == 0 || (format, bits) is not ((1, 8 or 16 or 24 or 32) or (3, 32)))
                    throw new InvalidDataException($"its kind of sound is not known ({format}, {bits} bits, {channels} channels)");
                return new(Numbers(body, bits, format == 3, channels), rate, Math.Min(channels, 2));
            }
            at += 8 + body.Length + (body.Length & 1);
        }
        throw new InvalidDataException("it holds no sound");
    }

    static float[] Numbers(ReadOnlySpan<byte> data, int bits, bool real, int channels)
    {
        int bytes = bits / 8, kept = Math.Min(channels, 2), frames = data.Length / (bytes * channels);
        var samples = new float[frames * kept];
        for (var frame = 0; frame < frames; frame++)
            for (var channel = 0; channel < kept; channel++)
            {
                var at = data[((frame * channels + channel) * bytes)..];
                samples[frame * kept + channel] = bits switch
                {
                    8 => (at[0] - 128) / 128f,
                    16 => BinaryPrimitives.ReadInt16LittleEndian(at) / 32768f,
                    24 => (at[0] << 8 | at[1] << 16 | at[2] << 24) / 2147483648f,
                    _ when real => BinaryPrimitives.ReadSingleLittleEndian(at) is var value && float.IsFinite(value) ? value : 0,
                    _ => BinaryPrimitives.ReadInt32LittleEndian(at) / 2147483648f,
                };
            }
        return samples;
    }

    static SoundData Ogg(byte[] file)
    {
        try
        {
            using var reader = new NVorbis.VorbisReader(new MemoryStream(file));
            var kept = Math.Min(reader.Channels, 2);
            var samples = new List<float>();
            var piece = new float[4096 * reader.Channels];
            for (int count; (count = reader.ReadSamples(piece, 0, piece.Length)) > 0;)
                for (var at = 0; at < count; at += reader.Channels) samples.AddRange(piece.AsSpan(at, kept));
            return new([.. samples], reader.SampleRate, kept);
        }
        catch (Exception fault) // the decoder has no kind of its own for a damaged file
        {
            throw new InvalidDataException("it is damaged", fault);
        }
    }
}

/// <summary>Samples from -1 to 1; left and right in turn when there are two channels.</summary>
sealed record SoundData(float[] Samples, int SampleRate, int Channels)
{
    public float Seconds => Samples.Length / (float)(Math.Max(1, SampleRate) * Math.Max(1, Channels));
}
