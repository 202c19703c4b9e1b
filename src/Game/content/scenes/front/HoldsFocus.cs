namespace Game.Content;

/// <summary>While a screen is up, one of its buttons is selected: who plays without a mouse is never left without a way on.</summary>
public sealed class HoldsFocus : Component
{
    static readonly List<HoldsFocus> open = [];

    /// <summary>Buttons outside this screen that belong to it too, such as the menu's back button.</summary>
    public Transform Shared;

    protected override void OnEnable()
    {
        open.Add(this);
        UISystem.Selected = null;
    }

    protected override void OnDisable()
    {
        open.Remove(this);
        if (Owns(UISystem.Selected)) UISystem.Selected = null;
    }

    protected override void OnLateFrame()
    {
        var selected = UISystem.Selected;
        if (open[^1] != this || selected && selected.ActiveInHierarchy && (Owns(selected) || LiesAbove(selected))) return;
        var first = GetComponentInChildren<Button>();
        UISystem.Selected = first ? first.SceneObject : null;
    }

    bool Owns(SceneObject element) => element && (element.Transform.IsBelow(Transform) || Shared && element.Transform.IsBelow(Shared));

    bool LiesAbove(SceneObject element) => UISystem.CanvasOf(element.Transform).SortOrder > UISystem.CanvasOf(Transform).SortOrder;
}
