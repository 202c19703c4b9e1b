/*
 * Readies a talk for a player and has its device start it, or asks subtitles that already run for
 * their next line. The three activate methods differ in how they get the talk or the player, and
 * all of them end in startDialog.
 */
namespace Zelmar;

/// <summary>Starts a talk without the player's asking: from a trigger, or from any event.</summary>
public class externalDialogTriggerSystem : Component
{
    public bool setNewDialogIndex;
    public int newDialogIndex;

    /// <summary>Of any character, only this one.</summary>
    public bool checkDialogContentSystemID;
    public int IDToCheck;

    public dialogContentSystem mainDialogContentSystem;
    public electronicDevice mainElectronicDevice;
    public bool assignObjectManually;
    public SceneObject playerToConfigure;
    public bool searchPlayerOnSceneIfNotAssigned;

    public void activateDialogByCharacter(SceneObject character)
    {
        var speaker = character ? character.GetComponent<characterDialogContentSystem>() : null;
        if (!speaker) return;
        mainDialogContentSystem = speaker.mainDialogContentSystem;
        // With the check on, a character without a talk or with another ID starts nothing.
        if (checkDialogContentSystemID && (!mainDialogContentSystem || mainDialogContentSystem.dialogContentID != IDToCheck)) return;
        mainElectronicDevice = speaker.mainElectronicDevice;
        activateDialog();
    }

    public void activateDialogToPlayer(SceneObject player)
    {
        // The player is stored even when missing, which empties the field, but then nothing
        // starts.
        playerToConfigure = player;
        if (player) startDialog();
    }

    public void activateDialog()
    {
        if (assignObjectManually)
        {
            findPlayerOnScene();
            if (!playerToConfigure)
            {
                Log.Warning("WARNING: no object has been assigned manually on external dialog trigger system");
                return;
            }
        }
        startDialog();
    }

    public void findPlayerOnScene()
    {
        // A player who is already assigned is kept; the search is only for an empty field, and
        // only if allowed.
        if (!playerToConfigure && searchPlayerOnSceneIfNotAssigned) playerToConfigure = ZLM_Utils.findMainPlayerOnScene();
    }

    public void startDialog()
    {
        var content = mainDialogContentSystem;
        if (!content) return;
        // Flag and index have to be set before the device is used: the flag lets dialogSystem
        // start a talk again that it would otherwise turn away as already running, and the index
        // decides which dialog it reads.
        content.setPlayingExternalDialogState(true);
        if (setNewDialogIndex) content.setCompleteDialogIndex(newDialogIndex);
        if (!mainElectronicDevice) return;

        mainElectronicDevice.setPlayerManually(playerToConfigure);
        // Subtitles can leave the player free to walk, so a trigger may come again while they run.
        // It then moves them on instead of starting them anew.
        if (!content.dialogInProcess)
        {
            mainElectronicDevice.activateDevice();
            return;
        }
        var hub = playerToConfigure ? playerToConfigure.GetComponent<playerComponentsManager>() : null;
        if (hub && hub.mainDialogSystem) hub.mainDialogSystem.inputPlayNextDialogWioutPausingPlayer();
    }
}

/// <summary>On a character: what he has to say.</summary>
public class characterDialogContentSystem : Component
{
    public dialogContentSystem mainDialogContentSystem;
    public electronicDevice mainElectronicDevice;
}
