using Game.Content;
using static Zelmar.AITurret;

namespace Zelmar.Tests.Ai;

public sealed class TurretTests : Yard
{
    static AITurret Put(weaponType weapon) => SceneObject.Instantiate(Turret.Make(weapon)).GetComponent<AITurret>();

    [Theory]
    [InlineData(weaponType.cannon), InlineData(weaponType.laser), InlineData(weaponType.machineGun)]
    public void Each_weapon_hurts_until_a_wall_is_between_and_is_folded_when_he_has_left(weaponType weapon)
    {
        Wall(6, 0, width: 0.5f, depth: 4);
        Begin(new(0, 0, 6));
        var turret = Put(weapon);
        Until(() => Harm > 10, atMost: 6);

        HeroAt = new(7.5f, 0, 0);
        host.Run(3.5f);
        var harm = Harm;
        host.Run(3.5f);
        Assert.Equal(harm, Harm);
        Assert.Empty(SceneObject.FindComponents<weaponShellSystem>());

        HeroAt = new(0, 0, 30);
        host.Run(1);
        Assert.False(turret.cannonDeployed || turret.machineGunDeployed || turret.laserBeam.ActiveSelf);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Who_crouches_is_overlooked_and_may_hack_it(bool rightly)
    {
        Begin(new(0, 0, 1.2f));
        host.Run(0.5f);
        hero.mainPlayerController.crouch();
        var turret = Put(weaponType.machineGun);
        var eyes = turret.targetManager;
        host.Run(0.5f);
        Assert.False(eyes.onSpotted);

        hero.mainUsingDevicesSystem.useDevice();
        var terminal = turret.GetComponentInChildren<hackTerminal>();
        host.Run(0.2f);
        Key[] arrows = [Key.LeftArrow, Key.RightArrow, Key.UpArrow, Key.DownArrow];
        foreach (var asked in terminal.order.ToArray())
        {
            var key = rightly ? arrows[asked] : Key.DownArrow;
            Devices.Next.Press(key);
            host.Run(0.1f);
            Devices.Next.Release(key);
            host.Run(0.2f);
        }
        Assert.True(hero.mainPlayerController.canMove);
        Assert.Equal((rightly ? Tags.Friend : Tags.Enemy, !rightly), (turret.SceneObject.Tag, eyes.onSpotted));
        if (!rightly) return;

        HeroAt = new(0, 0, -50);
        var thug = Enemy(new(7, 0, 0), yaw: 90).GetComponent<health>();
        Until(() => thug.healthAmount < thug.maxHealthAmount);
    }

    [Fact]
    public void In_a_players_hands_it_fires_only_once_its_weapon_is_out_and_goes_round_its_weapons()
    {
        Begin(new(0, 0, -40));
        var turret = Put(weaponType.machineGun);
        host.Run(0.1f);
        turret.startOverride();
        turret.inputSetWeaponsState();
        turret.inputSetShootState(true);
        Assert.False(turret.shootingWeapons);
        host.Run(0.7f);
        turret.inputSetShootState(true);
        Until(() => SceneObject.FindComponent<weaponShellSystem>(), atMost: 1);

        turret.chooseNextWeapon();
        Assert.Equal((weaponType.cannon, true, false), (turret.currentWeapon, turret.cannonDeployed, turret.machineGunDeployed));
        turret.disableOverrideAfterDelay(0.5f);
        host.Run(0.6f);
        Assert.False(turret.controlOverriden || turret.targetManager.paused);
    }
}
