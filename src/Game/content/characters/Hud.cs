namespace Game.Content;

/// <summary>A player's screen: regions along its edges, which features fill, and whole screens for menus.</summary>
public sealed class Hud
{
    /// <summary>The middle belongs to the game, and so has no region.</summary>
    public enum Region
    {
        TopLeft, TopCentre, TopRight, Left, BottomCentre, BottomRight,
        /// <summary>Below the small buttons at the upper left of a touch screen, whose right side is full of others.</summary>
        BelowTouchButtons,
    }

    /// <summary>All canvases of the player lie below it.</summary>
    public readonly Transform Root;
    /// <summary>Below it lie those that are up while one plays, as against menus.</summary>
    public readonly Transform InPlay;
    /// <summary>Holds the regions; reticles go on it directly.</summary>
    public readonly Canvas Canvas;

    /// <summary>What lies directly below these is there to be read while one plays.</summary>
    public readonly List<Transform> Panels = [];

    readonly Dictionary<Region, (RectTransform List, List<int> Ranks)> regions = [];

    public Hud(Transform player)
    {
        Root = new SceneObject("HUD", player).Transform;
        InPlay = new SceneObject("In Play", Root).Transform;
        Canvas = Screen("Regions", SortOrders.Hud);
        AddRegion(Region.TopLeft, new(0, 1));
        AddRegion(Region.TopCentre, new(0.5f, 1));
        AddRegion(Region.TopRight, new(1, 1));
        AddRegion(Region.Left, new(0, 0.5f));
        AddRegion(Region.BottomCentre, new(0.5f, 0));
        AddRegion(Region.BottomRight, new(1, 0));
        AddRegion(Region.BelowTouchButtons, new(0, 1), down: 340);
    }

    /// <summary>A canvas of its own, at one of the <see cref="SortOrders"/>.</summary>
    public Canvas Screen(string name, int sortOrder) =>
        Interface.Canvas(name, sortOrder, sortOrder <= SortOrders.Hud ? InPlay : Root);

    /// <summary>
    /// Room for one piece in a region. Pieces stand one below the other, the lowest rank on top, and so never overlap;
    /// one that is switched off takes no room.
    /// </summary>
    public RectTransform Piece(Region region, string name, Vector2 size, int rank = 0)
    {
        var (list, ranks) = regions[region];
        var piece = Interface.Rectangle(name, list, size);
        piece.SiblingIndex = ranks.Count(other => other <= rank);
        ranks.Add(rank);
        return piece;
    }

    /// <summary>Whatever listens to nobody is there to be read, and a finger on it means the touch controls below.</summary>
    public void LetFingersThrough()
    {
        foreach (var graphic in Canvas.GetComponentsInChildren<Graphic>(includeInactive: true))
            graphic.PointerTarget &= graphic.GetComponentInParent<IPointerHandler>() is not (null or Slider { ShowOnly: true });
    }

    public RectTransform ListOf(Region region) => regions[region].List;

    void AddRegion(Region region, Vector2 corner, float down = 0)
    {
        var inwards = (new Vector2(0.5f) - corner) * 2 * Theme.Margin - new Vector2(0, down);
        var list = Interface.Rectangle(region.ToString(), Canvas.Transform).Pin(corner, inwards, Vector2.Zero);
        var layout = list.SceneObject.AddComponent<ListLayout>();
        layout.Stretch = false;
        layout.Alignment = corner.X;
        regions[region] = (list, []);
        Panels.Add(list);
    }
}
