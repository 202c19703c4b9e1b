namespace Bench;

static class Program
{
    static void Main()
    {
        WorldBench.Run();
        PhysicsBench.Run();
        AnimationBench.Run();
    }
}
