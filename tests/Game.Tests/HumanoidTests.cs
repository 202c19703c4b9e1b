using System.Numerics;
using Game.Humanoid;

namespace Game.Tests;

public sealed class HumanoidTests : IDisposable
{
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    Animator Someone()
    {
        var person = new SceneObject("Someone");
        return Person.AddTo(person, new Look("Plain", new Build(), 1, _ => Color.Grey));
    }

    [Fact]
    public void The_body_is_closed()
    {
        foreach (var mesh in new[] { BodyMesh.Of(new Build()).Near, BodyMesh.Of(new Build()).Far })
        {
            // Corners are doubled at the seams of the texture: count by place.
            var sides = new Dictionary<(Vector3, Vector3), int>();
            for (var i = 0; i < mesh.Triangles.Length; i++)
            {
                var next = i % 3 == 2 ? i - 2 : i + 1;
                Vector3 a = mesh.Vertices[mesh.Triangles[i]], b = mesh.Vertices[mesh.Triangles[next]];
                if (a == b) continue;
                sides[(a, b)] = sides.GetValueOrDefault((a, b)) + 1;
            }
            Assert.All(sides, side => Assert.Equal(side.Value, sides.GetValueOrDefault((side.Key.Item2, side.Key.Item1))));
            Assert.InRange(mesh.Bounds.Max.Y, 1.75f, 1.85f);
        }
    }

    [Fact]
    public void The_game_can_drive_it_by_its_parameters()
    {
        var animator = Someone();
        animator.ApplyRootMotion = true;
        void Run(float seconds, string state)
        {
            host.Run(seconds);
            Assert.Equal(state, animator.GetCurrentState().Name);
        }
        animator.SetBool("OnGround", true);
        Run(0.5f, "Grounded");
        animator.SetFloat("Forward", 1);
        Run(2, "Grounded");
        Assert.InRange(animator.Transform.Position.Z, 6, 10);
        animator.SetBool("Crouch", true);
        Run(0.5f, "Crouched");
        animator.SetBool("Crouch", false);
        Run(0.5f, "Grounded");
        animator.SetBool("OnGround", false);
        Run(0.5f, "Airborne");
        animator.SetFloat("Forward", 0);
        animator.SetBool("OnGround", true);
        Run(0.2f, "Landing");
        Run(1, "Grounded");

        // Strafing to the left, then up and away, and a blow that ends by itself.
        animator.SetBool("Strafe Mode Active", true);
        animator.SetFloat("Horizontal Strafe", -1);
        var before = animator.Transform.Position;
        Run(1, "Strafe");
        Assert.InRange(animator.Transform.Position.X - before.X, -1.5f, -0.7f);
        animator.SetBool("OnGround", false);
        animator.SetFloat("Air ID", 4);
        Run(0.5f, "Flying");
        animator.SetBool("OnGround", true);
        animator.SetBool("Strafe Mode Active", false);
        Run(1, "Grounded");
        animator.CrossFade("Cross", 0.1f);
        Run(0.3f, "Cross");
        Run(1, "Grounded");

        // Death lasts; standing up waits for the one who asked for it.
        animator.SetBool("Dead", true);
        animator.SetInteger("Action ID", 1534);
        host.Run(0.1f);
        animator.SetInteger("Action ID", 0);
        Run(3, "Death");
        Assert.InRange(animator.GetBone(HumanBone.Head).Position.Y, 0.05f, 0.25f);
        animator.SetBool("Dead", false);
        animator.SetBool("Get Up From Back", true);
        Run(3, "Get Up From Back");
        animator.SetBool("Get Up From Back", false);
        Run(0.5f, "Grounded");
    }

    [Theory]
    [InlineData("Walk")]
    [InlineData("Run")]
    [InlineData("Sprint")]
    public void A_planted_foot_stays_where_it_is(string clip)
    {
        var animator = Someone();
        animator.Controller = new AnimatorController(clip);
        animator.Controller.Layer("Base").State(clip, Moves.Get(clip));
        animator.ApplyRootMotion = true;
        foreach (var toes in new[] { HumanBone.LeftToes, HumanBone.RightToes })
        {
            Vector3? planted = null;
            float worst = 0, steps = 0;
            for (var i = 0; i < 400; i++)
            {
                host.Frame(0.01f);
                var place = animator.GetBone(toes).Position;
                if (place.Y > 0.028f)
                {
                    planted = null;
                    continue;
                }
                if (planted == null) steps++;
                planted ??= place;
                worst = MathF.Max(worst, (place - planted.Value).Length());
            }
            Assert.InRange(steps, 3, 9);
            Assert.InRange(worst, 0, 0.03f);
        }
    }

    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(1, 0)]
    [InlineData(0, 180)]
    [InlineData(0, -70)]
    public void Feet_step_instead_of_sliding_when_the_body_stops_or_turns(float pace, float turn)
    {
        var animator = Someone();
        animator.ApplyRootMotion = true;
        animator.SetBool("OnGround", true);
        animator.SetFloat("Forward", pace);
        host.Run(1.1f);

        HumanBone[] toes = [HumanBone.LeftToes, HumanBone.RightToes];
        var (places, slid, steps) = (new Vector3[2], new float[2], 0);
        for (var frame = 0; frame < 120; frame++)
        {
            if (frame < 18)
            {
                animator.SetFloat("Forward", pace * (1 - frame / 17f));
                animator.Transform.Rotate(Vector3.UnitY, turn / 18);
            }
            host.Frame(1 / 60f);
            for (var foot = 0; foot < 2; foot++)
            {
                var place = animator.GetBone(toes[foot]).Position;
                if (place.Y > 0.025f) places[foot] = default;
                else
                {
                    if (places[foot] == default) steps++;
                    else slid[foot] += (place with { Y = 0 } - places[foot]).Length();
                    places[foot] = place with { Y = 0 };
                }
            }
        }
        Assert.InRange(steps, 3, 8);
        Assert.All(slid, way => Assert.InRange(way, 0, 0.08f));
        Assert.InRange(Vector3.Distance(places[0], places[1]), 0.15f, 0.4f);
    }

    [Fact]
    public void Copies_of_a_template_have_bodies_of_their_own()
    {
        var template = SceneObject.Template("Passer-by");
        Person.AddTo(template, new Look("Plain", new Build(), 1, _ => Color.Grey));
        var one = SceneObject.Instantiate(template, new(3, 0, 0), Quaternion.Identity).GetComponent<Animator>();
        var two = SceneObject.Instantiate(template, new(-3, 0, 0), Quaternion.Identity).GetComponent<Animator>();
        one.SetFloat("Forward", 1);
        host.Run(0.5f);
        Assert.Equal(3, one.GetBone(HumanBone.Head).Position.X, 0.1f);
        Assert.Equal(-3, two.GetBone(HumanBone.Head).Position.X, 0.1f);
        Assert.NotEqual(one.GetBone(HumanBone.RightLowerArm).LocalRotation, two.GetBone(HumanBone.RightLowerArm).LocalRotation);
        var skin = one.GetComponentInChildren<SkinnedMeshRenderer>();
        Assert.True(skin.Bones[(int)HumanBone.Head] == one.GetBone(HumanBone.Head));
        Assert.NotEqual(Quaternion.Identity, skin.Bones[(int)Skeleton.LeftDeltoid].LocalRotation);
    }

    [Fact]
    public void No_clip_jumps_and_those_that_go_round_close()
    {
        var animator = Someone();
        animator.Controller = new AnimatorController("All");
        animator.KeepsFeet = false; // the clips as they are
        var layer = animator.Controller.Layer("Base");
        foreach (var name in Moves.Names) layer.State(name, Moves.Get(name));
        HumanBone[] watched = [HumanBone.Head, HumanBone.LeftHand, HumanBone.RightHand, HumanBone.LeftLowerLeg, HumanBone.RightLowerLeg,
            HumanBone.LeftFoot, HumanBone.RightFoot];
        foreach (var name in Moves.Names)
        {
            var clip = Moves.Get(name);
            var frame = 1 / 60f;
            var frames = (int)(clip.Length / frame);
            animator.Play(name);
            var before = new Vector3[watched.Length];
            var speed = new Vector3[watched.Length];
            // A little beyond the end, over the seam.
            for (var i = 0; i < frames + (clip.Loops ? 5 : 0); i++)
            {
                host.Frame(frame);
                for (var k = 0; k < watched.Length; k++)
                {
                    var place = animator.GetBone(watched[k]).Position;
                    var now = (place - before[k]) / frame;
                    if (i > 1) Assert.True((now - speed[k]).Length() < 13, $"{name}: {watched[k]} jerks in frame {i} of {frames}");
                    before[k] = place;
                    speed[k] = now;
                }
            }
        }
    }
}
