/*
 * Shows a character's state as an icon, either in the world or on the player's own screen.
 * setCharacterStateIcon picks the state by name and remembers it; OnFrame then turns the world
 * icon by the camera's position and hides it when its time is up. After a change of view,
 * checkCharacterStateIconForViewChange must be called to choose between the two icons again.
 */
namespace Zelmar;

/// <summary>A sign above a character's head, one at a time: wondering, alarmed, stunned.</summary>
public class characterStateIconSystem : Component
{
    public class characterStateInfo
    {
        public string Name;
        public SceneObject iconGameObjectThirdPerson;
        /// <summary>On the character's own screen.</summary>
        public SceneObject iconGameObjectFirstPerson;
        public bool hideAfterTime;
        public float hideAfterTimeAmount;
        /// <summary>When it was shown.</summary>
        public float lastTimeHidden;
        public bool useSound;
        public AudioClip stateClip;
        public AudioElement stateClipAudioElement = new();
        public bool iconThirdPersonActiveState;
        public bool iconFirstPersonActiveState;
    }

    public bool statesEnabled = true;
    public bool useIconsOnlyOnScreen;
    public List<characterStateInfo> characterStateInfoList = new();
    public AudioSource mainAudioSource;
    public playerController playerControllerManager;
    /// <summary>The main player's when empty.</summary>
    public Transform mainCameraTransform;

    public string currentCharacterStateName;

    /// <summary>
    /// Null while no state is set, and OnFrame then does nothing.
    /// </summary>
    characterStateInfo currentCharacterState;

    /// <summary>
    /// Without a player controller this is false, whatever useIconsOnlyOnScreen says.
    /// </summary>
    bool seenFromInside => playerControllerManager && (playerControllerManager.isPlayerOnFirstPerson() || useIconsOnlyOnScreen);

    protected override void OnStart()
    {
        foreach (var state in characterStateInfoList) state.stateClipAudioElement.takeOver(state.stateClip, mainAudioSource);
    }

    /// <summary>An unknown name hides them all.</summary>
    public void setCharacterStateIcon(string stateName)
    {
        // Asking for the state already shown neither restarts its time nor repeats its sound.
        if (!statesEnabled || stateName == currentCharacterStateName) return;
        // Forgotten before the search, so that an unknown name leaves no current state behind.
        forgetState();
        foreach (var state in characterStateInfoList)
        {
            enableOrDisableCharacterIcon(state, state.Name == stateName);
            if (state.Name != stateName) continue;
            currentCharacterState = state;
            currentCharacterStateName = stateName;
            state.lastTimeHidden = Time.Now;
            if (state.useSound) playSound(state.stateClipAudioElement);
        }
    }

    public void disableCharacterStateIcon()
    {
        foreach (var state in characterStateInfoList) enableOrDisableCharacterIcon(state, false);
        // Clearing the name lets the same state be set again later.
        forgetState();
    }

    void forgetState()
    {
        currentCharacterState = null;
        currentCharacterStateName = "";
    }

    public void checkCharacterStateIconForViewChange()
    {
        // Only the choice of icon is made anew; the time keeps running and no sound is played.
        if (currentCharacterState != null) enableOrDisableCharacterIcon(currentCharacterState, true);
    }

    public void enableOrDisableCharacterIcon(characterStateInfo state, bool show)
    {
        if (!statesEnabled) return;
        checkMainCameraTransform();
        var onScreen = seenFromInside || playerControllerManager && playerControllerManager.isUsingDevice();
        state.iconThirdPersonActiveState = show && !onScreen;
        // With a controller just one of the two icons shows: the first-person one in first person
        // or while using a device, otherwise the third-person one. Without a controller both show.
        state.iconFirstPersonActiveState = show && (onScreen || !playerControllerManager);
        hudParts.show(state.iconGameObjectThirdPerson, state.iconThirdPersonActiveState);
        hudParts.show(state.iconGameObjectFirstPerson, state.iconFirstPersonActiveState);
    }

    public void checkMainCameraTransform()
    {
        if (!mainCameraTransform) mainCameraTransform = ZLM_Utils.findMainPlayerCameraTransformOnScene();
    }

    public void playSound(AudioElement sound) => AudioPlayer.PlayOneShot(sound, SceneObject, 1);

    protected override void OnFrame()
    {
        if (currentCharacterState is not { } state) return;
        // Shown at 10 with an amount of 3, the icon goes in the first frame later than 13.
        if (state.hideAfterTime && Time.Now > state.lastTimeHidden + state.hideAfterTimeAmount)
        {
            disableCharacterStateIcon();
        }
        else if (state.iconGameObjectThirdPerson && mainCameraTransform && !seenFromInside)
        {
            var icon = state.iconGameObjectThirdPerson.Transform;
            icon.Rotation = Maths.LookRotation(icon.Position - mainCameraTransform.Position);
        }
    }
}
