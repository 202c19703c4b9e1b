namespace Zelmar;

public partial class weaponAttachmentSystem : Component
{
    public void assignWeaponToAttachment(IKWeaponSystem weapon) => NotBuilt.Yet();
    public bool pickupAttachment(string attachmentName) => NotBuilt.Yet(false);
    public bool isAttachmentAlreadyActiveOnWeapon(string attachmentName) => NotBuilt.Yet(false);
    public void checkAttachmentsHUD() => NotBuilt.Yet();
    public void enableAllAttachments() => NotBuilt.Yet();
}

public partial class deviceStringAction : Component
{
}

public partial class pickupType : Component
{
}

public partial class weaponPickup : pickupType
{
    public string weaponName;
}

public partial class inventoryInfo
{
    public bool isWeapon;
    public bool canBeEquiped;
    public bool useDurability;
    public float durabilityAmount;
    public float maxDurabilityAmount;
}

public partial class playerWeaponsManager
{
    public IKSystem IKManager;
    public IKWeaponSystem currentLeftIkWeapon;
    public IKWeaponSystem currentRightIKWeapon;
    public Transform weaponsParent;
    public Transform temporalParentForWeapons;
    public float lastTimeFired;
    public bool ignoreCheckSurfaceCollisionFirstPerson;
    public bool ignoreCheckSurfaceCollisionThirdPerson;
    public bool ignoreNewAnimatorWeaponIDSettings;
    public bool ignoreParentWeaponOutsidePlayerBodyWhenNotActive;
    public bool pauseRecoilOnWeaponActive;
    public bool pauseWeaponAimMovementActive;
    public bool pivotPointRotationActiveOnCurrentWeapon;
    public Transform getMainCameraTransform() => NotBuilt.Yet<Transform>();
    public Transform getPlayerManagersParentGameObject() => NotBuilt.Yet<Transform>();
    public objectTransformData getMainObjectTransformData() => NotBuilt.Yet<objectTransformData>();
    public void addWeaponToSamePocket(string newWeaponName, string weaponToGetPocket) => NotBuilt.Yet();
    public void setWeaponPartLayerFromCameraView(SceneObject weaponPart, bool firstPersonActive) => NotBuilt.Yet();
    public void setPlayerRunningState(bool state, IKWeaponSystem IKWeaponToUse) => NotBuilt.Yet();
    public void setPlayerControllerMovementValues(bool useNewCarrySpeed, float newCarrySpeed) => NotBuilt.Yet();
    public void activateCustomAction(string actionName) => NotBuilt.Yet();
    public void setShotCameraNoise(Vector2 noiseAmount) => NotBuilt.Yet();
    public bool isActionActiveInPlayer() => NotBuilt.Yet(false);
    public bool isObstacleToAvoidMovementFound() => NotBuilt.Yet(false);
    public bool isPlayerCrouching() => NotBuilt.Yet(false);
    public bool isPlayerMoving() => NotBuilt.Yet(false);
    public bool isPlayerOnGroundForWeapons() => NotBuilt.Yet(false);
    public void aimCurrentWeapon(bool state) => NotBuilt.Yet();
    public void checkSetExtraRotationCoroutine(bool state) => NotBuilt.Yet();
    public void checkSniperSightUsedOnWeapon(bool state) => NotBuilt.Yet();
    public void enableOrDisableGeneralWeaponCursor(bool state) => NotBuilt.Yet();
    public void enableOrDisableIKUpperBodyExternally(bool state) => NotBuilt.Yet();
    public void enableOrDisableWeaponCursorUnableToShoot(bool state) => NotBuilt.Yet();
    public void enableOrDisableWeaponsCamera(bool state) => NotBuilt.Yet();
    public void setCameraPositionMouseWheelEnabledState(bool state) => NotBuilt.Yet();
    public void setPlayerControllerCanRunValue(bool state) => NotBuilt.Yet();
    public void setReloadingWithAnimationActiveState(bool state) => NotBuilt.Yet();
    public void checkIfAnyReticleActive() => NotBuilt.Yet();
    public void disableAimModeInputPressedState() => NotBuilt.Yet();
    public void disableWeaponJumpState() => NotBuilt.Yet();
    public void grabWeaponWithNoDrawHand() => NotBuilt.Yet();
    public void resetPlayerRunningState() => NotBuilt.Yet();
    public void setOriginalHorizontalMaxAngleDifference() => NotBuilt.Yet();
    public void setOriginalVerticalMaxAngleDifference() => NotBuilt.Yet();
    public void setPlayerControllerMovementOriginalValues() => NotBuilt.Yet();
    public void setWeaponList() => NotBuilt.Yet();
    public void stopFreeFireOnDrawWeaponWithAnimation() => NotBuilt.Yet();
    public void setCurrentCrouchID(int newValue) => NotBuilt.Yet();
    public void setCurrentWeaponID(int newValue) => NotBuilt.Yet();
    public void setHorizontalMaxAngleDifference(float newValue) => NotBuilt.Yet();
    public void setVerticalMaxAngleDifference(float newValue) => NotBuilt.Yet();
}
