using System.Numerics;
using Game.City;
using Game.Content;
using Game.Shell;
using Playtest;

namespace Game.Tests;

/// <summary>Whatever puts the hero somewhere, or on his feet, does so where he can walk on: in nothing solid, and behind no wall.</summary>
public sealed class RoomToStandTests : KeptGame
{
    static Vector3 Position => Hero.Transform.Position;

    void GoTo(Vector3 feet, float yaw = 0)
    {
        Character.Move(Hero, feet, Quaternion.Euler(0, yaw, 0));
        host.Run(0.4f);
    }

    void CheckThatHeIsFree(string after, Vector3 near, float within)
    {
        var around = Physics.OverlapSphere(Hero.mainPlayerController.mainCollider.Bounds.Centre, 0.03f, Masks.Ground, hitTriggers: false)
            .FirstOrDefault(static thing => !thing.Transform.IsBelow(Hero.Transform));
        var from = Position;
        Devices.Next.Press(Key.S);
        host.Run(0.8f);
        Devices.Next.Release(Key.S);
        Assert.True(!around && Vector3.Distance(near, from) < within && from.Y > -0.1f && Vector3.Distance(from, Position) > 0.7f,
            $"{after}: he is {from - near} from there in {around?.Name}, and walks {Position - from}");
    }

    [Fact]
    public void Nobody_is_put_into_what_has_come_to_his_place()
    {
        Shortcut.IntoGame(ModeSelection.FreeMode, level: 1, host.Run);
        var checkpoints = SceneObject.FindComponent<checkpointSystem>();
        var pad = SceneObject.FindComponent<quickTravelStationSystem>();
        var checkpoint = checkpoints.checkPoinElementtList[0].Transform;
        checkpoints.setCurrentCheckpointElement(checkpoint);
        foreach (var (place, travel) in new (Transform, Action)[]
        {
            (checkpoint, () => checkpoints.respawnPlayer(Hero.SceneObject)),
            (pad.quickTravelTransform, () => pad.travelToThisStation(Hero.Transform)),
        })
            foreach (var thing in new[] { Cars.Van, Walkers.Template, Buildables.Of(Buildables.Sentry).Built })
            {
                var inTheWay = SceneObject.Instantiate(thing, place.Position with { Y = 0.2f }, Quaternion.Identity);
                host.Run(1);
                travel();
                host.Run(0.6f);
                CheckThatHeIsFree($"{thing.Name} at {place.Name}", place.Position with { Y = 0.2f }, within: 5);
                SceneObject.Destroy(inTheWay);
            }
    }

    [Fact]
    public void Who_falls_beside_a_wall_gets_up_on_his_side_of_it()
    {
        Shortcut.IntoGame(ModeSelection.FreeMode, level: 1, host.Run);
        var place = Spot.Find("Avenue South").Transform.Position;
        Slab(place + new Vector3(0, 0, 1), new(12, 6, 0.3f));
        foreach (var (yaw, push) in new[] { (30, 2), (330, 2), (0, 5) })
        {
            GoTo(place + new Vector3(0, 0, 0.15f), yaw);
            Hero.mainRagdollActivator.pushCharacter(Maths.Yawed(new(0, 0, push), yaw));
            host.Run(0.3f);
            for (var left = 12f; left > 0 && Hero.mainPlayerController.ragdollCurrentlyActive; left -= 0.1f) host.Run(0.1f);
            host.Run(0.3f);
            Assert.True(Position.Z < place.Z + 0.8f, $"pushed by {push} m/s towards {yaw} degrees, he gets up at {Position - place}");
        }
    }

    [Theory, InlineData("comes to"), InlineData("pulls himself up"), InlineData("climbs over an edge")]
    public void Who_has_a_low_ceiling_over_him_ducks_for_as_long(string asHe)
    {
        Shortcut.IntoGame(ModeSelection.FreeMode, level: 1, host.Run);
        var place = Spot.Find("Avenue South").Transform.Position;
        var body = Hero.mainPlayerController;
        var floor = asHe switch { "comes to" => 0, "pulls himself up" => 2.6f, _ => 4.6f };
        GoTo(place);
        if (floor > 0) Slab(place + new Vector3(0, floor / 2, 6), new(6, floor, 8));
        else Hero.mainRagdollActivator.pushCharacter(Vector3.UnitZ);
        host.Run(0.3f);
        var ceiling = Slab(place + new Vector3(0, floor + 1.3f + 2, floor > 0 ? 6 : 0), new(6, 4, 8));

        Devices.Next.Set(Key.W, floor > 0);
        if (floor > 0) Devices.Next.Press(Key.Space);
        host.Run(0.1f);
        Devices.Next.Release(Key.Space);
        for (var left = 12f; left > 0 && (!body.crouching || body.ragdollCurrentlyActive); left -= 0.1f) host.Run(0.1f);
        Devices.Next.Release(Key.W);
        host.Run(1);
        Assert.True(body.crouching && !body.ragdollCurrentlyActive);
        Assert.InRange(Position.Y - place.Y - floor, -0.03f, 0.05f);
        SceneObject.Destroy(ceiling);
        host.Run(0.2f);
        Assert.False(body.crouching);
    }

    [Fact]
    public void Who_changes_shape_on_a_ceiling_stays_below_it()
    {
        Shortcut.IntoGame(ModeSelection.FreeMode, level: 1, host.Run);
        var place = Spot.Find("Avenue South").Transform.Position;
        Slab(place + new Vector3(0, 5, 0), new(20, 0.3f, 20));
        GoTo(place);
        Hero.mainGravitySystem.inputToggleReverseGravity();
        host.Run(3);
        Assert.True(Hero.Transform.Up.Y < -0.99f && Position.Y > 4);
        Assert.True(Hero.GetComponent<Shapeshifter>().Become(Transformations.Beast));
        host.Run(3);
        CheckThatHeIsFree("back on his feet", place, within: 3);
    }

    /// <summary>A hand that was held between two storeys kept whoever fell limp there.</summary>
    [Fact]
    public void What_gets_into_a_house_comes_out_of_its_wall()
    {
        Shortcut.IntoGame(ModeSelection.FreeMode, level: 1, host.Run);
        var below = Spot.Find("Before The House Wall").Transform.Position;
        Assert.True(Physics.Raycast(below + Vector3.UnitY, Vector3.UnitZ, out var wall, 5, Masks.Scenery, hitTriggers: false));
        var balls = new List<Transform>();
        for (var height = 4f; height < 4.7f; height += 0.05f)
        {
            var ball = new SceneObject("Hand");
            ball.Transform.Position = new(wall.Point.X + height, height, wall.Point.Z + 0.1f);
            ball.AddComponent<SphereCollider>().Radius = 0.05f;
            ball.AddComponent<Body>();
            balls.Add(ball.Transform);
        }
        host.Run(3);
        Assert.All(balls, ball => Assert.InRange(ball.Position.Y, 0, 0.5f));
    }

    static SceneObject Slab(Vector3 middle, Vector3 size)
    {
        var slab = new SceneObject("Slab");
        slab.Transform.Position = middle;
        slab.AddComponent<BoxCollider>().Size = size;
        return slab;
    }
}
