namespace Zelmar;

/// <summary>Asks whether a player has a thing, and takes it: the key for a door, the grenade for a throw.</summary>
public class getObjectFromInventorySystem : Component
{
    public string inventoryObjectName = "";
    /// <summary>The player counts as having one, whatever is in the bag.</summary>
    public bool useInfiniteObjects;
    public bool checkInventoryManager = true;
    public bool showDebugPrint;
    /// <summary>At hand besides the bag. While there is any, a use takes nothing from the bag, and nothing from here.</summary>
    public int extraInventoryObjectAmount;

    public EventList eventOnObjectFoundOnInventory = new();
    public EventList eventOnObjectNotFoundOnInventory = new();
    public EventList eventOnAmountAvailable = new();
    public EventList eventOnAmountNotAvailable = new();

    public inventoryManager mainInventoryManager;

    bool lacksPlayer => checkInventoryManager && !mainInventoryManager;
    int inBag => checkInventoryManager ? Math.Max(0, mainInventoryManager.getInventoryObjectAmountByName(inventoryObjectName)) : 0;
    int available => extraInventoryObjectAmount + (useInfiniteObjects ? 1 : inBag);

    public void setCurrentPlayer(SceneObject newPlayer)
    {
        var hub = newPlayer ? newPlayer.GetComponent<playerComponentsManager>() : null;
        if (hub) mainInventoryManager = hub.mainInventoryManager;
    }

    public void setNewInventoryObjectName(string newName) => inventoryObjectName = newName;

    public void addExtraInventoryObjectAmount(int extraAmount) =>
        extraInventoryObjectAmount = Math.Max(0, extraInventoryObjectAmount + extraAmount);

    public void checkIfObjectFoundOnInventory()
    {
        if (lacksPlayer) return;
        if (available < 1) raise(eventOnObjectNotFoundOnInventory, "using event on object not found");
        else raise(eventOnObjectFoundOnInventory, "using event on object found");
    }

    public void useInventoryObject(int amountToUse)
    {
        if (lacksPlayer) return;
        if (available < amountToUse)
        {
            raise(eventOnAmountNotAvailable, "using event on amount not available");
            return;
        }
        if (extraInventoryObjectAmount == 0 && checkInventoryManager)
            mainInventoryManager.removeObjectAmountFromInventoryByName(inventoryObjectName, amountToUse);
        raise(eventOnAmountAvailable, "using event on amount available");
    }

    void raise(EventList calls, string text)
    {
        calls.Invoke();
        if (showDebugPrint) Log.Write(text);
    }
}
