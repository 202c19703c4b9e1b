using System.Reflection;

namespace Playtest;

/// <summary>Finds what a script names: a number, a "text", or a path from an object through its components and fields.</summary>
static class Values
{
    /// <summary>What a component answers where a script wants a plain value.</summary>
    static readonly Dictionary<Type, Func<Component, object>> inShort = new()
    {
        [typeof(health)] = static c => ((health)c).healthAmount,
        [typeof(Text)] = static c => ((Text)c).Content,
    };

    /// <param name="mayBeGone">The script asks whether the object is there at all: what stands in quotes is its name, not a text.</param>
    public static object Read(Command command, string word, bool mayBeGone = false)
    {
        if (!mayBeGone && word is ['"', .., '"'] && word.Count(letter => letter == '"') == 2) return word[1..^1];
        if (Texts.TryNumber(word, out float number)) return number;
        if (word is "true" or "false") return word == "true";
        if (word == "none") return null;

        var steps = Steps(word);
        var at = Root(steps[0]);
        if (at is null && mayBeGone && steps.Count == 1) return null;
        if (at is null) throw command.Wrong($"there is no object \"{steps[0]}\" in the scene");
        for (var i = 1; i < steps.Count; i++)
        {
            if (at is null or EngineObject and not Component and not SceneObject and not Asset || at is EngineObject thing && !thing)
                throw command.Wrong($"{string.Join('.', steps.Take(i))} is none");
            if (!Step(at, steps[i], out at)) throw command.Wrong($"{string.Join('.', steps.Take(i))} has no value \"{steps[i]}\"");
        }
        return at is Component component && inShort.FirstOrDefault(entry => entry.Key.IsInstanceOfType(component)).Value is { } say
            ? say(component) : at;
    }

    /// <summary>Points part the steps, but not inside quotes.</summary>
    static List<string> Steps(string path)
    {
        var steps = new List<string> { "" };
        var quoted = false;
        foreach (var letter in path)
        {
            if (letter == '"') quoted = !quoted;
            else if (letter == '.' && !quoted) steps.Add("");
            else steps[^1] += letter;
        }
        return steps;
    }

    /// <summary>"until" asks for the same object in every frame, and a search walks through the whole city.</summary>
    static (string Word, SceneObject Thing) last;

    /// <summary>An object by its tag or name, or one of the engine's clocks and services, such as Time.</summary>
    static object Root(string name)
    {
        if (name == "Enemies") return Session.Enemies;
        if (name != last.Word || !last.Thing || !last.Thing.ActiveInHierarchy) last = (name, Find(name));
        if (last.Thing) return last.Thing;
        if (name == "Scene") return Scenes.Current;
        return typeof(Engine.Time).Assembly.GetType("Engine." + name) is { IsAbstract: true, IsSealed: true, IsPublic: true } service
            ? service : null;
    }

    static SceneObject Find(string name) =>
        name != "Untagged" && SceneObject.FindWithTag(name) is { } byTag ? byTag : SceneObject.Find(name);

    /// <summary>A field or property of any case, a question without arguments, a component by its type, or a place in a list.</summary>
    static bool Step(object from, string name, out object value)
    {
        var type = from as Type ?? from.GetType();
        var self = from is Type ? null : from;
        if (from is IList list && int.TryParse(name, out var place))
        {
            value = place >= 0 && place < list.Count ? list[place] : null;
            return place >= 0 && place < list.Count;
        }
        foreach (var comparison in new[] { StringComparison.Ordinal, StringComparison.OrdinalIgnoreCase })
        {
            foreach (var member in type.GetMembers(
                BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy))
            {
                if (!member.Name.Equals(name, comparison)) continue;
                switch (member)
                {
                    case FieldInfo field:
                        value = field.GetValue(self);
                        return true;
                    case PropertyInfo property when property.CanRead && property.GetIndexParameters().Length == 0:
                        value = property.GetValue(self);
                        return true;
                    case MethodInfo method when method.GetParameters().Length == 0 && method.ReturnType != typeof(void) &&
                        !method.IsGenericMethod:
                        value = method.Invoke(self, null);
                        return true;
                }
            }
        }
        // an object answers for its components, and first for its transform
        var thing = from as SceneObject ?? (from as Component)?.SceneObject;
        value = thing?.GetComponents<Component>()
            .FirstOrDefault(component => component.GetType().Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (value is not null) return true;
        return from is SceneObject && Step(thing.Transform, name, out value);
    }

    public static bool Compare(Command command, object left, string how, object right)
    {
        if (how is "==" or "!=") return Same(left, right) == (how == "==");
        if (how is not ("<" or "<=" or ">" or ">=")) throw command.Wrong($"there is no comparison {how}; there are < <= == != >= >");
        if (!Number(left, out var a)) throw command.Wrong($"{Say(left)} is no number");
        if (!Number(right, out var b)) throw command.Wrong($"{Say(right)} is no number");
        return how switch { "<" => a < b, "<=" => a <= b, ">" => a > b, _ => a >= b };
    }

    static bool Same(object left, object right)
    {
        if (left is EngineObject { } a && !a) left = null;
        if (right is EngineObject { } b && !b) right = null;
        if (left is null || right is null) return left is null && right is null;
        return Number(left, out var x) && Number(right, out var y) ? Math.Abs(x - y) < 1e-4 : Say(left) == Say(right);
    }

    static bool Number(object value, out double number)
    {
        number = value is int or float or double or long or short or byte ? Convert.ToDouble(value) : double.NaN;
        return !double.IsNaN(number);
    }

    public static string Say(object value) => value switch
    {
        null => "none",
        EngineObject thing when !thing => "none",
        float number => Texts.Of(number),
        Vector2 vector => Texts.Of(vector),
        Vector3 vector => Texts.Of(vector),
        bool flag => flag ? "true" : "false",
        IList list => $"{list.Count} entries",
        _ => value.ToString(),
    };
}
