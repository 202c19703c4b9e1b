namespace Game.Content;

/// <summary>
/// A thing of the catalog as a <see cref="Memory"/> holds it: which one, how many, how worn, whether broken, and the rounds in its magazine.
/// </summary>
static class ThingNumbers
{
    public const int Length = 5;

    static readonly Dictionary<int, inventoryInfo> things = [];

    /// <summary>
    /// Made of its name, so that nobody has to keep a list. It is above all numbers of other kinds, and as large as a float can hold.
    /// </summary>
    public static int Of(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name) hash = (hash ^ letter) * 16777619;
        return (int)(hash >> 9 | 1 << 23);
    }

    public static float[] Of(inventoryInfo thing, int amount, int magazine) =>
        [Of(thing.Name), amount, thing.durabilityAmount, thing.objectIsBroken ? 1 : 0, magazine];

    /// <summary>None for what the game no longer has.</summary>
    public static inventoryInfo Read(ReadOnlySpan<float> numbers)
    {
        if (things.Count == 0)
            foreach (var record in Catalog.All.Records) things.Add(Of(record.Name), record);
        if (!things.TryGetValue((int)numbers[0], out var thing)) return null;
        return new(thing)
        {
            amount = (int)numbers[1],
            durabilityAmount = numbers[2],
            objectIsBroken = numbers[3] > 0,
            projectilesInMagazine = (int)numbers[4],
        };
    }
}
