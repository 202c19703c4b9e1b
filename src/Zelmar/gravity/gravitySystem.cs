namespace Zelmar;

/// <summary>A character's own up direction: walls and ceilings can be its ground.</summary>
public class gravitySystem : gravityObjectManager
{
    public bool gravityPowerEnabled;
    public bool gravityPowerActive;
    public bool circumnavigableSurfaceFound;
    public Transform currentSurfaceBelowPlayer;
    /// <summary>Turning to a new ground; the camera takes no look input meanwhile.</summary>
    public bool rotating;
    public bool playerInsideGravityRoom;
    public zeroGravityRoomSystem currentZeroGravityRoom;

    public playerCamera playerCameraManager;
    public bool onGround;

    public override void onGroundOrOnAir(bool state)
    {
        onGround = state;
        if (playerCameraManager) playerCameraManager.onGroundOrOnAir(state);
    }

    public override Vector3 getCurrentNormal() => NotBuilt.Yet(Vector3.UnitY);
    public void setZeroGravityModeOnState(bool state) => NotBuilt.Yet();
    public void setfreeFloatingModeOnState(bool state) => NotBuilt.Yet();
    public void stopGravityPower() => NotBuilt.Yet();
    public void death(bool state) => NotBuilt.Yet();
    public void changeCameraView(bool state) => NotBuilt.Yet();
    public void addObjectToCurrentZeroGravityRoomSystem(SceneObject objectToAdd) => NotBuilt.Yet();
}
