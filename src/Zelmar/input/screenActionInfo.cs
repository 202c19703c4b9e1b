namespace Zelmar;

/// <summary>A panel that shows which keys do what in a situation, in one variant for keys and one for a gamepad.</summary>
public class screenActionInfo
{
    public string screenActionName;
    public SceneObject screenActionsGameObject;
    /// <summary>The panel of normal play, which comes back when a special one closes.</summary>
    public bool isMainGameScreenActionPanel;
    public bool mainGameScreenActionPanelActive;

    public SceneObject mainScreenActionGameObject;
    public SceneObject screenActionsGamepadGameObject;

    public bool hasSecondaryActionPanel;
    public SceneObject secondaryActionPanelGameObject;
    public SceneObject secondaryActionPanelGamepadGameObject;
}
