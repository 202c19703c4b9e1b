namespace Zelmar;

/// <summary>Uses the aimed device, switch or pickup as if the character stood before it.</summary>
public class useDevicesAtDistancePower : aimedPower
{
    public List<string> tagToCheck = [];
    public usingDevicesSystem usingDevicesManager;
    public Collider playerCollider;
    public SceneObject currentDeviceToUse;

    public useDevicesAtDistancePower() => powerEnabled = false;

    public void activatePower()
    {
        if (!powerEnabled || !findAimed(out var hit) || !hit.Collider.IsTrigger) return;
        var aimed = hit.Collider.SceneObject;
        if (!tagToCheck.Contains(aimed.Tag)) return;
        currentDeviceToUse = aimed;

        var device = aimed.GetComponent<electronicDevice>();
        var pickup = pickupOf(aimed);
        if (device) device.checkTriggerInfo(playerCollider, isEnter: true);
        if (pickup) pickup.checkTriggerInfo(playerCollider);
        // once, or the second use would undo the first
        if (device || pickup || isSwitch(aimed)) useCurrentDevice();
    }

    protected virtual bool isSwitch(SceneObject device) => device.GetComponent<simpleSwitch>();

    static pickUpObject pickupOf(SceneObject reach)
    {
        var parent = reach.Transform.Parent;
        var isForTheBag = parent && (reach.GetComponent<inventoryObject>() || parent.GetComponent<inventoryObject>());
        return isForTheBag ? parent.GetComponent<pickUpObject>() : null;
    }

    void useCurrentDevice()
    {
        usingDevicesManager.objectToUse = currentDeviceToUse;
        usingDevicesManager.useDevice();
        usingDevicesManager.setObjectToRemoveAferStopUse(currentDeviceToUse);
    }
}
