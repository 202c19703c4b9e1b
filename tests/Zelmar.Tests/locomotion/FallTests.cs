/*
 * Checks two things a character can do in the air: going over to free fall after a long drop, and
 * rolling off a landing when asked in time. Jumper and Roller each build a floor and a Walker at a
 * given height, add the component and wire it to the controller before time runs. The tests then
 * depend on how long the hero has been falling, so the waits before each input matter. Both
 * features change the controller while they are active, and much of what is checked is that they
 * put it back.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>Long falls, and landings that are rolled off.</summary>
public class FallTests
{
    static (Walker, freeFallCharacterActivator) Jumper(float height, Action<freeFallCharacterActivator> set = null)
    {
        Course.Floor();
        freeFallCharacterActivator fall = null;
        var walker = new Walker(new(0, height, 0), hero =>
        {
            fall = hero.SceneObject.AddComponent<freeFallCharacterActivator>();
            fall.mainPlayerController = hero;
            // Runs before any time has passed, so options set here hold from the first step of the
            // fall.
            set?.Invoke(fall);
        });
        return (walker, fall);
    }

    [Fact]
    public void A_long_fall_becomes_a_free_fall_until_the_ground()
    {
        using var host = new Host();
        var landedFast = 0;
        var (walker, fall) = Jumper(200, fall => fall.useEventOnLandingWithTurbo = true);
        fall.eventOnLandingWithTurbo.Listen(() => landedFast++);
        var hero = walker.Controller;
        // Noted before the turbo replaces it, to be compared after the landing.
        var gravity = hero.getGravityMultiplier();

        // The free fall needs a certain time in the air: not yet at 1.9 s, but active at 2.2 s.
        host.Run(1.9f);
        Assert.False(fall.freeFallActive);
        host.Run(0.3f);
        Assert.True(fall.freeFallActive);
        // In free fall the air ID is 3 and the capsule lies along axis 2; upright it stands on
        // axis 1.
        Assert.Equal((3, 2), (hero.currentAirID, hero.capsule.Axis));

        fall.inputEnableOrDisableFallTurbo(true);
        Assert.Equal((fall.fallTurboMultiplier, 2), (hero.getGravityMultiplier(), hero.currentAirSpeed));
        Walker.RunUntil(host, () => hero.playerOnGround);
        host.Run(0.1f);
        // Landing has to undo it all: the air ID goes back to -1, the capsule stands up and the
        // turbo event comes exactly once.
        Assert.Equal((false, -1, 1, 1), (fall.freeFallActive, hero.currentAirID, hero.capsule.Axis, landedFast));
        Assert.Equal((gravity, hero.originalHeight), (hero.getGravityMultiplier(), hero.capsule.Height));
        host.Run(0.5f);
        Assert.Equal(0, walker.Position.Y, 0.01f);
    }

    [Theory]
    [InlineData("jump"), InlineData("aim"), InlineData("mode"), InlineData("asked")]
    public void Ends_when_the_character_does_something_else(string what)
    {
        using var host = new Host();
        // The ground is 400 down and just 2.6 s pass, so it is the action below and not a landing
        // that ends the fall.
        var (walker, fall) = Jumper(400);
        host.Run(2.5f);
        Assert.True(fall.freeFallActive);
        var hero = walker.Controller;
        if (what == "jump") hero.inputJump();
        if (what == "aim") hero.aimingInThirdPerson = true;
        if (what == "mode") hero.externalControlBehaviorForAirTypeActive = true;
        if (what == "asked") fall.setResetCheckOnFreeFallActiveState(true);
        host.Run(0.1f);
        // Each way out must leave the controller as a landing does, within 0.1 s and while he is
        // still in the air.
        Assert.Equal((false, -1, 1), (fall.freeFallActive, hero.currentAirID, hero.capsule.Axis));
    }

    // ---- the roll

    static (Walker Walker, rollOnLandingSystem Roll) Roller(float height)
    {
        Course.Floor();
        rollOnLandingSystem roll = null;
        var walker = new Walker(new(0, height, 0), hero =>
        {
            roll = hero.SceneObject.AddComponent<rollOnLandingSystem>();
            roll.mainPlayerController = hero;
            roll.playerTransform = hero.Transform;
            roll.raycastLayermask = hero.layer;
            // After a press the system watches for the ground for 0.4 s. The press times in the
            // test below are chosen against this value.
            roll.rollOnLandingCheckDuration = 0.4f;
        });
        return (walker, roll);
    }

    [Theory]
    [InlineData(0.7f, 0, true)]    // close enough to the ground
    [InlineData(0.1f, 0, false)]   // too early: the watch is over before the ground comes
    [InlineData(0.6f, 0.05f, false)] // let go again
    public void Rolls_when_asked_just_before_the_ground(float press, float hold, bool rolls)
    {
        using var host = new Host();
        var (walker, roll) = Roller(10);
        var rolled = 0;
        roll.eventsOnRollOnLandingThirdPerson.Listen(() => rolled++);
        host.Run(press);
        roll.inputActivateRollOnLanding();
        // While the watch runs, the controller's own check for falls is paused, so whatever ends
        // the watch has to lift the pause as well.
        Assert.True(roll.rollOnLandingCheckActive && walker.Controller.checkFallStatePaused);
        if (hold > 0)
        {
            host.Run(hold);
            roll.inputDeactivateRollOnLanding();
        }
        host.Run(1.5f);
        Assert.Equal(rolls ? 1 : 0, rolled);
        // Both flags must be down however the watch ended: by a roll, by running out or by being
        // let go.
        Assert.False(roll.rollOnLandingCheckActive || walker.Controller.checkFallStatePaused);
    }

    [Fact]
    public void Whoever_is_taken_away_in_the_air_lands_as_usual_the_next_time()
    {
        using var host = new Host();
        var (walker, roll) = Roller(100);
        host.Run(0.2f);
        roll.inputActivateRollOnLanding();
        // Cuts the watch short, and no time runs before the check. The clean-up has to happen on
        // deactivation, or the pause would stay on the controller.
        roll.SceneObject.SetActive(false);
        Assert.False(roll.rollOnLandingCheckActive || walker.Controller.checkFallStatePaused);
    }

    [Fact]
    public void Not_every_press_counts()
    {
        using var host = new Host();
        var (_, roll) = Roller(100);
        host.Run(0.2f);
        // Cancels one press in advance: the first one below is swallowed, and the next, 0.2 s
        // later, counts.
        roll.setCancelCheckRollOnLandingOnceActive(true);
        host.Run(0.6f);
        roll.inputActivateRollOnLanding();
        Assert.False(roll.rollOnLandingCheckActive);
        host.Run(0.2f);
        roll.inputActivateRollOnLanding();
        Assert.True(roll.rollOnLandingCheckActive);

        host.Run(0.4f);
        roll.inputDeactivateRollOnLanding();
        roll.inputActivateRollOnLanding(); // too soon after the last
        Assert.False(roll.rollOnLandingCheckActive);

        // Long enough that the press isn't refused for coming too soon. He has now been in the air
        // for 0.2 + 0.6 + 0.2 + 0.4 + 0.6 = 2 s, which is over the limit of 1 set below.
        host.Run(0.6f);
        roll.useMaxTimeOnAirToActivateRollOnLanding = true;
        roll.maxTimeOnAirToActivateRollOnLanding = 1;
        roll.inputActivateRollOnLanding();
        Assert.False(roll.rollOnLandingCheckActive);
    }
}
