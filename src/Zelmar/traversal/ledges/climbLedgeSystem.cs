namespace Zelmar;

public partial class climbLedgeSystem : Component
{
}
