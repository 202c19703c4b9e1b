namespace Game.Content;

/// <summary>What a grenade looks like, and the two ways in which one goes off.</summary>
public static class Grenades
{
    public const string Name = "Grenade";
    /// <summary>Seconds from its landing.</summary>
    public const float Fuse = 2;
    /// <summary>Metres at which a throw at the open sky comes down.</summary>
    public const float Reach = 30;

    public static readonly Mesh Shape = new MeshBuilder().In(Color.Hex(0x66773F)).Ball(Vector3.Zero, new(0.055f, 0.07f, 0.055f), 8)
        .In(Paint.Steel).Pillar(new(0, 0.055f, 0), 0.018f, 0.03f, sides: 6).Build(Name);

    static readonly SceneObject launched = Projectiles.Flying(Name, Shape, radius: 0.07f).SceneObject;
    static readonly SceneObject thrown = MakeThrown();

    internal static void Enter(Catalog catalog)
    {
        var model = SceneObject.Template(Name);
        Figures.Show(Name, model.Transform, Shape, Paint.Material(Color.White));
        catalog.Add(Catalog.Ammunition, Name, "It goes off two seconds after it has landed.", model).weight = 0.3f;
    }

    /// <summary>For a launcher: it goes off where it lands.</summary>
    public static void Load(lightWeaponSystem launcher)
    {
        var settings = launcher.settings;
        launcher.weaponProjectile = launched;
        launcher.layer = Masks.Targets;
        settings.projectilePosition = [launcher.Transform];
        settings.projectilesPerShoot = 1;
        settings.clipSize = 1;
        settings.fireRate = 0.5f;
        GunRecipes.Flies(settings, damage: 0, speed: 20);
        Describe(settings, damage: 80, fuse: 0);
    }

    /// <summary>For the hand: it lies for a while, and spares nobody.</summary>
    internal static void LoadWithFuse(simpleWeaponSystem thrower)
    {
        GunRecipes.Simple(thrower, thrown, damage: 0, speed: 20);
        Describe(thrower.weaponSettings, damage: 90, Fuse);
    }

    static void Describe(weaponInfo settings, float damage, float fuse)
    {
        GunRecipes.Explosive(settings, damage, radius: 4);
        settings.launchProjectile = settings.useParableSpeed = settings.useMaxDistanceWhenNoSurfaceFound = true;
        settings.useExplosionDelay = settings.canDamageProjectileOwner = fuse > 0;
        settings.maxDistanceWhenNoSurfaceFound = Reach;
        settings.explosionDelay = fuse;
    }

    /// <summary>Throws a grenade with a fuse, on behalf of a thing that is no character.</summary>
    public static projectileSystem Lob(SceneObject owner, Vector3 from, Vector3 velocity, float damage, float fuse)
    {
        var settings = new weaponInfo();
        GunRecipes.Flies(settings, damage: 0, speed: 0);
        Describe(settings, damage, fuse);
        settings.InitializeAudioElements();

        var grenade = ZLM_PoolingSystem.Spawn(thrown, from, Quaternion.Identity).GetComponent<projectileSystem>();
        grenade.checkToResetProjectile();
        var shot = grenade.getReusableInfo();
        settings.describeShot(shot);
        shot.owner = owner;
        shot.targetToDamageLayer = Masks.Targets;
        shot.targetForScorchLayer = Masks.Ground;
        shot.projectilesPoolEnabled = true;
        grenade.setProjectileInfo(shot);
        grenade.initializeProjectile();
        grenade.mainRigidbody.Velocity = velocity;
        return grenade;
    }

    static SceneObject MakeThrown()
    {
        var shot = Projectiles.Flying("Live " + Name, Shape, radius: 0.09f);
        var thing = shot.SceneObject;
        thing.GetComponent<Body>().CollisionDetection = CollisionDetection.Continuous;
        ShotEffects.Trail(thing, ShotEffects.Smoke, width: 0.04f, seconds: 0.3f);
        var sparks = ShotEffects.Puff(shot.bulletMesh, "Spot", count: 2, seconds: 0.35f, speed: 1.6f, spread: 180, Color.Hex(0xFFE08A),
            Theme.Danger.WithAlpha(0));
        sparks.Loop = true;
        sparks.Rate = 45;
        sparks.StartSize = 0.12f;
        sparks.EndSize = 0.04f;
        sparks.Gravity = -0.4f;

        var shell = shot.secondaryBulletMeshCollider = new SceneObject("Shell", thing.Transform) { Layer = thing.Layer }
            .AddComponent<MeshCollider>();
        shell.Mesh = Shape;
        shell.Convex = true;
        shell.Enabled = false;

        var live = thing.AddComponent<LiveGrenade>();
        live.Offer = thing.AddComponent<addGrenadeToThrowAwayFromCharacter>();
        live.Enabled = false;
        live.Offer.mainProjectileSystem = shot;
        shot.useEventOnImpact = shot.useEventOnExplosion = shot.useEventOnProjectileFiredExternally = true;
        shot.eventOnImpact.Bind(live, static live => live.Land());
        shot.evenOnExplosion.Bind(live, static live => live.Leave());
        shot.eventOnProjectileFiredExternally.Bind(live, static live => live.FlyBack());
        return thing;
    }
}
