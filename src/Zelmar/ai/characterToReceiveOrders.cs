namespace Zelmar;

public partial class characterToReceiveOrders : Component
{
}
