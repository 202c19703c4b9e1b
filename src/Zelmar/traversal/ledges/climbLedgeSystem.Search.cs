namespace Zelmar;

/// <summary>Finding an edge in front of the hands, and taking hold of a wall that has none.</summary>
public partial class climbLedgeSystem
{
    /// <summary>Seconds after letting go: until the next edge, and until the next bare wall.</summary>
    const float restTime = 0.6f, wallRestTime = 0.5f;
    const int scanSteps = 101;
    /// <summary>Metres: between two rays of a scan; the wall must end this far above the hands; they lie this far above the hit.</summary>
    const float scanStep = 0.05f, edgeWindow = 0.3f, handsAboveHit = 0.08f;
    /// <summary>Degrees from which a top counts as sloped.</summary>
    const float slopedTop = 4;

    /// <summary>At the height of the hands, looking ahead.</summary>
    public Transform climbLedgeRayPosition;
    /// <summary>Above and before them; its ray goes along its down.</summary>
    public Transform climbLedgeRayDownPosition;
    public float climbLedgeRayForwardDistance = 1;
    public float climbLedgeRayDownDistance = 1;
    /// <summary>In spite of its name: an edge is only caught while the stick is left alone.</summary>
    public bool onlyGrabLedgeIfMovingForward;

    public bool canGrabAnySurfaceOnAir;
    /// <summary>Attempts between two landings.</summary>
    public bool useGrabSurfaceAmountLimit;
    public int grabSurfaceAmountLimit;

    public int currentGrabSurfaceAmount;
    public bool grabToSurfaceInputPaused;

    Vector3 hands => climbLedgeRayPosition.Position;
    Vector3 ahead => climbLedgeRayPosition.Forward;
    Vector3 down => -climbLedgeRayDownPosition.Up;

    bool isEdgeInReach()
    {
        if (onlyGrabLedgeIfMovingForward && character.isPlayerMoving(0) && !previouslyMovingTowardSurfaceToHang) return false;
        if (Time.Now < lastTimeLedgeChecked + restTime) return false;
        if (!findWall(climbLedgeRayForwardDistance) || !readZoneOf(surfaceFound)) return false;
        if (cast(hands + climbLedgeRayPosition.Up * edgeWindow, ahead, climbLedgeRayForwardDistance, out _)) return false;
        var overTop = climbLedgeRayDownPosition.Position + playerTransform.TransformDirection(checkDownRaycastOffset);
        return cast(overTop, down, climbLedgeRayDownDistance, out _) && !isUnderCeiling(overTop);
    }

    /// <summary>What lies on top of a ceiling is no edge for one below it.</summary>
    bool isUnderCeiling(Vector3 overTop)
    {
        var (chest, up) = (playerTransform.Position + playerTransform.Up, playerTransform.Up);
        return cast(chest, up, MathF.Max(0, Vector3.Dot(overTop - chest, up)), out _);
    }

    bool findWall(float distance)
    {
        if (!cast(hands, ahead, distance, out var wall) || wall.Collider.GetComponent<Body>()) return false;
        surfaceFound = wall.Collider;
        surfaceFoundNormal = wall.Normal;
        holdLedgeZone.Position = wall.Point + playerTransform.Up * handsAboveHit;
        return true;
    }

    public void activateGrabLedge()
    {
        if (hangs) return;
        climbingLedge = true;
        setPlayerPauseState();

        if (findEdge(out var edge)) holdLedgeZone.Position = edge.Point + playerTransform.Up * handsAboveHit;
        var offset = firstPersonActive ? climdLedgeTargetPositionOffsetFirstPerson : climbLedgeTargetPositionOffsetThirdPerson;
        if (scanToFirstHit(hands + playerTransform.Up * 0.4f, playerTransform.Forward, down, out var top))
            climbLedgZone.Position = top.Point + playerTransform.TransformDirection(offset);
        takeHold();
        climbLedgZone.Rotation = playerTargetRotation;
    }

    /// <summary>A level top ends where the wall does; one that falls away is felt for from behind, one that rises from above.</summary>
    bool findEdge(out RaycastHit edge)
    {
        var (up, overTop) = (climbLedgeRayPosition.Up, hands + climbLedgeRayPosition.Up + ahead * 1.2f);
        var slope = cast(overTop, -up, climbLedgeRayDownDistance + 0.5f, out var top)
            ? Maths.SignedAngle(top.Normal, playerTransform.Up, playerTransform.Right)
            : 0;
        if (MathF.Abs(slope) <= slopedTop) return scanUpTheWall(out edge);

        if (cast(playerTransform.Position + playerTransform.Up * 0.5f, ahead, climbLedgeRayDownDistance + 0.5f, out var wall))
            surfaceFoundNormal = wall.Normal;
        return slope < 0
            ? scanToFirstHit(overTop, -playerTransform.Up, -ahead - up * 0.1f, out edge)
            : scanToFirstHit(hands - ahead + up * 0.7f, playerTransform.Forward, down, out edge);
    }

    bool scanUpTheWall(out RaycastHit highest)
    {
        highest = default;
        var direction = ahead + climbLedgeRayPosition.Up * scanStep;
        for (var i = 0; i < scanSteps; i++)
        {
            if (!cast(hands + playerTransform.Up * (i * scanStep), direction, climbLedgeRayDownDistance, out var hit)) return i > 0;
            highest = hit;
        }
        return true;
    }

    /// <summary>Casts ray beside ray, each a step further along.</summary>
    bool scanToFirstHit(Vector3 start, Vector3 along, Vector3 direction, out RaycastHit hit)
    {
        hit = default;
        for (var i = 0; i < scanSteps; i++)
            if (cast(start + along * (i * scanStep), direction, climbLedgeRayDownDistance, out hit)) return true;
        return false;
    }

    // ---- a bare wall

    public bool canGrabToSurface() => canGrabAnySurfaceOnAir && !character.playerOnGround && !climbingLedge && !isCarriedOtherwise;

    public void inputGrabSurface()
    {
        if (!canGrabToSurface() || grabToSurfaceInputPaused || !canGrabAnySurfaceOnAirActive || climbLedgeActionPaused) return;
        if (!usingDevicesManager || !usingDevicesManager.hasDeviceToUse()) enableOrDisableGrabToSurfaceState();
    }

    public void enableOrDisableGrabToSurfaceState()
    {
        if (grabbingSurface)
        {
            resumePlayer();
            return;
        }
        if (Time.Now < character.lastTimeFalling + wallRestTime) return;
        if (useGrabSurfaceAmountLimit && ++currentGrabSurfaceAmount > grabSurfaceAmountLimit) return;
        if (!findWall(climbLedgeRayForwardDistance)) return;

        grabbingSurface = true;
        setPlayerPauseState();
        takeHold();
    }

    public void loseAnyGrabbedSurface()
    {
        if (grabbingSurface) resumePlayer();
    }

    public void setCanGrabAnySurfaceOnAirState(bool state) => canGrabAnySurfaceOnAir = state;
    public void setGrabToSurfaceInputPausedState(bool state) => grabToSurfaceInputPaused = state;
}
