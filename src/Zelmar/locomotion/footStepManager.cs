/*
 * Gives a character its footsteps: which gait is in force, how loud the steps are and, without an
 * animated body, when each one sounds. A gait is asked for by name through setFootStepState;
 * applyFootStepState finds it in the list, hands its volume range to both feet and may schedule a
 * follow-up gait. With the animator in use the feet do the stepping; otherwise OnFrame passes the
 * current gait to stepByRay, which probes the surface, picks a sound and notes the time.
 * changeFootStespType decides between the two ways.
 */
namespace Zelmar;

/// <summary>
/// The sound and trace of each step, by surface and gait. An animated character steps with its feet, each of which has
/// a trigger; without the animator steps come at the gait's interval, from a ray below the character.
/// </summary>
public partial class footStepManager : Component
{
    public enum footStepType { triggers = 0, raycast = 1 }

    /// <summary>A gait, by the name under which the controller and others ask for it.</summary>
    public class footStepState
    {
        public string Name = "";
        public bool stateEnabled = true;
        public bool isCurrentState;

        public float stepInterval = 0.3f;
        public Vector2 feetVolumeRange = new(0.8f, 1.2f);
        /// <summary>One step as the state begins, also of a character that stands.</summary>
        public bool playSoundOnce;
        /// <summary>
        /// Cleared by applyFootStepState whenever the state is applied and set by stepByRay after
        /// its first step, so playSoundOnce grants one standing step per activation.
        /// </summary>
        public bool soundPlayed;
        public bool checkPlayerOnGround = true;
        public bool ignoreOnGround;

        public bool setNewStateAfterDelay;
        public float newStateDelay;
        public string newStateName = "";

        // ---- what others hear of it

        public bool useNoise;
        public bool useNoiseDetection;
        public float noiseRadius;
        public float noiseDecibels = 1;
        public bool forceNoiseDetection;
        public int noiseID = -1;
        public bool useNoiseMesh = true;
        public float noiseExpandSpeed;

        // ---- in place of the surface's sounds

        public bool playCustomSound;
        public AudioClip customSound;
        public AudioElement customSoundAudioElement = new();
        public bool useCustomSoundList;
        public AudioClip[] poolCustomSounds = [];
        public AudioElement[] poolCustomSoundsAudioElements = [];
    }

    public bool stepsEnabled = true;
    public bool soundsEnabled;
    public footStepType typeOfFootStep;
    /// <summary>Ground, for rays.</summary>
    public LayerMask layer;

    public bool useFootStepStateList;
    public List<footStepState> footStepStateList = new();
    public string currentFootStepStateName = "";
    public string defaultGroundFootStepState = "Walking";
    public bool useFeetVolumeRangeClamps;
    public Vector2 feetVolumeRangeClamps = new(0.8f, 1.2f);

    public playerController playerManager;
    public SceneObject leftFoot;
    public SceneObject rightFoot;
    public footStep leftFootStep;
    public footStep rightFootStep;
    public Collider leftFootCollider;
    public Collider rightFootCollider;
    public AudioSource cameraAudioSource;

    // ---- run-time state

    public bool usingAnimator = true;
    public footStepState currentFootStepState;
    /// <summary>A change of state is on its way; the controller does not send another meanwhile.</summary>
    public bool delayToNewStateActive => delayedState is { IsRunning: true };
    public bool wallRunningActive;
    public bool wallRunningOnRightSide;
    public bool footStepPaused;
    public SceneObject currentSurface;

    Routine delayedState;
    float lastFootstepTime;
    AudioElement currentSoundEffect;

    protected override void OnStart()
    {
        prepareSounds();
        findTraceParent();
        // Applied directly, because setFootStepState would see the name as already current and do
        // nothing.
        if (useFootStepStateList) applyFootStepState(currentFootStepStateName);
        else setDefaultFeelVolumeRange();
    }

    protected override void OnFrame()
    {
        if (stepsEnabled && !footStepPaused && !usingAnimator && currentFootStepState != null) stepByRay(currentFootStepState);
        removeOldFootPrints();
    }

    // ---- gaits

    public void setFootStepState(string stateName)
    {
        // Asking again for the current gait does nothing, so repeated calls restart neither its
        // delay nor its single step.
        if (useFootStepStateList && stateName != currentFootStepStateName) applyFootStepState(stateName);
    }

    void applyFootStepState(string stateName)
    {
        footStepState found = null;
        // The whole list is walked so that isCurrentState is cleared on the others; of several
        // enabled entries with the same name the last one counts.
        foreach (var state in footStepStateList)
        {
            state.isCurrentState = state.stateEnabled && state.Name == stateName;
            if (state.isCurrentState) found = state;
        }
        // An unknown or disabled name only resets the feet's volume: currentFootStepState, its
        // name and a pending delay stay as they were.
        if (found == null)
        {
            setDefaultFeelVolumeRange();
            return;
        }

        currentFootStepState = found;
        currentFootStepStateName = found.Name;
        found.soundPlayed = false;
        var volume = found.feetVolumeRange;
        // Caps each end by itself: with clamps of 0.8 and 1.2 a range of 1 to 1.5 becomes 0.8 to
        // 1.2, while 0.3 to 0.5 stays, since the lower bound is zero.
        if (useFeetVolumeRangeClamps) volume = Vector2.Clamp(volume, Vector2.Zero, feetVolumeRangeClamps);
        setVolume(volume);

        // A change still waiting belongs to the gait being left; unstopped, it would later replace
        // the new one.
        StopRoutine(delayedState);
        if (found.setNewStateAfterDelay) setNewFootStepStateAfterDelay(found.newStateName, found.newStateDelay);
    }

    public void setNewFootStepStateAfterDelay(string newState, float delayAmount)
    {
        StopRoutine(delayedState);
        delayedState = StartRoutine(setAfter());

        IEnumerator setAfter()
        {
            yield return Wait.Seconds(delayAmount);
            setFootStepState(newState);
        }
    }

    public bool isDelayToNewStateActive() => delayToNewStateActive;
    public void setDefaultGroundFootStepState() => setFootStepState(defaultGroundFootStepState);
    public void setDefaultFeelVolumeRange() => setVolume(feetVolumeRangeClamps);

    void setVolume(Vector2 range)
    {
        if (leftFootStep) leftFootStep.volumeRange = range;
        if (rightFootStep) rightFootStep.volumeRange = range;
    }

    // ---- which feet step, and whether

    /// <summary>True: with the feet of the animated body.</summary>
    public void changeFootStespType(bool state)
    {
        // The raycast type keeps the animator's feet out whatever is asked, so the foot objects go
        // off and stepByRay takes over.
        usingAnimator = state && typeOfFootStep != footStepType.raycast;
        if (leftFoot) leftFoot.SetActive(usingAnimator);
        if (rightFoot) rightFoot.SetActive(usingAnimator);
    }

    public void enableOrDisableFootSteps(bool state)
    {
        if (leftFootCollider) leftFootCollider.Enabled = state;
        if (rightFootCollider) rightFootCollider.Enabled = state;
    }

    public void enableOrDisableFootStepsComponents(bool state)
    {
        if (leftFootStep) leftFootStep.enableOrDisableFootStep(state);
        if (rightFootStep) rightFootStep.enableOrDisableFootStep(state);
    }

    public void enableOrDisableFootStepsWithDelay(bool state, float delayAmount)
    {
        if (leftFootStep) leftFootStep.setFooStepStateWithDelay(state, delayAmount);
        if (rightFootStep) rightFootStep.setFooStepStateWithDelay(state, delayAmount);
    }

    public void setWallRunningState(bool wallRunningActiveValue, bool wallRunningOnRightSideValue)
    {
        wallRunningActive = wallRunningActiveValue;
        wallRunningOnRightSide = wallRunningOnRightSideValue;
    }

    public void setFootStepPausedState(bool state) => footStepPaused = state;
    public void setRightFootStep(SceneObject newFoot) => rightFoot = newFoot;
    public void setLeftFootStep(SceneObject newFoot) => leftFoot = newFoot;

    // ---- steps without an animated body

    Vector3 rayDirection()
    {
        var character = playerManager.Transform;
        if (!wallRunningActive) return -character.Up;
        return wallRunningOnRightSide ? character.Right : -character.Right;
    }

    void stepByRay(footStepState state)
    {
        var walks = (playerManager.playerOnGround || wallRunningActive || state.ignoreOnGround) &&
            playerManager.isPlayerMoving(0) && !playerManager.obstacleToAvoidMovementFound;
        // A standing character gets past this test only for the one step of playSoundOnce; a
        // walking one is not held back by soundPlayed.
        if (!walks && (!state.playSoundOnce || state.soundPlayed)) return;
        // A faster animation shortens the interval: 0.3 s at a multiplier of 1.5 gives a step
        // every 0.2 s. A single step held up here is still pending, as soundPlayed is not yet set.
        if (Time.Now <= lastFootstepTime + state.stepInterval / playerManager.getAnimSpeedMultiplier()) return;

        var character = playerManager.Transform;
        // Starting 0.1 above the position keeps the origin out of the ground; of the 0.5 length,
        // 0.4 reach below it.
        var onSurface = Physics.Raycast(character.Position + character.Up * 0.1f, rayDirection(), out var hit, 0.5f, layer, false);
        if (!onSurface && state.checkPlayerOnGround) return;

        // Without the check the ray may have missed, so hit is not read and the surface of an
        // earlier step stays in use.
        if (state.checkPlayerOnGround) currentSurface = hit.Collider.SceneObject;
        if (state.playCustomSound)
            currentSoundEffect = state.useCustomSoundList
                ? Chance.Pick(state.poolCustomSoundsAudioElements) : state.customSoundAudioElement;
        else if (currentSurface) currentSoundEffect = getSound(character.Position, currentSurface, footStep.footType.center);

        // The time is noted even with soundsEnabled off, so the rhythm holds; with no sound at all
        // it is not, and the next frame tries again.
        if (currentSoundEffect != null)
        {
            if (soundsEnabled) playRayStep(state);
            lastFootstepTime = Time.Now;
        }
        if (state.playSoundOnce) state.soundPlayed = true;
    }

    void playRayStep(footStepState state)
    {
        var volume = Chance.Range(state.feetVolumeRange.X, state.feetVolumeRange.Y);
        // Here the picked volume is held between both clamps, so a quiet 0.5 is raised to 0.8 with
        // the default clamps.
        if (useFeetVolumeRangeClamps) volume = Maths.Clamp(volume, feetVolumeRangeClamps.X, feetVolumeRangeClamps.Y);
        if (cameraAudioSource) currentSoundEffect.audioSource = cameraAudioSource;
        AudioPlayer.PlayOneShot(currentSoundEffect, playerManager.SceneObject, volume);
    }
}
