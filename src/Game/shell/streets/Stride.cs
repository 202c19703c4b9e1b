namespace Game.Shell;

/// <summary>
/// The legs of a pedestrian. Its collider ends at the shins and its body is held over the ground, so that kerbs are
/// no obstacle and the solver has nothing to do until somebody bumps into it.
/// </summary>
public sealed class Stride : Component
{
    const float TurnSpeed = 300, Pull = 9, StepHeight = 0.5f, StepsUpPerSecond = 12;
    /// <summary>Nearer than this it is animated also outside the picture, where its shadow may still be seen.</summary>
    const float AlwaysAnimated = 10;

    static readonly int forward = Animator.Id("Forward");

    /// <summary>Metres a second, as the clips go.</summary>
    public float walkSpeed = 1.38f, runSpeed = 4.6f;
    public LayerMask groundMask;
    /// <summary>The animator's state for a blow taken.</summary>
    public string reelState = "";

    Body body;
    Animator animator;
    Vector3 heading;
    float pace, ground;

    /// <summary>What it really makes, in metres a second.</summary>
    public float Speed { get; private set; }

    /// <summary>Holds until the next call. Without a direction it stands.</summary>
    public void Move(Vector3 direction, bool running)
    {
        var here = Transform.Position;
        heading = direction;
        pace = direction == Vector3.Zero ? 0 : running ? runSpeed : walkSpeed;
        if (Physics.Raycast(here + Vector3.Up * StepHeight, Vector3.Down, out var hit, 10, groundMask, hitTriggers: false))
            ground = hit.Point.Y;
        if (animator) animator.Enabled = LeavesWhenFar.DistanceToPlayer(here) < AlwaysAnimated || LeavesWhenFar.IsInPicture(here);
    }

    public void Reel()
    {
        pace = 0;
        if (animator) animator.CrossFade(reelState, 0.05f);
    }

    protected override void OnStart()
    {
        body = GetComponent<Body>();
        animator = GetComponentInChildren<Animator>();
        ground = Transform.Position.Y;
        Enabled = body;
    }

    protected override void OnPhysicsStep()
    {
        if (!body) return;
        var velocity = body.Velocity with { Y = 0 };
        Speed = velocity.Length();
        if (pace > 0) Transform.Rotation = Maths.RotateTowards(Transform.Rotation, Maths.LookRotation(heading), TurnSpeed * Time.Delta);
        // it turns before it walks
        var wanted = Transform.Forward * pace * Maths.Clamp01(Vector3.Dot(Transform.Forward, heading));
        var rise = (ground - Transform.Position.Y) * StepsUpPerSecond;
        body.Velocity = Maths.MoveTowards(velocity, wanted, Pull * Time.Delta) with { Y = rise };

        var gait = (Maths.InverseLerp(0, walkSpeed, Speed) + Maths.InverseLerp(walkSpeed, runSpeed, Speed)) / 2;
        if (animator) animator.SetFloat(forward, gait, 0.08f, Time.Delta);
    }
}
