/*
 * Measures how much managed memory the game allocates while the hero keeps firing his rifle. A
 * small scene is built, the weapon drawn and aimed by keys, and then four rounds of ten seconds
 * are fired.
 */
using System.Numerics;
using Game.City;
using Game.Content;

namespace Game.Tests;

public sealed class SustainedFireTests : IDisposable
{
    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    long GarbageOf(float seconds)
    {
        // This counter covers the calling thread alone, so work that the game did on other threads
        // would not be counted.
        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Run(seconds);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    [Fact]
    public void The_hero_holds_the_trigger_without_making_garbage()
    {
        playerWeaponsManager guns = null;
        Scenes.Populate(() =>
        {
            var yard = new Site("Yard", Vector3.Zero, null);
            yard.Box("Floor", new(0, -1, 0), new(60, 1, 60), Color.White);
            yard.Box("Wall", new(0, 0, 10), new(60, 60, 1), Color.White);
            guns = new SceneManagers().AddPlayer(Hero.Template, Vector3.Zero).mainPlayerWeaponsManager;
        });
        host.Run(1);
        Devices.Next.Press(Key.Alpha2);
        host.Run(2);
        Devices.Next.Press(Key.Mouse1);
        host.Run(1);

        // the same counts each time, so that their texts are known from the first round
        var rifle = guns.currentWeaponSystem;
        Devices.Next.Press(Key.Mouse0);
        var garbage = 0L;
        for (var round = 0; round < 4; round++)
        {
            rifle.setCurrentProjectilesInMagazine(200);
            // Each round overwrites the last, so the first three warm up and the fourth is judged.
            garbage = GarbageOf(10);
        }
        // About 100 of the 200 rounds must be gone, which proves that the rifle really fired.
        Assert.InRange(rifle.getProjectilesInMagazine(), 90, 110);
        Assert.InRange(garbage, 0, 2000);
    }
}
