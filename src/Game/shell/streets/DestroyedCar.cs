namespace Game.Shell;

/// <summary>Throws the parts of a wreck into the air. The push is the same for all, so the light ones fly highest.</summary>
public sealed class DestroyedCar : Component
{
    protected override void OnEnable()
    {
        foreach (var part in GetComponentsInChildren<Body>()) part.AddForce(new(0, 300, 0));
    }
}
