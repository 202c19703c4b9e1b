namespace Game.Hero;

/// <summary>The hero's modes, what can be done to it for a while, and what it does when nothing happens.</summary>
public static class HeroStates
{
    /// <summary>Call it when the parts that the modes switch are there.</summary>
    public static playerStatesManager AddTo(playerComponentsManager hub)
    {
        AddEffects(hub);
        AddPastimes(hub);
        return AddModes(hub);
    }

    static playerStatesManager AddModes(playerComponentsManager hub)
    {
        var states = hub.mainPlayerStatesManager = hub.SceneObject.AddComponent<playerStatesManager>();
        states.playerManager = hub.mainPlayerController;
        states.playerCameraManager = hub.mainPlayerCamera;
        states.pauseManager = hub.mainPauseManager;
        states.gravityManager = hub.mainGravitySystem;
        states.weaponsManager = hub.mainPlayerWeaponsManager;
        states.powersManager = hub.mainOtherPowers;
        states.combatManager = hub.mainCloseCombatSystem;
        states.grabManager = hub.mainGrabObjects;
        states.IKSystemManager = hub.mainIKSystem;
        states.usingDevicesManager = hub.mainUsingDevicesSystem;
        states.overrideElementManager = hub.mainOverrideElementControlSystem;
        states.mainPlayerAbilitiesSystem = hub.mainPlayerAbilitiesSystem;
        states.mainOxygenSystem = hub.mainOxygenSystem;
        // whoever falls stops flying, swimming and running first
        if (hub.mainRagdollActivator) hub.mainRagdollActivator.statesManager = states;

        foreach (var name in new[] { "Combat", "Weapons", "Powers" }) states.playersMode.Add(new() { nameMode = name });
        (states.useDefaultPlayersMode, states.defaultPlayersModeName) = (true, "Combat");
        if (hub.mainPlayerWeaponsManager is var weapons && weapons)
        {
            states.playersMode[1].activatePlayerModeEvent.Bind(weapons, static weapons => weapons.setWeaponsModeActive(true));
            states.playersMode[1].deactivatePlayerModeEvent.Bind(weapons, static weapons => weapons.setWeaponsModeActive(false));
        }
        states.playerControlList.Add(new() { Name = states.defaultControlStateName });
        return states;
    }

    static void AddEffects(playerComponentsManager hub)
    {
        var effects = hub.mainCharacterPropertiesSystem = hub.SceneObject.AddComponent<characterPropertiesSystem>();
        var frozen = hub.SceneObject.AddComponent<freezeCharacterState>();
        frozen.stateAffectedName = "Freeze Character State";
        frozen.mainPlayerController = hub.mainPlayerController;
        effects.characterStateAffectedInfoList.Add(frozen);
    }

    /// <summary>Left alone, the hero looks around, stretches, and stands there proudly, with time between.</summary>
    static void AddPastimes(playerComponentsManager hub)
    {
        var hero = hub.mainPlayerController;
        var pastimes = hub.SceneObject.AddComponent<playerIdleSystem>();
        pastimes.mainPlayerController = hero;
        for (var number = 1; number <= 3; number++)
        {
            Add("Stand", 0, 9);
            Add($"Pastime {number}", number, 5);
        }
        pastimes.eventOnStopIdle.Bind(hero, static hero => Show(hero, 0));

        void Add(string name, int number, float seconds)
        {
            var idle = new idleInfo { Name = name, duration = seconds };
            idle.eventToSetIdle.Bind(hero, number, static (hero, number) => Show(hero, number));
            pastimes.idleInfoList.Add(idle);
        }
    }

    /// <summary>In the water the same number says how one swims.</summary>
    static void Show(playerController hero, int pastime)
    {
        if (!hero.swimModeActive) hero.setCurrentIdleIDValue(pastime);
    }
}
