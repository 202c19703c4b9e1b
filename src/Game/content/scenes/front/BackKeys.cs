namespace Game.Content;

/// <summary>Escape and a gamepad's B press this button, while its canvas has the focus.</summary>
sealed class BackKeys : Component
{
    Button button;

    protected override void OnEnable() => UISystem.AddWayBack(button = GetComponent<Button>());
    protected override void OnDisable() => UISystem.RemoveWayBack(button);
}
