/*
 * Tests the standing turret and its flying kin: whom they fire at, when they stop, and who may
 * command them. Put sets up a standing turret with one weapon, and flyingTurretSystem brings the
 * flying one. Results are read from harm, health, and the shells and missiles found in the scene.
 * As shots take time to land, the tests that expect silence first let some time pass and then
 * compare two readings.
 */
using Game.Content;
using static Zelmar.AITurret;

namespace Zelmar.Tests.Ai;

public sealed class TurretTests : Yard
{
    /// <summary>
    /// Takes no position, so the scenes arrange the hero and the walls around the turret and not
    /// the other way round.
    /// </summary>
    static AITurret Put(weaponType weapon) => SceneObject.Instantiate(Turret.Make(weapon)).GetComponent<AITurret>();

    [Theory]
    [InlineData(weaponType.cannon), InlineData(weaponType.laser), InlineData(weaponType.machineGun)]
    public void Each_weapon_hurts_until_a_wall_is_between_and_is_folded_when_he_has_left(weaponType weapon)
    {
        Wall(6, 0, width: 0.5f, depth: 4);
        Begin(new(0, 0, 6));
        var turret = Put(weapon);
        Until(() => Harm > 10, atMost: 6);

        // Behind the wall, which spans X = 5.75 to 6.25 and Z = -2 to 2.
        HeroAt = new(7.5f, 0, 0);
        // Shots already in the air may still land during this run. Harm is recorded afterwards,
        // and from then on it may not grow.
        host.Run(3.5f);
        var harm = Harm;
        host.Run(3.5f);
        Assert.Equal(harm, Harm);
        Assert.Empty(SceneObject.FindComponents<weaponShellSystem>());

        HeroAt = new(0, 0, 30);
        host.Run(1);
        Assert.False(turret.cannonDeployed || turret.machineGunDeployed || turret.laserBeam.ActiveSelf);
    }

    [Fact]
    public void A_missile_follows_who_steps_aside()
    {
        Begin(new(0, 0, 9));
        var turret = Put(weaponType.cannon);
        Until(() => SceneObject.FindComponent<projectileSystem>());
        // Changed once the first missile is out, so that the harm comes from that one and not from
        // a later shot aimed at the hero's new place.
        turret.missileFireRate = 100;
        HeroAt = new(4, 0, 9);
        Until(() => Harm > 0, atMost: 6);
    }

    [Theory]
    [InlineData(true, false), InlineData(true, true), InlineData(false, false)]
    public void Who_crouches_is_overlooked_and_may_hack_it(bool rightly, bool byPad)
    {
        Begin(new(0, 0, 1.2f));
        host.Run(0.5f);
        // He crouches before the turret exists, so it has no chance to see him standing 1.2 m
        // away.
        hero.mainPlayerController.crouch();
        var turret = Put(weaponType.machineGun);
        var eyes = turret.targetManager;
        host.Run(0.5f);
        Assert.False(eyes.onSpotted);

        hero.mainUsingDevicesSystem.useDevice();
        var terminal = turret.GetComponentInChildren<hackTerminal>();
        host.Run(0.2f);
        // The numbers in the terminal's order index both tables, so arrows and sides must list the
        // directions in the same sequence: left, right, up, down.
        Key[] arrows = [Key.LeftArrow, Key.RightArrow, Key.UpArrow, Key.DownArrow];
        (int X, int Y)[] sides = [(-1, 0), (1, 0), (0, 1), (0, -1)];
        hero.mainPlayerInputManager.switchPlayerID(1);
        // Goes through a copy, so changes to the order during the input can't disturb the loop.
        foreach (var asked in terminal.order.ToArray())
        {
            if (!byPad) Tap(rightly ? arrows[asked] : Key.DownArrow);
            else
            {
                Devices.Next.DPad(1, sides[asked].X, sides[asked].Y);
                host.Run(0.1f);
                // The pad returns to the middle between presses, or the same direction asked twice
                // in a row would look like one long press.
                Devices.Next.DPad(1, 0, 0);
                host.Run(0.1f);
            }
        }
        // The hero gets his movement back whether the hack succeeds or fails.
        Assert.True(hero.mainPlayerController.canMove);
        Assert.Equal((rightly ? Tags.Friend : Tags.Enemy, !rightly), (turret.SceneObject.Tag, eyes.onSpotted));
        if (!rightly) return;

        // With the hero 50 m away, the thug's loss of health has to be the turret's work.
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
        // The weapon has been called for in this same frame and isn't out yet, so the request to
        // fire has no effect.
        Assert.False(turret.shootingWeapons);
        host.Run(0.7f);
        turret.inputSetShootState(true);
        Until(() => SceneObject.FindComponent<weaponShellSystem>(), atMost: 1);

        turret.chooseNextWeapon();
        // No frame has run since the call: the choice goes on from machine gun to cannon, and one
        // is folded as the other comes out.
        Assert.Equal((weaponType.cannon, true, false), (turret.currentWeapon, turret.cannonDeployed, turret.machineGunDeployed));
        turret.disableOverrideAfterDelay(0.5f);
        host.Run(0.6f);
        Assert.False(turret.controlOverriden || turret.targetManager.paused);
    }

    [Fact]
    public void Its_shots_and_their_sparks_go_back_to_their_pools()
    {
        var logged = new List<string>();
        Log.Written += Note;
        Begin(new(0, 0, 6));
        Put(weaponType.machineGun);
        host.Run(6);
        // Taken off before the checks, so a failing one doesn't leave the handler on the static
        // event.
        Log.Written -= Note;
        // Without proof that shots were fired, a log free of pool messages would mean nothing.
        Assert.True(Harm > 10);
        Assert.DoesNotContain(logged, line => line.Contains("pool"));

        void Note(string line, LogKind kind) => logged.Add(line);
    }

    [Fact]
    public void A_flying_turret_goes_along_and_fires_at_enemies_until_it_is_sent_away()
    {
        Begin();
        var escort = hero.SceneObject.AddComponent<flyingTurretSystem>();
        escort.flyingTurretPrefab = Turret.MakeFlying();
        escort.objectToFollow = hero.Transform;
        escort.enableOrDisableFlyingTurret();
        HeroAt = new(30, 0, 0);
        // The trooper is 11 m from the hero's new place and looks away, so the turret has to come
        // along and open fire first.
        var trooper = Enemy(new(30, 0, -11), yaw: 180, Enemies.Trooper);
        var life = trooper.GetComponent<health>();
        Until(() => life.healthAmount < life.maxHealthAmount - 5, atMost: 6);
        // The trooper answers by turning on the hero, not on the turret that hit him.
        Until(() => trooper.onSpotted && trooper.targetToAttack == hero.SceneObject, atMost: 1);

        escort.enableOrDisableFlyingTurret();
        // Half a second for shots still in the air; after that his health must stand still.
        host.Run(0.5f);
        var left = life.healthAmount;
        host.Run(2);
        Assert.Equal(left, life.healthAmount);
    }

    [Fact]
    public void A_flying_turret_fires_at_a_word_and_then_goes_back_to_minding_itself()
    {
        Begin();
        var escort = hero.SceneObject.AddComponent<flyingTurretSystem>();
        escort.flyingTurretPrefab = Turret.MakeFlying();
        escort.objectToFollow = hero.Transform;
        escort.manualFireInputEnabled = escort.reactivateAutoShootAfterDelay = true;
        escort.delayToReactivateAutoShoot = 1;
        escort.setFlyingTurretActiveState(true);
        host.Run(1);
        // A second without a shell: there is no enemy and nobody has given the word yet.
        Assert.False(SceneObject.FindComponent<weaponShellSystem>());

        escort.enableOrDisableManualFireOnTurret(true);
        Until(() => SceneObject.FindComponent<weaponShellSystem>(), atMost: 2);
        escort.enableOrDisableManualFireOnTurret(false);
        // The delay was set to one second, so control must be back with the turret shortly after
        // it.
        Until(() => !SceneObject.FindComponent<AITurret>().controlOverriden, atMost: 1.2f);
    }
}
