namespace Zelmar;

/// <summary>The templates of saved elements by number, so that what was made in play can be made again.</summary>
public class elementsOnSceneData : DataAsset
{
    public List<elementsOnSceneInfo> elementsOnSceneInfoList = new();

    internal IEnumerable<elementOnSceneInfo> entries =>
        elementsOnSceneInfoList.SelectMany(static category => category.elementOnSceneInfoList);

    /// <summary>A copy may have more in its name than its template. -1 for a stranger.</summary>
    public int getElementScenePrefabIDByName(string elementName) =>
        entries.FirstOrDefault(entry => entry.elementPrefab && elementName.Contains(entry.elementPrefab.Name))?.elementPrefabID ?? -1;

    public SceneObject getElementScenePrefabById(int elementPrefabID) =>
        elementPrefabID < 0 ? null : entries.FirstOrDefault(entry => entry.elementPrefabID == elementPrefabID)?.elementPrefab;
}

public class elementsOnSceneInfo
{
    public string elementOnSceneCategoryName;
    public List<elementOnSceneInfo> elementOnSceneInfoList = new();
}

public class elementOnSceneInfo
{
    public int elementPrefabID;
    public SceneObject elementPrefab;
}
