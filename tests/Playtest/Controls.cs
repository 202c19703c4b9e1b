namespace Playtest;

/// <summary>The keys behind the names that scripts use.</summary>
static class Controls
{
    static readonly Dictionary<string, Key> directions = new()
    {
        ["Forward"] = Key.W, ["Back"] = Key.S, ["Left"] = Key.A, ["Right"] = Key.D,
    };

    /// <summary>An action by the key that the player has given it, a direction, or a key by its own name.</summary>
    public static Key Find(Command command)
    {
        var name = command.Text(0);
        if (directions.TryGetValue(name, out var direction)) return direction;
        if (SceneObject.FindComponent<inputManager>() is { } manager)
            foreach (var group in manager.multiAxesList)
                foreach (var action in group.axes)
                    if (action.Name.Equals(name, StringComparison.OrdinalIgnoreCase) || name == $"{group.axesName}/{action.Name}")
                        return action.key;
        if (char.IsLetter(name[0]) && Enum.TryParse<Key>(name, true, out var key)) return key;
        throw command.Wrong($"there is no control \"{name}\"");
    }
}
