namespace Zelmar;

/// <summary>What the map's components have in common. They address buildings, floors and parts by their positions in lists.</summary>
static class mapParts
{
    public const string screenObjectivesManagerName = "Screen Objectives Manager", pathElementType = "Path Element";

    /// <summary>None for a position that the list does not have.</summary>
    public static T at<T>(this List<T> list, int index) where T : class => index >= 0 && index < list.Count ? list[index] : null;

    public static string threeDigits(int number) => number.ToString("000", Texts.Culture);

    public static string noBuildingsMessage(string check) => noneFound("buildings", check);
    public static string noFloorsMessage => noneFound("floors", "Checkthe");

    static string noneFound(string things, string check) =>
        $"Not {things} were found. To use the map object information component, first add and configure different floors in the map " +
        $"creator component. {check} documentation of the asset related to the Map System for a better explanation";

    public static void destroy(EngineObject thing)
    {
        if (thing) SceneObject.Destroy(thing);
    }

    /// <summary>For builders, which count and number what is left straight away.</summary>
    public static void destroyNow(SceneObject thing)
    {
        if (thing) SceneObject.DestroyNow(thing);
    }

    /// <summary>One of a list, and with the last one the object that held them.</summary>
    public static void destroyAt(List<SceneObject> things, int index, Transform holder)
    {
        if (index < 0 || index >= things.Count) return;
        destroyNow(things[index]);
        things.RemoveAt(index);
        if (things.Count == 0 && holder) destroyNow(holder.SceneObject);
    }

    public static void destroyAll(List<SceneObject> things, Transform holder)
    {
        things.ForEach(destroyNow);
        things.Clear();
        if (holder) destroyNow(holder.SceneObject);
    }
}
