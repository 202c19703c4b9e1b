/*
 * Marks steps of a mission as done or undone and keeps currentSubObjectiveIndex, the log's flags
 * and the screen in line with them. A report by name finds the step, checks the order, sets the
 * flag, raises the count, and then either completes the mission or leads to the next step. A
 * counter mission uses only the list's first entry, for its sound, event and extra time, and
 * counts in currentSubObjectiveIndex. Events run in the middle of this and may end the mission, so
 * objectiveInProcess is checked again after them.
 */
namespace Zelmar;

/// <summary>Steps that are done and undone, by name or by count.</summary>
public partial class objectiveEventSystem
{
    public void addSubObjectiveCompleteFromEditor(string subObjectiveName) => addSubObjectiveComplete(subObjectiveName);

    public void addSubObjectiveComplete(string subObjectiveName)
    {
        if (!checkIfMissionCanBeStarted(subObjectiveName)) return;
        // Takes the first open step of that name, so steps with the same name are done one after
        // the other. A name that is unknown or already done is ignored.
        var index = objectiveInfoList.FindIndex(step => step.isOpen && step.Name == subObjectiveName);
        if (index < 0) return;
        // A step out of order fails the mission. Disabled steps are not counted: with A, a
        // disabled B and C, the place of C is 1, so it is accepted once A is done and the count is
        // 1.
        if (objectivesFollowsOrder && placeInOrder(index) != currentSubObjectiveIndex)
        {
            stopObjective();
            return;
        }

        var done = objectiveInfoList[index];
        setStepState(index, true);
        // Raised before celebrate, so that the step's event already finds the new count.
        currentSubObjectiveIndex++;
        celebrate(done);
        if (!objectiveInProcess) return; // the step's event has ended the mission
        if (currentSubObjectiveIndex >= numberOfObjectives)
        {
            setObjectiveComplete();
            return;
        }
        addTimeOf(done);
        // Searches only behind the step just done. If nothing open follows there, the index is -1
        // and the text contents stay as they are.
        if (objectiveInfoList.FindIndex(index + 1, static step => step.isOpen) is >= 0 and var next) leadTo(objectiveInfoList[next]);
        updateUIElements();
    }

    public void removeSubObjectiveComplete(string subObjectiveName)
    {
        if (!objectiveInProcess) return;
        var index = objectiveInfoList.FindIndex(step =>
            step.objectiveEnabled && step.subObjectiveComplete && step.Name == subObjectiveName);
        if (index < 0) return;
        // In an ordered mission only the step done last can be undone. With A and B done the count
        // is 2: B has place 1 and may go, A has place 0 and fails the mission.
        if (objectivesFollowsOrder && placeInOrder(index) != currentSubObjectiveIndex - 1)
        {
            stopObjective();
            return;
        }

        setStepState(index, false);
        currentSubObjectiveIndex--;
        if (!objectivesFollowsOrder) checkInCallEventWhenObjectiveNotComplete();
        if (!objectiveInProcess) return;
        // The undone step is open again and may come before the one now marked, so markers and
        // texts are worked out anew from the list.
        removeStepMarkers();
        showStepMarkers();
        writeStep();
    }

    /// <summary>Among the steps that count.</summary>
    int placeInOrder(int index) => objectiveInfoList.Take(index).Count(static step => step.objectiveEnabled);

    /// <summary>
    /// The index is the position in the whole list, disabled steps included, and not the place in
    /// order. The log's flags are laid out the same way.
    /// </summary>
    void setStepState(int index, bool state)
    {
        objectiveInfoList[index].subObjectiveComplete = state;
        if (currentObjectiveLogSystem) currentObjectiveLogSystem.setSubObjectiveCompleteState(missionID, missionScene, index, state);
    }

    void celebrate(objectiveInfo step)
    {
        if (step.useSoundOnSubObjectiveComplete) playAudioSourceShoot(step.subObjectiveCompleteAudioElement);
        if (step.useEventOnSubObjectiveComplete) step.eventOnSubObjectiveComplete.Invoke();
        Log.WriteIf(showDebugPrint, $"{currentSubObjectiveIndex} {numberOfObjectives}");
    }

    void addTimeOf(objectiveInfo step)
    {
        // Without a time limit the timer is not running down, so extra time is ignored.
        if (useTimeLimit && step.giveExtraTime) totalSecondsTimer += step.extraTime;
    }

    // ---- counting; the log keeps one flag for each count

    public void increaseObjectiveCounter()
    {
        if (!useObjectiveCounterInsteadOfList || !checkIfMissionCanBeStarted("counter")) return;
        // The first entry is needed for its sound and event, and its flag closes the counter once
        // the target is reached.
        if (objectiveInfoList.Count == 0 || objectiveInfoList[0].subObjectiveComplete) return;
        var counter = objectiveInfoList[0];
        currentSubObjectiveIndex++;
        // The flag of a count lies one below it: the first count sets flag 0, the third sets flag
        // 2.
        tellLogOfCount(currentSubObjectiveIndex - 1, true);
        celebrate(counter);
        if (!objectiveInProcess) return;
        if (currentSubObjectiveIndex >= numberOfObjectives)
        {
            // Set directly and not by setStepState, which would write the log's flag 0, and that
            // belongs to the first count.
            counter.subObjectiveComplete = true;
            setObjectiveComplete();
            return;
        }
        addTimeOf(counter);
        updateUIElements();
    }

    public void decreaseObjectiveCounter()
    {
        if (!useObjectiveCounterInsteadOfList || !objectiveInProcess || currentSubObjectiveIndex <= 0) return;
        // Lowered first, as the new count is also the index of the flag to clear: from 3 to 2
        // clears flag 2.
        currentSubObjectiveIndex--;
        tellLogOfCount(currentSubObjectiveIndex, false);
        checkInCallEventWhenObjectiveNotComplete();
        updateUIElements();
    }

    void tellLogOfCount(int count, bool state)
    {
        if (currentObjectiveLogSystem) currentObjectiveLogSystem.setSubObjectiveCompleteState(missionID, missionScene, count, state);
    }

    // ---- all of them

    public void resetAllSubObjectives()
    {
        for (var i = 0; i < objectiveInfoList.Count; i++) setStepState(i, false);
        // Needs the old count to know which flags are set, so the count is put to 0 only
        // afterwards.
        for (var i = 0; useObjectiveCounterInsteadOfList && i < currentSubObjectiveIndex; i++) tellLogOfCount(i, false);
        currentSubObjectiveIndex = 0;
    }

    /// <summary>As the log and saved games keep it: a flag for each step, or for each count.</summary>
    internal List<bool> getSubObjectiveCompleteListState() => useObjectiveCounterInsteadOfList
        ? [.. Enumerable.Range(0, objectiveCounterToComplete).Select(count => count < currentSubObjectiveIndex)]
        : objectiveInfoList.ConvertAll(static step => step.subObjectiveComplete);

    /// <summary>Of a saved game, whose list may be shorter or longer than that of this version.</summary>
    public void setSubObjectiveCompleteListState(List<bool> newSubObjectiveCompleteList)
    {
        if (useObjectiveCounterInsteadOfList)
        {
            // The number of set flags is the count, whatever their positions. It is capped: 5
            // saved counts with a target of 3 give 3.
            currentSubObjectiveIndex = Math.Min(newSubObjectiveCompleteList.Count(static done => done), objectiveCounterToComplete);
            if (objectiveInfoList.Count > 0)
                objectiveInfoList[0].subObjectiveComplete = currentSubObjectiveIndex >= objectiveCounterToComplete;
            return;
        }
        // Surplus saved flags are dropped, and steps beyond the saved list keep their state. The
        // count is then taken afresh from the enabled steps, so it cannot disagree with them.
        for (var i = 0; i < objectiveInfoList.Count && i < newSubObjectiveCompleteList.Count; i++)
            objectiveInfoList[i].subObjectiveComplete = newSubObjectiveCompleteList[i];
        currentSubObjectiveIndex = objectiveInfoList.Count(static step => step.objectiveEnabled && step.subObjectiveComplete);
    }
}
