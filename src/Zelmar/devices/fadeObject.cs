namespace Zelmar;

/// <summary>Fades an object out and removes it.</summary>
public class fadeObject : Component
{
    public void activeVanish(float newSpeed) => NotBuilt.Yet();
}
