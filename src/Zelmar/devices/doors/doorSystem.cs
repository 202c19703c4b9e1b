namespace Zelmar;

/// <summary>
/// A door whose leaves slide, swing or play a clip. It opens for whoever comes near, for a button, through the panel in front of
/// it, or for a shot.
/// </summary>
public partial class doorSystem : Component
{
    public enum doorMovementType { translate, rotate, animation }
    public enum doorType { trigger, button, hologram, shoot }
    public enum doorCurrentState { closed, opened }

    /// <summary>A leaf. The marks that say where it goes stand beside it, under the same parent.</summary>
    public class singleDoorInfo
    {
        public SceneObject doorMesh;
        /// <summary>For a door that slides.</summary>
        public SceneObject openedPosition;
        /// <summary>For a door that swings.</summary>
        public SceneObject rotatedPosition;

        public bool openedPositionFound, rotatedPositionFound;
        public Vector3 originalPosition, currentTargetPosition;
        public Quaternion originalRotation, currentTargetRotation;
    }

    public List<singleDoorInfo> doorsInfo = new();
    /// <summary>Who counts as a visitor.</summary>
    public List<string> tagListToOpen = new();
    public doorMovementType movementType = doorMovementType.translate;
    public doorType doorTypeInfo = doorType.trigger;
    public doorCurrentState doorState = doorCurrentState.closed;
    /// <summary>It neither opens nor closes.</summary>
    public bool locked;
    public bool openDoorWhenUnlocked = true;
    /// <summary>Metres per second, or tens of degrees.</summary>
    public float openSpeed;
    public bool closeAfterTime;
    public float timeToClose;
    public bool closeDoorOnTriggerExit = true;
    /// <summary>It swings away from the last who came.</summary>
    public bool rotateInBothDirections;
    public string animationName;
    public int animationSpeed = 1;
    public ClipPlayer mainAnimation;

    /// <summary>The panel in front of it.</summary>
    public SceneObject hologram;
    public hologramDoor hologramDoorManager;

    public AudioClip openSound, closeSound, unlockSound;
    public AudioElement openSoundAudioElement = new(), closeSoundAudioElement = new(), unlockSoundAudioElement = new();
    public AudioSource soundSource, unlockAudioSource;
    public bool useSoundOnUnlock;

    public bool useEventOnOpenAndClose;
    public EventList openEvent = new(), closeEvent = new();
    public bool useEventOnUnlockDoor;
    public EventList evenOnUnlockDoor = new();
    public bool useEventOnLockDoor;
    public EventList eventOnLockDoor = new();
    /// <summary>Once, when the first visitor comes.</summary>
    public bool useEventOnDoorFound;
    public EventList eventOnLockedDoorFound = new(), eventOnUnlockedDoorFound = new();

    public bool setMapIconsOnDoor = true;
    public mapObjectInformation mapObjectInformationManager;
    public deviceStringAction deviceStringActionManager;

    // ---- state

    /// <summary>On its way open; on its way shut; one of them.</summary>
    public bool enter, exit, moving;
    public int doorsNumber, doorsInPosition;
    /// <summary>Also the time of the last shot at the open door.</summary>
    public float lastTimeOpened;
    public bool disableDoorOpenCloseAction;
    public float originalOpenSpeed;
    public Transform currentPlayerTransform;
    public List<SceneObject> characterList = new();
    public bool charactersInside;
    public bool doorFound;

    protected override void OnStart()
    {
        if (movementType == doorMovementType.animation)
        {
            if (!mainAnimation) mainAnimation = GetComponent<ClipPlayer>();
        }
        else
        {
            foreach (var leaf in doorsInfo)
                if (leaf.doorMesh) measure(leaf);
            doorsNumber = doorsInfo.Count;
        }
        if (hologram && !hologramDoorManager) hologramDoorManager = hologram.GetComponent<hologramDoor>();

        if (!soundSource) soundSource = GetComponent<AudioSource>();
        openSoundAudioElement.takeOver(openSound, soundSource);
        closeSoundAudioElement.takeOver(closeSound, soundSource);
        unlockSoundAudioElement.takeOver(unlockSound, unlockAudioSource);

        if (!mapObjectInformationManager) mapObjectInformationManager = GetComponent<mapObjectInformation>();
        if (!deviceStringActionManager) deviceStringActionManager = GetComponent<deviceStringAction>();
        originalOpenSpeed = openSpeed;
    }

    void measure(singleDoorInfo leaf)
    {
        var place = leaf.doorMesh.Transform;
        (leaf.originalPosition, leaf.originalRotation) = (place.LocalPosition, place.LocalRotation);
        // without a mark it stays where it is
        (leaf.currentTargetPosition, leaf.currentTargetRotation) = (leaf.originalPosition, leaf.originalRotation);
        leaf.openedPositionFound = leaf.openedPosition;
        leaf.rotatedPositionFound = leaf.rotatedPosition;
        if (doorState != doorCurrentState.opened) return;
        if (movementType == doorMovementType.translate)
        {
            if (leaf.openedPositionFound) place.LocalPosition = leaf.openedPosition.Transform.LocalPosition;
        }
        else if (leaf.rotatedPositionFound) place.LocalRotation = leaf.rotatedPosition.Transform.LocalRotation;
    }

    // ---- questions

    public bool doorIsMoving() => moving;
    public bool isDoorOpened() => doorState == doorCurrentState.opened && !moving;
    public bool isDoorClosed() => doorState == doorCurrentState.closed && !moving;
    /// <summary>It was open, and is on its way; the state changes on arrival.</summary>
    public bool isDoorOpening() => doorState == doorCurrentState.opened && moving;
    /// <summary>It was closed, and is on its way.</summary>
    public bool isDoorClosing() => doorState == doorCurrentState.closed && moving;
    public bool isDisableDoorOpenCloseActionActive() => disableDoorOpenCloseAction;
    public bool checkIfTagCanOpen(string tagToCheck) => tagListToOpen.Contains(tagToCheck);

    // ---- orders

    /// <summary>Ignored while it moves.</summary>
    public void changeDoorsStateByButton()
    {
        if (disableDoorOpenCloseAction || moving) return;
        if (doorState == doorCurrentState.opened) closeDoors();
        else openDoors();
    }

    public void openDoorsIfClosed()
    {
        if (isDoorClosed()) openDoors();
    }

    public void closeDoorsIfOpened()
    {
        if (isDoorOpened()) closeDoors();
    }

    public void openOrCloseElevatorDoor()
    {
        if (hologramDoorManager) hologramDoorManager.openHologramDoorByExternalInput();
        else changeDoorsStateByButton();
    }

    public void setEnableDisableDoorOpenCloseActionValue(bool state) => disableDoorOpenCloseAction = state;
    public void setReducedVelocity(float newValue) => openSpeed = newValue;
    public void setNormalVelocity() => openSpeed = originalOpenSpeed;

    public void playSound(AudioElement clipSound) => AudioPlayer.PlayOneShot(clipSound, SceneObject, 1);

    public void setDeviceStringActionState(bool state)
    {
        if (deviceStringActionManager) deviceStringActionManager.changeActionName(state);
    }
}
