namespace Zelmar;

/// <summary>What zones and other parts of the character allow.</summary>
public partial class climbLedgeSystem
{
    /// <summary>Zones may change the rays.</summary>
    public bool checkForLedgeZonesActive = true;
    /// <summary>A zone on the wall itself counts too.</summary>
    public bool checkLedgeZoneDetectedByRaycast;

    // ---- state

    public bool ledgeZoneFound;
    public bool avoidPlayerGrabLedge;
    public bool climbLedgeActionPaused;
    public bool canClimbCurrentLedgeZone = true;
    public bool canCheckForHangFromLedgeOnGround = true;
    public bool canGrabAnySurfaceOnAirActive = true;
    public Vector3 checkDownRaycastOffset;

    /// <summary>Those that the character is in; the one entered last rules.</summary>
    readonly List<ledgeZoneSystem> zones = new();
    Collider previousSurfaceFound;
    bool stopGrabLedge, originalOnlyHangFromLedgeIfPlayerIsNotMovingValue;
    float originalClimbLedgeRayForwardDistance, originalClimbLedgeRayDownDistance;
    Routine pauseCoroutine;

    void rememberOwnSettings()
    {
        originalClimbLedgeRayForwardDistance = climbLedgeRayForwardDistance;
        originalClimbLedgeRayDownDistance = climbLedgeRayDownDistance;
        originalOnlyHangFromLedgeIfPlayerIsNotMovingValue = onlyHangFromLedgeIfPlayerIsNotMoving;
    }

    public void setInsideZone(ledgeZoneSystem zone, bool inside)
    {
        zones.RemoveAll(other => !other || other == zone);
        if (inside) zones.Add(zone);
        if (zone.avoidPlayerGrabLedge) avoidPlayerGrabLedge = zones.Exists(static other => other.avoidPlayerGrabLedge);
        else obey(zones.FindLast(static other => !other.avoidPlayerGrabLedge));
    }

    /// <summary>None: its own settings again.</summary>
    void obey(ledgeZoneSystem zone)
    {
        setLedgeZoneFoundState(zone);
        obeyRulesOf(zone);
        canGrabAnySurfaceOnAirActive = !zone || zone.canGrabAnySurfaceOnAirActive;
        if (zone)
        {
            setNewRaycastDistance(zone.climbLedgeForwardRayDistance, zone.climbLedgeDownRayDistance, zone.checkDownRaycastOffset);
            setOnlyHangFromLedgeIfPlayerIsNotMovingValue(zone.onlyHangFromLedgeIfPlayerIsNotMoving);
            return;
        }
        setOriginalRaycastDistance();
        setOnlyHangFromLedgeIfPlayerIsNotMovingOriginalValue();
    }

    void obeyRulesOf(ledgeZoneSystem zone)
    {
        canClimbCurrentLedgeZone = !zone || zone.ledgeZoneCanBeClimbed;
        canCheckForHangFromLedgeOnGround = !zone || zone.canCheckForHangFromLedgeOnGround;
    }

    /// <summary>False when a zone on that surface forbids its edge.</summary>
    bool readZoneOf(Collider surface)
    {
        if (!checkLedgeZoneDetectedByRaycast) return true;
        if (surface == previousSurfaceFound) return !stopGrabLedge;
        previousSurfaceFound = surface;
        var zone = surface.GetComponent<ledgeZoneSystem>();
        obeyRulesOf(zone);
        stopGrabLedge = zone && zone.avoidPlayerGrabLedge;
        return !stopGrabLedge;
    }

    public void setLedgeZoneFoundState(bool state)
    {
        if (checkForLedgeZonesActive) ledgeZoneFound = state;
    }

    public void setNewRaycastDistance(float forward, float downward, Vector3 offset)
    {
        if (checkForLedgeZonesActive)
        {
            climbLedgeRayForwardDistance = forward;
            climbLedgeRayDownDistance = downward;
            checkDownRaycastOffset = offset;
        }
    }

    public void setOriginalRaycastDistance() =>
        setNewRaycastDistance(originalClimbLedgeRayForwardDistance, originalClimbLedgeRayDownDistance, Vector3.Zero);

    public void setAvoidPlayerGrabLedgeValue(bool state) => avoidPlayerGrabLedge = state;
    public void setCanClimbCurrentLedgeZoneState(bool state) => canClimbCurrentLedgeZone = state;
    public void setCanCheckForHangFromLedgeOnGroundState(bool state) => canCheckForHangFromLedgeOnGround = state;
    public void setCanGrabAnySurfaceOnAirActiveState(bool state) => canGrabAnySurfaceOnAirActive = state;
    public void setOnlyHangFromLedgeIfPlayerIsNotMovingValue(bool state) => onlyHangFromLedgeIfPlayerIsNotMoving = state;
    public void setOnlyHangFromLedgeIfPlayerIsNotMovingOriginalValue() =>
        onlyHangFromLedgeIfPlayerIsNotMoving = originalOnlyHangFromLedgeIfPlayerIsNotMovingValue;

    // ---- kept off ledges for a while

    public void setClimbLedgeActionPausedState(bool state) => climbLedgeActionPaused = state;

    public void setClimbLedgeActionPausedStateWithDuration(float duration)
    {
        stopClimbLedgeActionPausedStateWithDurationCoroutine();
        pauseCoroutine = KeepOn(Wait.Seconds(duration), keepOffLedges);
    }

    void keepOffLedges(bool state)
    {
        climbLedgeActionPaused = state;
        avoidPlayerGrabLedge = state || zones.Exists(static zone => zone && zone.avoidPlayerGrabLedge);
    }

    public void stopClimbLedgeActionPausedStateWithDurationCoroutine() => LetGoOf(pauseCoroutine);
}
