using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>In free mode one fight follows another, each at a place of its own, and never where the hero is busy.</summary>
public sealed partial class CustomGameManager
{
    const float SecondsBetweenFights = 5, SecondsToArrive = 15;
    /// <summary>Metres: more than a block away.</summary>
    const float FarOff = 110;

    Routine nextFight;

    /// <summary>
    /// Whoever has just come, or has got up after a defeat, is left alone for a while: the fight that beat him is over.
    /// </summary>
    public void LeaveInPeace()
    {
        if (InFreeMode) EndFight(SecondsToArrive);
    }

    void EndFight(float secondsToNext)
    {
        gameOver = true;
        if (spawnedMission) SceneObject.Destroy(spawnedMission);
        StopRoutine(nextFight);
        nextFight = StartRoutine(BeginFight(secondsToNext));
    }

    IEnumerator BeginFight(float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (levelFailed || !missionsHere) yield break;
        gameOver = false;
        currentMissionPrefab = DrawFight();
        PlaceMission();
    }

    /// <summary>The last level is kept for those who have earned it, unless there is no other.</summary>
    SceneObject DrawFight()
    {
        var drawn = Enumerable.Range(1, Math.Max(1, LastLevel)).OrderBy(static _ => Chance.Value)
            .Select(static number => Resources.Find<SceneObject>(MissionName(number))).ToList();
        var elsewhere = drawn.Find(mission => mission != currentMissionPrefab && IsFarOff(mission));
        return elsewhere ? elsewhere : drawn[0];
    }

    bool IsFarOff(SceneObject mission)
    {
        if (!player || !SpawnerOf(mission)) return true;
        var place = SpawnerOf(mission).spawnPoints[0].Position;
        return Vector3.Distance(place, player.Transform.Position) > FarOff;
    }
}
