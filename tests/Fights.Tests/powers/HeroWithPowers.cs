using System.Numerics;
using Game.Content;
using Game.Humanoid;

namespace Game.Tests;

/// <summary>The hero on a wide floor, in the mode of powers, with energy that does not come back.</summary>
public abstract class HeroWithPowers : IDisposable
{
    static SceneObject standing;

    private protected readonly Gunner Hero = new();

    protected HeroWithPowers()
    {
        ModesFeature.Enter(Hub.mainPlayerStatesManager, ModesFeature.Powers);
        Powers.regeneratePower = false;
        Run(0.6f);
    }

    public void Dispose()
    {
        Devices.Next.ReleaseAll();
        Hero.Dispose();
        GC.SuppressFinalize(this);
    }

    protected playerComponentsManager Hub => Hero.Hub;
    protected otherPowers Powers => Hub.mainOtherPowers;
    protected float Spent => 100 - Powers.getCurrentEnergyAmount();
    protected Transform Eye => Powers.mainCameraTransform;

    protected void Run(float seconds) => Hero.Host.Run(seconds);

    protected void Set(Key key, bool held, float seconds = 0.05f)
    {
        Devices.Next.Set(key, held);
        Run(seconds);
    }

    protected void Cast(float thenWait = 0.5f)
    {
        Hero.Press(Key.Mouse0);
        Run(thenWait);
    }

    protected otherPowers.Powers Take(string power)
    {
        Hub.GetComponent<powersAndAbilitiesSystem>().enableGeneralPower(power);
        Powers.setCurrentPowerByName(power);
        Assert.Equal(power, Powers.currentPowerName);
        return Powers.currentPower;
    }

    /// <summary>An enemy with 200 health who does nothing.</summary>
    protected playerComponentsManager Stand(float x, float z)
    {
        if (!standing)
        {
            var enemy = Character.AI("Target", Looks.Thug, Tags.Enemy);
            enemy.Health.healthAmount = enemy.Health.maxHealthAmount = 200;
            standing = enemy.Root;
        }
        var spawned = Character.Spawn(standing, new(x, 0, z), yaw: 180);
        Run(0.2f);
        return spawned;
    }

    protected static float Lost(playerComponentsManager enemy) => 200 - enemy.mainHealth.healthAmount;

    protected void LookAt(playerComponentsManager enemy) => LookAt(enemy.Transform.Position + Vector3.UnitY * 1.1f);

    /// <summary>With the mouse.</summary>
    protected void LookAt(Vector3 point) => Hero.Until(() =>
    {
        var way = Eye.InverseTransformDirection(point - Eye.Position);
        var degrees = new Vector2(MathF.Atan2(way.X, way.Z), MathF.Asin(way.Y / way.Length())) * Maths.Rad2Deg;
        Devices.Next.MoveMouse(degrees);
        return degrees.Length() < 0.2f;
    }, "the view is there");
}
