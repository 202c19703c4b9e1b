/*
 * Tests which trigger and contact hooks are called, on which objects and in what order, and how
 * layers and ignored pairs decide what meets. A Witness placed with Watch records the calls as
 * short texts. Expect compares them and empties the list, so a test alternates between a change, a
 * few steps and an Expect for what that change alone caused. Theory data supplies the change as a
 * delegate, together with a text that says which case failed.
 */
namespace Engine.Tests;

public class TouchTests : PhysicsWorld
{
    /// <summary>
    /// The witness goes on the object of the given component, so what is passed decides whose hooks
    /// are recorded: those of a collider on a child, or those of the root that has the body.
    /// </summary>
    static Witness Watch(Component on) => on.SceneObject.AddComponent<Witness>();

    /// <summary>
    /// The list must match exactly and in order. Without names it means that nothing was called
    /// since the last check.
    /// </summary>
    static void Expect(Witness witness, params string[] calls)
    {
        Assert.Equal(calls, witness.Calls);
        witness.Calls.Clear();
    }

    [Fact]
    public void A_trigger_tells_its_object_its_body_and_the_visitor()
    {
        var root = new SceneObject("player");
        root.AddComponent<Body>().IsKinematic = true;
        var trigger = Ball(Vector3.Zero, 1, "trigger", root.Transform);
        trigger.IsTrigger = true;
        var visitor = Kinematic(Ball(new(5, 0, 0), name: "visitor"));
        Witness own = Watch(trigger), above = Watch(root.Transform), other = Watch(visitor);
        Steps(2);
        Expect(own);
        // The radii are 1 and 0.5, so they overlap at a distance of 1 m, where at 5 m they did
        // not.
        visitor.Position = new(1, 0, 0);
        Steps(3);
        Expect(own, "enter visitor");
        Expect(above, "enter visitor");
        Expect(other, "enter trigger");
        // Nobody moves here: at radii of 0.2 and 0.5 the reach is 0.7 m, less than the distance of
        // 1 m, so the shrinking alone must cause the exit.
        trigger.Radius = 0.2f;
        Steps(2);
        Expect(own, "exit visitor");
        Expect(other, "exit trigger");
    }

    [Fact]
    public void A_trigger_on_a_swinging_limb_notices_walls_and_sleepers_but_not_its_own_body()
    {
        Ground();
        Box(new(2, 1, 0), Vector3.One, "wall");
        var sleeper = Dynamic(Box(new(-2, 0.5f, 0), Vector3.One, "sleeper"));
        var owner = Character(Vector3.Zero);
        var arm = new SceneObject("arm", owner.Transform).Transform;
        arm.LocalPosition = new(0, 1, 0);
        // The fist is 1.5 m in front of the arm's pivot. Turning the arm by 90 degrees swings it
        // to X = 1.5, the near face of the wall, and by -90 to X = -1.5, the near side of the
        // sleeper. Only the arm's transform is turned; the owner's body isn't moved.
        var fist = Ball(new(0, 1, 1.5f), 0.2f, "fist", arm);
        fist.IsTrigger = true;
        var witness = Watch(fist);
        // Long enough for the sleeper to come to complete rest; the velocity is then compared with
        // exactly zero.
        Run(4);
        Assert.Equal(Vector3.Zero, sleeper.Velocity);
        Expect(witness);
        arm.LocalRotation = Quaternion.Euler(0, 90, 0);
        Steps(2);
        Expect(witness, "enter wall");
        arm.LocalRotation = Quaternion.Euler(0, -90, 0);
        Steps(2);
        // The exit is told before the enter, although both come from the same swing.
        Expect(witness, "exit wall", "enter sleeper");
    }

    [Fact]
    public void Who_blinks_enters_anew_and_who_becomes_a_trigger_stays()
    {
        var zone = Box(Vector3.Zero, new(4), "zone");
        zone.IsTrigger = true;
        var visitor = Ball(new(1, 0, 0), name: "visitor");
        Kinematic(visitor);
        var witness = Watch(zone);
        Steps(2);
        Expect(witness, "enter visitor");
        foreach (var blinking in new[] { zone, (Collider)visitor })
        {
            // Off and on again with no step in between. It counts as a new visit: a second enter
            // is reported, and no exit before it.
            blinking.Enabled = false;
            blinking.Enabled = true;
            Steps(2);
            Expect(witness, "enter visitor");
        }
        visitor.IsTrigger = true; // flying, climbing: still there
        Steps(2);
        Expect(witness);
    }

    /// <summary>
    /// Ways to end an overlap without moving anyone, from the visitor's side or from the zone's.
    /// </summary>
    public static TheoryData<string, Action<SphereCollider, BoxCollider>> WaysToVanish => new()
    {
        { "the visitor is switched off", (visitor, _) => visitor.SceneObject.SetActive(false) },
        { "his collider is", (visitor, _) => visitor.Enabled = false },
        { "he is destroyed", (visitor, _) => SceneObject.DestroyNow(visitor.SceneObject) },
        { "he loses his size", (visitor, _) => visitor.Transform.LocalScale = Vector3.Zero },
        { "the body to which it belongs is removed", (visitor, _) => SceneObject.DestroyNow(visitor.Body) },
        { "the zone doesn't look for his layer", (visitor, _) => visitor.SceneObject.Layer = 12 },
        { "the zone is switched off", (_, zone) => zone.SceneObject.SetActive(false) },
    };

    [Theory]
    [MemberData(nameof(WaysToVanish))]
    public void Whoever_vanishes_has_left(string how, Action<SphereCollider, BoxCollider> vanish)
    {
        var zone = Box(Vector3.Zero, new(4), "zone");
        zone.IsTrigger = true;
        // The zone looks for layer 0 only, so a visitor that changes to layer 12 drops out of its
        // mask.
        zone.Notices = 1 << 0;
        var owner = new SceneObject("owner").AddComponent<Body>();
        owner.IsKinematic = true;
        var visitor = Ball(new(1, 0, 0), name: "visitor", parent: owner.Transform);
        // The visitor's collider is on a child of the owner, so the owner hears of the zone
        // through its body. Its witness is a separate component and stays to record the exit even
        // when that body is removed.
        Witness inZone = Watch(zone), ofOwner = Watch(owner);
        Steps(2);
        Expect(inZone, "enter visitor");
        Expect(ofOwner, "enter zone");
        vanish(visitor, zone);
        Steps(2);
        // A pattern and not Expect, so that a failure can name the case.
        Assert.True(inZone.Calls is ["exit visitor"], how);
        Assert.True(ofOwner.Calls is ["exit zone"], how);
    }

    /// <summary>
    /// Removes itself, and not its object, while the hooks of that object are being called.
    /// </summary>
    sealed class Token : Component
    {
        protected internal override void OnTriggerEnter(Collider other) => SceneObject.DestroyNow(this);
    }

    [Fact]
    public void Who_goes_in_the_middle_hides_nothing_from_the_next()
    {
        var zone = Box(Vector3.Zero, new(4), "zone");
        zone.IsTrigger = true;
        // Has to be added before the witness. If the components were walked by index, its removal
        // would move the witness into the place just visited, and the witness would be passed
        // over.
        zone.SceneObject.AddComponent<Token>();
        var witness = Watch(zone);
        Kinematic(Ball(new(1, 0, 0), name: "visitor"));
        Steps(2);
        Expect(witness, "enter visitor");
    }

    [Fact]
    public void Scenery_does_not_report_scenery_until_it_moves()
    {
        var zone = Box(Vector3.Zero, new(4), "zone");
        zone.IsTrigger = true;
        // The door reaches from 1.5 to 4.5 and the zone up to 2, so they overlap from the start.
        // Neither has a body, so nothing is told until the door is moved.
        var door = Box(new(3, 0, 0), new(3), "door");
        var witness = Watch(zone);
        Steps(2);
        Expect(witness);
        door.Transform.Position = new(2.5f, 0, 0);
        Steps(2);
        Expect(witness, "enter door");
    }

    [Fact]
    public void Contacts_tell_where_how_fast_and_when_they_end()
    {
        var ground = Ground();
        var crate = Dynamic(Box(new(3, 4.5f, 0), Vector3.One, "crate"));
        var below = Watch(ground);
        var witness = Watch(crate);
        Vector3 velocity = default, normal = default, point = default;
        SceneObject met = null;
        // Copies the values out during the hook, to be checked after the run.
        witness.OnHit = contact =>
        {
            velocity = contact.RelativeVelocity;
            (point, normal) = (contact.Points[0].Point, contact.Points[0].Normal);
            met = contact.SceneObject;
        };
        Run(3);
        Expect(witness, "hit ground");
        Expect(below, "hit crate");
        Assert.Same(ground.SceneObject, met);
        // The crate's underside falls 4 m, which gives about 8.86 m/s. The sign is positive
        // because it is the ground's velocity relative to the crate.
        Near(MathF.Sqrt(2 * 9.81f * 4), velocity.Y, 0.3f);
        // The normal points from the ground towards the crate that is being told.
        Near(Vector3.UnitY, normal, 0.01f);
        Near(0, point.Y, 0.2f);
        Run(2); // sound asleep, and still touching
        Expect(witness);
        crate.Position += new Vector3(0, 2, 0);
        Steps(3);
        Expect(witness, "part ground");
        Expect(below, "part crate");
    }

    [Theory]
    [InlineData("switched off"), InlineData("without its collider"), InlineData("destroyed"), InlineData("back at once")]
    public void What_lay_on_something_and_is_gone_has_left_it(string how)
    {
        var below = Watch(Ground());
        var crate = Box(new(0, 0.5f, 0), Vector3.One, "crate");
        var witness = Watch(Dynamic(crate));
        Run(2);
        Expect(below, "hit crate");
        Expect(witness, "hit ground");
        // Both "switched off" and "back at once" take the last branch; the latter is switched on
        // again before any step runs.
        if (how == "without its collider") crate.Enabled = false;
        else if (how == "destroyed") SceneObject.DestroyNow(crate.SceneObject);
        else crate.SceneObject.SetActive(false);
        if (how == "back at once") crate.SceneObject.SetActive(true);
        Steps(5);
        // Coming back at once gives a new hit without a part before it, like the blinking visitor
        // of a trigger.
        Expect(below, how == "back at once" ? "hit crate" : "part crate");
        // A destroyed crate tests as false, and its witness went with it, so only the ground is
        // asked then.
        if (crate) Expect(witness, how == "back at once" ? "hit ground" : "part ground");
    }

    [Fact]
    public void Whoever_stays_is_told_in_every_step_even_asleep()
    {
        Ground();
        var water = Box(Vector3.Zero, new(4), "water");
        water.IsTrigger = true;
        var crate = Dynamic(Box(new(0, 0.5f, 0), Vector3.One, "crate"));
        Witness inWater = Watch(water), onGround = Watch(crate);
        Run(3);
        Assert.False(crate.IsMoving);
        // Counts from the fall and the settling are dropped, so that 50 steps must add exactly 50
        // to each while the crate is asleep.
        inWater.TriggerStays = onGround.ContactStays = 0;
        Steps(50);
        Assert.Equal((50, 50), (inWater.TriggerStays, onGround.ContactStays));
    }

    [Fact]
    public void Two_colliders_can_ignore_each_other_at_any_time()
    {
        var platform = Ground();
        var ball = Ball(new(0, 0.5f, 0));
        var body = Dynamic(ball);
        Run(2);
        Near(0.5f, body.Position.Y);
        Physics.IgnoreCollision(ball, platform);
        // In 0.3 s the ball falls about 0.44 m, from 0.5 to near 0.06, so it has to let go of a
        // floor on which it already lay.
        Run(0.3f);
        Assert.True(body.Position.Y < 0.2f);
        // Switching the collider off and on must not make it forget whom it ignores: a second
        // later the ball is far below the ground.
        ball.Enabled = false;
        ball.Enabled = true;
        Run(1);
        Assert.True(body.Position.Y < -3);
        Physics.IgnoreCollision(ball, platform, false);
        // The ball is brought back above the ground and stopped, to show that the pair collides
        // again.
        body.Position = new(0, 1, 0);
        body.Velocity = Vector3.Zero;
        Run(2);
        Near(0.5f, body.Position.Y);
    }

    /// <summary>
    /// One of the two naming the layer is enough, whichever it is. Both balls then rest at 0.5 m in
    /// the same place; if they collided, the upper one would lie about 1 m higher.
    /// </summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_collider_passes_through_the_layers_that_it_names_and_they_through_it(bool namedByLower)
    {
        Ground();
        var (lower, upper) = (Ball(new(0, 0.5f, 0)), Ball(new(0, 1.6f, 0)));
        lower.SceneObject.Layer = upper.SceneObject.Layer = 9;
        (namedByLower ? lower : upper).PassesThrough = 1 << 9;
        Dynamic(lower);
        var body = Dynamic(upper);
        Run(2);
        Near(0, Vector3.Distance(body.Position, lower.Transform.Position));
        Near(0.5f, body.Position.Y);
    }

    /// <summary>
    /// The floor lets layer 9 through and the ball layer 10, and at first neither is on the layer
    /// that the other names. Each change makes one such match.
    /// </summary>
    public static TheoryData<string, Action<BoxCollider, SphereCollider>> WaysToLetThrough => new()
    {
        { "the ball's layer", (_, ball) => ball.SceneObject.Layer = 9 },
        { "the floor's layer", (floor, _) => floor.SceneObject.Layer = 10 },
        { "what the ball passes through", (_, ball) => ball.PassesThrough = 1 << 0 },
    };

    [Theory]
    [MemberData(nameof(WaysToLetThrough))]
    public void A_sleeper_falls_once_its_floor_no_longer_stops_it(string changed, Action<BoxCollider, SphereCollider> change)
    {
        var floor = Ground();
        floor.PassesThrough = 1 << 9;
        var ball = Ball(new(0, 0.5f, 0));
        ball.PassesThrough = 1 << 10;
        var body = Dynamic(ball);
        Run(3);
        Near(0.5f, body.Position.Y);
        // The change moves nothing, so it must itself wake the sleeping ball. After 1 s of falling
        // the ball is near -4.4.
        change(floor, ball);
        Run(1);
        Assert.True(body.Position.Y < -2, changed);
    }

    [Fact]
    public void Rays_meet_a_lookout_once_its_layer_is_an_ordinary_one()
    {
        var lookout = Box(Vector3.Zero, Vector3.One);
        lookout.IsTrigger = true;
        lookout.Notices = 1 << 0;
        lookout.SceneObject.Layer = Layers.IgnoreRaycast;
        Assert.False(Seen());
        // No step runs between the change of layer and the next ray, so the ray must see the new
        // layer at once.
        lookout.SceneObject.Layer = 0;
        Assert.True(Seen());

        static bool Seen() => Physics.Raycast(new(0, 5, 0), -Vector3.UnitY, out _, 10);
    }

    [Fact]
    public void Hooks_may_destroy_what_they_are_told_of()
    {
        Ground();
        var crate = Dynamic(Box(new(0, 1, 0), Vector3.One, "crate"));
        var witness = Watch(crate);
        // Destroys the crate from inside the hook that reports its landing, while the step is
        // still being handled.
        witness.OnHit = contact => SceneObject.DestroyNow(contact.OwnCollider.SceneObject);
        Run(1);
        Assert.False(crate);
        // The witness object can still be read after its crate is destroyed. The list holds the
        // hit alone, so no part follows.
        Assert.Equal(["hit ground"], witness.Calls);
    }
}
