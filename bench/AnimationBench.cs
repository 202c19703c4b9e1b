/*
 * Sets 100 animated people walking in a host and weighs a whole frame of them against hand-written
 * pose maths. Ours runs the engine's frame and then reads the world matrices of the skins' bones;
 * Raw calls BareBones.Pose once per person, with the skeleton of the first one and another phase
 * each time. Both add to one sum, and Ratio.Print holds the middle ratio against a limit of 13.
 * The garbage of a frame is measured last.
 */
using Game.Humanoid;

namespace Bench;

/// <summary>100 people walking and running, each in a blend of four clips, against nothing but the maths of their bones.</summary>
static class AnimationBench
{
    const int People = 100;
    const float Frame = 1 / 60f;

    public static void Run()
    {
        using var host = new Host();
        var people = new List<(Animator animator, SkinnedMeshRenderer skin)>();
        for (var i = 0; i < People; i++)
        {
            var person = new SceneObject("person");
            person.Transform.Position = new(i % 10 * 3, 0, i / 10 * 3);
            var animator = Person.AddTo(person, Looks.Hero);
            animator.ApplyRootMotion = true;
            animator.SetBool("OnGround", true);
            animator.SetFloat("Forward", 0.6f + 0.012f * i);
            animator.SetFloat("Turn", 0.3f);
            people.Add((animator, person.GetComponentInChildren<SkinnedMeshRenderer>()));
        }

        var sum = 0f;
        void Ours()
        {
            host.Frame(Frame);
            foreach (var (_, skin) in people)
                foreach (var bone in skin.Bones) sum += bone.LocalToWorld.M41;
        }
        var bare = new BareBones(people[0].skin.Bones);
        void Raw()
        {
            for (var i = 0; i < People; i++) sum += bare.Pose(i * 0.013f);
        }

        Ratio.Print("100 animated people, one frame", 13, Ours, Raw, 500);
        GC.KeepAlive(sum); // what nobody reads need not be worked out
        Ratio.PrintGarbage("Garbage of a frame with 100 animated people", () => host.Frame(Frame));
    }

    /// <summary>Four poses blended bone by bone, and a matrix for each: as little as anybody could do.</summary>
    sealed class BareBones
    {
        readonly int[] parents;
        readonly Vector3[] places;
        readonly Quaternion[][] poses = new Quaternion[8][];
        readonly Matrix4x4[] world;

        public BareBones(Transform[] bones)
        {
            // Parents come before their children, so Pose can go through the bones once and find
            // the parent's world matrix already worked out. The arrays below share this order, not
            // that of the skin.
            var order = bones.OrderBy(Depth).ToArray();
            // -1 where the parent is not itself one of the bones; Pose then takes the bone's own
            // matrix as its world matrix.
            parents = order.Select(b => Array.IndexOf(order, b.Parent)).ToArray();
            places = order.Select(b => b.LocalPosition).ToArray();
            world = new Matrix4x4[bones.Length];
            for (var i = 0; i < poses.Length; i++)
                poses[i] = order.Select((_, k) => Quaternion.CreateFromYawPitchRoll(i * 0.1f, k * 0.01f, 0)).ToArray();

            static int Depth(Transform bone) => bone.Parent ? Depth(bone.Parent) + 1 : 0;
        }

        public float Pose(float phase)
        {
            var sum = 0f;
            for (var bone = 0; bone < parents.Length; bone++)
            {
                var turn = Vector4.Zero;
                for (var clip = 0; clip < 8; clip += 2)
                {
                    var next = Vector4.Lerp(poses[clip][bone].AsVector4(), poses[clip + 1][bone].AsVector4(), phase) * 0.25f;
                    // A quaternion and its negative are the same rotation, so one that points away
                    // from the sum is subtracted: added, the two would partly cancel out. The
                    // first clip meets a zero sum, whose dot product is 0, and is added.
                    turn = Vector4.Dot(turn, next) < 0 ? turn - next : turn + next;
                }
                turn /= turn.Length();
                var own = Matrix4x4.CreateFromQuaternion(new(turn.X, turn.Y, turn.Z, turn.W));
                own.Translation = places[bone];
                world[bone] = parents[bone] < 0 ? own : own * world[parents[bone]];
                sum += world[bone].M41;
            }
            return sum;
        }
    }
}
