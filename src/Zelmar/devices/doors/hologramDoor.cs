/*
 * Reacts to two inputs, trigger contacts and presses, and shares its state between them and the
 * frame loop. A contact sets inside and the text, and OnFrame turns that into clip playback. A use
 * goes through openCurrentDoor, which fades the panel out and starts openDoor; after the delay
 * that routine works the door and raises openingDoor. OnFrame then waits until the door is closed
 * and nobody is inside before it fades the panel in again. Locking here changes only the panel's
 * own flag, text and colours, and does not pass the lock on to the door.
 */
namespace Zelmar;

/// <summary>
/// The panel that floats before a door. It tells whether the door is locked, greets who comes near, opens the door when it is used
/// and fades away until the door has closed again.
/// </summary>
public partial class hologramDoor : Component
{
    public string unlockedText = "", lockedText = "", openText = "";
    /// <summary>The clips that its pieces play, and that its rings play while somebody stands before it.</summary>
    public string hologramIdle, hologramInside;
    public float fadeHologramSpeed = 4;
    /// <summary>
    /// Seconds between the acceptance of a use and the movement of the door; the fade starts at
    /// once.
    /// </summary>
    public float openDelay;
    public Color lockedColor;
    public SceneObject doorToOpen;
    public doorSystem doorManager;
    /// <summary>
    /// Entering the trigger counts as a use, and leaving it shuts the door again.
    /// </summary>
    public bool openOnTrigger;
    public List<string> tagListToOpen = new();

    public AudioClip enterSound, exitSound, lockedSound, openSound;
    public AudioElement enterAudioElement = new(), exitAudioElement = new(), lockedAudioElement = new(), openAudioElement = new();
    public AudioSource audioSource;
    public bool useEventOnOpen;
    public EventList eventOnOpen = new();

    public List<Text> hologramText = new();
    public List<SceneObject> holograms = new(), hologramCentralRing = new();

    // ---- state

    public bool doorLocked, inside, insidePlayed;
    /// <summary>It has opened the door, and comes back when that has closed.</summary>
    public bool openingDoor;
    /// <summary>It fades in or out.</summary>
    public bool hologramOccupied => changeTransparencyCoroutine is { IsRunning: true };
    public bool changingColors;
    /// <summary>
    /// The text for the present lock state, put back when a visitor leaves after having seen
    /// openText.
    /// </summary>
    public string regularStateText = "";

    RawImage[] hologramParts = [];
    Image[] otherHologramParts = [];
    /// <summary>
    /// Each colour stands at the same index as its part in the two arrays above.
    /// </summary>
    Color[] originalRawImageColors = [], originalImageColors = [];
    ClipPlayer[] hologramsAnimations = [], hologramsCentralRingAnimations = [];
    Routine openDoorCoroutine, changeTransparencyCoroutine, setHologramColorsCoroutine;

    protected override void OnStart()
    {
        if (!doorManager && doorToOpen) doorManager = doorToOpen.GetComponent<doorSystem>();
        hologramParts = [.. holograms.SelectMany(static piece => piece.GetComponentsInChildren<RawImage>())];
        otherHologramParts = [.. holograms.SelectMany(static piece => piece.GetComponentsInChildren<Image>())];
        // The colours have to be read before the locked tint is applied below, or lockedColor
        // would be remembered as the original one.
        originalRawImageColors = [.. hologramParts.Select(static part => part.Color)];
        originalImageColors = [.. otherHologramParts.Select(static part => part.Color)];
        hologramsAnimations = clipsOf(holograms);
        hologramsCentralRingAnimations = clipsOf(hologramCentralRing);

        if (!doorManager) return;
        doorLocked = doorManager.locked;
        regularStateText = doorLocked ? lockedText : unlockedText;
        if (doorLocked) foreach (var part in hologramParts) part.Color = lockedColor;
        setHologramText(regularStateText);

        if (!audioSource) audioSource = GetComponent<AudioSource>();
        enterAudioElement.takeOver(enterSound, audioSource);
        exitAudioElement.takeOver(exitSound, audioSource);
        lockedAudioElement.takeOver(lockedSound, audioSource);
        openAudioElement.takeOver(openSound, audioSource);
        if (doorManager.isDoorOpened()) setHologramTransparencyAtOnce(true);
    }

    /// <summary>
    /// Pieces without a ClipPlayer are dropped, so an index in the result need not match the one in
    /// the list.
    /// </summary>
    static ClipPlayer[] clipsOf(List<SceneObject> pieces) =>
        [.. pieces.Select(static piece => piece.GetComponent<ClipPlayer>()).Where(static clips => clips)];

    protected override void OnFrame()
    {
        if (!doorManager) return;
        // The idle clip is started again whenever it has stopped, while the change to the inside
        // clips happens once per visit, guarded by insidePlayed.
        if (!inside)
        {
            foreach (var piece in hologramsAnimations)
                if (!piece.IsPlaying(hologramIdle)) piece.Play(hologramIdle);
        }
        else if (!insidePlayed)
        {
            foreach (var piece in hologramsAnimations) piece.Stop();
            playRings(speed: 1);
            insidePlayed = true;
        }
        // openingDoor is raised only after the door has been worked, so the closed door during
        // openDelay is not taken for one that has shut again. A visitor who stays inside keeps the
        // panel hidden.
        if (!openingDoor || inside || !doorManager.isDoorClosed()) return;
        openingDoor = false;
        startChangeTransparencyCoroutine(false);
    }

    void playRings(float speed)
    {
        foreach (var ring in hologramsCentralRingAnimations)
        {
            if (ring[hologramInside] is not { } clip) continue;
            clip.Speed = speed;
            ring.Play(hologramInside);
            // Played backwards, a clip has to begin at its end: one of 2 seconds runs from 2 down
            // to 0.
            if (speed < 0) clip.Time = clip.Length;
        }
    }

    void playSound(AudioElement sound) => AudioPlayer.PlayOneShot(sound, SceneObject, 1);

    // ---- its use

    public void activateDevice() => openCurrentDoor();

    public void openCurrentDoor()
    {
        // A press during a fade is ignored, as is one while the door is open or still moving.
        if (doorLocked || hologramOccupied || !doorManager || !doorManager.isDoorClosed()) return;
        playSound(openAudioElement);
        startChangeTransparencyCoroutine(true);
        startOpenDoorCoroutine();
        // Fires as soon as the use is accepted, without waiting for openDelay.
        if (useEventOnOpen) eventOnOpen.Invoke();
    }

    /// <summary>
    /// A wait in progress is dropped first. Two routines would both work the door, and the second
    /// could undo the first, since the same call opens and closes it.
    /// </summary>
    public void startOpenDoorCoroutine()
    {
        stopOpenDoor();
        openDoorCoroutine = StartRoutine(openDoor());
    }

    public void stopOpenDoor() => StopRoutine(openDoorCoroutine);

    IEnumerator openDoor()
    {
        // Remembered before the wait to tell a visitor who left from an opening without one. With
        // an openDelay of 2, somebody who leaves after 1 second finds the door still closed, so
        // exitingDoor shuts nothing; the check after the wait does it instead. A door opened with
        // nobody there stays open.
        var opensForVisitor = isVisited;
        yield return Wait.Seconds(openDelay);
        doorManager.changeDoorsStateByButton();
        openingDoor = true;
        if (opensForVisitor && !isVisited) closeBehindLast();
    }

    /// <summary>Whether somebody is there behind whom the door will shut again.</summary>
    bool isVisited => doorManager.charactersInside || inside && openOnTrigger;

    void closeBehindLast()
    {
        if (!doorManager.isDoorClosed()) doorManager.closeBehindLast();
    }

    /// <summary>For a lift, which opens and closes the door while nobody stands before the panel.</summary>
    public void openHologramDoorByExternalInput()
    {
        // An open door is closed even when the panel is locked, as the lock is asked only
        // afterwards. A door halfway gets as far as openCurrentDoor, which turns it away.
        if (doorManager.isDoorOpened()) doorManager.changeDoorsStateByButton();
        else if (doorLocked) playSound(lockedAudioElement);
        else openCurrentDoor();
    }

    public void lockHologram() => setLocked(true);
    public void unlockHologram() => setLocked(false);

    void setLocked(bool state)
    {
        doorLocked = state;
        regularStateText = state ? lockedText : unlockedText;
        setHologramText(regularStateText);
        startSetHologramColorsCoroutine(!state);
    }

    // ---- visitors

    public bool checkIfTagCanOpen(string tagToCheck) => tagListToOpen.Contains(tagToCheck);

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);
    protected override void OnTriggerExit(Collider other) => checkTriggerInfo(other, isEnter: false);

    public void checkTriggerInfo(Collider col, bool isEnter)
    {
        // enteringDoor and exitingDoor use doorManager unchecked and rely on this test. With an
        // empty tag list nobody gets through.
        if (!doorManager || !checkIfTagCanOpen(col.SceneObject.Tag)) return;
        if (isEnter) enteringDoor();
        else exitingDoor();
    }

    public void enteringDoor()
    {
        if (!doorManager.locked) setHologramText(openText);
        // Has to be set before openCurrentDoor, because openDoor reads it through isVisited when
        // it starts.
        inside = true;
        if (openingDoor || !doorManager.isDoorClosed()) return;
        playSound(doorLocked ? lockedAudioElement : enterAudioElement);
        if (openOnTrigger) openCurrentDoor();
    }

    public void exitingDoor()
    {
        // With the door's action disabled the whole departure is ignored, so the text and inside
        // stay as they are.
        if (doorManager.disableDoorOpenCloseAction) return;
        setHologramText(regularStateText);
        inside = false;
        // Somebody who came and went between two frames never started the inside clips, so there
        // is nothing to play back.
        if (insidePlayed)
        {
            playRings(speed: -1);
            foreach (var piece in hologramsAnimations)
            {
                piece.Play(hologramIdle);
                if (piece[hologramIdle] is { } idle) idle.Time = idle.Length;
            }
            insidePlayed = false;
        }
        if (!openingDoor) playSound(exitAudioElement);
        if (openOnTrigger) closeBehindLast(); // it may have opened for somebody who only walked past
    }
}
