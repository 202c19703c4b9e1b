using System.Numerics;
using Game.City;
using Game.Content;

namespace Game.Tests;

/// <summary>Nothing on the screen lies on anything else, in any window, in either language.</summary>
public sealed class ScreenLayoutTests : HeroInCity
{
    readonly LayoutFaults layout = new();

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
        SceneObject.FindComponents<objectiveEventSystem>().First(errand => errand.generalObjectiveName == "Power Cut").startObjective();
        Host.Run(1);
        InEveryWindow(CheckHud);
        Tap(Key.F1);
        InEveryWindow(CheckHud);
        Tap(Key.F1);

        foreach (var key in new[] { Key.I, Key.O, Key.M })
        {
            Tap(key);
            InEveryWindow(() => layout.CheckTexts(SortOrders.GameMenus));
            if (Menus.playerMenuActive) Tap(Key.Escape);
        }

        foreach (var wheel in new[] { Key.Tab, Key.X, Key.Y, Key.R })
        {
            if (wheel == Key.R) CheckPowers();
            Set(wheel, true, 0.5f);
            InEveryWindow(() => layout.CheckTexts(SortOrders.GameMenus));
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
            InEveryWindow(() => layout.CheckTexts(SortOrders.Pause));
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
        InEveryWindow(() => layout.CheckTexts(SortOrders.Pause));
        Menus.switchControls();
        InEveryWindow(CheckHud);
        layout.AssertNone();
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
        InEveryWindow(() => layout.CheckTexts(SortOrders.GameMenus));
        Tap(Key.Escape);
    }

    void InEveryWindow(Action check) => LayoutFaults.InEveryWindow(Host, check);

    void CheckHud()
    {
        var regions = Enum.GetNames<Hud.Region>().Select(Menus.mainCanvas.Transform.FindChild)
            .Append(Hub.mainPlayerHUDManager.vehicleHUD.Transform).ToArray();
        var pieces = SceneObject.FindComponents<RectTransform>().Where(piece => regions.Contains(piece.Parent) ||
            piece.Name is "First Hints" or "Help" || piece.GetComponent<touchButtonListener>());
        layout.Compare([.. pieces.Select(piece => new LayoutFaults.Box(piece.Name, LayoutFaults.Corner(piece, default),
            LayoutFaults.Corner(piece, Vector2.One), piece.GetComponent<touchButtonListener>()))]);
        layout.CheckTexts(SortOrders.Hud);
    }
}
