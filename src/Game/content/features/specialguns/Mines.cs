using static Game.Content.SpecialModels;

namespace Game.Content;

/// <summary>The mine layer: its trigger lays laser mines, and its second function lays a remote one and sets it off.</summary>
static class Mines
{
    static readonly SceneObject laser = MakeLaserMine(), remote = MakeRemoteMine();

    public static void Load(playerWeaponSystem gun)
    {
        GunRecipes.Trigger(gun, secondsBetweenShots: 0.6f, ShotSounds.Silenced, flashSize: 0.15f);
        GunRecipes.Magazine(gun, rounds: 4, reserve: 16, secondsToReload: 1.5f);
        gun.weaponProjectile = laser;
        Stick(gun.weaponSettings);
        AddRemoteLayer(gun);
    }

    static void Stick(weaponInfo settings)
    {
        GunRecipes.Flies(settings, damage: 0, speed: 28);
        settings.projectileWithAbility = settings.adhereToSurface = settings.adhereToLimbs = true;
    }

    /// <summary>A second barrel that takes from the same magazine.</summary>
    static void AddRemoteLayer(playerWeaponSystem gun)
    {
        var layer = new SceneObject("Remote Layer", gun.weaponSettings.projectilePosition[0]).AddComponent<weaponSystem>();
        layer.SceneObject.AddComponent<AudioSource>();
        layer.mainPlayerWeaponSystem = gun;
        layer.useAmmoFromMainPlayerWeaponSystem = true;
        layer.weaponProjectile = remote;
        layer.layer = Masks.Targets;
        layer.outOfAmmo = ShotSounds.Empty;
        var settings = layer.weaponSettings;
        settings.projectilePosition = [layer.Transform];
        settings.projectilesPerShoot = 1;
        settings.fireRate = 0.6f;
        settings.shootSoundEffect = ShotSounds.Silenced;
        settings.autoReloadWhenClipEmpty = false;
        Stick(settings);

        var detonator = gun.SceneObject.AddComponent<manualDetonationMineSystem>();
        detonator.minDelayToActivateMine = 0.3f;
        detonator.eventToPlaceNewMine.Bind(layer, static layer =>
        {
            layer.inputShootWeaponOnPressDown();
            layer.inputShootWeaponOnPressUp();
        });
        gun.weaponSettings.useSecondaryAction = true;
        gun.weaponSettings.secondaryAction.Bind(detonator, static detonator =>
        {
            if (detonator.currentMine) detonator.activateCurrentMine();
            else detonator.placeNewMine();
        });
    }

    static laserMine Make(string name, Color lamp)
    {
        var shape = new MeshBuilder().In(Paint.Iron).Pillar(Vector3.Zero, 0.17f, 0.04f).In(Color.Hex(0xF2B71F))
            .Pillar(new(0, 0.04f, 0), 0.15f, 0.04f, topRadius: 0.1f).In(lamp).Ball(new(0, 0.08f, 0), new(0.06f));
        return SpecialShots.Make<laserMine>(name, shape, "Lit");
    }

    static SceneObject MakeLaserMine()
    {
        var mine = Make("Laser Mine", Red);
        mine.numberOfContactsToDisable = 3;
        mine.disableByTime = true;
        mine.timeToDisable = 60;
        mine.disableProjectileMeshOnImpact = false;

        var beam = (mine.laserBeam = new("Beam", mine.bulletMesh.Transform)).AddComponent<MineBeam>();
        (beam.Mine, beam.Line) = (mine, ShotEffects.Line(beam.SceneObject, Red, width: 0.03f));
        return mine.SceneObject;
    }

    static SceneObject MakeRemoteMine()
    {
        var shot = Make("Remote Mine", Cyan);
        shot.SceneObject.AddComponent<RemoteMine>();
        shot.abilityFunctionNameAtStart = nameof(RemoteMine.Report);
        shot.SceneObject.AddComponent<manualDetonationMineObject>().eventToActivateMine.Bind(shot, static shot =>
        {
            var (place, owner) = (shot.Transform.Position + shot.Transform.Up * 0.2f, shot.currentProjectileInfo.owner);
            shot.destroyProjectile();
            Explosion.At(place, radius: 4, damage: 90, owner);
        });
        return shot.SceneObject;
    }

    /// <summary>Is known to the detonator of whoever fired it, for as long as it is out of the pool.</summary>
    sealed class RemoteMine : Component
    {
        public void Report()
        {
            var gun = GetComponent<laserMine>().currentProjectileInfo.owner.GetComponent<playerWeaponsManager>().currentWeaponSystem;
            gun.GetComponent<manualDetonationMineSystem>().setCurrentMine(SceneObject);
        }

        protected override void OnDisable()
        {
            if (GetComponent<manualDetonationMineObject>() is var mine && mine) mine.removeMine();
        }
    }
}

/// <summary>Stands out from a mine that has landed, and strikes whoever crosses it, except its owner.</summary>
sealed class MineBeam : Component
{
    public const float Damage = 40;
    const float Reach = 8, SecondsToRecharge = 0.5f;

    public laserMine Mine;
    public LineRenderer Line;

    float chargedAt;

    protected override void OnDisable()
    {
        if (Line) Line.PointCount = 0;
    }

    protected override void OnLateFrame()
    {
        if (!Mine || !Mine.projectileUsed) return;
        if (Mine.currentNumberOfContacts >= Mine.numberOfContactsToDisable)
        {
            Line.PointCount = 0;
            return;
        }

        var ray = new Ray(Transform.Position + Transform.Up * 0.1f, Transform.Up);
        var blocked = Physics.Raycast(ray.Origin, ray.Direction, out var hit, Reach, Masks.Targets, hitTriggers: false);
        Line.PointCount = 2;
        Line.SetPoint(0, ray.Origin);
        Line.SetPoint(1, blocked ? hit.Point : ray.At(Reach));
        Line.StartWidth = Line.EndWidth = 0.03f + 0.2f * MathF.Max(0, chargedAt - Time.Now);
        if (blocked && Time.Now >= chargedAt) Strike(hit);
    }

    void Strike(RaycastHit hit)
    {
        var (victim, owner) = (applyDamage.getCharacter(hit.Collider.SceneObject), Mine.currentProjectileInfo.owner);
        if (!victim || victim == owner || applyDamage.checkIfDead(victim)) return;

        chargedAt = Time.Now + SecondsToRecharge;
        ZLM_PoolingSystem.Spawn(ShotEffects.Impact(Red, size: 2), hit.Point, Maths.LookRotation(Transform.Up));
        Mine.GetComponent<AudioSource>().PlayOneShot(SpecialGuns.Zap);
        applyDamage.checkHealth(Mine.SceneObject, hit.Collider.SceneObject, Damage, -Transform.Up, hit.Point, owner, damageConstant: false,
            searchClosestWeakSpot: false, ignoreShield: false, ignoreDamageInScreen: false, canActivateReactionSystemTemporally: false,
            damageReactionID: -1, damageTypeID: -1);
        Mine.increaseNumberOfContacts();
    }
}
