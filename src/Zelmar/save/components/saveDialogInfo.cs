/*
 * Carries the current index of each dialog between the scene's dialogManager and the save. For
 * saving, canSave finds the manager, getPersistanceList reads its dialogs and merge puts them in
 * place of this scene's old records. For loading, takeLoaded picks out this scene's records and
 * loadInfoOnMainComponent hands the indexes back. Both directions use mainDialogManager unchecked,
 * so canSave or canLoad must have returned true first.
 */
namespace Zelmar;

/// <summary>What everybody in each scene will say next.</summary>
public class saveDialogInfo : saveGameInfo<persistanceDialogContentListBySaveSlotInfo, persistancePlayerDialogContentInfo>
{
    public dialogManager mainDialogManager;
    public string mainDialogManagerName = "Dialog Manager";
    /// <summary>Of this scene, from the last load.</summary>
    public List<persistanceDialogContentInfo> persistanceInfoList = new();
    /// <summary>Of every scene.</summary>
    public persistancePlayerDialogContentInfo temporalPersistancePlayerDialogContentInfo;

    /// <summary>
    /// Asked anew at each use, so it follows a change of scene.
    /// </summary>
    static int scene => Scenes.Current.BuildIndex;

    protected override saveReport report { get; } = new("Saving dialog", "Loading dialog", "Dialogs Loaded in Save Number ",
        "Number of elements on scene: ", "Number of dialog: ");

    protected override IEnumerable<string> describe(persistancePlayerDialogContentInfo player) => player.dialogContentList
        .Where(static talk => talk.dialogContentScene == scene).Select(static talk => $"Dialog Content ID {talk.dialogContentID}\n" +
            $"Dialog Scene {talk.dialogContentScene}\nDialog Index {talk.currentDialogIndex}");

    public void getMainManager()
    {
        if (!mainDialogManager) mainDialogManager = hudParts.findManager<dialogManager>(mainDialogManagerName);
    }

    // ---- saving

    protected override bool canSave()
    {
        getMainManager();
        return mainDialogManager && mainDialogManager.dialogSystemEnabled && mainDialogManager.saveCurrentDialogContentToSaveFile;
    }

    public override persistancePlayerDialogContentInfo getPersistanceList(int playerID, bool showDebugInfo) => new()
    {
        playerID = playerID,
        dialogContentList = [.. mainDialogManager.dialogContentSystemList.Where(static talk => talk).Select(static talk =>
            new persistanceDialogContentInfo
            {
                dialogContentID = talk.dialogContentID,
                dialogContentScene = talk.dialogContentScene,
                currentDialogIndex = talk.currentDialogIndex,
            })],
    };

    /// <summary>Other scenes keep theirs.</summary>
    protected override persistancePlayerDialogContentInfo merge(persistancePlayerDialogContentInfo stored,
        persistancePlayerDialogContentInfo captured)
    {
        // With scenes 1 and 2 stored and scene 2 running, the records of 2 go and the captured
        // ones come in; those of 1 are untouched.
        stored.dialogContentList.RemoveAll(static talk => talk.dialogContentScene == scene);
        stored.dialogContentList.AddRange(captured.dialogContentList);
        return stored;
    }

    // ---- loading

    protected override bool canLoad()
    {
        getMainManager();
        // Unlike canSave, this doesn't ask for saveCurrentDialogContentToSaveFile, so stored
        // indexes can still be loaded where saving is off.
        return mainDialogManager && mainDialogManager.dialogSystemEnabled;
    }

    protected override void takeLoaded(persistancePlayerDialogContentInfo player)
    {
        temporalPersistancePlayerDialogContentInfo = player;
        // Without a stored player the list becomes empty, so nothing left from an earlier load is
        // applied.
        persistanceInfoList = player is null ? new() : player.dialogContentList.FindAll(static talk => talk.dialogContentScene == scene);
    }

    protected override void loadInfoOnMainComponent()
    {
        foreach (var record in persistanceInfoList)
        {
            var talk = mainDialogManager.getDialogContentSystem(record.dialogContentID, record.dialogContentScene);
            // A record whose dialog isn't found is passed over.
            if (talk) talk.setCompleteDialogIndex(record.currentDialogIndex);
        }
    }
}
