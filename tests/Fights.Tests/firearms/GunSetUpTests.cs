using System.Numerics;
using Game.Content;

namespace Game.Tests;

public sealed class GunSetUpTests
{
    [Fact]
    public void A_gun_has_the_poses_of_its_stance_on_the_side_of_its_hand()
    {
        using var hero = new Gunner();
        foreach (var gun in Guns.All)
        {
            var (outside, seen) = (hero[gun.Name].thirdPersonWeaponInfo, hero[gun.Name].firstPersonWeaponInfo);
            Assert.Equal(gun.Stance.Run.OnSide(!gun.LeftHanded).Place, outside.runPosition.LocalPosition);
            Assert.Equal(gun.Stance.SeenStriking.Place, seen.meleeAttackPosition.LocalPosition);
            if (gun.Stance.OneHanded)
                Assert.Equal(gun.Stance.OneHanded.Aim.Mirrored.Place, outside.getHandInfo(false).aimPosition.LocalPosition);
        }
    }

    [Fact]
    public void An_owned_gun_that_the_catalog_lacks_is_skipped_and_logged()
    {
        using var host = new Host(1);
        var warnings = new List<string>();
        Log.Written += Note;
        Gunner.Box("Floor", new(0, -0.5f, 0), new(20, 1, 20));
        var hub = new SceneManagers().AddPlayer(Hero.Template, Vector3.Zero);
        var guns = hub.mainPlayerWeaponsManager;
        var (unknown, known) = (guns.getIKWeaponSystem("Second Pistol"), guns.getIKWeaponSystem("Gravity Gun"));
        unknown.weaponEnabled = true;
        known.weaponEnabled = true;
        guns.notActivateWeaponsAtStart = false;
        unknown.weaponSystemManager.setWeaponSystemName("Peashooter");
        host.Run(0.7f);
        Log.Written -= Note;

        Assert.Contains("The weapon Peashooter", Assert.Single(warnings));
        Assert.Contains(hub.mainInventoryManager.inventoryList, thing => thing.Name == "Gravity Gun");
        Assert.DoesNotContain(hub.mainInventoryManager.inventoryList, thing => thing.Name == "Peashooter");

        void Note(string text, LogKind kind)
        {
            if (kind != LogKind.Info) warnings.Add(text);
        }
    }
}
