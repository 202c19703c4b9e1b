namespace Playtest;

/// <summary>What the call asks for.</summary>
sealed record Options(string Scene, string Script, string Data, int Seed, bool Window, float Random)
{
    public static readonly string Usage = $"""
        dotnet run --project tests/Playtest -- --scene NAME --script FILE [--window] [--seed NUMBER] [--data FOLDER]
        dotnet run --project tests/Playtest -- --scene NAME --random SECONDS [--seed NUMBER]

        Commands, one a line; # begins a remark:
        {Command.Usages}

        A control is an action of the game (Jump), a direction (Forward, Back, Left, Right) or a key (Space, Mouse0).
        A value is a number, a "text", or a path: Player.position.z, Player.health, "Main Camera".position, Time.now.
        --random plays with all keys, mouse, gamepads and fingers at once, as fast as it can, and ends with 1 when the world breaks.
        --data keeps saves and settings in that folder; without it every run starts afresh.
        """;

    /// <summary>None when only help was asked for.</summary>
    public static Options Read(string[] arguments)
    {
        var options = new Options("Gameplay", null, null, 0, false, 0);
        for (var i = 0; i < arguments.Length; i++)
        {
            var name = arguments[i];
            if (name is "--help" or "-h") return null;
            if (name == "--window")
            {
                options = options with { Window = true };
                continue;
            }
            if (name is not ("--scene" or "--script" or "--seed" or "--data" or "--random")) throw new ScriptException(0, $"there is no option {name}; --help lists them");
            if (++i == arguments.Length) throw new ScriptException(0, $"{name} needs a value");
            options = name switch
            {
                "--scene" => options with { Scene = arguments[i] },
                "--script" => options with { Script = arguments[i] },
                "--data" => options with { Data = arguments[i] },
                "--random" => options with { Random = Texts.TryNumber(arguments[i], out float seconds) ? seconds : throw new ScriptException(0, "--random needs a number") },
                _ => options with { Seed = Texts.TryNumber(arguments[i], out int seed) ? seed : throw new ScriptException(0, "--seed needs a whole number") },
            };
        }
        return options.Script is null && options.Random <= 0 ? throw new ScriptException(0, "--script is missing; --help says how to call") : options;
    }
}
