using System.Numerics;
using Game.City;
using Game.Content;

namespace Game.Tests;

public sealed class SwungLoadTests : HeroInCity
{
    /// <summary>It hangs still until somebody comes, who may stand right beside it as a saved game goes on.</summary>
    [Fact]
    public void The_swinging_load_does_not_shoot_to_where_it_should_be()
    {
        Character.Move(Hub, Spot.Find("Before The Rail").Transform);
        var load = SceneObject.FindComponent<SwungLoad>().Crate;
        load.Transform.Position += new Vector3(4, 0, 0);
        for (var i = 0; i < 20; i++)
        {
            Host.Run(0.02f);
            Assert.True(load.Velocity.Length() < 6);
        }
    }
}
