namespace Zelmar;

public partial class customCharacterControllerManager : Component
{
}
