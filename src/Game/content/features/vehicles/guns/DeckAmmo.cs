using Game.City;

namespace Game.Content;

/// <summary>Crates of ammunition for mounted guns, taken by driving over them. There is always another one.</summary>
static class DeckAmmo
{
    static readonly (string Weapon, Color Color, int Rounds)[] kinds =
        [(MountedGuns.Gun, Paint.Signal, 200), (MountedGuns.Rockets, Paint.Lacquer, 8), (MountedGuns.Mortar, Paint.Iron, 10),
            (MountedGuns.Laser, Theme.Accent, 150)];

    static readonly SceneObject[] crates = [.. kinds.Select(static kind => Make(kind.Weapon, kind.Color))];

    static SceneObject Make(string weapon, Color color)
    {
        var mesh = new MeshBuilder().In(Paint.Wood).Block(Vector3.Zero, new(1.1f, 0.7f, 1.1f)).In(color).Block(new(0, 0.12f, 0),
            new(1.14f, 0.3f, 1.14f));
        var crate = Pickups.ByTouch<ammoPickup>(weapon + " Crate", ThingModels.Of(weapon + " Crate", mesh), expires: false);
        crate.ammoName = weapon;
        crate.mainPickupObject.usableByPlayer = false;
        return crate.SceneObject;
    }

    /// <summary>One of each, in a row.</summary>
    public static void Lay(Site site, Vector3 first, Vector3 step)
    {
        for (var i = 0; i < kinds.Length; i++)
            Pickups.Stock(Marks.Put(kinds[i].Weapon + " Depot", site.Root, first + step * i).SceneObject, crates[i], kinds[i].Rounds);
    }
}
