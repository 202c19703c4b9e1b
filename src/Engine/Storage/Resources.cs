namespace Engine;

/// <summary>What content code offers by name: object templates, texts, sounds and other assets.</summary>
public static class Resources
{
    static readonly Dictionary<string, Lazy<object>> byName = new();

    /// <summary>Made when it is first asked for. The same name again replaces the old.</summary>
    public static void Add<T>(string name, Func<T> make) where T : class => byName[name] = new(make);

    /// <summary>None when there is nothing of that name and kind. Always the same object for a name.</summary>
    public static T Find<T>(string name)
        where T : class => name is not null && byName.TryGetValue(name, out var thing) ? thing.Value as T : null;
}
