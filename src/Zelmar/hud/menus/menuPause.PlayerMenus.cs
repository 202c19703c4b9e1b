/*
 * Opens, closes and leafs through the menus in playerMenuInfoList. Opening one ends in
 * activatePlayerMenuInfoEvent, and so does closing one; since that only toggles, callers first
 * find out what is open or close it. currentPlayerMenuInfoIndex is the shared position: it is set
 * before an entry is opened and tells closeCurrentPlayerMenu which one to toggle off. A window
 * that is no player menu is closed through closeIngameMenus instead.
 */
namespace Zelmar;

public partial class menuPause
{
    /// <summary>A menu that the player opens during play. Its event and its panel both toggle it.</summary>
    public class playerMenuInfo
    {
        public string Name;
        /// <summary>
        /// Opening by name, the search for the default and leafing pass over an entry while this is
        /// false; a menu already open stays open.
        /// </summary>
        public bool menuCanBeUsed = true;
        public ingameMenuPanel mainIngameMenuPanel;
        public bool mainIngameMenuPanelAssigned;
        public EventList currentMenuEvent = new();
    }

    public int currentPlayerMenuInfoIndex;
    public bool playerMenuActive;
    public bool usingSubMenu;
    /// <summary>The finger that opens the menu lies on one of them.</summary>
    public bool ignoreDisableTouchZoneList;

    // ---- locks of a trigger that holds the screen

    public bool changeBetweenIngameMenuPaused;
    public bool openOrClosePlayerOpenMenuByNamePaused;
    public bool openMenuSystemAssigned;
    public openMenuSystem currentOpenMenuSystem;

    public void setChangeBetweenIngameMenuPausedState(bool state) => changeBetweenIngameMenuPaused = state;
    public void setOpenOrClosePlayerOpenMenuByNamePausedState(bool state) => openOrClosePlayerOpenMenuByNamePaused = state;
    public bool isOpenOrClosePlayerOpenMenuByNamePaused() => openOrClosePlayerOpenMenuByNamePaused;

    /// <summary>
    /// Null releases the lock. Both fields change together, since takesPauseInput closes a menu
    /// only when the flag and the reference are set.
    /// </summary>
    public void setCurrentOpenMenuSystem(openMenuSystem newOpenMenuSystem)
    {
        currentOpenMenuSystem = newOpenMenuSystem;
        openMenuSystemAssigned = newOpenMenuSystem;
    }

    // ---- opening and closing

    public void inputOpenOrClosePlayerMenu()
    {
        if (!changeBetweenIngameMenuPaused && defaultPlayerMenuInputEnabled) openOrClosePlayerMenu();
    }

    /// <summary>Closes the open menu, or else opens the default one; without such a one, the one used last.</summary>
    public void openOrClosePlayerMenu()
    {
        if (playerMenuActive)
        {
            closeCurrentPlayerMenu();
            return;
        }
        if (playerMenuInfoList.Count == 0 || playerControllerManager && playerControllerManager.isUsingDevice()) return;
        // Without the default name the first usable entry wins: with usable flags false, true,
        // true the index becomes 1. A result of -1 leaves the old index standing.
        var index = playerMenuInfoList.FindIndex(menu =>
            menu.menuCanBeUsed && (!useDefaultPlayerMenuNameToOpen || menu.Name == defaultPlayerMenuNameToOpen));
        if (index >= 0) currentPlayerMenuInfoIndex = index;
        activatePlayerMenuInfoEvent(currentPlayerMenuInfoIndex);
    }

    /// <summary>In place of the one that is open; asking for that one closes it.</summary>
    public void openPlayerOpenMenuByName(string menuName)
    {
        if (openOrClosePlayerOpenMenuByNamePaused) return;
        if (showDebugPrint) Log.Write("selecting menu " + menuName);
        // Closing comes first and also serves as the toggle: when the closed menu is the one asked
        // for, going on would open it again.
        if (playerMenuActive && closeCurrentPlayerMenu()?.Name == menuName) return;
        for (var i = 0; i < playerMenuInfoList.Count; i++)
        {
            if (playerMenuInfoList[i].Name != menuName || !playerMenuInfoList[i].menuCanBeUsed) continue;
            currentPlayerMenuInfoIndex = i;
            activatePlayerMenuInfoEvent(i);
        }
    }

    public void closePlayerMenuByName(string menuName)
    {
        if (openOrClosePlayerOpenMenuByNamePaused) return;
        var index = playerMenuInfoList.FindIndex(menu => menu.Name == menuName && menu.menuCanBeUsed);
        // The event toggles, so without this check closing a closed menu would open it.
        if (index >= 0 && isPlayerMenuOpened(index)) activatePlayerMenuInfoEvent(index);
    }

    /// <summary>The menu that was closed; none when the screen belonged to a window that is no player menu.</summary>
    playerMenuInfo closeCurrentPlayerMenu()
    {
        var index = currentPlayerMenuInfoIndex;
        // The cast turns a negative index into a huge number, -1 into 4294967295, so one
        // comparison covers both ends and an empty list.
        if ((uint)index >= (uint)playerMenuInfoList.Count || !isPlayerMenuOpened(index))
        {
            closeIngameMenus();
            return null;
        }
        activatePlayerMenuInfoEvent(index);
        return playerMenuInfoList[index];
    }

    public bool isPlayerMenuOpened(string menuName) =>
        playerMenuInfoList.FindIndex(menu => menu.Name == menuName) is >= 0 and var index && isPlayerMenuOpened(index);

    bool isPlayerMenuOpened(int index)
    {
        var menu = playerMenuInfoList[index];
        // The panel's own state counts first; without a panel the ingame menu of the same name
        // decides, and only when that is missing too do playerMenuActive and the index stand in.
        if (menu.mainIngameMenuPanel) return menu.mainIngameMenuPanel.menuPanelOpened;
        return findIngameMenu(menu.Name)?.menuOpened ?? playerMenuActive && index == currentPlayerMenuInfoIndex;
    }

    public void activatePlayerMenuInfoEvent(int index)
    {
        var menu = playerMenuInfoList[index];
        menu.currentMenuEvent.Invoke();
        if (menu.mainIngameMenuPanel) menu.mainIngameMenuPanel.openOrCloseMenuFromTouch();
    }

    // ---- leafing through them

    public void inputOpenPreviousPlayerOpenMenu()
    {
        if (changeBetweenMenusInputEnabled) openPreviousPlayerOpenMenu();
    }

    public void inputOpenNextPlayerOpenMenu()
    {
        if (changeBetweenMenusInputEnabled) openNextPlayerOpenMenu();
    }

    public void openPreviousPlayerOpenMenu() => turnPlayerMenu(-1);
    public void openNextPlayerOpenMenu() => turnPlayerMenu(1);

    void turnPlayerMenu(int step)
    {
        var count = playerMenuInfoList.Count;
        if (changeBetweenIngameMenuPaused || !playerMenuActive || isDriving || count == 0) return;
        if (ingameMenuInfoList.Exists(static menu => menu.menuOpened && !menu.canUsePreviousNextMenuButtons)) return;
        // Must run before the index moves, because it closes the entry the index points to.
        closeCurrentPlayerMenu();
        for (var i = 0; i < count; i++)
        {
            // Adding count keeps the remainder from going negative: with 4 menus, step -1 from 0
            // gives 3. After count steps the index is back at its start, so a lone usable menu
            // closes and opens again.
            currentPlayerMenuInfoIndex = (currentPlayerMenuInfoIndex + step + count) % count;
            if (!playerMenuInfoList[currentPlayerMenuInfoIndex].menuCanBeUsed) continue;
            activatePlayerMenuInfoEvent(currentPlayerMenuInfoIndex);
            return;
        }
    }

    // ---- the list

    public void setMenuCanBeUsedState(string menuNameToSearch, bool state)
    {
        if (playerMenuInfoList.Find(menu => menu.Name == menuNameToSearch) is { } found) found.menuCanBeUsed = state;
    }

    public void setEnabledMenuCanBeUsedState(string menuNameToSearch) => setMenuCanBeUsedState(menuNameToSearch, true);
    public void setDisabledMenuCanBeUsedState(string menuNameToSearch) => setMenuCanBeUsedState(menuNameToSearch, false);

    public void setIngameMenuPanelOnPlayerMenuInfoList(ingameMenuPanel panel)
    {
        // An unknown name changes nothing. Once linked, the panel answers for whether the menu is
        // open and is toggled after the event.
        if (playerMenuInfoList.Find(menu => menu.Name == panel.menuPanelName) is not { } found) return;
        found.mainIngameMenuPanel = panel;
        found.mainIngameMenuPanelAssigned = true;
    }
}
