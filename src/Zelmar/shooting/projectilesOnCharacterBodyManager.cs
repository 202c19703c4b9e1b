namespace Zelmar;

public partial class projectilesOnCharacterBodyManager : Component
{
}
