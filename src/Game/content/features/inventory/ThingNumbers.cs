namespace Game.Content;

/// <summary>
/// A thing of the catalog as a <see cref="Memory"/> holds it: which one, how many, how worn, whether broken,
/// and the rounds in its magazine.
/// </summary>
static class ThingNumbers
{
    public const int Length = 5;

    static readonly Dictionary<int, inventoryInfo> things = [];

    public static float[] Of(inventoryInfo thing, int amount, int magazine) =>
        [SavedNumbers.Of(thing.Name), amount, thing.durabilityAmount, thing.objectIsBroken ? 1 : 0, magazine];

    /// <summary>None for what the game no longer has.</summary>
    public static inventoryInfo Read(ReadOnlySpan<float> numbers)
    {
        if (things.Count == 0)
            foreach (var record in Catalog.All.Records) things.Add(SavedNumbers.Of(record.Name), record);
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
