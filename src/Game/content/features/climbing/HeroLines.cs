/*
 * Builds the hero's modes for ropes, beams, rails and slides, and hands each to its own place in
 * the hub. Rope, Beam and Rail start from Line, which sets what they have in common, and then add
 * their own numbers. Slide is built apart and is shared with RunningSlide, which uses the same
 * mode for a skid over level ground.
 */
using static Game.Content.ClimbingFeature;

namespace Game.Content;

/// <summary>The hero on ropes, beams, rails and slides.</summary>
static class HeroLines
{
    public static void AddTo(Character hero)
    {
        hero.Hub.climbRopeExternaControllerBehavior = Rope(hero);
        hero.Hub.walkOnBalanceExternaControllerBehavior = Beam(hero);
        hero.Hub.railExternalControllerBehavior = Rail(hero);
        hero.Hub.slideExternalControllerBehavior = Slide(hero);
    }

    /// <summary>
    /// Creates the mode and fills in what all lines need; the caller sets the rest. In the jump, y
    /// is up and z is ahead, so a negative z leaps backwards.
    /// </summary>
    static T Line<T>(Character hero, string name, int action, float turning, Vector3 jump) where T : lineMode, new()
    {
        var line = Mode<T>(hero, name);
        line.actionID = action;
        line.lookDirectionSpeed = turning;
        line.impulseOnJump = jump;
        line.speedOnAimMultiplier = 1;
        return line;
    }

    static climbRopeSystem Rope(Character hero)
    {
        // Leaps back, away from the rope, which is how the pole behind the climber is reached;
        // beam and rail jump ahead.
        var rope = Line<climbRopeSystem>(hero, "Rope", ClimbStates.Rope, turning: 8, jump: new(0, 8, -14));
        rope.movementUpSpeed = ClimbMoves.Pace;
        rope.movementUpTurboSpeed = ClimbMoves.Pace * 1.5f;
        rope.movementDownSpeed = 5;
        rope.movementDownTurboSpeed = 8;
        rope.adjustPlayerToMovementSpeed = 3;
        rope.stopClimbOnTopReached = rope.stopCLimbOnBottomReached = true;
        (rope.endOfSurfaceTopImpulse, rope.endOfSurfaceBottomImpulse) = (new(0, 7, 6), new(0, 2, -3));
        rope.checkClimbRopeTriggerMatchSystemListOnJump = true;
        rope.minAngleWithClimbRopeTriggerMatchSystem = 50;
        rope.jumpRotationSpeedThirdPerson = 2;
        return rope;
    }

    static walkOnBalanceSystem Beam(Character hero)
    {
        var beam = Line<walkOnBalanceSystem>(hero, "Beam", ClimbStates.Beam, turning: 20, jump: new(0, 9, 4));
        beam.movementSpeed = BalanceMoves.BeamWalk;
        beam.turboSpeed = BalanceMoves.BeamRun;
        beam.adjustPlayerToMovementSpeed = 3;
        beam.endOfSurfaceImpulse = new(0, 0, 2);
        return beam;
    }

    static railSystem Rail(Character hero)
    {
        var rail = Line<railSystem>(hero, "Rail", ClimbStates.Rail, turning: 12, jump: new(0, 9, 7));
        rail.turboSpeed = 1.5f;
        rail.endOfSurfaceImpulse = new(0, 5, 6);
        rail.canChangeDirectionEnabled = true;
        rail.reduceSlideSpeedOnReversingDirection = true;
        rail.adjustSpeedBasedOnInclination = true;
        (rail.speedMultiplierOnInclinationUp, rail.speedMultiplierOnInclinationDown) = (1.6f, 0.8f);
        rail.minInclinationDifferenceToAffectSpeed = 8;
        rail.speedMultiplierOnInclinationLerp = 2;
        return rail;
    }

    static slideSystem Slide(Character hero)
    {
        // Does not pass through Line, so a value added there for all modes has to be set here as
        // well.
        var slide = Mode<slideSystem>(hero, "Slide");
        slide.actionID = ClimbStates.Slide;
        slide.slideStandingActionID = ClimbStates.SlideStanding;
        slide.mainGravitySystem = hero.Get<gravitySystem>();
        slide.raycastDistance = 1.4f;
        slide.slideSpeed = 8;
        slide.slideSprintSpeed = 12;
        slide.slideRotationSpeed = 10;
        slide.slideVerticalSpeed = 2;
        slide.slideHorizontalSpeed = 0.5f;
        slide.slideSlowDownSped = 4;
        slide.horizontalInputAmount = 0.15f;
        slide.impulseOnJump = new(0, 8, 8);
        slide.endOfSurfaceImpulse = new(0, 2, 6);
        // Ends the slide where the ground is flatter than the 5 degrees below. RunningSlide turns
        // this off during a skid, which would otherwise stop at once on level ground, and on again
        // afterwards.
        slide.stopSlideIfSurfaceAngleTooLow = true;
        slide.minAngleToStopSlide = 5;
        slide.adhereToSurfacesEnabled = true;
        slide.adhereToSurfacesRotationSpeed = 6;
        slide.disableSlideWhenDisablingAdhereState = false;
        // Must come after the speeds, because it copies slideSprintSpeed into the controller for
        // first person; a speed set later would not reach that copy.
        RunningSlide.AddTo(hero, slide);
        return slide;
    }
}
