namespace Zelmar;

public partial class playerAbilitiesSystem : Component
{
}
