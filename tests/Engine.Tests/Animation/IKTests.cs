using System.Numerics;

namespace Engine.Tests.Animation;

public sealed class IKTests : IDisposable
{
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    sealed class Grip : Component
    {
        public Vector3 Hand, Elbow, Look;
        public float Weight = 1, ElbowWeight, LookWeight;
        public Vector3 Animated;

        protected internal override void OnAnimatorIK(int layer)
        {
            var animator = GetComponent<Animator>();
            Animated = animator.GetIKPosition(IKGoal.RightHand);
            if (Weight > 0)
            {
                animator.SetIKPosition(IKGoal.RightHand, Hand);
                animator.SetIKPositionWeight(IKGoal.RightHand, Weight);
                animator.SetIKHintPosition(IKHint.RightElbow, Elbow);
                animator.SetIKHintPositionWeight(IKHint.RightElbow, ElbowWeight);
            }
            if (LookWeight <= 0) return;
            animator.SetLookAtPosition(Look);
            animator.SetLookAtWeight(LookWeight, 0, 1, 0, 0.5f);
        }
    }

    readonly Transform upper, lower, hand, head;
    readonly Grip grip;

    public IKTests()
    {
        var body = new SceneObject("Body");
        upper = Bone("RightUpperArm", body.Transform, new(0, 1.4f, 0));
        lower = Bone("RightLowerArm", upper, new(0, -0.3f, 0));
        hand = Bone("RightHand", lower, new(0, -0.25f, 0.05f));
        head = Bone("Head", body.Transform, new(0, 1.6f, 0));
        var animator = body.AddComponent<Animator>();
        animator.Avatar = new Avatar();
        animator.Controller = new AnimatorController("Still");
        animator.Controller.Layer("Base").State("Still", new AnimationClip("Still", 1, 2, true));
        grip = body.AddComponent<Grip>();

        static Transform Bone(string name, Transform parent, Vector3 place)
        {
            var bone = new SceneObject(name, parent).Transform;
            bone.LocalPosition = place;
            return bone;
        }
    }

    [Fact]
    public void The_hand_comes_to_its_goal_and_the_elbow_to_its_hint()
    {
        grip.Hand = new(0.2f, 1.3f, 0.35f);
        grip.Elbow = new(2, 1.3f, 0);
        grip.ElbowWeight = 1;
        host.Run(0.1f);
        Assert.True((hand.Position - grip.Hand).Length() < 0.002f);
        Assert.True(lower.Position.X > 0.1f);
        Assert.Equal(0.3f, (lower.Position - upper.Position).Length(), 0.001f);
        Assert.Equal(0.85f, grip.Animated.Y, 0.001f);

        // Out of reach: stretched towards it, not torn.
        grip.Hand = new(0, 1.4f, 5);
        host.Run(0.1f);
        Assert.True(hand.Position.Z is > 0.5f and < 0.56f);

        // Not set in a pass: the animation again.
        grip.Weight = 0;
        host.Run(0.1f);
        Assert.Equal(0.85f, hand.Position.Y, 0.001f);
    }

    [Fact]
    public void The_head_looks_at_its_point_as_far_as_it_may()
    {
        grip.Weight = 0;
        grip.LookWeight = 1;
        grip.Look = new(5, 1.6f, 5);
        host.Run(0.1f);
        Assert.Equal(45, head.EulerAngles.Y, 1f);
        grip.Look = new(3, 1.6f, -5);
        host.Run(0.1f);
        Assert.Equal(90, head.EulerAngles.Y, 1f);
    }

    [Fact]
    public void An_arm_that_is_scaled_away_reaches_for_nothing()
    {
        grip.Hand = new(0, 1.2f, 0.3f);
        foreach (var bone in new[] { upper, lower })
        {
            bone.LocalScale = Vector3.Zero;
            host.Frame(0.02f);
            Assert.True(float.IsFinite(hand.Rotation.LengthSquared()));
            bone.LocalScale = Vector3.One;
        }
        host.Frame(0.02f);
        Assert.True(Vector3.Distance(grip.Hand, hand.Position) < 0.01f);
    }
}
