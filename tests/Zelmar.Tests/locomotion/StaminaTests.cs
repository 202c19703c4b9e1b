/*
 * Checks how staminaSystem spends, refills and shows its amount. Runner makes a system with 100
 * points that refills 50 a second after one second of rest, with the states Run and Push to spend
 * it. A test may change the settings through the callback, runs a moment for the start, then uses
 * states and lets time pass. The expected amounts are rate times time, mostly with half a point of
 * play for the length of the frames.
 */
namespace Zelmar.Tests.locomotion;

/// <summary>Breath runs out with use, and comes back after a rest.</summary>
public class StaminaTests
{
    static staminaSystem Runner(Action<staminaSystem> set = null)
    {
        var runner = new SceneObject("runner");
        // The object stays inactive until its values are in place, so the component starts with
        // the finished settings, including those from the callback.
        runner.SetActive(false);
        var stamina = runner.AddComponent<staminaSystem>();
        stamina.UIElementsAssigned = false;
        // The amount at the start is also the ceiling: refilling and pickups stop at 100.
        stamina.staminaAmount = 100;
        stamina.refillStaminaRate = 50;
        stamina.refillStaminaDelayAfterUse = stamina.refillStaminaDelayAfterEmpty = 1;
        stamina.staminaStateInfoList.Add(new() { Name = "Run", staminaUseRate = 10 });
        // Push has two costs: 30 points at once for a single use, or 20 a second while it is
        // active.
        stamina.staminaStateInfoList.Add(new() { Name = "Push", staminaUseRate = 20, staminaAmountToUseOnce = 30 });
        set?.Invoke(stamina);
        runner.SetActive(true);
        return stamina;
    }

    [Fact]
    public void Drains_by_the_states_in_use_and_refills_after_them()
    {
        using var host = new Host();
        var stamina = Runner();
        host.Run(0.1f);

        stamina.useStaminaStateByName("Push");
        Assert.Equal(70, stamina.staminaAmount);
        stamina.activeStaminaState("Run");
        stamina.activeStaminaState("Run"); // once more is not twice as much
        host.Run(2);
        // 70 less two seconds at 10. Had the second call counted as well, 30 would be left.
        Assert.Equal(50, stamina.staminaAmount, 0.5f);

        stamina.activeStaminaState("Push");
        host.Run(1);
        // Rates of active states add up: 10 and 20 make 30 in one second, from 50 down to 20.
        Assert.Equal(20, stamina.staminaAmount, 0.5f);

        stamina.disableStaminaState("Push");
        host.Run(0.5f);
        Assert.Equal(15, stamina.staminaAmount, 0.5f); // he only runs now
        stamina.disableStaminaState("Run");
        stamina.disableStaminaState("Run");
        // Still within the second of rest, so nothing has come back yet.
        host.Run(0.9f);
        Assert.Equal(15, stamina.staminaAmount, 0.5f);
        // The rest ends after 0.1 s, and the missing 85 points take 1.7 s, so 2 s are enough.
        host.Run(2);
        Assert.Equal(100, stamina.staminaAmount);

        // what is over leaves nothing behind
        stamina.activeStaminaState("Run");
        host.Run(1);
        // One second of running costs 10. If Push were still counted, the amount would be 70.
        Assert.Equal(90, stamina.staminaAmount, 0.5f);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Once_empty_it_may_have_to_be_full_again(bool wait)
    {
        using var host = new Host();
        int empty = 0, refilled = 0;
        var stamina = Runner(stamina => stamina.waitToStaminaFilledToUseAgain = wait);
        var run = stamina.staminaStateInfoList[0];
        // The listener ends the use when nothing is left, so that the rest can begin.
        run.eventOnStaminaEmpty.Listen(() => { empty++; stamina.disableStaminaState("Run"); });
        run.eventOnStaminaRefilled.Listen(() => refilled++);
        host.Run(0.1f);

        stamina.activeStaminaState("Run");
        // 100 points at 10 a second last 10 s, and the extra tenth makes sure that the end is
        // passed. The amount stops at exactly 0.
        host.Run(10.1f);
        Assert.Equal((0, 1, true), (stamina.staminaAmount, empty, stamina.staminaEmpty));

        host.Run(2); // a second of rest, a second of refilling
        // Only 50 points are back by now. Without the wait that already counts as refilled, with
        // it only the full amount does.
        Assert.Equal(wait ? 0 : 1, refilled);
        stamina.activeStaminaState("Run");
        Assert.Equal(!wait, run.staminaStateInUse);
        // With the wait on, the try is refused and the empty event comes a second time.
        Assert.Equal(wait ? 2 : 1, empty);

        stamina.disableStaminaState("Run");
        host.Run(3);
        Assert.Equal((100, false), (stamina.staminaAmount, stamina.staminaEmpty));
    }

    [Fact]
    public void Comes_back_though_the_runner_was_away_meanwhile()
    {
        using var host = new Host();
        var stamina = Runner(stamina => stamina.waitToStaminaFilledToUseAgain = true);
        host.Run(0.1f);
        stamina.useAllRemainStamina();
        host.Run(0.5f);
        // Goes away halfway through the rest, so the refill has to be picked up again on return.
        stamina.SceneObject.SetActive(false);
        host.Run(1);
        stamina.SceneObject.SetActive(true);
        // Refilling 100 points takes 2 s, which leaves half a second. A full new second of rest
        // would come too late.
        host.Run(2.5f);
        Assert.Equal((100, false), (stamina.staminaAmount, stamina.staminaEmpty));
    }

    [Fact]
    public void One_time_uses_and_pickups_keep_to_the_amount_there_is()
    {
        using var host = new Host();
        var stamina = Runner();
        host.Run(0.1f);

        // Neither an amount of zero nor a state that is not in the list costs anything.
        stamina.useStaminaAmountExternally(0);
        stamina.activeStaminaStateWithCustomAmount("nobody", 10, 0);
        Assert.Equal(100, stamina.staminaAmount);

        stamina.activeStaminaStateWithCustomAmount("Push", 10, 0);
        stamina.addAuxStaminaAmount(4); // on its way
        // 90 points are there and 4 are announced, so 6 are missing up to 100.
        Assert.Equal(6, stamina.getStaminaAmountToLimit());
        stamina.getStamina(50);
        Assert.Equal(100, stamina.staminaAmount);

        stamina.useAllRemainStamina();
        Assert.Equal(0, stamina.staminaAmount);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_gauge_is_there_while_it_has_something_to_say(bool fades)
    {
        using var host = new Host();
        var stamina = Runner(stamina =>
        {
            var panel = stamina.staminaPanel = new SceneObject("panel");
            stamina.circleStaminaSlider = panel.AddComponent<Image>();
            stamina.staminaCanvasGroup = panel.AddComponent<CanvasGroup>();
            // Overrules what Runner has set, and does so before the object becomes active, when
            // the panel's parts are already assigned.
            stamina.UIElementsAssigned = true;
            stamina.useFade = fades;
            stamina.fadeSpeed = 0.5f;
            stamina.timeToDisableStaminaObject = 0.5f;
            stamina.closeToEmptyStaminaAmount = 25;
            stamina.closeToEmptyStaminaColor = Color.Red;
        });
        host.Run(0.1f);
        Assert.False(stamina.staminaPanel.ActiveSelf);

        stamina.useStaminaAmountExternally(80);
        // 20 of 100 points are left: the gauge is filled to 0.2, and 20 lies below the limit of
        // 25, hence red.
        Assert.Equal((true, 1f, 0.2f, Color.Red),
            (stamina.staminaPanel.ActiveSelf, stamina.staminaCanvasGroup.Opacity, stamina.circleStaminaSlider.FillAmount,
            stamina.circleStaminaSlider.Color));
        host.Run(2.9f); // a second of rest, and what is left of the next two to refill
        // Full after 1 s of rest and 1.6 s of refilling, so the half second before hiding is not
        // yet over at 2.9 s. Rounding up accepts any opacity above 0, in case it is fading.
        Assert.Equal((true, 1f, 1f, Color.White),
            (stamina.staminaPanel.ActiveSelf, MathF.Ceiling(stamina.staminaCanvasGroup.Opacity), stamina.circleStaminaSlider.FillAmount,
            stamina.circleStaminaSlider.Color));
        host.Run(0.6f);
        // Gone can mean switched off or faded to nothing, so the check holds for both ways of
        // hiding.
        Assert.False(stamina.staminaPanel.ActiveSelf && stamina.staminaCanvasGroup.Opacity > 0);
    }

    [Fact]
    public void A_paused_state_cannot_be_used_and_may_end()
    {
        using var host = new Host();
        var stamina = Runner(stamina => stamina.staminaStateInfoList[0].stopStaminaStateIfPaused = true);
        host.Run(0.1f);
        stamina.activeStaminaState("Run");
        // Pausing ends the running state here because of the flag set above, and while the pause
        // lasts the state cannot be started again.
        stamina.setStaminaStateAsPaused("Run");
        Assert.False(stamina.anyStaminaStateInUse());
        stamina.activeStaminaState("Run");
        Assert.False(stamina.anyStaminaStateInUse());
        stamina.setStaminaStateAsNotPaused("Run");
        stamina.activeStaminaState("Run");
        Assert.True(stamina.anyStaminaStateInUse());
    }
}
