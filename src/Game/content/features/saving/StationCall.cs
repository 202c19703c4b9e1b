namespace Game.Content;

/// <summary>The hero at a phone box: time stands still while he is on the line.</summary>
sealed class StationCall : Component
{
    const string MenuName = "Save Station";

    public menuPause Menus;

    saveGameSystem station;

    public static void AddTo(Character player)
    {
        var call = player.Hub.mainPauseManager.SceneObject.AddComponent<StationCall>();
        call.Menus = player.Hub.mainPauseManager;
        GameMenu.Register(player, MenuName, call, static call => call.Close(), timeScale: 0);
    }

    static StationCall Of(saveGameSystem station)
    {
        var user = station.electronicDeviceManager.getCurrentPlayer();
        var hub = user ? user.GetComponent<playerComponentsManager>() : null;
        return hub ? hub.mainPauseManager.GetComponent<StationCall>() : null;
    }

    public static void Begin(saveGameSystem station)
    {
        var call = Of(station);
        if (!call || call.station) return;
        call.station = station;
        call.Show(true);
    }

    public static void End(saveGameSystem station)
    {
        var call = Of(station);
        if (call) call.Close();
    }

    void Close()
    {
        if (!station) return;
        Show(false);
        station.electronicDeviceManager.setUsingDeviceState(false);
        station = null;
    }

    void Show(bool state)
    {
        station.activateSaveStation();
        Menus.openOrClosePlayerMenu(state, station.saveMenu.Transform, useBlurUIPanel: true);
        Menus.setIngameMenuOpenedState(MenuName, state, activateEvents: false);
        Menus.enableOrDisablePlayerMenu(state, pausePlayerMovement: true, ignoreActionActiveCheck: false);
    }
}
