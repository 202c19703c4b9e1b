namespace Game.Museum;

/// <summary>The cloakroom's drawers, a machine that sells drinks to nobody at night, and coats that one brushes through.</summary>
static class Cloaks
{
    static readonly Vector3 drawer = new(0.86f, 0.34f, 0.5f);

    static AudioClip slide;

    static AudioClip Slide => slide ? slide : slide = Synth.Make("Drawer", 0.35f, static time =>
        Synth.Noise(time * 900) * Synth.Swell(time, 0.35f, 0.05f, 0.2f), 0.3f);

    public static void AddTo(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Cloakroom);
        AddDrawers(site);
        AddDrinks(site);
        AddCoats(site);
    }

    static void AddDrawers(Site site)
    {
        // along the western wall; forward is into the room
        var chest = Marks.Put("Chest Of Drawers", site.Root, Rooms.Cloakroom.At(3, along: 2, away: 0.34f), new(0, Room.Facing(3), 0));
        var look = new MeshBuilder().In(Paint.Wood * 0.7f).Block(new(0, 0.86f, 0), new(2.9f, 0.06f, 0.62f)).Block(new(0, 0, 0),
            new(2.8f, 0.44f, 0.56f)).Block(new(0, 0.44f, -0.27f), new(2.8f, 0.42f, 0.02f));
        for (var i = 0; i < 4; i++) look.Block(new(-1.38f + i * 0.92f, 0.44f, 0), new(0.04f, 0.42f, 0.56f));
        Figures.Show("Sideboard", chest, look.Build("Sideboard"), Paint.Material(Color.White));
        var bulk = chest.SceneObject.AddComponent<BoxCollider>();
        (bulk.Centre, bulk.Size) = (new(0, 0.22f, 0), new(2.9f, 0.44f, 0.62f));

        var closet = chest.SceneObject.AddComponent<closetSystem>();
        closet.openType = closetSystem.doorOpenType.translate;
        closet.useSounds = true;
        foreach (var (i, thing) in new[] { Supplies.Bandage, CloakroomThings.Bulb, Supplies.Drink }.Index())
            AddDrawer(site, closet, new((i - 1) * 0.92f, 0.46f, 0.02f), thing);
        Memory.Keep(closet, "Drawers", static closet => closet.closetDoorList.Select(static drawer => IsEmpty(drawer) ? 1f : 0),
            static (closet, emptied) =>
            {
                foreach (var (drawer, isEmpty) in closet.closetDoorList.Zip(emptied))
                    if (isEmpty > 0) drawer.objectToSpawInfoList.Clear();
            }, after: 0);
        site.Spot("Before The Drawers", Rooms.Cloakroom.At(3, along: 2, away: 1.5f), -90);
    }

    /// <summary>What is in one is made when it is opened for the first time.</summary>
    internal static bool IsEmpty(closetSystem.closetDoorInfo drawer) => drawer.objectToSpawInfoList.Count == 0 ||
        drawer.objectsInsideSpawned && !drawer.objectsInDoor.Exists(static thing => thing);

    static void AddDrawer(Site site, closetSystem closet, Vector3 place, string content)
    {
        var look = new MeshBuilder().In(Paint.Wood).Block(new(0, 0, drawer.Z / 2), new(drawer.X, drawer.Y, 0.03f))
            .Block(new(0, 0.02f, 0), new(drawer.X - 0.04f, 0.02f, drawer.Z)).In(Paint.Wood * 0.8f);
        foreach (var side in new[] { -1, 1 }) look.Block(new(side * (drawer.X / 2 - 0.03f), 0.02f, 0), new(0.02f, 0.2f, drawer.Z));
        look.In(Paint.Signal).Block(new(0, drawer.Y * 0.55f, drawer.Z / 2 + 0.03f), new(0.2f, 0.03f, 0.03f));
        var thing = Figures.Show("Drawer", closet.Transform, look.Build("Drawer"), Paint.Material(Color.White), place);
        thing.AddComponent<Body>().IsKinematic = true;
        var bulk = thing.AddComponent<BoxCollider>();
        (bulk.Centre, bulk.Size) = (new(0, drawer.Y / 2, drawer.Z / 2), new(drawer.X, drawer.Y, 0.04f));

        var door = closet.addNewDoor();
        door.Name = content;
        door.doorTransform = thing.Transform;
        door.openSpeed = 1.3f;
        door.closed = true;
        door.onlyOneDoor = true;
        door.openedPosition = Marks.Put("Opened", closet.Transform, place + new Vector3(0, 0, 0.4f));
        (door.openSound, door.closeSound) = (Slide, Slide);
        thing.AddComponent<AudioSource>().MaxDistance = 12;

        // made when the drawer is opened for the first time
        var inside = Pickups.Lay(site, content, default);
        inside.SetActive(false);
        door.spawnObjectsInsideAtStart = true;
        door.objectToSpawInfoList.Add(new()
        {
            objectToSpawn = inside, positionToSpawn = Marks.Put("Inside", thing.Transform, new(0, 0.16f, 0.02f)),
        });

        // farther from its user than what lies in it, which is to be taken first
        var handle = Marks.Put("Drawer Handle", thing.Transform, new(0, drawer.Y / 2, -0.2f)).SceneObject;
        var use = Usable.AddTo(handle, "Open", "Drawer", reach: 1.25f);
        use.Prompt.secondaryDeviceAction = "Close";
        use.Used.Bind(closet, static (closet, user) => closet.setCurrentPlayer(user));
        use.Used.Bind(closet, thing.Transform, static (closet, drawer) => closet.changeDoorOpenCloseState(drawer));
    }

    static void AddDrinks(Site site)
    {
        var place = Rooms.Cloakroom.At(0, along: -1.6f, away: 0.42f);
        var thing = new SceneObject("Drinks Machine", site.Root);
        thing.Transform.SetLocalPositionAndRotation(place, Quaternion.Euler(0, Room.Facing(0), 0));
        var look = new MeshBuilder().In(Paint.Awnings[1]).Block(Vector3.Zero, new(1.05f, 2, 0.75f))
            .In(Color.Hex(0xBFE9F2)).Block(new(-0.12f, 0.95f, 0.37f), new(0.7f, 0.85f, 0.02f))
            .In(Paint.Iron).Block(new(0, 0.42f, 0.36f), new(0.7f, 0.34f, 0.05f));
        for (var i = 0; i < 8; i++)
            look.In(Paint.Cars[i % 5]).Pillar(new(-0.36f + i % 4 * 0.16f, 1.05f + i / 4 * 0.4f, 0.41f), 0.05f, 0.18f);
        Figures.Show("Machine", thing.Transform, look.Build("Drinks Machine"), Paint.Material(Color.White));
        var bulk = thing.AddComponent<BoxCollider>();
        (bulk.Centre, bulk.Size) = (new(0, 1, 0), new(1.05f, 2, 0.75f));

        var flap = new MeshBuilder().In(Paint.Steel).Block(new(0, -0.26f, 0), new(0.62f, 0.26f, 0.02f)).Build("Flap");
        Figures.Show("Flap", thing.Transform, flap, Paint.Material(Color.White), new(0, 0.72f, 0.4f));
        var swing = thing.AddComponent<ClipPlayer>();
        swing.Clips.Add(new AnimationClip("flap", 0.7f).Turn("Flap", (0, default), (0.25f, new(-65, 0, 0)), (0.7f, default)));

        var prompt = Usable.Around(thing, "Take", "Drink");
        var device = prompt.SceneObject.AddComponent<electronicDevice>();
        device.useOnlyForTrigger = true;
        // what it hands out leaves it through this
        var mouth = Site.Space("Mouth", thing.Transform, new(0, 0.6f, 0.6f), new(0.8f, 0.8f, 0.5f));
        var drinks = mouth.AddComponent<objectDistributorSystem>();
        drinks.objectToSpawn = Pickups.Named(Supplies.Drink);
        drinks.useSpawnLimit = true;
        drinks.spawnLimit = 6;
        drinks.useUnitsText = true;
        drinks.positionToSpawn = Marks.Put("Output", thing.Transform, new(0, 0.62f, 0.55f));
        drinks.mainAnimation = swing;
        drinks.animationName = "flap";
        drinks.mainCollider = prompt.GetComponent<Collider>();
        drinks.electronicDeviceManager = device;
        drinks.unitsText = site.Letters("", place + new Vector3(0.4f, 1.25f, -0.4f), 180, 0.16f, Color.White);
        drinks.eventOnOpenDistributor.Bind(swing, static swing => swing.Play("flap"));
        drinks.eventOnCloseDistributor.Bind(swing, static swing => swing.Play("flap"));
        device.functionToUseDevice.Bind(drinks, static drinks => drinks.spawnObject());
        Memory.Keep(drinks, thing.Name, static drinks => [drinks.currentUnitsAmount], static (drinks, left) =>
        {
            drinks.currentUnitsAmount = (int)left[0];
            drinks.unitsText.Text = drinks.currentUnitsAmount.ToString();
        });
        site.Spot("Before The Drinks", Rooms.Cloakroom.At(0, along: -1.6f, away: 1.7f));
    }

    /// <summary>They are felt once, and then give way.</summary>
    static void AddCoats(Site site)
    {
        var rail = Rooms.Cloakroom.At(0, along: 1.6f, away: 0.9f);
        site.Box("Coat Rail", rail + new Vector3(0, 1.9f, 0), new(3, 0.05f, 0.05f), Paint.Steel);
        foreach (var side in new[] { -1, 1 })
            site.Box("Rail Post", rail + new Vector3(side * 1.5f, 0, 0), new(0.06f, 1.95f, 0.06f), Paint.Steel);
        for (var i = 0; i < 6; i++)
        {
            var color = Paint.Cars[i % Paint.Cars.Length] * 0.6f;
            var look = new MeshBuilder().In(color).Block(new(0, -1.2f, 0), new(0.12f, 1.15f, 0.5f), new Vector2(0.8f, 0.85f))
                .In(Paint.Iron).Block(new(0, -0.06f, 0), new(0.015f, 0.1f, 0.015f));
            var hook = rail + new Vector3(-1.2f + i * 0.48f, 1.9f, 0);
            var coat = Figures.Show("Coat", site.Root, look.Build("Coat"), Paint.Material(Color.White), hook);
            var cloth = coat.AddComponent<BoxCollider>();
            (cloth.Centre, cloth.Size) = (new(0, -0.65f, 0), new(0.1f, 1.1f, 0.45f));
            coat.AddComponent<Body>().IsKinematic = true;
            coat.AddComponent<ignoreCollisionHelper>().layerToIgnore = Masks.Characters;
        }
    }
}
