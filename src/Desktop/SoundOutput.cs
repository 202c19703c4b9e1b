using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>Brings what the game sounds like to the speakers. On a machine without any, the game runs on in silence.</summary>
sealed unsafe class SoundOutput : IDisposable
{
    const int Rate = 44100, Frames = 2048;

    readonly float[] buffer = new float[Frames * 2];
    readonly AudioStream stream;
    readonly bool works;

    public SoundOutput()
    {
        if (MayHaveDevice()) Raylib.InitAudioDevice();
        works = Raylib.IsAudioDeviceReady();
        if (!works)
        {
            Log.Write("There is no sound device; the game stays silent.");
            return;
        }
        Raylib.SetAudioStreamBufferSizeDefault(Frames);
        stream = Raylib.LoadAudioStream(Rate, 32, 2);
        Raylib.SetAudioStreamVolume(stream, 1 / 0.6875f); // what the library takes off a sound in the middle
        Raylib.PlayAudioStream(stream);
    }

    /// <summary>Asking Linux for sound where there is none fills the console with complaints.</summary>
    static bool MayHaveDevice()
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null) return true;
        var ownFolder = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR");
        return Directory.Exists("/dev/snd") || ownFolder is not null && File.Exists(Path.Combine(ownFolder, "pulse/native"));
    }

    /// <summary>Fills whatever the device has played since the last call.</summary>
    public void Feed()
    {
        while (works && Raylib.IsAudioStreamProcessed(stream))
        {
            Audio.Mix(buffer, Rate);
            fixed (float* samples = buffer) Raylib.UpdateAudioStream(stream, samples, Frames);
        }
    }

    public void Dispose()
    {
        if (!works) return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }
}
