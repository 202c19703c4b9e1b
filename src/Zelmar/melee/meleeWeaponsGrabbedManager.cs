namespace Zelmar;

public partial class meleeWeaponsGrabbedManager : Component
{
}
