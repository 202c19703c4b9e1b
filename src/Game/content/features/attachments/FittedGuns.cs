using static Game.Content.GunRecipes;

namespace Game.Content;

/// <summary>The two that lie on the bench of the attachments.</summary>
public static class FittedGuns
{
    static readonly Color black = Color.Hex(0x2A2E35), iron = Color.Hex(0x565E68), steel = Color.Hex(0xB8C0C8);
    static readonly Color green = Color.Hex(0x4F6B4A), yellow = Color.Hex(0xF2C12E);

    static readonly GunModel sniperRifle = new("Sniper Rifle", static gun => gun
        .In(black).Grip(frame: 4).Box(4, -28, -26, -4, 8.6f).Box(3.4f, -22, -11, 8, 10.6f).Box(3.6f, 8, 16.4f, 1.4f, 4.2f)
        .In(green).Slab(3.6f, [(-26, -3.4f), (-26, 8.2f), (-5, 8.2f), (-5, 4), (-19, -3.4f)])
        .Slab(4.6f, [(-5, 3.8f), (-5, 7.8f), (44, 7.8f), (44, 5.6f), (40, 3.8f)])
        .In(iron).Tube(1.9f, -4, 20, y: 8).Box(2.2f, -2, 36, 9.2f, 10.5f).Tube(1.4f, 20, 72, y: 8, frontRadius: 1)
        .In(black).Box(3.2f, 71, 78, 6.6f, 9.4f).Tube(0.5f, 38, 57, y: 4.6f, x: 1.4f).Tube(0.5f, 38, 57, y: 4.6f, x: -1.4f)
        .In(steel).Box(3.3f, 72.6f, 73.8f, 7.2f, 8.8f).Box(3.3f, 75.2f, 76.4f, 7.2f, 8.8f))
    {
        Muzzle = new(0, 0.08f, 0.785f),
        Sight = GunModels.Rifle.Sight,
        IronSights = static gun => gun.In(black).Sights(rear: -0.5f, front: 36, foot: 10.4f, top: 13.6f, Theme.Accent),
        ShellPort = GunModels.Rifle.ShellPort,
        OffHand = GunModels.Rifle.OffHand,
        Slide = static gun => gun.In(steel).Tube(1.1f, -7, 0, y: 8.2f).Box(4, -3.2f, -2.2f, 7.4f, 8.4f, x: 2.6f),
        SlideWay = 0.05f,
        HasBolt = true,
        Magazine = static gun => gun.In(iron).Slab(2.8f, [(8.8f, -3), (8.8f, 3), (15.8f, 3), (15.8f, -2)]),
        HandOnMagazine = GunModels.Rifle.HandOnMagazine,
    };

    static readonly GunModel flashlight = new("Flashlight", static gun => gun
        .In(black).Grip(frame: 4.4f).Box(3, -4, 8, 4.2f, 6).Tube(5, 14, 16.5f, y: 8.4f).Tube(3.1f, -6, -4.5f, y: 8.4f)
        .In(yellow).Tube(3, -4.5f, 8, y: 8.4f).Tube(3, 8, 14, y: 8.4f, frontRadius: 4.8f)
        .In(Paint.Cream).Tube(4.3f, 16.4f, 16.6f, y: 8.4f))
    {
        Muzzle = new(0, 0.084f, 0.168f),
        Sight = new(0, 0.19f, -0.03f),
        OffHand = GunModels.Pistol.OffHand,
        Magazine = GunModels.Pistol.Magazine,
        HandOnMagazine = GunModels.Pistol.HandOnMagazine,
        MagazineWay = GunModels.Pistol.MagazineWay,
    };

    public static readonly Gun SniperRifle = new("Sniper Rifle", sniperRifle, GunStance.LongGun, Holster.BackOuter, LoadSniperRifle)
    {
        Ammo = new("Sniper Rounds", Rounds: 10, Paint: 0x2A2E35),
        LiesElsewhere = true, HiddenWhenKept = true, Kick = 0.07f, Rise = 5, Settles = 0.3f, Finish = Fittings.OnSniperRifle,
    };

    public static readonly Gun Flashlight = new("Flashlight", flashlight, GunStance.Handgun, Holster.Hip, LoadFlashlight)
    {
        Ammo = new("Batteries", Rounds: 200, Paint: 0xF2C12E),
        Shoots = false, LiesElsewhere = true, HiddenWhenKept = true, Zoom = 60, BlowDamage = 20,
    };

    public static readonly Gun[] All = [SniperRifle, Flashlight];

    static void LoadSniperRifle(playerWeaponSystem gun)
    {
        Trigger(gun, secondsBetweenShots: 1, ShotSounds.Shotgun, flashSize: 0.45f);
        Magazine(gun, rounds: 5, reserve: 30, secondsToReload: 1.8f);
        Bullets(gun, damage: 90, push: 4);
        Spread(gun, aimed: 0, fromTheHip: 3);
        Shells(gun, Projectiles.BrassShell);
    }

    /// <summary>It is on while it is out, and brighter while it is raised. A battery lasts a hundred seconds.</summary>
    static void LoadFlashlight(playerWeaponSystem gun)
    {
        var settings = gun.weaponSettings;
        Magazine(gun, rounds: 100, reserve: 500, secondsToReload: 1.1f);
        settings.projectilesPerShoot = 0;
        settings.fireRate = float.MaxValue;
        settings.reloadSoundEffect = ShotSounds.Reload;
        gun.weaponEffectsSource = gun.SceneObject.GetOrAddComponent<AudioSource>();

        var lens = new SceneObject("Light", settings.projectilePosition[0]).Transform;
        var lamp = Lamps.AddTo(gun.SceneObject, lens, gun, lensRadius: 0.043f);
        lamp.useEnergyRate = 1;
        lamp.amountEnergyUsed = 1;
        lamp.useHighIntentity = true;
        lamp.highIntensityAmount = 2.4f;

        settings.useStartDrawAction = settings.useStopDrawAction = settings.useSecondaryAction = true;
        settings.startDrawAction.Bind(lamp, true, Carry);
        settings.stopDrawAction.Bind(lamp, false, Carry);
        settings.secondaryAction.Bind(lamp, static lamp => lamp.changeFlashLightState());

        settings.useStartAimActionThirdPerson = settings.useStartAimActionFirstPerson = true;
        settings.useStopAimActionThirdPerson = settings.useStopAimActionFirstPerson = true;
        foreach (var raised in new[] { settings.startAimActionThirdPerson, settings.startAimActionFirstPerson })
            raised.Bind(lamp, static lamp => lamp.setHighIntensity());
        foreach (var lowered in new[] { settings.stopAimActionThirdPerson, settings.stopAimActionFirstPerson })
            lowered.Bind(lamp, static lamp => lamp.setOriginalIntensity());

        static void Carry(flashlight lamp, bool state)
        {
            if (lamp.isActivated != state) lamp.setFlashlightState(state);
            lamp.enableOrDisableFlashlightIndicator(state);
        }
    }
}
