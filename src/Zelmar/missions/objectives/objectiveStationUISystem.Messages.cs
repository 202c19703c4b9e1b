/*
 * Shows the accepted and the complete panel, each driven by its own routine so that neither cuts
 * the other short. A new message stops the running routine of its kind and starts the delay
 * afresh. The complete message can be timed or stay until disableMissionCompletePanel is called,
 * and missionOnMenu finds its mission unless the caller names one. Only the timed form locks the
 * use of devices.
 */
namespace Zelmar;

/// <summary>"Accepted" and "complete", for every mission of the player. A new message takes the place of the old one.</summary>
public partial class objectiveStationUISystem
{
    public bool disableMissionCompletePanelAfterTime;
    public float delayToDisableMissionPanel;
    public float dissableObjectiveAcceptedPanelDelay;
    /// <summary>Nothing can be used while the complete message shows.</summary>
    public bool completeMessageRestsDevices = true;

    public SceneObject missionCompletePanel;
    public Text missionCompleteNameText, missionCompleteRewardsText;
    public SceneObject missionAcceptedPanel;
    public Text missionAcceptedNameText;

    /// <summary>The one that the last complete message was about.</summary>
    public objectiveEventSystem currentObjectiveEventSystem;

    Routine completeCoroutine, acceptedMessageCoroutine;

    // ---- accepted

    public void showMissionAcceptedMessage(string missionText)
    {
        // Before initialization the request is dropped, not kept for later.
        if (!componentInitialized) return;
        StopRoutine(acceptedMessageCoroutine);
        acceptedMessageCoroutine = StartRoutine(showAccepted(missionText));
    }

    IEnumerator showAccepted(string missionText)
    {
        enableAndSetMissionAcceptedPanelInfo(missionText);
        eventOnMissionAccepted.Invoke();
        yield return Wait.Seconds(dissableObjectiveAcceptedPanelDelay);
        disableMissionAcceptedPanel();
    }

    public void enableAndSetMissionAcceptedPanelInfo(string missionText)
    {
        hudParts.show(missionAcceptedPanel, true);
        missionTexts.write(missionAcceptedNameText, missionText);
    }

    public void disableMissionAcceptedPanel() => hudParts.show(missionAcceptedPanel, false);

    // ---- complete

    public void showMissionCompleteMessage()
    {
        // The untimed form starts no routine and doesn't stop one that is running.
        if (disableMissionCompletePanelAfterTime) showMissionCompleteMessageTemporarily(delayToDisableMissionPanel);
        else enableAndSetMissionCompletePanelInfo();
    }

    public void showMissionCompleteMessageTemporarily(float delayToDisablePanel) =>
        showMissionCompleteMessageTemporarily(delayToDisablePanel, missionOnMenu());

    /// <summary>Of several that run, any may be the one that is done.</summary>
    internal void showMissionCompleteMessageTemporarily(float delayToDisablePanel, objectiveEventSystem mission)
    {
        // The stopped routine never reaches its own unlocking, so the new one takes that over.
        // With a delay of 3 seconds and a second message after 2, devices are locked for 5 in all.
        StopRoutine(completeCoroutine);
        completeCoroutine = StartRoutine(showComplete(delayToDisablePanel, mission));
    }

    IEnumerator showComplete(float seconds, objectiveEventSystem mission)
    {
        // Decided once and kept, so that the button is enabled at the end only if this routine
        // disabled it, even if the setting changes during the wait.
        var rests = completeMessageRestsDevices && usingDevicesManager;
        if (rests) usingDevicesManager.setUseDeviceButtonEnabledState(false);
        writeComplete(mission);
        yield return Wait.Seconds(seconds);
        disableMissionCompletePanel();
        if (rests) usingDevicesManager.setUseDeviceButtonEnabledState(true);
    }

    public void enableAndSetMissionCompletePanelInfo() => writeComplete(missionOnMenu());

    void writeComplete(objectiveEventSystem mission)
    {
        hudParts.show(missionCompletePanel, true);
        currentObjectiveEventSystem = mission;
        // Without a mission the panel still opens, with the texts it had before.
        if (!mission) return;
        missionTexts.write(missionCompleteNameText, mission.generalObjectiveName);
        missionTexts.write(missionCompleteRewardsText, mission.objectiveRewards);
    }

    /// <summary>
    /// What the player is looking at comes first: the character's offer, then the selected row of
    /// the board. With the menu closed or no row selected it is the log's current mission, or null
    /// without a log.
    /// </summary>
    objectiveEventSystem missionOnMenu()
    {
        if (menuOpened && useCharacterObjectivePanel) return offered;
        if (menuOpened && currentObjectiveSlot != null) return currentObjectiveSlot.objectiveEventManager;
        return mainObjectiveLogSystem ? mainObjectiveLogSystem.getCurrentObjectiveEventSystem() : null;
    }

    public void disableMissionCompletePanel() => hudParts.show(missionCompletePanel, false);
}
