/*
 * Checks the crouch and what grows out of it: jumping from it, sliding at a run, ducking under
 * beams and stopping at walls. Each case starts with a hero standing on a fresh floor, built by
 * the constructor and taken down by Dispose. The tests set the controller's options, give the
 * input and let time run, then compare the crouch state, the height of the capsule and the speed
 * or position. State and capsule have to change together, which is why several tests look at both.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>Ducking, sliding, and what a jump makes of it.</summary>
public class CrouchTests : IDisposable
{
    readonly Host host = new();
    readonly Walker walker;
    readonly playerController hero;

    public CrouchTests()
    {
        Course.Floor();
        walker = new Walker();
        hero = walker.Controller;
        host.Run(0.5f);
    }

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(false, false, false, true)]
    [InlineData(true, false, false, false)]
    [InlineData(false, true, false, false)]
    [InlineData(true, true, true, true)] // no room to get up
    public void A_jump_may_end_the_crouch(bool getUpToJump, bool stopCrouch, bool ceiling, bool staysDown)
    {
        hero.getUpIfJumpOnCrouchInThirdPerson = getUpToJump;
        hero.stopCrouchOnJumpEnabled = stopCrouch;
        hero.inputCrouch();
        // Put in after he has ducked, as its underside at 1.2 leaves no room for a standing
        // character.
        if (ceiling) Course.Box(new(0, 1.3f, 0), new(6, 0.2f, 6), "ceiling");
        host.Run(0.3f);
        hero.inputJump();
        host.Run(1.5f);

        Assert.True(hero.playerOnGround);
        Assert.Equal(staysDown, hero.isCrouching());
        Assert.Equal(staysDown ? hero.capsuleHeightOnCrouch : hero.originalHeight, hero.capsule.Height);
        // The capsule changes its height on the way, and his feet must still be on the floor and
        // neither in it nor above it.
        Assert.Equal(0, walker.Position.Y, 0.01f);
    }

    /// <summary>In first person the slide is a matter of speed, on the ground and from a jump.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_run_becomes_a_slide(bool fromAJump)
    {
        var (starts, ends) = (0, 0);
        hero.eventOnCrouchSlidingStart.Listen(() => starts++);
        hero.eventOnCrouchSlidingEnd.Listen(() => ends++);
        // Without the animator the slide takes its speed and its length from the noAnimator values
        // set below.
        hero.usingAnimator = false;
        hero.firstPersonActive = true;
        hero.crouchSlidingEnabled = hero.crouchSlidingOnAirEnabled = hero.getUpAfterCrouchSlidingEnd = true;
        hero.noAnimatorCrouchSlidingSpeed = hero.noAnimatorCrouchSlidingOnAirSpeed = 12;
        hero.noAnimatorCrouchSlidingDuration = hero.noAnimatorCrouchSlidingLerpDelay = 1.5f;
        walker.Push(0, 1);
        host.Run(0.3f);
        hero.inputStartToRun();
        host.Run(0.3f);

        if (fromAJump)
        {
            hero.inputJump();
            host.Run(0.1f);
        }
        // Pressed on the run, or 0.1 s after the jump while he is in the air. Both ways must lead
        // to a single start event and the same speed.
        hero.inputCrouch();
        host.Run(0.5f);
        Assert.Equal((1, 0), (starts, ends));
        // The slide sets the speed itself: 12 is expected after half a second, neither more nor
        // less than the option says.
        Assert.Equal(12, walker.Speed, 0.01f);
        Assert.Equal(hero.capsuleHeightOnCrouch, hero.capsule.Height);

        // By now 2 s have passed since the crouch began, more than the 1.5 s of the slide. He must
        // have got up by himself, with one end event.
        host.Run(1.5f);
        Assert.Equal((1, 1, false), (starts, ends, hero.isCrouching()));
        Assert.Equal(hero.originalHeight, hero.capsule.Height);
    }

    [Fact]
    public void In_third_person_the_events_make_the_slide()
    {
        var calls = "";
        hero.eventOnCrouchSlidingThirdPersonStart.Listen(() => calls += "start ");
        hero.eventOnCrouchSlidingThirdPersonEnd.Listen(() => calls += "end ");
        hero.crouchSlidingEnabled = hero.useCrouchSlidingOnThirdPersonEnabled = true;
        walker.Push(0, 1);
        host.Run(0.3f);
        hero.inputStartToRun();
        hero.inputCrouch();
        // No time runs between the input and the check, so the event has to be raised within
        // inputCrouch itself.
        Assert.Equal("start ", calls);
        // The second press ends the slide and the crouch together.
        hero.inputCrouch();
        Assert.Equal("start end ", calls);
        Assert.False(hero.isCrouching());
    }

    /// <summary>The feelers: free at the knees, blocked at the head.</summary>
    [Fact]
    public void Ducks_under_a_beam_and_stops_at_a_wall()
    {
        hero.layerToCrouch = hero.obstacleDetectionToAvoidMovementLayermask = hero.layer;
        hero.useAutoCrouch = hero.useObstacleDetectionToAvoidMovement = true;
        hero.raycastDistanceToAutoCrouch = 0.6f;
        hero.autoCrouchRayPosition = new SceneObject("feeler", hero.Transform).Transform;
        // The lower feeler is at 0.5 and the upper one 1 above it, at 1.5. The underside of the
        // beam is at 2 - 0.9 = 1.1, so one passes below it and the other hits it.
        hero.autoCrouchRayPosition.LocalPosition = new(0, 0.5f, 0);
        hero.secondRaycastOffset = new(0, 1, 0);
        Course.Box(new(0, 2, 4), new(4, 1.8f, 2), "beam");
        // Reaches from the floor up to 4, so both feelers meet it and there is nothing to duck
        // under.
        Course.Box(new(0, 2, 8), new(4, 4, 2), "wall");

        walker.Push(0, 1);
        // The middle of the beam, which reaches from 3 to 5 along Z; he can't have got there
        // standing.
        Walker.RunUntil(host, () => walker.Position.Z > 4);
        Assert.True(hero.isCrouching());
        host.Run(3);
        Assert.True(hero.isObstacleToAvoidMovementFound());
        Assert.Equal(0, walker.Speed, 0.01f);
        // The wall begins at 7, so he has to stop between 0.3 and 1 before it, although the stick
        // is still held.
        Assert.InRange(walker.Position.Z, 6, 6.7f);
    }
}
