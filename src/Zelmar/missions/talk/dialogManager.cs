/*
 * Collects a level's dialogContentSystems and looks them up by ID and scene number.
 * getAllDialogContentOnLevelAndAssignInfo first refills the list and then numbers its entries by
 * position. The building methods place templates and leave the result in lastObjectInstantiated,
 * where addDialogContentToCharacter picks it up.
 */
namespace Zelmar;

/// <summary>All that can be said in a level, by the numbers that saved games use.</summary>
public class dialogManager : Component
{
    public bool dialogSystemEnabled = true;
    public int dialogScene;
    public bool saveCurrentDialogContentToSaveFile = true;
    public List<dialogContentSystem> dialogContentSystemList = new();

    // ---- for builders

    public LayerMask layerToPlaceObjects;
    public SceneObject dialogContentObjectTemplate, externalDialogObjectTemplate;
    public SceneObject lastObjectInstantiated;

    /// <summary>
    /// Both numbers must match. Empty entries are skipped, the first match wins, and null means
    /// there is none.
    /// </summary>
    public dialogContentSystem getDialogContentSystem(int dialogContentID, int dialogContentScene) =>
        dialogContentSystemList.Find(content =>
            content && content.dialogContentID == dialogContentID && content.dialogContentScene == dialogContentScene);

    public void getAllDialogContentSystemOnLevel() => dialogContentSystemList = [.. SceneObject.FindComponents<dialogContentSystem>()];
    public void clearDialogContentList() => dialogContentSystemList.Clear();

    /// <summary>Saved games hang on these numbers.</summary>
    public void getAllDialogContentOnLevelAndAssignInfo()
    {
        getAllDialogContentSystemOnLevel();
        // The ID is the place in the search result, so adding or removing a component can shift
        // the IDs of others.
        for (var i = 0; i < dialogContentSystemList.Count; i++)
        {
            dialogContentSystemList[i].assignIDToDialog(i);
            dialogContentSystemList[i].assignDialogContentScene(dialogScene);
        }
    }

    // ---- building

    public void instantiateDialogContentSystem() => lastObjectInstantiated = objectiveManager.place(dialogContentObjectTemplate);
    public void instantiateExternalDialogSystem() => lastObjectInstantiated = objectiveManager.place(externalDialogObjectTemplate);
    public SceneObject getLastObjectInstantiated() => lastObjectInstantiated;

    public void addDialogContentToCharacter(Transform parent, SceneObject owner)
    {
        instantiateDialogContentSystem();
        if (!lastObjectInstantiated) return;
        lastObjectInstantiated.Transform.SetParent(parent);
        // Done after the parent is set, so a place taken from the owner's character is the final
        // one.
        lastObjectInstantiated.GetComponent<dialogContentSystem>().setDialogOwnerObject(owner);
    }
}
