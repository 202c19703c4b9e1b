namespace Game.Museum;

// What there is to marvel at: small things on plinths, and the skeleton in the hall.
sealed partial class Furnishings
{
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
}
