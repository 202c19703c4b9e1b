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

    /// <param name="Control">Its touch button is called as the player's screen calls it.</param>
    sealed record Row(string Does, string Keys, string Pad, string Control = null);

    static readonly Row[] controls =
    [
        new("Move", "W A S D", "Left stick"),
        new("Jump, glide", "Space", "A", "Movement/Jump"),
        new("Sprint", "Shift", "Press left stick", "Movement/Run"),
        new("Dash", "Q", "B", "Movement/Dash"),
        new("Attack, fire", "Left button", "RT", "Close Combat/Attack"),
        new("Block, aim", "Right button", "LT", "Close Combat/Block"),
        new("Kick, reload", "R", "X", "Close Combat/Heavy Attack"),
        new("Web, ability", "F", "RB", "Abilities/Use Ability"),
        new("Use", "E", "Y", "World/Activate Device"),
        new("Weapons, powers", "Tab", "LB", "Menus/Weapon Wheel"),
        new("Abilities", "X", "D-pad up", "Menus/Ability Wheel"),
        new("Pause", "Esc", "Start", "Menus/Pause"),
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
            var (_, keys, pad, control) = controls[Row];
            var onScreen = Controls.Table.TouchButtons.Find(button => button.Controls.Contains(control))?.Label ?? pad;
            (InHand.Content, Other.Content) = KeyLabels.DeviceOf(null) switch
            {
                KeyLabels.Device.Touch => (onScreen, ""),
                KeyLabels.Device.Gamepad => (pad, keys),
                _ => (keys, pad),
            };
        }
    }

    sealed class RandomTip : Component
    {
        protected override void OnEnable() => GetComponent<Text>().Content = Chance.Pick(Tips);
    }
}
