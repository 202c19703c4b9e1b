using System.Runtime.InteropServices;

namespace Desktop.Graphics;

/// <summary>
/// A thing that is the only one of its kind in the picture would cost a draw call of its own, and a street is full of them. Here each
/// has a copy of its mesh to itself, side by side with the others, and with the number of its instance at every corner: one call draws
/// all that share a look, whatever their shapes.
/// </summary>
sealed unsafe class Sundries
{
    /// <summary>More of a kind are drawn as instances of one mesh.</summary>
    const int Few = 4;
    const int Corners = 1 << 19, Indices = 1 << 21, LargestMesh = 1 << 12;

    /// <summary>Where the corners and the triangles of a copy lie, and which filling of its mesh it shows.</summary>
    readonly record struct Copy(int Corner, int Corners, int Index, int Indices, int Filling);

    /// <summary>All that one call draws, as the call wants to have it.</summary>
    public sealed class Mixture
    {
        public readonly List<int> Counts = new(), Shifts = new();
        public readonly List<nint> Places = new();

        public void Clear()
        {
            Counts.Clear();
            Shifts.Clear();
            Places.Clear();
        }
    }

    readonly int array = Gl.Make(Gl.GenVertexArrays), corners = Gl.Make(Gl.GenBuffers), owners = Gl.Make(Gl.GenBuffers),
        indices = Gl.Make(Gl.GenBuffers);
    readonly Dictionary<(uint Instance, MeshBuffer Mesh, int First), Copy> copies = new();
    uint[] owner = new uint[1024];
    int usedCorners, usedIndices;

    /// <summary>By their looks; some may be empty now.</summary>
    public readonly Dictionary<Look, Mixture> Mixtures = new();

    public Sundries()
    {
        Gl.BindVertexArray(array);
        Gl.BindBuffer(Gl.ElementArrayBuffer, indices);
        Gl.BufferData(Gl.ElementArrayBuffer, Indices * sizeof(int), null, Gl.StaticDraw);
        Gl.BindBuffer(Gl.ArrayBuffer, corners);
        Gl.BufferData(Gl.ArrayBuffer, Corners * sizeof(Vertex), null, Gl.StaticDraw);
        Vertex.Describe();
        Gl.BindBuffer(Gl.ArrayBuffer, owners);
        Gl.BufferData(Gl.ArrayBuffer, Corners * sizeof(uint), null, Gl.StaticDraw);
        Gl.EnableVertexAttribArray(Vertex.Instance);
        Gl.VertexAttribIPointer(Vertex.Instance, 1, Gl.UnsignedInt, sizeof(uint), 0);
        Gl.BindVertexArray(0);
    }

    public void Clear()
    {
        foreach (var mixture in Mixtures.Values) mixture.Clear();
    }

    /// <summary>
    /// Call before each picture: when half of the room is taken, all copies go, and those still seen are made anew. No picture needs
    /// more than the other half, so none finds the room full and has to draw each thing by itself.
    /// </summary>
    public void MakeRoom()
    {
        if (usedCorners < Corners / 2 && usedIndices < Indices / 2) return;
        copies.Clear();
        usedCorners = usedIndices = 0;
    }

    /// <summary>False when it must be drawn by itself.</summary>
    public bool Take(Batch batch)
    {
        var key = batch.Key;
        if (batch.Count > Few || key.Mesh.CornerCount > LargestMesh) return false;
        foreach (uint instance in batch.Instances)
            if (!HasCopy(instance, key)) return false;

        if (!Mixtures.TryGetValue(key.Look, out var mixture)) Mixtures[key.Look] = mixture = new();
        foreach (uint instance in batch.Instances)
        {
            var copy = copies[(instance, key.Mesh, key.First)];
            mixture.Counts.Add(key.Count);
            mixture.Places.Add(copy.Index * sizeof(int));
            mixture.Shifts.Add(copy.Corner);
        }
        return true;
    }

    public void Draw(Mixture mixture)
    {
        Gl.BindVertexArray(array);
        fixed (int* counts = CollectionsMarshal.AsSpan(mixture.Counts), shifts = CollectionsMarshal.AsSpan(mixture.Shifts))
        fixed (nint* places = CollectionsMarshal.AsSpan(mixture.Places))
            Gl.MultiDrawElementsBaseVertex(Gl.Triangles, counts, Gl.UnsignedInt, places, mixture.Counts.Count, shifts);
        Engine.Rendering.DrawCalls++;
    }

    /// <summary>Makes one if there is none yet, and room for it.</summary>
    bool HasCopy(uint instance, in BatchKey key)
    {
        var mesh = key.Mesh;
        copies.TryGetValue((instance, mesh, key.First), out var copy);
        if (copy.Filling == mesh.Filling) return true;

        if (copy.Corners < mesh.CornerCount || copy.Indices < key.Count)
        {
            if (usedCorners + mesh.CornerCount > Corners || usedIndices + key.Count > Indices) return false;
            copy = new(usedCorners, mesh.CornerCount, usedIndices, key.Count, 0);
            usedCorners += mesh.CornerCount;
            usedIndices += key.Count;
            Mark(instance, copy.Corner, mesh.CornerCount);
        }
        copies[(instance, mesh, key.First)] = copy with { Filling = mesh.Filling };
        mesh.CopyTo(corners, copy.Corner, indices, copy.Index, key.First, key.Count);
        return true;
    }

    void Mark(uint instance, int corner, int count)
    {
        if (owner.Length < count) owner = new uint[count];
        Array.Fill(owner, instance, 0, count);
        Gl.BindBuffer(Gl.ArrayBuffer, owners);
        fixed (uint* first = owner) Gl.BufferSubData(Gl.ArrayBuffer, corner * sizeof(uint), count * sizeof(uint), first);
    }
}
