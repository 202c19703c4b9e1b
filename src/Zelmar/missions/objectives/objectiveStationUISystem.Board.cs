/*
 * Turns the station's missions into rows and handles selecting, claiming and accepting. buildBoard
 * makes the rows from currentObjectiveInfoList, after which selectFirstSlot can pick one. Each
 * selection goes through checkPressedMission, which sets currentObjectiveSlot, fills the detail
 * texts, pays out a reward that is due and colours the accept button.
 * acceptMissionFromObjectiveStationPanel then works on that same slot. The level rules in
 * isForHisLevel decide on listing, the row's warning and the button's colour alike.
 */
namespace Zelmar;

/// <summary>The board: a list of missions, the details of the selected one, and a button to accept it.</summary>
public partial class objectiveStationUISystem
{
    public SceneObject objectiveStationMenu, objectiveSlotTemplate;
    public Transform objectiveListContent;
    public Text objectiveNameText, objectiveDescriptionText, objectiveFullDescriptionText, objectiveRewardsText;
    public Image acceptObjectiveButtonImage;

    public List<objectiveLogSystem.objectiveSlotInfo> objectiveSlotInfoList = new();
    public objectiveLogSystem.objectiveSlotInfo currentObjectiveSlot;

    // ---- the list

    void buildBoard()
    {
        // The old row objects go before the list that holds them is cleared, or nothing here could
        // reach them any more. This precedes the template check, so a board without a template
        // ends up empty.
        foreach (var slot in objectiveSlotInfoList) SceneObject.Destroy(slot.objectiveSlotObject);
        objectiveSlotInfoList.Clear();
        if (!objectiveSlotTemplate) return;
        foreach (var entry in currentObjectiveInfoList)
            if (entry.mainObjectiveEventSystem && isListed(entry.mainObjectiveEventSystem)) addSlot(entry.mainObjectiveEventSystem);
    }

    bool checksLevel => mainObjectiveLogSystem && mainObjectiveLogSystem.checkMinLevelOnMissions;

    /// <summary>
    /// With showMissionsWithHigherLevel on, missions above the player's level are listed too, but
    /// checkPressedMission still marks them as not acceptable.
    /// </summary>
    bool isListed(objectiveEventSystem mission) => showMissionsWithHigherLevel || isForHisLevel(mission);

    /// <summary>
    /// True when levels aren't checked or the mission sets no minimum. Otherwise the minimum itself
    /// is enough: for a minimum of 5, level 5 passes and 4 does not. Without an experience system
    /// the player counts as too low.
    /// </summary>
    bool isForHisLevel(objectiveEventSystem mission) => !checksLevel || !mission.useMinPlayerLevel ||
        mainPlayerExperienceSystem && mainPlayerExperienceSystem.currentLevel >= mission.minPlayerLevel;

    void addSlot(objectiveEventSystem mission)
    {
        var made = hudParts.copyUnder(objectiveSlotTemplate, objectiveListContent);
        made.SetActive(true);
        var slot = new objectiveLogSystem.objectiveSlotInfo
        {
            objectiveName = mission.generalObjectiveName,
            objectiveDescription = mission.generalObjectiveDescription,
            objectiveFullDescription = mission.objectiveFullDescription,
            objectiveLocation = mission.objectiveLocaltion,
            objectiveRewards = mission.objectiveRewards,
            objectiveEventManager = mission,
            slotSelectedByPlayer = true,
        };
        // The widget has to be taken over first, since writing the texts and the lines below go
        // through it.
        slot.takeWidget(made.GetComponent<objectiveMenuIconElement>(), made);
        slot.writeWidget();

        var (level, place) = (slot.objectiveMenuIconElementManager.objectiveMinLevelText,
            slot.objectiveMenuIconElementManager.objectiveLocationText);
        // If higher missions are left out of the list, every listed one suits the player and a
        // level would tell him nothing.
        var showsLevel = checksLevel && mission.useMinPlayerLevel && showMissionsWithHigherLevel;
        hudParts.show(level, showsLevel);
        if (showsLevel) missionTexts.writeAsIs(level, $"{missionTexts.localized("Level")}: {mission.minPlayerLevel}");
        if (level && place && isForHisLevel(mission)) level.Color = place.Color; // it warns only who lacks it
        showState(slot);
        objectiveSlotInfoList.Add(slot);
    }

    /// <summary>
    /// Complete outranks accepted, so a finished mission shows no accepted mark. The reward text
    /// shows only between completion and payout, so call this again after either state changes.
    /// </summary>
    static void showState(objectiveLogSystem.objectiveSlotInfo slot)
    {
        var mission = slot.objectiveEventManager;
        var (complete, accepted) = (mission.isObjectiveComplete(), mission.isMissionAccepted());
        hudParts.show(slot.objectiveCompletePanel, complete);
        hudParts.show(slot.objectiveCompleteText, complete);
        hudParts.show(slot.objectiveMenuIconElementManager.getRewardsText, complete && !mission.isRewardsObtained());
        hudParts.show(slot.objectiveAcceptedText, accepted && !complete);
        hudParts.show(slot.currentObjectiveIcon, accepted && !complete);
    }

    // ---- selecting

    /// <summary>The board's own choice claims nothing.</summary>
    void selectFirstSlot()
    {
        if (objectiveSlotInfoList.Count == 0) return;
        // The flag holds for one selection: checkPressedMission skips the reward because of it and
        // sets it back to true, so the player's own press on the same row can claim.
        objectiveSlotInfoList[0].slotSelectedByPlayer = false;
        checkPressedMission(objectiveSlotInfoList[0].objectiveSlotObject);
    }

    public void checkPressedMission(SceneObject objectiveSlot)
    {
        // The old mark is removed before currentObjectiveSlot is replaced, while the old row can
        // still be reached.
        hudParts.show(currentObjectiveSlot?.selectedObjectiveIcon, false);
        var slot = currentObjectiveSlot =
            objectiveSlotInfoList.Find(slot => objectiveSlot && slot.objectiveSlotObject == objectiveSlot);
        // An unknown or null object leaves no slot selected, so accepting does nothing until
        // another row is chosen. The detail texts keep what they showed.
        if (slot == null)
        {
            setButtonsColor(false);
            return;
        }

        var mission = slot.objectiveEventManager;
        updateObjectiveTextContent(slot.objectiveName, slot.objectiveDescription, slot.objectiveFullDescription, slot.objectiveRewards);
        hudParts.show(slot.selectedObjectiveIcon, true);
        currentObjectiveInfo = currentObjectiveInfoList.Find(entry => entry.mainObjectiveEventSystem == mission);

        if (slot.slotSelectedByPlayer && hasRewardToClaim(mission))
        {
            // The message comes before the payout, and the row is redrawn after it so that its
            // reward text disappears.
            showMissionCompleteMessage();
            mission.giveRewardToPlayer();
            showState(slot);
        }
        slot.slotSelectedByPlayer = true;
        // Worked out after the payout, from the mission's state at that point. A mission that
        // could be taken but for the level raises the event as well.
        setButtonsColor(canBeAccepted(mission) && isForHisLevel(mission));
        if (canBeAccepted(mission) && !isForHisLevel(mission)) eventOnMissionWithHigherLevel.Invoke(); // or nobody would know why
    }

    /// <summary>
    /// A mission may be in process without being accepted or the other way round, so both are
    /// asked.
    /// </summary>
    static bool canBeAccepted(objectiveEventSystem mission) =>
        !mission.isObjectiveComplete() && !mission.isObjectiveInProcess() && !mission.isMissionAccepted();

    public void updateObjectiveTextContent(string objectiveName, string objectiveDescription, string objectiveFullDescription,
        string objectiveRewards)
    {
        missionTexts.write(objectiveNameText, objectiveName);
        missionTexts.write(objectiveDescriptionText, objectiveDescription);
        missionTexts.write(objectiveFullDescriptionText, objectiveFullDescription);
        missionTexts.write(objectiveRewardsText, objectiveRewards);
    }

    /// <summary>
    /// Changes the colour only; the button still reacts to a press, which is why accepting checks
    /// its conditions again.
    /// </summary>
    public void setButtonsColor(bool acceptObjectiveButtonUsable)
    {
        if (acceptObjectiveButtonImage) acceptObjectiveButtonImage.Color = acceptObjectiveButtonUsable ? buttonUsable : buttonNotUsable;
    }

    // ---- accepting

    public void acceptMissionFromObjectiveStationPanel()
    {
        var mission = currentObjectiveSlot?.objectiveEventManager;
        if (!mission || !canBeAccepted(mission) || !playerHasLevelFor(mission)) return;
        startOrOnlyList(mission);
        showState(currentObjectiveSlot);
        setButtonsColor(false);
        // Asked again after starting, so the message appears only if the mission really was
        // accepted.
        if (mission.isMissionAccepted()) showMissionAcceptedMessage(mission.generalObjectiveName);
    }
}
