using Game.Content;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.devices;

/// <summary>The hero on an empty floor, with room for something to work at one metre to his right.</summary>
public abstract class AtADevice : IDisposable
{
    protected readonly Host host = new();
    protected readonly playerComponentsManager hero;

    protected AtADevice()
    {
        Course.Floor();
        Scenes.Populate(static () => new SceneManagers().AddPlayer(Hero.Template, Vector3.Zero));
        hero = SceneObject.FindComponent<playerComponentsManager>();
        host.Run(0.2f);
    }

    public void Dispose()
    {
        host.Dispose();
        Devices.IsTouchPlatform = false;
    }

    protected static SceneObject Thing(Vector3 place, string name = "Thing")
    {
        var thing = new SceneObject(name);
        thing.Transform.Position = place;
        return thing;
    }

    protected electronicDevice Add(string name) =>
        Station.AddTo(Thing(new(1, 1, 0), name), "Use", name, eye: new(0, 0, -1), lookAt: Vector3.Zero);

    /// <summary>Begins or ends it, and waits for the camera.</summary>
    protected void Use()
    {
        host.Run(0.1f);
        hero.mainUsingDevicesSystem.inputActivateDevice();
        host.Run(0.7f);
    }

    protected void Press(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
        {
            Devices.Next.Press(key);
            host.Frame(1 / 60f);
            Devices.Next.Release(key);
            host.Frame(1 / 60f);
        }
    }

    /// <summary>With the mouse, on what the main camera shows.</summary>
    protected void Drag(Vector3 from, Vector3 to, float seconds = 0.6f)
    {
        Point(from);
        Devices.Next.Press(Key.Mouse0);
        for (var gone = 0f; gone < seconds; gone += 1 / 60f)
        {
            host.Frame(1 / 60f);
            Point(Maths.Lerp(from, to, gone / seconds * 1.5f));
        }
        Devices.Next.Release(Key.Mouse0);
        host.Run(0.1f);

        static void Point(Vector3 place)
        {
            var pixel = Camera.Main.WorldToScreen(place);
            Devices.Next.PlaceMouse(new(pixel.X, pixel.Y));
        }
    }
}
