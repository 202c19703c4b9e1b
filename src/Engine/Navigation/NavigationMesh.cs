using Engine.Navigating;

namespace Engine;

/// <summary>
/// Where one can walk in this scene. Put one on an object: when it is created it takes in the static colliders (solid, with no
/// body above them), the <see cref="NavigationArea"/>s and the <see cref="NavigationLink"/>s as they stand. The mesh is worked
/// out beside the game; the first question waits for it. In a scene without one nothing is found.
/// </summary>
public sealed class NavigationMesh : Component
{
    public const int AllAreas = -1;
    /// <summary>How far off the mesh a path may begin and end, in metres.</summary>
    public const float Reach = 4;

    /// <summary>The room a walker needs.</summary>
    public float AgentRadius = 0.4f, AgentHeight = 1.8f;
    /// <summary>The highest step and the steepest slope, in degrees, that are simply walked up.</summary>
    public float StepHeight = 0.4f, MaxSlope = 46;
    public LayerMask Layers = LayerMask.Raycast;

    static NavigationMesh current;

    Task<Atlas> building;

    protected internal override void OnCreate()
    {
        current = this;
        building = Scenery.Gather(Layers).Survey(new(AgentRadius, AgentHeight, StepHeight, MaxSlope));
    }

    protected internal override void OnDestroy()
    {
        if (ReferenceEquals(current, this)) current = null;
    }

    /// <summary>Makes the mesh of the scene as it stands, for a walker of the usual size.</summary>
    public static NavigationMesh Build() => new SceneObject("Navigation Mesh").AddComponent<NavigationMesh>();

    /// <summary>There is a mesh, and a question would be answered without waiting for it.</summary>
    public static bool IsReady => current && current.building.IsCompleted;

    /// <summary>The number of convex pieces that the mesh is made of.</summary>
    public static int CellCount => current ? current.building.Result.For(AllAreas).Map.Cells.Length : 0;

    /// <summary>The point of the mesh nearest to a position, if there is one within the distance.</summary>
    public static bool SamplePosition(Vector3 position, out Vector3 nearest, float maxDistance, int areaMask = AllAreas)
    {
        nearest = position;
        return current && current.building.Result.For(areaMask).Map.Nearest(position, maxDistance, out nearest) is not null;
    }

    /// <summary>
    /// Fills the path with the way between two points. Where the goal cannot be reached the path is partial and ends as near to it
    /// as one can get. False, and an invalid path, when either point is farther from the mesh than <see cref="Reach"/>.
    /// </summary>
    public static bool CalculatePath(Vector3 from, Vector3 to, NavigationPath path, int areaMask = AllAreas)
    {
        path.Clear();
        if (current) current.building.Result.For(areaMask).Find(from, to, path);
        return path.Status != PathStatus.Invalid;
    }
}
