namespace Zelmar;

/// <summary>The player's map and compass.</summary>
public class mapSystem : Component
{
    public void setCompassEnabledStateAndUpdateState(bool state) => NotBuilt.Yet();
}
