using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.powers;

public class LaserTests
{
    [Theory]
    [InlineData(laserDevice.laserType.simple, 1), InlineData(laserDevice.laserType.refraction, 4)]
    public void Between_two_mirrors_a_beam_has_one_stretch_more_than_it_may_bounce(laserDevice.laserType kind, int stretches)
    {
        using var host = new Host();
        foreach (var side in new[] { -1, 1 }) Course.Box(new(0, 0, side * 5.5f), new(200, 10, 1), "mirror");
        var thing = new SceneObject();
        var line = thing.AddComponent<LineRenderer>();
        var beam = thing.AddComponent<laserPlayer>();
        beam.lasertype = kind;
        beam.reflactionLimit = 3;
        beam.layer = LayerMask.All;
        beam.mainCameraTransform = new SceneObject().Transform;
        beam.mainCameraTransform.EulerAngles = new(0, 45, 0);
        host.Run(0.1f);

        Assert.Equal(stretches + 1, line.PointCount);
        Assert.Equal(stretches * 10 - 5, line.Points[^1].X, 0.05f);
    }
}
