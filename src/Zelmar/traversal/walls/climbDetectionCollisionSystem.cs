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

    readonly rollingContacts contacts = new();
    Vector3 velocity;
    int stepsSinceLastGrounded;

    rollingContacts.limits limits => new()
    {
        maxGroundAngle = maxGroundAngle,
        maxStairsAngle = maxStairsAngle,
        maxClimbAngle = maxClimbAngle,
        stairsMask = stairsMask,
        climbMask = climbMask,
        maxSnapSpeed = maxSnapSpeed,
        probeDistance = probeDistance,
        probeMask = probeMask,
    };

    public bool isOnGround() => contacts.isOnGround;
    public bool isOnSteep() => contacts.isOnSteep;
    public bool climbSurfaceDetected() => contacts.isOnWall;
    public Vector3 lastClimbNormal => contacts.lastClimbNormal;
    public Vector3 getMainRigidbodyVelocity() => mainRigidbody.Velocity;
    public Vector3 getMainRigidbodyPosition() => mainRigidbody.Position;
    public Vector3 getLastClimbNormal() => contacts.lastClimbNormal;
    public Vector3 getContactNormal() => contacts.contactNormal;
    public float getMinDot(int layer) => limits.getMinDot(layer);
    public void updateObjectPosition(Vector3 newPosition) => Transform.Position = newPosition;
    public void setNewParent(Transform newParent) => Transform.SetParent(newParent);

    /// <summary>Meanwhile the ball meets the walls in the character's place.</summary>
    public void enableOrDisableClimbDetection(bool state)
    {
        climbDetectionActive = mainCollider.Enabled = mainPlayerCollider.IsTrigger = state;
        mainRigidbody.IsKinematic = !state;
        mainRigidbody.Velocity = Vector3.Zero;
        contacts.clear();
        contacts.groundContactCount = 1;
        if (!state) return;

        Physics.IgnoreCollision(mainCollider, mainPlayerCollider);
        var character = mainPlayerCollider.Transform;
        updateObjectPosition(character.Position - character.TransformDirection(mainFreeClimbSystem.climbDetectionCollisionPositionOffset));
    }

    // ---- contacts

    protected override void OnContactEnter(Contact contact) => EvaluateCollision(contact);
    protected override void OnContactStay(Contact contact) => EvaluateCollision(contact);

    public void EvaluateCollision(Contact contact) => contacts.evaluate(contact, climbDetectionActive, limits);

    // ---- every step

    protected override void OnPhysicsStep()
    {
        if (!climbDetectionActive) return;
        anyOnGround = isOnGround();
        contacts.upAxis = mainFreeClimbSystem.getCurrentNormal();
        velocity = mainRigidbody.Velocity;
        stepsSinceLastGrounded++;
        var touches = contacts.takeWall(limits) || isOnGround() || snapToGround() || contacts.takeValley(limits);
        if (touches) stepsSinceLastGrounded = 0;
        contacts.contactNormal = touches ? contacts.contactNormal.Normalized : contacts.upAxis;
        contacts.followConnection(mainRigidbody);

        adjustVelocity();
        mainRigidbody.Velocity = velocity + pull() * Time.Delta;
        if (sphereTransform) updateSphereState();

        mainFreeClimbSystem.updateClimbContactCount(contacts.climbContactCount);
        mainFreeClimbSystem.updateContactNormal(contacts.contactNormal);
        mainFreeClimbSystem.updateLastClimbNormal(contacts.lastClimbNormal);
        contacts.clear();
    }

    bool snapToGround() => stepsSinceLastGrounded <= 1 && contacts.snapToGround(mainRigidbody.Position, ref velocity, limits);

    void adjustVelocity()
    {
        var (climber, climbs, up) = (mainFreeClimbSystem, climbSurfaceDetected(), contacts.upAxis);
        var speed = !isOnGround() ? maxSpeed : climber.isTurboActive() ? maxBoostClimbSpeed : maxClimbSpeed;
        var acceleration = climbs ? maxClimbAcceleration : isOnGround() ? maxAcceleration : maxAirAcceleration;
        var xAxis = contacts.alongSurface(climbs ? Vector3.Cross(contacts.contactNormal, up)
            : Maths.ProjectOnPlane(mainCameraTransform.Right, up));
        var zAxis = contacts.alongSurface(climbs ? up : Maths.ProjectOnPlane(mainCameraTransform.Forward, up));

        var moveInput = Maths.ClampLength(new Vector2(climber.currentHorizontalMovement, climber.currentVerticalMovement), 1);
        var relative = velocity - contacts.connectionVelocity;
        var change = Maths.ClampLength(moveInput * speed - new Vector2(Vector3.Dot(relative, xAxis), Vector3.Dot(relative, zAxis)),
            acceleration * Time.Delta);
        velocity += (xAxis * change.X + zAxis * change.Y) * climber.getCurrentClimbTurboSpeed();
    }

    /// <summary>Weight, and the grip on the surface. A ball at rest does not roll off its slope.</summary>
    Vector3 pull()
    {
        var (up, pressure) = (contacts.upAxis, -contacts.contactNormal * (maxClimbAcceleration * grip));
        if (climbSurfaceDetected()) return pressure;
        if (!isOnGround()) return -up;
        return velocity.LengthSquared() < 0.01f ? Maths.Project(-up, contacts.contactNormal) : pressure - up;
    }

    void updateSphereState()
    {
        var carrier = contacts.connectedBody && contacts.connectedBody == contacts.previousConnectedBody ? contacts.connectedBody : null;
        rollingContacts.roll(sphereTransform, (mainRigidbody.Velocity - contacts.connectionVelocity) * Time.Delta,
            !isOnGround() && isOnSteep() ? contacts.steepNormal.Normalized : contacts.contactNormal,
            isOnGround() || isOnSteep() ? 1 : sphereAirRotation, sphereRadius, sphereAlignSpeed, carrier);
    }
}
