/*
 * Gives a character stamina and oxygen, and ties them to what uses them up. AddParts creates both
 * systems and stores them in the hub, where Wire and AddHud find them, so it has to run first.
 * Sprinting and diving switch a named state on and off, while a dash takes a fixed amount at once.
 * When stamina runs out, events block the sprint or the dash, and other events allow it again
 * after the refill.
 */
namespace Game.Content;

/// <summary>What the hero can spend: eleven seconds of sprint, a handful of dashes, and forty seconds under water.</summary>
public sealed class BreathFeature : Feature
{
    const string Sprint = "Sprint", UnderWater = "Under Water";

    public override void AddParts(Character character)
    {
        AddStamina(character.Hub);
        AddOxygen(character.Hub);
    }

    public override void Wire(Character character)
    {
        SpendOnDashes(character.Hub.mainStaminaSystem, character.Get<dashSystem>());
        SpendOnDives(character.Hub.mainOxygenSystem, character.Get<swimSystem>());
    }

    public override void AddHud(Character player, Hud hud) => BreathGauges.AddTo(hud, player.Hub);

    static void AddStamina(playerComponentsManager hub)
    {
        var hero = hub.mainPlayerController;
        var stamina = hub.mainStaminaSystem = hub.SceneObject.AddComponent<staminaSystem>();
        // No gauge exists yet; BreathGauges turns this on when it supplies one.
        stamina.UIElementsAssigned = false;
        stamina.staminaAmount = 100;
        stamina.closeToEmptyStaminaAmount = 25;
        // At 30 a second an empty store of 100 takes about 3.3 seconds to fill, after the delay.
        stamina.refillStaminaRate = 30;
        stamina.refillStaminaDelayAfterUse = 0.7f;
        stamina.refillStaminaDelayAfterEmpty = 1.2f;
        stamina.waitToStaminaFilledToUseAgain = true;

        // 100 / 9 gives the eleven seconds of sprint.
        var sprint = new staminaSystem.staminaStateInfo { Name = Sprint, staminaUseRate = 9 };
        stamina.staminaStateInfoList.Add(sprint);
        hero.useEventOnSprint = true;
        hero.eventOnStartSprint.Bind(stamina, static stamina => stamina.activeStaminaState(Sprint));
        hero.eventOnStopSprint.Bind(stamina, static stamina => stamina.disableStaminaState(Sprint));
        sprint.eventOnStaminaEmpty.Bind(hero, static hero => SetSprint(hero, false));
        sprint.eventOnStaminaRefilled.Bind(hero, static hero => SetSprint(hero, true));
    }

    static void SetSprint(playerController hero, bool possible)
    {
        // A sprint under way is stopped before the next is forbidden. After a refill only the
        // permission returns; nothing here starts the run again.
        if (!possible) hero.forceStopRun();
        hero.setSprintCanBeUsedState(possible);
    }

    static void SpendOnDashes(staminaSystem stamina, dashSystem dash)
    {
        dash.mainStaminaSystem = stamina;
        foreach (var kind in dash.dashInfoList)
        {
            kind.useStamina = true;
            // A full store of 100 pays for seven dashes and leaves 2.
            kind.amountOfStaminaToUse = 14;
            kind.refillStaminaWaitTime = 0.7f;
            // One state for each kind of dash, under the same name, which is handed back to the
            // dash system so that just this kind is paused or resumed. It has no rate of use,
            // because the cost is the fixed amount above.
            var state = new staminaSystem.staminaStateInfo { Name = kind.Name };
            state.eventOnStaminaEmpty.Bind(dash, kind.Name, static (dash, name) => dash.pauseByStaminaDashInfoOnThirdPerson(name));
            state.eventOnStaminaRefilled.Bind(dash, kind.Name, static (dash, name) => dash.resumeByStaminaDashInfoOnThirdPerson(name));
            stamina.staminaStateInfoList.Add(state);
        }
    }

    static void AddOxygen(playerComponentsManager hub)
    {
        var oxygen = hub.mainOxygenSystem = hub.SceneObject.AddComponent<oxygenSystem>();
        oxygen.mainHealth = hub.mainHealth;
        oxygen.oxygenAmount = 100;
        // 100 / 2.5 gives the forty seconds under water; at 50 a second the refill takes two.
        oxygen.oxygenUseRate = 2.5f;
        oxygen.closeToEmptyOxygenAmount = 30;
        oxygen.refillOxygenRate = 50;
        oxygen.refillOxygenDelayAfterUse = 0.3f;
        oxygen.timeToDisableOxygenObject = 0.5f;
        oxygen.eventOnOxygenDepletedRate = 1;

        // Diving activates a state without naming it, so this default has to match the name of the
        // state added below.
        oxygen.oxygenStateNameByDefault = UnderWater;
        // The bubbles quicken from every 3 seconds to every 1.2 at 30 units, the same threshold as
        // the low-oxygen warning, which leaves twelve seconds of air.
        oxygen.oxygenStateInfoList.Add(new()
        {
            Name = UnderWater, damagePlayerOnOxygenEmptyRate = 1, damagePlayerOnOxygenEmptyAmount = 12,
            oxygenSoundRate = 3, oxygenAmountToIncreaseSoundRate = 30, oxygenSoundIncreasedRate = 1.2f,
            clipToUseOnOxygenSound = Bubbles.Get(), oxygenSoundSource = hub.SceneObject.AddComponent<AudioSource>(),
        });
    }

    static void SpendOnDives(oxygenSystem oxygen, swimSystem swimming)
    {
        swimming.useEventsOnDiveStateChange = true;
        swimming.eventOnStartDive.Bind(oxygen, static oxygen => oxygen.activeOxygenState());
        swimming.eventOnEndDive.Bind(oxygen, static oxygen => oxygen.disableOxygenState());
        // Swimming can be shut off in the middle of a dive, so the use of oxygen is ended here as
        // well as at the dive's end.
        swimming.eventBeforeDeactivatingSwimSystem.Bind(oxygen, static oxygen => oxygen.disableOxygenState());
    }
}
