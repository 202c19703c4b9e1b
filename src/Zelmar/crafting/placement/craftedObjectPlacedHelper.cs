/*
 * Marks a placed thing, and decides by zones where placing is allowed. The placement system sets
 * the placed flag on the helper first and then calls its two event methods, with true on placing
 * and false on taking back; the object itself is destroyed only after that. The zone works from
 * its trigger callbacks and reaches the placement mode through the entering character's crafting
 * system.
 */
namespace Zelmar;

/// <summary>On something that was put up from the inventory, and may go back there.</summary>
public class craftedObjectPlacedHelper : Component
{
    /// <summary>As in the catalog.</summary>
    public string objectName = "";
    public SceneObject mainGameObject;
    /// <summary>
    /// Asked together with objectPlaced: a thing is taken back only when both hold.
    /// </summary>
    public bool objectCanBeTakenBackToInventoryEnabled = true;
    public bool objectPlaced;

    public bool useEventsOnPlaceOrTakeBackObject;
    public EventList eventOnPlaceObject = new();
    public EventList eventOnTakeBackObject = new();
    public bool useEventsToSendPlayerOnPlaceOrTakeBackObject;
    public eventParameters.eventToCallWithGameObject eventsToSendPlayerOnPlaceObject = new();
    public eventParameters.eventToCallWithGameObject eventsToSendPlayerOnTakeBackObject = new();

    public string getObjectName() => objectName;
    public SceneObject getObject() => mainGameObject;
    public void setObjectPlacedState(bool state) => objectPlaced = state;
    public bool isObjectPlaced() => objectPlaced;
    public void setObjectCanBeTakenBackToInventoryEnabledState(bool state) => objectCanBeTakenBackToInventoryEnabled = state;
    public bool isObjectCanBeTakenBackToInventoryEnabled() => objectCanBeTakenBackToInventoryEnabled;

    /// <summary>
    /// One call serves both directions: true picks the placing list, false the taking-back list,
    /// and the switch above silences both.
    /// </summary>
    public void checkEventsOnStateChange(bool placed)
    {
        if (useEventsOnPlaceOrTakeBackObject) (placed ? eventOnPlaceObject : eventOnTakeBackObject).Invoke();
    }

    public void checkEventsOnStateChangeWithPlayer(bool placed, SceneObject player)
    {
        if (useEventsToSendPlayerOnPlaceOrTakeBackObject)
            (placed ? eventsToSendPlayerOnPlaceObject : eventsToSendPlayerOnTakeBackObject).Invoke(player);
    }

    /// <summary>
    /// The station is looked for from mainGameObject downwards, not from this component. A thing
    /// without one passes through here with no effect.
    /// </summary>
    public void checkStateOnTakeObjectBack()
    {
        if (mainGameObject && mainGameObject.GetComponentInChildren<craftingStationSystem>() is { } station)
            station.checkStateOnTakeObjectBack();
    }
}

/// <summary>A space in which things may be put up, or may not.</summary>
public class craftingZoneSystem : Component
{
    public string tagToCheck = "";
    /// <summary>
    /// While this is off, the zone ignores whoever comes and goes, whatever
    /// craftingZoneEnabledState says.
    /// </summary>
    public bool setCraftingZoneEnabledState;
    /// <summary>Off: nothing is put up here.</summary>
    public bool craftingZoneEnabledState;
    public SceneObject currentPlayer;

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);
    protected override void OnTriggerExit(Collider other) => checkTriggerInfo(other, isEnter: false);

    public void checkTriggerInfo(Collider other, bool isEnter)
    {
        if (!setCraftingZoneEnabledState || other.SceneObject.Tag != tagToCheck) return;
        var hub = other.GetComponent<playerComponentsManager>();
        if (!hub || !hub.mainCraftingSystem) return;
        currentPlayer = other.SceneObject;
        // What is passed on is a pause, so the flag is turned round: a zone with
        // craftingZoneEnabledState off passes true. Leaving asks for the original state and not
        // for the opposite of what was set on entering.
        if (isEnter) hub.mainCraftingSystem.setPlacementActivePausedState(!craftingZoneEnabledState);
        else hub.mainCraftingSystem.setOriginalPlacementActivePausedState();
    }
}
