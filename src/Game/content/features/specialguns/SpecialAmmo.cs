namespace Game.Content;

/// <summary>The shelf with what feeds the special guns, in boxes of their colours.</summary>
static class SpecialAmmo
{
    const float ShelfHeight = 0.95f, Spacing = 0.8f;

    /// <summary>A shelf that runs north from that foot.</summary>
    public static void Lay(Site site, Vector3 foot)
    {
        var boxes = Array.ConvertAll(SpecialGuns.All, static gun => gun.Ammo);
        var middle = foot + Vector3.UnitZ * Spacing * (boxes.Length - 1) / 2;
        site.Box("Ammunition Shelf", middle, new(0.5f, ShelfHeight, Spacing * boxes.Length), Paint.Wood);
        foreach (var (i, box) in boxes.Index())
        {
            var place = foot + new Vector3(0, ShelfHeight, Spacing * i);
            Pickups.Stock(Marks.Put(box.Name, site.Root, place).SceneObject, box.Name);
            site.Spot("Before " + box.Name, place with { Y = 0 } - Vector3.UnitX * 0.8f, yaw: 90);
        }
    }
}
