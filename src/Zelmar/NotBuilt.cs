using System.Runtime.CompilerServices;

namespace Zelmar;

/// <summary>
/// Marks an operation that is declared but still to be built. It answers with the neutral value and says its
/// name once in the log. What is left of the whole: <c>grep -rn "NotBuilt.Yet" src | wc -l</c>.
/// </summary>
public static class NotBuilt
{
    static readonly HashSet<(string file, string operation)> said = new();

    public static void Yet([CallerFilePath] string file = "", [CallerMemberName] string operation = "")
    {
        if (said.Add((file, operation))) Log.Write($"not built yet: {Path.GetFileNameWithoutExtension(file)}.{operation}");
    }

    /// <summary>The same for operations with a result.</summary>
    public static T Yet<T>(T neutral = default, [CallerFilePath] string file = "", [CallerMemberName] string operation = "")
    {
        Yet(file, operation);
        return neutral;
    }
}
