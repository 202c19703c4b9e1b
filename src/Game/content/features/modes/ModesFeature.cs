namespace Game.Content;

/// <summary>The hero's modes, what can be done to it for a while, and what it does when nothing happens.</summary>
public sealed class ModesFeature : Feature
{
    public const string Combat = "Combat", Weapons = "Weapons", Powers = "Powers", Melee = "Melee";

    public override Carriers CarriedBy => Carriers.Everyone;

    public override void AddParts(Character character)
    {
        AddEffects(character.Hub);
        if (character.IsPlayer) AddPastimes(character.Hub);

        var states = character.Hub.mainPlayerStatesManager = character.Add<playerStatesManager>();
        foreach (var name in new[] { Combat, Weapons, Powers, Melee }) states.playersMode.Add(new() { nameMode = name });
        states.useDefaultPlayersMode = true;
        states.defaultPlayersModeName = Combat;
        states.playerControlList.Add(new() { Name = states.defaultControlStateName });
    }

    /// <summary>Binds a part to a mode: it hears when the mode begins and when it ends.</summary>
    public static void OnMode<T>(Character character, string name, T part, Action<T, bool> call) where T : Component
    {
        var modes = character.Hub.mainPlayerStatesManager.playersMode;
        var mode = modes.Find(mode => mode.nameMode == name) ?? throw WiringException.Unknown("mode", name);
        mode.activatePlayerModeEvent.Bind(part, true, call);
        mode.deactivatePlayerModeEvent.Bind(part, false, call);
    }

    /// <summary>At once: an arm that still aims a power would keep him in his mode.</summary>
    public static void Enter(playerStatesManager modes, string name)
    {
        modes.disableAimMode();
        modes.setPlayerModeByName(name);
    }

    public override void Wire(Character character)
    {
        var hub = character.Hub;
        var states = hub.mainPlayerStatesManager;
        states.playerManager = hub.mainPlayerController;
        states.playerCameraManager = hub.mainPlayerCamera;
        states.pauseManager = hub.mainPauseManager;
        states.gravityManager = hub.mainGravitySystem;
        states.weaponsManager = hub.mainPlayerWeaponsManager;
        states.powersManager = hub.mainOtherPowers;
        states.combatManager = hub.mainCloseCombatSystem;
        states.grabManager = hub.mainGrabObjects;
        states.IKSystemManager = hub.mainIKSystem;
        states.mainUpperBodyRotationSystem = character.Get<upperBodyRotationSystem>();
        states.usingDevicesManager = hub.mainUsingDevicesSystem;
        states.overrideElementManager = hub.mainOverrideElementControlSystem;
        states.mainPlayerAbilitiesSystem = hub.mainPlayerAbilitiesSystem;
        states.mainOxygenSystem = hub.mainOxygenSystem;
        // whoever falls stops flying, swimming and running first
        hub.mainRagdollActivator.statesManager = states;
    }

    static void AddEffects(playerComponentsManager hub)
    {
        var effects = hub.mainCharacterPropertiesSystem = hub.SceneObject.AddComponent<characterPropertiesSystem>();
        var frozen = hub.SceneObject.AddComponent<freezeCharacterState>();
        frozen.stateAffectedName = "Freeze Character State";
        frozen.mainPlayerController = hub.mainPlayerController;
        effects.characterStateAffectedInfoList.AddRange([frozen, Chill.AddTo(hub.SceneObject)]);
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
