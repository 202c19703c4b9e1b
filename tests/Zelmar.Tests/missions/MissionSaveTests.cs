/*
 * Checks that missions and a speaker's place in its talks survive saving and loading. The
 * constructor gives SavedGame a Furnish callback that fills a scene with a station, six missions
 * and a speaker. Tests drive the missions through Begin, save, and load either with Continue or by
 * hand. Log turns the player's mission log into one line of text, which is compared before and
 * after. Scene objects are looked up by name at each use, because a reference taken before loading
 * would not show what was loaded.
 */
namespace Zelmar.Tests.missions;

/// <summary>Missions and talks in two scenes, left in every state and found in the same one.</summary>
public sealed class MissionSaveTests : IDisposable
{
    const int Checkpoint = 4;

    readonly SavedGame game = new();

    public MissionSaveTests()
    {
        game.Furnish = static scene =>
        {
            // The number goes into the mission's scene and its title, so "Running 0" and "Running
            // 1" can be told apart in one log.
            var number = scene == SavedGame.Yard ? 0 : 1;
            var station = new SceneObject("Station").AddComponent<objectiveStationSystem>();
            foreach (var name in new[] { "Done", "Unpaid", "Running", "Counting", "Given Up", "New" })
            {
                var mission = new SceneObject(name).AddComponent<objectiveEventSystem>();
                // The ID is the list's length before the mission is added, which makes it the
                // mission's index there: Done is 0, New is 5. Adding first would shift each by
                // one.
                mission.assignIDToMission(station.objectiveInfoList.Count);
                mission.assignMissionScene(number);
                mission.generalObjectiveName = $"{name} {number}";
                foreach (var step in "ABC") mission.objectiveInfoList.Add(new() { Name = step.ToString() });
                // Three counts match the three steps, so a counting mission also shows three flags
                // in Log.
                mission.objectiveCounterToComplete = 3;
                mission.useObjectiveCounterInsteadOfList = name == "Counting";
                station.objectiveInfoList.Add(new() { mainObjectiveEventSystem = mission });
            }
            var talk = new SceneObject("Mira").AddComponent<dialogContentSystem>();
            talk.dialogOwner = talk.SceneObject;
            talk.completeDialogInfoList = [new(), new(), new()];
        };
        game.Start(SavedGame.Yard);
    }

    public void Dispose() => game.Dispose();

    static objectiveEventSystem Mission(string name) => SceneObject.Find(name).GetComponent<objectiveEventSystem>();

    /// <summary>
    /// Starts a mission and does its first steps in order. For missions with a list, steps may be 3
    /// at most, as "ABC"[step] throws beyond that.
    /// </summary>
    static void Begin(string name, int steps)
    {
        Mission(name).startObjective();
        for (var step = 0; step < steps; step++)
        {
            if (name == "Counting") Mission(name).increaseObjectiveCounter();
            else Mission(name).addSubObjectiveComplete("ABC"[step].ToString());
        }
    }

    string Log => string.Join(", ", game.Hero.mainObjectiveLogSystem.objectiveSlotInfoList.Select(static slot =>
        $"{slot.objectiveName} {StateOf(slot)} {string.Concat(slot.subObjectiveCompleteList.Select(static done => done ? '+' : '-'))}"));

    /// <summary>
    /// Completion is asked first, so a finished slot reads "paid" or "complete" whatever
    /// missionInProcess says.
    /// </summary>
    static string StateOf(objectiveLogSystem.objectiveSlotInfo slot) =>
        slot.missionComplete ? slot.rewardObtained ? "paid" : "complete" : slot.missionInProcess ? "runs" : "open";

    [Fact]
    public void Every_errand_is_found_as_it_was_left()
    {
        Begin("Done", 3);
        Mission("Done").giveRewardToPlayer();
        Begin("Unpaid", 3);
        Begin("Running", 2);
        Begin("Counting", 1);
        Begin("Given Up", 1);
        Mission("Given Up").stopObjective();
        var talk = SceneObject.Find("Mira").GetComponent<dialogContentSystem>();
        talk.setCompleteDialogIndex(2);
        // Checked against a literal before saving, so that two equally wrong logs cannot pass as
        // equal later.
        var log = Log;
        Assert.Equal("Done 0 paid +++, Unpaid 0 complete +++, Running 0 runs ++-, Counting 0 runs +--, Given Up 0 open ---", log);
        game.Saves.saveGameWhenReturningHomeMenu();

        game.Continue(Checkpoint);
        Assert.Equal(log, Log);
        Assert.Equal((true, true, false), (Mission("Done").isRewardsObtained(), Mission("Unpaid").isObjectiveComplete(),
            Mission("Unpaid").isRewardsObtained()));
        Assert.Equal(2, SceneObject.Find("Mira").GetComponent<dialogContentSystem>().currentDialogIndex);
        // Progress must be usable, not just displayed: Running lacks only C, and Counting stands
        // at 1 of 3.
        Mission("Running").addSubObjectiveComplete("C");
        Mission("Counting").increaseObjectiveCounter();
        Mission("Counting").increaseObjectiveCounter();
        Assert.True(Mission("Running").isObjectiveComplete() && Mission("Counting").isObjectiveComplete());
    }

    [Fact]
    public void One_that_asks_for_more_now_is_not_lost()
    {
        Begin("Running", 1);
        game.Saves.saveGameWhenReturningHomeMenu();
        // The new callback calls this local copy; calling game.Furnish from inside it would
        // recurse without end.
        var furnish = game.Furnish;
        game.Furnish = scene =>
        {
            furnish(scene);
            Mission("Running").useMinPlayerLevel = true;
            Mission("Running").minPlayerLevel = 9;
        };
        game.Continue(Checkpoint);
        Assert.Equal("Running 0 open +--", Log);
    }

    [Fact]
    public void In_another_scene_they_wait_in_the_log()
    {
        Begin("Done", 3);
        Begin("Running", 1);
        var log = Log;
        game.Saves.saveGameWhenReturningHomeMenu();

        // The cellar gets missions with the same names and IDs but scene number 1, so the yard's
        // entries must find no mission object here.
        game.Start(SavedGame.Cellar);
        var manager = SceneObject.FindComponent<gameManager>();
        game.Saves.checkGameInfoToLoad(Checkpoint, game.Saves.currentSaveDataPath,
            $" {manager.getVersionNumber()}{manager.getFileExtension()}");
        Assert.Equal(log, Log);
        Assert.DoesNotContain(game.Hero.mainObjectiveLogSystem.objectiveSlotInfoList, static slot => slot.objectiveEventManager);
        // Starts the cellar's Running, which must get a new entry at the end instead of taking
        // over the yard's.
        Begin("Running", 2);
        Assert.Equal(log + ", Running 1 runs ++-", Log);
    }
}
