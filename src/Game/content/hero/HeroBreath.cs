namespace Game.Hero;

/// <summary>What the hero can spend: eleven seconds of sprint, a handful of dashes, and forty seconds under water.</summary>
public static class HeroBreath
{
    const string Sprint = "Sprint", UnderWater = "Under Water";

    /// <summary>Call it when the hero's ways of travel are there.</summary>
    public static void AddTo(playerComponentsManager hub)
    {
        AddStamina(hub);
        AddOxygen(hub);
    }

    static void AddStamina(playerComponentsManager hub)
    {
        var hero = hub.mainPlayerController;
        var stamina = hub.mainStaminaSystem = hub.SceneObject.AddComponent<staminaSystem>();
        stamina.UIElementsAssigned = false;
        stamina.staminaAmount = 100;
        stamina.closeToEmptyStaminaAmount = 25;
        stamina.refillStaminaRate = 30;
        stamina.refillStaminaDelayAfterUse = 0.7f;
        stamina.refillStaminaDelayAfterEmpty = 1.2f;
        stamina.waitToStaminaFilledToUseAgain = true;

        var sprint = new staminaSystem.staminaStateInfo { Name = Sprint, staminaUseRate = 9 };
        stamina.staminaStateInfoList.Add(sprint);
        hero.useEventOnSprint = true;
        hero.eventOnStartSprint.Bind(stamina, static stamina => stamina.activeStaminaState(Sprint));
        hero.eventOnStopSprint.Bind(stamina, static stamina => stamina.disableStaminaState(Sprint));
        sprint.eventOnStaminaEmpty.Bind(hero, static hero => SetSprint(hero, false));
        sprint.eventOnStaminaRefilled.Bind(hero, static hero => SetSprint(hero, true));

        if (hub.SceneObject.GetComponent<dashSystem>() is var dash && dash) SpendOnDashes(stamina, dash);
    }

    static void SetSprint(playerController hero, bool possible)
    {
        if (!possible) hero.forceStopRun();
        hero.setSprintCanBeUsedState(possible);
    }

    static void SpendOnDashes(staminaSystem stamina, dashSystem dash)
    {
        dash.mainStaminaSystem = stamina;
        foreach (var kind in dash.dashInfoList)
        {
            (kind.useStamina, kind.amountOfStaminaToUse, kind.refillStaminaWaitTime) = (true, 14, 0.7f);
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
        oxygen.oxygenUseRate = 2.5f;
        oxygen.closeToEmptyOxygenAmount = 30;
        oxygen.refillOxygenRate = 50;
        oxygen.refillOxygenDelayAfterUse = 0.3f;
        oxygen.timeToDisableOxygenObject = 0.5f;
        oxygen.eventOnOxygenDepletedRate = 1;

        oxygen.oxygenStateNameByDefault = UnderWater;
        oxygen.oxygenStateInfoList.Add(new()
        {
            Name = UnderWater, damagePlayerOnOxygenEmptyRate = 1, damagePlayerOnOxygenEmptyAmount = 12,
            oxygenSoundRate = 3, oxygenAmountToIncreaseSoundRate = 30, oxygenSoundIncreasedRate = 1.2f,
            clipToUseOnOxygenSound = Bubbles.Get(), oxygenSoundSource = hub.SceneObject.AddComponent<AudioSource>(),
        });

        if (hub.swimExternalControllerBehavior is not swimSystem swimming) return;
        swimming.useEventsOnDiveStateChange = true;
        swimming.eventOnStartDive.Bind(oxygen, static oxygen => oxygen.activeOxygenState());
        swimming.eventOnEndDive.Bind(oxygen, static oxygen => oxygen.disableOxygenState());
        swimming.eventBeforeDeactivatingSwimSystem.Bind(oxygen, static oxygen => oxygen.disableOxygenState());
    }
}

/// <summary>Breath let go under water.</summary>
static class Bubbles
{
    static AudioClip made;

    public static AudioClip Get() => made ? made : made = Synth.Make("Bubbles", 0.7f, static time =>
    {
        var sum = 0f;
        for (var i = 0; i < 7; i++)
        {
            var since = time - i * 0.085f - i % 3 * 0.02f;
            if (since > 0) sum += Synth.Sine(Synth.Glide(since, 210 + i % 4 * 70, 640 + i % 3 * 160, 0.09f)) * Synth.Swell(since, 0.09f, 0.02f, 0.06f);
        }
        return sum;
    }, 0.35f);
}
