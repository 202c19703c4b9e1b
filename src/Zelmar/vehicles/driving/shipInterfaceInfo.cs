namespace Zelmar;

/// <summary>The instruments of a cockpit.</summary>
public class shipInterfaceInfo : Component
{
    public void enableOrDisableInterface(bool state) => NotBuilt.Yet();
    public void shipEnginesState(bool state) => NotBuilt.Yet();
}
