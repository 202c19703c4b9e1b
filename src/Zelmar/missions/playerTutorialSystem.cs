namespace Zelmar;

public partial class playerTutorialSystem : Component
{
}
