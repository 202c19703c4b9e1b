namespace Zelmar;

// The link to the animator that a weapon may have for first person.
public partial class IKWeaponSystem
{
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
        weaponOnRecoil = shootAnimatorActive = state;
        mainWeaponAnimatorSystem.setShootState(state);
    }

    public void shootAnimatorStateComplete()
    {
        if (useWeaponAnimatorFirstPerson) weaponOnRecoil = shootAnimatorActive = false;
    }

    public void checkReloadAnimatorState(bool state)
    {
        if (!useWeaponAnimatorFirstPerson) return;
        reloadAnimatorActive = state;
        mainWeaponAnimatorSystem.setReloadState(state);
    }

    public void reloadAnimatorStateComplete()
    {
        if (!useWeaponAnimatorFirstPerson) return;
        reloadAnimatorActive = moving = reloadingWeapon = false;
        if (mainWeaponAnimatorSystem.useReloadPosition) aimOrDrawWeaponFirstPerson(false);
    }

    void switchAnimatorOff()
    {
        if (useWeaponAnimatorFirstPerson) mainWeaponAnimatorSystem.setWeaponInFirstPersonStateActiveState(false);
    }

    public void setNewReloadTimeFirstPerson(float newValue) => weaponSystemManager.weaponSettings.reloadTimeFirstPerson = newValue;
    public void reloadSingleProjectile() => weaponSystemManager.reloadSingleProjectile();
    public void pauseOrResumePlaySoundOnWeapon(bool state) => weaponSystemManager.pauseOrResumePlaySoundOnWeapon(state);
}
