namespace Game.Content;

/// <summary>The long table at the Range, and others like it.</summary>
static class GunTable
{
    const float Height = 0.95f, Length = 12;
    static readonly Vector3 Middle = new(-11, 0, -17);

    public static void AddTo(Site range)
    {
        Lay(range, Middle, [.. WithAmmunition(Guns.All.Where(static gun => !gun.LiesElsewhere))]);
        Explain(range, Middle, "Guns",
            "[Activate Device] takes a gun. [Weapons/Aim] aims, [Weapons/Fire] fires, [Weapons/Reload] reloads.\n" +
            "With a gun in hand, [Pause] lists what else you can do.");
    }

    /// <summary>At the end of the table that one comes to from the gate.</summary>
    public static void Explain(Site range, Vector3 middle, string title, string text) =>
        InfoPanel.At(range, middle + new Vector3(Length / 2 + 1.2f, 0, -0.5f), title, text, reach: 1.6f);

    public static void Lay(Site range, Vector3 middle, Gun[] guns) =>
        Lay(range, middle, Array.ConvertAll(guns, gun => Pickups.Named(gun.Name)));

    /// <summary>Beside each gun a box of what it fires, if no other gun has that already.</summary>
    public static IEnumerable<SceneObject> WithAmmunition(IEnumerable<Gun> guns) => guns
        .SelectMany(static gun => Guns.Fed.Contains(gun) ? new[] { gun.Name, gun.Ammo.Name } : [gun.Name]).Select(Pickups.Named);

    /// <param name="things">Templates of pickups.</param>
    public static void Lay(Site range, Vector3 middle, SceneObject[] things)
    {
        range.Floor(middle - Vector3.UnitZ * 0.5f, new(Length + 1, 3), Paint.Gravel);
        range.Box("Gun Table", middle + new Vector3(0, Height - 0.08f, 0), new(Length, 0.08f, 0.9f), Color.Hex(0xB98A5A));
        range.Box("Gun Table Foot", middle, new(Length - 0.3f, Height - 0.08f, 0.6f), Color.Hex(0x4A5160));

        for (var i = 0; i < things.Length; i++)
        {
            var name = things[i].GetComponent<pickUpObject>().pickupIconName;
            var place = middle + new Vector3(((i + 0.5f) / things.Length - 0.5f) * Length, 0, 0);
            var thing = new SceneObject(name + " On Table", range.Root);
            thing.Transform.SetLocalPositionAndRotation(place + new Vector3(0, Height + 0.22f, 0), Quaternion.Euler(0, 90, 0));
            Pickups.Stock(thing, things[i]);
            range.Box("Gun Stand", place + new Vector3(0, Height, 0), new(0.06f, 0.2f, 0.06f), Color.Hex(0x4A5160), solid: false);
            range.Spot("Before " + name, place - Vector3.UnitZ * 0.95f);
        }
    }
}
