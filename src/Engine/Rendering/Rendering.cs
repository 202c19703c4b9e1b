using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What there is to draw, for the window; and what happens to the picture in every frame also without one.</summary>
public static partial class Rendering
{
    static readonly List<Renderer> renderers = new(), standing = new();
    static readonly List<ITimed> timed = new();

    /// <summary>A renderer whose picture lives on in time.</summary>
    internal interface ITimed
    {
        void Advance(float seconds);
    }

    /// <summary>All renderers that are switched on and may look different in every picture, in no particular order.</summary>
    public static ReadOnlySpan<Renderer> Renderers => CollectionsMarshal.AsSpan(renderers);

    /// <summary>Those that never move: most of a city.</summary>
    public static ReadOnlySpan<Renderer> Standing => CollectionsMarshal.AsSpan(standing);

    /// <summary>Told of each one of <see cref="Standing"/> that comes, goes or changes its looks.</summary>
    public static Action<MeshRenderer> StandingChanged;

    /// <summary>How many draw calls the last picture took, shadows and interface included; 0 without a window.</summary>
    public static int DrawCalls { get; set; }

    internal static void Add(Renderer renderer)
    {
        if (renderer is ITimed moving) timed.Add(moving);
        var all = ListOf(renderer);
        renderer.Place = all.Count;
        all.Add(renderer);
        if (ReferenceEquals(all, standing)) StandingChanged?.Invoke((MeshRenderer)renderer);
    }

    static List<Renderer> ListOf(Renderer renderer) => renderer is MeshRenderer { IsStatic: true } ? standing : renderers;

    internal static void Remove(Renderer renderer)
    {
        if (renderer.Place < 0) return;
        if (renderer is ITimed moving) timed.Remove(moving);
        var all = ListOf(renderer);
        var last = all[^1];
        all[renderer.Place] = last;
        last.Place = renderer.Place;
        all.RemoveAt(all.Count - 1);
        renderer.Place = -1;
        if (ReferenceEquals(all, standing)) StandingChanged?.Invoke((MeshRenderer)renderer);
    }

    internal static void Advance()
    {
        // what it hits may switch it or others off
        for (var i = timed.Count - 1; i >= 0; i--)
            if (i < timed.Count) timed[i].Advance(Time.Delta);
    }

    /// <summary>Asks the components beside a camera how its image goes on to the screen.</summary>
    public static ImagePass ImagePassOf(Camera camera)
    {
        var pass = new ImagePass { Camera = camera };
        if ((camera.SceneObject.HooksOfAll & HookSet.Image) == 0) return pass;
        foreach (var component in camera.SceneObject.ComponentList.ToArray())
            if ((component.Hooks & HookSet.Image) != 0 && component.IsActiveAndEnabled) Guard.Run(component, c => c.OnImage(pass));
        return pass;
    }
}
