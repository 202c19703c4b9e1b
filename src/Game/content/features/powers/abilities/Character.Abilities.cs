namespace Game.Content;

public sealed partial class Character
{
    /// <summary>
    /// Gives the character an ability, in <see cref="Feature.AddParts"/>: it is on the wheel and hears the button go down and up.
    /// As in <c>character.Ability("Blink", Glyphs.Eye, "One line.").Resting(4).OnPress(part, static part => part.Blink())</c>.
    /// </summary>
    public customAbilitySystem Ability(string name, Texture icon, string description) =>
        Ability<customAbilitySystem>(name, icon, description);

    /// <summary>The same for an ability with a class of its own.</summary>
    public T Ability<T>(string name, Texture icon, string description) where T : abilityInfo, new()
    {
        var system = Hub.mainPlayerAbilitiesSystem = Body.GetOrAddComponent<playerAbilitiesSystem>();
        if (system.getAbilityByName(name)) throw new WiringException($"the ability \"{name}\" is there twice");

        var ability = AddBelow<T>(name + " Ability");
        ability.Name = name;
        ability.abilityDescription = description;
        ability.mainPlayerAbilitiesSystem = system;
        ability.abilityTexture = ability.abilitySprite = icon;
        ability.abilityEnabled = ability.useInputOnPressDown = ability.useInputOnPressUp = true;
        system.abilityInfoList.Insert(system.abilityInfoList.Count(other => Abilities.Rank(other.Name) <= Abilities.Rank(name)), ability);
        return ability;
    }
}
