namespace Zelmar.Audio;

/// <summary>Carries the external audio player. The first one created is the one in use; later ones remove themselves.</summary>
public class AudioManager : Component
{
    public static AudioManager Instance { get; set; }

    public static void Init() => Instance = null;

    protected override void OnCreate()
    {
        if (!Instance) Instance = this;
        else if (Instance != this) SceneObject.Destroy(this);
    }

    public IExternalAudioPlayer GetExternalAudioPlayer() => GetComponent<IExternalAudioPlayer>();
}
