namespace Game.Content;

/// <summary>
/// The body of the walking machine. It holds on to whatever is below it, climbs what rises ahead, and follows the ground over
/// an edge; its legs only show how. Left alone on a wall, it comes down.
/// </summary>
public sealed class Crawler : spiderControllerInterface
{
    public const float Height = 1.15f;
    const float WalkSpeed = 6, RunSpeed = 10.5f, TurnSpeed = 210, Grip = 9, Sway = 7;
    /// <summary>How far it feels ahead, below, and round an edge.</summary>
    const float Reach = 1.5f, Depth = 2.6f;

    public vehicleController Drive;
    public vehicleGravityControl Gravity;
    public Transform Rig;
    public Leg[] Legs = [];

    /// <summary>It has something below its feet.</summary>
    public bool Holds;

    bool mayHold = true;
    Vector3 wish, heading;

    Body Rigid => Gravity.mainRigidbody;
    Vector3 Up => Gravity.currentNormal;

    public override void setGroundcheck(bool state) => mayHold = state;
    public override void walk(Vector3 direction) => wish = direction * WalkSpeed;
    public override void run(Vector3 direction) => wish = direction * RunSpeed;
    public override void turn(Vector3 goalForward) => heading = goalForward;
    public override Vector3 getGroundNormal() => Up;

    // its camera is no part of it, so turning leaves that alone
    public override Transform getCameraTarget() => Rig;

    protected override void OnPhysicsStep()
    {
        if (!Gravity) return;
        var stays = Drive.driving || Up.Y > 0.9f;
        var ground = default(RaycastHit);
        Holds = mayHold && stays && FindGround(out ground);
        Gravity.pauseDownForce(Holds);
        if (!Holds)
        {
            Lean(Vector3.Up);
            return;
        }
        Rigid.WakeUp();
        Lean(ground.Normal);
        Turn();
        var along = Maths.ProjectOnPlane(wish, Up);
        var rise = Height - Vector3.Dot(Transform.Position - ground.Point, ground.Normal);
        Rigid.Velocity = Maths.Lerp(Rigid.Velocity, along + Up * Maths.Clamp(rise * Grip, -8, 8), 12 * Time.Delta);
        Rigid.AngularVelocity = Vector3.Zero;
    }

    /// <summary>What rises ahead comes first, then what is below, then the far side of an edge.</summary>
    bool FindGround(out RaycastHit ground)
    {
        var (from, ahead) = (Transform.Position, Maths.ProjectOnPlane(wish, Up).Normalized);
        var moves = wish.Length() > 0.5f;
        if (moves && Feel(from, ahead, Reach, out ground) && Vector3.Dot(ground.Normal, Up) < 0.8f) return true;
        if (Feel(from + (moves ? ahead * 0.35f : default), -Up, Depth, out ground)) return true;
        return Feel(from + ahead * 0.9f - Up * (Height + 0.5f), -ahead, Depth, out ground) || Feel(from, -Up, Depth, out ground);
    }

    static bool Feel(Vector3 from, Vector3 direction, float distance, out RaycastHit hit)
    {
        hit = default;
        return direction != Vector3.Zero &&
            Physics.Raycast(from, direction, out hit, distance, Masks.Scenery, hitTriggers: false) && !hit.Body;
    }

    void Lean(Vector3 normal)
    {
        // exactly overhead there is no way that is nearest
        if (Vector3.Dot(Up, normal) < -0.98f) normal = (normal + Transform.Right * 0.3f).Normalized;
        if (!Maths.Same(Up, normal)) Gravity.setCustomNormal(Maths.Slerp(Up, normal, Sway * Time.Delta).Normalized);
        else if (!Maths.Same(Transform.Up, normal)) GetUp(normal);
    }

    /// <summary>A blow has turned it over.</summary>
    void GetUp(Vector3 normal) => Transform.Rotation = Maths.Slerp(Transform.Rotation,
        Maths.LookRotation(Maths.Level(Transform.Forward, normal), normal), Sway * Time.Delta);

    void Turn()
    {
        var goal = Maths.ProjectOnPlane(heading, Up);
        if (goal.Length() < 0.1f) return;
        var off = Maths.SignedAngle(Transform.Forward, goal.Normalized, Up);
        Transform.Rotate(Vector3.Up, Maths.Clamp(off, -TurnSpeed * Time.Delta, TurnSpeed * Time.Delta));
    }

    protected override void OnFrame()
    {
        if (!Gravity) return;
        for (var i = 0; i < Legs.Length; i++)
            Legs[i].Follow(Transform, Rigid.Velocity, Holds, mayStep: Legs[(i + 2) % Legs.Length].Stands && Legs[i ^ 1].Stands);
    }

    /// <summary>Two rods from a hip to a foot that stays where it stands until the body has left it behind.</summary>
    public sealed class Leg
    {
        public const float Thigh = 1.05f, Shin = 1.45f;
        const float Stride = 0.75f, StepSeconds = 0.16f, Lift = 0.45f;

        /// <summary>As the body sees them.</summary>
        public Vector3 Hip, Rest;
        /// <summary>Each points along its forward.</summary>
        public Transform Upper, Lower;

        Vector3 foot, from, to;
        float step = 1;
        bool placed;

        public bool Stands => step >= 1;

        public void Follow(Transform body, Vector3 velocity, bool holds, bool mayStep)
        {
            var rest = body.TransformPoint(Rest);
            if (!placed || !holds && Stands)
            {
                foot = holds ? Footing(body, rest) : rest;
                placed = true;
            }
            else if (Stands && mayStep && Vector3.Distance(foot, rest) > Stride)
                (from, to, step) = (foot, Footing(body, rest + velocity * (StepSeconds * 1.6f)), 0);
            if (!Stands)
            {
                step += Time.Delta / StepSeconds;
                foot = Maths.Lerp(from, to, step) + body.Up * (MathF.Sin(Maths.Clamp01(step) * MathF.PI) * Lift);
            }
            Bend(body);
        }

        static Vector3 Footing(Transform body, Vector3 place) =>
            Feel(place + body.Up * 1.2f, -body.Up, 2.6f, out var hit) ? hit.Point : place;

        /// <summary>The knee points up and out.</summary>
        void Bend(Transform body)
        {
            var hip = body.TransformPoint(Hip);
            var way = Maths.ClampLength(foot - hip, (Thigh + Shin) * 0.99f);
            var length = MathF.Max(way.Length(), Shin - Thigh + 0.01f);
            var along = (length * length + Thigh * Thigh - Shin * Shin) / (2 * length);
            var bow = Maths.ProjectOnPlane(body.Up, way.Normalized).Normalized * MathF.Sqrt(MathF.Max(0, Thigh * Thigh - along * along));
            var knee = hip + way.Normalized * along + bow;
            Upper.SetPositionAndRotation(hip, Maths.LookRotation(knee - hip, body.Up));
            Lower.SetPositionAndRotation(knee, Maths.LookRotation(hip + way - knee, body.Up));
        }
    }
}
