/*
 * Keeps the vehicle's up in line with round or moving ground, and parents it to what carries it.
 * OnFrame calls checkParent, which judges the object below and sets recalculatingSurface; on later
 * frames that lets adhere run, as long as no search is on. adhere refreshes surfaceNormal, the
 * goal, and bendToSurface brings currentNormal, the body and the camera towards it. fatherDetected
 * is the present carrier, changed through addParent and removeParent.
 */
namespace Zelmar;

/// <summary>Driving all round a ball, and riding on what moves.</summary>
public partial class vehicleGravityControl
{
    /// <summary>These two hold also without the gravity power: it clings to round ground, and rides on moving ground.</summary>
    public bool circumnavigateCurrentSurfaceActive, checkSurfaceBelowOnRegularState;
    /// <summary>
    /// Seconds without ground before the carrier is let go, so that a short hop does not end the
    /// ride. It counts only while the vehicle does not cling.
    /// </summary>
    public float timeToSetNullParentOnAir = 0.5f;
    public float circumnavigateRotationSpeed = 10;
    public bool useLerpRotation;
    public float minAngleDifferenceToAdhereToSurface = 4;

    public bool checkSurfaceBelowLedge;
    public float surfaceBelowLedgeRaycastDistance = 3;
    public float belowLedgeRotationSpeed = 10;
    /// <summary>The second looks back under a ledge; the first turns it the way the vehicle goes.</summary>
    public Transform gravityAdherenceRaycastParent, surfaceBelowRaycastTransform;

    // ---- state

    public bool circumnavigableSurfaceFound, recalculatingSurface;
    /// <summary>
    /// While this is set and a point is given, up leads from that point to the vehicle, whatever
    /// the slope of the spot that was hit.
    /// </summary>
    public bool useCenterPointActive;
    public Transform currentCenterPoint;
    public SceneObject fatherDetected;

    SceneObject previousSurfaceBelowVehicle;
    /// <summary>
    /// The first is the goal that currentNormal moves to. The second is the goal at the last turn
    /// of the body; its starting zero lets the first pass turn the body at once.
    /// </summary>
    Vector3 surfaceNormal = Vector3.Up, previousNormalDetected;
    float lastTimeParentFound;

    bool followsSurface => circumnavigableSurfaceFound || fatherDetected;

    public void setUseCenterPointActiveState(bool state, Transform newCenterPoint)
    {
        useCenterPointActive = state;
        currentCenterPoint = newCenterPoint;
    }

    void adhere()
    {
        // On the ground the ray is a little longer than that of checkGround, so the same ground is
        // still found at the limit; in the air it reaches 10.
        var found = feel(centre, -currentNormal, OnGround ? settings.rayDistance + 0.05f : 10, out var hit);
        var rate = circumnavigateRotationSpeed;
        if (checkSurfaceBelowLedge && findBeyondLedge(out var beyond))
        {
            found = true;
            hit = beyond;
            rate = belowLedgeRotationSpeed;
        }

        // Losing the ground ends the ride but not the bending, which goes on to the last
        // surfaceNormal. A hit on something with a Body changes neither.
        if (!found) removeParent();
        else if (!hit.Body) takeNormalOf(hit);
        bendToSurface(rate * Time.Delta);
    }

    bool findBeyondLedge(out RaycastHit hit)
    {
        hit = default;
        if (!gravityAdherenceRaycastParent || !surfaceBelowRaycastTransform) return false;
        var (up, ray) = (Transform.Up, surfaceBelowRaycastTransform);
        // Yaws the parent by the angle from the vehicle's forward to its velocity, so the look
        // back goes under the edge it is moving over, also in reverse.
        gravityAdherenceRaycastParent.LocalEulerAngles = Vector3.Up * Maths.SignedAngle(Transform.Forward, mainRigidbody.Velocity, up);
        // There is a ledge only if a short ray from just above the vehicle's position finds
        // nothing; only then is the second ray cast.
        return !feel(Transform.Position + up * 0.1f, -up, 1, out _) &&
            feel(ray.Position, ray.Forward, surfaceBelowLedgeRaycastDistance, out hit);
    }

    void takeNormalOf(RaycastHit hit)
    {
        var surface = hit.Collider.SceneObject;
        var moves = surface.Tag == settings.tagForMovingObjects;
        // Ground with neither tag leaves the goal as it was.
        if (!moves && surface.Tag != settings.tagForCircumnavigate) return;
        // With the centre at (3, 4, 0) and the point at the origin, up becomes (0.6, 0.8, 0).
        surfaceNormal = useCenterPointActive && currentCenterPoint ? (centre - currentCenterPoint.Position).Normalized : hit.Normal;
        if (moves && !fatherDetected) addParent(surface);
    }

    /// <summary>Small changes are left to the springs: only larger ones turn the body.</summary>
    void bendToSurface(float share)
    {
        // The share is rate times delta: 10 × 0.02 moves it a fifth of the way. With Slerp and a
        // floor tilted by 10 degrees, currentNormal passes 2, 3.6 and 4.88, and only the third
        // exceeds the default 4 and turns the body.
        changeNormal(useLerpRotation ? Maths.Lerp(currentNormal, surfaceNormal, share) : Maths.Slerp(currentNormal, surfaceNormal, share));
        var turnsBody = previousNormalDetected == Vector3.Zero ||
            Maths.Angle(previousNormalDetected, useLerpRotation ? surfaceNormal : currentNormal) > minAngleDifferenceToAdhereToSurface;
        if (turnsBody)
        {
            previousNormalDetected = surfaceNormal;
            bend(Transform, share);
        }
        if (vehicleCamera && (turnsBody || !useLerpRotation)) bend(vehicleCamera, share);
    }

    void bend(Transform thing, float share)
    {
        var goal = standingOn(thing, currentNormal);
        thing.Rotation = useLerpRotation ? Maths.Lerp(thing.Rotation, goal, share) : Maths.Slerp(thing.Rotation, goal, share);
    }

    // ---- being carried

    void checkParent()
    {
        var below = currentObjectBelowVehicle;
        var clings = (gravityPowerActive || circumnavigateCurrentSurfaceActive) && !powerActivated;
        if (rotating && (!clings || !below)) circumnavigableSurfaceFound = false;
        // Forgetting it in the air makes rideOn take the carrier anew on landing, even if it is
        // the same one.
        if (!below) previousSurfaceBelowVehicle = null;

        if (clings)
        {
            // While clinging, a moment without ground keeps the carrier.
            if (!below) return;
            circumnavigableSurfaceFound = below.Tag == settings.tagForCircumnavigate;
            rideOn(below);
            // Has to follow rideOn, which may change fatherDetected and with it followsSurface.
            recalculatingSurface = followsSurface;
        }
        else if (checkSurfaceBelowOnRegularState && !gravityPowerActive && !(HUDManager && HUDManager.vehicleSetAsChildOfParent))
        {
            if (below) rideOn(below);
            else if (Time.Now > lastTimeParentFound + timeToSetNullParentOnAir) removeParent();
        }
    }

    void rideOn(SceneObject below)
    {
        if (below.Tag == settings.tagForMovingObjects)
        {
            // addParent runs only when the object below changes, not on each frame of the ride.
            if (below != previousSurfaceBelowVehicle) addParent(previousSurfaceBelowVehicle = below);
            lastTimeParentFound = Time.Now;
        }
        else if (fatherDetected && !below.Transform.IsBelow(fatherDetected.Transform))
        {
            // Reached on ground that does not belong to the carrier; an untagged part of the
            // carrier itself does not end the ride.
            previousSurfaceBelowVehicle = null;
            removeParent();
        }
    }

    public void addParent(SceneObject carrier)
    {
        var assigned = carrier.GetComponent<parentAssignedSystem>();
        // A part may name another object as its parent; that one is then the carrier, otherwise
        // the part itself.
        fatherDetected = assigned && assigned.getAssignedParent() ? assigned.getAssignedParent() : carrier;
        setFatherDetectedAsParent();
    }

    public void removeParent()
    {
        // Without a carrier of its own making it touches no parent, so one set elsewhere stays.
        if (fatherDetected) setNullParent();
        fatherDetected = null;
    }

    public void setFatherDetectedAsParent() => hangBelow(fatherDetected.Transform);
    public void setNullParent() => hangBelow(null);

    void hangBelow(Transform parent)
    {
        // The camera manager moves vehicle and camera together, so that both ride along.
        if (vehicleCameraManager) vehicleCameraManager.setVehicleAndCameraParent(parent);
        else Transform.SetParent(parent);
    }
}
