namespace Game.Content;

/// <summary>
/// On the screens of notice boards and givers. They hide what the HUD shows, so while one is open the notices of errands that are
/// accepted and rewards that are taken stand above its window.
/// </summary>
sealed class NoticesAbove : Component
{
    public objectiveStationUISystem Board;
    public Transform Place;

    readonly List<(Transform Notice, Transform Home, int Rank)> moved = [];

    public static void AddTo(RectTransform screen, objectiveStationUISystem board, Hud hud)
    {
        var canvas = hud.Screen("Notices Above", SortOrders.GameMenus + 1);
        var place = Interface.Rectangle("Place", canvas.Transform).Pin(new(0.5f, 1), new(0, -Theme.Gap), Vector2.Zero);
        var layout = place.SceneObject.AddComponent<ListLayout>();
        layout.Stretch = false;
        layout.Alignment = 0.5f;
        var above = screen.SceneObject.AddComponent<NoticesAbove>();
        above.Board = board;
        above.Place = place;
    }

    protected override void OnEnable()
    {
        foreach (var notice in new[] { Board.missionAcceptedPanel.Transform, Board.missionCompletePanel.Transform })
            moved.Add((notice, notice.Parent, notice.SiblingIndex));
        foreach (var (notice, _, _) in moved) notice.SetParent(Place, keepWorldPose: false);
    }

    protected override void OnDisable()
    {
        foreach (var (notice, home, rank) in moved.OrderBy(static entry => entry.Rank))
        {
            if (!notice || !home) continue;
            notice.SetParent(home, keepWorldPose: false);
            notice.SiblingIndex = rank;
        }
        moved.Clear();
    }
}
