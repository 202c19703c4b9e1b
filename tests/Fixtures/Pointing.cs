using System.Numerics;

namespace Game.Tests;

/// <summary>The mouse on the screen's elements.</summary>
static class Pointing
{
    public static Vector2 OnScreen(Transform element) => element.Position.AsVector2();
    public static Vector2 OnScreen(SceneObject element) => OnScreen(element.Transform);

    /// <param name="rest">Seconds between the press and the move.</param>
    public static void Drag(this Host host, Vector2 from, Vector2 to, float rest = 0.05f)
    {
        Devices.Next.PlaceMouse(from);
        Devices.Next.Press(Key.Mouse0);
        host.Run(rest);
        Devices.Next.PlaceMouse(to);
        host.Run(0.05f);
        Devices.Next.Release(Key.Mouse0);
        host.Run(0.05f);
    }
}
