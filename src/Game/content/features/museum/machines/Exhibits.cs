namespace Game.Museum;

/// <summary>What the Great Hall shows: planets that circle overhead, and things with a button that set them going.</summary>
static class Exhibits
{
    public static void AddTo(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Hall);
        AddPlanets(site);
        AddGlobe(site, new(-5, 0, -6));
        AddFlower(site, new(5, 0, -6));
        AddTrain(site, new(-5, 0, 5));
        AddCannon(site, new(5, 0, 5));
        AddPictures(site);
        BeamGallery.AddPointer(site, new(0, 10.9f, -3));

        var watch = new SceneObject("Exhibit Watch", museum.Root).AddComponent<enableOrDisableObjectsOnDistanceSystem>();
        watch.maxDistanceObjectEnabledOnScreen = 32;
        watch.maxDistanceObjectEnableOutOfScreen = 20;
    }

    /// <summary>It is there while somebody could see it. No machine may be: what it does would end with it.</summary>
    static SceneObject Remote(SceneObject thing)
    {
        var keeper = new SceneObject(thing.Name + " Keeper", thing.Transform.Parent).AddComponent<enableOrDisableObjectOnDistanceManager>();
        keeper.mainTransform = thing.Transform;
        return thing;
    }

    static void AddPlanets(Site site)
    {
        var system = new SceneObject("Planets", site.Root);
        system.Transform.LocalPosition = new(0, 7.6f, 0);
        var disc = new MeshBuilder().In(Color.Hex(0xFFD257)).Ball(Vector3.Zero, new(0.8f), 20).Build("Sun");
        var sun = Figures.Show("Sun", system.Transform, disc, Paint.Material(Color.White, "Unlit"));
        var orbits = system.AddComponent<solarSystem>();
        orbits.sun = sun;
        orbits.speed = 2.6f;
        orbits.useDistance = true;
        var glow = sun.AddComponent<Light>();
        glow.Color = Color.Hex(0xFFD9A0);
        glow.Range = 15;
        glow.Intensity = 1.2f;

        var dice = new System.Random(8);
        foreach (var (distance, size, color) in new[] { (1.7f, 0.13f, 0xB8A48A), (2.6f, 0.24f, 0xE0B36A), (3.6f, 0.26f, 0x4F92D6),
            (4.7f, 0.2f, 0xC8553D), (6.2f, 0.6f, 0xD9B48C), (8, 0.48f, 0xE3CF9A) })
        {
            var mesh = new MeshBuilder().In(Color.Hex(color)).Ball(Vector3.Zero, new(size), 16);
            var place = Maths.Yawed(new(0, 0, distance), dice.Next(360));
            var planet = Figures.Show("Planet", system.Transform, mesh.Build("Planet"), Paint.Material(Color.White), place);
            planet.Tag = Tags.Moving;
            if (distance < 8) continue;
            // its ring stays aslant, however it goes round
            var ring = Figures.Show("Ring", planet.Transform, Figures.Ring, Paint.Material(Color.Hex(0xCBB98A)));
            ring.Transform.LocalScale = new(0.95f);
            ring.AddComponent<setFixedRotation>().rotationValue = new(24, 0, 12);
        }
        Remote(system);
    }

    /// <summary>A low table with a button before it.</summary>
    static simpleSwitch Table(Site site, Vector3 foot, string action, string name)
    {
        site.Box("Table", foot, new(1.8f, 0.75f, 1.8f), Paint.Wood * 0.6f);
        site.Box("Table Top", foot + new Vector3(0, 0.75f, 0), new(1.9f, 0.05f, 1.9f), Paint.Iron);
        site.Spot("Before The " + name, foot + new Vector3(-0.25f, 0, -1.7f));
        return Switches.Button(site.Root, foot + new Vector3(0, 0.5f, -0.93f), 180, action, name, Paint.Signal);
    }

    static void AddGlobe(Site site, Vector3 foot)
    {
        var button = Table(site, foot, "Turn", "Globe");
        var look = new MeshBuilder().In(Color.Hex(0x4F92D6)).Ball(Vector3.Zero, new(0.5f), 24);
        var dice = new System.Random(4);
        for (var i = 0; i < 12; i++)
        {
            var way = Vector3.Transform(Vector3.Up, Quaternion.Euler(dice.Next(40, 140), dice.Next(360), 0));
            look.At(way * 0.4f, Maths.FromTo(Vector3.Up, way)).In(Color.Hex(0x7FA85A)).Ball(Vector3.Zero, new(0.22f, 0.115f, 0.16f), 8);
        }
        var globe = Figures.Show("Globe", site.Root, look.Build("Globe"), Paint.Material(Color.White), foot + new Vector3(0, 1.35f, 0));
        var turns = globe.AddComponent<rotateObjectSmoothlySystem>();
        turns.avoidRotationIfAlreadyInProcess = true;
        foreach (var yaw in new[] { 70, 130, 0 })
            turns.objectRotationStateInfoList.Add(new()
            {
                Name = $"By {yaw}", targetEuler = new(0, yaw, 0), rotationSpeed = 3, addRotationToCurrentValues = true,
            });
        button.objectToCallFunctions.Bind(turns, static turns => turns.rotateObjectToRandomRotationState());
        var upright = globe.AddComponent<simpleSetQuaternionRotation>();
        Switches.Button(site.Root, foot + new Vector3(0.5f, 0.5f, -0.93f), 180, "Put Back", "Globe", Paint.Steel)
            .objectToCallFunctions.Bind(upright, static upright => upright.resetRotation());
    }

    /// <summary>It opens for whoever stands before it.</summary>
    static void AddFlower(Site site, Vector3 foot)
    {
        var button = Table(site, foot, "Open", "Flower");
        var look = new MeshBuilder().In(Paint.Lawn * 0.7f).Pillar(new(0, -0.5f, 0), 0.03f, 0.5f)
            .In(Paint.Signal).Ball(Vector3.Zero, new(0.12f));
        for (var i = 0; i < 9; i++)
            look.At(Vector3.Zero, Quaternion.Euler(0, i * 40, 0)).In(i % 2 == 0 ? Color.Hex(0xD86A8E) : Color.Hex(0xEE9DB6))
                .Ball(new(0, 0.05f, 0.3f), new(0.1f, 0.04f, 0.24f), 8);
        var flower = Figures.Show("Flower", site.Root, look.Build("Flower"), Paint.Material(Color.White), foot + new Vector3(0, 1.3f, 0));
        flower.Transform.LocalScale = new(0.35f, 1, 0.35f);
        var petals = flower.AddComponent<setObjectScaleSystem>();
        petals.objectToScale = flower.Transform;
        petals.changeScaleSpeed = 0.25f;
        petals.scaleStateInfoList =
        [
            new() { Name = "Open", objectScale = new(1.3f, 1, 1.3f) }, new() { Name = "Closed", objectScale = new(0.35f, 1, 0.35f) },
        ];
        petals.scaleStateInfoList[0].eventOnStopChangeScale.Bind(petals, static petals => petals.setScaleState("Closed"));
        button.objectToCallFunctions.Bind(petals, static petals => petals.setScaleState("Open"));
    }

    /// <summary>Its carriages are coupled, and it runs to the other end of the table.</summary>
    static void AddTrain(Site site, Vector3 foot)
    {
        var button = Table(site, foot, "Start", "Train");
        site.Box("Track", foot + new Vector3(0, 0.8f, 0), new(1.8f, 0.02f, 0.16f), Paint.Steel, solid: false);
        var engine = Car(-0.7f, Paint.Lacquer, chimney: true);
        var coupling = engine.AddComponent<setObjectParentSystem>();
        coupling.parentTransform = engine.Transform;
        coupling.childList = [Car(-0.98f, Paint.Awnings[1], chimney: false).Transform];

        var ride = engine.AddComponent<simpleMoveObjectSystem>();
        ride.objectToMove = engine.Transform;
        ride.movementSpeed = 0.25f;
        var shuttle = engine.AddComponent<Shuttle>();
        shuttle.Ride = ride;
        shuttle.Coupling = coupling;
        shuttle.Ends = [.. new[] { 0.8f, -0.62f }.Select(x => Marks.Put("Station", site.Root, foot + new Vector3(x, 0.82f, 0)))];
        button.objectToCallFunctions.Bind(shuttle, static shuttle => shuttle.Go());

        SceneObject Car(float x, Color color, bool chimney)
        {
            var look = new MeshBuilder().In(color).Block(new(0, 0.03f, 0), new(0.24f, 0.13f, 0.12f)).In(Paint.Iron)
                .Block(new(0, 0, 0), new(0.26f, 0.04f, 0.1f));
            if (chimney) look.Pillar(new(0.07f, 0.16f, 0), 0.02f, 0.08f, 0.03f);
            var place = foot + new Vector3(x, 0.82f, 0);
            return Figures.Show("Toy Train", site.Root, look.Build("Toy Train"), Paint.Material(Color.White), place);
        }
    }

    sealed class Shuttle : Component
    {
        public simpleMoveObjectSystem Ride;
        public setObjectParentSystem Coupling;
        public Transform[] Ends = [];

        int next;

        public void Go()
        {
            Coupling.setObjectsParent();
            Ride.targetPositionTransform = Ends[next];
            next = 1 - next;
            Ride.activateMovement();
        }
    }

    /// <summary>A heap of balls, and a charge below it. They roll back by themselves.</summary>
    static void AddCannon(Site site, Vector3 foot)
    {
        var button = Table(site, foot, "Set off", "Powder");
        foreach (var side in new[] { -1, 1 })
        {
            site.Box("Table Rim", foot + new Vector3(side * 0.92f, 0.8f, 0), new(0.05f, 0.12f, 1.9f), Paint.Iron);
            site.Box("Table Rim", foot + new Vector3(0, 0.8f, side * 0.92f), new(1.8f, 0.12f, 0.05f), Paint.Iron);
        }
        var blast = new SceneObject("Powder", site.Root).AddComponent<setRigidbodyStateSystem>();
        blast.Transform.LocalPosition = foot + new Vector3(0, 0.72f, 0);
        blast.forceAmount = 2.4f;
        blast.explosionRadius = 2;
        blast.explosioUpwardAmount = 0.8f;
        blast.forceMode = ForceMode.Impulse;
        var mesh = new MeshBuilder().In(Paint.Iron * 1.3f).Ball(Vector3.Zero, new(0.11f), 14).Build("Cannon Ball");
        for (var i = 0; i < 9; i++)
        {
            var ball = Figures.Show("Cannon Ball", site.Root, mesh, Paint.Material(Color.White),
                foot + new Vector3((i % 3 - 1) * 0.25f, 0.93f, (i / 3 - 1) * 0.25f));
            ball.Layer = GameLayers.LooseThings;
            ball.AddComponent<SphereCollider>().Radius = 0.11f;
            var body = ball.AddComponent<Body>();
            body.Mass = 1;
            body.AngularDrag = 1.5f;
            body.IsKinematic = true;
            blast.rigidbodyList.Add(ball);
        }
        button.objectToCallFunctions.Bind(blast, static blast => blast.addExplosiveForce(blast.Transform));
    }

    /// <summary>Each finds its own place on the wall before it.</summary>
    static void AddPictures(Site site)
    {
        for (var i = 0; i < 8; i++)
        {
            var (side, along) = (i % 2 == 0 ? 1 : 3, -9 + i / 2 * 6f);
            if (side == 1 && along is > -8 and < 0) continue; // the guardroom's door
            var look = new MeshBuilder().At(Vector3.Zero, 180);
            Paintings.Hang(look, (Motif)i, Vector2.Zero, new(1.9f, 1.3f));
            var picture = Figures.Show("Picture", site.Root, look.Build("Picture"), Paint.Material(Color.White),
                Rooms.Hall.At(side, along, away: 1, up: 2.6f));
            var hook = picture.AddComponent<simpleRaycastPlacementDetector>();
            hook.raycastLayermask = Masks.Scenery;
            hook.mainTransform = picture.Transform;
            hook.raycastDirection = Marks.Put("Nail", site.Root, picture.Transform.LocalPosition, new(0, side * 90, 0));
            picture.AddComponent<Hangs>().Hook = hook;
        }
    }

    sealed class Hangs : Component
    {
        public simpleRaycastPlacementDetector Hook;

        protected override void OnStart() => Hook.activePlacement();
    }
}
