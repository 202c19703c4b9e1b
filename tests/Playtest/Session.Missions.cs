using Game.Content;
using Game.Shell;

namespace Playtest;

// Beginning a game past the menus, and fighting it as plainly as a beginner does.
sealed partial class Session
{
    const float PunchingDistance = 2.4f, ShootingDistance = 22;

    readonly NavigationPath path = new();

    /// <summary>The mission's enemies who are alive now.</summary>
    public static List<health> Enemies =>
        [.. SceneObject.FindComponents<EnemyHealthMonitor>().Select(watch => watch.enemyHealth).Where(enemy => enemy.healthAmount > 0)];

    void StartMode(string mode, int level) => Shortcut.IntoGame(mode switch
    {
        "missions" => ModeSelection.MissionMode,
        "free" => ModeSelection.FreeMode,
        _ => throw new ScriptException(0, $"there is no mode \"{mode}\"; there are missions and free"),
    }, level, Wait);

    /// <summary>Outside missions: whoever is near enough to be a danger.</summary>
    static List<health> Foes(Transform player) =>
    [
        .. SceneObject.FindComponents<health>()
            .Where(foe => foe.SceneObject.Tag == Tags.Enemy && !foe.dead &&
                Vector3.Distance(foe.Transform.Position, player.Position) < 14 &&
                MathF.Abs(foe.Transform.Position.Y - player.Position.Y) < 5),
    ];

    /// <summary>
    /// Until the mission or the time is over, he is beaten, or nobody is left: to the nearest enemy, and at him with what is in hand.
    /// </summary>
    void Fight(Command command)
    {
        AwaitHero();
        var (game, player, start) = (CustomGameManager.instance, Player(command), Time.Now);
        var clumsiness = command.Words.Length > 1 ? command.Number(1) : 0;
        var isMission = game && game.Mission;
        var hero = player.GetComponent<playerComponentsManager>();
        var lowestHealth = hero.mainHealth.healthAmount;
        for (var time = 0f; time < command.Seconds(0) && !hero.mainHealth.dead && GoesOn(); time += frameTime)
        {
            var armed = hero.mainPlayerWeaponsManager.isUsingWeapons() || hero.mainOtherPowers.powersModeActive;
            var enemy = (isMission ? [.. Enemies, .. Foes(player)] : Foes(player))
                .MinBy(enemy => (armed && IsShielded(enemy), Vector3.Distance(enemy.Transform.Position, player.Position)));
            if (armed && enemy && IsInLineOfFire(player, enemy)) ShootAt(player, enemy, clumsiness, time);
            else CloseIn(player, enemy ? enemy.Transform.Position : game.Mission.spawnPoints[0].Position, strikes: enemy && !armed, time);
            Frame();
            lowestHealth = MathF.Min(lowestHealth, hero.mainHealth.healthAmount);
        }
        output.WriteLine($"line {command.Line}: fought for {Time.Now - start:0} s, with at least {lowestHealth:0} health");
        hands.LetGo();
        Frame();

        bool GoesOn() => isMission ? game.Mission && !game.gameOver : Foes(player).Count > 0;
    }

    void CloseIn(Transform player, Vector3 target, bool strikes, float time)
    {
        var (next, distance) = (NextCorner(player.Position, target), Vector3.Distance(target, player.Position));
        var inReach = strikes && next == target && distance < PunchingDistance;
        StepTowards(player, next);
        hands.Set(Key.LeftShift, hands.HasTwoThumbs && distance > 8);
        hands.Set(Key.Mouse0, inReach && IsTapping(time));
        hands.Set(Key.Space, !inReach && IsStuck(player.Position, time));
        foreach (var key in (ReadOnlySpan<Key>)[Key.Mouse1, Key.S, Key.A, Key.D]) hands.Set(key, false);
        if (inReach) hands.Set(Key.W, false);
    }

    /// <summary>Stepping from side to side, and back from who comes near, but never off a roof.</summary>
    /// <param name="clumsiness">Degrees by which he aims to the left and to the right of where he means to.</param>
    void ShootAt(Transform player, health enemy, float clumsiness, float time)
    {
        var (chest, distance) = (ChestOf(enemy), Vector3.Distance(ChestOf(enemy), Camera.Main.Transform.Position));
        var off = TurnTo(chest) + clumsiness * new Vector2(MathF.Sin(time * 2.1f), MathF.Sin(time * 3.3f) / 2);
        Turn(off, haste: 0.375f);
        foreach (var key in (ReadOnlySpan<Key>)[Key.W, Key.LeftShift, Key.Space]) hands.Set(key, false);
        hands.Set(Key.Mouse1, hands.HoldsAim);
        hands.Set(Key.Mouse0, off.Length() * Maths.Deg2Rad * distance < 0.5f && time % 0.25f < 0.2f && !IsShielded(enemy));
        var steps = hands.HasTwoThumbs;
        hands.Set(Key.S, steps && distance < 7 && HasGround(-player.Forward));
        hands.Set(Key.A, steps && time % 3 < 1.5f && HasGround(-player.Right));
        hands.Set(Key.D, steps && time % 3 >= 1.5f && HasGround(player.Right));

        bool HasGround(Vector3 way) =>
            Physics.Raycast(player.Position + way * 1.5f + Vector3.UnitY, Vector3.Down, 2, Masks.Ground, hitTriggers: false);
    }

    static bool IsShielded(health enemy) => enemy.GetComponentInChildren<playerShieldSystem>() is { shieldActive: true };

    static bool IsTapping(float time) => time % 0.25f < 0.1f;

    /// <summary>Also of one who lies on the ground.</summary>
    static Vector3 ChestOf(health enemy) => enemy.GetComponent<Animator>().GetBone(HumanBone.Chest).Position;

    static bool IsInLineOfFire(Transform player, health enemy)
    {
        var eyes = player.Position + Vector3.UnitY * 1.4f;
        var way = ChestOf(enemy) - eyes;
        return way.Length() < ShootingDistance &&
            Physics.RaycastAll(eyes, way, way.Length(), Masks.Scenery | Masks.Vehicles, hitTriggers: false)
                .All(hit => hit.Collider.GetComponent<characterDamageReceiver>());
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
