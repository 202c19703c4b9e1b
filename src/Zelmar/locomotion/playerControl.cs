namespace Zelmar;

/// <summary>A control scheme of a character: walking as usual, driving a sphere, flying.</summary>
public class playerControl
{
    public string Name = "";
    public bool modeEnabled = true;
    public bool isCurrentState;
    public Texture modeTexture;
    /// <summary>Others may not return the character to its regular controls meanwhile.</summary>
    public bool avoidToSetRegularModeWhenActive;
    public EventList activateControlModeEvent = new();
    public EventList deactivateControlModeEvent = new();
}
