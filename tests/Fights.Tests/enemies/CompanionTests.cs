using System.Numerics;
using Game.City;
using Game.Content;

namespace Game.Tests;

/// <summary>Those whom the hero has asked along.</summary>
public sealed class CompanionTests : HeroInCity
{
    AINavMesh Wren()
    {
        var legs = SceneObject.Find("Wren").GetComponentInChildren<AINavMesh>();
        legs.GetComponentInChildren<Usable>().Used.Invoke(Hub.SceneObject);
        return legs;
    }

    [Fact]
    public void A_companion_who_has_caught_up_steps_out_of_the_picture()
    {
        var wren = Wren();
        wren.AITransform.Position = Hub.Transform.Position - 2 * Hub.Transform.Forward;
        Host.Run(4);
        var view = Camera.Main.Transform;
        Assert.True(MathF.Abs(Vector3.Dot(wren.AITransform.Position - Hub.Transform.Position, view.Right)) > 0.8f);
        Assert.InRange(Vector3.Distance(wren.AITransform.Position, Hub.Transform.Position), 1, 4);
    }

    [Fact]
    public void A_companion_waits_on_the_shore_for_whoever_dives()
    {
        var wren = Wren();
        Character.Move(Hub, Spot.Find("Before The Air Bottle").Transform);
        wren.AITransform.Position = Position + Vector3.UnitX;
        Host.Run(0.5f);
        Hub.Transform.Position = Spot.Find("Beside The Lost Purse").Transform.Position;
        for (var look = 0; look < 10; look++)
        {
            Host.Run(1);
            Assert.InRange(wren.AITransform.Position.Y, 0, 1);
        }
        Assert.InRange(Vector3.Distance(wren.AITransform.Position, Position), 0, 6);
    }

    [Theory]
    [InlineData("Laser Turret"), InlineData("Gun Turret")]
    public void A_companion_leaves_a_fight_that_the_hero_has_walked_away_from(string turret)
    {
        var wren = Wren();
        Character.Move(Hub, Spot.Find("Lab Start").Transform);
        var foe = SceneObject.FindComponents<health>().First(life => life.Name == turret);
        wren.AITransform.Position = foe.Transform.Position + Vector3.UnitX * 2.5f;
        RunUntil(() => Vector3.Distance(wren.AITransform.Position, Position) < 6, 20);
    }
}
