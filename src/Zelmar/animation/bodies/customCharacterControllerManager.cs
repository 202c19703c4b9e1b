namespace Zelmar;

/// <summary>Switches a character into one of its alternate bodies and back.</summary>
public class customCharacterControllerManager : Component
{
    public bool customCharacterControllerActive;

    public void setCustomCharacterControllerState(string characterControllerStateName) => NotBuilt.Yet();
    public void disableCustomCharacterControllerState() => NotBuilt.Yet();
}
