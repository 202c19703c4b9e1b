namespace Zelmar.Tests.Fixtures;

/// <summary>Things to stand on, walk up and bump into, each in a few words.</summary>
public static class Course
{
    public static BoxCollider Box(Vector3 centre, Vector3 size, string name = "box")
    {
        var thing = new SceneObject(name);
        thing.Transform.Position = centre;
        var box = thing.AddComponent<BoxCollider>();
        box.Size = size;
        return box;
    }

    /// <summary>Its upper side is at the given height.</summary>
    public static BoxCollider Floor(float height = 0, float size = 200) => Box(new(0, height - 0.5f, 0), new(size, 1, size), "floor");

    /// <summary>Rises ahead (along +z) from the given place, which is on its lower edge.</summary>
    public static BoxCollider Slope(Vector3 foot, float degrees, float length = 30)
    {
        var slope = Box(foot, new(8, 1, length), "slope " + degrees);
        var turn = Maths.AngleAxis(-degrees, Vector3.UnitX);
        slope.Transform.Rotation = turn;
        slope.Transform.Position = foot + Vector3.Transform(new(0, -0.5f, length / 2), turn);
        return slope;
    }

    /// <summary>Steps ahead, and a landing after the last one.</summary>
    public static void Stairs(Vector3 foot, int steps, float height = 0.2f, float depth = 0.35f)
    {
        for (var i = 0; i < steps; i++)
        {
            var top = (i + 1) * height;
            var end = i == steps - 1 ? 10 : depth;
            Box(foot + new Vector3(0, top / 2, i * depth + end / 2), new(4, top, end), "step");
        }
    }
}
