namespace Zelmar;

/// <summary>Where one who leaves can stand.</summary>
public abstract partial class mainRiderSystem
{
    const float sideCheckRadius = 0.1f, middleOfBody = 0.9f;
    /// <summary>Metres beyond the place beside it: from a boat onto the quay.</summary>
    const float widestStep = 2;

    /// <summary>With both sides blocked one climbs out on top, or wherever there is room nearby, instead of staying in.</summary>
    public bool searchPlaceIfSidesBlocked;

    public Vector3 getGetOffPosition(IKDrivingInformation seat) =>
        seat.vehicleSeatInfo.getOffPoint(seat.vehicleSeatInfo.getOffPlace).Position;

    /// <summary>How far his feet move, so that no part of him is in the vehicle's ground where that isn't below him.</summary>
    protected static Vector3 aboutHisMiddle(Vector3 groundNormal, Vector3 up) => (groundNormal - up) * middleOfBody;

    protected Vector3? findGetOffPosition(seatInfo seat)
    {
        var preferred = tryToGetOff(seat, seat.getOffPlace, $"the {seat.getOffPlace} side");
        if (preferred is { } place && isSafe(seat, place)) return place;
        Log.WriteIf(showDebugPrint, "Checking the other side to get off");
        var otherSide = seat.getOffPlace == getOffSide.left ? getOffSide.right : getOffSide.left;
        var other = tryToGetOff(seat, otherSide, "the other side");
        if (other is { } firm && isSafe(seat, firm)) return firm;
        // to his death, or into the water, only where both sides lead there
        return groundAStepAway(seat, otherSide) ?? preferred ?? other ?? (searchPlaceIfSidesBlocked ? searchPlaceNearby(seat) : null);
    }

    Vector3? groundAStepAway(seatInfo seat, getOffSide otherSide)
    {
        foreach (var step in (ReadOnlySpan<float>)[widestStep / 2, widestStep])
            foreach (var side in (ReadOnlySpan<getOffSide>)[seat.getOffPlace, otherSide])
                if (tryToGetOff(seat, side, $"a step from the {side} side", step) is { } firm && isGround(firm)) return firm;
        return null;
    }

    bool isGround(Vector3 feet) => Physics.Raycast(feet + rideUp * 0.1f, -rideUp, 0.2f, getOffLayers, hitTriggers: false);

    /// <summary>A place over a drop is safe, too, as long as he survives the fall and lands on dry ground.</summary>
    bool isSafe(seatInfo seat, Vector3 feet)
    {
        var body = seat.currentPassenger ? seat.currentPassenger.GetComponent<playerController>() : null;
        var deepest = body ? body.deepestFall : 0;
        return Physics.Raycast(feet + rideUp * 0.1f, -rideUp, out var ground, deepest + 0.2f, getOffLayers, hitTriggers: false) &&
            !Array.Exists(Physics.OverlapSphere(ground.Point, 0.1f), static thing => thing.GetComponent<swimTriggerSystem>());
    }

    Vector3? tryToGetOff(seatInfo seat, getOffSide side, string sideName, float farther = 0)
    {
        if (!seat.getOffPoint(side)) return null;
        var outwards = seat.seatTransform.Right * (side == getOffSide.right ? 1 : -1);
        var point = seat.getOffPoint(side).Position + outwards * farther;
        var way = Vector3.Distance(seat.seatTransform.Position, point);
        var obstacles = Array.FindAll(
            Physics.SphereCastAll(point - outwards * way, sideCheckRadius, outwards, way, getOffLayers, hitTriggers: false),
            hit => !isPartOfVehicle(hit.Collider));

        var place = groundBelow(point, -ridden.Transform.Up, seat.getOffDistance);
        if (obstacles.Length == 0 && standingRoom.isFreeToDuck(place, rideUp, getOffLayers)) return place;
        Log.WriteIf(showDebugPrint, $"Obstacle detected at {sideName}");
        foreach (var hit in obstacles) Log.WriteIf(showDebugPrint,
            $"Obstacle detected is {hit.Collider.Name} at a distance of {Texts.Of(hit.Distance)}");
        return null;
    }

    /// <summary>In widening rings, beginning straight above the seat. Never behind a wall.</summary>
    Vector3? searchPlaceNearby(seatInfo seat)
    {
        const int rings = 4, spokes = 8;
        var up = rideUp;
        var ahead = Maths.Level(ridden.Transform.Forward, up);
        var from = rideBody ? rideBody.WorldCentreOfMass : seat.seatTransform.Position;
        foreach (var height in (ReadOnlySpan<float>)[2.2f, 0.4f])
            for (var ring = 0; ring <= rings; ring++)
                for (var spoke = 0; spoke < (ring == 0 ? 1 : spokes); spoke++)
                {
                    var point = from + up * height + Vector3.Transform(ahead * ring, Maths.AngleAxis(spoke * 360f / spokes, up));
                    var place = groundBelow(point, -up, height + seat.getOffDistance);
                    if (hasRoomToStand(place) && !isBehindObstacle(from, point)) return place;
                }
        return null;
    }

    Vector3 groundBelow(Vector3 point, Vector3 down, float reach) =>
        Physics.Raycast(point, down, out var hit, reach, getOffLayers, hitTriggers: false) ? hit.Point : point;

    bool hasRoomToStand(Vector3 feet) => standingRoom.isFree(feet, rideUp, getOffLayers);

    bool isBehindObstacle(Vector3 from, Vector3 point) => Array.Exists(
        Physics.RaycastAll(from, point - from, Vector3.Distance(from, point), getOffLayers, hitTriggers: false),
        hit => !isPartOfVehicle(hit.Collider));

    bool isPartOfVehicle(Collider collider) => collider.Transform.IsBelow(ridden.Transform) || collider.SceneObject == ridden;
}
