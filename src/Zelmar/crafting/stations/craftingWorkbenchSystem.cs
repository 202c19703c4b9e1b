namespace Zelmar;

/// <summary>
/// A bench at which more can be made than elsewhere. Its device tells it who comes and goes; opening the menu is the scene's affair.
/// </summary>
public class craftingWorkbenchSystem : Component
{
    /// <summary>By which jobs find it again.</summary>
    public int workbenchID;

    /// <summary>The categories below can be made here, besides those that can be made anywhere.</summary>
    public bool setObjectCategoriesToCraftAvailableOnCurrentBench;
    public List<string> objectCategoriesToCraftAvailableOnCurrentBench = new();

    // ---- what it allows where the menu minds benches

    public bool repairObjectsOnlyOnWorkbenchEnabled = true;
    public bool disassembleObjectsOnlyOnWorkbenchEnabled = true;
    public bool upgradeObjectsOnlyOnWorkbencheEnabled = true;

    public bool showCurrentObjectMesh;
    public Transform currentObjectMeshPlaceTransform;

    /// <summary>What is made here stays here.</summary>
    public bool storeCraftedObjectsOnInventoryBank;
    public inventoryBankSystem mainInventoryBankSystem;

    public EventList eventToStopUsingWorkbenchOnDamageReceived = new();

    public int getWorkbenchID() => workbenchID;
    public void checkEventToStopUsingWorkbenchOnDamageReceived() => eventToStopUsingWorkbenchOnDamageReceived.Invoke();

    public void addInventoryObjectByName(string objectName, int amount)
    {
        if (mainInventoryBankSystem) mainInventoryBankSystem.addInventoryObjectByName(objectName, amount);
    }

    public void activateWorkbench(SceneObject currentPlayer) => tell(currentPlayer, isUsed: true);
    public void deactivateWorkBench(SceneObject currentPlayer) => tell(currentPlayer, isUsed: false);

    void tell(SceneObject player, bool isUsed)
    {
        var hub = player ? player.GetComponent<playerComponentsManager>() : null;
        if (!hub || !hub.mainCraftingSystem) return;
        hub.mainCraftingSystem.setCurrentcurrentCraftingWorkbenchSystem(isUsed ? this : null);
        hub.mainCraftingSystem.setOpenFromWorkbenchState(isUsed,
            isUsed && setObjectCategoriesToCraftAvailableOnCurrentBench ? objectCategoriesToCraftAvailableOnCurrentBench : null);
    }
}
