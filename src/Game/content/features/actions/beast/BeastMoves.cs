/*
 * Computes the beast's animation in code and joins it into one animator controller, made on first
 * use. Each move is a function from a share of the clip, 0 to 1, to a Pose. Record samples it,
 * Solve turns each sample into a rotation for every bone and a place for the pelvis, and Reach
 * bends the legs until the paws get where the pose wants them. Places and lengths come from
 * BeastBones, so a change to the skeleton changes the clips too.
 */
using static Game.Content.BeastBones;

namespace Game.Content;

/// <summary>How the beast moves. Everything happens in the plane through its spine; the legs find their paws by themselves.</summary>
public static class BeastMoves
{
    public const string Pounce = "Pounce";
    public const float PounceSeconds = 0.6f, TrotSpeed = 2.4f, GallopSpeed = 9, SprintSpeed = 15;

    /// <summary>Degrees, positive nose down, and metres.</summary>
    sealed class Pose
    {
        public float Rise, Pitch, Arch, Head, Jaw, TailLift, TailWave, TailSway;
        /// <summary>
        /// For each leg: how far the paw is ahead of its resting place (x) and above it (y), and how far it is folded back (z).
        /// </summary>
        public Vector3[] Paws = new Vector3[4];
    }

    /// <param name="Seconds">Of one stride.</param>
    /// <param name="Stroke">Metres that a paw stays on the ground for.</param>
    /// <param name="Falls">When in the stride each paw comes down.</param>
    /// <param name="Bound">0 keeps the back level; 1 coils and stretches it.</param>
    sealed record Gait(string Name, float Speed, float Seconds, float Stroke, float Lift, float[] Falls, float Bound);

    /// <summary>
    /// The front right and hind left paws fall together at 0, the other two half a stride later.
    /// One stride covers Speed * Seconds, here 1.34 m, and must be longer than Stroke, or Step has
    /// no time left in the air.
    /// </summary>
    static readonly Gait trot = new("Trot", TrotSpeed, 0.56f, 0.66f, 0.13f, [0.5f, 0, 0, 0.5f], 0);
    static readonly Gait gallop = new("Gallop", GallopSpeed, 0.42f, 0.8f, 0.26f, [0.44f, 0.55f, 0, 0.09f], 1);
    static readonly Gait sprint = new("Sprint", SprintSpeed, 0.35f, 0.86f, 0.3f, [0.47f, 0.55f, 0, 0.07f], 1.3f);

    static AnimatorController made;

    public static AnimatorController Controller => made ? made : made = MakeController();

    static AnimatorController MakeController()
    {
        var controller = new AnimatorController("Beast").Floats("Horizontal", "Vertical").Ints("State").Bools("Grounded", "Movement");
        var layer = controller.Layer("Base Layer");
        var moving = layer.State("Moving", Motion.Line("Vertical",
            (0, Record("Beast Idle", 3, loops: true, speed: 0, Idle)), (0.5f, Record(trot)), (1, Record(gallop)), (2, Record(sprint))));
        var leap = layer.State("Leap", Record("Beast Leap", 0.8f, loops: false, speed: 0, Leap));
        var fall = layer.State("Fall", Record("Beast Fall", 0.9f, loops: true, speed: 0, Fall));
        var pouncing = Record("Beast Pounce", PounceSeconds, loops: false, speed: 4, Pouncing);
        pouncing.Event(0, nameof(closeCombatSystem.setAttackStartState), Pounce);
        pouncing.Event(PounceSeconds * 0.85f, nameof(closeCombatSystem.setAttackEndState), Pounce);
        // No transition made here leads to this state, so it has to be started by its name.
        var pounce = layer.State(Pounce, pouncing);

        moving.To(leap, 0.1f).Equal("State", 2).Unless("Grounded");
        moving.To(fall, 0.25f).Equal("State", customCharacterControllerSystem.falling);
        leap.To(fall, 0.3f).After(0.95f);
        leap.To(moving, 0.12f).When("Grounded").Offset = 0.42f; // on the front paws
        fall.To(moving, 0.12f).When("Grounded").Offset = 0.42f;
        pounce.To(moving, 0.15f).After(0.9f);
        return controller;
    }

    /// <summary>
    /// One full swing over the clip. A looping clip may multiply share only by whole numbers, as in
    /// share * 2, or its end wouldn't meet its beginning.
    /// </summary>
    static float Wave(float share, float late = 0) => MathF.Sin((share - late) * MathF.Tau);

    static Pose Idle(float share) => new()
    {
        Rise = -0.02f + 0.008f * Wave(share * 2),
        Head = 6 + 3 * Wave(share, 0.2f),
        Jaw = 5 + 3 * Wave(share * 2),
        TailLift = -26,
        TailWave = 0.25f,
        TailSway = 12,
        Paws = [new(0.06f, 0, 0), new(-0.04f, 0, 0), new(-0.08f, 0, 0), new(0.1f, 0, 0)]
    };

    /// <summary>
    /// Each paw runs on its own clock, which is 0 when it comes down: at share 0.2, a paw that
    /// falls at 0.5 is at 0.7.
    /// </summary>
    static AnimationClip Record(Gait gait) => Record("Beast " + gait.Name, gait.Seconds, loops: true, gait.Speed, share => new()
    {
        Rise = -0.06f - 0.04f * gait.Bound + (0.012f + 0.02f * gait.Bound) * Wave(share * 2, 0.45f),
        Pitch = -6 * gait.Bound * Wave(share, -0.05f),
        Arch = 13 * gait.Bound * Wave(share, 0.62f),
        Head = 12 + 12 * gait.Bound,
        Jaw = 6 + 8 * gait.Bound,
        TailLift = -10 + 12 * gait.Bound,
        TailWave = 0.3f + 0.7f * gait.Bound,
        TailSway = 6 - 4 * gait.Bound,
        Paws = Array.ConvertAll(gait.Falls, fall => Step(gait, Maths.Repeat(share - fall, 1)))
    });

    /// <summary>On the ground a paw goes back as fast as the body goes ahead; in the air it trails, folds, and reaches out again.</summary>
    static Vector3 Step(Gait gait, float share)
    {
        // The share of the stride spent on the ground: 0.66 / (2.4 * 0.56) = 0.49 in the trot, but
        // 0.8 / (9 * 0.42) = 0.21 in the gallop. With just this share the paw goes back at Speed
        // and doesn't slide.
        var standing = gait.Stroke / (gait.Speed * gait.Seconds);
        var half = gait.Stroke / 2;
        if (share < standing) return new(half - gait.Stroke * share / standing, 0, 0);

        var far = half + 0.2f * gait.Bound;
        // The way through the air starts at -half and ends at half, where the time on the ground
        // ends and starts, so the paw doesn't jump between the two.
        Vector3[] way = [new(-half, 0, 0), new(-far, gait.Lift * 0.8f, 60), new(0, gait.Lift, 75),
            new(far, gait.Lift * 0.8f, 0), new(half, 0, 0)];
        return Smooth.Through([0, 0.2f, 0.5f, 0.82f, 1], way, (share - standing) / (1 - standing));
    }

    /// <summary>
    /// The keys are spread evenly, so six of them lie 0.2 apart. There must be at least two, for a
    /// single one would divide by zero.
    /// </summary>
    static float Through(float share, params float[] keys) =>
        Smooth.Through([.. keys.Select((_, i) => i / (keys.Length - 1f))], keys, share);

    static Vector3[] Pairs(Vector3 front, Vector3 hind) => [front, front - new Vector3(0.07f, 0, 0), hind, hind + new Vector3(0.07f, 0, 0)];

    static Pose Leap(float share) => new()
    {
        Pitch = Through(share, -24, -12, 10),
        Arch = Through(share, -6, -10, 2),
        Head = Through(share, 18, 14, 6),
        Jaw = 14,
        TailLift = Through(share, -10, 4, 20),
        Paws = Pairs(
            new(Through(share, 0.05f, 0.5f, 0.34f), Through(share, 0.7f, 0.55f, 0), Through(share, 80, 10, 0)),
            new(Through(share, -0.42f, -0.56f, -0.1f), Through(share, 0, 0.25f, 0.32f), Through(share, 40, 70, 40)))
    };

    // It treads the air, which serves in water too.
    static Pose Fall(float share) => new()
    {
        Pitch = 4,
        Head = -4,
        Jaw = 12,
        TailLift = 24,
        TailWave = 0.5f,
        Paws = [.. trot.Falls.Select((fall, leg) =>
        new Vector3((leg < 2 ? 0.2f : -0.1f) + 0.14f * Wave(share, fall), 0.16f + 0.08f * Wave(share, fall - 0.25f), 30))]
    };

    // Down on its haunches, up with both paws, and down on the prey.
    static Pose Pouncing(float share) => new()
    {
        Rise = Through(share, -0.06f, -0.2f, 0.1f, -0.08f, -0.12f, -0.05f),
        Pitch = Through(share, 0, -6, -30, -4, 6, 0),
        Arch = Through(share, 0, 10, -8, 4, 6, 0),
        Head = Through(share, 10, 22, 26, 24, 14, 8),
        Jaw = Through(share, 6, 18, 38, 4, 10, 6),
        TailLift = Through(share, -10, 0, 10, 26, 10, -10),
        Paws = Pairs(
            new(Through(share, 0, -0.1f, 0.36f, 0.62f, 0.3f, 0), Through(share, 0, 0.15f, 1.15f, 0.3f, 0, 0),
            Through(share, 0, 50, -20, 10, 0, 0)),
            new(Through(share, 0.2f, -0.05f, -0.44f, -0.1f, 0.3f, 0), Through(share, 0, 0, 0.12f, 0.2f, 0, 0),
            Through(share, 0, 0, 50, 40, 0, 0)))
    };

    // ---- from poses to bones

    static AnimationClip Record(string name, float seconds, bool loops, float speed, Func<float, Pose> at)
    {
        // 49 frames make 48 equal steps, the first frame at share 0 and the last at 1, so a
        // looping clip ends in the pose it starts with.
        const int frames = 49;
        var shares = Enumerable.Range(0, frames).Select(frame => frame / (frames - 1f)).ToArray();
        var solved = Array.ConvertAll(shares, share => Solve(at(share), share));

        var clip = new AnimationClip(name, seconds, frames, loops);
        for (var bone = 0; bone < All.Count; bone++) clip.Rotations(All[bone].Name, Array.ConvertAll(solved, frame => frame.turns[bone]));
        clip.Positions(All[Pelvis].Name, Array.ConvertAll(solved, frame => frame.pelvis));
        return speed == 0
            ? clip : clip.Root(Array.ConvertAll(shares, share => new Vector3(0, 0, share * speed * seconds)), new float[frames]);
    }

    static Quaternion Pitched(float degrees) => Maths.AngleAxis(degrees, Vector3.Right);
    static float PitchOf(Vector3 way) => MathF.Atan2(way.Z, way.Y) * Maths.Rad2Deg;
    /// <summary>
    /// An offset runs from the parent to the bone, so this is the length of the parent. It leaves
    /// out x, since Reach solves the legs in the side plane.
    /// </summary>
    static float Span(int bone) => (Offset(bone) with { X = 0 }).Length();

    static (Vector3 pelvis, Quaternion[] turns) Solve(Pose pose, float share)
    {
        // each bone's pitch as the world sees it
        var pitch = new float[All.Count];
        // Arch turns the pelvis and the ribs against each other: 13 gives -18.2 at the pelvis and
        // 7.8 at the ribs, with the loin left alone.
        pitch[Pelvis] = pose.Pitch - pose.Arch * 1.4f;
        pitch[Loin] = pose.Pitch;
        pitch[Ribs] = pose.Pitch + pose.Arch * 0.6f;
        pitch[Neck] = pose.Head + pose.Pitch * 0.4f;
        pitch[Skull] = pose.Head * 0.3f;
        pitch[Jaw] = pitch[Skull] + pose.Jaw;
        // Each tail bone is raised more than the one before, whichever sign TailLift has: -26
        // gives -26, -14.3, -2.6 and 9.1, so a hanging tail curls up at its end.
        for (var i = 0; i < TailBones; i++)
            pitch[Tail + i] = pose.TailLift + i * MathF.Abs(pose.TailLift) * 0.45f + 14 * pose.TailWave * Wave(share, 0.14f * i);

        // the body rocks about the middle of its back
        var pelvis = Place(Loin) + Vector3.Up * pose.Rise - Vector3.Transform(Offset(Loin), Pitched(pitch[Pelvis]));
        Vector3 Joint(int bone) =>
            bone == Pelvis ? pelvis : Joint(All[bone].Parent) + Vector3.Transform(Offset(bone), Pitched(pitch[All[bone].Parent]));
        // Reach needs the pitch of the body above the leg and writes those of the leg itself, so
        // it runs after the body is set and before the turns are made.
        foreach (var (leg, paw) in Legs.Zip(pose.Paws)) Reach(leg, Joint(leg.Top), paw, pitch);

        // All these pitches turn about the same axis, so a bone's turn against its parent is
        // simply the difference.
        var turns = All.Select((bone, i) => Pitched(pitch[i] - (bone.Parent < 0 ? 0 : pitch[bone.Parent]))).ToArray();
        for (var i = 0; i < TailBones; i++) turns[Tail + i] *= Maths.AngleAxis(pose.TailSway * Wave(share, 0.12f * i), Vector3.Up);
        return (pelvis, turns);
    }

    /// <summary>The foot leans with the leg; above it, elbows bend back and knees ahead.</summary>
    static void Reach(Leg leg, Vector3 top, Vector3 paw, float[] pitch)
    {
        int thigh = leg.Top, shank = thigh + 1, foot = thigh + 2, toes = thigh + 3;
        pitch[foot] = -paw.X * (leg.Front ? 65 : 85) + paw.Z * (leg.Front ? 1 : 0.3f);
        pitch[toes] = paw.Z * 1.2f;

        // The paw's target counts from its place at rest, not from the body, so a paw on the
        // ground stays there while the back rises and tilts. Going back up along the tilted foot
        // gives the ankle.
        var ankle = Place(toes) + new Vector3(0, paw.Y, paw.X) - Vector3.Transform(Offset(toes), Pitched(pitch[foot]));
        var way = (ankle - top) with { X = 0 };
        var (upper, lower) = (Span(shank), Span(foot));
        // The bounds keep a triangle possible, or Acos would give NaN: 0.2 is more than the two
        // bones differ by, and 0.995 stops just short of a straight leg. A paw farther off isn't
        // reached.
        var length = Maths.Clamp(way.Length(), 0.2f, (upper + lower) * 0.995f);
        // By the law of cosines, this is the angle between the bone beside and the line from top
        // to ankle. The sign bends the hind legs the other way.
        float Corner(float beside, float across) =>
            MathF.Acos((beside * beside + length * length - across * across) / (2 * beside * length)) * Maths.Rad2Deg *
            (leg.Front ? 1 : -1);

        // The rest direction is taken off because pitches count from the skeleton at rest. A front
        // leg with nothing moved gives -177.4 + 20.8 + 156.6 = 0.
        pitch[thigh] = PitchOf(way) + Corner(upper, lower) - PitchOf(Offset(shank));
        pitch[shank] = PitchOf(way) - Corner(lower, upper) - PitchOf(Offset(foot));
    }
}
