/*
 * Keeps the list of a scene's saved elements and hands out the IDs by which saves know them.
 * Whoever builds the scene numbers the placed elements from 0, and OnCreate remembers where that
 * count stood, so that isPlaced can tell them from those made in play. New elements are entered
 * when they announce themselves, or at the latest by checkForInstantiatedElementsOnSceneOnSave.
 * For placed elements that go, a note in temporalElementOnSceneInfoList holds their state.
 */
namespace Zelmar;

/// <summary>
/// Knows a scene's saved elements. Those that stand in it from the start have their numbers from the scene; what is made in play gets
/// the next one.
/// </summary>
public class elementOnSceneManager : Component
{
    /// <summary>The scene's place in the build list: saves tell scenes apart by it.</summary>
    public int elementsScene;
    public bool findDisabledElementsOnSceneGameObjects;

    public bool useElementsOnSceneData;
    public elementsOnSceneData mainElementsOnSceneData;

    // ---- elements that keep their own numbers
    public bool ignoreLoadStatsOnObjectIDList;
    public List<int> ignoreLoadStatsOnObjectIDListInfo = new();
    public bool ignoreLoadStatsOnObjectPrefabIDList;
    public List<int> ignoreLoadStatsOnObjectPrefabIDListInfo = new();

    /// <summary>The last ID given to something made in play.</summary>
    public int currentElementID;
    public List<elementOnScene> elementOnSceneList = new();
    public List<temporalElementOnSceneInfo> temporalElementOnSceneInfoList = new();

    /// <summary>
    /// With three placed elements the IDs are 0, 1 and 2 and the counter stands at 3, so this
    /// becomes 3. The first one made in play gets 4, and isPlaced(4) is false.
    /// </summary>
    int lastPlacedID;

    /// <summary>
    /// Has to run before anything is made in play, since addNewElementOnScene moves the counter on.
    /// </summary>
    protected override void OnCreate() => lastPlacedID = currentElementID;

    /// <summary>It belongs to the scene: its number means the same thing in every game.</summary>
    internal bool isPlaced(int elementID) => elementID <= lastPlacedID;

    // ---- made in play

    public void setNewInstantiatedElementOnSceneManagerIngame(elementOnScene element)
    {
        // The element must carry its template's number already: here its use is only switched on,
        // not looked up.
        element.setElementActiveState(true);
        element.setSaveElementEnabledState(true);
        element.setUseElementPrefabIDState(true);
        addNewElementOnScene(element);
    }

    /// <summary>It finds its template by its name.</summary>
    public void setNewInstantiatedElementOnSceneManagerIngameWithInfo(elementOnScene element)
    {
        element.setSaveElementEnabledState(true);
        element.setElementActiveState(true);
        // Without a match the element is still entered, but its template settings stay as they
        // were.
        setPrefabIDByName(element);
        addNewElementOnScene(element);
    }

    void setPrefabIDByName(elementOnScene element)
    {
        if (!useElementsOnSceneData || !mainElementsOnSceneData) return;
        var template = mainElementsOnSceneData.getElementScenePrefabIDByName(element.Name);
        // A negative answer means that no template has this name; the number set by hand is then
        // left alone.
        if (template < 0) return;
        element.setElementPrefabIDValue(template);
        element.setUseElementPrefabIDState(true);
    }

    public void addNewElementOnScene(elementOnScene element)
    {
        // Counts up first and gives a new ID on each call, even to an element already listed. Only
        // the entry in the list is guarded against doubles.
        element.setElementID(++currentElementID);
        element.setElementScene(elementsScene);
        if (!elementOnSceneList.Contains(element)) elementOnSceneList.Add(element);
    }

    public void removeElementFromSceneList(elementOnScene element) => elementOnSceneList.Remove(element);

    /// <summary>What became of an element of the scene, until the next save.</summary>
    public void setTemporalElementActiveState(int elementID, int elementScene, bool elementActiveState)
    {
        // Looked up now, while the element can still be found, because the note needs its
        // template's number. An element with template 2 in use is noted as true and 2; one
        // without, or not found, as false and -1.
        var element = getElementOnSceneInfo(elementID, elementScene);
        var template = element && element.useElementPrefabID ? element.elementPrefabID : -1;
        temporalElementOnSceneInfoList.Add(new()
        {
            elementScene = elementScene,
            elementID = elementID,
            elementActiveState = elementActiveState,
            useElementPrefabID = template >= 0,
            elementPrefabID = template,
        });
    }

    // ---- questions

    public elementOnScene getElementOnSceneInfo(int elementID, int elementScene)
    {
        // Only an empty list is filled by a search. Once one element is entered, others missing
        // from the list aren't found here.
        if (elementOnSceneList.Count == 0) getAllElementsOnSceneOnLevel();
        // Entries that are null or gone are passed over, and so are elements whose saving is off.
        // The result is null when none fits; scene and ID must both match.
        return elementOnSceneList.Find(element => element && element.saveElementEnabled && element.elementID == elementID &&
            element.elementScene == elementScene);
    }

    /// <summary>
    /// Each list counts only while its own switch is on, and being in one of them is enough to be
    /// left out.
    /// </summary>
    internal bool takesStats(elementOnScene element) => element.useStats &&
        !(ignoreLoadStatsOnObjectIDList && ignoreLoadStatsOnObjectIDListInfo.Contains(element.elementID)) &&
        !(ignoreLoadStatsOnObjectPrefabIDList && ignoreLoadStatsOnObjectPrefabIDListInfo.Contains(element.elementPrefabID));

    /// <summary>Before a save: what was made without a word is entered.</summary>
    public void checkForInstantiatedElementsOnSceneOnSave()
    {
        foreach (var element in findAll())
        {
            if (elementOnSceneList.Contains(element)) continue;
            // A placed element has its ID from the scene and must keep it. Others get a new ID
            // here, have their saving switched on and look for their template by name.
            if (element.objectOriginallyOnScene) elementOnSceneList.Add(element);
            else setNewInstantiatedElementOnSceneManagerIngameWithInfo(element);
        }
    }

    public void setStatsSearchingByInfo(int currentElementScene, int currentElementID, elementOnScene element)
    {
        var saves = SceneObject.FindComponent<saveElementsOnSceneInfo>();
        if (saves) saves.setStatsSearchingByInfo(currentElementScene, currentElementID, element);
    }

    // ---- for whoever builds a scene

    IEnumerable<elementOnScene> findAll() => findDisabledElementsOnSceneGameObjects
        ? ZLM_Utils.FindObjectsOfTypeAll<elementOnScene>()
        : SceneObject.FindComponents<elementOnScene>();

    /// <summary>
    /// Replaces the list but gives no numbers, so elements keep the IDs they have.
    /// </summary>
    public void getAllElementsOnSceneOnLevel() => elementOnSceneList = [.. findAll().Distinct()];
    public void getAllElementsOnSceneOnLevelByEditor() => getAllElementsOnSceneOnLevel();
    public void clearElementsOnSceneList() => elementOnSceneList.Clear();

    /// <summary>Numbers them all anew: saves of the scene know them no more.</summary>
    public void getAllElementsOnSceneOnLevelAndAssignInfoToAllElements()
    {
        getAllElementsOnSceneOnLevel();
        // Back to 0 before the loop, so that the IDs follow the order of the list and the counter
        // ends at their count.
        currentElementID = 0;
        foreach (var element in elementOnSceneList) number(element);
    }

    public void addSingleElementOnSceneToManager(elementOnScene element)
    {
        // A listed element keeps its number. A new one takes the counter's value, so earlier IDs
        // stay valid.
        if (elementOnSceneList.Contains(element)) return;
        number(element);
        elementOnSceneList.Add(element);
    }

    void number(elementOnScene element)
    {
        // Uses the counter before raising it, unlike addNewElementOnScene, so the first placed
        // element gets 0.
        element.setElementID(currentElementID++);
        element.setElementScene(elementsScene);
        // An object switched off in the scene counts as inactive from the start, and its inactive
        // events can run after a load.
        element.setElementActiveState(element.SceneObject.ActiveSelf);
        // Through this flag, an element that goes is noted in the temporal list instead of being
        // removed from the element list.
        element.setObjectOriginallyOnSceneState(true);
    }

    public void setEnableStateOnAllElementsOnScene(bool state)
    {
        foreach (var element in findAll()) element.setSaveElementEnabledState(state);
    }

    public void setIDOnElementsOnScenePrefabs()
    {
        if (!mainElementsOnSceneData) return;
        var next = 0;
        foreach (var entry in mainElementsOnSceneData.entries)
        {
            // The number is the entry's place, and an entry without a prefab uses one up too.
            // Moving entries therefore changes the numbers of those behind them, which elements
            // and saves refer to.
            entry.elementPrefabID = next++;
            var element = entry.elementPrefab ? entry.elementPrefab.GetComponentInChildren<elementOnScene>(includeInactive: true) : null;
            if (element) element.setElementPrefabIDValue(entry.elementPrefabID);
        }
    }

    public void setIDOnElementsOnScenePrefabsLocatedOnScene()
    {
        foreach (var element in findAll()) setPrefabIDByName(element);
    }

    /// <summary>
    /// Holds plain values and no reference to the element, so the note outlives the object it tells
    /// of.
    /// </summary>
    public class temporalElementOnSceneInfo
    {
        public int elementScene;
        public int elementID;
        public bool elementActiveState;
        public bool useElementPrefabID;
        public int elementPrefabID;
    }
}
