namespace Zelmar;

/// <summary>A named group of buttons on the screen.</summary>
public class touchPanelsInfo
{
    public string Name;
    public SceneObject touchPanel;
}
