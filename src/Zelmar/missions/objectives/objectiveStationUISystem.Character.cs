/*
 * Shows the single mission at the station's current index and lets the player accept it or take
 * its reward. showOffer copies the index from the station, picks the entry and sets buttons and
 * texts by the mission's state. Accepting either starts the mission at once or leaves a flag for a
 * start at closing, then shows the message and closes the panel after a delay. Once the mission is
 * complete and rewarded, checkIfMissionsAvailableInCharacter looks for a further one.
 */
namespace Zelmar;

/// <summary>The panel of a character who offers one mission at a time.</summary>
public partial class objectiveStationUISystem
{
    public bool useCharacterObjectivePanel;
    /// <summary>
    /// A copy of the station's index, overwritten at each showOffer.
    /// </summary>
    public int currentCharacterObjectiveIndex;
    public string noMissionsAvailableText = "NO MISSIONS AVAILABLE";
    public float delayToDissableCharacterPanelAfterAcceptMission;

    public SceneObject characterObjectivePanelObject;
    public Text characterObjectiveNameText, characterObjectiveDescriptionText, characterObjectiveFullDescriptionText,
        characterObjectiveRewardsText;
    public SceneObject characterAcceptMissionButton, chracterGetMissionRewardButton;

    /// <summary>
    /// Held so that accepting again restarts the delay for closing in place of adding a second one.
    /// </summary>
    Routine acceptCoroutine;

    void showOffer()
    {
        if (!currentObjectiveStationSystem) return;
        currentCharacterObjectiveIndex = currentObjectiveStationSystem.getCurrentCharacterObjectiveIndex();
        // The cast covers both ends in one comparison: -1 becomes 4294967295 and fails like an
        // index that is too large. An empty list fails too, as 0 >= 0.
        if ((uint)currentCharacterObjectiveIndex >= (uint)currentObjectiveInfoList.Count)
        {
            Log.Warning("WARNING: index of the mission station is not correct, make sure the index of the current mission index on the " +
                "station system is managed properly");
            return;
        }

        currentObjectiveInfo = currentObjectiveInfoList[currentCharacterObjectiveIndex];
        var mission = offered;
        if (!mission) return;
        var isDone = mission.isObjectiveComplete();
        hudParts.show(characterAcceptMissionButton, !isDone && !mission.isMissionAccepted());
        hudParts.show(chracterGetMissionRewardButton, hasRewardToClaim(mission));
        // A finished mission keeps its texts while its reward waits, so the player sees what he is
        // paid for. Once paid, the name field says that nothing is available and the other three
        // are emptied.
        if (isDone && !hasRewardToClaim(mission)) updateChracterObjectiveTextContent(noMissionsAvailableText, "", "", "");
        else
            updateChracterObjectiveTextContent(mission.generalObjectiveName, mission.generalObjectiveDescription,
                mission.objectiveFullDescription, mission.objectiveRewards);
    }

    public void updateChracterObjectiveTextContent(string objectiveName, string objectiveDescription, string objectiveFullDescription,
        string objectiveRewards)
    {
        missionTexts.write(characterObjectiveNameText, objectiveName);
        missionTexts.write(characterObjectiveDescriptionText, objectiveDescription);
        missionTexts.write(characterObjectiveFullDescriptionText, objectiveFullDescription);
        missionTexts.write(characterObjectiveRewardsText, objectiveRewards);
    }

    public void acceptMissionFromCharacterObjectivePanel()
    {
        var mission = offered;
        if (!mission || mission.isObjectiveComplete() || mission.isObjectiveInProcess() || !playerHasLevelFor(mission)) return;
        // Set anew at each acceptance, so a choice made at an earlier station doesn't linger. When
        // it is true the mission isn't started here, though the accepted message still appears.
        startMissionAfterPressingClosingStationActive =
            currentObjectiveStationSystem && currentObjectiveStationSystem.startMissionAfterPressingClosingStation;
        if (!startMissionAfterPressingClosingStationActive) checkStartCurrentMission();

        showMissionAcceptedMessage(mission.generalObjectiveName);
        StopRoutine(acceptCoroutine);
        acceptCoroutine = StartRoutine(closeAfterAccepting());
        hudParts.show(characterAcceptMissionButton, false);
    }

    IEnumerator closeAfterAccepting()
    {
        yield return Wait.RealSeconds(delayToDissableCharacterPanelAfterAcceptMission);
        // The player may have closed the panel during the delay, and the call below serves for
        // opening as well as closing.
        if (menuOpened) openOrCloseObjectiveStationMenuByButton();
    }

    public void getMissionRewardFromCharacterObjectivePanel()
    {
        if (hasRewardToClaim(offered))
        {
            // Shown while the panel still offers this mission, because the message takes its texts
            // from the offered one when the menu is open.
            showMissionCompleteMessage();
            offered.giveRewardToPlayer();
        }
        // Hidden even when there was nothing to claim, so a stale button goes away on the first
        // press.
        hudParts.show(chracterGetMissionRewardButton, false);
    }

    public void checkIfMissionsAvailableInCharacter()
    {
        if (!useCharacterObjectivePanel || !offered) return;
        Log.Write($"{offered.isObjectiveComplete()} {offered.isRewardsObtained()}");
        // An unclaimed reward holds the character at this mission; he moves on only when it is
        // both complete and paid.
        if (!offered.isObjectiveComplete() || !offered.isRewardsObtained()) return;
        currentCharacterObjectiveIndex++;
        if (currentObjectiveStationSystem.isThereMissionsAvailableOnStation(currentCharacterObjectiveIndex)) setObjectiveInfoList();
        else missionTexts.write(characterObjectiveNameText, noMissionsAvailableText);
    }
}
