namespace Game.Content;

/// <summary>Menus inside the game. The pause menu must know each by the name it reports with, or it cannot close it.</summary>
public static class GameMenu
{
    /// <summary>For a menu that its owner opens and closes.</summary>
    /// <param name="close">Escape, a pause or death ask for it, and only while it is open.</param>
    /// <param name="timeScale">Of the game while it is open.</param>
    public static menuPause.ingameMenuInfo Register<T>(Character player, string name, T owner, Action<T> close, float timeScale = 1)
        where T : Component
    {
        var entry = Enter(player, name, timeScale);
        entry.closeMenuEvent.Bind(owner, close);
        return entry;
    }

    /// <summary>
    /// A menu that is an <see cref="ingameMenuPanel"/>, with an empty <see cref="Screen"/> as its object. The pause menu's
    /// <see cref="menuPause.openPlayerOpenMenuByName"/> toggles it.
    /// </summary>
    public static T AddPanel<T>(Character player, Hud hud, string name, float timeScale = 0) where T : ingameMenuPanel, new()
    {
        var screen = Screen(hud, name);
        var panel = screen.Parent.SceneObject.AddComponent<T>();
        panel.menuPanelName = name;
        panel.menuPanelObject = screen.SceneObject;
        panel.useBlurUIPanel = true;
        var menus = panel.pauseManager = player.Hub.mainPauseManager;
        var entry = Enter(player, name, timeScale);
        entry.mainIngameMenuPanel = panel;
        entry.mainIngameMenuPanelAssigned = true;
        menus.playerMenuInfoList.Add(new() { Name = name });
        menus.setIngameMenuPanelOnPlayerMenuInfoList(panel);
        return panel;
    }

    static menuPause.ingameMenuInfo Enter(Character player, string name, float timeScale)
    {
        var entries = player.Hub.mainPauseManager.ingameMenuInfoList;
        if (entries.Exists(entry => entry.Name == name)) throw new WiringException($"the menu \"{name}\" is there twice");
        entries.Add(new() { Name = name, setCustomTimeScale = timeScale != 1, customTimeScale = timeScale });
        return entries[^1];
    }

    /// <summary>The whole screen, hidden, on a canvas of its own: hand it over as the parent of the blur.</summary>
    public static RectTransform Screen(Hud hud, string name)
    {
        var screen = Interface.Rectangle(name, hud.Screen(name + " Canvas", SortOrders.GameMenus).Transform).Stretch();
        screen.SceneObject.AddComponent<HoldsFocus>();
        screen.SceneObject.SetActive(false);
        return screen;
    }

    /// <summary>A window in the middle with a title. What is returned is the room below that.</summary>
    public static RectTransform Window(Transform screen, string title, Vector2 size)
    {
        const float head = 96;
        var window = Interface.Panel("Window", screen, size).RectTransform;
        var heading = Interface.Text(title, window, default, Theme.Heading);
        heading.RectTransform.Pin(new(0, 1), new(Theme.Margin * 1.5f, 0), new(size.X - Theme.Margin * 3, head - Theme.Gap));
        heading.Bold = true;
        Interface.Rectangle("Rule", window).Pin(new(0, 1), new(Theme.Margin * 1.5f, 18 - head), new(72, 4)).Plate(Theme.Accent, 2);
        return Interface.Rectangle("Content", window).Stretch(Theme.Margin * 1.5f, Theme.Margin * 1.5f, Theme.Margin * 1.5f,
            head + Theme.Gap);
    }
}
