/*
 * Shows either the vendor's stock or the player's own objects, as a row of categories and a list
 * of object buttons. setBuyMode and setSellMode both go through showList, which clears the old
 * slots, builds new ones and selects the first category; that in turn selects its first visible
 * object. A pressed button is traced back to its slot or entry by reference and takes the same
 * way. What is shared is the current selection and vendorInventoryList, whose entries point to
 * their slots until destroyAndClearAllList cuts the links. Entries must have their slots before a
 * category is selected, because selecting shows and hides their buttons.
 */
namespace Zelmar;

/// <summary>A player's screen for buying and selling. Here are its parts; the trade itself is in <c>vendorUISystem.Trade.cs</c>.</summary>
public partial class vendorUISystem : inventoryContainerScreen
{
    /// <summary>Off: what one's level is too low for isn't shown.</summary>
    public bool showObjectsWithHigherLevelThanPlayer = true;
    public bool addSoldObjectsToShop = true;

    // ---- texts

    /// <summary>After every price, and after the player's money.</summary>
    public string currentObjectSelectedPriceExtraText = "";
    /// <summary>Before the number of those in stock.</summary>
    public string priceExtraText = "Available: ";
    public string outOfStockText = "OUT OF STOCK";
    public bool showBuyObjectAmountSign;
    public bool showSellObjectAmountSign = true;

    /// <summary>
    /// Invoked last in setBuyMode, when the list is filled and something may be selected already.
    /// That covers opening the menu and the return to buying once nothing is left to sell.
    /// </summary>
    public EventList eventOnSetBuyMode = new();
    public EventList eventOnSetSellMode = new();
    public EventList eventOnPurchase = new();
    public EventList eventOnSale = new();
    public EventList eventOnObjectOutOfStock = new();
    public EventList eventOnNotEnoughMoney = new();
    public EventList eventOnNotEnoughLevel = new();

    // ---- the screen

    public SceneObject vendorMenu;
    public ScrollView categoryScrollRect;
    public ScrollView objectScrollRect;
    public Scrollbar vendorObjectListScrollbar;
    public SceneObject categorySlotsParent;
    public SceneObject categorySlotPrefab;
    public SceneObject objectSlotsParent;
    public SceneObject objectSlotPrefab;

    public Text currentObjectSelectedPriceText;
    public Text totalPriceText;
    public Text totalMoneyAmountAvailable;
    public Text currentCategoryNameText;
    public Text currentObjectNameText;
    public Text currentObjectInformationText;

    public currencySystem mainCurrencySystem;
    public playerExperienceSystem mainPlayerExperienceSystem;
    public vendorSystem mainVendorSystem;

    // ---- its state

    public bool buyingObjects = true;
    public bool sellingObjects;
    /// <summary>
    /// A list of its own, but with the very entries it was given: clearing it leaves the source
    /// list whole, while a change to an entry shows in both.
    /// </summary>
    public List<inventoryInfo> vendorInventoryList = new();
    public List<vendorObjectSlotPanelInfo> vendorObjectSlotPanelInfoList = new();
    public List<vendorCategorySlotPanelInfo> vendorCategorySlotPanelInfoList = new();
    /// <summary>
    /// Null while no object is selected, as after clearing or in a category with nothing to show.
    /// </summary>
    public vendorObjectSlotPanelInfo currentVendorObjectSlotPanelInfo;
    public vendorCategorySlotPanelInfo currentVendorCategorySlotPanelInfo;

    protected override string menuName => "Vendor System";
    protected override SceneObject menuRoot => vendorMenu;

    protected override void OnStart()
    {
        base.OnStart();
        // The prefabs are only patterns to copy. As they are hidden here, each copy has to be set
        // active after it is made.
        hudParts.show(categorySlotPrefab, false);
        hudParts.show(objectSlotPrefab, false);
    }

    public void openOrCloseVendorMenu(bool state) => openOrCloseMenu(state);
    public void openOrCloseVendorMenuByButton() => leave();
    public void callEventOnSetBuyMode() => eventOnSetBuyMode.Invoke();
    public void callEventOnSetSellMode() => eventOnSetSellMode.Invoke();

    /// <summary>
    /// Closing resets the two flags directly instead of calling setBuyMode, which would build a new
    /// list and invoke the event.
    /// </summary>
    protected override void fillOrEmpty(bool opening)
    {
        if (opening) setBuyMode();
        else
        {
            buyingObjects = true;
            sellingObjects = false;
            destroyAndClearAllList();
        }
    }

    public void setBuyMode()
    {
        buyingObjects = true;
        sellingObjects = false;
        // Comes before stock is read, so that what it changes there is already on the list. A
        // stock that is null gives an empty list.
        putSoldObjectsOnSale();
        showList(stock ?? []);
        callEventOnSetBuyMode();
    }

    public void setSellMode()
    {
        // Without an inventory, or with an empty one, the mode, the list and the event are all
        // left as they are.
        if (!playerInventoryManager || playerInventoryManager.isInventoryEmpty()) return;
        buyingObjects = false;
        sellingObjects = true;
        showList(objectsToSell());
        callEventOnSetSellMode();
    }

    void showList(List<inventoryInfo> entries)
    {
        // Has to run while vendorInventoryList still holds the old entries: it goes through them
        // to cut their links to the buttons it destroys.
        destroyAndClearAllList();
        vendorInventoryList = [.. entries];
        createCategorySlots();
        createInventoryIcons();
        resetScrollRectAndScrollBarPositions();
        // With no category this passes null, which hides all the buttons and selects no object.
        selectCategory(vendorCategorySlotPanelInfoList.FirstOrDefault());
        writeMoney();
    }

    public void destroyAndClearAllList()
    {
        // Comes first, so that the pressed icon is switched off and the selection dropped while
        // the slot still exists.
        selectObject(null);
        foreach (var entry in vendorInventoryList)
        {
            // The entries live on in the list they came from, and would otherwise keep pointing to
            // destroyed buttons.
            entry.button = null;
            entry.currentVendorObjectSlotPanelInfo = null;
        }
        foreach (var slot in vendorObjectSlotPanelInfoList) SceneObject.Destroy(slot.button.SceneObject);
        foreach (var slot in vendorCategorySlotPanelInfoList) SceneObject.Destroy(slot.button.SceneObject);
        vendorInventoryList.Clear();
        vendorObjectSlotPanelInfoList.Clear();
        vendorCategorySlotPanelInfoList.Clear();
        currentVendorCategorySlotPanelInfo = null;
    }

    // ---- categories

    void createCategorySlots()
    {
        if (!catalog) return;
        foreach (var (index, category) in catalog.inventoryCategoryInfoList.Index())
        {
            // Only categories with at least one entry get a button. Level limits don't count here,
            // so a category may have a button and yet show no objects.
            if (!vendorInventoryList.Exists(entry => entry.categoryName == category.Name)) continue;
            var made = hudParts.copyUnder(categorySlotPrefab, categorySlotsParent.Transform);
            made.SetActive(true);
            // The number is the place in the catalog, not in the row: if only the third category
            // has entries, its button is called "Vendor Category-3".
            made.Name = $"Vendor Category-{index + 1}";
            var slot = made.GetComponent<vendorCategorySlotPanel>().mainVendorCategorySlotPanelInfo;
            // Kept untranslated, since entries are matched by it and updateAllInventoryVendorUI
            // translates it anew.
            slot.Name = category.Name;
            inventoryTexts.write(slot.categoryNameText, inventoryTexts.localized(category.Name));
            if (slot.categoryIcon) slot.categoryIcon.Texture = category.cateogryTexture;
            vendorCategorySlotPanelInfoList.Add(slot);
        }
    }

    /// <summary>
    /// A button that belongs to no slot finds null, and so clears the selection.
    /// </summary>
    public void getCategoryPressedButton(Button buttonObj) =>
        selectCategory(vendorCategorySlotPanelInfoList.Find(slot => slot.button == buttonObj));

    void selectCategory(vendorCategorySlotPanelInfo category)
    {
        // The helper works on the current slot: off before the change, on after it. In another
        // order the old icon would stay lit.
        setVendorCategorySlotPanelInfoPressedState(false);
        currentVendorCategorySlotPanelInfo = category;
        setVendorCategorySlotPanelInfoPressedState(true);
        inventoryTexts.write(currentCategoryNameText, inventoryTexts.localized(category?.Name));

        inventoryInfo first = null;
        foreach (var entry in vendorInventoryList)
        {
            var shown = category != null && entry.categoryName == category.Name && mayBeSeen(entry);
            // Buttons of all categories exist at once; changing category only shows some and hides
            // the rest.
            hudParts.show(entry.button, shown);
            // Keeps the first one shown, in list order. With limits of 5 and none, a player at
            // level 3 and higher levels hidden, the second entry is selected.
            if (shown) first ??= entry;
        }
        selectObject(first);
        resetObjectScrollRectAndScrollBarPositions();
    }

    /// <summary>
    /// Reaching the level is enough: a limit of 5 lets level 5 through. Entries without a limit can
    /// be seen at any level.
    /// </summary>
    bool mayBeSeen(inventoryInfo entry) =>
        showObjectsWithHigherLevelThanPlayer || !entry.useMinLevelToBuy || playerLevel >= entry.minLevelToBuy;

    public void setVendorCategorySlotPanelInfoPressedState(bool state) =>
        hudParts.show(currentVendorCategorySlotPanelInfo?.pressedIcon, state);

    // ---- objects

    void createInventoryIcons()
    {
        foreach (var (index, entry) in vendorInventoryList.Index())
        {
            var made = hudParts.copyUnder(objectSlotPrefab, objectSlotsParent.Transform);
            made.SetActive(true);
            made.Name = $"Vendor Object-{index + 1}";
            var slot = made.GetComponent<vendorObjectSlotPanel>().mainVendorObjectSlotPanelInfo;
            slot.Name = entry.Name;
            slot.categoryName = entry.categoryName;
            // These two links lead from a pressed button to its entry, and from an entry to its
            // texts. writeStock below needs the second.
            entry.button = slot.button;
            entry.currentVendorObjectSlotPanelInfo = slot;

            inventoryTexts.write(slot.objectNameText, inventoryTexts.localized(entry.Name));
            hudParts.show(slot.objectLevelText, entry.useMinLevelToBuy);
            inventoryTexts.write(slot.objectLevelText, inventoryTexts.localized("Level: ") + Texts.Of(entry.minLevelToBuy));
            inventoryTexts.write(slot.objectPriceText, priceText(unitPriceOf(entry)));
            if (slot.objectIcon) slot.objectIcon.Texture = entry.icon;
            writeStock(entry);
            vendorObjectSlotPanelInfoList.Add(slot);
        }
    }

    public void getObjectPressedButton(Button buttonObj) => selectObject(vendorInventoryList.Find(entry => entry.button == buttonObj));

    /// <summary>
    /// Null is allowed and means no selection: the slot becomes null and the name and information
    /// are written from null.
    /// </summary>
    void selectObject(inventoryInfo entry)
    {
        Log.WriteIf(showDebugPrint, entry == null ? "no object selected" : "object selected " + entry.Name);
        setVendorObjectSlotPanelInfoPressedState(false);
        currentInventoryObject = entry;
        currentVendorObjectSlotPanelInfo = entry?.currentVendorObjectSlotPanelInfo;
        setVendorObjectSlotPanelInfoPressedState(true);

        showModelOf(entry);
        setFov(restingFov);
        inventoryTexts.write(currentObjectNameText, inventoryTexts.localized(entry?.Name));
        inventoryTexts.write(currentObjectInformationText, inventoryTexts.localized(entry?.objectInfo));
        // Comes last, when currentInventoryObject is already the new one.
        resetNumberOfObjectsToUse();
    }

    public void setVendorObjectSlotPanelInfoPressedState(bool state) =>
        hudParts.show(currentVendorObjectSlotPanelInfo?.pressedIcon, state);

    /// <summary>Its last unit was sold: on to the next of its kind, and with nothing left to sell back to buying.</summary>
    void removeButton(inventoryInfo entry)
    {
        // A category must be selected and the entry must have its button: both are used without a
        // test for null.
        var category = currentVendorCategorySlotPanelInfo;
        SceneObject.Destroy(entry.button.SceneObject);
        vendorObjectSlotPanelInfoList.Remove(entry.currentVendorObjectSlotPanelInfo);
        vendorInventoryList.Remove(entry);
        // Takes the first of the category in list order, not the neighbour: when C of A, B, C
        // goes, A is next.
        if (vendorInventoryList.Find(other => other.categoryName == category.Name) is { } next)
        {
            Log.WriteIf(showDebugPrint, $"more objects on this category, moving to {next.Name}");
            selectObject(next);
            return;
        }
        Log.WriteIf(showDebugPrint, "no more objects on this category, setting the first one");
        SceneObject.Destroy(category.button.SceneObject);
        vendorCategorySlotPanelInfoList.Remove(category);
        // setBuyMode builds everything anew; otherwise the remaining slots stay and only the
        // selection moves.
        if (vendorCategorySlotPanelInfoList.Count == 0) setBuyMode();
        else selectCategory(vendorCategorySlotPanelInfoList[0]);
    }

    // ---- texts

    string priceText(float price) => Texts.Of(price) + currentObjectSelectedPriceExtraText;

    void writeMoney()
    {
        if (mainCurrencySystem) inventoryTexts.write(totalMoneyAmountAvailable, priceText(mainCurrencySystem.getCurrentMoneyAmount()));
    }

    /// <summary>
    /// Needs a selected object, as writeStock reads the entry at once.
    /// </summary>
    void updateCurrentInventoryObjectSlot() => writeStock(currentInventoryObject);

    /// <summary>
    /// Infinite stock is tested first, so an amount of 0 still reads "Inf" then. Otherwise 3 gives
    /// "Available: 3" and 0 the out-of-stock text, before translation.
    /// </summary>
    void writeStock(inventoryInfo entry) => inventoryTexts.write(entry.currentVendorObjectSlotPanelInfo?.objectAmountAvailableText,
        entry.infiniteVendorAmountAvailable ? inventoryTexts.localized(priceExtraText) + "Inf" :
        entry.amount < 1 ? inventoryTexts.localized(outOfStockText) : inventoryTexts.localized(priceExtraText) + entry.amount);

    /// <summary>After the language has changed.</summary>
    public void updateAllInventoryVendorUI()
    {
        foreach (var slot in vendorCategorySlotPanelInfoList)
            inventoryTexts.write(slot.categoryNameText, inventoryTexts.localized(slot.Name));
        foreach (var entry in vendorInventoryList)
        {
            // Relies on createInventoryIcons having given each listed entry its slot.
            inventoryTexts.write(entry.currentVendorObjectSlotPanelInfo.objectNameText, inventoryTexts.localized(entry.Name));
            writeStock(entry);
        }
        inventoryTexts.write(currentObjectNameText, inventoryTexts.localized(currentInventoryObject?.Name));
        inventoryTexts.write(currentObjectInformationText, inventoryTexts.localized(currentInventoryObject?.objectInfo));
    }

    // ---- back to the top, when the layout has settled

    void resetScrollRectAndScrollBarPositions()
    {
        if (categoryScrollRect) categoryScrollRect.NormalizedPosition = new(0, 1);
        if (categorySlotsParent) UISystem.Rebuild(categorySlotsParent.Transform);
        resetObjectScrollRectAndScrollBarPositions();
    }

    public void resetObjectScrollRectAndScrollBarPositions()
    {
        // showList gets here twice, directly and through selectCategory; both routines end on the
        // same values, so their overlap does no harm.
        if (menuOpened) StartRoutine(scrollToTop());
    }

    IEnumerator scrollToTop()
    {
        // Set to 0 now and to 1 on the routine's next turn, so the final value is a real change
        // and comes after the new buttons were placed.
        if (vendorObjectListScrollbar) vendorObjectListScrollbar.Value = 0;
        yield return null;
        if (vendorObjectListScrollbar) vendorObjectListScrollbar.Value = 1;
        if (objectScrollRect) objectScrollRect.NormalizedPosition = new(0, 1);
    }
}

/// <summary>The button of a category.</summary>
public class vendorCategorySlotPanel : Component
{
    public vendorCategorySlotPanelInfo mainVendorCategorySlotPanelInfo = new();
}

/// <summary>
/// Found again by its button when pressed, and by its Name when entries are sorted into categories.
/// </summary>
public class vendorCategorySlotPanelInfo
{
    public string Name;
    public Text categoryNameText;
    public RawImage categoryIcon;
    public Button button;
    public SceneObject pressedIcon;
}

/// <summary>The button of a thing that is for sale.</summary>
public class vendorObjectSlotPanel : Component
{
    public vendorObjectSlotPanelInfo mainVendorObjectSlotPanelInfo = new();
}

/// <summary>
/// Filled from an entry in createInventoryIcons and reached through that entry afterwards;
/// pressedIcon is on only while it is selected.
/// </summary>
public class vendorObjectSlotPanelInfo
{
    public string Name;
    public string categoryName;
    public Button button;
    public RawImage objectIcon;
    public Text objectNameText;
    public Text objectAmountAvailableText;
    public Text objectPriceText;
    public SceneObject pressedIcon;
    public Text objectLevelText;
}
