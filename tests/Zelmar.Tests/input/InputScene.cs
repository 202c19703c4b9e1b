/*
 * Builds the small world that the input tests run in: a game manager, one player with its
 * controller and input component, and a table with a "Move" and a "Menu" group. The constructor
 * wires these together, lets the caller change them and then runs two frames. After that a test
 * adds listeners with Listen, sets the devices, advances time with Step and reads Fired or
 * TakeFired. Disposing the scene disposes its Host.
 */
namespace Zelmar.Tests;

/// <summary>A scene with the action table, one player and a list of what fired.</summary>
sealed class InputScene : IDisposable
{
    public const float Frame = 1 / 60f;

    /// <summary>
    /// Field initialisers run from top to bottom, so Host exists before Game creates the first
    /// scene object.
    /// </summary>
    public readonly Host Host = new();
    public readonly gameManager Game = new SceneObject("Game Manager").AddComponent<gameManager>();
    public readonly inputManager Table;
    public readonly playerInputManager Player;
    public readonly playerController Character;
    public readonly List<string> Fired = new();

    public InputScene(Action<InputScene> change = null)
    {
        var hero = new SceneObject("Player");
        Character = hero.AddComponent<playerController>();
        Character.playerID = 1;
        Character.Enabled = false; // only its data count here: there is no body to move
        Player = hero.AddComponent<playerInputManager>();
        Player.playerControllerManager = Character;
        var players = new SceneObject("Players").AddComponent<playerCharactersManager>();
        players.playerList.Add(new() { playerControllerGameObject = hero, playerControllerManager = Character, playerInput = Player });

        Table = new SceneObject("Input").AddComponent<inputManager>();
        Table.multiAxesList =
        [
            new() { axesName = "Move", axes = [new() { Name = "Jump", key = Key.Space, joystickButton = inputManager.joystickButtons.A },
            new() { Name = "Dash", key = Key.Q, joystickButton = inputManager.joystickButtons.RightTrigger }] },
            new() { axesName = "Menu", axes =
            [new() { Name = "Pause", key = Key.Escape, joystickButton = inputManager.joystickButtons.Start },
            new() { Name = "Map", key = Key.M }] },
        ];
        Player.input = Table;
        // Runs before the first frame, so listeners and devices added here are already present
        // when the two frames below are stepped.
        change?.Invoke(this);
        Step();
        Step();
    }

    /// <summary>An action of the player that notes down its name.</summary>
    public playerInputManager.Axes Listen(int group, int action, inputManager.buttonType press, bool inPause = false)
    {
        // Fills missing groups so that a list position equals its index in the table: Listen(1, 0,
        // ...) on an empty list adds "Move" at 0 and "Menu" at 1. Both indexes must exist in the
        // table.
        while (Player.multiAxesList.Count <= group)
            Player.multiAxesList.Add(new()
            {
                axesName = Table.multiAxesList[Player.multiAxesList.Count].axesName,
                multiAxesStringIndex = Player.multiAxesList.Count
            });
        var made = new playerInputManager.Axes
        {
            Name = Table.multiAxesList[group].axes[action].Name, axesStringIndex = action,
            buttonPressType = press, canBeUsedOnPausedGame = inPause
        };
        made.buttonEvent.Listen(() => Fired.Add(made.Name));
        Player.multiAxesList[group].axes.Add(made);
        return made;
    }

    public void Step(float seconds = Frame) => Host.Frame(seconds);

    /// <summary>How often something has fired since the last call.</summary>
    public int TakeFired()
    {
        // The count is taken before the list is emptied, so each firing is reported by one call.
        var count = Fired.Count;
        Fired.Clear();
        return count;
    }

    public void Dispose() => Host.Dispose();
}
