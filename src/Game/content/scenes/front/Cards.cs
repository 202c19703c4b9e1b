namespace Game.Content;

/// <summary>The pieces that the screens around the game are made of: covers, cards with a row of buttons, titles and bars.</summary>
static class Cards
{
    public static readonly Color Night = Theme.Panel with { A = 1 };
    public static readonly Vector2 ButtonSize = new(280, 72);

    /// <summary>Over the whole screen; nothing below it can be clicked.</summary>
    public static RectTransform Cover(string name, Transform parent, Color color)
    {
        var cover = Interface.Rectangle(name, parent).Stretch();
        cover.SceneObject.AddComponent<Image>().Color = color;
        return cover;
    }

    /// <summary>A card with a title in the middle of a dimmed screen, switched off. Its parent is what is shown and hidden.</summary>
    public static RectTransform Dialog(string name, Transform parent, string title, Color titleColor, Vector2 size)
    {
        var cover = Cover(name, parent, Night.WithAlpha(0.45f));
        cover.SceneObject.AddComponent<HoldsFocus>();
        cover.SceneObject.SetActive(false);
        var card = Interface.Panel("Card", cover, size).RectTransform;
        var heading = Line(card, title, fromTop: 30, Theme.Title, titleColor);
        heading.Bold = heading.Shrinks = true;
        return card;
    }

    /// <summary>
    /// Asks, once it is shown, before something is lost for good; a second press on what led there loses nothing. On a canvas of its
    /// own, so that the arrows stay in it. Whoever leaves the window has not said yes.
    /// </summary>
    public static SceneObject Question<T>(SceneObject window, string question, string yes, T part, Action<T> act, string warning = null,
        string no = "Keep")
        where T : Component
    {
        // a canvas within another is no screen of its own
        var home = part.SceneObject.GetComponentInParent<Canvas>() ? null : part.Transform;
        var canvas = Interface.Canvas("Question", SortOrders.Pause + 1, home).Transform;
        var card = Dialog("Question", canvas, question, Theme.Ink, new(900, warning is null ? 270 : 340));
        card.GetComponent<Image>().Color = Night; // other text lies behind it
        if (warning is not null) Line(card, warning, fromTop: 130, Theme.Body, Theme.QuietInk, height: 80);
        var (whole, answers) = (card.Whole(), Buttons(card, no, yes));
        foreach (var answer in answers) answer.OnClick.Bind(whole, static whole => whole.SetActive(false));
        answers[0].SceneObject.AddComponent<BackKeys>();
        answers[1].OnClick.Bind(part, act);
        window.AddComponent<Asks>().Question = whole;
        return whole;
    }

    sealed class Asks : Component
    {
        public SceneObject Question;

        protected override void OnDisable() => hudParts.show(Question, false);
    }

    public static SceneObject Whole(this RectTransform card) => card.Parent.SceneObject;

    /// <summary>Centred, as wide as the parent allows.</summary>
    public static Text Line(RectTransform parent, string content, float fromTop, int fontSize, Color color, float height = 0)
    {
        var text = Interface.Text(content, parent, default, fontSize, TextAnchor.UpperCentre);
        text.RectTransform.Pin(new(0.5f, 1), new(0, -fromTop),
            new(parent.Size.X - 3 * Theme.Margin, height > 0 ? height : fontSize * 1.4f));
        text.Color = color;
        return text;
    }

    /// <summary>Side by side along the lower edge; the first is the one that is meant to be pressed.</summary>
    public static Button[] Buttons(RectTransform card, params string[] labels)
    {
        var row = Interface.Rectangle("Answers", card).Pin(new(0.5f, 0), new(0, 1.5f * Theme.Margin), ButtonSize);
        row.Stack(Theme.Margin).Sideways = true;
        return [.. labels.Select((label, i) => Interface.Button(label, row, ButtonSize, primary: i == 0))];
    }

    public static Image Plate(string name, Transform parent, Vector2 anchor, Vector2 offset, Vector2 size, Color color, float radius = 0)
    {
        var plate = Interface.Rectangle(name, parent).Pin(anchor, offset, size).SceneObject.AddComponent<Image>();
        plate.Color = color;
        plate.Radius = radius;
        plate.PointerTarget = false;
        return plate;
    }

    public static Image Coin(Transform parent, Vector2 anchor, Vector2 offset, float size)
    {
        var coin = Plate("Coin", parent, anchor, offset, new(size), Theme.Accent, size / 2);
        Plate("Stamp", coin.Transform, new(0.5f), default, new(size * 0.62f), Theme.AccentInk.WithAlpha(0.35f), size).Border = size / 12;
        return coin;
    }

    public static void Padlock(Transform parent, Vector2 anchor, Vector2 offset)
    {
        var body = Plate("Lock", parent, anchor, offset, new(34, 26), Theme.QuietInk, 5);
        Plate("Shackle", body.Transform, new(0.5f, 1), new(0, 18), new(24, 32), Theme.QuietInk, 12).Border = 5;
    }

    /// <summary>The part of a bar that fills.</summary>
    public static Image Bar(Transform parent, float fromBottom)
    {
        var track = Plate("Bar", parent, new(0.5f, 0), new(0, fromBottom), new(1100, 14), Theme.SurfacePressed, 7);
        var fill = Plate("Fill", track.Transform, new(0.5f), default, track.RectTransform.Size, Theme.Accent, 7);
        fill.Fill = ImageFill.Horizontal;
        fill.FillAmount = 0;
        return fill;
    }

    /// <summary>The game's name and what it is about.</summary>
    public static void Logo(Transform parent, Vector2 anchor, Vector2 offset, TextAnchor side)
    {
        var name = Interface.Text("<i>ZELMAR</i>", parent, default, 128, side);
        name.RectTransform.Pin(anchor, offset, new(760, 160));
        name.Bold = true;
        name.Wrap = false;
        var motto = Interface.Text("THE CITY NEEDS A HERO", name.Transform, default, Theme.Body + 4, side);
        motto.RectTransform.Pin(new(0.5f, 0), new(0, -40), new(750, 44));
        motto.Color = Theme.Accent;
        motto.Bold = true;
    }
}
