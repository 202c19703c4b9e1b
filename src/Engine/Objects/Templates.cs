using System.Reflection;

namespace Engine;

public static class Templates
{
    static Task preparing;

    /// <summary>
    /// The first copy of a kind of component has to compile its copier, and a character has hundreds of kinds. This does it
    /// on other cores while the game goes on, once in a run.
    /// </summary>
    public static void PrepareCopyingMeanwhile(params Assembly[] homesOfComponents) => preparing ??= Task.Run(() => Copier.CompileFor(
        homesOfComponents.SelectMany(assembly => assembly.GetTypes())
            .Where(type => type is { IsAbstract: false, ContainsGenericParameters: false } && type.IsSubclassOf(typeof(Component)))));
}
