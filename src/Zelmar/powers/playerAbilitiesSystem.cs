namespace Zelmar;

/// <summary>The abilities a character has, one of them current, with their cool-downs.</summary>
public partial class playerAbilitiesSystem : Component
{
    public void enableOrDisableAbilityGroupByName(List<string> abilityNameList, bool state) => NotBuilt.Yet();
    public void inputSelectAndPressDownNewAbilityTemporally(string abilityName, bool abilityIsTemporallyActivated) => NotBuilt.Yet();
    public bool checkIfAbilitiesOnUseOrCooldown(string abilityName) => NotBuilt.Yet<bool>();
    public void setCurrentAbilityByName(string abilityName) => NotBuilt.Yet();
    public void deactivateAllAbilites() => NotBuilt.Yet();
}
