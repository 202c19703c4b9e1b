namespace Zelmar;

/// <summary>Swaps places with the aimed character, vehicle or loose thing.</summary>
public class changeObjectsPositionPower : aimedPower
{
    static readonly Vector3 outOfTheWay = new(0, -10_000, 0);

    public LayerMask groundLayer;
    public Transform playerTransform;
    public Transform playerCameraTransform;
    public gravitySystem gravityManager;

    protected virtual bool isLoose(Body body) => true;

    public void activatePower()
    {
        if (!powerEnabled || !findAimed(out var hit) || hit.Collider.IsTrigger) return;
        showMuzzle();
        var target = applyDamage.getCharacterOrVehicle(hit.Collider.SceneObject);
        if (!target && hit.Collider.GetComponent<Body>() is Body body && isLoose(body)) target = body.SceneObject;
        if (!target) return;

        var (here, there, up) = (playerTransform.Position, target.Transform.Position, playerTransform.Up);
        var down = gravityManager ? -gravityManager.getCurrentNormal() : -up;
        // neither may be taken for the other's ground
        target.Transform.Position = playerTransform.Position = outOfTheWay;
        var forPlayer = Physics.Raycast(there, down, out var ground, layerMask: groundLayer, hitTriggers: false) ? ground.Point : there;
        var forTarget = Physics.Raycast(here + up, down, out ground, layerMask: groundLayer, hitTriggers: false) ? ground.Point + up : here;

        (target.Transform.Position, playerTransform.Position) = (forTarget, forPlayer);
        if (playerCameraTransform) playerCameraTransform.Position = forPlayer;
        if (playerTransform.GetComponent<playerController>() is var walker && walker) walker.fitIntoPlace();
    }
}
