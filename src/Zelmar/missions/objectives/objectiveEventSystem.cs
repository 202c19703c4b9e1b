namespace Zelmar;

/// <summary>
/// One mission: its steps or its counter, its time limit, and what happens when it starts, fails and ends. It keeps only
/// state; whatever the player gets comes from its events.
/// <para>Starting, failing and finishing are in <c>objectiveEventSystem.Course.cs</c>, single steps in <c>.Steps.cs</c>, the
/// player's screen and the clock in <c>.Screen.cs</c>.</para>
/// </summary>
public partial class objectiveEventSystem : Component
{
    /// <summary>With <see cref="missionScene"/> its name in saved games.</summary>
    public int missionID;
    public int missionScene;

    // ---- where it stands

    /// <summary>It is in the player's log.</summary>
    public bool missionAccepted;
    public bool rewardsObtained;
    public bool objectiveInProcess;
    public bool objectiveComplete;

    // ---- who may start it; the player's log says whether levels count at all

    public bool useMinPlayerLevel;
    public int minPlayerLevel;
    public EventList eventOnNotEnoughLevel = new();

    // ---- what is to be done

    public List<objectiveInfo> objectiveInfoList = new();
    /// <summary>Sounds, event and extra time of the counter stand in the list's first entry.</summary>
    public bool useObjectiveCounterInsteadOfList;
    public int objectiveCounterToComplete;

    // ---- its texts: keys of the mission table

    public bool showObjectiveName;
    public string generalObjectiveName = "";
    public bool showObjectiveDescription;
    public string generalObjectiveDescription = "";
    public string objectiveFullDescription = "", objectiveLocaltion = "", objectiveRewards = "";
    public bool hideObjectivePanelsAfterXTime;
    public float timeToHideObjectivePanel;

    public bool objectivesFollowsOrder;
    /// <summary>How many steps are done, and in an ordered mission the one that is next.</summary>
    public int currentSubObjectiveIndex;

    // ---- the clock

    public bool useTimeLimit;
    public float timerSpeed;
    public float minutesToComplete;
    public float secondsToComplete;
    public float secondSoundTimerLowerThan;
    public AudioClip secondTimerSound;
    public AudioElement secondTimerAudioElement;

    // ---- what goes with its start and end

    /// <summary>Off: its place in the log is hidden.</summary>
    public bool addObjectiveToPlayerLogSystem = true;
    public EventList eventWhenObjectiveComplete = new();
    /// <summary>After a failure, a cancel, and when a step is undone.</summary>
    public bool callEventWhenObjectiveNotComplete;
    public EventList eventWhenObjectiveNotComplete = new();
    public bool useEventOnObjectiveStart;
    public EventList eventOnObjectiveStart = new();
    public bool useEventWhenLoadingGameAndObjectiveComplete;
    public EventList eventWhenLoadingGameAndObjectiveComplete = new();

    /// <summary>Markers that show during the whole mission.</summary>
    public bool useExtraListMapObjectInformation;
    public List<mapObjectInformation> extraListMapObjectInformation = new();

    /// <summary>When the whole mission is done.</summary>
    public bool useSoundOnSubObjectiveComplete;
    public AudioClip soundOnSubObjectiveComplete;
    public AudioElement subObjectiveCompleteAudioElement;
    public bool useSoundOnObjectiveNotComplete;
    public AudioClip soundOnObjectiveNotComplete;
    public AudioElement objectiveNotCompleteAudioElement;

    /// <summary>Off: one step's marker at a time.</summary>
    public bool enableAllMapObjectInformationAtOnce;
    public bool enableAllMapObjectInformationOnTime;
    public float timeToEnableAllMapObjectInformation;

    public int numberOfObjectives;

    // ---- its player

    public bool setCurrentPlayerManually;
    public SceneObject currentPlayerToConfigure;
    public bool searchPlayerOnSceneIfNotAssigned = true;

    public bool canCancelPreviousMissionToStartNewOne;
    public bool removeMissionSlotFromObjectiveLogOnCancelMission;

    // ---- the reward

    public eventParameters.eventToCallWithGameObject eventWhenObjectiveCompleteSendPlayer = new();
    public bool useEventObjectiveCompleteReward;
    /// <summary>Off: the player claims it where he got the mission.</summary>
    public bool giveRewardOnObjectiveComplete;
    public eventParameters.eventToCallWithGameObject eventObjectiveCompleteReward = new();

    public bool showMissionAcceptedPanel;
    public bool showMissionCompletePanel;
    public float delayToDisableMissionPanel = 3;

    /// <summary>A step that is done before the mission was accepted starts it.</summary>
    public bool addMissionToLogIfMissionStartsAndNotBeingInProcess;
    /// <summary>As in "Find the keys (1/3)".</summary>
    public bool showAmountOfSubObjectivesComplete;
    public bool disableObjectivePanelOnMissionComplete;

    // ---- saving

    public bool saveGameOnMissionComplete;
    /// <summary>A load gives back the steps of a mission that was not running, too.</summary>
    public bool updateSubobjectivesCompleteOnLoadGame = true;
    public bool resumeMissionOnLoadGameIfNotComplete;
    public bool resetSubobjectivesIfCancellingMission = true;

    // ---- the names of its places on the player's screen

    public string timerPanelName = "Timer", timerTextPanelName = "Timer Text";
    public string objectiveInfoMainPanelName = "Objective Info", objectiveTextInfoPanelName = "Objective Name Text",
        objectiveDescriptionTextName = "Objective Description Text", objectiveInfoPanelName = "Objective Info Panel";

    public bool showDebugPrint;

    // ---- state

    /// <summary>Game time of the last start; 0 once the timed markers have been shown.</summary>
    public float lastTimeObjectiveInProcess;
    public float totalSecondsTimer;
    public AudioSource mainAudioSource;
    public Text currentObjectiveNameText, currentObjectiveDescriptionText, screenTimerText;
    public showGameInfoHud gameInfoHudManager;
    public SceneObject currentPlayer, objectiveInfoPanel;
    public objectiveLogSystem currentObjectiveLogSystem;
    public playerComponentsManager mainPlayerComponentsManager;
    public playerExperienceSystem mainPlayerExperienceSystem;
    /// <summary>Another mission takes over, or the player cancels: no sound of failure.</summary>
    public bool cancellingMisionActive;
    public bool playerAssignedProperly;
    /// <summary>The keys of the texts on the screen.</summary>
    public string currentObjectiveNameTextContent = "", currentObjectiveDescriptionTextContent = "";

    Routine hidePanelsCoroutine;

    /// <summary>One step.</summary>
    public class objectiveInfo
    {
        /// <summary>Whoever reports the step says this name.</summary>
        public string Name = "";
        public string objectiveName = "", objectiveDescription = "";
        /// <summary>Off: as if it were not in the list.</summary>
        public bool objectiveEnabled = true;
        public bool useMapObjectInformation;
        public mapObjectInformation currentMapObjectInformation;
        public bool giveExtraTime;
        public float extraTime;
        /// <summary>In place of the mission's own.</summary>
        public bool setObjectiveNameOnScreen, setObjectiveDescriptionOnScreen;
        public bool subObjectiveComplete;
        public bool useSoundOnSubObjectiveComplete;
        public AudioClip soundOnSubObjectiveComplete;
        public AudioElement subObjectiveCompleteAudioElement;
        public bool useEventOnSubObjectiveComplete;
        public EventList eventOnSubObjectiveComplete = new();

        internal bool isOpen => objectiveEnabled && !subObjectiveComplete;
    }

    protected override void OnCreate()
    {
        takeClip(secondTimerSound, ref secondTimerAudioElement);
        takeClip(soundOnSubObjectiveComplete, ref subObjectiveCompleteAudioElement);
        takeClip(soundOnObjectiveNotComplete, ref objectiveNotCompleteAudioElement);
        foreach (var step in objectiveInfoList) takeClip(step.soundOnSubObjectiveComplete, ref step.subObjectiveCompleteAudioElement);

        initializeNumberOfObjectives();
        if (setCurrentPlayerManually) setCurrentPlayer(currentPlayerToConfigure);
    }

    static void takeClip(AudioClip clip, ref AudioElement element)
    {
        if (clip) (element ??= new()).clip = clip;
    }

    public void initializeNumberOfObjectives() => numberOfObjectives = useObjectiveCounterInsteadOfList
        ? objectiveCounterToComplete
        : objectiveInfoList.Count(static step => step.objectiveEnabled);

    // ---- the player

    public void setCurrentPlayer(SceneObject newPlayer)
    {
        currentPlayer = newPlayer;
        Log.WriteIf(showDebugPrint, "current player " + (newPlayer ? newPlayer.Name : "none"));
        var hub = newPlayer ? newPlayer.GetComponent<playerComponentsManager>() : null;
        if (!hub) return;
        mainPlayerComponentsManager = hub;
        currentObjectiveLogSystem = hub.mainObjectiveLogSystem;
        gameInfoHudManager = hub.gameInfoHudManager;
        mainPlayerExperienceSystem = hub.mainPlayerExperienceSystem;
        playerAssignedProperly = true;
    }

    public void findPlayerOnScene()
    {
        if (searchPlayerOnSceneIfNotAssigned) setCurrentPlayer(ZLM_Utils.findMainPlayerOnScene());
    }

    // ---- questions and switches

    public bool isObjectiveInProcess() => objectiveInProcess;
    public bool isObjectiveComplete() => objectiveComplete;
    public bool isMissionAccepted() => missionAccepted;
    public void setMissionAcceptedState(bool state) => missionAccepted = state;
    public bool isRewardsObtained() => rewardsObtained;
    public void setRewardsObtanedState(bool state) => rewardsObtained = state;
    public void assignIDToMission(int newID) => missionID = newID;
    public void assignMissionScene(int newScene) => missionScene = newScene;
}
