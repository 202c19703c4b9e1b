using System.Numerics;
using Game.City;
using Game.Content;

namespace Game.Tests;

public sealed class FlightTests : HeroInCity
{
    flySystem Flight => Hub.mainFlySystem;

    void Pass(float seconds, int rate)
    {
        for (var t = 0f; t < seconds; t += 1f / rate) Host.Frame(1f / rate);
    }

    static SceneObject Block(Vector3 middle, Vector3 size, float pitch = 0)
    {
        var block = new SceneObject("Block");
        block.AddComponent<BoxCollider>().Size = size;
        block.Transform.SetPositionAndRotation(middle, Quaternion.Euler(pitch, 0, 0));
        return block;
    }

    void Rise(float height)
    {
        Use(Abilities.Fly);
        Devices.Next.Press(Key.Space);
        RunUntil(() => Position.Y > height, 9);
        Set(Key.Space, false, 1.5f);
    }

    /// <summary>The pavement has joints.</summary>
    [Theory, InlineData(60, 40), InlineData(5, 12), InlineData(240, 12)]
    public void Who_takes_off_as_he_runs_is_in_the_air(int rate, int often)
    {
        Powers.setCurrentAbilityByName(Abilities.Fly);
        Set(Key.W, true, 1);
        for (var times = 1; times <= often; times++)
        {
            Devices.Next.Set(Key.F, true);
            Pass(0.05f, rate);
            Devices.Next.Set(Key.F, false);
            Pass(0.25f, rate);
            Assert.True(Flight.flyModeActive, $"he still runs after his {times}. take-off, at {Position}");
            Flight.enableOrDisableFlyingMode(false);
            RunUntil(() => Hero.playerOnGround, 3);
            Host.Run(0.3f + times % 7 * 0.05f);
        }
    }

    [Fact]
    public void Who_has_stood_still_below_an_awning_takes_off()
    {
        Character.Move(Hub, Spot.Find("Plaza").Transform);
        Block(Position + new Vector3(0, 2.5f, 0), new(6, 0.2f, 6));
        Host.Run(2);
        Use(Abilities.Fly);
        Host.Run(0.5f);
        Assert.True(Flight.flyModeActive);
    }

    [Theory, InlineData(60), InlineData(5), InlineData(240)]
    public void Who_brushes_a_roof_flies_on(int rate)
    {
        const float height = 45;
        var house = Block(Position + new Vector3(0, height / 2, 40), new(16, height, 16));
        Rise(height + 0.8f);
        Hub.mainPlayerCamera.setLookAngleValue(new(0, MathF.Atan2(Position.Y - height + 0.3f, 38) * Maths.Rad2Deg + 9)); // at its near edge
        Host.Run(0.5f);
        Set(Key.LeftShift, true);
        Set(Key.W, true);
        Pass(4, rate);
        Assert.True(Position.Z > house.Transform.Position.Z + 10, "he is not past the house");
        Assert.Equal((true, 100), (Flight.flyModeActive, Hub.mainHealth.healthAmount));
    }

    /// <summary>Most land this way: forward held, looking down at the street.</summary>
    [Theory]
    [InlineData(30, false, 60), InlineData(60, false, 60), InlineData(30, true, 60), InlineData(30, false, 5), InlineData(30, true, 5),
        InlineData(30, false, 240), InlineData(30, true, 240)]
    public void Who_flies_down_into_the_street_stands(float down, bool faster, int rate)
    {
        Rise(20);
        Hub.mainPlayerCamera.setLookAngleValue(new(0, down));
        Host.Run(0.3f);
        Set(Key.LeftShift, faster);
        Set(Key.W, true);
        for (var t = 0f; Position.Y > 0.6f && t < 9; t += 1f / rate) Host.Frame(1f / rate);
        var from = Position;
        Pass(1, rate);
        Assert.False(Flight.flyModeActive, $"still flies, {Vector3.Distance(from, Position):0} m along the ground");
    }

    [Fact]
    public void Who_flies_down_into_a_rising_slope_stands()
    {
        var slope = Block(Position + new Vector3(0, 40, 20), new(30, 1, 80), pitch: -25);
        Hub.Transform.Position = slope.Transform.Position + new Vector3(0, 8, 0);
        Use(Abilities.Fly);
        Hub.mainPlayerCamera.setLookAngleValue(new(0, 40));
        Set(Key.W, true, 2);
        Assert.False(Flight.flyModeActive);
    }

    [Theory, InlineData("a roof"), InlineData("a lift on its way up"), InlineData("a boat")]
    public void Who_sinks_onto_something_stands_on_it(string what)
    {
        var floor = what == "a boat" ? SceneObject.FindComponent<boatController>().Transform
            : Block(Position + new Vector3(0, 20, 0), new(6, 1, 6)).Transform;
        Hub.Transform.Position = floor.Position + new Vector3(0, 8, 0);
        Use(Abilities.Fly);
        var lift = what.StartsWith("a lift") ? floor.SceneObject.AddComponent<Body>() : null;
        if (lift) lift.IsKinematic = true;
        Set(Key.C, true);
        for (var t = 0f; t < 3 && Flight.flyModeActive; t += 0.02f)
        {
            if (lift) lift.MovePosition(floor.Position + new Vector3(0, 0.04f, 0));
            Host.Frame(0.02f);
        }
        Assert.False(Flight.flyModeActive);
    }

    [Fact]
    public void Who_takes_off_from_a_wall_that_is_his_floor_lands_on_it_again()
    {
        Hub.mainGravitySystem.setNormal(-Vector3.UnitX);
        var wall = Block(Position + new Vector3(20, 40, 20), new(1, 60, 60)).Transform;
        Hub.Transform.Position = wall.Position - new Vector3(1, 0, 0);
        RunUntil(() => Hero.playerOnGround, 3);
        Use(Abilities.Fly);
        Host.Run(0.5f);
        Assert.Equal((true, true), (Flight.flyModeActive, Position.X < wall.Position.X - 1.5f));
        Set(Key.C, true, 2);
        Assert.Equal((false, true), (Flight.flyModeActive, Hero.playerOnGround));
    }
}
