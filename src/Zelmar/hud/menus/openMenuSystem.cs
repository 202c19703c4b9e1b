namespace Zelmar;

/// <summary>
/// Something in the world that opens a menu for a player: a terminal, a workbench. While it holds the screen, the player's
/// other menus are locked.
/// </summary>
public class openMenuSystem : Component
{
    public bool openMenuEnabled;
    public string menuToOpenName;
    /// <summary>The name is one of the pause menu's screens, shown while the game goes on; otherwise a player menu.</summary>
    public bool openPauseMenu;
    public float openMenuDelay;
    public float closeMenuDelay;
    /// <summary>The pause key does nothing while the menu is open. Off: it closes the menu.</summary>
    public bool pauseEscapeMenuKey = true;
    public bool useCustomActionOpenMenuSystem;
    public customActionOpenMenuSystem mainCustomActionOpenMenuSystem;
    public bool ignoreBlurMenu;

    public bool menuOpened;
    public menuPause mainMenuPause;
    public SceneObject currentPlayer;

    Routine menuCoroutine;
    /// <summary>Follows <see cref="menuOpened"/> after the delay.</summary>
    bool pauseScreenShown;

    public void setCurrentPlayer(SceneObject newPlayer)
    {
        if (currentPlayer == newPlayer) return;
        currentPlayer = newPlayer;
        getPauseManager();
    }

    public void getPauseManager()
    {
        var hub = currentPlayer ? currentPlayer.GetComponent<playerComponentsManager>() : null;
        if (hub) mainMenuPause = hub.getPauseManager();
    }

    public void openMenu() => openOrCloseMenu(true);
    public void closeMenu() => openOrCloseMenu(false);
    public void toggleOpenOrCloseMenu() => openOrCloseMenu(!menuOpened);

    public void closeMenuIfOpened()
    {
        if (menuOpened) closeMenu();
    }

    /// <summary>Takes the place of a request that is still waiting.</summary>
    public void openOrCloseMenu(bool state)
    {
        if (!openMenuEnabled) return;
        if (!mainMenuPause) getPauseManager();
        if (!mainMenuPause)
        {
            Log.Warning("WARNING: no player assigned in open menu system, make sure to assign it or send it through events to the " +
                " function set current player");
            return;
        }
        if (!state && !menuOpened) return; // another trigger may have locked the menus, and must unlock them itself
        stopOpenOrCloseMenuCoroutine();
        menuCoroutine = StartRoutine(openOrClose(state));
    }

    public void stopOpenOrCloseMenuCoroutine() => StopRoutine(menuCoroutine);

    IEnumerator openOrClose(bool state)
    {
        menuOpened = state;
        if (state && !useCustomActionOpenMenuSystem) lockOtherMenus(true);
        yield return Wait.Seconds(state ? openMenuDelay : closeMenuDelay);

        if (useCustomActionOpenMenuSystem)
        {
            if (mainCustomActionOpenMenuSystem) mainCustomActionOpenMenuSystem.openOrCloseMenu(state, currentPlayer);
            yield break;
        }
        if (!state) mainMenuPause.setOpenOrClosePlayerOpenMenuByNamePausedState(false);
        if (openPauseMenu) showPauseScreen(state);
        else if (!state) mainMenuPause.closePlayerMenuByName(menuToOpenName);
        else if (!mainMenuPause.isPlayerMenuOpened(menuToOpenName)) mainMenuPause.openPlayerOpenMenuByName(menuToOpenName);

        if (state) mainMenuPause.setOpenOrClosePlayerOpenMenuByNamePausedState(true);
        else lockOtherMenus(false);
    }

    void showPauseScreen(bool state)
    {
        if (pauseScreenShown == state) return;
        pauseScreenShown = state;
        mainMenuPause.openOrClosePauseMenuByName(menuToOpenName, state);
        mainMenuPause.setOpenOrClosePauseMenuExternallyPausedState(state);
        mainMenuPause.setPauseScreenWithoutPausingGameState(state);
    }

    void lockOtherMenus(bool state)
    {
        if (pauseEscapeMenuKey) mainMenuPause.setPauseGameInputPausedState(state);
        else mainMenuPause.setCurrentOpenMenuSystem(state ? this : null);
        mainMenuPause.setChangeBetweenIngameMenuPausedState(state);
        if (ignoreBlurMenu) mainMenuPause.setIgnoreBlurPanelActiveState(state);
    }
}
