namespace Game.Content;

/// <summary>What the screen says about the hero, and the menus.</summary>
public sealed class HudFeature : Feature
{
    public override void AddParts(Character character) => character.Hub.mainPauseManager = character.AddBeside<menuPause>("Menus");

    public override void AddHud(Character player, Hud hud)
    {
        var mouse = player.Add<CapturedMouse>();
        mouse.Player = player.Input;
        KnockedOut.AddTo(hud, player.Hub.mainRagdollActivator, mouse);
        KeyHints.AddTo(hud, player.Input);
        HealthBar.AddTo(hud, player.Health);
    }
}
