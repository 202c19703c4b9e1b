namespace Game.Museum;

/// <summary>Floor, walls and ceiling of a room: one mesh to look at, and boxes to bump into.</summary>
sealed class RoomShell
{
    const float Slab = 0.3f, Panelling = 1.1f;
    static readonly Color trim = Color.Hex(0x9A7C45), ceiling = Color.Hex(0x8D8F92);

    /// <summary>A hole in a wall, along it and up, from the room's middle.</summary>
    readonly record struct Opening(float From, float To, float Bottom, float Top);

    readonly Room room;
    readonly Site site;
    readonly MeshBuilder look = new();
    readonly System.Random dice = new(3);

    RoomShell(Room room, Site site) => (this.room, this.site) = (room, site);

    public static void Build(Room room, Site site)
    {
        var shell = new RoomShell(room, site);
        shell.LayFloor();
        for (var side = 0; side < 4; side++) shell.RaiseWall(side);
        shell.Solid("Ceiling", new(0, room.Height, 0), new(room.Inside.X, Slab - 0.05f, room.Inside.Z), ceiling);
        if (room.IsStately) shell.LayBeams();
        var seen = site.Decor(shell.look.Build(room.Name), Vector3.Zero);
        seen.GetComponent<MeshRenderer>().CastsShadow = false; // the light that makes shadows comes through the ceiling
    }

    SceneObject Solid(string name, Vector3 foot, Vector3 size, Color color)
    {
        look.At(Vector3.Zero).In(color).Block(foot, size);
        return site.Bulk(name, foot, size);
    }

    // ---- the floor

    void LayFloor()
    {
        var (x, z, pit) = (room.Inside.X / 2, room.Inside.Z / 2, room.Pit);
        if (pit.Size.Y == 0)
        {
            Pave(new(-x, -z), new(x, z), 0, Slab);
            return;
        }

        // around the pit the floor is as thick as the pit is deep, and so is its walls
        var thick = pit.Size.Y + Slab;
        Pave(new(-x, -z), new(pit.Min.X, z), 0, thick);
        Pave(new(pit.Max.X, -z), new(x, z), 0, thick);
        Pave(new(pit.Min.X, -z), new(pit.Max.X, pit.Min.Z), 0, thick);
        Pave(new(pit.Min.X, pit.Max.Z), new(pit.Max.X, z), 0, thick);
        Pave(new(pit.Min.X, pit.Min.Z), new(pit.Max.X, pit.Max.Z), -pit.Size.Y, Slab);
    }

    void Pave(Vector2 from, Vector2 to, float top, float thick)
    {
        var (middle, size) = ((from + to) / 2, to - from);
        if (size.X < 0.1f || size.Y < 0.1f) return;
        const float bed = 0.01f;
        look.At(Vector3.Zero).In(room.Tiles * 0.7f).Block(new(middle.X, top - thick, middle.Y), new(size.X, thick - bed, size.Y));
        Site.MadeOf(room.Tiles, site.Bulk("Floor", new(middle.X, top - thick, middle.Y), new(size.X, thick, size.Y)));
        switch (room.Paving)
        {
            case Paving.Planks: LayPlanks(from, to, top); break;
            case Paving.Slabs: LayTiles(from, to, top, size: 2.4f, contrast: 0.96f); break;
            default: LayMarble(from, to, top); break;
        }
    }

    /// <summary>A chequered field within a dark band.</summary>
    void LayMarble(Vector2 from, Vector2 to, float top)
    {
        const float band = 0.55f;
        var (inner, outer) = (from + new Vector2(band), to - new Vector2(band));
        if (outer.X - inner.X < 1 || outer.Y - inner.Y < 1)
        {
            LayTiles(from, to, top, size: 1, contrast: 0.84f);
            return;
        }
        LayTiles(inner, outer, top, size: 1, contrast: 0.8f);
        var dark = room.Tiles * 0.42f;
        Tile(from, new(to.X, inner.Y), top, dark);
        Tile(new(from.X, outer.Y), to, top, dark);
        Tile(new(from.X, inner.Y), new(inner.X, outer.Y), top, dark);
        Tile(new(outer.X, inner.Y), new(to.X, outer.Y), top, dark);
    }

    void LayTiles(Vector2 from, Vector2 to, float top, float size, float contrast)
    {
        // whole tiles, as near to that size as the room allows
        var (across, along) = (Count(to.X - from.X), Count(to.Y - from.Y));
        var tile = (to - from) / new Vector2(across, along);
        for (var x = 0; x < across; x++)
            for (var z = 0; z < along; z++)
            {
                var corner = from + tile * new Vector2(x, z);
                Tile(corner, corner + tile, top, room.Tiles * (((x + z) % 2 == 0 ? 1 : contrast) * (0.96f + dice.NextSingle() * 0.06f)));
            }

        int Count(float length) => Math.Max(1, (int)MathF.Round(length / size));
    }

    void LayPlanks(Vector2 from, Vector2 to, float top)
    {
        const float wide = 0.24f;
        for (var x = from.X; x < to.X - 0.01f; x += wide)
            for (var z = from.Y - dice.NextSingle() * 2; z < to.Y - 0.01f;)
            {
                var end = z + 1.6f + dice.NextSingle();
                Tile(new(x, MathF.Max(z, from.Y)), new(MathF.Min(x + wide, to.X), MathF.Min(end, to.Y)), top,
                    room.Tiles * (0.78f + dice.NextSingle() * 0.24f));
                z = end;
            }
    }

    /// <summary>Between two of them one sees the bed.</summary>
    void Tile(Vector2 from, Vector2 to, float top, Color color)
    {
        const float joint = 0.008f;
        var (left, near, right, far) = (from.X + joint, from.Y + joint, to.X - joint, to.Y - joint);
        if (right > left && far > near)
            look.In(color).Face(new(left, top, near), new(left, top, far), new(right, top, far), new(right, top, near));
    }

    // ---- the ceiling

    void LayBeams()
    {
        const float spacing = 4, deep = 0.24f;
        var (size, up) = (room.Inside, room.Height - deep);
        look.At(Vector3.Zero).In(ceiling * 0.72f);
        for (var i = 1; i < (int)MathF.Round(size.X / spacing); i++)
            look.Block(new((i / MathF.Round(size.X / spacing) - 0.5f) * size.X, up, 0), new(0.28f, deep, size.Z));
        for (var i = 1; i < (int)MathF.Round(size.Z / spacing); i++)
            look.Block(new(0, up + 0.03f, (i / MathF.Round(size.Z / spacing) - 0.5f) * size.Z), new(size.X, deep, 0.28f));
    }

    // ---- walls

    void RaiseWall(int side)
    {
        var (width, depth) = side % 2 == 0 ? (room.Inside.X, room.Inside.Z) : (room.Inside.Z, room.Inside.X);
        var half = width / 2 + (side % 2 == 0 ? Room.WallThickness : 0);
        Opening[] openings = [.. Doorways.All.Where(door => door.Joins(room) && door.SideOf(room) == side).Select(door =>
        {
            var sill = Maths.Yawed(door.Sill - room.Middle, -side * 90);
            return new Opening(sill.X - door.Width / 2, sill.X + door.Width / 2, sill.Y, sill.Y + door.Height);
        }).OrderBy(static opening => opening.Bottom)];

        var edges = openings.SelectMany(static opening => new[] { opening.From, opening.To });
        float[] cuts = [.. edges.Append(-half).Append(half).Distinct().Order()];
        for (var i = 1; i < cuts.Length; i++)
        {
            var (from, to, bottom) = (cuts[i - 1], cuts[i], -room.Pit.Size.Y - Slab);
            foreach (var opening in openings)
            {
                if (opening.From > from + 0.01f || opening.To < to - 0.01f) continue;
                Panel(side, depth / 2, new(from, to, bottom, opening.Bottom));
                bottom = opening.Top;
            }
            Panel(side, depth / 2, new(from, to, bottom, room.Height));
        }
        foreach (var opening in openings) Frame(side, depth / 2, opening);

        look.At(Vector3.Zero, side * 90).In(room.Wall * 1.25f).Block(new(0, room.Height - 0.26f, depth / 2), new(width, 0.26f, 0.34f))
            .In(trim).Block(new(0, room.Height - 0.34f, depth / 2), new(width, 0.08f, 0.2f));
    }

    void Panel(int side, float away, Opening part)
    {
        if (part.Top - part.Bottom < 0.01f) return;
        var size = new Vector3(part.To - part.From, part.Top - part.Bottom, Room.WallThickness);
        var foot = new Vector3((part.From + part.To) / 2, part.Bottom, away + Room.WallThickness / 2);
        look.At(Vector3.Zero, side * 90).In(room.Wall).Block(foot, size);
        site.Bulk("Wall", Maths.Yawed(foot, side * 90), size, side * 90);
        if (part.Bottom > 0 || part.Top < Panelling) return;

        foot = new(foot.X, 0, away);
        look.In(room.Wall * 0.72f).Block(foot, new(size.X, Panelling, 0.03f));
        look.In(trim).Block(foot + new Vector3(0, Panelling, 0), new(size.X, 0.07f, 0.08f));
        look.In(room.Wall * 0.5f).Block(foot, new(size.X, 0.2f, 0.07f));
        if (!room.IsStately) return;
        for (var (bottom, top) = (Panelling, Room.Storey); bottom < room.Height; (bottom, top) = (top, top + Room.Upstairs))
            Mouldings(foot with { Y = bottom + 0.32f }, size.X, MathF.Min(top, part.Top) - bottom - 0.9f);
    }

    /// <summary>Thin frames on the wall, as wide as they are high or narrower.</summary>
    void Mouldings(Vector3 foot, float width, float height)
    {
        const float gap = 0.3f, thin = 0.05f, deep = 0.03f;
        if (width < 1.2f || height < 1) return;
        var count = MathF.Max(1, MathF.Round(width / 3));
        var (wide, first) = (width / count - gap, foot.X - width / 2 + width / count / 2);
        look.In(room.Wall * 1.22f);
        for (var i = 0; i < count; i++)
        {
            var middle = foot with { X = first + i * width / count };
            foreach (var edge in new[] { -1, 1 })
                look.Block(middle + new Vector3(edge * (wide - thin) / 2, 0, 0), new(thin, height, deep));
            look.Block(middle, new(wide, thin, deep)).Block(middle + new Vector3(0, height - thin, 0), new(wide, thin, deep));
        }
    }

    /// <summary>Trim around a doorway, and a sill across it.</summary>
    void Frame(int side, float away, Opening opening)
    {
        const float wide = 0.14f, deep = 0.12f;
        var middle = (opening.From + opening.To) / 2;
        look.At(Vector3.Zero, side * 90).In(trim);
        foreach (var edge in new[] { opening.From - wide / 2, opening.To + wide / 2 })
            look.Block(new(edge, opening.Bottom, away), new(wide, opening.Top - opening.Bottom, deep));
        look.Block(new(middle, opening.Top, away), new(opening.To - opening.From + 2 * wide, wide, deep));
        look.Block(new(middle, opening.Bottom - 0.05f, away + Room.WallThickness / 2),
            new(opening.To - opening.From, 0.06f, Room.WallThickness));
    }
}
