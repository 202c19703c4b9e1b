/*
 * Gathers what lies below IKDrivingManager into lists, so that later work on the vehicle needn't
 * search the hierarchy again. setVehicleParts runs the whole gathering and also hands the vehicle
 * to its damage receivers, weapons and controller. The methods further down use the lists to
 * recognise the vehicle's own colliders, to switch collisions with others on or off, and to move
 * parts to another layer and back. Going back depends on colliderParts and
 * colliderLayerIndexParts, which are filled together and matched by index.
 */
namespace Zelmar;

/// <summary>The lists of what the vehicle is made of, filled once while it is built.</summary>
public partial class vehicleHUDManager
{
    /// <summary>What they show is no part of the vehicle.</summary>
    public List<SceneObject> vehiclePartsToIgnore = new();

    /// <summary>All that is solid, and the layers it began in.</summary>
    public List<Collider> colliderParts = new();
    /// <summary>
    /// Entry i is the layer that colliderParts[i] had when setColliderList ran, so both lists have
    /// to keep the same length and order.
    /// </summary>
    public List<int> colliderLayerIndexParts = new();
    /// <summary>Those without anything to see: they go with the explosion, but for the ones to ignore.</summary>
    public List<Collider> colliderWithoutMeshesParts = new();
    public List<Collider> colliderWithoutMeshesPartsToIgnore = new();
    public List<vehicleDamageReceiver> vehicleDamageReceiverList = new();
    public List<Renderer> vehicleRendererList = new();
    public List<vehiclePartInfo> vehiclePartInfoList = new();
    public List<ParticleSystem> fireParticles = new();

    /// <summary>One visible part, which can become a piece of the wreck.</summary>
    public class vehiclePartInfo
    {
        public SceneObject vehiclePartGameObject;
        public Renderer mainRenderer;
        public Body mainRigidbody;
        public Collider mainCollider;
        /// <summary>For a custom part: it gets a collider when it is blown off.</summary>
        public bool addCollider;

        /// <summary>
        /// Without its object a part returns early and keeps whatever the two fields held before.
        /// Otherwise both are looked up anew on that very object, not on its children.
        /// </summary>
        public void findPhysics()
        {
            if (!vehiclePartGameObject) return;
            mainRigidbody = vehiclePartGameObject.GetComponent<Body>();
            mainCollider = vehiclePartGameObject.GetComponent<Collider>();
        }
    }

    /// <summary>
    /// Switched-off objects are searched too, so a part that is hidden while the vehicle is built
    /// still gets into the lists.
    /// </summary>
    T[] allParts<T>() where T : Component => IKDrivingManager.GetComponentsInChildren<T>(includeInactive: true);

    /// <summary>
    /// The order matters for the renderers: setVehiclePartsInfoList makes its entries from
    /// vehicleRendererList and would use an old list if it ran first.
    /// </summary>
    public void setVehicleParts()
    {
        setVehicleDamageReceivers();
        setColliderList();
        setVehicleRendererParts();
        setVehicleParticleSystemList();
        setVehiclePartsInfoList();
        setCustomVehiclePartsListToDestroy();
        setVehicleInput();
        setVehicleWeaponsComponents();
        getVehicleComponents();
        Log.Write("Vehicle list for damage receivers, colliders, renderer,  particles, input and vehicle weapons have been updated");
    }

    public void setVehicleDamageReceivers()
    {
        // The list is replaced, not added to, so running this again after receivers were added or
        // removed leaves no duplicates. Each receiver is then told its vehicle again.
        vehicleDamageReceiverList = [.. allParts<vehicleDamageReceiver>()];
        foreach (var receiver in vehicleDamageReceiverList)
        {
            receiver.setVehicle(SceneObject, this);
            receiver.setIgnoreUseHealthAmountOnSpot(ignoreUseHealthAmountOnSpot);
        }
    }

    public void updateVehicleDamageReceivers() => setVehicleDamageReceivers();

    /// <summary>Makes a weak spot of each.</summary>
    public void getAllDamageReceivers() => advancedSettings.damageReceiverList =
    [
        .. allParts<vehicleDamageReceiver>().Select(static (receiver, i) => new damageReceiverInfo
        {
            name = "Spot " + (i + 1), spotTransform = receiver.Transform, vehicleDamageReceiverManager = receiver,
            damageMultiplier = receiver.damageMultiplier,
        }),
    ];

    public void setColliderList()
    {
        // Triggers are left out, since they stop nothing. The two lists below are derived from
        // this one and have to be renewed with it.
        colliderParts = [.. allParts<Collider>().Where(static collider => !collider.IsTrigger)];
        // Reads the layers as they are now. If this ran after setVehiceColliderListLayer, the
        // changed layers would be recorded as the ones to go back to.
        colliderLayerIndexParts = colliderParts.ConvertAll(static collider => collider.SceneObject.Layer);
        colliderWithoutMeshesParts = colliderParts.FindAll(static collider => !collider.GetComponent<Renderer>());
    }

    public void setColliderWithoutMeshesPartsToIgnore(List<Transform> parts) =>
        colliderWithoutMeshesPartsToIgnore = [.. parts.SelectMany(static part => part.GetComponents<Collider>())];

    /// <summary>Smoke and trails are nothing that could break off.</summary>
    public void setVehicleRendererParts() => vehicleRendererList =
        [.. allParts<Renderer>().Where(part =>
            part is MeshRenderer or SkinnedMeshRenderer && !vehiclePartsToIgnore.Contains(part.SceneObject))];

    public void setVehicleParticleSystemList()
    {
        // Without damageParticles the list stays as it was; it isn't emptied.
        if (damageParticles) fireParticles = [.. damageParticles.GetComponentsInChildren<ParticleSystem>(includeInactive: true)];
    }

    public void setVehiclePartsInfoList()
    {
        vehiclePartInfoList = vehicleRendererList.ConvertAll(
            static part => new vehiclePartInfo { vehiclePartGameObject = part.SceneObject, mainRenderer = part });
        // Runs after all entries exist, because findPhysics needs vehiclePartGameObject to be set.
        vehiclePartInfoList.ForEach(static part => part.findPhysics());
    }

    public void setCustomVehiclePartsListToDestroy()
    {
        if (useCustomVehiclePartsToDestroy) customVehiclePartsListToDestroy.ForEach(static part => part.findPhysics());
    }

    /// <summary>A template belongs to no scene: its copies find their table when they start.</summary>
    public void setVehicleInput()
    {
        var input = IKDrivingManager.GetComponent<inputActionManager>();
        if (input && !SceneObject.IsTemplate) input.setInputManagerOnEditor();
    }

    public void setVehicleWeaponsComponents()
    {
        if (weaponsManager) weaponsManager.setVehicleWeaponsComponents();
    }

    public void getVehicleComponents()
    {
        // The controller is looked for on this object, not below IKDrivingManager like the lists.
        // The gravity manager is given the result even if none was found.
        mainVehicleController = GetComponent<vehicleController>();
        if (mainVehicleController) mainVehicleController.getVehicleComponents(IKDrivingManager.SceneObject);
        if (vehicleGravitymanager) vehicleGravitymanager.mainVehicleController = mainVehicleController;
    }

    // ---- its colliders

    public bool checkIfDetectSurfaceBelongToVehicle(Collider surfaceFound) => colliderParts.Contains(surfaceFound);
    /// <summary>
    /// Takes the first solid collider that has a damage receiver on its own object, so a hit on it
    /// can count as damage. Null if there is none.
    /// </summary>
    public Collider getVehicleCollider() => colliderParts.Find(static part => part && part.GetComponent<vehicleDamageReceiver>());

    public void ignoreCollisionWithSolidVehicleColliderList(Collider other, bool state) => ignore(colliderParts, other, state);

    /// <summary>With the pieces of the wreck.</summary>
    public void ignoreCollisionWithVehicleColliderList(Collider other, bool state) => ignore(colliderWithMeshesParts, other, state);

    public void ignoreCollisionWithVehicleColliderList(List<Collider> others, bool state)
    {
        foreach (var other in others) ignoreCollisionWithVehicleColliderList(other, state);
    }

    static void ignore(List<Collider> own, Collider other, bool state)
    {
        // Parts may have been destroyed since the list was filled, so each is tested before use.
        // With no other collider nothing happens at all.
        foreach (var part in own)
            if (part && other) Physics.IgnoreCollision(part, other, state);
    }

    public void setVehiceColliderWithMeshListLayer(string layerName) => moveToLayer(colliderWithMeshesParts, layerName);
    public void setVehiceColliderListLayer(string layerName) => moveToLayer(colliderParts, layerName);

    public void setVehicleOriginalListLayer()
    {
        // A destroyed collider is skipped but keeps its place, so the indexes still match. With
        // recorded layers 3 and 7, taking the first collider out of colliderParts alone would give
        // the second one layer 3.
        for (var i = 0; i < colliderParts.Count; i++)
            if (colliderParts[i]) colliderParts[i].SceneObject.Layer = colliderLayerIndexParts[i];
    }

    static void moveToLayer(List<Collider> parts, string layerName)
    {
        // A negative result leaves the parts in the layers they have; 0 is a valid layer and is
        // used.
        var found = Layers.Find(layerName);
        foreach (var part in parts)
            if (part && found >= 0) part.SceneObject.Layer = found;
    }
}
