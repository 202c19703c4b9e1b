/*
 * Draws plinths and the small exhibits on them into the room's shared mesh. Plinth moves the
 * builder to its own top before it calls the exhibit, so each exhibit is modelled upwards from
 * zero with its front towards negative z.
 */
namespace Game.Museum;

// Small things to marvel at, on plinths.
sealed partial class Furnishings
{
    void Plinth(Vector3 foot, float yaw, Action<MeshBuilder> exhibit)
    {
        // The three marble blocks add up to 0.12 + 0.88 + 0.07 = 1.07, the height at which the
        // exhibit is set down.
        look.At(foot, yaw).In(marble).Block(Vector3.Zero, new(0.66f, 0.12f, 0.66f))
            .Block(new(0, 0.12f, 0), new(0.52f, 0.88f, 0.52f), 0.95f)
            .Block(new(0, 1, 0), new(0.62f, 0.07f, 0.62f)).In(brass).Block(new(0, 0.72f, -0.26f), new(0.24f, 0.08f, 0.02f));
        look.At(foot + new Vector3(0, 1.07f, 0), yaw);
        exhibit(look);
        // At 1.6 it is taller than the plinth, so it covers part of the exhibit as well.
        site.Bulk("Plinth", foot, new(0.6f, 1.6f, 0.6f), yaw);
    }

    /// <summary>
    /// The dark bands are a little wider than the clay under them, 0.204 against 0.2, or they would
    /// vanish inside it.
    /// </summary>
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
        // Each shard starts from this saved place; otherwise the turns would add up.
        var place = look.Place;
        foreach (var (lean, turn, size) in ((float, float, float)[])
            [(0, 0, 0.55f), (24, 20, 0.4f), (28, 140, 0.34f), (22, 260, 0.42f), (40, 80, 0.24f)])
        {
            // The lean comes first and the turn after it. The other way round, all shards would
            // lean to the same side.
            look.Place = Matrix4x4.CreateFromQuaternion(Quaternion.Euler(0, turn, 0) * Quaternion.Euler(lean, 0, 0)) * place;
            look.In(Color.Hex(0xA98BE8) * (1 + size * 0.6f)).Pillar(Vector3.Zero, size * 0.17f, size * 0.75f, sides: 6)
                .Pillar(new(0, size * 0.75f, 0), size * 0.17f, size * 0.25f, 0, 6);
        }
        look.Place = place;
    }
}
