using System.Numerics;
using Game.Content;
using Zelmar;

namespace Game.Tests;

/// <summary>The special guns in the hero's hands, against people and things in his line of sight.</summary>
public sealed class SpecialShotTests : IDisposable
{
    readonly Gunner hero = new();

    playerWeaponSystem Gun => hero.Guns.currentWeaponSystem;
    Transform Eye => hero.Guns.getMainCameraTransform();

    public void Dispose() => hero.EndWithoutComplaints();

    void Raise(string gun, string payload = null)
    {
        hero[gun].setWeaponEnabledState(true);
        hero.Draw(gun);
        while (payload != null && Gun.GetComponent<Payloads>().LoadedName != payload) hero.Press(Key.J);
        Devices.Next.Press(Key.Mouse1);
        hero.Host.Run(0.8f);
        for (var moves = 0; moves < 200 && Sighted(8).Y is < 1.15f or > 1.35f; moves++)
        {
            Devices.Next.MoveMouse(new(0, Sighted(8).Y < 1.15f ? 2 : -2));
            hero.Host.Run(0.05f);
        }
    }

    Vector3 Sighted(float z) => Eye.Position + Eye.Forward * ((z - Eye.Position.Z) / Eye.Forward.Z);

    playerComponentsManager Stranger(float z, float aside = 0)
    {
        var stranger = Gunner.Stranger(new(Sighted(z).X + aside, 0, z), yaw: 180);
        hero.Host.Run(0.3f);
        return stranger;
    }

    void Fire(float thenWait)
    {
        hero.Press(Key.Mouse0);
        hero.Host.Run(thenWait);
    }

    static void Wall(float z) => Gunner.Box("Wall", new(0, 2, z + 0.25f), new(20, 4, 0.5f));
    static Vector3 HipsOf(playerComponentsManager who) => who.mainRagdollActivator.getRootMotion().Position;

    [Fact]
    public void A_blade_hurts_once_and_lodges_in_a_limb()
    {
        Raise("Prototype");
        var victim = Stranger(8);
        Fire(thenWait: 0.5f);
        Assert.Equal(100 - Gun.weaponSettings.projectileDamage, victim.mainHealth.healthAmount);
        Assert.Contains(SceneObject.FindComponent<nanoBlade>().Transform.Parent, victim.mainRagdollActivator.getBodyPartsTransformList());
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_spear_pins_to_the_wall_if_there_is_one_and_lets_go_in_the_end(bool wall)
    {
        Raise("Prototype", "Spear");
        var victim = Stranger(8);
        if (wall) Wall(15);
        Fire(thenWait: 1.5f);
        Assert.True(victim.mainHealth.isDead());
        if (wall) Assert.True(HipsOf(victim) is { Z: > 14 and < 15, Y: > 0.5f }, $"he hangs at {HipsOf(victim)}");

        hero.Host.Run(3);
        Assert.False(SceneObject.FindComponent<spearProjectile>());
        Assert.False(victim.mainRagdollActivator.getHipsRigidbody().IsKinematic);
        Assert.InRange(HipsOf(victim).Y, 0, 0.6f);
    }

    [Fact]
    public void A_black_hole_draws_in_and_a_second_one_ends_the_first()
    {
        Raise("Prototype", "Black Hole");
        var victim = Stranger(9, aside: 3);
        Fire(thenWait: 2);
        var first = SceneObject.FindComponent<blackHoleProjectile>();
        Assert.InRange(Vector3.Distance(HipsOf(victim), first.Transform.Position), 0, 1.5f);

        Fire(thenWait: 0.1f);
        Assert.False(first);
        Assert.All(victim.mainRagdollActivator.getBodyRigidbodyList(), limb => Assert.True(limb.UseGravity));
        hero.Host.Run(4);
        Assert.False(SceneObject.FindComponent<blackHoleProjectile>());
        Assert.True(victim.mainHealth.healthAmount < 100);
    }

    [Fact]
    public void Who_is_dissolved_dies_first_and_leaves_nothing_while_a_wall_stays()
    {
        Raise("Prototype", "Dissolver");
        var victim = Stranger(8);
        var body = victim.mainRagdollActivator.characterBody;
        Wall(12);
        Fire(thenWait: 0.5f);
        Assert.True(victim.mainHealth.isDead());
        hero.Host.Run(1.2f);
        Assert.False(victim || body);

        Fire(thenWait: 2);
        Assert.True(SceneObject.Find("Wall"));
        Assert.False(SceneObject.FindComponent<dissolveProjectile>());
    }

    [Fact]
    public void A_lifter_takes_the_weight_of_those_near_its_hit_also_when_it_has_flown_before()
    {
        Raise("Prototype", "Lifter");
        Wall(10);
        Fire(thenWait: 2);
        var (near, far) = (Stranger(9, aside: 2), Stranger(9, aside: 7));
        Fire(thenWait: 1.5f);
        Assert.True(HipsOf(near).Y > 2 && HipsOf(far).Y < 1.3f);
    }

    [Fact]
    public void A_laser_mine_strikes_three_times_and_is_spent()
    {
        Raise("Mine Layer");
        Wall(12);
        Fire(thenWait: 1);
        var mine = SceneObject.FindComponent<laserMine>();
        var template = Character.AI("Giant", Humanoid.Looks.Brute, Tags.Enemy);
        template.Health.healthAmount = template.Health.maxHealthAmount = 500;
        var life = Character.Spawn(template.Root, mine.Transform.Position with { Y = 0, Z = 9 }).mainHealth;
        hero.Host.Run(4);
        Assert.Equal(500 - 3 * MineBeam.Damage, life.healthAmount);
        Assert.False(SceneObject.FindComponent<laserMine>());
    }

    [Fact]
    public void A_remote_mine_comes_out_of_the_same_magazine_and_waits_to_be_set_off()
    {
        Raise("Mine Layer");
        Wall(10);
        var life = Stranger(9, aside: 1.5f).mainHealth;
        hero.Press(Key.J);
        hero.Press(Key.J); // too soon, and no second one either
        hero.Host.Run(8);
        Assert.Equal((3, 100f), (hero.Rounds, life.healthAmount));

        hero.Press(Key.J);
        Assert.True(life.healthAmount < 100);
        hero.Host.Run(0.7f);
        hero.Press(Key.J);
        Assert.Equal(2, hero.Rounds);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_cutter_divides_as_its_rotor_stands(bool upright)
    {
        Raise("Plasma Cutter");
        if (upright) hero.Press(Key.J);
        hero.Host.Run(1.2f);
        var stand = new SceneObject("Stand").Transform;
        stand.Position = Sighted(8) with { Y = 0 };
        Cuttable.Make("Block", stand, new MeshBuilder().Block(Vector3.Zero, new(1, 2, 0.3f)).Build("Block"), Color.White);
        Fire(thenWait: 0.5f);

        var sizes = stand.SceneObject.GetComponentsInChildren<MeshRenderer>().Select(piece => piece.Mesh.Bounds.Size).ToList();
        Assert.Equal(2, sizes.Count);
        Assert.All(sizes, size => Assert.Equal((upright, !upright), (size.X < 0.8f, size.Y < 1.8f)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_cutter_only_hurts_a_person_unless_he_can_be_cut_and_then_it_kills_and_cuts_once(bool cuttable)
    {
        Raise("Plasma Cutter");
        var (victim, cuts) = (Stranger(8), 0);
        var limbs = victim.mainRagdollActivator.getBodyRigidbodyList().Select(limb => limb.SceneObject);
        foreach (var part in cuttable ? limbs.Append(victim.SceneObject) : [])
        {
            var surface = part.AddComponent<surfaceToSlice>();
            surface.objectIsCharacter = surface.useEventOnCut = true;
            surface.eventOnCut.Listen(() => cuts++);
        }
        Fire(thenWait: 0.5f);
        Assert.Equal((cuttable, true, cuttable ? 1 : 0), (victim.mainHealth.dead, victim.mainHealth.healthAmount < 100, cuts));
    }

    [Fact]
    public void A_rocket_hurts_whom_it_hits_more_than_his_neighbour()
    {
        Raise("Rocket Launcher");
        var (hit, beside) = (Stranger(9).mainHealth, Stranger(9, aside: 2).mainHealth);
        hit.healthAmount = hit.maxHealthAmount = beside.healthAmount = beside.maxHealthAmount = 500;
        Fire(thenWait: 0.35f);
        var (rocket, blast) = (Gun.weaponSettings.projectileDamage, Gun.weaponSettings.explosionDamage);
        Assert.Equal((rocket + blast, blast), (500 - hit.healthAmount, 500 - beside.healthAmount));
    }

    [Fact]
    public void A_mounted_weapon_can_push_its_shooter_back()
    {
        Raise("Mine Layer");
        var settings = Gun.GetComponentInChildren<weaponSystem>().settings;
        settings.applyForceAtShoot = true;
        settings.forceDirection = -Vector3.UnitZ;
        settings.forceAmount = 50;
        hero.Press(Key.J, seconds: 0.5f);
        Assert.InRange(hero.Body.Transform.Position.Z, -2, -0.5f);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_healer_moves_fuel_or_energy_between_a_car_and_its_magazine(bool fuel)
    {
        Raise("Healer");
        var car = Vehicle.Spawn(Cars.Van, Sighted(7) with { Y = 0.3f }, yaw: 90).GetComponentInChildren<vehicleHUDManager>();
        hero.Host.Run(1);
        var healer = Gun.GetComponentInChildren<healerWeapon>();
        healer.canHeal = false;
        healer.canDamage = false;
        healer.canRefillFuel = fuel;
        healer.canRefillEnergy = !fuel;
        healer.canGatherFuel = healer.canGatherEnergy = true;
        healer.fuelRate = 0.1f;
        healer.energyRate = 0.1f;
        healer.fuelAmount = 2;
        healer.energyAmount = 2;
        var (full, reserve) = (Level(), Gun.weaponSettings.remainAmmo);

        hero.Press(Key.J);
        hero.Press(Key.Mouse0, seconds: 0.6f);
        var taken = full - Level();
        Assert.InRange(taken, 6, 12);
        Assert.Equal(reserve + taken, Gun.weaponSettings.remainAmmo);

        hero.Press(Key.J);
        hero.Press(Key.Mouse0, seconds: 1.5f);
        Assert.Equal((full, 100 - taken), (Level(), hero.Rounds));

        float Level() => fuel ? car.fuelAmount : car.boostAmount;
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_healer_heals_people(bool gives)
    {
        Raise("Healer");
        var patient = Stranger(8).mainHealth;
        patient.healthAmount = 40;
        if (!gives) hero.Press(Key.J);
        hero.Press(Key.Mouse0, seconds: 1);
        if (gives) Assert.InRange(patient.healthAmount, 55, 100);
        else Assert.InRange(patient.healthAmount, 0, 25);
    }

    [Fact]
    public void Flames_against_a_wall_make_no_garbage()
    {
        Raise("Flamethrower");
        Wall(5);
        Devices.Next.Press(Key.Mouse0);
        // the same counts each time, so that their texts are known from the first round
        var garbage = 0L;
        for (var round = 0; round < 3; round++)
        {
            Gun.setCurrentProjectilesInMagazine(100);
            var before = GC.GetAllocatedBytesForCurrentThread();
            hero.Host.Run(5);
            garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.InRange(hero.Rounds, 30, 60);
        Assert.InRange(garbage, 0, 2000);
    }

    [Fact]
    public void Flames_burn_who_is_in_reach_and_nobody_behind_a_wall()
    {
        Raise("Flamethrower");
        Wall(5);
        var (before, behind) = (Stranger(3.5f).mainHealth, Stranger(6.5f).mainHealth);
        hero.Press(Key.Mouse0, seconds: 1);
        Assert.InRange(before.healthAmount, 30, 70);
        Assert.Equal((100f, 100f), (behind.healthAmount, hero.Hub.mainHealth.healthAmount));
    }

    [Fact]
    public void A_change_of_view_while_firing_from_the_hip_arrives_behind_the_eyes()
    {
        hero.Draw("Rifle");
        hero.Press(Key.Mouse0, seconds: 0.6f);
        hero.Press(Key.V);
        hero.Host.Run(2);
        Assert.True(hero.Guns.isFirstPersonActive());
        Assert.InRange(Eye.Position.Z - hero.Body.Transform.Position.Z, -0.5f, 0.5f);
    }
}
