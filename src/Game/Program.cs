namespace Game;

static class Program
{
    static void Main()
    {
    }
}
