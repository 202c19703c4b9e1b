namespace Game.Shell;

/// <summary>
/// Drives along the road nodes: keeps its lane, takes a random turn at junctions, and waits for whatever is in its way. It has no
/// suspension, which is what makes it cheap: its body glides at the height of the nodes, and can be rammed aside like any other.
/// <para>When it has to stop is in <c>AIVehicle.Waiting.cs</c>.</para>
/// </summary>
public sealed partial class AIVehicle : Component
{
    /// <summary>Metres a second that it gains or loses in a second.</summary>
    const float Pull = 3.5f, Brakes = 9, SideGrip = 12;
    /// <summary>The same, while another vehicle shoves it.</summary>
    const float ShovedBrakes = 1, ShovedGrip = 3;
    /// <summary>It steers towards the point of its course so many metres ahead.</summary>
    const float Aim = 3.2f;
    const float TightestTurn = 3.2f, SpinGrip = 6;
    /// <summary>So far beyond a bend its tail is out of the junction.</summary>
    const float Clear = 5;
    /// <summary>Metres from the player.</summary>
    const float WheelsSeenFrom = 45, Neighbourhood = 55;

    /// <summary>Metres a second.</summary>
    public float cruiseSpeed = 10, turnSpeed = 5;
    public float length = 4.5f, wheelRadius = 0.34f;
    public Transform[] wheels = [];

    // ---- state

    public WayMove wayMove = WayMove.Right;
    /// <summary>From which of its node's neighbours it comes.</summary>
    public string myStatue = "PreviousPoint";
    /// <summary>The last node that it has passed, and the one that it drives to.</summary>
    public Transform currentNode, nextNode;

    Body body;
    Course course;
    float along, lane, rolled;
    /// <summary>The road and the side by which it will leave the next node.</summary>
    (Node Road, WayMove Way) onward;

    /// <summary>Forwards, in metres a second.</summary>
    public float Speed { get; private set; }

    public void Head(WayMove way)
    {
        wayMove = way;
        myStatue = way == WayMove.Left ? "NextPoint" : "PreviousPoint";
    }

    protected override void OnStart()
    {
        body = GetComponent<Body>();
        var node = currentNode ? currentNode.GetComponent<Node>() : null;
        Enabled = body && node;
        if (!Enabled) return;
        Transform.Position = Transform.Position with { Y = currentNode.Position.Y };
        lane = Vector3.Dot(Transform.Position - currentNode.Position, Transform.Right);
        Leave(node, wayMove);
    }

    protected override void OnDisable() => LeaveQueue();

    protected override void OnPhysicsStep()
    {
        if (!onward.Road) return;
        along = course.PlaceOf(Transform.Position, along);
        if (along > course.BendLength + Clear) Leave(onward.Road, onward.Way);
        Speed = Vector3.Dot(body.Velocity, Transform.Forward);
        Drive(AllowedSpeed());
        RollWheels();
    }

    /// <summary>Plans the course past the node after this one. Where the road ends, so does the vehicle.</summary>
    void Leave(Node node, WayMove way)
    {
        LeaveQueue();
        Head(way);
        currentNode = node.Transform;
        nextNode = node.Neighbour(way);
        onward = nextNode ? ChooseOnward(nextNode.GetComponent<Node>()) : default;
        if (!onward.Road)
        {
            SceneObject.Destroy(SceneObject);
            return;
        }
        course = new(currentNode.Position, nextNode.Position, onward.Road.Neighbour(onward.Way).Position, lane);
        along = course.PlaceOf(Transform.Position, guess: 0);
    }

    /// <summary>Straight on is twice as likely as each turn. Far from the player it likes to come back to where it is seen.</summary>
    (Node, WayMove) ChooseOnward(Node node)
    {
        ReadOnlySpan<(Node Road, WayMove Way)> ways =
            [(node, wayMove), (node, wayMove), (node.crossing, WayMove.Right), (node.crossing, WayMove.Left)];
        (Node, WayMove) chosen = default;
        var (away, total) = (LeavesWhenFar.DistanceToPlayer(node.Transform.Position), 0);
        foreach (var way in ways)
        {
            var beyond = way.Road ? way.Road.Neighbour(way.Way) : null;
            if (!beyond) continue;
            var weight = away > Neighbourhood && LeavesWhenFar.DistanceToPlayer(beyond.Position) < away ? 5 : 1;
            total += weight;
            if (Chance.Range(0, total) < weight) chosen = way;
        }
        return chosen;
    }

    void Drive(float wanted)
    {
        var forward = Transform.Forward;
        var (brakes, grip) = IsShoved ? (ShovedBrakes, ShovedGrip) : (Brakes, SideGrip);
        var speed = Maths.MoveTowards(Speed, wanted, (wanted > Speed && Speed >= 0 ? Pull : brakes) * Time.Delta);
        var slide = Maths.MoveTowards(body.Velocity - forward * Speed, Vector3.Zero, grip * Time.Delta);
        body.Velocity = forward * speed + slide;

        var off = Maths.SignedAngle(forward, (course.At(along + Aim) - Transform.Position) with { Y = 0 }, Vector3.Up);
        var bend = Maths.Clamp(2 * off * Maths.Deg2Rad / Aim, -1 / TightestTurn, 1 / TightestTurn);
        body.AngularVelocity = Vector3.Up * Maths.MoveTowards(body.AngularVelocity.Y, IsShaken ? 0 : bend * speed, SpinGrip * Time.Delta);
    }

    void RollWheels()
    {
        if (MathF.Abs(Speed) < 0.05f || LeavesWhenFar.DistanceToPlayer(Transform.Position) > WheelsSeenFrom) return;
        rolled = Maths.Repeat(rolled + Speed * Time.Delta / wheelRadius * Maths.Rad2Deg, 360);
        var turn = Quaternion.Euler(rolled, 0, 0);
        foreach (var wheel in wheels) wheel.LocalRotation = turn;
    }
}
