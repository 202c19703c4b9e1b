/*
 * Moves a mission between waiting, running and complete, which the flags objectiveInProcess and
 * objectiveComplete hold. startObjective checks the player, the state and the level, then begin
 * marks the mission as running and enters it in the log. setObjectiveComplete ends it for good,
 * stopObjective returns it to waiting, and setObjectiveAsCompleteOnLoad restores a finished one.
 * The log system, where there is one, is told of each of these changes. rewardsObtained keeps the
 * reward from being given twice, also across a load.
 */
namespace Zelmar;

/// <summary>From the start of a mission to its end, good or bad, and back again after a load.</summary>
public partial class objectiveEventSystem
{
    // ---- starting

    public void startObjective()
    {
        // Looked up only when missing or not properly assigned. If there is still no player, the
        // start ends with a warning and the mission's state is unchanged.
        if (!currentPlayer || !playerAssignedProperly) findPlayerOnScene();
        if (!currentPlayer)
        {
            Log.Warning("WARNING: no player controller has been assigned to the mission. Make sure to use a trigger to activate the " +
                "mission or assign the player manually");
            return;
        }
        // A complete mission does not start again. A running one does only with
        // canCancelPreviousMissionToStartNewOne, and then begin cancels through the log first.
        if (objectiveComplete || objectiveInProcess && !canCancelPreviousMissionToStartNewOne) return;
        if (!playerHasLevel())
        {
            eventOnNotEnoughLevel.Invoke();
            return;
        }

        // Read before begin sets the flag; read afterwards it would be true and the accepted panel
        // would never show.
        var wasInProcess = objectiveInProcess;
        begin();
        var board = mainPlayerComponentsManager ? mainPlayerComponentsManager.mainObjectiveStationUISystem : null;
        if (!wasInProcess && showMissionAcceptedPanel && board) board.showMissionAcceptedMessage(generalObjectiveName);
        setMissionInfoOnHUd();
        setMissionInfoOnMap();
    }

    /// <summary>
    /// The level matters only if there is a log that checks levels and the mission uses a minimum.
    /// With minPlayerLevel 5, level 5 passes and level 4 does not; a player without an experience
    /// system is refused.
    /// </summary>
    internal bool playerHasLevel() => !currentObjectiveLogSystem || !currentObjectiveLogSystem.checkMinLevelOnMissions ||
        !useMinPlayerLevel || mainPlayerExperienceSystem && mainPlayerExperienceSystem.currentLevel >= minPlayerLevel;

    void begin()
    {
        // Has to come before the flag is set: if the cancel reaches stopObjective on this same
        // mission, that clears objectiveInProcess, and the next line sets it again.
        if (canCancelPreviousMissionToStartNewOne && currentObjectiveLogSystem) currentObjectiveLogSystem.cancelPreviousObjective();
        objectiveInProcess = true;
        startTimer();
        if (useEventOnObjectiveStart) eventOnObjectiveStart.Invoke();
        addObjectiveToPlayerLogMenu();
        if (currentObjectiveLogSystem) currentObjectiveLogSystem.activeObjective(this);
        lastTimeObjectiveInProcess = Time.Now;
    }

    /// <summary>Without starting it.</summary>
    public void addObjectiveToPlayerLogMenu()
    {
        if (currentObjectiveLogSystem)
            currentObjectiveLogSystem.addObjective(generalObjectiveName, generalObjectiveDescription, objectiveFullDescription,
                objectiveLocaltion, objectiveRewards, this, addObjectiveToPlayerLogSystem);
    }

    /// <summary>Whether the report of a step counts. It may start the mission; when that start is refused, it doesn't count.</summary>
    bool checkIfMissionCanBeStarted(string reported)
    {
        if (objectiveInProcess) return true;
        if (objectiveComplete)
        {
            Log.WriteIf(showDebugPrint, $"mission already complete, avoiding to set sub objective complete {reported}");
            return false;
        }
        if (!addMissionToLogIfMissionStartsAndNotBeingInProcess) return false;

        findPlayerOnScene();
        // A player configured by hand is enough, even if playerAssignedProperly is still false.
        if (!playerAssignedProperly && !(setCurrentPlayerManually && currentPlayerToConfigure))
        {
            Log.Warning($"WARNING: If you configure the mission {generalObjectiveName} with the parameter add Mission To Log If Mission " +
                "Starts And Not Being In Process, make sure to assign the player manually, so the info can be managed properly");
            return false;
        }

        // a mission that is over with its first step needs neither screen nor map
        if (objectiveInfoList.Count > 1 || objectiveCounterToComplete > 1) startObjective();
        else begin();
        // Read back instead of assumed, because startObjective can return early. With level 3
        // where 5 is needed, the flag is still false and the step is not counted.
        return objectiveInProcess;
    }

    // ---- finishing

    public void setObjectiveCompleteFromEditor() => setObjectiveComplete();

    /// <summary>
    /// Both flags change before the events, so a listener that calls startObjective or
    /// stopObjective finds the mission complete and is turned away.
    /// </summary>
    public void setObjectiveComplete()
    {
        objectiveInProcess = false;
        objectiveComplete = true;
        disableHUDElements();
        eventWhenObjectiveComplete.Invoke();
        if (giveRewardOnObjectiveComplete) giveRewardToPlayer();
        eventWhenObjectiveCompleteSendPlayer.Invoke(currentPlayer);
        if (useSoundOnSubObjectiveComplete) playAudioSourceShoot(subObjectiveCompleteAudioElement);
        if (currentObjectiveLogSystem) currentObjectiveLogSystem.objectiveComplete(this);
        removeExtraMarkers();

        var hub = mainPlayerComponentsManager;
        // Only the panel and the save need the hub; events, reward and log entry are done by now.
        if (!hub) return;
        if (showMissionCompletePanel && hub.mainObjectiveStationUISystem)
            hub.mainObjectiveStationUISystem.showMissionCompleteMessageTemporarily(delayToDisableMissionPanel, this);
        // Last, so that the save follows the reward and the log entry.
        if (saveGameOnMissionComplete && hub.mainSaveGameSystem) hub.mainSaveGameSystem.saveGameWhenReturningHomeMenu();
    }

    /// <summary>Once.</summary>
    public void giveRewardToPlayer()
    {
        if (rewardsObtained) return;
        if (useEventObjectiveCompleteReward) eventObjectiveCompleteReward.Invoke(currentPlayer);
        rewardsObtained = true;
        if (currentObjectiveLogSystem) currentObjectiveLogSystem.setObtainedRewardState(missionID, missionScene, true);
    }

    // ---- failing

    public void cancelPreviousObjective()
    {
        Log.WriteIf(showDebugPrint, $"-------------------------------------------------------cancelling mission {generalObjectiveName}");
        // Set only while stopObjective runs, to keep the failure sound silent: a cancelled mission
        // was not failed.
        cancellingMisionActive = true;
        stopObjective();
        cancellingMisionActive = false;
    }

    /// <summary>It can be started again. What is complete stays complete.</summary>
    public void stopObjective()
    {
        // Holds for cancelPreviousObjective too, which gets here through this method.
        if (objectiveComplete) return;
        objectiveInProcess = false;
        if (useSoundOnObjectiveNotComplete && !cancellingMisionActive) playAudioSourceShoot(objectiveNotCompleteAudioElement);
        if (resetSubobjectivesIfCancellingMission) resetAllSubObjectives();
        removeStepMarkers();
        disableHUDElements();
        if (currentObjectiveLogSystem) currentObjectiveLogSystem.cancelObjective(this);
        removeExtraMarkers();
        checkInCallEventWhenObjectiveNotComplete();
    }

    /// <summary>
    /// stopObjective calls it last, when flags, markers, HUD and log entry are already dealt with.
    /// </summary>
    public void checkInCallEventWhenObjectiveNotComplete()
    {
        if (callEventWhenObjectiveNotComplete) eventWhenObjectiveNotComplete.Invoke();
    }

    // ---- after a load

    /// <summary>The state of a finished mission, and nothing of what finishing it did.</summary>
    public void setObjectiveAsCompleteOnLoad(bool rewardsObtainedValue)
    {
        objectiveInProcess = false;
        objectiveComplete = true;
        disableHUDElements();
        if (currentObjectiveLogSystem) currentObjectiveLogSystem.objectiveComplete(this);
        removeExtraMarkers();
        // If false, giveRewardToPlayer can still pay after the load; if true, it returns at once.
        rewardsObtained = rewardsObtainedValue;
        if (rewardsObtained && currentObjectiveLogSystem)
            currentObjectiveLogSystem.setObtainedRewardState(missionID, missionScene, true);
        // Takes the place of eventWhenObjectiveComplete, which is not invoked again here.
        if (useEventWhenLoadingGameAndObjectiveComplete) eventWhenLoadingGameAndObjectiveComplete.Invoke();
    }
}
