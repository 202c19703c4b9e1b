namespace Game.Content;

/// <summary>
/// Climbing has no button. Who jumps, glides or is flung at a wall holds on to it; who walks into a ladder goes up it; who
/// climbs down to the street stands on it.
/// </summary>
public sealed class ClimbWish : Component
{
    /// <summary>Metres per second: a flight this fast ends on a wall without the stick; a jump that rises so catches no ledge.</summary>
    const float FlungSpeed = 9, RisingSpeed = 3;
    /// <summary>Seconds off a wall before the next can be held, and for the hop over the edge that ends a zip.</summary>
    const float Rest = 0.35f, ZipHop = 0.8f;
    /// <summary>A wall is met at most so many degrees from head-on, is so high, and so wide to each side.</summary>
    const float WidestAngle = 50, LeastHeight = 2.05f, LeastWidth = 0.25f;
    const float HighestAwning = 4;

    public playerController Hero;
    public freeClimbSystem Climb;
    public climbLedgeSystem Ledge;
    public Swinger Webs;
    public grabObjects Hands;
    public playerLadderSystem Rungs;
    public bool AtLadder;

    float lastOnWall = -Rest, lastZipped = -ZipHop;
    /// <summary>How he flew in the step before: by the time a wall is in reach, it has stopped him.</summary>
    Vector3 flight;
    /// <summary>
    /// He leaps out of the water, for its edge. He must not take hold of the wall below that: another press of the button would throw him
    /// off it, back into the water.
    /// </summary>
    bool leapsOutOfWater;
    /// <summary>He came to the ladder with the stick pulled back. That doesn't mean down until he pulls it anew.</summary>
    bool cameBackwards;

    bool OnWeb => Webs && Webs.Hook.grapplingHookActive || Time.Now < lastZipped + ZipHop;

    /// <summary>His hands are empty, and no mode has him but one that only falls slowly.</summary>
    bool IsFree => !Hands.isCarryingRegularPhysicalObject() && !Hero.isHeld() && Hero.canUseInput() &&
        !Hero.customCharacterControllerActive && !Hero.ragdollCurrentlyActive &&
        !Hero.pauseAllPlayerDownForces && !Hero.isPlayerOnFFOrZeroGravityModeOn() && !Hero.characterRotatingToSurface && !OnWeb &&
        (!Hero.externalControllBehaviorActive || Hero.currentExternalControllerBehavior is paragliderSystem or wallSlideJumpSystem);

    public static void AddTo(Character hero)
    {
        var wish = hero.Add<ClimbWish>();
        wish.Hero = hero.Controller;
        wish.Climb = hero.Get<freeClimbSystem>();
        wish.Ledge = hero.Hub.mainClimbLedgeSystem;
        wish.Webs = hero.Get<Swinger>();
        wish.Hands = hero.Hub.mainGrabObjects;

        // seen from outside, a ladder is climbed like the wall behind it
        var rungs = wish.Rungs = hero.Hub.mainPlayerLadderSystem;
        rungs.useEventsOnThirdPerson = true;
        rungs.eventOnLocatedLadderOnThirdPerson.Bind(wish, static wish => wish.AtLadder = true);
        rungs.eventOnRemovedLadderOnThirdPerson.Bind(wish, static wish => wish.AtLadder = false);
    }

    /// <summary>The button for it: takes hold of a wall, even of one that is too smooth to climb, or lets go of what he hangs on.</summary>
    public void HoldOnOrLetGo()
    {
        if (Climb.climbActive) Climb.inputGrabSurface();
        else if (Hero.ladderFound) Rungs.letGo();
        else if (Ledge.grabbingSurface) Ledge.loseAnyGrabbedSurface();
        else if (Ledge.climbingLedge && !Ledge.canStartToClimbLedge) Ledge.startLoseLedgeAction();
        else if (IsFree)
        {
            Ledge.inputGrabSurface();
            if (Ledge.grabbingSurface) Messages.Show(GetComponent<playerComponentsManager>(), "[Activate Device] lets go of the wall");
        }
    }

    protected override void OnPhysicsStep()
    {
        if (!Hero) return;
        if (Webs && Webs.Zip.grapplingHookActive) lastZipped = Time.Now;
        var free = IsFree && !Hero.actionActive;
        var rises = !Hero.playerOnGround && Hero.getVerticalSpeed() > RisingSpeed;
        leapsOutOfWater = Hero.swimModeActive || leapsOutOfWater && rises;
        Ledge.setClimbLedgeActionPausedState(!free || rises);

        if (Climb.climbActive) StayOnWall();
        else if (free && !leapsOutOfWater && (AtLadder || !Hero.playerOnGround) && Time.Now > lastOnWall + Rest) TryWall();
        flight = Maths.ProjectOnPlane(Hero.mainRigidbody.Velocity, Transform.Up);
    }

    void StayOnWall()
    {
        lastOnWall = Time.Now;
        if (Transform.Position.Y < HighestAwning) Awning.MakeWayFor(Transform.Position);
        // in a side view, left and right lead towards a wall or away from it, and not along it
        var turnsAway = Hero.isPlayerMovingOn2_5dWorld() && !IsStickUpright && Vector3.Dot(Hero.moveInput, Transform.Forward) < 0;
        var pullsBack = Hero.rawAxisValues.Y < 0;
        cameBackwards &= pullsBack;
        var stepsDown = Climb.surfafeDetectedBelowPlayer && (pullsBack && !cameBackwards || Climb.slidingDownActive);
        if (turnsAway || stepsDown) Climb.stopClimbAndDetectState();
    }

    /// <summary>The stick is pushed more up or down than to a side. It always leans a little.</summary>
    bool IsStickUpright => MathF.Abs(Hero.rawAxisValues.Y) >= MathF.Abs(Hero.rawAxisValues.X);

    void TryWall()
    {
        var way = Hero.isPlayerUsingInput() ? Hero.currentMoveInput : flight.Length() > FlungSpeed ? flight : Vector3.Zero;
        // in a side view, up has no meaning but at a ladder, where it leads onto that
        if (AtLadder && Hero.isPlayerMovingOn2_5dWorld() && IsStickUpright && Hero.rawAxisValues.Y > 0) way = Transform.Forward;
        if (way == Vector3.Zero || !Meets(Transform.Up, way, out var wall) || Maths.Angle(way, -wall.Normal) > WidestAngle) return;
        if (wall.Collider.GetComponent<freeClimbZoneSystem>() is { ignoreSurfaceToClimbEnabled: true } || wall.Body) return;

        // what is lower is a ledge, and what is thinner a post
        var aside = Vector3.Cross(Transform.Up, wall.Normal) * LeastWidth;
        if (!Meets(Transform.Up * LeastHeight, -wall.Normal, out _)) return;
        if (!Meets(Transform.Up + aside, -wall.Normal, out _) || !Meets(Transform.Up - aside, -wall.Normal, out _)) return;

        Transform.Rotation = Maths.LookRotation(Maths.ProjectOnPlane(-wall.Normal, Transform.Up), Transform.Up);
        cameBackwards = Hero.playerOnGround && Hero.rawAxisValues.Y < 0;
        Climb.inputGrabSurface();
        if (Climb.climbActive) lastOnWall = Time.Now;
    }

    bool Meets(Vector3 fromFeet, Vector3 direction, out RaycastHit wall) =>
        Physics.Raycast(Transform.Position + fromFeet, direction, out wall, 0.7f, Masks.Scenery, hitTriggers: false);
}
