using System.Numerics;
using Game.Content;

namespace Game.Tests;

public sealed class BlastMarkTests : IDisposable
{
    readonly Gunner hero = new();

    public void Dispose() => hero.Dispose();

    [Fact]
    public void Soot_is_no_wider_than_the_pillar_it_is_on()
    {
        const float width = 0.7f;
        var pillar = new SceneObject("Pillar") { Layer = Layers.Default };
        pillar.AddComponent<BoxCollider>().Size = new(width, 0.4f, 4);
        pillar.Transform.Position = new(0, 1, 40);
        hero.Host.Run(0.1f);
        var mark = SceneObject.Instantiate(ShotEffects.Soot, new(0.1f, 1.23f, 40), Quaternion.Identity);
        hero.Host.Run(0.2f);
        var edge = MathF.Abs(mark.Transform.Position.X) + 0.4f * mark.Transform.LocalScale.X;
        Assert.InRange(edge, 0, width / 2 + 0.02f);
    }
}
