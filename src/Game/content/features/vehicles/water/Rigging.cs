using Game.City;

namespace Game.Content;

/// <summary>Keel and sail of a boat: it makes way along its keel, heels over in the wind, and shows how full the sail is.</summary>
public sealed class Rigging : Component
{
    public const float Furled = 0.04f;
    /// <summary>How fast the keel ends a drift sideways, and the share of it that becomes headway.</summary>
    const float Grip = 5, Headway = 0.8f;
    const float HeelDegrees = 16, HoistSpeed = 1.4f;

    /// <summary>Metres above the sea at which a boat is aground.</summary>
    const float Aground = 0.2f;
    /// <summary>How hard the waves push it off, and up to what speed.</summary>
    const float Push = 4, PushedSpeed = 2.5f;

    public boatController Boat;
    public Transform Cloth;

    Vector3 lastAfloat;

    /// <summary>From motor to sail, or back.</summary>
    public void Switch()
    {
        if (!Boat.driving) return;
        Boat.inputToggleWindCheckState();
        Boat.setSailActiveState(Boat.checkWindState);
    }

    protected override void OnStart() => lastAfloat = Transform.Position;

    protected override void OnPhysicsStep()
    {
        if (!Boat) return;
        if (Transform.Position.Y > CityPlan.SeaLevel + Aground) PushOff();
        else lastAfloat = Transform.Position;
        if (!Boat.anyOnGround) return;
        var body = Boat.mainRigidbody;
        var drift = Vector3.Dot(body.Velocity, Transform.Right) * Maths.Clamp01(Grip * Time.Delta);
        if (MathF.Abs(drift) < 0.0001f) return;
        var headway = Boat.checkWindState && Boat.driving ? MathF.Abs(drift) * Headway : 0;
        body.AddForce(Transform.Forward * headway - Transform.Right * drift, ForceMode.VelocityChange);
    }

    /// <summary>Neither sail nor motor gets it off the steps by the quay.</summary>
    void PushOff()
    {
        var (body, way) = (Boat.mainRigidbody, (lastAfloat - Transform.Position) with { Y = 0 });
        way = way.LengthSquared() > 0.01f ? Vector3.Normalize(way) : -Vector3.UnitZ;
        if (Vector3.Dot(body.Velocity, way) < PushedSpeed) body.AddForce(way * Push, ForceMode.Acceleration);
    }

    protected override void OnFrame()
    {
        if (!Boat) return;
        // whoever comes next finds the motor
        if (!Boat.driving && Boat.checkWindState)
        {
            Boat.setWindCheckState(false);
            Boat.setSailActiveState(false);
        }
        var hoisted = Boat.checkWindState && Boat.sailActive;
        Cloth.LocalScale = Cloth.LocalScale with
        {
            Y =
            Maths.MoveTowards(Cloth.LocalScale.Y, hoisted ? 1 : Furled, HoistSpeed * Time.Delta)
        };
        Heel(hoisted);
    }

    /// <summary>Away from the wind, and a little out of a bend.</summary>
    void Heel(bool underSail)
    {
        var push = underSail ? Vector3.Dot(Boat.totalForceToApply, Transform.Right) / (Boat.mainRigidbody.Mass * 2.5f) : 0;
        var lean = Maths.Clamp(push, -1, 1) * -HeelDegrees + Boat.totalRotationToApply * 5;
        var hull = Boat.vehicleParts.chassis.Transform;
        hull.LocalRotation = Maths.Slerp(hull.LocalRotation, Quaternion.Euler(0, 0, lean), 2 * Time.Delta);
    }
}
