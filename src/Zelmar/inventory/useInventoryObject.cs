/*
 * Declares the state and the calls of such a device: a used flag, an amount, a message of its own
 * and a way of use. The methods hold no logic themselves; each goes straight to NotBuilt.Yet, and
 * those with a result hand it a value.
 */
namespace Zelmar;

/// <summary>A device that needs things from an inventory: a lock, a socket, a tank.</summary>
public partial class useInventoryObject : Component
{
    public bool objectUsed;
    public bool useCustomObjectNotFoundMessage;
    public string objectNotFoundMessage = "";

    public bool inventoryObjectNeededListContainsObject(SceneObject model, string objectName) => NotBuilt.Yet(false);
    public int getInventoryObjectNeededAmount(SceneObject model, string objectName) => NotBuilt.Yet(0);
    public void useObject(int amount, string objectName, SceneObject model) => NotBuilt.Yet();
    public string getObjectUsedMessage() => NotBuilt.Yet<string>("");
    public bool setToNullCurrentInventoryObject() => NotBuilt.Yet(true);
    public void selectObjectOnInventory() => NotBuilt.Yet();
    public void updateUseInventoryObjectState() => NotBuilt.Yet();

    /// <summary>
    /// The first, menu, is what useInventoryType holds until it is set.
    /// </summary>
    public enum useInventoryObjectType { menu, button, automatic }

    public useInventoryObjectType useInventoryType;
    public int currentAmountUsed;

    public void enableOrDisableTrigger(bool state) => NotBuilt.Yet();
    public void setCharacterDirectly(SceneObject character) => NotBuilt.Yet();
    public void setOriginalUseInventoryType() => NotBuilt.Yet();
}
