namespace Zelmar;

public partial class doorSystem
{
    /// <summary>Several orders in one moment come down to the last.</summary>
    const float settleTime = 0.01f;

    public void lockDoor() => startLockRoutine(lockDoorCoroutine());
    public void unlockDoor() => startLockRoutine(unlockDoorCoroutine());

    void startLockRoutine(IEnumerator routine)
    {
        StopRoutine(lockStateCoroutine);
        lockStateCoroutine = StartRoutine(routine);
    }

    IEnumerator lockDoorCoroutine()
    {
        yield return Wait.Seconds(settleTime);
        if (locked) yield break;
        if (doorState == doorCurrentState.opened || moving) closeDoors();
        if (hasPanel()) hologramDoorManager.lockHologram();
        if (useEventOnLockDoor) eventOnLockDoor.Invoke();
        showOnMap("Locked Door");
        locked = true;
    }

    IEnumerator unlockDoorCoroutine()
    {
        yield return Wait.Seconds(settleTime);
        if (!locked) yield break;
        locked = false;
        if (hasPanel()) hologramDoorManager.unlockHologram();
        // outright, and not the other way from where it is: it may still be closing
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
