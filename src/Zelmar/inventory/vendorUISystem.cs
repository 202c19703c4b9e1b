/*
 * Keeps a reference to a scene object; both methods only call NotBuilt.Yet.
 */
namespace Zelmar;

public partial class vendorUISystem : Component
{
    public SceneObject currentInventoryBankObject;

    public void setCurrentInventoryBankSystem(SceneObject vendor) => NotBuilt.Yet();
    public void updateAllInventoryVendorUI() => NotBuilt.Yet();
}
