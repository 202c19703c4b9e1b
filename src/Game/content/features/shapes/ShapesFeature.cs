/*
 * Puts the shapes, their abilities and the wheel on the player. AddParts creates the components,
 * Bind ties the buttons to them, and AddHud has ModeWheel build its panel. From then on the wheel
 * picks a shape and Shapeshifter carries out the change.
 */
namespace Game.Content;

/// <summary>The hero's transformations, and the wheel on which he chooses among them, his modes and his weapons.</summary>
public sealed class ShapesFeature : Feature
{
    public override void AddParts(Character player)
    {
        var shifter = player.Add<Shapeshifter>();
        shifter.Hub = player.Hub;
        shifter.Costume = Costume.AddTo(player.Body);
        // The order must match the indices in Transformations, by which shapes are looked up
        // everywhere.
        shifter.Shapes = [player.Add<HeroShape>(), BoulderShape.AddTo(player), EmberShape.AddTo(player), BeastShape.AddTo(player)];
        shifter.Shapes[Transformations.Hero].Sound = Tricks.Shimmer;
        foreach (var shape in shifter.Shapes)
        {
            shape.Hub = player.Hub;
            // Shapeshifter grants them when the shape is taken. This runs before Share, so the
            // hero's own abilities, added there, are not switched off with them.
            foreach (var ability in shape.Abilities) ability.abilityEnabled = false;
        }
        Share(player, shifter.Shapes[Transformations.Boulder], "Slam");
        Share(player, shifter.Shapes[Transformations.Ember], "Fire Wave");

        var flash = shifter.Flash = Sparks.Add(player.Body.Transform, Color.White, speed: 6, size: 0.6f);
        flash.Transform.LocalPosition = Vector3.Up;
        flash.Radius = 0.6f;
        flash.Lifetime = 0.6f;
        shifter.Voice = flash.SceneObject.AddComponent<AudioSource>();
        shifter.Voice.MinDistance = 8;
        player.Add<ModeWheel>();
    }

    /// <summary>An ability of the hero's that he keeps in that shape.</summary>
    static void Share(Character player, HeroShape shape, string name)
    {
        var ability = player.Hub.mainPlayerAbilitiesSystem.getAbilityByName(name);
        // A wrong name fails here, while the player is being built, and not when the shape is
        // first taken.
        shape.Abilities.Add(ability ? ability : throw WiringException.Unknown("ability", name));
    }

    public override void Bind(Character player, Bindings controls)
    {
        controls.Hold("Menus/Weapon Wheel", player.Get<ModeWheel>(), static (wheel, held) => wheel.Hold(held));
        // Tries again while the button is down, so a press during a stagger opens the wheel once
        // he has recovered.
        controls.WhileHeld("Menus/Weapon Wheel", player.Get<ModeWheel>(), static wheel => wheel.TryToOpen());
        controls.WhileHeld("Close Combat/Attack", player.Get<EmberShape>(), static ember => ember.ThrowFire());
    }

    public override void AddHud(Character player, Hud hud) => ModeWheel.AddTo(player, hud);
}
