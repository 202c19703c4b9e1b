using Game.Shell;

namespace Playtest;

// Beginning a game past the menus, and fighting it as plainly as a beginner does.
sealed partial class Session
{
    const float PunchingDistance = 2.4f;

    readonly NavigationPath path = new();

    /// <summary>The mission's enemies who are alive now.</summary>
    public static List<health> Enemies =>
        [.. SceneObject.FindComponents<EnemyHealthMonitor>().Select(watch => watch.enemyHealth).Where(enemy => enemy.healthAmount > 0)];

    /// <summary>As for somebody who has played before, and has just confirmed the objective.</summary>
    void StartMode(string mode, int level)
    {
        ModeSelection.modeNumber = mode switch
        {
            "missions" => ModeSelection.MissionMode,
            "free" => ModeSelection.FreeMode,
            _ => throw new ScriptException(0, $"there is no mode \"{mode}\"; there are missions and free"),
        };
        Settings.SetInt(Stored.ConsentTaken, 1);
        Settings.SetInt(Stored.PlayedForFirst, 1);
        Settings.SetInt(Stored.FirstLanding, 2);
        Settings.SetInt(Stored.CurrentLevel, level - 1);
        if (!AdsInitializer.instance) Load(Game.Content.SceneList.Consent);
        Load(Game.Content.SceneList.Gameplay);
        Wait(0.2f);
        CustomGameManager.instance.OnObjectiveOK();
        Wait(0.2f);
    }

    /// <summary>Until the mission is over or the seconds are: to the mission, to its nearest enemy, and at him.</summary>
    void Fight(Command command)
    {
        var game = CustomGameManager.instance;
        if (!game || !game.Mission) throw command.Wrong("there is no mission to fight");
        var player = game.player.Transform;
        for (var time = 0f; time < command.Seconds(0) && game.Mission && !game.gameOver; time += frameTime)
        {
            var enemy = Enemies.MinBy(enemy => Vector3.Distance(enemy.Transform.Position, player.Position));
            var target = enemy ? enemy.Transform.Position : game.Mission.spawnPoints[0].Position;
            var next = NextCorner(player.Position, target);
            var inReach = enemy && next == target && Vector3.Distance(target, player.Position) < PunchingDistance;
            StepTowards(player, next);
            Devices.Next.Set(Key.LeftShift, Vector3.Distance(target, player.Position) > 8);
            Devices.Next.Set(Key.Mouse0, inReach && time % 0.25f < 0.1f);
            Devices.Next.Set(Key.Space, !inReach && IsStuck(player.Position, time));
            if (inReach) Devices.Next.Release(Key.W);
            Frame();
        }
        Devices.Next.ReleaseAll();
        Frame();
    }

    /// <summary>The target itself once nothing is in the way.</summary>
    Vector3 NextCorner(Vector3 from, Vector3 target)
    {
        if (!NavigationMesh.CalculatePath(from, target, path)) return target;
        for (var i = 1; i < path.Corners.Count - 1; i++)
            if (Vector3.Distance(path.Corners[i], from) > 0.5f) return path.Corners[i];
        return target;
    }

    (Vector3 Place, float Time) lastHeadway;

    /// <summary>True for a moment after each second without headway.</summary>
    bool IsStuck(Vector3 place, float time)
    {
        if (time < lastHeadway.Time || Vector3.Distance(place, lastHeadway.Place) > 0.7f) lastHeadway = (place, time);
        return (time - lastHeadway.Time) % 1.2f > 1;
    }
}
