/*
 * Declares the calls by which devices are listed, looked up and used for a character, along with
 * the switch for the use button. The methods pass straight on to NotBuilt.Yet, and the two lookups
 * return the bool that it gives.
 */
namespace Zelmar;

/// <summary>Knows what the character can use from where it stands, and uses it.</summary>
public partial class usingDevicesSystem : Component
{
    public bool useMinDistanceToUseDevices;

    public void useDevice() => NotBuilt.Yet();
    public void useCurrentDevice(SceneObject currentObjectToUse) => NotBuilt.Yet();
    public void addDeviceToList(SceneObject deviceToAdd) => NotBuilt.Yet();
    public void removeDeviceFromList(SceneObject objectToRemove) => NotBuilt.Yet();
    public void clearDeviceList() => NotBuilt.Yet();
    public void updateClosestDeviceList() => NotBuilt.Yet();
    public bool existInDeviceList(SceneObject objectToCheck) => NotBuilt.Yet<bool>();
    public bool isCurrentDeviceToUseFound(SceneObject objectToCheck) => NotBuilt.Yet<bool>();
    public void setUseDeviceButtonEnabledState(bool state) => NotBuilt.Yet();

    public void inputActivateDevice() => NotBuilt.Yet();
}
