using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>Collects what lies on something else on the screen, or leaves it.</summary>
sealed class LayoutFaults
{
    static readonly (int Width, int Height)[] windows = [(800, 600), (1280, 720), (1920, 1080), (2560, 1080)];

    readonly SortedSet<string> faults = [];

    public static void InEveryWindow(Host host, Action check)
    {
        var before = (Screen.Width, Screen.Height);
        foreach (var (width, height) in windows)
        {
            Screen.SetSize(width, height);
            host.Run(0.07f);
            check();
        }
        Screen.SetSize(before.Width, before.Height);
    }

    public void Add(string fault) => faults.Add(fault);

    public void AssertNone() => Assert.True(faults.Count == 0, string.Join("\n", faults));

    public void CheckTexts(int sortOrder) => CheckTexts(SceneObject.FindComponents<Text>()
        .Where(text => UISystem.CanvasOf(text.Transform).SortOrder == sortOrder));

    public void CheckTexts(IEnumerable<Text> texts)
    {
        var shown = texts.Where(static text => text.Shown != "" && !IsMaskedOut(text)).ToArray();
        Compare([.. shown.Select(Letters)]);
        foreach (var text in shown)
            if (text.GetComponentInParent<Button>() is { } button && Letters(text) is var letters && !Around(button).Holds(letters))
                faults.Add($"\"{text.Shown}\" is too long for its button in a window {Screen.Width} wide");
    }

    /// <summary>As the letters of the compass are that lie behind the hero.</summary>
    static bool IsMaskedOut(Text text) => text.GetComponentInParent<Mask>() is { Transform: RectTransform window } &&
        Letters(text) is var letters && !Around(window).Holds(letters);

    static Box Around(Component element) => new("", Corner((RectTransform)element.Transform, default),
        Corner((RectTransform)element.Transform, Vector2.One), Round: false);

    public void Compare(Box[] boxes)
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

    public static Vector2 Corner(RectTransform element, Vector2 share) => element.TransformPoint(
        new(element.Rect.X + element.Rect.Width * share.X, element.Rect.Y + element.Rect.Height * share.Y, 0)).AsVector2();

    /// <summary>In pixels. A round one is the disc within its corners.</summary>
    public readonly record struct Box(string Name, Vector2 Min, Vector2 Max, bool Round)
    {
        float Radius => Round ? (Max.X - Min.X) / 2 : 0;

        public bool Holds(Box other) => Vector2.Min(Min - new Vector2(1), other.Min) == Min - new Vector2(1) &&
            Vector2.Max(Max + new Vector2(1), other.Max) == Max + new Vector2(1);

        public bool Covers(Box other)
        {
            var gap = Vector2.Max(Min - other.Max, other.Min - Max) + new Vector2(Radius + other.Radius);
            return Round || other.Round ? Vector2.Max(gap, default).Length() < Radius + other.Radius : gap is { X: < -0.5f, Y: < -0.5f };
        }
    }
}
