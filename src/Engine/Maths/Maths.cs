namespace Engine;

/// <summary>
/// Helpers for numbers, vectors and rotations, in degrees. Whatever comes in, what comes out is a number:
/// a zero vector stays zero, a blend over no distance is at its end.
/// </summary>
public static partial class Maths
{
    public const float Deg2Rad = MathF.PI / 180;
    public const float Rad2Deg = 180 / MathF.PI;
    /// <summary>Vectors closer than this, squared, count as equal.</summary>
    public const float EqualSquared = 1e-10f;

    // ---- numbers

    /// <summary>Between two limits, which may come from settings: crossed ones are no fault, the upper one holds then.</summary>
    public static float Clamp(float value, float least, float most) => value > least ? value < most ? value : most : least;
    /// <summary>0 for what is not a number.</summary>
    public static float Clamp01(float value) => value > 0 ? MathF.Min(value, 1) : 0;
    /// <summary>The factor is held between 0 and 1.</summary>
    public static float Lerp(float from, float to, float factor) => factor >= 1 ? to : from + (to - from) * Clamp01(factor);
    public static float LerpUnclamped(float from, float to, float factor) => from + (to - from) * factor;
    /// <summary>Where a value lies between two others, 0 to 1.</summary>
    public static float InverseLerp(float from, float to, float value) => from == to ? 0 : Clamp01((value - from) / (to - from));
    /// <summary>The same way from 0 to 1, but with a soft start and a soft end.</summary>
    public static float Ease(float share)
    {
        share = Clamp01(share);
        return share * share * (3 - 2 * share);
    }

    /// <summary>By at most that step, landing exactly on the target.</summary>
    public static float MoveTowards(float from, float to, float step) =>
        MathF.Abs(to - from) <= step ? to : from + (to > from ? step : -step);
    /// <summary>1 for 0.</summary>
    public static float Sign(float value) => value >= 0 ? 1 : -1;
    /// <summary>Wrapped into 0 to length.</summary>
    public static float Repeat(float value, float length) =>
        length <= 0 ? 0 : Math.Clamp(value - MathF.Floor(value / length) * length, 0, length);
    /// <summary>Up from 0 to length and back again.</summary>
    public static float PingPong(float value, float length) => length - MathF.Abs(Repeat(value, length * 2) - length);
    public static bool Approximately(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    /// <summary>A division that gives 0 where there is nothing to divide by.</summary>
    public static float Divide(float a, float b) => b == 0 ? 0 : a / b;

    // ---- angles

    /// <summary>The shorter way from one angle to another, -180 to 180.</summary>
    public static float DeltaAngle(float from, float to)
    {
        var delta = Repeat(to - from, 360);
        return delta > 180 ? delta - 360 : delta;
    }

    public static float LerpAngle(float from, float to, float factor) => from + DeltaAngle(from, to) * Clamp01(factor);
    public static float MoveTowardsAngle(float from, float to, float step) => MoveTowards(from, from + DeltaAngle(from, to), step);

    // ---- vectors

    public static Vector3 Lerp(Vector3 from, Vector3 to, float factor) => Vector3.Lerp(from, to, Clamp01(factor));
    public static Vector2 Lerp(Vector2 from, Vector2 to, float factor) => Vector2.Lerp(from, to, Clamp01(factor));

    /// <summary>Turns the direction and blends the length.</summary>
    public static Vector3 Slerp(Vector3 from, Vector3 to, float factor)
    {
        factor = Clamp01(factor);
        float a = from.Length(), b = to.Length();
        if (a < 1e-6f || b < 1e-6f) return Vector3.Lerp(from, to, factor);
        var axis = Vector3.Cross(from, to);
        var angle = Angle(from, to);
        if (axis.LengthSquared() < 1e-12f)
        {
            if (angle < 90) return Vector3.Lerp(from, to, factor);
            axis = Vector3.Cross(from, MathF.Abs(from.Y) < 0.9f * a ? Vector3.UnitY : Vector3.UnitX);
        }
        return Vector3.Transform(from / a, AngleAxis(angle * factor, axis)) * Lerp(a, b, factor);
    }

    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        var length = way.Length();
        return length <= step || length == 0 ? to : from + way / length * step;
    }

    public static Vector2 MoveTowards(Vector2 from, Vector2 to, float step)
    {
        var way = to - from;
        var length = way.Length();
        return length <= step || length == 0 ? to : from + way / length * step;
    }

    /// <summary>For colours: all four numbers together.</summary>
    public static Vector4 MoveTowards(Vector4 from, Vector4 to, float step)
    {
        var way = to - from;
        var length = way.Length();
        return length <= step || length == 0 ? to : from + way / length * step;
    }

    public static Vector3 ClampLength(Vector3 value, float most)
    {
        var squared = value.LengthSquared();
        return squared > most * most ? value * (most / MathF.Sqrt(squared)) : value;
    }

    public static Vector2 ClampLength(Vector2 value, float most)
    {
        var squared = value.LengthSquared();
        return squared > most * most ? value * (most / MathF.Sqrt(squared)) : value;
    }

    /// <summary>
    /// The direction of a stick as keys would give it, each part -1, 0 or 1: a push forward that is a little askew is forward.
    /// </summary>
    public static Vector2 EightWays(Vector2 stick)
    {
        var least = stick.Length() * MathF.Sin(MathF.PI / 8);
        return new(MathF.Abs(stick.X) > least ? MathF.Sign(stick.X) : 0, MathF.Abs(stick.Y) > least ? MathF.Sign(stick.Y) : 0);
    }

    /// <summary>A vector turned to the right about the up axis.</summary>
    public static Vector3 Yawed(Vector3 value, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Deg2Rad);
        return new(value.X * cos + value.Z * sin, value.Y, value.Z * cos - value.X * sin);
    }

    public static Vector3 ProjectOnPlane(Vector3 value, Vector3 normal)
    {
        var squared = normal.LengthSquared();
        return squared < 1e-12f ? value : value - normal * (Vector3.Dot(value, normal) / squared);
    }

    public static Vector3 Project(Vector3 value, Vector3 onto)
    {
        var squared = onto.LengthSquared();
        return squared < 1e-12f ? Vector3.Zero : onto * (Vector3.Dot(value, onto) / squared);
    }

    /// <summary>The up direction that stands square on a look direction, as near to the given one as can be.</summary>
    public static Vector3 Upright(Vector3 forward, Vector3 up) => Vector3.Transform(Vector3.UnitY, LookRotation(forward, up));

    /// <summary>A direction laid flat on the ground of that up; any flat one if it points straight up or down.</summary>
    public static Vector3 Level(Vector3 direction, Vector3 up) => Upright(forward: up, up: direction);

    /// <summary>0 to 180.</summary>
    public static float Angle(Vector3 from, Vector3 to)
    {
        var lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(from, to) / lengths, -1, 1)) * Rad2Deg;
    }

    /// <summary>-180 to 180; positive turns clockwise when one looks along the axis.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Angle(from, to) * Sign(Vector3.Dot(axis, Vector3.Cross(from, to)));

    public static bool Same(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < EqualSquared;
    public static bool Same(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < EqualSquared;

    // ---- rotations

    /// <summary>Positive turns to the right about the up axis.</summary>
    public static Quaternion AngleAxis(float degrees, Vector3 axis)
    {
        var length = axis.Length();
        return length < 1e-9f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(axis / length, degrees * Deg2Rad);
    }

    /// <summary>Looks along a direction. A zero direction gives the fallback.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up, Quaternion fallback)
    {
        var length = forward.Length();
        if (length < 1e-6f || !float.IsFinite(length)) return fallback;
        var z = forward / length;
        var x = Vector3.Cross(up, z);
        if (x.LengthSquared() < 1e-9f) x = Vector3.Cross(MathF.Abs(z.Y) < 0.9f ? Vector3.UnitY : -Vector3.UnitZ * Sign(z.Y), z);
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)));
    }

    public static Quaternion LookRotation(Vector3 forward, Vector3 up) => LookRotation(forward, up, Quaternion.Identity);
    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.UnitY, Quaternion.Identity);

    /// <summary>The shortest turn that brings one direction onto another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        from = from.Normalized;
        to = to.Normalized;
        if (from == Vector3.Zero || to == Vector3.Zero) return Quaternion.Identity;
        var dot = Vector3.Dot(from, to);
        if (dot < -0.999999f)
        {
            var axis = Vector3.Cross(from, MathF.Abs(from.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY);
            return AngleAxis(180, axis);
        }
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + dot));
    }

    public static float Angle(Quaternion a, Quaternion b)
    {
        var dot = MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1);
        return dot > 0.9999995f ? 0 : MathF.Acos(dot) * 2 * Rad2Deg;
    }

    public static Quaternion Slerp(Quaternion from, Quaternion to, float factor) =>
        Unit(Quaternion.Slerp(Unit(from), Unit(to), Clamp01(factor)));
    /// <summary>Linear and normalised.</summary>
    public static Quaternion Lerp(Quaternion from, Quaternion to, float factor) =>
        Unit(Quaternion.Lerp(Unit(from), Unit(to), Clamp01(factor)));

    /// <summary>A rotation that was never set turns nothing.</summary>
    public static Quaternion Unit(Quaternion turn)
    {
        var length = turn.Length();
        return length > 1e-6f && float.IsFinite(length) ? turn * (1 / length) : Quaternion.Identity;
    }

    /// <summary>The same rotation, whichever of its two quaternions says so.</summary>
    public static bool Same(Quaternion a, Quaternion b) => MathF.Abs(Quaternion.Dot(a, b)) > 0.999999f;

    /// <summary>By at most so many degrees.</summary>
    public static Quaternion RotateTowards(Quaternion from, Quaternion to, float degrees)
    {
        var angle = Angle(from, to);
        return angle <= degrees || angle == 0 ? Unit(to) : Slerp(from, to, degrees / angle);
    }

    /// <summary>Turns by at most so many degrees, and changes the length by at most that step.</summary>
    public static Vector3 RotateTowards(Vector3 from, Vector3 to, float degrees, float lengthStep = 0)
    {
        var angle = Angle(from, to);
        var turned = angle <= degrees || angle == 0 ? to.Normalized : Slerp(from.Normalized, to.Normalized, degrees / angle);
        return turned * MoveTowards(from.Length(), to.Length(), lengthStep);
    }

    // ---- springs

    const float ShortestDamping = 1e-4f;

    /// <summary>Critically damped: follows the target in about that time, without overshoot. Time 0 is at once.</summary>
    public static float SmoothDamp(float now, float target, ref float velocity, float time, float deltaTime,
        float mostSpeed = float.PositiveInfinity)
    {
        if (time < ShortestDamping)
        {
            velocity = 0;
            return target;
        }
        if (deltaTime <= 0) return now;
        var omega = 2 / time;
        var x = omega * deltaTime;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var most = MathF.Max(0, mostSpeed) * time;
        var change = Math.Clamp(now - target, -most, most);
        var aim = now - change;
        var pull = (velocity + omega * change) * deltaTime;
        velocity = (velocity - omega * pull) * decay;
        var result = aim + (change + pull) * decay;
        if (target - now > 0 != result > target) return result;
        velocity = 0;
        return target;
    }

    public static Vector3 SmoothDamp(Vector3 now, Vector3 target, ref Vector3 velocity, float time, float deltaTime,
        float mostSpeed = float.PositiveInfinity)
    {
        if (time < ShortestDamping)
        {
            velocity = Vector3.Zero;
            return target;
        }
        if (deltaTime <= 0) return now;
        var omega = 2 / time;
        var x = omega * deltaTime;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var change = ClampLength(now - target, MathF.Max(0, mostSpeed) * time);
        var aim = now - change;
        var pull = (velocity + omega * change) * deltaTime;
        velocity = (velocity - omega * pull) * decay;
        var result = aim + (change + pull) * decay;
        if (Vector3.Dot(target - now, result - target) <= 0) return result;
        velocity = Vector3.Zero;
        return target;
    }
}

/// <summary>What reads better on the type itself.</summary>
public static class MathsExtensions
{
    extension(Vector3 value)
    {
        public static Vector3 Up => Vector3.UnitY;
        public static Vector3 Down => -Vector3.UnitY;
        public static Vector3 Right => Vector3.UnitX;
        public static Vector3 Left => -Vector3.UnitX;
        public static Vector3 Forward => Vector3.UnitZ;
        public static Vector3 Back => -Vector3.UnitZ;

        /// <summary>Length 1; zero stays zero.</summary>
        public Vector3 Normalized
        {
            get
            {
                var length = value.Length();
                return length > 1e-5f && float.IsFinite(length) ? value / length : Vector3.Zero;
            }
        }
    }

    extension(Vector2 value)
    {
        public Vector2 Normalized
        {
            get
            {
                var length = value.Length();
                return length > 1e-5f && float.IsFinite(length) ? value / length : Vector2.Zero;
            }
        }
    }

    extension(Quaternion value)
    {
        /// <summary>From degrees: yaw outermost, then pitch, then roll.</summary>
        public static Quaternion Euler(Vector3 degrees) => Quaternion.CreateFromYawPitchRoll(
            degrees.Y * Maths.Deg2Rad, degrees.X * Maths.Deg2Rad, degrees.Z * Maths.Deg2Rad);

        public static Quaternion Euler(float x, float y, float z) => Quaternion.Euler(new Vector3(x, y, z));

        /// <summary>Degrees, 0 to 360.</summary>
        public Vector3 ToEuler()
        {
            var m = Matrix4x4.CreateFromQuaternion(value);
            // rows are the turned axes: row 3 is forward
            var pitch = MathF.Asin(Math.Clamp(-m.M32, -1, 1));
            float yaw, roll;
            if (MathF.Abs(m.M32) < 0.9999995f)
            {
                yaw = MathF.Atan2(m.M31, m.M33);
                roll = MathF.Atan2(m.M12, m.M22);
            }
            else
            {
                yaw = MathF.Atan2(-m.M13, m.M11);
                roll = 0;
            }
            return new(Round(pitch), Round(yaw), Round(roll));

            static float Round(float radians)
            {
                var degrees = radians * Maths.Rad2Deg;
                if (degrees < 0) degrees += 360;
                return degrees >= 360 ? 0 : degrees;
            }
        }
    }
}
