using Game.City;
using Game.Museum;
using static Game.Content.CustomsHouse;

namespace Game.Content;

/// <summary>What tells the rooms of the customs house apart from the fixed views: floors, charts on the walls, shelves and bays.</summary>
static class CustomsTrim
{
    const float Skin = 0.16f;
    static readonly Color dark = Color.Hex(0x3F5563), pale = Color.Hex(0xC9C2B0), marking = Paint.Signal;

    public static void AddTo(Site site)
    {
        var look = new MeshBuilder();
        TileLobby(look);
        MarkBays(look);
        HangPictures(look);
        foreach (var x in new[] { -16, -5.4f, 4.5f, 12.5f }) Shelf(look, new(x, Loft, Back - Skin - 0.2f));
        foreach (var x in new[] { -13, -2.5f, 7.5f, 14 }) Shelf(look, new(x, UpperLoft, Back - Skin - 0.2f));
        LayRunner(look);
        site.Decor(look.Build("Customs Trim"), Vector3.Zero);
    }

    /// <summary>A carpet along the corridor's rail.</summary>
    static void LayRunner(MeshBuilder look)
    {
        var middle = new Vector3(7, 0.013f, Line);
        look.At(Vector3.Zero).In(Paint.Awnings[3]).Block(middle, new(24, 0.008f, 1.6f))
            .In(pale).Block(middle, new(24, 0.012f, 1.2f))
            .In(Paint.Awnings[3]).Block(middle, new(24, 0.016f, 1));
    }

    static void TileLobby(MeshBuilder look)
    {
        const float tile = 1, up = 0.016f;
        look.At(Vector3.Zero);
        for (var x = West + 0.5f; x < Partition - 0.6f; x += tile)
            for (var z = South + 0.5f; z < LobbyNorth - 0.6f; z += tile)
                look.In((int)MathF.Floor(x + z) % 2 == 0 ? dark : pale)
                    .Face(new(x, up, z), new(x, up, z + tile), new(x + tile, up, z + tile), new(x + tile, up, z));
    }

    /// <summary>On the floor of the crate hall, where one looks down from above.</summary>
    static void MarkBays(MeshBuilder look)
    {
        look.At(Vector3.Zero).In(marking);
        foreach (var (x, z) in ((float, float)[])[(-2, -11), (3.5f, -4.5f), (11, -9), (10.5f, 1.5f), (17, -3), (-3, 2.5f)])
            foreach (var side in new[] { -1, 1 })
                look.Block(new(x + side * 2, 0.013f, z), new(0.12f, 0.006f, 4))
                    .Block(new(x, 0.013f, z + side * 2), new(4.12f, 0.006f, 0.12f));
        look.In(dark);
        for (var z = -17.5f; z < North - 1; z += 3)
            look.Block(new(7, 0.013f, z), new(0.3f, 0.005f, 1.6f));
    }

    static void HangPictures(MeshBuilder look)
    {
        Hang(new(-17.5f, 0, South + Skin), 180, Motif.Sea, new(2.2f, 1.4f));
        Hang(new(-9, 0, South + Skin), 180, Motif.City, new(2.2f, 1.4f));
        Hang(new(Partition - Skin, 0, -16), 90, Motif.Mountains, new(2.6f, 1.5f));
        Hang(new(Partition - Skin, 0, -12.3f), 90, Motif.Gentleman, new(1, 1.3f));
        foreach (var (x, up, motif) in ((float, float, Motif)[])[(-10, Loft, Motif.Sea), (9, Loft, Motif.Squares),
            (-8, UpperLoft, Motif.Forest), (2.5f, UpperLoft, Motif.City)])
            Hang(new(x, up, Back - Skin), 0, motif, new(1.7f, 1.1f));

        void Hang(Vector3 foot, float yaw, Motif motif, Vector2 size) =>
            Paintings.Hang(look.At(foot, yaw), motif, new(0, 2.1f), size);
    }

    /// <summary>Behind the line on which one runs.</summary>
    static void Shelf(MeshBuilder look, Vector3 foot)
    {
        var dice = new System.Random((int)(foot.X * 3 + foot.Y));
        look.At(foot).In(Paint.Steel);
        foreach (var side in new[] { -1, 1 }) look.Block(new(side * 1.1f, 0, 0), new(0.07f, 2.2f, 0.4f));
        for (var board = 0; board < 3; board++)
        {
            look.In(Paint.Steel).Block(new(0, 0.25f + board * 0.75f, 0), new(2.2f, 0.05f, 0.4f));
            for (var x = -0.8f; x < 1; x += 0.55f)
                if (dice.Next(4) > 0)
                    look.In(dice.Next(2) == 0 ? Paint.Wood * 1.1f : Paint.Awnings[dice.Next(4)])
                        .Block(new(x, 0.3f + board * 0.75f, 0), new(0.42f, 0.25f + dice.NextSingle() * 0.25f, 0.3f));
        }
    }
}
