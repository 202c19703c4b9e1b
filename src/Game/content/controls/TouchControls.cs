namespace Game.Content;

/// <summary>
/// The controls on the screen of a phone: the left thumb walks, the right one looks around and finds the buttons close to
/// the corner, so that both can be used at once.
/// </summary>
public static class TouchControls
{
    public static readonly Vector2 LowerRight = new(1, 0), UpperRight = new(1, 1), UpperLeft = new(0, 1);

    /// <summary>From the lower right corner: where the right thumb rests, and what it reaches above, whatever he is doing.</summary>
    public static readonly Vector2 UnderThumb = new(-175, 340), AboveThumb = new(-225, 520), FarAboveThumb = new(-350, 555);

    /// <summary>Panels for who goes about, and for who is busy with one thing. What a button would not do then is not shown.</summary>
    public static readonly string[] Everywhere = ["Use", "Around", "Pause"], AtOneThing = ["Use", "Pause"];

    /// <summary>The buttons of the controls that many features share, and the situations in which they show.</summary>
    internal static void AddButtons(ControlTable table)
    {
        table.AddTouch("Move", "Jump", LowerRight, new(-390, 305), 150, "Movement/Jump");
        table.AddTouch("Move", "Dash", LowerRight, new(-355, 440), 120, "Movement/Dash", GravityFeature.NormalGravity);
        table.AddTouch("Move", "Run", LowerRight, new(-545, 275), 110, "Movement/Run");
        table.AddTouch("Move", "Crouch", LowerRight, new(-505, 420), 110, "Movement/Crouch");
        table.AddTouch("Move", "Power", LowerRight, new(-85, 545), 120, "Abilities/Use Ability");
        table.AddTouch("Carry", "Target", LowerRight, new(-660, 275), 100, "Camera/Lock On");
        table.AddTouch("Carry", "Weapons", UpperLeft, new(75, -300), 90, "Menus/Weapon Wheel");
        table.AddTouch("Carry", "Abilities", UpperLeft, new(180, -300), 90, "Menus/Ability Wheel");
        table.AddTouch("Carry", "Bag", UpperLeft, new(285, -300), 90, "Menus/Inventory");

        table.AddTouch("Fight", "Hit", LowerRight, UnderThumb, 190, "Close Combat/Attack", "Grab Objects/Melee Attack");
        table.AddTouch("Fight", "Smash", LowerRight, AboveThumb, 110, "Close Combat/Heavy Attack", "Grab Objects/Heavy Melee Attack");
        table.AddTouch("Fight", "Block", LowerRight, FarAboveThumb, 110, "Close Combat/Block", "Grab Objects/Block Attack");

        table.AddTouch("Shoot", "Fire", LowerRight, UnderThumb, 190, "Weapons/Fire");
        table.AddTouch("Shoot", "Reload", LowerRight, AboveThumb, 110, "Weapons/Reload");
        table.AddTouch("Shoot", "Aim", LowerRight, FarAboveThumb, 110, "Weapons/Aim");

        table.AddTouch("Speed", "Brake", LowerRight, UnderThumb, 190, "Vehicle/Handbrake");
        table.AddTouch("Speed", "Boost", LowerRight, new(-390, 290), 150, "Vehicle/Boost");
        table.AddTouch("Drive", "Jump", LowerRight, new(-355, 450), 120, "Vehicle/Jump");
        table.AddTouch("Drive", "Horn", LowerRight, AboveThumb, 110, "Vehicle/Horn");

        table.AddTouch("Use", "Use", LowerRight, new(-480, 540), 110, "World/Activate Device", GrabbingFeature.Grab);
        table.AddTouch("Around", "Map", UpperLeft, new(390, -300), 90, "Menus/Map");
        table.AddTouch("Around", "View", UpperRight, new(-470, -175), 90, "Camera/Change View", "Vehicle/Change View");
        table.AddTouch("Pause", "II", UpperRight, new(-470, -70), 90, "Menus/Pause");

        table.TouchSchemes["On Foot"] = ["Move", "Carry", "Fight", .. Everywhere];
        table.TouchSchemes["Armed"] = ["Move", "Carry", "Shoot", .. Everywhere];
        table.TouchSchemes["Driving"] = ["Speed", "Drive", .. Everywhere];
    }

    /// <summary>Builds them on a canvas, which shows while touch controls are chosen.</summary>
    public static void AddTo(playerInputManager player, Canvas canvas)
    {
        player.touchPanel = canvas.SceneObject;

        // what comes later lies on top: first the wide areas, then the buttons
        player.touchCameraControl = LookPad(canvas);
        player.touchMovementControl = Joystick(canvas);

        var system = player.SceneObject.GetOrAddComponent<playerInputPanelSystem>();
        player.mainPlayerInputPanelSystem = system;
        system.playerInput = player;
        foreach (var buttons in Controls.Table.TouchButtons.GroupBy(button => button.Panel))
        {
            var panel = Interface.Rectangle(buttons.Key, canvas.Transform).Stretch();
            foreach (var button in buttons) Button(panel, button);
            system.touchPanelsInfoList.Add(new() { Name = buttons.Key, touchPanel = panel.SceneObject });
        }
        foreach (var (name, shown) in Controls.Table.TouchSchemes)
            system.touchPanelsSchemesInfoList.Add(new()
            {
                Name = name,
                isMainGameTouchPanel = true,
                enabledPanels = [.. system.touchPanelsInfoList.Where(panel => shown.Contains(panel.Name))
                .Select(panel => panel.touchPanel)],
            });
        system.enableTouchPanelSchemeByName(system.touchPanelsSchemesInfoList[0].Name);
    }

    /// <summary>The one that does what that control does.</summary>
    public static touchButtonListener ButtonOf(playerInputManager player, string control)
    {
        var name = Controls.Table.TouchButtons.Find(button => button.Controls.Contains(control)).Name;
        return player.touchPanel.GetComponentsInChildren<touchButtonListener>(includeInactive: true).First(button => button.Name == name);
    }

    /// <summary>A piece of the HUD that shows the name of a button, or what it would open, is pressed as well as the button.</summary>
    public static void PressedBy(RectTransform piece, playerInputManager player, string control) =>
        Touchable<StandsForButton>(piece).Button = ButtonOf(player, control);

    /// <summary>The same for a piece that lies where thumbs look around: whoever slides over it wants to look, not to press.</summary>
    public static void TappedBy(RectTransform piece, playerInputManager player, string control) =>
        Touchable<StandsForTap>(piece).Button = ButtonOf(player, control);

    static T Touchable<T>(RectTransform piece) where T : Component, new()
    {
        piece.Plate(Color.Clear).PointerTarget = true;
        piece.SceneObject.AddComponent<LetsSlide>();
        return piece.SceneObject.AddComponent<T>();
    }

    sealed class StandsForButton : Component, IPointerHandler
    {
        public touchButtonListener Button;

        void IPointerHandler.OnPointerPress(PointerEvent pointer)
        {
            if (Button.SceneObject.ActiveInHierarchy) ((IPointerHandler)Button).OnPointerPress(pointer);
        }

        void IPointerHandler.OnPointerRelease(PointerEvent pointer) => ((IPointerHandler)Button).OnPointerRelease(pointer);
    }

    /// <summary>In a fight a thumb slips off its button, and goes on tapping beside it.</summary>
    public static bool IsBeside(touchButtonListener button, Vector2 position) => button.SceneObject.ActiveInHierarchy &&
        button.Transform is RectTransform disc && disc.InverseTransformPoint(new(position, 0)).Length() < disc.Size.X;

    sealed class StandsForTap : Component, IPointerHandler
    {
        /// <summary>Of the screen's height: so far a finger trembles.</summary>
        const float Trembling = 0.03f;
        /// <summary>Seconds between two taps in a fight.</summary>
        const float Hammering = 0.4f;

        public touchButtonListener Button;

        Vector2 landed;
        bool slides;

        void IPointerHandler.OnPointerPress(PointerEvent pointer) => (landed, slides) = (pointer.Position, false);

        void IPointerHandler.OnDrag(PointerEvent pointer) =>
            slides |= Vector2.Distance(pointer.Position, landed) > Trembling * Screen.Height;

        void IPointerHandler.OnPointerClick(PointerEvent pointer)
        {
            if (slides || !Button.SceneObject.ActiveInHierarchy) return;
            var missed = Button.GetComponentInParent<Canvas>().GetComponentsInChildren<touchButtonListener>().FirstOrDefault(button =>
                Time.UnscaledNow < button.lastUseTime + Hammering && IsBeside(button, landed));
            if (missed) missed.lastUseTime = Time.UnscaledNow;
            else Button.tap();
        }
    }

    /// <summary>A finger that slides over this piece of the HUD walks or looks, as it would without it.</summary>
    public sealed class LetsSlide : Component, IPointerHandler
    {
        void IPointerHandler.OnDragBegin(PointerEvent pointer)
        {
            var area = UISystem.ElementsAt(pointer.Position - pointer.Delta)
                .Select(static element => element.GetComponentInParent<touchJoystick>()).FirstOrDefault(static area => area);
            if (area) area.follow(pointer);
        }
    }

    static void Button(Transform panel, ControlTable.TouchButton place)
    {
        var rectangle = Interface.Rectangle(place.Name, panel, new(place.Size));
        rectangle.AnchorMin = rectangle.AnchorMax = place.Corner;
        rectangle.AnchoredPosition = place.FromCorner;

        var disc = Disc(rectangle, place.Size, Theme.Panel.WithAlpha(0.5f));
        var button = rectangle.SceneObject.AddComponent<touchButtonListener>();
        button.buttonIcon = disc;
        button.changeColorOnPress = true;
        button.releaseColor = disc.Color;
        button.pressColor = Theme.Accent.WithAlpha(0.85f);
        button.colorChangeSpeed = 25;

        var label = Interface.Text(place.Label, rectangle, new(place.Size), (int)(place.Size * 0.2f), TextAnchor.MiddleCentre);
        label.RectTransform.Stretch();
        label.Bold = label.Shrinks = true;
    }

    static Image Disc(RectTransform rectangle, float size, Color color)
    {
        var disc = rectangle.SceneObject.AddComponent<Image>();
        disc.Color = color;
        disc.Radius = size / 2;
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
        var area = Area("Joystick", canvas, Vector2.Zero, new(0.38f, 0.72f));
        var joystick = area.SceneObject.AddComponent<touchJoystick>();
        Reach.Keep(joystick, canvas, size / 2);
        joystick.showJoystick = true;

        (joystick.baseRectTransform, joystick.baseRenderer) = Round("Base", size, Theme.Panel.WithAlpha(0.35f));
        (joystick.stickRectTransform, joystick.stickRenderer) = Round("Stick", knob, Theme.Ink.WithAlpha(0.6f));
        joystick.stickBase = joystick.baseRectTransform.SceneObject;
        joystick.stick = joystick.stickRectTransform.SceneObject;
        joystick.regularBaseColor = joystick.baseRenderer.Color;
        joystick.regularStickColor = joystick.stickRenderer.Color;
        FollowFingers(joystick);
        return joystick;

        (RectTransform, Image) Round(string name, float diameter, Color color)
        {
            var rectangle = Interface.Rectangle(name, area, new(diameter));
            rectangle.AnchorMin = rectangle.AnchorMax = Vector2.Zero;
            rectangle.AnchoredPosition = new(270, 260);
            var disc = Disc(rectangle, diameter, color);
            disc.PointerTarget = false;
            return (rectangle, disc);
        }
    }

    /// <summary>Everything that is not the joystick turns the view.</summary>
    static touchJoystick LookPad(Canvas canvas)
    {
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
            reach.Joystick = joystick;
            reach.Canvas = canvas;
            reach.Units = units;
        }

        protected override void OnFrame() => Joystick.dragDistance = Units * Canvas.ScaleFactor;
    }

    static void FollowFingers(touchJoystick joystick) =>
        joystick.SceneObject.AddComponent<PointerEvents>().OnPress.Bind(joystick, static joystick => joystick.setHoverState(true));
}
