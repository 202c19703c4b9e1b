namespace Zelmar;

/// <summary>Is there ground under the feet, and how are the feet kept on it.</summary>
public partial class playerController
{
    public Vector3 currentPlayerPosition;
    public Vector3 hitPoint;

    /// <summary>Ground does not count in zero gravity or free floating once the character has left it.</summary>
    bool checkOnGroundStatePausedFFOrZG;
    /// <summary>Leaving the ground next time does not set the pause above.</summary>
    public bool ignoreSetCheckOnGrundStatePausedFFOrZGStateActive;

    Vector3 currentPlayerUp;
    /// <summary>Where the rays down to the ground start: one metre above the feet.</summary>
    Vector3 rayPos;
    RaycastHit hit;
    bool previouslyOnGround;
    float distanceToGround;
    /// <summary>
    /// How steep the ground is a step ahead, and right below. The two are the same until he has felt for the ground ahead.
    /// </summary>
    float hitAngle, mainHitAngle;
    Vector3 mainHitPoint;
    bool adhereToGround;
    float currentGroundAdherence;
    float lastTimeAir;
    /// <summary>When he last had ground right below, or was falling. Some time after that, something else must hold him up.</summary>
    float lastTimeFree;

    /// <summary>Held by whatever carries the character: it stands on nothing.</summary>
    public readonly Held<bool> groundHold = new();
    public bool checkOnGroungPaused => groundHold.Of(false);

    /// <summary>Decides whether the character stands on ground, and pulls the feet onto it.</summary>
    public void checkOnGround()
    {
        if (checkOnGroungPaused)
        {
            currentSurfaceBelowPlayer = null;
            return;
        }
        if (pauseAllPlayerDownForces) return;
        if (gravityPowerActive || usingJetpack || flyModeActive || swimModeActive || externalControlBehaviorForAirTypeActive)
        {
            playerOnGround = false;
            return;
        }

        currentPlayerPosition = playerTransform.Position;
        currentPlayerUp = playerTransform.Up;

        // at the start of a jump the ground is still in reach of the rays, but no longer counts
        if (upSpeed(mainRigidbody.Velocity) < jumpPower * 0.5f)
        {
            previouslyOnGround = playerOnGround;
            playerOnGround = false;
            if ((jump || slowingFall) && !gravityForcePaused && !isWeightless())
                mainRigidbody.AddForce(currentNormal * gravityForce * mainRigidbody.Mass);

            hitAngle = 0;
            hitPoint = Vector3.Zero;
            mainHitPoint = currentPlayerPosition;
            rayPos = currentPlayerPosition + currentPlayerUp;
            if (findGround()) takeGround();
            else currentSurfaceBelowPlayer = null;

            adhereToGround = false;
            if (playerOnGround && cannotStandHere()) playerOnGround = false;
            if (playerOnGround) chooseGroundAdherence();
            if (adhereToGround) pullFeetToGround();
        }

        if (playerOnGround) checkAutoCrouch();
        else lastTimeAir = Time.Now;
    }

    void pullFeetToGround()
    {
        var from = mainRigidbody.Position;
        var way = hitPoint - from;
        var most = currentFixedUpdateDeltaTime * currentGroundAdherence;
        var pace = Maths.ProjectOnPlane(currentVelocity, playerTransformUp);
        var ahead = Maths.ProjectOnPlane(way, playerTransformUp).Length();
        if (movedByAnimator && stairStepDetected && ahead > 0.001f)
        {
            // the pull onto a step also takes him ahead; that much is taken off his pace, or he would be faster on stairs than on flat
            // ground
            var share = MathF.Min(1, MathF.Min(most / way.Length(), pace.Length() * currentFixedUpdateDeltaTime / ahead));
            most = way.Length() * share;
            currentVelocity -= pace.Normalized * (ahead * share / currentFixedUpdateDeltaTime);
        }
        else if (movedByAnimator && hitAngle == 0 && upSpeed(way) < 0 && Time.Now > lastTimeGround + 0.3f)
        {
            // the slower he walks, the more gently his feet are drawn down a step; right after a landing they are drawn down at once
            most *= Math.Clamp(pace.Length() * 0.19f, 0.25f, 1);
        }
        mainRigidbody.Position = Maths.MoveTowards(from, hitPoint, most);
    }

    /// <summary>No weight of its own: other forces move the character.</summary>
    bool isWeightless() =>
        isPlayerOnFFOrZeroGravityModeOn() || wallRunningActive || pauseAllPlayerDownForces || externalControlBehaviorForAirTypeActive;

    // neither triggers nor what his body passes through are walked on
    bool castDown(Vector3 from, float length, out RaycastHit found) =>
        Physics.Raycast(from, -currentPlayerUp, out found, length, layer, hitTriggers: false, passing: mainCollider);

    /// <summary>Degrees. A cast's normal is a little off; flat is flat.</summary>
    float steepness(RaycastHit surface)
    {
        var angle = Maths.Angle(currentNormal, surface.Normal);
        return angle < 0.1f ? 0 : angle;
    }

    bool findGround()
    {
        if (castDown(rayPos, rayDistance, out hit))
        {
            lastTimeFree = Time.Now;
            return true;
        }
        if (!useSphereRaycastForGroundDetection) return false;

        var longRayHits = castDown(rayPos, rayDistance + 1.5f, out var below);
        if (longRayHits && below.Distance < rayDistance + 0.2f)
        {
            hit = below;
            return true;
        }

        if (Physics.SphereCast(currentPlayerPosition - currentPlayerUp * sphereCastOffset, sphereCastRadius, -currentPlayerUp, out _,
            maxDistanceSphereCast, layer, false)
            && probeAhead()) return true;
        if (isWedged()) return true;

        // one more step of ground for a character that has just walked off its edge
        if (!longRayHits || !previouslyOnGround || below.Distance >= rayDistance + maxExtraRaycastDistanceToGroundDetection) return false;
        hit = below;
        return true;
    }

    /// <summary>On the edge of a step the middle of the capsule hangs in the air: feel for ground where it is going.</summary>
    bool probeAhead()
    {
        var way = mainRigidbody.Velocity.Normalized;
        var from = currentPlayerPosition + way * 0.05f + currentPlayerUp * 0.1f;
        for (var i = 0; i < 5; i++, from += way * 0.03f)
            if (castDown(from, 0.17f, out hit)) return true;
        return false;
    }

    bool isHeldUp => Time.Now > lastTimeFree + 0.25f;

    /// <summary>
    /// Held up between two edges the body neither falls nor stands. One of them then counts as ground, and the feet are drawn onto it.
    /// </summary>
    bool isWedged()
    {
        if (!isHeldUp || !capsuleRests(out var edge)) return false;
        var aside = Maths.ProjectOnPlane(edge.Point - currentPlayerPosition, currentPlayerUp).Normalized * 0.05f;
        return castDown(edge.Point + aside + currentPlayerUp * 0.2f, 0.3f, out hit) && !isTooSteep(steepness(hit));
    }

    bool capsuleRests(out RaycastHit support) =>
        Physics.SphereCast(currentPlayerPosition + currentPlayerUp, originalRadius, -currentPlayerUp, out support, 0.75f, layer, false);

    void takeGround()
    {
        hitAngle = mainHitAngle = steepness(hit);
        if (canSetGroundState()) setOnGroundState(true);

        jump = slowingFall = slowFallExternallyActive = false;
        currentNumberOfDash = 0;
        currentSurfaceBelowPlayer = hit.Collider.Transform;
        distanceToGround = useSphereRaycastForGroundDetection || useCaspsuleCastForGroundDetection ? hit.Distance : hit.Distance - 1;
        hitPoint = mainHitPoint = hit.Point;
    }

    bool canSetGroundState() =>
        !isPlayerOnFFOrZeroGravityModeOn() || checkOnGroundStatePausedFFOrZG || previouslyOnGround ||
        !useMaxAngleToCheckOnGroundStateZGFF || hitAngle < maxAngleToChekOnGroundStateZGFF ||
        zeroGravityModeOn && ignoreSetCheckOnGrundStatePausedFFOrZGStateActive;

    bool isTooSteep(float angle) => useMaxWalkSurfaceAngle && angle > maxWalkSurfaceAngle;

    bool cannotStandHere() => !stairStepDetected && isTooSteep(hitAngle) &&
        (!useMaxDistanceToCheckSurfaceAngle || distanceToGround > maxDistanceToCheckSurfaceAngle);

    /// <summary>Ducks where the way is open at the first feeler and blocked at the second.</summary>
    void checkAutoCrouch()
    {
        if (!useAutoCrouch || crouching || !autoCrouchRayPosition) return;
        if (!blocked(autoCrouchRayPosition.Position) && blocked(autoCrouchRayPosition.Position + secondRaycastOffset)) crouch();

        bool blocked(Vector3 from) => Physics.Raycast(from, playerTransform.Forward, raycastDistanceToAutoCrouch, layerToCrouch, false);
    }

    /// <summary>A single ray below the feet, for whoever asks between two physics steps.</summary>
    public bool checkIfPlayerOnGroundWithRaycast() =>
        playerTransform && Physics.Raycast(playerTransform.Position + playerTransform.Up, -playerTransform.Up, 1.3f, layer, false);

    public void setOnGroundState(bool state) => playerOnGround = state && !checkOnGroundStatePaused && !checkOnGroundStatePausedFFOrZG;

    public void setCheckOnGrundStatePausedFFOrZGState(bool state)
    {
        if (!state) checkOnGroundStatePausedFFOrZG = false;
        else if (leavesGroundForGood()) checkOnGroundStatePausedFFOrZG = true;
    }

    bool leavesGroundForGood() => zeroGravityModeOn && pauseCheckOnGroundStateZG || freeFloatingModeOn && pauseCheckOnGroundStateFF;

    // ---- friction: stand firm, slide along walls

    bool highFrictionMaterialActive;

    public void setHighFrictionMaterial()
    {
        if (highFrictionMaterialActive) return;
        capsule.Material = highFrictionMaterial;
        highFrictionMaterialActive = true;
    }

    public void setZeroFrictionMaterial()
    {
        if (!highFrictionMaterialActive) return;
        capsule.Material = zeroFrictionMaterial;
        highFrictionMaterialActive = false;
    }

    public void setPhysicMaterialAssigmentPausedState(bool state) => physicMaterialAssigmentPaused = state;

    public bool isPlayerOnGround() => playerOnGround;
    public void setPlayerOnGroundState(bool state) => playerOnGround = state;
    public Transform getCurrentSurfaceBelowPlayer() => currentSurfaceBelowPlayer;
    public void setCheckOnGroungPausedState(bool state) => groundHold.Hold(this, true, state);
    public void setcheckOnGroundStatePausedState(bool state) => checkOnGroundStatePaused = state;
    public void setIgnoreSetCheckOnGrundStatePausedFFOrZGStateActive(bool state) =>
        ignoreSetCheckOnGrundStatePausedFFOrZGStateActive = state;
    public bool isPauseCheckOnGroundStateZGActive() => pauseCheckOnGroundStateZG;
}
