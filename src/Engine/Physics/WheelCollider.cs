namespace Engine;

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
