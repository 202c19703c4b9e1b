/*
 * Lists the special guns and sets up how the cutter and the prototype fire. Make gives each gun
 * the same stance, holster and recoil, and stores a load action that receives the weapon system.
 * Cutter and Prototype both begin with Charged, which sets trigger, magazine and flying shot, and
 * then add a secondary action of their own. Announce serves the payload switch, which calls it
 * after every change.
 */
using static Game.Content.GunRecipes;

namespace Game.Content;

/// <summary>The guns of the Range's second table.</summary>
public static class SpecialGuns
{
    internal static readonly AudioClip Zap = WeightlessRoom.Sweep("Zap", 1400, 200, seconds: 0.25f);

    /// <summary>
    /// The ammunition shelf is laid from this array too, one box for each gun in this order, so a
    /// new entry also lengthens the shelf.
    /// </summary>
    public static readonly Gun[] All =
    [
        Make("Flamethrower", new("Flame Fuel", Rounds: 100, Paint: 0xE8402C), SpecialModels.Flamethrower, HeldGuns.Flamethrower)
            with { Shoots = false },
        Make("Beam Gun", new("Beam Cells", Rounds: 100, Paint: 0xE9ECEF), SpecialModels.Beam, HeldGuns.Beam)
            with { Shoots = false },
        Make("Healer", new("Serum", Rounds: 100, Paint: 0x4FBF7A), SpecialModels.Healer, HeldGuns.Healer)
            with { Shoots = false },
        Make("Plasma Cutter", new("Plasma Cells", Rounds: 16, Paint: 0x3FD8F0), SpecialModels.Cutter, Cutter),
        Make("Prototype", new("Prototype Charges", Rounds: 16, Paint: 0x9A5CF0), SpecialModels.Prototype, Prototype),
        Make("Mine Layer", new("Mines", Rounds: 8, Paint: 0x66773F), SpecialModels.MineLayer, Mines.Load)
            with { Shoots = false },
    ];

    static Gun Make(string name, Ammunition ammo, GunModel model, Action<playerWeaponSystem> load) =>
        new(name, model, GunStance.LongGun, Holster.BackOuter, load)
        {
            Ammo = ammo, LiesElsewhere = true, HiddenWhenKept = true, Kick = 0.04f, Rise = 2.5f,
        };

    /// <summary>
    /// The common base of both guns. For the prototype the shot, damage, speed and interval are
    /// only starting values, because Payloads.Load then writes its own into the gun.
    /// </summary>
    static void Charged(playerWeaponSystem gun, SceneObject shot, Color flash)
    {
        Trigger(gun, secondsBetweenShots: 0.6f, Zap, flashSize: 0.25f);
        Magazine(gun, rounds: 8, reserve: 64, secondsToReload: 1.5f);
        Flying(gun, shot, damage: 25, speed: 30);
        var settings = gun.weaponSettings;
        settings.shootParticles = ShotEffects.MuzzleFlash(flash, size: 0.25f);
        settings.muzzleFlahsLight.Color = flash;
    }

    static void Prototype(playerWeaponSystem gun)
    {
        Charged(gun, SpecialShots.Blade, SpecialModels.Violet);
        // Must follow Charged, or the base values would overwrite those of the first payload.
        Payloads.AddTo(gun);
    }

    /// <summary>Its rotor is its muzzle, so the blade leaves as the prongs stand.</summary>
    static void Cutter(playerWeaponSystem gun)
    {
        Charged(gun, SpecialShots.Plasma, SpecialModels.Cyan);
        var (settings, cutter) = (gun.weaponSettings, gun.SceneObject.AddComponent<plasmaCutterSystem>());
        settings.projectileWithAbility = settings.setProjectileMeshRotationToFireRotation = settings.useSecondaryAction = true;
        cutter.mainRotor = settings.projectilePosition[0];
        cutter.useFixedVerticalHorizontalRotations = true;
        cutter.rotationSpeed = 4;
        settings.secondaryAction.Bind(cutter, static cutter => cutter.changeRotorRotation());
        cutter.eventOnRotateWeapon.Bind(gun.weaponEffectsSource, static source => source.PlayOneShot(ShotSounds.Draw));

        // The bar is 22 wide and reaches from x = -11 to 11. The prongs, 2 wide at -10 and 10, end
        // flush with it, and the cyan strip of 18 fills the gap from -9 to 9.
        var prongs = GunShape.Build("Rotor", static shape => shape.In(Paint.Iron).Box(22, -2.5f, 0, -1.4f, 1.4f)
            .Box(2, 0, 7, -1.2f, 1.2f, x: -10).Box(2, 0, 7, -1.2f, 1.2f, x: 10).In(SpecialModels.Cyan).Box(18, 4, 6, -0.4f, 0.4f));
        // Hung under the rotor's own transform, so the prongs turn with it and show the angle of
        // the next cut.
        Figures.Show("Rotor", cutter.mainRotor, prongs, Paint.Material(Color.White, "Unlit"));
    }

    /// <summary>Says what the second function has switched to.</summary>
    internal static void Announce(playerWeaponSystem gun, string state)
    {
        gun.weaponsManager.showObjectMessage(state, messageDuration: 1.5f, gun.weaponsManager.weaponsMessageWindow);
        gun.weaponEffectsSource.PlayOneShot(ShotSounds.Draw);
    }
}
