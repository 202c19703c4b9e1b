namespace Zelmar;

/// <summary>
/// Dresses a character: his bare body by regions, pieces that take the place of a region, and accessories, of which any number go
/// together. What is seen follows from what is worn, and is worked out anew after every change.
/// </summary>
public partial class characterCustomizationManager : Component
{
    /// <summary>Off: nothing changes when the view does.</summary>
    public bool characterCustomizationEnabled = true;

    // ---- the kinds of things that an option can mean

    public string objectCategoryName = "Object";
    public string blendShapesCategoryName = "BlendShapes";
    public string accessoriesCategoryName = "Accessories";

    /// <summary>The bare body. A region is seen when nothing worn covers it.</summary>
    public characterObjectTypeInfo mainCharacterBaseInfo = new();
    public List<characterObjectTypeInfo> characterObjectTypeInfoList = new();
    public List<characterObjectTypeInfo> characterAccessoriesTypeInfoList = new();
    public List<characterBlendShapeTypeInfo> characterBlendShapeTypeInfoList = new();

    public string headObjectName = "Head";
    /// <summary>Groups of accessories that stay on when the bare head is shown.</summary>
    public List<string> objectsOnHeadList = new();

    public bool useEventOnDurabilityAffectedEnabled;
    public List<durabilityPartInfo> durabilityPartInfoList = new();

    /// <summary>For <see cref="createPieceMeshesObjectsFromSetByName"/>: a group of pieces.</summary>
    public string armorSetToCreatePieceMeshesObjects = "";
    public bool showDebugPrint;

    // ---- state

    /// <summary>In first person nothing of him is to be seen.</summary>
    public bool keepAllCharacterMeshesDisabledActive;
    public bool headActiveTemporaly;
    /// <summary>In the order in which they were put on.</summary>
    public List<string> currentPiecesList = new();
    public List<string> currentAccessoriesList = new();
    public List<temporalBlendshapeInfo> temporalBlendshapeInfoList = new();

    HashSet<SceneObject> shown;

    static IEnumerable<characterObjectInfo> elementsOf(List<characterObjectTypeInfo> types) =>
        types.SelectMany(static type => type.characterObjectInfoList);

    IEnumerable<characterObjectInfo> pieces => elementsOf(characterObjectTypeInfoList);
    IEnumerable<characterObjectInfo> accessories => elementsOf(characterAccessoriesTypeInfoList);
    IEnumerable<characterObjectInfo> wornPieces => pieces.Where(piece => currentPiecesList.Contains(piece.Name));

    // ---- what is seen

    /// <summary>Others hide the body too, in a vehicle for one: only what has changed since the last time is touched.</summary>
    void refresh()
    {
        var seen = keepAllCharacterMeshesDisabledActive ? [] : everythingSeen().Select(static element => element.elementObject).ToHashSet();
        foreach (var thing in mainCharacterBaseInfo.characterObjectInfoList.Concat(pieces).Concat(accessories)
            .Select(static element => element.elementObject).Distinct())
            if (thing && (shown == null ? thing.ActiveSelf : shown.Contains(thing)) != seen.Contains(thing))
                thing.SetActive(seen.Contains(thing));
        shown = seen;
    }

    IEnumerable<characterObjectInfo> everythingSeen()
    {
        foreach (var part in mainCharacterBaseInfo.characterObjectInfoList)
            if (isBareHead(part.typeName) || !isCovered(part.typeName)) yield return part;
        foreach (var piece in wornPieces)
            if (!isBareHead(piece.typeName)) yield return piece;
        foreach (var type in characterAccessoriesTypeInfoList)
            foreach (var accessory in type.characterObjectInfoList)
                if (currentAccessoriesList.Contains(accessory.Name) &&
                    (headActiveTemporaly && objectsOnHeadList.Contains(type.Name) ||
                        checkIfAccessoryCanRemainActive(accessory.typeName, type.categoryName)))
                    yield return accessory;
    }

    bool isBareHead(string region) => headActiveTemporaly && region == headObjectName;

    bool isCovered(string region) =>
        wornPieces.Any(piece => piece.typeName == region && !piece.ignoreDisableSameTypeName || reachesTo(piece, region)) ||
        accessories.Any(accessory => currentAccessoriesList.Contains(accessory.Name) && reachesTo(accessory, region));

    static bool reachesTo(characterObjectInfo element, string region) =>
        element.useExtraTypeNameList && element.extraTypeNameList.Contains(region);

    /// <summary>False while something worn hides accessories of that region and category.</summary>
    public bool checkIfAccessoryCanRemainActive(string typeName, string accessoryCategoryName) => !wornPieces.Any(piece =>
        piece.disableAccesoriesSameTypeName && piece.typeName == typeName &&
        (!piece.useCustomAccessoryTypeListToDisable || piece.customAccessoryTypeListToDisable.Contains(accessoryCategoryName)));

    /// <param name="state">True when the camera goes into his eyes.</param>
    public void checkCameraViewToFirstOrThirdPerson(bool state)
    {
        if (!characterCustomizationEnabled) return;
        keepAllCharacterMeshesDisabledActive = state;
        refresh();
    }

    public void checkCameraViewToFirstOrThirdPersonOnEditor(bool state) => keepAllCharacterMeshesDisabledActive = state;

    /// <summary>To have a look at the face under the helmet.</summary>
    public void enableOrDisableHeadTemporaly(bool state)
    {
        if (headActiveTemporaly == state) return;
        headActiveTemporaly = state;
        refresh();
    }

    // ---- putting on and taking off

    static void wear(List<string> worn, string name, bool state)
    {
        if (!state) worn.Remove(name);
        else if (!worn.Contains(name)) worn.Add(name);
    }

    static void takeOff(List<characterObjectTypeInfo> types, List<string> worn, string categoryName)
    {
        foreach (var type in types.Where(type => type.categoryName == categoryName))
            foreach (var element in type.characterObjectInfoList) worn.Remove(element.Name);
    }

    /// <summary>A piece or, when there is none of that name, an accessory. A name that nobody knows changes nothing.</summary>
    /// <param name="disableOtherObjects">All else of the category comes off.</param>
    public bool setObjectState(bool boolValue, string objectName, bool disableOtherObjects, string categoryOfObjectsToDisable,
        bool equippingObject)
    {
        Log.WriteIf(showDebugPrint, $"sending toggle value {objectName} {boolValue} {disableOtherObjects} {categoryOfObjectsToDisable}");
        var isPiece = pieces.Any(piece => piece.Name == objectName);
        if (!isPiece && !accessories.Any(accessory => accessory.Name == objectName)) return false;

        if (disableOtherObjects)
        {
            takeOff(characterObjectTypeInfoList, currentPiecesList, categoryOfObjectsToDisable);
            takeOff(characterAccessoriesTypeInfoList, currentAccessoriesList, categoryOfObjectsToDisable);
        }
        wear(isPiece ? currentPiecesList : currentAccessoriesList, objectName, boolValue);
        refresh();
        return true;
    }

    /// <summary>For whoever changed the worn pieces: brings what is seen in line.</summary>
    public void checkEquippedStateOnObject(bool state, string objectName, string categoryName)
    {
        Log.WriteIf(showDebugPrint, $"checking to enable or disable base mesh {state} {categoryName} {objectName}");
        refresh();
    }

    public void setCurrentAccessoriesList(List<string> newTemporalAccessoriesList)
    {
        currentAccessoriesList = [.. newTemporalAccessoriesList.Distinct()];
        refresh();
    }

    public void resetAllCharacterObjectstoMainBaseModel()
    {
        currentPiecesList.Clear();
        currentAccessoriesList.Clear();
        refresh();
    }

    /// <summary>Until the next change of what is worn.</summary>
    public void setMainCharacterBaseInfoFullActiveState(bool state)
    {
        foreach (var part in mainCharacterBaseInfo.characterObjectInfoList) hudParts.show(part.elementObject, state);
        shown = null;
    }

    // ---- questions

    public List<string> getCurrentPiecesList() => currentPiecesList;
    public List<string> getCurrentAccessoriesList() => currentAccessoriesList;
    public bool checkIfObjectAlreadyOnCurrentPiecesList(string pieceName) => currentPiecesList.Contains(pieceName);
    public bool isObjectTypeOnCurrentPiecesList(string categoryName) => wornPieces.Any(piece => piece.typeName == categoryName);

    /// <summary>The piece that is worn there, or "".</summary>
    public string getArmorClothPieceByName(string categoryName) =>
        wornPieces.FirstOrDefault(piece => piece.typeName == categoryName)?.Name ?? "";

    /// <summary>Where a piece is worn, or "".</summary>
    public string getArmorClothCategoryByName(string objectName) =>
        pieces.FirstOrDefault(piece => piece.Name == objectName)?.typeName ?? "";

    public SceneObject getMainCharacterBaseInfoObjectByTypeName(string typeName) =>
        mainCharacterBaseInfo.characterObjectInfoList.Find(part => part.typeName == typeName)?.elementObject;

    public bool isObjectActiveOnMainCharacterBaseInfo(string categoryName) =>
        getMainCharacterBaseInfoObjectByTypeName(categoryName) is var part && part && part.ActiveSelf;

    /// <summary>The further regions that it covers, or none.</summary>
    public List<string> getExtraTypeNameListObjectByName(string objectName) => pieces.Concat(accessories)
        .FirstOrDefault(element => element.useExtraTypeNameList && element.Name == objectName)?.extraTypeNameList;

    // ---- wear and tear

    public void checkEventOnDurabilityAffected(string bodyPartName)
    {
        if (!useEventOnDurabilityAffectedEnabled) return;
        Log.WriteIf(showDebugPrint, $"checking event on durability on body part {bodyPartName}");
        durabilityPartInfoList.Find(part => part.Name == bodyPartName)?.eventOnDurabilityAffectedEnabled.Invoke();
    }

    /// <summary>Stiff copies of a group of pieces, to lie on the ground.</summary>
    public void createPieceMeshesObjectsFromSetByName()
    {
        if (string.IsNullOrEmpty(armorSetToCreatePieceMeshesObjects) ||
            characterObjectTypeInfoList.Find(type => type.Name == armorSetToCreatePieceMeshesObjects) is not { } set) return;
        Log.Write(set.Name + " located ");
        foreach (var piece in set.characterObjectInfoList) ZLM_Utils.createPieceMeshesObjectsFromSetByName(piece.elementObject, piece.Name);
        armorSetToCreatePieceMeshesObjects = "";
    }
}
