/*
 * Dresses a room of the museum in one go. Add looks the room up in a table, lets the method found
 * there place its pieces, and then turns the two builders into meshes. Lit things gather in look
 * and window glass in shine; both are shared by all the pieces of one room, and nothing appears
 * before they are built. Positions are measured from the middle of the room's floor, and pieces on
 * the walls from the side they hang on.
 */
namespace Game.Museum;

/// <summary>
/// What makes a room one of a museum: pictures, plinths, benches, and a skeleton under the planets. Nothing of it can be used, so it is
/// all one mesh for each room, and another one for what shines by itself.
/// </summary>
sealed partial class Furnishings
{
    static readonly Color brass = Color.Hex(0xC29A4B), velvet = Color.Hex(0x8E2A30), marble = Color.Hex(0xD8D3C8);
    static readonly Color bone = Color.Hex(0xE9DFC6), moonlight = Color.Hex(0x8FB4E8), nightSky = Color.Hex(0x223A66);

    /// <summary>The others stay bare.</summary>
    static readonly Dictionary<Room, Action<Furnishings>> rooms = new()
    {
        [Rooms.Foyer] = static things => things.DressFoyer(),
        [Rooms.Cloakroom] = static things => things.DressCloakroom(),
        [Rooms.Office] = static things => things.DressOffice(),
        [Rooms.Hall] = static things => things.DressHall(),
        [Rooms.Guardroom] = static things => things.DressGuardroom(),
        [Rooms.Machines] = static things => things.DressMachines(),
        [Rooms.Music] = static things => things.DressMusicRoom(),
        [Rooms.Stairs] = static things => things.DressStairs(),
        [Rooms.Gallery] = static things => things.DressGallery(),
        [Rooms.Antechamber] = static things => things.DressAntechamber(),
        [Rooms.Vault] = static things => things.DressVault(),
    };

    readonly Room room;
    readonly Site site;
    /// <summary>
    /// Each object has its own pair, so rooms do not mix. Colour and place stay set between calls.
    /// </summary>
    readonly MeshBuilder look = new(), shine = new();

    Furnishings(Room room, Site site) => (this.room, this.site) = (room, site);

    public static void Add(Room room, Site site)
    {
        // A room without an entry is no error: it gets neither an object nor a mesh.
        if (!rooms.TryGetValue(room, out var dress)) return;
        var things = new Furnishings(room, site);
        dress(things);
        // Must come after the dressing, since only what is in the builder by now gets into the
        // mesh. The places are already the room's, hence no offset.
        site.Decor(things.look.Build(room.Name + " Furnishings"), Vector3.Zero);
        var glow = things.shine.Build(room.Name + " Windows");
        // Only windows fill this builder. A room without them stops here and adds no empty mesh to
        // the scene.
        if (glow.Triangles.Length == 0) return;
        var panes = site.Decor(glow, Vector3.Zero).GetComponent<MeshRenderer>();
        // Unlit, so that the panes keep their brightness in a dark room.
        panes.SharedMaterial = Paint.Material(Color.White, "Unlit");
        panes.CastsShadow = false;
    }

    // ---- the rooms

    void DressFoyer()
    {
        Rug(new(0, 0, -0.2f), new(2.6f, 10.6f));
        foreach (var side in new[] { -1, 1 })
        {
            // The two columns stand either side of the Hall's door. It reaches 1.8 from the
            // middle, and their bases begin at about 2.2.
            Column(new(side * 2.6f, 0, 5.3f));
            Window(2, side * 7.4f, new(1.7f, 2.6f));
            Plant(new(side * 2.4f, 0, -5.2f));
        }
        Picture(0, 6.3f, Motif.Mountains, new(2.4f, 1.5f));
        Picture(0, -8.6f, Motif.Lady, new(0.9f, 1.2f));
        Picture(1, -0.9f, Motif.Gentleman, new(1.1f, 1.4f));
        Picture(3, -3.6f, Motif.Sea, new(1.9f, 1.3f));
        Plinth(new(9.2f, 0, 0.9f), 90, Vase);
        Plinth(new(9.2f, 0, -5.2f), 45, Helmet);
        Bench(new(6.3f, 0, 5.2f), 0);
    }

    void DressCloakroom()
    {
        Picture(1, 2.6f, Motif.Fruit, new(1.3f, 0.95f));
        Bench(new(3.3f, 0, -2.9f), 90);
    }

    void DressOffice()
    {
        Rug(new(0.9f, 0, 0), new(3.6f, 2.6f));
        Shelves(0, -2.3f, 1.9f);
        Picture(2, -1.8f, Motif.Forest, new(1.2f, 0.9f));
        Window(1, 2.7f, new(0.9f, 1.6f));
    }

    void DressHall()
    {
        // The rug leads from the southern door and ends at -2.9, just before the skeleton's
        // plinth, which begins at 3 beyond the middle.
        Rug(new(0, 0, -7.2f), new(2.6f, 8.6f));
        Skeleton(new(0, 0, 5.4f));
        // With their foot at 6.9 and a height of 3.2 the windows end at 10.1, so they need a high
        // room.
        foreach (var along in new[] { -8.4f, -2.8f, 2.8f, 8.4f }) Window(1, along, new(2, 3.2f), foot: 6.9f);
        foreach (var (x, z) in ((float, float)[])[(-10.9f, -10.9f), (10.9f, -10.9f), (-10.9f, 10.9f), (10.9f, 10.9f)])
            Column(new(x, 0, z), radius: 0.42f);
        Picture(0, -7.2f, Motif.City, new(3.2f, 1.7f));
        Picture(2, -6.2f, Motif.Sea, new(3, 1.7f));
        Picture(2, 6.2f, Motif.Forest, new(3, 1.7f));
        Plinth(new(-4, 0, -11.2f), 0, Helmet);
        Plinth(new(4, 0, -11.2f), 0, Vase);
        Plinth(new(-11.2f, 0, 2), 270, Crystal);
        // 3.6 long, so three posts with two ropes.
        Ropes(new(-9, 0, 10.4f), new(-5.4f, 0, 10.4f));
    }

    void DressGuardroom()
    {
        for (var i = 0; i < 5; i++)
        {
            // Lockers are 0.6 wide and 0.62 apart, which leaves a thin gap. They differ a little
            // in shade by turns, so that each can be told from the next.
            var foot = new Vector3(0.9f + i * 0.62f, 0, -6.45f);
            look.At(foot).In(Paint.Steel * (i % 2 == 0 ? 1.1f : 1)).Block(Vector3.Zero, new(0.6f, 1.9f, 0.5f))
                .In(Paint.Iron).Block(new(0.2f, 0.95f, 0.26f), new(0.03f, 0.14f, 0.03f));
            for (var slit = 0; slit < 3; slit++) look.Block(new(0, 1.55f + slit * 0.07f, 0.255f), new(0.3f, 0.02f, 0.01f));
        }
        // One box for all five: their middles go from 0.9 to 3.38, so its own is at 2.14. It must
        // follow when their number or spacing changes.
        site.Bulk("Lockers", new(2.14f, 0, -6.45f), new(3.1f, 1.9f, 0.5f));
        Table(new(-2.2f, 0, 2.6f), new(1.5f, 0.9f));
        // A cup and a small stack lie on the table's top at 0.78. They are placed in the room and
        // not on the table, so they have to be moved along with it.
        look.At(new(-2.4f, 0.78f, 2.5f)).In(Paint.Cream).Pillar(Vector3.Zero, 0.045f, 0.1f).At(new(-1.8f, 0.78f, 2.7f), 20)
            .In(Paint.Lacquer).Block(Vector3.Zero, new(0.3f, 0.05f, 0.22f))
            .In(Paint.Cream).Block(new(0, 0.05f, 0), new(0.28f, 0.012f, 0.2f));
        NoticeBoard(3, 4.6f);
    }

    void DressMachines()
    {
        // pipes under the ceiling, and down into the corners
        foreach (var (side, up, thick) in new[] { (0, 6.9f, 0.2f), (0, 6.3f, 0.12f), (2, 6.9f, 0.16f), (3, 6.6f, 0.2f) })
        {
            // Walls 0 and 2 run along x, the others along z.
            var length = side % 2 == 0 ? room.Inside.X : room.Inside.Z;
            var start = room.At(side, -length / 2, away: 0.4f, up: up);
            // The pillar is first laid on its side and then turned to its wall, so its height
            // becomes the way along the wall. It starts at one end and covers the whole length.
            look.At(start, Quaternion.Euler(0, side * 90, 0) * Quaternion.Euler(0, 0, -90)).In(Color.Hex(0xB0703E))
                .Pillar(Vector3.Zero, thick, length);
            look.In(Paint.Iron);
            // Still in the pipe's own direction, where y is the distance along it. A pipe of 10
            // gets clamps at 1.5, 4.5 and 7.5.
            for (var at = 1.5f; at < length; at += 3) look.Pillar(new(0, at, 0), thick + 0.05f, 0.12f);
        }
        Boiler(new(10.6f, 0, 10.3f));
        Boiler(new(8.2f, 0, 10.3f));
        Picture(0, 3.2f, Motif.Squares, new(2.2f, 1.6f), up: 2.6f);
    }

    void DressMusicRoom()
    {
        Rug(new(1.4f, 0, 3), new(4.2f, 3.4f));
        // A row going south, with the backs to the east; yaw 270 makes the chairs look west.
        for (var i = 0; i < 4; i++) Chair(new(4.2f, 0, -2 - i * 1.1f), 270);
        Picture(1, 3.6f, Motif.Lady, new(1.2f, 1.6f));
        Picture(1, 6.6f, Motif.Gentleman, new(1.2f, 1.6f));
        Picture(3, 5.6f, Motif.Sea, new(2.2f, 1.4f));
        Picture(2, 1.6f, Motif.Fruit, new(1.7f, 1.2f));
        Picture(1, -8, Motif.Mountains, new(2.2f, 1.4f));
        Plant(new(4.2f, 0, 10.2f));
        Plant(new(-4.2f, 0, 10.2f));
    }

    /// <summary>They climb with the steps.</summary>
    void DressStairs()
    {
        foreach (var (i, motif) in new[] { Motif.Gentleman, Motif.Lady, Motif.Sea, Motif.Gentleman, Motif.Mountains, Motif.Lady }.Index())
        {
            // Six pictures from -8.5 to 6.5, three apart.
            var z = -8.5f + i * 3;
            // The height follows a climb from z -5.5 to 5. The first two pictures hang at 2.5, the
            // one at 0.5 is raised by 6 / 10.5 of a storey, and the last is held at one full
            // storey.
            Picture(3, z, motif, new(1.1f, 1.3f), up: 2.5f + Math.Clamp((z + 5.5f) / 10.5f, 0, 1) * Room.Upstairs);
        }
    }

    /// <summary>High up, over the beams.</summary>
    void DressGallery()
    {
        foreach (var (i, motif) in new[] { Motif.Gentleman, Motif.Squares, Motif.Lady, Motif.City }.Index())
        {
            Picture(1, 8.8f - i * 4.4f, motif, new(1.5f, 1), up: 4.45f);
            // Three motifs further on, so the two walls never show the same one at the same step.
            // The remainder keeps the number below 8 and has to grow if motifs beyond that are to
            // appear here.
            Picture(3, 8.8f - i * 4.4f, (Motif)(((int)motif + 3) % 8), new(1.5f, 1), up: 4.45f);
        }
    }

    void DressAntechamber()
    {
        Rug(new(0.8f, 0, 0), new(8.6f, 2.6f));
        // They flank the way to the Vault, whose door is 4 wide; their bases begin about 2.5 from
        // the middle.
        foreach (var side in new[] { -1, 1 }) Column(new(5.2f, 0, side * 2.9f));
        Picture(3, -4.1f, Motif.City, new(1.4f, 1));
        Picture(3, 4.1f, Motif.Forest, new(1.4f, 1));
        // so far from the corners that nobody is caught behind them
        Plinth(new(-4.6f, 0, 4.6f), 315, Crystal);
        // The yaw points into the corner behind the plinth, so its front looks to the middle of
        // the room.
        Plinth(new(4.6f, 0, 4.6f), 45, Vase);
        Plinth(new(4.6f, 0, -4.6f), 135, Helmet);
    }

    /// <summary>Safe-deposit boxes along the walls.</summary>
    void DressVault()
    {
        const float wide = 0.9f, high = 0.55f, gap = 0.05f;
        // A fixed seed, so the shades of steel are the same on every visit.
        var dice = new System.Random(2);
        foreach (var side in new[] { 0, 2 })
            for (var column = -9; column <= 9; column++)
                for (var row = 0; row < 5; row++)
                {
                    // Boxes repeat every 0.95 sideways and 0.6 upwards. Nineteen columns reach 9
                    // to each side of the middle, and the top row ends at 0.3 + 4 * 0.6 + 0.55 =
                    // 3.25. They add no bulk, as they stand out only 0.08 from the wall.
                    look.At(room.At(side, column * (wide + gap), up: 0.3f + row * (high + gap)), side * 90)
                        .In(Paint.Steel * (1.15f + dice.NextSingle() * 0.2f)).Block(new(0, 0, -0.04f), new(wide, high, 0.08f))
                        .In(brass).Block(new(0.3f, 0.22f, -0.1f), new(0.05f, 0.12f, 0.05f));
                }
    }
}
