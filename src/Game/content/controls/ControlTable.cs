using Pad = Zelmar.inputManager.joystickButtons;

namespace Game.Content;

/// <summary>
/// The controls and their touch buttons. A group is a situation, so the same key, and the same name, may stand in several.
/// </summary>
public sealed class ControlTable
{
    public sealed record Control(string Name, Key Key, Pad Button)
    {
        public bool SharesKeyWith(Control other) => Key != Key.None && Key == other.Key || Button != Pad.None && Button == other.Button;
    }

    public sealed record Group(string Name, List<Control> Controls);

    /// <summary>Stands for one or more controls, and is called after the first.</summary>
    public sealed record TouchButton(string Panel, string Label, Vector2 Corner, Vector2 FromCorner, float Size, string[] Controls)
    {
        public string Name => Controls[0].Replace('/', ' ');
    }

    public readonly List<Group> Groups = [];
    public readonly List<TouchButton> TouchButtons = [];
    /// <summary>The touch panels that show together, by situation. The first is shown at the start.</summary>
    public readonly OrderedDictionary<string, List<string>> TouchSchemes = [];

    /// <param name="control">Group and name: "Movement/Jump".</param>
    public void Add(string control, Key key, Pad button = Pad.None)
    {
        var (groupName, name) = Split(control);
        var group = Groups.Find(group => group.Name == groupName);
        if (group == null) Groups.Add(group = new(groupName, []));
        if (group.Controls.Exists(other => other.Name == name)) throw new WiringException($"the control \"{control}\" is there twice");
        group.Controls.Add(new(name, key, button));
    }

    public void AddTouch(string panel, string label, Vector2 corner, Vector2 fromCorner, float size, params string[] controls) =>
        TouchButtons.Add(new(panel, label, corner, fromCorner, size, controls));

    public (int Group, int Action) PlaceOf(string control)
    {
        var (groupName, name) = Split(control);
        var group = Groups.FindIndex(group => group.Name == groupName);
        var action = group < 0 ? -1 : Groups[group].Controls.FindIndex(other => other.Name == name);
        return action < 0 ? throw WiringException.Unknown("control", control) : (group, action);
    }

    /// <summary>Groups that share a key from the start are never in use together: one fires or strikes, walks or drives.</summary>
    public bool AreOfOtherSituations(string one, string other) => KeysOf(one).Intersect(KeysOf(other)).Any();

    IEnumerable<Key> KeysOf(string group) => Groups.Where(known => known.Name == group)
        .SelectMany(static known => known.Controls).Select(static control => control.Key).Where(static key => key != Key.None);

    static (string Group, string Name) Split(string control) =>
        control.Split('/') is [var group, var name] ? (group, name) : throw WiringException.Unknown("control", control);
}
