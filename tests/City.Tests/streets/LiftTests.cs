using System.Numerics;
using Game.City;
using Game.Content;

namespace Game.Tests;

public sealed class LiftTests : HeroInCity
{
    Lift lift;
    Vector3 foot, outwards;

    void FindAway(string name)
    {
        lift = SceneObject.FindComponents<Lift>().First(lift => lift.Name == name);
        (foot, outwards) = (lift.Transform.Position with { Y = 0.1f }, -lift.Transform.Right);
        RunUntil(() => lift.Transform.Position.Y > 3, 30);
    }

    /// <summary>Over its gate, while it was away.</summary>
    [Theory, InlineData("Tower Lift"), InlineData("Lift")]
    public void Who_has_got_in_below_a_lift_walks_out_again(string name)
    {
        WaitBelow(name);
        Set(Key.W, true, 2);
        Assert.InRange(Vector3.Dot(Position - foot, outwards), lift.Size.X / 2, 20);
        RunUntil(() => lift.Transform.Position.Y < 0.5f, 9);
    }

    [Theory, InlineData("Tower Lift"), InlineData("Lift")]
    public void A_gate_does_not_rise_under_who_stops_in_it(string name)
    {
        WaitBelow(name);
        Character.Move(Hub, foot + outwards * (lift.Size.X / 2 + 0.35f), Hub.Transform.Rotation);
        RunUntil(() => Position.Y > 0.5f || lift.Transform.Position.Y < 0.5f, 9);
        Assert.InRange(Position.Y, 0, 0.3f);
    }

    void WaitBelow(string name)
    {
        FindAway(name);
        Character.Move(Hub, foot, Maths.LookRotation(outwards));
        RunUntil(() => lift.Notice.ActiveSelf, 60);
        Host.Run(1);
    }

    [Theory, InlineData("Tower Lift"), InlineData("Lift")]
    public void An_enemy_below_a_lift_comes_out_after_the_hero(string name)
    {
        FindAway(name);
        Character.Move(Hub, foot + outwards * (lift.Size.X / 2 + 8), Maths.LookRotation(-outwards));
        Hub.mainHealth.healthAmount = Hub.mainHealth.maxHealthAmount = 10000;
        var thug = SceneObject.Instantiate(Enemies.Thug.Hunting, foot, Quaternion.Identity).GetComponentInChildren<findObjectivesSystem>();
        RunUntil(() => Vector3.Dot(thug.Transform.Position - foot, outwards) > lift.Size.X / 2 + 1, 60);
        RunUntil(() => lift.Transform.Position.Y < 0.5f, 60);
    }
}
