namespace Zelmar;

/// <summary>A place where materials are to be had: knocked loose by blows, or dug up by stations. It may fill itself again.</summary>
public class materialsZoneSystem : Component
{
    public bool materialsZoneEnabled = true;
    public int materialZoneID;
    public List<materialZoneInfo> materialZoneInfoList = new();
    /// <summary>Seconds between two times that a station takes from it, and how much of each material.</summary>
    public float materialExtractionRate;
    public int materialExtractionAmount;

    // ---- by blows

    public bool canBeExtractedByExternalElementsEnabled = true;
    public Transform positionToSpawnExtractedObjects;
    public float maxRadiusToInstantiate = 1;
    public bool addForceToSpawnedObjects;
    public ForceMode forceModeOnSpawnedObjects;
    public float forceAmountOnSpawnedObjects;
    public float forceRadiusOnSpawnedObjects;

    public bool refillMaterialsZoneAfterDelayOnEmpty;
    /// <summary>In real seconds.</summary>
    public float delayToRefillMaterialsOnEmpty;
    public bool useEventOnZoneEmpty;
    public EventList eventOnZoneEmpty = new();
    public bool useEventOnZoneRefilled;
    public EventList eventOnZoneRefilled = new();

    // ---- its state

    public bool materialsZoneEmpty;
    public bool materialsZoneFull = true;
    public bool materialsZoneExtractionInProcess;
    public int materialExtractionStationsActive;
    public int remainMaterialsAmount;

    Routine refillCoroutine;

    /// <summary>By which a station notices that there may be something for it again.</summary>
    internal int timesRefilled { get; private set; }

    public class materialZoneInfo
    {
        /// <summary>As in the catalog.</summary>
        public string materialName = "";
        public int maxMaterialAmount;
        public int materialAmount;
        public bool useInfiniteMaterialAmount;
        public bool useCustomMaterialExtractionAmount;
        public int customMaterialExtractionAmount;
        public int materialID;
    }

    public bool isMaterialsZoneEnabled() => materialsZoneEnabled;
    public bool isMaterialsZoneEmpty() => materialsZoneEmpty;
    public bool isCanBeExtractedByExternalElementsEnabled() => canBeExtractedByExternalElementsEnabled;
    public int getMaterialZoneID() => materialZoneID;
    public int getRemainMaterialsAmount() => remainMaterialsAmount = materialZoneInfoList.Sum(static each => each.materialAmount);
    public void stopRefillMaterialsZoneCoroutine() => StopRoutine(refillCoroutine);

    /// <returns>At most what is left.</returns>
    internal int take(materialZoneInfo material, int usualAmount)
    {
        var wanted = material.useCustomMaterialExtractionAmount ? material.customMaterialExtractionAmount : usualAmount;
        if (material.useInfiniteMaterialAmount)
        {
            material.materialAmount = 1; // there is always more
            return wanted;
        }
        var taken = Math.Clamp(wanted, 0, Math.Max(0, material.materialAmount));
        material.materialAmount -= taken;
        return taken;
    }

    public void setMaterialsZoneExtractionInProcessState(bool state)
    {
        materialExtractionStationsActive = Math.Max(0, materialExtractionStationsActive + (state ? 1 : -1));
        materialsZoneExtractionInProcess = materialExtractionStationsActive > 0;
        if (!materialsZoneExtractionInProcess || !materialsZoneFull) return;
        getRemainMaterialsAmount();
        materialsZoneFull = false;
    }

    // ---- empty and full

    internal void checkIfEmpty()
    {
        if (getRemainMaterialsAmount() < 1) setMaterialsZoneEmptyState(true);
    }

    public void setMaterialsZoneEmptyState(bool state)
    {
        if (state == materialsZoneEmpty) return;
        if (state && materialZoneInfoList.Exists(static each => each.materialAmount > 0)) return;
        materialsZoneEmpty = state;
        if (!state) return;
        if (useEventOnZoneEmpty) eventOnZoneEmpty.Invoke();
        materialsZoneEnabled = false;
        if (refillMaterialsZoneAfterDelayOnEmpty) refillMaterialsZone();
    }

    public void refillMaterialsZone()
    {
        stopRefillMaterialsZoneCoroutine();
        refillCoroutine = StartRoutine(refillSoon());
    }

    IEnumerator refillSoon()
    {
        yield return Wait.RealSeconds(delayToRefillMaterialsOnEmpty);
        setMaterialsZoneFullState(true);
    }

    public void setMaterialsZoneFullState(bool state)
    {
        materialsZoneFull = state;
        if (!state) return;
        materialsZoneEnabled = true;
        materialsZoneEmpty = false;
        foreach (var material in materialZoneInfoList) material.materialAmount = material.maxMaterialAmount;
        timesRefilled++;
        if (useEventOnZoneRefilled) eventOnZoneRefilled.Invoke();
    }

    // ---- a blow

    public void checkMaterialZoneToExtractExternally()
    {
        if (materialsZoneEmpty) return;
        var catalog = SceneObject.FindComponent<inventoryListManager>();
        var place = positionToSpawnExtractedObjects ? positionToSpawnExtractedObjects : Transform;
        foreach (var material in materialZoneInfoList.Where(static each => each.useInfiniteMaterialAmount || each.materialAmount > 0))
        {
            if (!catalog || !catalog.getInventoryPrefabByName(material.materialName))
            {
                Log.Write("not found " + material.materialName);
                continue;
            }
            var amount = take(material, materialExtractionAmount);
            if (amount < 1) continue;
            var made = catalog.spawnInventoryObjectByName(material.materialName, amount, place.Position, place.Rotation);
            made.Transform.Position += Chance.InsideUnitSphere * maxRadiusToInstantiate;
            if (addForceToSpawnedObjects && made.GetComponent<Body>() is { } body)
                body.AddExplosionForce(forceAmountOnSpawnedObjects, place.Position, forceRadiusOnSpawnedObjects, upwards: 1,
                    forceModeOnSpawnedObjects);
        }
        checkIfEmpty();
    }
}
