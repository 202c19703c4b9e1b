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
        Jumping();
    }

    public static IEnumerable<string> Names => recipes.Keys;

    public static AnimationClip Get(string name)
    {
        lock (made)
        {
            if (!made.TryGetValue(name, out var clip) || !clip) made[name] = clip = recipes[name](name);
            return clip;
        }
    }

    static void Add(Gait gait) => recipes.Add(gait.Name, _ => gait.Record());
}
