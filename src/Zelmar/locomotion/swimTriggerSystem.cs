/*
 * Starts and ends swimming for characters, and applies water effects to vehicles, as their
 * colliders enter and leave one trigger. Both callbacks go through checkVisitor, which sorts
 * visitors by tag, then by vehicle layer, and calls the remote events once the visitor has been
 * dealt with. The volumes a character is in are kept on its swimSystem in order of entry, so
 * overlapping volumes share that list and pass the swimmer on to one another. Vehicles are
 * remembered here instead, in vehicleDetectedList, which keeps a vehicle of several colliders from
 * counting twice.
 */
namespace Zelmar;

/// <summary>A volume of water: characters swim in it, vehicles may slow down, be left or blow up.</summary>
public class swimTriggerSystem : Component
{
    /// <summary>Of characters that swim here.</summary>
    public string tagToCheck = "";
    public bool swimZoneActive = true;
    /// <summary>Stands at the water's level.</summary>
    public Transform swimZoneTransform;
    /// <summary>Knows the level where the water moves.</summary>
    public waterSurfaceSystem mainWaterSurfaceSystem;
    /// <summary>
    /// When off, swimmers are handed null instead of mainWaterSurfaceSystem and have
    /// swimZoneTransform alone for the level.
    /// </summary>
    public bool updateSurfaceTransformDynamically;

    // ---- vehicles

    public LayerMask vehicleLayerToCheck;
    public bool checkVehiclesOnEnteringWater;
    /// <summary>
    /// Releases vehicles that vehicleEnters has listed, so it needs checkVehiclesOnEnteringWater as
    /// well; parts for which no vehicle is found pass without it.
    /// </summary>
    public bool checkVehiclesOnExitingWater;
    public bool disableVehiclesInteractionOnEnterWater;
    public bool ejectPassengersOnVehicleOnEnterWater;
    public bool explodeVehiclesAfterXTime;
    public float timeToExplodeVehiclesAfterXTime;
    public bool setVehicleGravityForce;
    public float newVehicleGravityForce;
    public bool reduceVehicleSpeedOnEnterWater;
    public float reducedVehicleSpeedMultiplier;

    // ---- events by name, called on whoever comes and goes

    public bool useRemoteEvents;
    public bool useRemoteEventOnSwimStart;
    public List<string> remoteEventNameListOnSwimStart = new();
    public bool useRemoteEventOnSwimEnd;
    public List<string> remoteEventNameListOnSwimEnd = new();

    public SceneObject currentPlayer;
    public List<SceneObject> vehicleDetectedList = new();

    protected override void OnTriggerEnter(Collider other) => checkVisitor(other, true);
    protected override void OnTriggerExit(Collider other) => checkVisitor(other, false);

    /// <summary>A character that has flown or died in the water swims again as soon as nothing else moves it.</summary>
    protected override void OnTriggerStay(Collider other)
    {
        if (!swimZoneActive || other.SceneObject.Tag != tagToCheck) return;
        var swimmer = swimmerOf(other.SceneObject);
        // Being listed in waterVolumes is required, so this resumes a swim that enterWater began
        // and cannot begin one itself.
        if (!swimmer || swimmer.swimSystemActive || !swimmer.waterVolumes.Contains(this)) return;
        var character = swimmer.mainPlayerController;
        if (!character.isDead && !character.driving && !character.externalControllBehaviorActive) swimmer.setSwimSystemActivestate(true);
    }

    void checkVisitor(Collider visitor, bool enters)
    {
        if (!swimZoneActive) return;
        var thing = visitor.SceneObject;
        if (thing.Tag == tagToCheck)
        {
            currentPlayer = thing;
            var swimmer = swimmerOf(thing);
            // A tagged character without a swimSystem gets no remote events either.
            if (!swimmer) return;
            if (enters) enterWater(swimmer);
            else leaveWater(swimmer);
        }
        else if (!(enters ? vehicleEnters(thing) : vehicleLeaves(thing))) return;

        callRemoteEvents(thing, enters);
    }

    static swimSystem swimmerOf(SceneObject character)
    {
        var hub = character.GetComponent<playerComponentsManager>();
        var mode = hub ? hub.getSwimExternalControllerBehavior() : null;
        return mode ? mode.GetComponent<swimSystem>() : null;
    }

    // ---- swimmers: where volumes overlap, the last one entered counts, and only leaving all of them ends the swim

    void enterWater(swimSystem swimmer)
    {
        // Remove before Add moves a volume that is entered again to the end of the list without
        // listing it twice.
        swimmer.waterVolumes.Remove(this);
        swimmer.waterVolumes.Add(this);
        handOver(swimmer);
        swimmer.setSwimSystemActivestate(true);
    }

    void leaveWater(swimSystem swimmer)
    {
        // Destroyed volumes are swept out too, since they would keep the count above zero.
        // Entering A, then B, and leaving B leaves A, which takes the swimmer over; leaving A as
        // well makes the count 0 and ends the swim.
        swimmer.waterVolumes.RemoveAll(volume => !volume || volume == this);
        if (swimmer.waterVolumes.Count > 0)
        {
            swimmer.waterVolumes[^1].handOver(swimmer);
            return;
        }
        swimmer.setSwimSystemActivestate(false);
        swimmer.currentSwimZoneTransform = null;
        swimmer.setCurrentWaterSurfaceSystem(null);
    }

    void handOver(swimSystem swimmer)
    {
        swimmer.currentSwimZoneTransform = swimZoneTransform;
        swimmer.setCurrentWaterSurfaceSystem(updateSurfaceTransformDynamically ? mainWaterSurfaceSystem : null);
    }

    // ---- vehicles

    bool vehicleEnters(SceneObject part)
    {
        if (!checkVehiclesOnEnteringWater || !vehicleLayerToCheck.Has(part.Layer)) return false;
        var vehicle = applyDamage.getVehicle(part);
        if (vehicle)
        {
            // Further colliders of a listed vehicle stop here, so that ejection, self-destruction
            // and the events are not set off again by each of them.
            if (vehicleDetectedList.Contains(vehicle)) return false;
            vehicleDetectedList.Add(vehicle);
        }

        if (disableVehiclesInteractionOnEnterWater) applyDamage.setVehicleInteractionTriggerState(part, false);
        if (ejectPassengersOnVehicleOnEnterWater) applyDamage.ejectAllPassengersFromVehicle(part);
        if (explodeVehiclesAfterXTime) applyDamage.activateSelfDestructionOnVehicleExternally(part, timeToExplodeVehiclesAfterXTime);
        if (setVehicleGravityForce) applyDamage.setNewVehicleGravityForce(part, newVehicleGravityForce);
        if (reduceVehicleSpeedOnEnterWater) applyDamage.setReducedVehicleSpeed(part, reducedVehicleSpeedMultiplier);
        return true;
    }

    bool vehicleLeaves(SceneObject part)
    {
        if (!checkVehiclesOnExitingWater || !vehicleLayerToCheck.Has(part.Layer)) return false;
        var vehicle = applyDamage.getVehicle(part);
        // The first collider to leave takes the vehicle off the list; those after it find nothing
        // to remove and stop.
        if (vehicle && !vehicleDetectedList.Remove(vehicle)) return false;

        // Gravity and speed are put back, the latter by a multiplier of 1; interaction and
        // self-destruction stay as entering set them.
        if (setVehicleGravityForce) applyDamage.setOriginalGravityForce(part);
        if (reduceVehicleSpeedOnEnterWater) applyDamage.setReducedVehicleSpeed(part, 1);
        return true;
    }

    void callRemoteEvents(SceneObject thing, bool enters)
    {
        if (!useRemoteEvents || !(enters ? useRemoteEventOnSwimStart : useRemoteEventOnSwimEnd)) return;
        var events = thing.GetComponent<remoteEventSystem>();
        if (!events) return;
        foreach (var eventName in enters ? remoteEventNameListOnSwimStart : remoteEventNameListOnSwimEnd) events.callRemoteEvent(eventName);
    }
}
