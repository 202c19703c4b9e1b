/*
 * Checks the animator with tiny puppets whose clips hold one bone still at a known angle, so that
 * the angle measured tells which states play and with what weight. Most tests build a controller
 * with states and transitions, hand it to Make, set parameters, let the host run for some frames
 * and read the result through Angle. Parameters take effect on the pose only when a frame runs, so
 * the order of setting, running and reading matters. Blending, root motion, layers, events,
 * callbacks, rebinding and target matching are each covered in this way, with small components on
 * the puppet where something has to listen or interfere.
 */
using System.Numerics;

namespace Engine.Tests.Animation;

public sealed class AnimatorTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of the class for each test, so each has its own
    /// host. It exists before the first SceneObject is made and is disposed of at the end.
    /// </summary>
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    /// <summary>One part that is held at an angle about x; travelling clips go forward at a speed.</summary>
    static AnimationClip Held(string name, float degrees, float seconds = 1, bool loops = true, float speed = 0)
    {
        // Both keys are the same, so the pose does not depend on the time within the clip.
        // Whatever lies between two such angles comes from blending.
        var turn = Quaternion.Euler(degrees, 0, 0);
        var clip = new AnimationClip(name, seconds, 2, loops).Rotations("Arm", [turn, turn]);
        // The root goes from the origin to speed times seconds along z, with no turn. A clip of
        // 0.7 s at speed 2 covers 1.4 units in each loop. At speed 0 the clip gets no root track
        // at all.
        return speed == 0 ? clip : clip.Root([default, new(0, 0, speed * seconds)], [0, 0]);
    }

    static Animator Make(AnimatorController controller)
    {
        var thing = new SceneObject("Puppet");
        // The name has to be the one that Held animates, and the part is there before the avatar
        // and the controller are set. One that comes later needs a Rebind, as a test below shows.
        new SceneObject("Arm", thing.Transform);
        var animator = thing.AddComponent<Animator>();
        animator.Avatar = new Avatar { IsHuman = false };
        animator.Controller = controller;
        return animator;
    }

    static float Angle(Animator animator)
    {
        // Angles come back between 0 and 360, so the -40 of a clip would read as 320. Anything
        // above 180 is brought below zero.
        var pitch = animator.Transform.GetChild(0).LocalEulerAngles.X;
        return pitch > 180 ? pitch - 360 : pitch;
    }

    [Fact]
    public void Parameters_open_transitions_and_triggers_are_used_up()
    {
        var controller = new AnimatorController("Test").Bools("Up").Triggers("Hit");
        var layer = controller.Layer("Base");
        var rest = layer.State("Rest", Held("Rest", 0));
        var raised = layer.State("Raised", Held("Raised", 60));
        var hurt = layer.State("Hurt", Held("Hurt", -40, loops: false));
        rest.To(raised, 0.2f).When("Up");
        raised.To(rest, 0.2f).Unless("Up");
        // Leads from whatever state is playing and takes no time, so Hurt is current right after
        // the trigger.
        layer.AnyTo(hurt, 0).When("Hit");
        // Has no parameter: it opens when the clip, which is one second long and does not loop,
        // has played through.
        hurt.To(rest, 0.1f).After(1);
        var animator = Make(controller);

        host.Frame(0.01f);
        animator.SetBool("Up", true);
        // A name that the controller does not have must be passed over without an exception.
        animator.SetBool("Nobody knows this", true);
        host.Run(0.1f);
        Assert.True(animator.IsInTransition());
        // Halfway through the fade the state that is being left still counts as the current one.
        // The angle only has to be clearly between 0 and 60, whatever the curve of the fade.
        Assert.True(animator.GetCurrentState().IsName("Rest"));
        Assert.InRange(Angle(animator), 5, 55);
        host.Run(0.3f);
        Assert.True(animator.GetCurrentState().IsName("Raised"));
        Assert.Equal(60, Angle(animator), 0.5f);

        animator.SetTrigger("Hit");
        host.Run(0.05f);
        Assert.True(animator.GetCurrentState().IsName("Hurt"));
        // The transition has used the trigger up; if it stayed set, Hurt would be entered again
        // and again.
        Assert.False(animator.GetBool("Hit"));
        // Lowered while Hurt plays, or Rest would go straight on to Raised. The 1.2 s cover the
        // rest of the clip and the fade of 0.1 s.
        animator.SetBool("Up", false);
        host.Run(1.2f);
        Assert.True(animator.GetCurrentState().IsName("Rest"));
    }

    [Fact]
    public void A_cross_fade_takes_its_seconds_and_never_jumps()
    {
        var controller = new AnimatorController("Test");
        var layer = controller.Layer("Base");
        layer.State("Low", Held("Low", 0, 4));
        layer.State("High", Held("High", 90, 4));
        var animator = Make(controller);
        host.Run(0.1f);

        animator.CrossFade("High", 0.2f);
        // Holds the angle of the last frame, so that the loop can find the biggest step between
        // two neighbouring frames.
        float before = Angle(animator), biggest = 0;
        for (var i = 0; i < 30; i++)
        {
            // Back again in the middle: the new fade starts from what is shown.
            if (i == 6) animator.CrossFade("Low", 0.2f);
            host.Frame(1 / 60f);
            biggest = MathF.Max(biggest, MathF.Abs(Angle(animator) - before));
            before = Angle(animator);
        }
        // An even fade over 90 degrees in 0.2 s takes 12 frames of 7.5 degrees. Up to 18 leaves
        // room for easing, whereas a new fade that started from High would jump by some 45 in the
        // middle. At least 1 proves that the arm has moved at all.
        Assert.InRange(biggest, 1, 18);
        Assert.Equal(0, Angle(animator), 0.5f);
        Assert.False(animator.IsInTransition());
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 10)]
    [InlineData(1.5f, 30)]
    [InlineData(9, 40)]
    public void A_line_blends_its_neighbours(float value, float degrees)
    {
        var controller = new AnimatorController("Test").Floats("Speed");
        // The points are given out of order on purpose of the check: 0.5 lies between 0 and 1 and
        // gives 10 degrees, 1.5 gives 30, and 9 is beyond the last point and stays at its 40.
        controller.Layer("Base").State("Go", Motion.Line("Speed", (2, Held("c", 40)), (0, Held("a", 0)), (1, Held("b", 20))));
        var animator = Make(controller);
        animator.SetFloat("Speed", value);
        host.Frame(0.01f);
        Assert.Equal(degrees, Angle(animator), 0.5f);
    }

    [Theory]
    [InlineData(0, 1, 30)]
    [InlineData(1, 0, 60)]
    [InlineData(0, 0, 0)]
    [InlineData(0, 0.5f, 15)]
    [InlineData(0, 3, 30)]
    public void A_plane_is_pure_at_its_points(float x, float y, float degrees)
    {
        var controller = new AnimatorController("Test").Floats("X", "Y");
        // At a point its clip plays alone. Halfway to the one ahead, at (0, 0.5), rest and ahead
        // share equally and give 15 degrees. At (0, 3), outside all points, the one ahead still
        // gives its 30 and no more.
        controller.Layer("Base").State("Go", Motion.Plane("X", "Y",
            (0, 0, Held("rest", 0)), (0, 1, Held("ahead", 30)), (1, 0, Held("right", 60)), (0, -1, Held("back", -30)),
            (-1, 0, Held("left", -60))));
        var animator = Make(controller);
        animator.SetFloat("X", x);
        animator.SetFloat("Y", y);
        host.Frame(0.01f);
        Assert.Equal(degrees, Angle(animator), 0.5f);
    }

    [Fact]
    public void Damping_covers_most_of_the_way_in_its_time()
    {
        var animator = Make(new AnimatorController("Test").Floats("Forward"));
        // Ten steps of 0.02 s make up the damping time of 0.2 s, after which about nine tenths of
        // the way should be done. The damping happens in SetFloat itself, so no frame has to run.
        for (var i = 0; i < 10; i++) animator.SetFloat("Forward", 1, 0.2f, 0.02f);
        Assert.InRange(animator.GetFloat("Forward"), 0.85f, 0.95f);
        // With no damping time and no time step the value is taken at once, and no division by
        // zero may get into it.
        animator.SetFloat("Forward", 2, 0, 0);
        Assert.Equal(2, animator.GetFloat("Forward"));
    }

    /// <summary>
    /// Having OnAnimatorMove on the object takes the root motion over: the animator reports its
    /// step and no longer moves the object. This one adds the steps up and applies none.
    /// </summary>
    sealed class Walker : Component
    {
        public Vector3 Sum;
        protected internal override void OnAnimatorMove()
        {
            var animator = GetComponent<Animator>();
            Sum += animator.DeltaPosition;
        }
    }

    [Fact]
    public void Root_motion_moves_the_object_or_is_handed_over()
    {
        var controller = new AnimatorController("Test");
        // The clip lasts 0.7 s, so the run of one second passes the end of a loop. The distance
        // must still be 2, 1.4 from the first round and 0.6 from the second, with no jump back.
        controller.Layer("Base").State("Walk", Held("Walk", 0, 0.7f, true, 2));
        var animator = Make(controller);
        // Forward in the clip is z. Turned by 90 degrees about y it becomes x in the world, so a
        // motion that ignored the rotation would show up in Z.
        animator.Transform.Rotation = Quaternion.Euler(0, 90, 0);
        animator.ApplyRootMotion = true;
        host.Run(1);
        Assert.Equal(2, animator.Transform.Position.X, 0.01f);
        Assert.Equal(0, animator.Transform.Position.Z, 0.01f);

        var walker = animator.SceneObject.AddComponent<Walker>();
        host.Run(1);
        // The second run reaches the walker in full, already turned into world directions, while
        // the object stays at the 2 of the first run.
        Assert.Equal(2, walker.Sum.X, 0.01f);
        Assert.Equal(2, animator.Transform.Position.X, 0.01f);
    }

    [Fact]
    public void A_masked_layer_moves_its_bones_only_and_leaves_when_it_has_nothing_to_play()
    {
        // Moves hips and head alike, so that a mask that let the hips through would be seen at
        // once.
        static AnimationClip Both(string name, float degrees)
        {
            var turn = Quaternion.Euler(degrees, 0, 0);
            return new AnimationClip(name, 1, 2, true).Rotations("Hips", [turn, turn]).Rotations("Head", [turn, turn]);
        }
        var controller = new AnimatorController("Test").Bools("Nod");
        controller.Layer("Base").State("Rest", Both("Rest", 0));
        var upper = controller.Layer("Upper", new BoneMask(HumanBone.Head));
        // A state without a motion: while it plays, the layer adds nothing and the one beneath
        // shows.
        var empty = upper.State("Empty", null);
        var nod = upper.State("Nod", Both("Nod", 30));
        empty.To(nod, 0.1f).When("Nod");
        nod.To(empty, 0.1f).Unless("Nod");
        var thing = new SceneObject("Puppet");
        var hips = new SceneObject("Hips", thing.Transform).Transform;
        var head = new SceneObject("Head", hips).Transform;
        var animator = thing.AddComponent<Animator>();
        // Unlike in Make the avatar is left as it comes, and the bones are asked for as parts of a
        // human body.
        animator.Avatar = new Avatar();
        animator.Controller = controller;

        animator.SetBool("Nod", true);
        host.Run(0.3f);
        Assert.Equal(0, hips.LocalEulerAngles.X, 0.1f);
        Assert.Equal(30, head.LocalEulerAngles.X, 0.1f);
        // At half weight the head lies midway between the 0 of the base layer and the 30 of this
        // one.
        animator.SetLayerWeight(animator.LayerIndex("Upper"), 0.5f);
        host.Run(0.1f);
        Assert.Equal(15, head.LocalEulerAngles.X, 0.5f);
        animator.SetBool("Nod", false);
        host.Run(0.3f);
        Assert.Equal(0, head.LocalEulerAngles.X, 0.1f);
        // The puppet has no neck, and asking for it must give nothing instead of failing.
        Assert.False(animator.GetBone(HumanBone.Neck));
        Assert.True(animator.GetBone(HumanBone.Head) == head);
    }

    sealed class Bender : Component
    {
        /// <summary>
        /// Turns the arm further by 10 degrees from where it is, after the animator has written its
        /// pose in the frame.
        /// </summary>
        protected internal override void OnLateFrame() => Transform.GetChild(0).Rotate(new(10, 0, 0));
    }

    [Fact]
    public void What_is_written_into_a_bone_lasts_one_frame()
    {
        var controller = new AnimatorController("Test");
        controller.Layer("Base").State("Hold", Held("Hold", 20));
        var animator = Make(controller);
        animator.SceneObject.AddComponent<Bender>();
        host.Run(0.5f);
        // The pose of 20 is written afresh before each turn of 10. If the turns stayed in the bone
        // they would add up over the half second and go far past 30.
        Assert.Equal(30, Angle(animator), 0.1f);
        animator.UpdateMode = AnimatorUpdateMode.Physics;
        // Frames this short can fall between two physics steps. The pose has to be restored in
        // those as well, or the turn would be added twice.
        for (var i = 0; i < 30; i++) host.Frame(0.005f);
        Assert.Equal(30, Angle(animator), 0.1f);

        // Switched off it leaves the bones alone.
        animator.Enabled = false;
        // Nothing resets the arm now, so the one frame adds 10 to the 30 that were left there.
        host.Frame(0.01f);
        Assert.Equal(40, Angle(animator), 0.1f);
    }

    sealed class Listener : Component
    {
        public int Steps;
        public string Last;
        /// <summary>
        /// Called by its name through the events of the clip, which also hand over the text.
        /// </summary>
        public void Step(string foot)
        {
            Steps++;
            Last = foot;
        }
    }

    [Fact]
    public void Clip_events_come_once_a_loop()
    {
        var controller = new AnimatorController("Test");
        var walk = Held("Walk", 0, 0.5f);
        // Added out of order, the later one first, and one of them right at the start of the loop,
        // where it could easily be missed or told twice.
        walk.Event(0.4f, "Step", "left").Event(0, "Step", "right");
        controller.Layer("Base").State("Walk", walk);
        var animator = Make(controller);
        var listener = animator.SceneObject.AddComponent<Listener>();
        // The loop of 0.5 s gives steps at 0, 0.4, 0.5 and 0.9, which makes four with a left one
        // last. Stopping at 0.99 keeps out the fifth at 1.0.
        host.Run(0.99f);
        Assert.Equal(4, listener.Steps);
        Assert.Equal("left", listener.Last);
    }

    [Fact]
    public void A_swapped_controller_keeps_the_values_of_shared_parameters()
    {
        AnimatorController Make_(string name, float degrees)
        {
            // Speed is common to both controllers; the second parameter bears the controller's own
            // name and so is not shared.
            var made = new AnimatorController(name).Floats("Speed", name);
            made.Layer("Base").State(name, Held(name, degrees));
            return made;
        }
        AnimatorController one = Make_("One", 10), two = Make_("Two", 50);
        var animator = Make(one);
        animator.SetFloat("Speed", 3);
        host.Frame(0.01f);
        animator.Controller = two;
        host.Frame(0.01f);
        Assert.Equal(50, Angle(animator), 0.1f);
        Assert.Equal(3, animator.GetFloat("Speed"));
        Assert.True(animator.GetCurrentState().IsName("Two"));
        // Puts the bones back as they were before any clip, and no frame has run since that could
        // pose them again.
        animator.Rebind();
        Assert.Equal(0, Angle(animator), 0.1f);

        // Another model takes the place of the first: it is found by being switched on.
        var old = animator.Transform.GetChild(0);
        // There are two parts named Arm now. The first is switched off, and setting a new avatar
        // makes the animator look for its bones again, so only the second is posed.
        var other = new SceneObject("Arm", animator.Transform).Transform;
        old.SceneObject.SetActive(false);
        animator.Avatar = new Avatar { IsHuman = false };
        host.Frame(0.01f);
        Assert.Equal(50, other.LocalEulerAngles.X, 0.1f);
        Assert.Equal(0, old.LocalEulerAngles.X, 0.1f);
    }

    [Fact]
    public void States_tell_when_they_are_entered_and_left_and_may_exchange_the_controller()
    {
        var told = "";
        var other = new AnimatorController("Other");
        other.Layer("Base").State("Swim", Held("Swim", 70));
        var controller = new AnimatorController("Test").Bools("Up", "Wet");
        var layer = controller.Layer("Base");
        AnimatorState rest = layer.State("Rest", Held("Rest", 0)), raised = layer.State("Raised", Held("Raised", 60)),
            wet = layer.State("Wet", null);
        // Has to run before wet gets its own callback below, which replaces the one from here.
        // That is why no "+Wet" appears in what is told.
        foreach (var state in layer.States)
        {
            state.Entered = _ => told += "+" + state.Name;
            state.Left = _ => told += "-" + state.Name;
        }
        rest.To(raised, 0.2f).When("Up");
        raised.To(wet, 0).When("Wet");
        wet.Entered = a =>
        {
            // The controller is exchanged from within its own update. The old one must not go on
            // afterwards, and the single frame that follows already shows Swim at 70.
            a.Controller = other;
            a.Play("Swim");
        };
        var animator = Make(controller);
        host.Frame(0.01f);
        Assert.Equal("+Rest", told);
        animator.SetBool("Up", true);
        host.Run(0.3f);
        Assert.Equal("+Rest-Rest+Raised", told);

        animator.SetBool("Wet", true);
        host.Frame(0.01f);
        Assert.Equal(70, Angle(animator), 0.1f);
        Assert.Equal("+Rest-Rest+Raised-Raised", told);
    }

    [Fact]
    public void A_body_whose_first_layer_plays_nothing_stands_as_it_was_made()
    {
        var controller = new AnimatorController("Test");
        controller.Layer("Base").State("Nothing", null);
        controller.Layer("Base").State("Known", Held("Known", 50));
        var animator = Make(controller);
        // Moved after the controller was set. The state that plays has no motion, so the place
        // must stay and not fall back to an earlier one.
        animator.Transform.GetChild(0).LocalPosition = new(0, 1, 0);
        host.Frame(0.01f);
        Assert.Equal(new Vector3(0, 1, 0), animator.Transform.GetChild(0).LocalPosition);
    }

    [Fact]
    public void A_model_that_comes_later_moves_after_a_rebind()
    {
        var controller = new AnimatorController("Test");
        controller.Layer("Base").State("Hold", Held("Hold", 20));
        var animator = new SceneObject("Puppet").AddComponent<Animator>();
        animator.Avatar = new Avatar { IsHuman = false };
        animator.Controller = controller;
        // Lets the animator start without any part to move, so that the Arm is really a late
        // comer.
        host.Frame(0.01f);
        new SceneObject("Arm", animator.Transform);
        animator.Rebind();
        host.Frame(0.01f);
        Assert.Equal(20, Angle(animator), 0.1f);
    }

    [Fact]
    public void Target_matching_brings_the_object_there_in_its_window()
    {
        var controller = new AnimatorController("Test");
        var layer = controller.Layer("Base");
        layer.State("Climb", Held("Climb", 0, 1, false, 1));
        var animator = Make(controller);
        animator.ApplyRootMotion = true;
        host.Frame(0.01f);
        // The mask (0, 1, 1) pulls height and depth to the target and leaves x to the clip; the
        // turn has full weight. The last two numbers are the window, from 0.2 to 0.7 of the clip,
        // which is one second long.
        animator.MatchTarget(new(0.5f, 2, 3), Quaternion.Euler(0, 90, 0), AvatarTarget.Root, new(0, 1, 1), 1, 0.2f, 0.7f);
        Assert.True(animator.IsMatchingTarget);
        // With the frame before, this makes 0.72 s, just past the window. Matching must be over by
        // then, and the clip has hardly had time to carry the object on.
        for (var i = 0; i < 71; i++) host.Frame(0.01f);
        Assert.False(animator.IsMatchingTarget);
        var place = animator.Transform.Position;
        Assert.Equal(2, place.Y, 0.02f);
        Assert.Equal(3, place.Z, 0.03f);
        Assert.Equal(90, animator.Transform.EulerAngles.Y, 1f);
    }
}
