using Game.City;
using Game.Content;

namespace Game.Tests;

/// <summary>The bare city, before any feature has furnished it.</summary>
public sealed class CityPlanTests : IDisposable
{
    readonly Host host = new();
    readonly CityPlan city = new();
    readonly NavigationPath path = new();

    public CityPlanTests() => Scenes.Populate(city.Build);

    public void Dispose() => host.Dispose();

    [Fact]
    public void Every_enemy_spot_can_be_walked_to_from_the_start_of_its_place()
    {
        foreach (var arena in Places.All.Select(city.ArenaOf))
            foreach (var spot in arena.Enemies)
            {
                NavigationMesh.CalculatePath(arena.Start.Transform.Position, spot.Transform.Position, path);
                Assert.True(path.Status == PathStatus.Complete, $"the way to {spot.Name} is {path.Status}");
                Assert.True(Vector3.Distance(path.Corners[^1], spot.Transform.Position) < 0.3f, $"something stands on {spot.Name}");
            }
        Assert.All(city.ArenaOf(Places.Rooftops).Enemies, spot => Assert.True(spot.Transform.Position.Y > 7));
        Assert.All(city.ArenaOf(Places.Avenue).Enemies, spot => Assert.True(spot.Transform.Position.Y > 60));
    }

    [Fact]
    public void Paths_through_the_city_pass_through_nothing_and_passers_by_keep_to_their_footways()
    {
        var dice = new System.Random(1);
        var footways = city.Footways.ToArray();
        for (var i = 0; i < 200; i++)
        {
            var areas = i % 4 == 0 ? NavigationArea.MaskOf(CityPlan.FootwayArea) : NavigationMesh.AllAreas;
            Assert.True(NavigationMesh.CalculatePath(OnStreet(), OnStreet(), path, areas));
            Assert.Equal(PathStatus.Complete, path.Status);
            foreach (var (from, to) in path.Corners.Zip(path.Corners.Skip(1)))
            {
                var blocked = Physics.SphereCast(from + Vector3.Up, 0.35f, to - from, out var hit, Vector3.Distance(from, to),
                    Masks.Scenery, false);
                if (blocked && !hit.Body) Assert.Fail($"the way from {from} to {to} meets {hit.Collider.Name} at {hit.Point}");
                if (i % 4 == 0)
                    Assert.Contains(footways, way => Vector3.Distance(way.ClosestPoint((from + to) / 2), (from + to) / 2) < 0.01f);
            }

            Vector3 OnStreet() =>
                dice.Pick(city.Blocks.ToArray()).Middle + Maths.Yawed(new(dice.Next(-28, 28), 0, CityPlan.Footway), dice.Next(4) * 90);
        }
    }

    [Fact]
    public void Lanes_and_the_ground_promised_to_features_are_clear()
    {
        foreach (var lane in city.Lanes)
            Assert.Empty(Physics.OverlapBox(lane.At(CityPlan.Cell / 2) + Vector3.Up * 2, new(1.1f, 1.9f, CityPlan.Cell / 2),
                Maths.LookRotation(lane.Direction)));
        foreach (var place in new[] { Places.Garage, Places.Range, Places.Dojo, Places.Lab, Places.Market, Places.Harbour })
            Assert.Empty(Physics.OverlapBox(city.Middle(place) + Vector3.Up * 3, new(Places.OpenGround, 2.9f, Places.OpenGround),
                Quaternion.Identity));
    }

    [Fact]
    public void There_is_ground_everywhere_within_the_bounds_and_no_way_past_them()
    {
        const int bounds = 1 << Layers.IgnoreRaycast;
        for (var yaw = 0; yaw < 360; yaw++)
        {
            var (eye, way) = (new Vector3(0, 200, 0), Maths.Yawed(Vector3.Forward, yaw));
            Assert.True(Physics.Raycast(eye, way, out var edge, 600, bounds, false));
            for (var away = edge.Distance - 0.3f; away > 0; away -= 3)
                Assert.True(Physics.Raycast(eye + way * away, Vector3.Down, 210, Masks.Scenery, false), $"a hole under {eye + way * away}");
        }
        Assert.True(Physics.Raycast(new(0, 200, 0), Vector3.Up, 200, bounds, false));
    }
}
