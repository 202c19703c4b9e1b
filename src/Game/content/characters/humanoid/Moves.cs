/*
 * Keeps a recipe for each clip name and records the clip on demand. The static constructor fills
 * recipes group by group, then lets the features add theirs. Get looks into made first, and
 * otherwise runs the recipe and keeps the result for the next call.
 */
namespace Game.Humanoid;

/// <summary>
/// Everything people can do, by name. Clips are made when first asked for. <see cref="BodyPose"/> says what the numbers of a pose mean.
/// </summary>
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
        Flying();
        Landing();
        Swimming();
        Hurt();
        foreach (var feature in Features.All) feature.AddClips();
    }

    public static IEnumerable<string> Names => recipes.Keys;

    public static AnimationClip Get(string name)
    {
        lock (made)
        {
            // A kept clip that tests false counts as missing and is recorded again.
            if (made.TryGetValue(name, out var clip) && clip) return clip;
            return made[name] = recipes.TryGetValue(name, out var record) ? record(name) : throw WiringException.Unknown("clip", name);
        }
    }

    /// <summary>
    /// poses is called inside the recipe, so no keys are built before the clip is asked for.
    /// </summary>
    public static void Add(string name, Func<KeyPoses> poses) => Add(name, clip => poses().Record(clip));
    public static void Add(Gait gait) => Add(gait.Name, _ => gait.Record());

    public static void Add(string name, Func<string, AnimationClip> record)
    {
        // Thrown while the static constructor runs, this surfaces as a TypeInitializationException
        // and leaves Moves unusable.
        if (!recipes.TryAdd(name, record)) throw new WiringException($"the clip \"{name}\" is there twice");
    }
}
