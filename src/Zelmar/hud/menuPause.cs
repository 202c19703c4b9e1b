namespace Zelmar;

public partial class menuPause : Component
{
}
