namespace Zelmar;

/// <summary>The menus of a title scene. One is open at a time; Escape leads back to the first.</summary>
public class homeMenu : Component
{
    public bool useInitialUIElementSelected;
    public SceneObject initialUIElementSelected;
    public string mainMenuName = "Main Menu";

    public bool useLoadScreen;
    public int loadScreenScene = 1;
    public bool useLastSceneIndexAsLoadScreen = true;
    public string sceneToLoadAsyncPrefsName = "SceneToLoadAsync";
    public bool checkLoadingScreenSceneConfigured = true;
    public string loadingScreenSceneName = "Loading Screen Scene";

    public bool subMenuActive;
    public List<menuPause.submenuInfo> submenuInfoList = new();

    /// <summary>The game before may have ended in the middle of a pause.</summary>
    protected override void OnStart()
    {
        if (useInitialUIElementSelected)
            ZLM_Utils.setSelectedGameObjectOnUI(ignoreCheckGamepad: false, isUsingGamepad: true, initialUIElementSelected,
                showDebugPrint: false);
        Engine.Audio.Paused = false;
        Time.Scale = 1;
    }

    protected override void OnFrame()
    {
        if (Devices.WentDown(Key.Escape)) openPauseMenuByName(mainMenuName);
    }

    public void openPauseMenuByName(string menuName) => openOrClosePauseMenuByName(menuName, true);
    public void closePauseMenuByName(string menuName) => openOrClosePauseMenuByName(menuName, false);

    public void openOrClosePauseMenuByName(string menuName, bool state)
    {
        if (submenuInfoList.Find(menu => menu.Name == menuName) is not { } named) return;
        if (state)
        {
            foreach (var menu in submenuInfoList)
                if (menu != named && close(menu) && menu.isSubMenu) exitSubMenu();
        }
        (state ? named.eventOnOpen : named.eventOnClose).Invoke();
        hudParts.show(named.menuGameObject, state);
        named.menuOpened = state;
        if (named.isSubMenu) subMenuActive = state;
    }

    public void disableMenuList()
    {
        foreach (var menu in submenuInfoList) close(menu);
    }

    /// <summary>True when it was open.</summary>
    static bool close(menuPause.submenuInfo menu)
    {
        hudParts.show(menu.menuGameObject, false);
        if (!menu.menuOpened) return false;
        menu.menuOpened = false;
        if (menu.useEventOnClose && menu.eventOnClose.BoundCount > 0) menu.eventOnClose.Invoke();
        return true;
    }

    public void enterSubMenu() => subMenuActive = true;
    public void exitSubMenu() => subMenuActive = false;

    public void loadScene(int sceneNumber) => ZLM_Utils.loadScene(sceneNumber, useLoadScreen, loadScreenScene, sceneToLoadAsyncPrefsName,
        useLastSceneIndexAsLoadScreen, checkLoadingScreenSceneConfigured, loadingScreenSceneName);

    public void confirmExit() => Host.Quit();
}
