/*
 * Checks how bodies move, collide, sleep and answer to writes, on top of the helpers of
 * PhysicsWorld, which build shapes, give them bodies and advance time. Most tests set up a few
 * shapes, run some seconds or single steps, and compare with a value from school mechanics, within
 * a tolerance for the stepping. A step lasts 0.02 s, and pushes take effect in the next step, so
 * what is written before it and what is read after it are different things. Refused values and
 * doubled bodies are noticed through the lines in Logged.
 */
namespace Engine.Tests;

public class BodyTests : PhysicsWorld
{
    /// <summary>A body falls asleep after a second of rest, and must not sleep through what comes in that very step.</summary>
    [Fact]
    public void A_push_counts_however_long_it_has_rested()
    {
        Ground();
        // At 0.02 s a step this covers rests of 0.9 to 1.1 s, on both sides of the moment of
        // falling asleep. The balls stand 2 m apart, from x = -10 to 10, because the earlier ones
        // stay in the world.
        for (var steps = 45; steps < 56; steps++)
        {
            var ball = Dynamic(Ball(new((steps - 50) * 2, 0.5f, 0)));
            Run(steps * Time.PhysicsStep);
            ball.AddForce(new(0, 5, 0), ForceMode.VelocityChange);
            Run(0.1f);
            Assert.True(ball.Position.Y > 0.6f, $"slept on after {steps} steps");
        }
    }

    [Fact]
    public void A_ball_falls_and_comes_to_rest_on_the_ground()
    {
        Ground();
        var ball = Dynamic(Ball(new(0, 5, 0)));
        Run(0.5f);
        // Free fall for half a second covers 1.23 m. The tolerance allows for the error of moving
        // in steps.
        Near(5 - 0.5f * 9.81f * 0.25f, ball.Position.Y, 0.1f);
        Run(5);
        Near(new(0, 0.5f, 0), ball.Position);
        Near(0, ball.Velocity.Length(), 0.01f);
    }

    /// <summary>
    /// With 2 kg and a push of 10, a force gives 10 / 2 * 0.02 = 0.1 and an acceleration 10 * 0.02
    /// = 0.2, while an impulse gives 10 / 2 = 5 and a velocity change the full 10.
    /// </summary>
    [Theory]
    [InlineData(ForceMode.Force, 0.1f)]
    [InlineData(ForceMode.Acceleration, 0.2f)]
    [InlineData(ForceMode.Impulse, 5)]
    [InlineData(ForceMode.VelocityChange, 10)]
    public void A_push_survives_a_velocity_written_in_the_same_step(ForceMode mode, float speed)
    {
        var body = Dynamic(Ball(Vector3.Zero), 2);
        body.UseGravity = false;
        body.AddForce(new(10, 0, 0), mode);
        body.Velocity = Vector3.Zero;
        // This reads the velocity before writing it. If the reading already held the waiting push,
        // the push would be written back and then added once more.
        body.Velocity += new Vector3(0, 0, 1); // and is not counted twice by who changes what is there
        Steps(1);
        Near(new(speed, 0, 1), body.Velocity, 0.001f);
        // The second step shows that the push is used up by the first.
        Steps(1);
        Near(new(speed, 0, 1), body.Velocity, 0.001f);
    }

    [Fact]
    public void A_force_beside_the_centre_turns_the_body()
    {
        var body = Dynamic(Box(Vector3.Zero, Vector3.One), 6);
        body.UseGravity = false;
        body.AngularDrag = 0;
        // inertia of a cube of 6 kg and 1 m about its centre: 1
        body.AddForceAtPosition(new(0, 0, 2), new(0.5f, 0, 0), ForceMode.Impulse);
        Steps(1);
        // An impulse of 2 along z at an arm of 0.5 along x gives a spin of -1 about y, as the
        // inertia is 1.
        Near(new(0, -1, 0), body.AngularVelocity, 0.01f);
        Near(new(0, 0, 2 / 6f), body.Velocity, 0.01f);
        // The point adds the spin times its arm, 1 * 0.5, to the speed of the centre.
        Near(new(0, 0, 2 / 6f + 0.5f), body.GetPointVelocity(new(0.5f, 0, 0)), 0.02f);
    }

    [Fact]
    public void The_centre_of_mass_follows_from_the_colliders_or_is_given()
    {
        var thing = new SceneObject("hammer");
        Box(new(0, 1, 0), Vector3.One, "head", thing.Transform);
        // The grip's object sits at the origin, and its shape is moved down by its own centre. Two
        // equal cubes at heights 1 and -1 balance at 0, which only holds if that offset is
        // counted.
        Box(new(0, 0, 0), new(1, 1, 1), "grip", thing.Transform).Centre = new(0, -1, 0);
        var body = thing.AddComponent<Body>();
        Near(Vector3.Zero, body.CentreOfMass);
        thing.Transform.GetChild(1).SceneObject.SetActive(false);
        Near(new(0, 1, 0), body.CentreOfMass);
        body.CentreOfMass = new(0.5f, 0, 0);
        Near(new(0.5f, 0, 0), body.CentreOfMass);
        // The position is that of the transform, so moving the centre of mass must not move it.
        Near(Vector3.Zero, body.Position);
    }

    [Fact]
    public void Frozen_axes_do_not_move()
    {
        Ground();
        var body = Dynamic(Box(new(0, 3, 0), Vector3.One));
        body.Constraints = Freeze.PositionX | Freeze.Rotation;
        // Hits above the centre and along both x and z, so the body would tip and drift if an axis
        // were not held.
        body.AddForceAtPosition(new(5, 0, 5), new(0, 3.5f, 0), ForceMode.Impulse);
        Run(0.3f);
        Near(0, body.Position.X, 1e-4f);
        Assert.True(body.Position.Z > 1);
        // A quaternion and its negative are the same rotation, hence the absolute value.
        Near(1, MathF.Abs(body.Rotation.W), 1e-4f);
        body.Constraints = Freeze.None;
        body.AddForce(new(5, 0, 0), ForceMode.Impulse);
        Run(0.1f);
        Assert.True(body.Position.X > 0.2f);
    }

    [Theory]
    [InlineData(Freeze.PositionX | Freeze.Rotation), InlineData(Freeze.Position),
        InlineData(Freeze.PositionX | Freeze.PositionZ | Freeze.RotationX | Freeze.RotationZ)]
    public void Frozen_against_a_wall_is_no_trouble(Freeze constraints)
    {
        Ground();
        Box(new(-1, 0, 0), new(1, 10, 10));
        // The ball begins 0.05 inside the wall, whose face is at x = -0.5, and 0.05 inside the
        // ground. Contacts want to push it out along x, which is frozen in all three cases, so it
        // has to stay put without anything being logged.
        var body = Dynamic(Ball(new(-0.35f, 0.15f, 0), 0.2f));
        body.Constraints = constraints;
        for (var i = 0; i < 50; i++)
        {
            body.AddForce(new(-5, 0, 1));
            Steps(1);
        }
        Near(-0.35f, body.Position.X, 0.001f);
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_kinematic_body_stays_where_it_is_put_and_starts_at_rest_when_freed()
    {
        var body = Dynamic(Ball(new(0, 10, 0)));
        body.Velocity = new(3, 0, 0);
        body.IsKinematic = true;
        // A kinematic body takes no pushes, and this one must not be saved up for when it is freed
        // either.
        body.AddForce(new(0, 50, 0), ForceMode.Impulse);
        Run(0.5f);
        Near(new(0, 10, 0), body.Position, 1e-4f);
        body.IsKinematic = false;
        body.AddForce(new(0, 2, 0), ForceMode.VelocityChange);
        // The old speed of 3 is gone, and the new push waits for the step, so the velocity reads
        // zero until then.
        Assert.Equal(Vector3.Zero, body.Velocity);
        Steps(1);
        Near(2 - 9.81f * 0.02f, body.Velocity.Y, 0.01f);
    }

    [Fact]
    public void A_kinematic_body_moved_by_physics_pushes_what_is_in_its_way()
    {
        var ground = Ground();
        ground.Material = new PhysicsMaterial { DynamicFriction = 0.1f, StaticFriction = 0.1f };
        var crate = Dynamic(Box(new(1.2f, 0.5f, 0), Vector3.One), 10);
        var ram = Kinematic(Box(new(0, 0.6f, 0), Vector3.One));
        for (var i = 1; i <= 50; i++)
        {
            // The ram goes 0.04 a step and ends at x = 2 with its face at 2.5, so the crate's
            // centre must be near 3 or beyond. It hovers 0.1 above the ground to keep out of
            // contact with it.
            ram.MovePosition(new(i * 0.04f, 0.6f, 0));
            Steps(1);
            Near(i * 0.04f, ram.Position.X, 1e-4f);
        }
        Assert.True(crate.Position.X > 2.9f, $"{crate.Position}");
        Near(0.5f, crate.Position.Y, 0.1f);
    }

    [Theory]
    [InlineData("off"), InlineData("trigger"), InlineData("elsewhere"), InlineData("lower"), InlineData("smaller")]
    public void A_sleeper_notices_when_its_floor_goes(string how)
    {
        var building = Kinematic(Box(new(20, 0, 0), Vector3.One));
        // The floor is tried once without a body and once below a kinematic one, as a change has
        // to reach the sleeping crate in both arrangements.
        foreach (var parent in new[] { null, building.Transform })
        {
            var floor = Box(new(0, -0.5f, 0), new(4, 1, 4), "floor", parent);
            var crate = Dynamic(Box(new(0, 0.5f, 0), Vector3.One));
            Run(3);
            // The crate must really be at rest here, or the rest of the test would not show that
            // it was woken.
            Assert.False(crate.IsMoving);
            if (how == "off") floor.Enabled = false;
            if (how == "trigger") floor.IsTrigger = true;
            if (how == "elsewhere") floor.Transform.Position = new(50, 0, 0);
            if (how == "lower") floor.Transform.Position = new(0, -1, 0);
            if (how == "smaller") floor.Size = new(4, 0.2f, 4);
            Run(0.5f);
            // The smallest drop is that of the thinner floor, whose top sinks from 0 to -0.4 and
            // lets the crate's centre down to 0.1.
            Assert.True(crate.Position.Y < 0.2f, $"{how}, below {parent}: {crate.Position}");
            // Both go before the second round, which builds the same pair in the same place.
            SceneObject.DestroyNow(floor.SceneObject);
            SceneObject.DestroyNow(crate.SceneObject);
        }
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Lifts_and_doors_moved_by_hand_push_what_is_in_their_way(bool hasBody)
    {
        Ground();
        var lift = Box(new(0, -0.4f, 0), new(4, 1, 4), "lift");
        var crate = Dynamic(Box(new(1, 0.7f, 0), Vector3.One), 20);
        // A character's position is at its feet, so it is later compared with the lift's top, 0.5
        // above the lift's centre, where the crate needs 1.
        var walker = Character(new(-1, 0.2f, 0));

        var hinge = new SceneObject("hinge").Transform;
        hinge.Position = new(10, 1.1f, 0);
        var door = Box(new(11, 1.1f, 0), new(2, 2, 0.1f), "door", hinge);
        var visitor = Character(new(11, 0.05f, 1));
        if (hasBody) foreach (var moved in new[] { lift, door }) Kinematic(moved);
        Run(0.5f);
        for (var i = 0; i < 100; i++)
        {
            lift.Transform.Position += new Vector3(0, 0.05f, 0);
            // In a hundred steps the door turns 60 degrees towards the visitor, who stands at 45
            // degrees as seen from the hinge, so it has to push to get past.
            hinge.Rotate(new Vector3(0, -0.6f, 0));
            Steps(1);
            Near(lift.Transform.Position.Y + 1, crate.Position.Y);
            Near(lift.Transform.Position.Y + 0.5f, walker.Position.Y);
        }
        // In the hinge's own space the door lies along x, so a positive z means that the visitor
        // is still on the side where it started.
        var beside = hinge.InverseTransformPoint(visitor.Position);
        Assert.True(beside.Z > 0.3f, $"the door went through: {beside}");
    }

    [Fact]
    public void A_body_below_a_moving_transform_is_carried_and_goes_on_falling()
    {
        var platform = Box(new(0, -0.5f, 0), new(4, 1, 4), "platform");
        var crate = Dynamic(Box(new(1, 1.5f, 0), Vector3.One));
        crate.Transform.SetParent(platform.Transform);
        for (var i = 0; i < 100; i++)
        {
            platform.Transform.Position += new Vector3(0.1f, 0, 0);
            Steps(1);
        }
        // The platform went 10 along x and took the crate from 1 to 11, while gravity brought it
        // down onto the platform's top.
        Near(new(11, 0.5f, 0), crate.Position, 0.05f);
        crate.Velocity = new(0, 0, 1);
        // Leaving the parent must change neither the pose nor the speed just written.
        crate.Transform.SetParent(null);
        Near(new(11, 0.5f, 0), crate.Position, 0.05f);
        Near(new(0, 0, 1), crate.Velocity);
    }

    [Fact]
    public void Nested_bodies_move_each_by_itself()
    {
        Ground();
        var above = Dynamic(Ball(new(0, 20, 0)));
        var below = Dynamic(Ball(new(3, 0.5f, 0), parent: above.Transform));
        Run(1);
        // Simulated motion of the outer body does not carry the inner one along, although its
        // transform is the parent.
        Assert.True(above.Position.Y < 16);
        Near(new(3, 0.5f, 0), below.Position);
        above.Position += new Vector3(0, 0, 2); // but a write moves the whole tree
        Near(new(3, 0.5f, 2), below.Position);
        Run(0.1f);
        Near(new(3, 0.5f, 2), below.Position);
    }

    [Fact]
    public void Colliders_belong_to_the_nearest_body_above_whatever_changes()
    {
        var root = new SceneObject("root");
        var arm = Ball(new(0, 5, 0), parent: root.Transform);
        Assert.False(arm.Body);
        var outer = root.AddComponent<Body>();
        outer.UseGravity = false;
        Assert.Same(outer, arm.Body);
        Run(0.1f);
        var inner = arm.SceneObject.AddComponent<Body>();
        Run(0.5f);
        Assert.Same(inner, arm.Body);
        // The inner body has gravity and falls about 1.2 m, where the outer one had it switched
        // off.
        Assert.True(arm.Transform.Position.Y < 4.5f);
        var height = arm.Transform.Position.Y;
        SceneObject.DestroyNow(inner);
        Assert.Same(outer, arm.Body);
        Run(0.5f);
        // With the inner body gone its falling speed is gone too, so the arm hangs still under the
        // outer one.
        Near(height, arm.Transform.Position.Y, 1e-3f);
        outer.Velocity = new(1, 0, 0);
        Run(1);
        Near(1, arm.Transform.Position.X, 0.02f);
    }

    [Fact]
    public void A_body_switched_off_and_on_is_where_it_was_and_at_rest()
    {
        Ground();
        var body = Dynamic(Ball(new(3, 6, 2)));
        Run(0.4f);
        var place = body.Position;
        body.SceneObject.SetActive(false);
        Run(0.4f);
        Near(place, body.Position, 0);
        body.SceneObject.SetActive(true);
        Assert.Equal(Vector3.Zero, body.Velocity);
        Steps(1);
        // From rest one step falls about 0.004 m. The speed of some 3.9 m/s from before would have
        // made it 0.08 and failed here.
        Near(place, body.Position, 0.01f);
        Run(3);
        Near(new(3, 0.5f, 2), body.Position);
    }

    [Fact]
    public void A_blast_throws_what_is_near_and_spares_what_is_far()
    {
        var near = Dynamic(Ball(new(2, 0, 0)));
        var far = Dynamic(Ball(new(-9, 0, 0)));
        near.UseGravity = far.UseGravity = false;
        foreach (var body in new[] { near, far }) body.AddExplosionForce(10, Vector3.Zero, 5, 0, ForceMode.Impulse);
        Steps(1);
        // The blast fades evenly with the distance to the surface, not to the centre. The ball's
        // surface is 1.5 away, so 10 * (1 - 0.3) = 7 is left.
        Near(new(10 * (1 - 1.5f / 5), 0, 0), near.Velocity, 0.01f);
        Assert.Equal(Vector3.Zero, far.Velocity);
    }

    [Theory]
    [InlineData(0, false), InlineData(0.5f, false), InlineData(0.8f, true), InlineData(1, false)]
    public void A_thing_bounces_as_high_as_its_material_says(float bounciness, bool isBox)
    {
        Ground();
        Collider thing = isBox ? Box(new(0, 2.5f, 0), Vector3.One) : Ball(new(0, 2.5f, 0));
        // Maximum lets this bounciness win over whatever the ground has.
        thing.Material = new PhysicsMaterial { Bounciness = bounciness, BounceCombine = PhysicsMaterial.Combine.Maximum };
        var body = Dynamic(thing);
        Run(0.8f); // it has been down
        var highest = 0f;
        for (var i = 0; i < 50; i++)
        {
            Steps(1);
            highest = MathF.Max(highest, body.Position.Y - 0.5f);
        }
        // The drop is 2 m, and a bounce keeps the square of the bounciness of it, so 0.8 gives
        // 1.28 m.
        Near(2 * bounciness * bounciness, highest, 0.06f);
    }

    /// <summary>
    /// At 60 the ball covers 1.2 m in a step, more than the wall is thick, so looking only at where
    /// steps end could miss the wall.
    /// </summary>
    [Theory]
    [InlineData(4), InlineData(15), InlineData(60)]
    public void A_thrown_ball_comes_back_from_a_wall_however_fast(float speed)
    {
        Box(new(10, 0, 0), new(1, 10, 10), "wall");
        var ball = Ball(Vector3.Zero, 0.1f);
        ball.Material = new PhysicsMaterial { Bounciness = 0.8f, BounceCombine = PhysicsMaterial.Combine.Maximum };
        var body = Dynamic(ball);
        body.UseGravity = false;
        body.Velocity = new(speed, 0, 0);
        Run(10 / speed + 0.1f);
        Near(-0.8f, body.Velocity.X / speed, 0.05f);
        Near(0, body.Velocity.Y / speed, 0.01f);
    }

    [Fact]
    public void Slippery_feet_slide_where_rough_ones_stand()
    {
        var slope = Box(Vector3.Zero, new(40, 1, 40));
        slope.Transform.Rotation = Quaternion.Euler(0, 0, 15);
        var up = slope.Transform.Up;
        // Half the slab and half the crate make 1, and 0.02 is left so that they do not start
        // inside each other.
        var crate = Dynamic(Box(up * 1.02f, Vector3.One), 10);
        crate.Rotation = slope.Transform.Rotation;
        Run(1);
        var start = crate.Position;
        Run(1);
        Near(start, crate.Position, 0.02f);
        // Minimum makes the crate's zero count against the slope's friction. The crate has been
        // lying still, so the new material must also set it going. It then gains 9.81 * sin 15 =
        // 2.5 m/s each second and slides about 1.27 m.
        crate.GetComponent<Collider>().Material =
            new PhysicsMaterial { DynamicFriction = 0, StaticFriction = 0, FrictionCombine = PhysicsMaterial.Combine.Minimum };
        Run(1);
        Assert.True(Vector3.Distance(start, crate.Position) > 1);
    }

    [Fact]
    public void Bad_values_are_refused_by_name()
    {
        Ground();
        var ball = Ball(new(0, 3, 0), name: "culprit");
        var body = Dynamic(ball, 2);
        var told = Logged.Count;
        body.Mass = 0;
        body.Mass = float.NaN;
        body.Velocity = new(float.NaN, 0, 0);
        body.AddForce(new(0, float.PositiveInfinity, 0));
        body.Rotation = new(float.NaN, 0, 0, 1);
        ball.Radius = -1;
        ball.Centre = new(0, float.NaN, 0);
        // Seven writes make seven lines, and the values from before stay in force.
        Assert.Equal(told + 7, Logged.Count);
        Assert.All(Logged.Skip(told), line => Assert.Contains("culprit", line));
        Assert.Equal((2, 0.5f), (body.Mass, ball.Radius));
        ball.Radius = 0; // says so, and touches nothing
        Run(2);
        Assert.Contains("culprit", Logged[^1]);
        Assert.True(body.Position.Y < -5 && float.IsFinite(body.Position.Y));
        // A proper radius makes the ball solid again, so the same body can land after having
        // fallen through.
        ball.Radius = 0.5f;
        body.Position = new(0, 2, 0);
        body.Velocity = Vector3.Zero;
        Run(2);
        Near(0.5f, body.Position.Y);
    }

    [Fact]
    public void Of_two_bodies_the_second_takes_over_from_the_first()
    {
        Ground();
        var ball = Ball(new(0, 5, 0), name: "doubled");
        var first = Dynamic(ball);
        var second = Dynamic(ball);
        Assert.Contains("doubled", Logged[^1]);
        // Only the second is left to move the ball, which shows that it was not merely noted and
        // ignored.
        SceneObject.DestroyNow(first);
        Run(2);
        Near(0.5f, ball.Transform.Position.Y);
        Assert.Same(second, ball.Body);
    }
}
