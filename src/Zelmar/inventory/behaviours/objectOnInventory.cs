/*
 * Gives inventory items a common set of hooks and the side effects that may go with them.
 * inventoryObject forwards events to the matching virtual methods, which do nothing until a
 * subclass overrides them. An override that handles a use applies its own effect, calls
 * checkExternalElementsOnUseInventoryObject for the shared ones and can tell the inventory the
 * units through reportUse, as the use methods themselves return nothing. The flags and lists are
 * settings that these steps read; a list of events, abilities, stats or recipes has no effect here
 * while its flag is off.
 */
namespace Zelmar;

/// <summary>
/// What a thing does when it is used, combined or equipped. The inventory calls the one on the catalog's template, which all
/// units share; only picking and dropping reach the copy that lies in the world.
/// </summary>
public class objectOnInventory : Component
{
    public inventoryObject mainInventoryObject;
    /// <summary>
    /// A refill then charges just the units that were needed, and a general item is refused when
    /// one of its stats is full.
    /// </summary>
    public bool useOnlyAmountNeeded;
    /// <summary>
    /// Has an effect where the subclass passes it to reportUse; the refills other than health do
    /// not.
    /// </summary>
    public bool closeInventoryOnObjectUsed;

    /// <summary>
    /// While this is off, the two conditions below are not looked at.
    /// </summary>
    public bool checkConditionsToUseObjectEnabled;
    public bool playerOnGroundToUseObject;
    public bool actionSystemNotPlayingAnimations;
    public bool useCustomMessageOnConditionFailed;
    public string customMessageOnConditionFailed = "";

    /// <summary>On use, and on every change of being equipped.</summary>
    public bool useRemoteEvent;
    public List<string> remoteEventList = new();
    public bool useRemoteEventOnUseObject;
    public List<string> remoteEventListOnUseObject = new();
    public bool useRemoteEventOnEquipObject;
    public List<string> remoteEventListOnEquipObject = new();
    public bool useRemoteEventOnUnequipObject;
    public List<string> remoteEventListOnUnquipObject = new();

    public bool useAbilitiesListToEnableOnUseInventoryObject;
    public List<string> abilitiesListToEnableOnUseInventoryObject = new();
    public bool activateAbilityOnUseInventoryObject;
    public string abilityNameToActiveOnUseInventoryObject = "";
    public bool abilityIsTemporallyActivated;
    public bool checkIfAbilityIsNotActiveOrOnCoolDown;

    public bool increaseStatsValues;
    public List<objectExperienceSystem.statInfo> statsToIncreaseInfoList = new();
    public bool getCraftingRecipes;
    public List<string> craftingRecipesList = new();

    public virtual void activateUseObjectActionOnInventory(SceneObject character, int amountToUse) { }
    public virtual void activateCombineObjectActionOnInventory(SceneObject character, inventoryInfo inventoryInfoToUse) { }
    public virtual void carryPhysicalObjectFromInventory(SceneObject character) { }
    public virtual void eventOnPickObject(SceneObject character) { }
    public virtual void eventOnDropObject(SceneObject character) { }
    /// <returns>Whether it was put on, or taken off.</returns>
    public virtual bool setObjectEquippedStateOnInventory(SceneObject character, bool state) => false;

    /// <summary>
    /// Null for a missing character too, so callers need one test for both cases.
    /// </summary>
    protected static playerComponentsManager hubOf(SceneObject character) =>
        character ? character.GetComponent<playerComponentsManager>() : null;
    protected static inventoryManager inventoryOf(SceneObject character) =>
        hubOf(character) is playerComponentsManager hub ? hub.mainInventoryManager : null;

    protected static void reportUse(SceneObject character, int units, bool mayClose)
    {
        var inventory = inventoryOf(character);
        if (!inventory) return;
        // 0 units are reported as well, so that the inventory learns of a refusal. It is told
        // before it may close, and a refused use leaves it open.
        inventory.setUseObjectWithNewBehaviorResult(units);
        if (units > 0 && mayClose && inventory.inventoryOpened) inventory.openOrCloseInventory(false);
    }

    public bool checkConditions(SceneObject character)
    {
        // A character without a playerController passes, as there is nothing to check it against.
        if (!checkConditionsToUseObjectEnabled || character.GetComponent<playerController>() is not { } body) return true;
        // With both flags on, the character must stand on the ground and have no action running; a
        // flag that is off asks nothing.
        return (!playerOnGroundToUseObject || body.isPlayerOnGround()) && !(actionSystemNotPlayingAnimations && body.actionActive);
    }

    // ---- what goes with a use

    public void checkExternalElementsOnUseInventoryObject(SceneObject character)
    {
        // Each step tests its own flag, so all of them can be called. Enabling comes before
        // activating, so that an item can enable an ability and start it in the same use.
        checkIfEnableAbilitiesOnUseInventoryObject(character);
        checkIfActivateAbilitiesOnUseInventoryObject(character);
        checkIfIncreaseStatsOnUseInventoryObject(character);
        checkIfaddNewBlueprintsUnlockedList(character);
        checkRemoteEvents(character);
        checkRemoteEventsOnUseObject(character);
    }

    public virtual void checkIfEnableAbilitiesOnUseInventoryObject(SceneObject character)
    {
        if (useAbilitiesListToEnableOnUseInventoryObject && character)
            ZLM_Utils.enableOrDisableAbilityGroupByName(character.Transform, true, abilitiesListToEnableOnUseInventoryObject);
    }

    public virtual void checkIfActivateAbilitiesOnUseInventoryObject(SceneObject character)
    {
        if (activateAbilityOnUseInventoryObject && character)
            ZLM_Utils.activateAbilityByName(character.Transform, abilityNameToActiveOnUseInventoryObject, abilityIsTemporallyActivated);
    }

    /// <summary>
    /// True leads isOfUseTo to refuse the use when the item asks for the check. An item that
    /// activates no ability gives false.
    /// </summary>
    public virtual bool checkIfAbilitiesOnUseOrCooldown(SceneObject character) => activateAbilityOnUseInventoryObject && character &&
        ZLM_Utils.checkIfAbilitiesOnUseOrCooldown(character.Transform, abilityNameToActiveOnUseInventoryObject);

    public virtual void checkIfIncreaseStatsOnUseInventoryObject(SceneObject character)
    {
        if (increaseStatsValues && character) ZLM_Utils.increaseStatsByList(character.Transform, true, statsToIncreaseInfoList);
    }

    public virtual void checkIfaddNewBlueprintsUnlockedList(SceneObject character)
    {
        if (getCraftingRecipes && character) ZLM_Utils.addNewBlueprintsUnlockedList(character, craftingRecipesList);
    }

    public virtual void checkRemoteEvents(SceneObject character)
    {
        if (useRemoteEvent) ZLM_Utils.activateRemoteEvents(remoteEventList, character);
    }

    public virtual void checkRemoteEventsOnUseObject(SceneObject character)
    {
        if (useRemoteEventOnUseObject) ZLM_Utils.activateRemoteEvents(remoteEventListOnUseObject, character);
    }

    public virtual void checkRemoteEventsOnSetObjectEquipState(SceneObject character, bool state)
    {
        // state chooses flag and list alike, so putting a thing on does not raise the events for
        // taking it off.
        if (state ? useRemoteEventOnEquipObject : useRemoteEventOnUnequipObject)
            ZLM_Utils.activateRemoteEvents(state ? remoteEventListOnEquipObject : remoteEventListOnUnquipObject, character);
    }

    /// <returns>Always true, as the answer of one that has nothing against it.</returns>
    protected bool tellOfEquipping(SceneObject character, bool state)
    {
        checkRemoteEvents(character);
        checkRemoteEventsOnSetObjectEquipState(character, state);
        return true;
    }
}
