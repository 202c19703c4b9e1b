namespace Zelmar;

public partial class grabObjects : Component
{
}
