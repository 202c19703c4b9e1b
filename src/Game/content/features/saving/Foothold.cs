namespace Game.Content;

/// <summary>
/// Stands where the hero last had firm ground under his feet: that is where a saved game goes on. Whoever leaves in mid-air, in the
/// water or on a moving lift does not come back there.
/// </summary>
public sealed class Foothold : Component
{
    public playerController Hero;

    bool isInPlace;

    protected override void OnPhysicsStep()
    {
        if (IsFirm()) Follow();
    }

    /// <summary>
    /// A saved game has put him in his place by the end of the scene's first frame. Whoever closes the window right then comes back there.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (!isInPlace) Follow();
        isInPlace = true;
    }

    void Follow() => Transform.SetPositionAndRotation(Hero.Transform.Position, Quaternion.Euler(0, Hero.Transform.EulerAngles.Y, 0));

    /// <summary>At the wheel it is where the car stands: he comes back in it.</summary>
    bool IsFirm() => Hero.driving || Hero.playerOnGround && !Hero.isDead && !Hero.ragdollCurrentlyActive &&
        !Hero.externalControllBehaviorActive && Vector3.Dot(Hero.Transform.Up, Vector3.UnitY) > 0.99f && StandsStill();

    /// <summary>What he stands on: no lift, no raft and no roof of a car.</summary>
    bool StandsStill() =>
        Physics.Raycast(Hero.Transform.Position + Vector3.Up * 0.5f, Vector3.Down, out var ground, 1, Masks.Ground) && !ground.Body;
}
