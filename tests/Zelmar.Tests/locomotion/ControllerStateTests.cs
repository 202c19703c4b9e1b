/*
 * Checks how other code takes control of a character and hands it back: freezing, actions, AI
 * paths, modes of travel, zero gravity, turns, speed changes and resets. xUnit makes a new
 * instance for each test case, so the constructor and Dispose give every case its own Host, floor
 * and settled hero. The tests move the stick through the Walker, call the controller directly, let
 * time pass and then read the position, the flags or the animator. Much of it is about release:
 * what one caller took must come back without disturbing what another still holds.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>How the rest of the game stops, borrows and releases a character.</summary>
public class ControllerStateTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so the host is there before the floor
    /// and the walker are made.
    /// </summary>
    readonly Host host = new();
    readonly Walker walker;
    readonly playerController hero;

    public ControllerStateTests()
    {
        Course.Floor();
        walker = new Walker();
        hero = walker.Controller;
        // Gives the hero time to come to rest on the floor, so that the tests start from a
        // standing character.
        host.Run(1);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_frozen_character_stands_until_it_is_released()
    {
        walker.Push(0, 1);
        host.Run(0.5f);
        hero.changeScriptState(false);
        host.Run(0.3f);
        // The place is noted 0.3 s after the freeze, so the way he needs to stop doesn't count as
        // movement.
        var place = walker.Position;
        hero.inputJump(); // not listened to
        host.Run(0.5f);
        Assert.True(Vector3.Distance(place, walker.Position) < 0.01f);

        // The stick has been held all along, so he has to pick up speed again without a new push.
        hero.changeScriptState(true);
        host.Run(0.5f);
        Assert.True(walker.Speed > 4);
    }

    [Theory, InlineData(false, true), InlineData(true, false)]
    public void After_an_action_only_an_idle_player_moves_again(bool usingDevice, bool moves)
    {
        hero.setActionActiveState(true);
        hero.changeScriptState(false);
        // Asks for the release to come with the end of the action. The movement was stopped by
        // changeScriptState above, and without this request nothing here would give it back.
        hero.setEnableChangeScriptStateAfterFinishActionState(true);
        hero.setUsingDeviceState(usingDevice);
        hero.setActionActiveState(false);
        Assert.Equal(moves, hero.canMove);
        // The request is used up in both cases, also when a device keeps him standing; otherwise
        // it would apply to the next action as well.
        Assert.False(hero.enableChangeScriptStateAfterFinishActionState);
    }

    [Fact]
    public void A_path_moves_whom_the_player_does_not()
    {
        hero.changeControlInputType(true);
        walker.Push(0, 1);
        var order = new AINavMeshMoveInfo { moveInput = new(3, 0, 0) };
        hero.Move(order);
        // Move shortens the input to length 1 and writes it back into the order it was given: (3,
        // 0, 0) becomes (1, 0, 0). Whoever reuses an order finds the changed value in it.
        Assert.Equal(Vector3.UnitX, order.moveInput);
        host.Run(1);
        // The stick points along Z and the path along X, so progress on X shows that the path is
        // the one followed.
        Assert.True(walker.Position.X > 3);

        // Stops him while the last order still stands and none has been sent to cancel it.
        hero.setCanMoveAIState(false);
        host.Run(0.3f);
        Assert.Equal(0, walker.Speed, 0.1f);

        // An override suspends the AI, and its end has to bring the AI back by itself, without
        // another changeControlInputType.
        hero.startOverride();
        Assert.Equal((false, true), (hero.isCharacterUsedByAI(), hero.isCharacterControlOverrideActive()));
        hero.stopOverride();
        Assert.Equal((true, false), (hero.isCharacterUsedByAI(), hero.isCharacterControlOverrideActive()));
    }

    /// <summary>An enemy keeps its face to the player while it goes round.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_path_may_be_followed_sideways(bool rootMotion)
    {
        hero.useRootMotionActive = rootMotion;
        hero.changeControlInputType(true);
        hero.activateStrafeMode();
        // He looks along X and the path leads along Z, so he has to walk sideways: Z grows, X
        // stays within 0.2, and his face stays within 3 degrees of X.
        walker.Look(90);
        host.Run(1);
        hero.Move(new() { moveInput = Vector3.UnitZ, strafeModeActive = true, AIEnableInputMovementOnStrafe = true });
        host.Run(1);
        Assert.True(walker.Position.Z > 1.5f);
        Assert.InRange(walker.Position.X, -0.2f, 0.2f);
        Assert.InRange(Maths.Angle(hero.Transform.Forward, Vector3.UnitX), 0, 3);
    }

    /// <summary>Sets its own speed and asks for a push, as modes of travel do.</summary>
    sealed class Drift : externalControllerBehavior
    {
        /// <summary>
        /// Must be set before the mode is handed to the controller, as the first update already
        /// uses it.
        /// </summary>
        public playerController Hero;

        public override void updateControllerBehavior()
        {
            Hero.setCurrentVelocityValue(new(3, 0, 0));
            Hero.externalForce(new(0, 0, 2));
        }
    }

    [Fact]
    public void A_mode_has_the_last_word_on_the_speed_and_a_push_comes_on_top()
    {
        // He has to be off the ground and without gravity, or ground contact and falling would mix
        // into the velocity compared below.
        hero.inputJump();
        host.Run(0.3f);
        var drift = hero.SceneObject.AddComponent<Drift>();
        drift.Hero = hero;
        hero.setGravityForcePuase(true);
        hero.setExternalControllerBehavior(drift);
        host.Run(0.1f);
        // X comes from the speed that the mode sets, Z from the push on top. The push is asked for
        // at each update and is still 2, so it doesn't add up from step to step.
        Assert.Equal(new(3, 0, 2), walker.Velocity);
    }

    sealed class Climb : externalControllerBehavior
    {
        public int Steps, Jumps;
        public override void updateControllerBehavior() => Steps++;
        /// <summary>
        /// Called in place of the regular jump while the mode takes the jumps.
        /// </summary>
        public override void setJumpActiveForExternalForce() => Jumps++;
    }

    [Fact]
    public void A_mode_of_travel_is_updated_and_may_take_the_jumps()
    {
        var climb = hero.SceneObject.AddComponent<Climb>();
        climb.behaviorName = "Climb";
        // The mode is both active and willing to take jumps. The jump below then reaches the mode,
        // and the hero stays on the ground.
        climb.externalControllerJumpEnabled = climb.behaviorCurrentlyActive = true;
        hero.setExternalControllerBehavior(climb);
        Assert.Equal("Climb", hero.getCurrentExternalControllerBehaviorName());
        host.Run(0.1f);
        hero.inputJump();
        host.Run(0.1f);
        Assert.Equal(1, climb.Jumps);
        // Both waits together make 0.2 s, in which the mode must have been updated at least nine
        // times.
        Assert.True(climb.Steps >= 9);
        Assert.True(hero.playerOnGround);

        // Passing null ends the mode: its name becomes an empty string and the jump is the hero's
        // own again.
        hero.setExternalControllerBehavior(null);
        Assert.Equal("", hero.getCurrentExternalControllerBehaviorName());
        hero.inputJump();
        host.Run(0.1f);
        Assert.False(hero.playerOnGround);
    }

    [Fact]
    public void Floats_in_zero_gravity_and_falls_after_it()
    {
        hero.pauseCheckOnGroundStateZG = true;
        // He must be in the air as gravity goes, so that there is a height for him to keep.
        hero.inputJump();
        host.Run(0.3f);
        hero.setZeroGravityModeOnState(true);
        host.Run(3);
        // Taken after three seconds of floating. Two seconds of moving along Z must not change it
        // by more than 0.1.
        var height = walker.Position.Y;
        Assert.True(height > 1);
        walker.Push(0, 1);
        host.Run(2);
        Assert.True(walker.Position.Z > 4);
        Assert.Equal(height, walker.Position.Y, 0.1f);

        hero.setZeroGravityModeOnState(false);
        host.Run(2);
        Assert.True(hero.playerOnGround);
        // On the ground the air ID is -1, so the end of zero gravity has to clear it and not just
        // let him drop.
        Assert.Equal(-1, hero.getCurrentAirID());
    }

    [Fact]
    public void Turns_on_the_spot_and_gives_control_back()
    {
        var aim = new SceneObject("aim").Transform;
        aim.EulerAngles = new(0, 70, 0);
        hero.rotateCharacterTowardDirection(aim, 5, 0.3f, 1);
        // Control is taken within the call itself, before any time has passed, and comes back when
        // the turn is over.
        Assert.False(hero.canMove);
        Walker.RunUntil(host, () => hero.canMove, 5);
        // The turn may end a little short of the target, so up to 8 degrees are allowed.
        Assert.InRange(Maths.Angle(hero.Transform.Forward, aim.Forward), 0, 8);
        Assert.False(hero.actionActive);

        // No turn is running now, and stopping must still give the movement back. Anyone who calls
        // it to be on the safe side also lifts a stop set by setCanMoveState.
        hero.setCanMoveState(false);
        hero.stopRotateCharacterTowardDirectionCoroutine(); // also when he doesn't turn
        Assert.True(hero.canMove);
    }

    [Fact]
    public void A_slowed_character_gets_its_speed_back()
    {
        hero.setReducedVelocity(0.3f);
        hero.setNewAnimSpeedMultiplierDuringXTime(1);
        // The override lasts 1 s: at 0.5 s the animator still shows 0.3, at 1.2 s it is back at 1
        // and the flag is down.
        host.Run(0.5f);
        Assert.Equal(0.3f, hero.animator.Speed);
        host.Run(0.7f);
        Assert.Equal(1, hero.animator.Speed);
        Assert.False(hero.overrideAnimationSpeedActive);
    }

    /// <summary>It is the speed that he has now, not the one he had as the override began.</summary>
    [Fact]
    public void An_override_shows_his_speed_at_rest_too()
    {
        float speed()
        {
            // The animator takes over a new speed as time runs and not in the setter, so a short
            // wait has to come before each reading.
            host.Run(0.1f);
            return hero.animator.Speed;
        }

        hero.setOverrideAnimationSpeedActiveState(true);
        hero.setReducedVelocity(0.3f);
        Assert.Equal(0.3f, speed());
        hero.setNormalVelocity();
        Assert.Equal(1, speed());

        hero.setAnimSpeedMultiplierValue(0.5f);
        Assert.Equal(0.5f, speed());
        hero.setRegularAnimSpeedMultiplier();
        Assert.Equal((1, 1), (speed(), hero.getAnimSpeedMultiplier()));

        hero.setNewAnimSpeedMultiplierDuringXTime(1);
        hero.setReducedVelocity(0.3f);
        Assert.Equal(0.3f, speed());
        hero.stopSetNewAnimSpeedMultiplierDuringXTimeCoroutine();
        // Stopping ends the override alone. The animator of the standing hero goes back to 1,
        // while the multiplier of 0.3 stays with him.
        Assert.Equal((1, 0.3f), (speed(), hero.getAnimSpeedMultiplier()));
    }

    [Theory]
    [InlineData(0.9f, 1.15f, 1.15f), InlineData(0.9f, 0.5f, 0.5f), InlineData(0.5f, 0.9f, 0.5f), InlineData(1.2f, 0.9f, 0.9f)]
    public void Who_wants_him_faster_has_his_way_unless_he_is_slowed(float own, float wanted, float speed)
    {
        hero.animSpeedMultiplier = own;
        hero.stepPace.Hold(this, wanted);
        Assert.Equal(speed, hero.getAnimSpeedMultiplier());
        // A hold is kept under the object that asked for it; this and host serve merely as two
        // different keys. With two holds, the slow one decides: 0.1.
        hero.stepPace.Hold(host, 0.1f);
        Assert.Equal(0.1f, hero.getAnimSpeedMultiplier());
    }

    /// <summary>A load, a dizzy head and a spell slow him at once; a run between them changes nothing.</summary>
    [Fact]
    public void Each_who_slows_him_gives_back_his_own()
    {
        // The load is a scene object because its hold ends when it is switched off; the spell is a
        // plain object and has to be let go by hand.
        var (load, spell) = (new SceneObject("load"), new object());
        walker.Push(0, 1);
        hero.gaitPace.Hold(load, 0.5f);
        hero.stepPace.Hold(this, 0.6f);
        hero.bodyPace.Hold(spell, 0.3f);
        host.Run(0.1f);
        // Step and body both act on the animator, where the lower one counts: 0.3 out of 0.6 and
        // 0.3, not their product 0.18. The gait shows in forwardAmount instead.
        Assert.Equal((0.3f, 0.5f), (hero.animator.Speed, hero.forwardAmount));

        hero.bodyPace.LetGo(spell);
        // Starting and stopping a run must not write over the holds that remain, so 0.6 and 0.5
        // are expected afterwards.
        hero.activateRun();
        hero.stopRun();
        host.Run(0.1f);
        Assert.Equal((0.6f, 0.5f), (hero.animator.Speed, hero.forwardAmount));

        hero.stepPace.LetGo(this);
        // Nobody calls LetGo for the load; putting the object away has to be enough.
        load.SetActive(false);
        host.Run(0.1f);
        Assert.Equal((1, 1), (hero.animator.Speed, hero.forwardAmount));
    }

    [Fact]
    public void Who_was_put_away_meanwhile_comes_back_sound()
    {
        hero.setReducedVelocity(0.3f);
        hero.setNewAnimSpeedMultiplierDuringXTime(1);
        // Now a timed override and a turn are under way at once. Switching the object off cuts
        // both short, so their clean-up can't depend on their running to the end.
        hero.rotateCharacterTowardDirection(new SceneObject("aim") { Transform = { EulerAngles = new(0, 90, 0) } }.Transform, 5, 0.3f, 1);
        hero.SceneObject.SetActive(false);
        hero.SceneObject.SetActive(true);
        walker.Push(0, 1);
        host.Run(1);
        // More than 3 m within a second needs the movement back that the turn had taken.
        Assert.True(walker.Position.Z > 3, $"only {walker.Position.Z} m far");
        Assert.False(hero.overrideAnimationSpeedActive || hero.actionActive);
    }

    /// <summary>A reset writes to the animator past the step, which must notice where the hero really is.</summary>
    [Fact]
    public void A_reset_hides_neither_a_fall_nor_a_crouch()
    {
        hero.inputJump();
        host.Run(0.3f);
        hero.resetAnimatorState();
        // He is still in the air. If the step wrote the flag just when it changes, the reset would
        // leave a wrong value standing, as nothing has changed for the step.
        host.Run(0.1f);
        Assert.False(hero.animator.GetBool(hero.onGroundAnimatorName));

        host.Run(1);
        hero.inputCrouch();
        // The ceiling hangs over him while he crouches, and the crouch must show in the animator
        // again after either kind of reset.
        Course.Box(new(0, 1.6f, 0), new(2, 0.2f, 2), "ceiling");
        host.Run(0.1f);
        hero.resetAnimatorState();
        host.Run(0.1f);
        Assert.True(hero.animator.GetBool(hero.crouchAnimatorName));
        hero.resetAnimator();
        host.Run(0.1f);
        Assert.True(hero.animator.GetBool(hero.crouchAnimatorName) && hero.animator.GetBool(hero.onGroundAnimatorName));

        walker.Push(0, 1);
        host.Run(0.2f);
        hero.enableOrDisablePlayerControllerScript(false);
        // Switching the script off clears the flag at once, though the stick is held. Switching it
        // on again must bring the flag back without a new push.
        Assert.False(hero.animator.GetBool(hero.movingAnimatorName));
        hero.enableOrDisablePlayerControllerScript(true);
        host.Run(0.1f);
        Assert.True(hero.animator.GetBool(hero.movingAnimatorName));
    }

    [Fact]
    public void The_collider_of_a_ragdoll_stays_as_it_is()
    {
        hero.setCanRagdollMoveState(false);
        // Must not disturb a collider that is on, even though the ragdoll may not move.
        hero.reactivateColliderIfPossible();
        Assert.True(hero.isMainColliderEnabled());
        hero.setMainColliderState(false);
        // In this state the collider can be switched off but not on again, so it ends up off.
        hero.setMainColliderState(true);
        Assert.False(hero.isMainColliderEnabled());
    }

    [Fact]
    public void A_quick_turn_needs_a_long_run()
    {
        hero.checkQuickMovementTurn180DegreesOnRun = true;
        hero.minDelayToActivateQuickMovementTurn180OnRun = 0.5f;
        walker.Push(0, 1);
        // One second of running is more than the 0.5 s asked for, so turning round brings the
        // quick turn. The 0.2 s further down are too short for it.
        host.Run(1);
        walker.Push(0, -1);
        host.Run(0.1f);
        Assert.True(turnsOnTheHeel());
        walker.LetGo();
        host.Run(1.5f);
        walker.Push(0, 1);
        host.Run(0.2f);
        walker.Push(0, -1);
        host.Run(0.1f);
        Assert.False(turnsOnTheHeel());

        // During a blend the current state is still the old one, so the state being blended to is
        // looked at to catch the turn early.
        bool turnsOnTheHeel() =>
            (hero.animator.IsInTransition() ? hero.animator.GetNextState() : hero.animator.GetCurrentState()).Name.StartsWith("Quick Turn");
    }

    /// <summary>Copies of a character start afresh, with their own parts.</summary>
    [Fact]
    public void A_template_makes_characters_that_walk()
    {
        var template = SceneObject.Template("runner");
        Game.Humanoid.Person.AddTo(template, Game.Humanoid.Looks.Hero);
        var controller = Game.Content.Locomotion.AddTo(template);
        controller.usedByAI = true;
        var copy = SceneObject.Instantiate(template, new(5, 0, 0), Quaternion.Identity).GetComponent<playerController>();
        // The copy's references have to lead to its own objects. If they still pointed to the
        // template, the copy would move the wrong character.
        Assert.Same(copy.SceneObject, copy.playerTransform.SceneObject);
        host.Run(0.5f);
        // The template was marked as used by an AI, so the copy takes its way from Move and needs
        // no stick.
        copy.Move(new() { moveInput = Vector3.UnitZ });
        host.Run(1);
        Assert.True(copy.Transform.Position.Z > 3);
    }
}
