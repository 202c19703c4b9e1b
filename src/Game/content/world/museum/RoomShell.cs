namespace Game.Museum;

/// <summary>Floor, walls and ceiling of a room: one mesh to look at, and boxes to bump into.</summary>
sealed class RoomShell
{
    const float Slab = 0.3f, Tile = 2, Panelling = 1.1f;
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
        for (var x = from.X; x < to.X; x += Tile)
            for (var z = from.Y; z < to.Y; z += Tile)
            {
                var (right, far) = (MathF.Min(x + Tile, to.X), MathF.Min(z + Tile, to.Y));
                var isDark = ((int)MathF.Round((x - from.X + z - from.Y) / Tile) & 1) == 1;
                look.In(room.Tiles * ((isDark ? 0.78f : 1) * (0.97f + dice.NextSingle() * 0.05f)));
                look.Face(new(x, top, z), new(x, top, far), new(right, top, far), new(right, top, z));
            }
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
