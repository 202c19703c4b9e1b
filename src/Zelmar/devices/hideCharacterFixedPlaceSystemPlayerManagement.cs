namespace Zelmar;

public partial class hideCharacterFixedPlaceSystemPlayerManagement : Component
{
}
