/*
 * Marks a station as reached when the player first enters its trigger, and moves a traveller to it
 * on request. Activation plays the animation and has the map icon made; travelToThisStation then
 * finds the ground, places the traveller, and tells the map, the gravity trigger and the
 * listeners, in that order. It does not look at stationActivated, so a caller that cares must
 * check that first.
 */
namespace Zelmar;

/// <summary>A pad to which one can travel from the map, once one has stood on it.</summary>
public class quickTravelStationSystem : Component
{
    /// <summary>Where travellers arrive, and the way they look.</summary>
    public Transform quickTravelTransform;
    public LayerMask layer;
    /// <summary>Metres down to the ground.</summary>
    public float maxDistanceToCheck = 4;

    public string animationName;
    public AudioClip enterAudioSound;
    public AudioElement enterAudioElement = new();
    public bool stationActivated;
    public bool activateAtStart;

    public bool setGravityDirection;
    public setGravity setGravityManager;

    public bool callEventOnTeleport;
    public EventList eventOnTeleport = new();
    public bool callEventOnEveryTeleport;
    public bool eventCalled;

    public AudioSource audioSource;
    public ClipPlayer stationAnimation;
    public mapObjectInformation mapObjectInformationManager;
    public mapCreator mapCreatorManager;

    protected override void OnStart()
    {
        if (!stationAnimation) stationAnimation = GetComponent<ClipPlayer>();
        if (!mapObjectInformationManager) mapObjectInformationManager = GetComponent<mapObjectInformation>();
        InitializeAudioElements();
        // Activation uses the animation and the map information, so both have to be looked up
        // before this.
        if (activateAtStart) activateStation();
        mapCreatorManager = SceneObject.FindComponent<mapCreator>();
    }

    public void InitializeAudioElements()
    {
        if (!audioSource) audioSource = GetComponent<AudioSource>();
        enterAudioElement.takeOver(enterAudioSound, audioSource);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        // Once active, the station ignores further entries, so the sound is played for the first
        // one only.
        if (stationActivated || other.SceneObject.Tag != "Player") return;
        AudioPlayer.PlayOneShot(enterAudioElement, SceneObject, volumeScale: 1);
        activateStation();
    }

    /// <summary>
    /// Has no guard against repetition: each call restarts the animation and asks for the map icon
    /// again.
    /// </summary>
    public void activateStation()
    {
        if (stationAnimation && !string.IsNullOrEmpty(animationName) && stationAnimation[animationName] is { } state)
        {
            state.Speed = 1;
            stationAnimation.Play(animationName);
        }
        if (mapObjectInformationManager) mapObjectInformationManager.createMapIconInfo();
        stationActivated = true;
    }

    public void travelToThisStation(Transform objectToMove)
    {
        const float lift = 0.3f;
        // The ray starts at the arrival point but runs along the station's own down, so a tilted
        // station works too. Without ground within maxDistanceToCheck the arrival point itself is
        // used, with no lift.
        var place = Physics.Raycast(quickTravelTransform.Position, -Transform.Up, out var ground, maxDistanceToCheck, layer)
            ? ground.Point + Transform.Up * lift
            : quickTravelTransform.Position;
        if (objectToMove.GetComponent<playerController>() is var walker && walker)
        {
            walker.letGoOfPlace();
            place = standingRoom.near(place, walker.SceneObject, layer);
        }
        objectToMove.SetPositionAndRotation(place, quickTravelTransform.Rotation);
        // Stops the speed that the traveller had before the move, which would otherwise carry him
        // off the station.
        if (objectToMove.GetComponent<Body>() is var body && body && !body.IsKinematic)
            body.Velocity = body.AngularVelocity = Vector3.Zero;

        if (mapCreatorManager && mapObjectInformationManager)
            mapCreatorManager.changeCurrentBuilding(mapObjectInformationManager.buildingIndex, objectToMove.SceneObject);
        if (setGravityDirection && setGravityManager)
            setGravityManager.checkTriggerType(objectToMove.GetComponent<Collider>(), isEnter: true);
        // With callEventOnTeleport alone the event fires on the first arrival only, since
        // eventCalled then blocks it; callEventOnEveryTeleport overrides that block.
        if (callEventOnTeleport && !eventCalled || callEventOnEveryTeleport)
        {
            eventOnTeleport.Invoke();
            eventCalled = true;
        }
    }
}
