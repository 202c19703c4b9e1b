namespace Game.Content;

/// <summary>Keeps a jet easy to fly: it banks into its turns, and comes back level when the stick is let go.</summary>
public sealed class Gyro : Component
{
    const float Bank = 48, Steepest = 62;
    /// <summary>Turns a second, each second, for each radian that is missing.</summary>
    const float RollStrength = 9, PitchStrength = 2.6f;

    public airCraftController Jet;

    protected override void OnPhysicsStep()
    {
        if (!Jet || !Jet.enginesOn || !Jet.driving) return;
        var (nose, level) = (Transform.Forward, Maths.ProjectOnPlane(Transform.Forward, Vector3.Up));
        var climb = MathF.Asin(Maths.Clamp(nose.Y, -1, 1)) * Maths.Rad2Deg;
        var turn = Vector3.Zero;
        // straight up or down there is no level to roll to
        if (Jet.rollDirection == 0 && level.Length() > 0.2f)
        {
            var wanted = Vector3.Transform(Vector3.Up, Maths.AngleAxis(-Bank * Jet.yawInput, nose));
            turn += nose * (Maths.SignedAngle(Transform.Up, wanted, nose) * Maths.Deg2Rad * RollStrength);
        }
        var tooSteep = MathF.Abs(climb) > Steepest && Jet.rollDirection == 0;
        if (Jet.pitchInput == 0 || tooSteep) turn += Vector3.Cross(nose, level.Normalized) * PitchStrength;
        Jet.mainRigidbody.AddTorque(turn, ForceMode.Acceleration);
    }
}
