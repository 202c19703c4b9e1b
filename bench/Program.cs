namespace Bench;

static class Program
{
    static void Main()
    {
        PhysicsBench.Run();
        AnimationBench.Run();
    }
}
