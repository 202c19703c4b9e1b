/*
 * Builds the vessels and the lighthouse off the quay. Boats and freighters share one hull mesh of
 * unit size, which each stretches and tints for itself, so a change to it shows in both. Ships are
 * placed by a point on the water's surface, from which the keel is sunk and the deck worked out;
 * the lighthouse is placed by the top of its pier.
 */
namespace Game.City;

/// <summary>What lies off the quay. Ships point east.</summary>
static class Ships
{
    static readonly Mesh hull = MakeHull();
    /// <summary>
    /// The sail is one triangle given twice with its corners in opposite order, so that it shows
    /// from both sides.
    /// </summary>
    static readonly Mesh rigging = new MeshBuilder().In(Paint.Wood).Block(new(-0.4f, 0.8f, 0), new(5.4f, 0.04f, 2.2f))
        .In(Paint.Cream).Block(new(-0.8f, 0.8f, 0), new(2.6f, 0.7f, 1.6f), 0.85f).Pillar(new(0.9f, 0.8f, 0), 0.06f, 8, sides: 6)
        .Face(new(0.8f, 2, 0), new(-2.9f, 2, 0), new(0.8f, 8.5f, 0)).Face(new(0.8f, 2, 0), new(0.8f, 8.5f, 0),
            new(-2.9f, 2, 0)).Build("Rigging");
    static readonly Prop beacon = new(MakeBeacon(), new(3.8f, 18, 3.8f));

    /// <summary>One metre each way, standing on its keel.</summary>
    static Mesh MakeHull()
    {
        Vector3[] deck = [new(-0.5f, 1, -0.4f), new(-0.5f, 1, 0.4f), new(-0.4f, 1, 0.5f), new(0.3f, 1, 0.5f), new(0.5f, 1, 0),
            new(0.3f, 1, -0.5f), new(-0.4f, 1, -0.5f)];
        var builder = new MeshBuilder().In(Color.White * 0.8f).Face(deck).In(Color.White);
        var keel = new Vector3(0.9f, 0, 0.75f);
        for (var i = 0; i < deck.Length; i++)
        {
            // The remainder leads the last corner back to the first and closes the hull.
            // Multiplying by the keel drops a corner to y 0 and draws it inwards: the bow (0.5, 1,
            // 0) becomes (0.45, 0, 0).
            var (from, to) = (deck[i], deck[(i + 1) % deck.Length]);
            builder.Face(from * keel, to * keel, to, from);
        }
        return builder.Build("Hull");
    }

    static void Hull(Site site, Vector3 keel, Vector3 size, Color color) =>
        site.Decor(hull, keel, tint: color, scale: size).AddComponent<MeshCollider>().Convex = true;

    public static void Boat(Site site, Vector3 waterline, Color color)
    {
        // A keel 0.5 down and a height of 1.3 leave the deck 0.8 above the water, where the
        // rigging starts.
        Hull(site, waterline - Vector3.Up * 0.5f, new(8, 1.3f, 2.6f), color);
        site.Decor(rigging, waterline);
    }

    public static void Freighter(Site site, Vector3 waterline)
    {
        Hull(site, waterline - Vector3.Up * 3, new(84, 8, 16), Paint.Brick[3] * 0.8f);
        // The hull is 8 high with 3 of it under water, hence 5; these numbers must change
        // together.
        var deck = waterline + Vector3.Up * 5;
        site.Box("Bridge", deck + new Vector3(-31, 0, 0), new(9, 9, 12), Paint.Facade(Paint.Cream, new(2, 3), new(0.5f, 0.35f)));
        site.Box("Bridge", deck + new Vector3(-30, 9, 0), new(6, 2.6f, 15), Paint.Facade(Paint.Cream, new(1.5f, 2.6f), new(0.85f, 0.45f)));
        site.Box("Funnel", deck + new Vector3(-37.5f, 0, 0), new(3, 14, 4), Paint.Signal);
        // The fixed seed gives the same cargo every time. Stack gets the same dice, so the order
        // of the loops matters too.
        var dice = new System.Random(8);
        for (var bay = 0; bay < 7; bay++)
            for (var row = -1; row <= 1; row++)
                Harbour.Stack(site, deck + new Vector3(bay * 6.6f - 20, 0, row * 2.7f), 90, dice.Next(1, 4), dice);
    }

    /// <summary>At the end of a pier that begins at this point of the quay.</summary>
    public static void Lighthouse(Site site, Vector3 root)
    {
        site.Box("Pier", root + new Vector3(0, -7, -18), new(5, 7, 36), Paint.Stone[1] * 0.95f);
        site.Box("Pier", root + new Vector3(0, -7, -42), new(12, 7, 12), Paint.Stone[1] * 0.95f);
        site.Put(beacon, root + new Vector3(0, 0, -42));
    }

    static Mesh MakeBeacon()
    {
        var builder = new MeshBuilder();
        // Each ring ends with the radius at which the next begins: 2.4 to 2.24, then 2.24 to 2.08.
        for (var i = 0; i < 5; i++)
            builder.In(i % 2 == 0 ? Paint.Cream : Paint.Lacquer).Pillar(new(0, i * 3, 0), 2.4f - i * 0.16f, 3, 2.24f - i * 0.16f, 16);
        return builder.In(Paint.Iron).Pillar(new(0, 15, 0), 2.3f, 0.3f, sides: 16).In(Color.Hex(0xFFF2CC)).Pillar(new(0, 15.3f, 0), 1.2f, 2)
            .In(Paint.Lacquer).Pillar(new(0, 17.3f, 0), 1.7f, 1.4f, 0).Build("Lighthouse");
    }
}
