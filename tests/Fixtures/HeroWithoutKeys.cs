using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>The hero at the start of free play, on a touch screen or with a gamepad.</summary>
sealed class HeroWithoutKeys : IDisposable
{
    /// <summary>The first is for a stick.</summary>
    const int Finger = 2;

    public readonly Host Host = new(seed: 1);
    public readonly playerComponentsManager Hub;

    readonly bool byTouch;

    public HeroWithoutKeys(bool byTouch)
    {
        Screen.SetSize(1280, 720);
        Devices.IsTouchPlatform = this.byTouch = byTouch;
        SceneList.Register();
        Scenes.Load("Gameplay");
        Host.Run(0.6f);
        if (!byTouch) Devices.Next.Connect(1, "Pad");
        Hub = SceneObject.FindWithTag("Player").GetComponent<playerComponentsManager>();
    }

    public void Dispose() => Host.Dispose();

    /// <summary>The gamepad's button, or the one of that name on the screen.</summary>
    public void Press(GamepadButton button, string onScreen, float seconds, float thenWait = 0.1f)
    {
        if (byTouch) Devices.Next.Touch(Finger, Pointing.OnScreen(SceneObject.Find(onScreen)));
        else Devices.Next.Press(1, button);
        Host.Run(seconds);
        if (byTouch) Devices.Next.Lift(Finger);
        else Devices.Next.Release(1, button);
        Host.Run(thenWait);
    }

    /// <summary>With the left stick, or the thumb that lands on the screen and pushes.</summary>
    public void Push(Vector2 way, float seconds)
    {
        if (byTouch)
        {
            var thumb = new Vector2(220, 220);
            Devices.Next.Touch(1, thumb);
            Host.Frame(0.02f);
            Devices.Next.Touch(1, thumb + way * 180);
        }
        else Devices.Next.Sticks(1, way, default);
        Host.Run(seconds);
        if (byTouch) Devices.Next.Lift(1);
        else Devices.Next.Sticks(1, default, default);
        Host.Frame(0.02f);
    }
}
