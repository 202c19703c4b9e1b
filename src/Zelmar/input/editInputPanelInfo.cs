namespace Zelmar;

/// <summary>The template of a page in the menu in which keys are changed.</summary>
public class editInputPanelInfo : Component
{
    public SceneObject editInputPanelGameObject;
    /// <summary>The template of a row.</summary>
    public SceneObject editButtonInputGameObject;
    public Transform buttonsParent;
    /// <summary>Stays below the rows.</summary>
    public SceneObject bottomGameObject;
}
