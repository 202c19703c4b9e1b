namespace Zelmar;

/// <summary>One player's character and the parts of it that are asked for most.</summary>
public class playerInfo
{
    /// <summary>"Player " and its place in the list, from 1.</summary>
    public string Name;

    /// <summary>The root of the whole character.</summary>
    public SceneObject playerParentGameObject;
    /// <summary>The object with the controller and the hub.</summary>
    public SceneObject playerControllerGameObject;
    public SceneObject playerCameraGameObject;

    public playerController playerControllerManager;
    public playerCamera playerCameraManager;
    public playerInputManager playerInput;
    public menuPause pauseManager;
    public playerComponentsManager mainPlayerComponentsManager;
    public friendListManager mainFriendListManager;
    public switchCompanionSystem mainSwitchCompanionSystem;
    public saveGameSystem mainSaveGameSystem;

    /// <summary>Runs as a companion while another character is controlled.</summary>
    public bool useByAI;
    public EventList eventToSetCharacterAsAI = new();
    public EventList eventToSetCharacterAsPlayer = new();

    /// <summary>Follows whoever is controlled next.</summary>
    public bool followMainPlayerOnSwitchCompanion = true;
}
