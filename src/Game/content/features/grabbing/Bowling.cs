namespace Game.Content;

/// <summary>On a loose thing: thrown hard, it knocks down whoever it hits.</summary>
public sealed class Bowling : Component
{
    const float LeastSpeed = 6;

    protected override void OnContactEnter(Contact contact)
    {
        var thrown = GetComponent<launchedObjects>();
        if (!thrown || thrown.currentPlayer == contact.SceneObject || contact.RelativeVelocity.Length() < LeastSpeed) return;
        var victim = contact.SceneObject.GetComponent<ragdollActivator>();
        if (victim) victim.pushCharacter(((victim.Transform.Position - Transform.Position) with { Y = 0 }).Normalized);
    }
}
