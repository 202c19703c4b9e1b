namespace Game.City;

/// <summary>Small helps for building.</summary>
static class Kit
{
    public static T Pick<T>(this System.Random dice, T[] from) => from[dice.Next(from.Length)];

    /// <summary>A bar between two points. It leaves the builder at its origin.</summary>
    public static MeshBuilder Bar(this MeshBuilder builder, Vector3 from, Vector3 to, float thick) => builder
        .At(from, Maths.FromTo(Vector3.Up, to - from)).Block(Vector3.Zero, new(thick, Vector3.Distance(from, to), thick)).At(Vector3.Zero);

    /// <summary>The four corners of a rectangle around the origin, going round.</summary>
    public static Vector3[] Corners(float x, float z) => [new(-x, 0, -z), new(x, 0, -z), new(x, 0, z), new(-x, 0, z)];
}
