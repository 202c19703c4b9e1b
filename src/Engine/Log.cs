using System.Runtime.CompilerServices;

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

    /// <summary>For lines that only somebody in search of a fault wants; nobody else has their text put together.</summary>
    public static void WriteIf(bool wanted, [InterpolatedStringHandlerArgument(nameof(wanted))] ref WantedText text)
    {
        if (wanted) Write(text.Parts.ToStringAndClear());
    }

    public static void WriteIf(bool wanted, string text)
    {
        if (wanted) Write(text);
    }

    [InterpolatedStringHandler]
    public ref struct WantedText
    {
        internal DefaultInterpolatedStringHandler Parts;

        public WantedText(int literalLength, int formattedCount, bool wanted, out bool isWanted)
        {
            isWanted = wanted;
            if (wanted) Parts = new(literalLength, formattedCount);
        }

        public void AppendLiteral(string text) => Parts.AppendLiteral(text);
        public void AppendFormatted<T>(T value) => Parts.AppendFormatted(value);
        public void AppendFormatted<T>(T value, string format) => Parts.AppendFormatted(value, format);
    }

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
