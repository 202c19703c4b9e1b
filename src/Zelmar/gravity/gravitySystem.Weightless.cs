/*
 * Keeps a character's weightless state and its current room in public fields, while the methods go
 * straight to NotBuilt.Yet without touching those fields.
 */
namespace Zelmar;

/// <summary>Zero gravity and free floating.</summary>
public partial class gravitySystem
{
    public bool startWithZeroGravityMode;

    public bool zeroGravityModeOn;
    public bool freeFloatingModeOn;
    public bool playerInsideGravityRoom;
    public zeroGravityRoomSystem currentZeroGravityRoom;

    public void setZeroGravityModeOnState(bool state) => NotBuilt.Yet();
    public void setfreeFloatingModeOnState(bool state) => NotBuilt.Yet();
    public void addObjectToCurrentZeroGravityRoomSystem(SceneObject objectToAdd) => NotBuilt.Yet();
}
