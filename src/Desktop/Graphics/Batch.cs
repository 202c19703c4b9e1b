using Engine;

namespace Desktop.Graphics;

/// <summary>What is told to the graphics card between two draw calls.</summary>
/// <param name="SurfaceKind">None for a shadow.</param>
/// <param name="UvScaleOffset">Where on the texture.</param>
readonly record struct Look(SurfaceKind SurfaceKind, bool Skinned, bool Mirrored, Texture Texture = null, Texture Second = null,
    Vector4 UvScaleOffset = default);

/// <summary>Part of a mesh, drawn in one way: with all that show the same it can be drawn in one call.</summary>
readonly record struct BatchKey(MeshBuffer Mesh, int First, int Count, Look Look);

/// <summary>Everything that one draw call shows; the things themselves are numbers of rows in the instance table.</summary>
sealed class Batch(BatchKey key)
{
    public readonly BatchKey Key = key;

    uint[] instances = new uint[4];
    float[] distances = new float[4];
    int count;

    public int Count => count;
    public ReadOnlySpan<uint> Instances => instances.AsSpan(0, count);
    public int FirstByte { get; private set; }
    public float Nearest => count > 0 ? distances[0] : float.MaxValue;

    public void Add(uint instance, float distance)
    {
        if (count == instances.Length)
        {
            Array.Resize(ref instances, count * 2);
            Array.Resize(ref distances, count * 2);
        }
        instances[count] = instance;
        distances[count++] = distance;
    }

    /// <summary>Nearest first: what lies behind them need not be coloured.</summary>
    public void Sort() => Array.Sort(distances, instances, 0, count);

    public void MoveTo(List<uint> stream)
    {
        FirstByte = stream.Count * 4;
        stream.AddRange(Instances);
    }

    public void Clear() => count = 0;
}
