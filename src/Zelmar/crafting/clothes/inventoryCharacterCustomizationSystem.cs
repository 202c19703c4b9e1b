/*
 * A change starts in equipObject or unequipObject, where dress first has the aspect menu or the
 * manager alter the model. Only if that succeeds do remember or forget keep the books: the list of
 * pieces, their durability at the same index, and the piece for each category. These also bring or
 * take back gifts and check for a full set. At the start begin puts on the first outfit, and
 * dropping goes through the inventory or, without one, through the catalog. Pieces must enter and
 * leave by remember and forget, or lists and gifts fall out of step.
 */
namespace Zelmar;

/// <summary>
/// What a character wears, and what that does for him. Each piece belongs to a region of the body, where only one is worn. Here: putting
/// on, taking off and dropping.
/// </summary>
public partial class inventoryCharacterCustomizationSystem : Component
{
    public class initialArmorClothInfo
    {
        public string Name = "";
        public List<string> initialArmorClothPieceList = new();
    }

    public bool characterCustomizationEnabled = true;
    /// <summary>Pieces are things of the inventory, which keeps their wear and takes them back. An AI does without.</summary>
    public bool useInventoryManager = true;
    public bool showDebugPrint;

    // ---- what he wears at first: a named list of pieces, or a whole look

    public bool setInitialArmorClothPieceList;
    public string initialArmorClothPieceListName = "";
    public List<initialArmorClothInfo> initialArmorClothInfoList = new();
    /// <summary>
    /// Counts only together with setInitialArmorClothPieceList, and then takes the place of the
    /// named list.
    /// </summary>
    public bool useCharacterAspectCustomizationTemplate;
    public characterAspectCustomizationTemplate initialCharacterAspectCustomizationTemplate;
    public bool useRandomCharacterAspectCustomizationTemplate;
    public List<characterAspectCustomizationTemplate> characterAspectCustomizationTemplateList = new();

    // ---- what somebody else tears off him

    public bool dropArmorClothPiecesExternallyEnabled = true;
    /// <summary>Off: the piece is gone.</summary>
    public bool instantiatePiecesDroppedExternallyEnabled = true;
    public bool addForceToDroppedObject;
    public ForceMode forceModeForDroppedObject;
    public float forceAmountToDroppedObject;

    /// <summary>That of this object, when none is given.</summary>
    public playerComponentsManager mainPlayerComponentsManager;
    public characterCustomizationManager mainCharacterCustomizationManager;
    public characterAspectCustomizationUISystem mainCharacterAspectCustomizationUISystem;

    // ---- state

    /// <summary>In the order in which they were put on.</summary>
    public List<string> currentPiecesList = new();
    /// <summary>In the same order; -1 for what does not wear.</summary>
    public List<float> currentPiecesDurabilityList = new();
    /// <summary>
    /// From category to the piece worn there.
    /// </summary>
    public readonly Dictionary<string, string> currentPiecesDictionaryList = new();

    playerComponentsManager hub => mainPlayerComponentsManager ? mainPlayerComponentsManager
        : mainPlayerComponentsManager = GetComponent<playerComponentsManager>();
    /// <summary>
    /// Null also when useInventoryManager is off, so one test covers both cases and leads to the
    /// ways that need no bag.
    /// </summary>
    inventoryManager inventory => useInventoryManager && hub ? hub.mainInventoryManager : null;
    characterCustomizationManager manager => mainCharacterCustomizationManager;
    characterAspectCustomizationUISystem aspectMenu => mainCharacterAspectCustomizationUISystem;

    /// <summary>The menu may have to be made first.</summary>
    void locateManager()
    {
        if (!mainCharacterCustomizationManager)
            mainCharacterCustomizationManager = GetComponentInChildren<characterCustomizationManager>();
        // The panel is looked for until it is found once, and only for a character with an
        // inventory and a pause manager.
        if (!useInventoryManager || aspectMenu || !hub || !hub.mainPauseManager) return;
        hub.mainPauseManager.checkcreateIngameMenuPanel(characterCustomizationMenuName);
        var panel = hub.mainPauseManager.getIngameMenuPanelByName(characterCustomizationMenuName);
        // A panel of another type leaves the aspect menu unset, and dress then falls back on the
        // manager.
        if (panel is not characterAspectCustomizationUISystem found || !found) return;
        mainCharacterAspectCustomizationUISystem = found;
        ZLM_Utils.updateCanvasValuesByPlayer(hub.SceneObject, null, found.SceneObject);
    }

    // ---- at the start

    protected override void OnStart()
    {
        if (!characterCustomizationEnabled || !hub) return;
        locateManager();
        if (setInitialArmorClothPieceList || keepAllCharacterMeshesDisabledActive) StartRoutine(begin());
    }

    IEnumerator begin()
    {
        yield return Wait.Seconds(0.01f);
        if (setInitialArmorClothPieceList) putOnInitialOutfit();
        // After the outfit, so that its pieces are already on when the meshes are hidden.
        if (keepAllCharacterMeshesDisabledActive && hub.mainPlayerController.firstPersonActive) checkCameraViewToFirstOrThirdPerson(true);
    }

    /// <summary>A saved character wears what it wore, and of the first outfit only what is no thing of its bag.</summary>
    void putOnInitialOutfit()
    {
        if (!manager) return;
        // Set only while a saved game is loaded. Otherwise it is null, wasSaved is false, and the
        // whole list is put on.
        var savedBag = inventory && inventory.isLoadingGame ? inventory : null;
        if (!useCharacterAspectCustomizationTemplate)
        {
            var outfit = initialArmorClothInfoList.Find(outfit => outfit.Name == initialArmorClothPieceListName);
            foreach (var piece in outfit?.initialArmorClothPieceList ?? [])
            {
                var category = manager.getArmorClothCategoryByName(piece);
                // A loaded character whose feet already hold iron boots does not get the outfit's
                // leather ones. Nor is a piece put on that the bag itself already knows, though it
                // may not be worn.
                var wasSaved = savedBag && (currentPiecesDictionaryList.ContainsKey(category) || savedBag.slotInUse(piece) != null ||
                    savedBag.isInNewBag(piece));
                // An empty category means that the manager has no region for the piece.
                if (category != "" && !wasSaved) equipObject(piece, category);
            }
            return;
        }

        // Anything already worn after loading outweighs the whole look.
        if (savedBag && currentPiecesList.Count > 0) return;
        // Works on a copy, since unequipObject shortens the list.
        foreach (var piece in currentPiecesList.ToArray()) unequipObject(piece, manager.getArmorClothCategoryByName(piece));
        manager.setCustomizationFromTemplate(useRandomCharacterAspectCustomizationTemplate
            ? Chance.Pick(characterAspectCustomizationTemplateList) : initialCharacterAspectCustomizationTemplate, isFullSet: true);
        // The template dresses the model without equipObject, so the pieces are booked here to
        // bring their gifts. A full set is found once its last piece is in.
        foreach (var piece in manager.currentPiecesList) remember(piece, manager.getArmorClothCategoryByName(piece));
    }

    // ---- putting on and taking off

    /// <summary>What was worn there comes off, in the inventory too.</summary>
    public bool equipObject(string objectName, string categoryName)
    {
        locateManager();
        // Read before remember overwrites the entry.
        var replaced = currentPiecesDictionaryList.GetValueOrDefault(categoryName);
        // If the model refuses, the old piece stays on and the books are untouched.
        if (!dress(true, objectName, categoryName)) return false;
        // The same piece again is a success, without a second round of gifts.
        if (replaced == objectName) return true;
        // The old piece goes before the new is booked, so a gift that multiplies a stat is
        // reckoned without the old one's share.
        if (replaced != null) giveUp(replaced);
        remember(objectName, categoryName);
        return true;
    }

    /// <summary>
    /// Does not write the wear back to the inventory. The value here is lost with the piece, so who
    /// needs it calls updateDurabilityAmountStateOnObjectByName first.
    /// </summary>
    public bool unequipObject(string objectName, string categoryName)
    {
        locateManager();
        if (!dress(false, objectName, categoryName)) return false;
        forget(objectName);
        return true;
    }

    /// <summary>
    /// One of the two does the work, the aspect menu by preference. With neither the result is
    /// false, and nothing can be put on or taken off.
    /// </summary>
    bool dress(bool state, string piece, string category)
    {
        if (aspectMenu) return aspectMenu.equipOrUnequipObject(state, piece, category);
        return manager && manager.setObjectState(state, piece, disableOtherObjects: true, category, equippingObject: true);
    }

    void remember(string piece, string category)
    {
        // Keeps a piece from being booked twice, and so its gifts from being added twice.
        if (currentPiecesList.Contains(piece)) return;
        Log.WriteIf(showDebugPrint, $"put on {piece}");
        currentPiecesList.Add(piece);
        // Added together with the name, as both lists share their index. Without an inventory the
        // value is -1, and the piece does not wear.
        currentPiecesDurabilityList.Add(inventory ? inventory.getDurabilityValueOnObjectByName(piece) : -1);
        currentPiecesDictionaryList[category] = piece;
        var template = mainArmorClothPieceTemplateData
            ? mainArmorClothPieceTemplateData.armorClothPieceTemplateList.Find(template => template.Name == piece) : null;
        // Before the set's gifts, so these build on the piece's. A stat of 100 raised by 10 and
        // then given a set factor of 1.5 gains a further 55.
        if (template) bring(new(piece, isFullSet: false), template.armorClothStatsInfoList);
        checkFullSet();
    }

    void forget(string piece)
    {
        var index = currentPiecesList.IndexOf(piece);
        // Makes a second call for the same piece harmless.
        if (index < 0) return;
        Log.WriteIf(showDebugPrint, $"took off {piece}");
        currentPiecesList.RemoveAt(index);
        currentPiecesDurabilityList.RemoveAt(index);
        // The category is not passed in, so the entry is found by its piece. The dictionary allows
        // removal during this loop; adding an entry would make it throw.
        foreach (var (category, worn) in currentPiecesDictionaryList)
            if (worn == piece) currentPiecesDictionaryList.Remove(category);
        takeBack(new(piece, isFullSet: false));
        // Only now is the list without the piece, so a set that needed it counts as broken and
        // loses its gifts.
        checkFullSet();
    }

    /// <summary>Another piece has taken its place.</summary>
    void giveUp(string piece)
    {
        // Must come before forget, after which the piece has no index and its wear could no longer
        // be read.
        updateDurabilityAmountStateOnObjectByName(piece);
        forget(piece);
        // The piece is already off the books, so a forget that comes back for it finds nothing to
        // do.
        if (inventory) inventory.unEquipObjectByName(piece);
    }

    // ---- losing a piece

    public void dropArmorClothPieceByCategoryName(string categoryName) =>
        dropArmorClothPieceByName(currentPiecesDictionaryList.GetValueOrDefault(categoryName));

    public void dropArmorClothPieceByName(string objectName)
    {
        // A category where nothing is worn arrives here as null.
        if (!dropArmorClothPiecesExternallyEnabled || string.IsNullOrEmpty(objectName) || !currentPiecesList.Contains(objectName)) return;
        if (!inventory)
        {
            dropFromCatalog(objectName);
            return;
        }
        // The inventory learns the latest wear before it lets go of the piece.
        updateDurabilityAmountStateOnObjectByName(objectName);
        inventory.dropEquipByName(objectName, 1, instantiatePiecesDroppedExternallyEnabled, dropOnlyObjectMesh: false);
        // Asked for at once, before another drop can take its place as the last.
        if (instantiatePiecesDroppedExternallyEnabled) push(inventory.getLastObjectDropped());
    }

    void dropFromCatalog(string objectName)
    {
        var catalog = SceneObject.FindComponent<inventoryListManager>();
        var template = catalog ? catalog.getInventoryPrefabByName(objectName) : null;
        if (!template)
        {
            // Without a prefab the piece stays on.
            Log.Warning($"WARNING: the object called {objectName} wasn't found");
            return;
        }
        // The prefab's pickup names the category that unequipObject needs; without one the piece
        // stays on.
        if (template.GetComponent<armorClothPickup>() is not armorClothPickup pickup) return;
        // Laid one unit before and one above him. With the switch off nothing appears, but the
        // piece still comes off below.
        if (instantiatePiecesDroppedExternallyEnabled)
            push(SceneObject.Instantiate(template, Transform.Position + Transform.Forward + Transform.Up, Transform.Rotation));
        unequipObject(objectName, pickup.categoryName);
    }

    void push(SceneObject dropped)
    {
        if (dropped) applyDamage.keepInReach(Transform, dropped);
        // A piece without a Body is left where it lies.
        if (!addForceToDroppedObject || !dropped || dropped.GetComponent<Body>() is not Body body) return;
        body.AddExplosionForce(forceAmountToDroppedObject, dropped.Transform.Position, radius: 3, upwards: 1, forceModeForDroppedObject);
    }
}
