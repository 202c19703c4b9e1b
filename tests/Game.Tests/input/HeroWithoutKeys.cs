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
}
