namespace Game.Content;

/// <summary>
/// Makes a way through the city out of the hook's single swings: finds a hold while the button is down, keeps the arc off the
/// street and the walls, and carries the speed from one web to the next.
/// </summary>
public sealed class Swinger : Component
{
    /// <summary>On the web and between two; a little less than in a jump, so that the hero floats at the top.</summary>
    public const float Gravity = 21;

    /// <summary>Metres: how far ahead a hold is wished for at a stand, and how close the hero comes to the street.</summary>
    const float WishAhead = 20, Clearance = 4.5f;
    /// <summary>A swing about the wall itself would end on it: only this share of the way aside counts.</summary>
    const float SideShare = 0.06f;
    const float CruisingSpeed = 21, FastestReel = 20, SearchEvery = 0.08f;

    public playerController Hero;
    public playerAbilitiesSystem Abilities;
    public grapplingHookSystem Hook, Zip;
    public abilityInfo ZipAbility;
    public grapplingHookTargetsSystem Targets;
    public SwingLook Look;
    public Transform Aim;

    /// <summary>Times the usual speed.</summary>
    public float Pace { get; private set; } = 1;
    /// <summary>Metres per second that letting go adds, ahead and up.</summary>
    public float Sling;

    /// <summary>From the first web until something else has the hero.</summary>
    public bool Travelling;
    public int Swings;

    Anchors anchors;
    bool held;
    float nextSearch, safeLength, hopsUntil;
    int side = -1;
    Vector3 course;

    Body Body => Hero.mainRigidbody;
    bool IsFree => Hero.canMove && !Hero.isDead && !Hero.driving && !Hero.swimModeActive && !Hero.ragdollCurrentlyActive &&
        !Hero.actionActive && !Hero.gravityPowerActive && !Hero.customCharacterControllerActive && Transform.Up.Y > 0.9f;

    /// <summary>From 0 near the street to 1 far above it. Low swings climb and high ones dive, so he stays among the houses.</summary>
    float Loftiness => Maths.InverseLerp(8, 36, Transform.Position.Y);
    float WishAbove => Maths.Lerp(32, 15, Loftiness);
    /// <summary>Degrees past the lowest point at which a web has given all it has.</summary>
    float EndOfArc => Maths.Lerp(52, 14, Loftiness);

    protected override void OnStart() => anchors = SceneObject.FindComponent<Anchors>();

    /// <summary>The same arcs in less time take more weight: a pendulum is as fast as the root of what pulls it.</summary>
    public void SetPace(float pace)
    {
        var faster = pace / Pace;
        Pace = pace;
        Hook.MaxSpeedAlongOneDimension *= faster;
        Hook.maxSwingSpeedClamp *= faster;
        Hook.gravityForceDown *= faster * faster;
    }

    // ---- what the player asks for

    public void Hold(bool state)
    {
        held = state;
        if (!held) Hook.removeHook();
        else if (IsFree && !Throw()) Look.Miss();
    }

    public void HoldZip(bool state)
    {
        if (!state) Zip.removeHook();
        else if (IsFree)
        {
            EndTravel();
            Zip.inputThrowGrapplingHook();
            if (Zip.grapplingHookActive) Look.Throw(right: true);
            else Look.Miss();
            if (Zip.attractingObjectActive) WebMoves.PlayCast(Hero);
        }
    }

    public void Jump()
    {
        if (!Hook.grapplingHookActive) return;
        Hook.inputUseJumpOnSwing();
        // the push off the web is this press's jump
        Hero.setJumpsAmountValue(Hero.maxNumberJumpsInAir);
        held = false;
    }

    protected override void OnPhysicsStep()
    {
        if (!Hero) return;
        if (Targets.showGrapplingHookTargetsPaused == WantsTargets()) Targets.pauseOrResumeShowGrapplingHookTargets(!WantsTargets());

        if (!IsFree)
        {
            Hold(false);
            HoldZip(false);
        }

        if (Time.Now < hopsUntil) Hero.setExternalForceOnAir(Transform.Forward * 5 + Vector3.Up * Body.Velocity.Y, 20);
        if (Hook.grapplingHookActive) Swing();
        else if (held && Time.Now > nextSearch && Body.Velocity.Y < Maths.Lerp(4, -7, Loftiness)) Throw();
        if (Travelling && !Hook.grapplingHookActive) Fly();
    }

    bool WantsTargets() => Abilities.currentAbilityInfo == ZipAbility;

    // ---- a new web

    /// <summary>Where the stick points, or else the view.</summary>
    Vector3 Heading()
    {
        var stick = Hero.getRawAxisValues();
        var view = (Hook.mainCameraTransform.Forward with { Y = 0 }).Normalized;
        return stick == Vector2.Zero ? view : (view * stick.Y + Vector3.Cross(Vector3.Up, view) * stick.X).Normalized;
    }

    bool Throw()
    {
        nextSearch = Time.Now + SearchEvery;
        var (hand, heading) = (Hook.hookOrigin, Heading());
        var ahead = WishAhead + 0.45f * MathF.Max(0, Vector3.Dot(Body.Velocity, heading));
        var wish = hand + heading * ahead + Vector3.Up * WishAbove;
        if (!anchors || !anchors.Find(hand, Hook.mainCameraTransform.Position, wish, side, out var hold)) return false;

        var (wasOnGround, right) = (Hero.playerOnGround, Vector3.Cross(Vector3.Up, heading));
        var aside = Vector3.Dot(hold - hand, right);
        Aim.Position = hold;
        Hook.setGrapplingHookTarget(Aim);
        Hook.hookStartActionName = Hook.hookEndActionName = aside > 0 ? WebMoves.SwingRight : WebMoves.SwingLeft;
        if (Hero.crouching) Hero.crouch();
        Hook.inputThrowGrapplingHook();
        if (!Hook.grapplingHookActive) return false;

        var pivot = hold - right * aside * (1 - SideShare);
        Hook.setSwingPivot(pivot);
        safeLength = MathF.Max(Clearance, pivot.Y - GroundBetween(hand, pivot) - Clearance);
        Hook.swingGravityForces = wasOnGround ? heading * 14 + Vector3.Up * 8 : IntoTheArc(Body.Velocity, (pivot - hand).Normalized);

        course = heading;
        side = aside > 0 ? 1 : -1;
        Travelling = true;
        Swings++;
        Hero.softLanding.Hold(this, true);
        Hero.turningHold.Hold(this, true);
        Hero.setJumpsAmountValue(0);
        Look.Throw(right: side > 0);
        return true;
    }

    /// <summary>The highest thing below the way to the pivot.</summary>
    static float GroundBetween(Vector3 hand, Vector3 pivot)
    {
        var highest = float.MinValue;
        for (var share = 0.5f; share <= 1; share += 0.25f)
        {
            var from = Vector3.Lerp(hand, pivot, share) with { Y = hand.Y + 2 };
            var found = Physics.Raycast(from, Vector3.Down, out var ground, layerMask: Masks.Scenery, hitTriggers: false);
            highest = MathF.Max(highest, found ? ground.Point.Y : 0);
        }
        return highest;
    }

    /// <summary>A rope that comes taut swallows the speed along it. A web turns most of a fall into the swing.</summary>
    static Vector3 IntoTheArc(Vector3 velocity, Vector3 inwards)
    {
        if (Vector3.Dot(velocity, inwards) >= 0) return velocity;
        var across = Maths.ProjectOnPlane(velocity, inwards);
        return across.Normalized * Maths.Lerp(across.Length(), velocity.Length(), 0.7f);
    }

    // ---- on the web

    void Swing()
    {
        var (toPivot, velocity) = (Hook.tipPosition - Hook.hookOrigin, Hook.swingGravityForces);
        var (ahead, pace) = (Vector3.Dot(toPivot, course), Vector3.Dot(velocity, course));

        // a web is never slack
        Hook.initialDistanceToTarget = MathF.Min(Hook.initialDistanceToTarget, toPivot.Length());
        // short enough to clear the street by the time he gets there
        var excess = Hook.initialDistanceToTarget - safeLength;
        if (excess > 0)
            Hook.initialDistanceToTarget -= MathF.Min(FastestReel, excess * MathF.Max(pace, 8) / MathF.Max(ahead - 4, 4)) * Time.Delta;
        Face(velocity);

        // a hero who keeps the button down and pushes on goes from web to web; one who does not, dangles
        var pushesOn = Hero.getRawAxisValues() != Vector2.Zero;
        var isSpent = ahead < 0 && (Maths.Angle(toPivot, Vector3.Up) > EndOfArc || pace < 7);
        if (pushesOn && isSpent) Hook.removeHook();
        // and who is caught on a tree or a wall climbs it
        else if (pushesOn && pace < 3) Hook.initialDistanceToTarget -= FastestReel / 2 * Time.Delta;
    }

    void Face(Vector3 velocity)
    {
        var flat = velocity with { Y = 0 };
        if (flat.Length() > 3 && !Hero.isPlayerOnFirstPerson() && !Hero.isPlayerAiming())
            Transform.Rotation = Maths.Slerp(Transform.Rotation, Maths.LookRotation(flat), 9 * Time.Delta);
    }

    // ---- between two webs

    /// <summary>The hook has let go.</summary>
    public void FlyOn()
    {
        nextSearch = Time.Now + 0.3f;
        var velocity = Hook.lastVelocityAdded;
        // on the way up the arm gives a last pull
        var flourish = Maths.InverseLerp(2, 10, velocity.Y);
        if (IsFree) Hero.addExternalForce((Vector3.Up * 2.5f + course * 3) * flourish + (Vector3.Up + course) * Sling);
        // at the top of a wall it is a hop over the edge
        if (IsFree && Hook.currentDistance < Hook.minDistanceToHookPointOnSwing) Hero.addExternalForce(Vector3.Up * 13);
        Look.LetGo(somersault: IsFree && flourish > 0.8f && Swings % 2 == 0);
        Hero.weightHold.Hold(this, true);
        Hero.flightHold.Hold(this, true);
    }

    /// <summary>A jump's own steering would brake him to running pace at once.</summary>
    void Fly()
    {
        if (!IsFree || Hero.playerOnGround || Hero.externalControllBehaviorActive || Hero.isPlayerOnFFOrZeroGravityModeOn())
        {
            EndTravel();
            return;
        }

        var flat = Body.Velocity with { Y = 0 };
        // the air takes what is above the cruising speed, or each arc would be flatter than the last
        var pace = Maths.MoveTowards(flat.Length(), Maths.Clamp(flat.Length(), 8, CruisingSpeed * Pace), 7 * Time.Delta);
        var steered = Hero.getRawAxisValues() == Vector2.Zero ? flat * (1 - 0.5f * Time.Delta)
            : Maths.MoveTowards(flat, Heading() * MathF.Max(pace, 8), 24 * Time.Delta);
        Body.AddForce(steered - flat + Vector3.Down * Gravity * Pace * Pace * Time.Delta, ForceMode.VelocityChange);
        Face(flat);
    }

    void EndTravel()
    {
        if (!Travelling) return;
        Travelling = false;
        Hero.weightHold.LetGo(this);
        Hero.flightHold.LetGo(this);
        Hero.softLanding.LetGo(this);
        Hero.turningHold.LetGo(this);
        Hero.setLastTimeFalling();
    }

    /// <summary>At the end of a zip a hop takes him over the roof's edge.</summary>
    public void Arrive()
    {
        if (Zip.attractingObjectActive || Zip.currentDistance > 3) return;
        Body.Velocity = Vector3.Up * 14;
        hopsUntil = Time.Now + 0.7f;
        Hero.setJumpsAmountValue(0);
    }
}
