namespace Game.Humanoid;

using static Stances;

public static partial class Moves
{
    static void Fighting()
    {
        Add("Guard", () => new KeyPoses(Guard) { Alive = Breathing(1.2f, 0.8f), Drag = 0.05f }
            .Key(0)
            .Key(0.6f, (ref p) => { p.Hips.Y -= 0.018f; p.Hips.X += 0.012f; p.Left.Swing += 4; p.Right.Swing += 3; })
            .Loop(1.2f));

        Add("Grip", () => new KeyPoses(Stand).Key(0, (ref p) => p.Left.Fist = p.Right.Fist = 0.85f).Key(1));

        // A few metres in one long stride, low over the ground.
        Add("Dash",
            () =>
            new KeyPoses(Hang(Stand, new() { Flex = -8, Bend = 18, Point = 40 }, new() { Flex = 74, Bend = 74, Point = 4 })) { Drag =
            0.02f }
            .Key(0, (ref p) =>
            {
                p.Hips = new(0, -0.2f, 0);
                p.HipsTurn.X = 36;
                p.Spine.X = 12;
                p.Head.X = -34;
                p.Left = new(-52, 22, 0, 22, 20, 0.6f);
                p.Right = new(-46, 22, 0, 22, 20, 0.6f);
            })
            .Key(0.24f, (ref p) => { p.LeftLeg.Flex = 10; p.RightLeg.Flex = 58; p.RightLeg.Bend = 52; })
            .Key(0.42f, (ref p) => p = Stand));

        // A quick straight from the front hand, out of the shoulder.
        Add("Punch 1", () => new KeyPoses(Guard) { Drag = 0 }
            .Key(0)
            .Key(0.09f, (ref p) =>
            {
                p.HipsTurn.Y = 20;
                p.Spine = new(12, -18, 0);
                p.Left = new(44, 20, 24, 118, 30, 1);
                p.Hips.Z = -0.03f;
            })
            .Key(0.19f, (ref p) =>
            {
                p.Travel.Z = 0.20f;
                p.Hips = new(0, -0.10f, 0.03f);
                p.HipsTurn.Y = 44;
                p.Spine = new(12, 20, 0);
                p.Head.Y = -56;
                p.Left = new(88, 2, 30, 4, 80, 1) { Reach = 18, Shrug = 4 };
                p.LeftLeg.Foot.Z = 0.42f;
                p.RightLeg.Pitch = 30;
            })
            .Key(0.27f, (ref p) => p.Left.Elbow = 14)
            .Key(0.48f, (ref p) => Settle(ref p, 0.20f)));

        // The rear hand follows, hips and heel turning behind it.
        Add("Punch 2", () => new KeyPoses(Guard) { Drag = 0 }
            .Key(0)
            .Key(0.11f, (ref p) =>
            {
                p.HipsTurn.Y = 48;
                p.Spine = new(8, 12, 0);
                p.Head.Y = -50;
                p.Right = new(14, 26, 20, 128, 30, 1) { Reach = -12 };
                p.Hips.Z = -0.05f;
            })
            .Key(0.22f, (ref p) =>
            {
                p.Travel.Z = 0.25f;
                p.Hips = new(-0.02f, -0.13f, 0.09f);
                p.HipsTurn = new(8, -18, 0);
                p.Spine = new(14, -40, 0);
                p.Head = new(-12, 48, 0);
                p.Right = new(90, 4, 30, 3, 80, 1) { Reach = 22, Shrug = 4 };
                p.Left = new(40, 10, 26, 126, 40, 1) { Shrug = 8 };
                p.LeftLeg.Foot.Z = 0.44f;
                p.RightLeg.Pitch = 48;
                p.RightLeg.Yaw = 4;
                p.RightLeg.Foot.Z = -0.08f;
            })
            .Key(0.31f, (ref p) => { p.Right.Elbow = 12; p.Spine.Y = -36; })
            .Key(0.56f, (ref p) => Settle(ref p, 0.25f)));

        // The last one comes up from below, with the whole body stretching behind it.
        Add("Punch 3", () => new KeyPoses(Guard) { Drag = 0 }
            .Key(0)
            .Key(0.16f, (ref p) =>
            {
                p.Hips = new(0.03f, -0.26f, -0.02f);
                p.HipsTurn = new(12, 46, 4);
                p.Spine = new(22, 18, 8);
                p.Head = new(-24, -52, 0);
                p.Right = new(-18, 22, 0, 84, -30, 1) { Shrug = -6 };
                p.RightLeg.Pitch = 24;
            })
            .Key(0.33f, (ref p) =>
            {
                p.Travel.Z = 0.30f;
                p.Hips = new(0, 0.0f, 0.12f);
                p.HipsTurn = new(-8, -22, -4);
                p.Spine = new(-16, -34, -6);
                p.Head = new(-2, 40, 0);
                p.Right = new(138, 8, 10, 52, -60, 1) { Reach = 16, Shrug = 14 };
                p.Left = new(10, 22, 20, 110, 40, 1);
                p.LeftLeg.Foot.Z = 0.46f;
                p.RightLeg.Pitch = 56;
                p.RightLeg.Yaw = 6;
                p.RightLeg.Foot.Z = 0.02f;
            })
            .Key(0.46f, (ref p) => { p.Right.Swing = 146; p.Hips.Y = -0.02f; })
            .Key(0.82f, (ref p) => Settle(ref p, 0.30f)));

        // A high kick: the standing foot opens, the knee comes first, the shin snaps after it.
        Add("Kick", () => new KeyPoses(Guard) { Drag = 0 }
            .Key(0)
            .Key(0.14f, (ref p) =>
            {
                p.Hips = new(-0.06f, -0.07f, 0.03f);
                p.HipsTurn.Y = 16;
                p.LeftLeg.Yaw = 24;
                p.RightLeg.Pitch = 50;
            })
            .Key(0.28f, (ref p) =>
            {
                p.Travel.Z = 0.10f;
                p.Hips = new(-0.10f, -0.03f, 0.10f);
                p.HipsTurn = new(-8, -32, 16);
                p.Spine = new(10, 10, -6);
                p.Head = new(0, 18, -6);
                p.LeftLeg.Yaw = 62;
                p.RightLeg.Free = 1;
                p.RightLeg.Flex = 92; p.RightLeg.Spread = 26; p.RightLeg.Bend = 112; p.RightLeg.Point = 20;
                p.Right = new(4, 40, 10, 62, 30, 1);
                p.Left = new(46, 20, 20, 112, 40, 1);
            })
            .Key(0.39f, (ref p) =>
            {
                p.Travel.Z = 0.14f;
                p.HipsTurn = new(-20, -64, 34);
                p.Spine = new(14, 26, -14);
                p.Head = new(0, 38, -16);
                p.LeftLeg.Yaw = 84;
                p.RightLeg.Flex = 96; p.RightLeg.Spread = 34; p.RightLeg.Bend = 6; p.RightLeg.Point = 36;
                p.Right = new(-30, 46, 0, 30, 30, 1);
            })
            .Key(0.50f, (ref p) => { p.RightLeg.Bend = 34; })
            .Key(0.66f, (ref p) =>
            {
                p.HipsTurn = new(-4, -20, 10);
                p.Spine = new(12, 6, -4);
                p.Head = new(-4, 8, -4);
                p.RightLeg.Flex = 66; p.RightLeg.Spread = 14; p.RightLeg.Bend = 92;
                p.LeftLeg.Yaw = 40;
            })
            .Key(0.98f, (ref p) => Settle(ref p, 0.14f)));

        // Back into the guard, where the blow has carried the body.
        static void Settle(ref BodyPose p, float travelled)
        {
            p = Guard;
            p.Travel.Z = travelled;
            p.LeftLeg.Foot.Z += travelled;
            p.RightLeg.Foot.Z += travelled;
        }
    }
}
