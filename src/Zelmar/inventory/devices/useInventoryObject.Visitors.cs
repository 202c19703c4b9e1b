/*
 * Follows a visitor from arrival to departure and turns what he holds into uses of the device.
 * checkTriggerInfo sorts arrivals into characters, whose managers are remembered, and other
 * objects, which are tried as pickups. findObjectToUse picks the first wanted thing that is held
 * and refreshes the prompt; depending on useInventoryType, the use then starts from the menu, the
 * button or at once. Uses go through the player's inventory, while pickups call useObject
 * directly. After a use, updateUseInventoryObjectState chooses the next thing.
 */
namespace Zelmar;

/// <summary>Who stands at the device, what of his things it wants, and the ways in which he hands them over.</summary>
public partial class useInventoryObject
{
    public SceneObject currentPlayer;
    public inventoryManager playerInventoryManager;
    public usingDevicesSystem usingDevicesManager;
    public bool playerInventoryMenuOpened;

    public SceneObject currentObjectToUse;
    public string currentObjectToUseName = "";

    /// <summary>Uses within uses: each one leads back here for the next thing.</summary>
    int counter;
    /// <summary>
    /// Set by fill when an entry takes something, cleared before each use and when a reusable
    /// device starts anew.
    /// </summary>
    bool moreMayFollow;

    bool isUsedFromMenu => useInventoryType is useInventoryObjectType.menu or useInventoryObjectType.inventoryOnSide;
    /// <summary>
    /// False after findObjectToUse has found nothing, since that clears both fields first.
    /// </summary>
    bool wantsSomethingHeld => currentObjectToUse || !string.IsNullOrEmpty(currentObjectToUseName);

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, entering: true);
    protected override void OnTriggerExit(Collider other) => checkTriggerInfo(other, entering: false);

    /// <summary>
    /// Takes the same path as a real arrival, so an object that is no character is tried as a
    /// pickup. Without a collider nothing happens.
    /// </summary>
    public void setCharacterDirectly(SceneObject newObject)
    {
        if (newObject && newObject.GetComponent<Collider>() is { } collider) checkTriggerInfo(collider, entering: true);
    }

    public void checkTriggerInfo(Collider collider, bool entering)
    {
        // A solved device ignores arrivals but still handles departures, so the player is let go
        // even when it was solved during his visit.
        if (!collider || entering && objectUsed) return;
        var character = characterBehind(collider);
        if (entering && character)
        {
            setCurrentPlayer(character);
            selectObjectOnInventory();
        }
        else if (entering) checkPickup(collider.SceneObject);
        else if (character && character == currentPlayer)
        {
            // Must come before removeCurrentPlayer, which clears the inventory manager needed
            // here. Another character leaving doesn't get this far.
            removePlayerInventoryInfo();
            removeCurrentPlayer();
        }
    }

    /// <summary>
    /// A vehicle stands for its driver on entering and on leaving alike, so the comparison with
    /// currentPlayer works for both. Null means that no character was found.
    /// </summary>
    SceneObject characterBehind(Collider collider)
    {
        var visitor = collider.SceneObject;
        if (visitor.Tag == playerTag) return visitor;
        return checkPlayerInventoryWhileDriving && visitor.Tag == vehicleTag ? applyDamage.getVehicleDriver(visitor) : null;
    }

    public void setCurrentPlayer(SceneObject player)
    {
        var hub = player ? player.GetComponent<playerComponentsManager>() : null;
        // An object without the components manager leaves the previous visitor in place.
        if (!hub) return;
        currentPlayer = player;
        playerInventoryManager = hub.mainInventoryManager;
        usingDevicesManager = hub.mainUsingDevicesSystem;
    }

    /// <summary>
    /// usingDevicesManager is kept, so the device can still be taken off that list after the player
    /// has gone.
    /// </summary>
    public void removeCurrentPlayer()
    {
        currentPlayer = null;
        playerInventoryManager = null;
    }

    /// <summary>The inventory may have gone on to another device meanwhile, and keeps that one.</summary>
    public void removePlayerInventoryInfo()
    {
        if (!playerInventoryManager || playerInventoryManager.currentUseInventoryObject != this) return;
        playerInventoryManager.setCurrentUseInventoryGameObject(null);
        playerInventoryManager.removeCurrentInventoryObject();
    }

    public void enableOrDisableTrigger(bool state)
    {
        // When the collider already has the wanted state, canBeUsed isn't touched either.
        if (!mainCollider || mainCollider.Enabled == state) return;
        canBeUsed = mainCollider.Enabled = state;
        if (!state && usingDevicesManager) usingDevicesManager.removeDeviceFromList(SceneObject);
    }

    // ---- choosing among his things

    public void selectObjectOnInventory()
    {
        if (objectUsed) return;
        // Runs before the test for an inventory, so that the prompt is brought up to date without
        // a player too.
        findObjectToUse();
        if (!playerInventoryManager) return;

        Log.WriteIf(showDebugInfo, $"using object by {useInventoryType}");
        // For the two menu types the choice is left to the player; only the device is made known
        // to the inventory.
        if (!isUsedFromMenu) playerInventoryManager.setCurrenObjectByPrefab(currentObjectToUse, currentObjectToUseName);
        playerInventoryManager.setCurrentUseInventoryGameObject(SceneObject);
        if (useInventoryType == useInventoryObjectType.automatic && wantsSomethingHeld) useAtOnce();
    }

    void findObjectToUse()
    {
        // Cleared first, and at most one of the two is set again: the name for entries known by
        // name, the model for the others.
        currentObjectToUse = null;
        currentObjectToUseName = "";
        var wanted = playerInventoryManager ? inventoryObjectNeededList.Find(isHeld) : null;
        if (wanted == null) Log.WriteIf(showDebugInfo, "Object to use not found");
        else
        {
            if (wanted.useObjectNeededName) currentObjectToUseName = wanted.objectNeededName;
            else currentObjectToUse = wanted.objectNeeded;
            currentNumberOfObjectsNeeded = wanted.missing;
            Log.WriteIf(showDebugInfo, $"first object detected to use {wanted.Name}");
        }
        showWhatIsWanted(wanted);
    }

    /// <summary>
    /// One held unit is enough, even if more are missing. Filled entries are passed over, so the
    /// search moves on down the list.
    /// </summary>
    bool isHeld(inventoryObjectNeededInfo entry) => !entry.objectUsed && (entry.useObjectNeededName
        ? playerInventoryManager.getInventoryObjectAmountByName(entry.objectNeededName) > 0
        : playerInventoryManager.inventoryContainsObject(entry.objectNeeded));

    void showWhatIsWanted(inventoryObjectNeededInfo wanted)
    {
        if (!deviceStringActionManager) return;
        // With the action "Insert" and 3 missing, the prompt reads "Insert x 3". If neither this
        // nor the general action applies, the old prompt stays.
        if (wanted is { useObjectAction: true })
            deviceStringActionManager.setDeviceAction($"{inventoryTexts.localized(wanted.objectAction)} x {currentNumberOfObjectsNeeded}");
        else if (!string.IsNullOrEmpty(inventoryObjectAction)) deviceStringActionManager.setDeviceAction(inventoryObjectAction);
        if (usingDevicesManager) usingDevicesManager.checkDeviceName();
    }

    /// <summary>After a use, and when the inventory menu has opened or closed.</summary>
    public void updateUseInventoryObjectState()
    {
        if (objectUsed) return;
        // A reusable device that can't be used now lets go of the inventory. A menu device that is
        // used only once just looks for its next thing, while the rest select it in full, which
        // for an automatic device also starts the next use.
        if (canBeReUsed && !canBeUsed) removePlayerInventoryInfo();
        else if (!canBeReUsed && isUsedFromMenu) findObjectToUse();
        else selectObjectOnInventory();

        // a device goes on taking by itself only while it still answers the press of its button
        if (useInventoryType == useInventoryObjectType.button && !useObjectsOneByOneUsingButton && counter > 0 && wantsSomethingHeld)
            useAtOnce();
    }

    /// <summary>The device finder's use button.</summary>
    public void activateDevice()
    {
        if (useInventoryType != useInventoryObjectType.button || objectUsed || !playerInventoryManager) return;
        Log.WriteIf(showDebugInfo, "activating use of inventory object by using devices interaction");
        playerInventoryManager.setCurrentUseInventoryGameObject(SceneObject);
        // Hands over the choice made by the last search; there is no new search on the press.
        playerInventoryManager.setCurrenObjectByPrefab(currentObjectToUse, currentObjectToUseName);
        useAtOnce();
    }

    /// <summary>
    /// It goes on until something is refused or a reusable device has been served, which would both lead round in circles.
    /// </summary>
    void useAtOnce()
    {
        // The outermost use always starts. With two wanted things held, the first use sets
        // moreMayFollow and the nested call takes the second; if the first is refused, the flag
        // stays off and the nested call returns here.
        if (counter > 0 && !moreMayFollow) return;
        moreMayFollow = false;
        counter++;
        playerInventoryManager.useCurrentObject();
        counter--;
    }

    // ---- thrown in

    void checkPickup(SceneObject thing)
    {
        var pickup = canUseAndUseInventoryPickupsOnTriggerEnabled ? thing.GetComponent<pickUpObject>() : null;
        if (pickup && pickup.amount > 0 && pickup.inventoryObjectManager) checkIfInventoryPickupIsUsed(pickup);
    }

    /// <summary>Takes of it what is still needed. The rest stays where it lies.</summary>
    public bool checkIfInventoryPickupIsUsed(pickUpObject pickup)
    {
        var thing = pickup.inventoryObjectManager.inventoryObjectInfo;
        // Also guards the sum below, which is meant only for wanted things.
        if (!inventoryObjectNeededListContainsObject(thing.inventoryGameObject, thing.Name)) return false;

        // With nobody at the device, the main player is taken, so that there is an inventory to
        // show the message.
        if (!currentPlayer) setCurrentPlayer(ZLM_Utils.findMainPlayerOnScene());
        // With 15 missing, 10 per unit and 3 units lying there, 2 units are used, 20 is passed to
        // useObject and 1 unit stays in the pickup.
        var units = Math.Min(pickup.amount, unitsNeededOf(thing));
        useObject(units * Math.Max(1, thing.amountPerUnit), thing.Name, thing.inventoryGameObject);
        if (playerInventoryManager)
            playerInventoryManager.showObjectMessage(currentObjectUsedMessage, playerInventoryManager.usedObjectMessageTime);

        if (units < pickup.amount) pickup.setNewAmount(pickup.amount - units);
        else if (removeInventoryPickupObjectOnTrigger) pickup.removePickupFromLevel();
        else
        {
            // the thing stays to be seen, but can't be taken any more
            pickup.removePickupIcon();
            if (pickup.deviceStringActionManager) pickup.deviceStringActionManager.SceneObject.SetActive(false);
            SceneObject.Destroy(pickup);
        }
        // The missing numbers have changed, so choice and prompt are renewed; this starts no
        // further use.
        findObjectToUse();
        return true;
    }

    // ---- the inventory menu beside the device

    public void openOrClosePlayerInventoryMenu()
    {
        if (!openPlayerInventoryMenu || !playerInventoryManager) return;
        // Flipped first, because both the panel name and the call below go by the new state.
        playerInventoryMenuOpened = !playerInventoryMenuOpened;
        if (setNewInventoryPanel)
            playerInventoryManager.setInventoryPanelByName(playerInventoryMenuOpened ? newInventoryPanelName : defaultInventoryPanelName);
        playerInventoryManager.openOrClosePlayerMenuFromUseInventoryObject(playerInventoryMenuOpened);
    }

    public void disableInventoryMenu()
    {
        if (playerInventoryManager) playerInventoryManager.enableOrDisableInventoryMenu(false);
    }
}
