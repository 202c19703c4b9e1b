/*
 * Keeps the state of the station: who uses it, how many pieces are placed and whether it is
 * solved. startOrStopPuzzle takes its use from the device, and sets up the player or clears away
 * the hold and the view. In between, OnFrame passes touches to readTouch and then calls
 * lookAround. increaseNumberObjectsPlaced counts the pieces and calls solvePuzzle at the wanted
 * number, which can close the station after a delay. resetObjects and OnTriggerExit bring pieces
 * back, from the places that OnStart recorded or to the respawn point.
 */
namespace Zelmar;

/// <summary>
/// A station with loose pieces. Its user drags them with a finger or the mouse, pushes them away, turns them and looks around the
/// station; <see cref="placeObjectSystem"/> takes each that has found its place, and counts it here.
/// </summary>
public partial class puzzleSystem : Component
{
    public int numberObjectsToPlace;
    public List<SceneObject> dragableElements = new();

    // ---- pieces that get lost

    public bool respawnDragableElements;
    public bool respawnDragableElementsInOriginalPosition;
    public Transform respawnPosition;
    public bool resetObjectsWhenStopUse;
    public bool canResetObjectsWhileUsing;
    public bool useEventOnResetPuzzle;
    public EventList resetPuzzleEvent = new();

    // ---- once it is solved

    public EventList puzzleSolvedEvent = new();
    public bool disableObjectActionAfterResolve;
    public float waitDelayToStopUsePuzzleAfterResolve;
    public bool useEventAfterResolveDelay;
    public EventList eventAfterResolveDelay = new();
    public bool usePuzzleSolvedSound;
    public AudioClip puzzleSolvedSound;
    public AudioElement puzzleSolvedAudioElement = new();

    // ---- what its user sees

    public bool activateActionScreen = true;
    public string actionScreenName = "Use Puzzle System";
    public bool useMeshTextForClues;
    public SceneObject meshTextGameObject;

    public electronicDevice electronicDeviceManager;
    public deviceStringAction deviceStringActionManager;
    public AudioSource mainAudioSource;

    public bool usingPuzzle;
    public bool puzzleSolved;
    public int currentNumberObjectsPlaced;

    playerComponentsManager user;
    /// <summary>
    /// Filled in OnStart if resetObjectsWhenStopUse is on and empty otherwise, so a search in it
    /// must allow for no match.
    /// </summary>
    readonly List<grabableObjectsInfo> grabableObjectsInfoList = new();

    /// <summary>A piece, and where it lay at the start.</summary>
    public class grabableObjectsInfo
    {
        public SceneObject grabableGameObject;
        public Transform grabableTransform;
        public Vector3 originalPosition;
        public Quaternion originalRotation;
    }

    protected override void OnStart()
    {
        if (!electronicDeviceManager) electronicDeviceManager = GetComponent<electronicDevice>();
        if (!deviceStringActionManager) deviceStringActionManager = GetComponent<deviceStringAction>();
        if (!mainAudioSource) mainAudioSource = GetComponent<AudioSource>();
        puzzleSolvedAudioElement.takeOver(puzzleSolvedSound, mainAudioSource);
        // Has to come before lookAround first turns the transforms.
        rememberView();
        if (!resetObjectsWhenStopUse) return;
        foreach (var piece in dragableElements)
            grabableObjectsInfoList.Add(new()
            {
                grabableGameObject = piece,
                grabableTransform = piece.Transform,
                originalPosition = piece.Transform.Position,
                originalRotation = piece.Transform.Rotation,
            });
    }

    // ---- being used

    public void startOrStopPuzzle()
    {
        usingPuzzle = electronicDevice.isInUse(electronicDeviceManager, usingPuzzle);
        if (usingPuzzle)
        {
            setCurrentPlayer(electronicDeviceManager ? electronicDeviceManager.currentPlayer : null);
        }
        else
        {
            // Comes before the rest, so that the piece gets its own material and rotation freeze
            // back even if nothing is reset.
            dropObject();
            // A solved puzzle keeps its pieces where they were placed.
            if (resetObjectsWhenStopUse && !puzzleSolved) resetObjects();
            resetView();
        }

        if (useMeshTextForClues && meshTextGameObject) meshTextGameObject.SetActive(usingPuzzle);
        // user stays set after the station is left, because the calls below still have to tell
        // that player that the use has ended.
        if (!user) return;
        if (user.mainPuzzleSystemPlayerManagement) user.mainPuzzleSystemPlayerManagement.setUsingPuzzleState(usingPuzzle);
        if (activateActionScreen) user.mainPlayerInputManager.enableOrDisableActionScreen(actionScreenName, usingPuzzle);
    }

    public void setCurrentPlayer(SceneObject player)
    {
        user = player ? player.GetComponent<playerComponentsManager>() : null;
        if (user && user.mainPuzzleSystemPlayerManagement) user.mainPuzzleSystemPlayerManagement.setcurrentPuzzleSystem(this);
    }

    protected override void OnFrame()
    {
        // Stands before the check for use, so a held piece is let go in any case.
        if (touching && Time.Delta == 0) dropObject(); // a menu is open, and has the finger
        if (!usingPuzzle || !user || Time.Delta == 0) return;
        foreach (var touch in touchJoystick.getTouches()) readTouch(touch);
        lookAround();
    }

    // ---- counting

    public void increaseNumberObjectsPlaced()
    {
        // Raised first and then compared for equality: with 3 wanted, the third call solves the
        // puzzle and a fourth does not solve it again.
        if (++currentNumberObjectsPlaced == numberObjectsToPlace) solvePuzzle();
    }

    public void resetNumberObjectsPlaced() => currentNumberObjectsPlaced = 0;

    public void solvePuzzle()
    {
        // Set before the event, so that a listener that ends the use finds the puzzle solved and
        // startOrStopPuzzle leaves the pieces in place.
        puzzleSolved = true;
        puzzleSolvedEvent.Invoke();
        if (usePuzzleSolvedSound)
        {
            ZLM_Utils.checkAudioSourcePitch(mainAudioSource);
            AudioPlayer.PlayOneShot(puzzleSolvedAudioElement, SceneObject, 1);
        }
        // Without this switch the station stays usable after it is solved.
        if (!disableObjectActionAfterResolve) return;

        if (deviceStringActionManager) deviceStringActionManager.showIcon = false;
        if (user) user.mainUsingDevicesSystem.removeDeviceFromListExternalCall(SceneObject);
        StartRoutine(waitToStopUsePuzzleAfterResolve());
    }

    IEnumerator waitToStopUsePuzzleAfterResolve()
    {
        yield return Wait.Seconds(waitDelayToStopUsePuzzleAfterResolve);
        if (useEventAfterResolveDelay) eventAfterResolveDelay.Invoke();
        if (!electronicDeviceManager) yield break;
        // The player may have left during the wait, so the device is stopped just if it is still
        // in use.
        if (usingPuzzle) electronicDeviceManager.stopUsindDevice();
        electronicDeviceManager.removeDeviceFromList(); // or a player who still stands there would find it again
    }

    // ---- putting pieces back

    public void resetObjects()
    {
        // The hand lets go first; otherwise drag would pull the piece away from its start again.
        dropObject();
        foreach (var piece in grabableObjectsInfoList)
            if (piece.grabableGameObject) putBack(piece.grabableGameObject, piece.originalPosition, piece.originalRotation);
        // Pieces that are back at their start no longer count as placed, so the count begins anew.
        currentNumberObjectsPlaced = 0;
        if (useEventOnResetPuzzle) resetPuzzleEvent.Invoke();
    }

    /// <summary>It lies still there, however it was flung away.</summary>
    static void putBack(SceneObject piece, Vector3 position, Quaternion rotation)
    {
        piece.Transform.SetPositionAndRotation(position, rotation);
        var body = piece.GetComponent<Body>();
        if (!body) return;
        // grab refuses kinematic bodies, so the piece has to be loose again before it can be
        // dragged.
        body.IsKinematic = false;
        body.Velocity = body.AngularVelocity = Vector3.Zero;
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (!respawnDragableElements || !respawnPosition) return;
        var piece = canBeDragged(other.SceneObject);
        // A piece with a kinematic body is left where it is, even when it leaves the trigger.
        if (!piece || piece.GetComponent<Body>() is { IsKinematic: true }) return;
        // Taken from the hand before it is moved, or the finger would drag it straight back out.
        checkIfObjectGrabbed(piece);

        // Null if OnStart recorded no start for the piece. In the original position mode it then
        // stays where it went.
        var start = grabableObjectsInfoList.Find(other => other.grabableGameObject == piece);
        if (!respawnDragableElementsInOriginalPosition) putBack(piece, respawnPosition.Position, respawnPosition.Rotation);
        else if (start != null) putBack(piece, start.originalPosition, start.originalRotation);
    }

    /// <summary>The piece to which an object belongs, if any.</summary>
    public SceneObject canBeDragged(SceneObject objectToCheck) =>
        dragableElements.Contains(objectToCheck) ? objectToCheck
            : dragableElements.Find(piece => piece && objectToCheck.Transform.IsBelow(piece.Transform));
}
