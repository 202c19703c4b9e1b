namespace Game.Content;

/// <summary>The jet's instruments, above its driver's bars: where it points, how high it is, and whether it can land.</summary>
static class Cockpit
{
    const float Width = 560, CompassHeight = 34;

    public static void AddTo(Vehicle jet, airCraftController drive)
    {
        var board = drive.interfaceInfo = jet.Root.AddComponent<shipInterfaceInfo>();
        board.vehicle = jet.Body;
        board.HUDManager = jet.Hub;
        board.gravityManager = jet.Gravity;
        board.mainRigidbody = jet.Hub.mainRigidbody;
        // the speed is in metres a second, as on the driver's own display
        board.speedExtraString = " m/s";
        var canvas = Interface.Canvas("Cockpit", SortOrders.Hud, jet.Root.Transform);
        canvas.SceneObject.SetActive(false);
        board.interfaceCanvas = canvas.SceneObject;

        var panel = Interface.Rectangle("Instruments", canvas.Transform).Pin(new(0.5f, 0), new(0, Theme.Margin), new(Width, 96));
        panel.Plate(Theme.Panel.WithAlpha(0.7f), Theme.Radius);
        AddCompass(board, panel);
        board.altitudeValue = Number("HEIGHT", 0);
        board.velocityValue = Number("SPEED", 1);
        board.enginesState = Number("ENGINES", 2);
        board.canLand = Number("CAN LAND", 3);

        Text Number(string name, int column)
        {
            var cell = Interface.Rectangle(name, panel, new(Width / 4, 56));
            cell.AnchorMin = cell.AnchorMax = Vector2.Zero;
            cell.AnchoredPosition = new(Width / 4 * (column + 0.5f), 30);
            var title = Interface.Text(name, cell, new(Width / 4, 20), (int)(Theme.Small * 0.62f), TextAnchor.MiddleCentre);
            title.RectTransform.AnchoredPosition = new(0, 16);
            title.Color = Theme.Ink.WithAlpha(0.7f);
            var value = Interface.Text("", cell, new(Width / 4, 30), Theme.Small, TextAnchor.MiddleCentre);
            value.RectTransform.AnchoredPosition = new(0, -9);
            return value;
        }
    }

    static void AddCompass(shipInterfaceInfo board, RectTransform panel)
    {
        var strip = board.compassBase = Interface.Rectangle("Compass", panel, new(Width - 40, CompassHeight));
        strip.AnchorMin = strip.AnchorMax = new(0.5f, 1);
        strip.AnchoredPosition = new(0, -CompassHeight / 2);
        strip.SceneObject.AddComponent<Mask>();
        board.compassEnabled = true;
        (board.north, board.east, board.south, board.west) = (Letter("N"), Letter("E"), Letter("S"), Letter("W"));

        RectTransform Letter(string letter)
        {
            var text = Interface.Text(letter, strip, new(40, CompassHeight), Theme.Small, TextAnchor.MiddleCentre);
            text.Bold = true;
            return text.RectTransform;
        }
    }
}
