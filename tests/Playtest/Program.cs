namespace Playtest; static class Program { static void Main() { } }
