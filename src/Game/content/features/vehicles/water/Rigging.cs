using Game.City;

namespace Game.Content;

/// <summary>Keel and sail of a boat: it makes way along its keel, heels over in the wind, and shows how full the sail is.</summary>
public sealed class Rigging : Component
{
    public const float Furled = 0.04f;
    /// <summary>How fast the keel ends a drift sideways, and what it makes of the wind's push from the side.</summary>
    const float Grip = 5, Headway = 1.5f;
    const float HeelDegrees = 16, HoistSpeed = 1.4f;

    /// <summary>From its middle to where bow and stern feel for the ground, and how far below them.</summary>
    const float Ends = 2.8f, Feeler = 0.2f;
    /// <summary>How hard the waves push it off, and up to what speed.</summary>
    const float Push = 8, PushedSpeed = 2.5f;
    /// <summary>Seconds until its skipper learns why it stands, and until he is told again.</summary>
    const float Patience = 2, Pause = 10;

    public boatController Boat;
    public Transform Cloth;

    float becalmed;

    /// <summary>From motor to sail, or back.</summary>
    public void Switch()
    {
        if (!Boat.driving) return;
        Boat.inputToggleWindCheckState();
        Boat.setSailActiveState(Boat.checkWindState);
    }

    protected override void OnPhysicsStep()
    {
        if (!Boat) return;
        if (IsAground(Ends) || IsAground(-Ends)) PushOff();
        if (!Boat.anyOnGround) return;
        var body = Boat.mainRigidbody;
        var drift = Vector3.Dot(body.Velocity, Transform.Right) * Maths.Clamp01(Grip * Time.Delta);
        if (MathF.Abs(drift) > 0.0001f) body.AddForce(Transform.Right * -drift, ForceMode.VelocityChange);
        if (Boat.checkWindState && Boat.driving) body.AddForce(Transform.Forward * (MathF.Abs(PushFromTheSide) * Headway));
    }

    /// <summary>To the right.</summary>
    float PushFromTheSide => Vector3.Dot(Boat.totalForceToApply, Transform.Right);

    bool IsAground(float ahead) => Physics.Raycast(Transform.TransformPoint(new(0, 0.8f, ahead)), -Transform.Up, 0.8f + Feeler,
        Masks.Scenery, hitTriggers: false);

    /// <summary>The wind would hold it on a slipway for good.</summary>
    void PushOff()
    {
        var (body, seawards) = (Boat.mainRigidbody, -Vector3.UnitZ);
        if (Vector3.Dot(body.Velocity, seawards) < PushedSpeed) body.AddForce(seawards * Push, ForceMode.Acceleration);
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
        SayWhyItStands(hoisted);
        Cloth.LocalScale = Cloth.LocalScale with
        {
            Y =
            Maths.MoveTowards(Cloth.LocalScale.Y, hoisted ? 1 : Furled, HoistSpeed * Time.Delta)
        };
        Heel(hoisted);
    }

    void SayWhyItStands(bool underSail)
    {
        var isHeadedOff = underSail && Boat.mainRigidbody.Velocity.Length() < 1 &&
            Boat.boatAngleWithWind > Boat.maxAngleToReduceSpeedOnIncorrectWindDirection;
        becalmed = isHeadedOff ? becalmed + Time.Delta : 0;
        if (becalmed < Patience) return;
        becalmed = Patience - Pause;
        Messages.Show(Boat.mainIKDrivingSystem.getcurrentDriver().GetComponent<playerComponentsManager>(),
            "The wind is ahead: turn the boat across it");
    }

    /// <summary>Away from the wind, and a little out of a bend.</summary>
    void Heel(bool underSail)
    {
        var push = underSail ? PushFromTheSide / (Boat.mainRigidbody.Mass * 2.5f) : 0;
        var lean = Maths.Clamp(push, -1, 1) * -HeelDegrees + Boat.totalRotationToApply * 5;
        var hull = Boat.vehicleParts.chassis.Transform;
        hull.LocalRotation = Maths.Slerp(hull.LocalRotation, Quaternion.Euler(0, 0, lean), 2 * Time.Delta);
    }
}
