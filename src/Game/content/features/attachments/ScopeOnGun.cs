namespace Game.Content;

/// <summary>A scope on its gun. A shot from the hip does not bring the eye to it, and the eye leaves it for a reload.</summary>
sealed class ScopeOnGun : Component
{
    /// <summary>The end of the camera states' names for somebody who crouches.</summary>
    public const string Crouched = " Crouched";

    public playerWeaponSystem Gun;
    public bool Mounted;

    simpleSniperSightSystem Sight => Gun.weaponsManager.mainSimpleSniperSightSystem;

    /// <summary>Called as an aim begins, just before the gun asks for its scope.</summary>
    public void Raise()
    {
        var (manager, settings) = (Gun.weaponsManager, Gun.weaponSettings);
        settings.sniperSightFirstPersonEnabled = Mounted;
        settings.sniperSightThirdPersonEnabled = Mounted && !manager.aimingWeaponFromShooting;

        if (!Mounted) return;
        var stance = manager.playerManager.crouching ? Crouched : "";
        Sight.sniperCameraFirstPersonStateName = Sight.sniperCameraFirstPersonStateName.Replace(Crouched, "") + stance;
        Sight.sniperCameraThirdPersonStateName = Sight.sniperCameraThirdPersonStateName.Replace(Crouched, "") + stance;
    }

    protected override void OnLateFrame()
    {
        if (!Gun || !Gun.isAimingWeapon()) return;
        if (!Gun.reloading) Sight.enableSniperSightIfActivePreviously();
        else if (Sight.sniperSightActive)
        {
            Sight.disableSniperSightIfActive();
            // without its scope the camera is back in the state from before the aim, which still goes on
            if (Gun.aimingInThirdPerson) Sight.mainPlayerCamera.activateAiming();
        }
    }
}
