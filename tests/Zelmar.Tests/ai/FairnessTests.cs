/*
 * Checks that enemies stay able to fight: against a hero on a block, after losing a weapon, and
 * after being frozen, converted or knocked down. Each test spawns its enemies by kind and waits
 * for harm within a time limit, and the shooters' total harm must also stay under a ceiling.
 */
using Game.Content;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.Ai;

/// <summary>Nobody is out of a fight for good because of what has happened to him, or because of where the hero stands.</summary>
public sealed class FairnessTests : Yard
{
    /// <summary>
    /// Taken from Enemies.All, so a new kind is tested without a change here. Names are passed, and
    /// Enemies.Named looks them up again.
    /// </summary>
    public static TheoryData<string> Kinds => [.. Enemies.All.Select(enemy => enemy.Name)];

    [Theory, MemberData(nameof(Kinds))]
    public void A_hero_on_a_block_is_no_safer_than_one_on_the_ground(string kind)
    {
        // A height of 2 with its middle at 1 puts the top at 2, where the hero stands.
        Course.Box(new(0, 1, 9), new(3, 2, 3));
        Begin(new(0, 2, 9));
        Hunter(default, Enemies.Named(kind));
        Until(() => Harm > 0, atMost: 15);
    }

    [Theory]
    [InlineData("Gunman", 1, false), InlineData("Gunman", 1, true), InlineData("Trooper", 1, true), InlineData("Adept", 1, true)]
    [InlineData("Gunman", 8, false)]
    public void Shooters_open_fire_soon_and_then_leave_time_to_act(string kind, int number, bool onPlace)
    {
        Begin(new(0, 0, onPlace ? 32 : 9)); // beyond the reach of Crossfire, or in it
        for (var i = 0; i < number; i++) Hunter(new(2 * i, 0, 0), Enemies.Named(kind)).attackAlwaysOnPlace = onPlace;
        Until(() => Harm > 0, atMost: 4);
        host.Run(10);
        // At least 15 shows that the fire goes on, and the ceiling of 110 is the same for one
        // shooter as for eight.
        Assert.InRange(Harm, 15, 110);
    }

    [Theory]
    [InlineData("Gunman"), InlineData("Trooper"), InlineData("Bruiser")]
    public void Who_has_lost_his_weapon_for_good_goes_on_with_his_fists(string kind)
    {
        Begin();
        var enemy = Hunter(new(0, 0, 8), Enemies.Named(kind));
        Until(() => Harm > 0 && !enemy.isAIBehaviorAttackInProcess());
        enemy.dropWeapon();
        host.Run(0.1f);
        // Dropped guns and bats are different components, so both are cleared away to leave him
        // nothing to fetch.
        foreach (var gun in SceneObject.FindComponents<weaponPickup>()) SceneObject.Destroy(gun.SceneObject);
        foreach (var bat in SceneObject.FindComponents<grabPhysicalObjectMeleeAttackSystem>()) SceneObject.Destroy(bat.SceneObject);
        Until(() => enemy.GetComponent<closeCombatSystem>().combatPlaying, atMost: 15);
        var harm = Harm;
        Until(() => Harm > harm, atMost: 10);
    }

    [Theory]
    [InlineData("was frozen"), InlineData("falls")]
    public void Who_has_come_over_fights_his_old_friends_though_he(string fate)
    {
        Begin(new(0, 0, -12));
        var friend = Enemy(default);
        host.Run(0.3f);
        // The freeze comes before he changes sides, the fall after it.
        if (fate == "was frozen") ZLM_Utils.pauseOrResumeEnemyAIOnScene(true, Factions.Player, 1);
        var turning = friend.SceneObject.AddComponent<brainwashAIState>();
        turning.characterGameObject = friend.SceneObject;
        turning.newPartnerGameObject = hero.SceneObject;
        turning.activateState();
        if (fate == "falls")
        {
            friend.GetComponent<ragdollActivator>().damageToFall();
            host.Run(6);
        }
        // Placed from where the friend is now, as the fall may have moved him.
        var thug = Enemy(friend.Transform.Position + new Vector3(0, 0, 5), yaw: 180).GetComponent<health>();
        Until(() => thug.healthAmount < thug.maxHealthAmount);
        Assert.Equal((Tags.Friend, 0), (friend.SceneObject.Tag, Harm));
    }
}
