namespace Zelmar;

/// <summary>Base of what opens or closes a menu as part of a custom action.</summary>
public class customActionOpenMenuSystem : Component
{
    public bool customActionEnabled = true;

    public virtual void openOrCloseMenu(bool state, SceneObject currentPlayer) { }
}
