/*
 * Decides in each update how a character faces, approaches and attacks its target. Without a
 * spotted target it handles suspicion or arrival. With one it measures distances, tries an attack
 * from the spot, and otherwise attacks within range or withdraws from it. The results are kept in
 * fields and handed to the behaviour for the current attack type. Strafing is updated last, and
 * stepping aside reuses the same strafe switches.
 */
namespace Zelmar;

/// <summary>Whether the target is near enough, in sight and ahead: what the brain is told in every frame of a fight.</summary>
public partial class findObjectivesSystem
{
    /// <summary>Farther away along the path, the character only runs.</summary>
    public float minDistanceToLookAtTarget = 6;
    /// <summary>
    /// Off, the angle test passes for whatever direction the target is in.
    /// </summary>
    public bool useMinAngleToTargetToAttack = true;
    /// <summary>The whole cone, in degrees.</summary>
    public float minAngleToTargetToAttack = 60;

    // ---- shooting from where it stands: always, or when the way round is longer by so much than the straight line

    public bool attackAlwaysOnPlace;
    public float maxRaycastDistanceToAlwaysAttackOnPlace = 200;
    /// <summary>
    /// Lower and upper bounds, both exclusive, on how much longer the path is than the straight
    /// line. A path of 11 against a line of 6 differs by 5 and counts as a detour; a difference of
    /// 8 does not.
    /// </summary>
    public float minDistanceToAttackOnPlace = 3;
    public float maxDistanceToAttackOnPlace = 8;
    public float maxRaycastDistanceToAttackOnPlace = 7;

    public bool strafeModeActive;
    public float minDistanceToTargetToUseStrafeMode;

    public float currentDistanceToTarget;
    public float currentPathDistanceToTarget;
    public float currentAngleWithTarget;
    public bool attackTargetDirectly;
    public bool targetIsVisible;
    public bool canUseAttackActive;
    public bool canAttackOnMinimumAngle;
    public bool insideMinDistanceToAttack;
    /// <summary>Set on entering the range, and kept until the target is well out of it.</summary>
    public bool minRangeToActivateAttackBehaviorActive;
    public bool lookingAtTargetPosition;
    public bool randomWalkPositionActive;

    const float marginToLeaveRange = 2;
    const float marginToStayInside = 0.3f;
    const int mostTries = 100;

    bool strafeCurrentlyActive;
    /// <summary>
    /// Remembers that strafing was switched on from here, so that switching off is not passed on
    /// needlessly.
    /// </summary>
    bool strafeModeOnControllerActiveState;

    bool attacksFromAfar => attackType is AIAttackType.weapons or AIAttackType.powers;

    void checkAttackState()
    {
        if (!onSpotted)
        {
            if (possibleThreatDetected)
            {
                updateSuspicion();
                return;
            }
            if (!AINavMeshManager.anyTargetToReach()) checkStateAfterArriving();
            updateStrafeState(fighting: false);
            return;
        }

        if (!lookingAtTargetPosition && !randomWalkPositionActive) lookAtDirection(AINavMeshManager.getCurrentMovementDirection());
        if (!targetToAttack) return;

        measureDistances();
        // Cleared in each pass, because only the on-place check sets them and it does not run for
        // close attacks.
        attackTargetDirectly = targetIsVisible = false;
        if (attacksFromAfar) checkAttackOnPlace();
        // The stealth check runs for a target already seen from the spot, or for an eluding one
        // that a ray within the current view radius still hits. If the target is lost, the pass
        // ends before attack and strafing are touched.
        if ((targetIsVisible || eludes(currentPlayerController) && checkIfTargetVisible(currentFovRadius)) && loseTargetToStealth()) return;

        // An attack from the spot has already gone through setAttackMode, so it must not run twice
        // in one pass.
        if (!attackTargetDirectly)
        {
            if (currentPathDistanceToTarget < minDistanceToLookAtTarget) setAttackMode(checkIfTargetVisible(0));
            else leaveAttackRange();
        }
        updateStrafeState(fighting: true);
    }

    /// <summary>
    /// No way to the target is shorter than the straight line. A shorter path leads to a point beside the target, or ends under its roof.
    /// </summary>
    void measureDistances()
    {
        currentDistanceToTarget = distanceTo(targetToAttack.Transform);
        // While stepping about, the path leads to the mark and says nothing about the target, so 0
        // lets the straight line win.
        var path = randomWalkPositionActive ? 0 : getRemainingDistanceToTarget();
        currentPathDistanceToTarget = MathF.Max(path, currentDistanceToTarget);
    }

    void checkAttackOnPlace()
    {
        var distanceDifference = currentPathDistanceToTarget - currentDistanceToTarget;
        var isDetour = distanceDifference > minDistanceToAttackOnPlace && distanceDifference < maxDistanceToAttackOnPlace;
        // A target that cannot be reached on foot is also attacked from the spot, if the ray
        // reaches it.
        if (attackAlwaysOnPlace || isDetour || !AINavMeshManager.canReachCurrentTarget)
        {
            var reach = attackAlwaysOnPlace ? maxRaycastDistanceToAlwaysAttackOnPlace : maxRaycastDistanceToAttackOnPlace;
            attackTargetDirectly = targetIsVisible = checkIfTargetVisible(reach);
        }
        // Written whether or not the target is seen, so walking resumes as soon as the view is
        // lost.
        AINavMeshManager.moveNavMeshPaused = attackTargetDirectly;
        if (attackTargetDirectly) setAttackMode(targetCurrentlyVisible: true);
    }

    void leaveAttackRange()
    {
        if (currentAIBehavior) currentAIBehavior.stopAim();
        // Runs only on the pass that leaves the range, since the flag is cleared right after.
        if (insideMinDistanceToAttack) resetBehaviorStates();
        insideMinDistanceToAttack = lookingAtTargetPosition = false;
    }

    /// <summary>
    /// Range comes first, because facing, the attack decision and the behaviour all build on it.
    /// The behaviour is updated even out of range, so it also learns that attacking has ended.
    /// </summary>
    void setAttackMode(bool targetCurrentlyVisible)
    {
        if (AIDead) return;

        var inRange = updateAttackRange();
        if (!attacksFromAfar)
        {
            lookingAtTargetPosition = inRange;
            if (inRange) lookAtCurrentPlaceToShoot();
        }
        // The angle is measured only when in range; otherwise its fields keep their last values.
        canUseAttackActive = inRange && checkIfMinimumAngleToAttack() && targetCurrentlyVisible;
        if (inRange && !targetCurrentlyVisible) AINavMeshManager.enableHalfMinDistance();

        var brain = behaviorOf(attackType);
        updateBehaviorOf(brain);
        updateAttackOf(brain);
        updateInsideMinRangeOf(brain);
    }

    /// <summary>
    /// Returns whether the attack behaviour stays active, with slack against flickering at the
    /// border. For a range of 5 without offset, both flags are set at 5. Melee and ranged attacks
    /// keep the inside flag up to 5.3, close combat drops it at once, and the result stays true up
    /// to 7.
    /// </summary>
    bool updateAttackRange()
    {
        var distance = currentPathDistanceToTarget;
        var isCloseCombat = attackType == AIAttackType.closeCombat;
        var range = attacksFromAfar ? minDistanceToDraw : isCloseCombat ? minDistanceToCloseCombat : minDistanceToMelee;
        // A character that has stopped at its target may stand a little outside the range; the
        // offset counts that as inside, except for attacks from afar.
        var offset = !attacksFromAfar && AINavMeshManager.rangeToTargetReached ? AINavMeshManager.currentDistanceToTargetOffset : 0;

        if (distance <= range + offset) return insideMinDistanceToAttack = minRangeToActivateAttackBehaviorActive = true;

        if (distance > range + marginToLeaveRange) minRangeToActivateAttackBehaviorActive = false;
        if (isCloseCombat || distance > range + marginToStayInside) insideMinDistanceToAttack = false;
        return minRangeToActivateAttackBehaviorActive;
    }

    /// <summary>0 stands for any distance.</summary>
    public bool checkIfTargetVisible(float raycastDistance)
    {
        if (!placeToShoot) return false;
        var eyes = rayCastPosition.Position;
        var reach = raycastDistance == 0 ? longDistance : raycastDistance;
        // The first solid thing that is not part of the character must belong to the target, so a
        // wall or a bystander in between blocks the view.
        return AISight.cast(AITransform, eyes, placeToShoot.Position - eyes, reach, layerMask, out var seen) &&
            AISight.belongsTo(seen, targetToAttack);
    }

    public bool checkIfMinimumAngleToAttack()
    {
        if (!targetToAttack) return canAttackOnMinimumAngle = false;
        if (!useMinAngleToTargetToAttack || targetIsVehicle) return true;

        // Flattened onto the character's own ground plane, so a height difference does not add to
        // the angle.
        var direction = Maths.ProjectOnPlane(targetToAttack.Transform.Position - AITransform.Position, AITransform.Up);
        currentAngleWithTarget = Maths.SignedAngle(AITransform.Forward, direction, AITransform.Up);
        // The cone is split to both sides: 60 allows less than 30 to the left or right.
        return canAttackOnMinimumAngle = MathF.Abs(currentAngleWithTarget) < minAngleToTargetToAttack / 2;
    }

    // ---- stepping about

    /// <summary>Sends the character to a point beside or behind it, within the radius; with 0, back to its target.</summary>
    public void setRandomWalkPositionState(float newRandomWalkRadius)
    {
        if (!hasParts) return;
        setSteppingAbout(newRandomWalkRadius != 0);
        if (!randomWalkPositionActive)
        {
            if (onSpotted && targetToAttack) AINavMeshManager.setTarget(targetToAttack.Transform);
            return;
        }

        // Draws random points until one is not ahead, has ground below and can be reached by a
        // path. Facing (0,0,1), an offset of (2,0,-1) passes the first test and (2,0,1) fails it.
        // After 100 failures no new target is set.
        for (var tries = 0; tries < mostTries; tries++)
        {
            var offset = randomOffset(newRandomWalkRadius);
            if (Vector3.Dot(offset, AITransform.Forward) > 0 || !findGround(AITransform.Position + offset, out var ground)) continue;
            if (!AINavMeshManager.updateCurrentNavMeshPath(ground.Point)) continue;
            AINavMeshManager.setTarget(markPosition(above(ground)));
            return;
        }
    }

    /// <summary>The same walk, to a place of the caller's choosing.</summary>
    public void stepAsideTo(Transform place)
    {
        setSteppingAbout(true);
        AINavMeshManager.setTarget(place);
    }

    void setSteppingAbout(bool state)
    {
        randomWalkPositionActive = AINavMeshManager.calculateMoveValueWithDirectionToTargetActive = state;
        // its eyes stay on the target, and without strafing it would walk where it looks
        if (strafeCurrentlyActive) return;
        AINavMeshManager.setStrafeModeActiveState(state);
        setControllerStrafe(state);
    }

    static Vector3 randomOffset(float radius)
    {
        var point = Chance.InsideUnitCircle * radius;
        return new(point.X, 0, point.Y);
    }

    bool findGround(Vector3 point, out RaycastHit ground) =>
        Physics.Raycast(point + Vector3.Up * 2, Vector3.Down, out ground, longDistance, layerMaskToRaycastToWander, hitTriggers: false);

    // ---- strafing

    void updateStrafeState(bool fighting)
    {
        var hasWayToGo = AINavMeshManager.anyTargetToReach();
        // Four cases: strafe along a way, do nothing if not strafing, stop if the mode was
        // switched off, or, with no way left, look straight ahead.
        if (strafeModeActive && hasWayToGo) strafeOnTheWay(fighting);
        else if (!strafeCurrentlyActive) return;
        else if (!strafeModeActive) stopStrafing(stopLooking: !hasWayToGo);
        else if (playerControllerManager.strafeModeActive)
        {
            AINavMeshManager.lookAtTaget(false);
            lookAtDirection(AITransform.Forward);
        }
    }

    void strafeOnTheWay(bool fighting)
    {
        var following = AINavMeshManager.isFollowingTarget();
        // Looking and strafing begin only once the controller reports its own strafe mode; in a
        // fight the branch below requests that first, and a later pass starts here.
        if (following && playerControllerManager.strafeModeActive)
        {
            if (fighting || randomWalkPositionActive) lookAtCurrentPlaceToShoot();
            else lookAtDirection(AINavMeshManager.getCurrentMovementDirection());
            if (!strafeCurrentlyActive) startStrafing();
        }
        else if (following && fighting && !strafeCurrentlyActive) setControllerStrafe(true);
        if (!strafeCurrentlyActive) return;

        if (!fighting && partnerFound)
        {
            // Must precede stopStrafing, which clears the remembered controller state; after that,
            // switching off would be ignored.
            setControllerStrafe(false);
            stopStrafing(stopLooking: true);
        }
        else setControllerStrafe(!fighting || randomWalkPositionActive ||
            getRemainingDistanceToTarget() < minDistanceToTargetToUseStrafeMode);
    }

    void startStrafing()
    {
        AINavMeshManager.lookAtTaget(true);
        AINavMeshManager.setStrafeModeActiveState(true);
        strafeCurrentlyActive = true;
    }

    void stopStrafing(bool stopLooking)
    {
        if (stopLooking) AINavMeshManager.lookAtTaget(false);
        AINavMeshManager.setStrafeModeActiveState(false);
        strafeCurrentlyActive = strafeModeOnControllerActiveState = false;
    }

    void setControllerStrafe(bool state)
    {
        if (!state && !strafeModeOnControllerActiveState) return; // switching on is always passed on: a fall may have ended the strafing
        strafeModeOnControllerActiveState = state;
        playerControllerManager.activateOrDeactivateStrafeMode(state);
    }

    public void setStrafeModeActive(bool state) => strafeModeActive = state;
    public void setAttackAlwaysOnPlace(bool state) => attackAlwaysOnPlace = state;
    public bool isAttackAlwaysOnPlace() => attackAlwaysOnPlace;
    public void setLookingAtTargetPositionState(bool state) => lookingAtTargetPosition = state;
    public bool isLookingAtTargetPosition() => lookingAtTargetPosition;
}
