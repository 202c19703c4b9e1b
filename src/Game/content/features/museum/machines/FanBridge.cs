/*
 * Builds the chasm crossing in two linked halves: AddFan makes the fan, its visible air and the
 * wind zone, and AddStatue then ties a sliding statue to that fan. ZoneDoor hands whoever enters
 * the zone to the wind component, which pushes them along the hub's forward until they leave. When
 * the statue connects at the end of its rail, the rail's event calls BeBlocked, which pauses the
 * force and shortens the air. The fan must exist first, since that event is bound to it.
 */
namespace Game.Museum;

/// <summary>
/// A narrow bridge over the chasm, and a fan that blows whoever walks on it into the depth, until a statue has been pushed before it.
/// </summary>
sealed class FanBridge : Component
{
    /// <summary>
    /// Fan (z 11.3), rail (8.2) and bridge (4) share the line x = PitX, so a statue slid to PitX
    /// stands between the fan and the bridge.
    /// </summary>
    const float BridgeZ = 4, RailZ = 8.2f, PitX = -6, FanZ = 11.3f, Depth = -3;

    public addForceToObjectSystem Wind;
    public ParticleSystem Air;
    public rotateObjects Blades;

    public static void AddTo(Site site)
    {
        site.Box("Bridge", new(PitX, -0.2f, BridgeZ), new(5.4f, 0.2f, 1.5f), Paint.Steel);
        foreach (var side in new[] { -1, 1 })
            site.Box("Bridge Edge", new(PitX, 0, BridgeZ + side * 0.7f), new(5.2f, 0.05f, 0.08f), Paint.Signal, solid: false);
        // a way back up for those who fell
        Stairs.Flight(site, new(PitX - 0.7f, Depth, 2.5f), new(1.6f, -Depth, 4.3f), 180);
        // The flight starts at z 2.5 and runs 4.3 back to -1.8; the landing, 1.2 deep around -2.4,
        // begins exactly there. Move one and the other must follow, or a gap opens.
        Stairs.Landing(site, new(PitX + 0.4f, 0, -2.4f), new(4.2f, 1.2f));

        var fan = AddFan(site);
        AddStatue(site, fan);
        site.Spot("Before The Bridge", new(-2.4f, 0, BridgeZ), -90);
        InfoPanel.Desk(site, new(1.6f, 0, 6.6f), 0, "Statue",
            "The fan blows everybody off the bridge. [Grab Object] takes hold of the statue from the side: it slides to where you look.");
    }

    static FanBridge AddFan(Site site)
    {
        // The half turn points the hub's forward at the bridge. The air inherits it as a child,
        // and the wind reads it through forceDirection.
        var hub = Marks.Put("Fan", site.Root, new(PitX, 1.5f, FanZ), new(0, 180, 0));
        var frame = new MeshBuilder().In(Paint.Iron);
        foreach (var side in new[] { -1, 1 })
            frame.Block(new(side * 1.65f, -1.75f, 0), new(0.2f, 3.5f, 0.7f)).Block(new(0, side * 1.65f - 0.1f, 0), new(3.4f, 0.2f, 0.7f));
        Figures.Show("Fan Frame", hub, frame.Build("Fan Frame"), Paint.Material(Color.White));
        var blades = new MeshBuilder();
        // The right-hand turn applies first: each blade is twisted 28 degrees about its own
        // length, then swung round the hub by a multiple of 72.
        for (var i = 0; i < 5; i++)
            blades.At(Vector3.Zero, Quaternion.Euler(0, 0, i * 72) * Quaternion.Euler(0, 28, 0)).In(i == 0 ? Paint.Signal : Paint.Steel)
                .Block(new(0, 0.15f, 0), new(0.55f, 1.35f, 0.04f));
        blades.At(Vector3.Zero, Quaternion.Euler(90, 0, 0)).In(Paint.Iron).Pillar(new(0, -0.15f, 0), 0.2f, 0.3f);
        var wheel = Figures.Show("Fan Blades", hub, blades.Build("Fan Blades"), Paint.Material(Color.White))
            .AddComponent<rotateObjects>();
        wheel.direccion = new(0, 0, 700);

        var fan = hub.SceneObject.AddComponent<FanBridge>();
        fan.Blades = wheel;
        var air = fan.Air = new SceneObject("Air", hub).AddComponent<ParticleSystem>();
        air.SharedMaterial = new(Color.White, "Smoke");
        air.Rate = 26;
        air.Radius = 1.2f;
        air.StartSpeed = 11;
        air.Spread = 3;
        // At speed 11 a puff lives long enough to travel about 9.9, from z 11.3 past the bridge at
        // 4.
        air.Lifetime = 0.9f;
        (air.StartSize, air.EndSize) = (0.25f, 0.9f);
        (air.StartColor, air.EndColor) = (Color.White.WithAlpha(0.22f), Color.White.WithAlpha(0));

        var zone = Triggers.ForPeople("Wind Zone", site.Root, new(5, 4, 10));
        zone.Transform.LocalPosition = new(PitX, 0, 6);
        var wind = fan.Wind = zone.AddComponent<addForceToObjectSystem>();
        wind.addForceInUpdate = true;
        wind.forceDirection = hub;
        wind.forceAmountCharacters = 100;
        // As an acceleration, the push is the same for light and heavy characters.
        wind.forceModeCharacters = ForceMode.Acceleration;
        zone.AddComponent<ZoneDoor>().Wind = wind;
        return fan;
    }

    static void AddStatue(Site site, FanBridge fan)
    {
        const float start = -1.6f, end = PitX;
        // Length 4.4 + 2.4 = 6.8 around x -4.1, so the rails run from -7.5 to -0.7.
        var rails = new Vector3(start - end + 2.4f, 0.09f, 0.09f);
        foreach (var side in new[] { -1, 1 })
            site.Box("Rail", new((start + end) / 2 - 0.3f, -0.03f, RailZ + side * 0.45f), rails, Paint.Steel, solid: false);
        var look = new MeshBuilder().In(Paint.Iron).Block(new(0, 0.05f, 0), new(1.3f, 0.2f, 2.2f))
            .In(Paint.Stone[1]).Block(new(0, 0.25f, 0), new(1, 0.7f, 1.9f), 0.92f).Block(new(0, 0.95f, 0), new(0.55f, 1.3f, 1.1f), 0.85f)
            .Ball(new(0, 2.55f, 0), new(0.33f, 0.4f, 0.33f)).Ball(new(0, 2.1f, 0), new(0.4f, 0.35f, 0.75f));
        foreach (var side in new[] { -1, 1 }) look.Ball(new(0, 1.7f, side * 0.72f), new(0.2f, 0.55f, 0.2f));
        var statue = Figures.Show("Statue", site.Root, look.Build("Statue"), Paint.Material(Color.White), new(start, 0, RailZ));
        statue.Transform.LocalRotation = Quaternion.Euler(0, -90, 0);
        var bulk = statue.AddComponent<BoxCollider>();
        (bulk.Centre, bulk.Size) = (new(0, 1.4f, 0), new(1.3f, 2.8f, 2.1f));
        // HandHold offers the statue to the hands only while it has this tag.
        statue.Tag = Tags.Box;
        HandHold.AddTo(statue, new(6.4f, 3, 6.4f));

        var rail = statue.AddComponent<railMechanism>();
        rail.objectOnRail = statue.Transform;
        rail.displaceRailSpeed = 1.6f;
        rail.initialPositionTransform = Marks.Put("Rail Start", site.Root, new(start, 0, RailZ));
        rail.finalPosition = Marks.Put("Rail End", site.Root, new(end, 0, RailZ));
        rail.eventOnMechanismConnected.Bind(fan, static fan => fan.BeBlocked());
        // Restoring moves the statue to the end mark before engaged() is called, so the rail
        // engages with it already in place.
        Memory.Keep(rail, "Statue", static rail => rail.activated, static rail =>
        {
            rail.objectOnRail.Position = rail.finalPosition.Position;
            rail.engaged();
        });
        site.Spot("Before The Statue", new(start, 0, RailZ - 2.6f));
    }

    /// <summary>It still turns, but its air goes nowhere.</summary>
    void BeBlocked()
    {
        Wind.setPauseUpdateForcesState(true);
        // Now a puff gets only 11 * 0.25 = 2.75 far, to about z 8.55, where the statue stands.
        Air.Lifetime = 0.25f;
        Air.Spread = 40;
        Blades.setNewRotationSpeed(0.3f);
    }

    sealed class ZoneDoor : Component
    {
        public addForceToObjectSystem Wind;

        protected override void OnTriggerEnter(Collider other) => Wind.addNewObject(other.SceneObject);
        protected override void OnTriggerExit(Collider other) => Wind.removeObject(other.SceneObject);
    }
}
