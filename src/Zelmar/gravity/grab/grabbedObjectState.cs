namespace Zelmar;

/// <summary>On a thing that can be held: who holds it, and the zero-gravity room it is in.</summary>
public class grabbedObjectState : Component
{
    public bool removeComponentOnDropObject = true;
    public bool useEventsOnGrabbedState;
    public EventList eventOnGrabObject = new();
    public EventList eventOnDropObject = new();

    public bool grabbed;
    public bool carryingObjectPhysically;
    /// <summary>Who holds it, or held it last.</summary>
    public SceneObject currentHolder;
    public bool insideZeroGravityRoom;
    public zeroGravityRoomSystem currentZeroGravityRoom;

    public void setGrabbedState(bool state)
    {
        grabbed = state;
        carryingObjectPhysically &= state;
        if (useEventsOnGrabbedState) (state ? eventOnGrabObject : eventOnDropObject).Invoke();
    }

    public void checkGravityRoomState()
    {
        if (insideZeroGravityRoom && currentZeroGravityRoom) currentZeroGravityRoom.setObjectInsideState(SceneObject);
    }

    /// <summary>At once, so that a grab in the same frame gets a record that lasts.</summary>
    public void removeGrabbedObjectComponent()
    {
        if (removeComponentOnDropObject) SceneObject.DestroyNow(this);
    }

    /// <summary>What every holder does when it takes a thing.</summary>
    public static grabbedObjectState take(SceneObject thing, SceneObject holder)
    {
        var state = thing.GetOrAddComponent<grabbedObjectState>();
        state.setCurrentHolder(holder);
        state.setGrabbedState(true);
        return state;
    }

    /// <summary>What every holder does when it lets go. Inside a room the record stays.</summary>
    public void release()
    {
        checkGravityRoomState();
        setGrabbedState(false);
        if (!insideZeroGravityRoom) removeGrabbedObjectComponent();
    }

    public bool isGrabbed() => grabbed;
    public void setCurrentHolder(SceneObject holder) => currentHolder = holder;
    public SceneObject getCurrentHolder() => currentHolder;
    public void setInsideZeroGravityRoomState(bool state) => insideZeroGravityRoom = state;
    public bool isInsideZeroGravityRoom() => insideZeroGravityRoom;
    public void setCurrentZeroGravityRoom(zeroGravityRoomSystem room) => currentZeroGravityRoom = room;
    public zeroGravityRoomSystem getCurrentZeroGravityRoom() => currentZeroGravityRoom;
    public void setCarryingObjectPhysicallyState(bool state) => carryingObjectPhysically = state;
    public bool isCarryingObjectPhysically() => carryingObjectPhysically;
}
