namespace Zelmar;

public partial class characterPropertiesSystem : Component
{
}
