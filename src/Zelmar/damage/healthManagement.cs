namespace Zelmar;

public partial class healthManagement : Component
{
}
