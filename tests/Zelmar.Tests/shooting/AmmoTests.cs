using Game.Content;

namespace Zelmar.Tests.shooting;

public class AmmoTests
{
    static Shooter Rifle(int magazine, int reserve)
    {
        var shooter = new Shooter(GunRecipes.Rifle);
        shooter.Settings.clipSize = magazine;
        shooter.Settings.remainAmmo = reserve;
        shooter.Settings.autoReloadWhenClipEmpty = false;
        return shooter;
    }

    [Theory]
    [InlineData(10, 100, 5, false, false, 35, 75)]
    [InlineData(10, 100, 5, true, false, 35, 65)]
    [InlineData(0, 3, 0, false, false, 3, 0)]
    [InlineData(4, 0, 0, true, false, 4, 0)]
    [InlineData(4, 7, 0, false, true, 30, 7)]
    public void A_reload_takes_what_fits(int magazine, int reserve, int bonus, bool discards, bool endless, int filled, int left)
    {
        using var shooter = Rifle(magazine, reserve);
        shooter.Manager.magazineExtraSizeStat = bonus;
        shooter.Settings.removePreviousAmmoOnClip = discards;
        shooter.Settings.infiniteAmmo = endless;
        shooter.Gun.manualReload();
        shooter.Host.Run(1.4f);
        Assert.Equal((magazine, reserve), shooter.Ammo);
        shooter.Host.Run(0.2f);
        Assert.Equal((filled, left), shooter.Ammo);
        Assert.Equal($"{filled}/{(endless ? "Inf" : left)}", shooter.Gun.getCurrentAmmoText());
    }

    [Fact]
    public void Nothing_is_fired_during_a_reload_and_one_that_is_cut_short_fills_at_once()
    {
        using var shooter = Rifle(10, 100);
        shooter.Gun.manualReload();
        shooter.Fire();
        Assert.Equal((10, 100), shooter.Ammo);
        shooter.Gun.stopReloadCoroutine();
        shooter.Gun.stopReloadAction();
        shooter.Fire(thenWait: 2);
        Assert.Equal((29, 80), shooter.Ammo);
    }

    [Fact]
    public void Loading_round_by_round_stops_at_an_empty_reserve()
    {
        using var shooter = Rifle(0, 2);
        for (var round = 0; round < 4; round++) shooter.Gun.reloadSingleProjectile();
        Assert.Equal((2, 0), shooter.Ammo);
        shooter.Gun.setCurrentProjectilesInMagazine(0);
        shooter.Gun.reloadSingleProjectile();
        Assert.Equal((1, 0), shooter.Ammo);
    }

    [Fact]
    public void A_count_that_is_handed_in_is_taken_as_given()
    {
        using var shooter = Rifle(30, 0);
        shooter.Manager.magazineExtraSizeStat = 5;
        shooter.Settings.startWithEmptyClip = true;
        shooter.Gun.setInitialProjectilesInMagazine(7);
        Assert.Equal(7, shooter.Ammo.Magazine);
    }

    [Fact]
    public void A_pickup_reloads_a_weapon_that_had_nothing_left()
    {
        using var shooter = Rifle(0, 0);
        shooter.Settings.autoReloadWhenClipEmpty = true;
        shooter.Gun.getAmmo(5);
        Assert.True(shooter.Gun.isWeaponReloading());
        shooter.Host.Run(2);
        Assert.Equal((5, 0), shooter.Ammo);
    }

    [Fact]
    public void A_long_magazine_gives_back_what_no_longer_fits()
    {
        using var shooter = Rifle(40, 0);
        shooter.Gun.setMagazineSize(45);
        shooter.Gun.setOriginalMagazineSize();
        Assert.Equal(((30, 10), 30), (shooter.Ammo, shooter.Gun.getMagazineSize()));
    }
}
