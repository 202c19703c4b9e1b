using Game.City;
using Game.Content;

namespace Game.Tests;

public sealed class HarbourTests : HeroInCity
{
    [Fact]
    public void A_boat_comes_off_the_steps_by_the_quay()
    {
        var boat = SceneObject.FindComponents<Rigging>().First().Transform;
        var landing = SceneObject.FindComponents<Transform>()
            .First(static thing => thing.Name == "Landing" && thing.Position is { X: > 140, Z: < -200 });
        boat.Position = landing.Position with { X = landing.Position.X - 3, Y = 0.1f };
        RunUntil(() => boat.Position.Y < CityPlan.SeaLevel + 0.25f, 15);
    }
}
