using static Game.City.Plot;

namespace Game.City;

/// <summary>Builds what the plan has put on a plot. Every roof can be stood on and has an edge to stop at.</summary>
sealed class Houses
{
    const float ParapetHeight = 0.55f, ParapetWidth = 0.35f, GapWidth = 3;

    static readonly Mesh spire = new MeshBuilder().Block(Vector3.Zero, new(5, 5, 5), 0.35f).In(Paint.Cream)
        .Pillar(new(0, 5, 0), 0.4f, 14, 0.08f, 6).In(Paint.Lacquer).Ball(new(0, 19, 0), new(0.35f), 6).Build("Spire");

    readonly Site site;
    readonly Plot plot;
    readonly Vector3 foot;
    readonly System.Random dice;
    readonly Color wall, trim;

    public static void Build(Site site, Plot plot) => new Houses(site, plot).Build();

    /// <summary>The middle of a block of houses.</summary>
    public static void Yard(Site site)
    {
        site.Box("Yard", Vector3.Zero, new(10, 0.06f, 10), Paint.Lawn);
        site.Put(Props.Trees[1], Vector3.Zero, scale: 1.3f);
    }

    Houses(Site site, Plot plot)
    {
        this.site = site;
        this.plot = plot;
        foot = plot.Foot - site.Root.Position;
        dice = new((int)(plot.Foot.X * 7919 + plot.Foot.Z * 104729));
        wall = dice.Pick(plot.Kind switch
        {
            HouseKind.Tower => Paint.Towers,
            HouseKind.Office => Paint.Stone,
            HouseKind.Warehouse => Paint.Brick,
            _ when plot.Foot.Z < -CityPlan.Cell * 1.5f => dice.Next(4) == 0 ? Paint.Plaster : Paint.Pastel,
            _ => dice.Next(3) < (plot.Foot.X < 0 ? 2 : 1) ? Paint.Brick : Paint.Plaster,
        });
        trim = plot.Kind is HouseKind.TownHouse ? Paint.Plaster[0] : wall * 0.85f;
    }

    void Build()
    {
        GroundStorey();
        var windows = Windows();
        var bottom = GroundFloor;
        foreach (var tier in plot.Tiers)
        {
            if (tier.Top > bottom) Sink(site.Box("House", Up(bottom), new(tier.Size.X, tier.Top - bottom, tier.Size.Y), windows));
            if (plot.Kind is HouseKind.Tower && bottom > GroundFloor) Piers(tier, bottom);
            Roof(tier, tier == plot.Tiers[^1] ? plot.Gaps : []);
            bottom = tier.Top;
        }
        if (!plot.BareRoof) Crown(plot.Tiers[^1]);
    }

    /// <summary>Solid some way into what is below it. A climber who falls limp hung by a hand that had got between the two.</summary>
    static void Sink(SceneObject box)
    {
        const float depth = 1;
        var (bulk, share) = (box.GetComponent<BoxCollider>(), depth / box.Transform.LocalScale.Y);
        (bulk.Size, bulk.Centre) = (new(1, 1 + share, 1), new(0, -share / 2, 0));
    }

    Vector3 Up(float height) => foot + new Vector3(0, height, 0);

    Material Windows()
    {
        (float Width, Vector2 Glass)[] styles = plot.Kind switch
        {
            HouseKind.Tower => [(2.2f, new(0.86f, 0.84f)), (2.6f, new(0.55f, 1.1f)), (3.4f, new(1.1f, 0.55f)), (2.6f, new(0.6f, 0.62f))],
            HouseKind.Office => [(3.6f, new(0.88f, 0.6f)), (2.8f, new(0.62f, 0.62f))],
            HouseKind.Warehouse => [(4.5f, new(0.6f, 0.35f))],
            _ => [(2.4f, new(0.42f, 0.55f)), (3, new(0.5f, 0.5f)), (2.2f, new(0.4f, 0.64f))],
        };
        var (width, glass) = dice.Pick(styles);
        return Paint.Facade(wall, new(width, Storey), glass);
    }

    void GroundStorey()
    {
        var plinth = plot.Kind is HouseKind.TownHouse && dice.Next(2) == 0 ? dice.Pick(Paint.Plaster) : wall * 0.88f;
        site.Box("House", foot, new(plot.Size.X, GroundFloor, plot.Size.Y), plinth);
        site.Box("Band", Up(GroundFloor - 0.25f), new(plot.Size.X + 0.24f, 0.22f, plot.Size.Y + 0.24f), trim, solid: false);
        foreach (var side in plot.Fronts)
        {
            var (width, depth) = side % 2 == 0 ? (plot.Size.X, plot.Size.Y) : (plot.Size.Y, plot.Size.X);
            Fronts.Build(site, plot, side, foot + Maths.Yawed(new(0, 0, depth / 2), side * 90), width, dice);
        }
    }

    /// <summary>They draw a tower's edges against the sky.</summary>
    void Piers(Tier tier, float bottom)
    {
        foreach (var corner in Kit.Corners(tier.Size.X / 2 - 0.3f, tier.Size.Y / 2 - 0.3f))
            site.Box("Pier", Up(bottom) + corner, new(1, tier.Top - bottom + 1.1f, 1), trim, solid: false);
    }

    void Roof(Tier tier, Vector2[] gaps)
    {
        var top = Up(tier.Top);
        site.Box("Cornice", Up(tier.Top - 0.4f), new(tier.Size.X + 0.5f, 0.36f, tier.Size.Y + 0.5f), trim, solid: false);
        site.Box("Roof", top, new(tier.Size.X - 0.1f, 0.04f, tier.Size.Y - 0.1f), Paint.Roof * (0.95f + dice.Next(3) * 0.15f),
            solid: false);
        for (var side = 0; side < 4; side++)
        {
            var half = (side % 2 == 0 ? tier.Size : new(tier.Size.Y, tier.Size.X)) / 2;
            var from = -half.X;
            var open = gaps.Select(gap => Maths.Yawed(new(gap.X, 0, gap.Y), -side * 90)).Where(gap => gap.Z > half.Y - 0.1f);
            foreach (var gap in open.OrderBy(gap => gap.X))
            {
                Parapet(from, gap.X - GapWidth / 2);
                from = gap.X + GapWidth / 2;
            }
            Parapet(from, half.X - ParapetWidth);

            void Parapet(float left, float right) => site.Box("Parapet",
                top + Maths.Yawed(new((left + right) / 2, 0, half.Y - ParapetWidth / 2), side * 90),
                new(right - left, ParapetHeight, ParapetWidth), trim, side * 90);
        }
    }

    /// <summary>On most roofs there is something to take cover behind.</summary>
    void Crown(Tier tier)
    {
        if (plot.Kind is HouseKind.Tower)
        {
            site.Box("Plant room", Up(tier.Top), new(6, 3.5f, 6), trim);
            if (dice.Next(2) == 0) site.Decor(spire, Up(tier.Top + 3.5f), tint: trim);
            return;
        }
        var spot = Up(tier.Top) + new Vector3((dice.NextSingle() - 0.5f) * (tier.Size.X - 8), 0,
            (dice.NextSingle() - 0.5f) * (tier.Size.Y - 8));
        switch (dice.Next(3))
        {
            case 0:
                site.Put(Props.WaterTank, spot);
                break;
            case 1:
                site.Put(Props.AirUnit, spot);
                site.Put(Props.AirUnit, spot + new Vector3(0, 0, 1.8f));
                break;
            default:
                site.Box("Stairhead", spot, new(2.6f, 2.5f, 3), wall);
                break;
        }
    }
}
