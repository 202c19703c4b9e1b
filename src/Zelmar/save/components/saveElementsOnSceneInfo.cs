/*
 * Records whether scene elements are active, where they are and what their stats say, and puts
 * that back on loading. For a save, getPersistanceList joins the manager's elements with its list
 * of changes, and merge fits the result into the stored records. For a load, takeLoaded filters
 * the records and loadInfoOnMainComponent applies them, with remake building from a prefab what
 * can't be found. The unfiltered records stay in temporalPersistancePlayerElementOnSceneInfo,
 * where setStatsSearchingByInfo looks up elements of other scenes.
 */
namespace Zelmar;

/// <summary>What became of the things in each scene that the player has been to.</summary>
public class saveElementsOnSceneInfo : saveGameInfo<persistanceElementsOnSceneBySaveSlotInfo, persistancePlayerElementOnSceneInfo>
{
    public elementsOnSceneSystem mainElementsOnSceneSystem;
    /// <summary>Of this scene and of the player himself, from the last load.</summary>
    public List<persistanceElementOnSceneInfo> persistanceInfoList = new();
    /// <summary>Of every scene.</summary>
    public persistancePlayerElementOnSceneInfo temporalPersistancePlayerElementOnSceneInfo;
    public bool showCurrentDebugInfo;

    /// <summary>
    /// Reads through mainElementsOnSceneSystem without a check, so getMainManager has to run and
    /// the system be tested before this is used.
    /// </summary>
    elementOnSceneManager manager => mainElementsOnSceneSystem.mainElementOnSceneManager;
    static int scene => Scenes.Current.BuildIndex;

    protected override saveReport report { get; } = new("Saving elements on scene", "Loading elements on scene",
        "Elements Loaded in Save Number ", "Number of elements on scene: ", "Number of Elements: ");

    protected override IEnumerable<string> describe(persistancePlayerElementOnSceneInfo player) =>
        player.elementOnSceneList.Where(static element => element.elementScene == scene).Select(static element =>
            $"Element Scene {element.elementScene}\nElement ID {element.elementID}\nElement Active State {element.elementActiveState}\n" +
            $"Element Save Position Values {element.savePositionValues}\n" +
            $"Element Position X-Y-Z {element.positionX} {element.positionY} {element.positionZ}\n" +
            $"Element Save Rotation Values {element.saveRotationValues}\n" +
            $"Element Rotation X-Y-Z {element.rotationX} {element.rotationY} {element.rotationZ}\n" +
            $"Element Prefab ID {element.elementPrefabID}");

    public void getMainManager()
    {
        if (!mainElementsOnSceneSystem) mainElementsOnSceneSystem = SceneObject.FindComponent<elementsOnSceneSystem>();
    }

    // ---- saving

    protected override bool canSave()
    {
        getMainManager();
        return mainElementsOnSceneSystem && mainElementsOnSceneSystem.saveCurrentPlayerElementsOnSceneToSaveFile && manager;
    }

    public override persistancePlayerElementOnSceneInfo getPersistanceList(int playerID, bool showDebugInfo)
    {
        // Comes first, so that any change it makes to the manager's lists is in this save.
        manager.checkForInstantiatedElementsOnSceneOnSave();
        var records = manager.elementOnSceneList.Where(static element => element && element.saveElementEnabled).Select(recordOf).ToList();
        // The manager's noted changes win over what an element says of itself: one recorded as
        // active, with a change that says inactive, is saved as inactive.
        foreach (var change in manager.temporalElementOnSceneInfoList)
        {
            var record = records.Find(record => record.elementID == change.elementID && record.elementScene == change.elementScene);
            // No element gave a record for this change, so one is made from what the change knows:
            // identity, prefab and active state, but no place, angles or stats.
            if (record is null)
            {
                records.Add(record = new()
                {
                    elementScene = change.elementScene,
                    elementID = change.elementID,
                    useElementPrefabID = change.useElementPrefabID,
                    elementPrefabID = change.elementPrefabID,
                });
            }
            record.elementActiveState = change.elementActiveState;
        }
        return new() { playerID = playerID, elementOnSceneList = records };
    }

    /// <summary>
    /// Place and angles are written whatever savePositionValues and saveRotationValues say; those
    /// flags are asked on loading.
    /// </summary>
    static persistanceElementOnSceneInfo recordOf(elementOnScene element)
    {
        var (amounts, flags) = element.tellStats();
        var (place, angles) = (element.getElementPosition(), element.getElementRotation());
        return new()
        {
            elementScene = element.elementScene,
            elementID = element.elementID,
            elementActiveState = element.elementActiveState,
            savePositionValues = element.savePositionValues,
            positionX = place.X,
            positionY = place.Y,
            positionZ = place.Z,
            saveRotationValues = element.saveRotationValues,
            rotationX = angles.X,
            rotationY = angles.Y,
            rotationZ = angles.Z,
            elementPrefabID = element.elementPrefabID,
            useElementPrefabID = element.useElementPrefabID,
            useStats = element.useStats,
            floatValueStatList = amounts,
            boolValueStatList = flags,
        };
    }

    /// <summary>Records of other scenes stay. So do those of this scene's own elements that aren't there to tell of themselves.</summary>
    protected override persistancePlayerElementOnSceneInfo merge(persistancePlayerElementOnSceneInfo stored,
        persistancePlayerElementOnSceneInfo captured)
    {
        var current = captured.elementOnSceneList;
        // An old record goes if a captured one has the same ID and scene, or if it is of this
        // scene and its ID isn't placed. In scene 2, an uncaptured record 5 stays while
        // isPlaced(5) is true. Where that is false it goes, or remake could bring the element back
        // on a later load although it no longer exists.
        stored.elementOnSceneList.RemoveAll(old => old.elementScene == scene && !manager.isPlaced(old.elementID) ||
            getElementOnSceneIndex(current, old.elementID, old.elementScene) >= 0);
        stored.elementOnSceneList.AddRange(current);
        return stored;
    }

    // ---- loading

    protected override bool canLoad()
    {
        getMainManager();
        if (!mainElementsOnSceneSystem) return false;
        if (mainElementsOnSceneSystem.saveCurrentPlayerElementsOnSceneToSaveFile) return true;
        // The answer is false, so the set-up with which loadInfoOnMainComponent would begin is
        // done here instead.
        mainElementsOnSceneSystem.initializeValues();
        return false;
    }

    protected override void takeLoaded(persistancePlayerElementOnSceneInfo player)
    {
        temporalPersistancePlayerElementOnSceneInfo = player;
        // Without a stored player the list is empty, and loading then changes no element.
        persistanceInfoList = player is null ? new() : player.elementOnSceneList.FindAll(static element =>
            element.elementScene == scene || element.elementScene == elementOnScene.everyScene);
    }

    protected override void loadInfoOnMainComponent()
    {
        mainElementsOnSceneSystem.initializeValues();
        if (!manager) return;
        // all elements are looked up first: one that is made anew gets a number that another may have had
        var elements = persistanceInfoList.ConvertAll(record => manager.getElementOnSceneInfo(record.elementID, record.elementScene));
        foreach (var (record, found) in persistanceInfoList.Zip(elements))
        {
            var element = found ? found : remake(record);
            // The element is null when remake gave up; one whose saving is off keeps the state it
            // has in the scene.
            if (!element || !element.saveElementEnabled) continue;
            // The element's own flags decide here, not the record's. Those of the record count
            // only where remake has to add the component itself.
            if (element.savePositionValues) element.setNewPositionValues(new(record.positionX, record.positionY, record.positionZ));
            if (element.saveRotationValues) element.setNewRotationValues(new(record.rotationX, record.rotationY, record.rotationZ));
            // The state is set before checkStateOnLoad, so that the check finds the loaded value.
            // Stats come last, and only for elements recorded as active.
            element.setElementActiveState(record.elementActiveState);
            element.checkStateOnLoad();
            if (record.elementActiveState) giveStats(element, record);
        }
    }

    /// <summary>
    /// Makes a lost element again, but only if it was recorded as active and with a prefab ID; one
    /// recorded as inactive stays gone. Null tells the caller to pass the record over.
    /// </summary>
    elementOnScene remake(persistanceElementOnSceneInfo record)
    {
        if (!manager.useElementsOnSceneData || !manager.mainElementsOnSceneData || !record.useElementPrefabID || !record.elementActiveState)
        {
            if (showCurrentDebugInfo) Log.Write("Element On Scene Not Found");
            return null;
        }
        var template = manager.mainElementsOnSceneData.getElementScenePrefabById(record.elementPrefabID);
        if (!template)
        {
            Log.Warning($"INSTANTIATING ERROR ON ELEMENT ON SCENE FROM PREFAB ID{record.elementPrefabID}");
            return null;
        }
        var copy = SceneObject.Instantiate(template);
        copy.Name = template.Name;
        var element = copy.GetComponentInChildren<elementOnScene>();
        if (!element)
        {
            // the template has no such component: the lost object got one only when it was made
            element = copy.AddComponent<elementOnScene>();
            (element.savePositionValues, element.saveRotationValues) = (record.savePositionValues, record.saveRotationValues);
        }
        // Without this the caller's test of saveElementEnabled could skip the copy, and
        // getPersistanceList would leave it out of the next save.
        element.setSaveElementEnabledState(true);
        // The copy is entered as a new element and isn't given record.elementID, so from here on
        // go by element.elementID.
        manager.setNewInstantiatedElementOnSceneManagerIngameWithInfo(element);
        if (showCurrentDebugInfo) Log.Write($"INSTANTIATING ELEMENT ON SCENE FROM PREFAB {copy.Name} {element.elementID}");
        return element;
    }

    /// <summary>
    /// Needs both useStats in the record and the manager's takesStats for the element; otherwise
    /// the element keeps the values it has.
    /// </summary>
    void giveStats(elementOnScene element, persistanceElementOnSceneInfo record)
    {
        // in an older save the element may have no numbers
        if (record.useStats && manager.takesStats(element)) element.takeStats(record.floatValueStatList, record.boolValueStatList);
    }

    /// <summary>The place of one element's record, -1 without one.</summary>
    public int getElementOnSceneIndex(List<persistanceElementOnSceneInfo> elements, int elementID, int elementScene) =>
        elements.FindIndex(element => element.elementID == elementID && element.elementScene == elementScene);

    /// <summary>For an object that stands in for one of an earlier scene.</summary>
    public void setStatsSearchingByInfo(int currentElementScene, int currentElementID, elementOnScene element)
    {
        // Searches the records of every scene, as persistanceInfoList has none of an earlier one.
        // Before a load, or without a match, the element stays unchanged.
        if (temporalPersistancePlayerElementOnSceneInfo?.elementOnSceneList is not { } elements || !manager) return;
        if (element.showDebugPrint) Log.Write($"searching stats on {currentElementScene} {currentElementID} {element.Name}");
        var index = getElementOnSceneIndex(elements, currentElementID, currentElementScene);
        if (index >= 0) giveStats(element, elements[index]);
    }

    public override void initializeValuesOnComponent()
    {
        getMainManager();
        if (mainElementsOnSceneSystem) mainElementsOnSceneSystem.initializeValues();
    }
}
