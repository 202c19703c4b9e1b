namespace Zelmar;

/// <summary>Following a probe that rolls over the surface: for rocks and other shapes on which rays would lose their way.</summary>
public partial class freeClimbSystem
{
    /// <summary>Seconds: from the start until contacts count, and without one until the climb ends.</summary>
    const float contactGrace = 0.5f, contactLoss = 1.2f;

    public bool useRaycastDetectionToClimb = true;
    public climbDetectionCollisionSystem mainClimbDetectionCollisionSystem;
    /// <summary>From the probe to the feet, as the body sees it.</summary>
    public Vector3 climbDetectionCollisionPositionOffset;
    public bool updateRigidbodyPositionSmoothlyOnDetectionCollision = true;
    /// <summary>So long the body is drawn to the surface by a ray, before the probe leads.</summary>
    public float minDelayToAdjustDetectionCollision = 1;

    // ---- state

    public bool adjustingPlayerToSurfaceCollisionDetection;
    public int climbContactCount;
    public Vector3 contactNormal, lastClimbNormal;

    float lastTimeCollisionDetectionWithSurfaceNotFound;

    bool usesProbe => !useRaycastDetectionToClimb && mainClimbDetectionCollisionSystem;
    Vector3 fromProbe => playerTransform.TransformDirection(climbDetectionCollisionPositionOffset);
    Vector3 probePosition => mainClimbDetectionCollisionSystem.getMainRigidbodyPosition();

    void switchProbe(bool state)
    {
        adjustingPlayerToSurfaceCollisionDetection = state;
        lastTimeCollisionDetectionWithSurfaceNotFound = 0;
        mainClimbDetectionCollisionSystem.enableOrDisableClimbDetection(state);
    }

    /// <summary>False when the climb has ended.</summary>
    public bool updateCollisionDetectionState(Vector3 rayDirection, float seconds)
    {
        if (!chooseMovement()) return false;
        if (adjustingPlayerToSurfaceCollisionDetection) settleOnSurface(rayDirection, seconds);
        else if (updateRigidbodyPositionSmoothlyOnDetectionCollision) pullTo(probePosition + fromProbe, pullRate, seconds);
        else mainRigidbody.Position = probePosition + fromProbe;
        setVelocity(movementInputPressed ? mainRigidbody.Velocity : Vector3.Zero);

        if (cast(probePosition, -lastClimbNormal, 3, out var surface) || cast(probePosition, rayDirection, 3, out surface))
            turnTo(-surface.Normal, seconds);

        if (adjustingPlayerToSurfaceCollisionDetection || Time.Now <= lastTimeClimbActive + contactGrace) return true;
        if (lasts(climbContactCount < 1, ref lastTimeCollisionDetectionWithSurfaceNotFound, contactLoss)) endWithoutContact();
        return climbActive;
    }

    /// <summary>Ends when the body has arrived, or has had twice its time to.</summary>
    void settleOnSurface(Vector3 forward, float seconds)
    {
        var target = cast(chest, forward, 2, out var surface) ? placeAt(surface) : mainRigidbody.Position;
        pullTo(target, currentClimbMovementSpeed, seconds);
        var wait = minDelayToAdjustDetectionCollision * (Vector3.Distance(mainRigidbody.Position, target) <= 0.01f ? 1 : 2);
        adjustingPlayerToSurfaceCollisionDetection = Time.Now <= lastTimeClimbActive + wait;
        mainClimbDetectionCollisionSystem.updateObjectPosition(mainRigidbody.Position - fromProbe);
    }

    void endWithoutContact()
    {
        var touched = contactNormal != Vector3.Zero ? contactNormal : mainClimbDetectionCollisionSystem.lastClimbNormal;
        if (isGentle(Maths.Angle(getCurrentNormal(), touched)) || cast(probePosition, -getCurrentNormal(), 1)) walkOntoSurface();
        else stopClimbAndDetectState();
    }

    // ---- told by the probe

    public void updateClimbContactCount(int newValue) => climbContactCount = newValue;
    public void updateContactNormal(Vector3 newValue) => contactNormal = newValue;
    public void updateLastClimbNormal(Vector3 newValue) => lastClimbNormal = newValue;
}
