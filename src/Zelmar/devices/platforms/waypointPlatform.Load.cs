/*
 * Carries what touches the platform by making it a child of platformTransform, and lets it go when
 * it leaves. The tag decides the way: players and vehicles are listed and parented through their
 * own helpers, other listed tags are parented directly. With stopIfPlayerOutside, a player's
 * coming and going also starts and stops the movement.
 */
namespace Zelmar;

// What stands on it.
public partial class waypointPlatform
{
    protected override void OnTriggerEnter(Collider other)
    {
        if (useJustToMovePlatform) return;
        var thing = whole(other);
        var tag = thing.SceneObject.Tag;
        if (tag == playerTag)
        {
            addPassenger(thing);
            setPlayerParent(platformTransform, thing);
            if (stopIfPlayerOutside) checkMovementCoroutine(true);
        }
        else if (tag == vehicleTag)
        {
            // Listed first, because setVehicleParent does nothing for a vehicle it can't find in
            // the list.
            addVehicle(thing);
            setVehicleParent(platformTransform, thing);
        }
        else if (tagToCheckToMove.Contains(tag)) thing.SetParent(platformTransform);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (useJustToMovePlatform) return;
        var thing = whole(other);
        var tag = thing.SceneObject.Tag;
        if (tag == playerTag)
        {
            setPlayerParent(null, thing);
            removePassenger(thing);
            if (stopIfPlayerOutside) checkMovementCoroutine(false);
        }
        else if (tag == vehicleTag)
        {
            // The reverse order of entry: the vehicle must still be listed to be let go.
            setVehicleParent(null, thing);
            removeVehicle(thing);
        }
        else if (tagToCheckToMove.Contains(tag) && thing.Parent == platformTransform) thing.SetParent(null);
    }

    /// <summary>A vehicle stands on the hull below it.</summary>
    Transform whole(Collider part) => part.Body && part.Body.SceneObject.Tag == vehicleTag ? part.Body.Transform : part.Transform;

    public void addVehicle(Transform newVehicle)
    {
        // A hull with several colliders enters more than once, and is listed once.
        if (vehiclesInfoList.Exists(vehicle => vehicle.vehicleTransform == newVehicle)) return;
        vehiclesInfoList.Add(new() { vehicleTransform = newVehicle, HUDManager = newVehicle.GetComponent<vehicleHUDManager>() });
    }

    public void removeVehicle(Transform newVehicle) => vehiclesInfoList.RemoveAll(vehicle => vehicle.vehicleTransform == newVehicle);

    public void setVehicleParent(Transform father, Transform newVehicle)
    {
        if (vehiclesInfoList.Find(vehicle => vehicle.vehicleTransform == newVehicle) is { } found) hold(found, father);
    }

    public void setAllVehiclesParent(Transform father)
    {
        foreach (var vehicle in vehiclesInfoList) hold(vehicle, father);
    }

    void hold(vehiclesInfo vehicle, Transform father)
    {
        // Letting go (father is null) only touches a vehicle that still hangs on this platform, so
        // one that has another parent by now keeps it.
        if (vehicle.HUDManager && (father || vehicle.vehicleTransform.Parent == platformTransform))
            vehicle.HUDManager.setVehicleAndCameraParent(father);
    }
}
