namespace Zelmar;

/// <summary>Takes materials out of the zones around it, and stores them or throws them out in packs.</summary>
public class materialExtractionStationSystem : poweredStationSystem
{
    public bool activateStationAtStart;

    // ---- which zones

    public Transform extractionZoneTransform;
    public float maxDetectionDistance = 10;
    public bool useMaxMaterialZonesToExtractAtSameTime;
    public int maxMaterialZonesToExtractAtSameTime;
    /// <summary>Only the one below, if any.</summary>
    public bool ignoreMaterialZonesFound;
    public bool extractMaterialsEvenIfNotZoneFound;
    public materialsZoneSystem customMaterialZoneSystem;

    // ---- how much of what

    /// <summary>One rate for all zones, instead of each zone's own.</summary>
    public bool useGeneralMaterialExtractionRate;
    public float generalMaterialExtractionRate;
    public bool useGeneralMaterialExtractionAmount;
    public int generalMaterialExtractionAmount;
    public bool stationCanOnlyExtractCustomMaterialList;
    public List<string> customMaterialListToExtract = new();
    public bool ignoreToExtractMaterialsFromIDList;
    public List<int> materialsIDListToIgnore = new();

    // ---- where to

    public inventoryBankSystem mainInventoryBankSystem;
    public bool spawnExtractedObjects;
    public Transform positionToSpawnExtractedObjects;
    public bool packExtractedObjectsBeforeSpawn;
    public int minAmountToPackToSpawn;
    public bool addForceToSpawnedObjects;
    public ForceMode forceModeOnSpawnedObjects;
    public float forceAmountOnSpawnedObjects;

    public EventList eventOnActivateStation = new();
    public EventList eventonDeactivateStation = new();
    public EventList eventOnEnergyEmpty = new();
    public EventList eventOnEnergyRecharge = new();
    public EventList eventOnEnergyRefilled = new();

    // ---- its state

    public List<materialsZoneSystem> materialsZoneSystemLocatedList = new();
    public List<float> lastTimeMaterialExtractedList = new();
    public float lastTimeMaterialExtracted;
    /// <summary>Packs that are being filled.</summary>
    public List<extractedMaterialInfo> extractedMaterialInfoList = new();

    /// <summary>Zones that hold nothing for it, with the times that they had been filled by then.</summary>
    readonly Dictionary<materialsZoneSystem, int> useless = new();

    public class extractedMaterialInfo
    {
        public string materialName;
        public int materialAmount;
    }

    public int numberOfZonesLocated => stationActive ? materialsZoneSystemLocatedList.Count : 0;
    public float getCurrentEnergyAmount() => currentEnergyAmount;
    public float getMaxEnergyAmount() => maxEnergyAmount;

    protected override void OnStart()
    {
        base.OnStart();
        if (activateStationAtStart) setExtractionActiveState(true);
    }

    // ---- on and off

    public void toggleExtraction() => setExtractionActiveState(!stationActive);
    protected override void switchOff() => setExtractionActiveState(false);
    protected override void onEnergyEmpty() => eventOnEnergyEmpty.Invoke();

    public void setExtractionActiveState(bool state)
    {
        if (!stationEnabled || state == stationActive) return;
        if (state)
        {
            drawEnergy();
            if (!canPay) return;
            locateZones();
        }
        stationActive = state;
        foreach (var zone in materialsZoneSystemLocatedList)
            if (zone) zone.setMaterialsZoneExtractionInProcessState(state);
        (state ? eventOnActivateStation : eventonDeactivateStation).Invoke();
    }

    /// <summary>It begins at once, unless it has only just worked.</summary>
    void locateZones()
    {
        materialsZoneSystemLocatedList.Clear();
        if (!ignoreMaterialZonesFound)
        {
            var middle = (extractionZoneTransform ? extractionZoneTransform : Transform).Position;
            materialsZoneSystemLocatedList.AddRange(SceneObject.FindComponents<materialsZoneSystem>()
                .Where(zone => zone.isMaterialsZoneEnabled() && Vector3.Distance(zone.Transform.Position, middle) < maxDetectionDistance)
                .Take(useMaxMaterialZonesToExtractAtSameTime ? maxMaterialZonesToExtractAtSameTime : int.MaxValue));
        }
        else if (extractMaterialsEvenIfNotZoneFound && customMaterialZoneSystem)
            materialsZoneSystemLocatedList.Add(customMaterialZoneSystem);
        lastTimeMaterialExtractedList = [.. materialsZoneSystemLocatedList.Select(_ => lastTimeMaterialExtracted)];
    }

    // ---- taking

    protected override void OnPhysicsStep()
    {
        if (!stationActive) return;
        var anyDue = false;
        for (var i = 0; i < materialsZoneSystemLocatedList.Count; i++)
        {
            var zone = materialsZoneSystemLocatedList[i];
            if (!zone) continue;
            var rate = useGeneralMaterialExtractionRate ? generalMaterialExtractionRate : zone.materialExtractionRate;
            if (Time.Now <= lastTimeMaterialExtractedList[i] + rate) continue;
            lastTimeMaterialExtracted = lastTimeMaterialExtractedList[i] = Time.Now;
            anyDue = true;
            extractFrom(zone);
        }
        if (anyDue && !materialsZoneSystemLocatedList.Exists(hasMore)) setExtractionActiveState(false);
        updateEnergyUsage();
    }

    bool hasMore(materialsZoneSystem zone) =>
        zone && !zone.materialsZoneEmpty && !(useless.TryGetValue(zone, out var refills) && refills == zone.timesRefilled);

    public bool canExtractMaterial(string materialName) =>
        !stationCanOnlyExtractCustomMaterialList || customMaterialListToExtract.Contains(materialName);

    void extractFrom(materialsZoneSystem zone)
    {
        if (!hasMore(zone)) return;
        var any = false;
        foreach (var material in zone.materialZoneInfoList)
        {
            if (!canExtractMaterial(material.materialName)) continue;
            if (ignoreToExtractMaterialsFromIDList && materialsIDListToIgnore.Contains(material.materialID)) continue;
            var taken = zone.take(material,
                useGeneralMaterialExtractionAmount ? generalMaterialExtractionAmount : zone.materialExtractionAmount);
            if (taken < 1) continue;
            any = true;
            deliver(material.materialName, taken);
        }
        zone.checkIfEmpty();
        if (!any && !zone.materialsZoneEmpty) useless[zone] = zone.timesRefilled;
    }

    void deliver(string materialName, int amount)
    {
        if (!spawnExtractedObjects) mainInventoryBankSystem.addInventoryObjectByName(materialName, amount);
        else if (!packExtractedObjectsBeforeSpawn) spawn(materialName, amount);
        else
        {
            if (extractedMaterialInfoList.Find(each => each.materialName == materialName) is not { } pack)
                extractedMaterialInfoList.Add(pack = new() { materialName = materialName });
            pack.materialAmount += amount;
            var packSize = Math.Max(1, minAmountToPackToSpawn);
            for (; pack.materialAmount >= packSize; pack.materialAmount -= packSize) spawn(materialName, packSize);
        }
    }

    void spawn(string materialName, int amount)
    {
        var catalog = SceneObject.FindComponent<inventoryListManager>();
        var place = positionToSpawnExtractedObjects ? positionToSpawnExtractedObjects : Transform;
        var made = catalog ? catalog.spawnInventoryObjectByName(materialName, amount, place.Position, place.Rotation) : null;
        if (made && addForceToSpawnedObjects && made.GetComponent<Body>() is { } body)
            body.AddForce(place.Forward * forceAmountOnSpawnedObjects, forceModeOnSpawnedObjects);
    }

    // ---- energy from outside

    public override void sendEnergyValue(float newAmount) => addEnergy(newAmount);
    public void refullEnergy() => addEnergy(maxEnergyAmount);

    public void addEnergy(float newAmount)
    {
        if (!useEnergyToExtract) return;
        currentEnergyAmount = MathF.Min(currentEnergyAmount + newAmount, maxEnergyAmount);
        (currentEnergyAmount >= maxEnergyAmount ? eventOnEnergyRefilled : eventOnEnergyRecharge).Invoke();
    }

    public void setEnergySource(inventoryBankSystem newSource) => inventoryBankEnergySource = newSource;

    public void removeEnergySource()
    {
        inventoryBankEnergySource = null;
        currentEnergyAmount = useInfiniteEnergy ? 1 : 0;
    }
}

/// <summary>Shows how a station is doing.</summary>
public class materialExtractionStationUISystem : Component
{
    public bool stationEnabled = true;
    public string noZonesLocatedString = "No Material Zons Located";
    public bool showMaxAndRemainEnergyAmount;
    public Text numberOfZonesLocatedText;
    public Text materialsZonesStateText;
    public Text stationEnergyAmountText;
    public materialExtractionStationSystem mainMaterialExtractionStationSystem;

    public bool stationActive;

    /// <summary>Of all zones, as it is read now. Texts are made only when there is something new to tell.</summary>
    (int Zones, int Materials) shown = (-1, 0);

    public void setExtractionActiveState(bool state)
    {
        if (!stationEnabled || state == stationActive) return;
        stationActive = state;
        if (!state) showEnergy();
    }

    protected override void OnPhysicsStep()
    {
        if (!stationActive) return;
        showEnergy();
        var zones = mainMaterialExtractionStationSystem.materialsZoneSystemLocatedList;
        var materials = 0;
        foreach (var zone in zones) materials += zone ? zone.getRemainMaterialsAmount() : 0;
        if (shown == (zones.Count, materials)) return;
        shown = (zones.Count, materials);
        showZones(zones);
    }

    void showZones(List<materialsZoneSystem> zones)
    {
        inventoryTexts.write(numberOfZonesLocatedText, zones.Count > 0 ? $"{zones.Count}" : noZonesLocatedString);
        var station = inventoryTexts.localized("Station");
        inventoryTexts.write(materialsZonesStateText, inventoryTexts.localized("Material Zones Located Info") + "\n" +
            string.Concat(zones.Select((zone, i) => $"{station} {i + 1} : {(zone ? zone.remainMaterialsAmount : 0)}\n")));
    }

    void showEnergy()
    {
        var station = mainMaterialExtractionStationSystem;
        if (!station.useEnergyToExtract) return;
        var level = Texts.Of(MathF.Max(0, station.getCurrentEnergyAmount()));
        inventoryTexts.write(stationEnergyAmountText,
            showMaxAndRemainEnergyAmount ? $"{Texts.Of(station.getMaxEnergyAmount())}/{level}" : level);
    }
}
