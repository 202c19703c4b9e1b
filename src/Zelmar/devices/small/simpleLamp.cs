/*
 * Toggles a light object and plays the switch sound on each activateDevice call, which does
 * nothing until lampPlaced has set hasLamp; the sound is played even where no lampLight is
 * assigned.
 */
namespace Zelmar;

/// <summary>Can be switched once a lamp is fitted.</summary>
public class simpleLamp : Component
{
    public SceneObject lampLight;
    public bool hasLamp;
    public AudioClip switchSound;
    public AudioElement switchAudioElement = new();

    protected override void OnStart() => switchAudioElement.takeOver(switchSound, GetComponent<AudioSource>());

    public void lampPlaced() => hasLamp = true;

    public void activateDevice()
    {
        if (!hasLamp) return;
        AudioPlayer.PlayOneShot(switchAudioElement, SceneObject, 1);
        if (lampLight) lampLight.SetActive(!lampLight.ActiveSelf);
    }
}
