/*
 * Turns a sent line into a call of the events bound to a command. checkCurrentCommand prints the
 * line, remembers it, picks the command, has readParameters split the rest into values, and passes
 * these to run. Matching is done on a trimmed copy in lower case, so names reach the events in
 * lower case, while the history keeps the line as typed.
 */
using System.Globalization;

namespace Zelmar;

public partial class consoleMode
{
    /// <summary>What follows a command: a name, then an amount, and "true" or "false" anywhere.</summary>
    readonly record struct parameters(string name, int amount, bool flag);

    /// <summary>True when a command ran.</summary>
    public bool checkCurrentCommand(string line)
    {
        createNewCommandText(prompt + line);
        // An empty line is printed but doesn't enter the history.
        if (string.IsNullOrEmpty(line)) return false;
        remember(line);

        var text = line.Trim().ToLowerInvariant();
        // The longest name wins: with "kill" and "kill all" both matching, "kill all" is taken. No
        // match gives null.
        var command = commandInfoList.Where(command => matches(command, text)).MaxBy(static command => command.Name.Length);
        if (command == null)
        {
            createNewCommandText(incorrectCommandMessage);
            return false;
        }
        if (!readParameters(command, text[command.Name.Length..], out var values))
        {
            createNewCommandText(command.incorrectParametersText);
            return false;
        }
        run(command, values);
        createNewCommandText(command.commandExecutedText);
        return true;
    }

    void remember(string line)
    {
        previousCommandList.Add(line);
        previousCommandListIndex = previousCommandList.Count - 1;
        arrowKeyPressed = false;
        resetAutocompleteParameters();
    }

    /// <summary>
    /// A letter right after the name means another word: "spawn3" fits a "spawn" with parameters,
    /// "spawner" doesn't. Without parameters the whole line must be the name.
    /// </summary>
    static bool matches(commandInfo command, string line) =>
        line.StartsWith(command.Name, StringComparison.OrdinalIgnoreCase) &&
        (line.Length == command.Name.Length || command.takesParameters && !char.IsLetter(line[command.Name.Length]));

    /// <summary>
    /// The order matters: flags go first, so that the amount is the last word, and what remains is
    /// the name. For a command with all three, "wooden box 3 true" gives "wooden box", 3 and true.
    /// </summary>
    static bool readParameters(commandInfo command, string rest, out parameters values)
    {
        values = default;
        var words = wordsOf(rest);
        var flag = words.Contains("true");
        if (command.containsBool && words.RemoveAll(static word => word is "true" or "false") == 0) return false;

        var amount = 0;
        if (command.containsAmount && !takeAmount(words, out amount)) return false;

        var name = string.Join(' ', words);
        // Digits in a name are refused only where no amount is expected.
        if (command.containsName && (name == "" || !command.containsAmount && name.Any(char.IsDigit))) return false;
        values = new(name, amount, flag);
        return true;
    }

    static List<string> wordsOf(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>Takes the last word away, if that is a whole number.</summary>
    static bool takeAmount(List<string> words, out int amount)
    {
        // No sign or decimal point is accepted, so "-3" and "1.5" fail, as do an empty list and a
        // number too large for an int.
        if (!int.TryParse(words.LastOrDefault(), NumberStyles.None, Texts.Culture, out amount)) return false;
        words.RemoveAt(words.Count - 1);
        return true;
    }

    static void run(commandInfo command, parameters values)
    {
        if (!command.eventSendValues)
        {
            if (command.eventToCall.BoundCount > 0) command.eventToCall.Invoke();
            return;
        }
        if (command.containsAmount) command.eventToCallAmount.Invoke(values.amount);
        if (command.containsBool) command.eventToCallBool.Invoke(values.flag);
        if (command.containsName) command.eventToCallName.Invoke(values.name);
    }
}
