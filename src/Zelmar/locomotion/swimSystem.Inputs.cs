/*
 * Turns the buttons into marks that the movement step reads, and tries a climb or a jump when up
 * is pressed at the surface. The three input methods do nothing while the mode is off or an
 * automatic return to the surface runs; the enableOrDisable methods behind them don't test for
 * that, as leaving the water calls them with the mode already off. For a climb, findLedge probes
 * the wall with rays, and climb puts the action's object on the ledge it found.
 */
namespace Zelmar;

/// <summary>The swimmer's buttons: up and down, faster, and out of the water.</summary>
public partial class swimSystem
{
    public void inputMoveUp(bool state)
    {
        if (overridingMovementToSurfaceActive || !swimSystemActive || !moveUpAndDownEnabled) return;

        // A release is never a jump, so it falls through to the last branch and ends the rising.
        var leaves = currentlyOnSurface && state && canJumpWhenSwimmingOnSurface;
        if (leaves && onlyClimbOnCloseSurfaces && findLedge(out var ledge, out var wall))
        {
            climb(ledge, wall);
            enableOrDisableVerticalMovementUp(true);
        }
        else if (leaves && (!onlyClimbOnCloseSurfaces || allowJumpOnSwimIfNoCloseSurfaceToClimbFound))
        {
            reachingSurfaceFromMovingInput = false; // else its halt would end the jump
            mainPlayerController.useJumpPlatform(up * jumpForceOnSurface, ForceMode.Impulse);
        }
        else enableOrDisableVerticalMovementUp(state);
    }

    public void inputMoveDown(bool state)
    {
        if (overridingMovementToSurfaceActive || !swimSystemActive || !moveUpAndDownEnabled) return;
        enableOrDisableVerticalMovementDown(state);
        if (state && !currentlyDiving) setDivingState(true);
    }

    public void inputChangeTurboState(bool state)
    {
        if (!overridingMovementToSurfaceActive && swimSystemActive && turboEnabled) enableOrDisableTurbo(state);
    }

    public void enableOrDisableVerticalMovementUp(bool state) => setVerticalMovement(state, ref movingUp, ref movingDown);
    public void enableOrDisableVerticalMovementDown(bool state) => setVerticalMovement(state, ref movingDown, ref movingUp);

    void setVerticalMovement(bool state, ref bool way, ref bool opposite)
    {
        // Releasing down while rising must leave the stick as it is, hence the test of this way's
        // own mark.
        if (way && !state) releaseMovementInput();
        way = state;
        if (state)
        {
            checkIfLookingInCameraDirection();
            opposite = false;
        }
        updateCurrentStateIDValue();
    }

    void checkIfLookingInCameraDirection()
    {
        var angle = Maths.Angle(playerTransform.Forward, playerCameraTransform.Forward);
        lookingInCameraDirection = angle < 90;
        Log.WriteIf(showDebugPrint, $"{angle} {lookingInCameraDirection}");
    }

    public void enableOrDisableTurbo(bool state)
    {
        if (turboActive == state || state && canUseTurboPausedState) return;
        turboActive = state;
        mainPlayerController.enableOrDisableFlyModeTurbo(state);
        mainPlayerController.currentAirSpeed = state ? 2 : 1;
        if (useEventUseTurboOnSwim) (state ? eventOnStarTurboOnSwim : eventOnEndTurboOnSwim).Invoke();
    }

    public void setCanUseTurboPausedState(bool state)
    {
        if (!state && turboActive) enableOrDisableTurbo(false);
        canUseTurboPausedState = state;
    }

    // ---- a ledge in front

    /// <summary>Feels its way up a near wall until there is no wall any more.</summary>
    bool findLedge(out Vector3 ledge, out RaycastHit wall)
    {
        ledge = default;
        var start = playerTransform.Position + up * 1.5f;
        if (!wallAhead(start, 0.5f, out wall))
        {
            Log.WriteIf(showDebugPrint, "surface to climb not detected");
            return false;
        }

        var angle = Maths.SignedAngle(up, wall.Normal, playerTransform.Right);
        // An upright wall has its normal 90 degrees from up, which gives 0; one tilted 20 degrees
        // either way gives 20. The result can't pass 90, so the default limit refuses no wall.
        var lean = MathF.Abs(MathF.Abs(angle) - 90);
        Log.WriteIf(showDebugPrint, $"angle with surface {angle} {lean}");
        if (lean > maxAngleDifferenceOnSurfaceToClimb) return false;

        const float step = 0.04f;
        for (var i = 0; i < 100; i++)
        {
            // The rays go up in steps of 4 cm, to 3.96 m above the start at most, and reach 2 m,
            // so that a wall that leans away is still felt. The last hit is kept for the ledge.
            if (wallAhead(start + up * (step * i), 2, out var higher))
            {
                wall = higher;
                continue;
            }
            ledge = wall.Point + up * step;
            // A straight line from the start, not a height: 1.24 m up and 0.4 m ahead count as
            // about 1.3 m.
            if (Vector3.Distance(start, ledge) <= maxClimbSurfaceHeight) return true;
            Log.WriteIf(showDebugPrint, "surface to climb detected too far away");
            break;
        }
        Log.WriteIf(showDebugPrint, "surface to climb not detected");
        return false;
    }

    bool wallAhead(Vector3 from, float distance, out RaycastHit hit) =>
        Physics.Raycast(from, playerTransform.Forward, out hit, distance, layerForGroundDetection, false);

    void climb(Vector3 ledge, RaycastHit wall)
    {
        if (climbSurfaceActionSystemTransform)
        {
            climbSurfaceActionSystemTransform.Position = ledge;
            // Faces the wall, against its normal. Place and turn come before the event, so that
            // the climb finds them set.
            climbSurfaceActionSystemTransform.Rotation = Maths.LookRotation(-wall.Normal, up);
            climbSurfaceActionSystemTransform.SceneObject.SetActive(true);
        }
        eventToActivateClimbSurfaceActionSystem.Invoke(mainPlayerController.SceneObject);
        Log.WriteIf(showDebugPrint, "surface to climb detected");
    }
}
