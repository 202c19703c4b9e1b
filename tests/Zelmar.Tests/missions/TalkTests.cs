/*
 * Checks conversations from the first line to the end events. The constructor gives the player a
 * dialogSystem with a panel, answer buttons and subtitles; Speaker builds somebody to talk to, and
 * Use starts the talk through the speaker's device. The player's talk object holds what is being
 * shown, while the speaker's content remembers which conversation comes next. Tests move on with
 * setNextDialog, Answer or host.Run, then read Shown and heard.
 */
using System.Numerics;

namespace Zelmar.Tests.missions;

/// <summary>Talks between a player who has a panel and a speaker who is used like a device.</summary>
public sealed class TalkTests : IDisposable
{
    readonly Host host = new(5);
    readonly SceneObject player = new("Player") { Tag = "Player" };
    readonly dialogSystem talk;
    readonly playerStatsSystem stats;
    readonly List<string> heard = [];

    public TalkTests()
    {
        var hub = player.AddComponent<playerComponentsManager>();
        player.AddComponent<SphereCollider>();
        talk = hub.mainDialogSystem = player.AddComponent<dialogSystem>();
        stats = hub.mainPlayerStatsSystem = talk.mainPlayerStatsSystem = player.AddComponent<playerStatsSystem>();
        stats.statInfoList.Add(new() { Name = "Charm", currentValue = 7 });
        var canvas = Interface.Canvas("Screen").Transform;
        talk.playerObject = player;
        talk.dialogPanel = Interface.Rectangle("Panel", canvas).SceneObject;
        talk.mainLineText = Interface.Text("", talk.dialogPanel.Transform, default);
        talk.dialogOptionTemplate = Interface.Button("Answer", canvas, default).SceneObject;
        talk.dialogOptionsParent = talk.dialogPanel.Transform;
        talk.nextLineButton = SceneObject.Rectangle("Next", canvas);
        talk.closeDialogButton = SceneObject.Rectangle("Close", canvas);
        talk.simpleDialogContent = SceneObject.Rectangle("Subtitles", canvas);
        talk.simpleDialogText = Interface.Text("", talk.simpleDialogContent.Transform, default);
        talk.simpleDialogContent.SetActive(false);
        talk.eventOnPausePlayerActionsInput.Listen(() => heard.Add("hands off"));
        talk.eventOnResumePlayerActionsInput.Listen(() => heard.Add("hands on"));
        host.Run(0.02f);
    }

    public void Dispose() => host.Dispose();

    /// <summary>One conversation for each string; its lines are single letters.</summary>
    dialogContentSystem Speaker(params string[] conversations)
    {
        var device = new SceneObject("Speaker").AddComponent<electronicDevice>();
        var content = device.SceneObject.AddComponent<dialogContentSystem>();
        // Set in advance, because Use activates the device without saying who is using it.
        content.setCurrentPlayer(player);
        device.useOnlyForTrigger = true;
        content.useEventsOnStartEndDialog = true;
        device.functionToUseDevice.Bind(content, static content => content.activateDialog());
        content.eventOnEndDialog.Listen(() => heard.Add("end"));
        // One line per character makes a line's ID its place in the string: in "ABCD", C is 2. The
        // jumps in the tests rely on that.
        content.completeDialogInfoList = [.. conversations.Select(lines => new completeDialogInfo
        {
            dialogInfoList = [.. lines.Select(line => new dialogInfo { dialogOwnerName = "Ann", dialogContent = line.ToString() })],
        })];
        foreach (var dialog in content.completeDialogInfoList) dialog.eventOnDialogStopped.Listen(() => heard.Add("stopped"));
        return content;
    }

    static void Use(dialogContentSystem content) => content.GetComponent<electronicDevice>().activateDevice();

    /// <summary>
    /// Replaces the line's answers. To is the ID of the line an answer leads to within the same
    /// conversation.
    /// </summary>
    static void AddAnswers(dialogInfo line, params (string Text, int To)[] answers) => line.dialogLineInfoList =
        [.. answers.Select(static answer => new dialogLineInfo { dialogLineContent = answer.Text, dialogInfoIDToActivate = answer.To })];

    /// <summary>
    /// Looks an answer up by its full displayed text, including a stat suffix such as "(Charm -&gt;
    /// 7 )". Hidden places are searched too, so pass a text that is on screen.
    /// </summary>
    void Answer(string text) =>
        talk.setDialogContentAnswer(talk.dialogPanelInfoList.Find(place => place.dialogOptionText.Content == text).dialogOptionButton);

    /// <summary>
    /// "-" means the panel is closed. Otherwise the line is followed by its visible answers in
    /// brackets, as in "A [pay]".
    /// </summary>
    string Shown => !talk.dialogPanel.ActiveSelf ? "-" : talk.mainLineText.Content + string.Concat(talk.dialogPanelInfoList
        .Where(static place => place.dialogOptionObject.ActiveSelf).Select(static place => $" [{place.dialogOptionText.Content}]"));

    [Fact]
    public void Lines_follow_each_other_jump_past_what_was_said_and_choose_the_next_talk()
    {
        var content = Speaker("ABCD", "X", "Y");
        var lines = content.completeDialogInfoList[0].dialogInfoList;
        lines[0].changeToDialogInfoID = true;
        lines[0].dialogInfoIDToActivate = 2;
        lines[2].disableDialogAfterSelect = true;
        lines[2].dialogInfoIDToJump = 3;
        lines[3].setNextCompleteDialogID = true;
        Assert.Equal("A C D -", Hear(content));
        content.setCompleteDialogIndex(0);
        Assert.Equal("A D -", Hear(content));
        Assert.Equal("X -", Hear(content));
        content.setCompleteDialogIndex(9);
        Assert.Equal((2, "Y -"), (content.currentDialogIndex, Hear(content)));
        Assert.False(content.dialogActive);
    }

    /// <summary>
    /// Plays a whole talk and lists what was shown, with "-" at the close. The limit of 20 entries
    /// ends the loop if lines lead in a circle.
    /// </summary>
    string Hear(dialogContentSystem content)
    {
        Use(content);
        var story = new List<string> { Shown };
        while (talk.dialogActive && story.Count < 20)
        {
            talk.setNextDialog();
            story.Add(Shown);
        }
        return string.Join(' ', story);
    }

    [Theory]
    [InlineData(true, "2 4"), InlineData(false, "0 2 3")]
    public void A_random_jump_stays_in_its_range_or_list(bool range, string expected)
    {
        var content = Speaker("012345");
        var line = content.completeDialogInfoList[0].dialogInfoList[5];
        line.changeToDialogInfoID = true;
        line.useRandomDialogInfoID = true;
        line.useRandomDialogRange = range;
        line.randomDialogRange = new(2, 4.9f);
        line.randomDialogIDList = [0, 2, 3];
        Use(content);
        var seen = new SortedSet<string>();
        for (var i = 0; i < 60; i++)
        {
            talk.currentDialogContentIndex = 5;
            talk.setNextDialog();
            seen.Add(Shown);
        }
        // Lowest 2, highest 4 and three different values leave only 3 for the middle one.
        if (range) Assert.Equal(("2", "4", 3), (seen.Min, seen.Max, seen.Count));
        else Assert.Equal(expected, string.Join(' ', seen));

        line.useRandomDialogRange = false;
        // With no target to draw from, the talk closes instead of failing.
        line.randomDialogIDList = [];
        talk.currentDialogContentIndex = 5;
        talk.setNextDialog();
        Assert.Equal("-", Shown);
    }

    /// <summary>
    /// Three answers with different conditions: charm needs a stat of 10 where the player has 7,
    /// pay waits for a verdict from outside, and once disappears after use.
    /// </summary>
    [Fact]
    public void Answers_ask_for_a_stat_or_for_somebody_outside()
    {
        var content = Speaker("AYN");
        var line = content.completeDialogInfoList[0].dialogInfoList[0];
        line.useNexLineButton = false;
        AddAnswers(line, ("charm", 1), ("pay", 0), ("once", 0));
        var (charm, pay) = (line.dialogLineInfoList[0], line.dialogLineInfoList[1]);
        charm.useStatToShowLine = true;
        charm.statName = "Charm";
        charm.statIsAmount = true;
        charm.minStateValue = 10;
        pay.checkConditionForNextLine = true;
        pay.dialogInfoIDToActivateOnConditionTrue = 1;
        pay.dialogInfoIDToActivateOnConditionFalse = 2;
        line.dialogLineInfoList[2].disableLineAfterSelect = true;

        Use(content);
        Assert.Equal("A [charm (Charm -> 7 )] [pay] [once]", Shown);
        Assert.Equal(talk.notAvailableAnswerColor, talk.dialogPanelInfoList[0].dialogOptionText.Color);
        Answer("charm (Charm -> 7 )");
        Answer("once");
        Assert.Equal("A [charm (Charm -> 7 )] [pay]", Shown);
        Answer("pay");
        content.setDialogAnswerConditionCheckResult(false);
        content.setDialogAnswerConditionCheckResult(true);
        Assert.Equal("N", Shown);
        talk.closeDialog();

        // nothing is left to say: there is still a way out
        pay.lineDisabled = true;
        Use(content);
        // No answer can be chosen now: charm is too low, once is used up and pay is disabled. The
        // line has no next button either, so the close button has to appear.
        Assert.True(talk.closeDialogButton.ActiveSelf);
        stats.increasePlayerStat("Charm", 3);
        // The stat has risen to exactly 10, which is enough. The open panel has to be refreshed to
        // take that in; charm's text changes with it, so it is answered under its new wording.
        talk.updateDialogContent();
        Assert.False(talk.closeDialogButton.ActiveSelf);
        Answer("charm (Charm -> 10 )");
        Assert.Equal("Y", Shown);
    }

    /// <summary>
    /// The speaker's name stands there at once and the letters follow every 0.1 seconds, the first
    /// without waiting: after 0.35 seconds four are out.
    /// </summary>
    [Fact]
    public void Subtitles_appear_letter_by_letter_and_end_when_one_walks_away()
    {
        var content = Speaker("..", "X");
        var dialog = content.completeDialogInfoList[0];
        dialog.playDialogWithoutPausingPlayerActions = dialog.pausePlayerActionsInput = true;
        dialog.showDialogLineLetterByLetter = true;
        dialog.dialogLineLetterSpeed = 0.1f;
        dialog.stopDialogIfPlayerDistanceTooFar = true;
        dialog.maxDistanceToStopDialog = 5;
        dialog.dialogInfoList[0].dialogContent = "Hello, you";
        dialog.dialogInfoList[0].delayToShowNextDialogLine = 2;
        Use(content);
        host.Run(0.35f);
        Assert.Equal("Ann: Hell", talk.simpleDialogText.Content);
        host.Run(0.3f);
        // The line is still being written at 0.65 seconds, so asking for the next one completes it
        // first. Its two-second delay then runs before the second line begins, again with one
        // letter.
        talk.inputPlayNextDialogWioutPausingPlayer();
        Assert.Equal("Ann: Hello, you", talk.simpleDialogText.Content);
        host.Run(2.05f);
        Assert.Equal("Ann: .", talk.simpleDialogText.Content);

        // The speaker was never moved from its starting position, so the player is now 6 away with
        // 5 allowed.
        player.Transform.Position = new Vector3(0, 0, 6);
        host.Run(0.1f);
        // A talk broken off in this way still moves the speaker on to its next conversation.
        Assert.Equal((false, false, 1), (talk.dialogActive, talk.simpleDialogContent.ActiveSelf, content.currentDialogIndex));
        Assert.Equal(["hands off", "stopped", "hands on", "end"], heard);
    }

    /// <summary>
    /// The first talk runs as subtitles with the player's actions blocked, the second on the panel.
    /// Starting the second must end the first completely, including giving the actions back;
    /// otherwise the player would stay blocked.
    /// </summary>
    [Fact]
    public void Another_talk_takes_over_and_leaves_nothing_behind()
    {
        var (first, second) = (Speaker("AB"), Speaker("C"));
        first.completeDialogInfoList[0].playDialogWithoutPausingPlayerActions = true;
        first.completeDialogInfoList[0].pausePlayerActionsInput = true;
        Use(first);
        Use(second);
        Assert.Equal(("C", false, false), (Shown, first.dialogInProcess, first.dialogActive));
        Assert.Equal(["hands off", "hands on", "stopped", "end"], heard);
        // Long enough for a timed line of the first talk to come up if its clock had been left
        // running.
        host.Run(20);
        Assert.Equal("C", Shown);
        // The other way round: subtitles replace a talk on the panel, which must close.
        Use(first);
        Assert.Equal(("-", "Ann: A", false), (Shown, talk.simpleDialogText.Content, second.dialogActive));
    }

    [Fact]
    public void Texts_come_in_the_player_s_language_or_as_they_were_written()
    {
        var content = Speaker("AB");
        content.useDialogContentTemplate = true;
        content.mainDialogContentTemplate = new();
        // Builds a German set from the speaker's own texts, each with "!" added, so the result
        // tells which set was used.
        content.mainDialogContentTemplate.completeDialogInfoTemplateList.Add(content.copyTexts("German", static text => text + "!"));
        Use(content);
        Assert.Equal("A", Shown);
        talk.closeDialog();
        // Before this there is no language selector and the written texts are shown. The language
        // is looked up when a talk starts, so the same speaker changes without being set up again.
        new SceneObject().AddComponent<gameLanguageSelector>().currentLanguage = "German";
        Use(content);
        Assert.Equal("A!", Shown);
    }
}
