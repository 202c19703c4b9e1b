namespace Zelmar;

/// <summary>
/// A ball that rolls over whatever is climbed, pressed against it and steered by the climber's stick. It sorts its contacts into
/// ground, steep and climbable; those of one step are used up by the next.
/// </summary>
public class climbDetectionCollisionSystem : Component
{
    /// <summary>The share of the climbing acceleration that presses the ball onto the surface.</summary>
    const float grip = 0.9f;

    public float maxSpeed = 10;
    public float maxClimbSpeed = 4;
    public float maxBoostClimbSpeed = 4;
    public float maxAcceleration = 10;
    public float maxAirAcceleration = 1;
    public float maxClimbAcceleration = 40;

    // ---- degrees from the up axis

    public float maxGroundAngle = 25;
    public float maxStairsAngle = 50;
    public float maxClimbAngle = 140;

    /// <summary>Below this speed a ball that has just left the ground is drawn back to it, from that far.</summary>
    public float maxSnapSpeed = 100;
    public float probeDistance = 1;
    public LayerMask probeMask = -1;
    public LayerMask stairsMask = -1;
    public LayerMask climbMask = -1;

    // ---- what is seen of it

    public Transform sphereTransform;
    public float sphereRadius = 0.5f;
    /// <summary>Degrees for each metre rolled.</summary>
    public float sphereAlignSpeed = 45;
    public float sphereAirRotation = 0.5f;

    // ---- parts

    public freeClimbSystem mainFreeClimbSystem;
    public Body mainRigidbody;
    public Collider mainCollider;
    public Collider mainPlayerCollider;
    public Transform mainCameraTransform;

    // ---- state

    public bool climbDetectionActive;
    public bool anyOnGround;
    public int groundContactCount, steepContactCount, climbContactCount;
    public Vector3 contactNormal, lastClimbNormal;

    Vector3 upAxis = Vector3.Up;
    Vector3 velocity, steepNormal, climbNormal;
    int stepsSinceLastGrounded;
    /// <summary>What the ball touches, and how that moves below it.</summary>
    Body connectedBody, previousConnectedBody;
    Vector3 connectionVelocity, connectionWorldPosition, connectionLocalPosition;

    public bool isOnGround() => groundContactCount > 0;
    public bool isOnSteep() => steepContactCount > 0;
    public bool climbSurfaceDetected() => climbContactCount > 0;
    public Vector3 getMainRigidbodyVelocity() => mainRigidbody.Velocity;
    public Vector3 getMainRigidbodyPosition() => mainRigidbody.Position;
    public Vector3 getLastClimbNormal() => lastClimbNormal;
    public Vector3 getContactNormal() => contactNormal;
    public float getMinDot(int layer) => cosine(stairsMask.Has(layer) ? maxStairsAngle : maxGroundAngle);
    public void updateObjectPosition(Vector3 newPosition) => Transform.Position = newPosition;
    public void setNewParent(Transform newParent) => Transform.SetParent(newParent);

    static float cosine(float degrees) => MathF.Cos(degrees * Maths.Deg2Rad);

    /// <summary>Meanwhile the ball meets the walls in the character's place.</summary>
    public void enableOrDisableClimbDetection(bool state)
    {
        climbDetectionActive = mainCollider.Enabled = mainPlayerCollider.IsTrigger = state;
        mainRigidbody.IsKinematic = !state;
        mainRigidbody.Velocity = Vector3.Zero;
        clearState();
        groundContactCount = 1;
        if (!state) return;

        Physics.IgnoreCollision(mainCollider, mainPlayerCollider);
        var character = mainPlayerCollider.Transform;
        updateObjectPosition(character.Position - character.TransformDirection(mainFreeClimbSystem.climbDetectionCollisionPositionOffset));
    }

    // ---- contacts

    protected override void OnContactEnter(Contact contact) => EvaluateCollision(contact);
    protected override void OnContactStay(Contact contact) => EvaluateCollision(contact);

    public void EvaluateCollision(Contact contact)
    {
        var layer = contact.Collider.SceneObject.Layer;
        for (var i = 0; i < contact.Points.Count; i++)
        {
            var normal = contact.Points[i].Normal;
            var upDot = Vector3.Dot(upAxis, normal);
            if (upDot >= getMinDot(layer))
            {
                groundContactCount = groundContactCount + 1;
                contactNormal = contactNormal + normal;
                connectedBody = contact.Body;
                continue;
            }
            if (upDot > -0.01f)
            {
                (steepContactCount, steepNormal) = (steepContactCount + 1, steepNormal + normal);
                if (!isOnGround()) connectedBody = contact.Body;
            }
            if (!climbDetectionActive || upDot < cosine(maxClimbAngle) || !climbMask.Has(layer)) continue;
            (climbContactCount, climbNormal) = (climbContactCount + 1, climbNormal + normal);
            (lastClimbNormal, connectedBody) = (normal, contact.Body);
        }
    }

    bool isLevel(Vector3 normal) => Vector3.Dot(upAxis, normal) >= cosine(maxGroundAngle);

    bool checkClimbing()
    {
        if (!climbSurfaceDetected()) return false;
        // the walls of a crevasse add up to a floor that is not there
        contactNormal = climbContactCount > 1 && isLevel(climbNormal.Normalized) ? lastClimbNormal : climbNormal;
        groundContactCount = 1;
        return true;
    }

    bool snapToGround()
    {
        var speed = velocity.Length();
        if (stepsSinceLastGrounded > 1 || speed > maxSnapSpeed) return false;
        if (!Physics.Raycast(mainRigidbody.Position, -upAxis, out var ground, probeDistance, probeMask, hitTriggers: false)) return false;
        if (Vector3.Dot(upAxis, ground.Normal) < getMinDot(ground.Collider.SceneObject.Layer)) return false;

        groundContactCount = 1;
        contactNormal = ground.Normal;
        connectedBody = ground.Body;
        if (Vector3.Dot(velocity, ground.Normal) > 0) velocity = Maths.ProjectOnPlane(velocity, ground.Normal).Normalized * speed;
        return true;
    }

    /// <summary>Steep sides that form a valley carry the ball like ground.</summary>
    bool checkSteepContacts()
    {
        if (steepContactCount <= 1 || !isLevel(steepNormal.Normalized)) return false;
        contactNormal = steepNormal;
        groundContactCount = 1;
        steepContactCount = 0;
        return true;
    }

    // ---- every step

    protected override void OnPhysicsStep()
    {
        if (!climbDetectionActive) return;
        (anyOnGround, upAxis, velocity) = (isOnGround(), mainFreeClimbSystem.getCurrentNormal(), mainRigidbody.Velocity);
        stepsSinceLastGrounded++;
        var touches = checkClimbing() || isOnGround() || snapToGround() || checkSteepContacts();
        if (touches) stepsSinceLastGrounded = 0;
        contactNormal = touches ? contactNormal.Normalized : upAxis;
        if (connectedBody && (connectedBody.IsKinematic || connectedBody.Mass >= mainRigidbody.Mass)) updateConnectionState();

        adjustVelocity();
        mainRigidbody.Velocity = velocity + pull() * Time.Delta;
        if (sphereTransform) updateSphereState();

        mainFreeClimbSystem.updateClimbContactCount(climbContactCount);
        mainFreeClimbSystem.updateContactNormal(contactNormal);
        mainFreeClimbSystem.updateLastClimbNormal(lastClimbNormal);
        clearState();
    }

    void updateConnectionState()
    {
        if (connectedBody == previousConnectedBody)
            connectionVelocity = (connectedBody.Transform.TransformPoint(connectionLocalPosition) - connectionWorldPosition) / Time.Delta;
        connectionWorldPosition = mainRigidbody.Position;
        connectionLocalPosition = connectedBody.Transform.InverseTransformPoint(connectionWorldPosition);
    }

    void adjustVelocity()
    {
        var (climber, climbs) = (mainFreeClimbSystem, climbSurfaceDetected());
        var speed = !isOnGround() ? maxSpeed : climber.isTurboActive() ? maxBoostClimbSpeed : maxClimbSpeed;
        var acceleration = climbs ? maxClimbAcceleration : isOnGround() ? maxAcceleration : maxAirAcceleration;
        var xAxis = alongSurface(climbs ? Vector3.Cross(contactNormal, upAxis) : Maths.ProjectOnPlane(mainCameraTransform.Right, upAxis));
        var zAxis = alongSurface(climbs ? upAxis : Maths.ProjectOnPlane(mainCameraTransform.Forward, upAxis));

        var moveInput = Maths.ClampLength(new Vector2(climber.currentHorizontalMovement, climber.currentVerticalMovement), 1);
        var relative = velocity - connectionVelocity;
        var change = Maths.ClampLength(moveInput * speed - new Vector2(Vector3.Dot(relative, xAxis), Vector3.Dot(relative, zAxis)),
            acceleration * Time.Delta);
        velocity += (xAxis * change.X + zAxis * change.Y) * climber.getCurrentClimbTurboSpeed();
    }

    Vector3 alongSurface(Vector3 direction) => Maths.ProjectOnPlane(direction, contactNormal).Normalized;

    /// <summary>Weight, and the grip on the surface. A ball at rest does not roll off its slope.</summary>
    Vector3 pull()
    {
        var pressure = -contactNormal * (maxClimbAcceleration * grip);
        if (climbSurfaceDetected()) return pressure;
        if (!isOnGround()) return -upAxis;
        return velocity.LengthSquared() < 0.01f ? Maths.Project(-upAxis, contactNormal) : pressure - upAxis;
    }

    void clearState()
    {
        groundContactCount = steepContactCount = climbContactCount = 0;
        contactNormal = climbNormal = steepNormal = connectionVelocity = Vector3.Zero;
        (previousConnectedBody, connectedBody) = (connectedBody, null);
    }

    // ---- rolling

    void updateSphereState()
    {
        var normal = !isOnGround() && isOnSteep() ? steepNormal.Normalized : contactNormal;
        var way = Maths.ProjectOnPlane((mainRigidbody.Velocity - connectionVelocity) * Time.Delta, normal);
        var rotation = sphereTransform.LocalRotation;
        if (connectedBody && connectedBody == previousConnectedBody)
            rotation = Quaternion.Euler(connectedBody.AngularVelocity * (Maths.Rad2Deg * Time.Delta)) * rotation;

        var distance = way.Length();
        if (distance >= 0.001f)
        {
            var axis = Vector3.Cross(normal, way).Normalized;
            var share = isOnGround() || isOnSteep() ? 1 : sphereAirRotation;
            rotation = Maths.AngleAxis(share * Maths.Divide(distance, sphereRadius) * Maths.Rad2Deg, axis) * rotation;
            if (sphereAlignSpeed > 0) rotation = alignSphereRotation(axis, rotation, distance);
        }
        sphereTransform.LocalRotation = rotation;
    }

    Quaternion alignSphereRotation(Vector3 axis, Quaternion rotation, float distance) =>
        Maths.RotateTowards(rotation, Maths.FromTo(sphereTransform.Up, axis) * rotation, sphereAlignSpeed * distance);
}
