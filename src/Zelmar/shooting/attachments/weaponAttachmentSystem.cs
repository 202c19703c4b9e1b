namespace Zelmar;

/// <summary>The places on a firearm where attachments go, and the editor in which they are changed.</summary>
public partial class weaponAttachmentSystem : Component
{
    public bool adjustThirdPersonCameraActive = true;
    public bool usingDualWeapon;
    public weaponAttachmentSystem secondaryWeaponAttachmentSystem;

    public bool canBeOpened() => NotBuilt.Yet(false);
    public void openOrCloseWeaponAttachmentEditor(bool state) => NotBuilt.Yet();
    public void checkPressedAttachmentButton(Button pressedButton) => NotBuilt.Yet();
    public void assignWeaponToAttachment(IKWeaponSystem weapon) => NotBuilt.Yet();
    public bool pickupAttachment(string attachmentName) => NotBuilt.Yet(false);
    public bool isAttachmentAlreadyActiveOnWeapon(string attachmentName) => NotBuilt.Yet(false);
    public void checkAttachmentsHUD() => NotBuilt.Yet();
    public void enableAllAttachments() => NotBuilt.Yet();
}
