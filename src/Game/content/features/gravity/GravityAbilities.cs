using static Game.Content.Glyphs;

namespace Game.Content;

/// <summary>What the hero can do with gravity from the wheel.</summary>
public static class GravityAbilities
{
    public const string Gravity = "Gravity", Anchor = "Anchor", WallWalk = "Wall Walk", TurnOver = "Turn Over", Float = "Float";

    static readonly Texture falling =
        Draw(Line(0.75f, -0.85f, 0.75f, 0.85f), Line(-0.85f, 0, 0.45f, 0), Line(0, 0.45f, 0.45f, 0, 0, -0.45f));
    static readonly Texture anchor = Draw(Ring(0, 0.65f, 0.2f), Line(0, 0.45f, 0, -0.8f), Line(-0.35f, 0.2f, 0.35f, 0.2f),
        Line(-0.75f, -0.2f, -0.5f, -0.62f, 0, -0.8f, 0.5f, -0.62f, 0.75f, -0.2f));
    static readonly Texture wall = Draw(Line(-0.85f, -0.8f, 0.8f, -0.8f, 0.8f, 0.85f), Line(-0.75f, -0.35f, 0.3f, -0.35f, 0.3f, 0.7f),
        Line(0, 0.35f, 0.3f, 0.7f, 0.55f, 0.35f));
    static readonly Texture ceiling = Draw(Line(-0.85f, 0.8f, 0.85f, 0.8f), Line(0, -0.85f, 0, 0.5f), Line(-0.45f, 0, 0, 0.5f, 0.45f, 0));
    static readonly Texture bubble = Draw(Ring(0, 0.3f, 0.5f), Line(-0.6f, -0.55f, 0.6f, -0.55f), Line(-0.3f, -0.82f, 0.3f, -0.82f));

    internal static void AddTo(Character hero)
    {
        var gravity = hero.Hub.mainGravitySystem;
        var power = hero.Ability<playerGravitySystem>(Gravity, falling, "Rise, then fall where you look. [Normal Gravity] ends it.");
        power.mainGravitySystem = gravity;
        power.useEventOnUseAbility = true;
        power.eventOnUseAbility.Bind(gravity, static gravity => gravity.inputSetGravityPowerState(true));

        hero.Ability(WallWalk, wall, "While it is on, a sprint goes up any wall.")
            .OnPress(hero.Hub.mainGravityWallRunSystem, static walk => walk.toggleWalkWallEnabledState());

        // only the hero's own: with the whole world's, the city would pour into the sea
        var change = hero.Add<changeGlobalGravityPower>();
        change.gravityManager = gravity;
        change.changeGravityOnCharacter = true;
        change.layer = Masks.Scenery;
        change.mainCameraTransform = hero.View.mainCameraTransform;
        Spare(Anchor, anchor, "What you look at becomes your floor at once.")
            .OnPress(change, static change => change.activateSecondaryPower());
        Spare(TurnOver, ceiling, "Up becomes down, and back.").OnPress(gravity, static gravity => gravity.inputToggleReverseGravity());
        Spare(Float, bubble, "Drift without weight. Use it again to stop.")
            .OnPress(gravity, static gravity => gravity.changeFreeFloatingModeOnState())
            .eventToDeactivateAbility.Bind(gravity, static gravity =>
            {
                if (gravity.freeFloatingModeOn) gravity.setfreeFloatingModeOnState(false);
            });

        // off the wheel until he has learnt it at the Lab
        customAbilitySystem Spare(string name, Texture icon, string description)
        {
            var ability = hero.Ability(name, icon, description);
            ability.abilityVisibleOnWheelSelection = false;
            return ability;
        }
    }

    internal static void TeachSpares(SceneObject hero)
    {
        var abilities = hero.GetComponent<playerAbilitiesSystem>();
        foreach (var name in new[] { Anchor, TurnOver, Float }) abilities.getAbilityByName(name).abilityVisibleOnWheelSelection = true;
        abilities.mainPlayerAbilitiesUISystem.updateSlotsInfo();
        abilities.setCurrentAbilityByName(Float);
    }
}
