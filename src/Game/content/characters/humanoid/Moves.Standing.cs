/*
 * Builds the clips of a figure that stays in place, comes to rest or turns back the way it came.
 * Standing and Turning only register names with builders; the poses are worked out when a clip is
 * asked for. Keys change the pose left by the key before, and an Alive function lays continuous
 * motion over the result: breathing for the idles, forward travel for the stops. Stops and quick
 * turns are written for one side and mirrored for the other, with their lean and distance computed
 * from the speed or the stopping way.
 */
namespace Game.Humanoid;

using static Stances;

public static partial class Moves
{
    /// <summary>Breath lifts chest and shoulders, and nobody stands quite still.</summary>
    public static Func<BodyPose, float, BodyPose> Breathing(float cycle, float depth = 1) => (pose, time) =>
    {
        // A sine over cycle seconds, scaled by depth: with a cycle of 3 it is highest at 0.75 and
        // lowest at 2.25 seconds. It is added to the pose, so what the keys set stays visible
        // beneath it.
        var breath = MathF.Sin(2 * MathF.PI * time / cycle) * depth;
        pose.Spine.X -= 1.3f * breath;
        // Gives back most of the 1.3 that the spine leans, so the head hardly bobs.
        pose.Head.X += 0.9f * breath;
        pose.Left.Shrug += 1.2f * breath;
        pose.Right.Shrug += 1.2f * breath;
        pose.Left.Out += 0.8f * breath;
        pose.Right.Out += 0.8f * breath;
        pose.Hips.Y += 0.002f * breath;
        return pose;
    };

    static void Standing()
    {
        Add("Idle", Idle);
        Add("Idle Look Around", IdleLookAround);
        Add("Idle Stretch", IdleStretch);
        Add("Idle Proud", IdleProud);
        Add("Crouch Idle", CrouchIdle);
    }

    /// <summary>The weight rests on one leg, the other stands loosely ahead; after a while they change.</summary>
    static KeyPoses Idle() => new KeyPoses(Stand) { Alive = Breathing(3), Drag = 0.15f }
        .Key(0, (ref p) =>
        {
            // The tilts about Z nearly cancel, 3.2 - 4.4 + 1.6 = 0.4, which keeps the head level
            // over the shifted hips. The loop of 9 seconds holds three whole breaths of 3, so the
            // breathing meets itself at the seam.
            p.Hips = new(0.034f, -0.016f, -0.008f);
            p.HipsTurn = new(-1, 5, 3.2f);
            p.Spine = new(0, -3, -4.4f);
            p.Head = new(3, -2, 1.6f);
            // The feet are placed only in this key. The later ones move the hips over them, from
            // 0.034 across to -0.024, and the loop brings them back.
            p.Tread(false, 0.05f, 0.07f, 20);
            p.Tread(true, 0.025f, -0.01f, 10);
            p.LeftLeg.Knee = 6;
            p.Left.Swing = 5; p.Left.Elbow = 28; p.Right.Out = 13;
        })
        .Key(3.2f, (ref p) => { p.Head = new(2, 6, 1); p.Spine.Y = -1; p.Hips.X = 0.038f; })
        .Key(5.0f, (ref p) =>
        {
            p.Hips = new(-0.020f, -0.014f, 0.004f);
            p.HipsTurn = new(0, 3, -2);
            p.Spine = new(0, -2, 2.8f);
            p.Head = new(3, -3, -1);
            p.Left.Swing = 1; p.Left.Elbow = 24; p.Left.Out = 13; p.Right.Out = 11; p.Right.Elbow = 28;
        })
        .Key(7.4f, (ref p) => { p.Head = new(1, -9, -1); p.Spine.Y = -4; p.Hips.X = -0.024f; })
        .Loop(9);

    /// <summary>Looks over one shoulder, then the other, the weight going along.</summary>
    static KeyPoses IdleLookAround() => new KeyPoses(Stand) { Alive = Breathing(3), Drag = 0.1f }
        .Key(0)
        .Key(0.8f, (ref p) => { p.Head = new(0, -48, 2); p.Spine.Y = -14; p.Hips.X = -0.03f; p.HipsTurn.Z = -2.5f; })
        .Key(2.2f, (ref p) => { p.Head = new(-4, -52, 2); p.Spine.Y = -16; })
        .Key(3.2f, (ref p) => { p.Head = new(2, 44, -2); p.Spine.Y = 15; p.Hips.X = 0.03f; p.HipsTurn.Z = 2.5f; })
        .Key(4.6f, (ref p) => { p.Head = new(-5, 50, -2); p.Spine.Y = 17; })
        .Loop(6);

    /// <summary>Arms up, a long stretch, and a roll of the shoulders.</summary>
    static KeyPoses IdleStretch() => new KeyPoses(Stand) { Alive = Breathing(3), Drag = 0.08f }
        .Key(0)
        .Key(0.7f, (ref p) =>
        {
            // Brings the arms up folded first; the next key straightens them overhead.
            p.Left = new(70, 18, 20, 100, 20, 0.6f);
            p.Right = new(70, 18, 20, 100, 20, 0.6f);
            p.Spine.X = 4;
        })
        .Key(1.6f, (ref p) =>
        {
            p.Left = new(172, 14, 10, 30, 10, 0.8f) { Shrug = 10 };
            p.Right = new(172, 14, 10, 30, 10, 0.8f) { Shrug = 10 };
            p.Spine = new(-14, 0, 3);
            p.Head.X = -16;
            p.Hips.Z = 0.02f;
            p.Hips.Y = 0;
        })
        .Key(2.5f, (ref p) => { p.Spine = new(-12, 6, -7); p.Head = new(-12, 0, -4); })
        .Key(3.5f, (ref p) =>
        {
            // Clears the stretch, with its twisted spine and shifted hips, and so has to stand
            // before the new values, which it would otherwise erase. Shrug and Reach go from 12
            // and -10 here to -3 and 8 in the next key, which makes the roll of the shoulders.
            p = Stand;
            p.Left = new(-8, 16, 0, 20, 20, 0.2f) { Shrug = 12, Reach = -10 };
            p.Right = new(-8, 16, 0, 20, 20, 0.2f) { Shrug = 12, Reach = -10 };
            p.Head = new(6, 0, 10);
        })
        .Key(4.2f, (ref p) =>
        {
            p.Left = new(4, 12, 8, 18, 20, 0.2f) { Shrug = -3, Reach = 8 };
            p.Right = new(4, 12, 8, 18, 20, 0.2f) { Shrug = -3, Reach = 8 };
            p.Head = new(6, 0, -9);
        })
        .Loop(5);

    /// <summary>Fists on the hips, chest out, chin up.</summary>
    static KeyPoses IdleProud() => new KeyPoses(Stand) { Alive = Breathing(3, 1.4f), Drag = 0.05f }
        .Key(0)
        .Key(0.7f, Akimbo)
        .Key(2.5f, (ref p) => { p.Head = new(-6, 24, 0); p.Spine.Y = 5; })
        .Key(4.0f, (ref p) => { p.Head = new(-6, -20, 0); p.Spine.Y = -4; })
        .Key(5.2f, Akimbo)
        .Loop(6);

    /// <summary>
    /// Serves two keys of IdleProud. It writes Spine and Head whole, so its second use also undoes
    /// the glances to the sides made in between. Equal numbers left and right give a symmetrical
    /// pose, as sides are measured outwards from the body.
    /// </summary>
    static void Akimbo(ref BodyPose p)
    {
        p.Left = p.Right = new(-16, 46, 62, 104, 20, 0.9f) { Wrist = 20 };
        p.Spine = new(-7, 0, 0);
        p.Head = new(-3, 0, 0);
        p.Tread(false, 0.09f, 0, 16);
        p.Tread(true, 0.09f, 0, 16);
    }

    /// <summary>
    /// Starts from Crouch instead of Stand, with shallower breathing. The 6 seconds hold two whole
    /// breaths, so the loop closes smoothly.
    /// </summary>
    static KeyPoses CrouchIdle() => new KeyPoses(Crouch) { Alive = Breathing(3, 0.8f), Drag = 0.1f }
        .Key(0)
        .Key(3, (ref p) => { p.Hips.X = 0.01f; p.Head.Y = 8; p.Spine.Y = 3; })
        .Loop(6);

    /// <summary>
    /// The speeds of the gaits can be read here because static fields are set before the body of
    /// the static constructor, which calls this, begins.
    /// </summary>
    static void Turning()
    {
        // The foot ahead brakes, the body swings round over it and drives off the other way.
        QuickTurn("Walk", 1.0f, walk.Speed, 0.06f);
        QuickTurn("Run", 0.8f, run.Speed, 0.16f);
        QuickTurn("Sprint", 1.05f, sprint.Speed, 0.22f);

        // Stop brakes with the right foot, so the Right clips take it as it is and the Left ones
        // mirror it. A sprint needs a longer way than a run, 0.62 against 0.38, and 0.1 seconds
        // more.
        Add("Stop Run Right", () => Stop(0.38f, 0.45f));
        Add("Stop Run Left", () => Stop(0.38f, 0.45f).Mirrored());
        Add("Stop Sprint Right", () => Stop(0.62f, 0.55f));
        Add("Stop Sprint Left", () => Stop(0.62f, 0.55f).Mirrored());
    }

    /// <summary>
    /// A runner comes to rest: one foot brakes ahead, the body leans back against its speed and rocks upright.
    /// </summary>
    static KeyPoses Stop(float way, float seconds)
    {
        // The keys place the feet in the space of the clip, while Alive moves the body past them
        // by writing Travel.Z after the keys. A Travel.Z set in a key would be overwritten.
        return new KeyPoses(Stand)
        {
            Drag = 0.04f,
            Alive = (pose, time) =>
            {
                // Falls from 1 to 0 over the first 80 percent of the clip; squared, it makes the
                // body start fast and slow down evenly. With a way of 0.38 in 0.45 seconds,
                // Travel.Z is 0.285 at 0.18 seconds and the full 0.38 from 0.36 on.
                var left = 1 - MathF.Min(1, time / (seconds * 0.8f));
                pose.Travel.Z = way * (1 - left * left);
                return pose;
            }
        }
        .Key(0, (ref p) =>
        {
            p.Hips = new(0, -0.07f, -0.04f);
            p.HipsTurn = new(2, -8, 0);
            p.Spine = new(6, 10, 0);
            p.Left = new(34, 16, 8, 70, 20, 0.5f);
            p.Right = new(-30, 18, 8, 62, 20, 0.5f);
            // The braking foot reaches out in proportion to the way: for a run to 0.20 + 0.45 *
            // 0.38 = 0.371, and in the next key to 0.451, while the body has barely moved.
            p.Tread(true, 0.01f, 0.20f + 0.45f * way, 6);
            p.RightLeg.Foot.Y = 0.07f;
            p.RightLeg.Pitch = -14;
            p.Tread(false, 0.0f, -0.34f, 6);
            p.LeftLeg.Pitch = 50;
        })
        .Key(0.07f, (ref p) => { p.Tread(true, 0.01f, 0.28f + 0.45f * way, 6); p.RightLeg.Pitch = -6; })
        .Key(seconds * 0.3f, (ref p) =>
        {
            // A longer way sinks deeper and leans further back: the hips turn to about -9.3 for
            // the run and -12.7 for the sprint, while the spine bends forward against it. The key
            // before is fixed at 0.07, so seconds must stay above about 0.24 for the keys to keep
            // their order.
            p.Hips = new(0, -0.08f - 0.12f * way, -0.08f);
            p.HipsTurn = new(-4 - 14 * way, -4, 0);
            p.Spine = new(10 + 12 * way, 6, 0);
            p.Head = new(-6, 0, 0);
            p.Left = new(18, 34, 0, 44, 20, 0.3f);
            p.Right = new(-6, 36, 0, 40, 20, 0.3f);
            p.RightLeg.Pitch = 0;
            // The rear foot leaves the ground and swings forward, to be set down at the full way
            // in the next key.
            p.LeftLeg.Foot.Y = 0.09f;
            p.LeftLeg.Foot.Z = way * 0.35f;
            p.LeftLeg.Pitch = 24;
        })
        .Key(seconds * 0.62f, (ref p) =>
        {
            p.Hips = new(0, -0.055f, 0.02f);
            p.HipsTurn = new(5, 0, 0);
            p.Spine = new(4, 2, 0);
            p.LeftLeg.Foot = new(0.035f, 0, way);
            p.LeftLeg.Pitch = 0;
            p.Left = new(-8, 20, 4, 26, 20, 0.3f);
            p.Right = new(12, 20, 4, 26, 20, 0.3f);
            p.RightLeg.Foot.Y = 0.03f;
            p.RightLeg.Pitch = 14;
        })
        .Key(seconds, (ref p) =>
        {
            p = Stand;
            // Stand has its feet at the start of the clip, but Travel has carried the body on by
            // way. Without this the legs would be left behind.
            p.LeftLeg.Foot.Z = p.RightLeg.Foot.Z = way;
        });
    }

    /// <summary>
    /// Registers a half turn to either side. Key times are shares of seconds, depth says how far
    /// the hips sink, and speed drives the slide, the lean and the bend of the arms.
    /// </summary>
    static void QuickTurn(string name, float seconds, float speed, float depth)
    {
        // Builds the turn to the right and mirrors it for the left. The slide comes to about 0.28
        // for the walk and 0.74 for the run; the sprint would reach 1.68 and is held at 1.3.
        AnimationClip Make(string clip, bool left)
        {
            // Slides out a little further the faster it was.
            var slide = MathF.Min(speed * seconds * 0.2f, 1.3f);
            var poses = new KeyPoses(Stand) { Drag = 0.04f };
            poses.Key(0, (ref p) =>
            {
                p.Hips.Y = -0.04f;
                p.HipsTurn.X = 4 + speed;
                p.Left = new(-24, 10, 8, 40 + 5 * speed, 20, 0.5f);
                p.Right = new(28, 10, 8, 40 + 5 * speed, 20, 0.5f);
                p.Tread(false, 0.02f, 0.30f);
                p.Tread(true, 0.02f, -0.32f);
                p.RightLeg.Pitch = 35;
            });
            poses.Key(seconds * 0.26f, (ref p) =>
            {
                p.Travel.Z = slide * 0.75f;
                p.Heading = 30;
                p.Hips = new(0, -0.05f - depth, -0.10f - depth * 0.4f);
                // Leans back to brake, against the forward lean of the first key: for a sprint,
                // from 12 to -14.
                p.HipsTurn = new(-6 - speed, 24, 0);
                p.Spine = new(18 + speed, 12, 0);
                p.Head = new(-8, 22, 0);
                p.Left = new(24, 42, 0, 48, 20, 0.4f);
                p.Right = new(-18, 46, 0, 44, 20, 0.4f);
                p.Tread(false, 0.06f, 0.30f, -28);
                p.Tread(true, 0.12f, -0.10f, 20);
            });
            poses.Key(seconds * 0.52f, (ref p) =>
            {
                // The furthest point of the slide. Travel.Z is measured along the old direction,
                // so from here on it shrinks as the body drives off the other way.
                p.Travel.Z = slide;
                p.Heading = 112;
                p.Hips = new(0, -0.06f - depth, 0);
                p.HipsTurn = new(8, 18, 0);
                p.Spine = new(14, 14, 0);
                p.Head = new(-10, 18, 0);
                p.Left = new(10, 26, 0, 56, 20, 0.4f);
                p.Right = new(-6, 26, 0, 56, 20, 0.4f);
                p.RightLeg.Foot.Y = 0.05f;
            });
            poses.Key(seconds * 0.72f, (ref p) =>
            {
                p.Travel.Z = slide * 0.94f;
                p.Heading = 168;
                p.Hips = new(0, -0.05f - depth * 0.6f, 0.04f);
                p.HipsTurn = new(10 + speed, 4, 0);
                p.Spine = new(8, 4, 0);
                p.Left = new(30, 12, 8, 46 + 5 * speed, 20, 0.5f);
                p.Right = new(-26, 12, 8, 46 + 5 * speed, 20, 0.5f);
                p.Tread(true, 0.03f, 0.30f);
                p.LeftLeg.Pitch = 30;
            });
            poses.Key(seconds, (ref p) =>
            {
                p.Heading = 180;
                // Drives back by at most 0.5. The walk ends at about 0.04, the run at 0.19 and the
                // sprint at 0.72, ahead of where they began.
                p.Travel.Z = slide * 0.94f - MathF.Min(speed * seconds * 0.16f, 0.5f);
                p.Hips = new(0, -0.04f, 0);
                // Lean, arms and left foot repeat the first key, so the body leaves the turn in
                // the stride in which it entered, now facing backwards.
                p.HipsTurn = new(4 + speed, 0, 0);
                p.Spine = new(2, 0, 0);
                p.Head = new(0, 0, 0);
                p.Left = new(-24, 10, 8, 40 + 5 * speed, 20, 0.5f);
                p.Right = new(28, 10, 8, 40 + 5 * speed, 20, 0.5f);
                p.Tread(false, 0.02f, 0.30f);
                p.RightLeg.Pitch = 35;
            });
            return (left ? poses.Mirrored() : poses).Record(clip);
        }
        // Goes into recipes directly, so a name already there raises the dictionary's own
        // ArgumentException.
        recipes.Add($"Quick Turn {name} Right", clip => Make(clip, false));
        recipes.Add($"Quick Turn {name} Left", clip => Make(clip, true));
    }
}
