/*
 * Shoots a ray from the camera and uses the normal of the surface it hits as the new up direction.
 * Both uses go through fireAtSurface and do nothing when it fails; the first changes only the
 * world's gravity, the secondary whatever its switches allow.
 */
namespace Zelmar;

/// <summary>A power that makes the surface aimed at the floor of the whole world.</summary>
public class changeGlobalGravityPower : Component
{
    /// <summary>
    /// Negative because a normal points away from its surface: a floor's (0, 1, 0) gives (0, -9.8,
    /// 0), and a wall's (1, 0, 0) gives (-9.8, 0, 0).
    /// </summary>
    const float worldGravity = -9.8f;

    public bool powerEnabled = true;
    public LayerMask layer;

    // ---- what the secondary use changes
    public bool changeGlobalGravityOnSecondaryPowerActive;
    public bool changeGravityOnCharacter;
    public bool changeGravityOnVehicles;
    public bool pushNPCS;
    public string messageNameToSend = "pushCharacter";
    public List<string> ignoreTagList = new();

    public otherPowers powersManager;
    public gravitySystem gravityManager;
    public Transform mainCameraTransform;

    public void activatePower()
    {
        if (fireAtSurface(out var normal)) Physics.Gravity = normal * worldGravity;
    }

    public void activateSecondaryPower()
    {
        if (!fireAtSurface(out var normal)) return;
        if (changeGlobalGravityOnSecondaryPowerActive) Physics.Gravity = normal * worldGravity;
        if (changeGravityOnCharacter && gravityManager) gravityManager.changeGravityDirectionDirectly(normal, preserveVelocity: true);

        if (changeGravityOnVehicles)
        {
            foreach (var vehicle in SceneObject.FindComponents<vehicleGravityControl>()) vehicle.rotateVehicleToLandSurface(normal);
        }

        if (!pushNPCS) return;
        // Characters whose tag is on the ignore list are left out; the others receive the normal
        // as the message's argument.
        foreach (var character in SceneObject.FindComponents<playerController>())
            if (!ignoreTagList.Contains(character.SceneObject.Tag)) character.SceneObject.SendMessage(messageNameToSend, normal);
    }

    bool fireAtSurface(out Vector3 normal)
    {
        normal = default;
        if (!powerEnabled || !mainCameraTransform) return false;
        if (!Physics.Raycast(mainCameraTransform.Position, mainCameraTransform.Forward, out var hit, layerMask: layer)) return false;
        // Triggers and anything with a body are refused, since a floor has to stay where it is.
        // The particles come after this test, so a failed shot shows none.
        if (hit.Collider.IsTrigger || hit.Body) return false;

        if (powersManager) powersManager.createShootParticles();
        normal = hit.Normal;
        return true;
    }
}
