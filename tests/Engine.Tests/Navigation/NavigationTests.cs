/*
 * Builds small worlds of boxes, ramps, areas and links, and checks the paths, sampled points and
 * agent advice that come from them. The geometry is put up first, NavigationMesh.Build then makes
 * the mesh from it, and queries come last. Find writes into the one path field, so its status and
 * corners belong to the latest search. Agent and Follow play the part of a game that moves an
 * agent by its advised velocity.
 */
namespace Engine.Tests;

public class NavigationTests : PhysicsWorld
{
    /// <summary>
    /// Reused by every Find within a test, so a failed search must also clear the corners of the
    /// one before.
    /// </summary>
    readonly NavigationPath path = new();

    PathStatus Find(Vector3 from, Vector3 to, int areas = NavigationMesh.AllAreas)
    {
        NavigationMesh.CalculatePath(from, to, path, areas);
        return path.Status;
    }

    /// <summary>
    /// Takes the middle of the underside: a foot at 2.8 with height 0.2 puts the top at 3.
    /// </summary>
    static void Block(Vector3 foot, Vector3 size) => Box(foot + new Vector3(0, size.Y / 2, 0), size);

    [Theory]
    [InlineData(1, false), InlineData(2, false), InlineData(3, true), InlineData(4, true)]
    public void Paths_keep_clear_of_walls_and_are_nearly_the_shortest(int seed, bool square)
    {
        // bevelled corners take up to a twelfth more room than round ones, so gaps just wide enough are left out of the comparison
        var yard = new Yard(seed, square, radius: 0.44f);
        Box(new(0, -0.5f, 0), new(Yard.Half * 2, 1, Yard.Half * 2));
        foreach (var (centre, size, turn) in yard.Boxes) Box(centre, size).Transform.Rotation = turn;
        NavigationMesh.Build();

        var dice = new System.Random(seed);
        for (var round = 0; round < 3; round++)
        {
            var from = yard.OpenSpot(dice);
            // Searches the whole grid once per start; the hundred lookups below then cost next to
            // nothing.
            var shortest = yard.DistancesFrom(from);
            for (var i = 0; i < 100; i++)
            {
                var to = yard.OpenSpot(dice);
                // An unreachable goal may give a partial path, but both ends lie on open ground,
                // so never an invalid one.
                Assert.NotEqual(PathStatus.Invalid, Find(from, to));
                foreach (var (a, b) in path.Corners.Zip(path.Corners.Skip(1)))
                    for (var along = 0f; along < Vector3.Distance(a, b); along += 0.15f)
                        Assert.True(yard.Clearance(Maths.MoveTowards(a, b, along)) > 0.39f, $"{from} to {to} grazes a wall after {a}");
                // The grid found no way with 0.44 m to spare. The mesh may still know one through
                // a tighter gap, so just the length goes unchecked.
                if (float.IsInfinity(shortest(to))) continue;
                Assert.Equal(PathStatus.Complete, path.Status);
                Assert.True(path.Length <= shortest(to) * 1.05f, $"{from} to {to} takes {path.Length} m for {shortest(to)} m");
            }
        }
    }

    /// <summary>A floor at 3 m over the ground from z = 6 to 16.</summary>
    static void Deck()
    {
        Ground();
        Block(new(0, 2.8f, 11), new(10, 0.2f, 10));
    }

    [Theory]
    [InlineData(12, PathStatus.Complete), InlineData(20, PathStatus.Complete), InlineData(6, PathStatus.Partial)]
    public void Stairs_lead_to_the_floor_above_unless_their_steps_are_too_high(int steps, PathStatus expected)
    {
        Deck();
        // Solid blocks, 0.3 m deep, the last one ending at the deck's edge at z = 6. 12 steps rise
        // 0.25 m each, 20 rise 0.15 m and 6 rise 0.5 m, which is too much.
        for (var i = 0; i < steps; i++) Block(new(0, 0, 6 - (steps - i - 0.5f) * 0.3f), new(1.6f, (i + 1) * 3f / steps, 0.3f));
        NavigationMesh.Build();

        Assert.Equal(expected, Find(new(3, 0, 12), new(3, 3, 12)));
        // The goal lies straight above the start, so a partial path ends where it began.
        Near(new(3, expected == PathStatus.Complete ? 3 : 0, 12), path.Corners[^1]);
        // Proves the way goes out to the stairs: with 12 steps they begin at z = 6 - 3.6 = 2.4.
        if (expected == PathStatus.Complete) Assert.Contains(path.Corners, corner => corner.Z < 4);
    }

    [Theory]
    [InlineData(6, true, PathStatus.Complete), InlineData(6, false, PathStatus.Complete), InlineData(2, true, PathStatus.Partial)]
    public void A_ramp_is_walked_up_unless_it_is_too_steep(float length, bool convex, PathStatus expected)
    {
        Deck();
        var ramp = new SceneObject("ramp").AddComponent<MeshCollider>();
        ramp.Mesh = Shapes.Wedge;
        ramp.Convex = convex;
        (ramp.Transform.Position, ramp.Transform.LocalScale) = (new(0, 1.5f, 6 - length / 2), new(2, 3, length));
        NavigationMesh.Build();
        Assert.Equal(expected, Find(new(3, 0, 12), new(3, 3, 12)));
    }

    [Fact]
    public void The_mesh_keeps_away_from_drops_low_ceilings_and_nothing_that_moves()
    {
        Deck();
        // Leaves 1.2 m of headroom. The slab's edges are 2 m from its middle, so a search of 1 m
        // from there must find nothing.
        Block(new(20, 1.2f, 0), new(4, 0.2f, 4));
        Dynamic(Box(new(-20, 1, 0), new(2)));
        Box(new(-30, 1, 0), new(2)).IsTrigger = true;
        NavigationMesh.Build();

        Assert.True(NavigationMesh.SamplePosition(new(5, 3, 11), out var onDeck, 1));
        // The deck ends at x = 5 and the mesh stops 0.4 m before it.
        Near(new(4.6f, 3, 11), onDeck);
        Assert.False(NavigationMesh.SamplePosition(new(20, 0, 0), out _, 1));
        Assert.True(NavigationMesh.SamplePosition(new(-20, 0, 0), out _, 0.01f));
        Assert.True(NavigationMesh.SamplePosition(new(-30, 0, 0), out _, 0.01f));
        Assert.Equal(PathStatus.Invalid, Find(Vector3.Zero, new(0, 30, 0)));
        Assert.Empty(path.Corners);
    }

    [Fact]
    public void A_walker_kept_to_an_area_goes_round_by_it()
    {
        Ground();
        // The two areas form an L, x -1 to 1 and then z 9 to 11, with its inner corner at (1, 0,
        // 9). The path may touch that corner, since the edge of an area needs no margin as a wall
        // does.
        foreach (var (centre, size) in new (Vector3, Vector3)[] { (new(0, 0, 5), new(2, 1, 12)), (new(5, 0, 10), new(12, 1, 2)) })
        {
            var area = new SceneObject().AddComponent<NavigationArea>();
            area.Area = "Footpath";
            area.Centre = centre;
            area.Size = size;
        }
        NavigationMesh.Build();
        var footpath = NavigationArea.MaskOf("Footpath");

        Assert.Equal(PathStatus.Complete, Find(Vector3.Zero, new(10, 0, 10), footpath));
        Assert.Equal(3, path.Corners.Count);
        Near(new(1, 0, 9), path.Corners[1]);
        Find(Vector3.Zero, new(10, 0, 10));
        Assert.Equal(2, path.Corners.Count);
        Assert.True(NavigationMesh.SamplePosition(new(6, 0, 0), out var nearest, 10, footpath));
        Near(new(1, 0, 0), nearest);
    }

    static void TwoRoofs(bool bothWays)
    {
        // The roofs end at x = 5 and begin again at x = 8, with the link's ends 1 m inside those
        // edges.
        Block(Vector3.Zero, new(10, 5, 10));
        Block(new(13, 0, 0), new(10, 5, 10));
        var link = new SceneObject().AddComponent<NavigationLink>();
        link.Start = new(4, 5, 3);
        link.End = new(9, 5, 3);
        link.BothWays = bothWays;
        NavigationMesh.Build();
    }

    [Theory]
    [InlineData(true, PathStatus.Complete), InlineData(false, PathStatus.Partial)]
    public void A_link_joins_two_roofs(bool bothWays, PathStatus back)
    {
        TwoRoofs(bothWays);
        Assert.Equal(PathStatus.Complete, Find(new(0, 5, 0), new(13, 5, 0)));
        // The flag at an index stands for the stretch from that corner to the next: start, link
        // start, link end, goal.
        Assert.Equal([false, true, false, false], path.Corners.Select((_, i) => path.IsLink(i)));
        Assert.Equal(back, Find(new(13, 5, 0), new(0, 5, 0)));
    }

    static NavigationAgent Agent(Vector3 at, Vector3 to)
    {
        var agent = new SceneObject("agent").AddComponent<NavigationAgent>();
        Assert.True(agent.Warp(at));
        Assert.True(agent.SetDestination(to));
        return agent;
    }

    static void Follow(NavigationAgent agent)
    {
        // The agent does not move itself here, so its advice is applied in steps of 0.02 s, for 20
        // s at most, or until it reaches a link.
        for (var i = 0; i < 1000 && !agent.IsOnLink; i++) agent.Transform.Position += agent.DesiredVelocity * 0.02f;
    }

    [Fact]
    public void An_agent_advises_the_way_round_a_wall_from_wherever_it_is_put()
    {
        Ground();
        // Spans x from -3 to 5, so from x = 0 the left end is nearer, while from x = 4 it is the
        // right one.
        Block(new(1, 0, 5), new(8, 3, 1));
        NavigationMesh.Build();
        var agent = Agent(Vector3.Zero, new(0, 0, 10));
        Run(1);
        Assert.Equal(Vector3.Zero, agent.Transform.Position);
        Assert.True(agent.DesiredVelocity.X < -1);
        // Straight on it would be 10 m; the way round by the left end is about 12.5 m.
        Assert.InRange(agent.RemainingDistance, 11.5f, 13);

        agent.Transform.Position = new(4, 0, 3);
        Assert.True(agent.DesiredVelocity.X > 1);
        agent.IsStopped = true;
        Assert.Equal(Vector3.Zero, agent.DesiredVelocity);
        agent.IsStopped = false;
        Follow(agent);
        Near(new(0, 0, 10), agent.Transform.Position, 0.1f);
    }

    [Fact]
    public void An_agent_holds_to_a_link_until_the_jump_is_completed()
    {
        TwoRoofs(bothWays: true);
        var agent = Agent(new(0, 5, 0), new(13, 5, 0));
        agent.AutoTraverseLinks = false;
        Follow(agent);
        Near(new(4, 5, 3), agent.LinkStart);

        agent.Transform.Position = new(6.5f, 7, 3);
        // In mid-jump a new destination is accepted, but the end of the link must stay until
        // CompleteLink; after that the agent heads for the new goal.
        agent.SetDestination(new(14, 5, 0));
        Near(new(9, 5, 3), agent.LinkEnd);
        agent.Transform.Position = new(9.5f, 5, 3);
        agent.CompleteLink();
        Follow(agent);
        Near(new(14, 5, 0), agent.Transform.Position, 0.1f);
    }

    [Fact]
    public void Without_a_mesh_nothing_is_found()
    {
        Ground();
        // Destroying the object that carries the mesh takes the mesh away at once.
        SceneObject.DestroyNow(NavigationMesh.Build().SceneObject);
        Assert.Equal(PathStatus.Invalid, Find(Vector3.Zero, Vector3.UnitX));
        Assert.False(new SceneObject().AddComponent<NavigationAgent>().IsOnMesh);
    }
}
