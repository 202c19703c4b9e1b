namespace Engine.Tests.Rendering;

public class EffectsTests : IDisposable
{
    readonly Host host = new();
    public void Dispose() => host.Dispose();

    sealed class Witness : Component
    {
        public readonly List<SceneObject> Touched = new();
        public int Points;
        protected internal override void OnParticleHit(SceneObject other)
        {
            Touched.Add(other);
            Points += GetComponent<ParticleSystem>().HitsOn(other).Count;
        }
    }

    [Fact]
    public void ABurstBurnsOutByItself()
    {
        var sparks = new SceneObject("Sparks").AddComponent<ParticleSystem>();
        sparks.Loop = false;
        sparks.Duration = 0.1f;
        sparks.Rate = 0;
        sparks.Burst = 20;
        sparks.Lifetime = 0.5f;
        sparks.Stop();
        sparks.Play();
        Assert.Equal(20, sparks.Particles.Length);
        host.Run(0.3f);
        Assert.True(sparks.IsPlaying);
        host.Run(0.3f);
        Assert.False(sparks.IsPlaying);
        Assert.Equal(0, sparks.Particles.Length);
    }

    [Fact]
    public void ParticlesTellWhatTheyTouchOncePerFrame()
    {
        var wall = new SceneObject("Wall");
        wall.Transform.Position = new(0, 0, 3);
        wall.AddComponent<BoxCollider>().Size = new(20, 20, 1);
        var flame = new SceneObject("Flame");
        var witness = flame.AddComponent<Witness>();
        var system = flame.AddComponent<ParticleSystem>();
        system.Collides = true;
        system.Rate = 0;
        system.Burst = 10;
        system.StartSpeed = 20;
        system.Spread = 1;
        system.Stop();
        system.Play();
        host.Run(0.3f);
        Assert.Equal([wall], witness.Touched.Distinct());
        Assert.True(witness.Touched.Count < witness.Points, "several particles arrive in one frame");
        Assert.All(system.Particles.ToArray(), particle => Assert.True(particle.Position.Z < 2.6f));
    }

    [Fact]
    public void ATrailIsAsLongAsItsTime()
    {
        var trail = new SceneObject("Comet").AddComponent<TrailRenderer>();
        trail.Length = 0.5f;
        for (int i = 0; i < 120; i++)
        {
            trail.Transform.Position += new Vector3(0.1f, 0, 0);
            host.Frame(1 / 60f);
        }
        Assert.InRange(trail.Transform.Position.X - trail.Points[0].Position.X, 2.7f, 3.2f);
        trail.Enabled = false;
        Assert.Equal(0, trail.Points.Length);
    }
}
