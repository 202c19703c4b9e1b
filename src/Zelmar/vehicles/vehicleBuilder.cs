/*
 * Turns a vehicle template into a finished vehicle in three steps, run in order by buildVehicle.
 * First the models of the parts are removed or exchanged, then the name goes to the hub and the
 * objects and the whole may be set down in the scene, and last the stored settings are sent out as
 * events. The lists of parts and settings are the shared input. The replacement and its offsets
 * are used up by the first step, so a second build keeps the models it finds.
 */
namespace Zelmar;

/// <summary>Finishes the template of a vehicle: puts the chosen parts on, names it, and applies its settings.</summary>
public class vehicleBuilder : Component
{
    public string vehicleName = "";
    public SceneObject vehicle, vehicleCamera;
    public vehicleHUDManager mainVehicleHUDManager;
    public List<vehiclePartInfo> vehiclePartInfoList = new();
    public List<vehicleSettingsInfo> vehicleSettingsInfoList = new();

    /// <summary>It is set down above what the view looks at.</summary>
    public bool placeVehicleInScene;
    public Transform vehicleViewTransform;
    public LayerMask layerToPlaceVehicle;
    public float placeVehicleOffset = 2;

    public class vehiclePartInfo
    {
        public string Name = "";
        public bool useVehiclePart = true;
        public Transform vehicleMeshParent;
        public SceneObject currentVehicleMesh;
        /// <summary>They go when the model goes.</summary>
        public List<SceneObject> extraVehiclePartMeshesList = new();
        /// <summary>The template of the model that is to take its place.</summary>
        public SceneObject newVehicleMesh;
        public Vector3 newVehicleMeshPositionOffset, newVehicleMeshEulerOffset;
        /// <summary>The offsets move the parent, and the model stays at its origin.</summary>
        public bool moveMeshParentInsteadOfPart;

        public bool useEventOnUseVehiclePartEnabled, useEventOnUseVehiclePartDisabled;
        public EventList eventOnUseVehiclePartEnabled = new(), eventOnUseVehiclePartDisabled = new();
    }

    public class vehicleSettingsInfo
    {
        public string Name = "";
        public bool useBoolState, boolState;
        public EventList<bool> eventToSetBoolState = new();
        public bool useFloatValue;
        public float floatValue;
        public EventList<float> eventToSetFloatValue = new();
    }

    /// <summary>
    /// Only stored here. The hub and the objects get the name in completeVehicleBuild.
    /// </summary>
    public void setVehicleName(string newName) => vehicleName = newName;

    public void buildVehicle()
    {
        adjustVehicleParts();
        completeVehicleBuild();
        adjustVehicleSettings();
        Log.Write("New Vehicle Created");
    }

    public void adjustVehicleParts()
    {
        foreach (var part in vehiclePartInfoList)
        {
            // A part in use without a replacement keeps its model. With one, the old model goes
            // first and the new one is fitted; a part not in use loses its model even if a
            // replacement was chosen.
            if (!part.useVehiclePart || part.newVehicleMesh) removeModels(part);
            if (part.useVehiclePart && part.newVehicleMesh) fitModel(part);
            // Cleared together with the offsets, so that another run does not fit the same model
            // again or add the offsets to the parent twice.
            part.newVehicleMesh = null;
            part.newVehicleMeshPositionOffset = default;
            part.newVehicleMeshEulerOffset = default;

            // Sent after the exchange, so listeners find the new model in place. Unlike the
            // exchange, it is repeated on each run.
            if (part.useVehiclePart && part.useEventOnUseVehiclePartEnabled) part.eventOnUseVehiclePartEnabled.Invoke();
            if (!part.useVehiclePart && part.useEventOnUseVehiclePartDisabled) part.eventOnUseVehiclePartDisabled.Invoke();
        }
    }

    static void removeModels(vehiclePartInfo part)
    {
        // Entries that are empty are skipped. The list can be cleared only after the loop, since
        // the loop is still reading it through Append.
        foreach (var model in part.extraVehiclePartMeshesList.Append(part.currentVehicleMesh))
            if (model) SceneObject.DestroyNow(model);
        part.extraVehiclePartMeshesList.Clear();
    }

    static void fitModel(vehiclePartInfo part)
    {
        part.currentVehicleMesh = SceneObject.Instantiate(part.newVehicleMesh, part.vehicleMeshParent);
        // Drops whatever pose the template had, so that the offsets count from the parent's
        // origin.
        part.currentVehicleMesh.Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
        // With the parent at height 1 and an offset of 0.5 up, the parent goes to 1.5 and the
        // model stays at local zero. Other children of that parent move along.
        var moved = part.moveMeshParentInsteadOfPart ? part.vehicleMeshParent : part.currentVehicleMesh.Transform;
        moved.LocalPosition += part.newVehicleMeshPositionOffset;
        // Multiplied on the right, so the turn is made about the moved transform's own axes, on
        // top of the rotation it has.
        moved.LocalRotation *= Quaternion.Euler(part.newVehicleMeshEulerOffset);
    }

    /// <summary>
    /// Needs the hub, the vehicle and its camera to be assigned. The name "Truck" gives "Truck
    /// Controller", "Truck Camera" and, for this object, "Truck".
    /// </summary>
    public void completeVehicleBuild()
    {
        mainVehicleHUDManager.setVehicleName(vehicleName);
        mainVehicleHUDManager.setVehicleParts();
        vehicle.Name = vehicleName + " Controller";
        vehicleCamera.Name = vehicleName + " Camera";
        Name = vehicleName;
        Log.Write("New Vehicle Build: " + mainVehicleHUDManager.getVehicleName());

        // Looks along the view without a limit of distance and past triggers. A hit at height 3
        // with the offset 2 puts this object at height 5, measured straight up and not along the
        // slope. Without a hit it stays where it is.
        var view = vehicleViewTransform;
        if (placeVehicleInScene && view &&
            Physics.Raycast(view.Position, view.Forward, out var hit, float.PositiveInfinity, layerToPlaceVehicle, hitTriggers: false))
            Transform.Position = hit.Point + Vector3.Up * placeVehicleOffset;
    }

    public void adjustVehicleSettings()
    {
        foreach (var setting in vehicleSettingsInfoList)
        {
            // A setting may use both kinds; the flag is then sent before the number. A false flag
            // is sent too, since useBoolState alone decides.
            if (setting.useBoolState) setting.eventToSetBoolState.Invoke(setting.boolState);
            if (setting.useFloatValue) setting.eventToSetFloatValue.Invoke(setting.floatValue);
        }
    }
}
