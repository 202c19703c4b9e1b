namespace Zelmar;

/// <summary>Changes the gravity of whatever enters.</summary>
public class setGravity : Component
{
    public void checkTriggerType(Collider col, bool isEnter) => NotBuilt.Yet();
}
