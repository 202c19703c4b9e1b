/*
 * Picks the nearest enemy, decides whether the AI notices it, and sends the AI after it or away
 * from it. Each call of closestTarget makes one pass through choosing, validating, noticing and
 * going, and a step that fails ends the pass until the next call. targetAdquired sets onSpotted
 * and switches the view triggers off; removeTargetInfo reverses this once no enemies are left.
 * currentEnemyInfoStored marks the work done once per target, and clearing it makes the next pass
 * do that work again.
 */
using System.Collections;

namespace Zelmar;

/// <summary>Choosing the nearest enemy, noticing it, and losing it again.</summary>
public partial class findObjectivesSystem
{
    /// <summary>Runs from its enemies instead of fighting them.</summary>
    public bool avoidEnemies;
    /// <summary>How much farther than where it was spotted a target must get to be lost.</summary>
    public float extraFieldOfViewRadiusOnSpot;
    public float delayToEnableViewTriggerAfterTargetLost = 1;
    /// <summary>Only for enemies that were not noticed yet.</summary>
    public bool useMaxTimeToLoseTargetIfNotVisible;
    public float maxTimeToLoseTargetIfNotVisible = 4;
    public bool useDelayToResumeActivityAfterOnSpottedDisable;
    public float delayToResumeActivityAfterOnSpottedDisable;

    public bool useEventOnSpotted;
    public EventList eventOnSpotted = new();
    public bool useEventOnNoEnemies;
    public EventList eventOnNoEnemies = new();

    public bool onSpotted;
    public bool runningAway;
    public SceneObject targetToAttack;
    public Transform placeToShoot;
    public bool seeingCurrentTarget;
    public bool AICanSeeCurrentTarget;
    public bool AICanDetectCurrentTarget;

    enemyInfo currentEnemyInfo;
    Transform currentEnemyTransform;
    /// <summary>What is done once for a newly chosen target has been done.</summary>
    bool currentEnemyInfoStored;
    SceneObject previousEnemy;
    bool targetIsCharacter;
    bool targetIsVehicle;
    playerController currentPlayerController;
    healthManagement currentVehicleToAttack;
    /// <summary>
    /// Taken over from the enemy's own record when the target changes. Zero or less means there is
    /// no sighting to count from, so the time limit does not apply.
    /// </summary>
    float lastTimeEnemyVisible;
    /// <summary>
    /// Set in removeTargetInfo, so it holds the moment the last target was given up and not the
    /// moment it was noticed.
    /// </summary>
    float lastTimeSpotted;
    float originalFOVRadius;
    float currentFovRadius;
    Routine viewTriggerRoutine;
    Routine resumeActivityRoutine;

    void closestTarget()
    {
        if (enemies.Count == 0)
        {
            checkStateWithoutEnemies();
            return;
        }
        if (!chooseNearestEnemy() || !isTargetStillValid()) return;

        if (!currentEnemyInfoStored) setMinDistancesForTarget();
        // Leaving here keeps currentEnemyInfoStored false, so an enemy out of sight has its
        // distances set again on the next pass.
        if (!onSpotted && !tryToNoticeTarget()) return;
        // targetAdquired clears currentEnemyInfoStored, which lets this run in the same pass that
        // noticed the target, even if earlier passes had already stored it.
        if (onSpotted && !currentEnemyInfoStored) goForTarget();
        currentEnemyInfoStored = true;
    }

    void checkStateWithoutEnemies()
    {
        if (onSpotted || runningAway)
        {
            removeTargetInfo();
            return;
        }

        previousEnemy = null;
        if (!runningAwayFromPosition) return;
        var fled = Vector3.Distance(AITransform.Position, lastPositionBeforeRunningAwayFromPosition);
        // The half unit keeps small movements from counting as progress. With 6 as the farthest so
        // far, 6.4 changes nothing, while 6.6 becomes the new mark and restarts the cornered
        // clock.
        if (fled > farthestFled + 0.5f)
        {
            farthestFled = fled;
            lastTimeFledFarther = Time.Now;
        }
        // Ends the flight in two cases: far enough away, or no real progress for
        // timeToFeelCornered, as when a wall blocks the way.
        if (fled > distanceFromRunningAwayPosition || Time.Now > lastTimeFledFarther + timeToFeelCornered) finishRunningAwayFromPosition();
    }

    void finishRunningAwayFromPosition()
    {
        // On the way here from checkStateWithoutEnemies onSpotted is false, so this call does not
        // set checkIfReturnCompleteActive itself.
        removeTargetInfo();
        stopRunningAwayFromPosition();
        // or a character with a post would stay where it has fled to
        checkIfReturnCompleteActive = true;
        Log.WriteIf(showDebugPrint, "finishing running away from position state ");
    }

    bool chooseNearestEnemy()
    {
        // Runs backwards because a removal shifts the later entries down. Destroyed enemies have
        // to go before the search below compares positions.
        for (var i = enemies.Count - 1; i >= 0; i--)
            if (!enemies[i]) removeEnemyAt(i);
        var currentTargetIndex = AISight.indexOfNearest(enemies, AITransform.Position, longDistance);
        if (currentTargetIndex < 0) return false;

        // Relies on enemies and enemyInfoList having the same order, since an index found in one
        // is used in the other.
        var nearest = enemyInfoList[currentTargetIndex];
        targetToAttack = nearest.enemyGameObject;
        if (targetToAttack != previousEnemy)
        {
            previousEnemy = targetToAttack;
            // If the AI is already spotted, closestTarget now goes for the new target without
            // having to notice it first.
            currentEnemyInfoStored = false;
            lastTimeEnemyVisible = nearest.lastTimeEnemyVisible;
        }
        // A placeToShoot that was cleared or destroyed is fetched again even for an unchanged
        // target.
        if (currentEnemyInfoStored && placeToShoot) return true;

        currentEnemyInfo = nearest;
        currentEnemyTransform = nearest.enemyTransform;
        placeToShoot = nearest.placeToShoot ? nearest.placeToShoot : nearest.enemyTransform;
        return true;
    }

    /// <summary>The dead are no targets, nor empty vehicles; for a driver its vehicle stands in.</summary>
    bool isTargetStillValid()
    {
        var receiver = currentEnemyInfo.enemeyHealthManagement;
        if (receiver && receiver.checkIfDeadWithHealthManagement()) return dropTarget();

        if (!currentEnemyInfoStored)
        {
            targetIsCharacter = currentEnemyInfo.isCharacter;
            targetIsVehicle = currentEnemyInfo.isVehicle;
            currentPlayerController = currentEnemyInfo.enemyPlayerController;
            // Stays null for anything but a vehicle, which lets the last check of this method pass
            // at once.
            currentVehicleToAttack = targetIsVehicle ? receiver : null;
        }

        // A character that gets into a vehicle leaves the enemy list. The vehicle takes its place
        // when the AI is spotted or alerted; otherwise it has to be discovered anew.
        if (targetIsCharacter && currentPlayerController && currentPlayerController.isInVehicle)
        {
            dropTarget();
            if (onSpotted || enemyAlertActive) goOnAfterVehicle(currentPlayerController.currentVehicle);
            return false;
        }
        // Read from left to right: no vehicle is valid, a driven one is valid, and an empty one
        // falls through to dropTarget, which removes it and yields false.
        return !currentVehicleToAttack || currentVehicleToAttack.isVehicleBeingDrivenWithHealthManagement() || dropTarget();

        bool dropTarget()
        {
            removeEnemy(targetToAttack);
            return false;
        }
    }

    void goOnAfterVehicle(SceneObject vehicle)
    {
        if (!vehicle || enemies.Contains(vehicle)) return;
        var hub = applyDamage.getVehicleHUDManager(vehicle);
        // Passes the vehicle's collider on as if it had just entered a trigger, so it goes through
        // the usual checks instead of being added directly.
        if (hub) checkTriggerInfo(hub.getVehicleCollider(), isEnter: true);
    }

    // ---- noticing

    /// <summary>False when the target is out of sight.</summary>
    bool tryToNoticeTarget()
    {
        // An alert, or having the raycast check switched off, counts as seeing, and no ray is cast
        // then.
        seeingCurrentTarget =
            enemyAlertActive || !checkRaycastToViewTarget || checkIfTargetIsPhysicallyVisible(targetToAttack, checkingSuspect: false);
        if (!seeingCurrentTarget)
        {
            if (!useMaxTimeToLoseTargetIfNotVisible || lastTimeEnemyVisible <= 0) return false;
            // Last seen at 10 with a limit of 4, the enemy is kept up to 14 and removed after
            // that.
            if (Time.Now <= lastTimeEnemyVisible + maxTimeToLoseTargetIfNotVisible) return false;
            removeEnemy(targetToAttack);
            lastTimeEnemyVisible = 0;
            return false;
        }

        lastTimeEnemyVisible = Time.Now;
        var angle = Maths.Angle(AITransform.Forward, currentEnemyTransform.Position - AITransform.Position);
        // visionRange is the full width of the cone, so 90 allows less than 45 degrees to either
        // side. An attack, an alert or ignoreVisionRangeActive makes the cone irrelevant.
        var inCone = !useVisionRange || angle < visionRange / 2 || hasBeenAttacked || enemyAlertActive || ignoreVisionRangeActive;
        if (inCone ? noticesInsideCone() : noticesOutsideCone()) targetAdquired();
        // True means in sight, not noticed: closestTarget goes on and stores the target, but holds
        // back until onSpotted is set.
        return true;
    }

    bool noticesInsideCone()
    {
        if (!currentPlayerController) return true;
        // A suspect that is hiding is left to the suspicion code, unless an attack or an alert has
        // given it away.
        if (possibleThreatDetected && !checkingThreatVisible && !hasBeenAttacked && !enemyAlertActive) return false;

        AICanSeeCurrentTarget = canSee(currentPlayerController);
        // Attack and alert are used up by the first clear look; until then they keep the cone and
        // this check open.
        if (AICanSeeCurrentTarget) hasBeenAttacked = enemyAlertActive = false;
        return AICanSeeCurrentTarget;
    }

    bool noticesOutsideCone()
    {
        if (distanceTo(currentEnemyTransform) >= minDistanceToAdquireTarget) return false;
        if (!currentPlayerController) return true;

        AICanSeeCurrentTarget = canSee(currentPlayerController);
        AICanDetectCurrentTarget = !eludes(currentPlayerController);
        // Within the short distance, a character that canSee rejects can still be noticed if the
        // option allows it, but not one that eludes the AI through stealth.
        return AICanSeeCurrentTarget || allowDetectionWhenTooCloseEvenNotVisible && AICanDetectCurrentTarget;
    }

    bool canSee(playerController character) =>
        !character || character.isCharacterVisibleToAI() || canSeeHiddenTargets || canSeeTargetsOnStealthMode;

    /// <summary>
    /// canSeeHiddenTargets is not considered here, so with that option alone a character in stealth
    /// passes canSee and still eludes.
    /// </summary>
    bool eludes(playerController character) => character && character.stealthModeActive && !canSeeTargetsOnStealthMode;

    public bool checkIfTargetIsPhysicallyVisible(SceneObject target, bool checkingSuspect)
    {
        // placeToShoot may belong to the chosen target, so a suspect gets its own lookup. Without
        // a result the ray aims one up vector above the target's position.
        var place = placeToShoot && !checkingSuspect ? placeToShoot : applyDamage.getPlaceToShoot(target);
        var aim = place ? place.Position : target.Transform.Position + target.Transform.Up;
        var eyes = rayCastPosition.Position;
        if (!AISight.cast(AITransform, eyes, aim - eyes, longDistance, layerToCheckRaycastToViewTarget, out var seen)) return false;

        var vehicle = !targetIsVehicle ? null : checkingSuspect ? applyDamage.getHealthManagement(target) : currentVehicleToAttack;
        // A hit on another surface of the same vehicle counts as well; anything else in front
        // hides the target.
        return AISight.belongsTo(seen, target) || vehicle && vehicle.checkIfDetectSurfaceBelongToVehicleWithHealthManagement(seen);
    }

    /// <summary>A chance in percent to notice the chosen target wherever it stands.</summary>
    public void checkIfAIDetectsTargetOnRangeOutOfViewWithProbability(int probablityAmount)
    {
        if (!targetToAttack || enemies.Count == 0) return;
        var draw = Chance.Range(0, 100);
        Log.WriteIf(showDebugPrint, $"Obtained probability to detect targets {draw}  {probablityAmount}");
        // At 30, a draw of 29 goes on and a draw of 30 stops; at 0 no draw gets through.
        if (draw >= probablityAmount) return;

        // Brings the choice up to date first. It may spot the target itself or drop it as dead,
        // hence the two conditions below.
        closestTarget();
        if (!onSpotted && enemies.Contains(targetToAttack)) targetAdquired();
    }

    // ---- spotted

    void targetAdquired()
    {
        Log.WriteIf(showDebugPrint, "Target acquired");
        // A pending return to the patrol or partner would otherwise pull the AI off its new
        // target.
        StopRoutine(resumeActivityRoutine);
        resetVerticalCameraRotationActive = false;
        onSpotted = true;
        if (useEventOnSpotted) eventOnSpotted.Invoke();

        var fleeing = avoidEnemies ? AINavMeshManager.minDistanceToRunFromTarget : 0;
        // At a distance of 12 with 5 extra, a fighting AI gets a radius of 17. One that avoids
        // enemies and runs from 20 gets 37, so that its target is not lost before it has fled far
        // enough.
        setFovRadius(distanceTo(targetToAttack.Transform) + extraFieldOfViewRadiusOnSpot + fleeing);
        // Left running, the routine from an earlier loss would switch the view triggers back on in
        // the middle of the fight.
        StopRoutine(viewTriggerRoutine);
        setViewTriggersActive(false);

        AINavMeshManager.lookAtTaget(true);
        factionManager.addDetectedEnemyFromFaction(targetToAttack);
        playerControllerManager.setCharacterStateIcon(surprisedCharacterStateName);
        if (alertFactionOnSpotted) alertAIFactionFromTargetToAttack(targetToAttack);

        resetCheckingNoiseState();
        stopRunningAwayFromPosition();
        currentEnemyInfoStored = checkIfReturnCompleteActive = returningToPositionActive = false;
        if (pauseMovementWhenCheckingThreats) AINavMeshManager.moveNavMeshPaused = false;
    }

    void goForTarget()
    {
        if (avoidEnemies)
        {
            AINavMeshManager.avoidTarget(currentEnemyTransform);
            AINavMeshManager.runFromTarget = runningAway = true;
            if (useEventOnSpotted) eventOnSpotted.Invoke();
        }
        else
        {
            AINavMeshManager.setTarget(currentEnemyTransform);
            AINavMeshManager.setTargetType(isFriendly: false, isObject: false);
        }
        AINavMeshManager.patrolling = false;
    }

    void setFovRadius(float radius)
    {
        // Kept apart from the trigger, so the radius is known even when there is no fovTrigger.
        currentFovRadius = radius;
        if (fovTrigger) fovTrigger.Radius = radius;
    }

    void setViewTriggersActive(bool state)
    {
        if (viewTrigger) viewTrigger.SceneObject.SetActive(state);
        if (mainAIViewTriggerSystem) mainAIViewTriggerSystem.SceneObject.SetActive(state);
    }

    // ---- lost

    void removeTargetInfo()
    {
        Log.WriteIf(showDebugPrint, "remove target info");
        // Has to read onSpotted before the next statement clears it.
        if (onSpotted) checkIfReturnCompleteActive = resetVerticalCameraRotationActive = true;
        onSpotted = currentEnemyInfoStored = lookingAtTargetPosition = false;
        // With previousEnemy empty, the same enemy counts as newly chosen when it comes back.
        previousEnemy = targetToAttack = null;
        placeToShoot = null;
        lastTimeSpotted = Time.Now;

        if (useEventOnNoEnemies) eventOnNoEnemies.Invoke();
        resetBehaviorStates();
        setFovRadius(originalFOVRadius);
        StopRoutine(viewTriggerRoutine);
        viewTriggerRoutine = StartRoutine(enableViewTriggersLater());

        AINavMeshManager.removeTarget();
        if (attackTargetDirectly) AINavMeshManager.moveNavMeshPaused = attackTargetDirectly = false;
        if (avoidEnemies) AINavMeshManager.runFromTarget = runningAway = false;

        // at once: whom it has lost is no suspect any more
        resetCheckThreatValues();
        StopRoutine(resumeActivityRoutine);
        // The AI has already given up the target by now; the delay holds back just the change of
        // gaze and the return to partner or patrol.
        if (useDelayToResumeActivityAfterOnSpottedDisable) resumeActivityRoutine = StartRoutine(resumeActivityLater());
        else resumeActivity();
    }

    IEnumerator enableViewTriggersLater()
    {
        yield return Wait.Seconds(delayToEnableViewTriggerAfterTargetLost);
        setViewTriggersActive(true);
    }

    IEnumerator resumeActivityLater()
    {
        yield return Wait.Seconds(delayToResumeActivityAfterOnSpottedDisable);
        resumeActivity();
    }

    void resumeActivity()
    {
        AINavMeshManager.lookAtTaget(false);
        returnToPartnerOrPatrol();
    }

    public SceneObject getCurrentTargetToAttack() => targetToAttack;
    public bool isOnSpotted() => onSpotted;
    public void setAvoidEnemiesState(bool state) => avoidEnemies = state;

    /// <summary>In a straight line; -1 without a spotted target.</summary>
    public float getDistanceToTarget() => onSpotted && targetToAttack ? distanceTo(targetToAttack.Transform) : -1;
}
