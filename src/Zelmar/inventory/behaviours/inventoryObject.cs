namespace Zelmar;

/// <summary>On a pickup: the record of the thing, how it is shown in a menu, and the way to its behaviour.</summary>
public class inventoryObject : Component
{
    public inventoryInfo inventoryObjectInfo = new();
    public objectOnInventory mainObjectOnInventory;
    /// <summary>It was in somebody's bag, or meant for it: whatever has become of the scene, it lies where it was left.</summary>
    public bool wasOwned;

    /// <summary>Degrees of view: the narrowest, the widest and the first.</summary>
    public bool useZoomRange = true;
    public float maxZoom = 30;
    public float minZoom = 100;
    public float initialZoom = 46;
    public Vector3 meshPositionOffset;
    public Vector3 meshRotationOffset;

    protected override void OnStart() => inventoryObjectInfo.InitializeAudioElements();

    public void useObjectOnNewBehavior(SceneObject character, int amountToUse)
    {
        if (mainObjectOnInventory) mainObjectOnInventory.activateUseObjectActionOnInventory(character, amountToUse);
    }

    public void combineObjectsOnNewBehavior(SceneObject character, inventoryInfo inventoryInfoToUse)
    {
        if (mainObjectOnInventory) mainObjectOnInventory.activateCombineObjectActionOnInventory(character, inventoryInfoToUse);
    }

    public void carryPhysicalObjectFromInventory(SceneObject character)
    {
        if (mainObjectOnInventory) mainObjectOnInventory.carryPhysicalObjectFromInventory(character);
    }

    public void eventOnPickObjectNewBehaviour(SceneObject character)
    {
        if (mainObjectOnInventory) mainObjectOnInventory.eventOnPickObject(character);
    }

    public void eventOnDropObjectNewBehaviour(SceneObject character)
    {
        if (mainObjectOnInventory) mainObjectOnInventory.eventOnDropObject(character);
    }

    public bool setObjectEquippedStateOnInventoryOnNewBehavior(SceneObject character, bool state) =>
        mainObjectOnInventory && mainObjectOnInventory.setObjectEquippedStateOnInventory(character, state);
}
