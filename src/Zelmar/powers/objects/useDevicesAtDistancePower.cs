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

        if (aimed.GetComponent<electronicDevice>() is var device && device)
        {
            device.checkTriggerInfo(playerCollider, isEnter: true);
            useCurrentDevice();
        }
        if (aimed.GetComponent<simpleSwitch>()) useCurrentDevice();

        var parent = aimed.Transform.Parent;
        if (aimed.GetComponent<inventoryObject>() && parent && parent.GetComponent<pickUpObject>() is var pickup && pickup)
        {
            pickup.checkTriggerInfo(playerCollider);
            useCurrentDevice();
        }
    }

    void useCurrentDevice()
    {
        usingDevicesManager.objectToUse = currentDeviceToUse;
        usingDevicesManager.useDevice();
        usingDevicesManager.setObjectToRemoveAferStopUse(currentDeviceToUse);
    }
}
