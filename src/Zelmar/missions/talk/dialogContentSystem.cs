/*
 * Keeps a speaker's conversations and the index of the current one, and lets whoever uses the
 * speaker start it. setCurrentPlayer has to come before activateDialog, which looks up the
 * dialogSystem on that player and hands this component over. Results of outside conditions go the
 * same way, through listener, and are dropped while dialogActive is false. In return the
 * dialogSystem calls in here to mark a subtitle talk as running and to switch the speaker's
 * gestures on and off. The remaining methods build conversations, number them and copy their texts
 * for a template.
 */
namespace Zelmar;

/// <summary>
/// What a character or a thing has to say: its conversations, and which of them comes next. It is used like a device, and hands
/// itself to the dialog player of whoever used it.
/// </summary>
public class dialogContentSystem : Component
{
    /// <summary>With <see cref="dialogContentScene"/> its name in saved games.</summary>
    public int dialogContentID;
    public int dialogContentScene;
    public List<completeDialogInfo> completeDialogInfoList = new();
    /// <summary>
    /// A place in completeDialogInfoList, not an ID. setCompleteDialogIndex keeps it between 0 and
    /// last.
    /// </summary>
    public int currentDialogIndex;

    // ---- the speaker

    public SceneObject dialogOwner;
    public bool showDialogOnwerName;
    public bool pauseAIOnDialogStart, resumeAIOnDialogEnd;
    public bool interruptWanderAroundStateIfActiveOnDialogStart, disableWanderAroundStateOnDialogEnd;
    public bool useAnimations;
    public Animator mainAnimator;
    public playerController mainPlayerController;
    /// <summary>
    /// When false, a line whose gesture belongs to the player moves nobody; the speaker does not
    /// take it over.
    /// </summary>
    public bool playerAnimationsOnDialogEnabled = true;
    public string dialogueActiveAnimatorName = "Dialogue Active";

    public bool useEventsOnStartEndDialog;
    public EventList eventOnStartDialog = new(), eventOnEndDialog = new();

    // ---- texts in several languages

    public bool useDialogContentTemplate;
    public dialogContentTemplate mainDialogContentTemplate;

    // ---- state

    public bool dialogActive;
    /// <summary>It runs as subtitles.</summary>
    public bool dialogInProcess;
    public bool playingExternalDialog;
    public SceneObject currentPlayer;
    /// <summary>For builders.</summary>
    public SceneObject newCharacterToAddDialog;

    Routine playerEntersCoroutine, disableAnimatorCoroutine;

    /// <summary>
    /// Never below 0, since Math.Clamp throws when its upper bound is under its lower one. An empty
    /// list gives 0, three conversations give 2.
    /// </summary>
    int last => Math.Max(0, completeDialogInfoList.Count - 1);

    internal completeDialogInfo currentCompleteDialog => completeDialogInfoList.at(currentDialogIndex);

    protected override void OnCreate()
    {
        // Gives every line that has a sound an element to play it with, keeping an element already
        // there and replacing just its clip. Lines without a sound are left as they are.
        foreach (var line in completeDialogInfoList.SelectMany(static dialog => dialog.dialogInfoList))
            if (line.dialogLineSound) (line.dialogLineAudioElement ??= new()).clip = line.dialogLineSound;
    }

    // ---- being talked to

    public void setCurrentPlayer(SceneObject player) => currentPlayer = player;

    /// <summary>
    /// Looked up anew at each read, so it follows currentPlayer. Null without a player or without
    /// his playerComponentsManager.
    /// </summary>
    dialogSystem listener
    {
        get
        {
            var hub = currentPlayer ? currentPlayer.GetComponent<playerComponentsManager>() : null;
            return hub ? hub.mainDialogSystem : null;
        }
    }

    /// <summary>The use of its device: at the start of a talk and, from a panel, at its end.</summary>
    public void activateDialog()
    {
        if (dialogInProcess)
        {
            // A running subtitle talk swallows the use, unless it is an external one whose current
            // conversation leaves the player free; that one may start again.
            if (!playingExternalDialog || currentCompleteDialog is not { playDialogWithoutPausingPlayerActions: true }) return;
            // Cleared so that the toggle below turns it on again and the content is handed over
            // once more.
            dialogActive = false;
        }
        if (!currentPlayer)
        {
            Log.Warning("WARNING: current player hasn't been assigned, make sure to assign the function to set current player into the " +
                "electronic device component");
            return;
        }

        // A toggle: the first use turns it on, the next turns it off and sends nothing to the
        // listener. Without a dialogSystem on the player it stays false, so the next use tries
        // again.
        dialogActive = !dialogActive && listener;
        if (dialogActive) listener.setNewDialogContent(this);
    }

    public void setDialogInProcessState(bool state)
    {
        dialogInProcess = state;
        // Otherwise the next activateDialog would count as the end of this talk and not as a new
        // start.
        if (!state) dialogActive = false;
    }

    public void setPlayingExternalDialogState(bool state) => playingExternalDialog = state;

    /// <summary>The panel is gone, and nobody is using it any more.</summary>
    internal void letGo()
    {
        // The flag is cleared after the call, so it ends up false even if letting go has toggled
        // it through activateDialog.
        if (dialogActive) heldDevice.letGo(SceneObject);
        dialogActive = false;
    }

    // ---- what comes next

    public void setCompleteDialogIndex(int newIndex) => currentDialogIndex = Math.Clamp(newIndex, 0, last);
    /// <summary>
    /// Stops at the last conversation and does not wrap around: with three of them, 2 stays 2.
    /// </summary>
    public void setNextCompleteDialogIndex() => setCompleteDialogIndex(currentDialogIndex + 1);
    public void setPrevioustCompleteDialogIndex() => setCompleteDialogIndex(currentDialogIndex - 1);

    // ---- answers to what a line has asked outside

    public void setDialogAnswerConditionCheckResult(bool state)
    {
        if (dialogActive && listener) listener.setDialogAnswerConditionCheckResult(state);
    }

    public void setNextDialogWithConditionCheckResult(bool state)
    {
        if (dialogActive && listener) listener.setNextDialogWithConditionCheckResult(state);
    }

    // ---- start and end

    /// <summary>For a trigger's enter event.</summary>
    public void checkIfPlayDialogWhenPlayerEnters()
    {
        // Entering twice before the end of the frame drops the first wait, so the event fires
        // once.
        StopRoutine(playerEntersCoroutine);
        playerEntersCoroutine = StartRoutine(playWhenPlayerEnters());
    }

    IEnumerator playWhenPlayerEnters()
    {
        yield return Wait.EndOfFrame;
        // The index is read after the wait, so a conversation chosen earlier in the same frame is
        // the one that counts.
        if (currentCompleteDialog is { playDialogWhenPlayerEnters: true } dialog) dialog.eventToPlayDialogWhenPlayerEnters.Invoke();
    }

    public void activateEventOnDialogStopped()
    {
        if (currentCompleteDialog is { playDialogWithoutPausingPlayerActions: true } dialog) dialog.eventOnDialogStopped.Invoke();
    }

    public void checkEventsOnDialog(bool state)
    {
        if (useEventsOnStartEndDialog) (state ? eventOnStartDialog : eventOnEndDialog).Invoke();
    }

    public void checkIfPauseOrResumeAI(bool state)
    {
        var hub = dialogOwner ? dialogOwner.GetComponent<playerComponentsManager>() : null;
        var legs = dialogOwner ? dialogOwner.GetComponent<AINavMesh>() : null;
        var senses = hub ? hub.mainFindObjectivesSystem : null;
        // If legs or senses are missing nothing happens, even for a choice that needs just one of
        // them.
        if (!legs || !senses) return;
        if (state)
        {
            if (interruptWanderAroundStateIfActiveOnDialogStart) senses.checkIfInterruptWanderState();
            if (pauseAIOnDialogStart) legs.pauseAI(true);
            return;
        }
        if (resumeAIOnDialogEnd) legs.pauseAI(false);
        if (disableWanderAroundStateOnDialogEnd) senses.disableWanderState();
    }

    // ---- gestures

    public void setDialogAnimatorState(bool state)
    {
        if (mainAnimator) mainAnimator.SetBool(dialogueActiveAnimatorName, state);
        if (mainPlayerController) mainPlayerController.setApplyRootMotionAlwaysActiveState(state);
    }

    public void disableDialogCharacterAnimatorState(float delay)
    {
        if (!useAnimations) return;
        // A wait from an earlier call is replaced, so the latest delay decides when the gestures
        // end.
        stopDisableDialogCharacterAnimatorStateCoroutine();
        disableAnimatorCoroutine = StartRoutine(disableAnimator(delay));
    }

    IEnumerator disableAnimator(float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        setDialogAnimatorState(false);
    }

    /// <summary>
    /// The dialogSystem calls this before it turns the gestures on, or a switch-off still waiting
    /// from an earlier talk would end them.
    /// </summary>
    public void stopDisableDialogCharacterAnimatorStateCoroutine() => StopRoutine(disableAnimatorCoroutine);

    // ---- languages

    public completeDialogInfoTemplate getCompleteDialogInfoTemplateByLanguageName(string languageName) => mainDialogContentTemplate
        ? mainDialogContentTemplate.completeDialogInfoTemplateList.Find(template => template.language == languageName) : null;

    // ---- building

    public void assignIDToDialog(int newID) => dialogContentID = newID;
    public void assignDialogContentScene(int newScene) => dialogContentScene = newScene;

    /// <summary>
    /// The ID is the count before adding, which is the new place in the list: after two
    /// conversations the third gets 2.
    /// </summary>
    public void addNewDialog() => completeDialogInfoList.Add(new() { ID = completeDialogInfoList.Count });

    public void addNewLine(int completeDialogIndex)
    {
        var lines = completeDialogInfoList[completeDialogIndex].dialogInfoList;
        lines.Add(new() { ID = lines.Count });
    }

    public void addNewAnswer(int completeDialogIndex, int dialogIndex)
    {
        var answers = completeDialogInfoList[completeDialogIndex].dialogInfoList[dialogIndex].dialogLineInfoList;
        answers.Add(new() { ID = answers.Count });
    }

    public void addDialogToCharacterManually() => setDialogOwnerObject(newCharacterToAddDialog);

    /// <summary>It then stands where the character stands, and goes along with him.</summary>
    public void setDialogOwnerObject(SceneObject newOwner)
    {
        dialogOwner = newOwner;
        // The character may sit below the given object; then the owner becomes the object that
        // holds the playerController. If none is found, the earlier animator, controller and place
        // stay.
        var character = newOwner ? newOwner.GetComponentInChildren<playerController>() : null;
        if (character)
        {
            dialogOwner = character.SceneObject;
            mainPlayerController = character;
            mainAnimator = character.animator;
            var place = character.Transform.Parent ? character.Transform.Parent : character.Transform;
            Transform.SetPositionAndRotation(place.Position, place.Rotation);
        }
        var follower = GetComponent<followObjectPositionUpdateSystem>();
        if (follower && dialogOwner) follower.setObjectToFollow(dialogOwner.Transform);
    }

    public void addDialogContentToTemplate()
    {
        if (mainDialogContentTemplate)
            mainDialogContentTemplate.completeDialogInfoTemplateList.Add(copyTexts("English", static text => text));
    }

    /// <summary>All its texts and voices, as a language for a template.</summary>
    public completeDialogInfoTemplate copyTexts(string language, Func<string, string> translate) => new()
    {
        language = language,
        completeDialogInfoList = completeDialogInfoList.ConvertAll(dialog => new simpleCompleteDialogInfo
        {
            Name = dialog.Name,
            ID = dialog.ID,
            dialogInfoList = dialog.dialogInfoList.ConvertAll(line => new simpleDialogInfo
            {
                Name = line.Name,
                ID = line.ID,
                dialogOwnerName = translate(line.dialogOwnerName),
                dialogContent = translate(line.dialogContent),
                dialogLineSound = line.dialogLineSound,
                dialogLineInfoList = line.dialogLineInfoList.ConvertAll(answer => new simpleDialogLineInfo
                {
                    Name = answer.Name, ID = answer.ID, dialogLineContent = translate(answer.dialogLineContent),
                }),
            }),
        }),
    };
}
