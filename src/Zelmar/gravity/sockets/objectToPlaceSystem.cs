/*
 * Carries the name that a socket compares and links a piece to the socket it sits in, so that
 * being grabbed, reported through setObjectInGrabbedState, frees it from there.
 */
namespace Zelmar;

/// <summary>On a thing that fits the sockets that ask for its name.</summary>
public class objectToPlaceSystem : Component
{
    public bool objectToPlacedEnabled = true;
    public string objectName;
    public bool objectCanCallPlacedEvent = true;
    public bool objectCanCallRemovedEvent = true;

    public putObjectSystem currentPutObjectSystem;
    public bool objectInGrabbedState;
    public bool objectPlaced;

    /// <summary>A grab takes it out of its socket.</summary>
    public void setObjectInGrabbedState(bool state)
    {
        // A disabled piece ignores grabs, which is how a socket keeps one for good.
        if (!objectToPlacedEnabled) return;
        objectInGrabbedState = state;
        if (!state || !objectPlaced) return;

        // Cleared before the socket is told, so a repeated grab message does not remove it twice.
        // The socket assigns itself again if the piece slips back.
        objectPlaced = false;
        if (currentPutObjectSystem) currentPutObjectSystem.removePlacedObject();
        currentPutObjectSystem = null;
    }

    public string getObjectName() => objectName;
    public void assignPutObjectSystem(putObjectSystem socket) => currentPutObjectSystem = socket;
    public void setObjectPlaceState(bool state) => objectPlaced = state;
    public bool isObjectInGrabbedState() => objectInGrabbedState;
    public void setObjectToPlacedEnabledState(bool state) => objectToPlacedEnabled = state;
    public bool canObjectCanCallPlacedEvent() => objectCanCallPlacedEvent;
    public bool canObjectCanCallRemovedEvent() => objectCanCallRemovedEvent;
}
