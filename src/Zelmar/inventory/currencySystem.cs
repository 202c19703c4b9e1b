namespace Zelmar;

public partial class currencySystem : Component
{
}
