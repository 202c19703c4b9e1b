/*
 * Saves a character's blendshape values and accessories, and gives them back through the
 * customization helper. The helper's two temporal lists are the place of exchange: saving has the
 * helper store the look and then copies them, and loading replaces them and calls
 * setBlendshapeList. The lookups can pass over the save number or the player ID, and then the
 * first entry of the list is taken.
 */
namespace Zelmar;

/// <summary>The shape of a player's body, and his accessories.</summary>
public class savePlayerBlendshapesInfo : saveGameInfo<persistanceBlendshapesListBySaveSlotInfo, persistancePlayerBlendshapesInfo>
{
    public characterCustomizationBlendshapesHelper mainCharacterCustomizationBlendshapesHelper;
    /// <summary>Both of the last load.</summary>
    public List<persistanceBlendshapesInfo> persistanceInfoList = new();
    public List<string> accessoriesList = new();

    characterCustomizationBlendshapesHelper keeper => mainCharacterCustomizationBlendshapesHelper;

    protected override saveReport report { get; } = new("Saving player blendshapes", "Loading player blendshapes",
        "Blendshapes Loaded in Save Number ", "Number of blendshpaes: ", "Number of objects: ", "PLAYER BLENDSHAPES");

    protected override IEnumerable<string> describe(persistancePlayerBlendshapesInfo player) =>
        player.blendshapesList.Select(static shape => $"{shape.Name} {shape.blendShapeValue}");

    protected override bool canSave() => keeper;
    protected override bool canLoad() => keeper;

    // ---- a look may belong to every game, or come from the home menu

    protected override persistanceBlendshapesListBySaveSlotInfo findSlot(List<persistanceBlendshapesListBySaveSlotInfo> slots,
        int saveNumber, bool loading) =>
        slots.Find(slot => ignoreSaveNumberOnSaveLoadInfo || loading && isFromHomeMenu(saveNumber) || slot.saveNumber == saveNumber);

    protected override persistancePlayerBlendshapesInfo findPlayer(persistanceBlendshapesListBySaveSlotInfo slot, int playerID,
        int numberToLoad) =>
        slot.playerBlendshapesList.Find(player => ignorePlayerIDOnSaveLoadInfo || isFromHomeMenu(numberToLoad) ||
        player.playerID == playerID);

    /// <summary>
    /// The load of this one number takes the first stored slot and its first player, whatever their
    /// numbers. With the field at 5, loading 5 does so and loading 4 does not. A negative number is
    /// refused, even where both are -1.
    /// </summary>
    bool isFromHomeMenu(int numberToLoad) => numberToLoad >= 0 && numberToLoad == saveNumberToIgnoreSaveLoadInfo;

    // ----

    public override persistancePlayerBlendshapesInfo getPersistanceList(int playerID, bool showDebugInfo)
    {
        // Has to come before the lists are read, so that they are copied after the helper has
        // stored the look.
        keeper.storeBlendshapesCustomization();
        return new()
        {
            playerID = playerID,
            accessoriesList = [.. keeper.temporalCurrentAccessoriesList],
            blendshapesList = keeper.temporalBlendshapeInfoList.ConvertAll(static shape =>
                new persistanceBlendshapesInfo { Name = shape.Name, blendShapeValue = shape.blendShapeValue }),
        };
    }

    /// <summary>
    /// Both lists change together, so shapes and accessories come from the same load. A null record
    /// empties both.
    /// </summary>
    protected override void takeLoaded(persistancePlayerBlendshapesInfo player) =>
        (persistanceInfoList, accessoriesList) = player is null ? (new(), new()) : (player.blendshapesList, player.accessoriesList);

    protected override void loadInfoOnMainComponent()
    {
        // The helper gets new objects and lists, so its later changes do not reach those of the
        // last load. setBlendshapeList comes after both are in place.
        keeper.temporalBlendshapeInfoList = persistanceInfoList.ConvertAll(static shape =>
            new temporalBlendshapeInfo { Name = shape.Name, blendShapeValue = shape.blendShapeValue });
        keeper.temporalCurrentAccessoriesList = [.. accessoriesList];
        keeper.setBlendshapeList();
    }

    public override void initializeValuesOnComponent()
    {
        if (keeper) keeper.checkMainCHaracterCustomizatationManager();
    }
}
