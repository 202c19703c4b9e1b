namespace Zelmar;

/// <summary>Pieces wear where they are hit. While one is worn its value is here; the inventory hears of it now and then.</summary>
public partial class inventoryCharacterCustomizationSystem
{
    public bool storeDurabilityValuesOfPiecesEnabled = true;
    public bool useEventOnDurabilityAffectedEnabled;

    /// <summary>Of a worn piece that wears, or -1.</summary>
    int wearingIndexOf(string objectName)
    {
        var index = storeDurabilityValuesOfPiecesEnabled ? currentPiecesList.IndexOf(objectName) : -1;
        return index >= 0 && currentPiecesDurabilityList[index] != -1 ? index : -1;
    }

    /// <summary>What a hit on that part of the body does to the piece there. One that is worn out comes off, if the inventory says
    /// so.</summary>
    public void addOrRemoveDurabilityAmountToObjectByCategoryName(string categoryName, float newAmount, bool setAmountAsCurrentValue)
    {
        if (!storeDurabilityValuesOfPiecesEnabled) return;
        if (useEventOnDurabilityAffectedEnabled && manager) manager.checkEventOnDurabilityAffected(categoryName);
        if (!currentPiecesDictionaryList.TryGetValue(categoryName, out var piece) ||
            wearingIndexOf(piece) is not (>= 0 and var index)) return;

        var left = MathF.Max(0, setAmountAsCurrentValue ? newAmount : currentPiecesDurabilityList[index] + newAmount);
        currentPiecesDurabilityList[index] = left;
        if (left == 0) updateDurabilityAmountStateOnObjectByName(piece);
    }

    public void updateDurabilityAmountStateOnAllObjects()
    {
        foreach (var piece in currentPiecesList.ToArray()) updateDurabilityAmountStateOnObjectByName(piece);
    }

    public void updateDurabilityAmountStateOnObjectByName(string objectName)
    {
        if (inventory && wearingIndexOf(objectName) is >= 0 and var index)
            inventory.addOrRemoveDurabilityAmountToObjectByName(objectName, currentPiecesDurabilityList[index],
            setAmountAsCurrentValue: true);
    }

    /// <summary>-1 for what does not wear, or is not worn.</summary>
    public float getDurabilityAmountStateOnObjectByName(string objectName) =>
        wearingIndexOf(objectName) is >= 0 and var index ? currentPiecesDurabilityList[index] : -1;

    public void initializeDurabilityValue(float newAmount, string objectName)
    {
        if (wearingIndexOf(objectName) is >= 0 and var index) currentPiecesDurabilityList[index] = newAmount;
    }

    public void repairObjectFully(string objectName)
    {
        if (!inventory || wearingIndexOf(objectName) is not (>= 0 and var index)) return;
        currentPiecesDurabilityList[index] = inventory.getMaxDurabilityValueOnObjectByName(objectName);
        updateDurabilityAmountStateOnObjectByName(objectName);
    }
}
