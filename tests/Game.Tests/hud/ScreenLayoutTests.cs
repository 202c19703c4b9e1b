using System.Numerics;
using Game.City;
using Game.Content;

namespace Game.Tests;

/// <summary>Nothing on the screen lies on anything else, in any window, in either language.</summary>
public sealed class ScreenLayoutTests : HeroInCity
{
    static readonly (int Width, int Height)[] windows = [(800, 600), (1280, 720), (1920, 1080)];

    readonly SortedSet<string> faults = [];

    menuPause Menus => Hub.mainPauseManager;

    [Theory]
    [InlineData("English"), InlineData("German")]
    public void Everything_has_its_own_room(string language)
    {
        Languages.Choose(language);
        Tap(Key.Alpha1);
        InfoPanel.Zone(Hub.Transform.Parent, new(2000), "Menus", SceneObject.FindComponents<infoPanelOnScreenSystem>()
            .Select(zone => zone.panelOnScreenText).MaxBy(text => Wording.Of(text).Length));
        Messages.Show(Hub, "Paused");
        Host.Run(1);
        InEveryWindow(CheckHud);
        Tap(Key.F1);
        InEveryWindow(CheckHud);
        Tap(Key.F1);

        foreach (var key in new[] { Key.I, Key.O, Key.M })
        {
            Tap(key);
            InEveryWindow(() => CheckTexts(SortOrders.GameMenus));
            if (Menus.playerMenuActive) Tap(Key.Escape);
        }

        foreach (var wheel in new[] { Key.Tab, Key.X, Key.Y, Key.R })
        {
            if (wheel == Key.R) CheckPowers();
            Set(wheel, true, 0.5f);
            InEveryWindow(() => CheckTexts(SortOrders.GameMenus));
            Set(wheel, false, 0.35f);
            if (Menus.playerMenuActive) Tap(Key.Escape);
        }

        Devices.Next.Connect(1, "Pad");
        Devices.Next.Press(1, GamepadButton.Start);
        Host.Run(0.2f);
        Devices.Next.Release(1, GamepadButton.Start);
        Assert.True(Menus.gamePaused);
        foreach (var page in new[] { Menus.mainPauseMenuName, "Options", "Keys", "Controls" })
        {
            Menus.openPauseMenuByName(page);
            InEveryWindow(() => CheckTexts(SortOrders.Pause));
        }

        Menus.switchControls();
        foreach (var scheme in new[] { "On Foot", "Armed", PowerHand.TouchScheme })
        {
            Menus.playerInput.enableTouchPanelSchemeByName(scheme);
            InEveryWindow(CheckHud);
        }

        Menus.pause();
        Menus.switchControls();
        Character.Move(Hub, Spot.Find("Beside The Saloon").Transform);
        Host.Run(1);
        Tap(Key.E);
        RunUntil(() => Hero.driving, 2);
        Menus.pause();
        InEveryWindow(() => CheckTexts(SortOrders.Pause));
        Menus.switchControls();
        InEveryWindow(CheckHud);
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void A_finger_reaches_what_a_gamepad_does()
    {
        // a wheel holds the slots, the stick is both pedals, and menus have buttons of their own
        string[] otherwise = ["Quick Slots/Previous Slot", "Quick Slots/Next Slot", "Vehicle/Accelerate", "Vehicle/Brake", "Menus/Back"];
        var onPad = Controls.Table.Groups.SelectMany(group => group.Controls
            .Where(control => control.Button != inputManager.joystickButtons.None).Select(control => $"{group.Name}/{control.Name}"));
        Assert.Empty(onPad.Except(otherwise).Except(Controls.Table.TouchButtons.SelectMany(button => button.Controls)));
    }

    void CheckPowers()
    {
        ModesFeature.Enter(Hub.mainPlayerStatesManager, ModesFeature.Powers);
        Host.Run(1);
        InEveryWindow(CheckHud);
        Hub.mainOtherPowers.powersManager.inputEditPowerSlots();
        InEveryWindow(() => CheckTexts(SortOrders.GameMenus));
        Tap(Key.Escape);
    }

    void InEveryWindow(Action check)
    {
        foreach (var (width, height) in windows)
        {
            Screen.SetSize(width, height);
            Host.Run(0.07f);
            check();
        }
    }

    void CheckHud()
    {
        var regions = Enum.GetNames<Hud.Region>().Select(Menus.mainCanvas.Transform.FindChild)
            .Append(Hub.mainPlayerHUDManager.vehicleHUD.Transform).ToArray();
        var pieces = SceneObject.FindComponents<RectTransform>().Where(piece => regions.Contains(piece.Parent) ||
            piece.Name is "First Hints" or "Help" || piece.GetComponent<touchButtonListener>());
        Compare([.. pieces.Select(piece => new Box(piece.Name, Corner(piece, default), Corner(piece, Vector2.One),
            piece.GetComponent<touchButtonListener>()))]);
        CheckTexts(SortOrders.Hud);
    }

    void CheckTexts(int sortOrder) => Compare([.. SceneObject.FindComponents<Text>()
        .Where(text => text.Shown != "" && UISystem.CanvasOf(text.Transform).SortOrder == sortOrder && !IsMaskedOut(text))
        .Select(Letters)]);

    /// <summary>As the letters of the compass are that lie behind the hero.</summary>
    static bool IsMaskedOut(Text text) => text.GetComponentInParent<Mask>() is { Transform: RectTransform window } &&
        (text.Transform.Position.X < Corner(window, default).X || text.Transform.Position.X > Corner(window, Vector2.One).X);

    void Compare(Box[] boxes)
    {
        foreach (var (i, box) in boxes.Index())
        {
            if (box.Min.X < 0 || box.Min.Y < 0 || box.Max.X > Screen.Width || box.Max.Y > Screen.Height)
                faults.Add($"\"{box.Name}\" leaves a window {Screen.Width} wide");
            foreach (var other in boxes[..i].Where(box.Covers))
                faults.Add($"\"{box.Name}\" lies on \"{other.Name}\" in a window {Screen.Width} wide");
        }
    }

    static Box Letters(Text text)
    {
        var side = new Vector2((int)text.Anchor % 3, 2 - (int)text.Anchor / 3) / 2;
        var (point, size) = (Corner(text.RectTransform, side), text.PreferredSize * text.Transform.WorldScale.X);
        // lines are higher than their letters
        var air = new Vector2(0, 0.15f * text.FontSize * text.Transform.WorldScale.X);
        return new(text.Shown, point - size * side + air, point + size * (Vector2.One - side) - air, Round: false);
    }

    static Vector2 Corner(RectTransform element, Vector2 share) => element.TransformPoint(
        new(element.Rect.X + element.Rect.Width * share.X, element.Rect.Y + element.Rect.Height * share.Y, 0)).AsVector2();

    /// <summary>In pixels. A round one is the disc within its corners.</summary>
    readonly record struct Box(string Name, Vector2 Min, Vector2 Max, bool Round)
    {
        float Radius => Round ? (Max.X - Min.X) / 2 : 0;

        public bool Covers(Box other)
        {
            var gap = Vector2.Max(Min - other.Max, other.Min - Max) + new Vector2(Radius + other.Radius);
            return Round || other.Round ? Vector2.Max(gap, default).Length() < Radius + other.Radius : gap is { X: < -0.5f, Y: < -0.5f };
        }
    }
}
