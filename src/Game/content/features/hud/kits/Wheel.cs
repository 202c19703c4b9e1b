namespace Game.Content;

/// <summary>The look of a radial menu: a ring of round slots, a pointer, and the chosen one's name in the middle.</summary>
public sealed class Wheel
{
    /// <summary>From the middle to the middle of a slot.</summary>
    public const float Radius = 280;
    const float SlotSize = 140, Band = 180;

    /// <param name="Chosen">Hidden at first: the light around the slot that is pointed at.</param>
    public sealed record Slot(RectTransform Place, RawImage Icon, Text Label, SceneObject Chosen);

    static Texture tip;

    public readonly RectTransform Root;
    /// <summary>Turn it about z; it points up.</summary>
    public readonly RectTransform Pointer;
    public readonly Text Title, Detail;

    static Vector2 Middle => new Vector2(Screen.Width, Screen.Height) / 2;

    /// <summary>
    /// Whoever opens a wheel points at its hub. A finger, or the mouse in its place, stays on the button: it would come up there, and
    /// that would be a tap on the wheel.
    /// </summary>
    public static void PointAtHub(bool byFinger)
    {
        if (!byFinger) Devices.MovePointer(Middle);
    }

    /// <summary>A finger, or the mouse in its place, has just come up within that many pixels of the middle of the screen.</summary>
    public static bool IsTapped(float radius)
    {
        foreach (var touch in touchJoystick.getTouches())
            if (touch.Phase == TouchPhase.Ended && Vector2.Distance(touch.Position, Middle) < radius) return true;
        return false;
    }

    public Wheel(Transform screen)
    {
        const float outer = Radius * 2 + Band, hub = Radius * 2 - Band - 70;
        Root = Interface.Rectangle("Wheel", screen, new(outer));
        Root.Plate(Theme.Panel.WithAlpha(0.78f), outer / 2, Band);
        Root.Plate(Theme.Ink.WithAlpha(0.16f), outer / 2, Theme.Line);
        Widgets.Disc("Hub", Root, hub, Theme.Panel);

        Pointer = Interface.Rectangle("Pointer", Root, new(hub));
        var arrow = Interface.Rectangle("Tip", Pointer).Pin(new(0.5f, 1), new(0, 26), new(40, 22)).Plate(Theme.Accent);
        arrow.Sprite = tip ? tip : tip = Widgets.Shape(64, 32, static at => (1 - at.Y - 2 * MathF.Abs(at.X)) * 12);

        Title = Interface.Text("", Root, new(hub - 50, 80), 30, TextAnchor.LowerCentre);
        Title.Bold = true;
        Title.RectTransform.AnchoredPosition = new(0, 44);
        Detail = Interface.Text("", Root, new(hub - 60, 100), Theme.Small, TextAnchor.UpperCentre);
        Detail.Color = Theme.QuietInk;
        Detail.RectTransform.AnchoredPosition = new(0, -54);
    }

    /// <summary>The first at the top, the others clockwise. Without a picture in its icon, a slot shows its label alone.</summary>
    public Slot AddSlot(int index, int count, string label = "", Texture icon = null)
    {
        var size = SizeAmong(count);
        var plate = Widgets.Disc($"Slot {index + 1}", Root, size, Theme.Surface);
        plate.PointerTarget = true;
        var place = plate.RectTransform;
        place.AnchoredPosition = Direction(index, count) * Radius;

        var chosen = Widgets.Disc("Chosen", place, size + 16, Theme.Accent, border: 5);
        chosen.RectTransform.Plate(Theme.Accent.WithAlpha(0.22f), size / 2 + 8);
        chosen.SceneObject.SetActive(false);

        var picture = Interface.Rectangle("Icon", place, new(size * 0.7f)).SceneObject.AddComponent<RawImage>();
        picture.Texture = icon;
        picture.PointerTarget = false;
        picture.Enabled = icon;
        picture.RectTransform.AnchoredPosition = new(0, 10);
        var text = Interface.Text(label, place, new(size - 8), Theme.Small, TextAnchor.MiddleCentre);
        text.Shrinks = true;
        text.Bold = true;
        text.Shadow = true;
        text.RectTransform.AnchoredPosition = new(0, icon ? -size * 0.3f : 0);
        return new(place, picture, text, chosen.SceneObject);
    }

    /// <summary>For a wheel that copies its slots: the top one, on a spoke that the copies are turned by about their hub.</summary>
    public (RectTransform Hub, RectTransform Spoke, Slot Slot) AddSpoke(int count, Texture icon = null)
    {
        var hub = Interface.Rectangle("Slots", Root);
        var (spoke, slot) = (Interface.Rectangle("Slot", hub), AddSlot(0, count, icon: icon));
        slot.Place.SetParent(spoke, keepWorldPose: false);
        return (hub, spoke, slot);
    }

    public static float SizeAmong(int count) => MathF.Min(SlotSize, Radius * MathF.Tau / count - Theme.Gap);

    public static Vector2 Direction(int index, int count) =>
        new(MathF.Sin(MathF.Tau * index / count), MathF.Cos(MathF.Tau * index / count));

    /// <summary>The slot that a stick, or the way from the middle to the pointer, points at.</summary>
    public static int SlotAt(Vector2 way, int count) => ((int)MathF.Round(MathF.Atan2(way.X, way.Y) / MathF.Tau * count) + count) % count;
}
