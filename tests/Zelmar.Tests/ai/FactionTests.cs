/*
 * Checks how factions judge one another, what an attack changes in that, and how members are
 * registered. Table builds a scene with two factions, Member puts a character into one of them,
 * and a short host.Run comes before the questions.
 */
using static Zelmar.factionSystem;

namespace Zelmar.Tests.Ai;

public sealed class FactionTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so each has its own host, which Dispose ends.
    /// </summary>
    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The relation goes one way, from Locals to Visitors. A null adds no entry at all, which is
    /// not the same as neutral.
    /// </summary>
    static factionSystem Table(relationType? towardsVisitors)
    {
        var table = new SceneObject("factions").AddComponent<factionSystem>();
        table.addFaction().Name = "Locals";
        table.addFaction().Name = "Visitors";
        if (towardsVisitors is { } relation)
            table.factionList[0].relationWithFactions.Add(new() { factionName = "Visitors", relation = relation });
        return table;
    }

    static characterFactionManager Member(string faction) => Game.Content.Factions.Join(new("member"), faction);

    [Theory]
    [InlineData(relationType.friend, true, false, false), InlineData(relationType.enemy, false, true, false)]
    [InlineData(relationType.neutral, false, false, true), InlineData(null, false, true, true)]
    public void A_faction_without_a_relation_is_enemy_and_neutral(relationType? relation, bool friend, bool enemy, bool neutral)
    {
        Table(relation);
        var local = Member("Locals");
        host.Run(0.1f);
        Assert.Equal((friend, enemy, neutral),
            (local.isCharacterFriendly("Visitors"), local.isCharacterEnemy("Visitors"), local.isCharacterNeutral("Visitors")));
        Assert.False(local.isCharacterEnemy("Locals"));
    }

    [Theory]
    [InlineData(false, false, false, false), InlineData(true, false, true, false), InlineData(true, true, true, true)]
    public void A_friend_who_attacks(bool turnsAttacker, bool turnsFaction, bool attackerIsEnemy, bool factionIsEnemy)
    {
        var locals = Table(relationType.friend).factionList[0];
        locals.turnToEnemyIfAttack = turnsAttacker;
        locals.turnFactionToEnemy = turnsFaction;
        var local = Member("Locals");
        host.Run(0.1f);
        // A tuple is evaluated from left to right, so the attack is judged before the faction is
        // asked about. With the first flag alone just the attacker becomes an enemy, with both the
        // whole faction does.
        Assert.Equal((attackerIsEnemy, factionIsEnemy), (local.isAttackerEnemy("Visitors"), local.isCharacterEnemy("Visitors")));
    }

    [Fact]
    public void Who_changes_sides_is_registered_once()
    {
        var table = Table(relationType.enemy);
        var member = Member("Locals");
        host.Run(0.1f);
        member.changeCharacterToFactionAndCleanTargetListIngame("Visitors");
        // Index 1 is Visitors, the second faction added. Single fails if the old entry is still
        // there beside the new one.
        Assert.Equal(1, Assert.Single(table.characterFactionManagerList).factionIndex);
        member.removeCharacterDeadFromFaction();
        Assert.Empty(table.characterFactionManagerList);
    }

    [Fact]
    public void Without_factions_nobody_is_an_enemy()
    {
        // There is no Table here, and both questions must still be answered with false.
        var member = Member("Locals");
        host.Run(0.1f);
        Assert.False(member.isCharacterEnemy("Visitors") || member.isAttackerEnemy("Visitors"));
    }
}
