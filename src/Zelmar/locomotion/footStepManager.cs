namespace Zelmar;

public partial class footStepManager : Component
{
}
