namespace Zelmar;

public partial class vehicleGravityControl : gravityObjectManager
{
    public bool gravityControlEnabled;
    public void activateGravityPower(Vector3 direction, Vector3 right) => NotBuilt.Yet();
    public void deactivateGravityPower() => NotBuilt.Yet();
    public void setUseCenterPointActiveState(bool state, Transform point) => NotBuilt.Yet();
    public void rotateVehicleToRaycastDirection(Vector3 direction) => NotBuilt.Yet();
    public void rotateVehicleToLandSurface(Vector3 normal) => NotBuilt.Yet();
}

public partial class otherPowers
{
    public bool playerIsBusy() => NotBuilt.Yet(false);
    public void enableOrDisablePowerCursor(bool state) => NotBuilt.Yet();
    public void createShootParticles() => NotBuilt.Yet();
}

public partial class puzzleSystem : Component
{
    public void checkIfObjectGrabbed(SceneObject objectToCheck) => NotBuilt.Yet();
}
