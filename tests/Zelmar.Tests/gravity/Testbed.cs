/*
 * Builds the world that the hero's tests share and offers helpers to place things, wait and
 * compare. xUnit creates a new instance for each test case and disposes it afterwards, so settings
 * changed in one case don't reach the next. The host comes first, then the managers and the floor,
 * and last the hero, who needs ground under him.
 */
using Game.City;
using Game.Content;

namespace Zelmar.Tests;

/// <summary>The hero on a wide floor, looking along z.</summary>
public abstract class Testbed : IDisposable
{
    protected readonly Host Host = new(1);
    protected readonly playerComponentsManager Hub;
    protected readonly Site Site;
    readonly Transform home;

    protected gravitySystem Gravity => Hub.mainGravitySystem;
    protected playerController Body => Hub.mainPlayerController;
    protected grabObjects Hands => Hub.mainGrabObjects;

    protected Testbed()
    {
        var managers = new SceneManagers();
        Site = new("Site", default, null);
        // The box is 1 high around y = -0.5, which puts its top at 0, where the hero is set down.
        Solid(new(0, -0.5f, 0), new(400, 1, 400));
        Hub = managers.AddPlayer(Hero.Template, Vector3.Zero);
        // Noted before a test can attach him to something else; `AssertStandsUpright` compares
        // with it.
        home = Hub.Transform.Parent;
        // Lets the hero settle before a test touches him.
        Host.Run(0.5f);
    }

    public void Dispose() => Host.Dispose();

    protected static SceneObject Solid(Vector3 centre, Vector3 size)
    {
        var box = new SceneObject("Solid");
        box.Transform.Position = centre;
        box.AddComponent<BoxCollider>().Size = size;
        return box;
    }

    protected Body Crate(float x, float y, float z) => Loads.Crate(Site, new(x, y, z)).GetComponent<Body>();

    protected T Zone<T>(Vector3 centre, float size) where T : Component, new()
    {
        var zone = Site.Space("Zone", Site.Root, default, new(size));
        zone.Transform.Position = centre;
        return zone.AddComponent<T>();
    }

    protected void Until(Func<bool> done, float atMost = 5) => Fixtures.Walker.RunUntil(Host, done, atMost);

    protected static void Near(Vector3 expected, Vector3 actual, float within = 0.02f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} is not {expected}");

    /// <summary>
    /// Waits for ground and the end of a turn, then half a second more for what lags behind. The
    /// body, its controller, the gravity and the camera each keep an up of their own, and all must
    /// agree. The tolerance of 0.05 between unit vectors is about 3 degrees.
    /// </summary>
    protected void AssertStandsUpright()
    {
        Until(() => Body.playerOnGround && !Gravity.rotating);
        Host.Run(0.5f);
        Vector3[] ups =
            [Gravity.currentNormal, Body.currentNormal, Hub.Transform.Up, Gravity.gravityCenter.Up, Gravity.playerCameraTransform.Up];
        Assert.All(ups, up => Near(Vector3.Up, up, 0.05f));
        Assert.False(Gravity.gravityPowerActive || Gravity.powerActivated || Body.mainCollider.IsTrigger || Gravity.teleportInProcess);
        Assert.True(Body.canMove);
        // A changed gravity may reparent the hero or his camera, so both must be back under their
        // first parent.
        Assert.True(Hub.Transform.Parent == home && Gravity.playerCameraTransform.Parent == home);
    }

    protected static void AssertAsNew(Body crate)
    {
        Assert.Equal((Tags.Box, GameLayers.LooseThings, true, false, false),
            (crate.SceneObject.Tag, crate.SceneObject.Layer, crate.UseGravity, crate.IsKinematic, crate.FreezeRotation));
        // Passes both when the state component is gone and when it is there but not grabbed.
        Assert.False(crate.GetComponent<grabbedObjectState>() is { grabbed: true });
    }
}
