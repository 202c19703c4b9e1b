namespace Zelmar;

public partial class weaponAttachmentSystem : Component
{
    public void assignWeaponToAttachment(IKWeaponSystem weapon) => NotBuilt.Yet();
    public bool pickupAttachment(string attachmentName) => NotBuilt.Yet(false);
    public bool isAttachmentAlreadyActiveOnWeapon(string attachmentName) => NotBuilt.Yet(false);
    public void checkAttachmentsHUD() => NotBuilt.Yet();
    public void enableAllAttachments() => NotBuilt.Yet();
}

public partial class pickupType : Component
{
}

public partial class weaponPickup : pickupType
{
}
