namespace Zelmar;

/// <summary>Turns raw materials from one bank into products in another, as their recipes say.</summary>
public class processStationSystem : poweredStationSystem
{
    /// <summary>What it can make.</summary>
    public List<string> materialProcessNameList = new();
    /// <summary>Seconds between two rounds. Each turns every material once.</summary>
    public float processRate;
    public inventoryBankSystem inventoryBankMaterialsSource;
    public inventoryBankSystem inventoryBankMaterialsProcessed;

    public List<craftingBlueprintInfoTemplateData> craftingBlueprintInfoTemplateDataList = new();
    public float lastTimeMaterialsProcessed;

    public void toggleProcessStation() => setStationActiveState(!stationActive);
    protected override void switchOff() => setStationActiveState(false);

    public void setStationActiveState(bool state)
    {
        if (!stationEnabled || state == stationActive) return;
        if (state)
        {
            drawEnergy();
            if (!canPay) return;
            var menu = SceneObject.FindComponent<craftingUISystem>();
            if (menu) craftingBlueprintInfoTemplateDataList = menu.getCraftingBlueprintInfoTemplateDataList();
        }
        stationActive = state;
    }

    protected override void OnPhysicsStep()
    {
        if (!stationActive) return;
        if (Time.Now > lastTimeMaterialsProcessed + processRate)
        {
            lastTimeMaterialsProcessed = Time.Now;
            if (!processMaterials()) setStationActiveState(false);
        }
        updateEnergyUsage();
    }

    /// <returns>Whether there was anything to do.</returns>
    bool processMaterials()
    {
        var any = false;
        var source = inventoryBankMaterialsSource.getBankInventoryListFromFullBank() ?? new();
        foreach (var material in source.Select(static entry => entry.Name).Distinct().ToList())
        {
            if (getProcessMaterialInfoByName(material) is not { materialAmountNeeded: > 0 } process) continue;
            if (inventoryBankMaterialsSource.getInventoryObjectAmountByName(material) < process.materialAmountNeeded) continue;
            inventoryBankMaterialsSource.removeObjectAmountFromInventory(material, process.materialAmountNeeded);
            inventoryBankMaterialsProcessed.addInventoryObjectByName(process.materialProcessedName, process.materialAmountToObtain);
            any = true;
        }
        return any;
    }

    processMaterialInfo getProcessMaterialInfoByName(string materialName) => craftingBlueprintInfoTemplateDataList
        .SelectMany(static category => category.craftingBlueprintInfoTemplateList)
        .Where(blueprint => blueprint.Name == materialName)
        .SelectMany(static blueprint => blueprint.processMaterialInfoList)
        .FirstOrDefault(row => materialProcessNameList.Contains(row.materialProcessedName));
}
