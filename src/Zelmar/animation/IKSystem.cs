namespace Zelmar;

public partial class IKSystem : Component
{
}
