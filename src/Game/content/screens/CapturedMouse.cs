namespace Game.Screens;

/// <summary>The mouse turns the view while one plays. Escape lets it go, a click into the picture takes it back.</summary>
sealed class CapturedMouse : Component
{
    bool released;

    public void Capture()
    {
        released = false;
        Show(false);
    }

    public void Release()
    {
        released = true;
        Show(true);
    }

    protected override void OnStart()
    {
        if (!Devices.IsTouchPlatform) Capture();
    }

    protected override void OnFrame()
    {
        if (Devices.IsTouchPlatform) return;
        if (!released && Devices.WentDown(Key.Escape)) Release();
        else if (released && Devices.WentDown(Key.Mouse0) && !UISystem.IsPointerOver && !UISystem.Selected) Capture();
    }

    protected override void OnDestroy() => Show(true);

    static void Show(bool pointer)
    {
        menuPause.setCursorVisibleState(pointer);
        menuPause.setCursorLockState(!pointer);
    }
}
