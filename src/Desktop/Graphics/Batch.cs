using Engine;

namespace Desktop.Graphics;

/// <summary>What must be alike for things to be drawn in one call.</summary>
readonly record struct BatchKey(MeshBuffer Mesh, int First, int Count, SurfaceKind SurfaceKind, bool Skinned,
    bool Mirrored, Texture Texture,
    Texture Second, Vector4 UvScaleOffset);

/// <summary>Everything that one draw call shows; the things themselves are numbers of rows in the instance table.</summary>
sealed class Batch(BatchKey key)
{
    public readonly BatchKey Key = key;

    uint[] instances = new uint[4];
    float[] distances = new float[4];
    int count;

    public int Count => count;
    public int FirstByte { get; private set; }
    public float Nearest => count > 0 ? distances[0] : float.MaxValue;

    public void Add(uint instance, float distance)
    {
        if (count == instances.Length)
        {
            Array.Resize(ref instances, count * 2);
            Array.Resize(ref distances, count * 2);
        }
        (instances[count], distances[count++]) = (instance, distance);
    }

    /// <summary>Nearest first: what lies behind them need not be coloured.</summary>
    public void Sort() => Array.Sort(distances, instances, 0, count);

    public void MoveTo(List<uint> stream)
    {
        FirstByte = stream.Count * 4;
        stream.AddRange(instances.AsSpan(0, count));
    }

    public void Clear() => count = 0;
}
