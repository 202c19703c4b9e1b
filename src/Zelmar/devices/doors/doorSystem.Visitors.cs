namespace Zelmar;

// Who comes and goes, and who shoots.
public partial class doorSystem
{
    /// <summary>
    /// A door with a panel doesn't turn round halfway: when its visitor has left before it is open, it shuts once it is. Each opening
    /// begins without this.
    /// </summary>
    bool closesOnArrival;

    protected override void OnTriggerEnter(Collider other)
    {
        var visitor = other.SceneObject;
        if (!checkIfTagCanOpen(visitor.Tag)) return;
        closesOnArrival = false;
        currentPlayerTransform = visitor.Transform;
        if (!characterList.Contains(visitor)) characterList.Add(visitor);
        charactersInside = true;

        if (doorTypeInfo == doorType.trigger && (doorState == doorCurrentState.closed || moving) ||
            doorTypeInfo == doorType.hologram && doorState == doorCurrentState.closed &&
            hologramDoorManager && hologramDoorManager.openOnTrigger)
            openDoors();

        if (!useEventOnDoorFound || doorFound) return;
        doorFound = true;
        (locked ? eventOnLockedDoorFound : eventOnUnlockedDoorFound).Invoke();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (!characterList.Remove(other.SceneObject)) return;
        charactersInside = characterList.Count > 0;
        closeBehindLast();
    }

    /// <summary>Shuts the door when nobody is left for whom it has opened.</summary>
    internal void closeBehindLast()
    {
        if (charactersInside) return;
        var isOpen = doorState == doorCurrentState.opened;
        closesOnArrival = doorTypeInfo == doorType.hologram && closeDoorOnTriggerExit && enter;
        if (doorTypeInfo switch
        {
            doorType.trigger => closeDoorOnTriggerExit,
            doorType.hologram => isOpen && closeDoorOnTriggerExit,
            doorType.shoot => isOpen,
            _ => false,
        })
            closeDoors();
    }

    /// <summary>A shot opens the door, or keeps it open.</summary>
    public void doorsShooted(SceneObject projectile)
    {
        if (doorTypeInfo != doorType.shoot || !projectile || !projectile.GetComponent<projectileSystem>()) return;
        if (isDoorOpened()) lastTimeOpened = Time.Now;
        else if (!isDoorClosing()) openDoors();
    }
}
