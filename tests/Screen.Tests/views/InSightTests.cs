using System.Numerics;

namespace Game.Tests;

public sealed class InSightTests : HeroInCity
{
    /// <summary>What is farther from his middle than he reaches turns see-through before him.</summary>
    [Fact]
    public void His_own_feet_do_not_hide_him_when_he_glides()
    {
        Hub.Transform.Position += Vector3.UnitY * 40;
        Host.Run(0.5f);
        Set(Key.Space, true, 2);
        Assert.True(Hub.mainParagliderSystem.behaviorCurrentlyActive);
        var lens = Camera.Main;
        foreach (var foot in new[] { HumanBone.LeftFoot, HumanBone.RightFoot })
        {
            var off = Hero.animator.GetBone(foot).Position - lens.Subject.TransformPoint(lens.SubjectMiddle);
            Assert.InRange((off with { Y = off.Y / 2 }).Length(), 0, lens.SubjectRadius - 0.1f);
        }
    }
}
