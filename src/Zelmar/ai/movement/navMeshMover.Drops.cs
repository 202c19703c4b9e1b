namespace Zelmar;

/// <summary>Down from where no way leads on: a container, a wall, a car's roof.</summary>
public abstract partial class navMeshMover
{
    /// <summary>Metres. At 0 the character stays up there.</summary>
    public float deepestDrop;
    public LayerMask layerToDropOn;

    const float shallowestDrop = 0.4f, farthestLanding = 3.6f, secondsBetweenDropLooks = 0.5f;

    readonly NavigationPath wayFromLanding = new();
    float nextDropLook;

    /// <summary>Looks for a way down: towards the goal if there is one, and otherwise down the other side.</summary>
    void lookForDrop()
    {
        if (deepestDrop <= 0 || !onGround || Time.Now < nextDropLook) return;
        if (currentTargetPosition.Y - positionOffset > walker.Position.Y - shallowestDrop) return;
        nextDropLook = Time.Now + secondsBetweenDropLooks;
        var ahead = ((currentTargetPosition - walker.Position) with { Y = 0 }).Normalized;
        foreach (var turn in (ReadOnlySpan<float>)[0, 45, -45, 90, -90, 135, -135, 180])
        {
            if (!findLanding(Maths.Yawed(ahead, turn), out var landing)) continue;
            agent.JumpTo(landing);
            return;
        }
    }

    /// <summary>The first ground below that way from which one gets to the goal. Nobody leaps over water or an abyss.</summary>
    bool findLanding(Vector3 way, out Vector3 landing)
    {
        var waist = walker.Position + Vector3.Up;
        landing = default;
        for (var reach = 0.6f; reach <= farthestLanding; reach += 0.5f)
        {
            var above = waist + way * reach;
            if (Physics.Linecast(waist, above, layerToDropOn, hitTriggers: false) ||
                !Physics.Raycast(above, Vector3.Down, out var ground, 1 + deepestDrop, layerToDropOn, hitTriggers: false)) return false;
            landing = ground.Point;
            if (landing.Y > walker.Position.Y - shallowestDrop) continue;
            if (!NavigationMesh.SamplePosition(landing, out var near, 1)) return false;
            if (Vector3.Distance(near, landing) < 0.5f && NavigationMesh.CalculatePath(landing, currentTargetPosition, wayFromLanding) &&
                wayFromLanding.Status == PathStatus.Complete) return true;
        }
        return false;
    }
}
