/*
 * Checks how a spawner keeps to its limit and where it puts what it spawns. The constructor
 * prepares one spawner in a fresh host, and each test sets the options it needs before calling
 * `activateSpawnObject`.
 */
namespace Zelmar.Tests.devices;

public sealed class SpawnerTests : IDisposable
{
    readonly Host host = new(seed: 1);
    readonly spawnObject spawner;

    public SpawnerTests()
    {
        spawner = new SceneObject("Spawner").AddComponent<spawnObject>();
        spawner.objectToSpawn = SceneObject.Template("Thing");
        spawner.storeSpawnedObjects = true;
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Three are asked for with a limit of 2, so two appear and the event fires once. After one is
    /// destroyed, the next call fills the single gap and meets the limit again: still two objects,
    /// two events in all. `DestroyNow` matters because no frame runs in between.
    /// </summary>
    [Fact]
    public void The_limit_makes_room_when_one_is_gone()
    {
        var full = 0;
        spawner.useSpawnLimitAmount = true;
        spawner.spawnLimitAmount = 2;
        spawner.spawnAmountOfSameObject = true;
        spawner.amountOfSameObjectToSpawn = 3;
        spawner.eventOnLimitReached.Listen(() => full++);
        spawner.activateSpawnObject();
        Assert.Equal((2, 1), (spawner.spawnedObjectList.Count, full));

        SceneObject.DestroyNow(spawner.lastObjectSpawned);
        spawner.activateSpawnObject();
        Assert.Equal((2, 2), (spawner.spawnedObjectList.Count, full));
    }

    /// <summary>
    /// The floor's top is at 0 and the crate's at 2, and things are laid 0.1 above what the ray
    /// hits. From y = 5 a ray of 9 reaches both. Only the crate has a `Body`, so ignoring bodies
    /// gives 0.1 in place of 2.1.
    /// </summary>
    [Theory]
    [InlineData(false, 2.1f), InlineData(true, 0.1f)]
    public void It_lays_things_on_what_is_below(bool looksThroughBodies, float height)
    {
        Fixtures.Course.Box(new(0, -0.5f, 0), new(9, 1, 9), "Floor");
        Fixtures.Course.Box(new(0, 1.5f, 0), Vector3.One, "Crate").SceneObject.AddComponent<Body>();
        spawner.Transform.Position = new(0, 5, 0);
        spawner.useRaycastToSpawnObject = true;
        spawner.raycastDistance = 9;
        spawner.layerToSpawnObject = LayerMask.All;
        spawner.ignoreRigidbodiesOnRaycast = looksThroughBodies;
        spawner.activateSpawnObject();
        Assert.Equal(height, spawner.lastObjectSpawned.Transform.Position.Y, 0.01f);
    }
}
