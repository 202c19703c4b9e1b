/*
 * Launches what enters its trigger and keeps track of what is inside. OnTriggerEnter sorts out
 * what a collider belongs to, enters it in objectToImpulseList and sends it to launchCharacter or
 * launchObject, whose result decides whether checkRemoteEventsOnObjectFound follows. Both
 * launchers push along the pad's up direction or use getParableSpeed for an arc; with the key
 * options they only hand over a jump force. OnTriggerExit strikes the thing off the list and
 * withdraws that force.
 */
namespace Zelmar;

/// <summary>A jump pad: launches who or what enters it, straight along its up direction or on an arc to a target.</summary>
public class jumpPlatform : Component
{
    public bool platformEnabled = true;
    /// <summary>Strength of a straight launch; on an arc a factor, 1 for a hit.</summary>
    public float jumpForce;

    public bool useWithPlayer;
    public bool useWithNPC;
    public bool useWithVehicles;
    public bool useWithAnyRigidbody;
    /// <summary>No launch: inside, a jump by button has this force.</summary>
    public bool useKeyToJumpWithPlayer;
    public bool useKeyToJumpWithVehicles;

    public string playerTag = "Player";
    public string friendTag = "friend";
    public string enemyTag = "enemy";
    public string vehicleTag = "vehicle";

    public bool useParableLaunch;
    public Transform targetPosition;

    public bool playJumpPlatformAnimation = true;
    public string platformAnimation = "";
    public ClipPlayer mainAnimation;

    /// <summary>Called on what was launched.</summary>
    public bool useRemoteEventOnObjectsFound;
    public List<string> removeEventNameList = new();

    /// <summary>What entered last, and all that are inside now. Each is launched once a visit.</summary>
    public SceneObject objectToImpulse;
    public List<SceneObject> objectToImpulseList = new();

    protected override void OnStart()
    {
        if (!mainAnimation) mainAnimation = GetComponent<ClipPlayer>();
    }

    protected override void OnFrame()
    {
        if (platformEnabled && playJumpPlatformAnimation && mainAnimation) mainAnimation.Play(platformAnimation);
    }

    /// <summary>
    /// Switching off blocks new entries only; OnTriggerExit goes on, so the list empties and a lent
    /// jump force is taken back.
    /// </summary>
    public void setPlatformEnabledState(bool state) => platformEnabled = state;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!platformEnabled || other.IsTrigger) return;
        var thing = other.SceneObject;
        var character = isCharacter(thing);
        if (!character) thing = ownerOf(other);
        // A thing with several colliders enters once for each; while it is listed, the later ones
        // launch nothing.
        if (!thing || objectToImpulseList.Contains(thing)) return;

        objectToImpulse = thing;
        // Listed before the launch and whatever its outcome, as OnTriggerExit takes back the key
        // jump only from things on the list.
        objectToImpulseList.Add(thing);
        if (character ? launchCharacter(thing) : launchObject(thing)) checkRemoteEventsOnObjectFound(thing);
    }

    bool isCharacter(SceneObject thing) =>
        useWithPlayer && thing.Tag == playerTag || useWithNPC && (thing.Tag == friendTag || thing.Tag == enemyTag);

    /// <summary>The thing that a collider is a part of.</summary>
    static SceneObject ownerOf(Collider part)
    {
        // Nearest first: a Body on the part itself, then an assigned parent, then whatever
        // character or vehicle applyDamage finds for it.
        if (part.GetComponent<Body>()) return part.SceneObject;
        var assigned = part.GetComponent<parentAssignedSystem>();
        var owner = assigned ? assigned.getAssignedParent() : null;
        return owner ? owner : applyDamage.getCharacterOrVehicle(part.SceneObject);
    }

    bool launchCharacter(SceneObject thing)
    {
        var character = thing.GetComponent<playerController>();
        // False means no launch and so no remote events: a driver is left to the vehicle, and a
        // key jump waits for the button.
        if (!character || character.driving) return false;
        if (useKeyToJumpWithPlayer)
        {
            character.useJumpPlatformWithKeyButton(true, jumpForce);
            return false;
        }

        var hub = thing.GetComponent<playerComponentsManager>();
        var states = hub ? hub.getPlayerStatesManager() : null;
        if (states)
        {
            if (character.firstPersonActive)
                states.checkPlayerStates(disableWeaponsValue: false, disableAimModeValue: false, disableGrabModeValue: false,
                    disableScannerModeValue: false, resetAnimatorStateValue: false, disableGravityPowerValue: false,
                    disablePowersValue: false, disablePlayerModesValue: false);
            else states.checkPlayerStates();
        }

        // The arc's speed is already exact, so VelocityChange applies it regardless of mass, and a
        // jumpForce of 1 aims at targetPosition, which must be set.
        if (useParableLaunch)
            character.useJumpPlatform(getParableSpeed(thing.Transform.Position, targetPosition.Position) * jumpForce,
                ForceMode.VelocityChange);
        else character.useJumpPlatform(Transform.Up * jumpForce, ForceMode.Impulse);
        return true;
    }

    bool launchObject(SceneObject thing)
    {
        var held = thing.GetComponent<grabbedObjectState>();
        // Dropped first, or the holder would still have a grip on it as the force is applied.
        if (held) ZLM_Utils.dropObject(held.currentHolder, thing);

        var vehicle = thing.Tag == vehicleTag && useWithVehicles ? thing.GetComponent<vehicleHUDManager>() : null;
        var body = thing.GetComponent<Body>();
        if (vehicle)
        {
            if (useKeyToJumpWithVehicles) vehicle.useJumpPlatformWithKeyButton(true, jumpForce);
            else if (useParableLaunch)
            {
                var speed = getParableSpeed(thing.Transform.Position, targetPosition.Position) * jumpForce;
                Log.Write(speed.ToString());
                vehicle.useJumpPlatformParable(speed);
            }
            else vehicle.useJumpPlatform(Transform.Up * jumpForce);
        }
        else if (useWithAnyRigidbody && body)
        {
            // On a straight launch mass is multiplied in and cancels out of the impulse: a
            // jumpForce of 20 adds 10 m/s to a light or a heavy body.
            if (useParableLaunch)
            {
                // The arc assumes a start from rest; any speed brought along would be added and
                // miss the target.
                body.Velocity = Vector3.Zero;
                body.AddForce(getParableSpeed(thing.Transform.Position, targetPosition.Position) * jumpForce, ForceMode.VelocityChange);
            }
            else body.AddForce(Transform.Up * (jumpForce * 0.5f * body.Mass), ForceMode.Impulse);
        }
        return true;
    }

    protected override void OnTriggerExit(Collider other)
    {
        // a launched character's collider may be a trigger by the time it leaves, so whatever is in the list counts
        var thing = objectToImpulseList.Contains(other.SceneObject) ? other.SceneObject : other.IsTrigger ? null : ownerOf(other);
        if (!thing && other.IsTrigger) return;
        if (objectToImpulse == thing) objectToImpulse = null;
        if (!thing || !objectToImpulseList.Remove(thing)) return;

        if (useKeyToJumpWithPlayer && thing.Tag == playerTag && thing.GetComponent<playerController>() is var character && character)
            character.useJumpPlatformWithKeyButton(false, jumpForce);
        if (useKeyToJumpWithVehicles && thing.Tag == vehicleTag && thing.GetComponent<vehicleHUDManager>() is var vehicle && vehicle)
            vehicle.useJumpPlatformWithKeyButton(false, jumpForce);
    }

    /// <summary>The velocity that throws something from one place to another, at about 20 m/s.</summary>
    public Vector3 getParableSpeed(Vector3 origin, Vector3 target)
    {
        var up = Transform.Up;
        var way = target - origin;
        // Flight time is the straight distance at 20 m/s. Across, the speed is distance over time;
        // along up, half of gravity times the time is added to make up for the fall. A target 40 m
        // away at the same height takes 2 s: 20 m/s across and, at a gravity of 9.81, 9.81 m/s up,
        // which is used up after 1 s and brings it down at 2 s.
        var time = way.Length() / 20;
        // Closer than 2 mm there is no way to fly, and the divisions below would come near zero by
        // zero.
        if (time < 1e-4f) return Vector3.Zero;
        var height = Vector3.Dot(way, up);
        return (way - up * height) / time + up * (height / time + Physics.Gravity.Length() * time * 0.5f);
    }

    public void checkRemoteEventsOnObjectFound(SceneObject objectFound)
    {
        if (!useRemoteEventOnObjectsFound) return;
        var events = objectFound.GetComponent<remoteEventSystem>();
        if (!events) return;
        foreach (var eventName in removeEventNameList) events.callRemoteEvent(eventName);
    }
}
