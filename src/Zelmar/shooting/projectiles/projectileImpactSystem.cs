namespace Zelmar;

/// <summary>Plays the sound of an impact where it happened, and goes when that is over: the projectile need not stay for it.</summary>
public class projectileImpactSystem : Component
{
    const float secondsAfterSound = 0.2f;

    public AudioSource mainAudioSource;
    public destroyGameObject mainDestroyGameObject;

    public void activateImpactElements(Vector3 position, AudioElement sound)
    {
        Transform.Position = position;
        sound.takeOver(null, mainAudioSource);
        SceneObject.SetActive(true);

        if (mainDestroyGameObject)
        {
            if (sound.clip) mainDestroyGameObject.setTimer(sound.clip.Length + secondsAfterSound);
            mainDestroyGameObject.destroyObjectInTime();
        }

        if (mainAudioSource)
        {
            mainAudioSource.Clip = sound.clip; // not what it played when it was last lent
            ZLM_Utils.checkAudioSourcePitch(mainAudioSource);
        }
        AudioPlayer.Play(sound, SceneObject);
        decalManager.setImpactSoundParent(Transform);
    }

    public void changeDestroyForSetActiveFunction(bool state)
    {
        if (mainDestroyGameObject) mainDestroyGameObject.changeDestroyForSetActiveFunction(state);
    }

    public void setSendObjectToPoolSystemToDisableState(bool state)
    {
        if (mainDestroyGameObject) mainDestroyGameObject.setSendObjectToPoolSystemToDisableState(state);
    }
}
