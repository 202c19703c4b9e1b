/*
 * Queues things with the time they fall due; Run then destroys those and keeps the rest in order.
 */
namespace Engine;

/// <summary>What is to be destroyed at the end of a frame.</summary>
static class Destruction
{
    static readonly List<(EngineObject Thing, double At)> waiting = new();

    public static void Later(EngineObject thing, float afterSeconds)
    {
        if (thing is Transform) SceneObject.DestroyNow(thing); // says why not
        // CopyTree skips leaving components, so this one is missing from copies made before Run.
        if (thing is Component component && afterSeconds <= 0) component.Leaving = true;
        waiting.Add((thing, Time.Precise + MathF.Max(0, afterSeconds)));
    }

    public static void Run()
    {
        if (waiting.Count == 0) return;
        // Survivors move down: with only the second of three due, the third goes to slot 1.
        var kept = 0;
        for (var i = 0; i < waiting.Count; i++)
        {
            var entry = waiting[i];
            if (entry.At <= Time.Precise) SceneObject.DestroyNow(entry.Thing);
            else if (entry.Thing) waiting[kept++] = entry;
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
    }

    static Destruction() => Host.ResetWithWorld(Clear);

    public static void Clear() => waiting.Clear();
}
