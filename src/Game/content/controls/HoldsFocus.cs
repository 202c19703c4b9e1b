namespace Game.Content;

/// <summary>
/// A screen that is walked from control to control with arrows or a gamepad, while the mouse works as well. One of its
/// controls always has the focus, so a click beside them strands nobody. Of several, the one opened last counts.
/// </summary>
public sealed class HoldsFocus : Component
{
    static readonly List<HoldsFocus> open = [];

    /// <summary>Controls outside this screen that belong to it too, such as the menu's back button.</summary>
    public Transform Shared;
    /// <summary>Of a page inside the game, where a gamepad may steer the pointer and a key may be waited for.</summary>
    public menuPause Menus;

    SceneObject focus;

    protected override void OnEnable()
    {
        open.Add(this);
        if (!Owns(UISystem.Selected)) UISystem.Selected = null;
    }

    protected override void OnDisable()
    {
        open.Remove(this);
        LetGamepadPoint(true);
        if (Owns(UISystem.Selected)) UISystem.Selected = null;
        focus = null;
    }

    protected override void OnLateFrame()
    {
        // the gamepad's button would also click wherever the pointer happens to be
        LetGamepadPoint(false);
        if (open[^1] != this || Menus && Menus.input && Menus.input.isEditingInput()) return;

        var selected = UISystem.Selected;
        if (Owns(selected)) focus = selected;
        else if (selected && selected.ActiveInHierarchy && LiesAbove(selected)) return;
        if (Devices.WentDown(Key.Mouse0)) FollowClick();
        if (!focus || !focus.ActiveInHierarchy) focus = GetComponentInChildren<Control>()?.SceneObject;
        UISystem.Selected = focus;
    }

    void FollowClick()
    {
        var clicked = UISystem.ElementsAt(Devices.MousePosition).FirstOrDefault();
        if (clicked && clicked.GetComponent<Control>() && clicked.Transform.IsBelow(Transform)) focus = clicked;
    }

    bool Owns(SceneObject element) => element && (element.Transform.IsBelow(Transform) || Shared && element.Transform.IsBelow(Shared));

    bool LiesAbove(SceneObject element) => UISystem.CanvasOf(element.Transform).SortOrder > UISystem.CanvasOf(Transform).SortOrder;

    void LetGamepadPoint(bool state)
    {
        if (Menus && Menus.mouseCursorControllerManager) Menus.mouseCursorControllerManager.Enabled = state;
    }
}
