namespace Game.Content;

/// <summary>Where water ends at a wall: the swimming hero comes upright before it, and climbs out over its rim.</summary>
public sealed class WaterEdge : EdgeClimb
{
    public swimSystem Swim;

    public static void AddTo(swimSystem swim, playerController hero)
    {
        var edge = hero.SceneObject.AddComponent<WaterEdge>();
        edge.Hero = hero;
        edge.Swim = swim;
        swim.climbSurfaceActionSystemTransform = new SceneObject("Rim", hero.Transform.Parent).Transform;
        swim.eventToActivateClimbSurfaceActionSystem.Bind(edge, static (edge, _) => edge.ClimbOut());
    }

    // ---- a button that is kept down

    /// <summary>Seconds after which it counts as pressed again.</summary>
    const float Again = 0.5f;
    /// <summary>Above the feet: what is lower is swum over, and no leap brings him onto what is higher.</summary>
    const float LowestEdge = 0.5f, HighestEdge = 3.3f;
    float pressesAgain = float.PositiveInfinity;

    public void Hold(bool jump) => pressesAgain = jump ? Time.Now + Again : float.PositiveInfinity;

    /// <summary>Whoever has kept "Jump" down since the open sea gets out where he arrives.</summary>
    void KeepJumping()
    {
        if (Time.Now < pressesAgain || !Swim.currentlyOnSurface || IsClimbing || !IsAtEdge) return;
        pressesAgain = Time.Now + Again;
        Swim.inputMoveUp(true);
    }

    bool IsAtEdge => Vector3.Dot(Swim.targetDirection, Transform.Forward) > 0.5f &&
        Physics.Raycast(Transform.Position + Transform.Forward * 0.7f + Vector3.Up * HighestEdge, -Vector3.Up, out var edge,
            HighestEdge - LowestEdge, Hero.layer, false) && CanStand(edge.Point);

    // ---- the wall ahead

    /// <summary>How far stretched arms come before the middle of the body, and how far an upright swimmer does.</summary>
    const float ArmsReach = 1.25f, BodyReach = 0.45f;

    protected override void OnPhysicsStep()
    {
        if (!Hero.swimModeActive) return;
        KeepJumping();
        if (!Hero.usingAnimator) return;
        var wall = Physics.Raycast(Transform.Position + Transform.Up * 1.2f, Transform.Forward, out var hit, ArmsReach, Hero.layer,
            false) && IsFirm(hit);
        var room = wall ? Maths.Clamp01((hit.Distance - BodyReach) / (ArmsReach - BodyReach)) : 1;
        Hero.animator.SetFloat("Room Ahead", room, 0.2f, Time.Delta);
    }

    /// <summary>Balls and air beds give way.</summary>
    static bool IsFirm(RaycastHit hit) => !hit.Body || hit.Body.IsKinematic;

    // ---- over it

    void ClimbOut()
    {
        if (IsClimbing) return;
        var rim = Swim.climbSurfaceActionSystemTransform;
        var ahead = Maths.LookRotation(Maths.ProjectOnPlane(rim.Forward, Vector3.Up), Vector3.Up);
        var start = rim.Position - Vector3.Transform(Moves.Rim, ahead);
        if (CanStand(start + Vector3.Transform(Moves.ClimbOutWay, ahead))) Climb(GoOver(start, ahead));
        else Hero.useJumpPlatform(Vector3.Up * Swim.jumpForceOnSurface, ForceMode.Impulse);
    }

    bool CanStand(Vector3 place) =>
        Physics.Raycast(place + Vector3.Up * 0.3f, -Vector3.Up, out var ground, 0.6f, Hero.layer, false) && IsFirm(ground) &&
        Physics.OverlapCapsule(place + Vector3.Up * 0.4f, place + Vector3.Up * 1.5f, 0.25f, Hero.layer, false).Length == 0;

    IEnumerator GoOver(Vector3 start, Quaternion rotation)
    {
        if (Hero.usingAnimator) Hero.animator.CrossFade("Climb Out", 0.15f);
        var clip = Moves.Get("Climb Out");
        var (from, turned) = (Transform.Position, Transform.Rotation);
        var last = from;
        for (var time = 0f; time < clip.Length && !Hero.isDead && !Hero.isRagdollCurrentlyActive(); time += Time.Delta)
        {
            if (Vector3.Distance(Transform.Position, last) > 1) yield break; // he has been taken somewhere else
            // while the hands reach for the rim the body comes to where the climb begins
            var there = Maths.Ease(time / Moves.ReachSeconds);
            Transform.Rotation = Maths.Slerp(turned, rotation, there);
            Transform.Position = Maths.Lerp(from, start, there) + Vector3.Transform(clip.Travel(0, time / clip.Length).way, rotation);
            last = Transform.Position;
            yield return null;
        }
    }

    /// <summary>He goes on swimming until the water has let go of him.</summary>
    protected override void Claim(bool state) => Hero.setUseExternalControllerBehaviorPausedState(state);
}
