/*
 * Works out by reflection which hooks a component type overrides and caches the answer per type,
 * so that Lifecycle can test a bit before it calls a hook.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>The hooks that a component type overrides, found once per type.</summary>
[Flags]
enum HookSet
{
    None = 0,
    Create = 1, Enable = 2, Start = 4, Disable = 8, Destroy = 16,
    PhysicsStep = 32, Frame = 64, LateFrame = 128,
    AnimatorMove = 256, AnimatorIK = 512,
    TriggerEnter = 1 << 10, TriggerStay = 1 << 11, TriggerExit = 1 << 12,
    ContactEnter = 1 << 13, ContactStay = 1 << 14, ContactExit = 1 << 15,
    ParticleHit = 1 << 16, Image = 1 << 17,
}

static class HookSets
{
    static readonly ConcurrentDictionary<Type, HookSet> byType = new();
    const BindingFlags flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    /// <summary>
    /// Values come sorted, so the range drops None, which has no method.
    /// </summary>
    static readonly HookSet[] all = Enum.GetValues<HookSet>()[1..];

    public static HookSet Of(Type type) => byType.GetOrAdd(type, static type =>
    {
        var set = HookSet.None;
        foreach (var hook in all)
        {
            // A flag must be named like its Component method without "On", or own is null.
            var own = typeof(Component).GetMethod("On" + hook, flags);
            var method = type.GetMethod(own.Name, flags, [.. own.GetParameters().Select(parameter => parameter.ParameterType)]);
            // Overrides inherited from a class in between count too; OnStart and OnFrame give 4 |
            // 64 = 68.
            if (method.DeclaringType != typeof(Component)) set |= hook;
        }
        return set;
    });
}
