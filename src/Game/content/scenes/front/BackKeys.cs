namespace Game.Content;

/// <summary>Escape and a gamepad's B press this button, while its canvas has the focus.</summary>
sealed class BackKeys : Component
{
    int shownAt;

    protected override void OnEnable() => shownAt = Time.FrameCount;

    protected override void OnFrame()
    {
        // the press that has opened a question does not answer it
        if (Time.FrameCount <= shownAt + 1) return;
        var selected = UISystem.Selected;
        if (selected && UISystem.CanvasOf(selected.Transform) != UISystem.CanvasOf(Transform)) return;
        if (Devices.WentDown(Key.Escape) || Devices.WentDown(Key.JoystickButton1)) GetComponent<Button>().Submit();
    }
}
