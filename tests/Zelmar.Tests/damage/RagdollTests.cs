namespace Zelmar.Tests.damage;

using healthState = ragdollActivator.healthState;
using ragdollState = ragdollActivator.ragdollState;

public class RagdollTests
{
    [Theory]
    [InlineData(0, 0, -2), InlineData(0, 1, 4), InlineData(3, 0.5f, 0), InlineData(0, 0, 0)]
    public void A_fallen_body_comes_to_rest_in_three_seconds_with_its_limbs_in_their_joints(float x, float y, float z)
    {
        using var fighter = new Fighter(f => f.Ragdoll.timeToGetUp = 100);
        var joints = fighter.Builder.bones.Where(b => b.joint)
            .ToDictionary(b => b, b => b.joint.ConnectedBody.Transform.InverseTransformPoint(b.boneTransform.Position));
        fighter.Ragdoll.pushFullCharacter(new(x, y, z));
        fighter.Host.Run(3);

        foreach (var bone in fighter.Builder.bones)
        {
            Assert.True(bone.boneRigidbody.Velocity.Length() < 0.05f,
                $"{bone.name} still moves at {bone.boneRigidbody.Velocity.Length()} m/s");
            Assert.InRange(bone.boneTransform.Position.Y, 0, 0.5f);
        }
        foreach (var (bone, place) in joints)
        {
            var parent = bone.joint.ConnectedBody.Transform;
            Assert.True(Vector3.Distance(parent.TransformPoint(place), bone.boneTransform.Position) < 0.02f,
                $"{bone.name} is out of joint");

            // no bone of this body is turned at rest, so a joint's angle is the turn between the two
            var turn = Quaternion.Inverse(parent.Rotation) * bone.boneTransform.Rotation;
            var twist = Maths.DeltaAngle(0,
                -2 * MathF.Atan2(Vector3.Dot(new(turn.X, turn.Y, turn.Z), bone.joint.Axis), turn.W) * Maths.Rad2Deg);
            // an arm swings so far that its twist can't be told like this
            if (bone.joint.Swing1Limit < 60)
                Assert.True(twist > bone.joint.LowTwistLimit - 5 && twist < bone.joint.HighTwistLimit + 5,
                    $"{bone.name} is turned by {twist} degrees");
        }
    }

    [Theory]
    [InlineData(-2, true), InlineData(3, false)]
    public void Getting_up_shows_no_jump(float push, bool fromBack)
    {
        using var fighter = new Fighter();
        fighter.Ragdoll.pushFullCharacter(new(0, 0.5f, push));
        var last = fighter.Bones.ToDictionary(bone => bone.Key, bone => bone.Value.Position);
        var seen = new List<(healthState, ragdollState)>();
        var most = 0f;
        var name = "";
        for (var frame = 0; frame < 60 * 8; frame++)
        {
            fighter.Host.Frame(1 / 60f);
            var state = (fighter.Ragdoll.playerState, fighter.Ragdoll.currentState);
            if (seen.Count == 0 || seen[^1] != state) seen.Add(state);
            if (state == (healthState.alive, ragdollState.blendToAnim) && name == "")
                name = fighter.Ragdoll.mainAnimator.GetCurrentState().Name;
            if (state.playerState == healthState.alive)
                most = MathF.Max(most, fighter.Bones.Max(bone => Vector3.Distance(bone.Value.Position, last[bone.Key])));
            foreach (var (bone, transform) in fighter.Bones) last[bone] = transform.Position;
        }

        Assert.Equal([(healthState.fallen, ragdollState.ragdolled), (healthState.alive, ragdollState.blendToAnim),
            (healthState.alive, ragdollState.animated)], seen);
        Assert.Equal(fromBack ? "Get Up From Back" : "Get Up From Belly", name);
        Assert.True(most < 0.06f, $"a bone jumped {most} m in a frame");
        Assert.True(fighter.Ragdoll.canMove);
        Assert.Equal(0.96f, fighter.Hips.Y, 0.02f);
        Assert.True(Vector3.Distance(fighter.Health.Transform.Position, fighter.Hips with { Y = 0 }) < 0.1f,
            "the character did not come along with its body");
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_push_by_message_goes_its_own_way_or_forward_without_one(bool withDirection)
    {
        using var fighter = new Fighter();
        fighter.Health.SceneObject.SendMessage("pushFullCharacter", withDirection ? new Vector3(-2, 0, 0) : null);
        var velocity = fighter.Ragdoll.getHipsRigidbody().Velocity;
        Assert.Equal(withDirection ? new(-3, 0, 0) : new Vector3(0, 0.75f, 0.75f), velocity);
    }

    [Theory]
    [InlineData(ragdollState.ragdolled, false), InlineData(ragdollState.ragdolled, true), InlineData(ragdollState.blendToAnim, false)]
    public void A_fallen_body_goes_with_its_character(ragdollState state, bool pinned)
    {
        using var fighter = new Fighter();
        var (body, hips, spear) = (fighter.Ragdoll.characterBody, fighter.Ragdoll.getRootMotion(), new SceneObject("Spear"));
        fighter.Ragdoll.pushCharacter(Vector3.UnitX);
        if (pinned) hips.SetParent(spear.Transform);
        if (state == ragdollState.blendToAnim) fighter.Ragdoll.getUp();
        Assert.Equal(state, fighter.Ragdoll.currentState);

        SceneObject.Destroy(fighter.Health.SceneObject);
        fighter.Host.Run(0.1f);
        Assert.False(body || hips);
        Assert.True(spear);
    }
}
