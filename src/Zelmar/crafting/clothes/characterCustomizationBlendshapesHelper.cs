/*
 * Holds copies of a character's shape weights and accessory names, taken from the customization
 * manager by storeBlendshapesCustomization and put back by setBlendshapeList. Both find the
 * manager first and do nothing without one. A second, independent component gathers the transforms
 * below a list of roots.
 */
namespace Zelmar;

/// <summary>A character's shape and accessories between the game and its save files.</summary>
public class characterCustomizationBlendshapesHelper : Component
{
    public SceneObject playerGameObject;
    public characterCustomizationManager mainCharacterCustomizationManager;
    public List<temporalBlendshapeInfo> temporalBlendshapeInfoList = new();
    public List<string> temporalCurrentAccessoriesList = new();
    public bool componentLocated;

    public void checkMainCHaracterCustomizatationManager()
    {
        if (componentLocated) return;
        if (!mainCharacterCustomizationManager && playerGameObject)
            mainCharacterCustomizationManager = playerGameObject.GetComponentInChildren<characterCustomizationManager>();
        // Stays false when nothing was found, so the next call searches again; once true, the
        // search is skipped.
        componentLocated = mainCharacterCustomizationManager;
    }

    public void storeBlendshapesCustomization()
    {
        checkMainCHaracterCustomizatationManager();
        if (!componentLocated) return;
        // Copied, because the manager clears and refills one list of its own at each call, which
        // would change what is stored here.
        temporalBlendshapeInfoList = [.. mainCharacterCustomizationManager.getTemporalBlendshapeInfoList()];
        temporalCurrentAccessoriesList = [.. mainCharacterCustomizationManager.currentAccessoriesList];
    }

    public void setBlendshapeList()
    {
        checkMainCHaracterCustomizatationManager();
        if (!componentLocated) return;
        mainCharacterCustomizationManager.setBlendshapeList(temporalBlendshapeInfoList);
        // Replaces the accessories as a whole: those not in the list come off, while worn pieces
        // stay.
        mainCharacterCustomizationManager.setCurrentAccessoriesList(temporalCurrentAccessoriesList);
    }
}

/// <summary>Collects objects with all that hangs below them, for tools that must leave them alone.</summary>
public class QVAIgnoreTransformAndChilds : Component
{
    public List<Transform> childsToIgnore = new();
    public List<Transform> objectsToIgnoreChildren = new();
    public int numberOfChilds;

    public void setChildrenList()
    {
        // Empty roots are skipped. Nothing removes duplicates, so a transform under two listed
        // roots is counted twice.
        objectsToIgnoreChildren = [.. childsToIgnore.Where(static root => root)
            .SelectMany(static root => root.SceneObject.GetComponentsInChildren<Transform>(includeInactive: true))];
        numberOfChilds = objectsToIgnoreChildren.Count;
    }

    public void removeChildList()
    {
        // Empties the very list that getChildrenList hands out, so whoever holds it sees it empty
        // too.
        objectsToIgnoreChildren.Clear();
        numberOfChilds = 0;
    }

    public List<Transform> getChildrenList() => objectsToIgnoreChildren;
}
