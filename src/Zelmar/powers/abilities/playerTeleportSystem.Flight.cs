/*
 * Moves a body to a target, in one step or as a coroutine, and holds the character's controls
 * meanwhile. teleportPlayer stops an earlier flight, raises the start events, suspends control and
 * then either sets the position or starts fly. Both ways end with control given back and
 * setTeleportEndState, which ends the pose and the camera change and raises the end events. To
 * break off a flight, call resumeIfTeleportActive, which adds that end to stopTeleporting.
 */
namespace Zelmar;

/// <summary>The short flight to the target. Others borrow it, to follow a thrown weapon.</summary>
public partial class playerTeleportSystem
{
    public bool teleportInstantlyToPosition;
    public float teleportSpeed = 10;
    public bool rotateTowardTeleportPosition;
    public float teleportRotationSpeed = 5;
    public float minAngleToRotateTowardTeleportDirection = 15;

    /// <summary>A long flight ends before whatever is in its way.</summary>
    public bool useCapsuleCastToCheckTargetReached = true;
    public float capsuleCastRadius = 0.5f;
    public float maxCapsuleCastDistance = 1.3f;

    public bool useSmoothCameraFollowStateOnTeleport = true;
    public float smoothCameraFollowDuration = 3;
    public bool changeCameraFovOnTeleport;
    public float cameraFovOnTeleport;
    public float cameraFovOnTeleportSpeed;
    public bool useActionSystemOnTeleport = true;
    public string actionNameUsedOnTeleport = "Teleport Pose";

    public bool useEventsOnStartTeleport;
    public EventList eventsOnStartTeleport = new();
    public bool useEventsOnEndTeleport;
    public EventList eventsOnEndTeleport = new();

    public bool teleportInProcess;

    Routine teleportCoroutine;
    /// <summary>
    /// Kept for the end: whether this flight started the action, and whether control still has to
    /// be given back.
    /// </summary>
    bool currentUseActionSystemOnTeleportValue, controlSuspended;

    public bool isTeleportInProcess() => teleportInProcess;

    public void teleportPlayer(Transform objectToMove, Vector3 targetPosition, bool checkPositionAngle, bool changeFov, float newFovValue,
        float fovChangeSpeed, float teleportSpeed, bool rotatePlayerTowardPosition, bool teleportInstantlyToPositionValue,
        bool useActionSystemOnTeleportValue, bool useSmoothCameraFollowStateOnTeleportValue, float smoothCameraFollowDurationValue,
        float teleportDistanceOffsetValue)
    {
        stopTeleporting();
        teleportInProcess = true;
        checkEventOnTeleport(true);
        currentUseActionSystemOnTeleportValue = useActionSystemOnTeleportValue && !string.IsNullOrEmpty(actionNameUsedOnTeleport);
        if (currentUseActionSystemOnTeleportValue) mainPlayerController.activateCustomAction(actionNameUsedOnTeleport);
        if (useSmoothCameraFollowStateOnTeleportValue)
            mainPlayerCamera.activateUseSmoothCameraFollowStateDuration(smoothCameraFollowDurationValue);
        setPlayerControlState(false);
        if (changeCameraFovOnTeleport && changeFov) mainPlayerCamera.setMainCameraFov(newFovValue, fovChangeSpeed);

        // Taken before the target may be shifted, so the duration goes by the distance to the
        // given point. With checkPositionAngle, currentTeleportPositionNormal has to be set
        // already: a ceiling at height 5 has a normal pointing down, 180 degrees from up, so the
        // target drops to 3.
        var way = targetPosition - objectToMove.Position;
        // the head must not end up in a ceiling
        if (checkPositionAngle && Maths.Angle(objectToMove.Up, currentTeleportPositionNormal) > 150)
            targetPosition += currentTeleportPositionNormal * 2;
        // How close counts as there: a flight ends within it, an instant jump stops that far short
        // of the target.
        var tolerance = teleportDistanceOffsetValue > 0 ? teleportDistanceOffsetValue : 0.01f;

        if (!teleportInstantlyToPositionValue)
        {
            var duration = Maths.Divide(way.Length(), teleportSpeed);
            teleportCoroutine = StartRoutine(fly(objectToMove, targetPosition, duration, tolerance, rotatePlayerTowardPosition));
            return;
        }
        objectToMove.Position = targetPosition - way.Normalized * tolerance;
        if (rotatePlayerTowardPosition) objectToMove.Rotate(new Vector3(0, turning.angleTo(objectToMove, way), 0));
        // Does the whole end in the same call, so start and end events have both had their turn
        // when teleportPlayer returns.
        resumeIfTeleportActive();
    }

    IEnumerator fly(Transform body, Vector3 target, float duration, float tolerance, bool turns)
    {
        const float grace = 0.5f, blindFor = 0.7f, near = 1, putElsewhere = 2;
        var direction = (target - body.Position).Normalized;
        var (time, end) = (0f, duration + grace);
        try
        {
            for (var arrived = false; !arrived;)
            {
                time += Time.Delta;
                // ever faster towards what is left of the way, and the same at any frame rate
                var kept = 1 - Maths.InverseLerp(0, MathF.Max(duration, 1e-4f), time);
                // kept is the share of the remaining way still left after a frame of 1/60. With a
                // duration of 2, at time 0.5 it is 0.75; a frame twice as long squares it to
                // 0.5625. When time reaches duration it is 0 and the body is at the target.
                body.Position = Maths.Lerp(target, body.Position, MathF.Pow(kept, Time.Delta * 60));
                if (turns) turning.towards(body, target - body.Position, minAngleToRotateTowardTeleportDirection, teleportRotationSpeed);

                var distance = Vector3.Distance(body.Position, target);
                // Taking the smaller value keeps the first deadline: from the first frame within 1
                // of the target, at most about 0.5 remains.
                if (distance < near) end = MathF.Min(end, time + grace);
                // The obstacle test waits 0.7 so that things around the start do not stop the
                // flight; shorter flights end without it.
                arrived = distance < tolerance || time > end || time > blindFor && isBlocked(body, direction);
                // Noted after this frame's own move, so the comparison after the yield sees only
                // what others did to the body.
                var here = body.Position;
                yield return null;
                // a journey from the map that began later has put the body elsewhere
                arrived |= Vector3.Distance(here, body.Position) > putElsewhere;
            }
        }
        finally
        {
            // In a finally block, so an exception in the loop does not leave the character held.
            setPlayerControlState(true);
            setTeleportEndState();
        }
    }

    bool isBlocked(Transform body, Vector3 direction) => useCapsuleCastToCheckTargetReached && Physics.CapsuleCast(
        body.Position, body.Position + body.Up * 2, capsuleCastRadius, direction, out _, maxCapsuleCastDistance, teleportLayerMask, false);

    public void resumeIfTeleportActive()
    {
        if (!teleportInProcess) return;
        stopTeleporting();
        setTeleportEndState();
    }

    public void stopTeleporting()
    {
        StopRoutine(teleportCoroutine);
        if (controlSuspended) setPlayerControlState(true);
    }

    public void setTeleportEndState()
    {
        // fly and resumeIfTeleportActive can both get here for one flight; the second finds the
        // flag cleared and raises nothing.
        if (!teleportInProcess) return;
        teleportInProcess = false;
        mainPlayerController.fitIntoPlace();
        if (currentUseActionSystemOnTeleportValue) mainPlayerController.stopCustomAction(actionNameUsedOnTeleport);
        if (changeCameraFovOnTeleport) mainPlayerCamera.setOriginalCameraFov();
        checkEventOnTeleport(false);
    }

    /// <param name="state">False holds the character where it is.</param>
    public void setPlayerControlState(bool state)
    {
        controlSuspended = !state;
        var player = mainPlayerController;
        player.changeScriptState(state);
        player.weightHold.Hold(this, true, !state);
        player.setPhysicMaterialAssigmentPausedState(!state);
        player.groundHold.Hold(this, true, !state);
        player.setUsingAbilityActiveState(!state);
        // Done at both ends, so old speed neither disturbs the flight nor carries on after it.
        player.setRigidbodyVelocityToZero();
        if (state) return;

        player.setZeroFrictionMaterial();
        player.setPlayerOnGroundState(false);
        player.setLastTimeFalling();
    }

    public void checkEventOnTeleport(bool state) =>
        raise(state ? useEventsOnStartTeleport : useEventsOnEndTeleport, state ? eventsOnStartTeleport : eventsOnEndTeleport);
}
