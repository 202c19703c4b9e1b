using Game.Content;
using Game.Humanoid;

namespace Game.Tests;

public sealed class FistRuleTests : IDisposable
{
    readonly Gunner hero = new();

    public void Dispose() => hero.Dispose();

    [Fact]
    public void Each_attack_says_by_itself_whether_it_can_be_blocked()
    {
        var attacks = hero.Hub.mainCloseCombatSystem.combatTypeInfoList.SelectMany(type => type.combatAttackInfoList).ToList();
        var victim = Character.Spawn(Character.AI("Victim", Looks.Thug, Tags.Enemy).Root, new(0, 0, 1.2f), yaw: 180).mainHealth;
        hero.Host.Run(0.5f);
        victim.setBlockDamageActiveState(true);
        victim.setBlockDamageProtectionAmount(1);
        foreach (var unblockable in new[] { true, false, true })
        {
            var before = victim.healthAmount;
            attacks.ForEach(attack => attack.attackCantBeBlocked = unblockable);
            hero.Press(Key.Mouse0);
            hero.Host.Run(1.5f);
            Assert.Equal(unblockable, victim.healthAmount < before);
        }
    }

    [Fact]
    public void Clearing_a_limbs_spared_tags_leaves_the_list_that_it_was_given()
    {
        var (limb, shared) = (new SceneObject("Limb").AddComponent<hitCombat>(), new List<string> { Tags.Enemy });
        limb.setCustomTagsToIgnore(shared);
        limb.setCustomTagsToIgnore(null);
        Assert.Equal((1, 0), (shared.Count, limb.tagsToIgnoreList.Count));
    }

    [Fact]
    public void Lowering_a_guard_that_was_never_raised_tells_no_reaction()
    {
        var reactions = new SceneObject("Reactions").AddComponent<damageHitReactionSystem>();
        reactions.hitReactionInfoList.Add(new());
        reactions.hitReactionInfoList[0].eventOnDisablePerfectBlock.Listen(() => Assert.Fail("told"));
        reactions.setHitReactionBlockIDValue(-1);
    }

    [Theory]
    [InlineData(0, false), InlineData(0, true), InlineData(4, false), InlineData(50, false)]
    public void A_damage_state_is_told_once_for_a_hit(float shield, bool reactionsPaused)
    {
        var (life, reactions, told) = (hero.Hub.mainHealth, hero.Hub.mainDamageHitReactionSystem, 0);
        life.mainShieldSystem = life.SceneObject.AddComponent<shieldSystem>();
        (life.useShield, life.mainShieldSystem.useShield, life.mainShieldSystem.mainHealth) = (shield > 0, true, life);
        (life.mainShieldSystem.shieldAmount, reactions.damageReactionPaused) = (shield, reactionsPaused);
        reactions.damageStateInfoList = [new() { damageStateEnabled = true, useAsDefaultState = true }];
        reactions.damageStateInfoList[0].eventOnDamageState.Listen(() => told++);
        applyDamage.checkHealth(new SceneObject("Fist"), life.SceneObject, 10, default, default, new SceneObject("Other"),
            damageConstant: true, searchClosestWeakSpot: false, ignoreShield: false, ignoreDamageInScreen: true,
            canActivateReactionSystemTemporally: true, damageReactionID: -1, damageTypeID: -1);
        Assert.Equal(1, told);
    }

    [Theory]
    [InlineData(0, 3), InlineData(90, 1.01f), InlineData(90, 3)]
    public void The_approach_ends_when_turn_and_distance_are_both_done(float angle, float distance)
    {
        var match = new SceneObject("Fighter").AddComponent<matchPlayerToTargetSystem>();
        (match.playerTransform, match.positionOffset, match.maxDistanceToMatchPosition) = (match.Transform, 1, 5);
        (match.minAngleToMatchRotation, match.maxAngleToMatchRotation) = (1, 180);
        var target = new SceneObject("Target") { Transform = { Position = Maths.Yawed(new(0, 0, distance), angle) } }.Transform;
        match.activateMatchPosition(target, customOffset: 0);
        hero.Until(() => !match.movementActive, "arrived", 0.5f);

        var way = target.Position - match.Transform.Position;
        Assert.Equal(1, way.Length(), 0.15f);
        Assert.InRange(Maths.Angle(match.Transform.Forward, way), 0, 3);
    }
}
