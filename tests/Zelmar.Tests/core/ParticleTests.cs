/*
 * Fires a particle spray at a wall and checks what particleCollisionDetection reports through its
 * two events: the point, the object hit, and how many hits are told before the maximum stops them.
 */
namespace Zelmar.Tests;

public class ParticleTests : IDisposable
{
    readonly Host host = new();
    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void A_spray_tells_what_it_hits_and_where(bool wallCounts, int told)
    {
        var wall = new SceneObject("Wall") { Layer = 9 };
        wall.AddComponent<BoxCollider>().Size = new(10, 10, 1);
        // The wall is 1 thick, so its near face lies at 3.5 - 0.5 = 3, the depth expected of all
        // points.
        wall.Transform.Position = new(0, 0, 3.5f);

        var spray = new SceneObject("Spray").AddComponent<particleCollisionDetection>();
        spray.mainParticleSystem = spray.SceneObject.AddComponent<ParticleSystem>();
        spray.mainParticleSystem.Collides = true;
        spray.mainParticleSystem.StartSpeed = 20;
        spray.mainParticleSystem.Rate = 50;
        spray.useLayermaskOnObjectsDetected = true;
        spray.layermaskToCheck = 1 << (wallCounts ? 9 : 8);
        spray.useCollisionMaxAmount = true;
        // At 50 particles a second far more than three hit the wall, so the limit decides the
        // count.
        spray.collisionMaxAmount = 3;
        spray.useEventOnCollisionWithGameObject = true;
        var (points, things) = (new List<Vector3>(), new List<SceneObject>());
        spray.eventOnCollision.Listen(points.Add);
        spray.eventOnCollisionWithGameObject.Listen(things.Add);

        host.Run(1);
        // Switching off and on must not reset the counter; otherwise the second run would report
        // three more hits.
        spray.Enabled = false;
        spray.Enabled = true;
        host.Run(1);
        Assert.Equal(told, points.Count);
        Assert.All(points, point => Assert.Equal(3, point.Z, 2));
        Assert.Equal(Enumerable.Repeat(wall, told), things);
        Assert.Equal(told, spray.currentCollisionCounter);
    }
}
