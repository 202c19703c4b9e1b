using System.Text.RegularExpressions;

namespace Game.Content;

/// <summary>
/// Finds a text in a language's rows: whole, or line by line, or by a row with gaps such as "LEVEL {0}". What stands in a
/// gap is looked up in its turn.
/// </summary>
public sealed partial class Phrasebook
{
    readonly IReadOnlyDictionary<string, string> rows;
    readonly List<(Regex Shape, string Wording)> withGaps;

    [GeneratedRegex(@"\\?\{(\d)\}")]
    private static partial Regex Gap { get; }

    /// <summary>Tags and the names of controls read the same in every language.</summary>
    [GeneratedRegex(@"<[^<>]*>|\[[^\[\]]*\]")]
    private static partial Regex Markup { get; }

    [GeneratedRegex(@"\p{L}{2}")]
    private static partial Regex Word { get; }

    /// <param name="rows">None: every text stays as it is.</param>
    public Phrasebook(IReadOnlyDictionary<string, string> rows)
    {
        this.rows = rows ?? new Dictionary<string, string>();
        // the row that says most for itself comes first
        withGaps = [.. this.rows.Where(static row => Gap.IsMatch(row.Key) && Gap.Replace(row.Key, "") != "")
            .OrderByDescending(static row => row.Key.Length)
            .Select(static row => (new Regex($"^{Gap.Replace(Regex.Escape(row.Key), "(?<gap$1>.+?)")}$"), row.Value))];
    }

    /// <param name="missing">Takes what has words in it and no row.</param>
    public string Translate(string text, ISet<string> missing = null)
    {
        if (rows.TryGetValue(text, out var whole)) return whole;
        if (text.Contains('\n')) return string.Join('\n', text.Split('\n').Select(line => Translate(line, missing)));
        if (!Word.IsMatch(Markup.Replace(text, ""))) return text;
        foreach (var (shape, wording) in withGaps)
        {
            if (shape.Match(text) is { Success: true } match)
                return Gap.Replace(wording, gap => Translate(match.Groups["gap" + gap.Groups[1].Value].Value, missing));
        }
        missing?.Add(text);
        return text;
    }
}
