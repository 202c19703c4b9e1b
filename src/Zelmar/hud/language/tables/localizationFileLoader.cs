namespace ZLM.Localization;

/// <summary>
/// Reads a table of texts: a row for each text, a column for each language, the key first. The header names the columns,
/// each in quotes; a cell in quotes may hold commas, but no line feed.
/// </summary>
public class localizationFileLoader
{
    const char lineSeparator = '\n';
    const char surround = '"';
    const string fieldSeparator = "\",\"";

    /// <summary>Many domains share one text, so the last one is not taken apart again for each.</summary>
    static (string Text, string Language, Dictionary<string, string> Rows) last;

    /// <summary>None until something has been read.</summary>
    string mainFileText;

    /// <summary>A built-in text by its bare name, or a file. One that cannot be read is as good as missing.</summary>
    public void loadFile(string filePath, bool useResourcesPath)
    {
        try
        {
            mainFileText = useResourcesPath ? Resources.Find<string>(filePath) ?? "" : File.ReadAllText(filePath);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            mainFileText = "";
        }
    }

    /// <summary>The texts of one language by their keys; none when the table has no such column. The upper of two rows wins.</summary>
    public Dictionary<string, string> GetDictionaryValues(string attributeID)
    {
        if (mainFileText == null)
        {
            Log.Warning("WARNING: Dictionary not found when updating file, make sure to create a localization file before");
            return null;
        }
        if (last.Text == mainFileText && last.Language == attributeID) return last.Rows;

        var rows = mainFileText.Split(lineSeparator);
        var column = findColumn(rows[0], attributeID);
        if (column < 0) return null;

        var texts = new Dictionary<string, string>();
        foreach (var row in rows.AsSpan(1))
        {
            var cells = splitRow(row);
            if (cells.Count > column) texts.TryAdd(cells[0], cells[column]);
        }
        last = (mainFileText, attributeID, texts);
        return texts;
    }

    /// <summary>"English" takes "English (UK)" only when there is no plain "English".</summary>
    static int findColumn(string header, string language)
    {
        var names = header.Split(fieldSeparator);
        var exact = Array.FindIndex(names, name => trim(name) == language);
        return exact >= 0 ? exact : Array.FindIndex(names, name => name.Contains(language, StringComparison.Ordinal));
    }

    /// <summary>At every comma that has an even number of quotes after it.</summary>
    static List<string> splitRow(string row)
    {
        var cells = new List<string>();
        var quotesAhead = row.AsSpan().Count(surround);
        var start = 0;
        for (var i = 0; i < row.Length; i++)
        {
            if (row[i] == surround) quotesAhead--;
            if (row[i] != ',' || quotesAhead % 2 != 0) continue;
            cells.Add(trim(row[start..i]));
            start = i + 1;
        }
        cells.Add(trim(row[start..]));
        return cells;
    }

    static string trim(string cell) => cell.TrimStart(' ', surround).TrimEnd('\r', surround);
}
