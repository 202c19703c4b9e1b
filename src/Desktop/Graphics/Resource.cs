using Engine;

namespace Desktop.Graphics;

/// <summary>Something on the graphics card that belongs to an asset and goes when the asset does.</summary>
abstract class Resource
{
    static readonly List<(WeakReference Owner, Resource Resource)> all = new();

    public abstract void Delete();

    public static T Track<T>(object owner, T resource) where T : Resource
    {
        all.Add((new WeakReference(owner), resource));
        return resource;
    }

    /// <summary>Call now and then, on the drawing thread.</summary>
    public static void Sweep()
    {
        for (int i = all.Count - 1; i >= 0; i--)
        {
            if (all[i].Owner.IsAlive) continue;
            all[i].Resource.Delete();
            all[i] = all[^1];
            all.RemoveAt(all.Count - 1);
        }
    }

    /// <summary>The window closes and takes the graphics card's memory with it; a later window starts afresh.</summary>
    public static void ForgetAll()
    {
        foreach (var (owner, _) in all)
            switch (owner.Target)
            {
                case Mesh mesh:
                    mesh.DrawState = null;
                    break;
                case Texture texture:
                    texture.DrawState = null;
                    break;
            }
        all.Clear();
        foreach (var renderer in Rendering.Renderers) renderer.DrawState = null;
        foreach (var renderer in Rendering.Standing) renderer.DrawState = null;
        Rendering.StandingChanged = null;
        SurfaceKind.ForgetPrograms();
    }
}
