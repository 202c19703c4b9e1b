/*
 * Measures how fast the hero starts, stops, turns, sprints and walks, with the animator and
 * without it. Each test lays a floor, creates a Walker, steers it by Push, Look and LetGo or by
 * calls on its Controller, and reads speed and heading after the host has run. Values set on the
 * controller are compared with what it had at the start, to see that changes are undone and don't
 * add up.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>How tight the hero is to steer.</summary>
public class PaceTests
{
    [Fact]
    public void Is_at_full_speed_in_a_moment_and_stops_as_fast()
    {
        using var host = new Host();
        Course.Floor();
        var walker = new Walker();
        host.Run(1);
        walker.Push(0, 1);
        host.Run(0.3f);
        // Compared with the speed a second later and not with a fixed number, so the check still
        // holds if the pace is tuned between 4 and 7 m/s.
        var soon = walker.Speed;
        host.Run(1);
        Assert.InRange(walker.Speed, 4, 7);
        Assert.True(soon > 0.95f * walker.Speed, $"{soon} of {walker.Speed} m/s");

        var place = walker.Position;
        walker.LetGo();
        host.Run(0.3f);
        Assert.True(walker.Speed < 0.3f, $"still {walker.Speed} m/s");
        Assert.InRange(Vector3.Distance(place, walker.Position), 0, 0.7f);
    }

    [Theory]
    [InlineData(1, 0), InlineData(-1, 0), InlineData(0, -1), InlineData(0.7f, -0.7f)]
    public void Turns_at_full_speed_and_never_skates(float x, float y)
    {
        using var host = new Host();
        Course.Floor();
        var walker = new Walker();
        host.Run(0.5f);
        walker.Push(0, 1);
        host.Run(1);
        // The index of the first step after the turn. The steps before it exist, so the look back
        // at i - 1 below is valid.
        var turn = walker.Steps.Count;
        walker.Push(x, y);
        host.Run(0.5f);

        for (var i = turn; i < walker.Steps.Count; i++)
        {
            var step = walker.Steps[i];
            Assert.True(step.Velocity.Length() > 4, $"slowed down to {step.Velocity.Length()} m/s");
            // The velocity must follow the direction he faced one step before, within 12 degrees.
            // Even for a full turn back he therefore has to run a curve instead of sliding
            // sideways or stopping.
            Assert.InRange(Maths.Angle(step.Velocity, walker.Steps[i - 1].Forward), 0, 12);
        }
        Assert.InRange(Maths.Angle(walker.Velocity, new(x, 0, y)), 0, 5);
    }

    [Fact]
    public void Goes_where_the_camera_looks()
    {
        using var host = new Host();
        Course.Floor();
        var walker = new Walker();
        host.Run(0.5f);
        walker.Look(90);
        walker.Push(0, 1);
        host.Run(1);
        Assert.True(walker.Speed > 4);
        Assert.InRange(Maths.Angle(walker.Velocity, Vector3.UnitX), 0, 3);
    }

    [Theory]
    [InlineData(1, 0), InlineData(0, -1), InlineData(-0.7f, 0.7f)]
    public void Aims_where_the_camera_looks_and_goes_where_the_stick_points(float x, float y)
    {
        using var host = new Host();
        Course.Floor();
        var walker = new Walker();
        host.Run(1);
        walker.Controller.enableOrDisableAiminig(true);
        walker.Look(60);
        walker.Push(x, y);
        host.Run(1);
        Assert.InRange(Maths.Angle(walker.Controller.Transform.Forward, walker.Camera.Forward), 0, 6);
        // The stick is turned by the view of the camera, so he walks sideways or backwards while
        // the check above keeps him facing ahead.
        Assert.InRange(Maths.Angle(walker.Velocity, walker.Camera.TransformDirection(new(x, 0, y))), 0, 10);
        Assert.True(walker.Speed > 1.5f, $"only {walker.Speed} m/s");
    }

    [Fact]
    public void A_sprint_lasts_as_long_as_its_button_or_the_stick()
    {
        using var host = new Host();
        Course.Floor();
        var walker = new Walker();
        var hero = walker.Controller;
        host.Run(0.5f);
        // Without a direction the button starts nothing, however long it is held.
        hold(0.5f);
        Assert.False(hero.running); // nowhere to go

        walker.Push(0, 1);
        host.Run(0.5f);
        var pace = walker.Speed;
        hold(1);
        Assert.True(hero.running);
        Assert.True(walker.Speed > 1.5f * pace);
        Assert.Equal(hero.sprintJumpPower, hero.jumpPower);

        // After a long hold the release ends the sprint, and the jump power that came with it has
        // to go back to its original value.
        hero.inputStopToRun();
        Assert.False(hero.running);
        Assert.Equal(hero.originalJumpPower, hero.jumpPower);

        // a tap keeps it on, until the stick is let go
        hold(0.05f);
        hero.inputStopToRun();
        host.Run(0.5f);
        Assert.True(hero.running);
        walker.LetGo();
        host.Run(0.1f);
        Assert.False(hero.running);

        // Repeats the input each frame, as a held button does. How long that lasted decides what
        // the release means: after 1 s it ends the sprint, after 0.05 s it leaves it on.
        void hold(float seconds)
        {
            for (var left = seconds; left > 0; left -= 1 / 60f)
            {
                hero.inputStartToRun();
                host.Frame(1 / 60f);
            }
        }
    }

    [Fact]
    public void Walk_and_run_toggle_back_to_what_was_set()
    {
        using var host = new Host();
        Course.Floor();
        var hero = new Walker().Controller;
        // Differs from the 1 that walking sets, so the second toggle shows whether the old value
        // was kept and restored.
        hero.increaseWalkSpeedValue = 0.7f;
        host.Run(0.1f);
        hero.inputToggleWalkAndRun();
        Assert.Equal((0.5f, 1f, false), (hero.walkSpeed, hero.increaseWalkSpeedValue, hero.sprintEnabled));
        hero.inputToggleWalkAndRun();
        Assert.Equal((1f, 0.7f, true), (hero.walkSpeed, hero.increaseWalkSpeedValue, hero.sprintEnabled));
    }

    [Fact]
    public void Without_the_animator_the_body_is_pushed()
    {
        using var host = new Host();
        Course.Floor();
        Course.Stairs(new(0, 0, 3), 4);
        var walker = new Walker();
        walker.Controller.usingAnimator = false;
        walker.Controller.firstPersonActive = true;
        host.Run(0.5f);
        walker.Push(0, 1);
        host.Run(0.3f);
        Assert.Equal(walker.Controller.noAnimatorWalkMovementSpeed, walker.Speed, 0.01f);
        host.Run(1.5f);
        // The height at the top of the stairs: the pushed body must climb them as well.
        Assert.Equal(0.8f, walker.Position.Y, 0.01f);

        var hero = walker.Controller;
        hero.sprintVelocity = 1.5f; // of the clips, which don't move him now
        hero.activateRun();
        host.Run(0.3f);
        Assert.Equal(hero.noAnimatorRunMovementSpeed, walker.Speed, 0.01f);

        hero.inputJump();
        host.Run(0.1f);
        // Letting go in mid-air takes the sideways speed away, since it came from the stick alone.
        walker.LetGo();
        host.Run(0.2f);
        Assert.False(hero.playerOnGround);
        Assert.Equal(0, walker.Speed, 0.01f);

        // A push from outside must outlast the released stick, which has just stopped his own
        // movement. It may lose some of its 6 m/s but not all.
        hero.addExternalForce(new(6, 0, 0)); // that is no jump of his own
        host.Run(0.2f);
        Assert.False(hero.playerOnGround);
        Assert.InRange(walker.Speed, 2, 6);
    }

    /// <summary>Factors scale the start value, so that the same call twice is the same as once.</summary>
    [Fact]
    public void A_speed_factor_does_not_add_up()
    {
        using var host = new Host();
        Course.Floor();
        var hero = new Walker().Controller;
        host.Run(0.1f);
        var run = hero.noAnimatorRunMovementSpeed;
        hero.setNoAnimatorGeneralMovementSpeed(0.5f, false);
        // Both calls cover the running speed. Half of the start value is expected, not a quarter.
        hero.setNoAnimatorRunMovementSpeed(0.5f, false);
        Assert.Equal(run / 2, hero.noAnimatorRunMovementSpeed);
        // With true the start value returns, and the factor of 0 is not applied.
        hero.setNoAnimatorGeneralMovementSpeed(0, true);
        Assert.Equal(run, hero.noAnimatorRunMovementSpeed);
    }
}
