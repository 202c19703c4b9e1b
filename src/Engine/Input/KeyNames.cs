namespace Engine;

/// <summary>Keys by the names that data uses: case and blanks do not matter ("space", "joystick 1 button 3").</summary>
static class KeyNames
{
    static readonly Dictionary<string, Key> known = new();

    /// <summary>None for a name that no key has.</summary>
    public static Key Find(string name)
    {
        if (string.IsNullOrEmpty(name)) return Key.None;
        if (known.TryGetValue(name, out var key)) return key;
        return known[name] = Read(name.Replace(" ", "").ToLowerInvariant());
    }

    static Key Read(string name) => name switch
    {
        [>= '0' and <= '9'] => Key.Alpha0 + (name[0] - '0'),
        "up" or "down" or "left" or "right" => Enum.Parse<Key>(name + "Arrow", true),
        "enter" => Key.Return,
        "esc" => Key.Escape,
        "leftctrl" => Key.LeftControl,
        "rightctrl" => Key.RightControl,
        _ => char.IsLetter(name[0]) && Enum.TryParse<Key>(name, true, out var key) ? key : Key.None,
    };
}
