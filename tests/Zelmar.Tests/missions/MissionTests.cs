/*
 * Checks that a mission, its slot in the player's log and the texts on screen tell the same story.
 * The constructor builds a player with a log, an experience system and three hidden texts. Mission
 * creates a configured mission and appends it to the shared station; the tests then start, report,
 * stop or time it, moving the clock with host.Run. State and Screen turn the outcome into short
 * strings, and heard collects the missions' events in the order they were raised.
 */
namespace Zelmar.Tests.missions;

/// <summary>Missions with a player who has a log and a piece of screen: whatever happens, mission, log and screen agree.</summary>
public sealed class MissionTests : IDisposable
{
    readonly Host host = new(1);
    readonly playerComponentsManager hub;
    readonly objectiveLogSystem log;
    readonly objectiveStationSystem station;
    readonly Text name, description, timer;
    readonly List<string> heard = [];

    public MissionTests()
    {
        var player = new SceneObject("Player");
        hub = player.AddComponent<playerComponentsManager>();
        log = hub.mainObjectiveLogSystem = player.AddComponent<objectiveLogSystem>();
        log.playerControllerObject = player;
        hub.gameInfoHudManager = player.AddComponent<showGameInfoHud>();
        hub.mainPlayerExperienceSystem = player.AddComponent<playerExperienceSystem>();
        (name, description) = (Label("Objective Info", "Objective Name Text"), Label("Objective Info", "Objective Description Text"));
        timer = Label("Timer", "Timer Text");
        station = new SceneObject("Station").AddComponent<objectiveStationSystem>();
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Makes a hidden text and registers it under a group and element name. Each call adds an entry
    /// of its own, so "Objective Info" is in hudElements twice, with one element each. Starting
    /// hidden means that a text seen active later was switched on by the code under test.
    /// </summary>
    Text Label(string group, string element)
    {
        var text = Interface.Text("", Interface.Canvas("Screen").Transform, default);
        text.SceneObject.SetActive(false);
        hub.gameInfoHudManager.hudElements.Add(new()
        {
            name = group, rectTransformList = [new() { name = element, rectTransform = text.RectTransform }],
        });
        return text;
    }

    /// <summary>
    /// Each character of steps becomes one step with that name, so "AB" gives steps A and B, shown
    /// as "Do A" and "Do B". Use set for settings that must be in place before the mission becomes
    /// active.
    /// </summary>
    objectiveEventSystem Mission(string title, string steps, Action<objectiveEventSystem> set = null)
    {
        var thing = new SceneObject(title);
        // Stays inactive until set has run, so the component first becomes active with its final
        // settings.
        thing.SetActive(false);
        var mission = thing.AddComponent<objectiveEventSystem>();
        // Equals the index the mission gets in the station's list, which holds only because it is
        // added there further down, at the end.
        mission.missionID = station.objectiveInfoList.Count;
        mission.generalObjectiveName = title;
        mission.showObjectiveName = true;
        mission.showObjectiveDescription = true;
        mission.showAmountOfSubObjectivesComplete = true;
        mission.objectiveInfoList = [.. steps.Select(step => new objectiveEventSystem.objectiveInfo
        {
            Name = step.ToString(), objectiveDescription = "Do " + step, setObjectiveDescriptionOnScreen = true,
        })];
        mission.eventWhenObjectiveComplete.Listen(() => heard.Add(title + " done"));
        mission.callEventWhenObjectiveNotComplete = true;
        mission.eventWhenObjectiveNotComplete.Listen(() => heard.Add(title + " not done"));
        mission.eventObjectiveCompleteReward.Listen(_ => heard.Add(title + " reward"));
        mission.useEventObjectiveCompleteReward = true;
        mission.setCurrentPlayerManually = true;
        mission.currentPlayerToConfigure = hub.SceneObject;
        set?.Invoke(mission);
        thing.SetActive(true);
        station.objectiveInfoList.Add(new() { Name = title, mainObjectiveEventSystem = mission });
        return mission;
    }

    /// <summary>"running 1/3 +--": state, count, and the log's flags, which are the mission's own.</summary>
    string State(objectiveEventSystem mission)
    {
        // Matched by reference, not by title. A mission without a slot returns here, before the
        // comparisons that need one.
        var slot = log.objectiveSlotInfoList.Find(slot => slot.objectiveEventManager == mission);
        if (slot == null) return "not listed";
        // These checks run at each call, so a test that merely reads State also proves that
        // mission and slot agree. The next one ties the log's own flag to whether any slot is
        // running.
        Assert.Equal((mission.isObjectiveInProcess(), mission.isObjectiveComplete()), (slot.missionInProcess, slot.missionComplete));
        Assert.Equal(log.objectiveSlotInfoList.Exists(each => each.missionInProcess), log.isObjectiveInProcess());
        var state = slot.missionComplete ? "complete" : slot.missionInProcess ? "running" : "open";
        var flags = string.Concat(slot.subObjectiveCompleteList.Select(done => done ? '+' : '-'));
        return $"{state} {mission.currentSubObjectiveIndex}/{mission.numberOfObjectives} {flags}";
    }

    /// <summary>
    /// Only the description's object decides whether the screen counts as empty; the name is read
    /// along with it.
    /// </summary>
    string Screen => description.SceneObject.ActiveSelf ? $"{name.Content}: {description.Content}" : "";

    /// <summary>
    /// Capitals and x report a step, other small letters take one back: "ABb" does A and B, then
    /// undoes B. In fixed order, reporting B before A fails the mission and leaves "open 0/3", and
    /// so does undoing A while B stands. In "Cxq", x is switched off and q names no step, so just C
    /// counts.
    /// </summary>
    [Theory]
    [InlineData("ABC", false, "complete 3/3 +++", "")]
    [InlineData("B", false, "running 1/3 -+-", "M: Do C (1/3)")]
    [InlineData("Bb", false, "running 0/3 ---", "M: Do A (0/3)")]
    [InlineData("Cxq", false, "running 1/3 --+", "M: Do A (1/3)")]
    [InlineData("B", true, "open 0/3 ---", "")]
    [InlineData("AB", true, "running 2/3 ++-", "M: Do C (2/3)")]
    [InlineData("ABb", true, "running 1/3 +--", "M: Do B (1/3)")]
    [InlineData("ABa", true, "open 0/3 ---", "")]
    public void Steps_are_done_and_undone(string reports, bool inOrder, string state, string screen)
    {
        var mission = Mission("M", "AxBC", mission =>
        {
            mission.objectivesFollowsOrder = inOrder;
            mission.objectiveInfoList[1].objectiveEnabled = false;
        });
        mission.startObjective();
        foreach (var step in reports)
        {
            // The switched-off step is named with a small x, so it must be let through here and
            // reported unchanged.
            if (char.IsUpper(step) || step == 'x') mission.addSubObjectiveComplete(step.ToString());
            else mission.removeSubObjectiveComplete(step.ToString().ToUpperInvariant());
        }
        // a step that is switched off has a place in the log, and nothing else
        var flags = State(mission);
        // Cuts out the second flag, which belongs to x. In "running 1/3 --+-" the slash is
        // followed by the 3, a space and the first flag, so the second is four places after it;
        // what remains is "-+-".
        Assert.Equal((state, screen), (flags.Remove(flags.IndexOf('/') + 4, 1), Screen));
    }

    /// <summary>
    /// Counting before the start is ignored. Afterwards two up and one down leave 1 of 3, with
    /// three flags although the list holds a single step.
    /// </summary>
    [Fact]
    public void A_counter_goes_both_ways_and_survives_saving()
    {
        static void Count(objectiveEventSystem mission)
        {
            mission.useObjectiveCounterInsteadOfList = true;
            mission.objectiveCounterToComplete = 3;
        }
        var mission = Mission("M", "A", Count);
        mission.increaseObjectiveCounter();
        Assert.Equal("not listed", State(mission));
        mission.startObjective();
        mission.increaseObjectiveCounter();
        mission.increaseObjectiveCounter();
        mission.decreaseObjectiveCounter();
        Assert.Equal("running 1/3 +--", State(mission));

        var loaded = Mission("N", "A", Count);
        // Handing over the flags "+--" stands in for loading. It comes before the start, and the
        // mission must derive a count of 1 from them, so that two more complete it.
        loaded.setSubObjectiveCompleteListState(log.objectiveSlotInfoList[0].subObjectiveCompleteList);
        loaded.startObjective();
        loaded.increaseObjectiveCounter();
        loaded.increaseObjectiveCounter();
        Assert.Equal("complete 3/3 +++", State(loaded));
        // M is heard as "not done" although it was not stopped and still runs, with its count
        // lowered.
        Assert.Equal(["M not done", "N done"], heard);
    }

    /// <summary>
    /// The limit is 90 seconds. After 60.1 there are 29.9 left, and step A adds 10 to make 39.9.
    /// Running 39 more therefore leaves the mission alive, which it would not be without the extra
    /// time, and the next 2 end it.
    /// </summary>
    [Fact]
    public void Time_runs_out_and_steps_can_add_to_it()
    {
        var mission = Mission("M", "AB", mission =>
        {
            mission.useTimeLimit = true;
            mission.timerSpeed = 1;
            mission.minutesToComplete = 1;
            mission.secondsToComplete = 30;
            mission.objectiveInfoList[0].giveExtraTime = true;
            mission.objectiveInfoList[0].extraTime = 10;
        });
        mission.startObjective();
        host.Run(0.5f);
        Assert.Equal(("01:29", true), (timer.Content, timer.SceneObject.ActiveSelf));
        host.Run(59.6f);
        mission.addSubObjectiveComplete("A");
        host.Run(39);
        Assert.True(mission.isObjectiveInProcess());
        host.Run(2);
        // Running out resets the steps, hides the timer and raises the event once. The mission can
        // then start afresh from zero.
        Assert.Equal(("open 0/2 --", false, "M not done"), (State(mission), timer.SceneObject.ActiveSelf, Assert.Single(heard)));
        mission.startObjective();
        Assert.Equal("running 0/2 --", State(mission));
    }

    /// <summary>
    /// A mission with a time limit keeps the screen even when another starts or reports later. Once
    /// it stops, the running mission started last gets the texts: Last first, then Slow when Last
    /// is complete.
    /// </summary>
    [Fact]
    public void The_screen_belongs_to_the_clock_and_then_to_the_newest()
    {
        var (slow, quick, last) = (Mission("Slow", "AB"), Mission("Quick", "AB", mission =>
            {
                mission.useTimeLimit = true;
                mission.timerSpeed = 1;
                mission.secondsToComplete = 20;
            }), Mission("Last", "AB"));
        foreach (var mission in new[] { slow, quick, last }) mission.startObjective();
        Assert.Equal("Quick: Do A (0/2)", Screen);
        // Last moves on unseen; the step shows up in "Last: Do B (1/2)" as soon as Quick gives
        // way.
        last.addSubObjectiveComplete("A");
        Assert.Equal("Quick: Do A (0/2)", Screen);
        quick.stopObjective();
        Assert.Equal("Last: Do B (1/2)", Screen);
        last.addSubObjectiveComplete("B");
        Assert.Equal("Slow: Do A (0/2)", Screen);
        Assert.True(log.isObjectiveInProcess());
        slow.setObjectiveComplete();
        Assert.Equal(("", false), (Screen, log.isObjectiveInProcess()));
    }

    [Fact]
    public void Whoever_is_chosen_in_the_log_has_the_screen_but_not_the_clock()
    {
        // The log needs a row template here, because the choice below is made through a slot's
        // objectiveSlotObject.
        log.objectiveSlotTemplate = SceneObject.Template("Row");
        log.objectiveSlotTemplate.AddComponent<objectiveMenuIconElement>();
        var (slow, quick, last) = (Mission("Slow", "A"), Mission("Quick", "A", mission =>
        {
            mission.useTimeLimit = true;
            mission.timerSpeed = 1;
            mission.secondsToComplete = 20;
        }), Mission("Last", "A"));
        slow.startObjective();
        quick.startObjective();
        // Slot 0 is Slow, started first. Choosing it moves the texts away from Quick, while the
        // timer goes on showing Quick's time: 20 less 1.5 seconds reads "00:18".
        log.showObjectiveInformation(log.objectiveSlotInfoList[0].objectiveSlotObject);
        host.Run(1.5f);
        Assert.Equal(("Slow: Do A (0/1)", "00:18"), (Screen, timer.Content));
        host.Run(20);
        // Quick has expired by now, after 21.5 seconds. That hides the timer but must not disturb
        // the chosen mission's texts; only a newly started mission takes those.
        Assert.Equal(("Slow: Do A (0/1)", false), (Screen, timer.SceneObject.ActiveSelf));
        last.startObjective();
        Assert.Equal("Last: Do A (0/1)", Screen);
    }

    /// <summary>
    /// Shy's two seconds pass while Other covers it. When Other completes after three, Shy must be
    /// shown again and get a fresh two seconds, not stay hidden because its first wait is over.
    /// </summary>
    [Fact]
    public void Texts_that_hide_after_a_while_do_so_again_when_they_get_the_screen_back()
    {
        var (shy, other) = (Mission("Shy", "A", static mission =>

        {
            mission.hideObjectivePanelsAfterXTime = true;
            mission.timeToHideObjectivePanel = 2;
        }), Mission("Other", "A"));
        shy.startObjective();
        other.startObjective();
        host.Run(3);
        other.setObjectiveComplete();
        Assert.Equal("Shy: Do A (0/1)", Screen);
        host.Run(2.1f);
        Assert.Equal("", Screen);
    }

    /// <summary>
    /// The station delays the start by one second. In that time the panel is moved on to mission N,
    /// so the start has to remember M from the moment of acceptance instead of reading the current
    /// index when the delay ends.
    /// </summary>
    [Fact]
    public void What_starts_later_is_what_was_accepted()
    {
        var (accepted, seen) = (Mission("M", "A"), Mission("N", "A"));
        var panel = hub.SceneObject.AddComponent<objectiveStationUISystem>();
        panel.mainObjectiveLogSystem = log;
        panel.playerControllerObject = hub.SceneObject;
        station.useCharacterObjectivePanel = true;
        station.useDelayToStartMission = true;
        station.delayToStartMission = 1;
        panel.setCurrentObjectiveStationSystem(station);
        panel.openOrCloseObjectiveStationMenu(true);
        panel.acceptMissionFromCharacterObjectivePanel();
        station.increaseCurrentCharacterObjectiveIndex();
        panel.setObjectiveInfoList();
        host.Run(1.1f);
        Assert.Equal((true, false), (accepted.isObjectiveInProcess(), seen.isObjectiveInProcess()));
    }

    /// <summary>
    /// A report to a mission that is not running is dropped, unless the mission may start by
    /// itself. Even then the player's level must reach 3: level 1 leaves it unlisted, level 3
    /// starts it and counts A.
    /// </summary>
    [Theory]
    [InlineData(1, false, "not listed"), InlineData(1, true, "not listed"), InlineData(3, true, "running 1/2 +-")]
    public void A_report_counts_only_for_a_mission_that_runs(int level, bool startsByItself, string state)
    {
        log.checkMinLevelOnMissions = true;
        hub.mainPlayerExperienceSystem.currentLevel = level;
        var mission = Mission("M", "AB", mission =>
        {
            mission.useMinPlayerLevel = true;
            mission.minPlayerLevel = 3;
            mission.addMissionToLogIfMissionStartsAndNotBeingInProcess = startsByItself;
            mission.searchPlayerOnSceneIfNotAssigned = false;
        });
        mission.addSubObjectiveComplete("A");
        // The step count is read from the mission as well, since "not listed" alone would not
        // reveal a step that was counted silently.
        Assert.Equal((state, startsByItself && level > 1 ? 1 : 0), (State(mission), mission.currentSubObjectiveIndex));
    }

    /// <summary>
    /// Cancelling removes the slot and the acceptance, so a second start works. After completion
    /// the mission is final: a second reward, a stop and another start change nothing and raise no
    /// further event.
    /// </summary>
    [Fact]
    public void A_cancelled_mission_leaves_the_log_and_can_be_accepted_again()
    {
        var mission = Mission("M", "AB", mission => mission.removeMissionSlotFromObjectiveLogOnCancelMission = true);
        mission.startObjective();
        mission.stopObjective();
        Assert.Equal(("not listed", false), (State(mission), mission.isMissionAccepted()));
        mission.startObjective();
        mission.setObjectiveComplete();
        mission.giveRewardToPlayer();
        mission.giveRewardToPlayer();
        mission.stopObjective();
        mission.startObjective();
        // setObjectiveComplete finishes the mission without doing its steps, hence "complete" with
        // 0 of 2.
        Assert.Equal("complete 0/2 --", State(mission));
        Assert.Equal(["M not done", "M done", "M reward"], heard);
    }

    [Fact]
    public void A_slot_of_another_scene_is_taken_over_by_its_mission()
    {
        // This slot has no mission object, like one loaded from elsewhere. It gets M's ID and
        // scene below, and those two numbers are all that links them.
        log.addObjective("Old", "", "", "", "", null, addObjectiveToPlayerLogSystem: true);
        var mission = Mission("M", "AB");
        log.objectiveSlotInfoList[0].missionID = mission.missionID;
        log.objectiveSlotInfoList[0].missionScene = mission.missionScene;
        mission.startObjective();
        // A single slot that still has the name "Old" shows that M took over the existing entry
        // and did not add or rename one.
        Assert.Equal(("running 0/2 --", "Old"), (State(mission), Assert.Single(log.objectiveSlotInfoList).objectiveName));
    }

    [Fact]
    public void Stations_and_strangers_find_a_mission_by_its_numbers()
    {
        var manager = new SceneObject("Manager").AddComponent<objectiveManager>();
        // Must be set before the missions are gathered, because that call passes the scene number
        // on to them. N is second in the station, so it is found as 1 in scene 3 and not in scene
        // 2.
        manager.missionScene = 3;
        var (first, second) = (Mission("M", "A"), Mission("N", "AB"));
        manager.getAllStationSystemOnLevelAndAssignInfoToAllMissions();
        Assert.Equal((second, null), (manager.getObjectiveEventSystem(1, 3), manager.getObjectiveEventSystem(1, 2)));

        first.startObjective();
        first.setObjectiveComplete();
        first.giveRewardToPlayer();
        // With M complete and rewarded, the station moves its current index on to N.
        station.checkMissionsState();
        Assert.Equal(1, station.getCurrentCharacterObjectiveIndex());

        second.startObjective();
        var reporter = new SceneObject("Reporter").AddComponent<setMissionSubObjectiveStateRemotelySystem>();
        reporter.setMissionID(1);
        reporter.sendMissionInfo("B");
        // Switched off between the two reports, so B arrives and A does not: "-+".
        reporter.setMissionInfoEnabledState(false);
        reporter.sendMissionInfo("A");
        Assert.Equal("running 1/2 -+", State(second));
    }
}
