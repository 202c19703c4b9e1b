/*
 * Runs one talk at a time for a player, from taking over its data to handing back what was blocked
 * meanwhile. setNewDialogContent breaks off a running talk, copies the new one's texts and options
 * into fields, fires its start events, and then plays subtitles or opens the panel. While it runs,
 * OnFrame measures the distance to the talk's object and ends it through leave. closeDialog and
 * breakOff both call giveBack before the goodbye events, so that a talk started by those finds the
 * player free.
 */
namespace Zelmar;

/// <summary>
/// A player's part in talks: it walks through the lines of a <see cref="dialogContentSystem"/>, in a panel with answers
/// (<c>dialogSystem.Panel.cs</c>) or as subtitles while he walks on (<c>.Subtitles.cs</c>). Where a line leads is in
/// <c>.Course.cs</c>, gestures are in <c>.Gestures.cs</c>.
/// </summary>
public partial class dialogSystem : Component
{
    const float secondsBeforeInputCounts = 0.5f;

    public string dialogueActiveAnimatorName = "Dialogue Active";
    public bool showDebugPrint;

    /// <summary>For subtitles that stop the player from doing other things.</summary>
    public EventList eventOnPausePlayerActionsInput = new(), eventOnResumePlayerActionsInput = new();

    // ---- the player's parts

    public SceneObject playerObject;
    public usingDevicesSystem usingDevicesManager;
    public playerStatsSystem mainPlayerStatsSystem;
    public menuPause pauseManager;
    public playerController mainPlayerController;
    public Animator mainAnimator;
    public AudioSource dialogAudioSource;

    // ---- state

    public string currentLanguage = "";
    /// <summary>
    /// Both are set to the new talk at its start and keep it when it ends, so dialogActive, not
    /// these, tells whether a talk runs. A repeated start is compared with the previous one.
    /// </summary>
    public dialogContentSystem currentDialogContentSystem, previousDialogContentSystem;
    public SceneObject currentDialogContentSystemObject;
    /// <summary>The line that is shown.</summary>
    public int currentDialogContentIndex;
    public bool dialogActive;
    /// <summary>As subtitles.</summary>
    public bool dialogInProcess;
    public float lastTimeDialogStarted;
    public completeDialogInfo currentCompleteDialogInfo;
    public List<dialogInfo> currentDialogInfoList;
    public dialogInfo currentDialogInfo;
    public dialogLineInfo currentDialogLineInfo;
    public remoteEventSystem currentRemoteEventSystem;

    // ---- what the talk asks for

    public bool playDialogWithoutPausingPlayerActions, showDialogLineWordByWord, showDialogLineLetterByLetter, playDialogsAutomatically,
        canUseInputToSetNextDialog, showFullDialogLineOnInputIfTextPartByPart, useCustomTextAnchorAndAligment,
        stopDialogIfPlayerDistanceTooFar, rewindLastDialogIfStopped;
    public float maxDistanceToStopDialog;

    // ---- its texts in the player's language; none: those of the talk itself

    public bool useDialogContentTemplate;
    public completeDialogInfoTemplate currentCompleteDialogInfoTemplate;
    public simpleCompleteDialogInfo currentSimpleCompleteDialogInfo;
    public List<simpleDialogInfo> dialogInfoList;

    /// <summary>
    /// What holdPlayer really took, so that giveBack returns just that and does not free a player
    /// whom this talk never held.
    /// </summary>
    bool tookMovement, tookActions;

    protected override void OnStart()
    {
        hudParts.show(dialogPanel, false);
        checkCurrentGameLanguage();
    }

    /// <summary>
    /// Read again at each start, so a language changed during a talk counts from the next one on.
    /// </summary>
    public void checkCurrentGameLanguage() => currentLanguage = ZLM_Utils.getCurrentLanguage();

    // ---- starting

    public void setNewDialogContent(dialogContentSystem newDialogContentSystem)
    {
        var content = newDialogContentSystem;
        // A talk without lines is refused before anything is touched: a running one goes on, and
        // entry 0 below is sure to exist.
        if (!content || content.currentCompleteDialog is not { dialogInfoList.Count: > 0 } dialog) return;
        if (content == previousDialogContentSystem && dialogInProcess && !content.playingExternalDialog) return;
        checkCurrentGameLanguage();
        // Kept aside because breakOff goes through giveBack, which clears this flag on the running
        // talk, and that can be this very one. It is put back below.
        var startedExternally = content.playingExternalDialog;
        if (dialogActive) breakOff(content);

        dialogActive = content.dialogActive = true;
        content.setPlayingExternalDialogState(startedExternally);
        if (pauseManager) pauseManager.setSelectedUIGameObject(null);
        currentDialogContentSystem = previousDialogContentSystem = content;
        currentDialogContentSystemObject = content.SceneObject;
        currentRemoteEventSystem = content.dialogOwner ? content.dialogOwner.GetComponent<remoteEventSystem>() : null;
        currentCompleteDialogInfo = dialog;
        currentDialogInfoList = dialog.dialogInfoList;
        currentDialogContentIndex = 0;
        currentDialogInfo = currentDialogInfoList[0];
        previousDialogLine = "";
        currentDialogAnswerIndex = -1;
        takeTexts(content);
        takeOptions(dialog);
        useAnimations = content.useAnimations;
        currentCharacterAnimator = content.mainAnimator;

        lastTimeDialogStarted = Time.Now;
        // The fields of the new talk must be filled by now, as its events may call closeDialog,
        // which reads the line list and the index.
        content.checkEventsOnDialog(true);
        content.checkIfPauseOrResumeAI(true);
        if (!dialogActive || currentDialogContentSystem != content) return; // its own event has ended it

        if (playDialogWithoutPausingPlayerActions)
        {
            holdPlayer(dialog);
            playDialogWithoutPausingPlayer();
            return;
        }
        // The panel blocks the device button; giveBack unblocks it in its matching branch.
        if (usingDevicesManager) usingDevicesManager.setUseDeviceButtonEnabledState(false);
        hudParts.show(dialogPanel, true);
        updateDialogContent();
    }

    void takeTexts(dialogContentSystem content)
    {
        // Null if no template is wanted or none is found for the language.
        // useDialogContentTemplate then turns false below, and the talk's own texts are used.
        currentCompleteDialogInfoTemplate =
            content.useDialogContentTemplate ? content.getCompleteDialogInfoTemplateByLanguageName(currentLanguage) : null;
        currentSimpleCompleteDialogInfo = currentCompleteDialogInfoTemplate?.completeDialogInfoList.at(content.currentDialogIndex);
        dialogInfoList = currentSimpleCompleteDialogInfo?.dialogInfoList;
        useDialogContentTemplate = dialogInfoList != null;
        foreach (var line in dialogInfoList ?? [])
            if (line.dialogLineSound) (line.dialogLineAudioElement ??= new()).clip = line.dialogLineSound;
    }

    void takeOptions(completeDialogInfo dialog)
    {
        playDialogWithoutPausingPlayerActions = dialog.playDialogWithoutPausingPlayerActions;
        showDialogLineWordByWord = dialog.showDialogLineWordByWord;
        showDialogLineLetterByLetter = dialog.showDialogLineLetterByLetter;
        playDialogsAutomatically = dialog.playDialogsAutomatically;
        canUseInputToSetNextDialog = dialog.canUseInputToSetNextDialog;
        showFullDialogLineOnInputIfTextPartByPart = dialog.showFullDialogLineOnInputIfTextPartByPart;
        useCustomTextAnchorAndAligment = dialog.useCustomTextAnchorAndAligment;
        stopDialogIfPlayerDistanceTooFar = dialog.stopDialogIfPlayerDistanceTooFar;
        maxDistanceToStopDialog = dialog.maxDistanceToStopDialog;
        rewindLastDialogIfStopped = dialog.rewindLastDialogIfStopped;
    }

    void holdPlayer(completeDialogInfo dialog)
    {
        // False without a controller as well, so giveBack can use the controller on the strength
        // of this flag alone.
        tookMovement = dialog.pausePlayerMovementInput && mainPlayerController;
        tookActions = dialog.pausePlayerActionsInput;
        if (tookMovement)
        {
            mainPlayerController.setCanMoveState(false);
            mainPlayerController.resetPlayerControllerInput();
            mainPlayerController.resetOtherInputFields();
        }
        if (tookActions) eventOnPausePlayerActionsInput.Invoke();
    }

    // ---- ending

    /// <summary>Another talk takes its place, or the player has walked away.</summary>
    void breakOff(dialogContentSystem next = null)
    {
        var content = currentDialogContentSystem;
        giveBack();
        // The same talk starts over: for its listeners it has not ended, so neither the stop event
        // nor the goodbye events fire.
        if (content == next) return;
        if (content) content.activateEventOnDialogStopped();
        sayGoodbye(content);
    }

    public void closeDialog()
    {
        if (!dialogActive) return;
        var content = currentDialogContentSystem;
        // The index may have moved past the last line. With 3 lines, 3 becomes 2, so that the last
        // line still decides about closing events and the next talk.
        if (currentDialogContentIndex == currentDialogInfoList.Count) currentDialogContentIndex--;
        giveBack();

        if (currentDialogInfoList.at(currentDialogContentIndex) is { } end)
        {
            if (end.activateWhenDialogClosed) fireEventsOf(end);
            // Moving on to the following talk wins over a fixed number when a line asks for both.
            if (content && end.setNextCompleteDialogID) content.setNextCompleteDialogIndex();
            else if (content && end.setNewCompleteDialogID) content.setCompleteDialogIndex(end.newCompleteDialogID);
        }
        sayGoodbye(content);
    }

    static void sayGoodbye(dialogContentSystem content)
    {
        if (!content) return;
        content.checkEventsOnDialog(false);
        content.checkIfPauseOrResumeAI(false);
    }

    /// <summary>All that the talk has taken. Events come afterwards, for they may start another one.</summary>
    void giveBack()
    {
        var content = currentDialogContentSystem;
        // Cleared before anything else, so a closeDialog set off by one of the calls below returns
        // at once instead of ending the talk twice.
        dialogActive = dialogInProcess = textingShowingPartByPart = false;
        stopPlayDialogWithoutPausingPlayerCoroutine();
        hudParts.show(simpleDialogContent, false);
        stopVoice();
        disableDialogComponents();

        // Must undo the same branch that the start took, which is why the option is cleared only
        // at the very end.
        if (playDialogWithoutPausingPlayerActions)
        {
            if (tookMovement) mainPlayerController.setCanMoveState(true);
            if (tookActions) eventOnResumePlayerActionsInput.Invoke();
            tookMovement = tookActions = false;
            if (content) content.setDialogInProcessState(false);
        }
        else
        {
            if (usingDevicesManager) usingDevicesManager.setUseDeviceButtonEnabledState(true);
            hudParts.show(dialogPanel, false);
            // The device is used once more only if the talk is still marked active on its own
            // side, so this has to be read before letGo.
            var isHeld = usingDevicesManager && content && content.dialogActive;
            if (isHeld) usingDevicesManager.useCurrentDevice(currentDialogContentSystemObject);
            if (content) content.letGo();
        }
        if (content) content.setPlayingExternalDialogState(false);
        playDialogWithoutPausingPlayerActions = false;
    }

    protected override void OnFrame()
    {
        if (!dialogActive || !stopDialogIfPlayerDistanceTooFar || !currentDialogContentSystemObject || !playerObject) return;
        var distance = ZLM_Utils.distance(currentDialogContentSystemObject.Transform.Position, playerObject.Transform.Position);
        // Exactly the maximum still counts as near: with 5, a distance of 5 keeps the talk and 5.1
        // ends it.
        if (distance > maxDistanceToStopDialog) leave();
    }

    void leave()
    {
        // Noted before closing, which may itself choose the next talk.
        var (content, before) = (currentDialogContentSystem, currentDialogContentSystem.currentDialogIndex);
        content.activateEventOnDialogStopped();
        closeDialog();
        // Moves on by one talk unless closing has already chosen another: from index 2, a line
        // that sets 5 leaves it at 5. With rewind on, the index is left alone and the same talk
        // can come again.
        if (!rewindLastDialogIfStopped && content.currentDialogIndex == before) content.setNextCompleteDialogIndex();
    }
}
