namespace Zelmar;

// Who comes and goes, and who shoots.
public partial class doorSystem
{
    protected override void OnTriggerEnter(Collider other)
    {
        var visitor = other.SceneObject;
        if (!checkIfTagCanOpen(visitor.Tag)) return;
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
        if (checkIfTagCanOpen(other.SceneObject.Tag) && characterList.Remove(other.SceneObject)) seeLastOneOff();
    }

    /// <summary>Who died, hid or vanished in the doorway never leaves the trigger.</summary>
    void forgetWhoIsGone()
    {
        if (characterList.RemoveAll(static visitor => !isThere(visitor)) > 0) seeLastOneOff();
    }

    internal static bool isThere(SceneObject visitor) => visitor && visitor.ActiveInHierarchy && !applyDamage.checkIfDead(visitor) &&
        visitor.GetComponent<Collider>() is var body && body && body.Enabled;

    void seeLastOneOff()
    {
        charactersInside = characterList.Count > 0;
        if (charactersInside) return;
        var isOpen = doorState == doorCurrentState.opened;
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
