namespace Zelmar;

/// <summary>
/// A device that works once it has been given certain things: a lock and its key, a machine and its gears, a tank and its fuel.
/// </summary>
public partial class useInventoryObject : Component
{
    public enum useInventoryObjectType
    {
        /// <summary>The player uses the thing in the inventory menu.</summary>
        menu,
        /// <summary>The use button hands it over.</summary>
        button,
        /// <summary>It is handed over on arrival.</summary>
        automatic,
        /// <summary>As from the menu, which stays open beside the device.</summary>
        inventoryOnSide,
    }

    /// <summary>It wants the same again after each time.</summary>
    public bool canBeReUsed;
    public useInventoryObjectType useInventoryType;
    /// <summary>Off: one press hands over everything that is wanted.</summary>
    public bool useObjectsOneByOneUsingButton = true;

    // ---- texts

    /// <summary>In the prompt while things are wanted.</summary>
    public string inventoryObjectAction = "";
    public string objectUsedMessage = "";
    public bool useCustomObjectNotFoundMessage;
    public string objectNotFoundMessage = "";

    // ---- what it wants

    public List<inventoryObjectNeededInfo> inventoryObjectNeededList = new();

    // ---- what happens when it has everything

    public bool enableObjectWhenActivate;
    public SceneObject objectToEnable;
    public bool useAnimation;
    public SceneObject objectWithAnimation;
    public string animationName = "";
    public EventList unlockFunctionCall = new();
    /// <summary>A device that was solved in a saved game gets the event below instead.</summary>
    public bool useUnlockEventFromLoadingGame;
    public EventList unlockEventFromLoadingGame = new();
    public bool disableObjectActionAfterUse;
    public bool useEventOnUnlockWithDelay;
    public EventList eventOnUnlockWithDelay = new();
    /// <summary>In real seconds.</summary>
    public float delayToActivateEvent;

    // ---- who comes, and with what

    public bool checkPlayerInventoryWhileDriving;
    /// <summary>For a device that is used by button.</summary>
    public string tagToConfigure = "device";
    public string playerTag = "Player";
    public string vehicleTag = "vehicle";
    /// <summary>A pickup that is thrown in counts as given.</summary>
    public bool canUseAndUseInventoryPickupsOnTriggerEnabled = true;
    public bool removeInventoryPickupObjectOnTrigger = true;

    // ---- the inventory menu beside it

    public bool openPlayerInventoryMenu;
    public bool setNewInventoryPanel;
    public string defaultInventoryPanelName = "Default";
    public string newInventoryPanelName = "Inventory On Side";

    public bool showDebugInfo;
    public deviceStringAction deviceStringActionManager;
    public AudioSource mainAudioSource;
    public Collider mainCollider;

    // ---- its state

    public bool objectUsed;
    public int numberOfObjectsUsed;
    public int numberOfObjectsNeeded;
    /// <summary>What the entry that was asked about last still lacks.</summary>
    public int currentNumberOfObjectsNeeded;
    public int currentAmountUsed;
    public bool canBeUsed = true;

    string previousAction = "", currentObjectUsedMessage = "";
    useInventoryObjectType originalUseInventoryType;

    /// <summary>So many units of one thing.</summary>
    public class inventoryObjectNeededInfo
    {
        public string Name = "New Object";
        /// <summary>Its model.</summary>
        public SceneObject objectNeeded;
        /// <summary>It is known by the name below instead.</summary>
        public bool useObjectNeededName;
        public string objectNeededName = "";
        public bool useObjectAction;
        /// <summary>In the prompt, followed by the missing number.</summary>
        public string objectAction = "";
        public int amountNeeded;

        public bool objectUsed;
        public int amountOfObjectsUsed;

        public string objectUsedMessage = "";
        public bool useEventOnObjectsPlaced;
        public EventList eventOnObjectsPlaced = new();
        public bool useObjectSound;
        public AudioClip usedObjectSound;
        public AudioElement usedObjectAudioElement = new();
        /// <summary>The n-th is for the n-th unit.</summary>
        public List<inventoryElementNeededInfo> inventoryObjectNeededList = new();

        internal int missing => Math.Max(0, amountNeeded - amountOfObjectsUsed);

        internal bool wants(SceneObject model, string objectName) =>
            !objectUsed && (useObjectNeededName ? objectNeededName == objectName : objectNeeded && objectNeeded == model);
    }

    /// <summary>What is seen of one unit that was given.</summary>
    public class inventoryElementNeededInfo
    {
        /// <summary>A copy of the thing appears at the place below.</summary>
        public bool instantiateObject;
        public Transform placeForObject;
        public bool enableObject;
        public SceneObject objectToEnable;
        public bool objectActivated;
        public bool useEventOnObjectPlaced;
        public EventList eventOnObjectPlaced = new();
        public bool useAnimation;
        public SceneObject objectWithAnimation;
        public string animationName = "";
    }

    public bool isInventoryPlaceUsed() => objectUsed;
    public int getCurrentAmountUsed() => currentAmountUsed;
    public bool getInventoryObjectCanBeUsed() => canBeUsed;
    public void setCanBeUsedState(bool state) => canBeUsed = state;
    public void setUseInventoryType(useInventoryObjectType type) => useInventoryType = type;
    public void setOriginalUseInventoryType() => useInventoryType = originalUseInventoryType;
    public string getObjectUsedMessage() => currentObjectUsedMessage;
    public string getCustomObjectNotFoundMessage() => objectNotFoundMessage;
    public bool isCustomObjectNotFoundMessageActive() => useCustomObjectNotFoundMessage;
    /// <summary>Whether the inventory lets go of what it has chosen, after a use.</summary>
    public bool setToNullCurrentInventoryObject() => useInventoryType != useInventoryObjectType.inventoryOnSide;

    protected override void OnStart()
    {
        if (!deviceStringActionManager) deviceStringActionManager = GetComponent<deviceStringAction>();
        if (deviceStringActionManager) previousAction = deviceStringActionManager.getDeviceAction() ?? "";
        if (!mainAudioSource) mainAudioSource = GetComponent<AudioSource>();
        if (!mainCollider) mainCollider = GetComponent<Collider>();
        originalUseInventoryType = useInventoryType;
        if (useInventoryType == useInventoryObjectType.button) SceneObject.Tag = tagToConfigure;

        foreach (var entry in inventoryObjectNeededList)
        {
            numberOfObjectsNeeded += entry.amountNeeded;
            entry.usedObjectAudioElement.takeOver(entry.usedObjectSound, mainAudioSource);
        }
    }

    // ---- for those who set it up

    public void addInventoryObjectNeededInfo() => inventoryObjectNeededList.Add(new());
    public void addSubInventoryObjectNeededList(int index) => inventoryObjectNeededList[index].inventoryObjectNeededList.Add(new());
}
