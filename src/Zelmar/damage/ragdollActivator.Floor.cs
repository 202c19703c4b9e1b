namespace Zelmar;

/// <summary>
/// What a limp body lies on may move. Lifts and platforms carry a character by its collider, which is off until it stands
/// again: so it keeps its place on them by itself.
/// </summary>
public partial class ragdollActivator
{
    Transform floor;
    Body floorBody;
    /// <summary>Where the hips were when the floor was last looked at: in the world, and as the floor sees it.</summary>
    Vector3 lastHips, lastHipsOnFloor;

    /// <summary>The solver takes limbs along on what it moves itself, such as a car. It knows no speed of what is moved by hand.</summary>
    bool isCarriedBySolver => currentState == ragdollState.ragdolled && floorBody && !floorBody.IsKinematic;

    /// <summary>As somebody sees it who stands beside the body.</summary>
    public Vector3 speedOnFloor(Body limb) => limb.Velocity - (floorBody ? floorBody.GetPointVelocity(limb.Position) : Vector3.Zero);

    /// <summary>Whoever is thrown over something that moves isn't caught by it.</summary>
    void keepPlaceOnFloor()
    {
        const float slow = 2;
        if (floor && !ragdollExternalParent) goAlong(floor.TransformPoint(lastHipsOnFloor) - lastHips);
        var (before, thrown) = (floor, currentHipsRigidbody && speedOnFloor(currentHipsRigidbody).Length() > slow);
        findFloor();
        if (thrown && floor != before) (floor, floorBody) = (null, null);
    }

    /// <summary>Whoever stands on a car that drives is carried by it, and has no speed of his own.</summary>
    void keepSpeedOfFloor()
    {
        if (!isCarriedBySolver || !playerControllerManager || !playerControllerManager.isMovingInsideVehicle()) return;
        foreach (var limb in currentBodies)
            if (limb) limb.Velocity += floorBody.GetPointVelocity(limb.Position);
    }

    void goAlong(Vector3 way)
    {
        if (way == Vector3.Zero) return;
        if (cameraManager) cameraManager.Transform.Position += way;
        if (isCarriedBySolver) return;
        currentCharacterBody.Position += way;
        ragdolledHipPosition += way;
    }

    void findFloor()
    {
        const float above = 0.1f, standingHips = 1.2f;
        (floor, floorBody) = (null, null);
        lastHips = currentRootMotion.Position;
        var nearest = float.PositiveInfinity;
        var from = lastHips + Vector3.UnitY * above;
        foreach (var hit in Physics.RaycastAll(from, -Vector3.UnitY, above + standingHips, layer, hitTriggers: false))
        {
            if (hit.Distance >= nearest || applyDamage.isLimb(hit.Collider.SceneObject)) continue;
            nearest = hit.Distance;
            (floor, floorBody) = (hit.Collider.Transform, hit.Body);
        }
        if (floor) lastHipsOnFloor = floor.InverseTransformPoint(lastHips);
    }
}
