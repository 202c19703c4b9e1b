using Game.Content;
using Game.Humanoid;

namespace Zelmar.Tests.Melee;

public class BlowTests
{
    public static TheoryData<string> Names => [.. Blows.All.Select(blow => blow.Name)];

    [Theory, MemberData(nameof(Names))]
    public void AtItsContactALimbIsOnTheBodyThatStandsAhead(string name)
    {
        using var host = new Host();
        var blow = Blows.All.First(blow => blow.Name == name);
        var animator = Person.AddTo(new SceneObject("fighter"), Looks.Hero);
        host.Run(0.1f);
        animator.Play(name);
        animator.Advance(blow.Contact);

        var limb = animator.Transform.InverseTransformPoint(animator.GetBone(blow.Limb switch
        {
            closeCombatSystem.colliderPlace.left_arm => HumanBone.LeftHand,
            closeCombatSystem.colliderPlace.right_arm => HumanBone.RightHand,
            closeCombatSystem.colliderPlace.left_leg => HumanBone.LeftFoot,
            _ => HumanBone.RightFoot,
        }).Position);

        // the other's middle is two capsules' radii beyond the gap; wrist and ankle stop short of it
        var toMiddle = blow.Gap + 0.6f - limb.Z;
        Assert.True(MathF.Abs(limb.X) < 0.1f && toMiddle is > 0.2f and < 0.42f, $"{limb}, {toMiddle} m from the middle");
    }
}
