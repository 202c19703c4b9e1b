namespace Zelmar;

/// <summary>A rope or a beam that is put into the world during play, and stretches itself to the surfaces around it.</summary>
public abstract class portableLine : Component
{
    public LayerMask raycastLayermask;
    public float maxRaycastDistance;
    public bool activateOnStart;

    /// <summary>Looks for something to hold on to within the radius.</summary>
    public bool checkSurfaceLayer;
    public float raycastRadius;
    public bool destroyObjectIfSurfaceNotFound;
    public bool checkSurfaceInclination;
    public bool showDebugPrint;

    /// <summary>How the messages call it.</summary>
    protected abstract string description { get; }
    /// <summary>Degrees between a surface's normal and the world's up.</summary>
    protected abstract bool holdsOn(float inclination);

    protected void checkSurface()
    {
        if (!checkSurfaceLayer) return;
        var surfaces = surfacesNear();
        if (surfaces.Length == 0 && destroyObjectIfSurfaceNotFound) giveUp("No surface found on " + description);
        if (!checkSurfaceInclination) return;

        foreach (var surface in surfaces)
        {
            if (!castAt(surface, out var hit)) continue;
            var angle = Maths.Angle(Vector3.Up, hit.Normal);
            if (showDebugPrint) Log.Write("Angle with surface found of " + angle + " degrees");
            if (!holdsOn(angle)) giveUp("Surface angle not possible for " + description);
        }
    }

    void giveUp(string why)
    {
        if (showDebugPrint) Log.Write(why);
        SceneObject.Destroy(SceneObject);
    }

    protected Collider[] surfacesNear() =>
        Array.FindAll(Physics.OverlapSphere(Transform.Position, raycastRadius, hitTriggers: false), isForeign);

    bool isForeign(Collider other) => other.Transform != Transform && !other.Transform.IsBelow(Transform);

    protected bool castAt(Collider surface, out RaycastHit hit)
    {
        var way = surface.Transform.Position - Transform.Position;
        return cast(way, way.Length() + 1, out hit);
    }

    /// <summary>From the object's position, through its own colliders.</summary>
    protected bool cast(Vector3 direction, float distance, out RaycastHit hit)
    {
        hit = Physics.RaycastAll(Transform.Position, direction, distance, raycastLayermask, hitTriggers: false)
            .Where(found => isForeign(found.Collider)).OrderBy(found => found.Distance).FirstOrDefault();
        return hit.Collider;
    }

    /// <summary>Where a ray hits, or else the greatest length in the other direction.</summary>
    protected Vector3 findEnd(Vector3 direction, bool anyDistance, Vector3 directionOnMiss, out bool found)
    {
        found = cast(direction, anyDistance ? float.PositiveInfinity : maxRaycastDistance, out var hit);
        return found ? hit.Point : Transform.Position + directionOnMiss * maxRaycastDistance;
    }

    /// <summary>What is seen of the line reaches a little into the far surface.</summary>
    protected static float visibleLength(float distance) => distance + 0.01f * distance + 0.5f;
}

/// <summary>A rope that hangs down to the floor; put down on the floor, it reaches up to the ceiling.</summary>
public class portableClimbRopeTriggerSystem : portableLine
{
    const float floorIsNear = 3;
    /// <summary>The feet stop so far short of the ends.</summary>
    const float roomAtBottom = 0.5f, roomAtTop = 2;

    public bool useDownRaycastDirection;
    public Transform customRaycastDirection;
    public bool adjustRopeEndToAnyDistance;
    public float maxSurfaceInclination;
    public climbRopeTriggerSystem mainClimbRopeTriggerSystem;
    /// <summary>The visible rope, one metre along its forward.</summary>
    public Transform ropePivotTransform;

    protected override string description => "portacle climb rope trigger system, destroy rope";
    protected override bool holdsOn(float inclination) => inclination <= maxSurfaceInclination;

    protected override void OnStart()
    {
        if (activateOnStart) activateClimbRopeTrigger();
    }

    public void activateClimbRopeTrigger()
    {
        checkSurface();
        var top = Transform.Position;
        var direction = useDownRaycastDirection || !customRaycastDirection ? Vector3.Down : customRaycastDirection.Forward;
        var bottom = findEnd(direction, adjustRopeEndToAnyDistance, Vector3.Down, out var floorFound);
        var reachesUp = floorFound && Vector3.Distance(top, bottom) < floorIsNear;
        if (reachesUp) top = findEnd(Vector3.Up, adjustRopeEndToAnyDistance, Vector3.Up, out _);

        ropePivotTransform.LocalScale = new(1, 1, visibleLength(Vector3.Distance(top, bottom)) * (reachesUp ? -1 : 1));
        ropePivotTransform.Rotation = Maths.LookRotation(bottom - top);
        mainClimbRopeTriggerSystem.bottomTransform.Position = bottom + Vector3.Up * roomAtBottom;
        mainClimbRopeTriggerSystem.topTransform.Position = top - Vector3.Up * roomAtTop;
    }
}

/// <summary>A beam that sets its foot against a wall, and reaches across to whatever is opposite.</summary>
public class portableWalkOnBalanceTriggerSystem : portableLine
{
    const float gapToWall = 0.1f;

    public bool adjustEndToAnyDistance;
    public float minSurfaceInclination;
    /// <summary>The visible beam, one metre along its forward.</summary>
    public Transform pivotTransform;
    public Transform startTransform;
    public Transform endTransform;

    protected override string description => "portacle walk on balance trigger system, destroy object";
    protected override bool holdsOn(float inclination) => inclination >= minSurfaceInclination;

    protected override void OnStart()
    {
        if (activateOnStart) activateWalkOnBalanceTrigger();
    }

    public void activateWalkOnBalanceTrigger()
    {
        checkSurface();
        findWall();
        var end = findEnd(Transform.Forward, adjustEndToAnyDistance, Transform.Forward, out _);
        (startTransform.Position, endTransform.Position) = (Transform.Position, end);
        pivotTransform.LocalScale = new(1, 1, visibleLength(Vector3.Distance(Transform.Position, end)));
    }

    void findWall()
    {
        if (cast(Transform.Forward, maxRaycastDistance, out var wall))
        {
            standOn(wall);
            Transform.EulerAngles = new(0, Transform.EulerAngles.Y, 0);
            return;
        }
        foreach (var surface in surfacesNear())
        {
            if (!castAt(surface, out wall)) continue;
            standOn(wall);
            return;
        }
    }

    void standOn(RaycastHit wall) =>
        Transform.SetPositionAndRotation(wall.Point + wall.Normal * gapToWall, Maths.LookRotation(wall.Normal));
}
