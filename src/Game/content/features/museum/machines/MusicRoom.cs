/*
 * Chains two order puzzles to a fading wall, using a pressObjectsInOrderSystem for each. Every
 * piano key reports both to the pianoSystem, for sound and movement, and to the tune's order
 * system; completing the tune switches on the busts' order system, and completing that calls
 * FadeAway. AddTo builds the chain from its end, wall then busts then piano, because each stage is
 * bound to the next. Each Bust only reads the shared order system per frame to show its lamp and
 * height.
 */
namespace Game.Museum;

/// <summary>
/// A way round the Well. The piano plays a tune; whoever repeats it lights four busts, and they are pressed in the order of their
/// dates. Then a wall fades away. A mistake only starts the row again.
/// </summary>
static class MusicRoom
{
    /// <summary>
    /// Names from the keys table, parted by single spaces. Each note becomes its own position, so E
    /// and G each count twice.
    /// </summary>
    const string Tune = "C E G E A G";
    /// <summary>
    /// Names must be unique, since presses are matched by them. The upper C (523.3, twice 261.6) is
    /// therefore called H and only labelled C.
    /// </summary>
    static readonly (string Name, float Hertz)[] keys =
        [("C", 261.6f), ("D", 293.7f), ("E", 329.6f), ("F", 349.2f), ("G", 392), ("A", 440), ("B", 493.9f), ("H", 523.3f)];
    /// <summary>
    /// Places run along the wall, not by date. AddBusts sorts the dates, which works as text
    /// because all have four digits: 1685, 1756, 1791, 1843, standing at -1, 3, -3 and 1.
    /// </summary>
    static readonly (string Date, float Place)[] busts = [("1791", -3), ("1685", -1), ("1843", 1), ("1756", 3)];
    static readonly Dictionary<string, AudioClip> notes = [];

    public static void AddTo(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Music);
        var wall = AddHiddenWall(museum);
        var order = AddBusts(site, wall);
        AddPiano(site, order);
        AddStairs(museum.SiteOf(Rooms.Stairs));
        site.Spot("Before The Piano", Rooms.Music.At(1, along: -3, away: 1.7f), 90);
        site.Spot("Before The Busts", Rooms.Music.At(3, along: 0, away: 2.4f), -90);
    }

    static void AddStairs(Site site)
    {
        // The flight covers z -5.5 to 5 and the landing goes on from there to the end wall, so
        // both use top as their shared edge.
        const float run = 10.5f, top = 5;
        var (width, end) = (Rooms.Stairs.Inside.X, Rooms.Stairs.Inside.Z / 2);
        Stairs.Flight(site, new(0, 0, top - run), new(width - 0.4f, Room.Upstairs, run), 0);
        Stairs.Landing(site, new(0, Room.Upstairs, (top + end) / 2), new(width, end - top));
    }

    static AudioClip Note(string name, float hertz)
    {
        // The cache is static and can outlast a clip; testing the clip itself has a destroyed one
        // made again.
        if (notes.TryGetValue(name, out var clip) && clip) return clip;
        // The base tone with its second and third harmonics, weaker in turn, all under one decay.
        return notes[name] = Synth.Make("Piano " + name, 1.1f, time =>
            (Synth.Sine(time * hertz) + 0.45f * Synth.Sine(time * hertz * 2) + 0.2f * Synth.Sine(time * hertz * 3)) *
            Synth.Decay(time, 0.22f), 0.45f);
    }

    // ---- the piano

    /// <summary>An upright one. Whoever works at it looks along its forward, down on the keys.</summary>
    static void AddPiano(Site site, pressObjectsInOrderSystem busts)
    {
        // The width of a key and the height of the keyboard; meshes, labels and the camera's aim
        // all use them.
        const float wide = 0.14f, up = 0.78f;
        var look = new MeshBuilder().In(Color.Hex(0x2B2024)).Block(new(0, 0, 0), new(1.5f, 1.25f, 0.5f))
            .Block(new(0, up - 0.12f, -0.36f), new(1.5f, 0.1f, 0.42f))
            .In(Color.Hex(0x3A2C30)).Block(new(0, 1.25f, 0), new(1.56f, 0.05f, 0.56f))
            .In(Paint.Signal).Block(new(0, 0.95f, -0.27f), new(1, 0.02f, 0.03f));
        foreach (var side in new[] { -1, 1 }) look.In(Color.Hex(0x2B2024)).Block(new(side * 0.68f, 0, -0.5f), new(0.08f, up, 0.08f));
        var thing = site.Put(new(look.Build("Piano"), new(1.5f, 1.25f, 0.5f)), Rooms.Music.At(1, along: -3, away: 0.32f), yaw: 90);
        thing.GetComponent<MeshRenderer>().IsStatic = false;

        var device = Station.AddTo(thing, "Play", "Piano", eye: new(0, 1.55f, -0.95f), lookAt: new(0, up, -0.36f));
        Station.ClearForFingers(device);
        var piano = device.SceneObject.AddComponent<pianoSystem>();
        piano.songToPlay = Tune;
        piano.playRate = 0.42f;
        piano.keyRotationAmount = 5;
        piano.keyRotationSpeed = 18;
        piano.mainAudioSource = LockSounds.AddVoice(device.SceneObject);

        // the right keys in the right order
        var tune = thing.AddComponent<pressObjectsInOrderSystem>();
        tune.positionInfoList.AddRange(Tune.Split(' ')
            .Select(static note => new pressObjectsInOrderSystem.positionInfo { positionName = note }));
        // The busts come awake only here, when the last note of the tune is right.
        tune.allPositionsPressedEvent.Bind(busts, static busts => busts.setUsingPressedObjectSystemState(true));
        device.functionToUseDevice.Bind(piano, tune, static (piano, tune) => Sit(piano, tune));

        var board = Boards.Add("Keys", thing.Transform, new(0, up + 0.035f, -0.42f), new(1200, 240));
        // Lies flat on the keys, facing up. A thousand canvas units make one metre, so eight keys
        // of 0.14 take 1120 of the 1200.
        board.LocalRotation = Quaternion.Euler(90, 0, 0);
        for (var i = 0; i < keys.Length; i++)
        {
            var (name, hertz) = keys[i];
            // Centres the row: key 0 lies at -3.5 * 0.14 = -0.49 and key 7 at 0.49. With a whole 2
            // the division would drop the half and shift the row.
            var x = (i - (keys.Length - 1) / 2f) * wide;
            var key = Figures.Show("Key " + name, thing.Transform, KeyMesh(wide, i), Paint.Material(Color.White), new(x, up, -0.3f));
            piano.keyInfoList.Add(new() { keyName = name, keySound = Note(name, hertz), keyTransform = key.Transform });

            var label = name == "H" ? "C" : name;
            // Almost clear, so the modelled key shows through while the plate takes the click; 8
            // units are left between neighbours.
            var plate = Boards.Key(board, name + " Key", label, new(x * 1000, 0), new(wide * 1000 - 8, 220), Color.White.WithAlpha(0.02f));
            plate.GetComponentInChildren<Text>().Color = Theme.Surface;
            var button = plate.SceneObject.AddComponent<Button>();
            button.Bare = true;
            button.OnClick.Bind(piano, name, static (piano, name) => piano.checkPressedKey(name));
            // Only clicks reach the tune. The piano has no link to it, so playing the song by
            // itself does not count as repeating it.
            button.OnClick.Bind(tune, name, static (tune, name) => tune.checkPressedPosition(name));
        }
    }

    static Mesh KeyMesh(float wide, int number)
    {
        var key = new MeshBuilder().In(Paint.Cream).Block(new(0, 0, -0.12f), new(wide - 0.008f, 0.025f, 0.24f));
        // The dark key sits on the right edge of its light one and belongs to its mesh. E (2) and
        // B (6) have none before the next note, and the last key (7) has no neighbour.
        if (number is not (2 or 6 or 7)) key.In(Paint.Iron).Block(new(wide / 2, 0.02f, -0.06f), new(0.06f, 0.03f, 0.13f));
        return key.Build("Piano Key");
    }

    /// <summary>Whoever sits down hears the tune first, and begins it anew.</summary>
    static void Sit(pianoSystem piano, pressObjectsInOrderSystem tune)
    {
        // Runs on leaving as well as on sitting down; the device tells which. It is found on the
        // same object as the piano.
        var isPlayed = piano.GetComponent<electronicDevice>().usingDevice;
        piano.setUsingPianoState(isPlayed);
        tune.setUsingPressedObjectSystemState(isPlayed);
        if (!isPlayed) return;
        // A half-played attempt is cleared, but a finished tune stays finished.
        if (!tune.allPositionsPressed) tune.resetPressedObjects();
        piano.autoPlaySong();
    }

    // ---- the busts

    static pressObjectsInOrderSystem AddBusts(Site site, openStructure wall)
    {
        var order = new SceneObject("Busts", site.Root).AddComponent<pressObjectsInOrderSystem>();
        order.mainAudioSource = LockSounds.AddVoice(order.SceneObject);
        order.useIncorrectOrderSound = true;
        order.incorrectOrderSound = LockSounds.Wrong;
        // The order of this list is the order in which the busts must be pressed.
        order.positionInfoList.AddRange(busts.Select(static bust => bust.Date).Order()
            .Select(static date => new pressObjectsInOrderSystem.positionInfo { positionName = date }));
        order.allPositionsPressedEvent.Bind(wall, static wall => FadeAway(wall));
        // An option below zero means open. Saving and restoring both go by it, and restoring takes
        // the same way as solving.
        Memory.Keep(wall, "Hidden Wall", static wall => wall.option < 0, static wall => FadeAway(wall));
        foreach (var (date, along) in busts) Bust.AddTo(site, order, date, Rooms.Music.At(3, along, away: 0.5f));
        return order;
    }

    static void FadeAway(openStructure wall)
    {
        // Both the puzzle and a restored game may call this. The state is changed only while
        // option is above zero, so an open wall is left open.
        if (wall.option > 0) wall.changeStructureState();
    }

    /// <summary>Looks like the rest of the room's western wall.</summary>
    static openStructure AddHiddenWall(MuseumPlan museum)
    {
        var (door, colour) = (Doorways.Hidden, Rooms.Music.Wall);
        // Takes the room's own wall colour, with a darker strip up to 1.1 that stands out on the
        // side facing the room.
        var look = new MeshBuilder().In(colour).Block(Vector3.Zero, new(door.Width, door.Height, 0.5f))
            .In(colour * 0.72f).Block(new(0, 0, 0.25f), new(door.Width, 1.1f, 0.06f));
        var wall = Figures.Show("Hidden Wall", museum.PlaceOf(door), look.Build("Hidden Wall"), Paint.Material(Color.White), door.Sill);
        wall.Transform.LocalRotation = Quaternion.Euler(0, door.Yaw + 180, 0);
        var bulk = wall.AddComponent<BoxCollider>();
        (bulk.Centre, bulk.Size) = (new(0, door.Height / 2, 0), new(door.Width, door.Height, 0.5f));
        wall.AddComponent<Body>().IsKinematic = true; // guards find the way behind it once it is open

        // The controller is an object of its own and knows the wall only through objectsToFade.
        var structure = new SceneObject("Hidden Passage", museum.Root).AddComponent<openStructure>();
        structure.objectsToFade.Add(wall);
        structure.transparent = Shader.Find("Transparent");
        structure.normalShader = Shader.Find("Lit");
        return structure;
    }
}

/// <summary>A head on a plinth that can be pressed down, and tells by a light whether that was right.</summary>
sealed class Bust : Component
{
    static readonly Color asleep = Paint.Steel, ready = Color.Hex(0x57B8F2), right = Theme.Good;
    static readonly Mesh plinth = new MeshBuilder().In(Paint.Stone[0]).Block(Vector3.Zero, new(0.6f, 0.1f, 0.6f))
        .Block(new(0, 0.1f, 0), new(0.46f, 0.95f, 0.46f), 0.94f).Block(new(0, 1.05f, 0), new(0.56f, 0.07f, 0.56f)).Build("Plinth");
    static readonly Mesh head = new MeshBuilder().In(Paint.Cream).Pillar(Vector3.Zero, 0.13f, 0.14f, 0.1f)
        .Ball(new(0, 0.2f, 0), new(0.27f, 0.12f, 0.16f)).Ball(new(0, 0.36f, 0), new(0.08f, 0.14f, 0.08f))
        .Ball(new(0, 0.54f, 0.01f), new(0.13f, 0.17f, 0.15f)).Ball(new(0, 0.52f, 0.16f), new(0.025f, 0.05f, 0.04f))
        .In(Color.Hex(0xD9D2C2)).Ball(new(0, 0.6f, -0.03f), new(0.16f, 0.15f, 0.17f)).Build("Bust");

    public pressObjectsInOrderSystem Order;
    public string Date;
    public Transform Head;
    public Renderer Lamp;
    /// <summary>
    /// The colour last given to the lamp, so that its material is replaced only on a change.
    /// </summary>
    Color shown;

    public static void AddTo(Site site, pressObjectsInOrderSystem order, string date, Vector3 foot)
    {
        var stand = site.Put(new(plinth, new(0.56f, 1.12f, 0.56f)), foot, yaw: 90);
        stand.Name = "Bust " + date;
        var bust = stand.AddComponent<Bust>();
        bust.Order = order;
        bust.Date = date;
        // The plinth's blocks add up to 0.1 + 0.95 + 0.07 = 1.12, which is where the head rests.
        bust.Head = Figures.Show("Head", stand.Transform, head, Paint.Material(Color.White), new(0, 1.12f, 0)).Transform;
        var lamp = new MeshBuilder().Block(Vector3.Zero, new(0.3f, 0.04f, 0.02f)).Build("Bust Lamp");
        bust.Lamp = Figures.Show("Lamp", stand.Transform, lamp, Paint.Material(asleep), new(0, 0.98f, 0.25f)).GetComponent<Renderer>();
        site.Letters(date, foot + new Vector3(0.27f, 0.75f, 0), 90, 0.13f, Paint.Iron);
        Usable.AddTo(stand, "Press", "Bust", reach: 0.95f).Used
            .Bind(bust, static (bust, _) => bust.Order.checkPressedPosition(bust.Date));
    }

    protected override void OnFrame()
    {
        var isPressed = false;
        // Dates are unique, so at most one position matches. Reading it each frame lets the head
        // rise again as soon as the order system clears that position.
        foreach (var position in Order.positionInfoList) isPressed |= position.positionActive && position.positionName == Date;
        // A pressed bust keeps its colour even when the order system is switched off; only the
        // others tell ready from asleep.
        var color = isPressed ? right : Order.usingPressedObjectSystem ? ready : asleep;
        if (color != shown) Lamp.SharedMaterial = Paint.Material(shown = color, "Unlit");
        // Sinks by 0.08 at 0.5 a second, about 0.16 seconds, and comes back up at the same pace.
        var height = Maths.MoveTowards(Head.LocalPosition.Y, isPressed ? 1.04f : 1.12f, Time.Delta * 0.5f);
        Head.LocalPosition = Head.LocalPosition with { Y = height };
    }
}
