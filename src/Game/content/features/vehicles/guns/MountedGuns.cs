using static Game.Content.Coachwork;

namespace Game.Content;

/// <summary>Gun, homing rockets, mortar and laser on one mount, which turns to where the driver looks.</summary>
public static class MountedGuns
{
    public const string Gun = "Gun", Rockets = "Rockets", Mortar = "Mortar", Laser = "Laser";

    static readonly Vector3 pod = new(-0.36f, 0, 0.1f), tube = new(0.36f, 0, 0.1f), lens = new(0, 0.2f, 0.5f);
    static readonly Vector3[] silos =
        [.. Enumerable.Range(0, 4).Select(static i => pod + new Vector3(i % 2 * 0.15f - 0.075f, i / 2 * 0.15f - 0.075f, 0.42f))];
    static readonly SceneObject bomb = MakeBomb();

    /// <param name="chassis">It carries the mount, whose barrels are that high.</param>
    /// <param name="endless">For what can't drive to its ammunition.</param>
    public static void AddTo(Vehicle vehicle, Transform chassis, Vector3 barrels, bool endless = false)
    {
        var guns = vehicle.Body.AddComponent<vehicleWeaponSystem>();
        vehicle.Hub.weaponsManager = vehicle.View.weaponManager = vehicle.Seats.currentVehicleWeaponSystem = guns;
        guns.hudManager = vehicle.Hub;
        guns.vehicleCameraManager = vehicle.View;
        guns.actionManager = vehicle.Seats.actionManager;
        guns.mainRigidbody = vehicle.Hub.mainRigidbody;
        guns.gravityControlManager = vehicle.Gravity;
        guns.vehicle = vehicle.Body;
        guns.layer = guns.weaponCursorRaycastLayer = Masks.Targets | Masks.WaterSkin;
        guns.targetForScorchLayer = Masks.Ground;
        guns.weaponsEffectsSource = vehicle.Speaker("Guns");
        (guns.weaponsEffectsSource.MinDistance, guns.weaponsEffectsSource.MaxDistance) = (8, 120);
        guns.outOfAmmo = ShotSounds.Empty;

        AddMount(guns, chassis, barrels);
        AddWeapons(guns, vehicle);
        foreach (var weapon in guns.weapons) weapon.infiniteAmmo = endless;
        Bind(vehicle, guns);

        // the first view is the one that a driver gets, and a gunner wants to look around
        var views = vehicle.View.vehicleCameraStates;
        views.Sort(static (one, other) => other.useRotationInput.CompareTo(one.useRotationInput));
        vehicle.View.currentStateName = vehicle.View.defaultStateName = views.Find(static view => !view.firstPersonCamera).name;
    }

    static void AddMount(vehicleWeaponSystem guns, Transform chassis, Vector3 barrels)
    {
        guns.weaponLookDirection = Marks.Put("Gun Look", chassis, barrels);
        guns.noInputWeaponDirection = Marks.Put("Gun Cursor", chassis, barrels);
        guns.baseY = guns.mainVehicleWeaponsGameObject =
            Figures.Show("Gun Mount", chassis, MakeMount(), Paint.Material(Paint.Steel), barrels);
        guns.baseX = Figures.Show("Guns", guns.baseY.Transform, MakeGuns(), Paint.Material(Paint.Signal));
        // down to the bow, and up at what flies
        (guns.minimumX, guns.maximumX) = (45, 290);
        // in views that can't be turned, the reticle moves instead
        guns.canRotateWeaponsWithNoCameraInput = true;
        guns.weaponCursorMovementSpeed = 14;
        guns.noCameraInputWeaponRotationSpeed = 12;
    }

    static void Bind(Vehicle vehicle, vehicleWeaponSystem guns)
    {
        var controls = vehicle.Controls;
        controls.Hold(vehicle.Listed("Craft/Fire"), guns, static (guns, held) => guns.inputHoldOrReleaseShootWeapon(held));
        controls.WhileHeld("Craft/Fire", guns, static guns => guns.inputShootWeapon());
        controls.Press(vehicle.Listed("Craft/Next Weapon"), guns, static guns => guns.inputNextOrPreviousWeapon(true));
        controls.On("Craft/Next Weapon", inputManager.buttonType.negMouseWheel, guns, static guns => guns.inputNextOrPreviousWeapon(true));
        controls.On("Craft/Next Weapon", inputManager.buttonType.posMouseWheel, guns, static guns => guns.inputNextOrPreviousWeapon(false));
        vehicle.Pedals.TouchButtons = "Gunning";
    }

    // ---- the four

    static void AddWeapons(vehicleWeaponSystem guns, Vehicle vehicle)
    {
        var gun = Add(guns, Gun, rounds: 100, reserve: 500, secondsToReload: 1.6f, secondsBetweenShots: 0.09f, ShotSounds.Rifle,
            flash: 0.5f,
            [.. Sides.Select(static side => new Vector3(side * 0.1f, 0, 1.05f))]);
        gun.automatic = gun.useRayCastShoot = gun.useFakeProjectileTrails = gun.useProjectileSpread = true;
        gun.useRaycastShootDelay = gun.getDelayWithDistance = true;
        gun.delayWithDistanceSpeed = 300;
        gun.maxDelayWithDistance = 0.3f;
        gun.spreadAmount = 0.15f;
        gun.projectileToShoot = Projectiles.Bullet;
        GunRecipes.Hits(gun, damage: 9, push: 2);
        gun.ejectShellOnShot = true;
        gun.shell = Projectiles.BrassShell;
        gun.shellEjectionForce = 2.5f;
        gun.shellPosition.Add(Marks.Put("Shell Port", gun.weapon.Transform, new(0.16f, 0.05f, 0.1f), new(0, 0, 20)));
        gun.shellDropSoundList.AddRange(ShotSounds.ShellDrops);

        var rockets = Add(guns, Rockets, rounds: 4, reserve: 24, secondsToReload: 2.2f, secondsBetweenShots: 0.5f, ShotSounds.Launch,
            flash: 0.6f, silos);
        rockets.isHommingProjectile = true;
        rockets.tagToLocate = [Tags.Enemy, TargetBuoy.Mark];
        rockets.projectileToShoot = Projectiles.Rocket;
        GunRecipes.Flies(rockets, damage: 30, speed: 38);
        GunRecipes.Explosive(rockets, damage: 80, radius: 4);
        rockets.canDamageProjectileOwner = false;

        var mortar = Add(guns, Mortar, rounds: 5, reserve: 30, secondsToReload: 2, secondsBetweenShots: 0.7f, ShotSounds.Launch,
            flash: 0.7f,
            [tube + new Vector3(0, 0.25f, 0.45f)]);
        mortar.launchProjectile = mortar.useParableSpeed = mortar.activateLaunchParable = true;
        mortar.useMaxDistanceWhenNoSurfaceFound = true;
        mortar.maxDistanceWhenNoSurfaceFound = 90;
        mortar.projectileToShoot = bomb;
        GunRecipes.Hits(mortar, damage: 30, push: 3);
        mortar.noImpactDisableTimer = 12;
        mortar.useRaycastCheckingOnRigidbody = true;
        GunRecipes.Explosive(mortar, damage: 130, radius: 6);
        mortar.canDamageProjectileOwner = false; // one drives into it easily
        mortar.applyForceAtShoot = true;
        mortar.forceDirection = -Vector3.UnitZ;
        mortar.forceAmount = 0.8f;
        guns.parable = GrenadesFeature.DrawArc(mortar.projectilePosition[0], vehicle.Root.Transform);
        guns.parable.layer = guns.layer;
        guns.parable.useMaxDistanceWhenNoSurfaceFound = true;
        guns.parable.maxDistanceWhenNoSurfaceFound = 90;

        var laser = Add(guns, Laser, rounds: 100, reserve: 400, secondsToReload: 2, secondsBetweenShots: 0.1f, Hum, flash: 0, [lens]);
        laser.isLaser = laser.automatic = true;
        AddBeam(laser, vehicle, guns.layer);
    }

    static vehicleWeaponSystem.vehicleWeapons Add(vehicleWeaponSystem guns, string name, int rounds, int reserve, float secondsToReload,
        float secondsBetweenShots, AudioClip bang, float flash, Vector3[] muzzles)
    {
        var place = Marks.Put(name, guns.baseX.Transform);
        var weapon = new vehicleWeaponSystem.vehicleWeapons
        {
            Name = name,
            numberKey = guns.weapons.Count + 1,
            enabled = true,
            weapon = place.SceneObject,
            clipSize = rounds,
            remainAmmo = reserve,
            useAmmoLimit = true,
            ammoLimit = reserve * 2,
            reloadTime = secondsToReload,
            fireRate = secondsBetweenShots,
            projectilesPerShoot = 1,
            projectilePosition = [.. muzzles.Select(muzzle => Marks.Put("Muzzle", place, muzzle))],
            shootSoundEffect = bang,
            reloadSoundEffect = ShotSounds.Reload,
        };
        guns.weapons.Add(weapon);
        guns.weaponsSlotsAmount = weapon.numberKey;
        if (flash > 0) AddFlash(weapon, flash);
        return weapon;
    }

    static void AddFlash(vehicleWeaponSystem.vehicleWeapons weapon, float size)
    {
        weapon.muzzleParticles = ShotEffects.MuzzleFlash(ShotEffects.Fire, size);
        var light = Marks.Put("Muzzle Light", weapon.projectilePosition[0]).SceneObject.AddComponent<Light>();
        light.Color = ShotEffects.Fire;
        light.Intensity = 1.6f;
        light.Range = 3 + size * 8;
        light.Shadows = false;
        light.SceneObject.SetActive(false);
        weapon.useMuzzleFlash = true;
        weapon.muzzleFlahsLight = light;
        weapon.muzzleFlahsDuration = 0.05f;
    }

    static void AddBeam(vehicleWeaponSystem.vehicleWeapons laser, Vehicle vehicle, LayerMask layer)
    {
        var beam = Marks.Put("Beam", laser.weapon.Transform, lens).SceneObject.AddComponent<vehicleLaser>();
        beam.vehicleHUD = vehicle.Hub;
        beam.layer = layer;
        beam.laserDamage = 7;
        beam.laserDamageRate = 0.1f;
        beam.lRenderer = ShotEffects.Line(beam.SceneObject, Color.Hex(0xFF3A2E), 0.14f);
        beam.maxWidth = 0.16f;
        beam.minWidth = 0.6f;
        beam.pulseSpeed = 6;
        beam.hitParticles = new("Burn", vehicle.Root.Transform);
        var sparks = ShotEffects.Stream(beam.hitParticles, "Spot", rate: 90, seconds: 0.35f, speed: 5, spread: 70, Color.Hex(0xFFF0B0),
            Color.Hex(0xFF3A2E));
        sparks.Gravity = 1;
        sparks.StartSize = 0.2f;
        sparks.EndSize = 0.04f;
        beam.hitSparks = sparks.SceneObject;
        beam.hitParticles.SetActive(false);
    }

    // ---- looks and sounds

    static AudioClip Hum => field ? field : field = Synth.Make("Deck Laser", 0.16f,
        static t => Synth.Sine(t * 220) + 0.5f * Synth.Sine(t * 443) + 0.2f * Synth.Noise(t * 6000), 0.3f);

    static SceneObject MakeBomb()
    {
        var mesh = new MeshBuilder().At(Vector3.Zero, Quaternion.Euler(90, 0, 0)).In(Paint.Iron).Ball(Vector3.Zero,
            new(0.09f, 0.16f, 0.09f))
            .In(Paint.Signal).Block(new(0, -0.22f, 0), new(0.18f, 0.1f, 0.01f)).Block(new(0, -0.22f, 0), new(0.01f, 0.1f, 0.18f));
        var thing = Projectiles.Flying("Mortar Bomb", mesh.Build("Mortar Bomb"), radius: 0.1f).SceneObject;
        ShotEffects.Trail(thing, ShotEffects.Smoke, width: 0.12f, seconds: 0.6f, shader: "Line").EndWidth = 0.4f;
        return thing;
    }

    static Mesh MakeMount()
    {
        var mesh = new MeshBuilder().Pillar(new(0, -0.3f, 0), 0.2f, 0.12f, 0.14f).Pillar(new(0, -0.2f, 0), 0.07f, 0.16f);
        foreach (var side in Sides) mesh.Block(new(side * 0.2f, -0.12f, 0), new(0.05f, 0.24f, 0.16f));
        return mesh.Build("Gun Mount");
    }

    static Mesh MakeGuns()
    {
        var mesh = new MeshBuilder().Block(new(0, -0.1f, 0), new(0.34f, 0.2f, 0.5f), 0.9f).Block(pod + new Vector3(0, -0.17f, 0.1f),
            new(0.32f, 0.34f, 0.6f));
        foreach (var side in Sides) mesh.In(Chrome).At(new(side * 0.1f, 0, 0.2f), Quaternion.Euler(90, 0, 0)).Pillar(default, 0.045f,
            0.85f, 0.04f, 10);
        mesh.At(default).In(Rubber);
        foreach (var silo in silos) mesh.Ball(silo, new(0.06f, 0.06f, 0.02f));
        mesh.At(tube, Quaternion.Euler(60, 0, 0)).In(Paint.Iron).Pillar(new(0, -0.15f, 0), 0.11f, 0.7f, 0.09f, 12);
        return mesh.At(default).In(Paint.Steel).Block(lens - new Vector3(0, 0.06f, 0.25f), new(0.1f, 0.1f, 0.45f))
            .In(Color.Hex(0xFF5A4C)).Ball(lens - new Vector3(0, 0, 0.02f), new(0.04f)).Build("Guns");
    }
}
