/*
 * Checks how enemy AI brains choose, switch, pause and give up their ways of attacking: fists,
 * melee weapons, guns, powers and abilities. Most tests set the stage with Begin, spawn an enemy
 * with Enemy or Hunter, step time with host.Run or Until, and then compare a brain's flags with
 * the state of the system it drives. Harm is often read before and after a stretch of time, so
 * that a rise shows an attack has landed. The choice of the next weapon and the refusal of unfit
 * enemies need no stage and work on bare objects.
 */
using Game.Content;

namespace Zelmar.Tests.Ai;

public sealed class BrainTests : Yard
{
    [Fact]
    public void Choosing_an_attack_mode_leaves_that_brain_active_and_no_other()
    {
        Begin(new(0, 0, -60));
        var thug = Enemy(default);
        var powers = thug.SceneObject.AddComponent<AIPowersSystemBrain>();
        var plug = thug.SceneObject.AddComponent<powersAIBehavior>();
        // The links form a ring, from thug to plug to brain and back to the thug, and are in place
        // before the first frame runs.
        powers.mainFindObjectivesSystem = thug;
        plug.mainAIPowersSystemBrain = powers;
        thug.mainPowerAIBehavior = plug;
        var fists = thug.GetComponent<AICloseCombatSystemBrain>();
        host.Run(0.1f);
        // The fists start out active and the powers do not, so the second check proves a real swap
        // and not a state that was there all along.
        Assert.Equal((true, false), (fists.systemActive, powers.systemActive));
        thug.setPowersAttackMode();
        Assert.Equal((false, true), (fists.systemActive, powers.systemActive));
    }

    /// <summary>
    /// Both brains start at index 0. In "x-x" entry 1 is disabled, so the choice goes on to 2; in
    /// "x--" no other is enabled and the index stays 0, as it does with none enabled or an empty
    /// list. The random rows have at most one other enabled entry, so chance can't change the
    /// answer, and 2 for "x-x" shows that a random pick doesn't settle for the current one.
    /// </summary>
    [Theory]
    [InlineData("xxx", false, 1), InlineData("x-x", false, 2), InlineData("x--", false, 0), InlineData("---", false, 0)]
    [InlineData("", false, 0), InlineData("x-x", true, 2), InlineData("x--", true, 0), InlineData("---", true, 0), InlineData("", true, 0)]
    public void The_next_weapon_or_ability_is_an_enabled_one_or_the_same(string enabled, bool randomly, int next)
    {
        var guns = new SceneObject().AddComponent<AIFireWeaponsSystemBrain>();
        var abilities = new SceneObject().AddComponent<AIAbilitiesSystemBrain>();
        guns.changeWeaponRandomly = abilities.changeAbilityRandomly = randomly;
        for (var i = 0; i < enabled.Length; i++)
        {
            guns.AIWeaponInfoList.Add(new() { Name = "gun " + i, weaponEnabled = enabled[i] == 'x' });
            abilities.AIAbilityInfoList.Add(new() { Name = "ability " + i, useAbilityEnabled = enabled[i] == 'x' });
        }
        guns.setNextWeapon();
        abilities.setNextAbility();
        Assert.Equal((next, next), (guns.currentWeaponIndex, abilities.currentAbilityIndex));
    }

    [Fact]
    public void An_ability_holds_the_main_brain_back_and_none_is_used_once_its_brain_is_off()
    {
        Begin(new(0, 0, 3));
        var thug = Enemy(default);
        var brain = thug.SceneObject.AddComponent<AIAbilitiesSystemBrain>();
        var plug = thug.SceneObject.AddComponent<abilitiesAIBehavior>();
        brain.mainFindObjectivesSystem = thug;
        brain.mainPlayerController = thug.playerControllerManager;
        brain.attackEnabled = true;
        brain.randomAttackRangeRate = new(0.3f);
        plug.mainAIAbilitiesSystemBrain = brain;
        thug.abilitiesAIBehavior = plug;
        var ability = new AIAbilitiesSystemBrain.AIAbilityInfo { abilityDuration = 1, useEventsOnAbility = true };
        brain.AIAbilityInfoList.Add(ability);
        var uses = 0;
        ability.eventOnAbilityStart.Listen(() => uses++);
        thug.setUseAbilitiesBehaviorState(true);

        // Two starts prove that the ability repeats, so a count that stays at 2 later on means
        // that the brain has stopped, not that the ability was used up.
        Until(() => uses == 2);
        Assert.True(thug.GetComponent<AICloseCombatSystemBrain>().behaviorStatesPaused);
        // Enabled and active are separate states: switching the first off leaves the second on. It
        // is switched on again so that only the inactive state can account for what follows.
        brain.setSystemEnabledState(false);
        Assert.True(brain.systemActive);
        brain.setSystemEnabledState(true);
        brain.setSystemActiveState(false);
        // Six seconds leave room for more uses at a duration of 1 and a rate of 0.3, so a brain
        // that went on would show in the count. The main brain must be released too, or the thug
        // would stay held back.
        host.Run(6);
        Assert.Equal((2, false), (uses, thug.behaviorStatesPaused));
    }

    [Fact]
    public void A_combo_is_forgotten_after_a_long_pause_without_debug_output_too()
    {
        Begin(new(0, 0, 1.4f));
        var brain = Enemy(default).GetComponent<AICloseCombatSystemBrain>();
        // Full combos of one fixed attack type make it predictable which combo is running.
        brain.makeFullCombos = brain.useAlwaysSameAttackType = brain.debugPauseAttackActivation = true;
        brain.sameAttackTypeName = "Punch";
        brain.maxTimeToResetAttacksState = 1;
        Until(() => brain.waitingForFullComboComplete);

        // were it to go on, it would go on with the punches
        brain.sameAttackTypeName = "Kick";
        // The pause of 2 outlasts maxTimeToResetAttacksState, which is 1, so the unfinished combo
        // has to be dropped before the pause ends.
        brain.pauseAttackDuringXTime(2);
        Until(() => !brain.attackStatePaused);
        Assert.Equal("Kick", brain.currentComboNameSelected);
    }

    [Fact]
    public void A_bruiser_blocks_and_a_blade_dodges()
    {
        Begin(new(0, 0, 3));
        var bruiser = Enemy(default, kind: Enemies.Bruiser).GetComponent<health>();
        Until(() => bruiser.blockDamageActive);
        // The guard has to come down again as well, within 4 seconds.
        Until(() => !bruiser.blockDamageActive, atMost: 4);
        applyDamage.killCharacter(bruiser.SceneObject);

        var blade = Hunter(new(3, 0, 3), Enemies.Blade).GetComponent<dashSystem>();
        Until(() => blade.dashActive);
        // The way is measured from where the dash was first seen: at least 1.5 after 0.4 seconds
        // shows that he really moved, at most 6 that he wasn't flung off.
        var from = blade.Transform.Position;
        host.Run(0.4f);
        Assert.InRange(Apart(blade, from), 1.5f, 6);
    }

    /// <summary>
    /// A weapon at 5 is within his reach, one at 40 is not. His own bat goes to one or the other,
    /// and for "a pickup" another of the same name is put at 5 while his own lies at 40.
    /// </summary>
    [Theory]
    [InlineData("his own", true), InlineData("a pickup", true), InlineData("nothing", false)]
    public void A_disarmed_bruiser_fetches_a_bat_or_goes_on_with_his_fists(string near, bool armed)
    {
        Begin(new(0, 0, 3));
        var bruiser = Enemy(default, kind: Enemies.Bruiser);
        var brain = bruiser.GetComponent<AIMeleeCombatSystemBrain>();
        Until(() => Harm > 0);
        // Keeps him from striking while his weapon is taken from him and moved.
        brain.pauseAttackDuringXTime(4);
        // This condition has a side effect: it asks for the drop at every check, until the brain
        // itself has noticed that it holds nothing.
        Until(() =>
        {
            bruiser.dropWeapon();
            return !brain.weaponEquiped;
        });
        // Single throws unless exactly one loose weapon exists, so a drop that left none or two
        // fails here.
        var bat = SceneObject.FindComponents<grabPhysicalObjectMeleeAttackSystem>().Single(weapon => !weapon.isWeaponCarriedByCharacter());
        bat.Transform.Position = new(near == "his own" ? 5 : 40, 0.3f, 0);
        if (near == "a pickup") SceneObject.Instantiate(Pickups.Named(bat.weaponName), new(5, 0.3f, 0), Quaternion.Identity);

        var harm = Harm;
        Until(() => Harm > harm);
        // Brain and hand must agree after the next hit: both armed, or both without a weapon.
        Assert.Equal((armed, armed), (brain.systemActive, brain.mainGrabbedObjectMeleeAttackSystem.carryingObject));
    }

    /// <summary>
    /// The two cases catch him at different points of the draw: once the brain counts the weapon as
    /// equipped, or only when the weapon manager is in use too.
    /// </summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_gunman_who_loses_his_target_while_drawing_puts_the_gun_away(bool reachesForIt)
    {
        Begin(new(0, 0, 7));
        var gunman = Enemy(default, kind: Enemies.Gunman);
        var (brain, guns) = (gunman.GetComponent<AIFireWeaponsSystemBrain>(), gunman.GetComponent<playerWeaponsManager>());
        Until(() => brain.weaponEquiped && (!reachesForIt || guns.isUsingWeapons()));
        // Carrying no gun yet means that the draw is still under way, which is the state to be
        // interrupted.
        Assert.False(guns.isPlayerCarringWeapon());

        hero.Transform.Position = new(0, 0, 300);
        gunman.AINavMeshManager.pauseAI(true);
        brain.resetBehaviorStates();
        // Time to put the gun away; after it the manager and the brain must agree that none is
        // out.
        host.Run(3);
        Assert.False(guns.isUsingWeapons() || guns.isPlayerCarringWeapon() || brain.weaponEquiped);
    }

    [Fact]
    public void A_disarmed_gunman_picks_his_pistol_up_and_fires_again()
    {
        Begin(new(0, 0, 7));
        var gunman = Enemy(default, kind: Enemies.Gunman);
        Until(() => Harm > 0);
        // Asks for the drop at every check until a pickup lies in the scene. The component found
        // is itself the condition, as none counts as false.
        Until(() =>
        {
            gunman.dropWeapon();
            return SceneObject.FindComponent<weaponPickup>();
        });
        var pistol = SceneObject.FindComponent<weaponPickup>();
        pistol.Transform.Position = new(5, 0.3f, 0);
        // A destroyed component counts as false, so this waits until the pickup is gone. Harm is
        // read only afterwards, so earlier hits don't count.
        Until(() => !pistol);
        var harm = Harm;
        Until(() => Harm > harm);
    }

    [Fact]
    public void The_powers_brain_aims_anew_when_something_else_has_ended_its_aim()
    {
        Begin(new(0, 0, 9));
        var brain = Enemy(default, kind: Enemies.Adept).GetComponent<AIPowersSystemBrain>();
        var powers = brain.mainOtherPowers;
        Until(powers.isAimingPower);
        // Ends the aim without telling the brain, which must report it at once, with no frame in
        // between.
        powers.deactivateAimMode();
        Assert.False(brain.aimingPower);
        // the button toggles: a brain that believed it aimed would raise the arm by asking to lower it
        brain.stopAim();
        Assert.False(powers.isAimingPower());
        // The brain has to take aim again by itself within 0.2 seconds, and then to hit within 3.
        Until(powers.isAimingPower, atMost: 0.2f);
        Until(() => Harm > 0, atMost: 3);
    }

    [Fact]
    public void An_adepts_shield_throws_one_shot_of_a_burst_back_and_goes_down()
    {
        Begin(new(0, 0, -9));
        var adept = Enemy(default, yaw: 180, Enemies.Adept);
        // includeInactive finds the shield even while its object is switched off.
        var shield = adept.GetComponentInChildren<playerShieldSystem>(includeInactive: true);
        // A roll could take him out of the burst, and the shield would catch nothing.
        adept.GetComponent<AICombatBrain>().rollEnabled = false;
        host.Run(0.5f);
        Tap(Key.Alpha2);
        Devices.Next.Press(Key.Mouse1);
        Until(() => shield.shieldActive);
        host.Run(0.7f);
        var harm = Harm;
        Devices.Next.Press(Key.Mouse0);
        host.Run(0.8f);
        Devices.Next.ReleaseAll();
        // Something must be stored in the shield first, or the harm at the end would say nothing
        // about shots thrown back.
        Assert.True(shield.armorSurfaceManager.thereAreProjectilesStored());

        Until(() => !shield.shield.ActiveSelf, atMost: 0.7f);
        host.Run(1.2f);
        Assert.InRange(Harm - harm, 1, 15);
    }

    /// <summary>
    /// Each set of arms fails for its own reason: a feature without a brain, a gun that is no use
    /// in a fight, a missing FistsFeature, or arms that don't suit the temper. The whole message is
    /// compared, with the quoted name in front.
    /// </summary>
    [Fact]
    public void An_enemy_who_could_not_fight_with_his_arms_is_refused_by_name()
    {
        Refused("has no brain for ArcheryFeature", Temper.Brawler, new FistsFeature(), new ArcheryFeature());
        Refused("can't fight with \"Phone\"", Temper.Shooter, new FistsFeature(), new FirearmsFeature { Gun = Phone.Gun });
        Refused("can't fight with \"Flashlight\"", Temper.Shooter, new FirearmsFeature { Gun = FittedGuns.Flashlight });
        Refused("has a MeleeFeature, which needs a FistsFeature", Temper.Heavy, new MeleeFeature { Holds = Arms.Bat });
        Refused("has nothing to fight with that suits his temper", Temper.Heavy, new PowersFeature());

        static void Refused(string why, Temper temper, params Feature[] arms)
        {
            // The copy differs from Thug only in name, temper and arms, so the refusal must come
            // from these.
            var stranger = Enemies.Thug with { Name = "Stranger", Temper = temper, Arms = arms };
            Assert.Equal("\"Stranger\" " + why, Assert.Throws<WiringException>(stranger.ExpectToFight).Message);
        }
    }

    [Theory]
    [InlineData("Gunman", 5), InlineData("Adept", 3)]
    public void Who_attacks_from_where_he_stands_fires_as_fast_as_his_weapon(string kind, int atLeast)
    {
        Begin(new(0, 0, 9));
        var shooter = Enemy(default, kind: Enemies.Named(kind));
        // Either restraint may be missing, hence the check. With both gone, the weapon's own rate
        // is what sets the pace.
        foreach (var restraint in new Component[] { shooter.GetComponent<Crossfire>(), shooter.GetComponent<WindUp>() })
            if (restraint) SceneObject.DestroyNow(restraint);
        shooter.GetComponent<AIRangedBrain>().attackEnabled = shooter.attackAlwaysOnPlace = true;
        Until(() => Harm > 0);
        var hits = 0;
        // Two seconds in steps of 1/60 make about 120 frames. A frame counts once however much
        // harm it brings, so the gunman's 5 hits stand for 2.5 a second.
        for (var end = Time.Now + 2; Time.Now < end;)
        {
            var harm = Harm;
            host.Frame(1 / 60f);
            if (Harm > harm) hits++;
        }
        Assert.InRange(hits, atLeast, 40);
    }

    /// <summary>
    /// The hero starts 7 away, so a reach of 20 allows the theft and one of 3 rules it out. The
    /// probability of 100 keeps chance out of it.
    /// </summary>
    [Theory, InlineData(20, true), InlineData(3, false)]
    public void A_gunman_without_a_gun_steals_the_heros_within_reach(float reach, bool steals)
    {
        Begin(new(0, 0, 7));
        var gunman = Enemy(default, kind: Enemies.Gunman);
        var brain = gunman.GetComponent<AIFireWeaponsSystemBrain>();
        brain.stealWeaponFromCurrentTarget = true;
        brain.probabilityToStealWeapon = 100;
        brain.useMaxDistanceToStealWeapon = true;
        brain.maxDistanceToGetStealWeapon = reach;
        // The theft has to work even though the hero is not allowed to drop weapons.
        hero.mainPlayerWeaponsManager.canDropWeapons = false;
        host.Run(0.5f);
        Tap(Key.Alpha1);
        Until(() => Harm > 0);
        Until(() =>
        {
            gunman.dropWeapon();
            return SceneObject.FindComponent<weaponPickup>();
        });
        // With his own pistol destroyed he can't simply pick it up again.
        SceneObject.DestroyNow(SceneObject.FindComponent<weaponPickup>().SceneObject);

        var harm = Harm;
        Until(() => Harm > harm);
        Assert.Equal(!steals, hero.mainPlayerWeaponsManager.weaponsList
            .Exists(static gun => gun.weaponEnabled && gun.getWeaponSystemName() == "Pistol"));
    }
}
