/*
 * Decides which line follows the one on screen, after the next button, an answer, an input or a
 * result from outside. For a line, a jump, a condition and the plain next line are tried in that
 * order; the chosen index goes to show, which has updateDialogContent draw it, or past the end the
 * talk closes. A condition is asked by event: the talk stays where it is until one of the two
 * result methods is called with the outcome.
 */
namespace Zelmar;

/// <summary>Where a line and an answer lead.</summary>
public partial class dialogSystem
{
    /// <summary>An answer that waits for somebody outside; -1: none.</summary>
    public int currentDialogAnswerIndex = -1;

    dialogInfo shownLine => currentDialogInfoList?.at(currentDialogContentIndex);

    // ---- the events of a line

    public void checkDialogEvents()
    {
        if (shownLine is { } line) fireEventsOf(line);
    }

    void fireEventsOf(dialogInfo line)
    {
        if (line.useEventToSendPlayer) line.eventToSendPlayer.Invoke(playerObject);
        line.eventOnDialog.Invoke();
        if (line.activateRemoteTriggerSystem && currentRemoteEventSystem)
            currentRemoteEventSystem.callRemoteEventWithGameObject(line.remoteTriggerName, playerObject);
    }

    // ---- on from a line

    public void setNextDialog()
    {
        if (!dialogActive || shownLine is not { } line) return;
        // From now on a jump in setNextDialog that lands here is sent on to dialogInfoIDToJump.
        if (line.disableDialogAfterSelect) line.dialogInfoDisabled = true;
        currentDialogInfo = line;

        // No target means an empty random list; then the condition or the following line takes its
        // turn.
        if (line.changeToDialogInfoID && targetOf(line) is { } target)
        {
            if (currentDialogInfoList.at(target) is { dialogInfoDisabled: true } said) target = said.dialogInfoIDToJump;
            show(target);
        }
        else if (line.checkConditionForNextLine)
        {
            Log.Write("checking dialog condition");
            if (line.useEventToSendPlayerToCondition) line.eventToSendPlayerToCondition.Invoke(playerObject);
            line.eventToCheckConditionForNextLine.Invoke();
        }
        else showOrClose(currentDialogContentIndex + 1);
    }

    public void setNextDialogWithConditionCheckResult(bool state)
    {
        if (!dialogActive || shownLine is not { } line) return;
        Log.Write("dialog condition result is " + state);
        currentDialogInfo = line;
        showOrClose(state ? line.dialogInfoIDToActivateOnConditionTrue : line.dialogInfoIDToActivateOnConditionFalse);
    }

    void show(int index)
    {
        currentDialogContentIndex = index;
        updateDialogContent();
    }

    void showOrClose(int index)
    {
        if (index < currentDialogInfoList.Count)
        {
            show(index);
            return;
        }
        currentDialogContentIndex = currentDialogInfoList.Count;
        closeDialog();
    }

    /// <summary>None: the list to draw from is empty, and it goes on as if there were no jump.</summary>
    static int? targetOf(dialogInfo line) => !line.useRandomDialogInfoID
        ? line.dialogInfoIDToActivate
        : draw(line.useRandomDialogRange, line.randomDialogRange, line.randomDialogIDList);

    /// <summary>
    /// The cast cuts off the fraction, so a drawn 3.7 becomes 3. Null comes only from an empty list
    /// with the range off.
    /// </summary>
    static int? draw(bool useRange, Vector2 range, List<int> list) =>
        useRange ? (int)Chance.Range(range.X, range.Y) : list.Count > 0 ? Chance.Pick(list) : null;

    // ---- on from an answer

    /// <summary>By the button that shows it.</summary>
    public void setDialogContentAnswer(Button buttonPressed)
    {
        if (!dialogActive || shownLine is not { } line) return;
        // showAnswers stores the buttons in the answers, so this works for a line that has been
        // drawn. A null button matches nothing.
        var index = line.dialogLineInfoList.FindIndex(answer => buttonPressed && answer.dialogLineButton == buttonPressed);
        if (index < 0) return;
        var answer = currentDialogLineInfo = line.dialogLineInfoList[index];
        if (answer.answerNotAvailable)
        {
            Log.WriteIf(showDebugPrint, "answer not available");
            return;
        }

        // Comes after the check above, so choosing an unavailable answer disables nothing.
        if (line.disableDialogAfterSelect) line.dialogInfoDisabled = true;
        if (answer.disableLineAfterSelect) answer.lineDisabled = true;
        if (!answer.useRandomDialogInfoID && answer.checkConditionForNextLine)
        {
            // Set before the events, because a listener may deliver its result while they are
            // still running.
            currentDialogAnswerIndex = index;
            if (answer.useEventToSendPlayerToCondition) answer.eventToSendPlayerToCondition.Invoke(playerObject);
            answer.eventToCheckConditionForNextLine.Invoke();
            return;
        }
        var drawn = answer.useRandomDialogInfoID
            ? draw(answer.useRandomDialogRange, answer.randomDialogRange, answer.randomDialogIDList) : null;
        // An answer does not fall back on the following line, so an empty random list leads to its
        // fixed target.
        show(drawn ?? answer.dialogInfoIDToActivate);
    }

    public void setDialogAnswerConditionCheckResult(bool state)
    {
        if (!dialogActive || shownLine?.dialogLineInfoList.at(currentDialogAnswerIndex) is not { } answer) return;
        // Cleared first, so a second result for the same question finds no answer.
        currentDialogAnswerIndex = -1;
        show(state ? answer.dialogInfoIDToActivateOnConditionTrue : answer.dialogInfoIDToActivateOnConditionFalse);
    }

    // ---- on by the input

    public void inputPlayNextDialogWioutPausingPlayer()
    {
        if (!dialogActive || !canUseInputToSetNextDialog || Time.Now < lastTimeDialogStarted + secondsBeforeInputCounts) return;
        Log.WriteIf(showDebugPrint, "next dialog");
        // Subtitles come first, then closing, then the next line. A line with neither a way to
        // close nor a next button ignores the input.
        if (playDialogWithoutPausingPlayerActions) hurrySubtitles();
        else if (canBeClosed) closeDialog();
        else if (shownLine is { useNexLineButton: true }) setNextDialog();
    }
}
