/*
 * Runs the menu from opening to closing and keeps its panels and sliders in step with the
 * character. Opening finds the manager through the player, builds a showcase that poses and turns
 * the character, starts the routine that reads the turning, and opens the first enabled panel.
 * Opening a panel closes the others, may move the view, and sets the sliders from the body.
 * Closing hides the panels, puts the head back and ends the showcase. The showcase exists only
 * between opening and closing, and only if there is a player, so its users check for null.
 */
namespace Zelmar;

/// <summary>
/// The menu in which a player changes his character's look. Each control stands for an option of the character's
/// <see cref="characterCustomizationManager"/>, and each panel may have a view of its own.
/// </summary>
public partial class characterAspectCustomizationUISystem : ingameMenuPanel
{
    public class characterCustomizationTypeButtonInfo
    {
        public string Name = "";
        public List<characterCustomizationButtonInfo> characterCustomizationButtonInfoList = new();
    }

    /// <summary>A toggle or a button for something to wear, a slider for a shape of the body, or a button for a whole preset.</summary>
    public class characterCustomizationButtonInfo
    {
        public string Name = "";
        public SceneObject buttonObject;
        /// <summary>
        /// Off: a second press in a row does nothing until another object has been pressed.
        /// </summary>
        public bool canBePressedMultipleTimes;

        /// <summary>
        /// The control sends setObjectActive as it stands, and not the position of a toggle.
        /// </summary>
        public bool setObjectActiveState;
        public bool setObjectActive;
        public bool isToggle;
        public string toggleName = "";
        public bool disableOtherObjects;
        public string categoryOfObjectsToDisable = "";

        public bool isSlider;
        public string sliderName = "";
        public bool useRandomFloatValue;
        /// <summary>
        /// Only sliders with this set are moved to the body's present weight when a panel opens or
        /// a preset is applied.
        /// </summary>
        public bool setInitialValueFromBlendshape;

        /// <summary>A preset begins with the bare body.</summary>
        public bool isFullSet;
    }

    public class panelCategoryInfo
    {
        public string Name = "";
        public List<panelInfo> panelInfoList = new();
    }

    public class panelInfo
    {
        public string Name = "";
        /// <summary>
        /// Off: the button is hidden when the menu opens, and the panel is passed over as the first
        /// one to show.
        /// </summary>
        public bool panelButtonEnabled = true;
        public SceneObject panelButton;
        public SceneObject panelObject;
        public bool setCameraPositionOnPanel;
        /// <summary>Both as seen from the character.</summary>
        public Vector3 cameraPositionOffset;
        public Vector3 cameraEulerOffset;
        /// <summary>
        /// openPanelInfo clears it on all panels before it sets one, and refuses a panel that has
        /// it already.
        /// </summary>
        public bool isCurrentPanel;
        public bool useEventsOnSelectPanel;
        public EventList eventOnSelectPanel = new();
    }

    public bool setNewAnimatorIdle;
    /// <summary>
    /// Used only with setNewAnimatorIdle; otherwise the showcase gets -1.
    /// </summary>
    public int animatorIdle;
    public bool setUnscaledTimeOnAnimator;

    public characterAspectCustomizationTemplateData mainCharacterAspectCustomizationTemplateData;
    public List<characterCustomizationTypeButtonInfo> characterCustomizationTypeButtonInfoList = new();
    public List<panelCategoryInfo> panelCategoryInfoList = new();

    public bool rotateCharacterEnabled = true;
    public float characterRotationSpeed = 10;
    /// <summary>That of the player, when none is given.</summary>
    public characterCustomizationManager currentCharacterCustomizationManager;
    public bool showDebugPrint;

    // ---- state

    /// <summary>In first person.</summary>
    public bool keepAllCharacterMeshesDisabledActive;
    public SceneObject currentButtonObjectPressed;
    public bool rotationInputActive;
    public Vector2 axisValues;

    characterShowcase showcase;
    Routine menuCoroutine;

    public bool menuOpened => menuPanelOpened;
    public bool characterCustomizationManagerAssigned => currentCharacterCustomizationManager;

    characterCustomizationManager manager => currentCharacterCustomizationManager;
    IEnumerable<panelInfo> panels => panelCategoryInfoList.SelectMany(static category => category.panelInfoList);
    IEnumerable<characterCustomizationButtonInfo> controls =>
        characterCustomizationTypeButtonInfoList.SelectMany(static type => type.characterCustomizationButtonInfoList);

    public override void initializeMenuPanel()
    {
        // A manager that is already assigned is kept; the player's is only looked for when there
        // is none.
        if (manager || !pauseManager) return;
        var player = pauseManager.getPlayerControllerGameObject();
        if (player) currentCharacterCustomizationManager = player.GetComponentInChildren<characterCustomizationManager>();
    }

    // ---- opening and closing

    public override void openOrCloseMenuPanel(bool state)
    {
        // Asking for the state that it already has must do nothing, or a second opening would
        // replace the showcase without ending the first.
        if (menuPanelOpened == state) return;
        base.openOrCloseMenuPanel(state);
        // Stopped in both directions and before open starts a new one, so that two routines never
        // turn the character at once.
        stopMenuCoroutineUpdate();
        rotationInputActive = false;
        axisValues = Vector2.Zero;
        if (state) open();
        else close();
    }

    void open()
    {
        initializeMenuPanel();
        var player = pauseManager ? pauseManager.getPlayerControllerGameObject() : null;
        if (player)
        {
            // The showcase works on the manager's transform, or on the player's when no manager
            // was found.
            showcase = new(this, player.GetComponent<playerComponentsManager>(), manager ? manager.Transform : player.Transform);
            showcase.pose(setNewAnimatorIdle ? animatorIdle : -1, setUnscaledTimeOnAnimator);
            showcase.showInFirstPerson(checkCameraViewToFirstOrThirdPerson);
        }
        menuCoroutine = StartRoutine(menuCoroutineUpdate());

        foreach (var panel in panels)
        {
            Log.WriteIf(showDebugPrint, $"{panel.panelButtonEnabled} {panel.Name}");
            hudParts.show(panel.panelButton, panel.panelButtonEnabled);
            // Must be cleared before the first panel is opened below, since openPanelInfo returns
            // at once for a panel still marked as current.
            panel.isCurrentPanel = false;
        }
        if (panels.FirstOrDefault(static panel => panel.panelButtonEnabled) is { } first) openPanelInfo(first.panelButton);
    }

    void close()
    {
        closeAllPanelInfo();
        currentButtonObjectPressed = null;
        // The flag lives on the manager and outlasts the menu: left on, the bare head would go on
        // replacing the helmet in the game.
        enableOrDisableHeadTemporaly(false);
        showcase?.end();
        showcase = null;
    }

    /// <summary>
    /// Covers a menu that is destroyed while open. After a normal close the field is null and
    /// nothing happens.
    /// </summary>
    protected override void OnDestroy() => showcase?.end();

    // ---- panels

    public void openPanelInfo(SceneObject buttonObject)
    {
        // The pattern fails both for a button without a panel and for the panel that is already
        // open. When panels share a button, the last of them is taken.
        if (panels.LastOrDefault(panel => panel.panelButton == buttonObject) is not { isCurrentPanel: false } panel) return;
        closeAllPanelInfo();
        hudParts.show(panel.panelObject, true);
        if (panel.useEventsOnSelectPanel) panel.eventOnSelectPanel.Invoke();
        if (panel.setCameraPositionOnPanel)
        {
            Log.WriteIf(showDebugPrint, $"{panel.cameraPositionOffset} {panel.cameraEulerOffset}");
            // The showcase is also given the method that closes this menu.
            showcase?.lookFrom(panel.cameraPositionOffset, panel.cameraEulerOffset, closeMenuPanelIfOpened);
        }
        setSliderValuesFromBlendShapes();
        panel.isCurrentPanel = true;
    }

    public void closeAllPanelInfo()
    {
        foreach (var panel in panels)
        {
            hudParts.show(panel.panelObject, false);
            panel.isCurrentPanel = false;
        }
    }

    void setSliderValuesFromBlendShapes()
    {
        if (!manager) return;
        foreach (var control in controls.Where(static control => control.isSlider && control.setInitialValueFromBlendshape))
        {
            var slider = control.buttonObject ? control.buttonObject.GetComponent<Slider>() : null;
            // The manager answers -1 when no mesh has the shape, and the slider then stays where
            // it is. A weight of 50 with an upper limit of 100 puts a slider that goes to 1 at
            // 0.5.
            if (slider && manager.getBlendShapeValue(control.sliderName, slider.MaxValue) is > -1 and var value) slider.Value = value;
        }
    }

    // ---- turning him

    public void inputSetRotationInputActive(bool state)
    {
        // Ignored while the menu is closed, so that no turning is left waiting for the next
        // opening.
        if (menuOpened) rotationInputActive = state;
    }

    public void inputToggleRotationInputActive() => inputSetRotationInputActive(!rotationInputActive);

    /// <summary>By a step, for those who have no mouse to drag him with.</summary>
    public void turnCharacter(float degrees) => showcase?.turn(degrees);

    /// <summary>Also while the game stands still.</summary>
    IEnumerator menuCoroutineUpdate()
    {
        while (true)
        {
            // Hands control back once per pass; without it the endless loop would never let the
            // frame finish.
            yield return null;
            // axisValues keeps the last movement read, also after the input is released, until the
            // menu opens or closes.
            if (rotateCharacterEnabled && rotationInputActive && showcase != null) axisValues = showcase.turnByHand(characterRotationSpeed);
        }
    }

    public void stopMenuCoroutineUpdate() => StopRoutine(menuCoroutine);
}
