using System.Formats.Nrbf;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Code is compiled when it first runs, and so is the copier of each kind of component. Left to that, the first spawn, the first
/// blow and the first shot each stall a frame. This does the work on other cores while the first screens are up, once in a run.
/// </summary>
public static class Warmup
{
    const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    static Task work;

    /// <summary>For the engine and these assemblies. None of their code is run, and nobody has to wait for the end.</summary>
    public static Task Start(params Assembly[] assemblies) =>
        work ??= Task.Run(() => Compile([typeof(Component).Assembly, typeof(NrbfDecoder).Assembly, .. assemblies]));

    static void Compile(Assembly[] assemblies)
    {
        var types = assemblies.SelectMany(assembly => assembly.GetTypes()).Where(type => !type.ContainsGenericParameters).ToArray();
        var components = types.Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(Component)));
        var halfOfTheCores = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
        Parallel.ForEach(Copier.ForAllIn(components), halfOfTheCores, static copier => copier.Compile());
        Parallel.ForEach(types, halfOfTheCores, CompileMethods);
        Parallel.ForEach(assemblies.SelectMany(FilledIn), halfOfTheCores, static generic =>
        {
            if (generic is Type type) CompileMethods(type);
            else Compile((MethodBase)generic);
        });
    }

    static void CompileMethods(Type type)
    {
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own))) Compile(method);
        // methods inherited from a generic class are compiled separately for each type that it is used with
        if (type.BaseType is { IsGenericType: true } filledIn) CompileMethods(filledIn);
    }

    static void Compile(MethodBase method)
    {
        if (method.ContainsGenericParameters || method.GetMethodBody() is null) return;
        method.MethodHandle.GetFunctionPointer(); // a virtual method without an entry point would be passed over
        Type[] kinds = [.. method.DeclaringType.GetGenericArguments(), .. method.IsGenericMethod ? method.GetGenericArguments() : []];
        RuntimeHelpers.PrepareMethod(method.MethodHandle, Array.ConvertAll(kinds, static kind => kind.TypeHandle));
    }

    /// <summary>The generic types and methods that its code uses, as it fills them in. They may be anybody's.</summary>
    static IEnumerable<MemberInfo> FilledIn(Assembly assembly)
    {
        const int Types = 0x1B000000, Methods = 0x2B000000; // by which the format numbers them
        foreach (var first in (int[])[Types, Methods])
            for (var number = first + 1; TryFind(assembly.ManifestModule, number, out var member); number++)
                if (member is MethodBase or Type { IsGenericType: true, ContainsGenericParameters: false }) yield return member;
    }

    /// <returns>False after the last one.</returns>
    /// <param name="member">None when it is only filled in within another generic one.</param>
    static bool TryFind(Module module, int number, out MemberInfo member)
    {
        member = null;
        try
        {
            member = module.ResolveMember(number);
        }
        catch (ArgumentOutOfRangeException)
        {
            return false;
        }
        catch (Exception fault) when (fault is BadImageFormatException or ArgumentException)
        {
        }
        return true;
    }
}
