using static Game.Content.ActionMoves;
using static Game.Humanoid.Stances;

namespace Game.Content;

/// <summary>Sitting in a car and on a bike. The seat's IK takes a driver's hands and feet from here to where they belong.</summary>
static class SeatedMoves
{
    /// <summary>The action numbers that seats give to those who sit down, and to those who get out.</summary>
    public const int InCar = 666778, OnBike = 666779, OnFoot = 666777;

    public const string Driving = "Driving", Riding = "Riding", BailingOut = "Bailing Out";

    public static void AddClips()
    {
        Moves.Add(Driving, static () => Holding(Reclined));
        Moves.Add(Riding, static () => Holding(Astride));
        Moves.Add(BailingOut, Dive);
    }

    public static void AddStates(HumanController animator)
    {
        animator.ActionNumber(OnFoot, "Leave The Seat");
        animator.Action(BailingOut);
        foreach (var (name, number) in new[] { (Driving, InCar), (Riding, OnBike) })
        {
            var seated = animator.Body.State(name, Moves.Get(name));
            animator.Body.AnyTo(seated, 0.08f).Equal("Action ID", animator.ActionNumber(number, name));
            seated.To(animator.Grounded, 0.15f).Equal("Action ID", OnFoot);
        }
    }

    static KeyPoses Holding(KeyPoses.Change pose) => new KeyPoses(Stand) { Alive = Moves.Breathing(3.5f) }.Key(0, pose).Loop(3.5f);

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

    static void Reclined(ref BodyPose p)
    {
        (p.Hips, p.HipsTurn.X, p.Spine.X, p.Head.X) = (new(0, -0.64f, -0.02f), -22, 12, 8);
        p.LeftLeg = p.RightLeg = new() { Foot = new(0.04f, 0.1f, 0.66f), Pitch = -25, Knee = 8 };
        p.Left = p.Right = new(22, 8, 22, 58, 70, 0.2f);
    }

    static void Astride(ref BodyPose p)
    {
        (p.Hips, p.HipsTurn.X, p.Spine.X, p.Head.X) = (new(0, -0.07f, 0), 20, 16, -28);
        p.LeftLeg = p.RightLeg = new() { Foot = new(0.14f, 0.3f, 0.05f), Knee = 14 };
        p.Left = p.Right = new(60, 22, 10, 30, 70, 0.8f);
    }
}
