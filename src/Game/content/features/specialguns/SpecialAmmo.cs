namespace Game.Content;

/// <summary>What feeds the special guns, in boxes of their colours.</summary>
static class SpecialAmmo
{
    public const string Fuel = "Flame Fuel", BeamCells = "Beam Cells", Serum = "Serum";
    public const string Plasma = "Plasma Cells", Charges = "Prototype Charges", Mines = "Mines";

    const float ShelfHeight = 0.95f, Spacing = 0.8f;

    public static (Gun Gun, string Name, int Rounds, int Paint)[] Boxes =>
    [
        (Named("Flamethrower"), Fuel, 100, 0xE8402C),
        (Named("Beam Gun"), BeamCells, 100, 0xE9ECEF),
        (Named("Healer"), Serum, 100, 0x4FBF7A),
        (Named("Plasma Cutter"), Plasma, 16, 0x3FD8F0),
        (Named("Prototype"), Charges, 16, 0x9A5CF0),
        (Named("Mine Layer"), Mines, 8, 0x66773F),
    ];

    static Gun Named(string name) => Array.Find(SpecialGuns.All, gun => gun.Name == name);

    /// <summary>A shelf that runs north from that foot.</summary>
    public static void Lay(Site site, Vector3 foot)
    {
        var boxes = Boxes;
        site.Box("Ammunition Shelf", foot + Vector3.UnitZ * Spacing * (boxes.Length - 1) / 2, new(0.5f, ShelfHeight,
            Spacing * boxes.Length),
            Paint.Wood);
        foreach (var (i, box) in boxes.Index())
        {
            var place = foot + new Vector3(0, ShelfHeight, Spacing * i);
            Pickups.Stock(Marks.Put(box.Name, site.Root, place).SceneObject, box.Name);
            site.Spot("Before " + box.Name, place with { Y = 0 } - Vector3.UnitX * 0.8f, yaw: 90);
        }
    }
}
