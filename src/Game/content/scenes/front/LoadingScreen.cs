namespace Game.Content;

/// <summary>What is on the screen while the city is made: the controls, and a tip.</summary>
sealed record LoadingScreen(SceneObject Panel, Image Filler, Text Percent)
{
    public static readonly string[] Tips =
    [
        "The fastest way through the city is on a web: hold [Use Ability], and let go on the way up.",
        "Jump again in the air and keep the button down to glide.",
        "Block just as a blow lands, and whoever struck is left wide open.",
        "Red barrels blow up. So does whoever stands beside them.",
        "Crouch just before you land to roll off a long fall.",
        "Every gun lies ready at the Range, every blade at the Dojo, every car at the Garage.",
        "Stay out of the fight for a few seconds and your wounds heal.",
        "Your powers are on the wheel of weapons: hold [Weapon Wheel]. With them in hand, hold [Power Wheel] for another.",
        "Violet gems teach abilities for good. Most of them hover at the Lab; the map shows them all.",
        "Whoever wants to fly finds the gem for it on a tower of the Avenue.",
        "The Range also has a bow, grenades, and attachments for your guns.",
        "The pause menu lists the keys for whatever you have in your hands.",
    ];

    static readonly (string Does, string Control)[] controls =
    [
        ("Move", KeyLabels.Move), ("Jump, glide", "Movement/Jump"), ("Sprint", "Movement/Run"), ("Dash", "Movement/Dash"),
        ("Attack, fire", "Close Combat/Attack"), ("Block, aim", "Close Combat/Block"), ("Kick, reload", "Close Combat/Heavy Attack"),
        ("Web, ability", "Abilities/Use Ability"), ("Use", "World/Activate Device"), ("Weapons, powers", "Menus/Weapon Wheel"),
        ("Abilities", "Menus/Ability Wheel"), ("Pause", "Menus/Pause"),
    ];

    /// <summary>Switched off.</summary>
    public static LoadingScreen Make(Transform parent = null)
    {
        var canvas = Interface.Canvas("Loading", SortOrders.Loading, parent);
        canvas.SceneObject.AddComponent<HoldsFocus>();
        var cover = Backdrop.AddDusk(canvas.Transform, shade: 0.6f);
        var sheet = Interface.Rectangle("Controls", cover, new(1560, 760));
        sheet.AnchoredPosition = new(0, 70);
        Cards.Line(sheet, "CONTROLS", fromTop: 0, Theme.Heading, Theme.Accent).Bold = true;
        for (var i = 0; i < controls.Length; i++) AddRow(sheet, i);
        Cards.Line(sheet, "", fromTop: 620, Theme.Body + 4, Theme.Ink, height: 100).SceneObject.AddComponent<RandomTip>();

        var percent = Interface.Text("", cover, default, Theme.Body, TextAnchor.MiddleCentre);
        percent.RectTransform.Pin(new(0.5f, 0), new(0, 110), new(600, 44));
        percent.Color = Theme.QuietInk;
        canvas.SceneObject.SetActive(false);
        return new(canvas.SceneObject, Cards.Bar(cover, fromBottom: 80), percent);
    }

    static void AddRow(RectTransform sheet, int index)
    {
        var place = new Vector2(index / 6 * 800, -90 - index % 6 * 76);
        var row = Cards.Plate("Row", sheet, new(0, 1), place, new(760, 64), Theme.SurfacePressed, Theme.Radius).Transform;
        Cell(24, Theme.Body, Theme.Ink).Content = controls[index].Does;
        var buttons = row.SceneObject.AddComponent<Buttons>();
        buttons.Row = index;
        buttons.InHand = Cell(280, Theme.Body, Theme.Accent);
        buttons.Other = Cell(545, Theme.Small, Theme.QuietInk);

        Text Cell(float fromLeft, int size, Color color)
        {
            var text = Interface.Text("", row, default, size);
            text.RectTransform.Pin(new(0, 0.5f), new(fromLeft, 0), new(250, 60));
            text.Color = color;
            text.Wrap = false;
            text.Shrinks = true;
            return text;
        }
    }

    /// <summary>First what the player has in his hands.</summary>
    sealed class Buttons : Component
    {
        public int Row;
        public Text InHand, Other;

        protected override void OnEnable()
        {
            if (!InHand) return;
            var table = SceneObject.FindComponent<inputManager>();
            var inHand = KeyLabels.DeviceOf(table);
            InHand.Content = Label(inHand);
            Other.Content = inHand switch
            {
                KeyLabels.Device.Touch => "",
                KeyLabels.Device.Gamepad => Label(KeyLabels.Device.Keys),
                _ => Label(KeyLabels.Device.Gamepad),
            };

            string Label(KeyLabels.Device device) => KeyLabels.LabelOf(controls[Row].Control, table, device);
        }
    }

    sealed class RandomTip : Component
    {
        protected override void OnEnable() => GetComponent<Text>().Content = Chance.Pick(Tips);
    }
}
