namespace Zelmar;

/// <summary>A character's main way to act: with weapons, with powers, with its fists. What belongs to it hangs on the two events.</summary>
public class playerMode
{
    public string nameMode = "";
    public bool modeEnabled = true;
    public bool isCurrentState;
    public EventList activatePlayerModeEvent = new();
    public EventList deactivatePlayerModeEvent = new();
}
