/*
 * Connects two placed stations by two presses of the same input. The first press keeps the station
 * aimed at and shows its output line, which pullLine redraws on each frame of the placement mode;
 * the second tries to connect the two and ends the attempt whether or not they fit. Switching the
 * placement mode on or off ends it too, through stopConnecting.
 */
namespace Zelmar;

/// <summary>From the output of one station to the input of another: aim at the one, then at the other.</summary>
public partial class craftingPlacementSystem
{
    public bool connectingStationsActive;
    public craftingStationSystem firstStationToConnectSelected;

    const float looseEndDistance = 4;

    /// <summary>
    /// Derived anew at each use, so it is null as soon as no first station is chosen, and also when
    /// that station has no output.
    /// </summary>
    craftingSocket outputSocket => firstStationToConnectSelected ? firstStationToConnectSelected.outputSocket : null;

    static craftingStationSystem stationOn(craftedObjectPlacedHelper placed) =>
        placed && placed.getObject() ? placed.getObject().GetComponentInChildren<craftingStationSystem>() : null;

    void pullLine()
    {
        if (!connectingStationsActive) return;
        if (!firstStationToConnectSelected) stopConnecting();
        else if (outputSocket)
            outputSocket.setLineRendererTargetPosition(mainCameraTransform.Position + mainCameraTransform.Forward * looseEndDistance);
    }

    /// <summary>
    /// The socket has to be dealt with before the station is cleared, since outputSocket is reached
    /// through it. An existing connection gets its line back; a loose end is hidden.
    /// </summary>
    void stopConnecting()
    {
        if (outputSocket) outputSocket.showConnection(placementActive);
        connectingStationsActive = false;
        firstStationToConnectSelected = null;
    }

    public void inputCheckConnectStationInput()
    {
        if (!isUsable) return;
        var station = stationOn(findPlacedObject(layerToPlaceObjects | layerToTakeObjectsBack));
        if (!station) return;
        if (!connectingStationsActive)
        {
            connectingStationsActive = true;
            firstStationToConnectSelected = station;
            if (outputSocket) outputSocket.enableOrDisableLineRenderer(true);
            return;
        }
        var first = firstStationToConnectSelected;
        // Aiming at the first station again only cancels. Otherwise the first one feeds the second
        // if it may, and the reverse is tried only when it may not.
        if (station != first)
        {
            if (first.mayConnectTo(station)) first.connectTo(station);
            else if (station.mayConnectTo(first)) station.connectTo(first);
        }
        stopConnecting();
    }

    /// <summary>
    /// During an attempt this merely cancels it; existing connections are cut only when none is
    /// under way.
    /// </summary>
    public void inputCheckRemoveStationInput()
    {
        if (!isUsable) return;
        if (connectingStationsActive) stopConnecting();
        else
        {
            var placed = findPlacedObject(layerToPlaceObjects | layerToTakeObjectsBack);
            if (placed) checkToRemoveStation(placed.SceneObject);
        }
    }

    public void checkToRemoveStation(SceneObject placedObject)
    {
        var station = stationOn(placedObject.GetComponent<craftedObjectPlacedHelper>());
        if (station) station.disconnect();
    }
}
