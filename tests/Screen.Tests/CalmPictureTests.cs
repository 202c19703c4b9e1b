using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>Whoever runs steadily is drawn steadily, and so is what the camera shows, whatever the screen's rate.</summary>
public sealed class CalmPictureTests : IDisposable
{
    readonly Host host = new(1);
    readonly List<(Vector3 Hero, Vector3 Eye, Vector3 View)> pictures = new();

    public void Dispose() => host.Dispose();

    void Film(float rate, float seconds, Vector2 mouse = default)
    {
        pictures.Clear();
        for (var left = seconds; left > 0; left -= 1 / rate)
        {
            Devices.Next.MoveMouse(mouse / rate);
            host.Frame(1 / rate);
        }
    }

    [Theory]
    [InlineData(60)]
    [InlineData(144)]
    public void Nothing_trembles(float rate)
    {
        SceneList.Register();
        Scenes.Load("Gameplay");
        host.Run(0.5f);
        var hero = SceneObject.FindWithTag("Player").Transform;
        var eye = Camera.Main.Transform;
        host.Draw = () =>
        {
            DrawnPoses.Begin();
            pictures.Add((hero.DrawnToWorld.Translation, eye.DrawnToWorld.Translation,
                Vector3.TransformNormal(Vector3.UnitZ, eye.DrawnToWorld)));
        };

        Devices.Next.Press(Key.W);
        Film(rate, 1);
        Film(rate, 1);
        Even(0.01f, picture => picture.Hero);
        Even(0.01f, picture => picture.Eye);

        Devices.Next.Release(Key.W);
        Film(rate, 1, new(300, 0));
        Film(rate, 0.5f, new(300, 0));
        Even(0.02f, picture => picture.View);
    }

    /// <summary>Every picture is as far from the one before as any other.</summary>
    void Even(float tolerance, Func<(Vector3 Hero, Vector3 Eye, Vector3 View), Vector3> what)
    {
        var ways = pictures.Zip(pictures.Skip(1), (before, after) => Vector3.Distance(what(before), what(after))).ToList();
        Assert.True(ways.Average() > 0.001f);
        Assert.InRange(ways.Max() / ways.Min(), 1, 1 + tolerance * 2);
    }
}
