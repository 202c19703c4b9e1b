/*
 * Shows a text to the player in its trigger, and can hold him and move his camera meanwhile. Entry
 * remembers the player and his usingDevicesSystem, and activateDevice toggles the reading. Every
 * start and end passes through setReadingState, whether it comes from a press, the timer in
 * OnFrame, disabling or removal, so that what was taken at the start is given back at the end.
 */
using static Zelmar.characterHold;

namespace Zelmar;

/// <summary>Something to read: a use puts its message on the reader's screen.</summary>
public class interactionObjectMessage : Component
{
    public string message = "";
    /// <summary>Seconds; 0 leaves it there until it is stopped.</summary>
    public float showMessageTime;
    public bool pausePlayerWhileReading;
    public bool pressSecondTimeToStopReading;
    /// <summary>By the <see cref="moveCameraToDevice"/> on the same object.</summary>
    public bool moveCameraToPosition;
    public List<string> tagToDetect = new();

    public bool callEventOnInteraction;
    /// <summary>Off: only for the first reading.</summary>
    public bool callEventOnEveryInteraction;
    public EventList eventOnInteraction = new();
    public EventList eventOnEndInteraction = new();

    /// <summary>In which it can be used.</summary>
    public Collider mainCollider;

    public bool usingDevice;
    public bool messageRemoved;
    /// <summary>
    /// Set when the first reading ends, so that its start and its end both still fire their events.
    /// </summary>
    public bool interactionUsed;
    public SceneObject currentPlayer;

    usingDevicesSystem usingDevicesManager;
    moveCameraToDevice cameraMovementManager;
    /// <summary>
    /// Who began the reading. currentPlayer turns null when he leaves the trigger, but he must
    /// still be released.
    /// </summary>
    SceneObject reader;
    float lastTimeUsed;

    bool movesCamera => moveCameraToPosition && cameraMovementManager;
    bool holdsReader => pausePlayerWhileReading || movesCamera;

    protected override void OnTriggerEnter(Collider other)
    {
        // Ignored during a reading, so that another arrival can't replace the usingDevicesManager
        // that shows the text.
        if (usingDevice || !tagToDetect.Contains(other.SceneObject.Tag)) return;
        var hub = other.GetComponent<playerComponentsManager>();
        if (!hub) return;
        currentPlayer = hub.SceneObject;
        usingDevicesManager = hub.mainUsingDevicesSystem;
        if (!cameraMovementManager) cameraMovementManager = GetComponent<moveCameraToDevice>();
        if (cameraMovementManager) cameraMovementManager.setCurrentPlayer(currentPlayer);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.SceneObject == currentPlayer) currentPlayer = null;
    }

    public void activateDevice()
    {
        // Only a start needs a player in the trigger; a running reading can be ended without one.
        if (messageRemoved || !usingDevice && !currentPlayer) return;
        // such a message stays on the screen; but nobody is held by a text that he can't close
        if (usingDevice && showMessageTime == 0 && !pressSecondTimeToStopReading && !holdsReader) return;
        setReadingState(!usingDevice);
    }

    void setReadingState(bool state)
    {
        usingDevice = state;
        if (state) reader = currentPlayer;
        if (pausePlayerWhileReading && reader)
        {
            // The callback ends the reading by the same path, so that message, camera and events
            // follow.
            if (state) characterHold.of(reader).take(this, hold.movement | hold.use, () => setReadingState(false));
            else characterHold.of(reader).giveBack(this);
        }
        if (movesCamera) cameraMovementManager.moveCamera(state);

        if (state) lastTimeUsed = Time.Now;
        // A timed text is handed over with its duration, so only one with time 0 has to be taken
        // off at the end.
        if (usingDevicesManager && state) usingDevicesManager.checkShowObjectMessage(message, showMessageTime);
        else if (usingDevicesManager && showMessageTime == 0) usingDevicesManager.stopShowObjectMessage();

        if (!callEventOnInteraction) return;
        if (callEventOnEveryInteraction || !interactionUsed) (state ? eventOnInteraction : eventOnEndInteraction).Invoke();
        interactionUsed |= !state;
    }

    protected override void OnFrame()
    {
        var waitsForPress = pausePlayerWhileReading && pressSecondTimeToStopReading;
        // With 3 seconds, a reading begun at 10 ends in the first frame after 13. A held reader
        // who is to press a second time is not timed out.
        if (usingDevice && !waitsForPress && showMessageTime > 0 && Time.Now > lastTimeUsed + showMessageTime) setReadingState(false);
    }

    protected override void OnDisable()
    {
        // Otherwise the reader would stay held, as OnFrame no longer runs to end the reading.
        if (usingDevice && Host.IsPlaying) setReadingState(false);
    }

    /// <summary>For good.</summary>
    public void removeMessage()
    {
        messageRemoved = true;
        // Called directly, because activateDevice refuses once messageRemoved is set.
        if (usingDevice) setReadingState(false);
        if (usingDevicesManager) usingDevicesManager.removeDeviceFromListExternalCall(SceneObject);
        if (mainCollider) mainCollider.Enabled = false;
    }
}
