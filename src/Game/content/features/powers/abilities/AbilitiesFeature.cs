using Game.City;

namespace Game.Content;

/// <summary>The ability button, its wheel, and the abilities that belong to no other subject.</summary>
public sealed class AbilitiesFeature : Feature
{
    public override void AddStates(HumanController animator) => animator.Action("Teleport Pose", motion: Moves.Get("Fly"));

    /// <summary>An AI gets the shield alone.</summary>
    public override void AddParts(Character character)
    {
        Barrier.AddTo(character);
        if (!character.IsPlayer) return;

        character.Add<AbilityWheel>();
        ShoulderView.AddTo(character);
        Tricks.AddTeleport(character);
        Tricks.AddStealth(character);
        Tricks.AddSlam(character);
        Tricks.AddFireWave(character);
        EyeBeam.AddTo(character);
        Siphon.AddTo(character);
        Visor.AddTo(character);
    }

    public override void Wire(Character character)
    {
        var hub = character.Hub;
        var system = hub.mainPlayerAbilitiesSystem;
        system.mainPlayerController = character.Controller;
        system.mainPlayerStatsSystem = hub.mainPlayerStatsSystem;
        system.abilitesModeActive = true;
        // the energy is that of the powers, and reaches the abilities as a stat
        system.ignoreUseOfEnergy = !hub.mainOtherPowers || !hub.mainPlayerStatsSystem;
        character.Get<playerShieldSystem>().mainOtherPowers = hub.mainOtherPowers;
        if (!character.IsPlayer) return;

        var teleport = character.Get<playerTeleportSystem>();
        teleport.mainGravitySystem = hub.mainGravitySystem;
        if (character.Get<meleeCombatThrowReturnWeaponSystem>() is var thrower && thrower) thrower.mainPlayerTeleportSystem = teleport;
        ShoulderView.UseFor(character, "Teleport", "Laser Vision", Siphon.Ability);
        character.Get<drainStatSystem>().mainPlayerStatsSystem = hub.mainPlayerStatsSystem;
        hub.mainPlayerStatesManager.scannerManager = character.Get<scannerSystem>();
    }

    public override void Bind(Character player, Bindings controls)
    {
        const string use = "Abilities/Use Ability";
        var system = player.Hub.mainPlayerAbilitiesSystem;
        controls.Press(use, system, static system => system.inputPressDownUseCurrentAbility());
        controls.WhileHeld(use, system, static system => system.inputPressHoldUseCurrentAbility());
        controls.Release(use, system, static system => system.inputPressUpUseCurrentAbility());
        controls.Hold("Menus/Ability Wheel", player.Get<AbilityWheel>(), static (wheel, held) => wheel.Hold(held));
    }

    public override void AddHud(Character player, Hud hud)
    {
        var look = AbilityWheel.AddTo(hud, player);
        WheelEditor.AddTo(hud, player, look);
        ShoulderView.AddDot(player, hud);
        Visor.AddScreen(player, hud);
    }

    public override void Furnish(CityPlan city)
    {
        var lab = city.SiteOf(Places.Lab);
        lab.Spot("Before The Meteorite", new(3, 0, 17));
        LaserBench.AddTo(lab);
        StrawRoll.Put(lab, new(1, 0, 21));
        Visor.Furnish(lab, new(3, 0, 21));
        lab.Floor(new(2.4f, 0, 17.8f), new(7.4f, 8.6f), Paint.Lino);
        InfoPanel.At(lab, new(4.5f, 0, 12.8f), "Abilities",
            "Touch a violet gem to learn its ability for good.\n" +
            "Hold [Ability Wheel] and point at an ability; [Use Ability] uses it.\nTry the scanner on the meteorite, or on an enemy.",
            reach: 2);
    }
}
