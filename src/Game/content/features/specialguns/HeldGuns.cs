using static Game.Content.SpecialModels;
using static Game.Content.ShotEffects;

namespace Game.Content;

/// <summary>Guns that work for as long as their trigger is held, and fire nothing: flame, beam and healing.</summary>
static class HeldGuns
{
    static readonly AudioClip hum = WeightlessRoom.Sweep("Beam", 320, 300, seconds: 0.3f);
    static readonly AudioClip roar = Synth.Make("Flame", 0.4f, static t => Synth.Noise(900 * t) * Synth.Swell(t, 0.4f, 0.1f, 0.1f), 0.4f);

    static T Held<T>(playerWeaponSystem gun, Action<T> start, Action<T> stop) where T : Component, new()
    {
        var settings = gun.weaponSettings;
        GunRecipes.Magazine(gun, rounds: 100, reserve: 300, secondsToReload: 1.5f);
        gun.weaponEffectsSource = gun.SceneObject.GetOrAddComponent<AudioSource>();
        gun.outOfAmmo = ShotSounds.Empty;
        settings.reloadSoundEffect = ShotSounds.Reload;
        settings.projectilesPerShoot = 0;
        settings.fireRate = float.MaxValue;
        settings.automatic = true;

        var trigger = new SceneObject("Emitter", settings.projectilePosition[0]).AddComponent<HeldTrigger>();
        var part = trigger.SceneObject.AddComponent<T>();
        trigger.Gun = gun;
        trigger.Pulled.Bind(part, start);
        trigger.Released.Bind(part, stop);
        return part;
    }

    static SceneObject Glow(SceneObject source, Color color, float ahead, float range)
    {
        var light = Marks.Put("Glow", source.Transform, Vector3.UnitZ * ahead).SceneObject.AddComponent<Light>();
        light.Color = color;
        light.Intensity = 0.9f;
        light.Range = range;
        light.Shadows = false;
        light.SceneObject.SetActive(false);
        return light.SceneObject;
    }

    public static void Flamethrower(playerWeaponSystem gun)
    {
        var flame = Held<flamethrowerWeapon>(gun,
            static flame => flame.enableWeapon(), static flame => flame.disableWeapon());
        flame.weaponManager = gun;
        flame.useEnergyRate = 0.08f;
        flame.amountEnergyUsed = 1;
        flame.soundEffect = roar;
        flame.playSoundRate = 0.3f;
        flame.mainAudioSource = gun.weaponEffectsSource;

        var fire = flame.mainParticleSystem = Stream(flame.SceneObject, "Spot", rate: 110, seconds: 0.7f, speed: 17, spread: 6,
            Color.Hex(0xFFC93A), Color.Hex(0xC8240A, 0.2f));
        fire.StartSize = 0.1f;
        fire.EndSize = 1.15f;
        fire.Gravity = -0.35f;
        fire.Drag = 1.2f;
        fire.LifetimeSpread = 0.18f;
        fire.PlayOnStart = false;
        fire.Collides = true;
        var core = Stream(flame.SceneObject, "Glow", rate: 260, seconds: 0.25f, speed: 9, spread: 3, Color.Hex(0xFFF0B0),
            Color.Hex(0xFF8A1E, 0));
        core.PlayOnStart = false;
        core.StartSize = 0.1f;
        core.EndSize = 0.5f;
        core.InWorldSpace = false; // or a running shooter would leave it behind

        var glow = Glow(flame.SceneObject, Fire, ahead: 2.5f, range: 7);
        flame.useEventsOnWeaponStateChange = true;
        flame.eventOnWeaponEnabled.Bind(core, static core => core.Play()).Bind(glow, static glow => glow.SetActive(true));
        flame.eventOnWeaponDisabled.Bind(core, static core => core.Stop()).Bind(glow, static glow => glow.SetActive(false));

        var touch = fire.SceneObject.AddComponent<particleCollisionDetection>();
        touch.mainParticleSystem = fire;
        touch.useEventOnCollisionWithGameObject = true;
        var heat = fire.SceneObject.AddComponent<FlameHeat>();
        heat.Gun = gun;
        touch.eventOnCollision.Bind(heat, static (heat, point) => heat.Point = point);
        touch.eventOnCollisionWithGameObject.Bind(heat, static (heat, thing) => heat.Burn(thing));
    }

    public static void Beam(playerWeaponSystem gun)
    {
        var beam = Held<weaponLaser>(gun,
            static beam => beam.enableWeaponLaser(), static beam => beam.disableWeaponLaser());
        beam.weaponManager = gun;
        beam.layer = Masks.Targets;
        beam.useEnergyRate = 0.1f;
        beam.amountEnergyUsed = 1;
        beam.useMinTimeToUseLaserDamageRate = true;
        beam.laserDamageRate = 0.1f;
        beam.laserDamage = 6;
        beam.laserEffect = hum;
        beam.playSoundRate = 0.25f;
        beam.mainAudioSource = gun.weaponEffectsSource;
        beam.lRenderer = Line(beam.SceneObject, Red, 0.08f);
        beam.maxWidth = 0.1f;
        beam.minWidth = 0.6f;
        beam.pulseSpeed = 6;
        beam.lRenderer.StartColor = Color.Hex(0xFF5A3C);
        beam.reflactionLimit = 3;

        beam.laserLight = Glow(beam.SceneObject, Red, ahead: 0.05f, range: 2.5f);
        var flare = Stream(beam.laserLight, "Glow", rate: 60, seconds: 0.08f, speed: 0.5f, spread: 180, Color.White, Red.WithAlpha(0));
        flare.InWorldSpace = false;
        flare.StartSize = 0.06f;
        flare.EndSize = 0.13f;

        var sparks = Stream(beam.SceneObject, "Spot", rate: 110, seconds: 0.35f, speed: 4.5f, spread: 70, Color.Hex(0xFFF0B0), Red);
        sparks.Gravity = 1;
        sparks.StartSize = 0.14f;
        sparks.EndSize = 0.03f;
        var smoke = Stream(beam.SceneObject, "Smoke", rate: 14, seconds: 0.8f, speed: 0.3f, spread: 180, Smoke,
            Smoke.WithAlpha(0));
        smoke.Gravity = -0.2f;
        smoke.StartSize = 0.15f;
        smoke.EndSize = 0.7f;
        beam.hitSparks = sparks.SceneObject;
        beam.hitSmoke = smoke.SceneObject;
        beam.hitSparks.SetActive(false);
        beam.hitSmoke.SetActive(false);

        gun.weaponSettings.useSecondaryAction = true;
        gun.weaponSettings.secondaryAction.Bind(beam, static beam =>
        {
            var bounces = beam.lasertype == laserDevice.laserType.simple;
            beam.lasertype = bounces ? laserDevice.laserType.refraction : laserDevice.laserType.simple;
            SpecialGuns.Announce(beam.weaponManager, bounces ? "Bouncing beam" : "Straight beam");
        });
    }

    public static void Healer(playerWeaponSystem gun)
    {
        var healer = Held<healerWeapon>(gun,
            static healer => healer.downButtonAction(), static healer => healer.upButtonAction());
        healer.weaponManager = gun;
        healer.layer = Masks.Targets;
        healer.useWithCharacters = healer.useWithVehicles = healer.canHeal = healer.canDamage = true;
        healer.healModeActive = healer.canGatherHealth = gun.weaponSettings.useSecondaryAction = true;
        healer.healRate = 0.15f;
        healer.healtAmount = 4;
        healer.damageRate = 0.15f;
        healer.damageAmount = 4;

        var ribbon = healer.SceneObject.AddComponent<HealingRibbon>();
        ribbon.Healer = healer;
        ribbon.Line = Line(healer.SceneObject, Theme.Good, 0.04f);
        ribbon.Motes = Stream(healer.SceneObject, "Spot", rate: 45, seconds: 0.6f, speed: 0.5f, spread: 180, Theme.Good, Color.White);
        ribbon.Motes.PlayOnStart = false;
        ribbon.Motes.Gravity = -0.3f;
        ribbon.Motes.StartSize = 0.16f;
        ribbon.Motes.EndSize = 0.03f;
        ribbon.Hum = healer.SceneObject.AddComponent<AudioSource>();
        ribbon.Hum.Clip = hum;
        ribbon.Hum.Volume = 0.4f;

        gun.weaponSettings.secondaryAction.Bind(healer, static healer =>
        {
            healer.changeMode();
            SpecialGuns.Announce(healer.weaponManager, healer.healModeActive ? "Giving health" : "Taking health");
        });
    }
}
