using Game.Content;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.shooting;

public class FiringTests
{
    [Theory]
    [InlineData(1), InlineData(3), InlineData(20), InlineData(100)]
    public void Bullets_and_rockets_land_on_the_reticle(float metres)
    {
        foreach (var recipe in new[] { GunRecipes.Pistol, GunRecipes.Launcher })
        {
            using var shooter = new Shooter(recipe, static gun => gun.weaponSettings.isExplosive = false);
            var sheet = Sheet.At(metres);
            shooter.Fire(thenWait: 3);
            Assert.Equal(1, sheet.Hits);
            Assert.InRange(Vector3.Distance(sheet.LastHit, Shooter.Eye with { Z = metres }), 0, 0.02f);
        }
    }

    [Fact]
    public void The_shooter_is_not_in_his_own_way()
    {
        using var shooter = new Shooter(GunRecipes.Pistol);
        shooter.Camera.Position = new(0, 1.5f, -2);
        var self = shooter.Gun.playerControllerGameObject.AddComponent<Sheet>();
        var sheet = Sheet.At(10);
        shooter.Fire();
        Assert.Equal((0, 1), (self.Hits, sheet.Hits));
    }

    [Fact]
    public void A_barrel_through_a_wall_does_not_shoot_behind_it()
    {
        using var shooter = new Shooter(GunRecipes.Launcher, static gun => gun.weaponSettings.isExplosive = false);
        var (near, far) = (Sheet.At(0.4f), Sheet.At(5));
        shooter.Fire();
        Assert.Equal((1, 0), (near.Hits, far.Hits));
    }

    [Theory]
    [InlineData(1, 10), InlineData(0.5f, 17)]
    public void A_held_trigger_keeps_the_pace(float skill, int shots)
    {
        using var shooter = new Shooter(GunRecipes.Rifle);
        shooter.Manager.fireRateMultiplierStat = skill;
        shooter.Hold(1);
        Assert.Equal(30 - shots, shooter.Ammo.Magazine);
    }

    [Fact]
    public void Each_muzzle_fires_its_pellets_for_one_round_and_the_reload_pays_what_was_missing()
    {
        using var shooter = new Shooter(GunRecipes.Shotgun, static gun =>
        {
            gun.weaponSettings.projectilePosition.Add(gun.Transform);
            gun.weaponSettings.clipSize = 3;
            gun.weaponSettings.remainAmmo = 10;
        });
        shooter.Manager.damageMultiplierStat = 2;
        shooter.Manager.extraDamageStat = 1;
        var sheet = Sheet.At(5);
        shooter.Fire(thenWait: 1);
        Assert.Equal((16, 16 * 2 * (shooter.Settings.projectileDamage + 1), 1), (sheet.Hits, sheet.Damage, shooter.Ammo.Magazine));

        shooter.Fire(thenWait: 0.1f);
        Assert.Equal(-1, shooter.Ammo.Magazine);
        shooter.Host.Run(2);
        Assert.Equal((6, 3), shooter.Ammo);
    }

    [Theory]
    [InlineData(0, false), InlineData(90, false), InlineData(0, true)]
    public void The_spread_is_as_high_as_it_is_wide_in_every_direction_and_wider_from_the_hip(float yaw, bool fromTheHip)
    {
        using var shooter = new Shooter(GunRecipes.Shotgun, static gun => gun.weaponSettings.projectilesPerShoot = 1);
        shooter.Settings.fireRate = 0.1f;
        shooter.Settings.weaponUsesAmmo = false;
        shooter.Manager.usingFreeFireMode = fromTheHip;
        shooter.Camera.EulerAngles = new(0, yaw, 0);
        var sheet = Sheet.At(0);
        sheet.Transform.SetPositionAndRotation(Shooter.Eye + shooter.Camera.Forward * 20, shooter.Camera.Rotation);

        var most = Vector3.Zero;
        for (var shot = 0; shot < 40; shot++)
        {
            shooter.Fire(thenWait: 0.15f);
            most = Vector3.Max(most, Vector3.Abs(sheet.Transform.InverseTransformPoint(sheet.LastHit)));
        }
        var (least, widest) = fromTheHip ? (1.1f, 1.5f) : (0.7f, 0.92f);
        Assert.InRange(most.X, least, widest);
        Assert.InRange(most.Y, least, widest);
    }

    [Theory]
    [InlineData(true, 3), InlineData(false, 1)]
    public void One_press_fires_a_burst_from_an_automatic_weapon(bool automatic, int shots)
    {
        using var shooter = new Shooter(GunRecipes.Rifle);
        shooter.Settings.automatic = automatic;
        shooter.Settings.useBurst = true;
        shooter.Settings.burstAmount = 3;
        shooter.Fire(thenWait: 1);
        Assert.Equal(30 - shots, shooter.Ammo.Magazine);
        Assert.False(shooter.Gun.isShootingBurst());
    }

    [Fact]
    public void A_homing_weapon_locks_on_while_held_and_follows_after_the_release()
    {
        using var shooter = new Shooter(GunRecipes.Launcher);
        shooter.Settings.isHommingProjectile = true;
        shooter.Settings.isExplosive = false;
        shooter.Settings.tagToLocate = [Tags.Enemy];
        var enemy = Sheet.At(40, thickness: 1, size: 1);
        shooter.Fire();
        shooter.Release();
        Assert.Equal(1, shooter.Ammo.Magazine);

        enemy.SceneObject.Tag = Tags.Enemy;
        shooter.Fire();
        enemy.Transform.Position += new Vector3(10, 0, 0);
        shooter.Release();
        shooter.Host.Run(2);
        Assert.Equal(1, enemy.Hits);
    }

    [Fact]
    public void An_arc_comes_down_where_it_was_aimed()
    {
        using var shooter = new Shooter(GunRecipes.Launcher);
        shooter.Settings.launchProjectile = true;
        shooter.Settings.useParableSpeed = true;
        shooter.Settings.isExplosive = false;
        var sheet = Sheet.At(30);
        shooter.Fire(thenWait: 2);
        Assert.InRange(Vector3.Distance(sheet.LastHit, Shooter.Eye with { Z = 30 }), 0, 0.3f);
    }

    [Fact]
    public void An_arc_to_the_muzzle_itself_is_a_plain_launch()
    {
        using var shooter = new Shooter(GunRecipes.Launcher);
        var settings = shooter.Settings;
        settings.launchProjectile = true;
        settings.useParableSpeed = true;
        settings.useMaxDistanceWhenNoSurfaceFound = true;
        shooter.Fire(thenWait: 0.05f);
        Assert.Equal(100, SceneObject.FindComponent<projectileSystem>().mainRigidbody.Velocity.Z, tolerance: 1);
    }

    [Fact]
    public void Shells_are_limited_and_go_three_seconds_after_the_last_shot()
    {
        using var shooter = new Shooter(GunRecipes.Rifle);
        Course.Floor();
        shooter.Hold(2);
        shooter.Host.Run(2.5f);
        Assert.Equal(15, SceneObject.FindComponents<weaponShellSystem>().Length);
        shooter.Host.Run(0.7f);
        Assert.Empty(SceneObject.FindComponents<weaponShellSystem>());
    }

    [Fact]
    public void Sedating_ammunition_does_no_harm_until_it_is_taken_out()
    {
        using var shooter = new Shooter(GunRecipes.Pistol);
        var sheet = Sheet.At(5);
        shooter.Gun.setSedateAmmoState(true);
        shooter.Fire();
        shooter.Gun.setOriginalSedateAmmoState();
        shooter.Fire();
        Assert.Equal((1, shooter.Settings.projectileDamage), (sheet.Hits, sheet.Damage));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Sustained_fire_makes_no_garbage(bool hitsSomething)
    {
        using var shooter = new Shooter(GunRecipes.Rifle, static gun => gun.weaponSettings.clipSize = 1000);
        Course.Floor();
        var life = Course.Box(new(0, 2, hitsSomething ? 20 : -20), new(4)).SceneObject.AddComponent<health>();
        life.healthAmount = life.maxHealthAmount = 10_000;
        shooter.Hold(15);

        var before = GC.GetAllocatedBytesForCurrentThread();
        shooter.Hold(10);
        var garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        Assert.Equal(750, shooter.Ammo.Magazine);
        Assert.Equal(hitsSomething ? 250 : 0, (10_000 - life.healthAmount) / shooter.Settings.projectileDamage, tolerance: 1);
        // a pool may still grow by one at a rare crowd; a hundred shots that each left the least object would be more
        Assert.InRange(garbage, 0, 2000);
    }
}
