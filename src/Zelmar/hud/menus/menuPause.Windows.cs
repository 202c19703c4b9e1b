/*
 * Tracks the windows that open while the game runs, with their fades, side effects and creation
 * from prefabs. A window reports through setIngameMenuOpenedState, which stores the flag, raises
 * the events and has followIngameMenu start the fade and apply time scale, AI pause and cursor
 * speed. Closing from this side runs the other way: closeIngameMenus asks the window to close and
 * leaves menuOpened for the window's own report to change. reloadStart calls createIngameMenuPanel
 * for each entry, which finds the canvas group that the fades work on.
 */
namespace Zelmar;

public partial class menuPause
{
    /// <summary>A window inside the game, and what goes with its being open.</summary>
    public class ingameMenuInfo
    {
        public string Name;
        public bool canUsePreviousNextMenuButtons = true;
        public bool menuOpened;

        public bool useMenuCanvasGroup;
        public CanvasGroup menuCanvasGroup;
        /// <summary>The object that carries the group.</summary>
        public SceneObject menuPanelGameObject;

        /// <summary>For a window that is made at the start.</summary>
        public SceneObject menuPanelPrefab;
        public ingameMenuPanel mainIngameMenuPanel;
        public bool mainIngameMenuPanelAssigned;

        public bool setCustomTimeScale;
        public float customTimeScale;
        public bool pauseAIWhenOpenMenu;
        public int pauseCharacterPriority = 1;
        public bool setNewMouseCursorControllerSpeed;
        public float newMouseCursroControllerSpeed;

        public bool useEventOnOpenClose;
        public EventList eventOnOpen = new();
        public EventList eventOnClose = new();
        /// <summary>Asks the window's owner to close it: the game is being paused, or the player has died.</summary>
        public EventList closeMenuEvent = new();

        /// <summary>
        /// The latest fade, kept so that the next one can stop it.
        /// </summary>
        internal Routine canvasGroupCoroutine;
    }

    ingameMenuInfo findIngameMenu(string menuName) => ingameMenuInfoList.Find(menu => menu.Name == menuName);

    /// <summary>A window tells that it has opened or closed.</summary>
    public void setIngameMenuOpenedState(string ingameMenuName, bool state, bool activateEvents)
    {
        // Goes through all entries instead of stopping at the first match, so entries that share a
        // name change together. An event handler must not add or remove entries, or the
        // enumeration throws.
        foreach (var menu in ingameMenuInfoList)
        {
            if (menu.Name != ingameMenuName) continue;
            var wasOpened = menu.menuOpened;
            menu.menuOpened = state;
            if (activateEvents && menu.useEventOnOpenClose) (state ? menu.eventOnOpen : menu.eventOnClose).Invoke();
            // A repeated opening is followed again, but a closing only if the window was open. A
            // false for a window already closed therefore leaves time, AI and cursor speed alone,
            // though its close event above is still raised.
            if (state || wasOpened) followIngameMenu(menu, state);
        }
        var index = playerMenuInfoList.FindIndex(menu => menu.Name == ingameMenuName);
        // A closing window becomes the current player menu too. A name that is not in that list
        // leaves the index as it was.
        if (index >= 0) currentPlayerMenuInfoIndex = index;
    }

    /// <summary>
    /// The same settings are read on opening and on closing, so switching one off while the window
    /// is open skips the call that would undo its effect.
    /// </summary>
    void followIngameMenu(ingameMenuInfo menu, bool state)
    {
        fadeInGameMenuPanel(menu, fadingOut: !state);
        if (menu.setCustomTimeScale) holdTime(menu, state, menu.customTimeScale);
        if (menu.pauseAIWhenOpenMenu) ZLM_Utils.pauseOrResumeAIOnScene(state, menu.pauseCharacterPriority);
        if (!menu.setNewMouseCursorControllerSpeed) return;
        if (state) setMouseCursorControllerSpeedOnGameValue(menu.newMouseCursroControllerSpeed);
        else setOriginalMouseCursorControllerSpeedOnGameValue();
    }

    public void checkCloseIngameMenusIfOpened()
    {
        // Depends on playerMenuActive, whereas closeAll closes the windows without asking for it.
        if (playerMenuActive) closeIngameMenus();
    }

    /// <summary>Before a scene or a card takes the player.</summary>
    public void closeAll()
    {
        if (gamePaused) pause();
        closeIngameMenus();
    }

    void closeIngameMenus()
    {
        foreach (var menu in ingameMenuInfoList)
        {
            if (!menu.menuOpened) continue;
            menu.closeMenuEvent.Invoke();
            // the event may have closed it already
            if (menu.mainIngameMenuPanel && menu.mainIngameMenuPanel.menuPanelOpened) menu.mainIngameMenuPanel.openOrCloseMenuFromTouch();
        }
    }

    public void enableOrDisableCanUsePreviousNextMenuButtonsState(bool state, string menuName)
    {
        if (findIngameMenu(menuName) is { } menu) menu.canUsePreviousNextMenuButtons = state;
    }

    public void enableCanUsePreviousNextMenuButtonsState(bool state, string menuName) =>
        enableOrDisableCanUsePreviousNextMenuButtonsState(true, menuName);

    public void disableCanUsePreviousNextMenuButtonsState(bool state, string menuName) =>
        enableOrDisableCanUsePreviousNextMenuButtonsState(false, menuName);

    // ---- fading

    public void fadeInGameMenuPanel(ingameMenuInfo menu, bool fadingOut)
    {
        // If any of these is missing, the panel is neither shown nor hidden from here.
        if (!useCanvasGroup || !menu.useMenuCanvasGroup || !menu.menuCanvasGroup) return;
        // Two fades on one group would pull the opacity in opposite directions, and neither might
        // reach its target. The new one continues from the opacity the old one left.
        StopRoutine(menu.canvasGroupCoroutine);
        menu.canvasGroupCoroutine = StartRoutine(fade(menu, fadingOut));
    }

    IEnumerator fade(ingameMenuInfo menu, bool fadingOut)
    {
        var group = menu.menuCanvasGroup;
        // The speed must be above 0, or the loop below does not end. At a speed of 2, going from 0
        // to 1 takes half a second.
        var (target, speed) = fadingOut ? (0f, fadeOnPanelSpeed) : (1f, fadeOffPanelSpeed);
        // Full opacity is taken as a window that has not been faded yet, and starts from 0. A
        // closing interrupted at 0.4 keeps that value and rises from there, without a jump.
        if (!fadingOut && group.Opacity == 1) group.Opacity = 0;
        // The window may have switched its panel off before reporting, and the fade would then not
        // be seen.
        if (fadingOut && group.Opacity > 0) hudParts.show(menu.menuPanelGameObject, true);
        // The exact comparison relies on MoveTowards stopping at the target without passing it.
        while (group.Opacity != target)
        {
            group.Opacity = Maths.MoveTowards(group.Opacity, target, getDeltaTime() * speed);
            yield return null;
        }
        // Hidden only once the opacity is 0. Fading in does not activate the object, so whoever
        // opens the window has to.
        if (fadingOut) hudParts.show(menu.menuPanelGameObject, false);
    }

    // ---- windows made from templates

    public ingameMenuPanel getIngameMenuPanelByName(string menuName) =>
        ingameMenuInfoList.Find(menu => menu.Name == menuName && menu.mainIngameMenuPanel)?.mainIngameMenuPanel;

    public void checkcreateIngameMenuPanel(string menuName)
    {
        var index = ingameMenuInfoList.FindIndex(menu => menu.Name == menuName);
        if (index >= 0) createIngameMenuPanel(index);
    }

    public void createIngameMenuPanel(int index)
    {
        var menu = ingameMenuInfoList[index];
        // An entry that already has its panel or its object is left alone, so a second reloadStart
        // does not make it twice.
        if (menu.mainIngameMenuPanel || !menu.menuPanelPrefab || menu.menuPanelGameObject) return;
        var made = SceneObject.Instantiate(menu.menuPanelPrefab, Vector3.Zero, Quaternion.Identity);
        made.SetActive(true);

        // Looked for on the root of the new object only, while the canvas group below may sit
        // deeper and be inactive.
        var panel = made.GetComponent<ingameMenuPanel>();
        if (panel)
        {
            menu.mainIngameMenuPanel = panel;
            menu.mainIngameMenuPanelAssigned = true;
            panel.setPauseManager(this);
            setIngameMenuPanelOnPlayerMenuInfoList(panel);
        }

        menu.menuCanvasGroup = made.GetComponentInChildren<CanvasGroup>(includeInactive: true);
        if (!menu.menuCanvasGroup) return;
        menu.menuPanelGameObject = menu.menuCanvasGroup.SceneObject;
        // Hides the object with the group; the root stays active unless the group sits on the root
        // itself.
        menu.menuPanelGameObject.SetActive(false);
    }
}
