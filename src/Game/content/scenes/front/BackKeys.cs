namespace Game.Content;

/// <summary>Escape and a gamepad's B press this button, while its canvas has the focus.</summary>
sealed class BackKeys : Component
{
    protected override void OnEnable() => UISystem.AddWayBack(GetComponent<Button>());
    protected override void OnDisable() => UISystem.RemoveWayBack(GetComponent<Button>());
}
