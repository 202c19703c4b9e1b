namespace Game.Content;

/// <summary>What takes the place of the hero's own gauges at the wheel, and the list of a vehicle's controls.</summary>
static class VehiclePanel
{
    public static void AddTo(Character player, Hud hud)
    {
        var manager = player.Hub.mainPlayerHUDManager;
        var screen = Interface.Rectangle("Vehicle HUD", hud.Canvas.Transform).Stretch();
        manager.vehicleHUD = screen.SceneObject;
        AddGauges(manager, Interface.Rectangle("Gauges", screen).Pin(new(0, 1), new(Theme.Margin, -Theme.Margin), new(420, 0)));
        AddSpeed(manager, screen, player.Hub.mainUsingDevicesSystem);

        var cursor = Interface.Rectangle("Vehicle Cursor", screen, new(44)).Picture();
        cursor.Texture = Widgets.Shape(64, 64, static at => MathF.Max(0.1f - MathF.Abs(at.Length() - 0.8f), 0.14f - at.Length()) * 24);
        cursor.SceneObject.SetActive(false);
        manager.vehicleCursor = cursor.SceneObject;
        manager.defaultVehicleCursor = cursor.Texture;
        manager.defaultVehicleCursorColor = cursor.Color;
        manager.defaultVehicleCursorSize = cursor.RectTransform.Size;
        screen.SceneObject.SetActive(false);

        AddControlsMenu(manager, GameMenu.Screen(hud, "Vehicle Controls"));
        GameMenu.Register(player, playerHUDManager.vehicleMenuName, manager, static manager => manager.closeVehicleMenus());
    }

    static void AddGauges(playerHUDManager manager, RectTransform list)
    {
        list.Stack(spacing: 4);
        (manager.healthContent, manager.vehicleHealth) = Row("Vehicle", 44, Theme.Good);
        (manager.energyContent, manager.vehicleBoost) = Row("Boost", 30, Theme.Accent);
        (manager.fuelContent, manager.vehicleFuel) = Row("Fuel", 30, Color.Hex(0xFF8A4C));
        var ammo = new Gauge(Interface.Rectangle("Ammunition", list, new(420, 30)), "", Theme.Ink, numberWidth: 130);
        manager.ammoContent = ammo.Row;
        manager.vehicleAmmo = ammo.AddSlider();
        manager.ammoInfo = ammo.Number;
        manager.weaponName = ammo.Row.GetComponentInChildren<Text>();

        (SceneObject, Slider) Row(string name, float height, Color color)
        {
            var gauge = new Gauge(Interface.Rectangle(name, list, new(420, height)), name, color);
            return (gauge.Row, gauge.AddSlider());
        }
    }

    static void AddSpeed(playerHUDManager manager, RectTransform screen, usingDevicesSystem driver)
    {
        var dial = Interface.Rectangle("Speed", screen).Pin(new(1, 0), new(-Theme.Margin, Theme.Margin), new(280, 84));
        dial.Plate(Theme.Panel.WithAlpha(0.72f), Theme.Radius);
        manager.speedContent = dial.SceneObject;
        manager.currentSpeed = Widgets.Caption("0", dial, Theme.Heading);
        manager.currentSpeed.RectTransform.Stretch(right: 64);
        var unit = dial.SceneObject.AddComponent<SpeedUnit>();
        unit.Driver = driver;
        unit.Unit = Widgets.Caption("", dial, Theme.Small, TextAnchor.MiddleLeft);
        unit.Unit.RectTransform.Pin(new(1, 0.5f), default, new(68, 40));
        unit.Unit.Color = Theme.QuietInk;
    }

    /// <summary>On wheels speed is counted in another measure than on water and in the air.</summary>
    sealed class SpeedUnit : Component
    {
        public usingDevicesSystem Driver;
        public Text Unit;

        SceneObject vehicle;

        protected override void OnLateFrame()
        {
            if (!Driver || Driver.currentVehicle == vehicle) return;
            vehicle = Driver.currentVehicle;
            if (vehicle) Unit.Content = Has<carController>() || Has<motorBikeController>() ? "km/h" : "m/s";
        }

        bool Has<T>() where T : Component => vehicle.GetComponentInChildren<T>(includeInactive: true);
    }

    static void AddControlsMenu(playerHUDManager manager, RectTransform screen)
    {
        var room = GameMenu.Window(screen, "Controls", new(760, 720));
        var list = Interface.ScrollList("Controls List", room, default);
        ((RectTransform)list.Transform).Stretch(bottom: Theme.RowHeight + Theme.Margin);
        var row = Interface.Rectangle("Control", list.Content, new(0, 40));
        Interface.Text("", row, default).RectTransform.Stretch();
        var key = Interface.Text("", row, default, Theme.Body, TextAnchor.MiddleRight);
        key.RectTransform.Stretch();
        row.SceneObject.SetActive(false);

        var done = Interface.Button("Done", room, default, primary: true);
        done.RectTransform.Pin(new(1, 0), Vector2.Zero, new(260, Theme.RowHeight));
        done.OnClick.Bind(manager, static manager => manager.closeControlsMenu());
        screen.SceneObject.AddComponent<StopsTime>();
        manager.vehicleControlsMenu = screen.SceneObject;
        manager.vehicleControlsMenuElement = row.SceneObject;
    }
}
