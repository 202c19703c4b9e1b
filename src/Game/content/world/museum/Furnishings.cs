namespace Game.Museum;

/// <summary>
/// What makes a room one of a museum: pictures, plinths, benches, and a skeleton under the planets. Nothing of it can be used, so it is
/// all one mesh for each room, and another one for what shines by itself.
/// </summary>
sealed class Furnishings
{
    static readonly Color brass = Color.Hex(0xC29A4B), velvet = Color.Hex(0x8E2A30), marble = Color.Hex(0xD8D3C8);
    static readonly Color bone = Color.Hex(0xE9DFC6), moonlight = Color.Hex(0x8FB4E8), nightSky = Color.Hex(0x223A66);

    readonly Room room;
    readonly Site site;
    readonly MeshBuilder look = new(), shine = new();

    Furnishings(Room room, Site site) => (this.room, this.site) = (room, site);

    public static void Add(Room room, Site site)
    {
        var things = new Furnishings(room, site);
        if (room == Rooms.Foyer) things.DressFoyer();
        else if (room == Rooms.Cloakroom) things.DressCloakroom();
        else if (room == Rooms.Office) things.DressOffice();
        else if (room == Rooms.Hall) things.DressHall();
        else if (room == Rooms.Guardroom) things.DressGuardroom();
        else if (room == Rooms.Machines) things.DressMachines();
        else if (room == Rooms.Music) things.DressMusicRoom();
        else if (room == Rooms.Stairs) things.DressStairs();
        else if (room == Rooms.Gallery) things.DressGallery();
        else if (room == Rooms.Antechamber) things.DressAntechamber();
        else if (room == Rooms.Vault) things.DressVault();
        else return;
        site.Decor(things.look.Build(room.Name + " Furnishings"), Vector3.Zero);
        var glow = things.shine.Build(room.Name + " Windows");
        if (glow.Triangles.Length == 0) return;
        var panes = site.Decor(glow, Vector3.Zero).GetComponent<MeshRenderer>();
        (panes.SharedMaterial, panes.CastsShadow) = (Paint.Material(Color.White, "Unlit"), false);
    }

    // ---- the rooms

    void DressFoyer()
    {
        Rug(new(0, 0, -0.2f), new(2.6f, 10.6f));
        foreach (var side in new[] { -1, 1 })
        {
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
        Rug(new(0, 0, -7.2f), new(2.6f, 8.6f));
        Skeleton(new(0, 0, 5.4f));
        foreach (var along in new[] { -8.4f, -2.8f, 2.8f, 8.4f }) Window(1, along, new(2, 3.2f), foot: 6.9f);
        foreach (var (x, z) in ((float, float)[])[(-10.9f, -10.9f), (10.9f, -10.9f), (-10.9f, 10.9f), (10.9f, 10.9f)])
            Column(new(x, 0, z), radius: 0.42f);
        Picture(0, -7.2f, Motif.City, new(3.2f, 1.7f));
        Picture(2, -6.2f, Motif.Sea, new(3, 1.7f));
        Picture(2, 6.2f, Motif.Forest, new(3, 1.7f));
        Plinth(new(-4, 0, -11.2f), 0, Helmet);
        Plinth(new(4, 0, -11.2f), 0, Vase);
        Plinth(new(-11.2f, 0, 2), 270, Crystal);
        Ropes(new(-9, 0, 10.4f), new(-5.4f, 0, 10.4f));
    }

    void DressGuardroom()
    {
        for (var i = 0; i < 5; i++)
        {
            var foot = new Vector3(0.9f + i * 0.62f, 0, -6.45f);
            look.At(foot).In(Paint.Steel * (i % 2 == 0 ? 1.1f : 1)).Block(Vector3.Zero, new(0.6f, 1.9f, 0.5f))
                .In(Paint.Iron).Block(new(0.2f, 0.95f, 0.26f), new(0.03f, 0.14f, 0.03f));
            for (var slit = 0; slit < 3; slit++) look.Block(new(0, 1.55f + slit * 0.07f, 0.255f), new(0.3f, 0.02f, 0.01f));
        }
        site.Bulk("Lockers", new(2.14f, 0, -6.45f), new(3.1f, 1.9f, 0.5f));
        Table(new(-2.2f, 0, 2.6f), new(1.5f, 0.9f));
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
            var length = side % 2 == 0 ? room.Inside.X : room.Inside.Z;
            var start = room.At(side, -length / 2, away: 0.4f, up: up);
            look.At(start, Quaternion.Euler(0, side * 90, 0) * Quaternion.Euler(0, 0, -90)).In(Color.Hex(0xB0703E))
                .Pillar(Vector3.Zero, thick, length);
            look.In(Paint.Iron);
            for (var at = 1.5f; at < length; at += 3) look.Pillar(new(0, at, 0), thick + 0.05f, 0.12f);
        }
        Boiler(new(10.6f, 0, 10.3f));
        Boiler(new(8.2f, 0, 10.3f));
        Picture(0, 3.2f, Motif.Squares, new(2.2f, 1.6f), up: 2.6f);
    }

    void DressMusicRoom()
    {
        Rug(new(1.4f, 0, 3), new(4.2f, 3.4f));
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
            var z = -8.5f + i * 3;
            Picture(3, z, motif, new(1.1f, 1.3f), up: 2.5f + Math.Clamp((z + 5.5f) / 10.5f, 0, 1) * Room.Upstairs);
        }
    }

    /// <summary>High up, over the beams.</summary>
    void DressGallery()
    {
        foreach (var (i, motif) in new[] { Motif.Gentleman, Motif.Squares, Motif.Lady, Motif.City }.Index())
        {
            Picture(1, 8.8f - i * 4.4f, motif, new(1.5f, 1), up: 4.45f);
            Picture(3, 8.8f - i * 4.4f, (Motif)(((int)motif + 3) % 8), new(1.5f, 1), up: 4.45f);
        }
    }

    void DressAntechamber()
    {
        Rug(new(0.8f, 0, 0), new(8.6f, 2.6f));
        foreach (var side in new[] { -1, 1 }) Column(new(5.2f, 0, side * 2.9f));
        Picture(3, -4.1f, Motif.City, new(1.4f, 1));
        Picture(3, 4.1f, Motif.Forest, new(1.4f, 1));
        Plinth(new(-5, 0, 5), 315, Crystal);
        Plinth(new(5, 0, 5), 45, Vase);
        Plinth(new(5, 0, -5), 135, Helmet);
    }

    /// <summary>Safe-deposit boxes along the walls.</summary>
    void DressVault()
    {
        const float wide = 0.9f, high = 0.55f, gap = 0.05f;
        var dice = new System.Random(2);
        foreach (var side in new[] { 0, 2 })
            for (var column = -9; column <= 9; column++)
                for (var row = 0; row < 5; row++)
                {
                    look.At(room.At(side, column * (wide + gap), up: 0.3f + row * (high + gap)), side * 90)
                        .In(Paint.Steel * (1.15f + dice.NextSingle() * 0.2f)).Block(new(0, 0, -0.04f), new(wide, high, 0.08f))
                        .In(brass).Block(new(0.3f, 0.22f, -0.1f), new(0.05f, 0.12f, 0.05f));
                }
    }

    // ---- on the walls

    void Picture(int side, float along, Motif motif, Vector2 size, float up = 2.5f)
    {
        look.At(room.At(side, along), side * 90);
        Paintings.Hang(look, motif, new(0, up), size);
        look.In(brass).Block(new(0, up - size.Y / 2 - 0.32f, -0.01f), new(0.34f, 0.1f, 0.02f));
    }

    /// <summary>Moonlight comes in, and the night stands behind it.</summary>
    void Window(int side, float along, Vector2 size, float foot = 1.5f)
    {
        var place = room.At(side, along);
        look.At(place, side * 90).In(room.Wall * 1.3f);
        foreach (var edge in new[] { -1, 1 })
            look.Block(new(edge * (size.X / 2 + 0.08f), foot, -0.06f), new(0.16f, size.Y, 0.16f));
        look.Block(new(0, foot - 0.14f, -0.1f), new(size.X + 0.5f, 0.14f, 0.26f))
            .Block(new(0, foot + size.Y, -0.07f), new(size.X + 0.36f, 0.2f, 0.18f)).In(Paint.Cream * 0.8f);
        for (var bar = 1; bar < 3; bar++) look.Block(new(0, foot + size.Y * bar / 3 - 0.02f, -0.03f), new(size.X, 0.05f, 0.04f));
        look.Block(new(0, foot, -0.03f), new(0.05f, size.Y, 0.04f));

        var (half, middle) = (size.X / 2, foot + size.Y * 0.45f);
        shine.At(place, side * 90).In(moonlight * 0.62f).Face(new(-half, foot, -0.01f), new(-half, middle, -0.01f),
            new(half, middle, -0.01f), new(half, foot, -0.01f));
        shine.In(nightSky).Face(new(-half, middle, -0.01f), new(-half, foot + size.Y, -0.01f),
            new(half, foot + size.Y, -0.01f), new(half, middle, -0.01f));
        var dice = new System.Random(side * 7 + (int)along);
        for (var i = 0; i < 7; i++)
        {
            var star = new Vector3((dice.NextSingle() - 0.5f) * size.X * 0.9f, middle + dice.NextSingle() * size.Y * 0.5f, -0.012f);
            shine.In(Color.White).Block(star, new(0.025f, 0.025f, 0.004f));
        }
    }

    void NoticeBoard(int side, float along)
    {
        look.At(room.At(side, along, up: 1.4f), side * 90).In(Paint.Wood * 0.8f).Block(new(0, 0, -0.02f), new(1.5f, 1, 0.04f))
            .In(Color.Hex(0xC9A77A)).Block(new(0, 0.05f, -0.045f), new(1.4f, 0.9f, 0.01f));
        foreach (var (x, y, color) in ((float, float, Color)[])[(-0.45f, 0.5f, Paint.Cream), (0, 0.42f, Paint.Pastel[0]),
            (0.42f, 0.55f, Paint.Cream), (-0.3f, 0.12f, Paint.Pastel[1]), (0.25f, 0.1f, Paint.Cream)])
            look.In(color).Block(new(x, y, -0.055f), new(0.26f, 0.32f, 0.008f))
                .In(Paint.Lacquer).Block(new(x, y + 0.28f, -0.065f), new(0.025f));
    }

    void Shelves(int side, float along, float wide)
    {
        var foot = room.At(side, along, away: 0.2f);
        look.At(foot, side * 90).In(Paint.Wood * 0.6f).Block(new(0, 0, 0.17f), new(wide, 2.1f, 0.04f));
        foreach (var edge in new[] { -1, 1 }) look.Block(new(edge * wide / 2, 0, 0), new(0.05f, 2.1f, 0.38f));
        var dice = new System.Random(9);
        for (var board = 0; board < 5; board++)
        {
            look.In(Paint.Wood * 0.7f).Block(new(0, board * 0.5f + 0.04f, 0), new(wide, 0.04f, 0.38f));
            if (board == 4) break;
            for (var x = -wide / 2 + 0.08f; x < wide / 2 - 0.12f;)
            {
                var thick = 0.04f + dice.NextSingle() * 0.05f;
                look.In(Paint.Awnings[dice.Next(4)] * 0.9f)
                    .Block(new(x + thick / 2, board * 0.5f + 0.08f, 0), new(thick, 0.26f + dice.NextSingle() * 0.12f, 0.24f));
                x += thick + (dice.Next(7) == 0 ? 0.16f : 0.006f);
            }
        }
        site.Bulk("Shelves", foot, new(wide, 2.1f, 0.4f), side * 90);
    }

    // ---- on the floor

    void Rug(Vector3 middle, Vector2 size)
    {
        look.At(middle).In(brass * 0.9f).Block(Vector3.Zero, new(size.X, 0.006f, size.Y))
            .In(velvet * 0.8f).Block(Vector3.Zero, new(size.X - 0.24f, 0.012f, size.Y - 0.24f));
    }

    void Column(Vector3 foot, float radius = 0.3f)
    {
        var height = room.Height;
        look.At(foot).In(marble).Block(Vector3.Zero, new(radius * 2.7f, 0.25f, radius * 2.7f))
            .Pillar(new(0, 0.25f, 0), radius * 1.2f, 0.12f, sides: 20).Pillar(new(0, 0.37f, 0), radius, height - 0.87f, radius * 0.86f, 20)
            .Pillar(new(0, height - 0.5f, 0), radius * 0.86f, 0.22f, radius * 1.25f, 20)
            .Block(new(0, height - 0.28f, 0), new(radius * 2.7f, 0.28f, radius * 2.7f));
        site.Bulk("Column", foot, new(radius * 2, height, radius * 2));
    }

    void Bench(Vector3 foot, float yaw)
    {
        look.At(foot, yaw).In(velvet).Block(new(0, 0.4f, 0), new(1.8f, 0.1f, 0.46f), 0.97f)
            .In(Paint.Wood * 0.55f).Block(new(0, 0.32f, 0), new(1.7f, 0.08f, 0.4f));
        foreach (var x in new[] { -0.75f, 0.75f }) look.Block(new(x, 0, 0), new(0.08f, 0.34f, 0.38f));
        site.Bulk("Bench", foot, new(1.8f, 0.5f, 0.46f), yaw);
    }

    void Chair(Vector3 foot, float yaw)
    {
        look.At(foot, yaw).In(velvet).Block(new(0, 0.44f, 0), new(0.46f, 0.07f, 0.44f))
            .Block(new(0, 0.62f, -0.2f), new(0.38f, 0.38f, 0.04f)).In(Paint.Wood * 0.5f);
        foreach (var x in new[] { -0.2f, 0.2f })
            look.Block(new(x, 0, 0.18f), new(0.05f, 0.44f, 0.05f)).Block(new(x, 0, -0.2f), new(0.05f, 1.04f, 0.05f));
        site.Bulk("Chair", foot, new(0.46f, 0.9f, 0.46f), yaw);
    }

    void Table(Vector3 foot, Vector2 size)
    {
        look.At(foot).In(Paint.Wood * 0.8f).Block(new(0, 0.72f, 0), new(size.X, 0.06f, size.Y)).In(Paint.Iron);
        foreach (var (x, z) in new[] { (-1, -1), (-1, 1), (1, -1), (1, 1) })
            look.Block(new(x * (size.X / 2 - 0.08f), 0, z * (size.Y / 2 - 0.08f)), new(0.06f, 0.72f, 0.06f));
        site.Bulk("Table", foot, new(size.X, 0.78f, size.Y));
    }

    void Plant(Vector3 foot)
    {
        look.At(foot).In(Paint.Brick[0]).Pillar(Vector3.Zero, 0.22f, 0.5f, 0.3f).In(Color.Hex(0x3A2C20)).Disc(new(0, 0.505f, 0), 0.27f);
        for (var leaf = 0; leaf < 11; leaf++)
            look.At(foot + new Vector3(0, 0.5f, 0), Quaternion.Euler(0, leaf * 137, 0) * Quaternion.Euler(14 + leaf % 4 * 13, 0, 0))
                .In(Paint.Lawn * (0.55f + leaf % 3 * 0.12f)).Ball(new(0, 0.55f, 0), new(0.1f, 0.55f, 0.025f), 8);
        site.Bulk("Plant", foot, new(0.5f, 1.2f, 0.5f));
    }

    /// <summary>Two brass posts for each two metres, and a rope between them.</summary>
    void Ropes(Vector3 from, Vector3 to)
    {
        var way = to - from;
        var count = Math.Max(1, (int)MathF.Round(way.Length() / 1.8f));
        for (var i = 0; i <= count; i++)
        {
            var post = from + way * i / count;
            look.At(post).In(brass).Pillar(Vector3.Zero, 0.16f, 0.03f).Pillar(Vector3.Zero, 0.03f, 0.95f)
                .Ball(new(0, 0.98f, 0), new(0.055f), 10);
            if (i == count) break;
            for (var piece = 0; piece < 6; piece++) Strut(Rope(piece), Rope(piece + 1), 0.022f, velvet);

            Vector3 Rope(int at) => post + way / count * (at / 6f) + Vector3.UnitY * (0.9f - 0.2f * MathF.Sin(at / 6f * MathF.PI));
        }
        var length = way.Length();
        site.Bulk("Ropes", from + way / 2, new(0.1f, 1, length), MathF.Atan2(way.X, way.Z) * Maths.Rad2Deg);
    }

    void Boiler(Vector3 foot)
    {
        look.At(foot).In(Paint.Iron).Pillar(Vector3.Zero, 0.95f, 0.2f, sides: 20)
            .In(Color.Hex(0x8A5A38)).Pillar(new(0, 0.2f, 0), 0.85f, 2.6f, sides: 20)
            .Ball(new(0, 2.8f, 0), new(0.85f, 0.5f, 0.85f), 20).In(brass);
        for (var band = 0; band < 4; band++) look.Pillar(new(0, 0.35f + band * 0.75f, 0), 0.88f, 0.07f, sides: 20);
        look.In(Paint.Iron).Pillar(new(0, 3.2f, 0), 0.16f, room.Height - 3.2f).Block(new(0, 0.6f, -0.83f), new(0.6f, 0.6f, 0.12f));
        site.Bulk("Boiler", foot, new(1.7f, 3.2f, 1.7f));
    }

    // ---- on plinths

    void Plinth(Vector3 foot, float yaw, Action<MeshBuilder> exhibit)
    {
        look.At(foot, yaw).In(marble).Block(Vector3.Zero, new(0.66f, 0.12f, 0.66f))
            .Block(new(0, 0.12f, 0), new(0.52f, 0.88f, 0.52f), 0.95f)
            .Block(new(0, 1, 0), new(0.62f, 0.07f, 0.62f)).In(brass).Block(new(0, 0.72f, -0.26f), new(0.24f, 0.08f, 0.02f));
        look.At(foot + new Vector3(0, 1.07f, 0), yaw);
        exhibit(look);
        site.Bulk("Plinth", foot, new(0.6f, 1.6f, 0.6f), yaw);
    }

    static void Vase(MeshBuilder look) => look.In(Color.Hex(0xB5562F)).Pillar(Vector3.Zero, 0.1f, 0.06f, 0.07f)
        .Ball(new(0, 0.27f, 0), new(0.2f, 0.23f, 0.2f), 16).Pillar(new(0, 0.44f, 0), 0.08f, 0.14f, 0.07f)
        .Pillar(new(0, 0.58f, 0), 0.07f, 0.04f, 0.12f)
        .In(Color.Hex(0x241A16)).Pillar(new(0, 0.24f, 0), 0.204f, 0.07f, sides: 16).Pillar(new(0, 0.48f, 0), 0.083f, 0.03f);

    static void Helmet(MeshBuilder look) => look.In(Paint.Wood * 0.6f).Pillar(Vector3.Zero, 0.05f, 0.2f)
        .In(Color.Hex(0xB98B4A)).Ball(new(0, 0.34f, 0), new(0.17f, 0.2f, 0.2f), 16)
        .Block(new(0, 0.18f, -0.13f), new(0.2f, 0.16f, 0.1f), 0.9f)
        .In(Color.Hex(0x1C1612)).Block(new(0, 0.3f, -0.185f), new(0.2f, 0.035f, 0.03f))
        .Block(new(0, 0.18f, -0.185f), new(0.03f, 0.14f, 0.01f))
        .In(velvet * 1.2f).Ball(new(0, 0.53f, 0.03f), new(0.035f, 0.13f, 0.24f), 12);

    static void Crystal(MeshBuilder look)
    {
        var place = look.Place;
        foreach (var (lean, turn, size) in ((float, float, float)[])
            [(0, 0, 0.55f), (24, 20, 0.4f), (28, 140, 0.34f), (22, 260, 0.42f), (40, 80, 0.24f)])
        {
            look.Place = Matrix4x4.CreateFromQuaternion(Quaternion.Euler(0, turn, 0) * Quaternion.Euler(lean, 0, 0)) * place;
            look.In(Color.Hex(0xA98BE8) * (1 + size * 0.6f)).Pillar(Vector3.Zero, size * 0.17f, size * 0.75f, sides: 6)
                .Pillar(new(0, size * 0.75f, 0), size * 0.17f, size * 0.25f, 0, 6);
        }
        look.Place = place;
    }

    // ---- the skeleton

    /// <summary>A hunter of long ago, on its way to whoever comes in by the southern door.</summary>
    void Skeleton(Vector3 foot)
    {
        const float size = 1.35f;
        look.At(foot).In(Paint.Wood * 0.45f).Block(Vector3.Zero, new(2.4f, 0.35f, 4.8f))
            .In(brass).Block(new(0, 0.35f, 0), new(2.46f, 0.04f, 4.86f)).Block(new(0, 0.1f, -2.42f), new(0.9f, 0.18f, 0.03f));
        site.Bulk("Skeleton Plinth", foot, new(2.4f, 0.39f, 4.8f));
        site.Bulk("Skeleton", foot + new Vector3(0, 0.39f, 0.2f), new(0.9f, 2.6f, 3));

        Vector3[] spine = [new(0, 1.95f, 2.9f), new(0, 1.72f, 2.1f), new(0, 1.66f, 1.4f), new(0, 1.75f, 0.7f), new(0, 1.86f, 0.1f),
            new(0, 2, -0.5f), new(0, 2.18f, -0.95f), new(0, 2.5f, -1.25f), new(0, 2.72f, -1.5f)];
        for (var i = 1; i < spine.Length; i++)
            for (var part = 0; part < 4; part++)
            {
                var (at, thick) = (Vector3.Lerp(spine[i - 1], spine[i], part / 4f), i < 4 ? 0.02f + i * 0.012f : 0.065f);
                look.At(Bone(at), 0, size).In(bone).Ball(Vector3.Zero, new(thick, thick, thick * 1.4f), 8)
                    .Block(new(0, thick * 0.6f, 0), new(0.02f, thick * 2.2f, 0.05f), 0.5f);
            }

        foreach (var side in new[] { -1, 1 })
        {
            for (var rib = 0; rib < 8; rib++)
            {
                var (z, deep) = (0.05f - rib * 0.13f, 0.62f + 0.12f * MathF.Sin(rib / 7f * MathF.PI));
                var top = new Vector3(0, 1.86f + rib * 0.035f, z);
                Joint(0.018f, top, top + new Vector3(side * 0.27f, -0.12f, 0.04f), top + new Vector3(side * 0.3f, -deep * 0.6f, 0),
                    top + new Vector3(side * 0.1f, -deep, -0.08f));
            }
            var step = side * 0.22f; // one foot before the other
            Joint(0.055f, new(side * 0.17f, 1.75f, 0.35f), new(side * 0.3f, 1.1f, -0.1f + step), new(side * 0.28f, 0.55f, 0.42f + step),
                new(side * 0.28f, 0.08f, 0.2f + step));
            foreach (var toe in new[] { -0.09f, 0, 0.09f })
                Joint(0.025f, new(side * 0.28f, 0.08f, 0.2f + step), new(side * 0.28f + toe, 0.03f, -0.08f + step));
            Joint(0.02f, new(side * 0.2f, 1.62f, -0.85f), new(side * 0.24f, 1.36f, -0.78f), new(side * 0.2f, 1.3f, -1));
        }
        Joint(0.06f, new(-0.2f, 1.78f, 0.35f), new(0.2f, 1.78f, 0.35f));

        // the skull, with its jaw open
        look.At(Bone(new(0, 2.72f, -1.6f)), Quaternion.Euler(8, 0, 0)).In(bone)
            .Block(new(0, -0.05f, -0.15f), new(0.46f, 0.44f, 0.5f), 0.75f)
            .Block(new(0, -0.05f, -0.68f), new(0.34f, 0.3f, 0.62f), new Vector2(0.7f, 0.9f));
        foreach (var side in new[] { -1, 1 })
        {
            look.In(Color.Hex(0x201B16)).Ball(new(side * 0.2f, 0.2f, -0.28f), new(0.05f, 0.08f, 0.09f), 10)
                .Ball(new(side * 0.12f, 0.16f, -0.86f), new(0.04f, 0.04f, 0.06f), 8).In(Color.White);
            for (var tooth = 0; tooth < 6; tooth++)
                look.Block(new(side * 0.145f, -0.15f, -0.46f - tooth * 0.095f), new(0.03f, 0.11f, 0.04f));
        }
        look.At(Bone(new(0, 2.52f, -1.6f)), Quaternion.Euler(-14, 0, 0)).In(bone * 0.94f)
            .Block(new(0, -0.12f, -0.5f), new(0.3f, 0.1f, 0.95f));

        // set on the plinth
        Vector3 Bone(Vector3 at) => foot + new Vector3(0, 0.39f, 0) + at * size;
        void Joint(float thick, params ReadOnlySpan<Vector3> points)
        {
            for (var i = 1; i < points.Length; i++) Strut(Bone(points[i - 1]), Bone(points[i]), thick * size, bone);
        }
    }

    void Strut(Vector3 from, Vector3 to, float thick, Color color)
    {
        look.At(from, Maths.FromTo(Vector3.Up, to - from)).In(color).Pillar(Vector3.Zero, thick, (to - from).Length(), sides: 6);
        look.At(to).Ball(Vector3.Zero, new(thick * 1.15f), 6);
    }
}
