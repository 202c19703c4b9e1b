using static Game.Content.ActionMoves;
using static Game.Humanoid.Stances;

namespace Game.Content;

/// <summary>Sitting in a car and on a bike. The seat's IK takes a driver's hands and feet from here to where they belong.</summary>
static class SeatedMoves
{
    /// <summary>The action numbers that seats give to those who sit down, and to those who get out.</summary>
    public const int InCar = 666778, OnBike = 666779, OnFoot = 666777;

    public const string Driving = "Driving", Riding = "Riding", BailingOut = "Bailing Out", ToTheDoor = "To The Door",
        HoppingOn = "Hopping On";
    /// <summary>Seconds between standing at the door and sitting at the wheel.</summary>
    public const float ThroughTheDoor = 0.8f;

    /// <param name="side">Of the car: -1 is the left, 1 the right.</param>
    public static string GettingIn(int side) => side < 0 ? "Getting In Left" : "Getting In Right";
    public static string GettingOut(int side) => side < 0 ? "Getting Out Left" : "Getting Out Right";

    public static void AddClips()
    {
        Moves.Add(Driving, static () => Holding(Reclined));
        Moves.Add(Riding, static () => Holding(Astride));
        Moves.Add(BailingOut, Dive);
        Moves.Add(HoppingOn, Hop);
        foreach (var side in Coachwork.Sides)
        {
            Moves.Add(GettingIn(side), () => Climb(side, inwards: true));
            Moves.Add(GettingOut(side), () => Climb(side, inwards: false));
        }
    }

    public static void AddStates(HumanController animator)
    {
        animator.ActionNumber(OnFoot, "Leave The Seat");
        animator.Action(BailingOut);
        animator.Action(ToTheDoor, motion: Moves.Get("Run"));
        foreach (var side in Coachwork.Sides)
        {
            animator.Action(GettingIn(side));
            animator.Action(GettingOut(side));
        }
        AddSeatState(animator, Driving, InCar);
        AddSeatState(animator, Riding, OnBike, hop: true);
    }

    /// <summary>Begins when the seat gives its number, and ends with the ride, whatever else has taken that number meanwhile.</summary>
    /// <param name="hop">For a saddle: it begins with the way up.</param>
    public static void AddSeatState(HumanController animator, string name, int number, bool hop = false)
    {
        var seated = animator.Body.State(name, Moves.Get(name));
        seated.To(animator.Grounded, 0.15f).Unless("Driving");
        var first = seated;
        if (hop)
        {
            first = animator.Body.State("Hopping On: " + name, Moves.Get(HoppingOn));
            first.Entered = static body => body.SetInteger("Action ID", 0); // or it would call him back from the saddle
            first.To(animator.Grounded, 0.15f).Unless("Driving");
            first.To(seated, 0.2f).After(0.8f);
        }
        animator.Body.AnyTo(first, 0.08f).Equal("Action ID", animator.ActionNumber(number, name));
    }

    public static KeyPoses Holding(KeyPoses.Change pose) => new KeyPoses(Stand) { Alive = Moves.Breathing(3.5f) }.Key(0, pose).Loop(3.5f);

    /// <summary>Out to the left, once over the shoulder, and up.</summary>
    static KeyPoses Dive() => new KeyPoses(Hang(Stand, Leg(70, 100), Leg(60, 90))) { Drag = 0 }
        .Key(0, (ref p) => (p.Hips.Y, p.Spine.X) = (-0.4f, 20))
        .Key(0.22f, (ref p) =>
        {
            (p.Travel.X, p.Hips.Y, p.HipsTurn.Z) = (-1.3f, -0.2f, 65);
            p.Left = p.Right = new(70, 20, 10, 110, 60, 0.6f);
        })
        .Key(0.42f, (ref p) =>
        {
            (p.Travel.X, p.Hips.Y, p.HipsTurn.Z, p.Spine.X, p.Head.X) = (-1.9f, -0.4f, 165, 60, 30);
            p.LeftLeg = p.RightLeg = Leg(115, 135);
        })
        .Key(0.6f, (ref p) => (p.Travel.X, p.Hips.Y, p.HipsTurn.Z) = (-2.4f, -0.62f, 275))
        .Key(0.78f, (ref p) => (p.Travel.X, p.Hips.Y, p.HipsTurn.Z, p.Spine.X, p.Head.X) = (-2.7f, -0.5f, 360, 40, -10))
        .Key(1.05f, (ref p) =>
        {
            p = Hang(Stand, Leg(4, 8), Leg(4, 8));
            (p.Travel.X, p.HipsTurn.Z) = (-2.8f, 360);
        });

    /// <summary>Off both feet, and astride in the air. <see cref="HopOn"/> carries him.</summary>
    static KeyPoses Hop() => new KeyPoses(Stand) { Drag = 0 }
        .Key(0, (ref p) =>
        {
            p = Hang(Stand, Leg(50, 80), Leg(50, 80));
            (p.Hips.Y, p.Spine.X) = (-0.2f, 25);
        })
        .Key(HopOn.Seconds * 0.45f, (ref p) =>
        {
            p = Hang(Stand, Leg(55, 60, 40), Leg(55, 60, 40));
            p.Spine.X = 20;
            p.Left = p.Right = new(55, 35, 10, 30, 70, 0.4f);
        })
        .Key(HopOn.Seconds, Astride);

    /// <summary>On the spot, since cars differ: <see cref="CarDoors"/> carries him. Getting out is getting in read backwards.</summary>
    static KeyPoses Climb(int side, bool inwards)
    {
        (float Share, KeyPoses.Change Pose)[] keys = [(0, Upright), (0.2f, Opening), (0.45f, Ducking), (0.7f, HalfIn), (1, Reclined)];
        var poses = new KeyPoses(Stand) { Drag = 0 };
        foreach (var (share, pose) in inwards ? keys : Enumerable.Reverse(keys))
            poses.Key((inwards ? share : 1 - share) * ThroughTheDoor, (ref p) =>
            {
                p = Stand;
                pose(ref p);
            });
        return side < 0 ? poses : poses.Mirrored();

        static void Upright(ref BodyPose p) => p = Hang(Stand, Leg(4, 8), Leg(4, 8));
    }

    static void Opening(ref BodyPose p)
    {
        p = Hang(Stand, Leg(14, 26), Leg(40, 60));
        p.Hips.Y = -0.04f;
        p.HipsTurn.X = 6;
        p.Spine.X = 10;
        p.Head = new(0, 25, 0);
        (p.Left, p.Right) = (new(45, 30, 0, 30, 70, 0.7f), new(25, 20, 0, 60, 60, 0.2f));
    }

    static void Ducking(ref BodyPose p)
    {
        p = Hang(Stand, Leg(62, 84, 22), Leg(92, 78, 18));
        p.Hips.Y = -0.38f;
        p.HipsTurn.X = 10;
        p.Spine = new(42, 10, -14);
        p.Head.X = 8;
        (p.Left, p.Right) = (new(70, 45, 0, 25, 70, 0.7f), new(75, 20, 10, 45, 70, 0.4f));
    }

    static void HalfIn(ref BodyPose p)
    {
        p = Hang(Stand, Leg(88, 80, 26), Leg(72, 40));
        p.Hips.Y = -0.61f;
        p.HipsTurn.X = -14;
        p.Spine = new(34, 0, -4);
        p.Head.X = 6;
        (p.Left, p.Right) = (new(45, 55, 0, 20, 70, 0.7f), new(55, 10, 15, 50, 70, 0.6f));
    }

    static void Reclined(ref BodyPose p)
    {
        p.Hips = new(0, -0.64f, -0.02f);
        p.HipsTurn.X = -22;
        p.Spine.X = 12;
        p.Head.X = 8;
        p.LeftLeg = p.RightLeg = new() { Foot = new(0.04f, 0.1f, 0.66f), Pitch = -25, Knee = 8 };
        p.Left = p.Right = new(22, 8, 22, 58, 70, 0.2f);
    }

    static void Astride(ref BodyPose p)
    {
        p.Hips = new(0, -0.07f, 0);
        p.HipsTurn.X = 20;
        p.Spine.X = 16;
        p.Head.X = -28;
        p.LeftLeg = p.RightLeg = new() { Foot = new(0.14f, 0.3f, 0.05f), Knee = 14 };
        p.Left = p.Right = new(60, 22, 10, 30, 70, 0.8f);
    }
}
