using System.Numerics;

namespace Game.Tests;

public sealed class LeanTests : IDisposable
{
    readonly Gunner hero = new();

    playerCamera View => hero.Hub.mainPlayerCamera;

    public void Dispose() => hero.Dispose();

    /// <summary>How far the eyes are to his right, and the degrees that the picture is tilted.</summary>
    (float side, float tilt) Lean(float seconds = 0.8f)
    {
        hero.Host.Run(seconds);
        var lens = View.mainCamera.Transform;
        return (lens.Position.X, Maths.SignedAngle(Vector3.UnitY, lens.Up, -Vector3.UnitZ));
    }

    [Fact]
    public void He_peers_round_a_corner_and_less_far_beside_a_wall()
    {
        Devices.Next.Press(Key.Period);
        Assert.Equal(0, Lean().side, 0.05f); // not with the camera behind him
        Devices.Next.Release(Key.Period);
        hero.Press(Key.V);
        hero.Host.Run(0.5f);

        Devices.Next.Press(Key.Period);
        var right = Lean();
        Assert.True(right.side > 0.3f && right.tilt > 10, $"{right}");
        // the fingers change over in one moment
        Devices.Next.Press(Key.Comma);
        Devices.Next.Release(Key.Period);
        var left = Lean();
        Assert.True(left.side < -0.3f && left.tilt < -10, $"{left}");

        Gunner.Box("Wall", new(-0.8f, 2, 0), new(0.4f, 4, 6));
        Assert.InRange(Lean().side, -0.2f, -0.05f);
        Devices.Next.Release(Key.Comma);
        Assert.Equal(0, Lean(1.5f).side, 0.03f);
        Assert.Equal(View.playerCameraTransform, View.pivotCameraTransform.Parent);
    }
}
