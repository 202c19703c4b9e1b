/*
 * Supplies the frame that each kind of pickup fills in. takePickupByButton and takePickupByTrigger
 * copy the finder from the pickup, ask checkIfCanBePicked and, on yes, hand back to the pickup,
 * which later calls confirmTakePickup. A kind overrides these two methods: the first books units
 * with store or take, the second gives the effect and can finish with announce and then leaveRest
 * or vanish. Because booking precedes a possible flight, amountTaken must last until the effect is
 * given.
 */
namespace Zelmar;

/// <summary>The kind of a pickup: whether its finder can take it, and what he gets. Checking books the amount; taking gives it.</summary>
public class pickupType : Component
{
    /// <summary>It goes into the inventory instead of taking effect at once.</summary>
    public bool storePickupOnInventory;
    public bool useInventoryObjectWhenPicked;

    /// <summary>One of the two texts below, with the amount for "-AMOUNT-", instead of the kind's own.</summary>
    public bool useCustomPickupMessage = true;
    public string objectTakenAsPickupMessage = "";
    public string objectTakenAsInventoryMessage = "";

    public bool useAbilitiesListToEnableOnTakePickup;
    public List<string> abilitiesListToEnableOnTakePickup = new();
    public bool activateAbilityOnTakePickup;
    public string abilityNameToActiveOnTakePickup = "";
    public bool abilityIsTemporallyActivated;
    public bool getCraftingRecipes;
    public List<string> craftingRecipesList = new();
    public bool showDebugPrint;

    public pickUpObject mainPickupObject;

    /// <summary>
    /// Cleared before each attempt, so the base checkIfCanBePicked answers no there and a kind has
    /// to override it.
    /// </summary>
    public bool canPickCurrentObject;
    public bool finderIsPlayer, finderIsVehicle, finderIsCharacter;
    public SceneObject player, vehicle, npc;
    /// <summary>
    /// The pickup's setting, not the way it was actually taken: a vehicle can touch a button pickup
    /// while this is false.
    /// </summary>
    public bool takeWithTrigger;
    public int amountTaken;

    protected pickUpObject pickup => mainPickupObject;
    /// <summary>The driver, for a vehicle.</summary>
    protected SceneObject taker => finderIsCharacter ? npc : player;
    protected SceneObject takerOrVehicle => finderIsVehicle ? vehicle : taker;
    /// <summary>
    /// Null when there is no taker or he lacks the component, so kinds must test it.
    /// </summary>
    protected playerComponentsManager hub => taker ? taker.GetComponent<playerComponentsManager>() : null;
    /// <summary>
    /// Null for a pickup without an inventory object.
    /// </summary>
    protected inventoryInfo record => pickup.inventoryObjectManager ? pickup.inventoryObjectManager.inventoryObjectInfo : null;

    public virtual bool checkIfCanBePicked() => canPickCurrentObject;
    public virtual void confirmTakePickup() { }
    public virtual void setObjectTakenAsPickupMessage(string message) => objectTakenAsPickupMessage = message;
    public virtual void setObjectTakenAsInventoryMessage(string message) => objectTakenAsInventoryMessage = message;

    /// <summary>
    /// Kinds work on these copies, so they have to be refreshed before each check.
    /// </summary>
    public void assignPickupObjectState()
    {
        canPickCurrentObject = false;
        amountTaken = 0;
        takeWithTrigger = pickup.takeWithTrigger;
        finderIsPlayer = pickup.finderIsPlayer;
        finderIsVehicle = pickup.finderIsVehicle;
        finderIsCharacter = pickup.finderIsCharacter;
        player = pickup.player;
        vehicle = pickup.vehicle;
        npc = pickup.npc;
        // Otherwise isStoredInPart could still answer for an earlier attempt, and vanish would
        // leave the pickup lying.
        pickup.inventoryAmountPicked = 0;
    }

    public void takePickupByButton()
    {
        if (isTaken()) pickup.confirmTakePickupByButton();
    }

    public void takePickupByTrigger()
    {
        if (isTaken()) pickup.confirmTakePickupByTrigger();
    }

    bool isTaken()
    {
        // The order matters: this clears amountTaken, which the check then fills.
        assignPickupObjectState();
        canPickCurrentObject = checkIfCanBePicked();
        Log.WriteIf(showDebugPrint, $"can pick current object {canPickCurrentObject}");
        return canPickCurrentObject;
    }

    // ---- ways to say yes

    protected bool store()
    {
        var stored = pickup.tryToPickUpObject();
        amountTaken = pickup.inventoryAmountPicked;
        return stored;
    }

    /// <summary>Books as many units as the taker has room for.</summary>
    protected bool take(float units)
    {
        // Fractions are cut off: 2.9 books 2, and 0.5 books nothing and refuses. Units should lie
        // between 0 and the pickup's amount, which is lowered by the result without a further
        // check.
        amountTaken = (int)units;
        pickup.amount -= amountTaken;
        return amountTaken > 0;
    }

    protected bool takeAll() => take(pickup.amount);

    // ---- after the effect

    protected string counted(string label) => $"{label} x {amountTaken}{(storePickupOnInventory ? " Stored" : "")}";
    /// <summary>
    /// Needs an inventory object on the pickup. One unit reads as the name with " Stored", three as
    /// the name with " x 3".
    /// </summary>
    protected string storedText => amountTaken > 1 ? $"{record.Name} x {amountTaken}" : record.Name + " Stored";

    /// <summary>The message and the sound.</summary>
    protected void announce(string ownText)
    {
        Log.WriteIf(showDebugPrint, $"total amount taken {amountTaken}");
        // The number picks the overload that fills in the configured text; the string goes out as
        // it is.
        if (useCustomPickupMessage) showPickupTakenMessage(amountTaken);
        else showPickupTakenMessage(ownText);
        pickup.playPickupSound();
    }

    /// <summary>What was not taken by button stays for later.</summary>
    protected void leaveRest()
    {
        // With 10 units and 4 used, a button pickup stays with 6. One taken by touch goes on to
        // vanish, and the 6 go with it unless they are what the inventory had no room for.
        if (pickup.amount > 0 && !takeWithTrigger) pickup.checkEventOnRemainingAmount();
        else vanish();
    }

    /// <summary>Unless the inventory had room for only some of it.</summary>
    protected void vanish()
    {
        // The rest remains for a later visit, so only the event is raised.
        if (pickup.isStoredInPart) pickup.checkEventOnRemainingAmount();
        else pickup.removePickupFromLevel();
    }

    /// <summary>
    /// Ends in the string overload, so a kind that overrides that one catches both.
    /// </summary>
    public virtual void showPickupTakenMessage(int amountToShow) => showPickupTakenMessage(
        inventoryTexts.withAmount(storePickupOnInventory ? objectTakenAsInventoryMessage : objectTakenAsPickupMessage, amountToShow));

    public virtual void showPickupTakenMessage(string messageToUse)
    {
        // An empty text shows nothing, though announce still plays the sound.
        if (!string.IsNullOrEmpty(messageToUse)) pickup.showRecieveInfo(messageToUse);
    }

    public void checkIfUseInventoryObjectWhenPicked()
    {
        // playerInventoryManager is set by tryToPickUpObject, so this belongs after a successful
        // store. It uses one unit, however many went in.
        if (storePickupOnInventory && useInventoryObjectWhenPicked && pickup.playerInventoryManager)
            pickup.playerInventoryManager.useInventoryObjectByName(record.Name, 1);
    }

    /// <summary>
    /// This and the two methods below are not called by the frame itself; whoever gives the effect
    /// calls them with the character who is to benefit.
    /// </summary>
    public virtual void checkIfEnableAbilitiesOnTakePickup(SceneObject character)
    {
        if (useAbilitiesListToEnableOnTakePickup && character)
            ZLM_Utils.enableOrDisableAbilityGroupByName(character.Transform, true, abilitiesListToEnableOnTakePickup);
    }

    public virtual void checkIfActivateAbilitiesOnTakePickup(SceneObject character)
    {
        if (activateAbilityOnTakePickup && character)
            ZLM_Utils.activateAbilityByName(character.Transform, abilityNameToActiveOnTakePickup, abilityIsTemporallyActivated);
    }

    public virtual void checkIfaddNewBlueprintsUnlockedList(SceneObject character)
    {
        if (getCraftingRecipes && character) ZLM_Utils.addNewBlueprintsUnlockedList(character, craftingRecipesList);
    }
}
