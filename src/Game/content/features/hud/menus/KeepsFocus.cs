namespace Game.Content;

/// <summary>
/// A page that is walked from control to control with arrows or a gamepad, while the mouse works as well. One of its
/// controls always has the focus, so a click beside them strands nobody.
/// </summary>
sealed class KeepsFocus : Component
{
    public menuPause Menus;

    SceneObject focus;

    protected override void OnLateFrame()
    {
        // the gamepad's button would also click wherever the pointer happens to be
        LetGamepadPoint(false);
        if (Menus.input && Menus.input.isEditingInput()) return;
        if (UISystem.Selected && UISystem.Selected.Transform.IsBelow(Transform)) focus = UISystem.Selected;
        if (Devices.WentDown(Key.Mouse0)) FollowClick();
        if (!focus || !focus.ActiveInHierarchy) focus = FirstControl();
        UISystem.Selected = focus;
    }

    protected override void OnDisable()
    {
        LetGamepadPoint(true);
        if (UISystem.Selected && UISystem.Selected.Transform.IsBelow(Transform)) UISystem.Selected = null;
        focus = null;
    }

    void FollowClick()
    {
        var clicked = UISystem.ElementsAt(Devices.MousePosition).FirstOrDefault();
        if (clicked && clicked.GetComponent<Control>() && clicked.Transform.IsBelow(Transform)) focus = clicked;
    }

    SceneObject FirstControl()
    {
        var first = GetComponentInChildren<Control>();
        return first ? first.SceneObject : null;
    }

    void LetGamepadPoint(bool state)
    {
        if (Menus.mouseCursorControllerManager) Menus.mouseCursorControllerManager.Enabled = state;
    }
}
