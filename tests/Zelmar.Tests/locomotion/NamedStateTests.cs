/*
 * Checks which state of a playerStateSystem is current after a request, and how often states start
 * and end. Character builds a system from the states given, and the tests ask for them by name
 * with setPlayerState. Priority decides whether a request is let in, and a duration ends a state
 * as the host runs.
 */
namespace Zelmar.Tests.locomotion;

/// <summary>Named states of a character, of which one at a time may hold out against others.</summary>
public class NamedStateTests
{
    /// <summary>
    /// Keeps the order given, so tests can reach a state by its index. Needs an open host.
    /// </summary>
    static playerStateSystem Character(params playerStateSystem.playerStateInfo[] states)
    {
        var system = new SceneObject("character").AddComponent<playerStateSystem>();
        system.playerStateInfoList.AddRange(states);
        return system;
    }

    /// <summary>
    /// A state of number 1 keeps out number 2 but yields to 1 and 0. One that may be interrupted
    /// yields to 9 even though its own number is 0.
    /// </summary>
    [Theory]
    [InlineData(1, false, 2, false)]
    [InlineData(1, false, 1, true)]
    [InlineData(1, false, 0, true)]
    [InlineData(0, true, 9, true)]
    public void A_state_that_holds_out_blocks_those_of_higher_number(int priority, bool interruptible, int next, bool allowed)
    {
        using var host = new Host();
        var character = Character(
            new() { Name = "first", statePriority = priority, canBeInterruptedWhileActive = interruptible },
            new() { Name = "second", statePriority = next });
        character.setPlayerState("first");
        character.setPlayerState("second");
        Assert.Equal(allowed ? "second" : "first", character.currentStateName);
        Assert.Equal(!allowed, character.playerStateInfoList[0].stateActive);
        Assert.Equal(allowed, character.playerStateInfoList[1].stateActive);
    }

    [Fact]
    public void A_state_whose_start_leads_to_another_ends_once()
    {
        using var host = new Host();
        var character = Character(new() { Name = "wound", useStateDuration = true, stateDuration = 1 }, new() { Name = "rage" });
        var ends = 0;
        // Asks for the next state while the first is still starting, so "wound" ends inside its
        // own setPlayerState call. Its duration of 1 s passes during the run below and must
        // neither end it again nor touch "rage".
        character.playerStateInfoList[0].eventOnStateStart.Listen(() => character.setPlayerState("rage"));
        character.playerStateInfoList[0].eventOnStateEnd.Listen(() => ends++);
        character.setPlayerState("wound");
        host.Run(2);
        Assert.Equal((1, "rage"), (ends, character.currentStateName));
    }

    [Fact]
    public void Ends_in_time_and_once_in_another_time()
    {
        using var host = new Host();
        var character = Character(new() { Name = "rage", useStateDuration = true, stateDuration = 3 },
            new() { Name = "off", stateEnabled = false });
        var rage = character.playerStateInfoList[0];
        var (starts, ends) = (0, 0);
        rage.eventOnStateStart.Listen(() => starts++);
        rage.eventOnStateEnd.Listen(() => ends++);

        // The text holds the name and a duration, which replaces the 3 s for the next start: still
        // active after 1 s, over after 1.6 s.
        character.setUseTemporalDurationOnState("rage_1.5");
        character.setPlayerState("rage");
        host.Run(1);
        // A disabled state and an unknown name are both ignored, and the running state goes on.
        character.setPlayerState("off");
        character.setPlayerState("nobody");
        Assert.True(rage.stateActive);
        host.Run(0.6f);
        Assert.Equal((false, 1, 1), (rage.stateActive, starts, ends));

        character.setPlayerState("rage");
        host.Run(2);
        // A restart counts the 3 s anew: the state still lasts 4 s after its first start and is
        // over by 5.1 s. It reports a start but no end, hence 3 starts and 2 ends in all.
        character.setPlayerState("rage"); // from the beginning
        host.Run(2);
        Assert.True(rage.stateActive);
        host.Run(1.1f);
        Assert.Equal((false, 3, 2), (rage.stateActive, starts, ends));
    }
}
