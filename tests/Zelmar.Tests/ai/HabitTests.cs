/*
 * Checks a thief who takes the weapon out of a victim's hand, a conjurer who changes between bolts
 * and blows, and an adept who must hit although he dodges. The theft tests against the hero start
 * from MeetThiefWithSword and then follow the sword through the hands of both and the hero's
 * inventory. The tests of aim count casts, bolts and hits over simulated time.
 */
using Game.Content;

namespace Zelmar.Tests.Ai;

/// <summary>The thief, the conjurer, and how well those aim who fight from afar.</summary>
public sealed class HabitTests : Yard
{
    grabbedObjectMeleeAttackSystem Hand => hero.mainGrabbedObjectMeleeAttackSystem;
    int Swords => hero.mainInventoryManager.getInventoryObjectAmountByName(Arms.Sword.Name);

    /// <summary>
    /// The hero has the sword in hand before the thief appears, so there is something to steal from
    /// the start. The thief's own melee system is returned, as its carryingObject tells whether he
    /// has succeeded.
    /// </summary>
    grabbedObjectMeleeAttackSystem MeetThiefWithSword()
    {
        Begin();
        host.Run(0.5f);
        Tap(Key.Alpha5);
        Until(() => Hand.carryingObject, atMost: 3);
        host.Run(1);
        return Hunter(new(0, 0, 5), Enemies.Thief).GetComponent<grabbedObjectMeleeAttackSystem>();
    }

    [Fact]
    public void A_thief_takes_the_sword_fights_with_it_and_drops_it_for_the_hero_to_take_back()
    {
        var thief = MeetThiefWithSword();
        Until(() => thief.carryingObject, atMost: 6);
        Assert.True(Harm > 0);
        host.Run(1);
        Assert.Equal((Arms.Sword.Name, false), (thief.getCurrentMeleeWeaponName(), Hand.carryingObject));
        Assert.True(Swords <= 0);

        Until(() => thief.attackInProcess, atMost: 4);
        var harm = Harm;
        Until(() => Harm > harm, atMost: 4);
        applyDamage.killCharacter(thief.SceneObject);
        host.Run(2);
        // wasOwned marks the sword that was dropped, and Single fails if there is more than one
        // such thing. With Y at 0 the hero is put on the ground beside it.
        HeroAt = SceneObject.FindComponents<inventoryObject>().Single(static thing => thing.wasOwned).Transform.Position with { Y = 0 };
        host.Run(0.5f);
        Tap(Key.E);
        Until(() => Hand.carryingObject, atMost: 2);
        host.Run(Pickups.SecondsOnTheGround); // what he has taken up is not cleared away
        Assert.Equal(1, Swords);
        // Theft, drop and pickup must not have left a copy behind.
        Assert.Single(SceneObject.FindComponents<grabPhysicalObjectMeleeAttackSystem>());
    }

    [Theory]
    [InlineData("blocks"), InlineData("may not be robbed")]
    public void A_thief_gets_nothing_from_a_hero_who(string does)
    {
        var thief = MeetThiefWithSword();
        // The button is not released, so he blocks for all of the 7 seconds, longer than the 6 in
        // which the theft has to succeed in the test above.
        if (does == "blocks") Devices.Next.Press(Key.Mouse1);
        else Hand.setCanWeaponsBeStolenFromCharacter(false);
        host.Run(7);
        Assert.Equal((false, 1), (thief.carryingObject, Swords));
        Until(() => thief.GetComponent<closeCombatSystem>().combatPlaying, atMost: 3);
    }

    [Fact]
    public void A_thief_robs_an_AI_too_and_no_second_weapon_is_left()
    {
        Begin(new(0, 0, -70));
        var (thief, bruiser) = (Enemy(default, kind: Enemies.Thief), Enemy(new(0, 0, 4), yaw: 180, Enemies.Bruiser));
        host.Run(0.5f);
        var brain = bruiser.GetComponent<AIMeleeCombatSystemBrain>();
        // He must neither strike nor guard, since a block would prevent the theft.
        brain.attackEnabled = brain.blockEnabled = false;
        var turning = bruiser.SceneObject.AddComponent<brainwashAIState>();
        turning.characterGameObject = bruiser.SceneObject;
        turning.setPlayerAsPartner = false;
        turning.activateState();
        thief.enemyAlert(bruiser.SceneObject);
        Until(() => thief.GetComponent<grabbedObjectMeleeAttackSystem>().carryingObject);
        host.Run(0.5f);
        // The one weapon left must hang below the thief in the hierarchy, so it has changed hands
        // and was not duplicated.
        Assert.True(Assert.Single(SceneObject.FindComponents<grabPhysicalObjectMeleeAttackSystem>()).Transform.IsBelow(thief.Transform));
        Until(() => bruiser.GetComponent<closeCombatSystem>().combatPlaying, atMost: 6);
    }

    [Fact]
    public void A_conjurer_aims_and_sends_bolts_from_afar_and_strikes_who_comes_close()
    {
        Begin();
        var brain = Hunter(new(0, 0, 20), Enemies.Conjurer).GetComponent<AIMeleeCombatSystemBrain>();
        var casts = new List<float>();
        brain.eventToMeleeAttackAtDistance.Listen(() => casts.Add(Time.Now));
        Until(() => brain.aimingMeleeWeapon);
        var aimedAt = Time.Now;
        Until(() => Harm >= 30, atMost: 9);
        Assert.InRange(Apart(brain, HeroAt), 7, 10);
        Assert.Equal(3, casts.Count);
        // The first bolt comes one interval after the aim begins, and the third one interval after
        // the second. The count checked before makes these indexes valid.
        Assert.Equal(brain.meleeAttackAtDistanceRate, casts[0] - aimedAt, 0.1f);
        Assert.Equal(brain.meleeAttackAtDistanceRate, casts[2] - casts[1], 0.1f);

        // Puts the hero 2 in front of the conjurer, whichever way he faces. Harm while the casts
        // stay at 3 must come from a blow.
        HeroAt = brain.Transform.TransformPoint(new(0, 0, 2));
        var harm = Harm;
        Until(() => Harm > harm, atMost: 4);
        Assert.Equal((false, 3), (brain.aimingMeleeWeapon, casts.Count));
    }

    [Theory]
    [InlineData(30), InlineData(144)]
    public void An_adept_who_dodges_between_his_bolts_still_hits_a_hero_who_stands(int framesASecond)
    {
        Begin();
        var powers = Hunter(new(0, 0, 10), Enemies.Adept).GetComponent<otherPowers>();
        var (bolts, hits, dodged) = (0, 0, false);
        // Forty seconds at either rate: 1200 frames at 30, or 5760 at 144.
        for (var frame = 0; frame < 40 * framesASecond; frame++)
        {
            // Cleared before each frame, so that a projectile found after it is a new one and is
            // counted once.
            powers.currentProjectile = null;
            var harm = Harm;
            host.Frame(1f / framesASecond);
            if (powers.currentProjectile) bolts++;
            if (Harm > harm) hits++;
            dodged |= powers.GetComponent<dashSystem>().dashActive;
        }
        Assert.True(dodged);
        // Between 10 and 27 bolts in 40 seconds means one every 1.5 to 4 seconds.
        Assert.InRange(bolts, 10, 27);
        // the last may still be on its way
        Assert.InRange(hits, bolts - 1, bolts);
    }
}
