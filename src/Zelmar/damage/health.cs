namespace Zelmar;

public partial class health : healthManagement
{
}
