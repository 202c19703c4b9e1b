using Game.Content;
using Game.Shell;

namespace Playtest;

// What has come of the child's play: is the world sound, and does the hero still answer?
sealed partial class RandomPlay
{
    /// <summary>How much the world may grow. Enemies, traffic and things that are made on first use come and go within it.</summary>
    const long MemoryRoom = 40_000_000; // bytes
    const int ObjectRoom = 3000;

    /// <summary>Below the floor of the sea, and farther than one falls before the game's safety net brings him back.</summary>
    const float DeepestGround = -30;

    /// <summary>The buttons that lead into the game, the surest first.</summary>
    static readonly string[] waysOn =
    [
        "Stay", "Close", "Done", "Not now", "Accept", "Give up", "OK", "Get up", "Resume", "Next", "Restart", "Continue", "Begin", "Play",
        "Free Mode", "Back",
    ];

    /// <summary>A child that only stood in a corner has proved nothing.</summary>
    public readonly SortedSet<string> Seen = [];
    public float Travelled { get; private set; }

    readonly List<(string Scene, long Bytes, int Objects)> sizes = [];
    Vector3 last;
    int checksInside;
    /// <summary>The keys as the game comes with them are on file, to go back to.</summary>
    bool keysKept;

    /// <summary>None in the menus and during a cut-scene.</summary>
    static playerController Hero => SceneObject.FindWithTag(Tags.Player) is { } body ? body.GetComponent<playerController>() : null;

    void Watch()
    {
        Seen.Add(Scenes.Current.Name);
        if (Hero is not { } hero) return;
        if (!keysKept) hero.GetComponent<playerComponentsManager>().mainPauseManager.input.saveCurrentInputAsDefault();
        keysKept = true;
        if (CustomGameManager.instance.Mission) Seen.Add(ModeSelection.modeNumber == ModeSelection.FreeMode ? "free mode" : "missions");
        var step = Vector3.Distance(last, hero.Transform.Position);
        if (step < 30) Travelled += step;
        last = hero.Transform.Position;
        if (hero.externalControllBehaviorActive) Seen.Add(hero.currentExternalControllerBehaviorName);
        if (hero.isDead) Seen.Add("defeat");
        if (hero.driving) Seen.Add("driving");
        if (hero.crouching) Seen.Add("crouching");
        if (hero.running) Seen.Add("sprint");
        if (hero.firstPersonActive) Seen.Add("first person");
        if (last.Y > 6 && hero.playerOnGround) Seen.Add("roofs");
    }

    static string Describe() => Hero is not { } hero
        ? $"in the scene {Scenes.Current.Name}, buttons {ButtonNames(20)}" :
        $"at {hero.Transform.Position}, dead {hero.isDead}, can move {hero.canMove}, on ground {hero.playerOnGround}, " +
        $"in {hero.currentExternalControllerBehaviorName}, driving {hero.driving}, action {hero.isActionActive()}, " +
        $"first person {hero.firstPersonActive}, crouching {hero.crouching}, animator {hero.animator.GetCurrentState().Name}, " +
        $"menus {hero.playerMenuActive} {hero.usingSubMenu} {hero.usingDevice}, time {Time.Scale}, " +
        $"locked on {hero.playerCameraManager.isPlayerLookingAtTarget()}, " +
        $"view {hero.GetComponent<playerComponentsManager>().mainPlayerCamera.cameraCanBeUsed}, cursor {Devices.CursorLock}, " +
        $"buttons {ButtonNames(8)}";

    static string ButtonNames(int most) => string.Join(", ", Controls.Select(static control => control.Name).Take(most));

    // ---- is the world sound?

    string Trouble()
    {
        foreach (var thing in SceneObject.FindComponents<Transform>())
            if (!float.IsFinite(thing.Position.LengthSquared()) || !float.IsFinite(thing.Rotation.LengthSquared()))
                return $"{thing.Name} is at {thing.Position}, turned {thing.Rotation}";
        foreach (var body in SceneObject.FindComponents<Body>())
        {
            if (!float.IsFinite(body.Velocity.LengthSquared())) return $"{body.Name} moves at {body.Velocity}";
            // a shot or its shell may fly anywhere until its time is up
            var isShot = body.SceneObject.Layer == GameLayers.Projectiles || body.GetComponent<projectileSystem>();
            if (body.Transform.Position.Y < DeepestGround && !isShot)
                return $"{body.Name} has left the world: it is at {body.Transform.Position}";
        }
        return Hero is { driving: false } hero ? TroubleOf(hero) : null;
    }

    string TroubleOf(playerController hero)
    {
        var (chest, hips) = (hero.animator.GetBone(HumanBone.Chest), hero.animator.GetBone(HumanBone.Hips));
        var around = !chest || Time.Scale == 0 ? null : Physics.OverlapSphere(chest.Position, 0.03f, Masks.Ground, false)
            .FirstOrDefault(thing => !thing.Transform.IsBelow(hero.Transform) && !thing.Transform.IsBelow(hips));
        checksInside = around ? checksInside + 1 : 0;
        return checksInside > 20 ? $"the hero is stuck in {around.Name}; {Describe()}" : null;
    }

    /// <summary>
    /// In the last scene: the least that its last third has seen, against the most of its first half. What is made once, when it is
    /// first needed, is no leak.
    /// </summary>
    string Growth()
    {
        var stay = sizes[(sizes.FindLastIndex(size => size.Scene != sizes[^1].Scene) + 1)..];
        var (early, late) = (stay[..((stay.Count + 1) / 2)], stay[^((stay.Count + 2) / 3)..]);
        var grown = late.Min(static size => size.Bytes) - early.Max(static size => size.Bytes);
        if (grown > MemoryRoom) return $"memory has grown, in MB: {string.Join(" ", sizes.Select(size => size.Bytes / 1_000_000))}";
        var more = late.Min(static size => size.Objects) - early.Max(static size => size.Objects);
        return more > ObjectRoom ? $"there are {more} more objects" : null;
    }

    // ---- does the hero answer?

    /// <summary>Hands off, back into the game, and then plain wishes: whatever came before, the hero must follow them.</summary>
    string TakeBreath()
    {
        HandsOff();
        string refused = null;
        // enemies may knock him down meanwhile, and a clock may run out
        for (var attempt = 0; attempt < 4; attempt++)
        {
            refused = !FindsBackIn() ? "get back into the game" : !Turns() ? "turn" : !Walks() ? "walk" : !Jumps() ? "jump" : null;
            if (refused is null) break;
        }
        sizes.Add((Scenes.Current.Name, GC.GetTotalMemory(true), SceneObject.FindComponents<Transform>(true).Length));
        return refused is null ? null : $"the hero does not {refused} any more; {Describe()}";
    }

    /// <summary>Of all keys, and then back into the game. False when it does not let him.</summary>
    public bool LetsGo()
    {
        HandsOff();
        return FindsBackIn();
    }

    void HandsOff()
    {
        Devices.Next.ReleaseAll();
        held.Clear();
        for (var pad = 1; pad <= 4; pad++) Devices.Next.Disconnect(pad);
        for (var finger = 0; finger < 3; finger++) Devices.Next.Lift(finger);
        Devices.IsTouchPlatform = false;
        Screen.Forget();
        Time.LetGo(this);
    }

    bool FindsBackIn()
    {
        for (int step = 0, calm = 0; step < 200; step++)
        {
            host.Run(0.4f);
            calm = StepBackIn(step) ? 0 : calm + 1;
            if (calm > 4) return true;
        }
        return false;
    }

    /// <summary>False when there is nothing left to do.</summary>
    bool StepBackIn(int step)
    {
        var hero = Hero;
        if (hero) ResetControls(hero);
        var way = waysOn.Select(name => Array.Find(Controls, control => control.Name == name)).FirstOrDefault(control => control);
        if (way) way.StartRoutine(SubmitInAFrame(way));
        else if (!hero || hero.isDead) return true;
        else if (hero.GetComponent<cuttingModeSystem>() is { cuttingModeActive: true }) // the mouse turns the blade instead of the view
            hero.GetComponent<playerComponentsManager>().mainGrabbedObjectMeleeAttackSystem.inputEnableOrDisableCuttingMode();
        else if (hero.driving || hero.usingDevice) // the ball that he can be is left as it was entered
            Hold((step % 4) switch { 1 => Key.F, 2 => Key.Escape, _ => Key.E }, 0.1f); // the pause that Escape opens takes a step to resume
        else if (hero.playerMenuActive || hero.usingSubMenu || hero.gamePaused) Hold(Key.Escape, 0.1f);
        else if (hero.jumpInputPaused && step < 30) Hold(Key.E, 0.1f); // his hands are on a heavy block
        else if (hero.playerCameraManager.isPlayerLookingAtTarget() && step < 10) Hold(Key.Mouse2, 0.1f);
        else return !hero.canMove && step < 30;
        return true;
    }

    /// <summary>As a click does. Between two frames another scene would be there before the game has said how it goes on.</summary>
    static IEnumerator SubmitInAFrame(Control way)
    {
        yield return null;
        way.Submit();
    }

    /// <summary>The child may have changed the keys, or chosen to play by touch. That is its right, but we need ours.</summary>
    static void ResetControls(playerController hero)
    {
        var menus = hero.GetComponent<playerComponentsManager>().mainPauseManager;
        menus.input.setCurrentInputToDefault();
        if (menus.useTouchControls) menus.switchControls();
        if (hero.GetComponent<playerNavMeshSystem>() is { playerNavMeshEnabled: true }) hero.GetComponent<PointAndClick>().Toggle();
    }

    void Hold(Key key, float seconds)
    {
        Devices.Next.Press(key);
        host.Run(seconds);
        Devices.Next.Release(key);
        host.Run(0.1f);
    }

    bool Turns()
    {
        if (Hero is { lockedCameraActive: true }) return true; // some views are fixed
        var aside = Camera.Main.Transform.Right; // ahead may be straight up
        for (var frame = 0; frame < 30; frame++)
        {
            Devices.Next.MoveMouse(new(20, 0));
            host.Frame(1 / 60f);
        }
        return Camera.Main && Vector3.Distance(aside, Camera.Main.Transform.Right) > 0.05f;
    }

    /// <summary>There may be a wall on one side.</summary>
    bool Walks() => new[] { Key.W, Key.D, Key.S, Key.A }.Any(key => Moves(key, 1.5f, least: 1));

    /// <summary>The first press may only get him up from a crouch, or off a wall; and a jetpack takes longer.</summary>
    bool Jumps() => HasNoRoomAbove || Hero is { zeroGravityModeOn: true } or { freeFloatingModeOn: true } ||
        new[] { 0.25f, 0.25f, 0.25f, 1.5f }.Any(seconds => Moves(Key.Space, seconds, least: 0.4f));

    /// <summary>In a pipe, or flying just below a ceiling.</summary>
    static bool HasNoRoomAbove => Hero is { } hero &&
        Physics.Raycast(hero.Transform.Position + hero.Transform.Up / 2, hero.Transform.Up, out _, 1.8f, Masks.Ground, hitTriggers: false);

    bool Moves(Key key, float seconds, float least)
    {
        host.Run(0.5f);
        if (Hero is not { } hero) return false;
        var from = hero.Transform.Position;
        Hold(key, seconds);
        return hero && Vector3.Distance(from, hero.Transform.Position) > least;
    }
}
