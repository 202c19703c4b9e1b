/*
 * Switches a character between zero gravity and free floating, and moves it while afloat, either
 * turning it upright or gliding it onto a surface ahead. The setters keep the modes apart:
 * entering zero gravity ends free floating, and free floating is refused while zero gravity is on.
 * Each change goes to the controller, the camera and the optional events. Both moves run through
 * turn, so starting one stops the other, and endTurn restores parents and controls however they
 * end. In zero gravity, off the ground and between turns, OnFrame takes the normal from the body's
 * up.
 */
namespace Zelmar;

/// <summary>Zero gravity, free floating, and the glide onto a surface.</summary>
public partial class gravitySystem
{
    /// <summary>How far off the surface ahead the body's middle comes to rest.</summary>
    const float adjustClearance = 0.6f;
    /// <summary>
    /// A glide ends once the angle is below 1 and the distance below 0.2, or else 5 seconds after
    /// its planned duration.
    /// </summary>
    const float teleportArrivalAngle = 1, teleportArrivalDistance = 0.2f, teleportOvertime = 5;

    public bool startWithZeroGravityMode;
    public bool canResetRotationOnZeroGravityMode;
    /// <summary>
    /// Share of the rotation done per second, so 0.5 takes two seconds. At zero or less the upright
    /// turn finishes in one step, while a glide at zero keeps its starting rotation.
    /// </summary>
    public float resetRotationZeroGravitySpeed;
    public bool canAdjustToForwardSurface;
    public Transform forwardSurfaceRayPosition;
    public float maxDistanceToAdjust;
    /// <summary>
    /// Units per second. At zero the input has no effect, because teleportPlayer refuses it.
    /// </summary>
    public float adjustToForwardSurfaceSpeed;
    public bool setOnGroundStateOnTeleportToSurfaceOnZeroGravity;
    public bool canActivateFreeFloatingMode;

    public bool useEventsOnZeroGravityModeStateChange;
    public EventList evenOnZeroGravityModeStateEnabled = new();
    public EventList eventOnZeroGravityModeStateDisabled = new();
    public bool useEventsOnFreeFloatingModeStateChange;
    public EventList evenOnFreeFloatingModeStateEnabled = new();
    public EventList eventOnFreeFloatingModeStateDisabled = new();

    public bool zeroGravityModeOn;
    public bool freeFloatingModeOn;
    public bool teleportInProcess;
    /// <summary>
    /// setCurrentZeroGravityRoom writes this together with the room, so passing null there means
    /// outside.
    /// </summary>
    public bool playerInsideGravityRoom;
    public zeroGravityRoomSystem currentZeroGravityRoom;

    Routine freeFloatingDelay;

    /// <summary>
    /// A running turn or glide blocks new input. So does a body that already floats upright, since
    /// its normal then equals regular gravity.
    /// </summary>
    bool takesFloatingInput => canAct && zeroGravityModeOn && !onGround && !rotating && !isUsingRegularGravity();

    // ---- the two modes

    /// <summary>Leaving it turns the character upright again.</summary>
    public void setZeroGravityModeOnState(bool state) => switchZeroGravity(state, standUp: !state);
    public void setZeroGravityModeOnStateWithOutRotation(bool state) => switchZeroGravity(state, standUp: false);
    public bool isZeroGravityModeOn() => zeroGravityModeOn;

    void switchZeroGravity(bool state, bool standUp)
    {
        // Free floating is closed first, with its own events and notices, before anyone hears of
        // the new zero gravity state.
        if (freeFloatingModeOn) switchFreeFloating(false);
        zeroGravityModeOn = state;
        playerControllerManager.setZeroGravityModeOnState(state);
        if (playerCameraManager) playerCameraManager.setZeroGravityModeOnState(state);

        // The check on rotating catches a turn that has begun while the current normal is still
        // the regular one.
        if (standUp && (rotating || !isUsingRegularGravity())) deactivateGravityPower();
        if (useEventsOnZeroGravityModeStateChange)
            (state ? evenOnZeroGravityModeStateEnabled : eventOnZeroGravityModeStateDisabled).Invoke();
    }

    public void setfreeFloatingModeOnState(bool state)
    {
        // a character that has lost the right to float may still stop
        if (!zeroGravityModeOn && (canActivateFreeFloatingMode || freeFloatingModeOn && !state)) switchFreeFloating(state);
    }

    /// <summary>
    /// Checks nothing itself; callers decide whether the change is allowed.
    /// </summary>
    void switchFreeFloating(bool state)
    {
        freeFloatingModeOn = state;
        if (useEventsOnFreeFloatingModeStateChange)
            (state ? evenOnFreeFloatingModeStateEnabled : eventOnFreeFloatingModeStateDisabled).Invoke();
        playerControllerManager.setfreeFloatingModeOnState(state);
        if (playerCameraManager) playerCameraManager.setfreeFloatingModeOnState(state);
        // A change made now overrides one still waiting on its delay, which would otherwise undo
        // it later.
        stopSetFreeFloatingModeOnStateWithDelay();
    }

    public void changeFreeFloatingModeOnState() => setfreeFloatingModeOnState(!freeFloatingModeOn);
    public void setCanActivateFreeFloatingModeState(bool state) => canActivateFreeFloatingMode = state;

    public void setfreeFloatingModeOnStateWithDelay(float delay, bool state)
    {
        stopSetFreeFloatingModeOnStateWithDelay();
        freeFloatingDelay = StartRoutine(later());

        IEnumerator later()
        {
            yield return Wait.Seconds(delay);
            // The conditions are checked when the delay runs out, so entering zero gravity
            // meanwhile makes this call do nothing.
            setfreeFloatingModeOnState(state);
        }
    }

    public void stopSetFreeFloatingModeOnStateWithDelay() => StopRoutine(freeFloatingDelay);

    // ---- turning upright

    public void inputResetRotationOnZeroGravity()
    {
        if (takesFloatingInput && canResetRotationOnZeroGravityMode)
            rotateCharacterInZeroGravityMode(regularGravity, resetRotationZeroGravitySpeed);
    }

    /// <summary>The normal is not set: afloat, it follows the body.</summary>
    public void rotateCharacterInZeroGravityMode(Vector3 normal, float speed) => turn(rotateAfloat(normal, speed));

    IEnumerator rotateAfloat(Vector3 normal, float speed)
    {
        var (pivot, from, to) = hangOnPivotAfloat(normal);
        foreach (var t in turnSteps(normal, speed))
        {
            pivot.Rotation = Maths.Lerp(from, to, t);
            yield return null;
        }
    }

    /// <summary>Afloat it is the camera that is turned onto the normal, and the body along with it.</summary>
    (Transform pivot, Quaternion from, Quaternion to) hangOnPivotAfloat(Vector3 normal)
    {
        // The pivot sits one unit along the body's up and takes the camera's rotation before both
        // are hung on it. Turning the pivot then carries them together and keeps their offset.
        // Without a camera transform the body's own rotation serves.
        var rig = playerCameraTransform ? playerCameraTransform : Transform;
        var pivot = hangOnPivot(Transform.Position + Transform.Up, rig.Rotation);
        return (pivot, pivot.Rotation, standingOn(pivot, normal));
    }

    // ---- gliding onto a surface

    public void inputAdjustToSurfaceOnZeroGravity()
    {
        // The surface's normal becomes the new up. A floor hit at (2, 0, 3) with normal (0, 1, 0)
        // sends the pivot to (2, 0.6, 3).
        var ray = forwardSurfaceRayPosition;
        if (takesFloatingInput && canAdjustToForwardSurface && ray
            && Physics.Raycast(ray.Position, ray.Forward, out var hit, maxDistanceToAdjust, layer, hitTriggers: false))
            teleportPlayer(hit.Point + hit.Normal * adjustClearance, adjustToForwardSurfaceSpeed, hit.Normal,
                resetRotationZeroGravitySpeed);
    }

    /// <summary>Brings the body's middle there. Without a speed it is refused.</summary>
    public void teleportPlayer(Vector3 position, float speed, Vector3 normal, float rotationSpeed)
    {
        // The glide's duration is distance divided by speed, hence the check. A refused call
        // leaves a running turn alone.
        if (speed > 0) turn(teleport(position, speed, normal, rotationSpeed));
    }

    IEnumerator teleport(Vector3 position, float speed, Vector3 normal, float rotationSpeed)
    {
        // Set before anything else, because endTurn gives the controls back only if it finds this
        // flag.
        teleportInProcess = true;
        var (pivot, from, to) = hangOnPivotAfloat(normal);
        // afloat the body leans another way than the camera: turned by as much, it would never stand on the surface
        var leaning = Transform.LocalRotation;
        // The local rotation is relative to the pivot, so it can be read only after hanging. The
        // shortest turn that brings the body's up onto the pivot's up is added to it; once the
        // pivot stands on the normal, so does the body.
        var upright = Maths.FromTo(Vector3.Transform(Vector3.UnitY, leaning), Vector3.UnitY) * leaning;
        setPlayerControlState(false);
        if (setOnGroundStateOnTeleportToSurfaceOnZeroGravity)
            playerControllerManager.ignoreSetCheckOnGrundStatePausedFFOrZGStateActive = true;
        currentRotatingNormal = normal;
        // Also keeps OnFrame from taking the half-turned body's up as the normal.
        setRotatingToSurfaceState(true);

        var duration = Vector3.Distance(pivot.Position, position) / speed;
        var arrived = false;
        for (var elapsed = Time.Delta; !arrived; elapsed += Time.Delta)
        {
            // Each step starts from the present position, not the first, so the glide runs ahead
            // of an even pace. Over 10 units in 1 second at 0.1 per frame, it covers 1 unit, then
            // 0.2 of the remaining 9, reaching 2.8. From the full duration on it sits exactly on
            // the target, which also covers a distance of zero.
            pivot.Position = elapsed < duration ? Maths.Lerp(pivot.Position, position, elapsed / duration) : position;
            pivot.Rotation = Maths.Lerp(from, to, elapsed * rotationSpeed);
            Transform.LocalRotation = Maths.Slerp(leaning, upright, elapsed * rotationSpeed);
            // Overtime alone is enough; otherwise angle and distance must both fit. With a
            // duration of 2 seconds the loop gives up once 7 have passed, so a rotation that never
            // gets there cannot hold the controls forever.
            arrived = elapsed > duration + teleportOvertime || Maths.Angle(Transform.Up, normal) < teleportArrivalAngle
                && Vector3.Distance(pivot.Position, position) < teleportArrivalDistance;
            yield return null;
        }
    }

    /// <summary>Leaves the character where it is, with its parents and its controls.</summary>
    public void stopTeleporting()
    {
        // Without the check this would cut short an ordinary turn too, as all kinds share one
        // routine.
        if (teleportInProcess) stopRotateToSurface();
    }

    void endTeleport()
    {
        // endTurn calls this after taking the body off the pivot and clearing rotating, so the
        // controller gets back a body with its usual parent.
        teleportInProcess = false;
        setPlayerControlState(true);
        if (setOnGroundStateOnTeleportToSurfaceOnZeroGravity) playerControllerManager.setCheckOnGrundStatePausedFFOrZGState(false);
        // if he stands on the surface already, the normal no longer follows his body by itself
        if (zeroGravityModeOn) takeNormal(Transform.Up);
    }

    public bool isTeleportInProcess() => teleportInProcess;

    /// <summary>False hands the body to the teleport, true back to the controller.</summary>
    public void setPlayerControlState(bool state)
    {
        var controller = playerControllerManager;
        controller.changeScriptState(state);
        controller.weightHold.Hold(this, true, !state);
        // Cleared in both directions, so the body neither drifts into the glide nor resumes its
        // old speed afterwards.
        mainRigidbody.Velocity = Vector3.Zero;
        controller.setPhysicMaterialAssigmentPausedState(!state);
        if (state) return;

        controller.setZeroFrictionMaterial();
        if (!controller.pauseCheckOnGroundStateZG) controller.setCheckOnGrundStatePausedFFOrZGState(false);
    }

    // ---- the room it is in

    public void setCurrentZeroGravityRoom(zeroGravityRoomSystem room) => playerInsideGravityRoom = currentZeroGravityRoom = room;
    public zeroGravityRoomSystem getCurrentZeroGravityRoom() => currentZeroGravityRoom;
    public bool isPlayerInsiderGravityRoom() => playerInsideGravityRoom;

    public void addObjectToCurrentZeroGravityRoomSystem(SceneObject objectToAdd)
    {
        // Outside a room the object is silently ignored.
        if (currentZeroGravityRoom) currentZeroGravityRoom.addObjectToRoom(objectToAdd);
    }
}
