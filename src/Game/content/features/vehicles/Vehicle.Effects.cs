namespace Game.Content;

public sealed partial class Vehicle
{
    const float BlastRadius = 6;
    public static readonly Color Soot = Color.Hex(0x2B2927);

    AudioSource horn;

    /// <summary>Of its own accord a craft without an engine only calls friends.</summary>
    void AddHorn()
    {
        horn = Speaker("Horn");
        Hub.useHornEvent = true;
        Hub.hornEvent.Bind(horn, static speaker => speaker.PlayOneShot(VehicleSounds.Horn));
    }

    /// <summary>The engine's sounds, and what comes out of its pipe.</summary>
    public void AddEngine(vehicleController.engineParts parts, int beats, Vector3 pipe)
    {
        parts.COM = CentreOfMass;
        parts.engineClip = VehicleSounds.Engine(beats);
        parts.engineStartClip = VehicleSounds.Start;
        parts.engineEndClip = VehicleSounds.Stop;
        parts.hornClip = VehicleSounds.Horn;
        parts.crashClips = VehicleSounds.Crashes;
        parts.engineAudio = Speaker("Engine");
        parts.engineStartAudio = Speaker("Starter");
        parts.hornAudio = horn = Speaker("Horn");
        parts.crashAudio = Speaker("Crash");
        if (parts is wheeledVehicleController.wheeledParts wheeled)
        {
            wheeled.skidClip = VehicleSounds.Skid;
            wheeled.skidAudio = Speaker("Tyres");
            wheeled.gearShiftingSound = Speaker("Gears");
        }

        var exhaust = Marks.Put("Exhaust", parts.chassis.Transform, pipe, new(0, 180, 0));
        parts.normalExhaust = [Smoke(exhaust, rate: 9, seconds: 0.7f, size: 0.35f, ShotEffects.Smoke.WithAlpha(0.25f))];
        parts.heavyExhaust = [Smoke(exhaust, rate: 25, seconds: 0.25f, size: 0.4f, ShotEffects.Smoke.WithAlpha(0.15f))];
        parts.boostingParticles = [AddFlame(exhaust, size: 0.4f)];
    }

    /// <summary>It shows while the engine boosts.</summary>
    public static ParticleSystem AddFlame(Transform nozzle, float size)
    {
        var flame = Particles(nozzle, "Spot", rate: 140, seconds: 0.13f, Color.Hex(0xBFE4FF), ShotEffects.Fire);
        flame.StartSpeed = 9;
        flame.Spread = 5;
        flame.StartSize = size;
        flame.EndSize = size * 0.3f;
        flame.InWorldSpace = false;
        flame.Duration = 0.1f;
        return flame;
    }

    public AudioSource Speaker(string name) => new SceneObject(name + " Sound", Body.Transform).AddComponent<AudioSource>();

    public ParticleSystem TyreSmoke(Vector3 wheel) =>
        Smoke(Marks.Put("Tyre Smoke", Body.Transform, wheel with { Y = 0.12f }, new(-90, 0, 0)),
            rate: 30, seconds: 0.7f, size: 1.3f, ShotEffects.Smoke.WithAlpha(0.35f));

    skidsManager AddSkidMarks()
    {
        var skids = new SceneObject("Skid Marks", Root.Transform).AddComponent<skidsManager>();
        skids.maxMarks = 500;
        skids.markWidth = 0.22f;
        skids.originalMesh = Figures.Show("Marks", skids.Transform, null, Paint.Material(Color.White.WithAlpha(0.7f), "Transparent"));
        skids.originalMesh.GetComponent<MeshRenderer>().CastsShadow = false;
        Hub.vehiclePartsToIgnore.Add(skids.originalMesh);
        return skids;
    }

    /// <summary>It burns there when it is nearly done for. Then the pieces fly, the first of them charred.</summary>
    public void AddEnd(Vector3 fireAt, params Transform[] pieces)
    {
        var hearth = Marks.Put("Fire", pieces[0], fireAt, new(-90, 0, 0));
        AddFire(hearth);
        Hub.damageParticles = hearth.SceneObject;
        Hub.healthPercentageDamageParticles = 25;
        Body.AddComponent<Perils>().Hub = Hub;

        Hub.destroyedParticles = Explosion.Effect(BlastRadius / 2);
        Hub.defaultShaderName = "Transparent";
        Hub.timeToFadePieces = 6;
        Hub.setCollidersOnAllVehicleMeshParts = false;
        Hub.useCustomVehiclePartsToDestroy = true;
        Hub.useEventOnCustomVehicleParts = true;
        Hub.customVehiclePartsExplosionForce = 6;
        Hub.customVehiclePartsExplosionForceMode = ForceMode.VelocityChange;
        Hub.customVehiclePartsListToDestroy =
            [.. pieces.Select(static piece =>
                new vehicleHUDManager.vehiclePartInfo { vehiclePartGameObject = piece.SceneObject, addCollider = true })];
        Hub.eventOnCustomVehicleParts.Bind(pieces[0].GetComponent<MeshRenderer>(), static panels => panels.Material.Color = Soot);

        Seats.useExplosionForceWhenDestroyed = Seats.useLayerMask = true;
        Seats.explosionRadius = BlastRadius;
        Seats.explosionDamage = 60;
        Seats.explosionForce = Explosion.Push;
        Seats.forceMode = ForceMode.Impulse; // of so much for each kilogram
        Seats.layer = Masks.Targets;
    }

    /// <summary>Flames and smoke along the hearth's forward, not lit yet.</summary>
    public static ParticleSystem[] AddFire(Transform hearth)
    {
        var fire = Particles(hearth, "Spot", rate: 45, seconds: 0.5f, Color.Hex(0xFFD36A), Color.Hex(0xE8501E));
        fire.StartSpeed = 2.2f;
        fire.StartSize = 0.4f;
        fire.EndSize = 0.2f;
        fire.Radius = 0.3f;
        var smoke = Smoke(hearth, rate: 12, seconds: 1.6f, size: 1.8f, Soot.WithAlpha(0.5f));
        smoke.StartSpeed = 2.5f;
        return [fire, smoke];
    }

    static ParticleSystem Smoke(Transform parent, float rate, float seconds, float size, Color color)
    {
        var smoke = Particles(parent, "Smoke", rate, seconds, color, color);
        smoke.StartSpeed = 0.9f;
        smoke.StartSize = size / 4;
        smoke.EndSize = size;
        return smoke;
    }

    static ParticleSystem Particles(Transform parent, string shader, float rate, float seconds, Color from, Color to)
    {
        var particles = new SceneObject(shader, parent).AddComponent<ParticleSystem>();
        particles.PlayOnStart = false;
        particles.Rate = rate;
        particles.Lifetime = seconds;
        (particles.StartColor, particles.EndColor) = (from, to.WithAlpha(0));
        particles.SharedMaterial = Paint.Material(Color.White, shader);
        particles.CastsShadow = false;
        return particles;
    }
}
