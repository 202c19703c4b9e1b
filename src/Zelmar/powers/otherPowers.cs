namespace Zelmar;

public partial class otherPowers : Component
{
}
