namespace Game.Content;

/// <summary>Who jumps in the air and keeps the button down glides, from the top of that jump until the button is let go.</summary>
public sealed class GlideWish : Component
{
    /// <summary>Seconds: a shorter press is only a jump.</summary>
    const float HoldTime = 0.3f;

    public playerController Hero;
    public paragliderSystem Glider;

    bool waiting, opened;
    float pressedAt;

    bool Glides => Hero.externalControllBehaviorActive && Hero.currentExternalControllerBehaviorName == Glider.behaviorName;

    public void Hold(bool held)
    {
        if (!held && opened && Glides) Glider.inputToggletParagliderActiveState();
        opened = false;
        waiting = held && !Hero.playerOnGround;
        pressedAt = Time.Now;
    }

    protected override void OnPhysicsStep()
    {
        if (Hero.playerOnGround) waiting = opened = false;
        if (!waiting || Time.Now < pressedAt + HoldTime || Hero.externalControllBehaviorActive) return;
        if (Vector3.Dot(Hero.mainRigidbody.Velocity, Transform.Up) > 0) return;
        Glider.inputToggletParagliderActiveState();
        (waiting, opened) = (false, Glides);
    }
}
