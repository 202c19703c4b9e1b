namespace Zelmar;

/// <summary>
/// Slopes and stairs. A body that only slides along the ground leaps off the top of a slope and stutters on steps;
/// so the feet are pulled to a point of the ground ahead, at a speed that fits what was found there.
/// </summary>
public partial class playerController
{
    Vector3 currentAdherenceInput;
    bool movingOnSlopeUp;
    bool movingOnSlopeDown;
    /// <summary>The feet are on their way up a step.</summary>
    bool stairStepDetected;
    /// <summary>The treads of these stairs lean, but they count as stairs and not as a slope.</summary>
    bool stairInclinationDetected;
    bool stairAdherenceSystemDetected;
    SceneObject currentTargetDetected;

    /// <summary>
    /// Says where the feet are drawn to. A step ahead counts before the slope, and both before the plain ground below; whoever stands
    /// still is then held where he is.
    /// </summary>
    void chooseGroundAdherence()
    {
        movingOnSlopeUp = movingOnSlopeDown = false;

        currentAdherenceInput = lockedCameraActive && useRelativeMovementToLockedCamera ? lockedCameraMoveInput : currentMoveInput;
        if (isTankModeActive() && rawAxisValues.Y == 0) currentAdherenceInput = Vector3.Zero; // turns on the spot
        if (usedByAI) currentAdherenceInput = currentAdherenceInput.Normalized; // however slowly, it climbs as a player does

        // always the same way ahead: a stick pushed half-way must find the next step, too
        var way = currentAdherenceInput.Normalized;
        var reach = gait <= walkingPace ? rayDistance : rayDistance - 0.2f;
        var groundAhead = castDown(rayPos + way * maxRayDistanceRange, reach, out var ahead);
        var aheadAngle = groundAhead ? steepness(ahead) : 0;

        var isSloped = aheadAngle != 0 || mainHitAngle != 0;
        var tooSteep = isSloped && useMaxSlopeInclination && (outside(mainHitAngle) || outside(aheadAngle));
        var slopeFound = isSloped && !tooSteep && adhereToSlope();
        var stepFound = adhereToStairs(way, groundAhead && !tooSteep, slopeFound, reach);
        if (!slopeFound && !stepFound) drawFeetTo(comesOntoEdge(way) ? currentPlayerPosition : hitPoint, regularGroundAdherence);

        holdPosition();

        bool outside(float angle) => angle < minSlopeInclination || angle > maxSlopeInclination;
    }

    void drawFeetTo(Vector3 point, float adherence)
    {
        adhereToGround = true;
        hitPoint = point;
        currentGroundAdherence = adherence;
    }

    /// <summary>The feet are nearly on the tread ahead, but the ground right below is still the last one: no falling back.</summary>
    bool comesOntoEdge(Vector3 way) =>
        heightOf(mainHitPoint) < -0.02f && castDown(rayPos + way * maxStairsRayDistance, 1.05f, out var tread) &&
        heightOf(tread.Point) is > -0.02f and var height && height < stairsMaxValue;

    // ---- slopes

    bool adhereToSlope()
    {
        if (!castDown(rayPos + slopeDirection() * maxSlopeRayDistance, rayDistance + 0.5f, out var ahead)) return false;

        movingOnSlopeUp = heightOf(ahead.Point) >= heightOf(mainHitPoint);
        movingOnSlopeDown = !movingOnSlopeUp;
        drawFeetTo(ahead.Point, movingOnSlopeUp
            ? usingAnimator ? slopesGroundAdherenceUp : noAnimatorSlopesGroundAdherenceUp
            : usingAnimator ? slopesGroundAdherenceDown : noAnimatorSlopesGroundAdherenceDown);
        return true;
    }

    Vector3 slopeDirection()
    {
        if (firstPersonActive) return currentAdherenceInput;
        if (playerCameraManager && playerCameraManager.is2_5ViewActive())
            return playerIsAiming ? currentAdherenceInput : playerTransformForward;
        var facesCamera = playerIsAiming && lookInCameraDirectionOnFreeFireActive || lookInCameraDirectionActive;
        return facesCamera || useTankControls ? currentAdherenceInput : playerTransformForward;
    }

    // ---- stairs

    bool adhereToStairs(Vector3 way, bool groundAhead, bool slopeFound, float reach)
    {
        if (castDown(rayPos + way, reach, out var ahead))
        {
            hitAngle = steepness(ahead);
            if (checkStairsWithInclination)
                stairInclinationDetected = hitAngle != 0 && flatEnough(hitAngle) || stairInclinationDetected && stairStepDetected;
        }

        if (!groundAhead || hitAngle != 0 && !stairInclinationDetected) return false;
        if (slopeFound && mainHitAngle != 0 && !flatEnough(mainHitAngle)) return false;

        if (checkForStairAdherenceSystem) findStairAdherenceSystem(way, reach);
        var (least, most, adherence) = stairAdherenceSystemDetected
            ? (currentStairAdherenceSystemMinValue, currentStairAdherenceSystemMaxValue, currentStairAdherenceSystemAdherenceValue)
            : (stairsMinValue, stairsMaxValue, stairsGroundAdherence);

        var offset = Maths.ClampLength(rayPos + way * maxStairsRayDistance - currentPlayerPosition, 1.1f);
        if (!castDown(currentPlayerPosition + offset, reach, out var step))
        {
            stairStepDetected = false;
            return false;
        }

        var height = heightOf(step.Point);
        // the foot of a steep slope rises like a step, but there is no tread to stand on
        if (!stairStepDetected) stairStepDetected = height > 0 && height >= least && height <= most && !isTooSteep(steepness(step));
        if (!stairStepDetected) return false;

        drawFeetTo(step.Point,
            usingAnimator ? adherence * Maths.Clamp01(currentAdherenceInput.Length() + 0.3f) : noAnimatorStairsGroundAdherence);
        if (MathF.Abs(height) < 0.02f) stairStepDetected = false;
        return true;

        bool flatEnough(float angle) => angle >= minStairInclination && angle <= maxStairInclination;
    }

    /// <summary>Stairs that know their own steps say so.</summary>
    void findStairAdherenceSystem(Vector3 way, float reach)
    {
        var surface = castDown(rayPos + way, reach, out var found) ? found.Collider.SceneObject : null;
        if (surface == currentTargetDetected) return;

        stairAdherenceSystemDetected = false;
        currentTargetDetected = surface;
        if (!surface) return;

        var stairs = surface.GetComponent<stairAdherenceSystem>();
        if (!stairs && currentSurfaceBelowPlayer) stairs = currentSurfaceBelowPlayer.GetComponent<stairAdherenceSystem>();
        if (!stairs) return;
        if (stairs.modifyStairsValuesOnPlayer) stairs.setStairsValuesOnPlayer(this);
        stairAdherenceSystemDetected = true;
    }

    public void setStairsValues(float stairsMin, float stairsMax, float stairsAdherence)
    {
        currentStairAdherenceSystemMinValue = stairsMin;
        currentStairAdherenceSystemMaxValue = stairsMax;
        currentStairAdherenceSystemAdherenceValue = stairsAdherence;
    }

    // ---- standing still

    /// <summary>At rest, or with the stick barely pushed, the point ahead would draw the character along the slope.</summary>
    void holdPosition()
    {
        var input = useTankControls ? rawAxisValues.Y != 0 : isPlayerUsingInput();
        if (input)
        {
            if (hitAngle == 0 || !movingOnSlopeUp && !movingOnSlopeDown || isPlayerMoving(0.99f)) return;
        }
        else if (hitAngle == 0)
        {
            stairStepDetected &= capsuleRests(out _); // the step may be gone, such as a crate that broke
            drawFeetTo(stairStepDetected ? currentPlayerPosition : hitPoint, regularGroundAdherence);
            return;
        }

        adhereToGround = true;
        if (!movingOnSlopeUp && !movingOnSlopeDown) return;

        // he is held where he stands, or drawn onto the ground right below; but not while he still walks down the slope
        var stands = distanceToGround < 0.05f || capsuleRests(out _);
        var goesDown = movingOnSlopeDown && (stands ? isPlayerMoving(input ? 0.25f : 0.05f) : input);
        if (!goesDown) hitPoint = stands ? currentPlayerPosition : mainHitPoint;
    }
}
