namespace Zelmar;

/// <summary>A canvas that the pause menu knows.</summary>
public class canvasInfo
{
    public string Name = "";
    public Canvas mainCanvas;
}
