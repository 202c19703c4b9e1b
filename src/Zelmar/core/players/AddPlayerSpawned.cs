namespace Zelmar.Player;

/// <summary>On a character created while the game runs: makes it one of the players.</summary>
public class AddPlayerSpawned : Component
{
    public playerCharactersManager _playerCharactersManager;

    protected override void OnStart()
    {
        _playerCharactersManager = SceneObject.FindComponent<playerCharactersManager>();
        AddNewPlayerSpawned(SceneObject);
    }

    public void AddNewPlayerSpawned(SceneObject gameObj)
    {
        if (_playerCharactersManager) _playerCharactersManager.addNewPlayerSpawned(gameObj ? gameObj : SceneObject);
    }
}
