namespace Game.Content;

/// <summary>What a character carries, and what lies about to be picked up.</summary>
public sealed class InventoryFeature : Feature
{
    public override void AddManagers(SceneManagers managers) =>
        Catalog.All.Fill(managers.Add<inventoryListManager>("Main Inventory Manager"));
}
