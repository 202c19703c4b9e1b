namespace Zelmar;

public partial class vehicleHUDManager
{
    public void ignoreCollisionWithSolidVehicleColliderList(Collider colliderToIgnore, bool state) => NotBuilt.Yet();
}
