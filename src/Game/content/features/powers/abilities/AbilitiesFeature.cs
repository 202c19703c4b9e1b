namespace Game.Content;

/// <summary>The ability button, its wheel, and the abilities that belong to no other subject.</summary>
public sealed class AbilitiesFeature : Feature
{
    public override void AddParts(Character character)
    {
        if (character.IsPlayer) character.Add<AbilityWheel>();
    }

    public override void Wire(Character character)
    {
        var hub = character.Hub;
        var system = hub.mainPlayerAbilitiesSystem;
        (system.mainPlayerController, system.mainPlayerStatsSystem) = (character.Controller, hub.mainPlayerStatsSystem);
        system.abilitesModeActive = true;
        // the energy is that of the powers, and reaches the abilities as a stat
        system.ignoreUseOfEnergy = !hub.mainOtherPowers || !hub.mainPlayerStatsSystem;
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
    }
}
