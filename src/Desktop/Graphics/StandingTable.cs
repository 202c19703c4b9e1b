using Engine;

namespace Desktop.Graphics;

/// <summary>Meshes that never move, by their plots. One is looked at again only when it, its mesh or a material of it has
/// changed.</summary>
sealed class StandingTable
{
    /// <summary>A mesh or a material, and who shows it.</summary>
    sealed class Watched(object asset)
    {
        public readonly List<MeshRenderer> Users = new();
        int version = VersionOf(asset);

        public bool HasChanged()
        {
            int now = VersionOf(asset);
            bool changed = now != version;
            version = now;
            return changed;
        }

        static int VersionOf(object asset) => asset is Mesh mesh ? mesh.Version : ((Material)asset).Version;
    }

    readonly Dictionary<(int, int), Plot> plots = new();
    readonly Dictionary<object, Watched> watched = new(ReferenceEqualityComparer.Instance);
    readonly HashSet<MeshRenderer> stirred = new(ReferenceEqualityComparer.Instance);
    bool watchesTooMuch;

    public Dictionary<(int, int), Plot>.ValueCollection Plots => plots.Values;

    public StandingTable()
    {
        foreach (var renderer in Rendering.Standing) stirred.Add((MeshRenderer)renderer);
        Rendering.StandingChanged = thing => stirred.Add(thing);
    }

    /// <summary>Hands over all that must be drawn in another way than before.</summary>
    public void Update(SceneTable table)
    {
        foreach (var asset in watched.Values)
            if (asset.HasChanged()) stirred.UnionWith(asset.Users);
        if (stirred.Count == 0) return;

        foreach (var thing in stirred)
        {
            if (thing.DrawState is Shown { Plot: { } plot } known)
            {
                plot.Remove(known);
                watchesTooMuch = true;
            }
            if (!thing || !thing.IsActiveAndEnabled || !thing.IsStatic || !thing.Mesh) continue;
            var shown = table.Show(thing);
            PlotAt(shown.Centre).Add(shown);
            Watch(thing.Mesh, thing);
            foreach (var part in shown.Parts) Watch(part.Material, thing);
        }
        stirred.Clear();
    }

    Plot PlotAt(Vector3 place)
    {
        var square = ((int)MathF.Floor(place.X / Plot.Width), (int)MathF.Floor(place.Z / Plot.Width));
        return plots.TryGetValue(square, out var plot) ? plot : plots[square] = new();
    }

    void Watch(object asset, MeshRenderer user)
    {
        if (!watched.TryGetValue(asset, out var found)) watched[asset] = found = new(asset);
        if (found.Users.Count == 0 || !ReferenceEquals(found.Users[^1], user)) found.Users.Add(user);
    }

    /// <summary>Call now and then: what nobody shows any more need not be watched.</summary>
    public void Forget()
    {
        if (!watchesTooMuch) return;
        watchesTooMuch = false;
        watched.Clear();
        foreach (var renderer in Rendering.Standing)
        {
            if (renderer.DrawState is not Shown { Plot: not null } shown) continue;
            Watch(shown.Mesh, (MeshRenderer)renderer);
            foreach (var part in shown.Parts) Watch(part.Material, (MeshRenderer)renderer);
        }
    }
}
