namespace Zelmar;

/// <summary>
/// A player's screen for storing things: his own at one side, the container's at the other. How they are moved is in
/// <c>inventoryBankUISystem.Moving.cs</c>.
/// </summary>
public partial class inventoryBankUISystem : inventoryContainerScreen, ISlotDragOwner
{
    /// <summary>Off: a tap on a thing moves it to the other side.</summary>
    public bool dragAndDropIcons = true;
    /// <summary>Seconds until the picture of what is held follows the pointer.</summary>
    public float timeToDrag = 0.5f;
    /// <summary>Off: it is always asked how many.</summary>
    public bool dropFullObjectsAmount = true;
    /// <summary>Letting go beside the other side asks how many to move there.</summary>
    public bool useNumberOfElementsOnPressUp;
    /// <summary>The same for letting go over a slot of the own side, as after a mere tap.</summary>
    public bool useNumberOfElementsWhenIconNotMoved;

    public bool useEventsOnOpenCloseInventoryBank;
    public EventList eventOnOpenInventoryBank = new();
    public EventList eventOnCloseInventoryBank = new();

    // ---- the screen

    public SceneObject inventoryMenu;
    /// <summary>With the next, seen only at a bank that also takes things.</summary>
    public SceneObject menuBackground;
    public SceneObject inventoryObjectRenderPanel;
    /// <summary>The picture of what is held.</summary>
    public SceneObject slotToMove;

    /// <summary>The area on which things can be dropped.</summary>
    public SceneObject playerInventorySlots;
    public SceneObject playerInventorySlotsContent;
    public SceneObject playerInventorySlot;
    public Scrollbar playerInventoryScrollbar;
    public SceneObject bankInventorySlots;
    public SceneObject bankInventorySlotsContent;
    public SceneObject bankInventorySlot;
    public Scrollbar bankInventoryScrollbar;

    public SceneObject numberOfElementsWindow;

    // ---- its state

    /// <summary>Copies of the player's slots, in their order.</summary>
    public List<inventoryInfo> playerInventoryList = new();
    /// <summary>The container's own list.</summary>
    public List<inventoryInfo> currentBankInventoryList = new();
    public List<inventoryMenuIconElement> playerIconElementList = new();
    public List<inventoryMenuIconElement> bankIconElementList = new();
    public bool canDropObjectsToInventoryBank = true;
    public bool useInventoryFromThisBank;
    public inventoryBankManager mainInventoryBankManager;

    protected override string menuName => "Inventory Bank Manager";
    protected override SceneObject menuRoot => inventoryMenu;

    protected override void OnStart()
    {
        base.OnStart();
        hudParts.show(playerInventorySlot, false);
        hudParts.show(bankInventorySlot, false);
        resetDragDropElements();
    }

    public void setCurrentInventoryBankSystem(SceneObject bank)
    {
        currentInventoryBankSystem = bank.GetComponent<inventoryBankSystem>();
        useInventoryFromThisBank = currentInventoryBankSystem.useInventoryFromThisBank;
        canDropObjectsToInventoryBank = !useInventoryFromThisBank;
        hudParts.show(menuBackground, canDropObjectsToInventoryBank);
        hudParts.show(inventoryObjectRenderPanel, canDropObjectsToInventoryBank);
        if (useInventoryFromThisBank)
        {
            currentBankInventoryList = currentInventoryBankSystem.bankInventoryList;
            return;
        }

        if (!mainInventoryBankManager) mainInventoryBankManager = hudParts.findManager<inventoryBankManager>(mainInventoryManagerName);
        if (mainInventoryBankManager) currentBankInventoryList = mainInventoryBankManager.bankInventoryList;
        else
        {
            Log.Warning("WARNING: No Inventory Bank Manager found in the scene, make sure to add the Main Inventory Manager prefab to " +
                "the scene");
        }
    }

    public void openOrCloseInventoryBankMenu(bool state) => openOrCloseMenu(state);
    public void openOrCloseInventoryBankMenuByButton() => leave();

    public void closeInventoryBankIfDestroyed()
    {
        if (menuOpened && !currentInventoryBankSystem) leave();
    }

    protected override void fillOrEmpty(bool opening)
    {
        resetDragDropElements();
        select(null);
        setFov(restingFov);
        if (opening) showBothSides();
        else
        {
            clear(playerIconElementList);
            clear(bankIconElementList);
            equipTakenWeapons();
        }
        if (useEventsOnOpenCloseInventoryBank) (opening ? eventOnOpenInventoryBank : eventOnCloseInventoryBank).Invoke();
        if (!opening) return;
        resetScroll(playerInventoryScrollbar);
        resetScroll(bankInventoryScrollbar);
    }

    // ---- the two sides

    void showBothSides()
    {
        playerInventoryManager.readAllWear();
        playerInventoryList = playerInventoryManager.inventoryList.ConvertAll(static slot => new inventoryInfo(slot) { button = null });
        showSide(playerInventoryList, playerInventorySlot, playerInventorySlotsContent, playerIconElementList);
        showSide(currentBankInventoryList, bankInventorySlot, bankInventorySlotsContent, bankIconElementList);
    }

    /// <summary>A widget for each entry. Those that are there already stay.</summary>
    void showSide(List<inventoryInfo> entries, SceneObject template, SceneObject content, List<inventoryMenuIconElement> widgets)
    {
        while (widgets.Count > entries.Count)
        {
            SceneObject.Destroy(widgets[^1].SceneObject);
            widgets.RemoveAt(widgets.Count - 1);
        }
        for (var i = 0; i < entries.Count; i++)
        {
            if (i == widgets.Count)
            {
                var made = hudParts.copyUnder(template, content.Transform);
                made.SetActive(true);
                made.Name = $"Inventory Object-{i + 1}";
                widgets.Add(made.GetComponent<inventoryMenuIconElement>());
            }
            var (entry, widget) = (entries[i], widgets[i]);
            entry.menuIconElement = widget;
            entry.button = widget.button;
            widget.showObject(entry, withName: true);
            widget.showAmount(entry, entry.amount, evenIfOne: false);
            widget.showDurability(entry);
            hudParts.show(widget.pressedIcon, entry == currentInventoryObject);
        }
        resetBankInventoryRectTransform();
    }

    static void clear(List<inventoryMenuIconElement> widgets)
    {
        foreach (var widget in widgets) SceneObject.Destroy(widget.SceneObject);
        widgets.Clear();
    }

    // ---- the chosen thing

    public void getPressedButton(Button buttonObj)
    {
        if (!buttonObj) return;
        var entry = playerInventoryList.Concat(currentBankInventoryList).FirstOrDefault(each => each.button == buttonObj);
        if (entry != null && entry != currentInventoryObject) select(entry);
    }

    void select(inventoryInfo entry)
    {
        disableNumberOfObjectsToUseMenu();
        setMenuIconElementPressedState(false);
        currentInventoryObject = entry is { amount: > 0 } ? entry : null;
        setMenuIconElementPressedState(true);
        showModelOf(currentInventoryObject);
        easeFovTo(restingFov);
    }

    public void setMenuIconElementPressedState(bool state)
    {
        if (currentInventoryObject is { } entry && entry.menuIconElement) hudParts.show(entry.menuIconElement.pressedIcon, state);
    }

    // ---- when the layout has settled

    public void resetScroll(Scrollbar scrollbar)
    {
        if (scrollbar) StartRoutine(scrollToTop(scrollbar));
    }

    static IEnumerator scrollToTop(Scrollbar scrollbar)
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        scrollbar.Value = 1;
    }

    public void resetBankInventoryRectTransform()
    {
        if (bankInventorySlotsContent) UISystem.Rebuild(bankInventorySlotsContent.Transform);
    }
}
