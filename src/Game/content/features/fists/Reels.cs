/*
 * Builds the key-framed poses of a body that is hit, steps back, blocks or parries. Flinch and
 * Stagger take the direction of the push and share the helpers below: Struck bends the body, Lift
 * and Step move a foot, Catch lands it and Recover returns to the stance. Each helper writes into
 * the pose passed by reference, so a later call or assignment within a key overrides an earlier
 * one. Travel is the way covered so far, and it has to grow from key to key or the body would
 * slide back.
 */
using static Game.Humanoid.Stances;

namespace Game.Content;

/// <summary>How a body takes a blow, with its guard down or up.</summary>
static class Reels
{
    /// <summary>
    /// These are the times of the last keys, and ReactionsFeature derives its action times from
    /// them. They must stay above the keys before them, at 0.26 s and 0.52 s.
    /// </summary>
    public const float FlinchSeconds = 0.6f, StaggerSeconds = 0.95f;

    /// <summary>Both forearms before the face, chin down.</summary>
    static BodyPose Covered => Guard with
    {
        Hips = new(0, -0.14f, -0.03f),
        HipsTurn = new(6, 18, 0),
        Spine = new(16, -14, 0),
        Head = new(2, -4, 0),
        Left = new(74, 4, 22, 122, 0, 1) { Shrug = 12, Reach = 10 },
        Right = new(74, 4, 22, 122, 0, 1) { Shrug = 12, Reach = 10 },
    };

    /// <summary>The head goes with the blow at once, the body gives way, and a foot catches it.</summary>
    /// <param name="way">Where the blow drives the body, as the body sees it.</param>
    public static KeyPoses Flinch(Vector3 way) => new KeyPoses(Stand) { Drag = 0 }
        .Key(0, (ref p) => Struck(ref p, way, 0.6f))
        .Key(0.08f, (ref p) => Struck(ref p, way, 1))
        .Key(0.26f, (ref p) => Catch(ref p, way, 0.24f, right: way.X >= 0))
        .Key(FlinchSeconds, (ref p) => Recover(ref p, way * 0.24f));

    /// <summary>Thrown so far that it takes both feet.</summary>
    public static KeyPoses Stagger(Vector3 way) => new KeyPoses(Stand) { Drag = 0 }
        .Key(0, (ref p) => Struck(ref p, way, 0.9f))
        .Key(0.1f, (ref p) =>
        {
            // The hardest bend comes while the first foot is in the air. That is the right foot
            // unless the blow drives to the left; straight forward or back, X is 0 and the right
            // foot goes too.
            Struck(ref p, way, 1.7f);
            p.Travel = way * 0.1f;
            Lift(ref p, right: way.X >= 0);
        })
        .Key(0.27f, (ref p) =>
        {
            // The first foot lands at 0.45 of the way. Then the test flips to way.X < 0, so the
            // other foot lifts and catches the body at 0.95.
            Struck(ref p, way, 1.3f);
            p.Travel = way * 0.45f;
            Step(ref p, way, right: way.X >= 0);
        })
        .Key(0.39f, (ref p) =>
        {
            // Struck writes the whole of Hips, so the lower hip height has to be set after it.
            Struck(ref p, way, 0.6f);
            (p.Travel, p.Hips.Y) = (way * 0.72f, -0.09f);
            Lift(ref p, right: way.X < 0);
        })
        .Key(0.52f, (ref p) => Catch(ref p, way, 0.95f, right: way.X < 0))
        .Key(StaggerSeconds, (ref p) => Recover(ref p, way * 1.0f));

    static void Struck(ref BodyPose p, Vector3 way, float force)
    {
        // Turns a push into a tilt: front to back about X, sideways about Y and Z. For a push
        // straight back (0, 0, -1) at force 1 the lean is (-1, 0, 0), which gives hips -5, spine
        // -17 and head -26, so the head goes farthest.
        var lean = new Vector3(way.Z, way.X * 0.8f, -way.X) * force;
        p.Hips = way * 0.06f * force + Vector3.Down * 0.04f;
        p.HipsTurn = lean * 5;
        p.Spine = lean * 17;
        p.Head = lean * 26;
        // The arms differ a little, 30 against 22 and 18 against 24, so they don't swing as mirror
        // images.
        p.Left = new(-way.Z * 30 * force, 14 + 18 * force, 0, 44, 20, 0.2f);
        p.Right = new(-way.Z * 22 * force, 14 + 24 * force, 0, 56, 20, 0.2f);
    }

    static void Catch(ref BodyPose p, Vector3 way, float metres, bool right)
    {
        // Travel is set from the start of the clip, not added to the last key.
        p.Travel = way * metres;
        p.Hips = new(0, -0.11f, 0);
        p.HipsTurn = new(6, 0, 0);
        p.Spine = new(14, way.X * 6, way.X * 4);
        p.Head = new(2, 0, 0);
        (p.Left, p.Right) = (new(22, 28, 10, 62, 20, 0.5f), new(16, 28, 10, 70, 20, 0.5f));
        Step(ref p, way, right);
    }

    /// <summary>
    /// The foot is set toward the push. Driven right with the right foot, the sideways value is
    /// 0.05 + 0.1 = 0.15; with the left foot it is 0.05 - 0.1 = -0.05. Straight back it stays 0.05,
    /// with -0.22 along Z.
    /// </summary>
    static void Step(ref BodyPose p, Vector3 way, bool right) =>
        p.Tread(right, 0.05f + way.X * (right ? 0.1f : -0.1f), way.Z * 0.22f, turned: 16);

    static void Lift(ref BodyPose p, bool right)
    {
        // The conditional below yields a reference to the leg inside the pose, so the height is
        // written there and not into a copy.
        p.Tread(right);
        (right ? ref p.RightLeg : ref p.LeftLeg).Foot.Y = 0.1f;
    }

    static void Recover(ref BodyPose p, Vector3 travelled)
    {
        // Stand replaces the whole pose, so the distance travelled must be put back in, or the
        // body would glide to where it was hit.
        p = Stand with { Travel = travelled };
        p.Tread(right: false);
        p.Tread(right: true);
    }

    /// <summary>Off the front foot and out of reach, the fists up.</summary>
    public static KeyPoses BackStep() =>
        new KeyPoses(Hang(Guard, new() { Flex = 52, Bend = 22, Point = 24 }, new() { Flex = 14, Bend = 62, Point = 20 })) { Drag = 0.02f }
            .Key(0, (ref p) => (p.Hips, p.HipsTurn.X, p.Spine.X) = (new(0, -0.06f, -0.06f), 6, -10))
            .Key(0.14f, (ref p) => (p.Hips.Y, p.Spine.X, p.RightLeg.Flex, p.RightLeg.Bend) = (0, 10, -8, 36))
            .Key(0.27f, (ref p) => p = Guard with { Hips = new(0, -0.2f, -0.05f), Spine = new(22, -8, 0) })
            .Key(0.55f, (ref p) => p = Guard);

    /// <summary>
    /// A loop of 1.2 s whose hips sink 0.015 at half time and rise again, so the guard seems to
    /// breathe.
    /// </summary>
    public static KeyPoses Block() => new KeyPoses(Covered).Key(0).Key(0.6f, (ref p) => p.Hips.Y -= 0.015f).Loop(1.2f);

    /// <summary>
    /// The hips give way down and back within 0.07 s and the elbows close from 122 to 134, then the
    /// guard is whole again at 0.36 s.
    /// </summary>
    public static KeyPoses BlockHit() => new KeyPoses(Covered) { Drag = 0 }
        .Key(0)
        .Key(0.07f, (ref p) => (p.Hips, p.Spine.X, p.Left.Elbow, p.Right.Elbow) = (new(0, -0.18f, -0.15f), -2, 134, 134))
        .Key(0.36f, (ref p) => p = Covered);

    /// <summary>The front arm sweeps the blow aside.</summary>
    public static KeyPoses Parry() => new KeyPoses(Covered) { Drag = 0 }
        .Key(0)
        .Key(0.1f, (ref p) =>
        {
            (p.Hips.Z, p.HipsTurn.Y, p.Spine, p.Head.Y) = (0.06f, 0, new(2, -34, 0), 30);
            (p.Left, p.Right) = (new(70, 84, -30, 44, 40, 0.3f), Guard.Right);
        })
        .Key(0.22f, (ref p) => p.Left.Out = 92)
        .Key(0.45f, (ref p) => p = Covered);
}
