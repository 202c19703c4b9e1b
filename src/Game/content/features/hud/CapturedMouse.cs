namespace Game.Content;

/// <summary>
/// The mouse turns the view while one plays. Escape lets it go, a click into the picture takes it back. As a finger it stays free.
/// </summary>
sealed class CapturedMouse : Component
{
    public playerInputManager Player;
    bool released, shown = true;

    public void Capture() => released = false;
    public void Release() => released = true;

    protected override void OnFrame()
    {
        if (Devices.WentDown(Key.Escape)) Release();
        else if (released && Devices.WentDown(Key.Mouse0) && !UISystem.IsPointerOver && !UISystem.Selected) Capture();
        Show(released || Player.isUsingTouchControls());
    }

    protected override void OnDestroy() => Show(true);

    void Show(bool pointer)
    {
        if (shown == pointer) return;
        shown = pointer;
        menuPause.setCursorVisibleState(pointer);
        menuPause.setCursorLockState(!pointer);
    }
}
