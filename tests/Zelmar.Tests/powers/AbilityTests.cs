using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.powers;

public sealed class AbilityTests : IDisposable
{
    sealed class Charged : playerAbilitiesSystem
    {
        public float Energy = 100;
        protected override float energy => Energy;
        public override void usePowerBar(float amount) => Energy = MathF.Max(0, Energy - amount);
    }

    readonly Host host = new();
    readonly Charged system;
    readonly customAbilitySystem first, second;
    readonly List<string> told = [];

    public AbilityTests()
    {
        Course.Floor();
        var hero = new Walker().Controller;
        system = hero.SceneObject.AddComponent<Charged>();
        system.mainPlayerController = hero;
        (first, second) = (Add("first"), Add("second"));
        host.Run(0.1f);
    }

    public void Dispose() => host.Dispose();

    customAbilitySystem Add(string name)
    {
        var ability = new SceneObject().AddComponent<customAbilitySystem>();
        ability.Name = name;
        ability.mainPlayerAbilitiesSystem = system;
        ability.abilityEnabled = ability.useInputOnPressDown = ability.useInputOnPressHold = ability.useInputOnPressUp = true;
        ability.useEventOnPressDown = true;
        ability.eventOnPressDown.Listen(() => told.Add(name));
        system.abilityInfoList.Add(ability);
        return ability;
    }

    void Press(float seconds = 0)
    {
        system.inputPressDownUseCurrentAbility();
        for (var time = 0f; time < seconds; time += 0.02f)
        {
            host.Frame(0.02f);
            system.inputPressHoldUseCurrentAbility();
        }
        system.inputPressUpUseCurrentAbility();
    }

    [Theory]
    [InlineData(100, false, 3, 10), InlineData(100, true, 3, 40), InlineData(30, true, 2, 0), InlineData(29, true, 0, 29)]
    public void Three_presses_are_paid_for_and_switching_off_needs_no_energy(float energy, bool once, int accepted, float left)
    {
        first.useEnergyOnAbility = first.useEnergyOnPressDown = true;
        system.Energy = energy;
        first.energyAmountUsed = 30;
        first.useEnergyOnceOnPressDown = once;
        for (var i = 0; i < 3; i++) Press();
        Assert.Equal((accepted, left), (told.Count, system.Energy));
    }

    [Fact]
    public void A_time_limit_presses_the_ability_off_and_then_it_rests()
    {
        Game.Content.Abilities.Lasting(first, seconds: 1, rest: 2).avoidToUseOtherAbilitiesWhileLimitActive = true;
        Press();
        system.setCurrentAbilityByName("second");
        Assert.Equal("first", system.currentAbilityName);

        host.Run(2);
        Press();
        Assert.Equal((2, false), (told.Count, first.abilityCurrentlyActiveFromPressDown));
        Assert.Equal(0.5f, first.readiness, 0.05f);
        host.Run(1.1f);
        first.timeLimit = 4;
        Press();
        Assert.Equal(3, told.Count);

        // pressed off early: the next use has a whole time of its own
        Press();
        host.Run(2.1f);
        Press();
        host.Run(3);
        Assert.Equal(5, told.Count);
    }

    [Theory, InlineData(false, ""), InlineData(true, "released")]
    public void While_its_time_runs_an_ability_can_refuse_a_release_unless_it_is_held(bool isHeld, string expected)
    {
        first.useEventOnPressDown = false;
        first.useEventOnPressUp = true;
        first.eventOnPressUp.Listen(() => told.Add("released"));
        first.useInputOnPressHold = isHeld;
        first.useTimeLimit = first.useTimeLimitOnPressDown = first.useLimitWhenAbilityCurrentActiveFromPress = true;
        first.avoidAbilityInputWhileLimitActive = true;
        first.timeLimit = 1;
        Press();
        Assert.Equal(expected, string.Join(' ', told));
    }

    [Fact]
    public void Choosing_a_teleport_that_was_switched_off_switches_nothing_on()
    {
        var teleport = new SceneObject().AddComponent<playerTeleportSystem>();
        teleport.Name = "teleport";
        teleport.abilityEnabled = true;
        system.abilityInfoList.Add(teleport);
        system.setCurrentAbilityByName("teleport");
        Assert.False(teleport.teleportingEnabled);
    }

    [Fact]
    public void Energy_that_was_ignored_at_first_is_found_later()
    {
        var stats = new SceneObject().AddComponent<playerStatsSystem>();
        stats.statInfoList.Add(new() { Name = "Current Energy", currentValue = 20 });
        var own = new SceneObject().AddComponent<playerAbilitiesSystem>();
        own.mainPlayerStatsSystem = stats;
        own.ignoreUseOfEnergy = true;
        host.Run(0.1f);
        Assert.True(own.isThereEnergyAvailable());
    }

    [Fact]
    public void Stealth_ends_in_time_though_the_ability_rests_and_it_rests_on_while_hidden()
    {
        var stealth = new SceneObject().AddComponent<playerStealthSystem>();
        (stealth.useCoolDown, stealth.timeLimit, stealth.coolDownDuration) = (true, 1, 3);
        stealth.setStealthModeState(true);
        stealth.setStealthModeTimeLimit();
        stealth.activateCoolDown();
        stealth.SceneObject.SetActive(false);
        host.Run(1.1f);
        stealth.SceneObject.SetActive(true);
        Assert.Equal((false, true), (stealth.stealthModeActive, stealth.coolDownInProcess));
        host.Run(2);
        Assert.False(stealth.coolDownInProcess);
    }

    [Fact]
    public void A_disabled_ability_is_not_current_and_costs_nothing()
    {
        Game.Content.Abilities.Costing(first, 30);
        system.disableAbilityByName("first");
        Press();
        Assert.Equal((0, 100, -1), (told.Count, system.Energy, system.getCurrentAbilityIndex()));
        Assert.Same(first, system.currentAbilityInfo);

        system.inputSetPreviousAbility();
        system.inputSetNextAbility();
        Assert.Same(second, system.currentAbilityInfo);
    }

    [Fact]
    public void An_unknown_name_changes_nothing_and_presses_nothing()
    {
        system.inputSelectAndPressDownNewAbilityTemporally("third", abilityIsTemporallyActivated: true);
        system.inputSelectAndPressDownNewAbility("third");
        Assert.True(first.isCurrentAbility && !system.abilityInputInUse);
        Assert.Empty(told);

        system.inputSelectAndPressDownNewAbilityTemporally("second", abilityIsTemporallyActivated: true);
        Assert.Equal(("second", "first"), (told.Single(), system.currentAbilityName));
    }

    [Fact]
    public void The_chosen_ability_works_again_after_all_were_deactivated()
    {
        var steps = 0;
        first.updateAbilityActive = first.useEventOnUpdateAbilityState = true;
        first.eventOnUpdateAbilityState.Listen(() => steps++);
        system.deactivateAllAbilites();
        Press(0.2f);
        Assert.InRange(steps, 9, 11);
    }

    [Theory]
    [InlineData(0.1f, "short"), InlineData(0.5f, ""), InlineData(0.9f, "long"), InlineData(2, "held")]
    public void A_custom_ability_tells_presses_apart_by_their_length(float seconds, string expected)
    {
        first.useEventOnPressDown = false;
        first.useEventOnPressUp = first.useEventOnPressUpBeforeAndAfter = true;
        first.useEventOnPressHold = first.useDelayTimeToUseEventOnPressHold = first.useEventOnPressHoldJustOnce = true;
        (first.delayTimeToUseEventOnPressUpBefore, first.delayTimeToUseEventOnPressUpAfter) = (0.3f, 0.8f);
        first.delayTimeToUseEventOnPressHold = 1;
        first.eventOnPressUpBefore.Listen(() => told.Add("short"));
        first.eventOnPressUpAfter.Listen(() => told.Add("long"));
        first.eventOnPressHold.Listen(() => told.Add("held"));
        Press(seconds);
        Assert.Equal(expected, string.Join(' ', told));
    }
}
