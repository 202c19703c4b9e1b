using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>The settings of aiming and firing that the hero leaves off.</summary>
public sealed class PowerSettingsTests : HeroWithPowers
{
    playerCamera View => Hub.mainPlayerCamera;

    void Aim(bool held, float seconds = 0.6f) => Set(Key.Mouse1, held, seconds);

    [Theory]
    [InlineData(false, 0, false), InlineData(true, 0, true), InlineData(true, 2000, true), InlineData(true, 20, false)]
    public void The_aim_is_helped_onto_an_enemy_near_enough_to_the_reticle(bool assisted, float pixels, bool hits)
    {
        Powers.useAimAssistInThirdPerson = assisted;
        Powers.useMaxDistanceToCameraCenterAimAssist = pixels > 0;
        Powers.maxDistanceToCameraCenterAimAssist = pixels;
        var limit = (View.useMaxDistanceToCameraCenter, View.maxDistanceToCameraCenter);
        var enemy = Stand(4, 12);
        Aim(true, 1.5f);
        Cast();
        Assert.Equal((hits, hits), (View.lookingAtTarget, Lost(enemy) > 0));

        Aim(false);
        Assert.False(View.lookingAtTarget || View.currentLockedCameraCursor);
        Assert.Equal(limit, (View.useMaxDistanceToCameraCenter, View.maxDistanceToCameraCenter));
    }

    [Fact]
    public void The_view_turns_slower_while_the_aim_button_is_held_but_not_in_free_fire()
    {
        var usual = Speeds();
        Powers.useLowerRotationSpeedAimedThirdPerson = true;
        (Powers.verticalRotationSpeedAimedInThirdPerson, Powers.horizontalRotationSpeedAimedInThirdPerson) = (0.25f, 0.5f);
        Cast(0.2f);
        Assert.Equal(usual, Speeds());
        Aim(true);
        Assert.Equal((0.25f, 0.5f), Speeds());
        Aim(false);
        Assert.Equal(usual, Speeds());

        (float, float) Speeds() => (View.currentVerticalRotationSpeed, View.currentHorizontalRotationSpeed);
    }

    [Theory]
    [InlineData(3), InlineData(-4), InlineData(22)]
    public void The_rotation_point_tilts_against_the_view_within_its_limits_and_comes_back(float height)
    {
        var point = Powers.powerRotationPoint = new SceneObject("Rotation Point", Hub.Transform).Transform;
        Powers.usePowerRotationPoint = true;
        Powers.rotationPointInfo.rotationUpClampAmount = 15;
        Aim(true);
        LookAt(new Vector3(0, height, 30));
        Run(0.6f);
        var pitch = Maths.DeltaAngle(0, View.pivotCameraTransform.LocalEulerAngles.X);
        Assert.Equal(-MathF.Max(pitch / 1.5f, -15), Maths.DeltaAngle(0, point.LocalEulerAngles.X), tolerance: 0.2f);

        Aim(false, 1.5f);
        Assert.Equal(0, Maths.DeltaAngle(0, point.LocalEulerAngles.X), tolerance: 0.2f);
        Assert.False(Powers.upperBodyRotationManager.usingWeaponRotationPoint);
    }

    [Theory]
    [InlineData(false, false, true), InlineData(false, true, false), InlineData(true, true, true)]
    public void Aiming_makes_him_run(bool ranBefore, bool stopsAfter, bool runsAfter)
    {
        Powers.runWhenAimingPowerInThirdPerson = true;
        Powers.stopRunIfPreviouslyNotRunning = stopsAfter;
        Set(Key.W, true, 0.4f);
        if (ranBefore) Set(Key.LeftShift, true, 0.4f);
        Assert.Equal(ranBefore, Hero.Body.running);
        Aim(true);
        Assert.True(Hero.Body.running);
        Aim(false);
        Assert.Equal(runsAfter, Hero.Body.running);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Free_fire_neither_starts_a_run_nor_ends_one(bool runs)
    {
        Powers.runWhenAimingPowerInThirdPerson = Powers.stopRunIfPreviouslyNotRunning = true;
        Set(Key.W, true, 0.4f);
        if (runs) Hero.Body.checkIfCanRun();
        Cast();
        Assert.Equal((true, runs), (Powers.aimingInThirdPerson, Hero.Body.running));
        Run(1.5f);
        Assert.Equal((false, runs), (Powers.aimingInThirdPerson, Hero.Body.running));
    }

    [Theory]
    [InlineData(true, false, true, true), InlineData(false, false, true, false), InlineData(false, true, false, true)]
    public void He_aims_crouched_or_stands_up_for_it_if_there_is_room(bool mayCrouch, bool roofed, bool aims, bool crouches)
    {
        Powers.canCrouchWhenUsingPowersOnThirdPerson = mayCrouch;
        Powers.setNewAnimatorCrouchID = true;
        Powers.newAnimatorCrouchID = 3;
        Hero.Press(Key.C);
        Run(0.6f);
        if (roofed) Gunner.Box("Roof", new(0, 1.6f, 0), new(3, 0.2f, 3));
        Aim(true);
        Assert.Equal((aims, crouches, aims ? 3 : 0), (Powers.aimingInThirdPerson, Hero.Body.crouching, Hero.Body.currentCrouchID));
        Aim(false);
        Assert.Equal((false, 0), (Powers.aimingInThirdPerson, Hero.Body.currentCrouchID));

        // a shot that is refused must not leave him in free fire
        Cast(2);
        Assert.Equal(aims ? 6 : 0, Spent);
        Assert.False(Powers.weaponAimedFromFiringActive || Hero.Body.usingFreeFireMode);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_muzzle_light_burns_for_its_time_from_the_last_call(bool used)
    {
        var light = Lamp(Powers.currentPower);
        Powers.currentPower.useMuzzleFlash = used;
        Cast(0);
        Assert.False(light.ActiveSelf);
        for (var calls = 0; calls < 2; calls++)
        {
            Powers.enableMuzzleFlashLight();
            Run(0.2f);
            Assert.Equal(used, light.ActiveSelf);
        }
        Run(0.2f);
        Assert.False(light.ActiveSelf);
    }

    [Fact]
    public void The_next_powers_light_puts_out_the_last_ones()
    {
        var first = Lamp(Powers.currentPower);
        Powers.enableMuzzleFlashLight();
        var second = Lamp(Take("Frost"));
        Powers.enableMuzzleFlashLight();
        Assert.Equal((false, true), (first.ActiveSelf, second.ActiveSelf));
    }

    static SceneObject Lamp(otherPowers.Powers power)
    {
        var lamp = new SceneObject("Muzzle Light");
        power.useMuzzleFlash = true;
        power.muzzleFlahsLight = lamp.AddComponent<Light>();
        power.muzzleFlahsDuration = 0.3f;
        lamp.SetActive(false);
        return lamp;
    }

    [Theory]
    [InlineData(0, 0, -1, 0), InlineData(0, 0, -1, 90), InlineData(1, 0, 0, 90)]
    public void A_shot_pushes_the_caster_as_the_view_sees_it(float x, float y, float z, float yaw)
    {
        var bolt = Powers.currentPower;
        bolt.applyForceAtShoot = true;
        bolt.forceDirection = new(x, y, z);
        bolt.forceAmount = 8;
        View.playerCameraTransform.Rotation = Quaternion.Euler(0, yaw, 0);
        Aim(true, 1);
        var (from, way) = (Hub.Transform.Position, Eye.TransformDirection(bolt.forceDirection));
        Cast(0.2f);
        Assert.InRange(Vector3.Dot(Hub.Transform.Position - from, way), 0.1f, 3);
    }

    [Fact]
    public void A_shot_in_the_air_can_carry_the_caster_higher()
    {
        var bolt = Powers.currentPower;
        bolt.applyForceAtShoot = true;
        bolt.forceDirection = Vector3.UnitY;
        bolt.forceAmount = 8;
        Aim(true);
        Hero.Press(Key.Space, 0.2f);
        var before = Hero.Body.mainRigidbody.Velocity.Y;
        Cast(0);
        Assert.InRange(Hero.Body.mainRigidbody.Velocity.Y - before, 5, 8);
    }
}
