/*
 * Walks the character to the step's mark, before its animation or after it as playAnimationAtEnd
 * tells. setPlayerWalkState replaces a walk in progress with a new routine, which lends the
 * character its movement, sets up the AI's or the player's navigation, watches the progress and
 * takes movement away again. The routine then goes on to the animation or to endAction. To break
 * off a walk, use stopSetPlayerWalkState, since it also undoes the navigation settings that a
 * halted routine would leave behind.
 */
namespace Zelmar;

/// <summary>Walking to a mark by navigation, before a step or after it.</summary>
public partial class playerActionSystem
{
    const float walkCheckInterval = 0.6f;
    /// <summary>A walk that has come no nearer for so long is given up.</summary>
    const float longestStall = 6;
    /// <summary>Closer than this, the character no longer steers round what stands at the mark.</summary>
    const float obstacleFreeDistance = 2;

    public bool walkingToDirectionActive;
    public Vector3 currentWalkDirection;

    bool navmeshUsedOnAction;
    bool navmeshPreviouslyActive;
    Routine playerWalkCoroutine;

    /// <param name="playAnimationAtEnd">The animation has played, and the walk ends the action.</param>
    public void setPlayerWalkState(bool playAnimationAtEnd)
    {
        stopSetPlayerWalkState();
        playerWalkCoroutine = StartRoutine(setPlayerWalkStateCoroutine(playAnimationAtEnd));
    }

    public void stopSetPlayerWalkState()
    {
        StopRoutine(playerWalkCoroutine);
        if (walkingToDirectionActive) endNavigation();
        rotatingTowardFacingDirection = false;
    }

    public IEnumerator setPlayerWalkStateCoroutine(bool playAnimationAtEnd)
    {
        var step = currentActionInfo;
        var mark = step.playerWalkTarget;
        if (step.useRaycastToAdjustTargetTransform) putOnGround(mark, step, height: 0.05f);

        // The inner assignment passes false on: the animation is marked as over and the hold on
        // the character's place is released.
        if (playAnimationAtEnd) holdInPlace(playingAnimation = false);
        if (step.resetPlayerMovementInput) mainPlayerController.changeScriptState(true);
        else mainPlayerController.setCanMoveState(true);

        // Without a mark or navigation this stays true, so the animation starts where the
        // character stands.
        var arrived = true;
        if (mark && (usingAINavmesh || mainPlayerNavMeshSystem))
        {
            beginNavigation(step);
            leaveStrafeMode();
            foreach (var wait in followNavigation(step)) yield return wait;

            // False if the mark vanished, or if navigation is still following, which means the
            // loop gave up on a stall.
            arrived = mark && !followsNavigation;
            if (!step.pauseStrafeState) returnToStrafeMode();
            endNavigation();
            if (usingAINavmesh && arrived) mainAINavmesh.pauseAI(true);
        }

        holdAfterWalk(step);
        // the routine is at its end: what follows must not stop it half way
        playerWalkCoroutine = null;
        // After the animation the walk's outcome doesn't matter, and the action ends normally.
        // Before it, a failed walk ends the action as stopped, without playing.
        if (playAnimationAtEnd) endAction(stopped: false);
        else if (arrived) activateAnimation();
        else endAction(stopped: true);
    }

    void beginNavigation(actionSystem.actionInfo step)
    {
        walkingToDirectionActive = true;
        if (usingAINavmesh)
        {
            mainAINavmesh.enableCustomNavMeshSpeed(step.maxWalkSpeed);
            if (mainPlayerCamera) mainPlayerCamera.playerNavMeshEnabled = false;
            mainAINavmesh.pauseAI(false);
            mainAINavmesh.setTarget(step.playerWalkTarget);
            mainAINavmesh.setTargetType(false, true);
            mainAINavmesh.enableCustomMinDistance(0.22f);
            return;
        }

        var navigation = mainPlayerNavMeshSystem;
        // Noted at the action's first walk alone: endNavigation switches navigation off, so a
        // second walk would note false for a character that had it on.
        if (!navmeshUsedOnAction) navmeshPreviouslyActive = navigation.playerNavMeshEnabled;
        navmeshUsedOnAction = navigation.showCursorPaused = navigation.usingPlayerNavmeshExternally = true;
        navigation.setPlayerNavMeshEnabledState(true);
        navigation.enableCustomNavMeshSpeed(step.maxWalkSpeed);
        if (mainPlayerCamera) mainPlayerCamera.playerNavMeshEnabled = false;
        navigation.checkRaycastPositionWithVector3(step.playerWalkTarget.Position);
        navigation.enableCustomMinDistance(0.09f);
    }

    /// <summary>
    /// Ends when the mark is gone, navigation no longer follows, or the character stalls. The first
    /// wait comes before the first check of followsNavigation.
    /// </summary>
    IEnumerable followNavigation(actionSystem.actionInfo step)
    {
        var nearest = float.MaxValue;
        var lastTimeNearer = Time.Now;
        do
        {
            yield return Wait.Seconds(walkCheckInterval);
            if (!step.playerWalkTarget) yield break;

            currentDistanceToTarget = Vector3.Distance(playerTransform.Position, step.playerWalkTarget.Position);
            // Progress must beat the nearest distance by 0.1. From 3.0, a move to 2.95 doesn't
            // restart the stall timer, but nearest stays at 3.0, so small gains add up and 2.85
            // does.
            if (currentDistanceToTarget < nearest - 0.1f)
            {
                nearest = currentDistanceToTarget;
                lastTimeNearer = Time.Now;
            }
            if (step.activateDynamicObstacleDetection) steerRoundObstacles(currentDistanceToTarget >= obstacleFreeDistance);

            currentWalkDirection = usingAINavmesh
                ? mainAINavmesh.currentMovementDirection : mainPlayerNavMeshSystem.currentMovementDirection;
            yield return null;
        }
        while (followsNavigation && Time.Now < lastTimeNearer + longestStall);
    }

    bool followsNavigation => usingAINavmesh ? mainAINavmesh.followingTarget : mainPlayerNavMeshSystem.followingTarget;

    void steerRoundObstacles(bool state)
    {
        // Marked even when state is true, so that resumeHabits puts the original setting back.
        paused |= pausedPart.obstacleDetection;
        if (usingAINavmesh) mainAINavmesh.useDynamicObstacleDetection = state;
        else mainPlayerNavMeshSystem.useDynamicObstacleDetection = state;
    }

    void endNavigation()
    {
        walkingToDirectionActive = false;
        if (!usingAINavmesh)
        {
            releasePlayerNavigation();
            return;
        }
        mainAINavmesh.removeTarget();
        mainAINavmesh.disableCustomNavMeshSpeed();
        mainAINavmesh.disableCustomMinDistance();
    }

    /// <summary>
    /// Switches navigation off even if it was on before the action; resumePlayerNavigation turns it
    /// on again from navmeshPreviouslyActive.
    /// </summary>
    void releasePlayerNavigation()
    {
        var navigation = mainPlayerNavMeshSystem;
        navigation.setPlayerNavMeshEnabledState(false);
        navigation.usingPlayerNavmeshExternally = false;
        navigation.disableCustomNavMeshSpeed();
        navigation.disableCustomMinDistance();
        navigation.showCursorPaused = false;
    }

    /// <summary>
    /// Takes away the same control that the routine lent at its start, and marks it in paused so
    /// that resumeControls can return it when the action ends.
    /// </summary>
    void holdAfterWalk(actionSystem.actionInfo step)
    {
        if (step.resetPlayerMovementInput)
        {
            paused |= pausedPart.scriptState;
            mainPlayerController.changeScriptState(false);
            return;
        }
        paused |= pausedPart.movement;
        mainPlayerController.setCanMoveState(false);
        mainPlayerController.resetPlayerControllerInput();
    }
}
