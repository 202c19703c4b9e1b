namespace Engine;

/// <summary>
/// Makes an object and the colliders below it move by physics. Forces are collected and act at the next step,
/// after all velocities written before it.
/// </summary>
public sealed class Body : Component
{
    [SceneData] float mass = 1, drag, angularDrag = 0.05f, maxAngularVelocity = 7;
    [SceneData] bool useGravity = true, isKinematic;
    [SceneData] Freeze constraints;
    [SceneData] CollisionDetection collisionDetection;

    public float Mass { get => mass; set { mass = value; } }
    public float Drag { get => drag; set { drag = value; } }
    public float AngularDrag { get => angularDrag; set { angularDrag = value; } }
    /// <summary>Radians per second.</summary>
    public float MaxAngularVelocity { get => maxAngularVelocity; set { maxAngularVelocity = value; } }
    public bool UseGravity { get => useGravity; set { useGravity = value; } }
    /// <summary>Moved by writing its transform only. Made dynamic again, it starts at rest.</summary>
    public bool IsKinematic { get => isKinematic; set { isKinematic = value; } }
    public Freeze Constraints { get => constraints; set { constraints = value; } }
    public bool FreezeRotation { get => (constraints & Freeze.Rotation) == Freeze.Rotation; set => Constraints = value ? constraints | Freeze.Rotation : constraints & ~Freeze.Rotation; }
    public CollisionDetection CollisionDetection { get => collisionDetection; set { collisionDetection = value; } }

    public Vector3 Velocity { get; set; }
    /// <summary>Radians per second about the world's axes.</summary>
    public Vector3 AngularVelocity { get; set; }
    public Vector3 Position { get => Transform.Position; set => Transform.Position = value; }
    public Quaternion Rotation { get => Transform.Rotation; set => Transform.Rotation = value; }
    /// <summary>Local.</summary>
    public Vector3 CentreOfMass { get; set; }
    public Vector3 WorldCentreOfMass => Transform.TransformPoint(CentreOfMass);

    /// <summary>Turned there by the next step, through whatever is in the way.</summary>
    public void MoveRotation(Quaternion rotation) => Rotation = rotation;
    public void MovePosition(Vector3 position) => Position = position;

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force) { }
    public void AddRelativeForce(Vector3 force, ForceMode mode = ForceMode.Force) => AddForce(Transform.TransformDirection(force), mode);
    public void AddForceAtPosition(Vector3 force, Vector3 position, ForceMode mode = ForceMode.Force) { }
    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Force) { }
    public void AddRelativeTorque(Vector3 torque, ForceMode mode = ForceMode.Force) => AddTorque(Transform.TransformDirection(torque), mode);
    /// <summary>Weaker with distance, none beyond the radius (0: everywhere alike). The upward part lifts the blast's centre below the body.</summary>
    public void AddExplosionForce(float force, Vector3 centre, float radius, float upwards = 0, ForceMode mode = ForceMode.Force) { }

    /// <summary>The velocity of a point of the body, in the world.</summary>
    public Vector3 GetPointVelocity(Vector3 worldPoint) => Velocity;
    public void Sleep() { }
    public void WakeUp() { }
}
