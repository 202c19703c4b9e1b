namespace Zelmar;

public partial class damageInScreen : Component
{
}
