/*
 * Takes one named thing out of a chest's stock for good. From ties an instance to the chest and to
 * a saved memory; the chest then reports what it spawns to Watch, which waits for the matching
 * object to disappear. After that the entry is removed and the memory set inactive, whose event
 * leads to Remove as well.
 */
using System.Collections;

namespace Game.Content;

/// <summary>One thing in a chest that fills itself again is there only once, also after the game has been left and taken up.</summary>
sealed class GivenOnce : Component
{
    public chestSystem Chest;
    public elementOnScene Memory;
    public string Thing;

    public static void From(chestSystem chest, string thing, string savedAs)
    {
        var once = chest.SceneObject.AddComponent<GivenOnce>();
        once.Chest = chest;
        once.Thing = thing;
        once.Memory = SavedThings.Add(chest.SceneObject, savedAs);
        once.Memory.eventOnObjectInactive.Bind(once, static once => once.Remove());
        chest.useEventToSendSpawnedObjects = true;
        chest.eventToSendSpawnedObjects.Bind(once, static (once, made) => once.Watch(made));
    }

    /// <summary>
    /// Finding no such entry is fine, so the event and the routine may both call this.
    /// </summary>
    void Remove() => Chest.chestPickUpList.ForEach(group => group.chestPickUpTypeList.RemoveAll(entry => entry.name == Thing));

    void Watch(SceneObject made)
    {
        if (made.GetComponent<pickUpObject>().pickupIconName == Thing) StartRoutine(RememberWhenTaken(made));
    }

    IEnumerator RememberWhenTaken(SceneObject made)
    {
        while (made) yield return null;
        Remove();
        Memory.setElementActiveStateToMainElementOnSceneManager(false);
    }
}
