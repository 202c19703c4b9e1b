namespace Zelmar;

/// <summary>The parts of a marker on the screen.</summary>
public class objectiveIconInfo : Component
{
    public SceneObject onScreenIcon;
    /// <summary>The arrow at the edge; it points up.</summary>
    public SceneObject offScreenIcon;
    /// <summary>The distance.</summary>
    public Text iconText;
    /// <summary>It stands back while another mission has the screen.</summary>
    public bool isMissionGoal;
}
