namespace Game.Museum;

/// <summary>
/// A mosaic opens the vault. Its last shard lies in a chest, whose padlock wants the hours on three stopped clocks in the order that a
/// plaque names.
/// </summary>
static class Antechamber
{
    const string Code = "725";

    public static void Furnish(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Antechamber);
        var (mosaic, lastShard) = Mosaic.Add(site, Rooms.Antechamber.At(3, away: 0.6f), yaw: 270, museum.DoorOf(Doorways.Vault));
        ShardChest.Add(site, Rooms.Antechamber.At(2, along: -2.5f, away: 0.5f), yaw: 180, Code, mosaic, lastShard);

        AddClock(site, side: 0, along: -3.5f, hour: 5, "Sun", AddSun);
        AddClock(site, side: 0, along: 3.5f, hour: 7, "Moon", AddMoon);
        AddClock(site, side: 2, along: 3, hour: 2, "Star", AddStar);
        AddPlaque(site);
        site.Spot("Before The Mosaic", Rooms.Antechamber.At(3, away: 1.7f), yaw: 270);
        site.Spot("Before The Chest", Rooms.Antechamber.At(2, along: -2.5f, away: 1.5f), yaw: 180);
    }

    static void AddPlaque(Site site)
    {
        // over the reader's head
        var wall = Marks.Put("Plaque", site.Root, Rooms.Antechamber.At(2, along: -2.5f, away: 0.05f, up: 2.35f), new(0, 180, 0));
        var board = Boards.Add("Plaque", wall, Vector3.Zero, new(1800, 560), Color.Hex(0x8A6A2C));
        var text = Boards.Line("First the Moon, then the Star, last the Sun:\nas the hours stood when they stopped.", board, default,
            new(1720, 520), 86);
        text.Color = Color.Hex(0x20180A);
    }

    // ---- clocks

    static void AddClock(Site site, int side, float along, int hour, string name, Action<MeshBuilder> sign)
    {
        const float radius = 0.55f;
        var face = new MeshBuilder();
        face.In(Paint.Wood * 0.6f).At(Vector3.Zero, Quaternion.Euler(-90, 0, 0)).Pillar(Vector3.Zero, radius + 0.07f, 0.08f, sides: 32)
            .In(Paint.Cream).Pillar(Vector3.Zero, radius, 0.085f, sides: 32);
        for (var mark = 0; mark < 12; mark++)
            Hand(mark * 30, from: radius * 0.82f, length: radius * 0.13f, wide: mark % 3 == 0 ? 0.035f : 0.018f);
        Hand(hour * 30, from: 0, length: radius * 0.48f, wide: 0.045f);
        Hand(0, from: 0, length: radius * 0.76f, wide: 0.025f);

        face.At(Vector3.Zero);
        sign(face);
        var clock = site.Decor(face.Build(name + " Clock"), Rooms.Antechamber.At(side, along, up: 2.7f), side * 90);
        clock.Name = name + " Clock";

        // clockwise from the top, as one sees it
        void Hand(float degrees, float from, float length, float wide) => face.In(Paint.Iron)
            .At(new(0, 0, -0.09f), Quaternion.Euler(0, 0, -degrees)).Block(new(0, from, 0), new(wide, length, 0.012f));
    }

    static readonly Vector3 signPlace = new(0, -0.95f, -0.03f);

    static void AddSun(MeshBuilder face)
    {
        face.In(Theme.Accent).At(signPlace).Ball(Vector3.Zero, new(0.11f, 0.11f, 0.03f));
        for (var ray = 0; ray < 8; ray++)
            face.At(signPlace, Quaternion.Euler(0, 0, ray * 45)).Block(new(0, 0.13f, 0), new(0.03f, 0.08f, 0.02f), 0.2f);
    }

    static void AddMoon(MeshBuilder face)
    {
        face.In(Color.Hex(0xDCE6F2)).At(signPlace);
        for (var part = -5; part <= 5; part++)
        {
            var (sine, cosine) = MathF.SinCos(part * 0.26f);
            face.Ball(new(-cosine * 0.13f, sine * 0.13f, 0), new(0.045f * cosine + 0.008f, 0.03f, 0.02f), 6);
        }
    }

    static void AddStar(MeshBuilder face)
    {
        face.In(Color.Hex(0x8FD0FF));
        for (var ray = 0; ray < 5; ray++)
            face.At(signPlace, Quaternion.Euler(0, 0, ray * 72)).Block(Vector3.Zero, new(0.1f, 0.19f, 0.03f), 0.02f);
    }
}
