namespace Game.Shell;

/// <summary>Puts the game's common objects into a scene, if the game has any.</summary>
public sealed class GameLoader_Script : Component
{
    public const string ResourceName = "GameDataPrefab";

    SceneObject gameDataPrefab;

    protected override void OnCreate() => gameDataPrefab = Resources.Find<SceneObject>(ResourceName);

    protected override void OnStart()
    {
        if (gameDataPrefab) SceneObject.Instantiate(gameDataPrefab);
    }
}
