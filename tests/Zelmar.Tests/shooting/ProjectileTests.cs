/*
 * Checks what a fired projectile does: what it hits and how often, when it ends, and what it
 * carries from one flight to the next. The gun tests build a Shooter, which wakes, arms and aims a
 * gun, then change its settings, place targets along +z and call Fire, which also advances the
 * simulated time. Results are read from Sheet counters, event listeners, or the projectile found
 * in the scene. That search is by type, so it needs the shot to be still present when it runs. The
 * arrow test needs no gun and drives a bare Host.
 */
using Game.Content;
using Game.Humanoid;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.shooting;

public class ProjectileTests
{
    /// <summary>
    /// The bolt settings go in through the Shooter's change step, so they land on top of the pistol
    /// recipe and before the gun first runs.
    /// </summary>
    static Shooter Flying(float speed) => new(GunRecipes.Pistol, gun =>
    {
        gun.weaponSettings.useRayCastShoot = false;
        GunRecipes.Flying(gun, Projectiles.Bolt("Bolt", Color.Cyan, radius: 0.05f), damage: 10, speed);
    });

    [Theory]
    [InlineData(3), InlineData(40), InlineData(400), InlineData(5000)]
    public void At_any_speed_it_hits_a_thin_wall_once_and_nothing_behind_it(float speed)
    {
        using var shooter = Flying(speed);
        // The thin sheet fills z 5 to 5.005 and the thick one 5.5 to 205.5. At 5000 units a second
        // a step of 0.02 s covers 100 units, so a bolt that jumped the thin sheet would still end
        // inside the thick one and be counted there.
        var (thin, thick) = (Sheet.At(5, thickness: 0.005f), Sheet.At(5.5f, thickness: 200));
        // The slowest bolt sets this wait: from the muzzle at z 0.5 to the sheet at 5 takes 1.5 s
        // at speed 3.
        shooter.Fire(thenWait: 2);
        Assert.Equal((1, 0), (thin.Hits, thick.Hits));
        // The tolerance leaves room for the bolt's radius of 0.05 plus the sheet's 0.005.
        Assert.Equal(5, thin.LastHit.Z, tolerance: 0.06f);
    }

    [Theory]
    [InlineData(3), InlineData(40), InlineData(400), InlineData(5000)]
    public void At_any_speed_it_hurts_once_through_a_forearm(float speed)
    {
        using var shooter = Flying(speed);
        var person = new SceneObject("Person");
        // The person stays inactive until position and vitals are in place, so its components
        // first run on a finished setup.
        person.SetActive(false);
        person.Transform.Position = new(0, 0, 4);
        var life = Vitals.AddTo(person, Looks.Hero);
        person.SetActive(true);
        shooter.Host.Run(0.2f);

        var forearm = person.GetComponentInChildren<Animator>().GetBone(HumanBone.LeftLowerArm).GetComponent<Collider>();
        forearm.Enabled = true;
        // The camera sets the aim, so it is turned only after the run has posed the body and the
        // forearm's bounds are where the shot will find them.
        shooter.Camera.LookAt(forearm.Bounds.Centre);
        var hits = 0;
        life.useEventOnDamageEnabled = true;
        life.eventOnDamage.Listen(() => hits++);
        shooter.Fire(thenWait: 2);
        Assert.Equal(1, hits);
    }

    [Theory]
    [InlineData(0), InlineData(10), InlineData(2000)]
    public void A_piercing_shot_counts_each_thing_once_until_it_is_used_up(float speed)
    {
        // Speed 0 is no flight speed here: it selects the pistol recipe unchanged, so both kinds
        // of shot must obey the same count.
        using var shooter = speed > 0 ? Flying(speed) : new(GunRecipes.Pistol);
        var settings = shooter.Settings;
        settings.breakThroughObjects = true;
        // Repeated damage is allowed on purpose: one pass through a sheet must still count once.
        // The three impacts go to the sheets at 4, 5 and 6, which leaves none for 7.
        settings.canDamageSameObjectMultipleTimes = true;
        settings.numberOfImpacts = 3;
        settings.impactDisableTimer = 1;
        Sheet[] sheets = [Sheet.At(4), Sheet.At(5), Sheet.At(6), Sheet.At(7)];
        shooter.Fire(thenWait: 2);
        Assert.Equal([1, 1, 1, 0], sheets.Select(sheet => sheet.Hits));
    }

    [Fact]
    public void A_far_hit_lands_when_its_trail_arrives_and_then_both_go()
    {
        using var shooter = new Shooter(GunRecipes.Pistol);
        shooter.Settings.delayWithDistanceSpeed = 100;
        // The cap decides the timing. About 30 units at 100 a second would take 0.3 s, but the hit
        // comes after 0.2 s, so at 0.1 s the trail is halfway between 0.5 and 30, near z 15.
        shooter.Settings.maxDelayWithDistance = 0.2f;
        var sheet = Sheet.At(30);
        shooter.Fire(thenWait: 0.1f);
        Assert.Equal(0, sheet.Hits);
        Assert.Equal(15, SceneObject.FindComponent<fakeProjectileTrailSystem>().Transform.Position.Z, tolerance: 3);
        shooter.Host.Run(0.15f);
        Assert.Equal(1, sheet.Hits);
        shooter.Host.Run(0.5f);
        Assert.Null(SceneObject.FindComponent<fakeProjectileTrailSystem>());
        Assert.Null(SceneObject.FindComponent<projectileSystem>());
    }

    [Fact]
    public void A_rocket_that_meets_nothing_blows_up_once_when_its_time_is_over()
    {
        using var shooter = new Shooter(GunRecipes.Launcher);
        shooter.Fire();
        var rocket = SceneObject.FindComponent<projectileSystem>();
        var explosions = 0;
        rocket.useEventOnExplosion = true;
        rocket.evenOnExplosion.Listen(() => explosions++);
        // Fire has already used 0.3 s, so this check falls 5.8 s after launch and the next one at
        // 8.8 s.
        shooter.Host.Run(5.5f);
        Assert.Equal(0, explosions);
        shooter.Host.Run(3);
        Assert.Equal((1, false), (explosions, rocket.SceneObject.ActiveSelf));
    }

    [Fact]
    public void A_pooled_projectile_loses_the_gravity_of_its_last_flight()
    {
        using var shooter = Flying(40);
        shooter.Manager.playerManager.currentNormal = Vector3.UnitX;
        shooter.Settings.useGravityOnLaunch = true;
        shooter.Fire();
        var first = SceneObject.FindComponent<projectileSystem>();
        // This proves that the first flight really added the component; without it the later null
        // check would pass for nothing.
        Assert.NotNull(first.GetComponent<artificialObjectGravity>());
        first.destroyProjectile();

        shooter.Manager.playerManager.currentNormal = Vector3.UnitY;
        shooter.Settings.useGravityOnLaunch = false;
        shooter.Fire();
        // Only a reused object can carry leftovers, so the test first makes sure that the second
        // shot is the same instance.
        Assert.Same(first, SceneObject.FindComponent<projectileSystem>());
        Assert.Null(first.GetComponent<artificialObjectGravity>());
        Assert.Equal(new(0, 0, 40), first.mainRigidbody.Velocity);
    }

    [Fact]
    public void A_projectile_with_its_own_values_keeps_them_for_its_next_flight()
    {
        using var shooter = Flying(40);
        var template = shooter.Gun.weaponProjectile.GetComponent<projectileSystem>();
        var own = template.currentProjectileInfo = new() { projectilesPoolEnabled = true, targetToDamageLayer = Masks.Targets };
        shooter.Settings.describeShot(own);
        template.useCustomValues = true;
        // The damage is written after describeShot has received the same object, so nothing that
        // call fills in can replace it. 77 also differs from the 10 set by Flying, which shows
        // whose value was used.
        own.projectileDamage = 77;
        var sheet = Sheet.At(10);
        shooter.Fire(thenWait: 1);
        shooter.Fire(thenWait: 1);
        Assert.Equal(2 * 77, sheet.Damage);
        // Inactive objects are included so that a pooled projectile counts too: two shots must
        // have shared one instance.
        Assert.Single(SceneObject.FindComponents<projectileSystem>(includeInactive: true));
    }

    [Theory]
    [InlineData(true, 0), InlineData(false, 1)]
    public void Armour_catches_it_only_while_it_is_active(bool active, int hitsBehind)
    {
        using var shooter = Flying(40);
        var shield = Course.Box(new(0, 1.5f, 4), new(4, 4, 0.1f));
        shield.IsTrigger = true;
        shield.SceneObject.Layer = GameLayers.ArmorSurface;
        var armor = shield.SceneObject.AddComponent<armorSurfaceSystem>();
        var sheet = Sheet.At(10);
        shooter.Host.Run(0.1f);
        // Set after a short run, so that start-up of the component cannot overwrite it.
        armor.armorActive = active;
        shooter.Fire(thenWait: 1);
        Assert.Equal(hitsBehind, sheet.Hits);
        // With the armour off the bolt went on to the sheet, so there is no caught projectile to
        // send back.
        if (!active) return;

        var behindShooter = Sheet.At(-5);
        // The target point lies on the rear sheet, which spans x -3.4 to 4.6 and y -2.3 to 5.7.
        SceneObject.FindComponent<projectileSystem>().returnBullet(new(3, 1, -5), shield.SceneObject, ignoreProjectileOwner: true);
        shooter.Host.Run(1);
        Assert.Equal(1, behindShooter.Hits);
    }

    [Fact]
    public void Arrows_leave_a_body_newest_first()
    {
        using var host = new Host();
        var body = new SceneObject("Body").AddComponent<projectilesOnCharacterBodyManager>();
        SceneObject[] arrows = [new("0"), new("1"), new("2")];
        foreach (var arrow in arrows)
        {
            body.addProjectileToCharacterBody(arrow);
            host.Run(1);
        }
        // The arrows went in at 0, 1 and 2 s, so the checks fall at 6.5, 8.5, 10.5 and 12.5 s,
        // with one arrow fewer each time.
        host.Run(3.5f);
        foreach (var left in new[] { "012", "01", "0", "" })
        {
            // A destroyed SceneObject converts to false, so the filter keeps only the arrows that
            // still exist.
            Assert.Equal(left, string.Concat(arrows.Where(arrow => arrow).Select(arrow => arrow.Name)));
            host.Run(2);
        }
    }
}
