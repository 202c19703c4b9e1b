namespace Zelmar;

/// <summary>One foot of an animated character: its trigger touches the ground, and that is a step.</summary>
public class footStep : Component
{
    public enum footType { left = 0, right = 1, center = 2 }

    public bool footStepEnabled = true;
    public LayerMask layer;
    public footType footSide;
    public float waitTimeBetweenWalkSteps = 0.4f;
    public float waitTimeBetwennRunSteps = 0.1f;
    public Vector2 volumeRange = new(0.8f, 1.2f);

    public footStepManager mainFootStepManager;
    public playerController playerControllerManager;
    public AudioSource audioSource;

    public bool running;
    public SceneObject currentSurface;
    float lastTimeStep;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!footStepEnabled) return;
        if (playerControllerManager) running = playerControllerManager.running;
        if (!mainFootStepManager.stepsEnabled || !layer.Has(other.SceneObject.Layer)) return;
        // a zone is nothing to step on, unless it says what it is made of, as water does
        if (other.IsTrigger && !other.GetComponent<footStepSurfaceSystem>()) return;
        if (Time.Now <= lastTimeStep + (running ? waitTimeBetwennRunSteps : waitTimeBetweenWalkSteps)) return;

        lastTimeStep = Time.Now;
        currentSurface = other.SceneObject;
        var sound = mainFootStepManager.getSound(Transform.Position, currentSurface, footSide);
        if (sound == null) return;
        if (audioSource) sound.audioSource = audioSource;
        if (mainFootStepManager.soundsEnabled) playSound(sound);
    }

    public void playSound(AudioElement clip) => AudioPlayer.PlayOneShot(clip, SceneObject, Chance.Range(volumeRange.X, volumeRange.Y));

    public void setStepVolumeRange(float min, float max) => volumeRange = new(min, max);
    public void setOriginalStepVolume() => volumeRange = mainFootStepManager.feetVolumeRangeClamps;

    public void enableOrDisableFootStep(bool state)
    {
        CancelCalls();
        footStepEnabled = state;
    }

    /// <summary>Also of a foot that is hidden meanwhile: it would stay silent when it is seen again.</summary>
    public void setFooStepStateWithDelay(bool state, float delayAmount)
    {
        CancelCalls();
        CallLater(delayAmount, () => footStepEnabled = state);
    }
}
