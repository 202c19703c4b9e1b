namespace Game.Content;

/// <summary>
/// Throws the hero over a few metres, to where the dash is told to go, where the stick points, or straight ahead.
/// With an enemy upon him and no way told, he jumps back instead.
/// </summary>
public sealed class Burst : Component
{
    public const float Seconds = 0.25f;
    public const string BackStep = "Back Step";

    const float TooClose = 2.5f, BackStepShare = 0.6f;

    public playerController Hero;
    public dashSystem Dash;
    public playerCamera View;
    public flySystem Flight;
    public Opponents Opponents;
    /// <summary>For ending whatever would hold him back.</summary>
    public EventList Begins = new();

    /// <summary>During a blow the controller reads no stick.</summary>
    Vector2 Stick => Hero.rawAxisValues != Vector2.Zero || Hero.usedByAI ? Hero.rawAxisValues
        : Dash.playerInput.getPlayerRawMovementAxisWithoutCheckingEnabled();

    public void Go(float speed)
    {
        Begins.Invoke();
        var away = WayOut();
        StartRoutine(away == default ? Run(Way() * speed, backwards: false) : Run(away * speed * BackStepShare, backwards: true));
    }

    /// <summary>In first person the dash moves him itself, but only on his feet, and doesn't know of enemies.</summary>
    public void GoAsHeSees(float speedInAir)
    {
        Begins.Invoke();
        if (!Hero.playerOnGround) Throw(Way() * speedInAir);
        else if (WayOut() is var away && away != default)
        {
            away = Hero.Transform.InverseTransformDirection(away);
            Dash.dashMovementDirection = new(away.X, away.Z);
        }
    }

    void Throw(Vector3 velocity)
    {
        Hero.setCurrentVelocityValue(velocity);
        Hero.mainRigidbody.Velocity = velocity;
    }

    Vector3 WayOut()
    {
        if (!Opponents || !Hero.playerOnGround || Dash.customDashDirection != null || Stick != Vector2.Zero) return default;
        Opponents.LookAround();
        if (!Opponents.Nearest || Opponents.Nearest.SceneObject.Tag == Tags.PasserBy) return default;
        var away = Maths.ProjectOnPlane(Hero.Transform.Position - Opponents.Nearest.Position, Hero.Transform.Up);
        return away.Length() < TooClose ? away.Normalized : default;
    }

    Vector3 Way()
    {
        if (Dash.customDashDirection is { } told) return Hero.Transform.TransformDirection(new(told.X, 0, told.Y)).Normalized;
        var stick = Stick;
        if (stick == Vector2.Zero) return Hero.Transform.Forward;
        // in flight one may look, and go, up and down
        if (Hero.flyModeActive) return AsSeenFrom(Flight.mainCameraTransform, stick).Normalized;
        var way = Hero.rawAxisValues == stick ? Hero.getMoveInputDirection() : AsSeenFrom(View.Transform, stick);
        return Maths.ProjectOnPlane(way, Hero.Transform.Up).Normalized;
    }

    static Vector3 AsSeenFrom(Transform view, Vector2 stick) => view.Forward * stick.Y + view.Right * stick.X;

    IEnumerator Run(Vector3 velocity, bool backwards)
    {
        if (View && !Hero.firstPersonActive)
            View.setMainCameraFovStartAndEnd(View.getOriginalCameraFov() + 9, View.getOriginalCameraFov(), 70);

        if (!Hero.playerOnGround)
        {
            Throw(velocity);
            yield break;
        }

        Hero.Transform.Rotation = Maths.LookRotation(backwards ? -velocity : velocity, Hero.Transform.Up);
        if (Hero.usingAnimator) Hero.animator.CrossFade(backwards ? BackStep : "Dash", 0.06f);
        try
        {
            for (var left = 1f; left > 0 && Hero.playerOnGround; left -= Time.Delta / Seconds)
            {
                Hero.setExtraCharacterVelocity(velocity * MathF.Min(1, left * 2)); // runs out softly
                yield return Wait.PhysicsStep;
            }
        }
        finally
        {
            Hero.setExtraCharacterVelocity(Vector3.Zero);
            Hero.fitIntoPlace();
        }
        // a hero who goes on runs right out of the burst
        if (Hero.usingAnimator && Hero.playerOnGround && Hero.isPlayerMoving(0.1f)) Hero.animator.CrossFade("Grounded", 0.15f);
    }
}
