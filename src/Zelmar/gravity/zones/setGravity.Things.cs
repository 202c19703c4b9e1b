/*
 * Gives vehicles and loose bodies the zone's gravity. changeThing sorts what comes in, has it
 * dropped from a holder's hands if need be, and passes it to changeVehicle or changeBody. Both
 * either bring regular gravity back or ask getGravityDirection for the way to fall from where the
 * thing is. Two lists last between calls: one keeps a vehicle from entering twice, the other lets
 * reverseGravityDirection reach bodies changed earlier.
 */
namespace Zelmar;

/// <summary>What the zone does to vehicles and loose bodies.</summary>
public partial class setGravity
{
    public bool dropObjectIfGabbed = true;
    public bool dropObjectOnlyIfNotGrabbedPhysically;

    /// <summary>Vehicles are put down on the surface, instead of flying to it.</summary>
    public bool rotateVehicleToGravityDirection;
    public bool useCenterPointOnVehicle;

    /// <summary>Bodies are pulled to the point in every step, not only from where they entered.</summary>
    public bool useCenterPointForRigidbodies;
    public bool useCenterPointListForRigidbodies;
    public bool useInverseDirectionToCenterPoint;
    public bool setRigidbodiesParent;

    /// <summary>
    /// One entry per body, kept until the body gets regular gravity here or a later changeBody
    /// finds it destroyed.
    /// </summary>
    readonly List<artificialObjectGravity> artificialObjectGravityList = new();
    /// <summary>
    /// Holds the object with the gravity control, not the part that touched the border, so several
    /// parts match one entry.
    /// </summary>
    readonly List<SceneObject> vehiclesInside = new();

    void changeThing(SceneObject thing, bool isEnter)
    {
        var vehicle = useWithVehicles ? vehicleGravityOf(thing) : null;
        // If a vehicle enters with four wheel colliders, the first gets it listed and the other
        // three stop here. Exits are not filtered this way. Anything that is no vehicle needs a
        // body.
        if (vehicle ? isEnter && vehiclesInside.Contains(vehicle.SceneObject) : !thing.GetComponent<Body>()) return;

        var held = thing.GetComponent<grabbedObjectState>();
        // With both flags on, a physically carried thing stays in hand and one held otherwise is
        // dropped.
        if (held && dropObjectIfGabbed && !(dropObjectOnlyIfNotGrabbedPhysically && held.carryingObjectPhysically))
            ZLM_Utils.dropObject(held.currentHolder, thing);

        // With checkOnlyForArtificialGravitySystem on, useWithAnyRigidbody is not asked: a marked
        // body is served even if that is off.
        if (vehicle) changeVehicle(vehicle, isEnter);
        else if (checkOnlyForArtificialGravitySystem ? isMarked(thing) : useWithAnyRigidbody) changeBody(thing);
    }

    static bool isMarked(SceneObject thing) =>
        thing.GetComponent<objectToUseArtificialGravitySystem>() || thing.GetComponent<artificialObjectGravity>();

    vehicleGravityControl vehicleGravityOf(SceneObject thing)
    {
        var gravity = thing.GetComponent<vehicleGravityControl>();
        var vehicle = gravity ? null : applyDamage.getVehicle(thing);
        if (vehicle)
        {
            trace("Checking if object has vehicle gravity control ", vehicle);
            gravity = vehicle.GetComponent<vehicleGravityControl>();
        }

        if (gravity) trace("Vehicle located ", gravity.SceneObject);
        return gravity;
    }

    void changeVehicle(vehicleGravityControl vehicle, bool isEnter)
    {
        trace("VEHICLE LOCATED, SETTING NEW GRAVITY ", vehicle.SceneObject);
        if (!vehicle.gravityControlEnabled) return;
        if (isEnter) vehiclesInside.Add(vehicle.SceneObject);
        else vehiclesInside.Remove(vehicle.SceneObject);

        if (setRegularGravity)
        {
            vehicle.deactivateGravityPower();
            return;
        }

        if (useCenterPoint && useCenterPointOnVehicle) vehicle.setUseCenterPointActiveState(isEnter, centerPoint);
        var direction = getGravityDirection(vehicle.Transform.Position);
        // The direction is the way of falling, so a fall along (0, -1, 0) hands
        // rotateVehicleToLandSurface the opposite, (0, 1, 0).
        if (!rotateVehicleToGravityDirection) vehicle.activateGravityPower(direction, Transform.Right);
        else if (useCenterPoint) vehicle.rotateVehicleToRaycastDirection(direction);
        else vehicle.rotateVehicleToLandSurface(-direction);
    }

    /// <summary>Once it is out with its last wheel, the zone acts on it anew.</summary>
    void forgetVehicle(SceneObject part)
    {
        var vehicle = useWithVehicles ? vehicleGravityOf(part) : null;
        // One collider of the vehicle that still meets the zone keeps it listed. If the zone has
        // no collider of its own, the first exit takes it off.
        if (!vehicle || GetComponent<Collider>() is var zone && zone && vehicle.GetComponentsInChildren<Collider>().Any(zone.Meets)) return;
        vehiclesInside.Remove(vehicle.SceneObject);
    }

    void changeBody(SceneObject thing)
    {
        var gravity = thing.GetOrAddComponent<artificialObjectGravity>();
        artificialObjectGravityList.RemoveAll(known => !known || known == gravity);
        if (setRegularGravity)
        {
            gravity.removeGravity();
            if (setRigidbodiesParent) thing.Transform.SetParent(null);
            return;
        }

        artificialObjectGravityList.Add(gravity);
        if (useCenterPointForRigidbodies && centerPoint) gravity.setUseCenterPointActiveState(true, centerPoint);
        if (useCenterPointListForRigidbodies) gravity.setUseCenterPointListForRigidbodiesState(true, centerPointList);
        gravity.setUseInverseDirectionToCenterPointState(useInverseDirectionToCenterPoint);
        gravity.setCurrentGravity(getGravityDirection(thing.Transform.Position));
        if (setCustomGravityForce) gravity.setGravityForceValue(setOriginal: false, customGravityForce);

        // what may stay in somebody's hands must not be torn out of them
        var held = thing.GetComponent<grabbedObjectState>();
        // With setRigidbodiesParent off, this detaches the body from whatever it hung under.
        if (!held || !held.carryingObjectPhysically) thing.Transform.SetParent(setRigidbodiesParent ? targetParent : null);
    }

    /// <summary>The bodies inside fall away from the centre, or back to it.</summary>
    public void reverseGravityDirection()
    {
        // The flag itself is flipped too, so bodies that changeBody handles later get the same
        // sense as those told here.
        useInverseDirectionToCenterPoint = !useInverseDirectionToCenterPoint;
        foreach (var gravity in artificialObjectGravityList)
            if (gravity) gravity.setUseInverseDirectionToCenterPointState(useInverseDirectionToCenterPoint);
    }
}
