namespace Game.Content;

/// <summary>
/// How each gun fires: its numbers, its sound and what comes out of it. The gun's muzzles and shell ports are set before.
/// A new gun starts from the nearest of these, or from the steps below, and changes what differs.
/// </summary>
public static class GunRecipes
{
    public static void Pistol(playerWeaponSystem gun)
    {
        Trigger(gun, secondsBetweenShots: 0.18f, ShotSounds.Pistol, flashSize: 0.22f);
        Magazine(gun, rounds: 12, reserve: 96, secondsToReload: 1.1f);
        Bullets(gun, damage: 20, push: 1.5f);
        Spread(gun, aimed: 0, fromTheHip: 1.2f);
        Shells(gun, Projectiles.BrassShell);
    }

    public static void Rifle(playerWeaponSystem gun)
    {
        Trigger(gun, secondsBetweenShots: 0.09f, ShotSounds.Rifle, flashSize: 0.32f);
        gun.weaponSettings.automatic = true;
        Magazine(gun, rounds: 30, reserve: 180, secondsToReload: 1.5f);
        Bullets(gun, damage: 7, push: 1.2f);
        Spread(gun, aimed: 0.3f, fromTheHip: 2);
        Shells(gun, Projectiles.BrassShell);
    }

    public static void Shotgun(playerWeaponSystem gun)
    {
        Trigger(gun, secondsBetweenShots: 0.8f, ShotSounds.Shotgun, flashSize: 0.48f);
        Magazine(gun, rounds: 6, reserve: 36, secondsToReload: 1.8f);
        Bullets(gun, damage: 10, push: 1, pellets: 8);
        Spread(gun, aimed: 2.5f, fromTheHip: 4);
        Shells(gun, Projectiles.RedShell, delay: 0.35f); // when the pump is worked
    }

    public static void Launcher(playerWeaponSystem gun)
    {
        Trigger(gun, secondsBetweenShots: 1, ShotSounds.Launch, flashSize: 0.6f);
        Magazine(gun, rounds: 1, reserve: 6, secondsToReload: 1.7f);
        Flying(gun, Projectiles.Rocket, damage: 40, speed: 42);
        Explosive(gun.weaponSettings, damage: 100, radius: 5);
    }

    // ---- the steps

    /// <summary>What every gun has: a pace, a bang, a flash, and a noise that enemies hear.</summary>
    public static void Trigger(playerWeaponSystem gun, float secondsBetweenShots, AudioClip bang, float flashSize)
    {
        var settings = gun.weaponSettings;
        gun.layer = Masks.Targets;
        settings.fireRate = secondsBetweenShots;
        settings.shootAProjectile = true;
        settings.projectilesPerShoot = 1;

        settings.useNoise = settings.useNoiseDetection = true;
        settings.noiseRadius = 30;
        settings.noiseDecibels = 140;
        settings.noiseDetectionLayer = Masks.Characters;
        settings.useNoiseMesh = false;

        AddSounds(gun, bang);
        AddFlash(settings, flashSize);
    }

    static void AddSounds(playerWeaponSystem gun, AudioClip bang)
    {
        var settings = gun.weaponSettings;
        gun.weaponEffectsSource = gun.SceneObject.GetOrAddComponent<AudioSource>();
        (gun.weaponEffectsSource.MinDistance, gun.weaponEffectsSource.MaxDistance) = (4, 30);
        gun.outOfAmmo = ShotSounds.Empty;
        settings.shootSoundEffect = bang;
        settings.silencerShootEffect = ShotSounds.Silenced;
        settings.reloadSoundEffect = ShotSounds.Reload;
        settings.useSoundOnDrawKeepWeapon = true;
        settings.drawWeaponSound = ShotSounds.Draw;
        settings.keepWeaponSound = ShotSounds.PutAway;
        settings.useSoundsPool = true;
        settings.maxSoundsPoolAmount = 1;
        settings.weaponEffectSourcePrefab = ShotSounds.Speaker;
        settings.weaponEffectSourceParent = gun.Transform;
    }

    static void AddFlash(weaponInfo settings, float size)
    {
        settings.shootParticles = ShotEffects.MuzzleFlash(ShotEffects.Fire, size);
        settings.setShootParticlesLayerOnFirstPerson = true;

        var light = new SceneObject("Muzzle Light", settings.projectilePosition[0]).AddComponent<Light>();
        light.Color = ShotEffects.Fire;
        light.Intensity = 1.6f;
        light.Range = 2 + size * 6;
        light.Shadows = false;
        light.Enabled = false;
        settings.useMuzzleFlash = true;
        settings.muzzleFlahsLight = light;
        settings.muzzleFlahsDuration = 0.05f;
    }

    /// <summary>What goes into it is the gun's <see cref="Gun.Ammo"/>.</summary>
    public static void Magazine(playerWeaponSystem gun, int rounds, int reserve, float secondsToReload)
    {
        var settings = gun.weaponSettings;
        settings.ammoPerClip = settings.clipSize = rounds;
        settings.remainAmmo = reserve;
        settings.ammoLimit = reserve * 3;
        settings.useAmmoLimit = true;
        settings.reloadTimeThirdPerson = settings.reloadTimeFirstPerson = secondsToReload;
    }

    /// <summary>Degrees to each side.</summary>
    public static void Spread(playerWeaponSystem gun, float aimed, float fromTheHip)
    {
        var settings = gun.weaponSettings;
        settings.useProjectileSpread = true;
        settings.thirdPersonSpreadAmountAiming = settings.firstPersonSpreadAmountAiming = aimed;
        settings.thirdPersonSpreadAmountNoAiming = fromTheHip;
        settings.firstPersonSpreadAmountNoAiming = (aimed + fromTheHip) / 2;
    }

    public static void Shells(playerWeaponSystem gun, SceneObject shell, float delay = 0)
    {
        var settings = gun.weaponSettings;
        settings.shell = shell;
        settings.shellEjectionForce = 2.2f;
        settings.shellDropSoundList = [.. ShotSounds.ShellDrops];
        settings.useShellDelay = delay > 0;
        settings.shellDelayThirdPerson = delay;
        settings.shellDelayFirsPerson = delay;
    }

    /// <summary>Decided by a ray, and felt when the tracer arrives.</summary>
    /// <param name="push">Metres per second that a loose thing gains.</param>
    public static void Bullets(playerWeaponSystem gun, float damage, float push, int pellets = 1)
    {
        var settings = gun.weaponSettings;
        gun.weaponProjectile = Projectiles.Bullet;
        settings.projectilesPerShoot = pellets;
        settings.useRayCastShoot = settings.useFakeProjectileTrails = true;
        settings.useRaycastShootDelay = settings.getDelayWithDistance = true;
        settings.delayWithDistanceSpeed = 220;
        settings.maxDelayWithDistance = 0.1f;
        Hits(settings, damage, push);
    }

    /// <summary>Slow enough to be seen, and to be dodged.</summary>
    public static void Flying(playerWeaponSystem gun, SceneObject projectile, float damage, float speed)
    {
        gun.weaponProjectile = projectile;
        Flies(gun.weaponSettings, damage, speed);
    }

    /// <summary>For a tool that is held like a gun and fires nothing: what its trigger does instead.</summary>
    public static void Tool<T>(playerWeaponSystem gun, T tool, Action<T> pressed, Action<T> held = null, Action<T> released = null)
        where T : Component
    {
        var settings = gun.weaponSettings;
        settings.weaponUsesAmmo = settings.shootAProjectile = false;
        settings.weaponWithAbility = settings.useDownButton = true;
        settings.downButtonAction.Bind(tool, pressed);
        settings.useHoldButton = held != null;
        if (held != null) settings.holdButtonAction.Bind(tool, held);
        settings.useUpButton = released != null;
        if (released != null) settings.upButtonAction.Bind(tool, released);
    }

    // ---- for all that shoots, gun or not

    /// <summary>A firing part that sends one flying thing from its own place, and never runs out: its owner keeps count.</summary>
    public static void Simple(simpleWeaponSystem shooter, SceneObject projectile, float damage, float speed)
    {
        var settings = shooter.weaponSettings;
        shooter.weaponProjectile = projectile;
        shooter.layer = Masks.Targets;
        shooter.targetToDamageLayer = Masks.Targets;
        settings.projectilePosition = [shooter.Transform];
        settings.projectilesPerShoot = 1;
        settings.clipSize = 1;
        settings.infiniteAmmo = true;
        settings.fireRate = 0;
        Flies(settings, damage, speed);
    }

    public static void Flies(shotSettings settings, float damage, float speed)
    {
        settings.projectileSpeed = speed;
        settings.useRaycastCheckingOnRigidbody = true;
        if (settings is weaponInfo gun) gun.checkCrossingSurfacesOnCameraDirection = false; // it must be seen to fly
        Hits(settings, damage, push: 3);
    }

    public static void Hits(shotSettings settings, float damage, float push)
    {
        settings.projectileDamage = damage;
        settings.damageTypeID = damage > 0 ? Garments.ShotsID : -1;
        settings.impactForceApplied = push;
        settings.forceMode = ForceMode.Impulse;
        settings.useDisableTimer = true;
        settings.noImpactDisableTimer = 6;
        settings.impactDisableTimer = 0.1f;
        settings.scorch = ShotEffects.Hole;
        settings.scorchRayCastDistance = 1;
        settings.impactParticles = ShotEffects.Impact(ShotEffects.Fire);
        settings.impactSoundEffect = ShotSounds.Impact;
    }

    public static void Explosive(shotSettings settings, float damage, float radius)
    {
        settings.isExplosive = settings.pushCharacters = true;
        settings.explosionDamage = damage;
        settings.explosionRadius = radius;
        settings.explosionForce = 12;
        settings.impactParticles = ShotEffects.Blast(radius);
        settings.impactSoundEffect = ShotSounds.Blast;
        settings.scorch = ShotEffects.Soot;
    }
}
