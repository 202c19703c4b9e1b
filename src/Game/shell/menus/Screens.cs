using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>One screen in the menu's chain: its neighbours, and how it looks each time it comes up.</summary>
public sealed class Screens : Component
{
    public List<ScreenData> screenData = [];
    public SceneObject previousScreen, nextScreen;
    /// <summary>The bar with the coins, which all screens share.</summary>
    public SceneObject header;
    public string screenName = "";
    public Text titleText;

    protected override void OnEnable()
    {
        foreach (var data in screenData) Show(data.myObject, data.defaultStatus == ScreenStatus.enabled);
        Write(titleText, screenName);
        Show(header);
    }
}

public sealed class ScreenData
{
    public SceneObject myObject;
    public ScreenStatus defaultStatus;
}

public enum ScreenStatus { enabled, disabled }
