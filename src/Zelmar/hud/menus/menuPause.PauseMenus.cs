namespace Zelmar;

public partial class menuPause
{
    /// <summary>A screen of the pause, or the one after death.</summary>
    public class submenuInfo
    {
        public string Name;
        public SceneObject menuGameObject;
        /// <summary>The pause key leads from here to the pause menu, not into the game.</summary>
        public bool isSubMenu;
        public bool setSelectedUIGameObjectOnOpenMenu;
        public SceneObject UIGameObjectToSelectOnOpenMenu;
        public bool menuOpened;
        public bool useEventOnOpen;
        public EventList eventOnOpen = new();
        /// <summary>The close event fires also when another menu takes this one's place.</summary>
        public bool useEventOnClose;
        public EventList eventOnClose = new();
    }

    public bool subMenuActive;
    public bool openOrClosePauseMenuExternallyPaused;
    public bool previousMenuUsingUINavigationActive;

    Routine mainSetSelectedGameObjectOnUICoroutine;

    public void enterSubMenu() => subMenuActive = true;
    public void exitSubMenu() => subMenuActive = false;
    public void setOpenOrClosePauseMenuExternallyPausedState(bool state) => openOrClosePauseMenuExternallyPaused = state;

    public void openPauseMenuByName(string menuName)
    {
        if (!openOrClosePauseMenuExternallyPaused) openOrClosePauseMenuByName(menuName, true);
    }

    public void closePauseMenuByName(string menuName)
    {
        if (!openOrClosePauseMenuExternallyPaused) openOrClosePauseMenuByName(menuName, false);
    }

    /// <summary>Opening one closes all others.</summary>
    public void openOrClosePauseMenuByName(string menuName, bool state)
    {
        var menu = submeneInfoList.Find(menu => menu.Name == menuName);
        if (menu == null || !state && !menu.menuOpened) return;

        if (state)
        {
            foreach (var other in submeneInfoList)
                if (other != menu) putAway(other);
        }
        (state ? menu.eventOnOpen : menu.eventOnClose).Invoke();
        hudParts.show(menu.menuGameObject, state);
        menu.menuOpened = state;
        previousMenuUsingUINavigationActive = false;
        if (state && isUsingGamepad() && !ignoreSelectUIOnGamepadOnUINavigation) handToGamepad(menu);
        if (menu.isSubMenu) subMenuActive = state;
    }

    public void disableMenuList()
    {
        foreach (var menu in submeneInfoList) putAway(menu);
    }

    /// <summary>A pause can end on any of its pages.</summary>
    void closeSubMenus()
    {
        foreach (var menu in submeneInfoList)
            if (menu.isSubMenu) putAway(menu);
        subMenuActive = false;
    }

    void putAway(submenuInfo menu)
    {
        hudParts.show(menu.menuGameObject, false);
        if (!menu.menuOpened) return;
        menu.menuOpened = false;
        if (menu.useEventOnClose && menu.eventOnClose.BoundCount > 0) menu.eventOnClose.Invoke();
        if (menu.isSubMenu) subMenuActive = false;
    }

    /// <summary>A gamepad walks from button to button where the menu names a first one, and moves a cursor elsewhere.</summary>
    void handToGamepad(submenuInfo menu)
    {
        previousMenuUsingUINavigationActive = menu.setSelectedUIGameObjectOnOpenMenu && menu.UIGameObjectToSelectOnOpenMenu;
        if (previousMenuUsingUINavigationActive) setSelectedUIGameObject(menu.UIGameObjectToSelectOnOpenMenu);
        showCursor(cursorShown);
    }

    /// <summary>Gives the gamepad's focus to an element, two frames on: by then the press that opened the menu is over.</summary>
    public void setSelectedUIGameObject(SceneObject newGameObject)
    {
        StopRoutine(mainSetSelectedGameObjectOnUICoroutine);
        mainSetSelectedGameObjectOnUICoroutine = StartRoutine(select(newGameObject, isUsingGamepad()));
    }

    IEnumerator select(SceneObject element, bool usingGamepad)
    {
        yield return Wait.EndOfFrame;
        UISystem.Selected = null;
        yield return Wait.EndOfFrame;
        ZLM_Utils.setSelectedGameObjectOnUI(ignoreCheckGamepad: false, usingGamepad, element, showDebugPrint);
    }
}
