/*
 * Runs a chest through locking, opening, being emptied and closing. openOrCloseChest plays the
 * lid, copies the listed pickups under objectsParent and takes the chest off the player's device
 * list. With refilling on, closeWhenEmpty waits until that parent has no children, then close
 * shuts the lid, waits and offers the chest again; new content is made only at the next opening.
 * opened and closing together block another opening in between. The player in the trigger is
 * remembered, so that the chest can be offered without a new entry.
 */
namespace Zelmar;

/// <summary>A chest that lays out pickups when it is opened, and may fill itself again. Its first child holds them.</summary>
public class chestSystem : Component
{
    public List<chestPickUpElementInfo> chestPickUpList = new();
    /// <summary>A copy of the pickup manager's list, into which the entries point.</summary>
    public List<pickUpElementInfo> managerPickUpList = new();
    public string mainPickupManagerName = "Pickup Manager";
    public bool randomContent;

    public bool enablePickupsTriggerAtStart = true;
    public bool setNewPickupTriggerRadius = true;
    public float newPickupTriggerRadius = 3;
    public bool setIgnoreExaminePickupObject;
    public float pickUpScale;

    /// <summary>Rows run to its right, follow each other backwards, and full layers upwards.</summary>
    public Transform placeWhereInstantiatePickUps;
    public Vector3 placeOffset;
    public Vector3 space;
    /// <summary>Rows in a layer, and pickups in a row.</summary>
    public Vector2 amount;

    public bool refillChestAfterDelay;
    public float timeOpenedAfterEmpty = 1;
    public float refilledTime;
    public string openAnimationName;

    public bool isLocked;
    public bool openWhenUnlocked;
    /// <summary>Another device opens it; using the chest itself does not.</summary>
    public bool useElectronicDeviceManager;

    public bool useEventOnOpenChest;
    public EventList eventOnOpenChest = new();
    public bool useEventOnCloseChest;
    public EventList eventOnCloseChest = new();
    public bool useEventToSendSpawnedObjects;
    public EventList<SceneObject> eventToSendSpawnedObjects = new();

    public ClipPlayer chestAnim;
    public Collider mainCollider;
    public mapObjectInformation mapObjectInformationManager;

    public bool opened;
    public int numberOfObjects;

    Transform objectsParent;
    SceneObject currentPlayer;
    usingDevicesSystem usingDevicesManager;
    bool closing;
    /// <summary>
    /// Covers only the wait for the chest to be emptied; a closing that has begun is a routine of
    /// its own and goes on after stopUpdateCoroutine.
    /// </summary>
    Routine watch;

    public class chestPickUpElementInfo
    {
        public string pickUpType = "";
        public int typeIndex;
        public List<chestPickUpTypeElementInfo> chestPickUpTypeList = new();
    }

    public class chestPickUpTypeElementInfo : pickUpContentInfo;

    public void getManagerPickUpList() => managerPickUpList = pickUpManager.listInScene(mainPickupManagerName);
    public void stopUpdateCoroutine() => StopRoutine(watch);

    protected override void OnCreate()
    {
        objectsParent = Transform.ChildCount > 0 ? Transform.GetChild(0) : null;
        if (!chestAnim) chestAnim = GetComponent<ClipPlayer>();
        if (!mainCollider) mainCollider = GetComponent<Collider>();
        if (!mapObjectInformationManager) mapObjectInformationManager = GetComponent<mapObjectInformation>();
    }

    protected override void OnStart()
    {
        if (isLocked && mainCollider) mainCollider.Enabled = false;
    }

    // ---- the player at it

    protected override void OnTriggerEnter(Collider other)
    {
        // The first player to enter is kept until that same object leaves; others are ignored
        // meanwhile.
        if (currentPlayer || other.SceneObject.Tag != "Player") return;
        currentPlayer = other.SceneObject;
        usingDevicesManager = other.GetComponent<usingDevicesSystem>();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.SceneObject != currentPlayer) return;
        if (opened) disableChestInteraction();
        currentPlayer = null;
        usingDevicesManager = null;
    }

    public void disableChestInteraction()
    {
        SceneObject.Tag = "Untagged";
        if (usingDevicesManager) usingDevicesManager.removeDeviceFromList(SceneObject);
    }

    void offerToPlayer()
    {
        // Repeats the trigger entry by hand, because a player who is already standing inside
        // causes no new one.
        if (usingDevicesManager) usingDevicesManager.checkTriggerInfo(mainCollider, isEnter: true);
    }

    // ---- the lock

    public void unlockChest() => setLockedState(false);

    public void setLockedState(bool state)
    {
        isLocked = state;
        // The collider follows the lock, except when unlocking is to open the chest at once: then
        // it is left as it is, and close sets it after a refill.
        if (state || !openWhenUnlocked) mainCollider.Enabled = !state;
        else if (usingDevicesManager)
        {
            offerToPlayer();
            usingDevicesManager.inputActivateDevice();
        }
        else activateDevice();
        if (mapObjectInformationManager) mapObjectInformationManager.addMapObject(state ? "Locked Chest" : "Chest");
    }

    // ---- opening

    public void activateDevice()
    {
        // With useElectronicDeviceManager set, the other device has to call openOrCloseChest
        // itself, which looks at neither of these flags.
        if (!useElectronicDeviceManager && !isLocked) openOrCloseChest();
    }

    public void openOrCloseChest()
    {
        // Without refilling nothing here sets opened back, so the chest opens just once.
        if (opened || closing || chestAnim && chestAnim.IsPlaying(openAnimationName)) return;
        moveLid(open: true);
        opened = true;
        spawnContent();
        if (useEventOnOpenChest) eventOnOpenChest.Invoke();

        // its prompt would stand in the way of what lies in it
        disableChestInteraction();
        // Started after spawnContent, since a parent without children would count as emptied at
        // once.
        if (refillChestAfterDelay) watch = StartRoutine(closeWhenEmpty());
    }

    /// <returns>The seconds that it takes.</returns>
    float moveLid(bool open)
    {
        // Closing plays the same clip backwards from its end. Without a clip the result is 0, and
        // the second wait in close is refilledTime alone.
        if (!chestAnim || chestAnim[openAnimationName] is not { } lid) return 0;
        (lid.Speed, lid.Time) = open ? (1, 0) : (-1, lid.Length);
        chestAnim.Play(openAnimationName);
        return lid.Length;
    }

    void spawnContent()
    {
        numberOfObjects = 0;
        foreach (var group in chestPickUpList)
        {
            foreach (var entry in group.chestPickUpTypeList)
            {
                var template = entry.listedIn(managerPickUpList, group.typeIndex)?.pickUpObject;
                if (!template) continue;
                // With random content each copy draws its own quantity, and the cast drops the
                // fraction.
                for (var left = entry.count(randomContent); left > 0; left--)
                    spawn(template, randomContent ? (int)Chance.Range(entry.quantityLimits.X, entry.quantityLimits.Y) : entry.quantity);
            }
        }
    }

    void spawn(SceneObject template, int quantity)
    {
        var newObject = SceneObject.Instantiate(template, placeOf(numberOfObjects++), Quaternion.Identity);
        if (newObject.GetComponent<pickUpObject>() is { } pickup)
        {
            pickup.amount = quantity;
            pickup.ignoreExamineObjectBeforeStoreEnabled |= setIgnoreExaminePickupObject;
        }
        newObject.Transform.LocalScale = new(pickUpScale);
        addNewObject(newObject);
    }

    public void addNewObject(SceneObject newObject)
    {
        // closeWhenEmpty counts these children, so anything added here keeps a refilling chest
        // open until it has left the parent.
        newObject.Transform.SetParent(objectsParent);
        if (newObject.GetComponentInChildren<SphereCollider>() is { } trigger)
        {
            if (!enablePickupsTriggerAtStart) trigger.Enabled = false;
            else if (setNewPickupTriggerRadius) trigger.Radius = newPickupTriggerRadius;
        }
        if (useEventToSendSpawnedObjects) eventToSendSpawnedObjects.Invoke(newObject);
    }

    Vector3 placeOf(int index)
    {
        // With amount (2, 3), index 7 gives 7 / 3 = 2 full rows and column 1, then 2 / 2 = layer 1
        // and row 0.
        var (rows, column) = Math.DivRem(index, orEndless(amount.Y));
        var (layer, row) = Math.DivRem(rows, orEndless(amount.X));
        var origin = placeWhereInstantiatePickUps;
        return origin.Position + origin.TransformDirection(placeOffset + space * new Vector3(column, layer, -row));

        // A count that rounds to less than 1 becomes int.MaxValue, so the division yields 0 and
        // the row or layer has no end.
        static int orEndless(float count) => MathF.Round(count) is >= 1 and var whole ? (int)whole : int.MaxValue;
    }

    // ---- filling again

    IEnumerator closeWhenEmpty()
    {
        while (objectsParent.ChildCount > 0) yield return Wait.PhysicsStep;
        (opened, closing) = (false, true);
        StartRoutine(close());
        if (useEventOnCloseChest) eventOnCloseChest.Invoke();
    }

    IEnumerator close()
    {
        yield return Wait.Seconds(timeOpenedAfterEmpty);
        // With timeOpenedAfterEmpty 1, a clip of 2 seconds and refilledTime 5, the lid starts to
        // close after 1 second and the chest is ready after 8.
        yield return Wait.Seconds(moveLid(open: false) + refilledTime);
        closing = false;
        // Undoes disableChestInteraction. If the player has left, usingDevicesManager is null and
        // the offer below does nothing.
        SceneObject.Tag = "device";
        if (mainCollider) mainCollider.Enabled = !isLocked; // one that had opened as it was unlocked
        offerToPlayer();
    }
}
