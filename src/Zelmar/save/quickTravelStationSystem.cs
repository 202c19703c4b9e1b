namespace Zelmar;

/// <summary>A pad to which one can travel from the map.</summary>
public class quickTravelStationSystem : Component
{
    public void travelToThisStation(Transform objectToMove) => NotBuilt.Yet();
}
