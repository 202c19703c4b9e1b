namespace Game.Humanoid;

/// <summary>
/// A way of walking or running. Its cycle is tied to the ground: a foot that is down moves back exactly as fast as
/// the body moves on. The right foot is under the body at a quarter of the cycle, the left one at three quarters,
/// in every gait, so that gaits blend in step.
/// </summary>
public sealed record Gait(string Name, float Speed, float Seconds)
{
    /// <summary>Where it goes: 0 forward, 90 to the right.</summary>
    public float Direction;

    /// <summary>Share of the cycle that a foot is on the ground.</summary>
    public float Contact = 0.6f;

    /// <summary>How far feet land before the hips' place rather than behind, and how far apart they tread.</summary>
    public float Ahead = -0.05f, Apart = -0.03f;

    /// <summary>How high the swinging foot comes, and how early in its swing (below 1).</summary>
    public float Lift = 0.05f, LiftEarly = 1;

    /// <summary>How much a swinging leg goes with the body rather than from one footprint to the next.</summary>
    public float Swung;

    /// <summary>The sole's pitch when it lands, when it leaves, and at its steepest in the air.</summary>
    public float Land = -18, Leave = 48, Trail = 55;

    /// <summary>Hips: height, rise and fall (positive: highest over the standing foot), sway, twist, tilt, lean forward.</summary>
    public float Height = -0.01f, Rise = 0.012f, Sway = 0.018f, Twist = 6, Tilt = 3, Lean = 3;

    /// <summary>Spine bent forward in addition, and twisted against the hips.</summary>
    public float Bow = 1, Counter = 12;

    /// <summary>Arms: how far they swing, where they hang in the middle, out, elbow and how much it works.</summary>
    public float ArmSwing = 24, ArmMiddle = 2, ArmOut = 7, Elbow = 24, ElbowWork = 12, Fist = 0.15f;

    /// <summary>How far the hips turn towards a sideways way, while the chest keeps facing forward.</summary>
    public float Follow = 0.5f;

    /// <summary>Degrees that the body turns in one cycle, and leans into the curve.</summary>
    public float Arc, Bank;

    public AnimationClip Record() => Recorder.Record(Name, Seconds, true, At);

    BodyPose At(float phase)
    {
        // Backward ways are gone backwards, with the hips turned as for their opposite.
        var backward = MathF.Abs(Direction) > 100;
        var way = MathF.IEEERemainder(backward ? Direction + 180 : Direction, 360);
        var hipsYaw = way * Follow;
        var right = Wave(phase, 0.25f);

        var pose = new BodyPose { Heading = Arc * phase };
        pose.Travel = Travelled(phase);
        pose.Hips = Around(hipsYaw, new Vector3(Sway * right, Height + Rise * MathF.Cos(4 * MathF.PI * (phase - 0.25f)), 0));

        // The right leg is furthest forward as the cycle begins.
        var stride = Wave(phase, backward ? 0.5f : 0);
        // The lean is the chest's, whichever way the hips are turned.
        var lean = Around(-hipsYaw, new(backward ? Lean * 0.3f : Lean, 0, 0));
        pose.HipsTurn = new(lean.X, hipsYaw - Twist * stride, lean.Z - Tilt * right - Bank);
        pose.Spine = new(Bow, -hipsYaw * 0.9f + Counter * stride, Tilt * 1.2f * right + Bank * 0.3f);
        pose.Head = new(-(Bow + Lean) * 0.8f, -(Counter - Twist) * stride - hipsYaw * 0.1f, Bank * 0.5f);
        pose.RightLeg = Leg(phase, 0.25f, hipsYaw, 1, backward);
        pose.LeftLeg = Leg(phase, 0.75f, hipsYaw, -1, backward);
        var arms = phase - (backward ? 0.53f : 0.03f);
        pose.Right = Arm(-Wave(arms, 0), -Wave(arms, 0.07f));
        pose.Left = Arm(Wave(arms, 0), Wave(arms, 0.07f));
        return pose;
    }

    Vector3 Travelled(float phase)
    {
        var distance = Speed * Seconds * phase;
        if (Arc == 0) return Around(Direction, new(0, 0, distance));
        // Along an arc.
        var angle = Arc * phase * MathF.PI / 180;
        var radius = Speed * Seconds / (Arc * MathF.PI / 180);
        return Around(Direction, new(radius * (1 - MathF.Cos(angle)), 0, radius * MathF.Sin(angle)));
    }

    /// <summary>The forearm follows the upper arm, and the hand follows both.</summary>
    BodyPose.Arm Arm(float forward, float late) => new()
    {
        Swing = ArmMiddle + ArmSwing * forward,
        Out = ArmOut,
        Twist = 8 + 10 * MathF.Max(0, forward) * (Elbow / 90),
        Elbow = Elbow + ElbowWork * late,
        Turn = 30,
        Wrist = 6 - 7 * late,
        Fist = Fist,
        Reach = 4 * forward
    };

    BodyPose.Leg Leg(float phase, float under, float hipsYaw, float side, bool backward)
    {
        // 0 when the foot lands; it is down until the share of contact is over.
        var step = Fraction(phase - under + Contact / 2);
        var middle = phase - step + Contact / 2;

        // It stands where the body passes over it half-way, and swings on to where that will be next.
        var (place, yaw) = Plant(middle);
        float lift = 0;
        if (step > Contact)
        {
            var swing = (step - Contact) / (1 - Contact);
            var (next, nextYaw) = Plant(middle + 1);
            // It is off the ground before it goes forward, and has arrived before it comes down.
            var way = swing * swing * swing * (swing * (swing * 6 - 15) + 10);
            // At speed it is swung by the body as well, or it would reach out too early.
            var swung = Vector3.Lerp(Seen(place, middle + Contact / 2), Seen(next, middle + 1 - Contact / 2),
                swing * swing * (3 - 2 * swing));
            place = Vector3.Lerp(Vector3.Lerp(place, next, way), Travelled(phase) + Around(Arc * phase, swung), Swung);
            yaw = float.Lerp(yaw, nextYaw, way);
            lift = Lift * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(swing, LiftEarly)), Swung > 0 ? 1 : 1.25f);
        }

        var air = 1 - Contact;
        var pitch = backward
            ? Through(step, [0, Contact * 0.3f, Contact * 0.75f, Contact, Contact + air * 0.5f, 1],
            [Leave * 0.6f, 0, 0, Land * 0.5f, 12, Leave * 0.6f])
            : Through(step, [0, Contact * 0.18f, Contact * 0.5f, Contact, Contact + air * 0.3f, Contact + air * 0.8f, 1],
                [Land, 0, 0, Leave, Trail, Land * 0.8f, Land]);
        return new BodyPose.Leg { Foot = new(side * place.X - 0.095f, lift, place.Z), Pitch = pitch, Yaw = side * (hipsYaw + yaw) + 5 };

        Vector3 Seen(Vector3 ground, float at) => Around(-Arc * at, ground - Travelled(at));

        (Vector3 place, float yaw) Plant(float at)
        {
            var ahead = Ahead * MathF.Cos(Direction * MathF.PI / 180);
            var lane = Around(hipsYaw, new(side * (0.095f + Apart), 0, 0)) + Around(Direction, new(0, 0, ahead));
            return (Travelled(at) + Around(Arc * at, lane), Arc * at);
        }
    }

    static float Through(float at, ReadOnlySpan<float> times, ReadOnlySpan<float> values) => Smooth.Through(times, values, at, loops: true);

    static float Wave(float phase, float top) => MathF.Cos(2 * MathF.PI * (phase - top));
    static float Fraction(float value) => value - MathF.Floor(value);

    static Vector3 Around(float yaw, Vector3 v) => Maths.Yawed(v, yaw);
}
