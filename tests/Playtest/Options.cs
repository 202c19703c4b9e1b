namespace Playtest;

/// <summary>What the call asks for.</summary>
sealed class Options
{
    public readonly List<string> Scripts = new();
    public string Scene, Data, Mode, Device;
    public int Seed, Level = 1;
    public bool Window, Lessons;
    public float Random, FramesPerSecond = 60;

    public static readonly string Usage = $"""
        dotnet run --project tests/Playtest -- --script FILE [--scene NAME] [--window] [--fps NUMBER] [--seed NUMBER] [--data FOLDER]
        dotnet run --project tests/Playtest -- --random SECONDS [--scene NAME] [--seed NUMBER]

        Commands, one a line; # begins a remark:
        {Command.Usages}

        Several scripts (--script FILE --script FILE) are played one after another, each from the start, and it says how each of them ended.
        Without a scene it starts where the game starts. The game's log goes to the error stream.
        --mode missions|free and --level NUMBER start past the intro, with the objective confirmed; Enemies.count are those alive.
        A control is an action of the game (Jump, "Vehicle/Jump"), a direction (Forward, Back, Left, Right, LookUp, LookLeft ...),
        a key (Space, Mouse0), or with a gamepad one of its buttons (A, LeftTrigger, TopDPadY).
        A value is a number, a "text", or a path: Player.position.z, Player.health, "Main Camera".position, Time.now, Scene.name.
        --random plays with all keys, mouse, gamepads and fingers at once, as fast as it can, and ends with 1 when the world breaks,
        or when the hero isn't himself on the Plaza afterwards. With --mode free --scene Museum it begins in the museum.
        --device pad or touch plays the script with a gamepad or with fingers; finger is the mouse on the touch controls of the window.
        --lessons gives the pages that a newcomer reads, each of which waits for a key.
        --data keeps saves and settings in that folder; without it every run starts afresh.
        """;

    /// <summary>None when only help was asked for.</summary>
    public static Options Read(string[] arguments)
    {
        var options = new Options();
        var words = new Queue<string>(arguments);
        while (words.TryDequeue(out var name))
        {
            switch (name)
            {
                case "--help" or "-h": return null;
                case "--window": options.Window = true; break;
                case "--lessons": options.Lessons = true; break;
                case "--scene": options.Scene = Word(); break;
                case "--mode": options.Mode = Word(); break;
                case "--level": (options.Mode, options.Level) = (options.Mode ?? "missions", Whole()); break;
                case "--script": options.Scripts.Add(Word()); break;
                case "--device": options.Device = Word(); break;
                case "--data": options.Data = Word(); break;
                case "--random": options.Random = Amount(); break;
                case "--fps": options.FramesPerSecond = Amount(); break;
                case "--seed": options.Seed = Whole(); break;
                default: throw Wrong($"there is no option {name}; --help lists them");
            }

            string Word() => words.TryDequeue(out var word) ? word : throw Wrong($"{name} needs a value");
            int Whole() => Texts.TryNumber(Word(), out int number) ? number : throw Wrong($"{name} needs a whole number");
            float Amount() =>
                Texts.TryNumber(Word(), out float number) && number > 0 ? number : throw Wrong($"{name} needs a number above 0");
        }
        return options.Scripts.Count == 0 && options.Random == 0 ? throw Wrong("--script is missing; --help says how to call") : options;
    }

    static ScriptException Wrong(string why) => new(0, why);
}
