/*
 * Opens and closes the inventory menu and drives its work per frame. Both ways in,
 * openOrCloseInventory with its checks and openOrClosePlayerMenuFromUseInventoryObject without
 * them, set inventoryOpened first and end in setOpenOrCloseInventoryMenuState. That method resets
 * the choice, the examine view, the amount selector and the camera to match the flag. OnFrame then
 * moves the preview, repeats held steps and updates the bar while the flag is set.
 */
namespace Zelmar;

/// <summary>Opening and closing the menu, and what goes on in each frame.</summary>
public partial class inventoryManager
{
    public const string menuName = "Inventory Manager";

    public bool openInventoryMenuEnabled = true;
    public bool useBlurUIPanel = true;
    public bool selectFirstInventoryObjectWhenOpeningMenu = true;

    public SceneObject inventoryPanel;
    public ScrollView inventoryListScrollRect;
    public Scrollbar inventorySlotsScrollbar;
    public Scrollbar inventoryObjectInforScrollbar;
    public inventoryMenuPanelsSystem mainInventoryMenuPanelsSystem;

    public EventList eventOnInventoryOpened = new();
    public EventList eventOnInventoryClosed = new();

    public bool inventoryOpened;

    public bool isInventoryMenuOpened() => inventoryOpened;
    public void enableOrDisableInventoryMenu(bool state) => hudParts.show(inventoryPanel, state);
    public void checkEventOnInventoryOpened() => eventOnInventoryOpened.Invoke();
    public void checkEventOnInventoryClosed() => eventOnInventoryClosed.Invoke();
    public void setInventoryPanelByName(string panelName) => mainInventoryMenuPanelsSystem.setInventoryPanelByName(panelName);

    void prepareMenu()
    {
        enableOrDisableInventoryMenu(false);
        disableCurrentObjectInfo();
        // Must be read before anything zooms the camera, as it becomes the view that later resets
        // return to.
        if (inventoryCamera) originalFov = inventoryCamera.FieldOfView;
        switchCamera(false);
    }

    protected override void OnFrame()
    {
        if (usedByAI || !inventoryEnabled) return;
        if (inventoryOpened)
        {
            movePreview();
            repeatAmountSteps();
            if (bar) bar.updateInventoryOpenedState();
            followSlotWithOptions();
        }
        // Runs with the menu closed too, unlike the calls above, and tells the bar which of the
        // two it is.
        if (bar) bar.updateQuickAccessInputKeysState(inventoryOpened);
    }

    public void inputOpenOrCloseInventory()
    {
        // This pause holds back only the key; calls from code or touch don't pass here.
        if (pauseManager && pauseManager.openOrClosePlayerOpenMenuByNamePaused) return;
        if (inventoryEnabled && openInventoryMenuEnabled) openOrCloseInventory(!inventoryOpened);
    }

    /// <summary>
    /// Skips openInventoryMenuEnabled and the key's pause; only the checks in openOrCloseInventory
    /// apply.
    /// </summary>
    public void openOrCLoseInventoryFromTouch() => openOrCloseInventory(!inventoryOpened);

    public void openOrCloseInventory(bool state)
    {
        var body = playerControllerManager;
        // Another open menu blocks opening but not closing, since inventoryOpened is then true. A
        // device in use or a paused game blocks both.
        if (body && (body.playerMenuActive && !inventoryOpened || body.usingDevice) || isGamePaused()) return;
        // Closing twice does nothing, but opening an open menu goes through and resets it.
        if (!state && !inventoryOpened) return;

        // Set before the calls below, because blurBehind and setOpenOrCloseInventoryMenuState read
        // it instead of taking the state.
        inventoryOpened = state;
        blurBehind(inventoryPanel);
        enableOrDisableInventoryMenu(state);
        if (pauseManager) pauseManager.setIngameMenuOpenedState(menuName, state, activateEvents: true);
        setOpenOrCloseInventoryMenuState();
    }

    /// <summary>For a device beside which the menu is shown.</summary>
    public void openOrClosePlayerMenuFromUseInventoryObject(bool state)
    {
        inventoryOpened = state;
        if (pauseManager) pauseManager.openOrClosePlayerMenu(state, blurUIParent: null, useBlurUIPanel: false);
        enableOrDisableInventoryMenu(state);
        if (pauseManager) pauseManager.setIngameMenuOpenedState(menuName, state, activateEvents: true);
        setOpenOrCloseInventoryMenuState();
    }

    void blurBehind(SceneObject panel)
    {
        // Passes the current flag, so examineCurrentObject can move the blur to another panel
        // without changing whether the menu is open.
        if (pauseManager) pauseManager.openOrClosePlayerMenu(inventoryOpened, panel ? panel.Transform : null, useBlurUIPanel);
    }

    /// <summary>Brings everything in line with <see cref="inventoryOpened"/>.</summary>
    public void setOpenOrCloseInventoryMenuState()
    {
        setMenuIconElementPressedState(false);
        setCombiningObjectsState(false);
        forgetPair();
        if (pauseManager)
            pauseManager.enableOrDisablePlayerMenu(inventoryOpened, pausePlayerMovement: true, ignoreActionActiveCheck: false);
        // Needed on opening as well, to drop a pickup or model left from before.
        leaveExamineView();

        if (inventoryOpened) showFreshMenu();
        else returnBarToScreen();
        disableCurrentObjectInfo();
        resetAndDisableNumberOfObjectsToUseMenu();
        preview.setFov(originalFov);
        // Cleared before the events, so their listeners run with nothing chosen.
        currentInventoryObject = null;
        currentInventoryObjectManager = null;

        if (currentUseInventoryObject) currentUseInventoryObject.updateUseInventoryObjectState();
        switchCamera(inventoryOpened);
        (inventoryOpened ? eventOnInventoryOpened : eventOnInventoryClosed).Invoke();

        // Comes after the choice was cleared above, or the first slot would lose its selection at
        // once.
        if (inventoryOpened && selectFirstInventoryObjectWhenOpeningMenu && !isInventoryEmpty())
        {
            press(inventoryList[0]);
            // The player didn't press this slot, so its options panel stays closed.
            setInventoryOptionsOnSlotPanelActiveState(false);
        }
        if (bar) bar.setOpenOrCloseInventoryMenuState(inventoryOpened);
    }

    void showFreshMenu()
    {
        readAllWear();
        resetScroll(inventorySlotsScrollbar);
        resetScroll(inventoryObjectInforScrollbar);
        resetInventorySlotsRectTransform();
        if (!bar) return;

        // Under either setting the quick slots may be out on the screen, so they are moved into
        // the menu. Otherwise only their amounts are refreshed.
        if (bar.showQuickAccessSlotsAlways || bar.showQuickAccessSlotsWhenChangingSlot)
        {
            bar.stopShowQuickAccessSlotsParentWhenSlotSelectedCoroutuine();
            bar.moveQuickAccessSlotsToInventory();
            bar.disableCurrentlySelectedIcon();
        }
        bar.updateAllQuickAccessSlotsAmount();
    }

    void returnBarToScreen()
    {
        if (!isShowWeaponSlotsAlwaysActive()) return;
        bar.moveQuickAccessSlotsOutOfInventory();
        if (weaponsManager) weaponsManager.updateCurrentChoosedDualWeaponIndex();
        bar.checkModeToUpdateWeaponCurrentlySelectedIcon();
    }

    // ---- back to the top, when the layout has settled

    public void resetScroll(Scrollbar scrollbar)
    {
        // A value of 1 is the top of the list.
        if (scrollbar) StartRoutine(afterLayout(() => scrollbar.Value = 1));
    }

    public void resetInventorySlotsRectTransform()
    {
        // The content is rebuilt first, because the normalized position depends on its size; (0,
        // 1) is the left and top edge.
        if (inventoryListContent) UISystem.Rebuild(inventoryListContent.Transform);
        if (inventoryListScrollRect) StartRoutine(afterLayout(() => inventoryListScrollRect.NormalizedPosition = new(0, 1)));
    }

    static IEnumerator afterLayout(Action scroll)
    {
        // Two frame ends pass before the position is set; set earlier, it could be overwritten by
        // the layout.
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        scroll();
    }
}
