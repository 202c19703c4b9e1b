/*
 * Turns a configured list of entries into objects scattered in the world. createDropPickUpObjects
 * starts a routine that waits, walks the groups and looks each entry up by its two indexes in
 * managerPickUpList. The entry then has to pass a roll in drop, which leaves its template in
 * objectToInstantiate for instantiateObject to clone. Entries that ask for ingredients take
 * templates and amounts from the inventory manager instead. managerPickUpList must be filled
 * before the wait ends, because the routine only reads it.
 */
namespace Zelmar;

/// <summary>Scatters pickups when something happens to its object: an enemy falls, a crate bursts.</summary>
public class dropPickUpSystem : Component
{
    public bool dropPickupsEnabled = true;
    public List<dropPickUpElementInfo> dropPickUpList = new();
    /// <summary>A copy of the pickup manager's list, into which the entries point.</summary>
    public List<pickUpElementInfo> managerPickUpList = new();

    public float dropDelay;
    public bool destroyAfterDropping;
    public bool setPickupScale;
    public float pickUpScale;
    /// <summary>Counts and amounts are drawn from the entries' limits.</summary>
    public bool randomContent;

    public float maxRadiusToInstantiate = 1;
    public Vector3 pickUpOffset;
    public float extraForceToPickup = 5;
    public float extraForceToPickupRadius = 5;
    public ForceMode forceMode = ForceMode.Impulse;

    /// <summary>
    /// Switches the roll on as a whole: while it is false, the custom chances of the entries are
    /// not consulted either.
    /// </summary>
    public bool useGeneralProbabilityDropObjects;
    /// <summary>In percent, the chance that an entry drops nothing.</summary>
    public float generalProbabilityDropObjects;

    public bool useEventToSendSpawnedObjects;
    public EventList<SceneObject> eventToSendSpawnedObjects = new();

    public string mainPickupManagerName = "Pickup Manager";
    public string mainInventoryManagerName = "Main Inventory Manager";
    public inventoryListManager mainInventoryListManager;
    /// <summary>
    /// The template for the next instantiateObject call. drop overwrites it for an entry that
    /// passes the roll, so a value set from outside lasts only until then.
    /// </summary>
    public SceneObject objectToInstantiate;

    public class dropPickUpElementInfo
    {
        public string pickUpType = "";
        /// <summary>
        /// The lookup goes by this position in managerPickUpList, not by pickUpType, so moving
        /// groups in the manager's list changes what drops.
        /// </summary>
        public int typeIndex;
        public List<dropPickUpTypeElementInfo> dropPickUpTypeList = new();
    }

    public class dropPickUpTypeElementInfo : pickUpContentInfo
    {
        /// <summary>The pieces of the thing named below, so many pickups of each.</summary>
        public bool dropCraftingBlueprintIngredients;
        public string blueprintName = "";
        /// <summary>
        /// Read only for ingredients. With 3 here and pieces in amounts of 2 and 5, three pickups
        /// of the first and three of the second appear, holding 2 and 5 units while randomContent
        /// is off.
        /// </summary>
        public int amountMultiplier = 1;

        public bool useCustomProbabilityDropObjects;
        public float customProbabilityDropObjects;
        /// <summary>
        /// Wins over both the general and the custom chance.
        /// </summary>
        public bool ignoreProbabilityDropObjects;
    }

    public Vector3 getOffset() => Transform.TransformDirection(pickUpOffset);

    /// <summary>
    /// The list becomes empty when no manager is found by that name, and then the lookup skips the
    /// entries. Its groups are the manager's own objects, so an edit inside a group reaches the
    /// manager too.
    /// </summary>
    public void getManagerPickUpList()
    {
        managerPickUpList = pickUpManager.listInScene(mainPickupManagerName);
        Log.Write("Updating Pickup Manager Info");
    }

    public void checkMainInventoryManager()
    {
        if (!mainInventoryListManager) getMainInventoryManager();
    }

    public void getMainInventoryManager() =>
        mainInventoryListManager = hudParts.findManager<inventoryListManager>(mainInventoryManagerName);

    public void createDropPickUpObjects()
    {
        if (dropPickupsEnabled) StartRoutine(dropSoon());
    }

    IEnumerator dropSoon()
    {
        yield return Wait.Seconds(dropDelay);
        foreach (var group in dropPickUpList)
        {
            foreach (var entry in group.dropPickUpTypeList)
            {
                // An index outside its list gives null, so such an entry is passed over without a
                // log. An entry for ingredients must pass this lookup as well.
                if (entry.listedIn(managerPickUpList, group.typeIndex) is not { } listed) continue;
                if (entry.dropCraftingBlueprintIngredients) dropIngredients(entry);
                else drop(entry, listed.pickUpObject, entry.count(randomContent), entry.quantity);
            }
        }
        // Has to stay last, since the drops take their position and rotation from this object.
        if (destroyAfterDropping) SceneObject.Destroy(SceneObject);
    }

    void dropIngredients(dropPickUpTypeElementInfo entry)
    {
        checkMainInventoryManager();
        if (!mainInventoryListManager) return;
        var amounts = new List<int>();
        var pieces = mainInventoryListManager.getDisassemblePiecesOfCraftingObjectByName(entry.blueprintName, amounts);
        // The two lists run in parallel: pieces[i] goes with amounts[i], and the length of amounts
        // sets the number of turns. Each ingredient makes its own roll in drop.
        for (var i = 0; i < amounts.Count; i++) drop(entry, pieces[i], entry.amountMultiplier, amounts[i]);
    }

    void drop(dropPickUpTypeElementInfo entry, SceneObject template, int count, int quantity)
    {
        var chanceOfNothing = entry.useCustomProbabilityDropObjects ? entry.customProbabilityDropObjects : generalProbabilityDropObjects;
        // One roll decides for the entry as a whole, not for its single pickups. With a chance of
        // 30, a roll of 12 drops nothing and a roll of 30 lets the entry through.
        if (useGeneralProbabilityDropObjects && !entry.ignoreProbabilityDropObjects && Chance.Range(0, 100) < chanceOfNothing) return;
        objectToInstantiate = template;
        // The casts cut fractions off: limits of 2.9 and 7.5 arrive as 2 and 7.
        instantiateObject(count, quantity, (int)entry.quantityLimits.X, (int)entry.quantityLimits.Y);
    }

    public void instantiateObject(int maxAmount, int quantity, int quantityLimitsX, int quantityLimitsY)
    {
        if (!objectToInstantiate)
        {
            Log.Warning("Warning, the pickups haven't been configured correctly in the pickup manager inspector");
            return;
        }
        // A maxAmount of zero or less spawns nothing.
        for (var i = 0; i < maxAmount; i++)
        {
            var place = Transform.Position + getOffset() + Chance.InsideUnitSphere * maxRadiusToInstantiate;
            var newObject = SceneObject.Instantiate(objectToInstantiate, place, Transform.Rotation);
            // With randomContent the amount is drawn anew for each clone, whereas their number was
            // drawn once for the entry. A clone without a pickUpObject keeps its own content.
            if (newObject.GetComponent<pickUpObject>() is { } pickup)
                pickup.amount = randomContent ? Chance.Range(quantityLimitsX, quantityLimitsY) : quantity;
            if (setPickupScale) newObject.Transform.LocalScale = new(pickUpScale);
            if (newObject.GetComponent<Body>() is { } body)
                body.AddExplosionForce(extraForceToPickup, Transform.Position, extraForceToPickupRadius, upwards: 1, forceMode);
            // Invoked last, so listeners get an object whose amount, scale and push have been
            // dealt with.
            if (useEventToSendSpawnedObjects) eventToSendSpawnedObjects.Invoke(newObject);
        }
    }
}

/// <summary>So many pickups of one kind, in a drop or a chest.</summary>
public class pickUpContentInfo
{
    public string name = "";
    /// <summary>Its place in its group of the pickup manager's list.</summary>
    public int nameIndex;
    /// <summary>How many pickups.</summary>
    public int amount;
    /// <summary>Units in each.</summary>
    public int quantity;
    public Vector2 amountLimits;
    public Vector2 quantityLimits;

    /// <summary>
    /// The cast cuts the fraction off, so a draw of 3.7 gives three pickups.
    /// </summary>
    public int count(bool random) => random ? (int)Chance.Range(amountLimits.X, amountLimits.Y) : amount;

    public pickUpElementInfo.pickUpTypeElementInfo listedIn(List<pickUpElementInfo> groups, int typeIndex) =>
        groups.ElementAtOrDefault(typeIndex)?.pickUpTypeList.ElementAtOrDefault(nameIndex);
}
