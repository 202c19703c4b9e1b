using static Game.Humanoid.Stances;

namespace Game.Content;

/// <summary>Sitting in a car and on a bike. The seat's IK takes a driver's hands and feet from here to where they belong.</summary>
static class SeatedMoves
{
    /// <summary>The action numbers that seats give to those who sit down, and to those who get out.</summary>
    public const int InCar = 666778, OnBike = 666779, OnFoot = 666777;

    public const string Driving = "Driving", Riding = "Riding";

    public static void AddClips()
    {
        Moves.Add(Driving, static () => Holding(Reclined));
        Moves.Add(Riding, static () => Holding(Astride));
    }

    public static void AddStates(HumanController animator)
    {
        animator.ActionNumber(OnFoot, "Leave The Seat");
        foreach (var (name, number) in new[] { (Driving, InCar), (Riding, OnBike) })
        {
            var seated = animator.Body.State(name, Moves.Get(name));
            animator.Body.AnyTo(seated, 0.08f).Equal("Action ID", animator.ActionNumber(number, name));
            seated.To(animator.Grounded, 0.15f).Equal("Action ID", OnFoot);
        }
    }

    static KeyPoses Holding(KeyPoses.Change pose) => new KeyPoses(Stand) { Alive = Moves.Breathing(3.5f) }.Key(0, pose).Loop(3.5f);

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
