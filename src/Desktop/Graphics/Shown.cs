using Engine;

namespace Desktop.Graphics;

/// <summary>What the picture keeps about one mesh in the scene: its batches and its rows in the instance table.</summary>
sealed class Shown
{
    /// <summary>One material on one part of the mesh.</summary>
    public struct Part
    {
        public Material Material;
        public int Version;
        public Batch Batch, Hull, Shadow;
        public uint Instance;
    }

    public Part[] Parts = [];
    public Mesh Mesh;
    public MeshBuffer Buffer;
    public int MeshVersion = -1;
    public int LastSeen;
    public Renderer Renderer;
    /// <summary>Where it is listed if it never moves.</summary>
    public Plot Plot;

    public Matrix4x4 Pose;
    public bool IsPlaced, Mirrored;
    /// <summary>The ball around it, in the world.</summary>
    public Vector3 Centre;
    public float Radius;

    // ---- bent by bones and shapes
    public int FirstBone;
    public MeshBuffer Morphed;
    public float[] MorphWeights = [];

    public void Delete()
    {
        Morphed?.Delete();
        Morphed = null;
    }
}
