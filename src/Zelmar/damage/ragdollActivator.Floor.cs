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

    /// <summary>
    /// A floor that the solver moves, such as a car, takes the limbs along by friction. One that is moved by hand has no speed for the
    /// solver.
    /// </summary>
    bool isCarriedBySolver => currentState == ragdollState.ragdolled && floorBody && !floorBody.IsKinematic;

    /// <summary>How fast a limb moves against what the body lies on.</summary>
    public Vector3 speedOnFloor(Body limb) => limb.Velocity - (floorBody ? floorBody.GetPointVelocity(limb.Position) : Vector3.Zero);

    /// <summary>
    /// Moves the body along with the floor that it lies on. A body that is thrown across a moving floor isn't caught by it.
    /// </summary>
    void keepPlaceOnFloor()
    {
        const float slow = 2;
        if (floor && !ragdollExternalParent) goAlong(floor.TransformPoint(lastHipsOnFloor) - lastHips);
        var (before, thrown) = (floor, currentHipsRigidbody && speedOnFloor(currentHipsRigidbody).Length() > slow);
        findFloor();
        if (thrown && floor != before) (floor, floorBody) = (null, null);
    }

    /// <summary>
    /// Called when the character falls. On a car he has no speed of his own, since it carries him: the limbs get the car's.
    /// </summary>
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
