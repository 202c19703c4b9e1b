/*
 * Holds the settings of a pickup, sets it up, and manages its amount, messages, icon and removal.
 * getComponents runs once, from OnStart or from the first visitor if he comes earlier, and it must
 * finish before amount and takeWithTrigger are relied on. The amount lives both here and in the
 * inventory record, and setAmount brings the two together. After the effect, pickupType calls back
 * for message and sound, and then either leaves the rest lying or calls removePickupFromLevel.
 */
namespace Zelmar;

/// <summary>
/// A thing lying in the world, to be taken by whoever comes by. What taking it gives is its <see cref="pickupType"/>'s affair.
/// </summary>
public partial class pickUpObject : Component
{
    public int amount;
    public bool useAmountPerUnit;
    public int amountPerUnit;
    public bool useDurability;
    public float maxDurabilityAmount;
    public float durabilityAmount;

    public AudioClip pickUpSound;
    public AudioElement pickUpSoundAudioElement = new();
    /// <summary>It neither falls nor rolls.</summary>
    public bool staticPickUp;

    public bool showPickupInfoOnTaken = true;
    public bool usePickupIconOnTaken;
    public Texture pickupIcon;

    /// <summary>An icon over it, found in the pickup manager by the two names below.</summary>
    public bool usePickupIconOnScreen = true;
    public string pickupIconGeneralName = "";
    public string pickupIconName = "";
    public string mainPickupManagerName = "Pickup Manager";
    public bool showDebugPrint;

    public pickupType mainPickupType;
    public inventoryObject inventoryObjectManager;
    public deviceStringAction deviceStringActionManager;
    public SphereCollider mainSphereCollider;
    public Collider mainCollider;
    public Body mainRigidbody;
    public pickUpManager mainPickupManager;

    /// <summary>
    /// Guards for steps that must not be repeated: set-up, the conversion of boxes to rounds, the
    /// clean-up in OnDestroy, and taking a thing that is already gone.
    /// </summary>
    bool isSetUp, initialAmountConfigured, pickupIconRemoved, removed;

    public SphereCollider getPickupTrigger() => mainSphereCollider;
    /// <summary>
    /// With useAmountPerUnit, 3 units of 20 give 60; without it the result is 3.
    /// </summary>
    public float getAmountPicked() => useAmountPerUnit ? amount * amountPerUnit : amount;
    public void InitializeAudioElements() => pickUpSoundAudioElement.takeOver(pickUpSound, null);

    public void setDurabilityInfo(bool state, float newDurabilityAmount, float newMaxDurabilityAmount)
    {
        useDurability = state;
        durabilityAmount = newDurabilityAmount;
        maxDurabilityAmount = newMaxDurabilityAmount;
    }

    public void activateObjectTrigger()
    {
        if (mainSphereCollider) mainSphereCollider.Enabled = true;
    }

    // ---- set-up

    protected override void OnStart() => getComponents();

    public void getComponents()
    {
        // Set before the work begins, so a call that comes back here during set-up returns at
        // once.
        if (isSetUp) return;
        isSetUp = true;
        InitializeAudioElements();
        // An amount left at 0 means one unit. This has to come before setPickUpAmount, which
        // writes the number into the record.
        if (amount == 0) amount = 1;
        // Only empty references are searched for, so links set beforehand are kept.
        if (!mainRigidbody) mainRigidbody = GetComponent<Body>();
        if (!mainCollider) mainCollider = GetComponent<Collider>();
        if (!mainSphereCollider) mainSphereCollider = GetComponentInChildren<SphereCollider>();
        if (!deviceStringActionManager) deviceStringActionManager = GetComponentInChildren<deviceStringAction>();

        if (usePickupIconOnScreen) mainPickupManager = hudParts.findManager<pickUpManager>(mainPickupManagerName);
        if (usePickupIconOnScreen && mainPickupManager) mainPickupManager.setPickUpIcon(SceneObject, pickupIconGeneralName, pickupIconName);

        // Has to precede the end of this method, which strips the button action from things taken
        // by touch.
        if (pickUpOption == pickUpMode.button) takeWithTrigger = false;
        if (staticPickUp && mainRigidbody) mainRigidbody.IsKinematic = true;
        if (staticPickUp && mainSphereCollider) mainSphereCollider.Radius = 1;
        // If a spawner has already set the amount, this only assigns it to itself; otherwise it
        // fills the record.
        setPickUpAmount(amount);

        // From here on only for things taken by touch. They need no button, so their action loses
        // its icon and its tag.
        if (!deviceStringActionManager || !takeWithTrigger) return;
        deviceStringActionManager.disableIcon();
        deviceStringActionManager.SceneObject.Tag = "Untagged";
    }

    /// <summary>Links the parts of a template with each other.</summary>
    public void assignPickupElementsOnEditor()
    {
        mainPickupType = GetComponent<pickupType>();
        // pickupType reads its pickup through this link without testing it for null, so the kind
        // does not work until it is set.
        if (mainPickupType) mainPickupType.mainPickupObject = this;

        inventoryObjectManager = GetComponentInChildren<inventoryObject>();
        // The remaining links run both ways and need both components.
        if (!inventoryObjectManager || GetComponent<objectOnInventory>() is not { } behaviour) return;
        behaviour.mainInventoryObject = inventoryObjectManager;
        inventoryObjectManager.mainObjectOnInventory = behaviour;
    }

    // ---- the amount

    public void setPickUpAmount(int newAmount)
    {
        // After the first configuration only this field changes; the record catches up when
        // tryToPickUpObject copies the amount into it.
        if (initialAmountConfigured) amount = newAmount;
        else setNewAmount(newAmount);
    }

    /// <summary>
    /// Unlike setPickUpAmount, this writes the record too, each time. The field must be set first
    /// because setAmount reads it and ignores its argument.
    /// </summary>
    public void setNewAmount(int newAmount)
    {
        amount = newAmount;
        setAmount(newAmount);
    }

    /// <summary>Writes the own amount into the record. Boxes become rounds here, once, where the record counts rounds.</summary>
    public void setAmount(int _)
    {
        if (!inventoryObjectManager) inventoryObjectManager = GetComponentInChildren<inventoryObject>();
        if (!inventoryObjectManager) return;

        var record = inventoryObjectManager.inventoryObjectInfo;
        // 3 boxes of 20 become 60 rounds. initialAmountConfigured keeps a later call from turning
        // 60 into 1200.
        if (record.storeTotalAmountPerUnit && !initialAmountConfigured)
        {
            // A record with 0 per unit leaves the amount alone instead of wiping it out.
            amount *= Math.Max(1, record.amountPerUnit);
            record.amountPerUnit = 0;
        }
        record.amount = amount;
        if (useAmountPerUnit) record.amountPerUnit = amountPerUnit;
        initialAmountConfigured = true;
    }

    // ---- telling the finder

    public void showRecieveInfo(string message)
    {
        // AI characters get no message; for a vehicle the text goes to the driver's screen.
        if (!showPickupInfoOnTaken || !finderIsPlayer && !finderIsVehicle || !pickUpsScreenInfoManager) return;
        if (usePickupIconOnTaken) pickUpsScreenInfoManager.recieveInfo(message, pickupIcon);
        else pickUpsScreenInfoManager.recieveInfo(message);
    }

    public void playPickupSound()
    {
        // Plays from a source obtained for the finder, because this object may be destroyed right
        // after.
        if (finder) pickUpSoundAudioElement.takeOver(null, applyDamage.getAudioSource(finder, "Pickup Object Audio Source"));
        AudioPlayer.PlayOneShot(pickUpSoundAudioElement, SceneObject, 1);
    }

    // ---- its icon, and its end

    public void pausePickupIconState() => pauseIcon(true);
    public void resumePickupIconState() => pauseIcon(false);
    public void removePickupIcon() => removePickupInfo();

    void pauseIcon(bool state)
    {
        if (mainPickupManager) mainPickupManager.setPauseState(state, SceneObject);
    }

    public void removePickupInfo()
    {
        if (mainPickupManager) mainPickupManager.removeTarget(SceneObject);
        // Someone who takes the thing while looking at it must get his normal camera view back.
        if (canBeExamined && examiningObject && finderIsPlayer && playerDevices)
            playerDevices.setExamineteDevicesCameraState(false, useBlurUIPanel: false);
        // Tells OnDestroy that the clean-up is done.
        pickupIconRemoved = true;
    }

    /// <summary>
    /// The object stays in the scene, only inactive, and removed is not set.
    /// </summary>
    public void removePickupIconAndDisableObject()
    {
        removePickupInfo();
        SceneObject.SetActive(false);
    }

    public void removePickupFromLevel()
    {
        // Comes first, so checkIfCanBePicked refuses from this moment on.
        removed = true;
        removePickupInfo();
        // The player's device list would otherwise keep offering an object that no longer exists.
        if (deviceStringActionManager && playerDevices) playerDevices.removeDeviceFromList(deviceStringActionManager.SceneObject);
        SceneObject.Destroy(SceneObject);
    }

    protected override void OnDestroy()
    {
        // Covers a pickup destroyed by other means, such as unloading, whose icon would otherwise
        // stay behind.
        if (!pickupIconRemoved) removePickupInfo();
    }
}
