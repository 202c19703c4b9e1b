/*
 * Builds the map's window in the game menu and wires its controls to the map. Fill makes the
 * window, the masked frame and the side column, then lets the Add methods furnish them; what they
 * make is stored in fields of mapSystem and mapUISystem, and the controls do no work of their own
 * but call those two. Minimap.AddTo has to come first, because the cursor is hung into the map
 * window that it creates. Within Fill the index follows the controls that it is to cover.
 */
namespace Game.Content;

/// <summary>The large map: the window on the left, its buttons on the right, and the index over those.</summary>
static class MapScreen
{
    /// <summary>
    /// Step is the distance from one row's top to the next. The map is 840 * 4/3 = 1120 wide, and
    /// the side column is as high as the map.
    /// </summary>
    const float MapHeight = 840, Side = 380, Row = 54, Step = Row + Theme.Gap;
    static readonly Vector2 mapSize = new(MapHeight * Minimap.Aspect, MapHeight), upperLeft = new(0, 1), upperRight = new(1, 1);

    public static void Fill(mapSystem map, mapUISystem panel)
    {
        var room = GameMenu.Window(panel.menuPanelObject.Transform, "Map", mapSize + new Vector2(Side + 96, 144));
        panel.mapMenu = room.SceneObject;
        panel.menuPanelObject.GetComponent<HoldsFocus>().LeavesStick = true; // it moves the map
        var zone = panel.currentMapZoneText = Widgets.Caption("", room, Theme.Body, TextAnchor.MiddleRight);
        // Lies 84 above the map's upper edge. It starts at 1120 - 800 = 320 and is 800 wide, so
        // its right-aligned text ends flush with the map.
        zone.RectTransform.Pin(upperLeft, new(mapSize.X - 800, 84), new(800, 40));
        zone.Color = Theme.QuietInk;
        zone.AsWritten = true;

        // The frame clips whatever is inside it to the map's rectangle. The open place within has
        // the same size, so a window laid there fills the frame exactly.
        var frame = panel.mapWindowMask = Interface.Rectangle("Frame", room).Pin(upperLeft, default, mapSize);
        frame.SceneObject.AddComponent<Mask>();
        panel.mapWindowTargetPosition = Interface.Rectangle("Open Place", frame, mapSize);
        AddCursor(map, panel);
        AddPinch(map, room);

        var side = Interface.Rectangle("Side", room).Pin(upperRight, default, new(Side, MapHeight));
        AddSelection(map, panel, side);
        AddView(panel, side);
        // Made after the selection and the view, so that it is drawn over them. The two buttons
        // below sit in row 12, which the index leaves free; otherwise an open index could not be
        // closed again by its own button.
        AddIndex(map, panel, side);
        Button(side, "Index", row: 12, part: 0).OnClick.Bind(panel, static panel => panel.changeMapIndexWindowState());
        Button(side, "Close", row: 12, part: 1).OnClick.Bind(panel, static panel => panel.openOrCloseMenuPanel(false));
    }

    /// <summary>Rows count from the top; a row is shared by so many parts.</summary>
    static RectTransform Put(RectTransform thing, int row, int part = 0, int parts = 2)
    {
        // Row 12 is the anchor: its top is at 54 - 840 = -786, so it ends on the column's lower
        // edge, and each row before it lies one Step higher. One gap is added before dividing and
        // taken off each part, so the last part ends exactly at the column's right side: two parts
        // are (380 - Gap) / 2 wide each.
        var width = (Side + Theme.Gap) / parts;
        return thing.Pin(upperLeft, new(part * width, Row - MapHeight + (12 - row) * Step), new(width - Theme.Gap, Row));
    }

    static Button Button(Transform side, string label, int row, int part, int parts = 2)
    {
        // The size is left at default because Put sets both place and size.
        var button = Interface.Button(label, side, default);
        Put(button.RectTransform, row, part, parts);
        button.GetComponentInChildren<Text>().FontSize = Theme.Small + 2;
        return button;
    }

    static void AddCursor(mapSystem map, mapUISystem panel)
    {
        var cursor = panel.mapCursorRectTransform = Interface.Rectangle("Cursor", panel.mapWindow);
        panel.mapCursor = cursor.SceneObject;
        // Four hairs round an open middle. For (1, 0) the hair is 20 by 2 with its centre at 36,
        // so it runs from 26 to 46; the opening of 52 is as wide as the ring that Minimap makes
        // for the selected icon.
        foreach (var way in (Vector2[])[Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY])
            Interface.Rectangle("Hair", cursor).Pin(Widgets.Middle, way * 36, Vector2.Abs(way) * 18 + new Vector2(2)).Plate(Theme.Ink);
        map.useMapCursor = map.showInfoIconInsideCursor = map.useCurrentMapIconPressed = true;
        map.maxDistanceToMapIcon = 22;

        map.mapObjectTextIcon = Widgets.Caption("", SceneObject.RectangleTemplate("Label").Transform, Theme.Small).SceneObject;
        map.useTextInIcons = true;
        map.mapObjectTextSize = 17;
        map.maxIconSize = 32;
        map.textIconsOffset = new(0, -30);
    }

    /// <summary>Two fingers on the map bring it nearer, or take it away.</summary>
    static void AddPinch(mapSystem map, RectTransform room)
    {
        // Sits on the whole room, not on the map's frame. Spreading the fingers zooms in, closing
        // them zooms out.
        var pinch = room.SceneObject.AddComponent<touchScreenPinchSystem>();
        pinch.minDistanceToUpdatePinch = 20;
        pinch.eventOnPinchOut.Bind(map, static map => map.inputZoomIn());
        pinch.eventOnPinchIn.Bind(map, static map => map.inputZoomOut());
    }

    static void AddSelection(mapSystem map, mapUISystem panel, RectTransform side)
    {
        // Three texts share the card's 234: the name at the top, the description from 66 to 160
        // below the upper edge, and the reason for a barred journey from 170 to 222. A change to
        // one inset has to keep them apart.
        var card = Interface.Rectangle("Selection", side).Pin(upperLeft, default, new(Side, 234));
        card.Plate(Theme.SurfacePressed, Theme.Radius);
        panel.mapObjectNameField = Widgets.Caption("", card, Theme.Body + 4, TextAnchor.UpperLeft);
        panel.mapObjectNameField.RectTransform.Stretch(20, 20, 20, 18);
        panel.mapObjectInfoField = Interface.Text("", card, default, Theme.Small + 2, TextAnchor.UpperLeft);
        panel.mapObjectInfoField.RectTransform.Stretch(20, 74, 20, 66);

        map.markPrefab = MapMarkers.MakeMark();
        map.disabledRemoveMarkColor = map.disabledQuickTravelColor = Theme.Ink; // a button that can't be pressed is pale by itself
        map.setMarkOnCurrenBuilding = map.setMarkOnCurrentFloor = true;
        Button(side, "Set mark", row: 4, part: 0).OnClick.Bind(panel, static panel => panel.placeMark());
        var remove = Button(side, "Remove mark", row: 4, part: 1);
        remove.OnClick.Bind(panel, static panel => panel.removeMark());
        // In spite of its name this field takes the button's label, and so does
        // quickTravelButtonImage below; the disabled colours set above are meant for these texts.
        panel.removeMarkButtonImage = remove.GetComponentInChildren<Text>();

        var travel = Button(side, "Travel there", row: 5, part: 0, parts: 1);
        travel.OnClick.Bind(panel, static panel => panel.activateQuickTravel());
        panel.quickTravelButtonImage = travel.GetComponentInChildren<Text>();
        var reason = travel.SceneObject.AddComponent<WhyNot>();
        reason.Button = travel;
        reason.Line = Interface.Text("You can travel to pads that you have stood on.", card, default, Theme.Small, TextAnchor.LowerLeft);
        reason.Line.RectTransform.Stretch(20, 12, 20, 170);
        reason.Line.Color = Theme.QuietInk;
    }

    /// <summary>Says why a button can't be pressed.</summary>
    sealed class WhyNot : Component
    {
        public Button Button;
        public Text Line;

        /// <summary>
        /// Asks the button anew in each late frame, so whoever bars or frees it need not tell this
        /// line. Both fields must be set before the first such frame.
        /// </summary>
        protected override void OnLateFrame() => Line.Enabled = !Button.Interactable;
    }

    static void AddView(mapUISystem panel, RectTransform side)
    {
        Button(side, "2D", row: 6, part: 0).OnClick.Bind(panel, static panel => panel.set2dOr3ddMapView(state2d: true));
        Button(side, "3D", row: 6, part: 1).OnClick.Bind(panel, static panel => panel.set2dOr3ddMapView(state2d: false));
        Button(side, "Where am I?", row: 7, part: 0, parts: 1).OnClick.Bind(panel, static panel => panel.recenterCameraPosition());

        // Zooming is switched on by the press and off by the release, so the two calls belong
        // together: without the second it would stay switched on.
        Held(Button(side, "+", row: 8, part: 0, parts: 6), static panel => panel.zoomInEnabled(), static panel => panel.zoomInDisabled());
        Held(Button(side, "-", row: 8, part: 5, parts: 6), static panel => panel.zoomOutEnabled(), static panel => panel.zoomOutDisabled());
        var bar = panel.zoomScrollbar = Interface.Rectangle("Zoom", side).SceneObject.AddComponent<Scrollbar>();
        Put(bar.RectTransform, row: 8, parts: 1);
        bar.Sideways = true;
        // Put gives the bar the full row, and this then narrows it by one Step at either end for
        // the two buttons. The shift of 16 centres it: (54 - 22) / 2. Put has to run first, or it
        // would overwrite both.
        bar.RectTransform.Size = new(Side - 2 * Step, 22);
        bar.RectTransform.AnchoredPosition += new Vector2(Step, -16);
        // The new value is ignored, since the panel gets the bar itself.
        bar.OnChange.Bind(panel, static (panel, _) => panel.setZoomByScrollBar(panel.zoomScrollbar));
        Held(bar, static panel => panel.setUsingScrollbarZoomState(true), static panel => panel.setUsingScrollbarZoomState(false));

        // The labels name places, but the calls only step to the previous or next building. They
        // fit as long as the map has just these two, the city first.
        Button(side, "City", row: 9, part: 0).OnClick.Bind(panel, static panel => panel.checkPrevoiusBuilding());
        Button(side, Places.BuildingSite.Name, row: 9, part: 1).OnClick.Bind(panel, static panel => panel.checkNextBuilding());
        Button(side, "Lower", row: 10, part: 0, parts: 3).OnClick.Bind(panel, static panel => panel.checkPrevoiusFloor());
        Button(side, "Higher", row: 10, part: 2, parts: 3).OnClick.Bind(panel, static panel => panel.checkNextFloor());
        panel.currentFloorNumberText = Widgets.Caption("", side, Theme.Heading);
        Put(panel.currentFloorNumberText.RectTransform, row: 10, part: 1, parts: 3);

        // Binds both ends of a press on one control; the panel is passed along, so the actions can
        // be static.
        void Held(Control control, Action<mapUISystem> press, Action<mapUISystem> release)
        {
            var pointer = control.SceneObject.AddComponent<PointerEvents>();
            pointer.OnPress.Bind(panel, press);
            pointer.OnRelease.Bind(panel, release);
        }
    }

    // ---- the index

    static void AddIndex(mapSystem map, mapUISystem panel, RectTransform side)
    {
        // Covers the column down to one Step above its lower edge. It takes the pointer itself, so
        // that a press does not reach the buttons beneath.
        var index = Interface.Rectangle("Index Window", side).Stretch(bottom: Step);
        index.Plate(Theme.SurfacePressed, Theme.Radius).PointerTarget = true;
        map.useMapIndexWindow = true;
        panel.mapIndexWindow = index.SceneObject;

        var list = Interface.ScrollList("Types", index, default);
        ((RectTransform)list.Transform).Stretch(16, 180, 8, 16);
        panel.mapIndexWindowContent = list.Content;
        panel.mapIndexWindowScroller = list.VerticalBar;
        var type = Switch(list.Content, "", indent: 46);
        // The slider's parent is the row that Switch made, so the icon lands at the row's left
        // end; the indent of 46 leaves 10 between it and the label.
        Interface.Rectangle("Icon", type.Transform.Parent).Pin(new(0, 0.5f), default, new(36)).SceneObject.AddComponent<RawImage>();
        type.OnChange.Bind(panel, type, static (panel, slider) => panel.enableOrDisableMapIconType(slider));

        // Reaches from 12 to 168 above the lower edge, and the list ends at 180. Three switches of
        // 44 take 132 of the 156, leaving 24 for the two gaps; a fourth would need both numbers
        // changed.
        var options = Interface.Rectangle("Options", index).Pin(default, new(16, 12), new(Side - 48, 156));
        options.Stack(Theme.Gap);
        // Switch sets the starting value before anything is bound, so these handlers do not run
        // for it. The starting positions must therefore agree with how the map itself begins.
        var (all, names, turns) = (Switch(options, "All icons"), Switch(options, "Names"), Switch(options, "Turn the minimap", on: false));
        all.OnChange.Bind(panel, all, static (panel, slider) => panel.enableOrDisableAllMapIconType(slider));
        names.OnChange.Bind(map, names, static (map, slider) => map.enableOrDisableTextInIcons(slider));
        turns.OnChange.Bind(map, turns, static (map, slider) => map.enableOrDisableMapRotation(slider));
    }

    /// <summary>
    /// An on-off switch made of a slider: 1 is on, 0 is off, and whole numbers rule out a stop in
    /// between. The label ends 70 from the right, clear of the slider's 64.
    /// </summary>
    static Slider Switch(Transform list, string label, float indent = 0, bool on = true)
    {
        var row = Interface.Rectangle("Switch", list, new(Side, 44));
        Interface.Text(label, row, default, Theme.Small + 2).RectTransform.Stretch(left: indent, right: 70);
        var slider = Interface.Slider(label + " Switch", row, default);
        slider.RectTransform.Pin(new(1, 0.5f), default, new(64, 32));
        slider.WholeNumbers = true;
        slider.Value = on ? 1 : 0;
        return slider;
    }
}
