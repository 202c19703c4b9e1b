/*
 * Holds a mesh's corners and triangles in graphics memory and draws them instanced. Fill packs an
 * engine mesh into Vertex records and uploads them, Draw repeats a range of its indices for each
 * instance, and CopyTo puts the data into larger shared buffers without a way back through main
 * memory. Vertex.Describe records the layout in the vertex array once, at construction, so its
 * offsets must agree with the struct's fields.
 */
using System.Runtime.InteropServices;

namespace Desktop.Graphics;

/// <summary>One corner of a mesh as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
unsafe struct Vertex
{
    /// <summary>
    /// Sequential, without gaps: position at byte 0, normal at 12, uv at 24, colour at 32, bones at
    /// 36, weights at 40, 44 bytes in all.
    /// </summary>
    public Vector3 Position, Normal;
    public Vector2 Uv;
    public uint Color, Bones, Weights; // four bytes each

    public const uint White = 0xFFFFFFFF;
    /// <summary>
    /// Puts X in the lowest byte and W in the highest. Clamping keeps a value from spilling into
    /// its neighbour, and the added half rounds: 0.5 becomes 128.
    /// </summary>
    public static uint Pack(Vector4 v)
    {
        v = Vector4.Clamp(v, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)v.X | (uint)v.Y << 8 | (uint)v.Z << 16 | (uint)v.W << 24;
    }

    /// <summary>The place at which shaders find the number of the instance, which is no part of the corner.</summary>
    public const int Instance = 6;

    /// <summary>Tells the bound array how corners lie in the bound buffer.</summary>
    public static void Describe()
    {
        Floats(0, 3, 0);
        Floats(1, 3, 12);
        Floats(2, 2, 24);
        Bytes(3, 32);
        Gl.EnableVertexAttribArray(4);
        // Bone numbers must reach the shader as integers. Colour and weights, also bytes, are
        // scaled to 0 to 1 instead.
        Gl.VertexAttribIPointer(4, 4, Gl.UnsignedByte, sizeof(Vertex), 36);
        Bytes(5, 40);

        static void Floats(int place, int count, int offset)
        {
            Gl.EnableVertexAttribArray(place);
            Gl.VertexAttribPointer(place, count, Gl.Float, 0, sizeof(Vertex), offset);
        }
        static void Bytes(int place, int offset)
        {
            Gl.EnableVertexAttribArray(place);
            Gl.VertexAttribPointer(place, 4, Gl.UnsignedByte, 1, sizeof(Vertex), offset);
        }
    }
}

/// <summary>A mesh on the graphics card.</summary>
sealed unsafe class MeshBuffer : Resource
{
    int array, vertices, indices;
    int indexCount;

    /// <summary>Which version of its mesh it holds.</summary>
    public int Version = -1;
    public int CornerCount { get; private set; }
    /// <summary>Rises whenever it is filled.</summary>
    public int Filling { get; private set; }

    public MeshBuffer()
    {
        array = Gl.Make(Gl.GenVertexArrays);
        vertices = Gl.Make(Gl.GenBuffers);
        indices = Gl.Make(Gl.GenBuffers);
        Gl.BindVertexArray(array);
        Gl.BindBuffer(Gl.ArrayBuffer, vertices);
        Gl.BindBuffer(Gl.ElementArrayBuffer, indices);
        Vertex.Describe();
        Gl.EnableVertexAttribArray(Vertex.Instance);
        // Moves on once per instance instead of once per corner. Where the numbers lie is left to
        // Draw, as buffer and offset change from call to call.
        Gl.VertexAttribDivisor(Vertex.Instance, 1);
        Gl.BindVertexArray(0);
    }

    public void Fill(ReadOnlySpan<Vertex> corners, ReadOnlySpan<int> triangles, bool changesOften = false)
    {
        int usage = changesOften ? Gl.StreamDraw : Gl.StaticDraw;
        // Must come before the upload of the triangles, because the index buffer's binding belongs
        // to the bound array.
        Gl.BindVertexArray(array);
        Gl.BindBuffer(Gl.ArrayBuffer, vertices);
        Gl.Upload(Gl.ArrayBuffer, corners, usage);
        Gl.Upload(Gl.ElementArrayBuffer, triangles, usage);
        Gl.BindVertexArray(0);
        indexCount = triangles.Length;
        CornerCount = corners.Length;
        Filling++;
    }

    /// <summary>
    /// Other positions may stand in for the mesh's own, while everything else still comes from the
    /// mesh. Their number decides how many corners there are; where another array is shorter,
    /// corners get an upward normal, zero uv or white.
    /// </summary>
    public void Fill(Engine.Mesh mesh, Vector3[] positions = null)
    {
        positions ??= mesh.Vertices;
        var corners = new Vertex[positions.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            ref var corner = ref corners[i];
            corner.Position = positions[i];
            corner.Normal = i < mesh.Normals.Length ? mesh.Normals[i] : Vector3.UnitY;
            corner.Uv = i < mesh.TextureCoordinates.Length ? mesh.TextureCoordinates[i] : default;
            corner.Color = i < mesh.Colors.Length ? Vertex.Pack(mesh.Colors[i]) : Vertex.White;
            // Without weights, Bones and Weights both stay zero.
            if (i >= mesh.BoneWeights.Length) continue;
            var bones = mesh.BoneWeights[i];
            // One byte for each bone, so the numbers must lie within 0 to 255.
            corner.Bones = (uint)(bones.Bone0 | bones.Bone1 << 8 | bones.Bone2 << 16 | bones.Bone3 << 24);
            var weights = new Vector4(bones.Weight0, bones.Weight1, bones.Weight2, bones.Weight3);
            // Divided by their sum, so they add up to about one: 2, 1, 1, 0 is stored as 128, 64,
            // 64, 0. The lower bound keeps weights that are all zero from dividing by zero.
            corner.Weights = Vertex.Pack(weights / MathF.Max(1e-6f, Vector4.Dot(weights, Vector4.One)));
        }
        Fill(corners, mesh.Triangles);
        Version = mesh.Version;
    }

    /// <summary>Draws one part of the mesh once per instance number in the buffer, from the given byte on.</summary>
    public void Draw(int firstIndex, int count, int instanceBuffer, int firstByte, int instances)
    {
        // Cuts the range at the end of the indices: with 36 of them, 12 from number 30 on become
        // 6. A start beyond the end gives a negative count and draws nothing.
        count = Math.Min(count, indexCount - firstIndex);
        if (count <= 0) return;
        Gl.BindVertexArray(array);
        Gl.BindBuffer(Gl.ArrayBuffer, instanceBuffer);
        // Takes the buffer bound to ArrayBuffer at this moment, so the line above must come first.
        // Each instance number is four bytes.
        Gl.VertexAttribIPointer(Vertex.Instance, 1, Gl.UnsignedInt, 4, firstByte);
        Gl.DrawElementsInstanced(Gl.Triangles, count, Gl.UnsignedInt, firstIndex * 4, instances);
        Engine.Rendering.DrawCalls++;
    }

    /// <summary>Copies all corners and some triangles into other buffers, to the places with those numbers.</summary>
    public void CopyTo(int otherVertices, int corner, int otherIndices, int index, int firstIndex, int count)
    {
        // The indices are copied unchanged and still count from this mesh's first corner, so
        // whoever draws them must add the corner place as base vertex. Unlike in Draw, the count
        // isn't cut: the range must lie within the indices, and both targets need room.
        Copy(vertices, 0, otherVertices, corner, CornerCount, sizeof(Vertex));
        Copy(indices, firstIndex, otherIndices, index, count, sizeof(int));

        static void Copy(int from, int first, int to, int place, int count, int size)
        {
            Gl.BindBuffer(Gl.CopyReadBuffer, from);
            Gl.BindBuffer(Gl.CopyWriteBuffer, to);
            // The copy targets are apart from the vertex array's bindings, so no array is
            // disturbed.
            Gl.CopyBufferSubData(Gl.CopyReadBuffer, Gl.CopyWriteBuffer, (nint)first * size, (nint)place * size, (nint)count * size);
        }
    }

    /// <summary>
    /// Drop zeroes each id, so a second call does no harm.
    /// </summary>
    public override void Delete()
    {
        Gl.Drop(Gl.DeleteVertexArrays, ref array);
        Gl.Drop(Gl.DeleteBuffers, ref vertices);
        Gl.Drop(Gl.DeleteBuffers, ref indices);
    }
}
