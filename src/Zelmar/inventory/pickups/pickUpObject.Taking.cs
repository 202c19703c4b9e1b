/*
 * Carries out the taking once a finder is known. A press or a touch first asks mainPickupType,
 * whose check books the amount, and only then do the confirm methods here run. By button the
 * effect follows at once; by touch the pickup may first fly to the finder. Both ways meet in
 * pickObject, which applies the effect and then raises the events. tryToPickUpObject is the step
 * that kinds storing into the inventory reach through pickupType.store, and it leaves its result
 * in inventoryAmountPicked and amount.
 */
namespace Zelmar;

/// <summary>From the touch or the button to the finder's hands, or into his inventory.</summary>
public partial class pickUpObject
{
    public bool moveToPlayerOnTrigger = true;
    /// <summary>It flies to this height above the finder's feet, and has arrived at the distance below.</summary>
    public float targetPositionOffset = 1.5f;
    /// <summary>
    /// Must be above zero: the test is strictly less than, so with 0 even an exact arrival would
    /// not end the flight.
    /// </summary>
    public float distanceToByUsed = 1;

    /// <summary>The first press only looks at it.</summary>
    public bool canBeExamined;
    public bool ignoreExamineObjectBeforeStoreEnabled;

    public bool useEventOnTaken;
    public EventList eventOnTaken = new();
    public bool useEventOnRemainingAmount;
    public EventList eventOnRemainingAmount = new();
    public bool sendPickupFinder;
    public EventList<SceneObject> sendPickupFinderEvent = new();

    public inventoryManager playerInventoryManager;
    /// <summary>What the last attempt to store it put into the inventory.</summary>
    public int inventoryAmountPicked;
    public bool examiningObject;
    /// <summary>It is on its way to the finder.</summary>
    public bool touched;

    const float flightSpeed = 15;

    /// <summary>
    /// True when the last attempt stored something and left something. With 10 units and room for
    /// 4, 4 were picked and 6 remain.
    /// </summary>
    public bool isStoredInPart => inventoryAmountPicked > 0 && amount > 0;
    public int getLastinventoryAmountPicked() => inventoryAmountPicked;

    // ---- by button

    public void pickObjectByButton()
    {
        Log.WriteIf(showDebugPrint, $"{canBeExamined} {examiningObject} {checkIfCanBePicked()}");
        // With canBeExamined the first press ends here, and the second finds examiningObject set
        // and takes. cancelPickObject clears the flag, so the next press examines again.
        if (canBeExamined && !examiningObject)
        {
            pausePickupIconState();
            examiningObject = true;
        }
        else if (checkIfCanBePicked() && !touched) mainPickupType.takePickupByButton();
    }

    public void cancelPickObject()
    {
        if (!canBeExamined || !examiningObject) return;
        resumePickupIconState();
        examiningObject = false;
        if (GetComponentInChildren<electronicDevice>() is { } device) device.activateDevice();
    }

    public void confirmTakePickupByButton() => pickObject();

    // ---- by touch

    public void confirmTakePickupByTrigger()
    {
        // Without a recognised finder there is nobody to fly to.
        if (!finderIsPlayer && !finderIsVehicle && !finderIsCharacter) return;
        finder = finderIsPlayer ? player : finderIsVehicle ? vehicle : npc;
        // Otherwise the pickup would bump into the finder's body on its way to him.
        if (!finderIsVehicle) passThrough(finder.GetComponent<Collider>());
        checkIfGrabbed();

        // what is taken in parts stays where it is, so that the rest can be found again
        if (!takeWithTrigger || isStoredInPart)
        {
            pickObject();
            return;
        }

        // A player's collider is already ignored above, but for others the pickup stops being
        // solid altogether, which also keeps it from striking the parts of a vehicle.
        if (!finderIsPlayer && mainCollider) mainCollider.IsTrigger = true;
        // Physics would pull against the position that flyToFinder writes in each frame.
        if (mainRigidbody) mainRigidbody.IsKinematic = true;
        touched = moveToPlayerOnTrigger;
        if (touched) StartRoutine(flyToFinder());
        else pickObject();
    }

    IEnumerator flyToFinder()
    {
        // Stays the target if the finder is gone before the first step.
        var pickUpTargetPosition = Transform.Position;
        for (var arrived = false; !arrived;)
        {
            // Read again in each frame because the finder moves, and measured along his own up
            // direction. If he is destroyed, the last target stands and the flight still ends.
            if (finder) pickUpTargetPosition = finder.Transform.Position + finder.Transform.Up * targetPositionOffset;
            // At 15 units per second a frame of 0.02 seconds moves it 0.3 units. From 10 units
            // away, with a finder standing still and the default distance of 1, the flight takes
            // about 0.6 seconds.
            Transform.Position = Maths.MoveTowards(Transform.Position, pickUpTargetPosition, flightSpeed * Time.Delta);
            arrived = Vector3.Distance(Transform.Position, pickUpTargetPosition) < distanceToByUsed;
            yield return null;
        }
        // With the finder gone there is nobody to receive the effect, so the pickup only
        // disappears.
        if (finder) pickObject();
        else removePickupFromLevel();
    }

    // ---- taken

    public void pickObject()
    {
        checkIfGrabbed();
        mainPickupType.confirmTakePickup();
        checkEventOnTaken();
    }

    /// <summary>
    /// A thing held in a player's hands is dropped first, or its holder would go on carrying
    /// something that is being taken.
    /// </summary>
    public void checkIfGrabbed()
    {
        if (finderIsPlayer && player && GetComponent<grabbedObjectState>() is { } held)
            ZLM_Utils.dropObject(held.currentHolder, SceneObject);
    }

    public void checkEventOnTaken()
    {
        if (useEventOnTaken) eventOnTaken.Invoke();
        if (sendPickupFinder && finder) sendPickupFinderEvent.Invoke(finder);
    }

    public void checkEventOnRemainingAmount()
    {
        // The thing still lies there, so the text on the player's button is refreshed.
        if (finderIsPlayer && playerDevices) playerDevices.setInteractionButtonName();
        if (useEventOnRemainingAmount) eventOnRemainingAmount.Invoke();
    }

    // ---- into the inventory

    /// <returns>Whether at least one unit went in.</returns>
    public bool tryToPickUpObject()
    {
        // Cleared before the early returns, so that a refused attempt does not report the count of
        // an earlier one.
        inventoryAmountPicked = 0;
        // Characters have no inventory here; a vehicle's finder stores into the driver's, unless
        // he counts as driving below.
        var hub = player && !finderIsCharacter ? player.GetComponent<playerComponentsManager>() : null;
        if (!hub || !hub.mainInventoryManager || !inventoryObjectManager) return false;
        if (hub.mainPlayerController && hub.mainPlayerController.driving) return false;

        var inventory = playerInventoryManager = hub.mainInventoryManager;
        var record = inventoryObjectManager.inventoryObjectInfo;
        // The inventory receives the record, not this component, so current amount and durability
        // must be copied into it first.
        record.amount = amount;
        if (useDurability)
        {
            record.durabilityAmount = durabilityAmount;
            record.maxDurabilityAmount = maxDurabilityAmount;
        }

        if (!inventory.isInventoryFull())
        {
            // The inventory shows the thing first, and this attempt counts as not taken.
            if (isExaminedFirstBy(inventory))
            {
                if (inventory.examineCurrentPickupObject(record)) inventory.setCurrentPickupObject(this);
                return false;
            }
            inventoryAmountPicked = inventory.tryToPickUpObject(record);
            Log.WriteIf(showDebugPrint, $"pickup amount {inventoryAmountPicked}");
        }
        // Reached with 0 both when the inventory was full and when it accepted nothing.
        if (inventoryAmountPicked == 0)
        {
            inventory.showInventoryFullMessage();
            return false;
        }

        // Keeps pickup and record equal. If the record still says 10 and 4 went in, both end at 6.
        amount = record.amount -= inventoryAmountPicked;
        inventoryObjectManager.eventOnPickObjectNewBehaviour(player);
        return true;
    }

    /// <summary>
    /// The two examining checks let the request through when the thing is already being looked at;
    /// otherwise examining would start over instead of storing.
    /// </summary>
    bool isExaminedFirstBy(inventoryManager inventory) => inventory.examineObjectBeforeStoreEnabled && !inventory.examiningObject &&
        !ignoreExamineObjectBeforeStoreEnabled && !(playerDevices && playerDevices.isExaminingObject());
}
