using Game.City;

namespace Game.Content;

/// <summary>A rail for hoverboards through the air: touched anywhere, it carries the board to its end.</summary>
public static class BoardRail
{
    const float Catch = 0.9f, Thickness = 0.07f;
    static readonly Color lit = Color.Hex(0x7FE7F2);

    /// <param name="points">In the order of the ride.</param>
    public static hoverBoardWayPoints Lay(Site site, params Vector3[] points)
    {
        var rail = new SceneObject("Board Rail", site.Root).AddComponent<hoverBoardWayPoints>();
        rail.movementSpeed = 16;
        rail.forceAtEnd = 9;
        rail.vehicleTag = Tags.Vehicle;
        rail.maxMovementSpeed = 1.7f;
        rail.minMovementSpeed = 0.5f;
        rail.modifyMovementSpeed = 3;
        // a body of its own, so that it hears of all its triggers
        rail.SceneObject.AddComponent<Body>().IsKinematic = true;
        foreach (var place in points) rail.addNewWayPoint().wayPoint.SetLocalPositionAndRotation(place, Quaternion.Identity);
        rail.layOut();
        for (var i = 1; i < points.Length; i++)
        {
            var (point, length) = (rail.wayPoints[i - 1], Vector3.Distance(points[i - 1], points[i]));
            point.trigger = AddTrigger(point.direction, length);
            point.railMesh = Show(point.direction, length);
        }
        return rail;
    }

    static CapsuleCollider AddTrigger(Transform direction, float length)
    {
        var reach = Marks.Put("Trigger", direction, new(0, 0, length / 2)).SceneObject;
        reach.Layer = Layers.IgnoreRaycast;
        var trigger = reach.AddComponent<CapsuleCollider>();
        trigger.IsTrigger = true;
        trigger.Notices = Masks.Vehicles;
        trigger.Axis = 2;
        trigger.Radius = Catch;
        trigger.Height = length + Catch;
        return trigger;
    }

    /// <summary>Below the board, on brackets that glow.</summary>
    static SceneObject Show(Transform direction, float length)
    {
        var mesh = new MeshBuilder();
        foreach (var side in Coachwork.Sides)
            mesh.In(Paint.Steel).Bar(new(side * 0.18f, -0.12f, 0), new(side * 0.18f, -0.12f, length), Thickness / 2);
        for (var along = 0f; along < length; along += 4) mesh.In(lit).Bar(new(-0.2f, -0.14f, along), new(0.2f, -0.14f, along),
            Thickness / 3);
        return Figures.Show("Rail", direction, mesh.Build("Board Rail"), Paint.Material(Color.White));
    }
}
