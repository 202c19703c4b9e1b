using Desktop;
using Game.Content;

namespace Playtest;

/// <summary>Plays the game by a script, in steps of 1/60 s: the same seed and script give the same game.</summary>
sealed class Session : IDisposable
{
    const float FrameTime = 1 / 60f;

    readonly Host host;
    readonly Window window;
    readonly TextWriter output;
    int failed;

    /// <summary>0: every expectation held; 1: one did not; 2: the script or the call is wrong.</summary>
    public static int Start(string[] arguments, TextWriter output)
    {
        string ownFolder = null;
        try
        {
            var options = Options.Read(arguments);
            if (options is null)
            {
                output.WriteLine(Options.Usage);
                return 0;
            }
            var commands = Command.ReadAll(File.ReadAllText(options.Script));
            SceneList.Register();
            if (options.Data is null) ownFolder = Directory.CreateTempSubdirectory("playtest-").FullName; // no run sees the saves of another
            GameFiles.Folder = options.Data ?? ownFolder;
            using var session = new Session(options, output);
            session.Load(options.Scene);
            return session.Run(commands);
        }
        catch (Exception fault) when (fault is ScriptException or IOException or UnauthorizedAccessException)
        {
            output.WriteLine("error: " + fault.Message);
            return 2;
        }
        finally
        {
            if (ownFolder is not null) Directory.Delete(ownFolder, true);
        }
    }

    public Session(Options options, TextWriter output)
    {
        this.output = output;
        host = new Host(options.Seed);
        if (options.Window) window = new Window(host);
    }

    public void Dispose()
    {
        host.Dispose();
        window?.Dispose();
    }

    void Load(string scene)
    {
        if (Scenes.IndexOf(scene) < 0)
            throw new ScriptException(0, $"there is no scene \"{scene}\"; there are {string.Join(", ", Enumerable.Range(0, Scenes.Count).Select(Scenes.NameOf))}");
        Scenes.Load(scene);
    }

    public int Run(List<Command> commands)
    {
        foreach (var command in commands)
        {
            Run(command);
            if (Host.QuitRequested) break;
        }
        if (failed > 0) output.WriteLine($"{failed} expectations failed");
        return failed > 0 ? 1 : 0;
    }

    void Frame()
    {
        if (window is not null) window.Frame(FrameTime);
        else host.Frame(FrameTime);
    }

    void Wait(float seconds)
    {
        for (var left = seconds; left > FrameTime / 2; left -= FrameTime) Frame();
    }

    void Run(Command command)
    {
        switch (command.Name)
        {
            case "wait":
                Wait(command.Seconds(0));
                break;
            case "hold":
                var held = Controls.Find(command);
                Devices.Next.Press(held);
                Wait(command.Seconds(1));
                Devices.Next.Release(held);
                Frame();
                break;
            case "press":
                Press(Controls.Find(command));
                break;
            case "look":
                Look(command);
                break;
            case "click":
                Click(command);
                break;
            case "shot":
                if (window is null) throw command.Wrong("a picture needs --window");
                window.SaveShot(command.Words[0].Trim('"'));
                break;
            case "colliders":
                PhysicsLines.Shown = command.Words[0] == "on";
                break;
            case "print":
                output.WriteLine($"{command.Words[0]} = {Values.Say(Values.Read(command, command.Words[0]))}");
                break;
            case "expect":
                Expect(command);
                break;
        }
    }

    /// <summary>Down for a few frames, as a finger is.</summary>
    void Press(Key key)
    {
        Devices.Next.Press(key);
        Wait(0.05f);
        Devices.Next.Release(key);
        Frame();
    }

    /// <summary>Turns the view with the mouse, and watches it turn, as a player does: the game's own sensitivity does not matter.</summary>
    void Look(Command command)
    {
        if (!Camera.Main) throw command.Wrong("there is no camera to turn");
        float right = command.Number(0), up = command.Number(1), perPixel = 0.1f;
        var from = View();
        var sent = Vector2.Zero;
        for (var frames = 0; frames < 600; frames++)
        {
            var turned = new Vector2(Maths.DeltaAngle(from.X, View().X), View().Y - from.Y);
            // beyond half a turn the angle alone does not say how far it went
            turned.X += MathF.Round((right - turned.X) / 360) * 360 * (MathF.Abs(right) > 180 ? 1 : 0);
            var left = new Vector2(right, up) - turned;
            if (left.Length() < 0.5f) return;
            if (sent.Length() > 20 && turned.Length() > 1) perPixel = Math.Clamp(turned.Length() / sent.Length(), 0.01f, 2);
            var move = Maths.ClampLength(left / perPixel * 0.2f, 60);
            sent += move;
            Devices.Next.MoveMouse(move);
            Frame();
        }
        output.WriteLine($"line {command.Line}: the view does not turn so far");

        static Vector2 View()
        {
            var way = Camera.Main.Transform.Forward;
            return new(MathF.Atan2(way.X, way.Z) * Maths.Rad2Deg, MathF.Asin(Math.Clamp(way.Y, -1, 1)) * Maths.Rad2Deg);
        }
    }

    /// <summary>Finds the element by what is written on it, or by its name, and clicks it with the mouse.</summary>
    void Click(Command command)
    {
        var wanted = command.Words[0].Trim('"');
        var element = SceneObject.FindComponents<Text>().FirstOrDefault(text => text.Content == wanted)?.Transform
            ?? SceneObject.FindComponents<RectTransform>().FirstOrDefault(rectangle => rectangle.Name == wanted);
        if (element is not RectTransform target) throw command.Wrong($"there is nothing on the screen that says {command.Words[0]}");

        var canvas = target.GetComponentInParent<Canvas>();
        var centre = target.TransformPoint(new(target.Rect.X + target.Rect.Width / 2, target.Rect.Y + target.Rect.Height / 2, 0));
        if (canvas && canvas.Mode != CanvasMode.Overlay && Camera.Main) centre = Camera.Main.WorldToScreen(centre);
        Devices.Next.PlaceMouse(new(centre.X, centre.Y));
        Frame();
        if (!UISystem.ElementsAt(Devices.MousePosition).Exists(hit => target.IsBelow(hit.Transform) || hit.Transform.IsBelow(target)))
            throw command.Wrong($"{command.Words[0]} is covered or out of sight");
        Press(Key.Mouse0);
    }

    void Expect(Command command)
    {
        object left = Values.Read(command, command.Words[0], command.Words[2] == "none"), right = Values.Read(command, command.Words[2]);
        if (Values.Compare(command, left, command.Words[1], right)) return;
        failed++;
        output.WriteLine($"line {command.Line}: expected {string.Join(' ', command.Words)}, but {command.Words[0]} is {Values.Say(left)}");
    }
}

/// <summary>What the call asks for.</summary>
sealed record Options(string Scene, string Script, string Data, int Seed, bool Window)
{
    public static readonly string Usage = $"""
        dotnet run --project tests/Playtest -- --scene NAME --script FILE [--window] [--seed NUMBER] [--data FOLDER]

        Commands, one a line; # begins a remark:
        {Command.Usages}

        A control is an action of the game (Jump), a direction (Forward, Back, Left, Right) or a key (Space, Mouse0).
        A value is a number, a "text", or a path: Player.position.z, Player.health, "Main Camera".position, Time.now.
        --data keeps saves and settings in that folder; without it every run starts afresh.
        """;

    /// <summary>None when only help was asked for.</summary>
    public static Options Read(string[] arguments)
    {
        var options = new Options("Gameplay", null, null, 0, false);
        for (var i = 0; i < arguments.Length; i++)
        {
            var name = arguments[i];
            if (name is "--help" or "-h") return null;
            if (name == "--window")
            {
                options = options with { Window = true };
                continue;
            }
            if (name is not ("--scene" or "--script" or "--seed" or "--data")) throw new ScriptException(0, $"there is no option {name}; --help lists them");
            if (++i == arguments.Length) throw new ScriptException(0, $"{name} needs a value");
            options = name switch
            {
                "--scene" => options with { Scene = arguments[i] },
                "--script" => options with { Script = arguments[i] },
                "--data" => options with { Data = arguments[i] },
                _ => options with { Seed = Texts.TryNumber(arguments[i], out int seed) ? seed : throw new ScriptException(0, "--seed needs a whole number") },
            };
        }
        return options.Script is null ? throw new ScriptException(0, "--script is missing; --help says how to call") : options;
    }
}
