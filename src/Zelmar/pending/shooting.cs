namespace Zelmar;

public partial class launchTrayectory : Component
{
    public Transform shootPosition;
    public void changeParableState(bool state) => NotBuilt.Yet();
}

public partial class durabilityInfo : Component
{
    public virtual void addOrRemoveDurabilityAmountToObjectByName(float amount, bool setAmountAsCurrentValue) => NotBuilt.Yet();
    public virtual bool isDurabilityEmpty() => NotBuilt.Yet(false);
    public virtual void initializeDurabilityValue(float newAmount) => NotBuilt.Yet();
    public virtual float getDurabilityAmount() => NotBuilt.Yet(-1f);
    public virtual void repairObjectFully() => NotBuilt.Yet();
    public virtual void breakFullDurability() => NotBuilt.Yet();
    public virtual void updateDurabilityAmountState() => NotBuilt.Yet();
    public void setObjectNameFromEditor(string newName) => NotBuilt.Yet();
    public void setDurabilityAmountFromEditor(float newAmount) => NotBuilt.Yet();
    public void setMaxDurabilityAmountFromEditor(float newAmount) => NotBuilt.Yet();
}

public partial class ignoreCollisionSystem : Component
{
    public void activateIgnoreCollision(Collider colliderToIgnore) => NotBuilt.Yet();
}

public partial class checkCollisionType : Component
{
    public void checkTriggerWithGameObject(SceneObject objectDetected, bool isEnter) => NotBuilt.Yet();
}

public static partial class sliceSystemUtils
{
    public static void processObjectToSlice(SceneObject thing, Collider collider, Vector3 position, Quaternion rotation, float minDelayToSlice, Vector3 up, Vector3 right, Vector3 forward, float force, LayerMask layers, bool randomSliceDirection, bool showSliceGizmo, bool activateRigidbodies) => NotBuilt.Yet();
}

public partial class impactInfo
{
    public string name;
}

public partial class decalManager
{
    public List<impactInfo> impactListInfo = new();
    public static int checkIfHasDecalImpact(SceneObject objectToCheck) => NotBuilt.Yet(-1);
    public static bool setImpactDecal(int impactIndex, Transform projectile, SceneObject objectToDamage, float projectileRayDistance, LayerMask projectilelayer, bool useSorch, bool projectilesPoolEnabled) => NotBuilt.Yet(false);
    public static void setScorch(Quaternion rotation, SceneObject scorch, RaycastHit hit, SceneObject collision, bool projectilesPoolEnabled) => NotBuilt.Yet();
    public static bool placeProjectileInSurface(Quaternion rotation, Transform projectile, RaycastHit hit, SceneObject objectToDamage, bool attachToLimbs, bool ignoreSetProjectilePositionOnImpact) => NotBuilt.Yet(false);
    public static void setImpactSoundParent(Transform newImpactSound) => NotBuilt.Yet();
}

public partial class mapObjectInformation
{
    public void createMapIconInfo() => NotBuilt.Yet();
}

public partial class artificialObjectGravity
{
    public void setCurrentGravity(Vector3 newNormal) => NotBuilt.Yet();
    public void setZeroGravityActiveState(bool state) => NotBuilt.Yet();
}

public partial class playerStatsSystem
{
    public void usePlayerStat(string statName, float amount) => NotBuilt.Yet();
}

public partial class playerWeaponsManager
{
    public Transform mainCameraTransform;
    public bool usedByAI;
    public bool useCustomLayerToCheck;
    public LayerMask customLayerToCheck;
    public LayerMask targetToDamageLayer;
    public LayerMask targetForScorchLayer;
    public bool useCustomIgnoreTags;
    public List<string> customTagsToIgnoreList = new();
    public bool checkDurabilityOnObjectEnabled;
    public bool pauseWeaponReloadActive;
    public bool changeToNextWeaponIfAmmoEmpty;
    public bool useCameraShakeOnShootEnabled;
    public bool useAmmoFromInventoryInAllWeapons;
    public float fireRateMultiplierStat = 1;
    public float spreadMultiplierStat = 1;
    public float damageMultiplierStat = 1;
    public float extraDamageStat;
    public int magazineExtraSizeStat;
    public bool isFirstPersonActive() => NotBuilt.Yet(false);
    public bool isUsingScreenSpaceCamera() => NotBuilt.Yet(false);
    public bool isUsingFreeFireMode() => NotBuilt.Yet(false);
    public bool isPlayerOnZeroGravityMode() => NotBuilt.Yet(false);
    public Vector3 getCurrentNormal() => NotBuilt.Yet(Vector3.UnitY);
    public Camera getMainCamera() => NotBuilt.Yet<Camera>();
    public void setPlayerControllerCurrentIdleIDValue(int newValue) => NotBuilt.Yet();
    public void checkEventOnEmptyDurability() => NotBuilt.Yet();
    public void setVisibleToAIState(bool state) => NotBuilt.Yet();
    public void setWeaponRemainAmmoFromInventory(playerWeaponSystem weapon) => NotBuilt.Yet();
    public void changeToNextWeaponWithAmmo() => NotBuilt.Yet();
    public void checkDualWeaponShakeUpperBodyRotationCoroutine(float amount, float speed, bool isRightHand) => NotBuilt.Yet();
    public void checkShakeUpperBodyRotationCoroutine(float amount, float speed) => NotBuilt.Yet();
    public void externalForce(Vector3 direction) => NotBuilt.Yet();
    public void addElementToPlayerList(SceneObject obj, bool addMapIcon, bool useCloseDistance, float radiusDistance, bool showOffScreen, bool showMapWindowIcon, bool showDistanceInfo, bool showDistanceOffScreenInfo, string objectiveIconName, bool useCustomObjectiveColor, Color objectiveColor, bool removeCustomObjectiveColor, int buildingIndex, float iconOffset, bool addIconOnRestOfPlayers) => NotBuilt.Yet();
    public void removeLocatedEnemiesIcons(SceneObject target) => NotBuilt.Yet();
    public void useAmmoFromInventory(string ammoName, int amount) => NotBuilt.Yet();
    public void updateAmmo() => NotBuilt.Yet();
    public void updateWeaponHUDInfo() => NotBuilt.Yet();
    public void checkToUpdateInventoryWeaponAmmoText() => NotBuilt.Yet();
    public void checkToUpdateInventoryWeaponAmmoTextByWeaponNumberKey(int numberKey) => NotBuilt.Yet();
    public void setHeadBobShotShakeState(weaponShotShakeInfo shake) => NotBuilt.Yet();
}
