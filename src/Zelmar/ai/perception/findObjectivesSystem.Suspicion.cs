/*
 * Holds one suspect at a time and measures how long it is seen and unseen before deciding what it
 * is. checkSuspect opens a case, repeated calls of updateSuspicion turn the AI towards the suspect
 * and feed the two clocks, and the case ends in confirmSuspect or resetCheckThreatValues. A
 * suspect that hides in stealth stays on file with both clocks standing still. loseTargetToStealth
 * leads the other way, from a spotted target back to a suspect.
 */
namespace Zelmar;

/// <summary>Somebody at the edge of sight is watched for a while before it counts as an enemy.</summary>
public partial class findObjectivesSystem
{
    public bool checkThreatsEnabled = true;
    /// <summary>Seen for so long, a suspect becomes an enemy; unseen for so long, it is forgotten.</summary>
    public float timeToCheckSuspect;
    public bool pauseMovementWhenCheckingThreats;
    /// <summary>Scales both times.</summary>
    public float speedMultiplier = 1;

    public SceneObject posibleThreat;
    public bool possibleThreatDetected;
    public bool checkingThreatVisible;
    public bool checkingThreatNotVisible;
    public bool seeingCurrentThreath;

    const string separator = "\n \n \n";

    playerController threatController;
    /// <summary>
    /// Keeps startWatchingSuspect from running on each update; hideSuspect clears it, so that a
    /// suspect seen again gets the icon and the stop once more.
    /// </summary>
    bool threatInfoStored;
    /// <summary>
    /// Both clocks add up over the whole case, and a change of sight resets neither. If 3 seconds
    /// are needed, 2 seen, 1 unseen and a little over 1 seen again make an enemy.
    /// </summary>
    float timeToCheckThreat;
    float timeWithoutThreatFound;

    public bool canCheckSuspect(int suspectLayer) => layerToCheckTargets.Has(suspectLayer);

    public void checkSuspect(SceneObject currentSuspect)
    {
        if (checkThreatsEnabled) checkPossibleThreatValues(currentSuspect);
    }

    public void cancelCheckSuspect(SceneObject currentSuspect)
    {
        if (checkThreatsEnabled) cancelCheckPossibleThreatValues(currentSuspect);
    }

    void checkPossibleThreatValues(SceneObject suspect)
    {
        if (!suspect || !hasParts || !canCheckSuspect(suspect.Layer) || onSpotted || possibleThreatDetected) return;
        if (!checkCharacterFaction(suspect, damageReceived: false)) return;

        // Has to be settled before the visibility test below, which reads targetIsVehicle to
        // accept a hit on a part of the vehicle.
        if (targetIsDriving || applyDamage.isVehicle(suspect))
        {
            targetIsDriving = false;
            targetIsVehicle = true;
        }
        checkingThreatVisible = !checkRaycastToViewTarget || checkIfTargetIsPhysicallyVisible(suspect, checkingSuspect: true);
        checkingThreatNotVisible = !checkingThreatVisible;
        posibleThreat = suspect;
        threatController = suspect.GetComponent<playerController>();
        possibleThreatDetected = true;
        currentTimeCheckingNoise = 0;

        Log.WriteIf(showDebugPrint, $"checking possible threat {suspect.Name}");
        Log.WriteIf(showDebugPrint, $"{checkingThreatVisible}  {checkingThreatNotVisible}");
        Log.WriteIf(showDebugPrint, separator);
    }

    void cancelCheckPossibleThreatValues(SceneObject suspect)
    {
        if (onSpotted || !possibleThreatDetected || !suspect || !canCheckSuspect(suspect.Layer)) return;
        if (checkCharacterFaction(suspect, damageReceived: false)) resetCheckThreatValues();
    }

    void updateSuspicion()
    {
        if (!posibleThreat || applyDamage.checkIfDead(posibleThreat))
        {
            resetCheckThreatValues();
            return;
        }
        if (!placeToShoot) placeToShoot = applyDamage.getPlaceToShoot(posibleThreat);
        if (checkingThreatVisible && !threatInfoStored && !startWatchingSuspect()) return;

        lookAtCurrentPlaceToShoot();
        // The ray follows the gaze and is not aimed at the suspect, so the turn just before
        // decides what it can hit. When the cast returns false, neither clock moves.
        if (AISight.cast(AITransform, rayCastPosition.Position, rayCastPosition.Forward, longDistance, layerMask, out var seen))
            weighSuspect(AISight.belongsTo(seen, posibleThreat));
        // weighSuspect may just have closed the case, and threatController still points at the old
        // suspect then.
        if (possibleThreatDetected) checkSuspectStealth();
    }

    /// <summary>False when the suspect turns out to be in stealth.</summary>
    bool startWatchingSuspect()
    {
        // A suspect without a playerController counts as seen here, so the stealth branch can rely
        // on having one. A suspect that is neither seen nor in stealth is watched without
        // stopping.
        if (canSee(threatController))
        {
            playerControllerManager.setCharacterStateIcon(wonderingCharacterStateName);
            stopToWatch();
        }
        else if (threatController.stealthModeActive)
        {
            hideSuspect();
            return false;
        }
        threatInfoStored = true;
        return true;
    }

    void stopToWatch()
    {
        if (AIPatrolManager && !wanderEnabled)
        {
            if (!AIPatrolManager.isPatrolPaused()) AINavMeshManager.patrollingPaused = true;
        }
        else if (pauseMovementWhenCheckingThreats)
        {
            AINavMeshManager.moveNavMeshPaused = true;
            checkIfInterruptWanderState();
        }
    }

    /// <summary>
    /// The suspect and its clocks are kept; what stops is the counting, until weighSuspect sees it
    /// again out of stealth.
    /// </summary>
    void hideSuspect()
    {
        checkingThreatVisible = false;
        checkingThreatNotVisible = true;
        threatInfoStored = false;
    }

    void weighSuspect(bool inSight)
    {
        seeingCurrentThreath = inSight;
        var time = Time.Delta * speedMultiplier;
        if (!checkingThreatVisible)
        {
            if (inSight && !eludes(threatController))
            {
                checkingThreatVisible = true;
                checkingThreatNotVisible = false;
            }
        }
        else if (!inSight) timeWithoutThreatFound += time;
        else if (canSee(threatController)) timeToCheckThreat += time;

        // With a limit of 2 and steps of 0.5, four steps reach 2 exactly, which is not yet enough;
        // the fifth decides. A speedMultiplier of 2 brings that down to three steps.
        if (timeToCheckThreat > timeToCheckSuspect) confirmSuspect();
        else if (checkingThreatVisible && timeWithoutThreatFound > timeToCheckSuspect) resetCheckThreatValues();
    }

    /// <summary>The patrol stays paused: the choice of a target takes over from here.</summary>
    void confirmSuspect()
    {
        // Goes before forgetSuspect, which clears posibleThreat.
        addEnemy(posibleThreat);
        forgetSuspect();
        resetCheckingNoiseState();
    }

    void checkSuspectStealth()
    {
        if (!threatController) return;
        var inStealth = eludes(threatController);
        // A suspect that left stealth within the ray has already been made visible by
        // weighSuspect. This case is the one still out of the ray, and it is dropped, so a new
        // checkSuspect has to start from zero.
        if (checkingThreatNotVisible && suspectWasInStealth && !inStealth)
        {
            resetCheckThreatValues();
            Log.Write("target found again after being on stealth mode");
        }
        else if (checkingThreatVisible && inStealth)
        {
            hideSuspect();
            playerControllerManager.disableCharacterStateIcon();
            Log.Write("target lost after enter on stealth mode");
        }
        suspectWasInStealth = inStealth && possibleThreatDetected;
    }

    bool suspectWasInStealth;

    void forgetSuspect()
    {
        posibleThreat = null;
        possibleThreatDetected = checkingThreatNotVisible = threatInfoStored = suspectWasInStealth = false;
        timeToCheckThreat = timeWithoutThreatFound = 0;
        if (pauseMovementWhenCheckingThreats) AINavMeshManager.moveNavMeshPaused = false;
        playerControllerManager.disableCharacterStateIcon();
    }

    /// <summary>
    /// Goes further than forgetSuspect: it also lets the patrol move on and clears placeToShoot,
    /// which is looked up afresh for the next suspect or target.
    /// </summary>
    public void resetCheckThreatValues()
    {
        if (!hasParts) return;
        forgetSuspect();
        placeToShoot = null;
        checkingThreatVisible = false;
        AINavMeshManager.patrollingPaused = false;
        resetVerticalCameraRotationActive = !onSpotted;
    }

    /// <summary>A spotted character that slips into stealth is a suspect again. True when it has.</summary>
    bool loseTargetToStealth()
    {
        if (!targetIsCharacter) return false;
        AICanDetectCurrentTarget = !eludes(currentPlayerController);
        if (AICanDetectCurrentTarget) return false;

        // Kept in a local because removeTargetInfo empties targetToAttack.
        var target = targetToAttack;
        removeEnemy(target);
        // With other enemies left the AI stays spotted, and closestTarget picks the next one.
        if (enemies.Count > 0) return true;
        // Has to come before checkSuspect, which does nothing while onSpotted is set; in the
        // reverse order its reset would also wipe out the new suspect.
        removeTargetInfo();
        checkSuspect(target);
        return true;
    }

    /// <summary>What an AI that flees does in place of attacking.</summary>
    void checkRunAwayState()
    {
        if (!onSpotted)
        {
            if (possibleThreatDetected) updateSuspicion();
            return;
        }

        if (!lookingAtTargetPosition) lookAtDirection(AINavMeshManager.getCurrentMovementDirection());
        if (!targetToAttack) return;
        targetIsVisible = checkIfTargetVisible(currentFovRadius);
        if (targetIsVisible) loseTargetToStealth();
    }
}
