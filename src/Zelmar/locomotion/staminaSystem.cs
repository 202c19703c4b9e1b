namespace Zelmar;

public partial class staminaSystem : Component
{
    public void useStaminaAmountExternally(float amount) => NotBuilt.Yet();
    public void setCustomRefillStaminaDelayAfterUseValue(float newValue) => NotBuilt.Yet();
}
