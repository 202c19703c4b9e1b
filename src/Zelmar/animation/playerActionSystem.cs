namespace Zelmar;

public partial class playerActionSystem : Component
{
}
