/*
 * Drains, empties and refills an oxygenSystem and checks the amount, the text shown, the damage
 * and the events. Diver builds one with round numbers, so that the expected values follow from the
 * time run. Most tests let the host run 0.1 s first and then switch the use on and off, with the
 * refill starting half a second after use ends.
 */
namespace Zelmar.Tests.locomotion;

/// <summary>Air that runs out under water, what happens then, and how it comes back.</summary>
public class OxygenTests
{
    static oxygenSystem Diver(float rate = 20)
    {
        var diver = new SceneObject("diver");
        // Kept inactive until all fields are set, so the components don't start with unfinished
        // values.
        diver.SetActive(false);
        var oxygen = diver.AddComponent<oxygenSystem>();
        oxygen.mainHealth = diver.AddComponent<health>();
        oxygen.mainHealth.healthAmount = 100;
        oxygen.oxygenAmount = 100;
        oxygen.oxygenUseRate = rate;
        oxygen.refillOxygenRate = 100;
        oxygen.refillOxygenDelayAfterUse = 0.5f;
        oxygen.eventOnOxygenDepletedRate = 1;
        oxygen.oxygenAmountText = new SceneObject("text", diver.Transform).AddComponent<Text>();
        oxygen.oxygenStateInfoList.Add(
            new() { Name = oxygen.oxygenStateNameByDefault, damagePlayerOnOxygenEmptyRate = 1, damagePlayerOnOxygenEmptyAmount = 10 });
        oxygen.oxygenStateInfoList.Add(new() { Name = "Poison", killPlayerOnOxygenEmpty = true });
        diver.SetActive(true);
        return oxygen;
    }

    [Fact]
    public void Runs_out_then_hurts_and_comes_back()
    {
        using var host = new Host();
        var oxygen = Diver();
        var (empty, depleted) = (0, 0);
        oxygen.eventOnOxygenEmpty.Listen(() => empty++);
        oxygen.eventOnOxygenDepleted.Listen(() => depleted++);
        host.Run(0.1f);

        oxygen.activeOxygenState();
        host.Run(2);
        // 2 s at 20 per second take 40 of the 100.
        Assert.Equal(60, oxygen.oxygenAmount, 0.5f);
        Assert.Equal(100, oxygen.mainHealth.healthAmount);

        host.Run(5.5f); // empty for two and a half seconds
        // The air is gone after 5 s. The events then come at once and after each further second,
        // three in 2.5 s, and each costs 10 health: 100 - 30 = 70.
        Assert.Equal((0, 1, 3), (oxygen.oxygenAmount, empty, depleted));
        Assert.Equal(70, oxygen.mainHealth.healthAmount);
        Assert.Equal("0", oxygen.oxygenAmountText.Content);

        oxygen.disableOxygenState();
        oxygen.activeOxygenState(); // not without any air
        Assert.False(oxygen.usingOxygen);
        // The refused request is kept. After the delay the first air that returns starts the use
        // again and is spent at once, so the amount is 0 and the diver is hurt further.
        host.Run(1);
        Assert.Equal((true, 0), (oxygen.usingOxygen, oxygen.oxygenAmount)); // but with the first that came back
        Assert.InRange(oxygen.mainHealth.healthAmount, 50, 69);

        oxygen.disableOxygenState();
        oxygen.activeOxygenState();
        oxygen.disableOxygenState();
        host.Run(1);
        // Switching off, on and off again must leave one refill running: 0.5 s of delay and 0.5 s
        // at 100 per second give 50. Two at once would give about twice that.
        Assert.Equal(50, oxygen.oxygenAmount, 3f);
        host.Run(1);
        Assert.Equal((100, false), (oxygen.oxygenAmount, oxygen.oxygenEmpty));
        Assert.Equal("100", oxygen.oxygenAmountText.Content);
    }

    [Fact]
    public void Comes_back_after_a_death_too()
    {
        using var host = new Host();
        var oxygen = Diver(200);
        var died = 0;
        oxygen.eventOnOxygenEmptyDeath.Listen(() => died++);
        oxygen.firstPersonOxygenPanel = new SceneObject("panel");
        oxygen.setFirstPersonActiveState(true);
        host.Run(0.1f);
        oxygen.activateOxygenState("Poison");
        host.Run(1);
        Assert.True(oxygen.mainHealth.isDead());
        Assert.Equal(1, died);

        // At 200 per second the air was gone after half a second. These two seconds cover the
        // delay and the full second of refilling, so the resurrected diver can use it immediately.
        host.Run(2);
        Assert.False(oxygen.firstPersonOxygenPanel.ActiveSelf);
        oxygen.mainHealth.resurrect();
        oxygen.activeOxygenState();
        Assert.True(oxygen.usingOxygen);
    }

    [Fact]
    public void Comes_back_though_the_diver_was_away_meanwhile()
    {
        using var host = new Host();
        var oxygen = Diver(200);
        host.Run(0.1f);
        oxygen.activeOxygenState();
        host.Run(1);
        Assert.True(oxygen.oxygenEmpty);
        oxygen.disableOxygenState();
        host.Run(0.2f);
        // Goes inactive in the middle of the delay. The 1.1 s after the return are enough for the
        // second of refilling, but not for another whole delay before it.
        oxygen.SceneObject.SetActive(false);
        host.Run(1);
        oxygen.SceneObject.SetActive(true);
        host.Run(1.1f);
        Assert.Equal((100, false), (oxygen.oxygenAmount, oxygen.oxygenEmpty));
    }

    [Theory]
    [InlineData(45.25f, "45.3"), InlineData(0.5f, ".5"), InlineData(7, "7.0")]
    public void Shows_a_decimal_while_it_drains(float amount, string shown)
    {
        using var host = new Host();
        // A rate of 0 keeps the amount still while in use, so the text can be compared exactly.
        // 45.25 is rounded up to 45.3, and below 1 the leading zero is dropped.
        var oxygen = Diver(0);
        host.Run(0.1f);
        oxygen.initializeOxygenAmount(amount);
        oxygen.activeOxygenState();
        host.Run(0.1f);
        Assert.Equal(shown, oxygen.oxygenAmountText.Content);
    }

    [Fact]
    public void A_pickup_fills_no_more_than_there_is_room_for()
    {
        using var host = new Host();
        var oxygen = Diver();
        host.Run(0.1f);
        oxygen.initializeOxygenAmount(90);
        oxygen.getOxygen(50);
        // 90 + 50 would be 140; the limit cuts it to 100. Raising the limit by 20 then adds the
        // same to the amount, which leaves no room.
        Assert.Equal(100, oxygen.oxygenAmount);
        oxygen.increaseTotalOxygenAmount(20);
        Assert.Equal((120, 0), (oxygen.oxygenAmount, oxygen.getOxygenAmountToLimit()));
    }
}
