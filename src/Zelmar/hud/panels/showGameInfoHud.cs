/*
 * Looks up HUD objects in two steps, by the name of a group and then by the name of an element in
 * it. getHudElementParent returns the group's parent and may create it from a prefab, while
 * getHudElement and getHudElements only read the lists of references and create nothing.
 */
namespace Zelmar;

/// <summary>A player's groups of HUD elements by name, for whoever has something to put on the screen.</summary>
public class showGameInfoHud : Component
{
    public enum elementType { Text, Slider, Panel }

    public class hudElementInfo
    {
        public string name;
        public SceneObject hudParent;
        /// <summary>The parent is made when it is first asked for.</summary>
        public bool spawnPanelPrefab;
        public SceneObject panelPrefabToSpawn;
        public bool setPanelMainParent;
        public Transform panelMainParent;
        public List<rectTransformInfo> rectTransformList = new();
    }

    public class rectTransformInfo
    {
        public string name;
        public RectTransform rectTransform;
        public elementType hudElementyType;
    }

    public List<hudElementInfo> hudElements = new();

    public SceneObject getHudElementParent(string parentName)
    {
        // The first group of that name counts here, whereas getHudElements searches all groups
        // that bear it.
        if (hudElements.Find(group => group.name == parentName) is not { } found) return null;
        // Once made, the parent is kept in the group, so later calls return the same object.
        if (found.spawnPanelPrefab && !found.hudParent && found.panelPrefabToSpawn) spawnPanel(found);
        return found.hudParent;
    }

    static void spawnPanel(hudElementInfo group)
    {
        group.hudParent = SceneObject.Instantiate(group.panelPrefabToSpawn);
        group.hudParent.Name = group.name;
        group.hudParent.SetActive(true);
        if (group.setPanelMainParent) group.hudParent.Transform.SetParent(group.panelMainParent);
    }

    /// <summary>
    /// Null when nothing matches.
    /// </summary>
    public SceneObject getHudElement(string parentName, string elementName) => getHudElements(parentName, [elementName]).FirstOrDefault();

    /// <summary>
    /// The result follows the order of the lists, not of elementNames, and leaves out what is
    /// missing: asking for three names of which one is unknown can give two objects, so don't pair
    /// them by index.
    /// </summary>
    public List<SceneObject> getHudElements(string parentName, List<string> elementNames) => hudElements
        .Where(group => group.name == parentName)
        .SelectMany(static group => group.rectTransformList)
        .Where(element => elementNames.Contains(element.name) && element.rectTransform)
        .Select(static element => element.rectTransform.SceneObject)
        .ToList();
}
