/*
 * Tests joints on limp people, a hinged door and a hanging load. The bones and their limits come
 * from LimpBody, and the door and the load get a ConfigurableJoint set up in place. Each test
 * disturbs the joint by a fall, a push, a displacement or the loss of its partner, advances time,
 * and then measures gaps, angles or speeds. The limits on gaps only make sense beside the rest
 * distances in LimpBody, of which the longest between a bone and its parent is 0.45 m.
 */
namespace Engine.Tests;

public class JointTests : PhysicsWorld
{
    [Fact]
    public void Limp_bodies_fall_on_stairs_and_come_to_rest()
    {
        Ground();
        // Each step is a full block from -0.1 up to 0.2 * i + 0.1, so the stairs rise by 0.2 m:
        // the first top is at 0.1 and the tenth at 1.9, with no gaps below.
        for (var i = 0; i < 10; i++) Box(new(0, i * 0.1f, -i * 0.3f), new(4, 0.2f * (i + 1), 0.3f), "step");
        const int falls = 10;
        var still = 0;
        for (var fall = 0; fall < falls; fall++)
        {
            // Starts at 20 m and comes 1 m lower with every round, so the ten falls differ in how
            // they hit the stairs.
            var person = new LimpBody(new(0, 20 - fall, -1.4f));
            var top = 0f;
            for (var t = 0; t < 600; t++)
            {
                Steps(1);
                // The first 9 s are for falling and settling; only the highest speed after that
                // decides whether the person lies still.
                if (t > 450) top = MathF.Max(top, person.Parts.Max(part => part.Velocity.Length()));
                // The pelvis comes first in Parts and has no parent bone to measure against.
                foreach (var part in person.Parts.Skip(1))
                {
                    var gap = Vector3.Distance(part.Position, part.Transform.Parent.Position);
                    Assert.True(gap < 0.8f, $"{part.Name} torn off at step {t}: {gap}");
                }
            }
            Assert.InRange(person.Pelvis.Position.Y, 0, 3);
            if (top < 0.02f) still++;
            // The other bones hang below the pelvis in the hierarchy, so they go with it and leave
            // the stairs free for the next fall.
            SceneObject.DestroyNow(person.Pelvis.SceneObject);
        }
        Assert.True(still >= falls - 1, $"only {still} of {falls} lie still"); // an arm hanging over an edge may twitch for long
    }

    [Fact]
    public void A_knee_bends_backwards_only()
    {
        var person = new LimpBody(new(0, 5, 0));
        // With the pelvis held and gravity off, the pushes in Bend alone decide how the knee
        // moves.
        person.Pelvis.Constraints = Freeze.All;
        foreach (var part in person.Parts) part.UseGravity = false;
        var shin = person.Parts.First(part => part.Name == "shin");
        shin.Transform.LocalRotation = Quaternion.Euler(50, 0, 0); // limp in the middle of a stride: straight is still straight
        Steps(1);
        var thigh = shin.Transform.Parent;
        Assert.Equal(180, Bend(-60), 5f);
        // The shin may turn by 80 degrees, as set in LimpBody, so the knee stops near 180 - 80 =
        // 100.
        Assert.InRange(Bend(60), 95, 105);

        float Bend(float push)
        {
            for (var i = 0; i < 100; i++)
            {
                // Pushes the lower end of the shin one way and the thigh, at the knee, the other
                // way with equal strength. The two forces cancel out, so what remains is a turn in
                // the knee.
                shin.AddForceAtPosition(thigh.Forward * -push, shin.Transform.TransformPoint(new(0, -0.45f, 0)));
                thigh.GetComponent<Body>().AddForceAtPosition(thigh.Forward * push, shin.Position);
                Steps(1);
            }
            // Both up axes agree in a straight leg, which therefore gives 180; a bent knee gives
            // less.
            return 180 - Maths.Angle(thigh.Up, shin.Transform.Up);
        }
    }

    [Fact]
    public void A_limb_put_elsewhere_goes_back_into_its_joint()
    {
        var person = new LimpBody(new(0, 5, 0));
        Run(0.2f);
        var arm = person.Parts.First(part => part.Name == "arm");
        // A shift of 3 m and 4 m is 5 m in all. Closing that in one step by speed alone would take
        // 250 m/s, so the limit of 10 m/s shows that the return doesn't turn into momentum. The
        // fall itself reaches only about 6 m/s in the 0.6 s of this test.
        arm.Position += new Vector3(0, 3, 4);
        var fastest = 0f;
        for (var i = 0; i < 20; i++)
        {
            Steps(1);
            fastest = MathF.Max(fastest, person.Parts.Max(part => part.Velocity.Length()));
        }
        Assert.True(fastest < 10, $"shot off at {fastest} m/s");
        Assert.True(Vector3.Distance(arm.Position, arm.Transform.Parent.Position) < 0.4f);
    }

    [Fact]
    public void Bones_that_an_animation_carried_fall_together_when_let_go()
    {
        var person = new LimpBody(new(0, 5, 0));
        foreach (var part in person.Parts) part.IsKinematic = true;
        Steps(50);
        // The pelvis is built 1 m above the feet, which are at 5 m, and doesn't sink while
        // kinematic.
        Assert.Equal(6, person.Pelvis.Position.Y, 0.001f);
        foreach (var part in person.Parts) part.IsKinematic = false;
        Steps(50);
        // One second of free fall is about 4.9 m, so the pelvis should be near 1.1 m. There is no
        // ground here to stop it.
        Assert.True(person.Pelvis.Position.Y < 2, $"hangs at {person.Pelvis.Position}");
        Assert.All(person.Parts.Skip(1), part => Assert.True(Vector3.Distance(part.Position, part.Transform.Parent.Position) < 0.6f));
    }

    [Fact]
    public void A_door_swings_between_its_limits_and_is_pulled_shut()
    {
        var door = Box(new(0.5f, 1, 0), new(1, 2, 0.1f), "door");
        var body = Dynamic(door, 20);
        var joint = door.SceneObject.AddComponent<ConfigurableJoint>();
        // The door's centre is at X = 0.5 and it is 1 m wide, so this anchor puts the hinge on its
        // edge at (0, 1, 0).
        joint.Anchor = new(-0.5f, 0, 0);
        joint.Axis = Vector3.UnitY;
        joint.XMotion = joint.YMotion = joint.ZMotion = JointMotion.Locked;
        joint.AngularYMotion = joint.AngularZMotion = JointMotion.Locked;
        joint.AngularXMotion = JointMotion.Limited;
        joint.LowAngularXLimit = -90;
        joint.HighAngularXLimit = 30;
        for (var i = 0; i < 100; i++)
        {
            // The push follows the door's own forward direction as it turns, so it keeps its
            // leverage about the hinge.
            body.AddForce(body.Transform.Forward * 200);
            Steps(1);
        }
        // The object's yaw has the opposite sign to the joint's angle: the high limit of 30 is met
        // at a yaw of -30, and the low limit of -90 at a yaw of 90. The signed difference from 0
        // makes 330 and -30 count as the same.
        Near(-30, Maths.DeltaAngle(0, body.Transform.EulerAngles.Y), 6);
        for (var i = 0; i < 100; i++)
        {
            body.AddForce(body.Transform.Forward * -200);
            Steps(1);
        }
        Near(90, Maths.DeltaAngle(0, body.Transform.EulerAngles.Y), 6);
        // The hinge point must not have been dragged away by either push.
        Near(Vector3.Zero, body.Transform.TransformPoint(new(-0.5f, 0, 0)) - new Vector3(0, 1, 0), 0.02f);
        // The spring is switched on only now, since before it would have worked against the pushes
        // towards the limits.
        joint.Spring = 100;
        joint.Damper = 30;
        Run(4);
        Near(0, MathF.Abs(Maths.DeltaAngle(0, body.Transform.EulerAngles.Y)), 2);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Whoever_was_tied_to_something_that_is_gone_is_free(bool goesAltogether)
    {
        var crane = Kinematic(Ball(new(50, 10, 0), name: "crane"));
        var load = Dynamic(Ball(new(50, 8, 0), name: "load"));
        var joint = load.SceneObject.AddComponent<ConfigurableJoint>();
        joint.ConnectedBody = crane;
        joint.XMotion = joint.YMotion = joint.ZMotion = JointMotion.Locked;
        Run(0.2f);
        // Free, the load would have dropped about 0.2 m by now, so this shows that the joint holds
        // it.
        Near(8, load.Position.Y);
        // Either the whole object goes or only its body, while the object and its collider stay.
        SceneObject.DestroyNow(goesAltogether ? crane.SceneObject : crane);
        Dynamic(Ball(new(0, 10, 0))); // whoever comes has all joints looked at again
        Run(1);
        Near(50, load.Position.X);
        // One second of free fall from 8 m ends near 3 m. X must stay at 50, so the load isn't
        // drawn to some other point either.
        Assert.InRange(load.Position.Y, 2, 4);
    }
}
