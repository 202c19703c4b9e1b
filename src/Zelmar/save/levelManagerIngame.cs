namespace Zelmar;

/// <summary>An exit to another scene, and the entrance from it.</summary>
public class levelManagerIngame : Component
{
    public int levelManagerID;
    public Transform spawPlayerPositionTransform;
}
