namespace Zelmar;

/// <summary>The least that an ability can be, and the one to copy for a new one: a press tells its listeners.</summary>
public class templateAbilitySystem : abilityInfo
{
    public override void useAbilityPressDown() => checkUseEventOnUseAbility();
}
