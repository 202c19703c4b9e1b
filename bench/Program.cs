namespace Bench;

static class Program
{
    /// <summary>All of them, or those named: world, physics, animation, city, enemies, navigation.</summary>
    static void Main(string[] wanted)
    {
        foreach (var (name, run) in new (string, Action)[] { ("world", WorldBench.Run), ("physics", PhysicsBench.Run),
            ("animation", AnimationBench.Run), ("city", CityBench.Run), ("enemies", EnemyBench.Run),
            ("navigation", NavigationBench.Run) })
            if (wanted.Length == 0 || wanted.Contains(name)) run();
    }
}
