using System.Text;

namespace Playtest;

/// <summary>One line of a script: a name and its words. A word in quotes may hold blanks.</summary>
sealed record Command(int Line, string Name, string[] Words)
{
    static readonly Dictionary<string, (int Least, int Most, string Usage)> known = new()
    {
        ["scene"] = (1, 1, "scene \"NAME\" (loads it; a script that begins so starts there)"),
        ["mode"] = (1, 2, "mode missions LEVEL or mode free (starts there, past the intro and with the objective confirmed)"),
        ["fight"] = (1, 2, "fight SECONDS [DEGREES] (at the nearest enemy with what is in hand; a clumsy hand aims that far off)"),
        ["device"] = (1, 1, "device keys | pad | touch | finger (for all that follows; fingers must stand before the scene)"),
        ["set"] = (2, 2, "set \"KEY\" NUMBER (stores a setting)"),
        ["at"] = (1, 1, "at \"PLACE\" (puts the hero there)"),
        ["wait"] = (1, 1, "wait SECONDS"),
        ["until"] = (3, 4, "until VALUE < | <= | == | != | >= | > VALUE [SECONDS] (waits for it, by default at most 30 s)"),
        ["hold"] = (2, 2, "hold CONTROL SECONDS"),
        ["close"] = (0, 0, "close (the window, whatever goes on, and starts the game again)"),
        ["press"] = (1, 1, "press CONTROL"),
        ["down"] = (1, 1, "down CONTROL (until \"up CONTROL\")"),
        ["up"] = (1, 1, "up CONTROL"),
        ["wheel"] = (1, 1, "wheel NOTCHES (of the mouse)"),
        ["go"] = (1, 3, "go X Z [SECONDS] or go \"OBJECT\" [SECONDS] (turns and runs straight there, by default within 20 s)"),
        ["stand"] = (1, 1, "stand \"SPOT\" (goes there, and stops right on it)"),
        ["ability"] = (1, 1, "ability \"NAME\" (chooses it on the wheel; one that must be found is given to the hero first)"),
        ["power"] = (1, 1, "power \"NAME\" (chooses it on the wheel of powers)"),
        ["hack"] = (0, 0, "hack (presses the arrows that a terminal shows)"),
        ["point"] = (1, 1, "point \"OBJECT\" (clicks where the nearest with that name is seen)"),
        ["drag"] = (2, 2, "drag \"OBJECT\" \"OBJECT\" (with the mouse, from the one to the other)"),
        ["face"] = (1, 1, "face \"OBJECT\" (looks at the nearest with that name or tag)"),
        ["look"] = (2, 2, "look DEGREES-RIGHT DEGREES-UP"),
        ["click"] = (1, 1, "click \"TEXT\""),
        ["type"] = (1, 1, "type \"TEXT\" (on the keyboard; with another device on the keys or the wheels of the thing in use)"),
        ["size"] = (2, 2, "size WIDTH HEIGHT (of the window)"),
        ["shot"] = (1, 1, "shot FILE.png"),
        ["film"] = (2, 2, "film FOLDER SECONDS (a picture every so often; 0 ends it)"),
        ["watch"] = (1, 4, "watch DEGREES... or watch off (shows the hero from up to four sides: 0 is from the front, 90 from his right)"),
        ["colliders"] = (1, 1, "colliders on | off"),
        ["print"] = (1, 1, "print VALUE"),
        ["expect"] = (3, 3, "expect VALUE < | <= | == | != | >= | > VALUE"),
    };

    public static string Usages => string.Join('\n', known.Values.Select(command => "  " + command.Usage));

    /// <summary>Reads the whole script, so that a typing error in its last line is found before its first one runs.</summary>
    public static List<Command> ReadAll(string script)
    {
        var commands = new List<Command>();
        var lines = script.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var words = Split(lines[i], i + 1);
            if (words.Count == 0) continue;
            if (!known.TryGetValue(words[0], out var shape))
                throw new ScriptException(i + 1, $"there is no command \"{words[0]}\"; there are {string.Join(", ", known.Keys)}");
            if (words.Count - 1 < shape.Least || words.Count - 1 > shape.Most) throw new ScriptException(i + 1, "use it as " + shape.Usage);
            commands.Add(new(i + 1, words[0], [.. words.Skip(1)]));
        }
        return commands;
    }

    /// <summary>The rest of a line after # is a remark. Quotes stay around a word that is all text, to tell "4" from 4.</summary>
    static List<string> Split(string line, int number)
    {
        var words = new List<string>();
        var word = new StringBuilder();
        var quoted = false;
        foreach (var letter in line + " ")
        {
            if (letter == '"') quoted = !quoted;
            if (!quoted && letter == '#') break;
            if (quoted || !char.IsWhiteSpace(letter))
            {
                word.Append(letter);
                continue;
            }
            if (word.Length > 0) words.Add(word.ToString());
            word.Clear();
        }
        if (quoted) throw new ScriptException(number, "a quote is not closed");
        if (word.Length > 0) words.Add(word.ToString());
        return words;
    }

    public string Text(int word) => Words[word].Trim('"');

    public float Number(int word) => Texts.TryNumber(Words[word], out float value) ? value : throw Wrong($"{Words[word]} is no number");

    public float Seconds(int word) => Number(word) is >= 0 and var seconds ? seconds : throw Wrong("time does not run backwards");

    public ScriptException Wrong(string why) => new(Line, why);
}

sealed class ScriptException(int line, string why) : Exception(line > 0 ? $"line {line}: {why}" : why);
