using Game.Content;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>The hero with all its modes of travel, played with the keys of the game; and places to use them.</summary>
sealed class Traveller : IDisposable
{
    public readonly Host Host = new();
    public readonly Walker Walker;
    public readonly playerController Hero;
    public readonly swimSystem Swim;
    public readonly flySystem Fly;
    public readonly jetpackSystem Jetpack;
    public readonly paragliderSystem Glider;
    public readonly dashSystem Dash;

    public Traveller(Vector3 feet, Action build = null)
    {
        (build ?? (static () => Course.Floor()))();
        var managers = new SceneObject("managers");
        managers.AddComponent<gameManager>();
        var table = Controls.AddTo(managers);
        Walker = new(feet, hero =>
        {
            hero.SceneObject.Tag = "Player";
            hero.playerInput.input = table;
            var hub = hero.SceneObject.AddComponent<playerComponentsManager>();
            hub.mainPlayerController = hero;
            hub.mainPlayerInputManager = hero.playerInput;
            TravelFeature.AddModes(hub);
            ThrownFlight.AddTo(hub);
            hub.mainFlySystem.COM = new SceneObject("body", hero.Transform).Transform;
            var controls = new Bindings(hero.playerInput);
            var jump = hero.SceneObject.AddComponent<JumpWish>();
            jump.Hero = hero;
            MovementFeature.BindSteps(controls, hero, jump);
            TravelFeature.Bind(controls, hub);
            hero.SceneObject.AddComponent<Shortcuts>().Hub = hub;
        });
        Hero = Walker.Controller;
        Swim = Hero.GetComponent<swimSystem>();
        Fly = Hero.GetComponent<flySystem>();
        Jetpack = Hero.GetComponent<jetpackSystem>();
        Glider = Hero.GetComponent<paragliderSystem>();
        Dash = Hero.GetComponent<dashSystem>();
    }

    /// <summary>In place of the wheel of abilities: F flies, J is the jetpack.</summary>
    sealed class Shortcuts : Component
    {
        public playerComponentsManager Hub;

        protected override void OnFrame()
        {
            if (Devices.WentDown(Key.F)) Hub.mainFlySystem.enableOrDisableFlyingMode(!Hub.mainFlySystem.flyModeActive);
            if (Devices.WentDown(Key.J)) Hub.mainJetpackSystem.enableOrDisableJetpack(!Hub.mainJetpackSystem.jetPackEquiped);
        }
    }

    public void Dispose()
    {
        Devices.Next.ReleaseAll();
        Host.Dispose();
    }

    public Vector3 Position => Walker.Position;
    public Vector3 Velocity => Walker.Steps[^1].Velocity;
    public float Speed => Walker.Speed;

    // ---- playing

    /// <summary>x to the right, y ahead; each -1, 0 or 1.</summary>
    public void Stick(int x, int y)
    {
        Devices.Next.Set(Key.D, x > 0);
        Devices.Next.Set(Key.A, x < 0);
        Devices.Next.Set(Key.W, y > 0);
        Devices.Next.Set(Key.S, y < 0);
    }

    public void Press(Key key) => Devices.Next.Press(key);
    public void Release(Key key) => Devices.Next.Release(key);

    public void Tap(Key key)
    {
        Press(key);
        Host.Frame(1 / 60f);
        Release(key);
        Host.Frame(1 / 60f);
    }

    public void Hold(Key key, float seconds)
    {
        Press(key);
        Run(seconds);
        Release(key);
        Host.Frame(1 / 60f);
    }

    public void Run(float seconds) => Host.Run(seconds);
    public void RunUntil(Func<bool> done, float atMost = 20) => Walker.RunUntil(Host, done, atMost);

    // ---- places

    /// <summary>A basin 20 m square in the ground, the water level with its edge; broad steps lead out of it along +z.</summary>
    public static void Pool()
    {
        const float half = 10, steps = 8, depth = 4;
        foreach (var side in new[] { -1, 1 })
        {
            Course.Box(new(side * (half + 20), -5, 0), new(40, 10, 100), "bank");
            Course.Box(new(0, -5, side * (half + 20)), new(2 * half, 10, 40), "bank");
        }
        Course.Box(new(0, -depth - 0.5f, 0), new(2 * half, 1, 2 * half), "pool floor");
        for (var i = 0; i < steps; i++)
            Course.Box(new(0, -depth / 2 - 0.1f - i * 0.1f, half - 0.25f - i * 0.5f), new(6, depth - 0.2f - i * 0.2f, 0.5f), "pool step");
        Water(new(0, -0.05f, 0), new(2 * half, depth, 2 * half), wadingDepth: 1.1f);
    }

    /// <summary>A volume of water below the given point of its surface. With a wading depth, only feet below that swim.</summary>
    public static swimTriggerSystem Water(Vector3 surface, Vector3 size, float wadingDepth = 0)
    {
        var water = new SceneObject("water") { Layer = Layers.IgnoreRaycast };
        water.Transform.Position = surface;
        var volume = water.AddComponent<BoxCollider>();
        volume.IsTrigger = true;
        (volume.Centre, volume.Size) = (new(0, -(size.Y + wadingDepth) / 2, 0), size - new Vector3(0, wadingDepth, 0));
        var swimming = water.AddComponent<swimTriggerSystem>();
        swimming.tagToCheck = "Player";
        swimming.swimZoneTransform = water.Transform;
        return swimming;
    }
}
