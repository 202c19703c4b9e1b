/*
 * Keeps the slot list, its size settings and the save flags behind virtual members, so that a
 * plain owner of slots and inventoryManager can be treated alike. Some of the base versions do
 * nothing and are there to be overridden.
 */
namespace Zelmar;

/// <summary>An owner of slots, as the save system sees it.</summary>
public class inventoryManagerInfo : Component
{
    public bool saveCurrentPlayerInventoryToSaveFile = true;
    public bool loadCurrentPlayerInventoryFromSaveFile = true;
    public bool setInfiniteSlotValuesOnSaveLoad = true;

    public int inventorySlotAmount;
    public bool infiniteSlots;
    /// <summary>One record for each slot, in the order they are shown. An empty slot has the amount 0.</summary>
    public List<inventoryInfo> inventoryList = new();

    public bool isLoadingGame;

    /// <summary>
    /// Empty slots need a record too, since a null in the list would fail here.
    /// </summary>
    public virtual void InitializeAudioElements()
    {
        foreach (var slot in inventoryList) slot.InitializeAudioElements();
    }

    public virtual bool isSaveCurrentPlayerInventoryToSaveFileActive() => saveCurrentPlayerInventoryToSaveFile;
    public virtual bool isLoadCurrentPlayerInventoryFromSaveFileActive() => loadCurrentPlayerInventoryFromSaveFile;
    /// <summary>
    /// Sets only the number: the base version neither adds nor removes records in inventoryList.
    /// </summary>
    public virtual void setInventorySlotAmountValue(int newValue) => inventorySlotAmount = newValue;
    public virtual int getInventorySlotAmount() => inventorySlotAmount;
    public virtual void setInfiniteSlotsState(bool state) => infiniteSlots = state;
    public virtual bool isSetInfiniteSlotValuesOnSaveLoadActive() => setInfiniteSlotValuesOnSaveLoad;
    public virtual bool isInfiniteSlotsActive() => infiniteSlots;
    public virtual void initializeInventoryValues() { }
    public virtual List<inventoryInfo> getInventoryList() => inventoryList;
    /// <summary>
    /// Null, not an empty list, where a class does not override it, so callers must test for it.
    /// </summary>
    public virtual List<inventoryListElement> getCurrentInventoryListManagerList() => null;
    public virtual void setNewInventoryListManagerList(List<inventoryListElement> newList) { }
    public virtual void updateDurabilityAmountStateOnAllInventoryObjects() { }

    public void setIsLoadingGameState(bool state) => isLoadingGame = state;
    public bool isLoadingGameState() => isLoadingGame;
}
