using static Game.Humanoid.Stances;

namespace Game.Content;

/// <summary>Sitting, vaulting and climbing, each made for a thing of one size.</summary>
public static class ActionMoves
{
    public const string SitDown = "Sit Down", Sitting = "Sitting", StandUp = "Stand Up", Vault = "Vault", ClimbUp = "Climb Up";
    public const string Bow = "Bow Down";

    public const float BarrierHeight = 0.95f, CrateHeight = 1.3f;
    /// <summary>From the feet to the middle of the seat.</summary>
    public const float SeatBehind = 0.55f;
    /// <summary>Where the palms come down, seen from where the clip begins: out, up, ahead.</summary>
    public static readonly Vector3 VaultPalm = new(0.16f, BarrierHeight, 1.1f), ClimbPalm = new(0.27f, CrateHeight, 0.55f);

    public static readonly string[] All = [SitDown, Sitting, StandUp, Vault, ClimbUp, Bow];

    public static void Add()
    {
        Moves.Add(SitDown, () => new KeyPoses(Stand).Key(0).Key(0.4f, HalfRisen).Key(0.9f, Seated));
        Moves.Add(StandUp, () => new KeyPoses(Stand).Key(0, Seated).Key(0.35f, HalfRisen).Key(0.75f, (ref p) => p = Stand));
        Moves.Add(Sitting, () => new KeyPoses(Stand) { Alive = Moves.Breathing(3.5f) }
            .Key(0, Seated)
            .Key(2.5f, (ref p) => p.Head = new(-6, 16, 0))
            .Key(5, (ref p) => p.Head = new(0, -12, 2))
            .Loop(7));
        Moves.Add(Vault, Vaulting);
        Moves.Add(ClimbUp, Climbing);
        Moves.Add(Bow, () => new KeyPoses(Stand).Key(0).Key(0.5f, Bowed).Key(0.9f).Key(1.5f, (ref p) => p = Stand));
    }

    static void Bowed(ref BodyPose p)
    {
        p.Hips = new(0, -0.025f, -0.11f);
        p.HipsTurn.X = 32;
        p.Spine.X = 12;
        p.Head.X = 8;
        p.Left = p.Right = new(8, 8, 12, 14, 38, 0.1f);
    }

    static void HalfRisen(ref BodyPose p)
    {
        p = Stand;
        p.Hips = new(0, -0.25f, -0.27f);
        p.HipsTurn.X = 28;
        p.Spine.X = 14;
        p.Head.X = -22;
        p.Left = p.Right = new(42, 12, 14, 26, 60, 0.2f) { Hand = new(0.15f, 0.6f, -0.2f) };
    }

    static void Seated(ref BodyPose p)
    {
        p = Stand;
        p.Hips = new(0, -0.375f, -0.52f);
        p.HipsTurn.X = -14;
        p.Spine.X = 12;
        p.LeftLeg.Knee = p.RightLeg.Knee = 8;
        p.Left = p.Right = new(20, 12, 14, 50, 70, 0.15f) { Hand = new(0.15f, 0.58f, -0.3f), Held = 1 };
    }

    // The left hand takes the weight, and the legs swing past it on the right.
    static KeyPoses Vaulting() => new KeyPoses(Hang(Stand, Leg(-14, 30), Leg(42, 46))) { Drag = 0 }
        .Key(0, (ref p) =>
        {
            p.Hips.Y = -0.08f;
            p.HipsTurn.X = 14;
            p.Left = new(40, 14, 10, 40, 60, 0.1f) { Hand = VaultPalm };
            p.Right = new(-24, 20, 10, 70, 30, 0.4f);
        })
        .Key(0.2f, (ref p) =>
        {
            p.Travel.Z = 0.66f;
            p.Hips = new(0.1f, 0.08f, 0);
            p.HipsTurn = new(26, -14, 20);
            p.Spine = new(12, 6, 8);
            p.Head = new(-26, 6, -14);
            p.Left.Held = 1;
            p.Right = new(20, 58, 0, 46, 30, 0.2f);
            (p.LeftLeg, p.RightLeg) = (Leg(52, 96), Leg(96, 104, 18));
        })
        .Key(0.36f, (ref p) =>
        {
            p.Travel.Z = 1.08f;
            p.Hips = new(0.24f, 0.26f, 0);
            p.HipsTurn = new(-8, -20, 52);
            p.Spine = new(18, 12, -4);
            p.Head = new(-8, 10, -30);
            p.Right = new(30, 76, 0, 24, 30, 0.1f);
            (p.LeftLeg, p.RightLeg) = (Leg(84, 96, -14), Leg(76, 34, 20));
        })
        .Key(0.48f, (ref p) =>
        {
            p.Travel.Z = 1.44f;
            p.Hips = new(0.16f, 0.17f, 0);
            p.HipsTurn = new(-16, -14, 30);
            p.Spine = new(14, 4, 0);
            p.Head = new(4, 8, -20);
            (p.LeftLeg, p.RightLeg) = (Leg(62, 84), Leg(40, 18, 6));
        })
        .Key(0.68f, (ref p) =>
        {
            p.Travel.Z = 2.1f;
            p.Hips = new(0, -0.15f, 0);
            p.HipsTurn = new(14, 0, 2);
            p.Spine = new(10, 0, 0);
            p.Head = new(-16, 0, 0);
            p.Left = new(-14, 28, 10, 56, 30, 0.3f) { Hand = VaultPalm };
            p.Right = new(26, 30, 10, 60, 30, 0.3f);
            p.RightLeg = Leg(40, 40);
            p.Tread(right: true, forward: 0.18f);
            p.LeftLeg = Leg(36, 84);
        })
        .Key(0.9f, (ref p) =>
        {
            p = Stand;
            p.Travel.Z = 2.4f;
            p.Left.Hand = VaultPalm;
            p.Tread(right: true, forward: -0.12f);
            p.Tread(right: false, forward: 0.1f);
        });

    // Both hands on the edge, a hop, up on the arms, and a foot between them.
    static KeyPoses Climbing() => new KeyPoses(Stand) { Drag = 0 }
        .Key(0, (ref p) => p.Left = p.Right = new(50, 16, 0, 60, 60, 0.1f) { Hand = ClimbPalm })
        .Key(0.24f, (ref p) =>
        {
            p.Hips = new(0, -0.16f, 0.02f);
            p.HipsTurn.X = 12;
            p.Head.X = -22;
            p.Left.Held = p.Right.Held = 1;
        })
        .Key(0.5f, (ref p) =>
        {
            p.Travel = new(0, 0.42f, 0.2f);
            p.Hips = default;
            p.HipsTurn.X = 24;
            p.Spine.X = 14;
            p.Head.X = -16;
            (p.LeftLeg, p.RightLeg) = (Leg(10, 24), Leg(30, 70, 16));
        })
        .Key(0.76f, (ref p) =>
        {
            p.Travel = new(0, 0.88f, 0.34f);
            p.Hips.Y = -0.12f;
            p.HipsTurn.X = 58;
            p.Spine.X = 22;
            p.Head.X = -42;
            p.RightLeg = new() { Foot = new(0.04f, CrateHeight, 0.62f), Yaw = 14, Pitch = 16, Knee = 14 };
            p.LeftLeg = Leg(24, 62);
        })
        .Key(0.98f, (ref p) =>
        {
            p.Travel = new(0, CrateHeight - 0.04f, 0.64f);
            p.Hips = new(0, -0.36f, -0.06f);
            p.HipsTurn.X = 44;
            p.Spine.X = 16;
            p.Head.X = -34;
            p.Left = p.Right = new(38, 20, 0, 36, 20, 0.1f) { Hand = ClimbPalm };
            p.RightLeg.Pitch = 0;
            p.LeftLeg = Leg(92, 124);
        })
        .Key(1.28f, (ref p) =>
        {
            p = Stand;
            p.Travel = new(0, CrateHeight, 0.8f);
            p.Left.Hand = p.Right.Hand = ClimbPalm;
            p.LeftLeg.Foot += p.Travel + new Vector3(0, 0, 0.08f);
            p.RightLeg.Foot = new(0.04f, CrateHeight, 0.62f);
        });

    internal static BodyPose.Leg Leg(float flex, float bend, float spread = 4) =>
        new() { Free = 1, Flex = flex, Bend = bend, Spread = spread, Point = 22 };
}
