namespace Zelmar;

/// <summary>The touch panels that are on the screen together; all others are hidden.</summary>
public class touchPanelsSchemesInfo
{
    public string Name;
    public bool currentTouchPanelScheme;
    public List<SceneObject> enabledPanels = new();
    /// <summary>A scheme of normal play; the one last enabled is what special schemes go back to.</summary>
    public bool isMainGameTouchPanel;
    public bool mainGameTouchPanelActive;
}
