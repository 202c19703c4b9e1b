using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>A mission: when the player enters its trigger, an enemy appears at each of its points, perhaps after a cut-scene.</summary>
public sealed class MissionSpawnner : Component
{
    /// <summary>Metres: in free mode its enemies let the hero go who is farther away from them and from their place.</summary>
    public const float Escape = 100;

    /// <summary>Their number is the number of kills that wins.</summary>
    public Transform[] spawnPoints = [];
    /// <summary>Templates; each point draws one.</summary>
    public SceneObject[] enemies = [];
    public bool spawned;

    public bool vehicleMission;
    public Timeline missionCutScene;
    public SceneObject cutSceneObject;
    /// <summary>The marker that leads here.</summary>
    public SceneObject hudNavPoint;
    /// <summary>Seconds.</summary>
    public float missionTimer;
    public Transform playerStartPos;
    public float extraTimer;

    bool entered;

    protected override void OnTriggerEnter(Collider other)
    {
        var onFoot = other.SceneObject.Tag == Tags.Player;
        if (entered || !onFoot && !IsAtTheWheel(other.SceneObject)) return;
        entered = true;
        Hide(hudNavPoint);
        var game = CustomGameManager.instance;
        // the cut-scene shows the hero on foot, so whoever comes at the wheel goes without it
        if (onFoot && vehicleMission && missionCutScene && game && !game.gameOver) StartRoutine(PlayCutScene(game));
        else SpawnEnemies();
    }

    /// <summary>Whoever has got away finds the way back, since no other fight begins before this one is over.</summary>
    protected override void OnFrame()
    {
        if (!spawned || !hudNavPoint || ModeSelection.modeNumber != ModeSelection.FreeMode) return;
        var hero = CustomGameManager.instance.player.Transform.Position;
        hudNavPoint.SetActive(Vector3.Distance(hero, hudNavPoint.Transform.Position) > Escape);
    }

    /// <summary>Whether the visitor is a vehicle with the hero at the wheel.</summary>
    static bool IsAtTheWheel(SceneObject visitor)
    {
        var vehicle = applyDamage.getVehicleHUDManager(visitor);
        return vehicle && vehicle.isBeingDriven && vehicle.getCurrentDriver() is var driver && driver && driver.Tag == Tags.Player;
    }

    IEnumerator PlayCutScene(CustomGameManager game)
    {
        var countdown = CountdownTimer.instance;
        if (countdown) countdown.PauseTimer();
        Hide(game.player);
        game.TurnOffCanvasParent();
        Show(cutSceneObject);
        try
        {
            yield return Wait.Seconds(missionCutScene.Duration);
        }
        finally
        {
            Hide(cutSceneObject);
            Show(game.player);
            game.TurnOnCanvasParent();
            if (countdown) countdown.ResumeTimer();
        }
        SpawnEnemies();
    }

    public void SpawnEnemies()
    {
        if (spawned || enemies.Length == 0) return;
        spawned = true;
        SceneObject.Destroy(GetComponent<Collider>());
        foreach (var point in spawnPoints) SceneObject.Instantiate(Chance.Pick(enemies), point.Position, point.Rotation, Transform.Parent);
    }
}
