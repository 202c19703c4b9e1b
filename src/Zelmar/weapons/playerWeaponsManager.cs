namespace Zelmar;

public partial class playerWeaponsManager : Component
{
}
