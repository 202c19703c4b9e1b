namespace Zelmar;

/// <summary>How a throw and its preview find the point that is aimed at.</summary>
static class throwAids
{
    const float stepIntoThrower = 0.2f;

    /// <param name="rig">With one, a locked camera's own aim counts.</param>
    public static Ray aimingRay(Transform camera, playerCamera rig) =>
        rig && !rig.isCameraTypeFree() ? rig.getCameraRaycastDirection() : camera.sightLine();

    public static bool castPast(Collider thrower, Ray ray, float reach, LayerMask layers, out RaycastHit hit)
    {
        if (!Physics.Raycast(ray.Origin, ray.Direction, out hit, reach, layers, hitTriggers: false)) return false;
        return hit.Collider != thrower ||
            Physics.Raycast(hit.Point + ray.Direction * stepIntoThrower, ray.Direction, out hit, reach, layers, hitTriggers: false);
    }
}
