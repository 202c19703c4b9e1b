/*
 * Checks that the hero's feet are planted on kerbs, slopes and stairs, and that they are let go on
 * flat ground, in pauses and in the air. Each test creates a host, builds a course and makes a
 * Walker, whose callback runs Equip on the hero and hands the IKFootSystem back. Then the host
 * runs for a while before leg weights, hips offset and bone heights are read. Gap measures the
 * ground by raycast, while InStair works it out from the dimensions of the stairs.
 */
using Game.Content;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>The hero's feet stand on the ground as it is: not above it, and not in it.</summary>
public class FeetTests
{
    static IKFootSystem Equip(playerController hero)
    {
        var hub = hero.SceneObject.AddComponent<playerComponentsManager>();
        hub.mainPlayerController = hero;
        return FootPlacement.AddTo(hub);
    }

    /// <summary>How far the sole is above what lies below it.</summary>
    static float Gap(Transform ankle)
    {
        // Starting 0.3 above the ankle, the ray still meets the ground from above when a foot has
        // sunk in; finding no ground fails the test.
        Assert.True(Physics.Raycast(ankle.Position + Vector3.UnitY * 0.3f, -Vector3.UnitY, out var hit, 2, Masks.Ground, false));
        // An ankle at 0.285 over a kerb of 0.2 gives 0; a negative gap means the sole is in the
        // ground.
        return ankle.Position.Y - 0.085f - hit.Point.Y;
    }

    [Theory]
    [InlineData(0.15f), InlineData(0.2f)]
    public void Stands_with_one_foot_on_the_kerb(float kerb)
    {
        using var host = new Host();
        Course.Floor();
        // The box covers x from 0 to 10, so at x = 0.05 the body is over the kerb while the foot
        // on the other side has only the floor beneath it.
        Course.Box(new(5, kerb / 2, 0), new(10, kerb, 10), "kerb");
        IKFootSystem feet = null;
        var walker = new Walker(new(0.05f, kerb + 0.05f, 0), hero => feet = Equip(hero));
        host.Run(2);

        Assert.Equal(kerb, walker.Position.Y, 0.01f);
        Assert.Equal(kerb, feet.currentHipsOffset, 0.01f);
        Assert.All(feet.legInfoList, leg => Assert.InRange(Gap(leg.foot), -0.01f, 0.01f));

        // and does not tremble
        var hips = feet.hips.Position.Y;
        // Each frame is compared with the first height, not with the frame before, so a slow drift
        // fails as well as a tremble.
        for (var i = 0; i < 30; i++)
        {
            host.Frame(1 / 60f);
            Assert.Equal(hips, feet.hips.Position.Y, 0.003f);
            Assert.All(feet.legInfoList, leg => Assert.InRange(Gap(leg.foot), -0.01f, 0.01f));
        }
    }

    [Theory]
    [InlineData(0), InlineData(90), InlineData(180)]
    public void Stands_on_a_slope(float yaw)
    {
        using var host = new Host();
        Course.Slope(new(0, 0, 0), 20);
        IKFootSystem feet = null;
        // At z = 5 a slope of 20 degrees is 5 * tan 20 = 1.82 high, so he starts just above it.
        var walker = new Walker(new(0, 2, 5), hero => feet = Equip(hero));
        walker.Controller.Transform.Rotation = Quaternion.Euler(0, yaw, 0);
        host.Run(2);
        Assert.All(feet.legInfoList, leg => Assert.InRange(Gap(leg.foot), -0.015f, 0.015f));
    }

    [Fact]
    public void On_flat_ground_the_clips_are_left_alone()
    {
        using var host = new Host();
        Course.Floor();
        IKFootSystem feet = null;
        _ = new Walker(default, hero => feet = Equip(hero));
        host.Run(2);
        Assert.All(feet.legInfoList, leg => Assert.Equal(0, leg.IKWeight, 0.01f));
        Assert.Equal(0, feet.currentHipsOffset, 0.005f);
    }

    [Fact]
    public void Climbs_stairs_without_a_jerk()
    {
        using var host = new Host();
        Course.Floor();
        Course.Stairs(new(0, 0, 2), 12);
        IKFootSystem feet = null;
        var walker = new Walker(default, hero => feet = Equip(hero));
        host.Run(1);
        walker.Push(0, 0.5f);

        var heights = new List<float[]>();
        while (walker.Position.Z < 5.5f)
        {
            host.Frame(1 / 60f);
            var shown = walker.Controller.Transform.DrawnOffset.Y;
            foreach (var leg in feet.legInfoList)
                Assert.InRange(InStair(leg.toes.TransformPoint(new(0, 0, 0.065f)) + walker.Controller.Transform.DrawnOffset), 0, 0.06f);
            // A row holds one height for each leg and then the hips, which is why part 2 gets its
            // own limits below.
            heights.Add([.. feet.legInfoList.Select(leg => leg.foot.Position.Y + shown), feet.hips.Position.Y + shown]);
        }
        // The second difference is the change in speed from frame to frame: 1.00, 1.01, 1.02 gives
        // 0, but 1.00, 1.01, 1.05 gives 0.03. Steady climbing passes at any pace, and the hips are
        // held to a third of what the feet may do.
        for (var i = 2; i < heights.Count; i++)
            for (var part = 0; part < 3; part++)
                Assert.InRange(heights[i][part] - 2 * heights[i - 1][part] + heights[i - 2][part], part == 2 ? -0.03f : -0.09f,
                    part == 2 ? 0.03f : 0.09f);
    }

    /// <summary>How deep a point is inside the steps that begin at z = 2.</summary>
    static float InStair(Vector3 point)
    {
        var along = point.Z - 2;
        // The depth is the shorter way out, back through the riser or up through the tread. At z =
        // 2.5 and y = 0.3 the riser is 0.15 behind and the tread at 0.4 is 0.1 above, so it is
        // 0.1. Points above the tread come out negative and count as 0.
        return along < 0 ? 0 : MathF.Max(0, MathF.Min(along % 0.35f, (MathF.Floor(along / 0.35f) + 1) * 0.2f - point.Y));
    }

    [Fact]
    public void In_the_air_and_in_pauses_the_feet_are_free()
    {
        using var host = new Host();
        Course.Box(new(5, 0.1f, 0), new(10, 0.2f, 10), "kerb");
        Course.Floor();
        IKFootSystem feet = null;
        var walker = new Walker(new(0.05f, 0.25f, 0), hero => feet = Equip(hero));
        host.Run(1);
        Assert.All(feet.legInfoList, leg => Assert.Equal(1, leg.IKWeight));

        // He still stands across the kerb, where both weights were 1, so only the pause can bring
        // them down.
        feet.setIKFootPausedState(true);
        host.Run(2);
        Assert.All(feet.legInfoList, leg => Assert.Equal(0, leg.IKWeight, 0.05f));
        Assert.Equal(0, feet.currentHipsOffset, 0.005f);

        // The pause ends before he is lifted, so the weights found at the end come from being in
        // the air.
        feet.setIKFootPausedState(false);
        host.Run(0.5f);
        walker.Controller.Transform.Position = new(0, 30, 0);
        host.Run(1);
        Assert.All(feet.legInfoList, leg => Assert.Equal(0, leg.IKWeight, 0.05f));
    }
}
