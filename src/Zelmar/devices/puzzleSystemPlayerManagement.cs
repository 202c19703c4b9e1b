namespace Zelmar;

public partial class puzzleSystemPlayerManagement : Component
{
}
