/*
 * Builds the on-screen controls for one player. AddTo lays a canvas with the look pad at the
 * bottom, the joystick area over it and the button panels on top, then registers the panels and
 * the schemes that say which of them show together. It reads the player's bindings to leave out
 * buttons without a use, so HeroControls.Bind has to come first; Controls.AddTo comes later and
 * links each button to its action by name. Reach keeps the drag distances of both joysticks in
 * step with the canvas scale.
 */
namespace Game.Input;

/// <summary>
/// The controls on the screen of a phone: the left thumb walks, the right one looks around and finds the buttons close to
/// the corner, so that both can be used at once. Each button bears the name of the control it stands for.
/// </summary>
public static class TouchControls
{
    /// <summary>
    /// Corner is the anchor as a share of the panel, and FromCorner the distance from it in canvas
    /// units: (-390, 130) at the lower right means 390 to the left and 130 up.
    /// </summary>
    sealed record Place(string Control, string Label, Vector2 Corner, Vector2 FromCorner, float Size);

    static readonly Vector2 lowerRight = new(1, 0), upperRight = new(1, 1);

    /// <summary>
    /// Control must be a name from Controls.Groups, since the link to the action table looks it up
    /// there. Label is only the text shown.
    /// </summary>
    static readonly (string Name, Place[] Buttons)[] panels =
    [
        ("Move",
        [
            new("Jump", "Jump", lowerRight, new(-390, 130), 150),
            new("Dash", "Dash", lowerRight, new(-355, 310), 120),
            new("Run", "Run", lowerRight, new(-560, 105), 120),
            new("Crouch", "Crouch", lowerRight, new(-515, 255), 110),
        ]),
        ("Fight",
        [
            new("Attack", "Hit", lowerRight, new(-175, 200), 190),
            new("Heavy Attack", "Smash", lowerRight, new(-225, 400), 120),
            new("Block Attack", "Block", lowerRight, new(-85, 430), 110),
        ]),
        ("Shoot",
        [
            new("Fire", "Fire", lowerRight, new(-175, 200), 190),
            new("Aim", "Aim", lowerRight, new(-225, 400), 120),
        ]),
        ("Travel",
        [
            new("Fly", "Fly", lowerRight, new(-85, 580), 100),
            new("Jetpack", "Jet", lowerRight, new(-85, 700), 100),
            new("Paraglider", "Glide", lowerRight, new(-85, 820), 100),
        ]),
        ("General",
        [
            new("Activate Device", "Use", lowerRight, new(-480, 405), 110),
            new("Draw Weapon", "Arms", upperRight, new(-330, -75), 90),
            new("Change View", "View", upperRight, new(-220, -75), 90),
            new("Pause", "II", upperRight, new(-85, -75), 100),
        ]),
    ];

    /// <summary>
    /// Fight and Shoot put buttons on the same spots, such as (-175, 200), so no scheme lists both.
    /// </summary>
    static readonly (string Name, string[] Panels)[] schemes =
    [
        ("On Foot", ["Move", "Fight", "Travel", "General"]),
        ("Armed", ["Move", "Shoot", "General"]),
    ];

    /// <summary>
    /// Builds them for what a player can do; they show while touch controls are chosen. Call after the player's actions are
    /// bound, and before the action table is made.
    /// </summary>
    public static void AddTo(playerInputManager player)
    {
        var canvas = Interface.Canvas("Touch Controls", 5);
        player.touchPanel = canvas.SceneObject;

        // what comes later lies on top: first the wide areas, then the buttons
        player.touchCameraControl = LookPad(canvas);
        player.touchMovementControl = Joystick(canvas);

        var system = player.GetComponent<playerInputPanelSystem>();
        // A panel system that is already there is kept, and the lists below are added to, not
        // replaced; call this once for a player.
        if (!system) system = player.SceneObject.AddComponent<playerInputPanelSystem>();
        (player.mainPlayerInputPanelSystem, system.playerInput) = (system, player);
        foreach (var (name, buttons) in panels)
        {
            var panel = Interface.Rectangle(name, canvas.Transform).Stretch();
            // A hero without a jetpack has no entry for it and so gets no button. The panel itself
            // is made even if it stays empty, so the schemes can still refer to it.
            foreach (var place in buttons)
                if (Knows(player, place.Control)) Button(panel, place);
            system.touchPanelsInfoList.Add(new() { Name = name, touchPanel = panel.SceneObject });
        }
        // Needs the finished panel list, because it picks the panels out of it by name. A scheme's
        // name that matches no panel is passed over without an error.
        foreach (var (name, shown) in schemes)
            system.touchPanelsSchemesInfoList.Add(new()
            {
                Name = name,
                isMainGameTouchPanel = true,
                enabledPanels = system.touchPanelsInfoList.Where(panel => shown.Contains(panel.Name)).Select(panel => panel.touchPanel).ToList(),
            });
        // The first scheme is the one a player starts with, so the order of the schemes matters.
        system.enableTouchPanelSchemeByName(schemes[0].Name);

        var game = SceneObject.FindComponent<gameManager>();
        // Hides the whole canvas at once; without a game manager in the scene the result is false.
        canvas.SceneObject.SetActive(game && game.useTouchControls);
    }

    /// <summary>
    /// One binding of any kind of press is enough.
    /// </summary>
    static bool Knows(playerInputManager player, string control) =>
        player.multiAxesList.Exists(group => group.axes.Exists(action => action.Name == control));

    static void Button(Transform panel, Place place)
    {
        // The object is named after the control, not the label: Controls finds the action by this
        // name when it links touch buttons.
        var rectangle = Interface.Rectangle(place.Control, panel, new(place.Size));
        // With both anchors on one point the button keeps its size and its distance from the
        // corner, whatever the shape of the window.
        rectangle.AnchorMin = rectangle.AnchorMax = place.Corner;
        rectangle.AnchoredPosition = place.FromCorner;

        var disc = Disc(rectangle, place.Size, Theme.Panel.WithAlpha(0.5f));
        var button = rectangle.SceneObject.AddComponent<touchButtonListener>();
        button.buttonIcon = disc;
        button.changeColorOnPress = true;
        // Taken from the disc, so that letting go brings back the colour the button was drawn
        // with.
        button.releaseColor = disc.Color;
        button.pressColor = Theme.Accent.WithAlpha(0.85f);
        button.colorChangeSpeed = 25;

        // The letters are a fifth of the button's size: 38 for the attack button of 190.
        var label = Interface.Text(place.Label, rectangle, new(place.Size), (int)(place.Size * 0.2f), TextAnchor.MiddleCentre);
        label.RectTransform.Stretch();
        label.Bold = true;
    }

    static Image Disc(RectTransform rectangle, float size, Color color)
    {
        // A radius of half the size makes the square a circle. Fill and ring are two images on one
        // object; the ring takes no touches, and the fill is returned so that callers can recolour
        // it or turn its touches off.
        var disc = rectangle.SceneObject.AddComponent<Image>();
        (disc.Color, disc.Radius) = (color, size / 2);
        var ring = rectangle.SceneObject.AddComponent<Image>();
        ring.Color = Theme.Ink.WithAlpha(0.45f);
        ring.Radius = size / 2;
        ring.Border = 3;
        ring.PointerTarget = false;
        return disc;
    }

    /// <summary>Comes to wherever the left thumb lands.</summary>
    static touchJoystick Joystick(Canvas canvas)
    {
        const float size = 270, knob = 120;
        // The left 38 percent and the lower 72 percent of the canvas. Lying over the look pad, it
        // takes the touches that land there.
        var area = Area("Joystick", canvas, Vector2.Zero, new(0.38f, 0.72f));
        var joystick = area.SceneObject.AddComponent<touchJoystick>();
        // Half the base's width, 135 units, so a full drag ends at the rim.
        Reach.Keep(joystick, canvas, size / 2);
        joystick.showJoystick = true;

        (joystick.baseRectTransform, joystick.baseRenderer) = Round("Base", size, Theme.Panel.WithAlpha(0.35f));
        (joystick.stickRectTransform, joystick.stickRenderer) = Round("Stick", knob, Theme.Ink.WithAlpha(0.6f));
        (joystick.stickBase, joystick.stick) = (joystick.baseRectTransform.SceneObject, joystick.stickRectTransform.SceneObject);
        (joystick.regularBaseColor, joystick.regularStickColor) = (joystick.baseRenderer.Color, joystick.stickRenderer.Color);
        FollowFingers(joystick);
        return joystick;

        (RectTransform, Image) Round(string name, float diameter, Color color)
        {
            var rectangle = Interface.Rectangle(name, area, new(diameter));
            rectangle.AnchorMin = rectangle.AnchorMax = Vector2.Zero;
            // Where base and stick stand to begin with, measured from the area's lower left
            // corner.
            rectangle.AnchoredPosition = new(270, 260);
            var disc = Disc(rectangle, diameter, color);
            // The area behind takes the touches, so the drawn parts must not catch them first.
            disc.PointerTarget = false;
            return (rectangle, disc);
        }
    }

    /// <summary>Everything that is not the joystick turns the view.</summary>
    static touchJoystick LookPad(Canvas canvas)
    {
        // Covers the whole canvas, which works only because the joystick and the buttons are made
        // later and lie above it.
        var pad = Area("Look", canvas, Vector2.Zero, Vector2.One).SceneObject.AddComponent<touchJoystick>();
        pad.touchPad = true;
        Reach.Keep(pad, canvas, 20);
        FollowFingers(pad);
        return pad;
    }

    static RectTransform Area(string name, Canvas canvas, Vector2 from, Vector2 to)
    {
        var area = Interface.Rectangle(name, canvas.Transform).Stretch();
        (area.AnchorMin, area.AnchorMax) = (from, to);
        // Cannot be seen, but gives the area an image for touches to hit.
        area.SceneObject.AddComponent<Image>().Color = Color.Clear;
        return area;
    }

    /// <summary>Joysticks measure pixels; the window may change its size.</summary>
    sealed class Reach : Component
    {
        public touchJoystick Joystick;
        public Canvas Canvas;
        public float Units;

        public static void Keep(touchJoystick joystick, Canvas canvas, float units)
        {
            var reach = joystick.SceneObject.AddComponent<Reach>();
            (reach.Joystick, reach.Canvas, reach.Units) = (joystick, canvas, units);
        }

        /// <summary>
        /// Set anew in each frame because the scale changes with the window: 135 units at a scale
        /// of 1.5 make 202.5 pixels.
        /// </summary>
        protected override void OnFrame() => Joystick.dragDistance = Units * Canvas.ScaleFactor;
    }

    /// <summary>
    /// The joystick is handed over as the bound part, so the static lambda captures nothing and
    /// serves both joysticks.
    /// </summary>
    static void FollowFingers(touchJoystick joystick) =>
        joystick.SceneObject.AddComponent<PointerEvents>().OnPress.Bind(joystick, static joystick => joystick.setHoverState(true));
}
