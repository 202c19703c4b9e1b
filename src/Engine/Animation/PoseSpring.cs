namespace Engine;

/// <summary>
/// What a body did before a transition, as a difference to what it does now. A spring draws it to nothing, speed included.
/// </summary>
sealed class PoseSpring(int parts)
{
    /// <summary>What is less than this can't be seen.</summary>
    const float Nothing = 0.002f;
    /// <summary>Radians and metres per second.</summary>
    const float FastestTurn = 12, FastestMove = 2;

    /// <summary>At the start. A turn is an axis times radians.</summary>
    readonly Vector3[] turns = new Vector3[parts], turnSpeeds = new Vector3[parts];
    readonly Vector3[] places = new Vector3[parts], placeSpeeds = new Vector3[parts];
    float time, rate;

    public bool IsActive { get; private set; }

    public void Stop() => IsActive = false;

    /// <param name="seconds">Until hardly anything is left.</param>
    /// <param name="last">Where the body was that long before <paramref name="now"/>.</param>
    /// <param name="next">Where the new state begins.</param>
    public void Start(float seconds, Pose last, Pose now, float lastSeconds, Pose next)
    {
        IsActive = true;
        time = 0;
        rate = 6 / seconds;
        for (var i = 0; i < turns.Length; i++)
        {
            turns[i] = Between(next.Turns[i], now.Turns[i]);
            places[i] = now.Places[i] - next.Places[i];
            turnSpeeds[i] = lastSeconds > 0 ? Between(last.Turns[i], now.Turns[i]) / lastSeconds : default;
            placeSpeeds[i] = lastSeconds > 0 ? (now.Places[i] - last.Places[i]) / lastSeconds : default;
        }
    }

    /// <summary>The new state moves by itself, from one pose to another in so many seconds: that speed is no difference.</summary>
    public void Allow(Pose from, Pose to, float seconds)
    {
        for (var i = 0; i < turns.Length; i++)
        {
            turnSpeeds[i] = Maths.ClampLength(turnSpeeds[i] - Between(from.Turns[i], to.Turns[i]) / seconds, FastestTurn);
            placeSpeeds[i] = Maths.ClampLength(placeSpeeds[i] - (to.Places[i] - from.Places[i]) / seconds, FastestMove);
        }
    }

    /// <summary>Adds what is left of the difference, and answers with its share.</summary>
    public float Apply(Pose pose, float seconds)
    {
        time += seconds;
        var fall = MathF.Exp(-rate * time);
        float left = (1 + rate * time) * fall, moved = time * fall;
        IsActive = left > Nothing;
        for (var i = 0; i < turns.Length; i++)
        {
            pose.Turns[i] = Turned(turns[i] * left + turnSpeeds[i] * moved, pose.Turns[i]);
            pose.Places[i] += places[i] * left + placeSpeeds[i] * moved;
        }
        return left;
    }

    /// <summary>The turn from one rotation to another, the short way.</summary>
    static Vector3 Between(Vector4 from, Vector4 to)
    {
        var turn = new Quaternion(to.X, to.Y, to.Z, to.W) * new Quaternion(-from.X, -from.Y, -from.Z, from.W);
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        if (turn.W < 0)
        {
            axis = -axis;
            turn.W = -turn.W;
        }
        var sine = axis.Length();
        return sine < 1e-6f ? axis * 2 : axis * (2 * MathF.Atan2(sine, turn.W) / sine);
    }

    static Vector4 Turned(Vector3 by, Vector4 what)
    {
        var angle = by.Length();
        if (angle < 1e-5f) return what;
        var (sin, cos) = MathF.SinCos(angle / 2);
        var axis = by * (sin / angle);
        var turned = new Quaternion(axis, cos) * new Quaternion(what.X, what.Y, what.Z, what.W);
        return turned.AsVector4();
    }
}
