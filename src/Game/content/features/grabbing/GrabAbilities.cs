/*
 * Adds two abilities to the hero's wheel, one that lifts a single thing and one that gathers
 * several. OfThreeParts creates each ability and switches on its events, then the caller binds
 * press, hold, release and deactivation. Telekinesis runs through GrabButton, while Gather talks
 * straight to its power system.
 */
using static Game.Content.Glyphs;

namespace Game.Content;

/// <summary>Lifting things without touching them, from the wheel.</summary>
public static class GrabAbilities
{
    /// <summary>
    /// The names also serve as keys: GrabbingFeature passes Telekinesis to ShoulderView.
    /// </summary>
    public const string Telekinesis = "Telekinesis", Gather = "Gather";

    static readonly Texture lifted = Draw(Ring(0, 0.3f, 0.55f, corners: 4), Line(-0.7f, -0.3f, -0.35f, -0.7f, 0.35f, -0.7f, 0.7f, -0.3f));
    static readonly Texture several =
        Draw(Ring(-0.58f, 0.1f, 0.3f, 4), Ring(0, 0.58f, 0.3f, 4), Ring(0.58f, 0.1f, 0.3f, 4), Ring(0, -0.5f, 0.28f));

    /// <summary>
    /// GrabButton and the power system must be on the hero already, which is why AddParts calls
    /// this last.
    /// </summary>
    internal static void AddTo(Character hero)
    {
        AddTelekinesis(hero, hero.Get<GrabButton>());
        AddGather(hero, hero.Get<grabObjectsPowerSystem>());
    }

    static void AddTelekinesis(Character hero, GrabButton button)
    {
        // GrabButton notes at the press whether something was already held, and Hold and Release
        // throw only then. So the press that lifts a thing can't also launch it.
        var ability = OfThreeParts(hero, Telekinesis, lifted,
                "Lifts what you look at. Hold to throw; [Heavy Attack] makes it fall that way.")
            .OnPress(button, static button => button.Press());
        ability.eventOnPressHold.Bind(button, static button => button.Hold());
        ability.eventOnPressUp.Bind(button, static button => button.Release());

        ability.useEventOnUpdateAbilityState = ability.updateAbilityActive = true;
        // Hands is read now, at binding, so the button must have been given its hands before.
        // Aiming is set again at each update, so it holds while the ability is active.
        ability.eventOnUpdateAbilityState.Bind(button.Hands, static hands => hands.aiming = true);
        ability.eventOnDeactivateAbility.Bind(button.Hands, static hands => hands.checkIfDropObjectIfNotPhysical(stopAiming: true));
    }

    static void AddGather(Character hero, grabObjectsPowerSystem power)
    {
        var ability = OfThreeParts(hero, Gather, several, "Lifts all loose things around you. Hold to throw them.")
            .OnPress(power, static power => power.inputGrabObjects());
        ability.eventOnPressHold.Bind(power, static power => power.inputHoldToLaunchObjects());
        ability.eventOnPressUp.Bind(power, static power => power.inputReleaseToLaunchObjects());
        // Choosing another ability drops what was gathered, just as the ragdoll event does in
        // GrabbingFeature.
        ability.eventOnDeactivateAbility.Bind(power, static power => power.dropAllObjects());
    }

    /// <summary>It hears press, hold and release, and lets go when another is chosen.</summary>
    static customAbilitySystem OfThreeParts(Character hero, string name, Texture icon, string description)
    {
        var ability = hero.Ability(name, icon, description);
        // These flags let the events through; a handler bound by the callers without its flag
        // would stay silent.
        ability.useInputOnPressHold = ability.useEventOnPressHold = ability.useEventOnPressUp = true;
        ability.deactivateAbilityWhenChangeToAnother = ability.useEventOnDeactivateAbility = true;
        return ability;
    }
}
