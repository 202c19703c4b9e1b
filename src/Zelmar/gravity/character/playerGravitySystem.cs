namespace Zelmar;

/// <summary>Gravity control's entry on the wheel of abilities. What a press does is bound to its use event.</summary>
public class playerGravitySystem : abilityInfo
{
    public bool gravitySystemEnabled = true;
    public gravitySystem mainGravitySystem;

    public override void disableAbility() => gravitySystemEnabled = false;
    public override void useAbilityPressDown() => checkUseEventOnUseAbility();
}
