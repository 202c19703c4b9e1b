using Game.Content;

namespace Zelmar.Tests.shooting;

public sealed class LightWeaponTests : IDisposable
{
    readonly Shooter shooter = new(GunRecipes.Pistol);
    readonly Sheet sheet = Sheet.At(10, size: 20);

    Host Host => shooter.Host;
    static int Shells => SceneObject.FindComponents<weaponShellSystem>().Count();

    public void Dispose() => shooter.Dispose();

    T Make<T>(Action<T> connect, Action<T> change) where T : lightWeaponSystem, new()
    {
        var weapon = new SceneObject("Light Weapon").AddComponent<T>();
        weapon.Transform.Position = Shooter.Muzzle;
        connect(weapon);
        weapon.playerControllerGameObject = shooter.Gun.playerControllerGameObject;
        weapon.playerCameraGameObject = new("Rig");
        weapon.mainCameraTransform = shooter.Camera;
        weapon.weaponProjectile = Projectiles.Bullet;
        weapon.layer = Masks.Targets;

        var settings = weapon.settings;
        settings.projectilePosition = [weapon.Transform];
        settings.shellPosition = [weapon.Transform];
        settings.projectilesPerShoot = 1;
        settings.clipSize = 10;
        settings.fireRate = 0.1f;
        settings.useRayCastShoot = true;
        GunRecipes.Hits(settings, damage: 10, push: 0);
        change?.Invoke(weapon);
        Host.Run(0.05f);
        return weapon;
    }

    simpleWeaponSystem Simple(Action<simpleWeaponSystem> change = null) =>
        Make(weapon =>
        {
            weapon.mainPlayerWeaponsManager = shooter.Manager;
            weapon.targetToDamageLayer = Masks.Targets;
        }, change);

    weaponSystem Mounted(Action<weaponSystem> change = null)
    {
        var manager = shooter.Manager;
        manager.canMove = manager.weaponsModeActive = manager.anyWeaponAvailable = true;
        manager.carryingWeaponInThirdPerson = manager.aimingInThirdPerson = true;
        manager.currentIKWeapon = shooter.Gun.IKWeaponManager;
        manager.currentIKWeapon.currentWeapon = true;
        return Make(weapon =>
        {
            weapon.weaponsManager = manager;
            weapon.mainPlayerWeaponSystem = shooter.Gun;
        }, change);
    }

    static void LetFly(lightWeaponSystem weapon)
    {
        weapon.weaponProjectile = Projectiles.Bolt("Bolt", Color.Cyan, radius: 0.05f);
        weapon.settings.useRayCastShoot = false;
        GunRecipes.Flies(weapon.settings, damage: 10, speed: 30);
    }

    // ---- the simple weapon

    [Fact]
    public void Each_muzzle_takes_one_round_however_many_pellets_it_fires()
    {
        var told = 0;
        var weapon = Simple(weapon =>
        {
            weapon.settings.projectilesPerShoot = 3;
            weapon.sendProjectileEventOnFire = true;
        });
        weapon.setCustomprojectilePosition([weapon.Transform, weapon.Transform]);
        weapon.projectileEventOnFire.Listen(_ => told++);
        weapon.shootWeaponExternally();
        Assert.Equal((6, 6, "8/0", 2), (sheet.Hits, weapon.getLastProjectilesSystemListFired().Count, weapon.getCurrentAmmoText(), told));
    }

    [Fact]
    public void Without_a_view_it_shoots_along_its_barrel()
    {
        var weapon = Simple(static weapon =>
        {
            weapon.mainPlayerWeaponsManager = new SceneObject("Hands").AddComponent<playerWeaponsManager>();
            weapon.mainCameraTransform = null;
        });
        weapon.shootWeaponExternally();
        Assert.Equal(1, sheet.Hits);
    }

    [Fact]
    public void A_held_trigger_fires_at_its_pace_and_not_as_it_comes_up()
    {
        var weapon = Simple(weapon => weapon.settings.fireRate = 0.3f);
        weapon.inputHoldOrReleaseShootWeapon(true);
        Host.Run(0.8f);
        weapon.inputHoldOrReleaseShootWeapon(false);
        Host.Run(1);
        Assert.Equal(3, sheet.Hits);
        weapon.inputShootWeaponOnPressUp();
        Assert.Equal(4, sheet.Hits);
    }

    [Theory]
    [InlineData(false, false), InlineData(true, false), InlineData(true, true)]
    public void Every_shot_drops_its_shell_and_they_are_cleared_away(bool withClip, bool backward)
    {
        var weapon = Simple(weapon =>
        {
            weapon.settings.shell = Projectiles.BrassShell;
            weapon.settings.playAnimationBackward = backward;
            if (!withClip) return;
            weapon.weaponAnimation = weapon.SceneObject.AddComponent<ClipPlayer>();
            weapon.weaponAnimation.Clips.Add(new(weapon.settings.animation = "Slide", length: 0.25f));
        });
        weapon.setHoldShootWeaponState(true);
        Host.Run(0.75f);
        weapon.setHoldShootWeaponState(false);
        Host.Run(1);
        Assert.InRange(sheet.Hits, backward ? 2 : 6, backward ? 2 : 8);
        Assert.Equal(sheet.Hits, Shells);
        Host.Run(2.5f);
        Assert.Equal(0, Shells);
    }

    [Theory]
    [InlineData(3, false, "8/0"), InlineData(3, true, "3/0"), InlineData(20, false, "10/15"), InlineData(20, true, "10/10")]
    public void A_reload_takes_what_the_reserve_has(int reserve, bool discards, string after)
    {
        var weapon = Simple(weapon =>
        {
            weapon.settings.remainAmmo = reserve;
            weapon.settings.reloadDelayThirdPerson = 1;
        });
        weapon.settings.removePreviousAmmoOnClip = discards;
        weapon.useAmmo(5);
        weapon.manualReload();
        Host.Run(0.9f);
        Assert.Equal(5, weapon.getWeaponClipSize());
        Host.Run(0.2f);
        Assert.Equal(after, weapon.getCurrentAmmoText());
    }

    [Fact]
    public void A_reload_that_is_cut_short_with_its_object_starts_again()
    {
        var weapon = Simple(weapon =>
        {
            weapon.settings.infiniteAmmo = weapon.settings.startWithEmptyClip = true;
            weapon.settings.reloadDelayThirdPerson = 1;
        });
        Assert.True(weapon.reloading);
        weapon.SceneObject.SetActive(false);
        weapon.SceneObject.SetActive(true);
        Host.Run(1.2f);
        Assert.Equal("10/Inf", weapon.getCurrentAmmoText());
    }

    [Fact]
    public void What_was_picked_up_is_fired_once()
    {
        var weapon = Simple(LetFly);
        var found = SceneObject.Instantiate(Projectiles.Rocket, new(5, 5, 5), Quaternion.Identity);
        weapon.addExternalProjectileToFire(found);
        weapon.removeExternalProjectileToFire(weapon.SceneObject);
        weapon.shootWeaponExternally();
        Assert.Equal(found, weapon.getCurrentProjectileSystem().SceneObject);
        Host.Run(0.15f);
        weapon.shootWeaponExternally();
        Assert.StartsWith("Bolt", weapon.getCurrentProjectileSystem().Name);
        Host.Run(1);
        Assert.Equal(2, sheet.Hits);
    }

    [Fact]
    public void An_arc_comes_down_where_the_camera_looks_also_with_a_pooled_projectile()
    {
        var weapon = Simple(LetFly);
        weapon.settings.launchProjectile = weapon.settings.useParableSpeed = true;
        for (var shot = 1; shot <= 2; shot++)
        {
            weapon.shootWeaponExternally();
            Host.Run(1.5f);
            Assert.Equal(shot, sheet.Hits);
            Assert.InRange(Vector3.Distance(sheet.LastHit, Shooter.Eye with { Z = 10 }), 0, 0.2f);
        }
    }

    // ---- both

    lightWeaponSystem Either(bool mounted, Action<lightWeaponSystem> change) => mounted ? Mounted(change) : Simple(change);

    void Fire(lightWeaponSystem weapon, float thenWait)
    {
        (weapon as simpleWeaponSystem)?.shootWeaponExternally();
        (weapon as weaponSystem)?.inputShootWeaponOnPressDown();
        Host.Run(thenWait);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void An_arc_follows_the_shooters_gravity_and_a_pooled_projectile_forgets_it(bool mounted)
    {
        var weapon = Either(mounted, LetFly);
        weapon.settings.launchProjectile = weapon.settings.useParableSpeed = true;
        Vector3[] ups = [Vector3.Right, Vector3.Up, Vector3.Down, Vector3.Up];
        foreach (var (earlier, up) in ups.Index())
        {
            shooter.Manager.playerManager.currentNormal = up;
            weapon.playerCameraGameObject.Transform.Rotation = Maths.LookRotation(Vector3.Forward, up);
            Fire(weapon, thenWait: 0.24f);
            var bolt = Assert.Single(SceneObject.FindComponents<projectileSystem>());
            var chord = Maths.Lerp(Shooter.Muzzle, Shooter.Eye with { Z = 10 }, 0.5f);
            Assert.InRange(Vector3.Dot(bolt.Transform.Position - chord, up), 0.2f, 0.35f);

            Host.Run(1.2f);
            Assert.Equal(earlier + 1, sheet.Hits);
            Assert.InRange(Vector3.Distance(sheet.LastHit, Shooter.Eye with { Z = 10 }), 0, 0.2f);
            Assert.Equal(earlier, ZLM_PoolingSystem.getTimesLent(bolt.SceneObject));
        }
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void An_arc_to_the_muzzle_itself_is_a_plain_launch(bool mounted)
    {
        SceneObject.DestroyNow(sheet.SceneObject);
        var weapon = Either(mounted, LetFly);
        weapon.settings.launchProjectile = weapon.settings.useParableSpeed = weapon.settings.useMaxDistanceWhenNoSurfaceFound = true;
        Fire(weapon, thenWait: 0.05f);
        Assert.Equal(100, SceneObject.FindComponent<projectileSystem>().mainRigidbody.Velocity.Z, tolerance: 1);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void More_muzzles_than_rounds_empty_the_magazine_and_its_reload_drops_it_past_the_shooter(bool mounted)
    {
        Fixtures.Course.Floor();
        var magazine = SceneObject.Template("Magazine");
        magazine.AddComponent<BoxCollider>().Size = new(0.1f);
        magazine.AddComponent<Body>();
        var weapon = Either(mounted, weapon =>
        {
            weapon.settings.remainAmmo = 20;
            weapon.settings.reloadDelayThirdPerson = 1;
        });
        var (settings, well) = (weapon.settings, new SceneObject("Well").Transform);
        if (settings is weaponSystem.weaponInfo own) own.reloadTime = 1;
        well.Position = new(0.2f, 1, 0);
        settings.dropClipWhenReload = true;
        settings.clipModel = magazine;
        settings.positionToDropClip = well;
        settings.clipSize = 1;
        settings.projectilePosition = [weapon.Transform, weapon.Transform];

        Fire(weapon, thenWait: 0.8f);
        Assert.Equal((0, true), (settings.clipSize, weapon.reloading));
        var dropped = Assert.Single(SceneObject.FindComponents<Body>(), body => body.Name.StartsWith("Magazine"));
        Assert.InRange(Vector3.Distance(dropped.Position, well.Position with { Y = 0 }), 0, 0.08f);
        Host.Run(0.4f);
        Assert.Equal("10/10", weapon.getCurrentAmmoText());
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_shots_noise_is_seen_to_spread_from_the_shooter(bool mounted)
    {
        new SceneObject("Noise Mesh Manager").AddComponent<noiseMeshSystem>().noiseMeshPrefab = SceneObject.Template("Ripple");
        var weapon = Either(mounted, weapon => weapon.settings.useNoise = weapon.settings.useNoiseMesh = true);
        weapon.settings.noiseRadius = 10;
        weapon.settings.noiseExpandSpeed = 20;
        Fire(weapon, thenWait: 0.4f);
        var ripples = SceneObject.Find("Noise Mesh Parent").Transform;
        Assert.Equal((1, Vector3.Up), (ripples.ChildCount, ripples.GetChild(0).Position));
        Assert.InRange(ripples.GetChild(0).LocalScale.X, 4, 8);
        Host.Run(0.6f);
        Assert.Equal(0, ripples.ChildCount);
    }

    [Fact]
    public void The_effects_of_an_unpooled_shot_go_without_a_word()
    {
        var weapon = Simple(weapon => weapon.projectilesPoolEnabled = false);
        weapon.settings.shootParticles = ShotEffects.MuzzleFlash(ShotEffects.Fire, size: 0.3f);
        var lines = new List<string>();
        Log.Written += Note;
        Fire(weapon, thenWait: 0.1f);
        var shown = SceneObject.FindComponents<ParticleSystem>();
        Host.Run(2);
        Log.Written -= Note;

        Assert.Empty(lines);
        Assert.NotEmpty(shown);
        Assert.All(shown, effect => Assert.False(effect));

        void Note(string text, LogKind _) => lines.Add(text);
    }

    // ---- the mounted weapon

    void Pose(weaponSystem weapon, bool firstPerson, bool carried, bool aimed)
    {
        var manager = shooter.Manager;
        (manager.playerCameraManager = manager.SceneObject.GetOrAddComponent<playerCamera>()).firstPersonActive = firstPerson;
        manager.carryingWeaponInThirdPerson = carried && !firstPerson;
        manager.aimingInThirdPerson = aimed && !firstPerson;
        manager.carryingWeaponInFirstPerson = carried && firstPerson;
        manager.aimingInFirstPerson = aimed && firstPerson;
        weapon.checkCarryAndAimStates();
    }

    [Theory]
    [InlineData(false, "draw, aim with arc, lower, keep"), InlineData(true, "draw with arc, aim, lower with arc, keep")]
    public void Its_events_and_its_arc_follow_the_host(bool firstPerson, string expected)
    {
        var (weapon, heard) = (Mounted(LetFly), new List<string>());
        var (settings, arc) = (weapon.settings, weapon.parable = new SceneObject("Arc").AddComponent<launchTrayectory>());
        arc.lineRenderer = arc.SceneObject.AddComponent<LineRenderer>();
        arc.mainCameraTransform = shooter.Camera;
        arc.layer = Masks.Targets;
        arc.numberOfPoints = 8;
        settings.launchProjectile = settings.activateLaunchParableThirdPerson = settings.activateLaunchParableFirstPerson = true;
        settings.useStartDrawAction = settings.useStopDrawAction = true;
        settings.useStartAimActionFirstPerson = settings.useStopAimActionFirstPerson = true;
        settings.useStartAimActionThirdPerson = settings.useStopAimActionThirdPerson = true;
        Hear(settings.startDrawAction, "draw");
        Hear(firstPerson ? settings.startAimActionFirstPerson : settings.startAimActionThirdPerson, "aim");
        Hear(firstPerson ? settings.stopAimActionFirstPerson : settings.stopAimActionThirdPerson, "lower");
        Hear(settings.stopDrawAction, "keep");

        foreach (var (carried, aimed) in new[] { (true, false), (true, true), (true, false), (false, false) })
        {
            Pose(weapon, firstPerson, carried, aimed);
            Host.Run(0.1f);
            if (arc.lineRenderer.Enabled) heard[^1] += " with arc";
        }
        Assert.Equal(expected, string.Join(", ", heard));
        Assert.Equal(Shooter.Muzzle, arc.lineRenderer.Points[0]);
        Assert.Equal(10, arc.lineRenderer.Points[^1].Z, tolerance: 0.01f);

        void Hear(EventList happening, string word) => happening.Listen(() => heard.Add(word));
    }

    [Theory]
    [InlineData(false, true, "", 2), InlineData(false, true, "same", 4), InlineData(true, false, "", 4)]
    [InlineData(true, true, "", 0), InlineData(true, true, "kept", 4), InlineData(true, true, "lower", 1)]
    public void Its_spread_depends_on_view_and_aim(bool firstPerson, bool aimed, string option, float degrees)
    {
        var weapon = Mounted();
        var own = weapon.weaponSettings;
        own.useProjectileSpread = true;
        own.spreadAmount = 4;
        own.thirdPersonSpreadAmount = 2;
        own.lowerSpreadAmount = 1;
        own.sameSpreadInThirdPerson = option == "same";
        own.useSpreadAming = option == "kept";
        own.useLowerSpreadAiming = option == "lower";
        Pose(weapon, firstPerson, carried: true, aimed);
        own.clipSize = 40;
        own.checkCrossingSurfacesOnCameraDirection = false;

        var widest = 0f;
        for (var shot = 0; shot < 40; shot++)
        {
            Fire(weapon, thenWait: 0.15f);
            var way = sheet.LastHit - Shooter.Eye;
            widest = MathF.Max(widest, MathF.Abs(MathF.Atan2(way.X, way.Z)) * Maths.Rad2Deg);
        }
        Assert.Equal(40, sheet.Hits);
        Assert.InRange(widest, degrees * 0.75f, degrees + 0.1f);
    }

    [Theory]
    [InlineData(false, false, 1), InlineData(true, true, 3), InlineData(true, false, 7)]
    public void A_mounted_weapon_fires_once_in_a_burst_or_while_held(bool automatic, bool bursts, int shots)
    {
        var weapon = Mounted(weapon =>
        {
            weapon.settings.automatic = automatic;
            weapon.settings.useBurst = bursts;
        });
        weapon.settings.burstAmount = 3;
        weapon.settings.fireRate = 0.09f;
        weapon.inputShootWeaponOnPressDown();
        for (var frame = 0; frame < 33; frame++)
        {
            weapon.inputShootWeaponOnPress();
            Host.Frame(0.02f);
        }
        weapon.inputShootWeaponOnPressUp();
        Assert.Equal((shots, 10 - shots), (sheet.Hits, weapon.getClipSize()));
    }

    [Fact]
    public void It_fires_only_while_its_host_is_raised()
    {
        var weapon = Mounted();
        shooter.Manager.aimingInThirdPerson = false;
        weapon.inputShootWeaponOnPressDown();
        Assert.Equal((0, true), (sheet.Hits, weapon.carryingWeaponInThirdPerson));
    }

    [Fact]
    public void Shared_ammunition_is_spent_reloaded_and_picked_up_at_the_host()
    {
        shooter.Settings.autoReloadWhenClipEmpty = false;
        shooter.Gun.useAmmo(11);
        var weapon = Mounted(weapon =>
        {
            weapon.useAmmoFromMainPlayerWeaponSystem = true;
            weapon.weaponSettings.reloadTime = 2;
        });
        weapon.inputShootWeaponOnPressDown();
        Host.Run(1.9f);
        Assert.Equal((0, 96), shooter.Ammo);
        Host.Run(0.2f);
        Assert.Equal((12, 84), shooter.Ammo);
        weapon.getAndUpdateAmmo(6);
        Assert.Equal("12/90", weapon.getCurrentAmmoText());
    }

    [Fact]
    public void A_homing_shot_locks_while_held_and_leaves_at_the_release()
    {
        sheet.SceneObject.Tag = Tags.Enemy;
        var weapon = Mounted(LetFly);
        weapon.settings.isHommingProjectile = true;
        weapon.settings.tagToLocate = [Tags.Enemy];
        weapon.inputShootWeaponOnPressDown();
        Host.Run(0.2f);
        Assert.Equal(10, weapon.getClipSize());
        shooter.Camera.Rotate(new Vector3(0, 70, 0));
        weapon.inputShootWeaponOnPressUp();
        Host.Run(1.5f);
        Assert.Equal(1, sheet.Hits);
    }
}
