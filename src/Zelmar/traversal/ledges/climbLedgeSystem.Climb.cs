/*
 * Decides, while the character hangs, between climbing and letting go, and runs the climb. Each
 * updateHanging call does one of three things: before a climb it reads the stick through
 * followStick once the wait is over; during one it keeps the clip's hand on climbLedgZone; when
 * the climb time is up it gives the character back. startClimbLedgeAction switches from the first
 * to the second by setting canStartToClimbLedge and the start time. In first person, or when the
 * character's up isn't the world's, a movement routine towards climbLedgZone replaces the clip's
 * travel.
 */
namespace Zelmar;

/// <summary>Hanging until the stick decides, and the way up: by a clip whose right hand is matched to the edge, or moved.</summary>
public partial class climbLedgeSystem
{
    public bool autoClimbInThirdPerson;
    public bool autoClimbInFirstPerson;
    /// <summary>Feet that touch something within that radius climb at once.</summary>
    public bool climbIfSurfaceFoundBelowPlayer;
    public float raycastRadiusToCheckSurfaceBelowPlayer;

    public int climbLedgeActionID = 1;
    public string actionIDAnimatorName = "Action ID";
    public float timeToClimbLedgeThirdPerson = 2;
    public float timeToClimbLedgeFirstPerson = 1;
    public float climbLedgeSpeedFirstPerson = 1;
    /// <summary>From the edge to the target of the way up, as the body sees it.</summary>
    public Vector3 climbLedgeTargetPositionOffsetThirdPerson;
    public Vector3 climdLedgeTargetPositionOffsetFirstPerson;

    // ---- matching the hand, which lies a little beyond that target

    public float handOffset = 0.2f;
    public int baseLayerIndex;
    /// <summary>
    /// Start and end are in normalized clip time, not seconds: 0.5 is the middle of the clip
    /// whatever its length.
    /// </summary>
    public float matchStartValue;
    public float matchEndValue;
    public Vector3 matchMaskValue;
    public float matchMaskRotationValue;

    // ---- state

    /// <summary>On the way up.</summary>
    public bool canStartToClimbLedge;
    public bool surfaceBelowPlayerDetected;

    float lastTimClimbLedge;
    Routine climbMovementCoroutine;

    /// <summary>The clip's travel knows only the world's up.</summary>
    bool climbsByClip => !firstPersonActive && Maths.Same(character.currentNormal, Vector3.Up);

    void updateHanging()
    {
        if (!canStartToClimbLedge)
        {
            // Until the wait is over the stick is ignored, so one still pushed from the approach
            // neither climbs nor lets go.
            if (Time.Now > lastTimeHoldOnEdge + minWaitToClimbAfterHoldOnLedge) followStick();
        }
        else if (Time.Now > lastTimClimbLedge + (firstPersonActive ? timeToClimbLedgeFirstPerson : timeToClimbLedgeThirdPerson))
        {
            // The climb ends by the clock, not on arrival, so the time set for each view has to
            // cover the whole movement.
            resumePlayer();
            character.fitIntoPlace();
        }
        else if (climbsByClip)
        {
            MatchTarget(AvatarTarget.RightHand, climbLedgZone.Position + playerTransform.Forward * handOffset, climbLedgZone.Rotation,
                matchMaskValue, matchMaskRotationValue, matchStartValue, matchEndValue);
        }
    }

    /// <summary>Towards the wall pulls up, away from it lets go.</summary>
    void followStick()
    {
        var radius = raycastRadiusToCheckSurfaceBelowPlayer;
        // The radius is also the cast's length, so a value of 0.3 reaches about 0.6 below the
        // body's origin.
        surfaceBelowPlayerDetected = climbIfSurfaceFoundBelowPlayer &&
            Physics.SphereCast(playerTransform.Position, radius, -playerTransform.Up, out _, radius, layerMaskToCheck, hitTriggers: false);

        var byItself = surfaceBelowPlayerDetected || (firstPersonActive ? autoClimbInFirstPerson : autoClimbInThirdPerson);
        // canClimbCurrentLedgeZone blocks the automatic climb as well as the stick, but letting go
        // remains possible.
        if (canClimbCurrentLedgeZone && (stickToWall() > 0 || byItself)) startClimbLedgeAction();
        else if (isPulledAway()) startLoseLedgeAction();
    }

    float stickToWall()
    {
        // The stick becomes a world direction, which is then measured along the body's forward.
        // When the character's current forward is the body's own, full forward gives 1, pure
        // sideways 0 and full back -1.
        var stick = playerInput.getPlayerRawMovementAxis();
        var way = character.currentForwardDirection * stick.Y + character.currentRightDirection * stick.X;
        return Vector3.Dot(way, playerTransform.Forward);
    }

    /// <summary>
    /// A stick at rest also gives 0, so it is ruled out first; otherwise the character would let go
    /// as soon as the wait ended. Pure sideways counts as away.
    /// </summary>
    bool isPulledAway() => playerInput.getPlayerRawMovementAxis() != Vector2.Zero && stickToWall() <= 0;

    public void startClimbLedgeAction()
    {
        // A second call during the climb is refused, as it would restart the clock and shift the
        // target again.
        if (!canClimbCurrentLedgeZone || !climbingLedge || canStartToClimbLedge) return;
        // The routine that settles the body on the hold would otherwise work against the climb.
        stopAdjustHoldOnLedgeCoroutine();
        playerTransform.Rotation = holdLedgeZone.Rotation;
        canStartToClimbLedge = true;
        lastTimClimbLedge = Time.Now;
        character.applyRootMotionAlwaysActive = character.playerOnGroundAnimatorStateOnOverrideOnGroundWithTime = true;
        // With the default of 2 this is 2.5 seconds, half a second longer than the third-person
        // climb.
        character.overrideOnGroundAnimatorValue(timeToClimbLedgeThirdPerson + 0.5f);
        character.setFootStepManagerState(false);

        if (!firstPersonActive)
        {
            animator.SetInteger(actionIDAnimatorID, climbLedgeActionID);
            mainRigidbody.IsKinematic = false;
            // In third person without the clip's travel, the target is moved 0.15 up and 0.5 back
            // from the wall.
            if (!climbsByClip) climbLedgZone.Position += playerTransform.Up * 0.15f - playerTransform.Forward * 0.5f;
        }
        if (!climbsByClip) climbLedgeOnFirstPersonMovement();
        fire(eventOnStartLedgeClimb);
    }

    public void climbLedgeOnFirstPersonMovement()
    {
        stopClimbLedgeOnFirstPersonMovementCoroutine();
        // An earlier run is stopped first, so that two don't move the body at once. Third person
        // uses a quarter of the speed: 1 becomes 0.25.
        climbMovementCoroutine = StartRoutine(moveTo(climbLedgZone, climbLedgeSpeedFirstPerson * (firstPersonActive ? 1 : 0.25f)));
    }

    public void stopClimbLedgeOnFirstPersonMovementCoroutine() => StopRoutine(climbMovementCoroutine);

    public void MatchTarget(AvatarTarget target, Vector3 position, Quaternion rotation, Vector3 positionWeight, float rotationWeight,
        float start, float end)
    {
        // updateHanging calls this repeatedly, so a match in progress is left alone. Normalized
        // time also counts loops, hence the wrap: 1.3 is read as 0.3. Once past the end value, no
        // new match is begun.
        if (animator.IsMatchingTarget || Maths.Repeat(animator.GetCurrentState(baseLayerIndex).NormalizedTime, 1) > end) return;
        animator.MatchTarget(position, rotation, target, positionWeight, rotationWeight, start, end);
    }
}
