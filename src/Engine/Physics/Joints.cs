namespace Engine;

/// <summary>Holds this object's body to another, or to the world.</summary>
public abstract class Joint : Component
{
    [SceneData] Body connectedBody;
    [SceneData] Vector3 anchor;

    public Body ConnectedBody { get => connectedBody; set { connectedBody = value; } }
    /// <summary>Local to this body.</summary>
    public Vector3 Anchor { get => anchor; set { anchor = value; } }
    /// <summary>Local to this body: the axis of the twist, or of a hinge.</summary>
    public Vector3 Axis = Vector3.UnitX;
    public bool EnableCollision;
    public bool EnablePreprocessing = true;

    internal void Connect() { }
}

/// <summary>A ball joint with limits, degrees: the joint of limbs.</summary>
public sealed class CharacterJoint : Joint
{
    public Vector3 SwingAxis = Vector3.UnitY;
    public float LowTwistLimit = -20;
    public float HighTwistLimit = 70;
    public float Swing1Limit = 40;
    public float Swing2Limit = 40;
    public bool EnableProjection;
}

/// <summary>A joint whose freedoms are set one by one: doors, plates, pistons.</summary>
public sealed class ConfigurableJoint : Joint
{
    public Vector3 SecondaryAxis = Vector3.UnitY;
    public JointMotion XMotion = JointMotion.Free, YMotion = JointMotion.Free, ZMotion = JointMotion.Free;
    public JointMotion AngularXMotion = JointMotion.Free, AngularYMotion = JointMotion.Free, AngularZMotion = JointMotion.Free;
    public float LinearLimit;
    public float LowAngularXLimit, HighAngularXLimit, AngularYLimit, AngularZLimit;
    public float Spring, Damper;
}

public enum JointMotion { Locked, Limited, Free }

/// <summary>A wheel on a suspension, pointing down from its object on a car's body.</summary>
public sealed class WheelCollider : Component
{
    public Vector3 Centre;
    public float Radius = 0.4f;
    public float SuspensionDistance = 0.3f;
    public float Spring = 35000, Damper = 4500;
    public float Mass = 20;
    public float ForwardGrip = 1, SidewaysGrip = 1;

    /// <summary>Degrees, positive to the right.</summary>
    public float SteerAngle;
    /// <summary>Newton metres.</summary>
    public float MotorTorque, BrakeTorque;

    public float Rpm { get; internal set; }
    public bool IsGrounded { get; internal set; }

    public bool GetGroundHit(out WheelHit hit) { hit = default; return false; }
    /// <summary>Where to draw the wheel.</summary>
    public void GetWorldPose(out Vector3 position, out Quaternion rotation) { position = Transform.Position; rotation = Transform.Rotation; }
}

public struct WheelHit
{
    public Collider Collider;
    public Vector3 Point, Normal, ForwardDirection, SidewaysDirection;
    public float Force, ForwardSlip, SidewaysSlip;
}
