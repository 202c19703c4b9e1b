namespace Zelmar.Tests.damage;

public class RagdollBuilderTests
{
    [Fact]
    public void Every_bone_gets_its_share_of_the_weight()
    {
        using var fighter = new Fighter();
        Assert.Equal([14, 6.3f, 6.3f, 5.6f, 5.6f, 7, 4.9f, 4.9f, 4.2f, 4.2f, 7],
            fighter.Builder.bones.Select(bone => MathF.Round(bone.boneRigidbody.Mass, 3)));
        Assert.Equal(fighter.Builder.bones.Select(bone => bone.boneRigidbody), fighter.Ragdoll.getBodyRigidbodyList());
    }

    [Fact]
    public void Building_again_replaces_the_ragdoll_and_removing_it_leaves_nothing()
    {
        using var fighter = new Fighter();
        var model = fighter.Ragdoll.characterBody;
        Assert.True(fighter.Builder.createRagdoll());
        Assert.Equal((11, 11, 10), (model.GetComponentsInChildren<Body>().Length, model.GetComponentsInChildren<Collider>(true).Length,
            model.GetComponentsInChildren<CharacterJoint>().Length));

        fighter.Builder.removeRagdollFromEditor();
        Assert.Equal((0, 0, 0), (model.GetComponentsInChildren<Body>().Length, model.GetComponentsInChildren<Collider>(true).Length,
            fighter.Ragdoll.getBodyColliderList().Count));
    }

    [Fact]
    public void A_missing_bone_is_told_and_nothing_is_built()
    {
        using var fighter = new Fighter();
        var told = "";
        void Listen(string text, LogKind kind) => told += text;
        Log.Written += Listen;
        fighter.Builder.assignBonesManually = true;
        fighter.Builder.head = null;
        Assert.False(fighter.Builder.createRagdoll());
        Log.Written -= Listen;
        Assert.Contains("not all bones necessary", told);
        Assert.Empty(fighter.Builder.bones);
    }

    [Fact]
    public void Another_body_falls_in_its_own_axes_and_becomes_the_characters_ragdoll_by_name()
    {
        using var fighter = new Fighter();
        // the same bones, as if modelled lying on the belly and looking up
        var model = fighter.Ragdoll.characterBody;
        var builder = model.AddComponent<genericRagdollBuilder>();
        builder.characterBody = model;
        builder.mainRagdollActivator = fighter.Ragdoll;
        builder.ragdollName = "Beast";
        builder.setMassOnRagdoll = true;
        builder.totalMass = 50;
        builder.pelvis = fighter.Builder.pelvis;
        builder.middleSpine = fighter.Builder.middleSpine;
        builder.head = fighter.Builder.head;
        builder.leftHips = fighter.Builder.leftHips;
        builder.leftKnee = fighter.Builder.leftKnee;
        builder.rightHips = fighter.Builder.rightHips;
        builder.rightKnee = fighter.Builder.rightKnee;
        builder.leftArm = fighter.Builder.leftArm;
        builder.leftElbow = fighter.Builder.leftElbow;
        builder.rightArm = fighter.Builder.rightArm;
        builder.rightElbow = fighter.Builder.rightElbow;
        Assert.Equal("", builder.CheckConsistency());
        builder.head = builder.pelvis;
        Assert.Equal("Head and Pelvis may not be assigned to the same bone.", builder.CheckConsistency());
        builder.head = fighter.Builder.head;
        model.Transform.Rotation = Quaternion.Euler(0, 90, 0);
        builder.buildRagdoll();

        Assert.Equal(50, builder.bones.Sum(bone => bone.anchor.GetComponent<Body>().Mass), 0.01f);
        var knee = builder.bones.Find(bone => bone.name == "Left Knee");
        Assert.True(Vector3.Distance(-Vector3.UnitZ, knee.anchor.TransformDirection(knee.joint.Axis)) < 0.01f,
            "the knee's axis is not the body's right");

        fighter.Ragdoll.setCurrentRagdollInfo("Beast");
        Assert.Equal(0, fighter.Ragdoll.currentExtraRagdollActiveIndex);
        fighter.Ragdoll.setCurrentRagdollInfo("Nobody");
        Assert.False(fighter.Ragdoll.usingExtraRagdollActive);
    }
}
