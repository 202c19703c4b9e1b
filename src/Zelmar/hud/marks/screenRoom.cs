namespace Zelmar;

/// <summary>
/// Keeps apart what is to be read on one player's screen. Panels stay where they are. What hangs over something in the world gives way:
/// names to panels, the marks of goals to both. Each kind takes its places anew in every frame, so that whoever hides has none.
/// </summary>
public class screenRoom : Component
{
    /// <summary>The later ones give way to the earlier ones.</summary>
    public enum kind { panel, name, goal }

    /// <summary>What lies directly below these is there to be read.</summary>
    public List<Transform> panelParents = new();

    /// <summary>In pixels, for each kind.</summary>
    readonly List<Rect>[] taken = [new(), new(), new()];
    int frameOfPanels = -1;

    public void clear(kind who) => taken[(int)who].Clear();
    public void take(kind who, Rect place) => taken[(int)who].Add(place);

    /// <summary>Nothing of that kind is there, nor of an earlier one.</summary>
    public bool isFree(Rect place, kind upTo)
    {
        for (var who = kind.panel; who <= upTo; who++)
            if (isTaken(who, place, out _)) return false;
        return true;
    }

    public bool isTaken(kind who, Rect place, out Rect by)
    {
        if (frameOfPanels != Time.FrameCount) takePanels();
        foreach (var other in taken[(int)who])
        {
            by = other;
            if (other.Overlaps(place)) return true;
        }
        by = default;
        return false;
    }

    void takePanels()
    {
        frameOfPanels = Time.FrameCount;
        clear(kind.panel);
        foreach (var parent in panelParents)
            for (var i = 0; parent && parent.SceneObject.ActiveInHierarchy && i < parent.ChildCount; i++)
                if (parent.GetChild(i) is RectTransform { SceneObject.ActiveSelf: true } panel &&
                    panel.GetComponent<CanvasGroup>() is not { Opacity: 0 }) take(kind.panel, pixelsOf(panel));
    }

    public static Rect pixelsOf(Transform element) => pixelsOf(element, ((RectTransform)element).Rect);

    /// <summary>Of a part of the element, or of more than it, seen from its pivot.</summary>
    public static Rect pixelsOf(Transform element, Rect part)
    {
        var (place, scale) = (element.Position, element.WorldScale);
        return new(place.X + part.X * scale.X, place.Y + part.Y * scale.Y, part.Width * scale.X, part.Height * scale.Y);
    }
}
