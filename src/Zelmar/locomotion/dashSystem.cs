namespace Zelmar;

/// <summary>A short burst of movement, on an action of its own or a double tap of a direction.</summary>
public partial class dashSystem : Component
{
    public void inputActivateDashState() => NotBuilt.Yet();
}
