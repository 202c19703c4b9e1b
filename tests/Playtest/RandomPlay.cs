using Game.Content;

namespace Playtest;

/// <summary>
/// Plays as a small child does: all keys, mouse, gamepads and fingers at once, while the window changes its size and time its
/// pace. Whatever happens, the world must stay sound; the first time it is not, that is the result.
/// </summary>
sealed class RandomPlay(Host host, int seed)
{
    /// <summary>What one plays with, the more often the more it does.</summary>
    static readonly Key[] playKeys =
    [
        Key.W, Key.W, Key.W, Key.W, Key.A, Key.D, Key.S, Key.Space, Key.Space, Key.LeftShift, Key.C, Key.Q, Key.F, Key.J, Key.G, Key.V,
        Key.T, Key.E, Key.R,
        Key.Mouse0, Key.Mouse1, Key.Mouse2, Key.LeftControl, Key.H, Key.CapsLock, Key.Escape, Key.Return,
    ];

    static readonly Key[] allKeys = Enum.GetValues<Key>().Where(key => key is > Key.None and < Key.JoystickButton0).ToArray();

    /// <summary>How much the world may grow between a fifth of the time and its end.</summary>
    const long MemoryRoom = 12_000_000; // bytes
    const int ObjectRoom = 150;

    /// <summary>Below the floor of the pool.</summary>
    const float DeepestGround = -4.2f;

    readonly Random dice = new(seed);
    readonly Dictionary<Key, double> held = new();
    double time, moodEnds;
    float frameTime = 1 / 60f;
    Vector2 hand;
    long memory;
    int objects;

    /// <summary>A child that only stood in a corner has proved nothing.</summary>
    public readonly SortedSet<string> Seen = new();
    public float Travelled { get; private set; }
    Vector3 last;

    /// <summary>Plays that many seconds. None when all went well, otherwise what went wrong, and when.</summary>
    public string Run(float seconds)
    {
        try
        {
            var measured = false;
            var breather = 60.0;
            for (var checkedAt = 0.0; time < seconds; time += frameTime)
            {
                Play();
                host.Frame(frameTime);
                if (time < checkedAt) continue;
                checkedAt = time + 0.25;
                Watch();
                if (Trouble() is { } trouble) return Say(trouble);
                if (time > breather || time + frameTime >= seconds)
                {
                    breather = time + 60;
                    if (!StillAnswers()) return Say($"the hero does not answer any more; {Describe()}");
                }
                if (!measured && time > seconds / 5) (measured, memory, objects) = (true, GC.GetTotalMemory(true), CountObjects());
            }
            var (grown, more) = (GC.GetTotalMemory(true) - memory, CountObjects() - objects);
            if (grown > MemoryRoom) return Say($"memory has grown by {grown / 1e6:0.0} MB");
            return more > ObjectRoom ? Say($"there are {more} more objects") : null;
        }
        catch (Exception fault)
        {
            return Say(fault.ToString());
        }
        finally
        {
            Devices.Next.ReleaseAll();
            Screen.Forget();
        }
    }

    string Say(string trouble) => $"seed {seed}, after {time:0.0} s: {trouble}";

    static int CountObjects() => SceneObject.FindComponents<Transform>(true).Length;

    // ---- the child

    bool Happens(float perSecond) => dice.NextSingle() < perSecond * frameTime;
    Vector2 Anywhere() => new(dice.NextSingle() * Screen.Width, dice.NextSingle() * Screen.Height);
    Vector2 Stick() => new(dice.NextSingle() * 2 - 1, dice.NextSingle() * 2 - 1);

    void Play()
    {
        if (time >= moodEnds) ChangeMood();
        Hold();
        Devices.Next.MoveMouse(hand * frameTime);
        if (Happens(0.3f)) Devices.Next.TurnWheel(dice.Next(-3, 4));
        if (Happens(0.2f)) Devices.Next.PlaceMouse(Anywhere());
        if (Happens(0.1f)) Devices.Next.Type("a ü\u0000\u20AC");
        PlayGamepad(dice.Next(1, 5));
        PlayFinger(dice.Next(3));
        if (UISystem.Selected && Happens(0.7f)) Tap(Key.Return); // "Get up"
    }

    /// <summary>Every few seconds another machine, another window, another pace of time.</summary>
    void ChangeMood()
    {
        moodEnds = time + 1 + dice.NextDouble() * 5;
        frameTime = dice.Next(6) switch { 0 => 1 / 20f, 1 => 1 / 144f, 2 => 1 / 33f, 3 => 0.2f, _ => 1 / 60f };
        hand = dice.Next(3) == 0 ? Vector2.Zero : Stick() * new Vector2(1500, 400);
        if (dice.Next(4) == 0) Screen.Report(dice.Next(1, 3000), dice.Next(1, 2000), dice.Next(2) == 0, dice.Next(4) > 0);
        if (dice.Next(4) == 0) Time.Scale = dice.Next(5) switch { 0 => 0, 1 => 0.1f, 2 => 3, _ => 1 };
        else if (dice.Next(2) == 0) Time.Scale = 1;
        if (dice.Next(8) == 0) Devices.IsTouchPlatform = !Devices.IsTouchPlatform;
        if (dice.Next(12) == 0) Devices.Next.ReleaseAll();
    }

    void Hold()
    {
        foreach (var (key, until) in held.ToArray())
        {
            if (time < until) continue;
            Devices.Next.Release(key);
            held.Remove(key);
        }
        if (Happens(4)) Press(playKeys[dice.Next(playKeys.Length)], dice.NextSingle() * dice.NextSingle() * 4);
        if (Happens(0.3f)) Tap(allKeys[dice.Next(allKeys.Length)]);
    }

    void Tap(Key key) => Press(key, 0.05f);

    void Press(Key key, float seconds)
    {
        Devices.Next.Press(key);
        held[key] = time + seconds;
    }

    void PlayGamepad(int pad)
    {
        if (Happens(0.05f)) Devices.Next.Connect(pad, dice.Next(2) == 0 ? "" : "Pad");
        if (Happens(0.05f)) Devices.Next.Disconnect(pad);
        if (Happens(0.5f)) Devices.Next.Sticks(pad, Stick(), Stick());
        if (Happens(0.5f)) Devices.Next.Sticks(pad, Vector2.Zero, Vector2.Zero);
        if (Happens(0.3f)) Devices.Next.Triggers(pad, dice.NextSingle(), dice.NextSingle());
        if (Happens(0.3f)) Devices.Next.DPad(pad, dice.Next(-1, 2), dice.Next(-1, 2));
        if (Happens(1)) Devices.Next.SetButton(pad, dice.Next(12), dice.Next(2) == 0);
    }

    void PlayFinger(int finger)
    {
        if (Happens(2)) Devices.Next.Touch(finger, Anywhere());
        if (Happens(2)) Devices.Next.Lift(finger);
        if (Happens(0.1f)) Devices.Next.Cancel(finger);
    }

    // ---- what has come of it

    void Watch()
    {
        var hero = SceneObject.FindComponent<playerController>();
        if (!hero) return;
        if (last != Vector3.Zero) Travelled += Vector3.Distance(last, hero.Transform.Position);
        last = hero.Transform.Position;
        if (hero.externalControllBehaviorActive) Seen.Add(hero.currentExternalControllerBehaviorName);
        if (hero.isDead) Seen.Add("defeat");
        if (hero.crouching) Seen.Add("crouching");
        if (hero.running) Seen.Add("sprint");
        if (hero.firstPersonActive) Seen.Add("first person");
        if (last.Y > 6 && hero.playerOnGround) Seen.Add("roofs");
    }

    static string Describe()
    {
        var hero = SceneObject.FindComponent<playerController>();
        return $"at {hero.Transform.Position}, dead {hero.isDead}, can move {hero.canMove}, on ground {hero.playerOnGround}, in " +
            $"{hero.currentExternalControllerBehaviorName}, " +
            $"first person {hero.firstPersonActive}, crouching {hero.crouching}, animator {hero.animator.GetCurrentState().Name}, in " +
            $"menus {hero.playerMenuActive} {hero.usingSubMenu} {hero.usingDevice}";
    }

    /// <summary>Hands off, a breath, and then a plain wish: whatever came before, the hero must follow it.</summary>
    bool StillAnswers()
    {
        Devices.Next.ReleaseAll();
        held.Clear();
        for (var pad = 1; pad <= 4; pad++) Devices.Next.Disconnect(pad);
        for (var finger = 0; finger < 3; finger++) Devices.Next.Lift(finger);
        (Devices.IsTouchPlatform, Time.Scale) = (false, 1);
        Screen.Report(1280, 720, fullScreen: false, hasFocus: true);
        // it may be falling still, and lie there afterwards
        for (int waited = 0, calm = 0; waited < 100 && calm < 8; waited++, calm++)
        {
            host.Run(0.5f);
            if (SceneObject.FindComponent<playerController>().isDead) calm = 0;
            if (!UISystem.Selected) continue;
            Devices.Next.Press(Key.Return);
            host.Run(0.1f);
            Devices.Next.Release(Key.Return);
        }

        foreach (var key in new[] { Key.W, Key.D, Key.S, Key.A }) // there may be a wall on one side
        {
            var hero = SceneObject.FindComponent<playerController>().Transform;
            var from = hero.Position;
            Devices.Next.Press(key);
            host.Run(1.5f);
            Devices.Next.Release(key);
            if (Vector3.Distance(from, hero.Position) > 1) return true;
            host.Run(0.5f);
        }
        return false;
    }

    // ---- is the world sound?

    int checksInside;

    string Trouble()
    {
        var hero = SceneObject.FindComponent<playerController>();
        if (hero.playerOnGround && !hero.swimModeActive && hero.Transform.Position.Y < -1.5f)
            return $"the hero walks below the streets; {Describe()}";
        var chest = hero.animator.GetBone(HumanBone.Chest).Position;
        var around = Physics.OverlapSphere(chest, 0.03f, Masks.Ground, false)
            .FirstOrDefault(thing => !thing.Transform.IsBelow(hero.Transform) &&
            !thing.Transform.IsBelow(hero.animator.GetBone(HumanBone.Hips)));
        checksInside = around ? checksInside + 1 : 0;
        if (checksInside > 8) return $"the hero is stuck in {around.Name}; {Describe()}";

        foreach (var thing in SceneObject.FindComponents<Transform>())
            if (!float.IsFinite(thing.Position.LengthSquared()) || !float.IsFinite(thing.Rotation.LengthSquared()))
                return $"{thing.Name} is at {thing.Position}, turned {thing.Rotation}";
        foreach (var body in SceneObject.FindComponents<Body>())
        {
            if (!float.IsFinite(body.Velocity.LengthSquared())) return $"{body.Name} moves at {body.Velocity}";
            var place = body.Transform.Position;
            if (place.Y < DeepestGround || MathF.Abs(place.X) > 2000 || MathF.Abs(place.Z) > 2000)
                return $"{body.Name} has left the world: it is at {place}";
        }
        return null;
    }
}
