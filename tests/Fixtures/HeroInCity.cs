using System.Numerics;
using Game.City;
using Game.Content;

namespace Game.Tests;

/// <summary>The hero at the south end of the Avenue, looking along it, with all that there is to find.</summary>
public abstract class HeroInCity : IDisposable
{
    protected readonly Host Host = new(1);
    protected readonly playerComponentsManager Hub;

    protected HeroInCity()
    {
        SceneList.Register();
        Scenes.Load("Gameplay");
        Hub = SceneObject.FindWithTag("Player").GetComponent<playerComponentsManager>();
        FindsFeature.GiveAll(Powers);
        Character.Move(Hub, Spot.Find("Avenue South").Transform);
        Host.Run(0.5f);
    }

    public void Dispose()
    {
        Devices.Next.ReleaseAll();
        Host.Dispose();
        GC.SuppressFinalize(this);
    }

    protected playerController Hero => Hub.mainPlayerController;
    protected playerAbilitiesSystem Powers => Hub.mainPlayerAbilitiesSystem;
    protected Vector3 Position => Hub.Transform.Position;

    protected void Set(Key key, bool held, float seconds = 0.05f)
    {
        Devices.Next.Set(key, held);
        Host.Run(seconds);
    }

    protected void Tap(Key key)
    {
        Set(key, true);
        Set(key, false, 0.35f);
    }

    /// <summary>Whether the view follows the mouse, there and back.</summary>
    protected bool Turns()
    {
        var ahead = Camera.Main.Transform.Forward;
        Sweep(30);
        var turned = Vector3.Distance(ahead, Camera.Main.Transform.Forward);
        Sweep(-30);
        return turned > 0.05f;

        void Sweep(float pixels)
        {
            for (var frame = 0; frame < 8; frame++)
            {
                Devices.Next.MoveMouse(new(pixels, 0));
                Host.Frame(0.02f);
            }
        }
    }

    protected bool Walks(Key key)
    {
        var from = Position;
        Set(key, true, 0.6f);
        Set(key, false);
        return Vector3.Distance(from, Position) > 0.5f;
    }

    protected void Use(string ability)
    {
        Powers.setCurrentAbilityByName(ability);
        Set(Key.F, true);
        Set(Key.F, false);
    }

    protected void RunUntil(Func<bool> done, float atMost)
    {
        for (; !done(); atMost -= 0.02f)
        {
            Assert.True(atMost > 0, "took too long");
            Host.Frame(0.02f);
        }
    }

    protected SceneObject Wall(float ahead)
    {
        var wall = new SceneObject("Wall");
        wall.Transform.Position = Position + new Vector3(0, 0, ahead);
        wall.AddComponent<BoxCollider>().Size = new(8, 30, 1);
        return wall;
    }
}
