namespace Zelmar;

/// <summary>Plays its source once the object has started.</summary>
public class simpleAudioPlay : Component
{
    public AudioSource mainAudioSource;

    protected override void OnStart()
    {
        if (mainAudioSource) mainAudioSource.Play();
    }
}
