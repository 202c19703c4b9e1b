namespace Zelmar;

/// <summary>A character's modes and what must end before another begins.</summary>
public partial class playerStatesManager : Component
{
    public void checkPlayerStates() => NotBuilt.Yet();
    public void checkPlayerStates(bool disableWeaponsValue, bool disableAimModeValue, bool disableGrabModeValue, bool disableScannerModeValue,
        bool resetAnimatorStateValue, bool disableGravityPowerValue, bool disablePowersValue, bool disablePlayerModesValue) => NotBuilt.Yet();
    public void disableVehicleDrivenRemotely() => NotBuilt.Yet();
}
