namespace Zelmar;

public partial class playerController : Component
{
}
