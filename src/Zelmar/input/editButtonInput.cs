namespace Zelmar;

/// <summary>A row of the menu in which keys are changed.</summary>
public class editButtonInput : Component
{
    public Text actionNameText;
    public Text actionKeyText;
    public string keyboardActionKey;
    public string gamepadActionKey;
    /// <summary>The action's place in the table.</summary>
    public int multiAxesIndex;
    public int axesIndex;
    public SceneObject editButtonGameObject;
    public bool editButtonInputActive;
}
