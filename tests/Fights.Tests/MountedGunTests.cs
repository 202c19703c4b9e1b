/*
 * Drives a hovercraft and checks its mounted weapons: aim, homing rockets, reloads, the beam,
 * automatic fire, and that it does not hit itself. Most tests choose a weapon, turn the view and
 * put a plate in the middle of the picture, and then hold the trigger. The order counts, because a
 * plate is placed along the view of that moment. Each test case gets its own driver, so changes to
 * clips and weapon settings stay within it.
 */
using System.Numerics;
using Game.Content;

namespace Game.Tests;

public sealed class MountedGunTests : IDisposable
{
    readonly Driver driver = new("Hovercraft");

    vehicleWeaponSystem Guns => driver.Vehicle.weaponsManager;
    Transform Lens => driver.Hub.mainPlayerCamera.getMainCamera().Transform;

    public void Dispose() => driver.Dispose();

    /// <summary>A plate in the middle of the picture, half a metre wide for each ten metres.</summary>
    RangeTarget Plate(float distance)
    {
        // Look has to come first, as later turns do not move the plate. Its size is distance / 40
        // but at least 0.5: 0.5 at 20 and 2.75 at 110, which keeps it about equally large in the
        // picture.
        var place = Lens.Position + Lens.Forward * distance;
        var plate = driver.Obstacle(place - driver.Vehicle.Transform.Position, new(MathF.Max(0.5f, distance / 40)));
        plate.Tag = TargetBuoy.Mark;
        return plate.AddComponent<RangeTarget>();
    }

    /// <summary>
    /// No key is held; the condition does the work. Each time it is asked it moves on by one weapon
    /// until the name matches, so the name must be one the vehicle has.
    /// </summary>
    void Choose(string weapon) => driver.HoldUntil(() =>
    {
        if (Guns.getCurrentWeaponName() != weapon) Guns.chooseNextWeapon();
        return Guns.getCurrentWeaponName() == weapon;
    });

    void Look(float yaw, float pitch)
    {
        var view = driver.Vehicle.vehicleCameraManager;
        view.Transform.Rotation = Quaternion.Euler(0, yaw, 0);
        view.lookAngle.Y = pitch;
        // The lens is read by Plate, so the camera needs a moment to follow the new angles.
        driver.Host.Run(0.1f);
    }

    [Theory]
    [InlineData(20, false), InlineData(110, false), InlineData(20, true), InlineData(110, true)]
    public void The_gun_hits_what_is_in_the_middle_of_the_picture(float distance, bool driving)
    {
        Look(0, distance > 50 ? 0 : 4);
        // Done before the plate is placed, so that the plate lies in the picture as it is after
        // the drive.
        if (driving) driver.Hold(1, Key.W);
        var plate = Plate(distance);
        driver.Hold(0.1f, Key.Mouse0);
        driver.Host.Run(0.5f);
        Assert.InRange(plate.Hits, 2, 6);
        Assert.True(Guns.getCurrentWeaponClipSize() < 100);
    }

    [Fact]
    public void No_weapon_hits_its_own_vehicle()
    {
        foreach (var weapon in Guns.weapons)
            for (var yaw = 0; yaw < 360; yaw += 45)
            {
                Choose(weapon.Name);
                Look(yaw, pitch: 25);
                driver.Hold(0.2f, Key.Mouse0);
            }
        // Time for slow shots to come down before the damage is read.
        driver.Host.Run(4);
        Assert.Equal(driver.Vehicle.maxHealthAmount, driver.Vehicle.healthAmount);
    }

    [Fact]
    public void Rockets_follow_what_they_were_locked_on()
    {
        Choose(MountedGuns.Rockets);
        Look(0, 0);
        var buoy = Plate(50).SceneObject.AddComponent<TargetBuoy>();
        // The plate is to serve as a buoy alone.
        SceneObject.Destroy(buoy.GetComponent<RangeTarget>());
        var height = buoy.Transform.Position.Y;
        // An entry in the list of objectives shows that the lock is there.
        driver.HoldUntil(() => driver.Hub.mainPlayerScreenObjectivesSystem.objectAlreadyOnList(buoy.SceneObject), Key.Mouse0);
        Assert.Equal(0, Guns.getCurrentWeaponClipSize()); // a silo without a target loses its rocket
        // Looking away proves that the rockets steer to the buoy and not to the middle of the
        // picture.
        Look(90, 0);
        driver.Host.Run(4);
        Assert.True(buoy.Transform.Position.Y < height - 2);
    }

    [Fact]
    public void A_reload_fills_the_weapon_that_started_it()
    {
        var (gun, rockets) = (Guns.weapons[0], Guns.weapons[1]);
        (gun.clipSize, rockets.clipSize) = (0, 1);
        // Starts the reload of the empty gun; changing the weapon must not pass it on to the
        // rockets, which keep their 1.
        driver.Tap(Key.Mouse0);
        Choose(MountedGuns.Rockets);
        driver.Host.Run(3);
        Assert.Equal((100, 1), (gun.clipSize, rockets.clipSize));
    }

    [Fact]
    public void A_reload_takes_what_is_missing_from_the_reserve()
    {
        var gun = Guns.weapons[0];
        gun.reloadTime = 0.1f;
        foreach (var (before, dropsRest, endless, after) in new[]
        {
            ((3, 20), false, false, (10, 13)), ((3, 20), true, false, (10, 10)), ((0, 4), false, false, (4, 0)),
            ((-1, 20), false, false, (10, 9)), ((2, 7), false, true, (10, 7)),
        })
        {
            gun.ammoPerClip = 10;
            gun.removePreviousAmmoOnClip = dropsRest;
            gun.infiniteAmmo = endless;
            (gun.clipSize, gun.remainAmmo) = before;
            Guns.autoReload();
            driver.Host.Run(0.2f);
            Assert.Equal(after, (gun.clipSize, gun.remainAmmo));
        }
    }

    [Fact]
    public void Ammunition_for_an_empty_weapon_reloads_that_one()
    {
        var mortar = Guns.weapons[2];
        mortar.clipSize = 0;
        mortar.remainAmmo = 0;
        driver.Vehicle.getAmmo(MountedGuns.Mortar, 8);
        driver.Host.Run(3);
        // The mortar was not the chosen weapon. Of the 8 rounds 5 go into its clip and 3 stay in
        // reserve.
        Assert.Equal((5, 3), (mortar.clipSize, mortar.remainAmmo));
    }

    [Fact]
    public void The_beam_ends_at_release_at_a_change_and_when_it_is_empty()
    {
        var laser = Guns.weapons[3];
        Choose(MountedGuns.Laser);
        var plate = Plate(30);
        driver.HoldUntil(() => plate.Hits > 2, Key.Mouse0);
        Assert.False(Guns.usingLaser);

        driver.HoldUntil(() => Guns.usingLaser, Key.Mouse0);
        // Fires without a key, so the beam can end through the change of weapon alone.
        Guns.shootWeapon(true);
        Guns.chooseNextWeapon();
        Assert.False(Guns.usingLaser);

        Choose(MountedGuns.Laser);
        laser.clipSize = 3;
        // Otherwise a reload could fill the clip before its 0 is read.
        laser.autoReloadWhenClipEmpty = false;
        driver.Hold(1, Key.Mouse0);
        Assert.Equal((0, false), (laser.clipSize, Guns.usingLaser));
    }

    [Fact]
    public void A_gun_that_fires_by_itself_does_so_only_at_what_it_is_meant_for()
    {
        var gun = Guns.weapons[0];
        gun.autoShootOnTag = true;
        gun.maxDistanceToRaycast = 100;
        gun.layerToAutoShoot = Guns.layer;
        gun.autoShootTagList.Add(TargetBuoy.Mark);
        Look(0, 4);
        var plate = Plate(20);
        driver.Host.Run(0.6f);
        Assert.True(plate.Hits > 2);

        plate.SceneObject.Tag = "Untagged";
        // Turning away and back makes the gun find the plate afresh, now without its tag.
        Look(90, 4);
        Look(0, 4);
        // Lets earlier fire die down before the count is taken.
        driver.Host.Run(0.3f);
        var left = gun.clipSize;
        driver.Host.Run(0.5f);
        Assert.Equal(left, gun.clipSize);
    }
}
