/*
 * Switches interface elements by name and searches the same list for names. Showing and hiding,
 * singly or all together, end in enableOrDisableUIElement, which needs the exact name, sets the
 * object and fires the matching event. The search is looser: it ignores case, accepts parts of
 * names and tags, and fills objectSearchResultList without switching anything.
 */
namespace Zelmar;

/// <summary>Elements of the interface that are shown and hidden by name.</summary>
public class ZLMUIManager : Component
{
    public class UIElementInfo
    {
        public string Name;
        public bool useMoreNameTagsToSearch;
        public List<string> moreNameTagsToSearchList = new();
        /// <summary>
        /// Follows the last request made through the manager, not the object itself, which other
        /// code may switch without changing this.
        /// </summary>
        public bool elementActive = true;
        public SceneObject UIGameObject;
        public EventList eventToEnableUIGameObject = new();
        public EventList envetToDisableUIGameObject = new();
    }

    public bool managerEnabled = true;
    public List<UIElementInfo> UIElementInfoList = new();

    public string objectSearcherName;
    public List<string> objectSearchResultList = new();
    public bool searchObjectsActive;

    public void enableUIElement(string objectName) => enableOrDisableUIElement(objectName, true);
    public void disableUIElement(string objectName) => enableOrDisableUIElement(objectName, false);

    public void enableOrDisableUIElement(string objectName, bool state)
    {
        // An unknown name or a disabled manager ends here without an event. A known one goes on
        // even if it already has the wanted state, so its event fires again.
        if (!managerEnabled || UIElementInfoList.Find(element => element.Name == objectName) is not { } found) return;
        found.elementActive = state;
        hudParts.show(found.UIGameObject, state);
        (state ? found.eventToEnableUIGameObject : found.envetToDisableUIGameObject).Invoke();
    }

    public void enableAllUIElement() => enableOrDisableAllUIElement(true);
    public void disableAllUIElement() => enableOrDisableAllUIElement(false);

    public void enableOrDisableAllUIElement(bool state)
    {
        // Goes by name, and Find stops at the first match, so an element needs a name of its own
        // to be reached.
        foreach (var element in UIElementInfoList) enableOrDisableUIElement(element.Name, state);
    }

    // ---- searching

    public void showObjectsBySearchName()
    {
        // An empty text is contained in every name and would list them all; instead the earlier
        // results stay as they are.
        if (string.IsNullOrEmpty(objectSearcherName)) return;
        searchObjectsActive = true;
        objectSearchResultList.Clear();
        // Keeps the order of the list. Searching "map" yields "Minimap", and also "Compass" if
        // that has the tag "Map" and its tags are switched on.
        objectSearchResultList.AddRange(UIElementInfoList.Where(isFound).Select(static element => element.Name).Distinct());
    }

    bool isFound(UIElementInfo element) => !string.IsNullOrEmpty(element.Name) &&
        (holdsSearch(element.Name) || element.useMoreNameTagsToSearch && element.moreNameTagsToSearchList.Exists(holdsSearch));

    bool holdsSearch(string text) => text.Contains(objectSearcherName, StringComparison.OrdinalIgnoreCase);

    public void clearObjectsSearcResultList()
    {
        objectSearchResultList.Clear();
        searchObjectsActive = false;
        objectSearcherName = "";
    }
}

/// <summary>A panel that a menu knows by name.</summary>
public class panelInfo
{
    public string Name;
    public SceneObject panelGameObject;
}
