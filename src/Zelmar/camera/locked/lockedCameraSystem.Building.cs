/*
 * Builds and takes apart the zones, views, volumes, pivots and waypoints of fixed cameras. Each
 * part is kept twice, as a scene object and in an entry of lockedCameraList or below it, and the
 * methods change both together. A zone comes first, then its views, then what hangs on a view,
 * because the later steps find their parent by index. Removing an entry moves the later ones down,
 * so an index that a caller kept may then mean another entry. callFrom wires the volumes, so that
 * entering one calls back into this component with the view's camera position.
 */
namespace Zelmar;

// For the code that furnishes a level. Each part appears where its parent stands; the caller moves it to its place.
public partial class lockedCameraSystem
{
    /// <summary>Metres of a new volume.</summary>
    public Vector3 eventTriggerScale = Vector3.One;
    /// <summary>Who sets a volume off, by tag.</summary>
    public List<string> eventTriggerTags = ["Player", "vehicle"];

    /// <summary>
    /// What a new view is a copy of, settings included: a tree with a <see cref="cameraAxisComponentsInfo"/> that names its parts. Without
    /// one a view is made of empty parts.
    /// </summary>
    public SceneObject cameraTransformPrefab;

    public cameraElement addNewCameraZone()
    {
        var zone = new cameraElement { name = "New Camera Zone" };
        zone.parentList = part(zone.name, Transform);
        lockedCameraList.Add(zone);
        return zone;
    }

    public void setCameraParentListName(string newName, int index)
    {
        lockedCameraList[index].name = newName;
        if (lockedCameraList[index].parentList) lockedCameraList[index].parentList.Name = newName;
    }

    /// <summary>With its arm, its camera's place and one volume.</summary>
    public cameraAxis addNewCameraTransformElememnt(int index)
    {
        var zone = lockedCameraList[index];
        if (cameraTransformPrefab)
        {
            var made = addCopy(zone, cameraTransformPrefab);
            // A copy brings the volume sizes of its template; a new view gets eventTriggerScale
            // instead, whereas duplicateLockedCamera keeps them.
            foreach (var trigger in made.triggerTransform) trigger.GetComponent<BoxCollider>().Size = eventTriggerScale;
            return made;
        }
        // Numbers count from 1, indices from 0: with two views there, the new one is "Camera 3"
        // and gets its volume at index 2.
        var count = zone.cameraTransformList.Count + 1;
        var view = new cameraAxis { name = $"Camera {count}" };
        view.cameraParentTransform = part($"Locked Camera Position {count}", zone.parentList);
        view.axis = part("Camera Axis", view.cameraParentTransform);
        view.cameraPosition = part("Camera Position", view.axis);
        view.cameraTriggerParentTransform = part("Camera Triggers", view.cameraParentTransform);
        // Must be in the list before addCameraTrigger, which looks the view up by index.
        zone.cameraTransformList.Add(view);
        addCameraTrigger(index, count - 1);
        return view;
    }

    /// <summary>A further view like that one, with volumes of its own.</summary>
    public cameraAxis duplicateLockedCamera(int zoneIndex, int viewIndex)
    {
        var (zone, view) = (lockedCameraList[zoneIndex], lockedCameraList[zoneIndex].cameraTransformList[viewIndex]);
        // addCopy finds the parts of a view through this component, so the source bears one just
        // for the copying; left on, it would be copied along with the next duplicate.
        var parts = view.cameraParentTransform.SceneObject.AddComponent<cameraAxisComponentsInfo>();
        parts.cameraAxisInfo = view;
        var copy = addCopy(zone, parts.SceneObject);
        SceneObject.DestroyNow(parts);
        return copy;
    }

    cameraAxis addCopy(cameraElement zone, SceneObject template)
    {
        // What follows works through the copy's own info, so Instantiate has to give it references
        // to the copied parts, not to the template's.
        var parts = SceneObject.Instantiate(template, zone.parentList).GetComponent<cameraAxisComponentsInfo>();
        var (view, count) = (parts.cameraAxisInfo, zone.cameraTransformList.Count + 1);
        SceneObject.DestroyNow(parts);
        view.name = $"Camera {count}";
        view.cameraParentTransform.Name = $"Locked Camera Position {count}";
        // The flag comes over with the copied settings, but the new view has yet to take start
        // values of its own.
        view.hasStartValues = false;
        // A copied volume may still call for the template's view until it is wired anew.
        foreach (var trigger in view.triggerTransform) callFrom(trigger.SceneObject, view);
        zone.cameraTransformList.Add(view);
        return view;
    }

    /// <summary>A further volume, like the last one.</summary>
    public BoxCollider addCameraTrigger(int zoneIndex, int viewIndex)
    {
        var view = lockedCameraList[zoneIndex].cameraTransformList[viewIndex];
        // Null for the first volume, which then stays where its parent stands and takes
        // eventTriggerScale.
        var last = view.triggerTransform.LastOrDefault();
        var trigger = part("Camera Event Trigger", view.cameraTriggerParentTransform);
        trigger.SceneObject.Layer = Layers.IgnoreRaycast;
        if (last) trigger.SetPositionAndRotation(last.Position, last.Rotation);
        var volume = trigger.SceneObject.AddComponent<BoxCollider>();
        volume.IsTrigger = true;
        volume.Size = last ? last.GetComponent<BoxCollider>().Size : eventTriggerScale;

        callFrom(trigger.SceneObject, view);
        view.triggerTransform.Add(trigger);
        return volume;
    }

    /// <summary>Whoever enters the volume gets the view.</summary>
    void callFrom(SceneObject volume, cameraAxis view)
    {
        // A copied volume can bring its entry along; a second one would make it react twice.
        var entry = volume.GetOrAddComponent<eventTriggerSystem>();
        entry.useTagToTrigger = entry.useTagList = true;
        // A copy of the list: tags changed later reach only volumes wired after that.
        entry.tagList = [.. eventTriggerTags];
        entry.callFunctionEveryTimeTriggered = entry.dontUseDelay = true;
        entry.eventList =
        [
            new()
            {
                // The methods are called by name on this component, and the view is told by its
                // camera position, which must exist before the wiring.
                objectToCall = SceneObject,
                sendObjectDetected = true,
                sendObjectDetectedFunction = nameof(getPlayerGameObject),
                functionNameList = [nameof(setCameraTransform)],
                sendGameObject = true,
                objectToSend = view.cameraPosition.SceneObject,
            },
        ];
        volume.GetOrAddComponent<noticesVehicles>();
    }

    /// <summary>
    /// What enters the volume of a vehicle is its hull, which bears no tag: so this names the vehicle, if somebody drives it.
    /// </summary>
    public sealed class noticesVehicles : Component
    {
        protected override void OnTriggerEnter(Collider other)
        {
            var vehicle = applyDamage.getVehicle(other.SceneObject);
            // A collider on the vehicle object itself is left to the eventTriggerSystem and its
            // tags, so that it isn't reported twice. viewerIn keeps a vehicle without a driver
            // from calling for the view.
            if (vehicle && vehicle != other.SceneObject && viewerIn(vehicle))
                GetComponent<eventTriggerSystem>().checkTriggerEventEnterType(vehicle);
        }
    }

    /// <summary>What follows the player; the arm hangs on it from then on.</summary>
    public Transform addLockedCameraPivot(int zoneIndex, int viewIndex)
    {
        var view = lockedCameraList[zoneIndex].cameraTransformList[viewIndex];
        // A further call returns the pivot that is there, so the 2.5d and top-down parts can share
        // one and the arm is hung over only once.
        if (view.lockedCameraPivot) return view.lockedCameraPivot;
        view.lockedCameraPivot = part("Camera Pivot", view.cameraParentTransform);
        view.axis.SetParent(view.lockedCameraPivot);
        return view.lockedCameraPivot;
    }

    public void addLockedCameraPivot2_5d(int zoneIndex, int viewIndex)
    {
        var view = lockedCameraList[zoneIndex].cameraTransformList[viewIndex];
        view.pivot2_5d = part("2.5d Pivot", addLockedCameraPivot(zoneIndex, viewIndex));
        view.lookDirection2_5d = part("2.5d Look Direction", view.pivot2_5d);
    }

    public void addLockedCameraPivotTopDown(int zoneIndex, int viewIndex)
    {
        var view = lockedCameraList[zoneIndex].cameraTransformList[viewIndex];
        view.topDownPivot = part("Top Down Pivot", addLockedCameraPivot(zoneIndex, viewIndex));
        view.topDownLookDirection = part("Top Down Look Direction", view.topDownPivot);
    }

    /// <summary>Of the rail.</summary>
    public Transform addWaypoint(int zoneIndex, int viewIndex)
    {
        var view = lockedCameraList[zoneIndex].cameraTransformList[viewIndex];
        if (!view.waypointParentTransform) view.waypointParentTransform = part("Waypoint List Parent", view.cameraParentTransform);
        var point = part($"Waypoint {view.waypointList.Count + 1}", view.waypointParentTransform);
        view.waypointList.Add(point);
        return point;
    }

    public void removeNewCameraTransformElememnt(int zoneIndex, int viewIndex)
    {
        var views = lockedCameraList[zoneIndex].cameraTransformList;
        // Axis, pivots, volumes and waypoints hang below this part and go with it.
        if (views[viewIndex].cameraParentTransform) SceneObject.DestroyNow(views[viewIndex].cameraParentTransform.SceneObject);
        views.RemoveAt(viewIndex);
    }

    public void removeCameraZone(int index)
    {
        if (lockedCameraList[index].parentList) SceneObject.DestroyNow(lockedCameraList[index].parentList.SceneObject);
        lockedCameraList.RemoveAt(index);
    }

    /// <summary>
    /// Takes index 0 each time, since the rest move down: three views need three removals at 0.
    /// </summary>
    public void removeAllCameraTransformElements(int zoneIndex)
    {
        while (lockedCameraList[zoneIndex].cameraTransformList.Count > 0) removeNewCameraTransformElememnt(zoneIndex, 0);
    }

    public void removeAllCameraZones()
    {
        while (lockedCameraList.Count > 0) removeCameraZone(0);
    }

    public void removeCameraTrigger(int zoneIndex, int viewIndex, int triggerIndex) =>
        remove(lockedCameraList[zoneIndex].cameraTransformList[viewIndex].triggerTransform, triggerIndex);

    /// <summary>Of the rail.</summary>
    public void removeWaypoint(int zoneIndex, int viewIndex, int waypointIndex) =>
        remove(lockedCameraList[zoneIndex].cameraTransformList[viewIndex].waypointList, waypointIndex);

    static void remove(List<Transform> parts, int index)
    {
        // A part already gone from the scene only loses its entry; an index outside the list
        // throws before anything is destroyed.
        if (parts[index]) SceneObject.DestroyNow(parts[index].SceneObject);
        parts.RemoveAt(index);
    }

    static Transform part(string name, Transform parent) => new SceneObject(name, parent).Transform;
}
