namespace Game.Content;

/// <summary>What exists once in a scene that is played in: the game, its players, its controls, and the features' managers.</summary>
public sealed class SceneManagers
{
    public readonly gameManager Game;
    public readonly playerCharactersManager Players;

    readonly SceneObject root = new("Managers");
    readonly mainManagerAdministrator administrator;

    /// <summary>Call it before the characters are made: they look for their managers as they wake up.</summary>
    public SceneManagers()
    {
        GameLayers.Register();
        administrator = root.AddComponent<mainManagerAdministrator>();
        Players = root.AddComponent<playerCharactersManager>();
        Players.searchPlayersAtStart = true;
        Game = new SceneObject("Game").AddComponent<gameManager>();
        Game.charactersManager = Players;
        Game.layer = Masks.Ground | Masks.WaterSkin; // a craft is put back on to the sea, not below it
        Game.useTouchControls = Preferences.PlaysByTouch;
        foreach (var feature in Features.All) feature.AddManagers(this);
    }

    /// <summary>The template of a manager that the framework asks for by this name, to be filled by the caller.</summary>
    /// <param name="atStart">Off: it is made when somebody first asks for it.</param>
    public T Add<T>(string name, bool atStart = true) where T : Component, new()
    {
        var template = SceneObject.Template(name);
        administrator.mainManagerInfoList.Add(new() { Name = name, mainManagerPrefab = template, spawnManagerOnAwakeEnabled = atStart });
        return template.AddComponent<T>();
    }

    /// <summary>Puts the one who is played into the scene, and gives him the controls.</summary>
    public playerComponentsManager AddPlayer(SceneObject template, Vector3 feet, float yaw = 0)
    {
        var player = Character.Spawn(template, feet, yaw);
        Game.mainPlayerGameObject = player.SceneObject;
        Game.mainPlayerCameraGameObject = player.mainPlayerCamera.SceneObject;
        Game.currentPlayerCamera = player.mainPlayerCamera;
        player.mainPlayerInputManager.touchPanel.SetActive(Game.useTouchControls);
        Controls.AddTo(root, player.mainPlayerInputManager);
        WakeGameLast();
        return player;
    }

    /// <summary>
    /// The game is loaded as its manager wakes up: by then everything that it loads into must be awake. Call it when the scene is built.
    /// </summary>
    public void WakeGameLast() => Game.Transform.SetAsLastSibling();
}
