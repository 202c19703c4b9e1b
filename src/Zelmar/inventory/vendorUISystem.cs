namespace Zelmar;

public partial class vendorUISystem : Component
{
}
