/*
 * Makes and removes the trigger objects for floors, buildings and dynamic objects. Each add method
 * gets a holder that is created once and kept in the building or floor, copies a template under
 * it, and names, scales and lists the copy. Floor and building triggers then have their first
 * event aimed at this map, while a dynamic object trigger is given its building and floor
 * directly. Adding needs indices that exist; removing does nothing when the building or floor is
 * not found.
 */
using static Zelmar.mapParts;

namespace Zelmar;

// For the code that draws a map: its triggers. Each is made at the origin, and the caller puts it in its place.
public partial class mapCreator
{
    /// <summary>Their first event is pointed at this map and at the building or floor; what it calls is the template's matter.</summary>
    public SceneObject triggerToChangeBuildingPrefab, triggerToChangeFloorPrefab;
    /// <summary>
    /// Has to carry a buildingAndFloorObjectInfoSystem, which addTriggerToDynamicObject fills in;
    /// its events are not touched.
    /// </summary>
    public SceneObject triggerToChangeDynamicObjectPrefab;
    /// <summary>Zero leaves them as they are.</summary>
    public Vector3 mapPartEnabledTriggerScale;

    public SceneObject addTriggerToChangeFloor(int buildingIndex, int floorIndex)
    {
        var floor = getFloor(buildingIndex, floorIndex);
        // Passed by ref, so a newly made holder is stored in the floor and the next trigger finds
        // it there.
        var holder = holderIn(buildingList[buildingIndex], ref floor.currentFloorParent, $"Trigger Parent Floor {floor.floorNumber}");
        // The count is taken before the trigger is listed: the first one on floor 2 ends in "2-0".
        var name = $"Trigger To Change Floor {floor.floorNumber}-{floor.triggerToChangeFloorList.Count}";
        // Sends the floor's own object, because changeCurrentFloor recognises a floor by comparing
        // with that.
        return sending(floor.floor, addTrigger(triggerToChangeFloorPrefab, name, holder, floor.triggerToChangeFloorList));
    }

    public SceneObject addTriggerToChangeBuilding(int buildingIndex)
    {
        var building = buildingList[buildingIndex];
        var holder = holderIn(building, ref building.triggerToChangeBuildingParent, "Trigger Parent Building " + building.Name);
        var name = $"Trigger To Change Building-{building.Name}-{building.triggerToChangeBuildingList.Count}";
        var trigger = addTrigger(triggerToChangeBuildingPrefab, name, holder, building.triggerToChangeBuildingList);
        // Sends the object of buildingMapParent, the one changeCurrentBuilding compares with.
        return sending(building.buildingMapParent.SceneObject, trigger);
    }

    public SceneObject addTriggerToDynamicObject(int buildingIndex, int floorIndex)
    {
        var (building, floor) = (buildingList[buildingIndex], getFloor(buildingIndex, floorIndex));
        var holder = holderIn(building, ref building.triggerToChangeDynamicObjectsParent, "Trigger Dynamic Objects " + building.Name);
        // Numbered from 1 across the whole building, not per floor: after two triggers on one
        // floor, the first on another ends in 3.
        var name = $"Trigger Dynamic Object-{building.Name}-{floor.Name} {building.triggerForDynamicObjectsList.Count + 1}";
        var trigger = addTrigger(triggerToChangeDynamicObjectPrefab, name, holder, building.triggerForDynamicObjectsList);
        trigger.GetComponent<buildingAndFloorObjectInfoSystem>()
            .setBuildingFloorInfo(building.buildingMapParent, floor.floor.Transform, this);
        return trigger;
    }

    /// <summary>
    /// The name matters only on creation. Floor holders too hang under the building's map parent,
    /// not under the floor object.
    /// </summary>
    static Transform holderIn(buildingInfo building, ref Transform holder, string name) =>
        holder ? holder : holder = new SceneObject(name, building.buildingMapParent).Transform;

    SceneObject addTrigger(SceneObject template, string name, Transform holder, List<SceneObject> list)
    {
        var trigger = SceneObject.Instantiate(template, Vector3.Zero, Quaternion.Identity, holder);
        trigger.Name = name;
        scaleTrigger(trigger);
        // Listing raises the count from which the next trigger's name is made.
        list.Add(trigger);
        return trigger;
    }

    /// <summary>
    /// Also used for the reveal triggers of map parts. Only a vector that is zero on all three axes
    /// is skipped; (0, 2, 2) would be applied.
    /// </summary>
    internal void scaleTrigger(SceneObject trigger)
    {
        if (mapPartEnabledTriggerScale != Vector3.Zero) trigger.Transform.LocalScale = mapPartEnabledTriggerScale;
    }

    SceneObject sending(SceneObject entered, SceneObject trigger)
    {
        // The template needs an eventTriggerSystem with at least one event; later events keep what
        // the template gave them.
        var step = trigger.GetComponent<eventTriggerSystem>().eventList[0];
        step.objectToCall = SceneObject;
        step.objectToSend = entered;
        return trigger;
    }

    // ---- removing

    public void removeTriggerToChangeFloor(int buildingIndex, int floorIndex, int triggerIndex)
    {
        // The floor's list and holder go to the helper together, since both belong to the trigger
        // being removed.
        if (getFloor(buildingIndex, floorIndex) is { } floor)
            destroyAt(floor.triggerToChangeFloorList, triggerIndex, floor.currentFloorParent);
    }

    public void removeTriggerToChangeFloorList(int buildingIndex, int floorIndex)
    {
        if (getFloor(buildingIndex, floorIndex) is { } floor) destroyAll(floor.triggerToChangeFloorList, floor.currentFloorParent);
    }

    public void removeTriggerToChangeBuilding(int buildingIndex, int triggerIndex)
    {
        if (buildingList.at(buildingIndex) is { } building)
            destroyAt(building.triggerToChangeBuildingList, triggerIndex, building.triggerToChangeBuildingParent);
    }

    public void removeTriggerToChangeBuildingList(int buildingIndex)
    {
        if (buildingList.at(buildingIndex) is { } building)
            destroyAll(building.triggerToChangeBuildingList, building.triggerToChangeBuildingParent);
    }

    public void removeTriggerToDynamicObject(int buildingIndex, int triggerIndex)
    {
        // This index runs over the building's whole list, so it is not a position among one
        // floor's triggers.
        if (buildingList.at(buildingIndex) is { } building)
            destroyAt(building.triggerForDynamicObjectsList, triggerIndex, building.triggerToChangeDynamicObjectsParent);
    }

    public void removeTriggerToDynamicObjectList(int buildingIndex)
    {
        if (buildingList.at(buildingIndex) is { } building)
            destroyAll(building.triggerForDynamicObjectsList, building.triggerToChangeDynamicObjectsParent);
    }
}
