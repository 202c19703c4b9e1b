namespace Engine;

public static class ShortLists
{
    /// <summary>
    /// For the few things that are sorted anew in every frame: equal ones stay in their order, and no garbage is made, as long as the
    /// comparison captures nothing.
    /// </summary>
    public static void SortStably<T>(this List<T> list, Comparison<T> order)
    {
        for (var i = 1; i < list.Count; i++)
            for (var j = i; j > 0 && order(list[j - 1], list[j]) > 0; j--)
                (list[j - 1], list[j]) = (list[j], list[j - 1]);
    }
}
