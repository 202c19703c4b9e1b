namespace Engine;

/// <summary>What has to be told to the player himself, whatever screen he is at. Whoever can show it takes it.</summary>
public static class Notices
{
    static readonly List<string> waiting = [];

    /// <summary>A whole sentence in plain words; its translation is found by it. The same one waits only once.</summary>
    public static void Tell(string sentence)
    {
        if (waiting.Contains(sentence)) return;
        waiting.Add(sentence);
        Log.Warning(sentence);
    }

    /// <summary>The oldest that nobody has shown yet.</summary>
    public static bool TryTake(out string sentence)
    {
        sentence = waiting.Count > 0 ? waiting[0] : null;
        if (sentence is not null) waiting.RemoveAt(0);
        return sentence is not null;
    }

    internal static void Forget() => waiting.Clear();
}
