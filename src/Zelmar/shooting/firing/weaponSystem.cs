/*
 * Puts the conditions of the host weapon and the manager around the firing that simpleWeaponSystem
 * does. A trigger call must pass the checks in shootWeapon before the base class sees it, and
 * giveFeedback adds shake, recoil and a push on the shooter. getWeaponComponents supplies the
 * manager but not the host, and shooting needs both.
 */
namespace Zelmar;

/// <summary>A weapon that is mounted on a firearm, such as one below the barrel. It borrows its host's pose, and perhaps its ammo.</summary>
public class weaponSystem : simpleWeaponSystem
{
    public float reloadTime;
    /// <summary>Degrees in first person, and in the other cases unless their own amounts apply.</summary>
    public float spreadAmount;
    public bool sameSpreadInThirdPerson, useSpreadAming, useLowerSpreadAiming;
    public float thirdPersonSpreadAmount, lowerSpreadAmount;
    public Texture weaponIconHUD;

    public bool usingWeapon;
    public bool useAmmoFromMainPlayerWeaponSystem;
    public playerWeaponSystem mainPlayerWeaponSystem;

    playerWeaponSystem host => mainPlayerWeaponSystem;
    playerWeaponsManager manager => mainPlayerWeaponsManager;

    /// <summary>
    /// Looked up at each use, so switching the flag changes to the other magazine at once. Without
    /// a host it falls back on its own.
    /// </summary>
    protected override weaponInfo ammo => useAmmoFromMainPlayerWeaponSystem && host ? host.weaponSettings : weaponSettings;
    protected override float secondsToReload => reloadTime;

    /// <summary>
    /// With spreadAmount 4 and lowerSpreadAmount 1, aiming in first person gives 1 if
    /// useLowerSpreadAiming is on, else 4 if useSpreadAming is on, else 0.
    /// </summary>
    protected override float spreadDegrees =>
        host.aimingInFirstPerson ? useLowerSpreadAiming ? lowerSpreadAmount : useSpreadAming ? spreadAmount : 0
        : host.carryingWeaponInFirstPerson || sameSpreadInThirdPerson ? spreadAmount : thirdPersonSpreadAmount;

    public void getWeaponComponents(playerWeaponsManager newManager)
    {
        (mainPlayerWeaponsManager, targetToDamageLayer) = (newManager, newManager.targetToDamageLayer);
        weaponsEffectsSource = GetComponent<AudioSource>();
    }

    public void setUsingWeaponState(bool state)
    {
        usingWeapon = state;
        if (!weaponSettings.showWeaponIconInHUD) return;
        manager.setAttachmentPanelState(state);
        manager.setAttachmentIcon(weaponIconHUD);
        showAmmo();
    }

    public override void shootWeapon(bool state)
    {
        if (!manager.canUseWeaponsInput() || manager.playerIsBusy() || reloading) return;
        if (!host.followsView() || !host.IKWeaponManager.weaponCanFire()) return;
        if (state) manager.disablePlayerRunningState();
        base.shootWeapon(state);
        if (state) manager.setLastTimeFired();
    }

    protected override void giveFeedback()
    {
        base.giveFeedback();
        var settings = weaponSettings;
        host.checkWeaponCameraShake();
        host.IKWeaponManager.startRecoil(!manager.isFirstPersonActive());
        if (settings.shakeUpperBodyWhileShooting) manager.checkShakeUpperBodyRotationCoroutine(settings.shakeAmount, settings.shakeSpeed);
        // The direction is given in the camera's axes and turned into world axes, so the push
        // follows the view.
        if (settings.applyForceAtShoot)
            manager.externalForce(host.mainCameraTransform.TransformDirection(settings.forceDirection) * settings.forceAmount);
    }

    protected override void showAmmo()
    {
        // Without a manager there is no panel to write to.
        if (!manager) return;
        manager.setAttachmentPanelAmmoText(ammo.clipSize.ToString());
        if (useAmmoFromMainPlayerWeaponSystem) manager.updateAmmo();
    }
}
