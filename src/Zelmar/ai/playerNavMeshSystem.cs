namespace Zelmar;

public partial class playerNavMeshSystem : Component
{
}
