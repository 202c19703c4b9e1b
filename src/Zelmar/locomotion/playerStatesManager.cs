namespace Zelmar;

/// <summary>A character's modes and what must end before another begins.</summary>
public partial class playerStatesManager : Component
{
    public void checkPlayerStates() => NotBuilt.Yet();
    public void disableVehicleDrivenRemotely() => NotBuilt.Yet();
}
