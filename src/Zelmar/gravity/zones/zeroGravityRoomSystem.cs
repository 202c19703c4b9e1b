/*
 * Keeps one gravity state for a room and hands it on to what is inside. OnStart fixes the first
 * direction, fills the object list and applies the state to each body; OnFrame adds the listed
 * characters once, a little later. After that the public set methods change the state through
 * switchTo, which sets both flags and then goes through the lists of objects and characters again.
 * The direction is shared state too, and is stored before switchTo runs.
 */
namespace Zelmar;

/// <summary>
/// A room whose gravity is regular, off, or its own. It has no trigger: the scene tells it what comes and goes.
/// This file holds its state and how that changes.
/// </summary>
public partial class zeroGravityRoomSystem : Component
{
    /// <summary>
    /// Compared with Time.Now, not with the room's own age: a room whose first frame comes later
    /// than this adds its characters in that frame.
    /// </summary>
    const float charactersStartDelay = 0.05f;

    /// <summary>With neither of the two, things fall along the up of the direction transform.</summary>
    public bool roomHasRegularGravity, roomHasZeroGravity;
    public Transform gravityDirectionTransform;
    public string explanation = "The Gravity Direction will use the Up direction of the above Gravity Direction Transform object.";

    public bool useNewGravityOutside;
    public bool outsideHasZeroGravity;
    public Transform outsideGravityDirectionTransform;

    // ---- pushes, when gravity goes and when the room starts without any
    public bool addForceToObjectsOnZeroGravityState;
    public float forceAmountToObjectOnZeroGravity;
    public Transform forceDirectionToObjectsOnZeroGravity;
    public ForceMode forceModeToObjectsOnZeroGravity;
    public bool addInitialForceToObjectsOnZeroGravityState;
    public float initialForceToObjectsOnZeroGravity;
    public float initialForceRadiusToObjectsOnZeroGravity;
    public Transform initialForcePositionToObjectsOnZeroGravity;

    public bool useSounds;
    public AudioSource mainAudioSource;
    public AudioClip regularGravitySound, zeroGravitySound, customGravitySound;
    public AudioElement regularGravityAudioElement = new(), zeroGravityAudioElement = new(), customGravityAudioElement = new();
    public bool useSoundsOnCharacters;
    public AudioClip soundOnEntering, soundOnExiting;
    public AudioElement onEnteringAudioElement = new(), onExitingAudioElement = new();

    /// <summary>
    /// Regular and zero gravity leave this alone, so a later setCustomGravityStateOnRoom without a
    /// transform goes back to the last direction that was set.
    /// </summary>
    public Vector3 currentGravityDirection;

    bool charactersInsideAtStartAdded;

    protected override void OnStart()
    {
        regularGravityAudioElement.takeOver(regularGravitySound, mainAudioSource);
        zeroGravityAudioElement.takeOver(zeroGravitySound, mainAudioSource);
        customGravityAudioElement.takeOver(customGravitySound, mainAudioSource);
        onEnteringAudioElement.takeOver(soundOnEntering, mainAudioSource);
        onExitingAudioElement.takeOver(soundOnExiting, mainAudioSource);

        fixFloorPlan();
        currentGravityDirection = upOf(gravityDirectionTransform);
        // Has to come before the loop, which handles just what is in the list by then. A body that
        // was listed by hand and is also found under the parent is still handled once, since
        // bodiesInside drops duplicates.
        if (addObjectsInsideParent && objectsInsideParent) objectsInsideList.AddRange(looseBodiesUnder(objectsInsideParent));
        foreach (var body in bodiesInside())
        {
            setObjectInsideState(body.SceneObject);
            if (addInitialForceToObjectsOnZeroGravityState && roomHasZeroGravity && initialForcePositionToObjectsOnZeroGravity)
            {
                body.AddExplosionForce(initialForceToObjectsOnZeroGravity, initialForcePositionToObjectsOnZeroGravity.Position,
                    initialForceRadiusToObjectsOnZeroGravity);
            }
        }
    }

    protected override void OnFrame()
    {
        if (debugModeActive) updateDebugRecords();
        if (charactersInsideAtStartAdded || Time.Now <= charactersStartDelay) return;

        charactersInsideAtStartAdded = true;
        foreach (var character in charactersInsideListAtStart) checkObjectToAdd(character);
    }

    /// <summary>
    /// An unturned marker points up and so makes things fall upwards; for a usual fall it has to
    /// stand on its head. Without a marker the result is already Vector3.Down.
    /// </summary>
    static Vector3 upOf(Transform marker) => marker ? marker.Up : Vector3.Down;

    List<Body> bodiesInside()
    {
        if (objectsInsideList.RemoveAll(static thing => !thing) > 0)
        {
            Log.Write("WARNING: some object in the object inside list has been removed or doesn't exists, " +
                $"make sure there are no empty elements in the Gravity Room {Name}");
        }
        // A new list, so callers can loop over it even if objectsInsideList changes meanwhile.
        // Duplicates are dropped so that no object is pushed twice, and objects without a Body are
        // left out.
        return [.. objectsInsideList.Distinct().Select(static thing => thing.GetComponent<Body>()).Where(static body => body)];
    }

    // ---- switching

    public void setZeroGravityStateOnRoom()
    {
        // A second call in a row ends here, so neither the sound nor the push below is repeated.
        if (roomHasZeroGravity) return;
        playSound(zeroGravityAudioElement);
        switchTo(regular: false, zero: true);

        // The push comes after switchTo, when the bodies have been through the change of state. It
        // needs a marker, whose up gives the direction.
        if (!addForceToObjectsOnZeroGravityState || !forceDirectionToObjectsOnZeroGravity) return;
        foreach (var body in bodiesInside())
            body.AddForce(forceDirectionToObjectsOnZeroGravity.Up * forceAmountToObjectOnZeroGravity, forceModeToObjectsOnZeroGravity);
    }

    public void setRegularGravityStateOnRoom()
    {
        if (roomHasRegularGravity) return;
        playSound(regularGravityAudioElement);
        switchTo(regular: true, zero: false);
    }

    /// <summary>
    /// Has no early return, unlike the switches to zero and regular gravity: each call plays the
    /// sound and applies the state again, with the direction that is current.
    /// </summary>
    public void setCustomGravityStateOnRoom()
    {
        playSound(customGravityAudioElement);
        switchTo(regular: false, zero: false);
    }

    /// <summary>
    /// Makes no sound, and takes a missing transform as Vector3.Down.
    /// </summary>
    public void setCustomGravityStateOnRoom(Transform direction)
    {
        currentGravityDirection = upOf(direction);
        switchTo(regular: false, zero: false);
    }

    public void setOriginalGravityDirectionStateOnRoom() => setCustomGravityStateOnRoom(gravityDirectionTransform);

    /// <summary>
    /// Both false means custom gravity. The flags are set before the loops so that the methods
    /// called there find the new state, and destroyed entries go first because the loops would use
    /// them. The loops walk the lists themselves, so those methods must not add or remove entries,
    /// or the loop throws.
    /// </summary>
    void switchTo(bool regular, bool zero)
    {
        roomHasRegularGravity = regular;
        roomHasZeroGravity = zero;
        objectsInsideList.RemoveAll(static thing => !thing);
        charactersInsideList.RemoveAll(static character => !character);
        foreach (var thing in objectsInsideList) setObjectInsideState(thing);
        foreach (var character in charactersInsideList) giveRoomGravity(character.GetComponent<gravitySystem>());
    }

    void playSound(AudioElement sound)
    {
        if (useSounds && sound != null) AudioPlayer.PlayOneShot(sound, SceneObject, 1);
    }
}
