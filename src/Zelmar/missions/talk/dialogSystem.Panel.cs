/*
 * Draws the shown line on the panel, and as a subtitle too when the talk leaves the player free.
 * updateDialogContent sets the order: text, places, answers, buttons, then the line's events, and
 * voice and gesture after them, because an event may already have led elsewhere. Texts are taken
 * from dialogInfoList and, where that has none, from the line itself. The answers' widgets form a
 * pool that grows and is reused; showAnswers ties each button to its answer, which is how a press
 * finds it again.
 */
namespace Zelmar;

/// <summary>The line on the screen, and below it the answers.</summary>
public partial class dialogSystem
{
    /// <summary>One answer's place. They are made as they are needed, and kept.</summary>
    public class dialogPanelInfo
    {
        public string Name;
        public SceneObject dialogOptionObject;
        public Button dialogOptionButton;
        public Text dialogOptionText;
    }

    public Color regularAnswerColor = Color.White, notAvailableAnswerColor = Color.Red, availableAnswerColor = Color.Green;

    // ---- its parts

    public SceneObject dialogPanel;
    public Text currentDialogOwnerNameText;
    public SceneObject dialogContentWithoutOptions, dialogContentWithOptions;
    public Text mainLineText;
    /// <summary>Where the line stands.</summary>
    public Transform mainLineTextWithoutOptions, mainLineTextWithOptions;
    public SceneObject nextLineButton, closeDialogButton;

    public SceneObject dialogOptionsPanel;
    public RectTransform dialogOptionsPanelRectTransform;
    public Transform dialogOptionsParent;
    public ScrollView dialogOptionsScrollRect;
    public RectTransform dialogOptionsScrollRectRectTransform;
    public SceneObject dialogOptionTemplate;
    /// <summary>The places of panel and list, with a line above the answers and without.</summary>
    public RectTransform dialogOptionsWithDialogLinePosition, dialogOptionsWithoutDialogLinePosition, dialogOptionsListSizeWithDialog,
        dialogOptionsListSizeWithoutDialog;

    // ---- state

    public List<dialogPanelInfo> dialogPanelInfoList = new();
    /// <summary>
    /// The last line that stayed on screen, for answers that are shown under it.
    /// </summary>
    public string previousDialogLine = "";
    public AudioElement _currentPlayingDialogAudioElement = new();

    /// <summary>The button or answer that whoever has no pointer begins with.</summary>
    public SceneObject firstChoice { get; private set; }
    public float lineShownAt { get; private set; }
    /// <summary>The line ends the talk, or nothing leads on from it.</summary>
    bool canBeClosed;

    /// <summary>
    /// Matched by position, not by ID, so this list must keep the order of currentDialogInfoList.
    /// </summary>
    simpleDialogInfo shownTexts => dialogInfoList?.at(currentDialogContentIndex);
    /// <summary>
    /// Falls back on null alone: an empty translated name stays empty.
    /// </summary>
    string speaker => shownTexts?.dialogOwnerName ?? shownLine.dialogOwnerName;
    string lineText => shownTexts?.dialogContent ?? shownLine.dialogContent;

    public void updateDialogContent()
    {
        if (shownLine is not { } line)
        {
            Log.Warning($"WARNING: Dialog index not configured properly for an ID configured as {currentDialogContentIndex} \n" +
                "Make sure to adjust this dialog content with the proper values");
            // Nothing on the panel is redrawn; the next step then starts from the first line.
            currentDialogContentIndex = 0;
            return;
        }

        lineShownAt = Time.Now;
        var hasAnswers = line.dialogLineInfoList.Count > 0;
        writeLine(hasAnswers);
        if (hasAnswers) placeAnswers(line);
        hudParts.show(dialogOptionsPanel, hasAnswers);
        // Before the buttons, since showButtons needs to know which answers are available.
        var firstAnswer = showAnswers(line);
        firstChoice = showButtons(line, firstAnswer);
        if (dialogOptionsScrollRect) dialogOptionsScrollRect.NormalizedPosition = new(0.5f, 1);

        // Read before the events, which can move the index that lineText depends on.
        var said = lineText;
        if (!line.activateWhenDialogClosed) checkDialogEvents();
        if (!dialogActive || shownLine != line) return; // an event has led to another line
        // Set this late because writeLine above still needed the text of the line before.
        previousDialogLine = said;
        speak(line);
        gesture(line);
        // Subtitles leave the selection alone, as the player is still playing.
        if (pauseManager && !playDialogWithoutPausingPlayerActions) pauseManager.setSelectedUIGameObject(firstChoice);
    }

    void writeLine(bool hasAnswers)
    {
        var isSubtitle = playDialogWithoutPausingPlayerActions;
        // Lets answers stand under the text of the line before, which previousDialogLine still
        // holds here.
        missionTexts.writeAsIs(mainLineText, hasAnswers && shownLine.showPreviousDialogLineOnOptions ? previousDialogLine : lineText);
        var place = hasAnswers ? mainLineTextWithOptions : mainLineTextWithoutOptions;
        if (mainLineText && place) mainLineText.Transform.SetParent(place, keepWorldPose: false);
        hudParts.show(dialogContentWithoutOptions, !hasAnswers);
        hudParts.show(dialogContentWithOptions, hasAnswers);

        hudParts.show(simpleDialogContent, isSubtitle);
        if (isSubtitle) missionTexts.writeAsIs(simpleDialogText, $"{speaker}: {lineText}");
        var written = isSubtitle ? simpleDialogText : mainLineText;
        if (useCustomTextAnchorAndAligment && written) written.Anchor = currentCompleteDialogInfo.textAnchor;
        if (currentDialogContentSystem.showDialogOnwerName) missionTexts.writeAsIs(currentDialogOwnerNameText, speaker);
    }

    void placeAnswers(dialogInfo line)
    {
        // Counts as having a line if the flag is set, even when the previous text is empty.
        var withLine = line.showPreviousDialogLineOnOptions || !string.IsNullOrEmpty(lineText);
        copy(withLine ? dialogOptionsWithDialogLinePosition : dialogOptionsWithoutDialogLinePosition, dialogOptionsPanelRectTransform);
        copy(withLine ? dialogOptionsListSizeWithDialog : dialogOptionsListSizeWithoutDialog, dialogOptionsScrollRectRectTransform);

        static void copy(RectTransform from, RectTransform to)
        {
            if (from && to)
            {
                to.AnchoredPosition = from.AnchoredPosition;
                to.SizeDelta = from.SizeDelta;
            }
        }
    }

    SceneObject showButtons(dialogInfo line, SceneObject firstAnswer)
    {
        var leadsOn = !line.isEndOfDialog && line.useNexLineButton;
        // With no next button, a line whose answers are all disabled or unavailable can be closed,
        // or the player would have nothing to choose. A line without answers falls under this too.
        canBeClosed = line.isEndOfDialog || !leadsOn && !line.dialogLineInfoList.Exists(canBeChosen);
        hudParts.show(closeDialogButton, canBeClosed);
        hudParts.show(nextLineButton, leadsOn);
        return canBeClosed ? closeDialogButton : leadsOn ? nextLineButton : firstAnswer;
    }

    static bool canBeChosen(dialogLineInfo answer) => !answer.lineDisabled && !answer.answerNotAvailable;

    // ---- the answers

    SceneObject showAnswers(dialogInfo line)
    {
        var answers = line.dialogLineInfoList;
        while (dialogPanelInfoList.Count < answers.Count && dialogOptionTemplate) dialogPanelInfoList.Add(makeAnswer());

        SceneObject first = null;
        // Runs over the widgets and not the answers, so that surplus ones are hidden: with five
        // widgets and three answers the last two go inactive.
        for (var i = 0; i < dialogPanelInfoList.Count; i++)
        {
            var (widget, answer) = (dialogPanelInfoList[i], answers.at(i));
            // An unavailable answer stays visible in its own colour; a disabled one disappears.
            widget.dialogOptionObject.SetActive(answer is { lineDisabled: false });
            if (answer == null) continue;
            // Has to precede the colour, the added text and canBeChosen, which use its result.
            checkStat(answer);
            answer.dialogLineButton = widget.dialogOptionButton;
            var text = shownTexts?.dialogLineInfoList.at(i)?.dialogLineContent ?? answer.dialogLineContent;
            missionTexts.writeAsIs(widget.dialogOptionText, text + answer.extraDialogLineContent);
            if (widget.dialogOptionText) widget.dialogOptionText.Color =
                !answer.useStatToShowLine ? regularAnswerColor : answer.answerNotAvailable ? notAvailableAnswerColor : availableAnswerColor;
            if (!first && canBeChosen(answer)) first = widget.dialogOptionObject;
        }
        return first;
    }

    dialogPanelInfo makeAnswer()
    {
        var made = hudParts.copyUnder(dialogOptionTemplate, dialogOptionsParent);
        made.SetActive(true);
        return new()
        {
            Name = made.Name,
            dialogOptionObject = made,
            dialogOptionButton = made.GetComponentInChildren<Button>(includeInactive: true),
            dialogOptionText = made.GetComponentInChildren<Text>(includeInactive: true),
        };
    }

    void checkStat(dialogLineInfo answer)
    {
        // Reset first, as the answer keeps the result of its last showing while the player's stats
        // may have changed. Without a stats system the answer stays available.
        answer.answerNotAvailable = false;
        answer.extraDialogLineContent = "";
        if (!answer.useStatToShowLine || !mainPlayerStatsSystem) return;
        var (amount, flag) = (mainPlayerStatsSystem.getStatValue(answer.statName), mainPlayerStatsSystem.getBoolStatValue(answer.statName));
        // The minimum itself is enough: with 5 needed, 5 passes and 4 does not.
        answer.answerNotAvailable = answer.statIsAmount ? amount < answer.minStateValue : flag != answer.boolStateValue;
        // Shows what the player has, not what is needed.
        answer.extraDialogLineContent =
            $" ({missionTexts.localized(answer.statName)} -> {(answer.statIsAmount ? Texts.Of(amount) : flag.ToString())} )";
    }

    // ---- the voice

    void speak(dialogInfo line)
    {
        // Comes before the check, so a line without a sound also silences the one before.
        stopVoice();
        if (!line.useDialogLineSound) return;
        var voice = shownTexts?.dialogLineAudioElement ?? line.dialogLineAudioElement;
        if (voice == null) return;
        if (dialogAudioSource) voice.audioSource = dialogAudioSource;
        AudioPlayer.PlayOneShot(voice, SceneObject, volumeScale: 1);
        // Kept so that stopVoice can find it when the next line begins.
        _currentPlayingDialogAudioElement = voice;
    }

    void stopVoice()
    {
        if (_currentPlayingDialogAudioElement?.clip) AudioPlayer.Stop(_currentPlayingDialogAudioElement, SceneObject);
    }
}
