namespace Game.Content;

/// <summary>Bottom right: a picture of something that is used up, its name, and how many are left. It begins hidden.</summary>
public sealed record Counter(SceneObject Panel, RawImage Icon, Text Name, Text Amount)
{
    static readonly Vector2 Size = new(380, 64), Left = new(0, 0.5f), Right = new(1, 0.5f);

    public static Counter AddTo(Hud hud, string name, int rank)
    {
        var room = hud.Piece(Hud.Region.BottomRight, name, Size, rank);
        room.Plate(Theme.Panel, Theme.Radius);
        room.SceneObject.SetActive(false);

        var icon = Interface.Rectangle("Icon", room).Pin(Left, new(12, 0), new(Size.Y - 8)).Picture();
        var title = Interface.Text("", room, default, Theme.Small);
        title.RectTransform.Pin(Left, new(Size.Y + 16, 0), new(210, 40));
        var amount = Interface.Text("", room, default, Theme.Heading, TextAnchor.MiddleRight);
        amount.RectTransform.Pin(Right, new(-Theme.Margin, 0), new(64, 48));
        title.Color = Theme.QuietInk;
        title.PointerTarget = false;
        amount.Bold = true;
        amount.Wrap = false;
        amount.PointerTarget = false;
        return new(room.SceneObject, icon, title, amount);
    }
}
