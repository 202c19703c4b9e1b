/*
 * Turns a request to use something into a chosen slot, a count and one of two routes, decided in
 * useCurrentObject. An object with a behaviour of its own runs it, and is paid for only when
 * setUseObjectWithNewBehaviorResult hears how many units were spent; any other usable one goes to
 * the current device through useOnDevice and handOver. Both routes read currentInventoryObject and
 * numberOfObjectsToUse, so these must be set first, and both spend through useUp.
 */
namespace Zelmar;

/// <summary>Spending units: by an object's own effect, on a device that needs them, or taken away by others.</summary>
public partial class inventoryManager
{
    /// <summary>
    /// Gates the messages about an effect that worked or failed and the device's own message after
    /// a use; the refusals in useOnDevice and sayNothingIsChosen are shown regardless.
    /// </summary>
    public bool showMessageWhenObjectUsed = true;
    /// <summary>Follows the object's name.</summary>
    public string unableToUseObjectMessage = "";
    public string nonNeededAmountAvaliable = "";
    public string objectNotFoundMessage = "";
    public string cantUseThisObjectHereMessage = "";

    /// <summary>A device takes all that it still needs, whatever count was chosen.</summary>
    public bool useOnlyWhenNeededAmountToUseObject;
    /// <summary>What others may use by name.</summary>
    public List<usableInventoryObjectInfo> usableInventoryObjectInfoList = new();

    /// <summary>The device that the character stands at.</summary>
    public SceneObject currentUseInventoryGameObject;
    public useInventoryObject currentUseInventoryObject;
    public bool usingCurrentObjectFromQuickAccessSlotsInventory;

    // each replaces a message of failure once
    bool useCustomObjectNotFoundMessageActive, useCustomMessageOnConditionFailedActive;
    string customObjectNotFoundMessage = "", customMessageOnConditionFailedOnUseObjectWithNewBehavior = "";

    public class usableInventoryObjectInfo
    {
        public string Name;
        public int amountToUse = 1;
    }

    public void setUsingCurrentObjectFromQuickAccessSlotsInventoryState(bool state) =>
        usingCurrentObjectFromQuickAccessSlotsInventory = state;

    public void setCustomObjectNotFoundMessage(bool state, string message)
    {
        useCustomObjectNotFoundMessageActive = state;
        customObjectNotFoundMessage = message;
    }

    /// <summary>
    /// Takes the message first and the state second, the reverse of the setter above. The flag is
    /// used up in sayEffectFailed.
    /// </summary>
    public void setCustomMessageOnConditionFailedOnUseObjectWithNewBehavior(string newMessage, bool state)
    {
        customMessageOnConditionFailedOnUseObjectWithNewBehavior = newMessage;
        useCustomMessageOnConditionFailedActive = state;
    }

    // ---- ways to a use

    public void useInventoryObjectByName(string objectName, int amountToUse)
    {
        // Empty slots of that name are passed over, so a second stack can serve when the first has
        // run out. When none has units, the call ends without a message and the earlier choice
        // stays.
        if (inventoryList.Find(each => each.amount > 0 && each.Name == objectName) is not { } slot) return;
        currentInventoryObject = slot;
        numberOfObjectsToUse = amountToUse;
        useCurrentObject();
    }

    public void useInventoryObjectByNameExternally(string objectName)
    {
        if (playerIsBusy() || !canUseInput() || isActionActiveInPlayer()) return;
        if (usableInventoryObjectInfoList.Find(entry => entry.Name == objectName) is { } usable)
            useInventoryObjectByName(objectName, usable.amountToUse);
    }

    public void useEquippedObjectAction(string objectName)
    {
        // Goes straight to the behaviour with one unit, past the checks for wear and usability in
        // useCurrentObject. The slot is made current first, because the result is charged to the
        // current one.
        if (slotNamed(objectName) is not { } slot || behaviourOf(slot) is not inventoryObject behaviour) return;
        currentInventoryObject = slot;
        behaviour.useObjectOnNewBehavior(character, 1);
    }

    /// <summary>
    /// The order of the tests matters: hasObject rules out null before the slot's fields are read.
    /// On the last branch nothing is spent here; that waits until the behaviour reports its result.
    /// </summary>
    public void useCurrentObject()
    {
        var slot = currentInventoryObject;
        if (!hasObject(slot)) sayNothingIsChosen();
        else if (isTooBrokenToUse(slot)) currentInventoryObject = null;
        else if (!slot.canBeUsed) Log.WriteIf(showDebugPrint, $"current object {slot.Name} is not configued as usable");
        else if (!slot.useNewBehaviorOnUse) useOnDevice(slot);
        else if (behaviourOf(slot) is inventoryObject behaviour)
            behaviour.useObjectOnNewBehavior(character, unitsOf(slot, numberOfObjectsToUse));
    }

    /// <summary>
    /// Asking for 5 from a slot of 3 gives 3, while an infinite slot gives the full 5.
    /// </summary>
    static int unitsOf(inventoryInfo slot, int wanted) => slot.infiniteAmount ? wanted : Math.Min(wanted, slot.amount);

    void sayNothingIsChosen()
    {
        var device = currentUseInventoryObject;
        if (useCustomObjectNotFoundMessageActive)
        {
            if (!string.IsNullOrEmpty(objectNotFoundMessage)) say(customObjectNotFoundMessage);
            setCustomObjectNotFoundMessage(false, "");
        }
        else say(device && device.useCustomObjectNotFoundMessage &&
            !device.objectUsed ? device.objectNotFoundMessage : objectNotFoundMessage);
    }

    // ---- by its own effect

    /// <summary>The behaviour tells how many units it spent.</summary>
    public void setUseObjectWithNewBehaviorResult(int amountPicked)
    {
        if (currentInventoryObject is { } slot)
        {
            // Zero or less counts as a failure: nothing is spent, but the clean-up and both events
            // below still run.
            if (amountPicked > 0) payForEffect(slot, amountPicked);
            else if (showMessageWhenObjectUsed) sayEffectFailed(slot);
        }
        tidy();
        resetAndDisableNumberOfObjectsToUseMenu();
        checkEventOnClickInventoryChange();
        checkEventOnInventoryListChange();
    }

    void payForEffect(inventoryInfo slot, int units)
    {
        // With 10 per unit, 2 units are announced as 20; a slot with storeTotalAmountPerUnit is
        // announced as 1, whatever was spent.
        if (showMessageWhenObjectUsed)
            say(inventoryTexts.withAmount(slot.newBehaviorOnUseMessage, slot.storeTotalAmountPerUnit ? 1 : units * slot.amountPerUnit));
        useUp(slot, slot.infiniteAmount ? slot.amount : units);
    }

    void sayEffectFailed(inventoryInfo slot)
    {
        say(useCustomMessageOnConditionFailedActive
            ? customMessageOnConditionFailedOnUseObjectWithNewBehavior
            : slot.newBehaviorOnUnableToUseMessage);
        useCustomMessageOnConditionFailedActive = false;
    }

    void useUp(inventoryInfo slot, int units)
    {
        // Read before spend, so the bar is asked for the right name even if spending changes the
        // record.
        var objectName = slot.Name;
        if (slot.useSoundOnUseObject) playSound(slot.onUseObjectAudioElement);
        spend(slot, units);
        if (bar && !usingCurrentObjectFromQuickAccessSlotsInventory) bar.updateQuickAccessSlotAmountByName(objectName);
    }

    // ---- on a device

    public void setCurrentUseInventoryGameObject(SceneObject obj)
    {
        currentUseInventoryGameObject = obj;
        currentUseInventoryObject = obj ? obj.GetComponent<useInventoryObject>() : null;
    }

    /// <summary>
    /// Forgets the component but keeps the scene object, from which useOnDevice looks the device up
    /// again; what falls away is the follow-up in letDeviceGoOn.
    /// </summary>
    public void removeCurrentUseInventoryObject() => currentUseInventoryObject = null;

    public void checkCurrentUseInventoryObject()
    {
        if (currentUseInventoryObject) currentUseInventoryObject.selectObjectOnInventory();
    }

    public void searchForObjectNeed(SceneObject device)
    {
        setCurrentUseInventoryGameObject(device);
        useCurrentObject();
    }

    void useOnDevice(inventoryInfo slot)
    {
        var device = currentUseInventoryGameObject ? currentUseInventoryGameObject.GetComponent<useInventoryObject>() : null;
        if (!device)
        {
            say(cantUseThisObjectHereMessage);
            return;
        }
        if (!device.inventoryObjectNeededListContainsObject(slot.inventoryGameObject, slot.Name))
        {
            if (!string.IsNullOrEmpty(unableToUseObjectMessage))
                say($"{inventoryTexts.localized(slot.Name)} {inventoryTexts.localized(unableToUseObjectMessage)}");
            return;
        }

        var needed = device.unitsNeededOf(slot);
        // With 3 still needed, a choice of 5 is cut to 3 and a choice of 2 stays 2. With
        // useOnlyWhenNeededAmountToUseObject the count is 3 in both cases, and a slot that can't
        // cover it gives nothing.
        var count = useOnlyWhenNeededAmountToUseObject ? needed : Math.Min(numberOfObjectsToUse, needed);
        if (covers(slot, count)) handOver(device, slot, count);
        else
        {
            say(nonNeededAmountAvaliable);
            currentInventoryObject = null;
        }
        letDeviceGoOn();
        checkEventOnClickInventoryChange();
    }

    void handOver(useInventoryObject device, inventoryInfo slot, int count)
    {
        // The device is told items, the slot loses units: 2 boxes of 10 hand over 20 but spend 2.
        // An amountPerUnit of 0 counts as 1.
        device.useObject(count * Math.Max(1, slot.amountPerUnit), slot.Name, slot.inventoryGameObject);
        useUp(slot, count);
        if (showMessageWhenObjectUsed) say(device.getObjectUsedMessage());
        if (inventoryOpened) openOrCloseInventory(false);
        tidy();

        var dropsSelection = device.setToNullCurrentInventoryObject();
        checkEventOnInventoryListChange();
        if (dropsSelection) currentInventoryObject = null;
    }

    /// <summary>
    /// Runs after a refusal for lack of units too. An unfinished device refreshes its state and
    /// stays current; a finished one is forgotten together with the selection.
    /// </summary>
    void letDeviceGoOn()
    {
        if (!currentUseInventoryObject) return;
        if (!currentUseInventoryObject.objectUsed)
        {
            currentUseInventoryObject.updateUseInventoryObjectState();
            return;
        }
        setCurrentUseInventoryGameObject(null);
        currentInventoryObject = null;
    }
}
