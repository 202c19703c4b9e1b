namespace Zelmar;

public partial class pickUpsScreenInfo : Component
{
}
