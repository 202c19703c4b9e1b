namespace Zelmar;

/// <summary>A player's way to the elements of the scene he is in.</summary>
public class elementsOnSceneSystem : Component
{
    public bool saveCurrentPlayerElementsOnSceneToSaveFile;
    public string mainElementsOnSceneManagerName = "Elements On Scene Manager";
    public elementOnSceneManager mainElementOnSceneManager;

    public void initializeValues()
    {
        if (!saveCurrentPlayerElementsOnSceneToSaveFile || mainElementOnSceneManager) return;
        ZLM_Utils.instantiateMainManagerOnSceneWithType(mainElementsOnSceneManagerName, typeof(elementOnSceneManager));
        mainElementOnSceneManager = SceneObject.FindComponent<elementOnSceneManager>();
    }
}
