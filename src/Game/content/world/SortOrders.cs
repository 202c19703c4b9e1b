namespace Game.Content;

/// <summary>What lies above what on the screen.</summary>
public static class SortOrders
{
    /// <summary>Bars, numbers and icons that follow things in the world.</summary>
    public const int Markers = 0;
    public const int TouchControls = 5;
    /// <summary>A finger meets it first, and most of it lets fingers through to the touch controls.</summary>
    public const int Hud = 8;
    /// <summary>Wheels, inventory and map.</summary>
    public const int GameMenus = 15;
    public const int Pause = 20;
    /// <summary>Objective, victory and defeat.</summary>
    public const int Missions = 30;
    public const int Loading = 40;
    public const int Advertisement = 50;
}
