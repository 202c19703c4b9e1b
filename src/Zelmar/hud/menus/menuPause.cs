namespace Zelmar;

/// <summary>
/// One player's pause and menu controller: whoever opens a screen, shows the cursor, stops the camera or hides the HUD
/// goes through it.
/// <para>What is held of the screen is in <c>menuPause.Held.cs</c>, pausing in <c>.Pause.cs</c>, cursor and camera in <c>.Cursor.cs</c>,
/// backdrop and blur in <c>.Backdrop.cs</c>, the three kinds of menu in <c>.PauseMenus.cs</c>, <c>.PlayerMenus.cs</c> and
/// <c>.Windows.cs</c>, death and leaving the scene in <c>.Scenes.cs</c>, and what others ask of it in <c>.Services.cs</c>.</para>
/// </summary>
public partial class menuPause : Component
{
    // ---- pausing

    public bool menuPauseEnabled;
    public bool closeOnlySubMenuIfOpenOnEscape;
    public bool pauseAudioListenerOnGamePaused = true;
    public float timeScaleOnGamePaused;
    public bool pauseAIWhenPauseMenuOpened;
    public int pauseCharacterPriority = 1;
    public bool useEventsOnPauseResume;
    public EventList eventOnPauseGame = new();
    public EventList eventOnResumeGame = new();

    // ---- menus

    /// <summary>The screens of the pause and of death: one at a time.</summary>
    public List<submenuInfo> submeneInfoList = new();
    /// <summary>What the player opens while playing, and leafs through.</summary>
    public List<playerMenuInfo> playerMenuInfoList = new();
    /// <summary>Every window, which reports here when it opens or closes.</summary>
    public List<ingameMenuInfo> ingameMenuInfoList = new();
    public string mainPauseMenuName = "Pause Menu";
    public string mainDeathMenuName = "Die Menu";
    public bool activateDeathMenuWhenPlayeDies = true;
    public bool useDefaultPlayerMenuNameToOpen;
    public string defaultPlayerMenuNameToOpen;
    public bool defaultPlayerMenuInputEnabled = true;
    public bool changeBetweenMenusInputEnabled = true;
    public bool ignoreSelectUIOnGamepadOnUINavigation;
    public bool useCanvasGroup;
    /// <summary>Opacity per second of a window that closes.</summary>
    public float fadeOnPanelSpeed;
    /// <summary>Opacity per second of a window that opens.</summary>
    public float fadeOffPanelSpeed;
    /// <summary>Hidden while a player menu is open.</summary>
    public List<SceneObject> touchZoneList = new();

    // ---- help on F1 and F2

    public bool inputHelpMenuEnabled;
    public SceneObject inputHelpMenuGameObject;
    public bool inputHelpMenuEnabledState;
    public bool mechanicsHelpMenuEnabled;
    public SceneObject mechanicsHelpMenuGameObject;
    public bool mechanicsHelpMenuEnabledState;

    // ---- the HUD

    public eventParameters.eventToCallWithBool eventToEnableOrDisableAllPlayerHUD = new();
    public eventParameters.eventToCallWithBool eventToEnableOrDisableSecondaryPlayerHUD = new();
    public eventParameters.eventToCallWithBool eventToEnableOrDisableAllVehicleHUD = new();
    public List<canvasInfo> canvasInfoList = new();
    public SceneObject touchPanel;
    public SceneObject pauseMenu;
    /// <summary>Holds the marks that follow things in the world.</summary>
    public SceneObject dynamicUIElementsParent;
    public Canvas mainCanvas;
    public RectTransform mainCanvasRectTransform;
    public Camera mainCanvasCamera;

    // ---- the others

    public gameManager mainGameManager;
    public playerInputManager playerInput;
    public inputManager input;
    public playerWeaponsManager mainWeaponsManager;
    public playerHealthBarManagementSystem mainPlayerHealthBarManager;
    public playerScreenObjectivesSystem playerScreenObjectivesManager;
    public playerPickupIconManager mainPlayerPickupIconManager;
    public mouseCursorController mouseCursorControllerManager;
    public playerController playerControllerManager;
    public playerCamera playerCameraManager;
    public editControlPosition editControlPositionManager;

    public bool showDebugPrint;

    // ---- state

    public bool gamePaused;
    public bool dead;
    public bool useTouchControls;

    Vector2 reportedCanvasSize;

    protected override void OnCreate()
    {
        if (!mainGameManager) mainGameManager = SceneObject.FindComponent<gameManager>();
        if (!input) input = SceneObject.FindComponent<inputManager>();
        if (!mouseCursorControllerManager) mouseCursorControllerManager = SceneObject.FindComponent<mouseCursorController>();
    }

    protected override void OnStart() => reloadStart();

    public void reloadStart()
    {
        restoreTimeAndSound();
        startControls();
        startBackdrop();
        hudParts.show(pauseMenu, false);
        disableMenuList();
        blurSize = 0;
        for (var i = 0; i < ingameMenuInfoList.Count; i++) createIngameMenuPanel(i);
    }

    void startControls()
    {
        if (mainGameManager && mainGameManager.isUsingTouchControls() && input) enableOrDisableTouchControls(true);
        showOrHideCursor(false);
        if (editControlPositionManager) editControlPositionManager.getTouchButtons();
        hudParts.show(touchPanel, useTouchControls);
    }

    protected override void OnFrame()
    {
        fadeBackdrop();
        checkClickIntoGame();
        checkHelp(Key.F1, inputHelpMenuEnabled, inputHelpMenuGameObject, ref inputHelpMenuEnabledState);
        checkHelp(Key.F2, mechanicsHelpMenuEnabled, mechanicsHelpMenuGameObject, ref mechanicsHelpMenuEnabledState);

        // a window can change its size at any time
        if (getMainCanvasSizeDelta() != reportedCanvasSize) setCanvasInfo(creatingCharactersOnEditor: false);
    }

    static void checkHelp(Key key, bool enabled, SceneObject overlay, ref bool shown)
    {
        if (!enabled || !overlay || !Devices.WentDown(key)) return;
        shown = !shown;
        overlay.SetActive(shown);
    }

    protected override void OnDisable()
    {
        if (blurUIPanelActive) blurSize = 0;
    }

    /// <summary>The next scene begins with time running, with sound and with a cursor, whoever loads it.</summary>
    protected override void OnDestroy()
    {
        cursorOfAll.LetGo(this);
        if (Scenes.Current.IsLoaded && Host.IsPlaying) return; // the scene goes on, and only this player has left it
        restoreTimeAndSound();
        setCursorLockState(false);
        setCursorVisibleState(true);
    }
}

/// <summary>A canvas that belongs to a player's part of the screen.</summary>
public class canvasInfo
{
    public string Name = "";
    public Canvas mainCanvas;
}
