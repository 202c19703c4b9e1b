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
    }

    static void CompileMethods(Type type)
    {
        var kind = type.IsGenericType ? Array.ConvertAll(type.GetGenericArguments(), static argument => argument.TypeHandle) : null;
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
        {
            if (method.ContainsGenericParameters || method.GetMethodBody() is null) continue;
            method.MethodHandle.GetFunctionPointer(); // a virtual method without an entry point would be passed over
            RuntimeHelpers.PrepareMethod(method.MethodHandle, kind);
        }
        // what it inherits from a generic class is compiled for each that fills it in
        if (type.BaseType is { IsGenericType: true } filledIn) CompileMethods(filledIn);
    }
}
