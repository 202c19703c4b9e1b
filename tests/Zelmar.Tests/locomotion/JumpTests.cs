/*
 * Plays jumps, air dashes, pushes from outside, braked or limited falls and hard landings in a
 * simulated world, and judges them by the position, velocity and events that result. Each test
 * opens a Host, builds its course and a Walker, and then alternates calls on walker.Controller
 * with host.Run, because an input shows its effect once time has moved on. Standing gives the
 * usual start on the floor, while the tests of long falls place the hero high up themselves. Bones
 * takes the place of the health manager where damage is to be measured.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

public class JumpTests
{
    /// <summary>
    /// Needs an open host. The second that runs here lets the hero come to rest on the floor, so
    /// that the first jump of a test starts from the ground and not from the settling after
    /// creation.
    /// </summary>
    static Walker Standing(Host host)
    {
        Course.Floor();
        var walker = new Walker();
        host.Run(1);
        return walker;
    }

    [Fact]
    public void Jumps_where_one_looks_and_runs_on()
    {
        using var host = new Host();
        var walker = Standing(host);
        walker.Look(90);
        walker.Push(0, 1);
        host.Run(0.5f);
        // Taken at take-off, so the run-up doesn't count. The 1.2 s that follow must bring more
        // than 4.5 m along x, that is 3.75 m/s on average over flight and landing.
        var start = walker.Position;
        walker.Controller.inputJump();
        host.Run(0.4f);
        Assert.True(walker.Position.Y > 1.5f);
        host.Run(0.8f);

        Assert.True(walker.Controller.playerOnGround);
        var way = walker.Position - start;
        Assert.True(way.X > 4.5f);
        Assert.InRange(way.Z, -0.1f, 0.1f);
        // The steps left out have to cover the second of standing and the start of the run, where
        // the speed is still below 4. All later ones must keep it, so neither take-off nor landing
        // may brake him.
        Assert.All(walker.Steps.Skip(75), s => Assert.True(s.Velocity.X > 4, $"{s.Velocity.X} m/s at {s.Time}"));
    }

    /// <summary>Presses at the given times after take-off; how often the hero got a push upwards, the take-off included.</summary>
    [Theory]
    [InlineData(0, 1, new[] { 0.3f })]
    [InlineData(1, 1, new[] { 0.1f })] // too early
    [InlineData(1, 2, new[] { 0.3f })]
    [InlineData(1, 2, new[] { 0.3f, 0.6f })]
    [InlineData(2, 3, new[] { 0.3f, 0.6f })]
    public void Jumps_in_the_air_are_counted(int allowed, int pushes, float[] presses)
    {
        using var host = new Host();
        var walker = Standing(host);
        var jumps = 0;
        walker.Controller.setMaxNumberJumpsInAir(allowed);
        walker.Controller.useEventOnJump = true;
        walker.Controller.eventOnJump.Listen(() => jumps++);

        walker.Controller.inputJump();
        var now = 0f;
        // The times count from take-off, but Run takes a duration, so the part already played is
        // subtracted: 0.3 and 0.6 become two runs of 0.3 s. With one jump allowed in the air, the
        // press at 0.6 s adds nothing and the count stays at 2.
        foreach (var press in presses)
        {
            host.Run(press - now);
            now = press;
            walker.Controller.inputJump();
        }
        host.Run(3);
        Assert.Equal(pushes, jumps);
        Assert.True(walker.Controller.playerOnGround);
        // The count must be back at zero after landing, or the next jump would have fewer air
        // jumps left.
        Assert.Equal(0, walker.Controller.jumpsAmount);
    }

    [Fact]
    public void A_dash_needs_some_air_and_time()
    {
        using var host = new Host();
        var walker = Standing(host);
        walker.Controller.dashLimit = 2;
        // Strong enough to keep him in the air for the whole test, about 0.8 s. A landing in
        // between would blur what refuses a dash.
        walker.Controller.setJumpPower(20);
        walker.Controller.inputJump();
        host.Run(0.2f);
        walker.Controller.inputAirDash();
        host.Run(0.1f);
        // The dash asked for 0.2 s after take-off is refused. Speed is 0 although he is rising, so
        // it leaves the vertical part out.
        Assert.Equal(0, walker.Speed, 0.01f);

        host.Run(0.4f);
        walker.Controller.inputAirDash();
        host.Run(0.04f);
        Assert.True(walker.Velocity.Z > 15);
        // This second dash is within the limit of 2 but comes 0.04 s after the first, so the
        // waiting time must refuse it. Had it counted, the speed would not stay below 20.
        walker.Controller.inputAirDash();
        host.Run(0.04f);
        Assert.True(walker.Velocity.Z < 20);

        (walker.Controller.dashLimit, walker.Controller.airDashColdDown) = (1, 0);
        // With no waiting time left and one dash already used, the limit of 1 is the sole thing
        // that can refuse the next one. The speed must then go on sinking from the value noted
        // here.
        var speed = walker.Velocity.Z;
        walker.Controller.inputAirDash();
        host.Run(0.04f);
        Assert.True(walker.Velocity.Z < speed, "a dash beyond the limit");
    }

    /// <summary>A push must survive the step, which writes the velocity anew.</summary>
    [Theory]
    [InlineData("jump pad", false), InlineData("ejection", false), InlineData("push", true), InlineData("force", true)]
    public void Launches_from_outside_count(string kind, bool inTheAir)
    {
        using var host = new Host();
        var walker = Standing(host);
        var hero = walker.Controller;
        if (inTheAir)
        {
            hero.inputJump();
            host.Run(0.4f);
        }
        // Noted after the optional jump, so the rise is measured from where the push began and not
        // from the floor.
        var height = walker.Position.Y;
        switch (kind)
        {
            case "jump pad": hero.useJumpPlatform(new(0, 10, 0), ForceMode.VelocityChange); break;
            case "push": hero.externalForce(new(0, 10, 0)); break;
            case "force": hero.addExternalForce(new(0, 10, 0)); break;
            case "ejection": hero.ejectPlayerFromVehicle(10); break;
        }
        host.Run(0.3f);
        Assert.True(walker.Position.Y > height + 1, $"only {walker.Position.Y - height} m up");
        // Time enough to come down again. Ending at height 0 shows that no launch leaves him
        // floating or without gravity.
        host.Run(3);
        Assert.Equal(0, walker.Position.Y, 0.01f);
    }

    [Fact]
    public void A_gust_asked_for_with_a_jump_takes_him_along()
    {
        using var host = new Host();
        var walker = Standing(host);
        // Set while he still stands on the floor; it has to wait for the jump and then act. The
        // upper bound of 20 is the x of the force itself, so it may not pile up from step to step.
        walker.Controller.setExternalForceOnAir(new(20, 10, 0), 50);
        walker.Controller.inputJump();
        host.Run(0.1f);
        Assert.InRange(walker.Velocity.X, 10, 20);
    }

    /// <summary>Holding the button brakes the fall, from a moment after a jump on, and later after one in the air.</summary>
    [Theory]
    [InlineData(false, 0.1f, false), InlineData(false, 0.4f, true), InlineData(true, 0.4f, false), InlineData(true, 1.1f, true)]
    public void A_held_button_brakes_the_fall(bool jumpsInTheAir, float pressed, bool brakes)
    {
        using var host = new Host();
        var walker = Standing(host);
        var hero = walker.Controller;
        hero.setJumpPower(25);
        hero.inputJump();
        if (jumpsInTheAir)
        {
            host.Run(0.3f);
            hero.inputJump();
        }
        host.Run(pressed);
        // The loss of upward speed in one frame without braking, measured in the same flight just
        // before the button goes down, so that the later comparisons need no fixed value for
        // gravity.
        var normal = fallsFasterBy();
        hero.inputStartSlowDownFall();
        host.Frame(0.02f);
        // The frame before lets the input take effect. A difference of 0.2 m/s within 0.02 s means
        // that the pull is weaker by more than 10 m/s².
        Assert.Equal(brakes, fallsFasterBy() < normal - 0.2f);
        hero.inputStopSlowDownFall();
        host.Frame(0.02f);
        Assert.Equal(normal, fallsFasterBy(), 0.01f);

        // Plays a frame itself, so each call moves the hero on. The sign makes it work while
        // rising too: from 5 to 4.6 m/s gives 0.4, and so does -5 to -5.4.
        float fallsFasterBy()
        {
            var speed = walker.Velocity.Y;
            host.Frame(0.02f);
            return speed - walker.Velocity.Y;
        }
    }

    [Fact]
    public void A_held_button_lifts_the_jump()
    {
        Assert.True(height(held: true) > height(held: false) + 0.5f);

        // Has a host of its own for each call, so the two jumps share nothing. The jump counts as
        // held until the release is reported, which is why the held case needs no further input.
        // The release after 0.05 s cuts off most of the 0.3 s in which the button lifts him.
        static float height(bool held)
        {
            using var host = new Host();
            var walker = Standing(host);
            var hero = walker.Controller;
            hero.addJumpForceWhileButtonPressed = true;
            hero.addJumpForceDuration = 0.3f;
            hero.jumpForceAmontWhileButtonPressed = 20;
            hero.inputJump();
            host.Run(0.05f);
            if (!held) hero.inputReleaseJumpButton();
            host.Run(1.5f);
            return walker.Steps.Max(s => s.Position.Y);
        }
    }

    /// <summary>The second limit is somebody else's, for as long as it is on; 0 stands for the own one.</summary>
    [Theory]
    [InlineData(true, false, 0, 20), InlineData(true, true, 5, 5), InlineData(false, true, 0, 20), InlineData(false, false, 5, 1000)]
    public void A_fall_has_its_limits(bool own, bool external, float externalLimit, float most)
    {
        using var host = new Host();
        // High above the ground, so that two seconds of falling end without a landing.
        var walker = new Walker(new(0, 200, 0));
        var hero = walker.Controller;
        hero.useMaxFallSpeed = own;
        hero.maxFallSpeed = 20;
        hero.setUseMaxFallSpeedExternallyActiveState(external);
        hero.setCustomMaxFallSpeedExternally(externalLimit);
        host.Run(2);
        // A limited fall must have reached its limit, so the lower bound is the limit itself.
        // Without one, 40 m/s is enough to show that neither the 20 nor the 5 took hold. The third
        // case gets 20 although the own limit is off: the external switch with 0 borrows its
        // value.
        Assert.InRange(-walker.Velocity.Y, MathF.Min(most, 40), most + 1);
    }

    /// <summary>
    /// Adds up the damage but leaves Health alone, so a test reads the full amount dealt even where
    /// it exceeds the health there was.
    /// </summary>
    sealed class Bones : healthManagement
    {
        public float Health = 100, Damage;
        public override float getCurrentHealthAmount() => Health;
        public override void setDamageWithHealthManagement(float damageAmount, Vector3 fromDirection, Vector3 damagePos,
            SceneObject attacker,
            SceneObject projectile, bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield, bool ignoreDamageInScreen,
            bool damageCanBeBlocked, bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID) =>
            Damage += damageAmount;
    }

    [Theory]
    [InlineData(4, 100, 0, 0)] // too slow to hurt
    [InlineData(20, 100, 6, 10)] // 30 m/s after 1.3 s
    [InlineData(20, 3, 6, 10)] // and all of it, or a thick skin would survive any fall
    [InlineData(20, 100, 6, 10, 0.15f)] // off the edge of a crate
    public void A_hard_landing_hurts(float height, float health, float least, float most, float besideCrate = 9)
    {
        using var host = new Host();
        Course.Floor();
        // The box is 2 wide and its middle lies 1 beyond besideCrate, so its near side is at x =
        // besideCrate. At 9 it is out of the way; at 0.15 the falling body grazes the edge, and
        // the landing must hurt as much as on open floor.
        Course.Box(new(besideCrate + 1, 0.5f, 0), new(2, 1, 2), "crate");
        var walker = new Walker(new(0, height, 0));
        var bones = walker.Controller.SceneObject.AddComponent<Bones>();
        bones.Health = health;
        walker.Controller.healthManager = bones;
        walker.Controller.fallDamageEnabled = true;
        walker.Controller.maxTimeInAirBeforeGettingDamage = 1;
        // 30 m/s times 0.2 gives 6, the least damage expected from 20 m.
        walker.Controller.fallingDamageMultiplier = 0.2f;
        host.Run(3);
        Assert.InRange(bones.Damage, least, most);
    }
}
