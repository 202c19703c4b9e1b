namespace Zelmar;

public partial class doorSystem
{
    /// <summary>Several orders in one moment come down to the last.</summary>
    const float settleTime = 0.01f;

    bool isToBeLocked;

    public void lockDoor() => order(locks: true);
    public void unlockDoor() => order(locks: false);

    /// <summary>Also one that is switched off, as a room behind it may be.</summary>
    void order(bool locks)
    {
        isToBeLocked = locks;
        CallLater(settleTime, () =>
        {
            if (isToBeLocked == locked) return;
            if (isToBeLocked) lockNow();
            else unlockNow();
        });
    }

    void lockNow()
    {
        if (doorState == doorCurrentState.opened || moving) closeDoors();
        if (hasPanel()) hologramDoorManager.lockHologram();
        if (useEventOnLockDoor) eventOnLockDoor.Invoke();
        showOnMap("Locked Door");
        locked = true;
    }

    void unlockNow()
    {
        locked = false;
        if (hasPanel()) hologramDoorManager.unlockHologram();
        // opened outright, not toggled: the door may still be closing
        if (doorTypeInfo != doorType.hologram && openDoorWhenUnlocked) openDoors();
        showOnMap("Unlocked Door");
        if (useSoundOnUnlock) playSound(unlockSoundAudioElement);
        if (useEventOnUnlockDoor) evenOnUnlockDoor.Invoke();
    }

    bool hasPanel() => doorTypeInfo is doorType.button or doorType.hologram && hologramDoorManager;

    void showOnMap(string icon)
    {
        if (setMapIconsOnDoor && mapObjectInformationManager) mapObjectInformationManager.addMapObject(icon);
    }
}
