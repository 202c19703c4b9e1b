namespace Game.Content;

/// <summary>A row at the top left: what it measures, a bar and a number. Whoever owns the value shows and hides the row.</summary>
public sealed class Gauge
{
    /// <summary>From top to bottom.</summary>
    public enum Kind { Health, Shield, Energy, Stamina, Air, Fuel }

    static readonly Color[] colors =
        [Theme.Good, Color.Hex(0x6FA8FF), Color.Hex(0xB98CFF), Theme.Accent, Color.Hex(0x5CC8E8), Color.Hex(0xFF8A4C)];

    public readonly SceneObject Row;
    public readonly Text Number;
    public readonly Color Color;

    readonly RectTransform track;

    public static Color ColorOf(Kind kind) => colors[(int)kind];

    public static Gauge Add(Hud hud, Kind kind)
    {
        var size = kind == Kind.Health ? new Vector2(420, 44) : new(420, 30);
        var row = hud.Piece(Hud.Region.TopLeft, kind + " Gauge", size, (int)kind);
        row.Parent.GetComponent<Layout>().Spacing = 4;
        return new(row, kind.ToString(), ColorOf(kind));
    }

    /// <summary>In the same style anywhere else.</summary>
    /// <param name="numberWidth">Room beside the bar.</param>
    public Gauge(RectTransform row, string name, Color color, float numberWidth = 66)
    {
        Row = row.SceneObject;
        Color = color;
        row.Plate(Theme.Panel.WithAlpha(0.72f), Theme.Radius);
        var label = Interface.Text(name, row, default, Theme.Small);
        label.RectTransform.Stretch(left: Theme.Gap);
        label.Color = Theme.QuietInk;
        track = Interface.Rectangle("Track", row).Stretch(left: 124, bottom: 10, right: numberWidth, top: 10);
        Number = Interface.Text("", row, default, row.Size.Y > 40 ? 24 : Theme.Small, TextAnchor.MiddleRight);
        Number.RectTransform.Stretch(right: Theme.Gap);
        Number.Bold = true;
    }

    public Slider AddSlider()
    {
        var bar = Widgets.Bar("Bar", track, Color);
        bar.RectTransform.Stretch();
        return bar;
    }

    /// <summary>For owners that fill a picture instead of moving a slider.</summary>
    public Image AddFill()
    {
        var radius = track.Size.Y / 2;
        track.Plate(Theme.SurfacePressed, radius);
        var fill = Interface.Rectangle("Fill", track).Stretch().Plate(Color, radius);
        fill.Fill = ImageFill.Horizontal;
        return fill;
    }

    /// <summary>Health, and the shield of one who has one.</summary>
    internal static void AddVitals(Hud hud, health life)
    {
        var gauge = Add(hud, Kind.Health);
        life.healthSlider = gauge.AddSlider();
        life.healthSliderText = gauge.Number;
        LostShare.AddTo(life.healthSlider).TurnsRed = true;

        var shield = life.mainShieldSystem;
        if (!shield) return;
        gauge = Add(hud, Kind.Shield);
        shield.shieldPanel = gauge.Row;
        shield.shieldSlider = gauge.AddSlider();
        shield.shieldSliderText = gauge.Number;
        gauge.Row.SetActive(shield.useShield);
    }
}

/// <summary>What a blow has taken off a bar stays white for a moment, so that one sees how hard it was.</summary>
sealed class LostShare : Component
{
    const float Stays = 0.45f, SharePerSecond = 0.6f, Low = 0.3f;

    public Slider Bar;
    public RectTransform Lost;
    public bool TurnsRed;

    float shown, last, lastLoss;

    public static LostShare AddTo(Slider bar)
    {
        var share = bar.SceneObject.AddComponent<LostShare>();
        share.Bar = bar;
        share.Lost = Interface.Rectangle("Lost", bar.Transform).Stretch();
        share.Lost.Plate(Theme.Ink, 3);
        bar.Interactable = true; // or what lies on it would be drawn pale
        return share;
    }

    protected override void OnEnable() => shown = last = Bar.Share;

    protected override void OnLateFrame()
    {
        var share = Bar.Share;
        if (share < last) lastLoss = Time.Now;
        last = share;
        shown = MathF.Max(share, Time.Now > lastLoss + Stays ? shown - SharePerSecond * Time.Delta : shown);
        (Lost.AnchorMin, Lost.AnchorMax) = (new(share, 0), new(shown, 1));
        Lost.SceneObject.SetActive(shown > share);
        if (TurnsRed) Bar.FillColor = share > Low ? Theme.Good : Theme.Danger;
    }
}
