namespace Game.Content;

/// <summary>A hero who jumps and keeps the button down glides, from the top of that jump until the button is let go.</summary>
public sealed class GlideWish : Component
{
    /// <summary>Seconds: a shorter press is only a jump.</summary>
    const float HoldTime = 0.3f;
    /// <summary>Seconds from the press until the feet leave the ground, at most.</summary>
    const float TakeOff = 0.5f;

    public playerController Hero;
    public paragliderSystem Glider;

    bool waiting, opened;
    float pressedAt;

    public void Hold(bool held)
    {
        if (!held && opened) Glider.inputSetParagliderActiveState(false);
        opened = false;
        waiting = held;
        pressedAt = Time.Now;
    }

    protected override void OnPhysicsStep()
    {
        if (Hero.playerOnGround)
        {
            waiting = waiting && Time.Now < pressedAt + TakeOff;
            opened = false;
        }
        if (!waiting || Hero.playerOnGround || Time.Now < pressedAt + HoldTime || Hero.externalControllBehaviorActive) return;
        if (Vector3.Dot(Hero.mainRigidbody.Velocity, Transform.Up) > 0) return;
        Glider.inputSetParagliderActiveState(true);
        waiting = false;
        opened = true;
    }
}
