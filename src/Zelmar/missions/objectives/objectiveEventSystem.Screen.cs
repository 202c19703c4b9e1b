/*
 * Draws a running mission on the player's HUD and map, and runs its time limit. Name, description
 * and panel are written while hasScreen holds, and the clock while hasClock holds, so two missions
 * can share the HUD. setMissionInfoOnHUd looks up the HUD elements, then writeStep picks the texts
 * and updateUIElements writes them. OnFrame counts the time down, stops the mission at zero and
 * brings the delayed markers. Step markers are remembered in shownMarkers, which has to be cleared
 * before they can be created again.
 */
namespace Zelmar;

/// <summary>
/// What the player sees of a running mission: its texts, its clock and its markers. Of several missions the log says which
/// one has the screen.
/// </summary>
public partial class objectiveEventSystem
{
    /// <summary>
    /// Step markers that have been created since the last removeStepMarkers. showMarker consults it
    /// so that a marker shared by two steps, or asked for twice, is created once. Extra markers are
    /// not entered here.
    /// </summary>
    readonly List<mapObjectInformation> shownMarkers = [];

    /// <summary>
    /// Without a log there is no rival, so the mission has the screen. With one, it must be in the
    /// log's list of running missions, so this turns false as soon as the log has been told of its
    /// end.
    /// </summary>
    bool hasScreen => !currentObjectiveLogSystem || currentObjectiveLogSystem.missionOnScreen == this;
    bool hasClock => useTimeLimit && (!currentObjectiveLogSystem || currentObjectiveLogSystem.missionOnClock == this);

    // ---- texts

    /// <summary>Also when it gets the screen back from another mission.</summary>
    public void setMissionInfoOnHUd()
    {
        if (mainPlayerComponentsManager && mainPlayerComponentsManager.mainPlayerStatesManager)
            mainAudioSource = mainPlayerComponentsManager.mainPlayerStatesManager.getAudioSourceElement("Timer Audio Source");
        if (!gameInfoHudManager) return;
        // The clock comes before the check for the screen, because a mission against the clock
        // keeps it while another one has the texts.
        if (hasClock) showClock();
        if (!hasScreen) return;

        currentObjectiveNameText = findText(currentObjectiveNameText, objectiveInfoMainPanelName, objectiveTextInfoPanelName);
        currentObjectiveDescriptionText = findText(currentObjectiveDescriptionText, objectiveInfoMainPanelName,
            objectiveDescriptionTextName);
        if (!objectiveInfoPanel) objectiveInfoPanel = gameInfoHudManager.getHudElement(objectiveInfoMainPanelName, objectiveInfoPanelName);
        hudParts.show(currentObjectiveNameText, showObjectiveName);
        hudParts.show(currentObjectiveDescriptionText, showObjectiveDescription);
        hudParts.show(objectiveInfoPanel, showObjectiveName || showObjectiveDescription);
        writeStep();
        if (hideObjectivePanelsAfterXTime) disableObjectivePanelsAfterXTime();
    }

    Text findText(Text known, string group, string element)
    {
        if (known) return known;
        var found = gameInfoHudManager.getHudElement(group, element);
        return found ? found.GetComponent<Text>() : null;
    }

    /// <summary>The open step after the last one that is done, or else the first that is open.</summary>
    objectiveInfo currentStep()
    {
        // With A open, B done and C open, the last done is B and C is chosen. With A open and B
        // done, nothing follows B, so the search starts over and finds A. If none is done the
        // index is -1 and the whole list is searched.
        var last = objectiveInfoList.FindLastIndex(static step => step.objectiveEnabled && step.subObjectiveComplete);
        return objectiveInfoList.Skip(last + 1).FirstOrDefault(static step => step.isOpen)
            ?? objectiveInfoList.Find(static step => step.isOpen);
    }

    void writeStep()
    {
        // Without an open step, or if the step has no text of its own, the mission's general text
        // is used. The contents are stored even when updateUIElements writes nothing, and are
        // there when the screen comes back.
        var step = currentStep();
        currentObjectiveNameTextContent = step is { setObjectiveNameOnScreen: true } ? step.objectiveName : generalObjectiveName;
        currentObjectiveDescriptionTextContent =
            step is { setObjectiveDescriptionOnScreen: true } ? step.objectiveDescription : generalObjectiveDescription;
        updateUIElements();
    }

    /// <summary>The next step brings its marker, and its texts if it has any.</summary>
    void leadTo(objectiveInfo next)
    {
        // Only the text contents change here; the caller writes them with updateUIElements. A step
        // without its own text leaves the previous content in place, whereas writeStep goes back
        // to the general one.
        if (!enableAllMapObjectInformationAtOnce) showMarker(next);
        if (next.setObjectiveNameOnScreen) currentObjectiveNameTextContent = next.objectiveName;
        if (next.setObjectiveDescriptionOnScreen) currentObjectiveDescriptionTextContent = next.objectiveDescription;
    }

    /// <summary>Also after a change of the language.</summary>
    public void updateUIElements()
    {
        if (!objectiveInProcess || !hasScreen) return;
        if (showObjectiveName) missionTexts.write(currentObjectiveNameText, currentObjectiveNameTextContent);
        // The amount is appended after the translation, because a key with "(1/3)" behind it would
        // not be found in the table. That is why the result is written as it is.
        if (showObjectiveDescription)
            missionTexts.writeAsIs(currentObjectiveDescriptionText,
                checkShowAmountOfSubObjectivesComplete(missionTexts.localized(currentObjectiveDescriptionTextContent)));
    }

    public string checkShowAmountOfSubObjectivesComplete(string description) =>
        showAmountOfSubObjectivesComplete ? $"{description} ({currentSubObjectiveIndex}/{numberOfObjectives})" : description;

    public void disableHUDElements()
    {
        // The pending routine is stopped first, or it would run on after the mission's texts are
        // gone. The rest depends on hasClock and hasScreen, so with a log this hides something
        // only while the mission is still among those running.
        stopDisableObjectivePanelsAfterXTimeCoroutine();
        if (hasClock) hudParts.show(screenTimerText, false);
        if (!hasScreen) return;
        hudParts.show(currentObjectiveNameText, false);
        hudParts.show(currentObjectiveDescriptionText, false);
        hudParts.show(objectiveInfoPanel, false);
    }

    public void disableObjectivePanelsAfterXTime()
    {
        // A countdown that is already under way is dropped, or it would hide the newly shown panel
        // too early.
        stopDisableObjectivePanelsAfterXTimeCoroutine();
        hidePanelsCoroutine = StartRoutine(hidePanels());
    }

    public void stopDisableObjectivePanelsAfterXTimeCoroutine() => StopRoutine(hidePanelsCoroutine);

    IEnumerator hidePanels()
    {
        yield return Wait.Seconds(timeToHideObjectivePanel);
        // The screen may have gone to another mission during the wait, and its texts must stay.
        if (!hasScreen) yield break;
        hudParts.show(currentObjectiveNameText, false);
        if (showObjectiveDescription) hudParts.show(currentObjectiveDescriptionText, false);
        if (showObjectiveName || showObjectiveDescription) hudParts.show(objectiveInfoPanel, false);
    }

    // ---- the clock

    void startTimer() => totalSecondsTimer = useTimeLimit ? secondsToComplete + minutesToComplete * 60 : 0;

    protected override void OnFrame()
    {
        // The order matters: the timer may stop the mission, so objectiveInProcess is asked again
        // before any markers are brought.
        if (!objectiveInProcess) return;
        if (useTimeLimit) runTimer();
        if (!objectiveInProcess || !enableAllMapObjectInformationOnTime || lastTimeObjectiveInProcess <= 0) return;
        if (Time.Now <= lastTimeObjectiveInProcess + timeToEnableAllMapObjectInformation) return;
        // Set to 0 before the call, since timedMarkersAreShown reads it. Otherwise showStepMarkers
        // would stop at the first marker. The 0 also keeps this branch from running again.
        lastTimeObjectiveInProcess = 0;
        showStepMarkers();
    }

    void runTimer()
    {
        var before = totalSecondsTimer;
        totalSecondsTimer -= Time.Delta * timerSpeed;
        if (hasClock) showClock();
        // With secondSoundTimerLowerThan at 10, going from 11.02 to 10.98 ticks, as 9.98 is within
        // the limit. Going from 12.01 to 11.99 does not, as 10.99 is above it.
        if (secondTimerAudioElement != null && totalSecondsTimer - 1 <= secondSoundTimerLowerThan && isNewSecond(before, totalSecondsTimer))
            playAudioSourceShoot(secondTimerAudioElement);
        // Comes last, so that the clock has already been drawn at "00:00" when the mission stops.
        if (totalSecondsTimer <= 0) stopObjective();
    }

    void showClock()
    {
        if (gameInfoHudManager) screenTimerText = findText(screenTimerText, timerPanelName, timerTextPanelName);
        hudParts.show(screenTimerText, true);
        missionTexts.writeAsIs(screenTimerText, convertSeconds());
    }

    public string convertSeconds() => countdownText(totalSecondsTimer);

    /// <summary>One tick for each second, however many frames it has.</summary>
    internal static bool isNewSecond(float before, float now) => MathF.Floor(now) < MathF.Floor(before);

    /// <summary>As in "01:30".</summary>
    internal static string countdownText(float seconds)
    {
        // Seconds are rounded down and time below zero counts as zero: 90.7 gives 1 minute and
        // 30.7 seconds, thus "01:30", and -0.2 gives "00:00".
        var minutes = MathF.Floor(MathF.Max(0, seconds) / 60);
        return $"{minutes:00}:{MathF.Floor(MathF.Max(0, seconds) - minutes * 60):00}";
    }

    /// <summary>With the mission's own source, if the player has one for it.</summary>
    public void playAudioSourceShoot(AudioElement audioElement)
    {
        if (audioElement == null) return;
        // Replaces whatever source the element had, and the element keeps it afterwards.
        if (mainAudioSource) audioElement.audioSource = mainAudioSource;
        AudioPlayer.PlayOneShot(audioElement, SceneObject, volumeScale: 1);
    }

    // ---- markers

    public void setMissionInfoOnMap()
    {
        showStepMarkers();
        if (!useExtraListMapObjectInformation) return;
        foreach (var marker in extraListMapObjectInformation)
            if (marker) marker.createMapIconInfo();
    }

    /// <summary>
    /// Stays true for the rest of the run, so that after an undone step the markers of all open
    /// steps come back and not just the first.
    /// </summary>
    bool timedMarkersAreShown => enableAllMapObjectInformationOnTime && lastTimeObjectiveInProcess == 0;

    /// <summary>
    /// Stops at the first step that has a marker to show, including one that is already shown. If
    /// step 1 is done, step 2 has no marker and step 3 has one, step 3 gets it.
    /// </summary>
    void showStepMarkers()
    {
        foreach (var step in objectiveInfoList)
            if (showMarker(step) && !enableAllMapObjectInformationAtOnce && !timedMarkersAreShown) return;
    }

    /// <summary>False for a step that has none to show.</summary>
    bool showMarker(objectiveInfo step)
    {
        var marker = step.currentMapObjectInformation;
        if (!step.isOpen || !step.useMapObjectInformation || !marker) return false;
        if (shownMarkers.Contains(marker)) return true;
        shownMarkers.Add(marker);
        marker.createMapIconInfo();
        return true;
    }

    /// <summary>
    /// Looks at done and disabled steps too; only the place that the marker stands for is compared.
    /// </summary>
    internal bool leadsTo(SceneObject place)
    {
        foreach (var step in objectiveInfoList)
            if (step.currentMapObjectInformation && step.currentMapObjectInformation.marked == place) return true;
        return false;
    }

    void removeStepMarkers()
    {
        // Without this showMarker would take the removed markers for shown and not create them
        // again.
        shownMarkers.Clear();
        foreach (var step in objectiveInfoList)
            if (step.currentMapObjectInformation) step.currentMapObjectInformation.removeMapObject();
    }

    /// <summary>
    /// Kept apart from the step markers, so that undoing a step leaves these on the map.
    /// </summary>
    void removeExtraMarkers()
    {
        if (!useExtraListMapObjectInformation) return;
        foreach (var marker in extraListMapObjectInformation)
            if (marker) marker.removeMapObject();
    }
}
