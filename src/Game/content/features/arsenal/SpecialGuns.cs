/*
 * Builds five guns and the methods that load them: flamethrower, beam gun, healer, plasma cutter
 * and prototype. Make draws the shared body, adds the gun's own front and passes on a load method,
 * which sets up the playerWeaponSystem it is given. The cutter and the prototype shoot
 * projectiles, the cutter starting from the prototype's settings. The other three go through Held,
 * which gives the gun a magazine but no shots, and puts a HeldTrigger and a working part at the
 * muzzle.
 */
using static Game.Content.GunRecipes;

namespace Game.Content;

/// <summary>The guns of the Range's second table. They share a stock and a grip, and differ from there on.</summary>
public static class SpecialGuns
{
    /// <summary>
    /// Height of the barrel above the gun's origin, in centimetres. The drawn fronts and the muzzle
    /// both use it, so shots leave from the middle of the barrel.
    /// </summary>
    const float Bore = 7.3f;

    static readonly Color cyan = Color.Hex(0x3FD8F0), red = Color.Hex(0xE8402C), violet = Color.Hex(0x9A5CF0);
    static readonly AudioClip zap = WeightlessRoom.Sweep("Zap", 1400, 200, seconds: 0.25f);
    static readonly AudioClip hum = WeightlessRoom.Sweep("Beam", 320, 300, seconds: 0.3f);
    static readonly AudioClip roar = Synth.Make("Flame", 0.4f, static t => Synth.Noise(900 * t) * Synth.Swell(t, 0.4f, 0.1f, 0.1f), 0.4f);

    /// <summary>
    /// Static fields are filled from top to bottom, so this list has to stay below the colours it
    /// hands to Make; above them it would get their default values.
    /// </summary>
    public static readonly Gun[] All =
    [
        Make("Flamethrower", 9, red, 58, static gun => gun.Tube(2, 40, 58, Bore, frontRadius: 3.4f).Tube(4, 8, 22, -1), Flamethrower),
        Make("Beam Gun", 10, Paint.Cream, 54, static gun => gun.In(red).Tube(3.4f, 40, 54, Bore, frontRadius: 0.8f), Beam),
        Make("Healer", 11, Theme.Good, 48, static gun => gun.In(Paint.Cream).Tube(2, 40, 48, Bore, frontRadius: 6), Healer),
        Make("Plasma Cutter", 12, Theme.Accent, 46, static gun => gun.Tube(3, 40, 45, Bore), Cutter),
        Make("Prototype", 13, violet, 52, static gun => gun.Tube(3.8f, 36, 52, Bore), Prototype),
    ];

    static Gun Make(string name, int key, Color paint, float length, Action<GunShape> front, Action<playerWeaponSystem> load)
    {
        // Length is in centimetres like the drawing, and the muzzle in metres: 58 puts it 0.58
        // ahead and 0.073 up. The sight, hand and magazine points are the rifle's, so the shared
        // body has to go on fitting them.
        var model = new GunModel(name, gun => front(gun
            .In(paint).Slab(3.6f, [(-26, -2), (-26, 9), (-5, 9), (-5, 4.6f), (-22, -2)]).Box(4.8f, 12, 40, 4.2f, 10.2f)
            .In(Paint.Iron).Grip(frame: 4).Box(4, -5, 12, 4, 10).Sights(rear: 0, front: 38, foot: 10, top: 13.6f, paint).In(Paint.Iron)))
        {
            Muzzle = new(0, Bore / 100, length / 100),
            Sight = GunModels.Rifle.Sight,
            ShellPort = GunModels.Rifle.ShellPort,
            OffHand = GunModels.Rifle.OffHand,
            Magazine = GunModels.Rifle.Magazine,
            HandOnMagazine = GunModels.Rifle.HandOnMagazine,
        };
        return new(name, key, model, GunStance.LongGun, Holster.BackOuter, load) { HiddenWhenKept = true, Kick = 0.028f, Rise = 1.5f };
    }

    static void Prototype(playerWeaponSystem gun)
    {
        Trigger(gun, secondsBetweenShots: 0.6f, zap, flashSize: 0.25f);
        Magazine(gun, "Cells", rounds: 8, reserve: 64, secondsToReload: 1.5f);
        Flying(gun, SpecialShots.Plain, damage: 25, speed: 30);
    }

    static void Cutter(playerWeaponSystem gun)
    {
        // Runs first because the lines after it change what it sets: the plasma takes the place of
        // the plain bolt, while damage 25, speed 30 and the magazine stay.
        Prototype(gun);
        var (settings, cutter) = (gun.weaponSettings, gun.SceneObject.AddComponent<plasmaCutterSystem>());
        gun.weaponProjectile = SpecialShots.Plasma;
        settings.projectileWithAbility = settings.setProjectileMeshRotationToFireRotation = settings.useSecondaryAction = true;
        (cutter.mainRotor, cutter.useFixedVerticalHorizontalRotations, cutter.rotationSpeed) = (settings.projectilePosition[0], true, 4);
        var blade = new MeshBuilder().In(cyan).Block(Vector3.Zero, new(0.22f, 0.015f, 0.04f));
        // The rotor is the point that shots leave from, so the blade drawn on it turns with that
        // point and shows how the plasma will lie.
        Figures.Show("Rotor", cutter.mainRotor, blade.Build("Rotor"), Paint.Material(Color.White, "Unlit"));
        settings.secondaryAction.Bind(cutter, static cutter => cutter.changeRotorRotation());
    }

    /// <summary>A gun that works for as long as its trigger is held, and fires nothing.</summary>
    static T Held<T>(playerWeaponSystem gun, Action<T> start, Action<T> stop) where T : Component, new()
    {
        var settings = gun.weaponSettings;
        Magazine(gun, "Cells", rounds: 100, reserve: 300, secondsToReload: 1.5f);
        gun.weaponEffectsSource = gun.SceneObject.GetOrAddComponent<AudioSource>();
        // A child of the muzzle, so the part added to it works from there and points along it.
        // Trigger and part share one object, which is why Healer can get the HeldTrigger from its
        // part.
        var trigger = new SceneObject("Emitter", settings.projectilePosition[0]).AddComponent<HeldTrigger>();
        var part = trigger.SceneObject.AddComponent<T>();
        trigger.Gun = gun;
        trigger.Pulled.Bind(part, start);
        trigger.Released.Bind(part, stop);
        (settings.projectilesPerShoot, settings.fireRate) = (0, float.MaxValue);
        // With no projectiles per shot and the longest possible fire rate, the gun itself sends
        // nothing out; what it does comes from the part.
        return part;
    }

    static void Flamethrower(playerWeaponSystem gun)
    {
        var flame = Held<flamethrowerWeapon>(gun, static flame => flame.enableWeapon(), static flame => flame.disableWeapon());
        (flame.weaponManager, flame.useEnergyRate, flame.amountEnergyUsed) = (gun, 0.08f, 1);
        (flame.soundEffect, flame.playSoundRate, flame.mainAudioSource) = (roar, 0.3f, gun.weaponEffectsSource);
        var fire = flame.mainParticleSystem = ShotEffects.Puff(flame.SceneObject, "Spot", count: 0, seconds: 0.6f, speed: 13, spread: 5,
            Color.Hex(0xFFD257), Color.Hex(0xE8401A, 0.1f));
        (fire.PlayOnStart, fire.Loop, fire.Rate, fire.StartSize, fire.EndSize, fire.Gravity) = (false, true, 110, 0.12f, 1.5f, -0.2f);
        // It sits on the flame's own object, so that its cast starts at the muzzle and points
        // where the flame does.
        flame.SceneObject.AddComponent<FlameHeat>().Flame = flame;
    }

    static void Beam(playerWeaponSystem gun)
    {
        // One unit every 0.1 seconds empties a clip of 100 in 10 seconds, and 6 damage at the same
        // pace makes 60 a second.
        var beam = Held<weaponLaser>(gun, static beam => beam.enableWeaponLaser(), static beam => beam.disableWeaponLaser());
        (beam.weaponManager, beam.layer, beam.useEnergyRate, beam.amountEnergyUsed) = (gun, Masks.Targets, 0.1f, 1);
        (beam.useMinTimeToUseLaserDamageRate, beam.laserDamageRate, beam.laserDamage) = (true, 0.1f, 6);
        (beam.laserEffect, beam.playSoundRate, beam.mainAudioSource) = (hum, 0.25f, gun.weaponEffectsSource);
        (beam.lRenderer, beam.maxWidth, beam.minWidth, beam.pulseSpeed) = (Line(beam.SceneObject, red, 0.05f), 0.06f, 0.6f, 6);
        var sparks = ShotEffects.Puff(beam.SceneObject, "Spot", count: 0, seconds: 0.3f, speed: 4, spread: 70, Color.White, red);
        (sparks.Loop, sparks.Rate, beam.hitSparks) = (true, 80, sparks.SceneObject);
        // Starts hidden, or the looping sparks would fly before the beam has hit a thing.
        beam.hitSparks.SetActive(false);
    }

    static void Healer(playerWeaponSystem gun)
    {
        var healer = Held<healerWeapon>(gun, static healer => healer.downButtonAction(), static healer => healer.upButtonAction());
        (healer.weaponManager, healer.layer) = (gun, Masks.Targets);
        healer.useWithCharacters = healer.useWithVehicles = healer.canHeal = healer.canDamage = true;
        healer.healModeActive = healer.canGatherHealth = gun.weaponSettings.useSecondaryAction = true;
        (healer.healRate, healer.healtAmount, healer.damageRate, healer.damageAmount) = (0.15f, 4, 0.15f, 4);

        var motes = ShotEffects.Puff(healer.SceneObject, "Spot", count: 0, seconds: 0.5f, speed: 20, spread: 2, Theme.Good, Color.White);
        (motes.PlayOnStart, motes.Loop, motes.Rate) = (false, true, 90);
        // These listeners join the ones Held has bound, so the motes start and stop together with
        // the healer.
        var trigger = healer.GetComponent<HeldTrigger>();
        trigger.Pulled.Bind(motes, static motes => motes.Play());
        trigger.Released.Bind(motes, static motes => motes.Stop());
        gun.weaponSettings.secondaryAction.Bind(healer, static healer =>
        {
            healer.changeMode();
            // This takes the first particle system at or below the healer, which is the motes;
            // another one added ahead of them would be coloured instead.
            healer.GetComponentInChildren<ParticleSystem>().StartColor = healer.healModeActive ? Theme.Good : Theme.Danger;
        });
    }

    internal static LineRenderer Line(SceneObject thing, Color color, float width)
    {
        var line = thing.AddComponent<LineRenderer>();
        (line.StartColor, line.EndColor, line.StartWidth, line.EndWidth) = (color, color, width, width);
        (line.SharedMaterial, line.CastsShadow) = (Paint.Material(Color.White, "Line"), false);
        return line;
    }
}
