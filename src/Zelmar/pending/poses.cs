namespace Zelmar;

public partial class pickupType : Component
{
}

public partial class weaponPickup : pickupType
{
}
