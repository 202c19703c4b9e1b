/*
 * Lays out a corner of the Lab where grabbing can be tried: crates to throw, cells for two
 * sockets, a block to push onto a goal, and the gravity gun on a stand. AddTo builds it all under
 * one Site, so places are relative to the bay. Sockets and goal share Socket and AddLamp, and
 * their events light the lamps. The heavy block must be made before AddGoal, which looks it up by
 * name.
 */
namespace Game.Content;

/// <summary>The south-east of the Lab: things to carry, throw, drag and put in their place, and the gravity gun.</summary>
public static class LoadingBay
{
    static readonly AudioClip click = ShotSounds.Ring("Socket", pitch: 880, seconds: 0.4f);

    public static void AddTo(Site lab)
    {
        var site = new Site("Loading Bay", new(16, 0, -17), lab.Root);
        site.Floor(new(-0.8f, 0, -0.2f), new(14, 8.4f), Paint.Lino);
        site.Floor(new(3, 0, 9.8f), new(3.4f, 7.6f), Paint.Lino);
        AddCrates(site);
        AddSockets(site);

        HeavyBlock.AddTo(site, new(3, 0, 8));
        site.Spot("Before The Heavy Block", new(3, 0, 6.6f));
        AddGoal(site, new(3, 0, 12.5f));
        InfoPanel.At(site, new(5, 0, 7), "Dragging",
            "[Activate Device] takes hold of the block, and lets go. Push it onto the yellow square.", reach: 2);

        var stand = site.Box("Gun Stand", new(-7, 0, -3.5f), new(0.8f, 1, 0.5f), Paint.Steel).Transform;
        var gun = new SceneObject("Gravity Gun On Stand", site.Root);
        gun.Transform.SetLocalPositionAndRotation(stand.LocalPosition + Vector3.Up * 0.65f, Quaternion.Euler(0, 90, 0));
        // The stand knows the gun by its name alone, taken from the Gun so that the two cannot
        // drift apart.
        Pickups.Stock(gun, GravityGun.Gun.Name);
        site.Spot("Before The Gravity Gun", new(-7, 0, -2.5f), yaw: 180);
        InfoPanel.At(site, new(-8.6f, 0, -3.5f), "Gravity Gun",
            "[Weapons/Fire] pulls a thing; hold it and let go to throw. [Weapons/Reload] makes the thing fall where you look. " +
            "With nothing held, holding [Weapons/Reload] draws in all that lies around.", reach: 2);
    }

    static void AddCrates(Site site)
    {
        // Rows of three by whole-number division: crates 0 to 2 stand at z -2, and 3 and 4 behind
        // them at -3.5. Crate 4, for instance, has 4 % 3 = 1 and 4 / 3 = 1, so it is at x -1.5, z
        // -3.5.
        for (var i = 0; i < 5; i++) Loads.Crate(site, new(-3 + i % 3 * 1.5f, 0, -2 - i / 3 * 1.5f));
        site.Spot("Before The Crates", new(-3, 0, -1.1f), yaw: 180);
        InfoPanel.At(site, new(-4.5f, 0, -1), "Carry and throw",
            "[Grab Object] picks up and puts down; hold it to throw. The button calls a thug to throw at. " +
            "The gems give you Telekinesis and Gather: choose them with [Ability Wheel].", reach: 1.6f);

        var entrance = site.Spot("Thug's Entrance", new(-3, 0, 9)).Transform;
        // Each press spawns a thug where the entrance is at that moment.
        Figures.Button(site, new(-5, 0, 1), Theme.Danger, "Call", "Thug")
            .Bind(entrance, static (entrance, _) => Enemies.Thug.Spawn(entrance.Position));
        site.Spot("Before The Thug Button", new(-5, 0, 0));
        site.Spot("Throwing Line", new(-3, 0, 2));
    }

    static void AddSockets(Site site)
    {
        InfoPanel.At(site, new(5.3f, 0, -1.5f), "Sockets", "Carry a power cell to each socket, and its lamp comes on.", reach: 2);
        site.Spot("Before The Cells", new(2.5f, 0, -2.6f), yaw: 180);
        foreach (var x in new[] { 2.5f, 4.5f })
        {
            Loads.Cell(site, new(x, 0, -3.5f));
            site.Box("Pedestal", new(x, 0, 2), new(0.5f, 0.7f, 0.5f), Paint.Steel);
            // The pedestal is 0.7 high and a cell 0.5, so its middle belongs at 0.7 + 0.25 = 0.95
            // for it to stand on top.
            var socket = Socket<putObjectSystem>(site, new(x, 0.95f, 2), new(0.9f));
            // The same name that Loads.Cell writes on its cells, so either cell fits either
            // socket, and a crate, which has no such name, fits neither.
            socket.objectNameToPlace = Loads.CellName;
            socket.updateTriggerStateAfterWait = true;
            socket.useSoundEffectOnObjectPlaced = socket.useSoundEffectOnObjectRemoved = true;
            socket.soundEffectOnObjectPlaced = socket.soundEffectOnObjectRemoved = click;
            socket.mainAudioSource = socket.SceneObject.AddComponent<AudioSource>();
            // AddLamp binds the lighting; going dark is bound here, because a cell can be taken
            // out again, while the block stays in its goal.
            socket.objectRemovedEvent.Bind(AddLamp(site, socket, new(x, 0, 2.6f)), static lamp => lamp.Enabled = false);
        }
    }

    static void AddGoal(Site site, Vector3 foot)
    {
        site.Box("Square", foot, new(1.6f, 0.02f, 1.6f), Paint.Signal, solid: false);
        // Found by the name that HeavyBlock.AddTo gives it; if either name changes, the goal loses
        // its block.
        var block = site.Root.FindChild("Heavy Block");
        // The block's origin is its middle, so the goal takes its height, 0.65, from the block and
        // not from the floor.
        var goal = Socket<placeObjectSystem>(site, foot with { Y = block.LocalPosition.Y }, Vector3.One);
        goal.Name = "Block Goal";
        // This one object is wanted, not anything of a certain name as in the cell sockets.
        goal.objectToPlace = block.SceneObject;
        goal.usePositionLimit = true;
        goal.maxPositionDistance = 0.6f;
        // On arrival the hero is made to let go and the block is fixed, so it cannot be dragged
        // off again.
        goal.objectPlacedEvent.Bind(block.GetComponent<HeavyBlock>(), static block => block.Settle());
        AddLamp(site, goal, foot + new Vector3(1.3f, 0, 0));
    }

    /// <summary>
    /// The space is made without an offset and then moved, so the socket's own origin is the seat.
    /// </summary>
    static T Socket<T>(Site site, Vector3 seat, Vector3 size) where T : objectSocket, new()
    {
        var socket = Site.Space("Socket", site.Root, default, size).AddComponent<T>();
        socket.Transform.LocalPosition = seat;
        socket.placeObjectPositionSpeed = 0.6f;
        return socket;
    }

    /// <summary>
    /// Two spheres share one middle: a dark one of 0.3 that is always seen, and a glowing one of
    /// 0.36 that covers it when its renderer is on. It starts dark, and is returned so that the
    /// caller can put it out.
    /// </summary>
    static MeshRenderer AddLamp(Site site, objectSocket socket, Vector3 foot)
    {
        site.Box("Lamp Post", foot, new(0.06f, 2, 0.06f), Paint.Steel, solid: false);
        site.Decor(Shapes.Sphere, foot + Vector3.Up * 2, tint: Paint.Iron, scale: new(0.3f));
        var glow = Figures.Show("Glow", site.Root, Shapes.Sphere, new(Theme.Good, "Unlit"), foot + Vector3.Up * 2);
        glow.Transform.LocalScale = new(0.36f);

        var lamp = glow.GetComponent<MeshRenderer>();
        lamp.Enabled = false;
        socket.objectPlacedEvent.Bind(lamp, static lamp => lamp.Enabled = true);
        return lamp;
    }
}
