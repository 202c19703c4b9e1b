namespace Game.Museum;

/// <summary>
/// The way across the Well: a gliding platform, a slab that turns over, two that fall, and a pad at the bottom for whoever fell too.
/// </summary>
static class WellCrossing
{
    const float Level = Room.Upstairs, Bottom = -8, Thick = 0.25f;

    static readonly Color calm = Color.Hex(0x57B8F2), alarm = Color.Hex(0xF0A430);

    public static void AddTo(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Well);
        site.Box("Far Ledge", new(-5.9f, Level - 0.4f, -9.1f), new(7.7f, 0.4f, 3.3f), Paint.Steel);
        site.Spot("Upper Ledge", new(7.8f, Level, 2.4f), -90);
        site.Spot("Far Ledge", new(-6, Level, -9), 180);
        AddGlider(site, new(4.85f, Level, 0.4f), new(-6.6f, Level, 0.4f));
        AddTurner(site, new(-6.6f, Level, -2.1f));
        AddFaller(site, new(-6.6f, Level, -4.2f));
        AddFaller(site, new(-6.6f, Level, -6.2f));
        AddPads(site);
        NightSounds.Put(site.Root, new(-4, Bottom + 1, 0), NightSounds.Drip, reach: 26);
    }

    static SceneObject Slab(Site site, string name, Vector3 top, Vector2 size, Color edge)
    {
        var look = new MeshBuilder().In(Paint.Steel).Block(new(0, -Thick, 0), new(size.X, Thick, size.Y));
        foreach (var side in new[] { -1, 1 })
            look.In(edge).Block(new(side * (size.X / 2 - 0.06f), -Thick - 0.01f, 0), new(0.13f, Thick + 0.02f, size.Y + 0.01f))
                .Block(new(0, -Thick - 0.01f, side * (size.Y / 2 - 0.06f)), new(size.X + 0.01f, Thick + 0.02f, 0.13f));
        var slab = Figures.Show(name, site.Root, look.Build("Slab"), Paint.Material(Color.White), top);
        slab.AddComponent<Body>().IsKinematic = true;
        var box = slab.AddComponent<BoxCollider>();
        (box.Centre, box.Size) = (new(0, -Thick / 2, 0), new(size.X, Thick, size.Y));
        return slab;
    }

    static void AddGlider(Site site, params Vector3[] points)
    {
        var slab = Slab(site, "Gliding Platform", points[0], new(2.3f), calm);
        var aboard = slab.AddComponent<BoxCollider>();
        aboard.IsTrigger = true;
        aboard.Notices = Masks.Characters | Masks.LooseThings;
        (aboard.Centre, aboard.Size) = (new(0, 1.1f, 0), new(2.2f, 2.2f, 2.2f));
        var platform = slab.AddComponent<waypointPlatform>();
        platform.wayPoints.AddRange(points.Select(point => Marks.Put("Stop", site.Root, point)));
        platform.repeatWaypoints = true;
        platform.waitTimeBetweenPoints = 2;
        platform.movementSpeed = 2.8f;
        platform.tagToCheckToMove = [Tags.Box];
    }

    /// <summary>It lies still for a while, and then throws off whoever is on it.</summary>
    static void AddTurner(Site site, Vector3 top)
    {
        var slab = Slab(site, "Turning Slab", top, new(2.4f, 1.5f), alarm).AddComponent<rotatingPlatform>();
        slab.rotationAmount = 180;
        slab.rotationAxis = Vector3.Forward;
        slab.rotationSpeed = 0.9f;
        slab.rotationDelay = 2.4f;
    }

    static void AddFaller(Site site, Vector3 top)
    {
        var thing = Slab(site, "Falling Slab", top, new(2.2f, 1.4f), Paint.Lacquer);
        var feet = thing.AddComponent<BoxCollider>();
        feet.IsTrigger = true;
        feet.Notices = Masks.Characters;
        (feet.Centre, feet.Size) = (new(0, 0.15f, 0), new(2.2f, 0.3f, 1.4f));
        var slab = thing.AddComponent<fallingPlatform>();
        slab.fallInTime = true;
        slab.fallDelay = 0.8f;
        slab.keepFallCheckOnFirstContact = true;
        slab.timeToBackInPosition = 1.5f;
        slab.movementSpeed = 6;
        slab.mainRigidbody = slab.GetComponent<Body>();
        slab.mainRigidbody.Mass = 40;
    }

    static void AddPads(Site site)
    {
        var (sender, receiver) = (Pad("Bottom Pad", new(-5, Bottom, -3), calm), Pad("Upper Pad", new(8, Level, 5.3f), Paint.Steel));
        sender.platformToMove = receiver.Transform;
        receiver.teleportEnabled = false;
        receiver.setObjectRotation = true;
        receiver.objectRotationTransform = receiver.Transform;
        receiver.adjustPlayerCameraRotationIfPlayerTeleported = true;
        var arrival = NightSounds.Put(receiver.Transform, Vector3.Up, NightSounds.Whisk, reach: 20, plays: false);
        arrival.Loop = false;
        sender.callEventOnTeleport = sender.callEventOnEveryTeleport = true;
        sender.eventOnTeleport.Bind(arrival, static arrival =>
        {
            arrival.Play();
            ZLM_PoolingSystem.Spawn(PowerEffects.Burst(calm), arrival.Transform.Position, Quaternion.Identity);
        });
        receiver.Transform.LocalRotation = Quaternion.Euler(0, 180, 0);
        sender.eventOnTeleport.Bind(Blaze.AddTo(receiver.SceneObject, calm), static blaze => blaze.Flare());
        var glow = Marks.Put("Bottom Lamp", site.Root, new(-4, Bottom + 3.5f, -2)).SceneObject.AddComponent<Light>();
        glow.Color = calm;
        glow.Range = 14;
        glow.Intensity = 1.2f;
        site.Spot("Bottom Of The Well", new(-2, Bottom, -3), -90);

        teleportationPlatform Pad(string name, Vector3 foot, Color color)
        {
            var mesh = new MeshBuilder().In(Paint.Iron).Pillar(Vector3.Zero, 0.95f, 0.05f, 0.9f, 24)
                .In(color).Pillar(new(0, 0.05f, 0), 0.75f, 0.012f, sides: 24)
                .In(Paint.Iron).Pillar(new(0, 0.06f, 0), 0.55f, 0.01f, sides: 24);
            var thing = Figures.Show(name, site.Root, mesh.Build("Pad"), Paint.Material(Color.White), foot);
            thing.Layer = Layers.IgnoreRaycast;
            var space = thing.AddComponent<BoxCollider>();
            space.IsTrigger = true;
            space.Centre = new(0, 0.6f, 0);
            space.Size = new(1.1f, 1.2f, 1.1f);
            space.Notices = Masks.Characters;
            var pad = thing.AddComponent<teleportationPlatform>();
            pad.layermask = Masks.Scenery;
            return pad;
        }
    }
}
