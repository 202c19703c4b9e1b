/*
 * Books what is handed to the device and solves it once every entry is full. useObject passes the
 * amount to each matching entry through fill, which counts it, shows the elements for the units
 * given and sets the message. When no entry is left open, solve invokes the unlock events, settles
 * the prompt and starts the animation and the delayed event. A reusable device then clears its
 * counts and begins again, while any other stays marked by objectUsed and takes nothing more.
 */
namespace Zelmar;

/// <summary>What the device has been given, and what happens when that is everything.</summary>
public partial class useInventoryObject
{
    /// <summary>
    /// Kept so that solving again replaces an event that is still waiting.
    /// </summary>
    Routine delayedEvent;

    /// <summary>None once the device is solved: it would take the thing for nothing.</summary>
    inventoryObjectNeededInfo entryFor(SceneObject model, string objectName) => objectUsed ? null :
        inventoryObjectNeededList.Find(entry => entry.wants(model, objectName));

    public bool inventoryObjectNeededListContainsObject(SceneObject objectToCheck, string inventoryObjectName) =>
        entryFor(objectToCheck, inventoryObjectName) != null;

    /// <summary>-1 for what it doesn't want.</summary>
    public int getInventoryObjectNeededAmount(SceneObject objectToCheck, string inventoryObjectName)
    {
        // A reusable device answers 1 whatever is asked about, and leaves
        // currentNumberOfObjectsNeeded as it was.
        if (canBeReUsed) return 1;
        return entryFor(objectToCheck, inventoryObjectName) is { } entry ? currentNumberOfObjectsNeeded = entry.missing : -1;
    }

    /// <summary>A can that holds ten litres is one unit for ten.</summary>
    internal int unitsNeededOf(inventoryInfo thing)
    {
        // Rounds up: with 15 missing and 10 per unit, (15 + 9) / 10 gives 2 units. An
        // amountPerUnit of 0 counts as 1. Ask only for things that are wanted, since the -1 for
        // others goes through the same sum.
        var perUnit = Math.Max(1, thing.amountPerUnit);
        return (getInventoryObjectNeededAmount(thing.inventoryGameObject, thing.Name) + perUnit - 1) / perUnit;
    }

    public void useObject(int amountUsed, string inventoryObjectName, SceneObject inventoryInfoGameObject)
    {
        if (objectUsed) return;
        // The matches are copied first, because fill invokes events and a change to the list would
        // break a running enumeration. Each match is given the full amountUsed.
        foreach (var entry in inventoryObjectNeededList.Where(entry => entry.wants(inventoryInfoGameObject, inventoryObjectName)).ToList())
            fill(entry, amountUsed);
        if (inventoryObjectNeededList.TrueForAll(static entry => entry.objectUsed)) solve(fromLoadingGame: false);
    }

    void fill(inventoryObjectNeededInfo entry, int amountUsed)
    {
        // when more was given than this entry needs, the rest doesn't count for the others
        numberOfObjectsUsed += Math.Min(amountUsed, entry.missing);
        // Has to follow the count above, because missing shrinks as this sum grows. With 3 needed,
        // 1 given and 5 arriving, the total rises by 2, this sum becomes 6 and missing stops at 0.
        entry.amountOfObjectsUsed += amountUsed;
        currentAmountUsed = amountUsed;
        entry.objectUsed = entry.missing == 0;
        // Tells useAtOnce that something was accepted, so a use nested in this one may go on.
        moreMayFollow = true;

        var elements = entry.inventoryObjectNeededList;
        // Catches up on all units given so far: after 2 of 5, the first two elements are shown,
        // and those shown earlier are skipped.
        for (var i = 0; i < Math.Min(elements.Count, entry.amountOfObjectsUsed); i++)
            if (!elements[i].objectActivated) show(elements[i], entry.objectNeeded);

        currentNumberOfObjectsNeeded = entry.missing;
        currentObjectUsedMessage = inventoryTexts.localized(entry.objectUsedMessage);
        if (entry.useObjectSound) AudioPlayer.PlayOneShot(entry.usedObjectAudioElement, SceneObject, 1);
        if (entry.objectUsed && entry.useEventOnObjectsPlaced) entry.eventOnObjectsPlaced.Invoke();
    }

    /// <summary>
    /// An element that should be instantiated but has no model, as may happen when the entry goes
    /// by name, falls back to enableObject.
    /// </summary>
    static void show(inventoryElementNeededInfo element, SceneObject model)
    {
        element.objectActivated = true;
        if (element.instantiateObject && model)
            SceneObject.Instantiate(model, element.placeForObject.Position, element.placeForObject.Rotation);
        else if (element.enableObject) hudParts.show(element.objectToEnable, true);
        if (element.useEventOnObjectPlaced) element.eventOnObjectPlaced.Invoke();
        if (element.useAnimation) play(element.animationName, element.objectWithAnimation);
    }

    static void play(string clip, SceneObject thing)
    {
        if (thing && thing.GetComponent<ClipPlayer>() is { } player) player.Play(clip);
    }

    /// <summary>
    /// The index must lie within the list.
    /// </summary>
    public void playObjectUsedSound(int index) =>
        AudioPlayer.PlayOneShot(inventoryObjectNeededList[index].usedObjectAudioElement, SceneObject, 1);

    // ---- solved

    public void solveThisInventoryObject() => solve(fromLoadingGame: false);
    /// <summary>
    /// Only the choice of the event list differs; prompt, animation and delayed event run as after
    /// a normal solve.
    /// </summary>
    public void solveThisInventoryObjectFromLoadingGame() => solve(useUnlockEventFromLoadingGame);

    void solve(bool fromLoadingGame)
    {
        // first of all, since the events may ask whether it is solved
        objectUsed = !canBeReUsed;
        // Trim removes the line break that is left over when either text is empty.
        currentObjectUsedMessage = $"{currentObjectUsedMessage}\n{inventoryTexts.localized(objectUsedMessage)}".Trim('\n');
        (fromLoadingGame ? unlockEventFromLoadingGame : unlockFunctionCall).Invoke();

        if (deviceStringActionManager && disableObjectActionAfterUse) withdraw();
        else if (deviceStringActionManager) deviceStringActionManager.setDeviceAction(previousAction);

        if (useAnimation) play(animationName, objectWithAnimation);
        if (enableObjectWhenActivate) hudParts.show(objectToEnable, true);
        if (useEventOnUnlockWithDelay)
        {
            StopRoutine(delayedEvent);
            delayedEvent = StartRoutine(callSoon());
        }
        // Comes last, so the unlock events still find the full counts.
        if (canBeReUsed) startAnew();
    }

    /// <summary>
    /// Leaves canBeUsed unchanged, unlike enableOrDisableTrigger.
    /// </summary>
    void withdraw()
    {
        deviceStringActionManager.disableIcon();
        if (usingDevicesManager) usingDevicesManager.removeDeviceFromListExternalCall(SceneObject);
        if (mainCollider) mainCollider.Enabled = false;
    }

    IEnumerator callSoon()
    {
        yield return Wait.RealSeconds(delayToActivateEvent);
        eventOnUnlockWithDelay.Invoke();
    }

    void startAnew()
    {
        foreach (var entry in inventoryObjectNeededList)
        {
            entry.objectUsed = false;
            entry.amountOfObjectsUsed = 0;
        }
        numberOfObjectsUsed = 0;
        // Stops useAtOnce from serving the device again within the same use.
        moreMayFollow = false;
    }
}
