namespace Zelmar;

/// <summary>Magazine, reserve and reload.</summary>
public abstract partial class lightWeaponSystem
{
    public bool reloading;

    Routine reloadCoroutine;

    /// <summary>Whose magazine and reserve it uses.</summary>
    protected virtual weaponInfo ammo => settings;
    protected abstract float secondsToReload { get; }

    bool hasReserve => ammo.remainAmmo > 0 || ammo.infiniteAmmo;

    /// <summary>What it starts with is what its magazine takes.</summary>
    protected virtual void takeStartAmmo()
    {
        settings.ammoPerClip = ammo.clipSize;
        if (settings.startWithEmptyClip) settings.clipSize = 0;
        settings.auxRemainAmmo = settings.remainAmmo;
    }

    /// <summary>True when there is nothing to fire. It clicks when there is nothing to reload either.</summary>
    protected bool clicksEmpty()
    {
        if (remainAmmoInClip()) return false;
        if (!hasReserve) playWeaponSoundEffect(hasAmmo: false);
        return true;
    }

    // ---- reloading

    public void manualReload()
    {
        if (!reloading && ammo.clipSize < ammo.ammoPerClip) reloadWeapon(secondsToReload);
    }

    public virtual void reloadWeapon(float waitTimeAmount)
    {
        StopRoutine(reloadCoroutine);
        if (!hasReserve) playWeaponSoundEffect(hasAmmo: false);
        else if (SceneObject.ActiveInHierarchy) reloadCoroutine = KeepOn(waitToReload(waitTimeAmount), on => reloading = on);
    }

    IEnumerator waitToReload(float seconds)
    {
        playSound(settings.reloadAudioElement);
        if (settings.dropClipWhenReload) dropMagazine();
        yield return Wait.Seconds(seconds);
        checkRemainingAmmo();
    }

    void dropMagazine()
    {
        var from = settings.positionToDropClip;
        if (!settings.clipModel || !from) return;
        var shape = SceneObject.Instantiate(settings.clipModel, from.Position, from.Rotation).GetComponent<Collider>();
        if (manager) findShooter();
        if (shape && playerCollider) Physics.IgnoreCollision(shape, playerCollider);
    }

    /// <summary>Fills the magazine, as every reload does at its end.</summary>
    public virtual void checkRemainingAmmo()
    {
        if (settings.removePreviousAmmoOnClip) settings.clipSize = 0;
        var taken = Math.Max(0, settings.ammoPerClip - settings.clipSize);
        if (!settings.infiniteAmmo)
        {
            taken = Math.Min(taken, settings.remainAmmo);
            settings.remainAmmo -= taken;
        }
        settings.clipSize += taken;
        settings.auxRemainAmmo = settings.remainAmmo;
    }

    // ---- spending and picking up

    public void useAmmo() => useAmmo(1);
    public virtual void useAmmo(int amount) => settings.clipSize = Math.Max(0, settings.clipSize - amount);

    /// <summary>Whether a weapon that has run dry loads what it is given at once.</summary>
    protected virtual bool loadsWhatItGets => settings.autoReloadWhenClipEmpty;

    public virtual void getAmmo(int amount)
    {
        var wasDry = settings.remainAmmo == 0 && settings.clipSize == 0;
        settings.auxRemainAmmo = settings.remainAmmo += amount;
        if (wasDry && loadsWhatItGets) manualReload();
    }

    public virtual void getAndUpdateAmmo(int amount) => getAmmo(amount);

    /// <summary>A pickup counts against the limit before it arrives.</summary>
    public void addAuxRemainAmmo(int amount) => ammo.auxRemainAmmo += amount;
    public bool canIncreaseRemainAmmo() => ammo.auxRemainAmmo < ammo.ammoLimit;
    public bool hasAmmoLimit() => ammo.useAmmoLimit;
    public bool hasMaximumAmmoAmount() => hasAmmoLimit() && ammo.remainAmmo >= ammo.ammoLimit;
    public int ammoAmountToMaximumLimit() => ammo.ammoLimit - ammo.auxRemainAmmo;
    public bool hasAnyAmmo() => hasReserve || remainAmmoInClip();
    public bool remainAmmoInClip() => ammo.clipSize > 0;
    public int getWeaponClipSize() => ammo.clipSize;

    /// <summary>"7/21", or "7/Inf".</summary>
    public string getCurrentAmmoText() => ammo.clipSize + (ammo.infiniteAmmo ? "/Inf" : "/" + ammo.remainAmmo);
}
