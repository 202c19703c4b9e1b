namespace Game.Content;

/// <summary>The body on four legs, which has no hands to swim or climb with.</summary>
public sealed class BeastShape : HeroShape
{
    public override bool IsPossible => !Body.swimModeActive && !Body.ladderFound;

    public override void Take(bool state)
    {
        var bodies = Hub.mainCustomCharacterControllerManager;
        if (state) bodies.setCustomCharacterControllerState(Beast.Shape);
        else bodies.disableCustomCharacterControllerState();
    }

    internal static BeastShape AddTo(Character player)
    {
        var beast = player.Add<BeastShape>();
        var pounce = player.Ability(BeastMoves.Pounce, Transformations.All[Transformations.Beast].Icon, "Leap at whoever is before you.")
            .OnPress(player.Hub.mainPlayerActionSystem, static actions => actions.activateCustomAction(BeastMoves.Pounce));
        beast.Abilities = [pounce];
        beast.Sound = ShapeSounds.Growl;
        beast.Hint = "[Run] sprints, [Close Combat/Attack] pounces";
        return beast;
    }
}
