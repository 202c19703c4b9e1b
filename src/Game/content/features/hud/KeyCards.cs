namespace Game.Content;

/// <summary>Lists of what to press. They follow the device in use, the player's own keys, and whether the hero walks or drives.</summary>
sealed class KeyCards : Component
{
    /// <summary>In letter heights. Any wider, and a card in the corner of a narrow window would reach the quick slots.</summary>
    const float Width = 21.5f;

    static readonly (string Does, string With, bool AtFirst)[] onFoot =
    [
        ("Move", KeyLabels.Move, true), ("Look around", KeyLabels.Look, true), ("Jump, hold to glide", "[Movement/Jump]", true),
        ("Sprint", "[Run]", true), ("Dash", "[Dash]", true), ("Crouch", "[Crouch]", false), ("Attack", "[Attack]", true),
        ("Block, aim", "[Block]", true), ("Heavy blow, reload", "[Heavy Attack]", false), ("Lock On", "[Lock On]", false),
        ("Use, grab", "[Activate Device]", true), ("Swing, ability", "[Use Ability]", true), ("Ability Wheel", "[Ability Wheel]", false),
        ("Weapon Wheel", "[Weapon Wheel]", true), ("Inventory", "[Inventory]", false), ("Pause", "[Pause]", true),
    ];

    static readonly (string Does, string With)[] atTheWheel =
    [
        ("Drive", KeyLabels.Move), ("Look around", KeyLabels.Look), ("Handbrake", "[Handbrake]"), ("Boost", "[Boost]"),
        ("Jump", "[Vehicle/Jump]"), ("Horn", "[Horn]"), ("Change View", "[Vehicle/Change View]"), ("Get out", "[Activate Device]"),
        ("Pause", "[Pause]"),
    ];

    public playerController Hero;
    public SceneObject Walking, Driving;

    protected override void OnEnable() => OnLateFrame();

    protected override void OnLateFrame()
    {
        if (!Hero) return;
        Walking.SetActive(!Hero.driving);
        Driving.SetActive(Hero.driving);
    }

    /// <summary>What a newcomer needs, in the lower left corner.</summary>
    public static RectTransform AddFirstSteps(Transform parent, Vector2 offset) => AddCard("First Hints", parent,
        onFoot.Where(hint => hint.AtFirst).Select(hint => (hint.Does, hint.With)), Theme.Small, Vector2.Zero, offset);

    public static RectTransform AddAll(string name, Transform parent, playerController hero, int fontSize, Vector2 corner, Vector2 offset)
    {
        var both = Interface.Rectangle(name, parent).Stretch();
        var cards = both.SceneObject.AddComponent<KeyCards>();
        cards.Walking = AddCard("On Foot", both, onFoot.Select(hint => (hint.Does, hint.With)), fontSize, corner, offset).SceneObject;
        cards.Driving = AddCard("At The Wheel", both, atTheWheel, fontSize, corner, offset).SceneObject;
        cards.Hero = hero;
        return both;
    }

    static RectTransform AddCard(string name, Transform parent, IEnumerable<(string Does, string With)> hints, int fontSize,
        Vector2 corner, Vector2 offset)
    {
        var card = Interface.Rectangle(name, parent).Pin(corner, offset, new(fontSize * Width, 0));
        card.Plate(Theme.Panel.WithAlpha(0.8f), Theme.Radius * 1.6f);
        card.Stack(spacing: 0, padding: fontSize * 0.75f);
        foreach (var (does, with) in hints)
        {
            var row = Interface.Rectangle(does + " Hint", card, new(0, fontSize * 1.4f));
            Interface.Text(does, row, default, fontSize).RectTransform.Stretch();
            Interface.Text(with, row, default, fontSize, TextAnchor.MiddleRight).RectTransform.Stretch();
        }
        return card;
    }
}
