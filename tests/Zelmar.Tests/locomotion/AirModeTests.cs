using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>Flying, the jetpack and the glider, with the hero's own numbers.</summary>
public class AirModeTests
{
    // ---- flying

    [Fact]
    public void Who_takes_off_crouching_stretches_out()
    {
        using var hero = new Traveller(new(0, 0, 0));
        hero.Run(0.5f);
        var tall = hero.Hero.capsule.Height;
        hero.Tap(Key.C);
        hero.Run(0.5f);
        Assert.True(hero.Hero.capsule.Height < tall);
        hero.Tap(Key.F);
        hero.Run(0.5f);
        Assert.Equal((true, tall), (hero.Fly.flyModeActive, hero.Hero.capsule.Height));
    }

    [Theory]
    [InlineData(0, 0), InlineData(90, 0), InlineData(0, -40), InlineData(-45, 25)]
    public void Flies_to_where_the_camera_looks_and_stops_when_let_go(float yaw, float pitch)
    {
        using var hero = new Traveller(new(0, 150, 0));
        hero.Tap(Key.F);
        hero.Run(2);
        hero.Walker.Look(yaw, pitch);
        hero.Stick(0, 1);
        hero.Run(3);
        Assert.InRange(Maths.Angle(hero.Velocity, hero.Hero.mainCameraTransform.Forward), 0, 3);
        Assert.InRange(hero.Velocity.Length(), 16, 19);
        hero.Press(Key.LeftShift);
        hero.Run(2);
        Assert.InRange(hero.Velocity.Length(), 35, 46);

        hero.Release(Key.LeftShift);
        hero.Stick(0, 0);
        hero.Run(2.5f);
        Assert.True(hero.Velocity.Length() < 0.2f);
    }

    [Fact]
    public void Flies_as_fast_in_first_person()
    {
        using var hero = new Traveller(new(0, 50, 0));
        hero.Hero.firstPersonActive = true;
        hero.Hero.usingAnimator = false;
        hero.Tap(Key.F);
        hero.Stick(0, 1);
        hero.Run(3);
        Assert.InRange(hero.Speed, 16, 19);
    }

    [Theory]
    [InlineData(40, false, 30), InlineData(40, true, 40), InlineData(-70, true, -50), InlineData(8, false, 0)]
    public void The_body_leans_to_where_one_looks(float pitch, bool turbo, float lean)
    {
        using var hero = new Traveller(new(0, 150, 0));
        hero.Tap(Key.F);
        hero.Walker.Look(0, pitch);
        hero.Stick(0, 1);
        if (turbo) hero.Press(Key.LeftShift);
        hero.Run(2);
        var body = hero.Fly.COM;
        Assert.Equal(lean, Maths.DeltaAngle(0, body.LocalEulerAngles.X), 1f);
        hero.Tap(Key.F);
        hero.Run(0.4f);
        Assert.Equal(0, Maths.DeltaAngle(0, body.LocalEulerAngles.X), 0.01f);
    }

    [Fact]
    public void Rises_and_sinks_and_falls_when_it_ends()
    {
        using var hero = new Traveller(default);
        hero.Run(0.5f);
        hero.Tap(Key.F);
        hero.Hold(Key.Space, 2);
        hero.Run(1);
        var height = hero.Position.Y;
        Assert.InRange(height, 10, 30);
        hero.Hold(Key.C, 0.5f);
        Assert.True(hero.Position.Y < height);

        hero.Tap(Key.F);
        hero.Run(3);
        Assert.True(hero.Hero.playerOnGround);
        Assert.Equal((0, -1), (hero.Hero.mainRigidbody.Drag, hero.Hero.currentAirID));
    }

    [Fact]
    public void Has_a_dash_of_its_own_in_flight()
    {
        using var hero = new Traveller(new(0, 50, 0));
        hero.Run(0.1f);
        hero.Tap(Key.F);
        hero.Run(1);
        hero.Walker.Look(0, -30);
        hero.Stick(1, 0);
        hero.Host.Frame(1 / 60f);
        hero.Tap(Key.Q);
        Assert.InRange(hero.Velocity.X, 20, 31);
        hero.Tap(Key.F);
        Assert.Equal((0, false, false),
            (hero.Dash.getCurrentDashID(), hero.Dash.checkGroundPaused, hero.Dash.overrideStrafeModeActiveState));
    }

    // ---- jetpack

    [Fact]
    public void Burns_fuel_falls_when_it_is_out_and_refills()
    {
        using var hero = new Traveller(default);
        hero.Run(0.5f);
        hero.Press(Key.Space);
        hero.Run(0.1f);
        Assert.False(hero.Jetpack.usingJetpack); // not on the back yet
        hero.Release(Key.Space);
        hero.Run(2);

        hero.Tap(Key.J);
        hero.Hold(Key.Space, 2);
        Assert.Equal(50, hero.Jetpack.jetpackFuelAmount, 1f);
        Assert.True(hero.Position.Y > 5);
        hero.Hold(Key.Space, 2.5f);
        Assert.Equal((0, false), (hero.Jetpack.jetpackFuelAmount, hero.Jetpack.usingJetpack));

        hero.Run(2);
        Assert.InRange(hero.Jetpack.jetpackFuelAmount, 1, 60);
        hero.Run(4);
        Assert.Equal(100, hero.Jetpack.jetpackFuelAmount);
        Assert.True(hero.Hero.playerOnGround);
    }

    [Theory]
    [InlineData(0, false), InlineData(5, true)]
    public void Fuel_counts_whenever_a_rate_is_set(float rate, bool burns)
    {
        using var hero = new Traveller(default);
        hero.Jetpack.jetpackFuelAmount = 0;
        hero.Jetpack.jetpackFuelRate = rate;
        hero.Run(0.5f);
        hero.Tap(Key.J);
        hero.Hold(Key.Space, 0.5f);
        Assert.Equal(0, hero.Position.Y, 0.01f); // empty
        hero.Jetpack.getJetpackFuel(20);
        hero.Hold(Key.Space, 1);
        Assert.True(hero.Position.Y > 1);
        Assert.Equal(burns, hero.Jetpack.jetpackFuelAmount < 20);
    }

    [Fact]
    public void Aiming_holds_the_turbo_back()
    {
        using var hero = new Traveller(default);
        hero.Run(0.5f);
        hero.Tap(Key.J);
        hero.Press(Key.Space);
        hero.Run(0.3f);
        hero.Hero.enableOrDisableAimingInThirdPerson(true);
        hero.Press(Key.LeftShift);
        hero.Run(0.2f);
        Assert.False(hero.Jetpack.turboActive);
        hero.Hero.enableOrDisableAimingInThirdPerson(false);
        hero.Run(0.1f);
        Assert.True(hero.Jetpack.turboActive);
        hero.Release(Key.LeftShift);
        hero.Run(0.1f);
        Assert.False(hero.Jetpack.turboActive);
    }

    // ---- glider

    [Fact]
    public void Opens_only_in_the_air()
    {
        using var hero = new Traveller(default);
        hero.Run(0.5f);
        hero.Tap(Key.G);
        hero.Run(1);
        Assert.False(hero.Glider.paragliderModeActive);

        // asked for in the air, but the ground comes first
        hero.Glider.minWaitTimeToActivateParaglider = 1;
        hero.Tap(Key.Space);
        hero.Run(0.3f);
        hero.Tap(Key.G);
        Assert.True(hero.Glider.checkingToActivateParaglider);
        var opened = 0;
        hero.Glider.eventOnStateEnabled.Listen(() => opened++);
        hero.Run(2);
        Assert.Equal((0, false), (opened, hero.Glider.checkingToActivateParaglider));

        // a second press takes it back
        hero.Hero.Transform.Position = new(0, 150, 0);
        hero.Run(0.2f);
        hero.Tap(Key.G);
        hero.Tap(Key.G);
        hero.Run(1.2f);
        Assert.Equal(0, opened);
        hero.Tap(Key.G);
        hero.Run(1.1f);
        Assert.Equal(1, opened);
    }

    [Theory]
    [InlineData(Key.G), InlineData(Key.F)]
    public void Stands_upright_and_weighs_as_before_after_a_free_fall(Key way)
    {
        using var hero = new Traveller(new(0, 150, 0));
        var fall = hero.Hero.SceneObject.AddComponent<freeFallCharacterActivator>();
        fall.mainPlayerController = hero.Hero;
        var before = State();
        hero.Run(2.5f);
        fall.inputEnableOrDisableFallTurbo(true);
        hero.Run(0.2f);
        Assert.NotEqual(before, State());

        hero.Tap(way);
        hero.Run(1);
        if (way == Key.G) Assert.InRange(hero.Velocity.Y, -3, -2);
        hero.Tap(way);
        hero.Run(0.1f);
        Assert.Equal(before, State());

        (int, Vector3, float) State() => (hero.Hero.capsule.Axis, hero.Hero.capsule.Centre, hero.Hero.getGravityMultiplier());
    }

    [Fact]
    public void Carries_far_sinks_slowly_and_gives_the_weight_back()
    {
        using var hero = new Traveller(new(0, 20, 0));
        var (force, multiplier) = (hero.Hero.getGravityForce(), hero.Hero.getGravityMultiplier());
        hero.Run(0.5f);
        hero.Hero.fallMultiplier.Hold(this, 4); // in a hurry
        hero.Tap(Key.G);
        hero.Stick(0, 1);
        hero.Run(4);
        Assert.InRange(hero.Velocity.Y, -3, -2);
        Assert.InRange(hero.Speed, 12, 15);
        hero.RunUntil(() => hero.Hero.playerOnGround, 30);
        hero.Run(0.1f);
        Assert.True(hero.Position.Z > 50);
        Assert.False(hero.Glider.paragliderModeActive);
        hero.Hero.fallMultiplier.LetGo(this);
        Assert.Equal((force, multiplier), (hero.Hero.getGravityForce(), hero.Hero.getGravityMultiplier()));
        Assert.False(hero.Hero.useMaxFallSpeedExternallyActive);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Aiming_takes_the_hands_off_the_glider_but_not_before_ones_own_eyes(bool firstPerson)
    {
        using var hero = new Traveller(new(0, 60, 0));
        hero.Run(0.2f);
        hero.Tap(Key.G);
        hero.Run(0.5f);
        hero.Hero.firstPersonActive = firstPerson;
        hero.Hero.enableOrDisableAimingInThirdPerson(true);
        hero.Run(0.1f);
        Assert.Equal(firstPerson, hero.Glider.paragliderModeActive);
    }

    [Fact]
    public void Winds_may_overlap()
    {
        using var hero = new Traveller(new(0, 60, 0));
        hero.Run(0.2f);
        hero.Tap(Key.G);
        hero.Glider.setExternalForceActiveState(true);
        hero.Glider.setExternalForceActiveState(true);
        hero.Glider.updateExternalForceActiveState(new(1, 0, 0), 8);
        hero.Glider.setExternalForceActiveState(false);
        hero.Run(3);
        Assert.Equal(8, hero.Velocity.X, 0.5f);
        hero.Glider.setExternalForceActiveState(false);
        hero.Run(3);
        Assert.Equal(0, hero.Velocity.X, 0.5f);
    }
}
