namespace Zelmar;

/// <summary>Holds the scene's key panels on the screen and hands them to the player's panel system.</summary>
public class inputPanelUISystem : Component
{
    public playerInputPanelSystem mainPlayerInputPanelSystem;
    public SceneObject inputPanelGameObject;
    public SceneObject screenActionParent;
    public List<screenActionInfo> screenActionInfoList = new();

    public void setInputPanelGameObjectActiveState(bool state)
    {
        if (inputPanelGameObject && inputPanelGameObject.ActiveSelf != state) inputPanelGameObject.SetActive(state);
    }

    public void setMainPlayerInputPanelSystem(playerInputPanelSystem newPlayerInputPanelSystem) =>
        mainPlayerInputPanelSystem = newPlayerInputPanelSystem;

    /// <summary>None: the first one of the scene.</summary>
    public void searchPlayerInputPanelSystem(playerInputPanelSystem newPlayerInputPanelSystem)
    {
        mainPlayerInputPanelSystem = newPlayerInputPanelSystem
            ? newPlayerInputPanelSystem : SceneObject.FindComponent<playerInputPanelSystem>();
        if (mainPlayerInputPanelSystem) mainPlayerInputPanelSystem.setInputPanelUISystem(this);
    }
}
