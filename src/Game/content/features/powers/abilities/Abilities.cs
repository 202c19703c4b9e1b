namespace Game.Content;

/// <summary>The names of the hero's abilities, and the common ways to set one up: see <see cref="Character.Ability"/>.</summary>
public static class Abilities
{
    public const string Web = "Web", WebNet = "Web Net", WebZip = "Web Zip", Shield = "Shield", Fly = "Fly", Jetpack = "Jetpack";

    /// <summary>From the top of the wheel. All others follow in the order of their features.</summary>
    static readonly string[] first = [Web, WebNet, WebZip, Shield];

    internal static int Rank(string name) => first.Contains(name) ? Array.IndexOf(first, name) : first.Length;

    /// <summary>Each press is paid for; of an ability that is switched on and off, only the first.</summary>
    public static T Costing<T>(this T ability, float energy, bool toggles = false) where T : abilityInfo
    {
        ability.useEnergyOnAbility = ability.useEnergyOnPressDown = true;
        ability.energyAmountUsed = energy;
        ability.useEnergyOnceOnPressDown = toggles;
        return ability;
    }

    /// <summary>After each press it rests so many seconds.</summary>
    public static T Resting<T>(this T ability, float seconds) where T : abilityInfo
    {
        ability.useCoolDown = true;
        ability.coolDownDuration = seconds;
        ability.useCoolDownOnPressDown = ability.useEventOnUseAbility = true;
        // so every press counts as one that leaves it switched off
        ability.eventOnUseAbility.Bind(ability, static ability => ability.disableAbilityCurrentActiveFromPressState());
        return ability;
    }

    /// <summary>A press switches it on; the next one, or the end of its time, presses it off again. Then it rests.</summary>
    public static T Lasting<T>(this T ability, float seconds, float rest) where T : abilityInfo
    {
        ability.timeLimit = seconds;
        ability.coolDownDuration = rest;
        ability.useTimeLimit = ability.useTimeLimitOnPressDown = ability.useLimitWhenAbilityCurrentActiveFromPress = true;
        ability.callInputToDeactivateAbilityOnTimeLimit = true;
        ability.useCoolDown = ability.useCoolDownOnPressDown = ability.activateCoolDownAfterTimeLimit = true;
        return ability;
    }

    public static customAbilitySystem OnPress<T>(this customAbilitySystem ability, T part, Action<T> call) where T : Component
    {
        ability.useEventOnPressDown = true;
        ability.eventOnPressDown.Bind(part, call);
        return ability;
    }

    /// <summary>True when the button goes down; false when it comes up, or the ability is changed, stopped or taken away.</summary>
    public static customAbilitySystem OnHold<T>(this customAbilitySystem ability, T part, Action<T, bool> call) where T : Component
    {
        ability.useEventOnPressDown = ability.useEventOnPressUp = ability.deactivateAbilityWhenChangeToAnother = true;
        ability.useEventOnDeactivateAbility = ability.useEventOnDisableAbility = true;
        ability.eventOnPressDown.Bind(part, true, call);
        foreach (var end in new[] { ability.eventOnPressUp, ability.eventOnDeactivateAbility, ability.eventOnDisableAbility })
            end.Bind(part, false, call);
        return ability;
    }
}
