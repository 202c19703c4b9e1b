/*
 * Saves the values of a menu's options under their names and sets them again on the options with
 * the same names. Each record holds a value for scroll bar, slider, toggle and drop-down, and
 * loading takes those whose control the option uses. The lookups can ignore the save number or the
 * player ID, so one set of options can serve several games or players. If saveInfoOnRegularTxtFile
 * is on, saving and loading each write a text file as well, which is not read here.
 */
namespace Zelmar;

/// <summary>The values of an options menu by their names, and a copy of them that one can read.</summary>
public class savePlayerOptionsInfo : saveGameInfo<persistancePlayerOptionsListBySaveSlotInfo, persistancePlayerOptionsInfo>
{
    public playerOptionsEditorSystem mainPlayerOptionsEditorSystem;
    /// <summary>Of the last load.</summary>
    public List<persistanceOptionsInfo> persistanceInfoList = new();

    List<playerOptionsEditorSystem.optionInfo> options => mainPlayerOptionsEditorSystem.optionInfoList;

    protected override saveReport report { get; } = new("Saving player options", "Loading player options",
        "Player Options Loaded in Save Number ", "Number of options: ", "Number of Player Options: ");

    protected override IEnumerable<string> describe(persistancePlayerOptionsInfo player) => player.optionsList.Select(saved =>
    {
        // A saved option may be gone from the menu. Its values are still listed, with nothing
        // where the flag would stand.
        var option = options.Find(option => option.Name == saved.optionName);
        return $"{saved.optionName} {option?.useScrollBar} {saved.currentScrollBarValue}\n" +
            $"{saved.optionName} {option?.useSlider} {saved.currentSliderValue}\n" +
            $"{saved.optionName} {option?.useToggle} {saved.currentToggleValue}\n" +
            $"{saved.optionName} {option?.useDropDown} {saved.currentDropDownValue}";
    });

    // ---- which records are meant

    protected override persistancePlayerOptionsListBySaveSlotInfo findSlot(List<persistancePlayerOptionsListBySaveSlotInfo> slots,
        int saveNumber, bool loading) => slots.Find(slot => ignoreSaveNumberOnSaveLoadInfo || slot.saveNumber == saveNumber);

    /// <summary>
    /// With IDs ignored, the first player of the slot is taken, whoever is asked for.
    /// </summary>
    protected override persistancePlayerOptionsInfo findPlayer(persistancePlayerOptionsListBySaveSlotInfo slot, int playerID,
        int numberToLoad) => slot.playerOptionsList.Find(player => ignorePlayerIDOnSaveLoadInfo || player.playerID == playerID);

    /// <summary>
    /// Replaces the options in the stored record and keeps the rest, its ID included. With IDs
    /// ignored, player 2 who saves over the record of player 1 leaves it under ID 1.
    /// </summary>
    protected override persistancePlayerOptionsInfo merge(persistancePlayerOptionsInfo stored, persistancePlayerOptionsInfo captured)
    {
        stored.optionsList = captured.optionsList;
        return stored;
    }

    // ---- saving

    protected override bool canSave() => mainPlayerOptionsEditorSystem && mainPlayerOptionsEditorSystem.playerOptionsEditorEnabled &&
        mainPlayerOptionsEditorSystem.saveCurrentPlayerOptionsToSaveFile;

    public override void saveGame(int saveNumber, int playerID, string currentSaveDataPath, bool showDebugInfo)
    {
        base.saveGame(saveNumber, playerID, currentSaveDataPath, showDebugInfo);
        // The base call returns nothing, so canSave is asked again. It also makes sure that there
        // is a menu whose options can be listed.
        if (canSave() && saveInfoOnRegularTxtFile) writeDetailedDebugInfo(loadingFile: false);
    }

    /// <summary>
    /// Records all four values whether the option uses them or not. The use flags are not saved;
    /// loading asks the menu's own.
    /// </summary>
    public override persistancePlayerOptionsInfo getPersistanceList(int playerID, bool showDebugInfo) => new()
    {
        playerID = playerID,
        optionsList = options.ConvertAll(static option => new persistanceOptionsInfo
        {
            optionName = option.Name,
            currentScrollBarValue = option.currentScrollBarValue,
            currentSliderValue = option.currentSliderValue,
            currentToggleValue = option.currentToggleValue,
            currentDropDownValue = option.currentDropDownValue,
        }),
    };

    // ---- loading

    protected override bool canLoad() => mainPlayerOptionsEditorSystem && mainPlayerOptionsEditorSystem.playerOptionsEditorEnabled;

    protected override void takeLoaded(persistancePlayerOptionsInfo player) =>
        persistanceInfoList = player is null ? new() : player.optionsList;

    protected override void loadInfoOnMainComponent()
    {
        foreach (var saved in persistanceInfoList)
        {
            // Matching by name lets the menu change its order. A saved name that the menu lacks is
            // skipped, an option without a record keeps its value, and of two options with one
            // name the first gets it.
            if (options.Find(option => option.Name == saved.optionName) is not { } option) continue;
            if (option.useScrollBar) option.currentScrollBarValue = saved.currentScrollBarValue;
            if (option.useSlider) option.currentSliderValue = saved.currentSliderValue;
            if (option.useToggle) option.currentToggleValue = saved.currentToggleValue;
            if (option.useDropDown) option.currentDropDownValue = saved.currentDropDownValue;
        }
        // Depends on the number of records, not on how many matched. With none, the flag is left
        // as it was and not set to false.
        if (persistanceInfoList.Count > 0) mainPlayerOptionsEditorSystem.setIsLoadingGameState(true);
        if (saveInfoOnRegularTxtFile) writeDetailedDebugInfo(loadingFile: true);
    }

    // ---- to be read

    public void writeDetailedDebugInfo(bool loadingFile)
    {
        // Loading lists the saved records and leaves out those without an option; saving lists the
        // options of the menu. Neither is built here: the queries run when string.Concat reads
        // them inside the try.
        var lines = loadingFile
            ? persistanceInfoList.Select(saved => options.Find(option => option.Name == saved.optionName) is { } option
                ? option.Name + valuesOf(option, saved) + "\n\n" : "")
            : options.Select(static option => option.Name + valuesOf(option, null) + "\n\n");
        var name = loadingFile ? loadInfoOnRegulaFileName : saveInfoOnRegulaFileName;
        // The text is an extra, so a full disk or a locked file gives a warning and the save or
        // load goes on. Other exceptions are passed on.
        try
        {
            GameFiles.Write(ZLM_Utils.getMainDataPath() + name + ".txt", string.Concat(lines));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{name}.txt cannot be written: {fault.Message}");
        }
    }

    /// <summary>Each value that the option uses, after what was saved of it.</summary>
    static string valuesOf(playerOptionsEditorSystem.optionInfo option, persistanceOptionsInfo saved)
    {
        // A saved 3 and a present 5 give " 3 5". Without a record the result is " 5", and a
        // control that is not used adds nothing.
        return pair(option.useScrollBar, saved?.currentScrollBarValue, option.currentScrollBarValue) +
            pair(option.useSlider, saved?.currentSliderValue, option.currentSliderValue) +
            pair(option.useToggle, saved?.currentToggleValue, option.currentToggleValue) +
            pair(option.useDropDown, saved?.currentDropDownValue, option.currentDropDownValue);

        // The values come as objects so that null can mean no record. A saved 0 or false is not
        // null and is still written.
        static string pair(bool used, object saved, object now) => !used ? "" : saved is null ? $" {now}" : $" {saved} {now}";
    }
}
