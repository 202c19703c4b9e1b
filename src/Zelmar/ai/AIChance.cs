namespace Zelmar;

/// <summary>The draws that AI characters make.</summary>
static class AIChance
{
    /// <summary>Somewhere from x to y.</summary>
    public static float draw(this Vector2 range) => Chance.Range(range.X, range.Y);

    /// <summary>Any of so many but the one left out, which stays when it is the only one.</summary>
    public static int indexOtherThan(int leftOut, int count)
    {
        if (leftOut < 0 || leftOut >= count) return Chance.Range(0, count);
        return count == 1 ? 0 : (leftOut + Chance.Range(1, count)) % count;
    }

    /// <summary>The next entry that fits, going round once and ending with the current one; -1 when none does.</summary>
    public static int nextInOrder<T>(List<T> entries, int current, Func<T, bool> fits)
    {
        for (var step = 1; step <= entries.Count; step++)
        {
            var index = (Math.Max(current, -1) + step) % entries.Count;
            if (fits(entries[index])) return index;
        }
        return -1;
    }

    /// <summary>Any entry that fits but the current one, all with the same chance; -1 when there is none.</summary>
    public static int anyOther<T>(List<T> entries, int current, Func<T, bool> fits)
    {
        var (chosen, candidates) = (-1, 0);
        for (var i = 0; i < entries.Count; i++)
            if (i != current && fits(entries[i]) && Chance.Range(0, ++candidates) == 0) chosen = i;
        return chosen;
    }
}
