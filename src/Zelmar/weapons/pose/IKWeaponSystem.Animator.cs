/*
 * Passes the states of a weapon in first person on to its animator, and remembers whether a shot
 * or a reload is being played. Those two flags stay up until a call with false or the matching
 * Complete method clears them. Without useWeaponAnimatorFirstPerson the state calls do nothing.
 */
namespace Zelmar;

// The link to the animator that a weapon may have for first person.
public partial class IKWeaponSystem
{
    /// <summary>
    /// The one check made before the animator is used: while it is on, mainWeaponAnimatorSystem has
    /// to be assigned.
    /// </summary>
    public bool useWeaponAnimatorFirstPerson;
    public weaponAnimatorSystem mainWeaponAnimatorSystem;

    public bool shootAnimatorActive;
    public bool reloadAnimatorActive;

    public void checkIdleAnimatorState(bool state)
    {
        if (useWeaponAnimatorFirstPerson) mainWeaponAnimatorSystem.setIdleState(state);
    }

    public void checkWalkAnimatorState(bool state)
    {
        if (useWeaponAnimatorFirstPerson) mainWeaponAnimatorSystem.setWalkState(state);
    }

    public void checkRunAnimatorState(bool state)
    {
        if (useWeaponAnimatorFirstPerson) mainWeaponAnimatorSystem.setRunState(state);
    }

    public void checkShootAnimatorState(bool state)
    {
        if (!useWeaponAnimatorFirstPerson) return;
        mainWeaponAnimatorSystem.setShootState(state);
        // An animated shot counts as recoil for as long as its flag is up, so both change
        // together.
        weaponOnRecoil = shootAnimatorActive = state;
    }

    public void shootAnimatorStateComplete()
    {
        if (useWeaponAnimatorFirstPerson) weaponOnRecoil = shootAnimatorActive = false;
    }

    public void checkReloadAnimatorState(bool state)
    {
        if (!useWeaponAnimatorFirstPerson) return;
        mainWeaponAnimatorSystem.setReloadState(state);
        reloadAnimatorActive = state;
    }

    public void reloadAnimatorStateComplete()
    {
        if (!useWeaponAnimatorFirstPerson) return;
        // The flags are cleared first, so that whatever the pose call below sets is not wiped.
        endReloadMovement();
        if (mainWeaponAnimatorSystem.useReloadPosition) aimOrDrawWeaponFirstPerson(false);
    }

    /// <summary>
    /// Doesn't look at the switch, so it works for a weapon without an animator too.
    /// </summary>
    internal void endReloadMovement() => reloadAnimatorActive = moving = reloadingWeapon = false;

    void switchAnimatorOff()
    {
        if (useWeaponAnimatorFirstPerson) mainWeaponAnimatorSystem.setWeaponInFirstPersonStateActiveState(false);
    }

    public void setNewReloadTimeFirstPerson(float newValue) => weaponSystemManager.weaponSettings.reloadTimeFirstPerson = newValue;
    public void reloadSingleProjectile() => weaponSystemManager.reloadSingleProjectile();
    public void pauseOrResumePlaySoundOnWeapon(bool state) => weaponSystemManager.pauseOrResumePlaySoundOnWeapon(state);
}
