/*
 * Describes how a body moves with a weapon, as poses keyed by time, and lists the blows that pair
 * such a movement with its timing, limb and strength. An attack starts from the stance Ready, and
 * each later key edits the pose left by the key before it: Key turns the trunk and places the
 * weapon, StepIn adds the step, and Settle leads back to the stance. Guards, carries and
 * upper-body movements are built the same way on stances of their own. Wielder times the draw by
 * AtShoulder, which is also a key time here.
 */
using static Game.Humanoid.Stances;
using static Zelmar.closeCombatSystem.colliderPlace;

namespace Game.Content;

/// <summary>All that a body does with a weapon. Keys say how the trunk is turned, where the wrist is and where the weapon points.</summary>
public static class Swings
{
    public const string Block = "Weapon Block", ShieldBlock = "Shield Block", Hit = " Hit";
    public const string Draw = "Draw Melee Weapon", Sheathe = "Sheathe Melee Weapon";
    public const string Throw = "Throw Weapon", Call = "Call Weapon", Catch = "Catch Weapon", Channel = "Channelling";

    /// <summary>Seconds until the hand is behind the shoulder, and until a thrown weapon leaves it.</summary>
    public const float AtShoulder = 0.2f, Release = 0.3f;

    const float Gap = 0.75f;

    /// <summary>
    /// The three times repeat keys of Forehand: drawn back at 0.15, straight ahead at 0.28, settled
    /// at 0.7. Change both together. Static fields are set from top to bottom, so this one must
    /// stand above the blows copied from it.
    /// </summary>
    public static readonly Blow Slash = new("Slash", Forehand, right_arm, 0.15f, 0.28f, 0.7f, Strength: 1, Gap) { Armed = true };
    public static readonly Blow BackSlash = Slash with { Name = "Back Slash", Poses = Backhand };
    /// <summary>
    /// Limb has to change along with the mirrored poses, or the blow would still name the right
    /// arm.
    /// </summary>
    public static readonly Blow LeftSlash = Slash with { Name = "Left Slash", Poses = () => Forehand().Mirrored(), Limb = left_arm };
    /// <summary>
    /// The Gap on the right is this class's constant, not the value copied from Slash: 0.75 + 0.15
    /// = 0.9.
    /// </summary>
    public static readonly Blow Thrust = Slash with { Name = "Thrust", Poses = Lunge, Strength = 1.3f, Gap = Gap + 0.15f };
    /// <summary>
    /// These times repeat the keys of Overhead at 0.3, 0.44 and 0.95.
    /// </summary>
    public static readonly Blow Chop = new("Chop", Overhead, right_arm, 0.3f, 0.44f, 0.95f, Strength: 1.7f, Gap) { Armed = true };
    public static readonly Blow Smash = Chop with { Name = "Smash", KnocksDown = true };
    /// <summary>
    /// Moves and reaches like Thrust but takes the 1.7 of Chop, so it must stand below both.
    /// </summary>
    public static readonly Blow Cast = Thrust with { Name = "Casting Thrust", Strength = Chop.Strength };
    /// <summary>
    /// Wielder.Approach also reads Gap and Contact from here for the swoop of an attack off the
    /// ground.
    /// </summary>
    public static readonly Blow AirSlash = Slash with { Name = "Air Slash", InTheAir = true };

    /// <summary>The weapon upright before the shoulder, the other arm ahead.</summary>
    static BodyPose Ready
    {
        get
        {
            var pose = Guard with { Left = new(24, 22, 30, 70, 0, 0.9f), Right = new(10, 20, 0, 90, 20, 0.9f) };
            Key(ref pose, 20, new(8, -8, 0), new(0.3f, 1.12f, 0.26f), new(0.15f, 0.8f, 0.6f));
            return pose;
        }
    }

    /// <summary>
    /// Sets the trunk, head and weapon only. The position of the hips, the legs and the travel
    /// carry over from the key before unless the caller changes them.
    /// </summary>
    static void Key(ref BodyPose p, float hips, Vector3 spine, Vector3 wrist, Vector3 pointing)
    {
        // the eyes stay on the other
        p.HipsTurn.Y = hips;
        p.Spine = spine;
        // Takes back four fifths of the trunk's turn. At the first key of Forehand that is 46 + 30
        // = 76, so the head gets -60.8 and 15.2 is left.
        p.Head = new(-spine.X * 0.7f, -0.8f * (hips + spine.Y), 0);
        p.Wield(wrist, pointing);
    }

    static void StepIn(ref BodyPose p, float down = 0.13f)
    {
        // These are fixed values and not additions, so an earlier key's hips and front foot are
        // replaced, not moved further.
        p.Travel.Z = 0.14f;
        p.Hips = new(0, -down, 0.1f);
        p.LeftLeg.Foot.Z = 0.42f;
        p.RightLeg.Pitch = 44;
        p.RightLeg.Yaw = 10;
        p.RightLeg.Foot.Z = -0.16f;
    }

    static void Settle(ref BodyPose p)
    {
        // Ready replaces the whole pose, so the travel is saved first. Without it the body would
        // slide back at the end of a blow. Both feet get the same amount, 0.14 after StepIn, to
        // stay under the trunk.
        var travelled = p.Travel.Z;
        p = Ready;
        p.Travel.Z = travelled;
        p.LeftLeg.Foot.Z += travelled;
        p.RightLeg.Foot.Z += travelled;
    }

    /// <summary>
    /// Makes new KeyPoses on each call, so the keys that an attack adds stay its own.
    /// </summary>
    static KeyPoses Begin() => new KeyPoses(Ready) { Drag = 0 }.Key(0);

    // ---- attacks

    static KeyPoses Forehand() => Begin()
        .Key(0.15f, (ref p) => Key(ref p, 46, new(-2, 30, 0), new(0.42f, 1.5f, -0.25f), new(0.1f, 0.6f, -0.8f)))
        .Key(0.23f, (ref p) => Key(ref p, 20, new(6, 8, 0), new(0.56f, 1.32f, 0.22f), new(0.95f, 0.3f, 0.1f)))
        .Key(0.28f, (ref p) =>
        {
            // The moment of contact, the second time in Slash. The trunk has swung from 76 to -26
            // by now and goes on to -62 at 0.4.
            StepIn(ref p);
            Key(ref p, -8, new(12, -18, 0), new(0.14f, 1.2f, 0.7f), new(0, 0, 1));
        })
        .Key(0.4f, (ref p) => Key(ref p, -20, new(16, -42, 0), new(-0.36f, 1.05f, 0.45f), new(-0.95f, -0.25f, 0.1f)))
        .Key(0.7f, Settle);

    /// <summary>
    /// Crosses from left to right. BackSlash inherits its times from Slash, so the keys at 0.15,
    /// 0.28 and 0.7 must agree with Forehand.
    /// </summary>
    static KeyPoses Backhand() => Begin()
        .Key(0.15f, (ref p) => Key(ref p, -14, new(8, -42, 0), new(-0.28f, 1.38f, 0.24f), new(-0.65f, 0.5f, -0.55f)))
        .Key(0.23f, (ref p) => Key(ref p, -10, new(10, -30, 0), new(-0.18f, 1.3f, 0.52f), new(-0.95f, 0.2f, 0.25f)))
        .Key(0.28f, (ref p) =>
        {
            StepIn(ref p);
            Key(ref p, 0, new(12, -12, 0), new(0.14f, 1.24f, 0.7f), new(0, 0.05f, 1));
        })
        .Key(0.4f, (ref p) => Key(ref p, 28, new(8, 22, 0), new(0.66f, 1.18f, 0.1f), new(1, 0, 0)))
        .Key(0.7f, Settle);

    /// <summary>
    /// The point looks ahead from the first key on, while the wrist goes from 0.25 behind to 0.82
    /// ahead. Thrust also inherits the times of Slash.
    /// </summary>
    static KeyPoses Lunge() => Begin()
        .Key(0.15f, (ref p) => Key(ref p, 48, new(0, 24, 0), new(0.3f, 1.1f, -0.25f), new(-0.1f, 0.1f, 1)))
        .Key(0.28f, (ref p) =>
        {
            StepIn(ref p, down: 0.2f);
            Key(ref p, -14, new(16, -30, 0), new(0.06f, 1.18f, 0.82f), new(-0.05f, 0.08f, 1));
        })
        .Key(0.42f, (ref p) => p.Right.Elbow += 10)
        .Key(0.7f, Settle);

    static KeyPoses Overhead() => Begin()
        .Key(0.3f, (ref p) =>
        {
            (p.Hips, p.Left) = (new(0, -0.03f, -0.08f), new(36, 24, 20, 70, 0, 0.9f));
            // The wrist is at its highest, 1.85, with the weapon pointing backwards, so the chop
            // comes down over the head.
            Key(ref p, 34, new(-16, 14, 0), new(0.24f, 1.85f, -0.2f), new(0, 0.1f, -1));
        })
        .Key(0.385f, (ref p) => Key(ref p, 10, new(2, -6, 0), new(0.18f, 1.8f, 0.3f), new(0, 1, 0.1f)))
        .Key(0.44f, (ref p) =>
        {
            StepIn(ref p, down: 0.17f);
            Key(ref p, -8, new(20, -18, 0), new(0.08f, 1.25f, 0.75f), new(0, 0.2f, 1));
        })
        .Key(0.56f, (ref p) =>
        {
            (p.Hips.Y, p.Left) = (-0.26f, new(-20, 34, 10, 60, 0, 0.9f));
            // Only the height of the hips was changed, so they keep the 0.1 forward from StepIn
            // while the weapon follows through downwards.
            Key(ref p, -12, new(38, -22, 0), new(0.04f, 0.66f, 0.62f), new(-0.1f, -0.45f, 0.9f));
        })
        .Key(0.95f, Settle);

    // ---- the guard

    static BodyPose Covered(bool shield)
    {
        var pose = Ready with { Hips = new(0, -0.15f, -0.03f) };
        if (shield) pose.Left = new(52, 16, 70, 88, -60, 0.9f);
        // With a shield the weapon stays at the right side, pointing ahead; without one it lies
        // across the body and is itself the cover.
        if (shield) Key(ref pose, 26, new(12, -12, 0), new(0.36f, 1.1f, 0), new(-0.05f, 0.45f, 0.9f));
        else Key(ref pose, 14, new(10, -16, 0), new(0.26f, 1.3f, 0.42f), new(-0.9f, 0.42f, 0.1f));
        return pose;
    }

    /// <summary>
    /// A slow breath: the hips sink by 0.015 up to the middle of the loop and rise again in its
    /// second half.
    /// </summary>
    public static KeyPoses Blocking(bool shield) =>
        new KeyPoses(Covered(shield)).Key(0).Key(0.6f, (ref p) => p.Hips.Y -= 0.015f).Loop(1.2f);

    /// <summary>
    /// Starts and ends in the pose that Blocking starts from, so the guard goes on without a jump,
    /// given the same shield value.
    /// </summary>
    public static KeyPoses Jarred(bool shield) => new KeyPoses(Covered(shield)) { Drag = 0 }
        .Key(0)
        .Key(0.07f, (ref p) => (p.Hips, p.Spine.X) = (new(0, -0.2f, -0.16f), -4))
        .Key(0.36f, (ref p) => p = Covered(shield));

    // ---- for one arm

    /// <summary>Both arms alike, for either to take.</summary>
    public static KeyPoses Carrying(Carry carry)
    {
        var pose = Stand with { Right = carry == Carry.Shouldered ? new(20, 20, 0, 125, 20, 0.9f) : new(0, 20, 0, 30, 20, 0.9f) };
        if (carry == Carry.Shouldered) pose.Wield(new(0.25f, 1.3f, 0.24f), new(0.05f, 0.5f, -0.86f));
        if (carry == Carry.Lowered) pose.Wield(new(0.34f, 0.98f, 0.1f), new(0.4f, -0.42f, 0.8f));
        if (carry == Carry.Shield) pose.Right = new(8, 16, 24, 78, 0, 0.9f);
        // Must follow every change to the right arm, or the left would miss what Wield did.
        pose.Left = pose.Right;
        // The right arm is raised by 2 first and the result given to the left, so both stay equal.
        return new KeyPoses(pose).Key(0).Key(1.2f, (ref p) => p.Left.Swing = p.Right.Swing += 2).Loop(2.4f);
    }

    // ---- for the upper body

    static KeyPoses Standing() => new KeyPoses(Stand) { Drag = 0 }.Key(0);

    /// <summary>
    /// The hips stay at 0 so that only the upper body turns.
    /// </summary>
    static void OverShoulder(ref BodyPose p, float turn) =>
        Key(ref p, 0, new(-6, turn, 0), new(0.26f, 1.72f, -0.08f), new(-0.2f, -0.4f, -0.9f));

    /// <summary>
    /// Call it before OverShoulder: it replaces the whole arm and would undo the placing of the
    /// weapon.
    /// </summary>
    static void RaiseArm(ref BodyPose p) => p.Right = new(130, 24, 0, 110, 20, 0.9f);

    /// <summary>The blade held out to one side of an aimed cut: right and up, each from -1 to 1.</summary>
    public static KeyPoses Poised(Vector2 side)
    {
        var pose = Stand with { Left = Ready.Left, Right = Ready.Right };
        // For side (1, 0) the spine turns 34 - 8 = 26 and the wrist is at (0.5, 1.32, 0.44); for
        // (-1, 0) they are -42 and x -0.22.
        Key(ref pose, 0, new(4 - side.Y * 12, side.X * 34 - 8, 0), new(0.14f + side.X * 0.36f, 1.32f + side.Y * 0.36f, 0.44f),
            new(side.X, side.Y + 0.1f, 0.6f));
        return new KeyPoses(pose).Key(0).Loop(1);
    }

    /// <summary>The weapon held out at the target.</summary>
    public static KeyPoses Channelling()
    {
        var pose = Stand with { Left = Ready.Left, Right = new(70, 10, 0, 30, 20, 0.9f) };
        Key(ref pose, 0, new(4, -20, 0), new(0.2f, 1.3f, 0.52f), new(0, 0.2f, 1));
        // With a loop of 0.1 seconds the elbow trembles ten times a second.
        return new KeyPoses(pose).Key(0).Key(0.05f, (ref p) => p.Right.Elbow += 4).Loop(0.1f);
    }

    /// <summary>Drawing and sheathing are the same way there and back.</summary>
    public static KeyPoses ToTheBack() => Standing()
        .Key(AtShoulder, (ref p) =>
        {
            // Wielder puts the weapon in the hand once AtShoulder has passed. Keep that below
            // 0.45, the key that returns to Stand.
            RaiseArm(ref p);
            OverShoulder(ref p, turn: 10);
        })
        .Key(0.45f, (ref p) => p = Stand);

    /// <summary>
    /// The keys around the throw are counted from Release: wound up at 0.2, let go at 0.3, followed
    /// through at 0.42.
    /// </summary>
    public static KeyPoses Throwing() => Standing()
        .Key(Release - 0.1f, (ref p) =>
        {
            RaiseArm(ref p);
            p.Left = new(76, 24, 10, 24, 40, 0.3f);
            OverShoulder(ref p, turn: 42);
        })
        .Key(Release, (ref p) => Key(ref p, 0, new(10, -18, 0), new(0.2f, 1.66f, 0.48f), new(0, 0.9f, 0.4f)))
        .Key(Release + 0.12f, (ref p) => (p.Spine, p.Left, p.Right) = (new(22, -36, 0), new(-24, 24, 10, 60), new(56, 0, 20, 14, 50)))
        .Key(0.75f, (ref p) => p = Stand);

    /// <summary>
    /// The head turns 14 against the spine's -14, so the face stays straight ahead.
    /// </summary>
    static BodyPose Beckoning => Stand with { Spine = new(0, -14, 0), Head = new(0, 14, 0), Right = new(92, 34, 0, 20, 20) };

    public static KeyPoses Calling() => new KeyPoses(Beckoning).Key(0).Key(0.4f, (ref p) => p.Right.Swing += 4).Loop(0.8f);

    /// <summary>
    /// Starts from the pose of Calling, so the catch can follow it directly.
    /// </summary>
    public static KeyPoses Catching() => new KeyPoses(Beckoning) { Drag = 0 }
        .Key(0)
        .Key(0.1f, (ref p) => (p.Spine, p.Right) = (new(-6, 20, 0), new(50, 44, -10, 92, 20, 0.9f)))
        .Key(0.42f, (ref p) => p = Stand);
}
