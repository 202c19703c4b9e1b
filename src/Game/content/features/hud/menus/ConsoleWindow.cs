using Command = Zelmar.consoleMode.commandInfo;

namespace Game.Content;

/// <summary>The console that drops from the top of the screen, and its commands.</summary>
public sealed class ConsoleWindow : Component
{
    const float LineHeight = 30;

    public consoleMode Console;
    bool wasOpen;

    /// <summary>The player's controls are off while they type, so the keys that close it are read here.</summary>
    protected override void OnLateFrame()
    {
        var closes = wasOpen && (Devices.WentDown(Key.Escape) || Devices.WentDown(Key.JoystickButton1) ||
            Devices.WentDown(Controls.Find(Console.input, "Menus/Console").key));
        if (closes) Console.openOrCloseConsoleMode(false);
        wasOpen = Console.consoleOpened;
    }

    /// <summary>Bind its events, and say which parameters it takes.</summary>
    public static Command AddCommand(Character player, string name, string description)
    {
        var commands = player.Get<consoleMode>().commandInfoList;
        commands.Add(new() { Name = name, description = description, incorrectParametersText = description });
        return commands[^1];
    }

    internal static void AddTo(Character player, Hud hud)
    {
        var console = player.Get<consoleMode>();
        console.SceneObject.AddComponent<ConsoleWindow>().Console = console;
        console.pauseManager = player.Hub.mainPauseManager;
        console.playerInput = player.Input;
        console.playerControllerManager = player.Controller;
        console.spawnPosition = player.Body.Transform;
        console.maxRadiusToInstantiate = 0.5f;
        console.incorrectCommandMessage = "There is no such command. Type help.";
        console.deletingTextRate = 0.05f;
        console.allowedKeysList =
        [
            .. "abcdefghijklmnopqrstuvwxyz".Select(static letter => letter.ToString()),
                .. "0123456789".Select(static digit => "alpha" + digit),
            "space", "backspace", "delete", "return", "tab", "uparrow", "downarrow", "leftshift", "capslock",
        ];
        GameMenu.Register(player, "Console Mode", console, static console => console.openOrCloseConsoleMode(false), timeScale: 0);
        AddWindow(console, GameMenu.Screen(hud, "Console"));
        AddCommands(player, console);
        AddLog(player, hud);
    }

    static void AddWindow(consoleMode console, RectTransform screen)
    {
        var window = Interface.Rectangle("Window", screen).Stretch();
        window.AnchorMin = new(0, 0.55f);
        window.Plate(Theme.Panel.WithAlpha(0.96f));
        var list = Interface.ScrollList("Lines", window, default);
        ((RectTransform)list.Transform).Stretch(Theme.Margin, Theme.Gap, Theme.Margin, Theme.Gap);
        list.Content.GetComponent<Layout>().Spacing = 0;
        console.currentConsoleCommandText = Interface.Text(">", list.Content, new(0, LineHeight), 22);
        console.consoleWindow = screen.SceneObject;
        console.commandListScrollRect = list;
        console.lineSpacingAmount = LineHeight;
        console.commandTextParent = console.commandTextParentRectTransform = list.Content;
    }

    static void AddCommands(Character player, consoleMode console)
    {
        Plain("help", "Lists the commands.", static console => console.showCommandList());
        Plain("clear", "Empties this window.", static console => console.clearCommandList());
        Plain("kill enemies", "Defeats every enemy.", static console => console.killAllEnemies());
        Plain("kill all", "Defeats everybody, you too.", static console => console.killAllCharacters());
        Plain("destroy vehicles", "Wrecks every vehicle.", static console => console.destroyAllVehicles());
        Plain("objects", "Lists what can be spawned.", static console => console.showSpawnObjectsList());
        var spawn = Plain("spawn", "Needs a name and a count: spawn crate 3", static console => console.spawnObject());
        spawn.containsName = spawn.containsAmount = true;

        var heal = AddCommand(player, "heal", "Needs an amount: heal 50");
        heal.eventSendValues = heal.containsAmount = true;
        heal.eventToCallAmount.Bind(player.Health, static (life, amount) => life.getHealth(amount));
        Switch(player, "invincible").Bind(player.Health, static (life, on) => life.invincible = on);

        Command Plain(string name, string description, Action<consoleMode> call)
        {
            var command = AddCommand(player, name, description);
            command.eventToCall.Bind(console, call);
            return command;
        }
    }

    static EventList<bool> Switch(Character player, string name)
    {
        var command = AddCommand(player, name, "Needs true or false.");
        command.eventSendValues = command.containsBool = true;
        return command.eventToCallBool;
    }

    /// <summary>The game's log at the side of the screen, for whoever asks for it.</summary>
    static void AddLog(Character player, Hud hud)
    {
        var text = Interface.Text("", hud.Canvas.Transform, default, 18, TextAnchor.UpperLeft);
        text.RectTransform.Pin(new(1, 0.5f), new(-Theme.Margin, 0), new(620, 420));
        text.AsWritten = true;
        text.RichText = false;
        text.Shadow = true;
        var log = text.SceneObject.AddComponent<consoleLogOnScreenSystem>();
        log.consoleLogText = text;
        log.maxTextLength = 700;
        log.textLenghtToRemoveOnMaxAmount = 550;
        text.SceneObject.SetActive(false);
        Switch(player, "log").Bind(text.SceneObject, static (log, on) => log.SetActive(on));
    }
}
