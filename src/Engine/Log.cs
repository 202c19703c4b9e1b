namespace Engine;

/// <summary>The game's log: lines go to the console and to whoever subscribed.</summary>
public static class Log
{
    /// <summary>Every line as it is written.</summary>
    public static event Action<string, LogKind> Written;

    /// <summary>The least that is written to the error stream. A player sees only what is wrong.</summary>
    public static LogKind ShownFrom = LogKind.Info;

    public static void Write(object text) => Write(text, LogKind.Info);
    public static void Warning(object text) => Write(text, LogKind.Warning);
    public static void Error(object text) => Write(text, LogKind.Error);

    static readonly System.Collections.Concurrent.ConcurrentQueue<(string Line, LogKind Kind)> fromElsewhere = new();

    /// <summary>For work on other threads: the line is written with the next frame.</summary>
    internal static void Soon(string line, LogKind kind) => fromElsewhere.Enqueue((line, kind));

    internal static void Advance()
    {
        while (fromElsewhere.TryDequeue(out var entry)) Write(entry.Line, entry.Kind);
    }

    static void Write(object text, LogKind kind)
    {
        var line = text?.ToString() ?? "";
        if (kind >= ShownFrom) Console.Error.WriteLine(line);
        Written?.Invoke(line, kind);
    }
}

public enum LogKind { Info, Warning, Error }
