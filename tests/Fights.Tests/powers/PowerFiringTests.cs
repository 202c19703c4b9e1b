using System.Numerics;
using Game.Content;

namespace Game.Tests;

public sealed class PowerFiringTests : HeroWithPowers
{
    [Theory]
    [InlineData(false, false), InlineData(true, false), InlineData(false, true), InlineData(true, true)]
    public void The_shortest_click_lands_one_bolt_on_the_reticle(bool firstPerson, bool byRay)
    {
        var enemy = Stand(3, 12);
        Powers.currentPower.useRayCastShoot = byRay;
        if (firstPerson) Hero.Press(Key.V, 1);
        LookAt(enemy);
        Cast(0.6f);
        Assert.Equal((Powers.currentPower.projectileDamage, Powers.currentPower.amountPowerNeeded), (Lost(enemy), Spent));
        Assert.Empty(Hero.Complaints);
    }

    [Fact]
    public void In_first_person_a_corner_before_the_hand_does_not_stop_what_the_eye_sees()
    {
        var enemy = Stand(0, 12);
        Gunner.Box("Corner", new(1.2f, 1.5f, 2), new(2, 3, 0.3f));
        Hero.Press(Key.V, 1);
        LookAt(enemy);
        Cast(0.05f);
        Assert.Equal(Powers.currentPower.projectileDamage, Lost(enemy));
    }

    [Fact]
    public void Held_fire_keeps_its_pace_and_ends_with_the_energy()
    {
        Powers.removeEnergy(68);
        Set(Key.Mouse0, true, 0.8f);
        Assert.Equal(32 - 3 * 6, Powers.getCurrentEnergyAmount());
        Run(2);
        Assert.Equal(2, Powers.getCurrentEnergyAmount());
    }

    [Fact]
    public void A_power_without_a_pace_fires_five_times_a_second_at_most()
    {
        Powers.currentPower.automatic = Powers.currentPower.useFireRate = false;
        for (var i = 0; i < 20; i++)
        {
            Powers.shootPowerExternally();
            Run(0.05f);
        }
        Assert.InRange(Spent / 6, 4, 5);
        Assert.False(Powers.isAimingPower());
    }

    [Fact]
    public void A_volley_finds_its_targets_and_is_paid_for_once()
    {
        Take("Homing Volley").homingProjectilesMaxAmount = 2;
        playerComponentsManager[] enemies = [Stand(-4, 12), Stand(0, 12), Stand(4, 12)];
        LookAt(new Vector3(-20, 1, 12));
        Cast();
        Assert.Equal((0, false), (Spent, Powers.homingProjectiles));

        Set(Key.Mouse0, true, 0.3f);
        foreach (var enemy in enemies) LookAt(enemy);
        Set(Key.Mouse0, false, 1.5f);
        var harm = Powers.currentPower.projectileDamage;
        Assert.Equal([harm, harm, 0], enemies.Select(Lost));
        Assert.Equal(30, Spent);
        Assert.Empty(Powers.locatedEnemies);
    }

    [Fact]
    public void A_volley_is_dropped_with_the_aim()
    {
        Take("Homing Volley");
        var enemy = Stand(0, 10);
        Set(Key.Mouse1, true, 0.5f);
        LookAt(enemy);
        Set(Key.Mouse0, true, 0.2f);
        var located = Assert.Single(Powers.locatedEnemies);
        Assert.True(Hub.mainPlayerScreenObjectivesSystem.objectAlreadyOnList(located));

        Powers.deactivateAimMode();
        Assert.False(Hub.mainPlayerScreenObjectivesSystem.objectAlreadyOnList(located) || Powers.homingProjectiles);
    }

    [Fact]
    public void A_burst_of_seekers_pays_for_each_and_needs_no_aim()
    {
        Take(PowerRecipes.SeekersName);
        var enemy = Stand(5, 14);
        Cast(2);
        Assert.Equal((3 * Powers.currentPower.projectileDamage, 18, false), (Lost(enemy), Spent, Powers.shootingBurst));
    }

    [Fact]
    public void A_bomb_comes_down_where_it_was_aimed_and_spares_its_thrower()
    {
        Take("Fire Bomb");
        var enemy = Stand(0, 21);
        Set(Key.Mouse1, true, 0.5f);
        Assert.True(Powers.parable.parableEnabled);
        LookAt(new Vector3(0, 0, 20));
        Cast(0.7f);
        Assert.Equal(0, Lost(enemy));
        Run(0.6f);
        Assert.True(Lost(enemy) > 30);

        LookAt(new Vector3(0.5f, 0, 2.5f));
        Cast();
        Take("Energy Bolt");
        Assert.Equal((100, 70, false), (Hub.mainHealth.healthAmount, Spent, Powers.parable.parableEnabled));
    }

    [Fact]
    public void An_event_power_pays_and_throws_nothing()
    {
        var calls = 0;
        Powers.currentPower.useEventToCall = true;
        Powers.currentPower.eventToCall.Listen(() => calls++);
        Cast();
        Assert.Equal((1, 6, null), (calls, Spent, Powers.currentProjectile));
    }

    [Fact]
    public void A_power_can_fire_by_itself_at_a_tag()
    {
        var bolt = Powers.currentPower;
        bolt.autoShootOnTag = true;
        bolt.autoShootTagList = [Tags.Enemy];
        bolt.layerToAutoShoot = Masks.Targets;
        bolt.maxDistanceToRaycast = 30;
        var enemy = Stand(6, 10);
        Set(Key.Mouse1, true, 0.6f);
        Assert.Equal(0, Spent);
        LookAt(enemy);
        Run(0.5f);
        Set(Key.Mouse1, false);
        var spent = Spent;
        Run(0.6f);
        Assert.True(Lost(enemy) > 0);
        Assert.Equal(spent, Spent);
    }

    // ---- aiming

    [Fact]
    public void Free_fire_ends_by_itself_unless_the_aim_button_takes_over()
    {
        Cast();
        Assert.True(Powers.aimingInThirdPerson && Hero.Body.aimingPowers && !Hub.mainPlayerCamera.aimingInThirdPerson);
        Run(1.2f);
        Assert.False(Powers.aimingInThirdPerson || Hero.Body.usingPowers || Hero.Body.checkToKeepWeaponAfterAimingWeaponFromShooting);

        Cast(0.2f);
        Set(Key.Mouse1, true, 2);
        Assert.True(Powers.aimingInThirdPerson && Hub.mainPlayerCamera.aimingInThirdPerson);
        Set(Key.Mouse1, false, 0.4f);
        Assert.False(Powers.aimingInThirdPerson || Hub.mainPlayerCamera.aimingInThirdPerson || Hub.mainIKSystem.usingArms);
    }

    [Theory]
    [InlineData(Key.Alpha1, ModesFeature.Weapons), InlineData(Key.Alpha4, ModesFeature.Melee)]
    public void A_quick_slot_ends_the_mode_in_the_middle_of_casting(Key slot, string mode)
    {
        Set(Key.Mouse0, true, 0.3f);
        Hero.Press(slot);
        Run(1.5f);
        Set(Key.Mouse0, false, 0.1f);
        Assert.Equal(mode, Hub.mainPlayerStatesManager.currentPlayersModeName);
        Assert.False(Powers.powersModeActive || Powers.isAimingPower() || Powers.shooting || Powers.settings.cursor.ActiveSelf);
    }

    [Fact]
    public void A_fall_lowers_the_arm_and_he_casts_again_afterwards()
    {
        Set(Key.Mouse0, true, 0.3f);
        Hub.mainRagdollActivator.pushCharacter(Vector3.UnitX);
        Set(Key.Mouse0, false, 0.3f);
        Assert.False(Powers.isAimingPower() || Powers.shooting);
        Hero.Until(() => Powers.canMove && !Hero.Body.ragdollCurrentlyActive, "he stands", atMost: 10);
        var spent = Spent;
        Cast();
        Assert.Equal(spent + 6, Spent);
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void Whatever_is_pressed_he_ends_with_his_arm_down_and_can_cast(int seed)
    {
        Key[] keys =
            [Key.Mouse0, Key.Mouse0, Key.Mouse1, Key.R, Key.V, Key.Space, Key.C, Key.Q, Key.W, Key.F, Key.J, Key.Alpha1, Key.Alpha4];
        var (dice, modes) = (new Random(seed), Hub.mainPlayerStatesManager);
        Stand(1, 6);
        for (var step = 0; step < 400; step++)
        {
            if (step % 8 == 0) Devices.Next.TurnWheel(-1);
            if (step % 15 == 0 && !Powers.playerIsBusy()) ModesFeature.Enter(modes, ModesFeature.Powers);
            Powers.setPowerAmountOnMaxValue();
            Set(keys[dice.Next(keys.Length)], dice.Next(2) == 0, dice.NextSingle() * 0.2f);
        }
        Devices.Next.ReleaseAll();
        Run(0.1f);
        Powers.powersManager.closePowerListManagerMenus();
        Run(4);
        ModesFeature.Enter(modes, ModesFeature.Powers);
        Run(2);
        Assert.False(Powers.aimingInThirdPerson || Hero.Body.usingFreeFireMode || Hero.Body.aimingInThirdPerson);

        Take("Energy Bolt");
        var spent = Spent;
        Cast();
        Assert.Equal((spent + 6, 1), (Spent, Time.Scale));
        Assert.Empty(Hero.Complaints);
    }

    [Fact]
    public void Free_aim_turns_the_arms_and_changes_hands_behind_the_back()
    {
        Powers.useFreeAimMode = true;
        Powers.timeToStopAimAfterStopFiring = 100;
        Cast();
        foreach (var (view, arms, rightHand) in new[] { (30, 30, true), (100, 60, true), (-175, 60, true), (-160, -60, false),
            (-60, -60, false), (-30, -30, true) })
        {
            Hub.mainPlayerCamera.playerCameraTransform.Rotation = Hub.Transform.Rotation * Quaternion.Euler(0, view, 0);
            Run(0.7f);
            Assert.Equal(arms, Powers.currentArmsPivotRotation, tolerance: 2);
            Assert.Equal(rightHand, Powers.usingRightArm);
        }

        Powers.timeToStopAimAfterStopFiring = 0;
        Run(0.1f);
        Assert.Equal((0, false), (Hero.Body.playerStatusID, Hero.Body.ignoreLookInCameraDirection));
    }
}
