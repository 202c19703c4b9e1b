namespace Engine;

/// <summary>A sound: samples made by content code, or a file of which only what is about to be heard is in memory.</summary>
public sealed class AudioClip : Asset
{
    /// <summary>Seconds of a file that are read at once.</summary>
    const int PieceSeconds = 8;

    /// <summary>Samples from one frame on, left and right in turn when there are two channels.</summary>
    internal sealed record Piece(long First, float[] Samples, int Channels)
    {
        public int Frames => Samples.Length / Channels;
        public long End => First + Frames;
    }

    internal int Channels = 1;
    internal int SampleRate = 44100;
    /// <summary>Samples of one channel.</summary>
    internal long Frames;

    SoundFile file;
    volatile Piece current, following;
    volatile bool ready, broken, reading;

    /// <summary>Seconds; 0 until the clip is ready.</summary>
    public float Length => ready ? Frames / (float)SampleRate : 0;

    /// <summary>False while its file is being looked at, and for ever when that cannot be read.</summary>
    public bool IsReady => ready;
    /// <summary>Its file is missing or cannot be read.</summary>
    public bool IsBroken => broken;

    public AudioClip(string name, float[] samples, int sampleRate = 44100, int channels = 1)
    {
        if (sampleRate <= 0 || channels is not (1 or 2)) throw new ArgumentException("a sound has one or two channels and a sample rate");
        Name = name;
        Channels = channels;
        SampleRate = sampleRate;
        current = new(0, samples, channels);
        Frames = current.Frames;
        ready = true;
    }

    AudioClip(string name) => Name = name;

    /// <summary>A .wav or .ogg file, looked at while the game goes on and read as it plays. The clip bears the file's name.</summary>
    public static AudioClip Load(string path)
    {
        var clip = new AudioClip(Path.GetFileName(path));
        clip.InBackground(path, () =>
        {
            var sound = SoundFile.Open(path);
            clip.Channels = sound.Channels;
            clip.SampleRate = sound.SampleRate;
            clip.Frames = sound.Frames;
            clip.file = sound;
            clip.ready = true; // last: whoever sees it may play
        });
        return clip;
    }

    void InBackground(string path, Action read) => Task.Run(() =>
    {
        try
        {
            read();
        }
        catch (Exception fault) // whatever a damaged file does to the decoder, the game plays on
        {
            Log.Soon($"{path} cannot be played: {fault.Message}", LogKind.Warning);
            broken = true;
        }
        reading = false;
    });

    /// <summary>Samples must lie on both sides of what is heard.</summary>
    bool Serves(Piece piece, long frame) =>
        piece is not null && frame >= piece.First && frame < piece.End && (frame + 1 < piece.End || piece.End >= Frames);

    /// <summary>The piece with that frame and the one after it; none while it is still being read.</summary>
    internal Piece At(long frame)
    {
        if (file is null) return current;
        if (!Serves(current, frame))
        {
            if (!Serves(following, frame))
            {
                Read(frame, static (clip, piece) => clip.current = piece);
                return null;
            }
            current = following;
            following = null;
        }
        var now = current;
        // the last frame of a piece is the first of the next, so that the way between two samples lies within one
        if (following is null && now.End < Frames) Read(now.End - 1, static (clip, piece) => clip.following = piece);
        return now;
    }

    void Read(long first, Action<AudioClip, Piece> put)
    {
        if (reading || broken) return;
        reading = true;
        InBackground(Name, () =>
        {
            var count = (int)Math.Min(PieceSeconds * SampleRate + 1, Frames - first);
            var piece = new Piece(first, file.Read(first, count), Channels);
            if (piece.Frames < count) Frames = piece.End; // it breaks off before its time
            put(this, piece);
        });
    }

    /// <summary>Nobody plays it any more: what was read of a file goes.</summary>
    internal void Rest()
    {
        if (file is null) return;
        current = following = null;
        if (!reading) file.Close();
    }
}
