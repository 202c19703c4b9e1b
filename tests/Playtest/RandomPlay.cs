using Game.City;
using Game.Content;

namespace Playtest;

/// <summary>
/// Plays as a small child does: all keys, mouse, gamepads and fingers at once, while the window changes its size and time its
/// pace. Whatever happens, the world must stay sound; the first time it is not, that is the result.
/// </summary>
sealed partial class RandomPlay(Host host, int seed)
{
    /// <summary>What one plays with, the more often the more it does.</summary>
    static readonly Key[] playKeys =
    [
        Key.W, Key.W, Key.W, Key.W, Key.W, Key.W, Key.A, Key.D, Key.S, Key.Space, Key.Space, Key.Space, Key.LeftShift, Key.LeftShift,
        Key.C, Key.Q, Key.F, Key.F, Key.G, Key.V, Key.E, Key.E, Key.R, Key.X, Key.Tab, Key.Alpha1, Key.Alpha2, Key.Alpha4,
        Key.Mouse0, Key.Mouse0, Key.Mouse1, Key.Mouse2,
    ];

    static readonly Key[] allKeys = Enum.GetValues<Key>().Where(key => key is > Key.None and < Key.JoystickButton0).ToArray();

    const float Crawl = 0.13f;

    readonly Random dice = new(seed);
    readonly Dictionary<Key, double> held = new();
    double time, moodEnds, arrived = double.PositiveInfinity;
    float frameTime = 1 / 60f;
    Vector2 hand;
    Shapeshifter equipped;

    /// <summary>Plays that many seconds. None when all went well, otherwise what went wrong, and when.</summary>
    public string Run(float seconds)
    {
        try
        {
            var breather = 60.0;
            for (var checkedAt = 0.0; time < seconds; time += frameTime)
            {
                Play();
                host.Picture(frameTime);
                if (time < checkedAt) continue;
                checkedAt = time + 0.25;
                Watch();
                OwnEverything();
                if (Trouble() is { } trouble) return Say(trouble);
                if (time < breather) continue;
                breather = time + 60;
                if (TakeBreath() is { } silence) return Say(silence);
            }
            return (TakeBreath() ?? Growth()) is { } last ? Say(last) : null;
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

    /// <summary>It would never find them by itself.</summary>
    void OwnEverything()
    {
        var shapes = SceneObject.FindComponent<Shapeshifter>();
        if (!shapes || shapes == equipped || shapes.Current != Transformations.Hero) return;
        FindsFeature.GiveAll((equipped = shapes).Hub.mainPlayerAbilitiesSystem);
    }

    string Say(string trouble) => $"seed {seed}, after {time:0.0} s: {trouble}";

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
        if (UISystem.Selected && Happens(0.5f)) Tap(Key.Return);
        if (Devices.CursorLock == CursorLock.Free && Happens(0.7f)) ClickSomething();
        if (Happens(0.05f)) Tap(Key.Escape);
        if (Happens(0.1f)) Wander();
        if (time < arrived + 0.5) return;
        Tap(Key.E);
        arrived = double.PositiveInfinity;
    }

    static Control[] Controls => [.. SceneObject.FindComponents<Control>().Where(control => control.CanBeUsed)];

    void ClickSomething()
    {
        if (Controls is not { Length: > 0 } controls) return;
        Devices.Next.PlaceMouse(Session.OnScreen(controls[dice.Next(controls.Length)].RectTransform));
        Tap(Key.Mouse0);
    }

    /// <summary>
    /// A child does not get far on foot: it is carried to one of the places where there is something to do, and tries that.
    /// </summary>
    void Wander()
    {
        if (Hero is not { playerOnGround: true, canMove: true, driving: false, externalControllBehaviorActive: false } hero) return;
        var spots = SceneObject.FindComponents<Spot>();
        if (!hero.isActionActive()) Character.Move(hero.GetComponent<playerComponentsManager>(), spots[dice.Next(spots.Length)].Transform);
        (last, arrived) = (default, time);
    }

    /// <summary>Every few seconds another machine, another window, another pace of time.</summary>
    void ChangeMood()
    {
        moodEnds = time + 1 + dice.NextDouble() * 5;
        frameTime = dice.Next(6) switch { 0 => 1 / 20f, 1 => 1 / 144f, 2 => 1 / 33f, 3 => 0.2f, _ => 1 / 60f };
        hand = dice.Next(3) == 0 ? Vector2.Zero : Stick() * new Vector2(1500, 400);
        if (dice.Next(4) == 0) Screen.Report(dice.Next(1, 3000), dice.Next(1, 2000), dice.Next(2) == 0, dice.Next(4) > 0);
        ChangePace();
        if (dice.Next(8) == 0) Devices.IsTouchPlatform = !Devices.IsTouchPlatform;
        if (dice.Next(12) == 0) Devices.Next.ReleaseAll();
    }

    /// <summary>Whoever holds time in the game must let go of it himself.</summary>
    void ChangePace() => Time.Hold(this, dice.Next(12) switch { 0 => 0, 1 => Crawl, _ => 1 });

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
}
