/*
 * Turns a pressed transform into a place in examinePlaceList and runs what that place is set to
 * do. checkExaminePlaceInfo looks the place up, asks isNext for its turn if the order matters, and
 * hands it to press. Messages, the end of the use and the button all go through the finder of the
 * present user, and are skipped when there is none.
 */
namespace Zelmar;

/// <summary>Places on the thing that can be pressed, each with consequences of its own.</summary>
public partial class examineObjectSystem
{
    public List<examinePlaceInfo> examinePlaceList = new();
    /// <summary>One out of turn begins the row again.</summary>
    public bool pressPlacesInOrder;
    /// <summary>
    /// The index of the place whose turn is next, not of the one pressed last.
    /// </summary>
    public int currentPlacePressedIndex;
    public bool useIncorrectPlacePressedMessage;
    public string incorrectPlacePressedMessage = "";
    public float incorrectPlacePressedMessageDuration;

    public class examinePlaceInfo
    {
        public string Name = "";
        public Transform examinePlaceTransform;

        public bool showMessageOnPress;
        public string messageOnPress = "";
        public float messageDuration;

        public bool useEventOnPress;
        public EventList eventOnPress = new();
        public bool sendPlayerOnEvent;
        public eventParameters.eventToCallWithGameObject eventToSendPlayer = new();

        public bool stopUseObjectOnPress;
        public bool disableObjectInteractionOnPress;
        public bool removeObjectFromDevicesList;
        public bool resumePlayerInteractionButtonOnPress;
        public bool pausePlayerInteractionButtonOnPress;

        public bool disableElementPlaceAfterPress;
        public bool elementPlaceDisabled;

        public bool useSoundOnPress;
        public AudioClip soundOnPress;
        public AudioElement soundOnPressAudioElement = new();
    }

    public void checkExaminePlaceInfo(Transform examinePlaceToCheck)
    {
        var index = findPlace(examinePlaceToCheck);
        if (index < 0 || pressPlacesInOrder && !isNext(index)) return;
        press(examinePlaceList[index]);
    }

    /// <summary>
    /// Disabled places are passed over, so a press on one does nothing and does not break the row
    /// either.
    /// </summary>
    int findPlace(Transform transform) =>
        examinePlaceList.FindIndex(place => !place.elementPlaceDisabled && place.examinePlaceTransform == transform);

    /// <summary>
    /// Pressing 0 and then 2 sets the index to 1 and then back to 0. The wrong press does not count
    /// as a new beginning: place 0 pressed in turn 1 also resets to 0 and has to be pressed again.
    /// After the last place the index equals the count, and the next press resets it.
    /// </summary>
    bool isNext(int index)
    {
        var isRight = index == currentPlacePressedIndex;
        currentPlacePressedIndex = isRight ? index + 1 : 0;
        if (!isRight && useIncorrectPlacePressedMessage && finder)
            finder.checkShowObjectMessage(incorrectPlacePressedMessage, incorrectPlacePressedMessageDuration);
        return isRight;
    }

    void press(examinePlaceInfo place)
    {
        if (place.showMessageOnPress && finder) finder.checkShowObjectMessage(place.messageOnPress, place.messageDuration);
        if (place.stopUseObjectOnPress) stopExamineDevice();
        if (place.disableObjectInteractionOnPress)
        {
            retire();
            // Retiring alone leaves the device in the player's list; only this flag takes it out.
            if (place.removeObjectFromDevicesList && finder) finder.removeDeviceFromListExternalCall(SceneObject);
        }
        if (place.useEventOnPress)
        {
            // The player is sent only if useEventOnPress is set as well, and before the plain
            // event.
            if (place.sendPlayerOnEvent) place.eventToSendPlayer.Invoke(currentPlayer);
            place.eventOnPress.Invoke();
        }
        if (place.resumePlayerInteractionButtonOnPress) pauseOrResumePlayerInteractionButton(false);
        if (place.pausePlayerInteractionButtonOnPress) pauseOrResumePlayerInteractionButton(true);
        // Can only add the disabling; a place already disabled stays so.
        place.elementPlaceDisabled |= place.disableElementPlaceAfterPress;
        if (place.useSoundOnPress) AudioPlayer.PlayOneShot(place.soundOnPressAudioElement, SceneObject, 1);
    }

    /// <summary>For good: it only ever switches a place off.</summary>
    public void setExaminePlaceEnabledState(Transform examinePlaceToCheck)
    {
        if (findPlace(examinePlaceToCheck) is >= 0 and var index) examinePlaceList[index].elementPlaceDisabled = true;
    }
}
