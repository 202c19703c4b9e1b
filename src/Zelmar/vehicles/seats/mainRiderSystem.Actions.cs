/*
 * Runs the animated way into or out of a seat as a routine that advances once per frame. The
 * routine brakes or chooses a jump, startAction begins the animation, followAction checks each
 * frame whether it may go on, and either finishAction or giveUpSeat ends it. The seat's
 * enterExitActionInProcess flag is set on entry and cleared by endAction, which both endings
 * reach, so a routine for getting off that finds it set knows that it interrupts an entry.
 * Subclasses supply the braking, the camera and the reactions to a settled or abandoned seat.
 */
namespace Zelmar;

/// <summary>Getting in and out with an animation, jumping off at speed, and giving up on the way.</summary>
public abstract partial class mainRiderSystem
{
    /// <summary>
    /// The walk to the seat may start up to 20 away, but once the rider is attached the limit drops
    /// to 5. At a distance of 8 a rider still walking goes on, while one already attached is
    /// cancelled.
    /// </summary>
    const float farthestWalkToSeat = 20, farthestFromSeat = 5;

    /// <summary>In the unit of what is ridden.</summary>
    protected virtual float rideSpeed => rideVelocity.Length();
    /// <summary>
    /// Without a body this is zero, so the default rideSpeed is 0 too and exceeds no jump-off limit
    /// of zero or more.
    /// </summary>
    protected virtual Vector3 rideVelocity => rideBody ? rideBody.Velocity : Vector3.Zero;

    /// <summary>Waits until one can step off.</summary>
    protected virtual IEnumerator brakeToStandstill() { yield break; }
    /// <summary>
    /// Also called after a jump-off and when a running routine is stopped, so an override must cope
    /// with a call that no braking preceded.
    /// </summary>
    protected virtual void endBraking() { }
    /// <summary>The animation has brought somebody into their seat, or out of it.</summary>
    protected virtual void seatIsSettled(seatChange change) { }
    /// <summary>
    /// Called last, when parent and flags are already restored; the change still holds the
    /// direction first asked for.
    /// </summary>
    protected virtual void seatIsGivenUp(seatChange change) { }

    /// <summary>
    /// Stopping skips the routine's own endBraking, so it is called here. The in-process flag is
    /// left alone, which lets a following routine for getting off take the cancelling branch. A
    /// null or finished routine changes nothing.
    /// </summary>
    public void stopEnterExitActionSystemOnPassengerCoroutine(Routine routine)
    {
        if (routine is not { IsRunning: true }) return;
        routine.Stop();
        endBraking();
    }

    protected IEnumerator enterExitActionSystemOnPassengerCoroutine(seatChange change)
    {
        var (place, on) = (change.place, change.gettingOn);
        var cancelingEntering = place.enterExitActionInProcess && !on;
        if (place.enterExitActionInProcess)
            Log.Write(on ? "character entering from vehicle already in process"
                : "character was entering on vehicle, but that is going to be cancelled");
        place.enterExitActionInProcess = true;
        // The rider turned back while getting in, so no exit animation plays. Releasing comes
        // first because giveUpSeat then clears the get-off flag that it sets, along with the
        // in-process flag.
        if (cancelingEntering)
        {
            releaseFromSeat(change);
            giveUpSeat(change, remoteEvent: null);
            yield break;
        }

        // The absolute value makes reversing count: with a limit of 5, a rideSpeed of -7 means a
        // jump, while exactly 5 still means braking and the normal exit.
        var jumpOffFromVehicleActive = !on && MathF.Abs(rideSpeed) > place.minSpeedToJumpOffFromVehicle;
        if (!on && !jumpOffFromVehicleActive)
            yield return brakeToStandstill();
        if (!on) endBraking();

        var action = on ? place.actionSystemToEnterVehicle
            : jumpOffFromVehicleActive ? place.actionSystemToJumpOffFromVehicle : place.actionSystemToExitVehicle;
        startAction(change, action);
        if (jumpOffFromVehicleActive && change.isPlayerDriver && change.parts.hasFreeCamera)
        {
            // The mount's velocity is passed on anew each frame, so the jumper keeps pace with it
            // until the delay is over. The body is tested again after each wait because it may be
            // destroyed meanwhile.
            for (var timer = 0f; timer < place.delayToStartJumpOff && change.body; timer += Time.Delta)
            {
                change.body.setExtraCharacterVelocity(rideVelocity);
                yield return null;
            }
            if (change.body) letGoAfterJump(change);
        }

        var attached = false;
        while (change.body && (change.body.actionActive || change.parts.mainPlayerActionSystem.isPlayerWalkingToDirectionActive()))
        {
            if (!followAction(change, ref attached)) yield break;
            yield return null;
        }
        if (!change.body) yield break;
        // Somebody who died or went limp while getting in must not be seated; on the way out the
        // normal ending still applies.
        if (on && (change.body.isPlayerDead() || change.body.ragdollCurrentlyActive)) giveUpSeat(change, remoteEvent: null);
        else finishAction(change, action);
    }

    void startAction(seatChange change, actionSystem action)
    {
        var (parts, on) = (change.parts, change.gettingOn);
        change.body.currentTemporaVehicle = on ? ridden : null;
        (on ? change.place.eventOnActionToEnter : change.place.eventOnActionToExit).Invoke();
        if (action) action.setPlayerActionActive(parts.currentPassenger);
        if (on) change.body.actionToGetOnVehicleActive = true;
        else
        {
            releaseFromSeat(change);
            if (parts.usingDevicesManager) parts.usingDevicesManager.setUseDeviceButtonEnabledState(false);
        }
        parts.mainPlayerActionSystem.playCurrentAnimation();
    }

    /// <summary>The animation moves the body from here on.</summary>
    static void releaseFromSeat(seatChange change)
    {
        var body = change.body;
        change.seat.adjustPassengerPositionActive = false;
        change.seat.disableIKOnPassengerSmoothly = true;
        body.currentTemporaVehicle = null;
        body.Enabled = true;
        characterHold.of(change.parts.currentPassenger).giveBack(body, characterHold.hold.use);
        body.setAnimatorState(true);
        change.parts.mainRigidbody.IsKinematic = false;
        body.actionToGetOffFromVehicleActive = true;
    }

    /// <summary>
    /// Clears the velocity set during the delay and returns the rider to the original parent, so
    /// the rest of the jump no longer moves along with the mount.
    /// </summary>
    void letGoAfterJump(seatChange change)
    {
        change.body.setExtraCharacterVelocity(Vector3.Zero);
        change.passenger.SetParent(change.parts.originalParentTransform);
        takeCameraAlong(change);
    }

    /// <summary>Moves the camera along with a rider who has jumped off.</summary>
    protected virtual void takeCameraAlong(seatChange change) { }

    /// <summary>One frame of the animation. False when it had to be given up.</summary>
    bool followAction(seatChange change, ref bool attached)
    {
        var (parts, place, actions) = (change.parts, change.place, change.parts.mainPlayerActionSystem);
        var distance = change.passengerParent ? Vector3.Distance(change.passenger.Position, change.passengerParent.Position) : 0;
        var onTheWay = actions.isPlayerWalkingToDirectionActive() || actions.isRotatingTowardFacingDirection();
        // Attaching waits until walking and turning are over, and happens once, since the caller
        // keeps the flag between frames. From then on the rider moves with the mount. Someone
        // getting off is never attached here.
        if (change.gettingOn && !attached && !onTheWay)
        {
            attached = true;
            change.passenger.SetParent(ridden.Transform);
            if (parts.usingDevicesManager) parts.usingDevicesManager.setUseDeviceButtonEnabledState(false);
        }
        var velocity = rideVelocity;
        if (attached) change.body.setExtraCharacterVelocity(velocity);
        if (!place.cancelActionEnterExitVehicleIfSpeedTooHigh) return true;

        // Speed can cancel either direction, but distance only getting on. With no passengerParent
        // the distance counts as 0, so it never cancels.
        var tooFast = velocity.Length() > place.minSpeedToCancelActionEnterExitVehicle;
        var tooFar = change.gettingOn && distance > (attached ? farthestFromSeat : farthestWalkToSeat);
        if (tooFast) Log.Write("Vehicle too fast, stopping the action");
        if (tooFar && attached) Log.Write("Too far from vehicle, cancelling");
        if (!tooFast && !tooFar) return true;

        Log.Write("CANCELLING");
        Log.Write("Cancelling action outside of vehicle " + !attached);
        giveUpSeat(change,
            attached ? place.remoteEventToCancelActionEnterExitInsideVehicle : place.remoteEventToCancelActionEnterExitOutsideVehicle);
        return false;
    }

    void finishAction(seatChange change, actionSystem action)
    {
        // Flags are cleared before the seat state changes, so setPassengerOnVehicleState and
        // seatIsSettled already find no action in process.
        endAction(change, action);
        setPassengerOnVehicleState(change, animated: true);
        seatIsSettled(change);
    }

    static void endAction(seatChange change, actionSystem action)
    {
        if (action) action.setPlayerActionDeactivate(change.parts.currentPassenger);
        change.body.actionToGetOnVehicleActive = change.body.actionToGetOffFromVehicleActive = false;
        change.place.enterExitActionInProcess = false;
    }

    protected static void breakOffAction(seatChange change)
    {
        endAction(change, change.place.actionSystemToEnterVehicle);
        change.parts.mainPlayerActionSystem.stopAllActions();
        change.body.setExtraCharacterVelocity(Vector3.Zero);
    }

    /// <summary>The character is left standing where it is.</summary>
    void giveUpSeat(seatChange change, string remoteEvent)
    {
        var parts = change.parts;
        breakOffAction(change);
        change.place.seatIsFree = true;
        change.passenger.SetParent(parts.originalParentTransform);

        // a passenger who sat already needs back all that the seat has taken
        if (change.body.driving) setPassengerOnVehicleState(change with { gettingOn = false }, animated: true);
        if (parts.usingDevicesManager) parts.usingDevicesManager.setUseDeviceButtonEnabledState(true);
        parts.passengerOnDriverSeat = false;

        // A null name, as passed for a turned-back or dead rider, skips only the remote event; the
        // seat's own cancel event is invoked regardless.
        if (remoteEvent != null && parts.mainRemoteEventSystem) parts.mainRemoteEventSystem.callRemoteEvent(remoteEvent);
        change.place.eventToCancelActionEnterAndExit.Invoke();
        seatIsGivenUp(change);
    }
}
