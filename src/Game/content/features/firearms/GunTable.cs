namespace Game.Content;

/// <summary>The table at the Range on which every gun lies.</summary>
static class GunTable
{
    const float Height = 0.95f, Spacing = 2.4f;
    static readonly Vector3 Middle = new(-13, 0, -16);

    public static void AddTo(Site range)
    {
        var guns = FirearmsFeature.AllGuns;
        var length = guns.Length * Spacing;
        range.Box("Gun Table", Middle + new Vector3(0, Height - 0.08f, 0), new(length, 0.08f, 0.9f), Color.Hex(0xB98A5A));
        range.Box("Gun Table Foot", Middle, new(length - 0.3f, Height - 0.08f, 0.6f), Color.Hex(0x4A5160));

        for (var i = 0; i < guns.Length; i++)
        {
            var place = Middle + new Vector3((i - (guns.Length - 1) / 2f) * Spacing, 0, 0);
            var thing = new SceneObject(guns[i].Name + " On Table", range.Root);
            thing.Transform.SetLocalPositionAndRotation(place + new Vector3(0, Height + 0.22f, 0), Quaternion.Euler(0, 90, 0));
            LyingGun.Make(guns[i], thing, reach: 1.2f).Stays = true;
            range.Box("Gun Stand", place + new Vector3(0, Height, 0), new(0.06f, 0.2f, 0.06f), Color.Hex(0x4A5160), solid: false);
            range.Spot("Before " + guns[i].Name, place - Vector3.UnitZ * 0.95f);
        }
    }
}
