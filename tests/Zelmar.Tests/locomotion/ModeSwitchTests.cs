/*
 * Switches the hero between swimming, flying, jetpack and glider and checks that the modes and the
 * hero's own state agree. The random test measures him, presses keys for a minute while Play
 * checks each frame, then ends the modes and measures him again. The other tests set up single
 * switches: one that is refused, one that lets an interrupted mode resume, one that pauses
 * buttons, and a key pressed at a device. A mode is started and ended by tapping the same key, so
 * a tap needs the current state to be known.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>Whatever a player presses, and in whatever order: the hero is never left hanging between two modes.</summary>
public class ModeSwitchTests
{
    /// <summary>
    /// The keys of the modes and the jump are listed twice, which makes each of them twice as
    /// likely to be drawn as the others: 2 in 11 against 1 in 11.
    /// </summary>
    static readonly Key[] keys = [Key.F, Key.J, Key.G, Key.Space, Key.C, Key.Q, Key.LeftShift, Key.F, Key.J, Key.G, Key.Space];

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void A_minute_of_random_keys_leaves_a_sound_hero(int seed)
    {
        using var hero = new Traveller(new(0, 0, 14), Traveller.Pool);
        hero.Run(1);
        // Taken once he has settled, as the measure for the end. It moves the hero, so the later
        // one has to start from the same place and direction.
        var before = Measure(hero);

        // A given seed brings the same draws again, so a failure can be repeated with its number.
        var dice = new Random(seed);
        var end = Time.Now + 60;
        var story = new List<string>();
        while (Time.Now < end)
        {
            var key = keys[dice.Next(keys.Length)];
            // The upper bound is exclusive: each axis becomes -1, 0 or 1.
            hero.Stick(dice.Next(-1, 2), dice.Next(-1, 2));
            hero.Walker.Look(dice.Next(360), dice.Next(-30, 60));
            // now and then into the water, or up into the sky
            if (dice.Next(12) == 0)
                hero.Hero.Transform.Position = dice.Next(2) == 0 ? new(0, 2, 0) : new(dice.Next(-30, 30), 25, dice.Next(-30, 30));
            story.Add($"{Time.Now:0.0} {key}");
            hero.Press(key);
            // The key is down for up to 0.6 s and up for up to 0.4 s, half a second together on
            // average, so a minute holds about 120 presses.
            Play(hero, dice.NextSingle() * 0.6f, story);
            hero.Release(key);
            Play(hero, dice.NextSingle() * 0.4f, story);
        }

        hero.Stick(0, 0);
        // Measure counts the way along z, so the view has to point there again.
        hero.Walker.Look(0);
        // The keys toggle. Tapping one whose mode is off would start it, hence the question before
        // each.
        if (hero.Fly.flyModeActive) hero.Tap(Key.F);
        if (hero.Jetpack.jetPackEquiped) hero.Tap(Key.J);
        if (hero.Glider.paragliderModeActive) hero.Tap(Key.G);
        hero.Hero.Transform.Position = new(0, 1, 14);
        // Leaves time to fall, land and lose what is left of the last mode before standing up and
        // measuring.
        hero.Run(4);
        if (hero.Hero.crouching) hero.Tap(Key.C);
        hero.Run(1);
        var after = Measure(hero);
        Assert.Equal(before.State, after.State);
        Assert.Equal(before.Run, after.Run, 0.2f);
        Assert.Equal(before.Jump, after.Jump, 0.05f);
    }

    /// <summary>
    /// Advances frame by frame instead of in one run, so a bad state is caught in the frame where
    /// it arises, even if a later one would hide it. The message carries the last eight presses.
    /// </summary>
    static void Play(Traveller hero, float seconds, List<string> story)
    {
        for (; seconds > 0; seconds -= 1 / 30f)
        {
            hero.Host.Frame(1 / 30f);
            // the world ends there
            if (MathF.Max(MathF.Abs(hero.Position.X), MathF.Abs(hero.Position.Z)) > 45) hero.Hero.Transform.Position = new(0, 5, 14);
            externalControllerBehavior[] running =
            [
                .. new externalControllerBehavior[] { hero.Swim, hero.Fly, hero.Jetpack,
                hero.Glider }.Where(mode => mode.behaviorCurrentlyActive),
            ];
            var body = hero.Hero;
            // At most one mode may be active, and the hero must point to that very one; with none
            // active both sides are null. The conditions of the form "not a, or b" go one way: a
            // jetpack in use must be worn, but one that is worn need not be in use.
            var sound = running.Length <= 1 && body.currentExternalControllerBehavior == running.FirstOrDefault()
                && body.flyModeActive == hero.Fly.flyModeActive && body.jetPackEquiped == hero.Jetpack.jetPackEquiped
                && (!body.usingJetpack || hero.Jetpack.jetPackEquiped) && (!body.swimModeActive || hero.Swim.swimSystemActive)
                && float.IsFinite(hero.Position.Length()) && hero.Position.Y > -5;
            Assert.True(sound, $"{string.Join(" + ", running.Select(mode => mode.behaviorName))} at {hero.Position} after " +
                $"{string.Join(", ", story.TakeLast(8))}");
        }
    }

    /// <summary>Everything a mode may have changed, and how far the hero gets: a second of running and the height of a jump.</summary>
    static (string State, float Run, float Jump) Measure(Traveller hero)
    {
        var body = hero.Hero;
        // Read before the hero moves, because the run and the jump below would change it.
        var state = string.Join(" ", body.playerOnGround, body.currentAirID, body.currentIdleID, body.currentAirSpeed, body.gravityForce,
            body.gravityMultiplier,
            body.mainRigidbody.Drag, body.mainRigidbody.UseGravity, body.gravityForcePaused, body.useMaxFallSpeedExternallyActive,
            body.checkOnGroundStatePaused,
            body.turnAndForwardAnimatorValuesPaused, body.ignoreInputOnAirControlActive, body.externalControllBehaviorActive,
            body.running, body.crouching);
        var start = hero.Position;
        hero.Stick(0, 1);
        hero.Run(1);
        hero.Stick(0, 0);
        hero.Run(1);
        var run = (hero.Position - start).Z;
        // Marks where the steps of this jump begin, so that heights from earlier flights don't
        // count. The result is the highest y and not the gain, which is why both measurements need
        // the same ground.
        var first = hero.Walker.Steps.Count;
        hero.Tap(Key.Space);
        hero.Run(2);
        return (state, run, hero.Walker.Steps.Skip(first).Max(s => s.Position.Y));
    }

    [Fact]
    public void A_mode_that_may_not_follow_changes_nothing()
    {
        using var hero = new Traveller(new(0, 50, 0));
        hero.Run(0.3f);
        hero.Tap(Key.F);
        var started = 0;
        hero.Jetpack.eventOnStateEnabled.Listen(() => started++);

        // The first refusal: the jetpack may end swimming, but flying is not on its list. The
        // second has flying on the list but forbids activation while another mode is active. In
        // both cases flying goes on and no start is reported.
        hero.Jetpack.listOfBehaviorToDisableOnActive = ["Swim"];
        hero.Tap(Key.J);
        hero.Jetpack.listOfBehaviorToDisableOnActive = ["Fly"];
        hero.Jetpack.canBeActivatedIfOthersBehaviorsActive = false;
        hero.Tap(Key.J);
        Assert.Equal((0, true, false), (started, hero.Fly.flyModeActive, hero.Hero.jetPackEquiped));

        hero.Jetpack.canBeActivatedIfOthersBehaviorsActive = true;
        hero.Tap(Key.J);
        Assert.Equal((1, false, true), (started, hero.Fly.flyModeActive, hero.Hero.jetPackEquiped));
    }

    /// <summary>
    /// The smallest mode that can be interrupted: it registers with the hero, leaves when told to,
    /// and counts how often it is offered to resume.
    /// </summary>
    sealed class Clinging : externalControllerBehavior
    {
        public playerController Hero;
        public int Resumed;

        public void Begin() => setAsCurrent(Hero, true);
        public override void disableExternalControllerState() => setAsCurrent(Hero, false);
        public override void checkIfResumeExternalControllerState() => Resumed++;
    }

    [Fact]
    public void A_mode_may_resume_when_the_jetpack_that_interrupted_it_comes_off()
    {
        using var hero = new Traveller(new(0, 50, 0));
        hero.Run(0.1f);
        var clinging = hero.Hero.SceneObject.AddComponent<Clinging>();
        clinging.Hero = hero.Hero;
        clinging.behaviorName = "Cling";
        // Without its name on this list the jetpack could not interrupt it.
        hero.Jetpack.listOfBehaviorToDisableOnActive.Add("Cling");

        clinging.Begin();
        hero.Tap(Key.J);
        Assert.Same(hero.Jetpack, hero.Hero.currentExternalControllerBehavior);
        hero.Tap(Key.J);
        // Taking the jetpack off makes the offer once. The next round on and off must not repeat
        // it, as nothing was interrupted that time.
        Assert.Equal(1, clinging.Resumed);

        hero.Tap(Key.J); // that was long ago
        hero.Tap(Key.J);
        Assert.Equal(1, clinging.Resumed);

        clinging.Begin();
        hero.Tap(Key.J);
        hero.Tap(Key.F); // flying is what the player wants now
        // The jetpack ended because flying took over, so the clinging gets no offer and the count
        // stays at 1.
        Assert.Equal((1, true), (clinging.Resumed, hero.Fly.flyModeActive));
    }

    /// <summary>Actions are switched off for a mode by name, and only those that were on come back.</summary>
    [Fact]
    public void Buttons_rest_while_a_mode_lasts()
    {
        using var hero = new Traveller(new(0, 50, 0));
        var manager = hero.Hero.SceneObject.AddComponent<externalControllerBehaviorManager>();
        manager.mainPlayerInputManager = hero.Walker.Input;
        manager.playerTransform = hero.Hero.Transform;
        hero.Hero.mainExternalControllerBehaviorManager = manager;
        var events = "";
        var record = new externalControllerBehaviorManager.externalControllerInfo { Name = "Fly", useEventsOnStateChange = true };
        record.customInputToPauseOnActionInfoList.AddRange([new() { inputName = "Weapons" }, new() { inputName = "World" }]);
        record.eventOnStateActive.Listen(() => events += "+");
        record.eventOnStatDeactive.Listen(() => events += "-");
        // Two records share the name. The second has no listeners and pauses nothing, and its
        // presence must not disturb what the first one saved.
        manager.externalControllerInfoList.AddRange([record, new() { Name = "Fly", useEventsOnStateChange = true }]);
        // Off before the mode begins, so it must still be off afterwards, while "Weapons" comes
        // back.
        hero.Walker.Input.disablePlayerInputMultiAxes("World");

        hero.Tap(Key.F);
        Assert.Equal((false, false), Switches());
        hero.Tap(Key.J); // another mode: that ends this one
        Assert.Equal((true, false), Switches());
        Assert.Equal("+-", events);

        (bool, bool) Switches() =>
            (hero.Walker.Input.getPlayerInputMultiAxesState("Weapons"), hero.Walker.Input.getPlayerInputMultiAxesState("World"));
    }

    /// <summary>The gamepad's button that leaps also clicks on the screens of devices, and the last click may end the use.</summary>
    [Theory]
    [InlineData(true, false), InlineData(false, true)]
    public void Pressed_at_a_device_it_is_no_leap(bool atDevice, bool leaps)
    {
        using var hero = new Traveller(default);
        hero.Run(1);
        hero.Hero.setUsingDeviceState(atDevice);
        hero.Press(Key.Space);
        hero.Host.Frame(1 / 60f);
        // The use ends one frame after the press, with the key still down. The press must stay
        // spent, or he would leap as soon as the device lets go.
        hero.Hero.setUsingDeviceState(false);
        hero.Run(0.2f);
        Assert.Equal(leaps, hero.Position.Y > 0.3f);
    }
}
