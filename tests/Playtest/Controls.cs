using Pad = Zelmar.inputManager.joystickButtons;

namespace Playtest;

/// <summary>What is behind the names that scripts use.</summary>
static class Controls
{
    static readonly Dictionary<string, (Key Key, Vector2 Way)> directions = new()
    {
        ["Forward"] = (Key.W, new(0, 1)), ["Back"] = (Key.S, new(0, -1)), ["Left"] = (Key.A, new(-1, 0)), ["Right"] = (Key.D, new(1, 0)),
    };

    /// <summary>Of the view, or of what one holds and looks at.</summary>
    static readonly Dictionary<string, Vector2> turns = new()
    {
        ["LookUp"] = new(0, 1), ["LookDown"] = new(0, -1), ["LookLeft"] = new(-1, 0), ["LookRight"] = new(1, 0),
    };

    /// <summary>An action by its name, a direction, or a key, or a button of the gamepad, by its own name.</summary>
    public static Pressable Find(Command command, Hands hands)
    {
        var name = command.Text(0);
        if (directions.TryGetValue(name, out var direction)) return new(direction.Key, Way: direction.Way);
        if (turns.TryGetValue(name, out var turn)) return new(Key.None, View: turn);
        if (hands is PadHands && char.IsLetter(name[0]) && Enum.TryParse<Pad>(name, out var button)) return new(Key.None, Button: button);
        if (Actions().FirstOrDefault(entry => entry.Action.Name.Equals(name, StringComparison.OrdinalIgnoreCase) ||
            name == $"{entry.Group}/{entry.Action.Name}").Action is { } action) return new(action.key, action);
        if (char.IsLetter(name[0]) && Enum.TryParse<Key>(name, true, out var key)) return Of(key);
        throw command.Wrong($"there is no control \"{name}\"");
    }

    /// <summary>What a key stands for, on whatever device.</summary>
    public static Pressable Of(Key key)
    {
        foreach (var direction in directions.Values)
            if (direction.Key == key) return new(key, Way: direction.Way);
        return new(key, ActionsOf(key).FirstOrDefault());
    }

    /// <summary>One key may strike with fists and fire a gun.</summary>
    public static IEnumerable<inputManager.Axes> ActionsOf(Key key) =>
        Actions().Select(static entry => entry.Action).Where(action => action.key == key);

    static IEnumerable<(string Group, inputManager.Axes Action)> Actions() =>
        SceneObject.FindComponent<inputManager>() is { } table
            ? table.multiAxesList.SelectMany(static group => group.axes, static (group, action) => (group.axesName, action)) : [];
}
