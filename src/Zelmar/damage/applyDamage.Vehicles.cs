/*
 * Answers questions about a vehicle and passes orders on to it. Most calls go through the
 * healthManagement on the given object, which knows its vehicle and the vehicleHUDManager that
 * carries orders out. Mounts without such a receiver are found by isRidden instead, but only
 * isVehicle, getVehicleDriver and letPassengerOff use that way. An order for something that leads
 * to no vehicle is dropped silently.
 */
namespace Zelmar;

// What can be asked of a vehicle through any of its parts.
public static partial class applyDamage
{
    public static SceneObject getVehicle(SceneObject objectToCheck) =>
        find(objectToCheck, out var receiver) ? receiver.getVehicleWithHealthManagement() : null;
    public static vehicleHUDManager getVehicleHUDManager(SceneObject objectToCheck) =>
        find(objectToCheck, out var receiver) ? receiver.getVehicleHUDManagerWithHealthManagement() : null;
    /// <summary>
    /// Asks for the vehicleHUDManager on the object itself, not through a receiver, so a panel
    /// without one gives -1. Test for that before calculating with the radius.
    /// </summary>
    public static float getVehicleRadius(SceneObject objectToCheck) =>
        has(objectToCheck, out vehicleHUDManager hub) ? hub.vehicleRadius : -1;

    /// <summary>A mount that can't be hurt counts while somebody rides it.</summary>
    public static bool isVehicle(SceneObject objectToCheck) =>
        find(objectToCheck, out var receiver) ? receiver.isVehicleWithHealthManagement() : isRidden(objectToCheck, out _);

    /// <summary>
    /// The rider is looked up only when there is no receiver; a receiver's answer stands, even if
    /// it is null.
    /// </summary>
    public static SceneObject getVehicleDriver(SceneObject objectToCheck) =>
        find(objectToCheck, out var receiver) ? receiver.getVehicleDriverWithHealthManagement()
        : isRidden(objectToCheck, out var mount) ? mount.getCurrentDriver() : null;

    /// <summary>
    /// Looks for the mount itself first, then for a socket that points to one. An idle mount gives
    /// false although the out value is filled, so use mount only after true.
    /// </summary>
    static bool isRidden(SceneObject thing, out ZLMSimpleRiderSystem mount)
    {
        mount = thing ? thing.GetComponentInChildren<ZLMSimpleRiderSystem>() : null;
        var socket = thing && !mount ? thing.GetComponentInChildren<ZLMRiderSocketSystem>() : null;
        if (socket && socket.riderSystem) mount = socket.riderSystem.GetComponent<ZLMSimpleRiderSystem>();
        return mount && mount.isBeingDriven;
    }

    /// <summary>
    /// The assignment is also the answer: hub is null exactly when this is false.
    /// </summary>
    static bool findVehicle(SceneObject part, out vehicleHUDManager hub) => hub = getVehicleHUDManager(part);

    /// <summary>At once, whatever it sits in or on.</summary>
    public static void letPassengerOff(SceneObject vehicle, SceneObject passenger)
    {
        // A mount's letRiderOff takes no argument, so passenger matters only on the way through
        // the hub.
        if (findVehicle(vehicle, out var hub)) hub.letPassengerOff(passenger);
        else if (isRidden(vehicle, out var mount)) mount.letRiderOff();
    }

    public static void setVehicleInteractionTriggerState(SceneObject objectToCheck, bool state)
    {
        if (findVehicle(objectToCheck, out var hub)) hub.setVehicleInteractionTriggerState(state);
    }

    public static void ejectAllPassengersFromVehicle(SceneObject objectToCheck)
    {
        // Reaches only vehicles with a hub; a mount known just to isRidden keeps its rider here.
        if (findVehicle(objectToCheck, out var hub)) hub.ejectFromVehicle();
    }

    public static void activateSelfDestructionOnVehicleExternally(SceneObject objectToCheck, float newSelfDestructDelayTime)
    {
        if (findVehicle(objectToCheck, out var hub)) hub.activateSelfDestructionOnVehicleExternally(newSelfDestructDelayTime);
    }

    public static void setNewVehicleGravityForce(SceneObject objectToCheck, float newGravityForce)
    {
        if (findVehicle(objectToCheck, out var hub)) hub.setNewVehicleGravityForce(newGravityForce);
    }

    public static void setOriginalGravityForce(SceneObject objectToCheck)
    {
        if (findVehicle(objectToCheck, out var hub)) hub.setOriginalGravityForce();
    }

    public static void setReducedVehicleSpeed(SceneObject objectToCheck, float reducedVehicleSpeedMultiplier)
    {
        if (findVehicle(objectToCheck, out var hub)) hub.setReducedVehicleSpeed(reducedVehicleSpeedMultiplier);
    }
}
