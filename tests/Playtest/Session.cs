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
    readonly Film film = new();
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
            var commands = options.Script is null ? null : Command.ReadAll(File.ReadAllText(options.Script));
            SceneList.Register();
            if (options.Data is null) ownFolder = Directory.CreateTempSubdirectory("playtest-").FullName; // no run sees the saves of another
            GameFiles.Folder = options.Data ?? ownFolder;
            using var session = new Session(options, output);
            session.Load(options.Scene);
            return commands is null ? session.PlayAtRandom(options) : session.Run(commands);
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

    int PlayAtRandom(Options options)
    {
        var play = new RandomPlay(host, options.Seed);
        var trouble = play.Run(options.Random);
        output.WriteLine(trouble ?? $"{options.Random} s of random input did no harm");
        output.WriteLine($"{play.Travelled:0} m, {string.Join(", ", play.Seen)}");
        return trouble is null ? 0 : 1;
    }

    void Frame()
    {
        if (window is not null) window.Frame(FrameTime);
        else host.Frame(FrameTime);
        if (film.IsDue) window.SaveShot(film.Next());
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
            case "until":
                for (var left = 30f; left > 0 && !Holds(command, out _); left -= FrameTime) Frame();
                Expect(command);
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
            case "down":
                Devices.Next.Press(Controls.Find(command));
                break;
            case "up":
                Devices.Next.Release(Controls.Find(command));
                break;
            case "go":
                Go(command);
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
            case "film":
                if (window is null) throw command.Wrong("a picture needs --window");
                film.Start(command.Words[0].Trim('"'), command.Seconds(1));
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
        float right = command.Number(0), up = command.Number(1);
        var from = View();
        for (var frames = 0; frames < 600; frames++)
        {
            var turned = new Vector2(Maths.DeltaAngle(from.X, View().X), View().Y - from.Y);
            // beyond half a turn the angle alone does not say how far it went
            turned.X += MathF.Round((right - turned.X) / 360) * 360 * (MathF.Abs(right) > 180 ? 1 : 0);
            var left = new Vector2(right, up) - turned;
            if (left.Length() < 0.5f) return;
            Turn(left);
            Frame();
        }
        output.WriteLine($"line {command.Line}: the view does not turn so far");
    }

    /// <summary>Degrees per pixel of the mouse, found out while turning.</summary>
    float mouseGear = 0.1f;
    float pixelsSent, lastYaw;

    /// <summary>One frame's part of a turn.</summary>
    void Turn(Vector2 degrees)
    {
        var turned = MathF.Abs(Maths.DeltaAngle(lastYaw, View().X));
        // the view lags behind the hand: only a steady turn tells
        if (MathF.Abs(pixelsSent) > 20 && turned > 0.5f) mouseGear = Maths.Lerp(mouseGear, Math.Clamp(turned / MathF.Abs(pixelsSent), 0.01f, 2), 0.1f);
        lastYaw = View().X;

        var move = Maths.ClampLength(degrees / mouseGear * 0.15f, 60);
        pixelsSent = move.X;
        Devices.Next.MoveMouse(move);
    }

    /// <summary>Where the camera looks, in degrees to the right and up.</summary>
    static Vector2 View()
    {
        var way = Camera.Main.Transform.Forward;
        return new(MathF.Atan2(way.X, way.Z) * Maths.Rad2Deg, MathF.Asin(Math.Clamp(way.Y, -1, 1)) * Maths.Rad2Deg);
    }

    /// <summary>Looks to where it wants to be, and runs once it sees it.</summary>
    void Go(Command command)
    {
        if (!Camera.Main || SceneObject.FindWithTag("Player") is not { } player) throw command.Wrong("there is nobody to go");
        var target = new Vector2(command.Number(0), command.Number(1));
        var time = command.Words.Length > 2 ? command.Seconds(2) : 20;
        for (var left = time; left > 0; left -= FrameTime)
        {
            var way = target - new Vector2(player.Transform.Position.X, player.Transform.Position.Z);
            if (way.Length() < 0.4f) break;
            var right = Maths.DeltaAngle(View().X, MathF.Atan2(way.X, way.Y) * Maths.Rad2Deg);
            Turn(new(right, 0));
            Devices.Next.Set(Key.W, MathF.Abs(right) < 20);
            Frame();
            if (left > FrameTime) continue;
            failed++;
            output.WriteLine($"line {command.Line}: not there after {time} s, but at {Values.Say(player.Transform.Position)}");
        }
        Devices.Next.Release(Key.W);
        Frame();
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

    static bool Holds(Command command, out object left)
    {
        left = Values.Read(command, command.Words[0], command.Words[2] == "none");
        return Values.Compare(command, left, command.Words[1], Values.Read(command, command.Words[2]));
    }

    void Expect(Command command)
    {
        if (Holds(command, out var left)) return;
        failed++;
        output.WriteLine($"line {command.Line}: expected {string.Join(' ', command.Words)}, but {command.Words[0]} is {Values.Say(left)}");
    }
}
