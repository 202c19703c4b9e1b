using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.devices;

/// <summary>A red beam along x, caught 4 m on and turned to a receiver in the north.</summary>
public sealed class LaserDeviceTests : IDisposable
{
    static readonly Color red = Color.Hex(0xFF0000);

    readonly Host host = new();
    readonly laserDevice device = Beam<laserDevice>();
    readonly laserConnector connector = Beam<laserConnector>();
    readonly laserReceiver receiver = Course.Box(new(4, 0, 10), Vector3.One, "receiver").SceneObject.AddComponent<laserReceiver>();
    readonly SceneObject player = Course.Box(new(4.3f, 0, 0), new(0.6f), "player").SceneObject;
    readonly Listener listener;

    sealed class Listener : Component
    {
        public readonly List<bool> Heard = [];
        public void Open(bool state) => Heard.Add(state);
    }

    public LaserDeviceTests()
    {
        device.Transform.EulerAngles = new(0, 90, 0);
        device.layer = LayerMask.All;
        connector.layer = LayerMask.All;
        device.laserConnector = connector.SceneObject;
        connector.SceneObject.SetActive(false);
        player.Tag = "Player";
        listener = new SceneObject().AddComponent<Listener>();
        receiver.colorNeeded = red;
        receiver.objectToConnect = listener.SceneObject;
        receiver.activeFunctionName = "Open";
        host.Run(0.1f);
    }

    public void Dispose() => host.Dispose();

    static T Beam<T>() where T : laser, new()
    {
        var thing = new SceneObject();
        var line = thing.AddComponent<LineRenderer>();
        line.SharedMaterial = new(Color.White, "Line");
        line.SharedMaterial.SetColor(laserDevice.tint, red);
        return thing.AddComponent<T>();
    }

    void HandOver()
    {
        var own = Beam<laserPlayer>();
        own.setLaserInfo(device.lasertype, device.SceneObject, new(3.99f, 0, 0));
        own.connectLasers(receiver.SceneObject);
        host.Run(0.1f);
    }

    [Fact]
    public void A_receiver_of_another_colour_takes_nothing()
    {
        receiver.colorNeeded = Color.White;
        HandOver();
        Assert.False(receiver.connected || device.assigned || listener.Heard.Count > 0);
    }

    [Theory]
    [InlineData(2, 0), InlineData(4, 5)]
    public void A_connection_outlasts_its_maker_and_breaks_when_something_comes_between(float x, float z)
    {
        HandOver();
        player.Transform.Position = new(4.3f, 0, -5);
        host.Run(0.1f);
        Assert.Equal((true, 4), (receiver.connected, MathF.Round(device.lRenderer.Points[1].X)));

        var obstacle = Course.Box(new(x, 0, z), new(0.5f), "obstacle").SceneObject;
        host.Run(0.1f);
        SceneObject.DestroyNow(obstacle);
        host.Run(0.1f);
        Assert.Equal([true, false], listener.Heard);
        Assert.Equal((false, 1000), (connector.SceneObject.ActiveSelf, MathF.Round(device.lRenderer.Points[1].X)));
    }

    [Fact]
    public void Of_two_beams_the_last_to_go_ends_the_connection()
    {
        HandOver();
        player.Transform.Position = new(4.3f, 0, -5);
        var other = Beam<laserConnector>();
        other.layer = LayerMask.All;
        other.receiver = receiver.SceneObject;
        other.Transform.Position = new(4, 0, 20);
        other.Transform.LookAt(receiver.Transform.Position);
        host.Run(0.1f);
        foreach (var z in new[] { 5, 15 })
        {
            Course.Box(new(4, 0, z), new(0.5f), "obstacle");
            host.Run(0.1f);
            Assert.Equal(z == 5, receiver.connected);
        }
    }

    [Fact]
    public void Who_steps_out_of_the_beam_and_back_is_noticed_again()
    {
        foreach (var z in new[] { 5, 0, 5 })
        {
            player.Transform.Position = new(4.3f, 0, z);
            host.Frame(0.02f);
            Assert.Equal(z == 0, device.forceFieldEnabled);
        }
    }

    [Theory]
    [InlineData(false, false, 100), InlineData(true, false, 88), InlineData(true, true, 0)]
    public void It_hurts_only_whom_it_may(bool players, bool kills, float left)
    {
        var life = player.AddComponent<health>();
        life.healthAmount = life.maxHealthAmount = 100;
        device.canDamageVehicles = true;
        device.canDamagePlayer = players;
        device.canKillWithOneHit = kills;
        device.damageAmount = 2; // for each of six sixtieths
        for (var frame = 0; frame < 5; frame++) host.Frame(0.02f);
        Assert.Equal(left, life.healthAmount, 0.01f);
    }
}
