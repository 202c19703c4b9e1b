using System.Numerics;
using Game.City;
using Game.Content;

namespace Game.Tests;

public sealed class RemoteControlTests : HeroInCity
{
    overrideElementControlSystem Control => Hub.mainOverrideElementControlSystem;
    playerSphereModeSystem Sphere => Hub.GetComponent<playerSphereModeSystem>();
    overrideController Roller => Control.currentCharacter.GetComponent<overrideController>();

    /// <summary>A ball without a seat, which he steers by remote control while he is in it.</summary>
    playerSphereModeSystem.vehicleInfo UseBallWithoutSeat()
    {
        var roller = Rollers.Make(SceneObject.Template("Plain Ball"), kilograms: 70);
        var shell = new SceneObject("Shell", roller.Transform) { Layer = GameLayers.LooseThings }.AddComponent<SphereCollider>();
        shell.Radius = 0.5f;
        shell.Enabled = false;
        var input = roller.overrideInput;
        input.usePreOverrideFunctions = true;
        input.preStartOverrideFunction.Bind(shell, static shell => shell.Enabled = true);
        input.preStopOverrideFunction.Bind(shell, static shell => shell.Enabled = false);
        var orbit = input.overrideCameraControllerManager;
        orbit.reapearInCertainPosition = true;
        orbit.positionToReapear = Marks.Put("Feet", orbit.Transform, -Vector3.UnitY * 0.45f);

        var entry = Sphere.vehicleInfoList[0];
        entry.vehiclePrefab = roller.SceneObject;
        entry.controlWithOverrideSystem = true;
        return entry;
    }

    SceneObject Crate(float right = 0) => Loads.Crate(new("Here", Position, null), new(right, 0, 5));

    void Take(SceneObject thing)
    {
        Assert.True(Control.overrideElementControl(thing));
        RunUntil(() => Control.usingOverride, 3);
        Host.Run(0.1f);
    }

    void AssertHeroIsBack()
    {
        RunUntil(() => !Control.playerComponentsPaused, 3);
        Host.Run(0.7f);
        Assert.False(Hero.usingDevice || Hero.overridingElement || Hero.drivingRemotely || Hero.driving || Hero.sphereModeActive);
        Assert.Equal(Hub.mainPlayerCamera.mainCameraTransform, Camera.Main.Transform.Parent);
        Assert.True(Hero.characterMeshGameObject.ActiveSelf && Hero.mainCollider.Enabled && Hero.headTrackCanBeUsed);
        Assert.True(Turns() && Walks(Key.S));
        Set(Key.Space, true, 0.3f);
        Assert.False(Hero.playerOnGround);
    }

    [Fact]
    public void Two_crates_roll_in_one_controller_and_get_their_own_bodies_back()
    {
        var (home, used) = (Position, new HashSet<overrideController>());
        foreach (var crate in new[] { Crate(-2), Crate(2) })
        {
            var (body, parent, from) = (crate.GetComponent<Body>(), crate.Transform.Parent, crate.Transform.Position);
            body.IsKinematic = used.Count > 0; // the second hangs in the air
            body.Mass = 7;
            body.Drag = 0.3f;
            body.Constraints = Freeze.RotationY;
            Take(crate);
            used.Add(Roller);
            Set(Key.W, true, 1);
            Set(Key.W, false, 0.02f);
            Control.stopCurrentOverrideControl();
            RunUntil(() => !Control.playerComponentsPaused, 3);

            Assert.True(crate.Transform.Position.Z > from.Z + 1.5f);
            Assert.Equal((true, 7, 0.3f, Freeze.RotationY, parent), (body.Enabled, body.Mass, body.Drag, body.Constraints,
                crate.Transform.Parent));
            Assert.False(crate.GetComponent<parentAssignedSystem>());
        }
        Assert.False(Assert.Single(used).SceneObject.ActiveSelf);
        Assert.True(Vector3.Distance(home, Position) < 0.2f);
        AssertHeroIsBack();
    }

    [Fact]
    public void A_failed_pick_changes_nothing()
    {
        var (crate, forbidden) = (Crate(), Crate(2));
        forbidden.Tag = "Untagged";
        forbidden.AddComponent<objectToOverrideSystem>().canBeOverriden = false;
        Assert.False(Control.overrideElementControl(forbidden) || Control.overrideElementControl(Wall(ahead: 9)));

        // a controller that nobody could steer
        Control.defaultOverrideController = SceneObject.Template("Deaf");
        Control.defaultOverrideController.AddComponent<overrideController>();
        var parent = crate.Transform.Parent;
        Assert.False(Control.overrideElementControl(crate));
        Assert.True(crate.GetComponent<Body>().Enabled && crate.Transform.Parent == parent);
        AssertHeroIsBack();
    }

    [Theory]
    [InlineData("destroyed"), InlineData("destroyed on the way"), InlineData("hero hurt")]
    public void The_hero_gets_his_eyes_back(string why)
    {
        var turret = Turret.Spawn(AITurret.weaponType.machineGun, Position + new Vector3(0, 0, 40));
        Assert.True(Control.overrideElementControl(turret));
        if (why != "destroyed on the way") RunUntil(() => Control.usingOverride, 3);
        if (why == "hero hurt") Hub.mainHealth.takeHealth(1);
        else SceneObject.Destroy(turret);
        AssertHeroIsBack();
    }

    [Fact]
    public void A_turret_fires_where_the_player_looks()
    {
        var turret = Turret.Spawn(AITurret.weaponType.machineGun, Position + new Vector3(0, 0, 20), yaw: 90);
        var target = Wall(ahead: 30).AddComponent<health>();
        target.healthAmount = target.maxHealthAmount = 500;
        Take(turret);
        Set(Key.Mouse0, true, 3);
        Assert.True(target.healthAmount < 500);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_car_is_driven_from_the_kerb_until_he_gets_out_or_it_is_destroyed(bool destroyed)
    {
        var (home, car) = (Position, Vehicle.Spawn(Cars.Saloon, Position + new Vector3(0, 0, 8)));
        Powers.setCurrentAbilityByName(RemoteFeature.Control);
        Host.Run(0.7f);
        Use(RemoteFeature.Control);
        Set(Key.W, true, 2);
        Set(Key.W, false);
        Assert.True(Hero.drivingRemotely && car.Transform.Position.Z > home.Z + 14);

        if (destroyed) car.destroyVehicle();
        else Tap(Key.E);
        Host.Run(0.1f);
        Assert.False(Control.usingOverride || car.isBeingDriven || car.IKDrivingManager.canBeDrivenRemotely);
        Assert.True(Vector3.Distance(home, Position) < 0.2f);
        AssertHeroIsBack();
    }

    [Fact]
    public void Whoever_drives_from_afar_is_attacked_where_he_stands()
    {
        Vehicle.Spawn(Cars.Saloon, Position + new Vector3(0, 0, 8));
        Powers.setCurrentAbilityByName(RemoteFeature.Control);
        Host.Run(0.7f);
        Use(RemoteFeature.Control);
        Assert.True(Hero.drivingRemotely);
        SceneObject.Instantiate(Enemies.Thug.Hunting, Position - new Vector3(0, 0, 2.5f), Quaternion.Identity);
        RunUntil(() => Hub.mainHealth.healthAmount < Hub.mainHealth.maxHealthAmount, 15);
        Assert.False(Control.usingOverride);
    }

    [Fact]
    public void The_stop_input_cannot_end_what_was_started_externally()
    {
        var marker = Crate().AddComponent<objectToOverrideSystem>();
        marker.setCurrentPlayer(Hub.SceneObject);
        marker.setOverrideControlExternally(true);
        RunUntil(() => Control.usingOverride, 3);
        Control.inputStopOverrideControl();
        Assert.True(Control.usingOverride);
        marker.setOverrideControlExternally(false);
        AssertHeroIsBack();
    }

    [Fact]
    public void Whoever_reads_the_balls_controls_still_gets_out_of_it()
    {
        Use(RemoteFeature.Sphere);
        RunUntil(() => Hero.sphereModeActive, 2);
        foreach (var key in new[] { Key.H, Key.H, Key.E })
        {
            Tap(key);
            Host.Run(0.3f);
        }
        AssertHeroIsBack();
    }

    [Fact]
    public void What_an_ability_started_that_ability_ends()
    {
        UseBallWithoutSeat();
        Use(RemoteFeature.Sphere);
        RunUntil(() => Control.usingOverride, 3);
        var presses = 0;
        ((customAbilitySystem)Powers.currentAbilityInfo).eventOnPressDown.Listen(() => presses++);
        Powers.pauseCheckUsingDeviceOnAbilityInput = Control.currentOverrideActivatedByAbility = true;
        Control.abilityNameUsedToActivateOverride = RemoteFeature.Sphere;
        Tap(Key.E);
        Assert.Equal(1, presses);
        AssertHeroIsBack();
    }

    [Fact]
    public void The_ball_dashes_once_in_a_while_rams_what_it_meets_and_brakes_only_sideways()
    {
        var target = Wall(ahead: 2.6f).AddComponent<health>();
        target.healthAmount = target.maxHealthAmount = 500;
        UseBallWithoutSeat();
        Use(RemoteFeature.Sphere);
        RunUntil(() => Control.usingOverride && Roller.onGround, 3);
        Host.Run(1);
        var body = Roller.mainRigidbody;
        Roller.inputImpulse();
        Host.Run(0.06f);
        var dash = body.Velocity.Z;
        Roller.inputImpulse();
        Host.Run(0.06f);
        Assert.InRange(body.Velocity.Z, 6, dash);
        RunUntil(() => target.healthAmount < 500, 1);
        Assert.InRange(500 - target.healthAmount, Roller.collisionForceLimit * 3, dash * 3);

        RunUntil(() => Roller.onGround, 2);
        Roller.inputSetBrakeState(true);
        body.Velocity = new(9, 9, 0);
        Host.Run(0.3f);
        Assert.True(body.Velocity is { X: < 2.5f, Y: > 3 }, $"{body.Velocity}");
    }

    [Theory]
    [InlineData(false, false), InlineData(false, true), InlineData(true, false), InlineData(true, true)]
    public void The_toggle_starts_and_ends_sphere_mode_and_he_comes_out_where_it_is(bool withSeat, bool destroys)
    {
        var entry = UseBallWithoutSeat();
        entry.destroyVehicleOnStopUse = destroys;
        if (withSeat)
        {
            entry.vehiclePrefab = Bikes.Motorbike;
            entry.controlWithOverrideSystem = false;
        }

        var vehicles = new List<SceneObject>();
        for (var round = 0; round < 2; round++)
        {
            var from = Position;
            Use(RemoteFeature.Sphere);
            Host.Run(1.2f);
            Assert.Equal((true, withSeat), (Hero.sphereModeActive, Hero.driving));
            vehicles.Add(entry.currentVehicleObject);
            Set(Key.W, true, 1.3f);
            Set(Key.W, false);
            Sphere.toggleSphereModeActiveState();
            Host.Run(1.5f);
            Assert.InRange(Position.Z - from.Z, 2, 20);
        }
        Assert.Equal(destroys, !ReferenceEquals(vehicles[0], vehicles[1]));
        Assert.Equal(destroys, !vehicles[0]);
        AssertHeroIsBack();
    }

    [Theory]
    [InlineData(RemoteFeature.Sphere), InlineData(RemoteFeature.Control)]
    public void No_order_of_buttons_leaves_him_stuck(string ability)
    {
        Key[] keys = [Key.F, Key.F, Key.F, Key.E, Key.V, Key.Space, Key.Q, Key.C, Key.Mouse1, Key.Alpha1, Key.Escape];
        var (dice, crate, controls) = (new System.Random(3), Crate(), 0);
        Control.evenOnStateEnabled.Listen(() => controls++);
        Hub.GetComponent<Pilot>().Changed.Listen(() => controls++);
        Control.raycastPosition = new SceneObject().Transform;
        Control.raycastPosition.EulerAngles = new(90, 0, 0);
        Hub.mainOtherPowers.infinitePower = Powers.ignoreUseOfEnergy = true;
        Powers.setCurrentAbilityByName(ability);
        for (var i = 0; i < 300; i++)
        {
            Control.raycastPosition.Position = crate.Transform.Position + Vector3.UnitY;
            var key = keys[dice.Next(keys.Length)];
            for (var presses = key == Key.Escape ? 2 : 1; presses > 0; presses--)
            {
                Set(key, true, 0.02f);
                Set(key, false, key == Key.Escape ? 0.3f : dice.Next(1, 12) * 0.02f);
            }
        }
        Host.Run(2);
        Control.stopOverride();
        Host.Run(2);
        if (Hub.mainPlayerCamera.firstPersonActive) Tap(Key.V);
        if (Hero.crouching) Tap(Key.C);
        Assert.True(controls > 10, $"{controls} controls");
        AssertHeroIsBack();
    }

    [Fact]
    public void The_ball_floats_in_the_harbour_and_out_of_it_he_swims()
    {
        Character.Move(Hub, Spot.Find("Quay").Transform);
        Host.Run(0.3f);
        Use(RemoteFeature.Sphere);
        RunUntil(() => Hero.driving, 2);
        var ball = SceneObject.Find("Hero Ball Controller").GetComponent<sphereController>();
        ball.Transform.Position += new Vector3(0, 3, -25);
        Host.Run(4);
        Assert.InRange(ball.Transform.Position.Y, CityPlan.SeaLevel - 0.7f, CityPlan.SeaLevel + 0.6f);
        Tap(Key.F);
        RunUntil(() => Hero.swimModeActive, 3);
        Assert.Equal(Hub.mainHealth.maxHealthAmount, Hub.mainHealth.healthAmount);
    }

    [Theory]
    [InlineData(0.02f), InlineData(1)]
    public void Choosing_another_vehicle_ends_sphere_mode_however_far_it_has_come(float seconds)
    {
        Sphere.vehicleInfoList.Add(new() { Name = "Bike", vehiclePrefab = Bikes.Motorbike });
        Use(RemoteFeature.Sphere);
        Host.Run(seconds);
        Sphere.setCurrentVehicleInfo("Bike");
        AssertHeroIsBack();
        Assert.False(mainRiderSystem.findOn(Sphere.vehicleInfoList[0].currentVehicleObject).getVehicleGameObject().ActiveSelf);
    }
}
