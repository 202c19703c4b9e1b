/*
 * Opens and closes a game window, switches its inner panels and drags them. Opening and closing
 * pass through openOrCloseMenuPanel, which shows the object, informs the pause menu, calls the
 * hook of the derived class, fires the window's own events and, on closing, ends a drag. Inner
 * panels are looked up by their buttons. A drag hangs the panel on a carrier that a routine keeps
 * under the finger, from enableMovePanel until disableMovePanel returns the panel to its former
 * parent. setPauseManager comes first, as without it the window opens but does not take the
 * screen.
 */
namespace Zelmar;

/// <summary>
/// A window inside the game. It takes the screen through the player's <see cref="menuPause"/>, switches its own panels by
/// their buttons, and lets the player drag them. Menus with a life of their own derive from it.
/// </summary>
public class ingameMenuPanel : Component
{
    /// <summary>
    /// Found by mainPanelButton, so each entry needs a button of its own. mainPanel must be set for
    /// toggling, which reads its state.
    /// </summary>
    public class menuPanelInfo
    {
        public string Name;
        public SceneObject mainPanel;
        /// <summary>Shown in its place.</summary>
        public SceneObject disabledPanel;
        public SceneObject mainPanelButton;
    }

    /// <summary>Its name in the lists of the <see cref="pauseManager"/>.</summary>
    public string menuPanelName;
    public SceneObject menuPanelObject;
    public menuPause pauseManager;
    public bool useBlurUIPanel;

    public bool setSortOrderOnOpenCloseMenu;
    public int sortOrderOnMenuOpened;
    public int sortOrderOnMenuClosed;
    public Canvas mainCanvas;

    /// <summary>The events of its entry in the <see cref="pauseManager"/>.</summary>
    public bool activateEventsOnOpenState;
    public bool useEventsOnOpenClostMenu;
    public EventList eventOnOpenMenu = new();
    public EventList eventOnCloseMenu = new();

    public bool enableDisablePanelsEnabled;
    public List<menuPanelInfo> menuPanelInfoList = new();

    // ---- dragging; margins are pixels

    public bool movePanelsEnabled;
    /// <summary>Follows the finger, and carries the dragged panel meanwhile.</summary>
    public RectTransform mainPanelToMoveTransform;
    public float screenLimitOffset = 20;
    public bool useScreenLimitOffsets;
    public float leftScreenLimitOffset;
    public float rightScreenLimitOffset;
    public float upScreenLimitOffset;
    public float downScreenLimitOffset;

    // ---- state

    public bool menuPanelOpened;
    public bool movingPanelActive;
    public Vector2 newPosition;
    /// <summary>
    /// Taken at the start of each drag; a change of resolution during a drag counts only from the
    /// next one.
    /// </summary>
    public Vector2 screenLimit;

    Routine updateCoroutine;
    Transform previousParent;
    RectTransform currentPanelToMove;

    public void setPauseManager(menuPause newPauseManager)
    {
        pauseManager = newPauseManager;
        // Runs with pauseManager already set, so a derived class can use it there; it runs again
        // whenever a manager is set.
        initializeMenuPanel();
    }

    // ---- opening and closing

    public virtual void closeMenuPanelIfOpened()
    {
        if (menuPanelOpened) openOrCloseMenuPanel(false);
    }

    /// <summary>
    /// Opening an open panel does nothing, since cursor and camera count who has taken them; nor does closing a closed one.
    /// </summary>
    public virtual void openOrCloseMenuPanel(bool state)
    {
        if (menuPanelOpened == state) return;
        // Set before anything is called, so that a hook or event asking for the same state again
        // returns at once.
        menuPanelOpened = state;
        hudParts.show(menuPanelObject, state);
        if (pauseManager)
        {
            pauseManager.openOrClosePlayerMenu(state, menuPanelObject ? menuPanelObject.Transform : null, useBlurUIPanel);
            pauseManager.setIngameMenuOpenedState(menuPanelName, state, activateEventsOnOpenState);
            pauseManager.enableOrDisablePlayerMenu(state, pausePlayerMovement: true, ignoreActionActiveCheck: false);
            pauseManager.checkUpdateReticleActiveState(state);
        }

        // By now the object is switched and the pause menu informed; the window's own events come
        // only after the hook.
        if (state) openMenuPanelState();
        else closeMenuPanelState();
        checkEventsOnStateChange(state);
        // A window closed in the middle of a drag would otherwise leave its panel on the carrier
        // with the routine running.
        if (!state) disableMovePanel();
        if (setSortOrderOnOpenCloseMenu && mainCanvas) mainCanvas.SortOrder = state ? sortOrderOnMenuOpened : sortOrderOnMenuClosed;
    }

    /// <summary>After it has opened.</summary>
    public virtual void openMenuPanelState() { }
    /// <summary>After it has closed.</summary>
    public virtual void closeMenuPanelState() { }
    /// <summary>When it has got its <see cref="pauseManager"/>.</summary>
    public virtual void initializeMenuPanel() { }

    public void openOrCloseMenuFromTouch()
    {
        openOrCloseMenuPanel(!menuPanelOpened);
        // menuPanelOpened already holds the new state here. This call asks for the entry's events
        // whatever activateEventsOnOpenState says.
        if (pauseManager) pauseManager.setIngameMenuOpenedState(menuPanelName, menuPanelOpened, activateEvents: true);
    }

    public void checkEventsOnStateChange(bool state)
    {
        if (useEventsOnOpenClostMenu) (state ? eventOnOpenMenu : eventOnCloseMenu).Invoke();
    }

    public void openNextPlayerOpenMenu()
    {
        if (pauseManager) pauseManager.openNextPlayerOpenMenu();
    }

    public void openPreviousPlayerOpenMenu()
    {
        if (pauseManager) pauseManager.openPreviousPlayerOpenMenu();
    }

    public void closePlayerMenuByName(string menuName)
    {
        if (pauseManager) pauseManager.closePlayerMenuByName(menuName);
    }

    // ---- its panels, each known by its button

    menuPanelInfo findPanel(SceneObject button) =>
        enableDisablePanelsEnabled && button ? menuPanelInfoList.Find(panel => panel.mainPanelButton == button) : null;

    public void toggleMenuPanelActiveState(SceneObject button)
    {
        // The main panel's own state decides, so the toggle is right even if other code has
        // switched the panel meanwhile.
        if (findPanel(button) is { } panel) setMenuPanelActiveState(!panel.mainPanel.ActiveSelf, button);
    }

    public void setMenuPanelActiveState(bool state, SceneObject button)
    {
        if (findPanel(button) is not { } panel) return;
        hudParts.show(panel.mainPanel, state);
        hudParts.show(panel.disabledPanel, !state);
    }

    public void setMenuPanelActive(SceneObject button) => setMenuPanelActiveState(true, button);
    public void setMenuPanelDeactive(SceneObject button) => setMenuPanelActiveState(false, button);

    public void openOrCloseAllMenuPanels(bool state)
    {
        // Goes through the buttons, so a panel without one keeps its state, and nothing happens
        // while enableDisablePanelsEnabled is off.
        foreach (var panel in menuPanelInfoList) setMenuPanelActiveState(state, panel.mainPanelButton);
    }

    // ---- dragging a panel

    public void enableMovePanel(RectTransform panel)
    {
        // One panel at a time: a second would overwrite previousParent, and the first could not go
        // back.
        if (!movePanelsEnabled || movingPanelActive || !panel || !mainPanelToMoveTransform) return;
        // Must come before updatePanelPosition, which keeps the finger within this limit.
        screenLimit = ZLM_Utils.getScreenResolution();
        currentPanelToMove = panel;
        // The carrier goes to the finger before the panel is hung on it. In the other order the
        // panel would be pulled along from wherever the last drag ended.
        updatePanelPosition();
        previousParent = panel.Parent;
        panel.SetParent(mainPanelToMoveTransform);
        stopUpdateCoroutine();
        updateCoroutine = StartRoutine(follow());
        movingPanelActive = true;
    }

    public void disableMovePanel()
    {
        if (!movePanelsEnabled || !movingPanelActive) return;
        stopUpdateCoroutine();
        // The panel may have been destroyed during the drag; the state below is reset all the
        // same, so that another can be dragged.
        if (currentPanelToMove) currentPanelToMove.SetParent(previousParent);
        currentPanelToMove = null;
        movingPanelActive = false;
    }

    public void stopUpdateCoroutine() => StopRoutine(updateCoroutine);

    IEnumerator follow()
    {
        while (true)
        {
            updateSystem();
            yield return null;
        }
    }

    public void updateSystem() => updatePanelPosition();

    /// <summary>Of several fingers the last one counts.</summary>
    public void updatePanelPosition()
    {
        var touchPlatform = touchJoystick.checkTouchPlatform();
        // With no finger on the screen the carrier stays where it was.
        if (touchPlatform && Devices.Touches.Count == 0) return;
        var currentTouch = touchPlatform ? Devices.Touches[^1] : touchJoystick.convertMouseIntoFinger();

        // The same margin on all four sides. On a screen of 1920 by 1080 with a margin of 20, x
        // runs from 20 to 1900 and y from 20 to 1060.
        var least = new Vector2(screenLimitOffset);
        var most = screenLimit - least;
        if (useScreenLimitOffsets)
        {
            // These are added to the common margin and do not replace it: a left offset of 100
            // moves the least x from 20 to 120.
            least += new Vector2(leftScreenLimitOffset, downScreenLimitOffset);
            most -= new Vector2(rightScreenLimitOffset, upScreenLimitOffset);
        }
        // Limits the finger's point, not the panel's edges, so parts of a panel can still reach
        // past the margin. If the margins leave no room between them, the upper limit wins, as Min
        // comes last.
        newPosition = Vector2.Min(Vector2.Max(currentTouch.Position, least), most);
        mainPanelToMoveTransform.Position = new(newPosition, 0);
    }
}
