namespace Game.Hero;

/// <summary>Throws the hero over a few metres, to where the stick points, or straight ahead.</summary>
public sealed class Burst : Component
{
    public const float Seconds = 0.25f;

    public playerController Hero;
    /// <summary>Shown behind the hero meanwhile.</summary>
    public TrailRenderer Streak;

    public void Go(float speed) => StartRoutine(Run(Way() * speed));

    Vector3 Way()
    {
        var stick = Hero.rawAxisValues;
        if (stick == Vector2.Zero) return Hero.Transform.Forward;
        // in flight one may look, and go, up and down
        if (Hero.flyModeActive) return (Hero.mainCameraTransform.Forward * stick.Y + Hero.mainCameraTransform.Right * stick.X).Normalized;
        return Maths.ProjectOnPlane(Hero.getMoveInputDirection(), Hero.Transform.Up).Normalized;
    }

    IEnumerator Run(Vector3 velocity)
    {
        Streak.SceneObject.SetActive(true);
        CancelCalls();
        CallLater(Seconds + Streak.Length, () => Streak.SceneObject.SetActive(false));

        if (!Hero.playerOnGround)
        {
            Hero.setCurrentVelocityValue(velocity);
            Hero.mainRigidbody.Velocity = velocity;
            yield break;
        }

        Hero.Transform.Rotation = Maths.LookRotation(velocity, Hero.Transform.Up);
        for (var left = 1f; left > 0 && Hero.playerOnGround; left -= Time.Delta / Seconds)
        {
            Hero.setExtraCharacterVelocity(velocity * MathF.Min(1, left * 2)); // runs out softly
            yield return null;
        }
        Hero.setExtraCharacterVelocity(Vector3.Zero);
    }
}
