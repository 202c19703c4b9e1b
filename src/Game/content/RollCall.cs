using System.Diagnostics;
using System.Reflection;

namespace Game.Content;

/// <summary>
/// Whatever content was made and then forgotten in its list says so by name when the game starts. A player need not wait for that: it is
/// held in debug builds only.
/// </summary>
static class RollCall
{
    const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Type[] types = [.. typeof(RollCall).Assembly.GetTypes().Where(static type => !type.ContainsGenericParameters)];

    static bool isHeld;

    [Conditional("DEBUG")]
    public static void Hold()
    {
        if (isHeld) return;
        isHeld = true;
        Expect(Made<Gun>(), Guns.All, static gun => gun.Name, "Guns.All");
        Expect(Made<Arm>(), Arms.All.Append(Bowyer.Bow), static arm => arm.Name, "Arms.All");
        Expect(Made<Enemy>(), Enemies.All, static enemy => enemy.Name, "Enemies.All");
        foreach (var enemy in Enemies.All) enemy.ExpectToFight();
        Expect(Made<Buildable>(), Buildables.All, static buildable => buildable.Name, "Buildables.All");
        Expect(Made<Curio>(), CuriosFeature.All, static curio => curio.Name, "CuriosFeature.All");
        Expect(types.Where(static type => type.IsSubclassOf(typeof(Feature))), Features.All.Select(static feature => feature.GetType()),
            static type => type.Name, "Features.All");
        Expect(Makers<Errand>(), ErrandsFeature.Makers, static maker => maker.DeclaringType.Name, "ErrandsFeature");
    }

    /// <summary>Each that has a field of its own.</summary>
    static IEnumerable<T> Made<T>() => types.SelectMany(static type => type.GetFields(Statics))
        .Where(static field => field.FieldType == typeof(T)).Select(static field => (T)field.GetValue(null));

    static IEnumerable<MethodInfo> Makers<T>() =>
        types.SelectMany(static type => type.GetMethods(Statics)).Where(static method => method.ReturnType == typeof(T));

    static void Expect<T>(IEnumerable<T> made, IEnumerable<T> list, Func<T, string> name, string called)
    {
        foreach (var each in made.Except(list)) throw new WiringException($"\"{name(each)}\" is not in {called}");
        foreach (var twice in list.GroupBy(name).Where(static group => group.Count() > 1))
            throw new WiringException($"\"{twice.Key}\" is in {called} twice");
    }
}
