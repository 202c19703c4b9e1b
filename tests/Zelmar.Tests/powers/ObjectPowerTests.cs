using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.powers;

public sealed class ObjectPowerTests : IDisposable
{
    sealed class Pace : Component
    {
        public float Factor = 1;
        public bool Free = true;
        public void setReducedVelocity(float factor) => Factor = factor;
        public void setNormalVelocity() => Factor = 1;
        public void setCanMoveAIState(bool state) => Free = state;
    }

    readonly Host host = new();
    readonly SceneObject hero = new(), crate = Box(new(0, 1, 5));
    readonly Transform eye = new SceneObject().Transform;
    readonly Body body;

    public ObjectPowerTests()
    {
        Course.Floor();
        body = crate.AddComponent<Body>();
        eye.Position = new(0, 1, 0);
    }

    public void Dispose() => host.Dispose();

    static SceneObject Box(Vector3 position)
    {
        var box = new SceneObject();
        box.Transform.Position = position;
        box.AddComponent<BoxCollider>();
        return box;
    }

    T Power<T>() where T : aimedPower, new()
    {
        var power = hero.AddComponent<T>();
        power.mainCameraTransform = eye;
        power.layer = -1;
        return power;
    }

    [Fact]
    public void ACrateJoinedToAWallFliesToItAndWeighsAgain()
    {
        var (join, wall) = (Power<joinObjectsPower>(), Box(new(6, 1, 5)));
        join.activatePower();
        join.activatePower();
        Assert.False(join.joinObjects);
        eye.LookAt(wall.Transform.Position);
        join.activatePower();
        host.Run(0.3f);
        Assert.True(crate.Transform.Position.X > 1 && !body.UseGravity);
        host.Run(1);
        Assert.True(!join.joinObjects && body.UseGravity);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(10, false)]
    public void APushMovesWhatIsInFront(float heroAt, bool moves)
    {
        var push = Power<pushObjectsPower>();
        hero.Transform.Position = new(0, 0, heroAt);
        push.playerGameObject = hero;
        push.pushObjectsCenter = eye;
        push.pushCenterDistance = 8;
        push.forceToApply = 500;
        push.checkIfObjectInFrontOfPlayer = true;
        push.activatePower();
        host.Run(0.3f);
        Assert.Equal(moves, crate.Transform.Position.Z > 6);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void ASwapPutsEachOnTheOthersGround(bool kinematic)
    {
        body.IsKinematic = kinematic;
        var swap = Power<changeObjectsPositionPower>();
        swap.playerTransform = hero.Transform;
        swap.groundLayer = -1;
        swap.activatePower();
        Assert.True(Vector3.Distance(hero.Transform.Position, new(0, 0, 5)) < 0.01f);
        Assert.True(Vector3.Distance(crate.Transform.Position, new(0, 1, 0)) < 0.01f);
    }

    [Fact]
    public void AFreezeEndsEvenWhenAMilderHitFollows()
    {
        var (pace, slow, look) = (crate.AddComponent<Pace>(), crate.AddComponent<slowObject>(), crate.AddComponent<MeshRenderer>());
        look.SharedMaterial = new(Color.White);
        slow.customSlowObjectsColor = Color.Black;
        slow.activateStateAffected(6, 0.05f);
        host.Run(2);
        Assert.Equal((0.05f, false, Color.Black), (pace.Factor, pace.Free, look.Material.Color));
        slow.activateStateAffected(6, 0.2f);
        host.Run(5.5f);
        Assert.Equal(0.2f, pace.Factor);
        host.Run(1);
        Assert.Equal((1f, true, Color.White), (pace.Factor, pace.Free, look.Material.Color));
    }
}
