/*
 * Couples a placer to one detonatable mine through events and mutual references. placeNewMine only
 * raises an event; whoever spawns the mine must hand it to setCurrentMine, which stores it, notes
 * the time and gives the mine its way back to the placer. activateCurrentMine then fires the
 * mine's own event and forgets it, which frees the slot for the next one. removeMine frees the
 * slot without firing.
 */
namespace Zelmar;

/// <summary>Places one mine at a time, and sets it off from afar.</summary>
public class manualDetonationMineSystem : Component
{
    public float minDelayToActivateMine;
    public EventList eventToPlaceNewMine = new();
    public SceneObject currentMine;

    manualDetonationMineObject currentManualDetonationMineObject;
    float lastTimeMinePlaced;

    public void placeNewMine()
    {
        if (!currentMine) eventToPlaceNewMine.Invoke();
    }

    /// <summary>What is no mine is ignored.</summary>
    public void setCurrentMine(SceneObject newMine)
    {
        var mine = newMine ? newMine.GetComponent<manualDetonationMineObject>() : null;
        if (!mine) return;
        currentMine = newMine;
        currentManualDetonationMineObject = mine;
        lastTimeMinePlaced = Time.Now;
        mine.setManualDetonationMineSystem(this);
    }

    public void activateCurrentMine()
    {
        // With a delay of 0.5 and a mine set at 10, a call at 10.5 is still too early.
        if (!currentMine || Time.Now <= lastTimeMinePlaced + minDelayToActivateMine) return;
        currentManualDetonationMineObject.activateMine();
        removeCurrentMine();
    }

    public void removeCurrentMine()
    {
        currentMine = null;
        currentManualDetonationMineObject = null;
    }
}

public class manualDetonationMineObject : Component
{
    public EventList eventToActivateMine = new();
    public manualDetonationMineSystem mainManualDetonationMineSystem;

    public void activateMine() => eventToActivateMine.Invoke();
    public void setManualDetonationMineSystem(manualDetonationMineSystem placer) => mainManualDetonationMineSystem = placer;

    public void removeMine()
    {
        if (mainManualDetonationMineSystem) mainManualDetonationMineSystem.removeCurrentMine();
    }
}
