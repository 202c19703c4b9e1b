/*
 * Keeps the bank object in a public field; both methods pass straight to NotBuilt.Yet.
 */
namespace Zelmar;

public partial class inventoryBankUISystem : Component
{
    public SceneObject currentInventoryBankObject;

    public void setCurrentInventoryBankSystem(SceneObject bank) => NotBuilt.Yet();
    public void openOrCloseInventoryBankMenu(bool state) => NotBuilt.Yet();
}
