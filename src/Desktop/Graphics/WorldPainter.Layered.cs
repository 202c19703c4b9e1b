using Engine;

namespace Desktop.Graphics;

// What one can look through: drawn last, from back to front.
sealed unsafe partial class WorldPainter
{
    /// <summary>From back to front; neighbours that are drawn alike still share a call.</summary>
    void DrawLayered(Vector3 eye, in Matrix4x4 worldToClip, int height)
    {
        if (layered.Count == 0 && !PhysicsLines.Shown) return;
        layered.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        stream.Clear();
        calls.Clear();
        ribbons.Begin(eye, worldToClip);
        foreach (var thing in layered)
        {
            if (thing.Writing is not null)
            {
                float closeness = height * new Vector3(worldToClip.M12, worldToClip.M22, worldToClip.M32)
                    .Length() / 2 / MathF.Max(0.1f, thing.Distance);
                calls.Add(new(default, 0, 0, thing.Writing, thing.Place,
                    closeness * new Vector3(thing.Place.M21, thing.Place.M22, thing.Place.M23).Length()));
            }
            else if (thing.Ribbon is not null) AddRibbon(thing.Ribbon);
            else AddInstance(thing);
        }
        if (PhysicsLines.Shown) AddColliders(eye);
        SendStream();
        ribbons.Send();
        foreach (var call in calls)
        {
            if (call.Writing is not null)
            {
                letters.Add(call.Writing, call.Place, call.PixelsPerUnit);
                continue;
            }
            letters.Draw(worldToClip);
            Make(call);
        }
        letters.Draw(worldToClip);
        Gl.DepthMask(1);
        Gl.Disable(Gl.Blend);
    }

    void AddInstance(in Layered thing)
    {
        stream.Add(thing.Instance);
        if (calls.Count > 0 && calls[^1] is var last && last.Writing is null && last.Key == thing.Batch.Key)
            calls[^1] = last with { Count = last.Count + 1 };
        else calls.Add(new(thing.Batch.Key, stream.Count * 4 - 4, 1));
    }

    void AddColliders(Vector3 eye)
    {
        colliders.Clear();
        PhysicsLines.Collect(colliders, eye);
        stream.Add(table.Identity);
        calls.Add(new(ribbons.Add(colliders), stream.Count * 4 - 4, 1));
    }

    void AddRibbon(Renderer renderer)
    {
        var key = ribbons.Add(renderer);
        if (key.Count == 0) return;
        if (calls.Count > 0 && calls[^1] is var last && last.Key == key with { First = last.Key.First, Count = last.Key.Count })
        {
            calls[^1] = last with { Key = last.Key with { Count = last.Key.Count + key.Count } };
            return;
        }
        stream.Add(table.Identity);
        calls.Add(new(key, stream.Count * 4 - 4, 1));
    }

    void Make(in Call call)
    {
        Gl.Enable(Gl.Blend);
        Gl.DepthMask(0);
        var covers = call.Key.Look.SurfaceKind.Adds ? Gl.One : Gl.OneMinusSourceAlpha;
        Gl.BlendFuncSeparate(Gl.SourceAlpha, covers, Gl.One, Gl.OneMinusSourceAlpha);
        Prepare(call.Key.Look);
        Draw(call.Key, call.FirstByte, call.Count);
    }
}
