namespace Zelmar;

public partial class ZLMConditionSystem : Component
{
}
