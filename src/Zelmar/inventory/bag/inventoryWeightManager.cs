namespace Zelmar;

/// <summary>What a character's inventory weighs, and how much more it may.</summary>
public class inventoryWeightManager : Component
{
    public bool useInventoryWeightEnabled = true;
    /// <summary>For the events and the display. Whether pick-ups heed the limit is the inventory's choice.</summary>
    public bool useInventoryWeightLimit;
    public float inventoryWeightLimit;
    public string weightUnit = "Kg";
    public bool useMaxObjectWeightToPick;
    public float maxObjectWeightToPick;
    public string inventoryWeightLimitStatName = "Inventory Weight Limit";
    public bool showDebugPrint;

    /// <summary>Both come again at every recount while they hold.</summary>
    public EventList eventOnRegularWeight = new();
    public EventList evenOnWeightLimitReached = new();

    public SceneObject inventoryWeightPanel;
    public Text totalInventoryWeightText;
    public Slider totalInventoryWeightSlider;
    public SceneObject currentInventoryObjectWeightPanel;
    public Text currentObjectWeightText;

    public inventoryManager mainInventoryManager;
    public playerStatsSystem playerStatsManager;

    public bool weightLimitReached;
    public bool weightLimitReachedPreviously;

    /// <summary>Sums of tenths are never exact, and the last unit that fits must fit.</summary>
    const float roundingSlack = 0.001f;

    Routine recount;

    public float currentTotalWeight => mainInventoryManager.inventoryList.Sum(slot => unitWeightOf(slot) * slot.amount);

    protected override void OnStart()
    {
        if (!useInventoryWeightEnabled) hudParts.show(inventoryWeightPanel, false);
    }

    public void setUseInventoryWeightEnabledState(bool state) => useInventoryWeightEnabled = state;

    /// <summary>A slot that counts rounds has the weight of a whole box of them in its record.</summary>
    float unitWeightOf(inventoryInfo record)
    {
        var itemsPerUnit = record.storeTotalAmountPerUnit ? mainInventoryManager.getInventoryObjectAmountPerUnitByName(record.Name) : 0;
        return record.weight / Math.Max(1, itemsPerUnit);
    }

    // ---- what can still be carried

    /// <returns>How many of its units fit; 0 or less when none does.</returns>
    public int checkIfCanCarryObjectWeight(inventoryInfo inventoryInfoToCheck)
    {
        var unitWeight = unitWeightOf(inventoryInfoToCheck);
        if (unitWeight <= 0) return inventoryInfoToCheck.amount;
        return (int)MathF.Min(inventoryInfoToCheck.amount, (inventoryWeightLimit - currentTotalWeight) / unitWeight + roundingSlack);
    }

    public bool checkIfCanCarrySingleObjectWeight(inventoryInfo inventoryInfoToCheck)
    {
        if (!useMaxObjectWeightToPick) return true;
        var unitWeight = unitWeightOf(inventoryInfoToCheck);
        if (showDebugPrint) Log.Write("object weight " + Texts.Of(unitWeight));
        return unitWeight <= maxObjectWeightToPick;
    }

    // ---- the limit

    public void initializeInventoryWeightLimitAmount(float newValue) => inventoryWeightLimit = newValue;
    public void updateInventoryWeightLimitAmountWithoutUpdatingStatManager(int statId, float amount) => inventoryWeightLimit = amount;

    public void increaseInventoryWeightLimitAmount(float newValue)
    {
        inventoryWeightLimit += newValue;
        updateInventoryWeight();
    }

    public void increaseInventoryBagWeight(float newValue)
    {
        increaseInventoryWeightLimitAmount(newValue);
        if (playerStatsManager) playerStatsManager.updateStatValue(inventoryWeightLimitStatName, inventoryWeightLimit);
    }

    // ---- events and display

    /// <summary>A moment later, so that several changes in a row are told once.</summary>
    public void updateInventoryWeight()
    {
        if (!useInventoryWeightEnabled) return;
        StopRoutine(recount);
        recount = StartRoutine(recountSoon());
    }

    IEnumerator recountSoon()
    {
        // real time: the menu may have stopped the game
        yield return Wait.RealSeconds(0.01f);
        var total = currentTotalWeight;

        weightLimitReachedPreviously |= weightLimitReached;
        if (useInventoryWeightLimit) weightLimitReached = total > inventoryWeightLimit + roundingSlack;
        if (weightLimitReached) evenOnWeightLimitReached.Invoke();
        else if (weightLimitReachedPreviously) eventOnRegularWeight.Invoke();

        var limit = useInventoryWeightLimit ? $" / {Texts.Of(inventoryWeightLimit)} {weightUnit}" : "";
        inventoryTexts.write(totalInventoryWeightText, $"{total:F1}{limit}");
        if (!useInventoryWeightLimit || !totalInventoryWeightSlider) yield break;
        totalInventoryWeightSlider.MaxValue = inventoryWeightLimit;
        totalInventoryWeightSlider.Value = total;
    }

    public void updateCurrentInventoryObjectWeight()
    {
        if (!useInventoryWeightEnabled) return;
        hudParts.show(currentInventoryObjectWeightPanel, mainInventoryManager.isCurrentObjectNotNull());
        if (mainInventoryManager.currentInventoryObject is not { } slot) return;

        var unitWeight = unitWeightOf(slot);
        var each = slot.amount > 1 ? $" ({unitWeight:F2} x {slot.amount})" : "";
        inventoryTexts.write(currentObjectWeightText, $"{unitWeight * slot.amount:F1} {weightUnit}{each}");
    }

    public void disableCurrentInventoryObjectWeight() => hudParts.show(currentInventoryObjectWeightPanel, false);
}
