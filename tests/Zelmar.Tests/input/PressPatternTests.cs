/*
 * Checks three components that recognise patterns of presses, and one that pauses groups of input.
 * The pattern tests call the components directly, without devices or an InputScene, and only let
 * time pass in between through WaitUntil or Host.Frame. Each reaction adds to fired; xUnit makes a
 * new instance for each case, so the count and the host start fresh.
 */
namespace Zelmar.Tests;

/// <summary>Double clicks, long presses and key combinations.</summary>
public class PressPatternTests : IDisposable
{
    readonly Host host = new();
    int fired;

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Runs frames of at most 0.05 s and shortens the last one to land on the wanted time. The
    /// 0.001 s of slack avoids a tiny extra frame from rounding.
    /// </summary>
    void WaitUntil(float time)
    {
        while (Time.Now < time - 0.001f) host.Frame(MathF.Min(0.05f, time - Time.Now));
    }

    /// <summary>
    /// Without a window the gap between two clicks counts: 0.3 s is in time, 0.5 s is not, but the
    /// late click starts a new pair, so 0.8 completes it. With a window, all clicks must fit into 1
    /// s. In the last row the click at 0 has expired, 1.5 to 1.7 make the three, and 1.8 begins
    /// anew.
    /// </summary>
    [Theory]
    [InlineData(false, 2, new[] { 0, 0.3f }, 1)]
    [InlineData(false, 2, new[] { 0, 0.5f }, 0)]
    [InlineData(false, 2, new[] { 0, 0.5f, 0.8f }, 1)]
    [InlineData(false, 1, new[] { 0, 0.1f }, 2)]
    [InlineData(true, 3, new[] { 0, 0.4f, 0.8f }, 1)]
    [InlineData(true, 3, new[] { 0, 0.6f, 1.2f }, 0)]
    [InlineData(true, 3, new[] { 0, 1.5f, 1.6f, 1.7f, 1.8f }, 1)]
    public void Clicks_count_when_they_come_in_time(bool window, int needed, float[] times, int expected)
    {
        var clicks = new SceneObject("Clicks").AddComponent<inputDoubleClickEventSystem>();
        clicks.useMaxTimeDuringAllClicks = window;
        clicks.maxTimeForAllClicks = 1;
        clicks.numberOfClicksToActivateInput = needed;
        clicks.eventOnActivateInput.Listen(() => fired++);
        foreach (var time in times)
        {
            WaitUntil(time);
            clicks.checkClickInput();
        }
        Assert.Equal(expected, fired);
    }

    [Theory]
    [InlineData(actionInputDelaySystem.pressType.hold, false, 1.5f, 1)]
    [InlineData(actionInputDelaySystem.pressType.hold, false, 0.5f, 0)]
    [InlineData(actionInputDelaySystem.pressType.up, false, 1.5f, 1)]
    [InlineData(actionInputDelaySystem.pressType.up, false, 0.5f, 0)]
    [InlineData(actionInputDelaySystem.pressType.up, true, 1.5f, 0)]
    [InlineData(actionInputDelaySystem.pressType.up, true, 0.5f, 1)]
    public void Long_and_short_presses_differ(actionInputDelaySystem.pressType press, bool shortOnes, float seconds, int perPress)
    {
        var delay = new SceneObject("Delay").AddComponent<actionInputDelaySystem>();
        delay.pressTypeCheck = press;
        delay.useLowerDelay = shortOnes;
        delay.actionDelay = 1;
        delay.actionEvent.Listen(() => fired++);
        for (var i = 0; i < 2; i++)
        {
            // The down call repeats on each frame of the press, yet a hold of 1.5 s must fire
            // once. The second round shows that the release makes it ready again.
            for (var end = Time.Now + seconds; Time.Now < end; host.Frame(0.05f)) delay.inputSetPressedDownState();
            delay.inpuSetPressedUpState();
        }
        Assert.Equal(perPress * 2, fired);
    }

    /// <summary>
    /// In "021012" the 2 comes too early and resets the row, the 1 cannot start one, and the last
    /// three keys complete it. A gap of 0.6 s is over the limit of 0.5 s.
    /// </summary>
    [Theory]
    [InlineData("012", 0.1f, 1)]
    [InlineData("021", 0.1f, 0)]
    [InlineData("021012", 0.1f, 1)]
    [InlineData("012", 0.6f, 0)]
    public void A_combination_needs_its_order_and_its_pace(string keys, float gap, int expected)
    {
        var combination = new SceneObject("Combination").AddComponent<pressMultipleKeysActionInputSystem>();
        combination.numberOfKeysToPress = 3;
        combination.resetNumberOfKeysPressedAtEnd = true;
        combination.resetNumberOfKeysPressedIfNotCorrectOrder = true;
        combination.resetNumberOfKeysAfterDelay = true;
        combination.maxDelayToPressKeys = 0.5f;
        combination.eventToUseOnKeysPressed.Listen(() => fired++);
        foreach (var key in keys)
        {
            WaitUntil(Time.Now + gap);
            combination.setPressedKeyStateInOrder(key - '0');
        }
        Assert.Equal(expected, fired);
    }

    [Fact]
    public void Pausing_twice_still_brings_back_what_was_on()
    {
        var player = new SceneObject("Player").AddComponent<playerInputManager>();
        player.multiAxesList = [new() { axesName = "Move" }, new() { axesName = "Powers", currentlyActive = false }];
        var pause = new SceneObject("Pause").AddComponent<playerInputPauseSystem>();
        pause.mainPlayerInputManager = player;
        pause.inputCategoryInfoList = [new() { Name = "Talk",
            inputInfoList = [new() { inputName = "Move" }, new() { inputName = "Powers" }] }];
        pause.pauseInputByCategory("Talk");
        // If the second pause noted the states afresh, it would note "Move" as off and the resume
        // would leave it off. "Powers" was off from the start and must stay so.
        pause.pauseInputByCategory("Talk");
        Assert.False(player.getPlayerInputMultiAxesState("Move"));
        pause.resumeInputByCategory("Talk");
        Assert.Equal((true, false), (player.getPlayerInputMultiAxesState("Move"), player.getPlayerInputMultiAxesState("Powers")));
    }
}
