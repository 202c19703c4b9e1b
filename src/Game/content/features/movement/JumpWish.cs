namespace Game.Content;

/// <summary>
/// Remembers for a moment that the player wants to jump. The knees are still bent after a landing, and a button pressed
/// then, or just before the feet touch the ground, must not be lost.
/// </summary>
public sealed class JumpWish : Component
{
    public playerController Hero;
    /// <summary>Seconds.</summary>
    public float Patience = 0.3f;

    float asked = -10;

    public void Ask()
    {
        if (Hero.playerIsBusy()) return; // the gamepad's button that leaps also presses what is on a screen
        Hero.inputJump();
        asked = Time.Now;
    }

    protected override void OnPhysicsStep()
    {
        if (Time.Now > asked + Patience) return;
        if (MathF.Max(Hero.getLastJumpTime(), Hero.getLastDoubleJumpTime()) >= asked) asked = -10;
        else if (Hero.playerOnGround) Hero.inputJump();
    }
}
