namespace Zelmar;

/// <summary>On a thing that can be held: who holds it, and the zero-gravity room it is in.</summary>
public class grabbedObjectState : Component
{
    public SceneObject currentHolder;
    public bool insideZeroGravityRoom;
    public zeroGravityRoomSystem currentZeroGravityRoom;

    public void checkGravityRoomState() => NotBuilt.Yet();
    public void setGrabbedState(bool state) => NotBuilt.Yet();
}
