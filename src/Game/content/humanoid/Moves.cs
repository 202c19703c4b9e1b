namespace Game.Humanoid;

/// <summary>Everything people can do, by name. Clips are made when first asked for.</summary>
public static partial class Moves
{
    static readonly Dictionary<string, Func<string, AnimationClip>> recipes = [];
    static readonly Dictionary<string, AnimationClip> made = [];

    static Moves()
    {
        Standing();
        Walking();
        Turning();
        Jumping();
        Fighting();
        Floating();
        Suffering();
    }

    public static IEnumerable<string> Names => recipes.Keys;

    /// <summary>Blows in the order of their numbers, from 1.</summary>
    public static readonly string[] Attacks = ["Punch 1", "Punch 2", "Punch 3", "Kick"];

    /// <summary>Movements that are called by name, and end by themselves unless they go round.</summary>
    public static readonly string[] Actions = [.. Attacks, "Guard", "Dash", "Land Roll", "Climb Out", "Hit Front", "Hit Back", "Hit Left", "Hit Right"];

    public static AnimationClip Get(string name)
    {
        lock (made)
        {
            if (!made.TryGetValue(name, out var clip) || !clip) made[name] = clip = recipes[name](name);
            return clip;
        }
    }

    static void Add(string name, Func<Score> score) => recipes.Add(name, n => score().Record(n));
    static void Add(Gait gait) => recipes.Add(gait.Name, _ => gait.Record());
}
