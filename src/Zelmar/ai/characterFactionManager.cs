namespace Zelmar;

public partial class characterFactionManager : Component
{
}
