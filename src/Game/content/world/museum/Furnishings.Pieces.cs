/*
 * Models the single pieces of furniture that the rooms are dressed with. Each method moves the
 * shared builder to its spot with At, adds coloured blocks, pillars and balls there, and gives
 * solid pieces a plain box through site.Bulk. Wall pieces take a side, numbered clockwise from the
 * north, and are turned by side * 90, which makes negative z point into the room. Because the
 * builder keeps its last place and colour, a piece must set both before it draws.
 */
namespace Game.Museum;

// What stands on the floors and hangs on the walls.
sealed partial class Furnishings
{
    // ---- on the walls

    void Picture(int side, float along, Motif motif, Vector2 size, float up = 2.5f)
    {
        look.At(room.At(side, along), side * 90);
        Paintings.Hang(look, motif, new(0, up), size);
        // The name plate hangs below the frame, reckoned from the picture's middle: at a height of
        // 2.5 and a size of 1.5 its foot is at 2.5 - 0.75 - 0.32 = 1.43.
        look.In(brass).Block(new(0, up - size.Y / 2 - 0.32f, -0.01f), new(0.34f, 0.1f, 0.02f));
    }

    /// <summary>Moonlight comes in, and the night stands behind it.</summary>
    void Window(int side, float along, Vector2 size, float foot = 1.5f)
    {
        var place = room.At(side, along);
        look.At(place, side * 90).In(room.Wall * 1.3f);
        foreach (var edge in new[] { -1, 1 })
            look.Block(new(edge * (size.X / 2 + 0.08f), foot, -0.06f), new(0.16f, size.Y, 0.16f));
        look.Block(new(0, foot - 0.14f, -0.1f), new(size.X + 0.5f, 0.14f, 0.26f))
            .Block(new(0, foot + size.Y, -0.07f), new(size.X + 0.36f, 0.2f, 0.18f)).In(Paint.Cream * 0.8f);
        // Two bars at a third and two thirds of the height, and one upright, make six panes.
        for (var bar = 1; bar < 3; bar++) look.Block(new(0, foot + size.Y * bar / 3 - 0.02f, -0.03f), new(size.X, 0.05f, 0.04f));
        look.Block(new(0, foot, -0.03f), new(0.05f, size.Y, 0.04f));

        // The lower 45 percent of the glass is moonlight and the rest is night sky; both meet at
        // this height without overlapping.
        var (half, middle) = (size.X / 2, foot + size.Y * 0.45f);
        // The glass goes to the other builder, which has a place of its own and so must be moved
        // as well.
        shine.At(place, side * 90).In(moonlight * 0.62f).Face(new(-half, foot, -0.01f), new(-half, middle, -0.01f),
            new(half, middle, -0.01f), new(half, foot, -0.01f));
        shine.In(nightSky).Face(new(-half, middle, -0.01f), new(-half, foot + size.Y, -0.01f),
            new(half, foot + size.Y, -0.01f), new(half, middle, -0.01f));
        // Seeded by wall and position, so a window keeps its stars from one run to the next while
        // its neighbours get others.
        var dice = new System.Random(side * 7 + (int)along);
        for (var i = 0; i < 7; i++)
        {
            // Stars keep to the sky: they start at its lower edge and rise by at most half the
            // window's height, where 55 percent is free. They lie 2 mm in front of the glass so as
            // not to flicker in it.
            var star = new Vector3((dice.NextSingle() - 0.5f) * size.X * 0.9f, middle + dice.NextSingle() * size.Y * 0.5f, -0.012f);
            shine.In(Color.White).Block(star, new(0.025f, 0.025f, 0.004f));
        }
    }

    void NoticeBoard(int side, float along)
    {
        // Wood, cork, sheets and pins each lie a few millimetres nearer to the room than the layer
        // before, so that none is hidden.
        look.At(room.At(side, along, up: 1.4f), side * 90).In(Paint.Wood * 0.8f).Block(new(0, 0, -0.02f), new(1.5f, 1, 0.04f))
            .In(Color.Hex(0xC9A77A)).Block(new(0, 0.05f, -0.045f), new(1.4f, 0.9f, 0.01f));
        foreach (var (x, y, color) in ((float, float, Color)[])[(-0.45f, 0.5f, Paint.Cream), (0, 0.42f, Paint.Pastel[0]),
            (0.42f, 0.55f, Paint.Cream), (-0.3f, 0.12f, Paint.Pastel[1]), (0.25f, 0.1f, Paint.Cream)])
            look.In(color).Block(new(x, y, -0.055f), new(0.26f, 0.32f, 0.008f))
                .In(Paint.Lacquer).Block(new(x, y + 0.28f, -0.065f), new(0.025f));
    }

    void Shelves(int side, float along, float wide)
    {
        // Stands 0.2 off the wall because the case is 0.38 deep and is modelled around its middle.
        var foot = room.At(side, along, away: 0.2f);
        look.At(foot, side * 90).In(Paint.Wood * 0.6f).Block(new(0, 0, 0.17f), new(wide, 2.1f, 0.04f));
        foreach (var edge in new[] { -1, 1 }) look.Block(new(edge * wide / 2, 0, 0), new(0.05f, 2.1f, 0.38f));
        var dice = new System.Random(9);
        for (var board = 0; board < 5; board++)
        {
            look.In(Paint.Wood * 0.7f).Block(new(0, board * 0.5f + 0.04f, 0), new(wide, 0.04f, 0.38f));
            // The fifth board is the lid and carries no books.
            if (board == 4) break;
            // Each book moves x on by its own thickness and a gap. The last one starts before wide
            // / 2 - 0.12 and is at most 0.09 thick, so it ends short of the upright.
            for (var x = -wide / 2 + 0.08f; x < wide / 2 - 0.12f;)
            {
                var thick = 0.04f + dice.NextSingle() * 0.05f;
                look.In(Paint.Awnings[dice.Next(4)] * 0.9f)
                    .Block(new(x + thick / 2, board * 0.5f + 0.08f, 0), new(thick, 0.26f + dice.NextSingle() * 0.12f, 0.24f));
                // About one book in seven leaves a wide gap behind it.
                x += thick + (dice.Next(7) == 0 ? 0.16f : 0.006f);
            }
        }
        site.Bulk("Shelves", foot, new(wide, 2.1f, 0.4f), side * 90);
    }

    // ---- on the floor

    void Rug(Vector3 middle, Vector2 size)
    {
        // The velvet is higher than the brass and 0.12 narrower at each edge, which leaves a
        // border showing. A rug has no bulk, so it is no obstacle.
        look.At(middle).In(brass * 0.9f).Block(Vector3.Zero, new(size.X, 0.006f, size.Y))
            .In(velvet * 0.8f).Block(Vector3.Zero, new(size.X - 0.24f, 0.012f, size.Y - 0.24f));
    }

    void Column(Vector3 foot, float radius = 0.3f)
    {
        var height = room.Height;
        // The parts add up to the room's height: 0.25 + 0.12 + (height - 0.87) + 0.22 + 0.28.
        // Whoever changes one must change the shaft or its offsets too.
        look.At(foot).In(marble).Block(Vector3.Zero, new(radius * 2.7f, 0.25f, radius * 2.7f))
            .Pillar(new(0, 0.25f, 0), radius * 1.2f, 0.12f, sides: 20).Pillar(new(0, 0.37f, 0), radius, height - 0.87f, radius * 0.86f, 20)
            .Pillar(new(0, height - 0.5f, 0), radius * 0.86f, 0.22f, radius * 1.25f, 20)
            .Block(new(0, height - 0.28f, 0), new(radius * 2.7f, 0.28f, radius * 2.7f));
        site.Bulk("Column", foot, new(radius * 2, height, radius * 2));
    }

    void Bench(Vector3 foot, float yaw)
    {
        look.At(foot, yaw).In(velvet).Block(new(0, 0.4f, 0), new(1.8f, 0.1f, 0.46f), 0.97f)
            .In(Paint.Wood * 0.55f).Block(new(0, 0.32f, 0), new(1.7f, 0.08f, 0.4f));
        foreach (var x in new[] { -0.75f, 0.75f }) look.Block(new(x, 0, 0), new(0.08f, 0.34f, 0.38f));
        site.Bulk("Bench", foot, new(1.8f, 0.5f, 0.46f), yaw);
    }

    /// <summary>
    /// The backrest is at negative z, so whoever sits here looks along the yaw. Pictures and
    /// plinths face the opposite way.
    /// </summary>
    void Chair(Vector3 foot, float yaw)
    {
        // The two rear posts are 1.04 high and carry the backrest; the front ones stop at the
        // seat.
        look.At(foot, yaw).In(velvet).Block(new(0, 0.44f, 0), new(0.46f, 0.07f, 0.44f))
            .Block(new(0, 0.62f, -0.2f), new(0.38f, 0.38f, 0.04f)).In(Paint.Wood * 0.5f);
        foreach (var x in new[] { -0.2f, 0.2f })
            look.Block(new(x, 0, 0.18f), new(0.05f, 0.44f, 0.05f)).Block(new(x, 0, -0.2f), new(0.05f, 1.04f, 0.05f));
        site.Bulk("Chair", foot, new(0.46f, 0.9f, 0.46f), yaw);
    }

    /// <summary>
    /// The top is at 0.78, and things laid on a table have to be placed at that height.
    /// </summary>
    void Table(Vector3 foot, Vector2 size)
    {
        look.At(foot).In(Paint.Wood * 0.8f).Block(new(0, 0.72f, 0), new(size.X, 0.06f, size.Y)).In(Paint.Iron);
        foreach (var (x, z) in new[] { (-1, -1), (-1, 1), (1, -1), (1, 1) })
            look.Block(new(x * (size.X / 2 - 0.08f), 0, z * (size.Y / 2 - 0.08f)), new(0.06f, 0.72f, 0.06f));
        site.Bulk("Table", foot, new(size.X, 0.78f, size.Y));
    }

    void Plant(Vector3 foot)
    {
        look.At(foot).In(Paint.Brick[0]).Pillar(Vector3.Zero, 0.22f, 0.5f, 0.3f).In(Color.Hex(0x3A2C20)).Disc(new(0, 0.505f, 0), 0.27f);
        // Turning by 137 degrees a leaf keeps the eleven from lining up, and the lean goes through
        // 14, 27, 40 and 53 degrees.
        for (var leaf = 0; leaf < 11; leaf++)
            look.At(foot + new Vector3(0, 0.5f, 0), Quaternion.Euler(0, leaf * 137, 0) * Quaternion.Euler(14 + leaf % 4 * 13, 0, 0))
                .In(Paint.Lawn * (0.55f + leaf % 3 * 0.12f)).Ball(new(0, 0.55f, 0), new(0.1f, 0.55f, 0.025f), 8);
        site.Bulk("Plant", foot, new(0.5f, 1.2f, 0.5f));
    }

    /// <summary>Two brass posts for each two metres, and a rope between them.</summary>
    void Ropes(Vector3 from, Vector3 to)
    {
        var way = to - from;
        // Spans are about 1.8 long and there is one post more than spans. A way of 3.6 gives two
        // spans and three posts; a very short one still gives one span.
        var count = Math.Max(1, (int)MathF.Round(way.Length() / 1.8f));
        for (var i = 0; i <= count; i++)
        {
            var post = from + way * i / count;
            look.At(post).In(brass).Pillar(Vector3.Zero, 0.16f, 0.03f).Pillar(Vector3.Zero, 0.03f, 0.95f)
                .Ball(new(0, 0.98f, 0), new(0.055f), 10);
            if (i == count) break;
            for (var piece = 0; piece < 6; piece++) Strut(Rope(piece), Rope(piece + 1), 0.022f, velvet);

            // A rope hangs from 0.9 at the posts down to 0.7 halfway, in six straight pieces along
            // a sine.
            Vector3 Rope(int at) => post + way / count * (at / 6f) + Vector3.UnitY * (0.9f - 0.2f * MathF.Sin(at / 6f * MathF.PI));
        }
        var length = way.Length();
        // One box covers the whole row. Its length is along z, so the angle is taken from z
        // towards x: a rope going east gives 90 degrees.
        site.Bulk("Ropes", from + way / 2, new(0.1f, 1, length), MathF.Atan2(way.X, way.Z) * Maths.Rad2Deg);
    }

    void Boiler(Vector3 foot)
    {
        look.At(foot).In(Paint.Iron).Pillar(Vector3.Zero, 0.95f, 0.2f, sides: 20)
            .In(Color.Hex(0x8A5A38)).Pillar(new(0, 0.2f, 0), 0.85f, 2.6f, sides: 20)
            .Ball(new(0, 2.8f, 0), new(0.85f, 0.5f, 0.85f), 20).In(brass);
        for (var band = 0; band < 4; band++) look.Pillar(new(0, 0.35f + band * 0.75f, 0), 0.88f, 0.07f, sides: 20);
        // The flue fills what is left up to the ceiling, so the room must be higher than 3.2. It
        // starts just inside the dome, whose top is at 3.3.
        look.In(Paint.Iron).Pillar(new(0, 3.2f, 0), 0.16f, room.Height - 3.2f).Block(new(0, 0.6f, -0.83f), new(0.6f, 0.6f, 0.12f));
        site.Bulk("Boiler", foot, new(1.7f, 3.2f, 1.7f));
    }

    /// <summary>
    /// Pillars grow upwards, so the builder is turned from up to the strut's direction. The ball at
    /// the far end closes the bend to the next strut. Afterwards the builder is left at that end,
    /// and the caller must move it before drawing on.
    /// </summary>
    void Strut(Vector3 from, Vector3 to, float thick, Color color)
    {
        look.At(from, Maths.FromTo(Vector3.Up, to - from)).In(color).Pillar(Vector3.Zero, thick, (to - from).Length(), sides: 6);
        look.At(to).Ball(Vector3.Zero, new(thick * 1.15f), 6);
    }
}
