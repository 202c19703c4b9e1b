/*
 * Runs the game frame by frame against one attacker at a time and checks how long a warning had
 * been showing when the blow or bolt came. Both tests set the scene with Begin, read a value
 * before and after host.Frame, and keep a timestamp that moves along while no warning shows. The
 * gap between that timestamp and the present is therefore the length of the current warning.
 */
using Game.Content;

namespace Zelmar.Tests.Ai;

/// <summary>Whatever hurts can be seen coming.</summary>
public sealed class WarningTests : Yard
{
    const float ShortestWarning = 0.4f, Step = 1 / 60f;

    [Theory, MemberData(nameof(Attackers))]
    public void Every_attack_is_announced_by_a_wind_up_or_an_aim(string name)
    {
        Begin(new(0, 0, 7));
        var enemy = Attacker(name);
        var (threatensSince, hits) = (Time.Now, 0);
        // Ten hits end the loop early; otherwise 40 simulated seconds do, and at least five hits
        // must have landed by then.
        for (var end = Time.Now + 40; hits < 10 && Time.Now < end;)
        {
            var harm = Harm;
            host.Frame(Step);
            if (Harm > harm)
            {
                hits++;
                Assert.InRange(Time.Now - threatensSince, ShortestWarning, float.MaxValue);
                // an aim goes on warning; the next blow needs a wind-up of its own
                if (!enemy.GetComponent<Crossfire>() && !enemy.GetComponent<AITurret>()) threatensSince = Time.Now;
            }
            // Runs after the harm check, so a blow that ends its own wind-up in the frame it lands
            // is still measured from when that wind-up began.
            if (!Threatens(enemy)) threatensSince = Time.Now;
        }
        Assert.InRange(hits, 5, 10);
    }

    /// <summary>
    /// A turret warns while its aiming gun object is active; other attackers by an attack in
    /// process, by aiming, or by a bolt in the air.
    /// </summary>
    static bool Threatens(SceneObject enemy) => enemy.GetComponent<AITurret>() is { } turret
        ? turret.aimMachineGun.ActiveSelf
        : enemy.GetComponent<findObjectivesSystem>().isAIBehaviorAttackInProcess() ||
            enemy.GetComponent<playerController>().isPlayerAiming() || BoltFlies(enemy);

    /// <summary>An adept may lower his arm for his shield before it lands.</summary>
    static bool BoltFlies(SceneObject enemy) =>
        enemy.GetComponent<otherPowers>() is { } powers && powers.currentProjectile && powers.currentProjectile.ActiveSelf;

    [Theory]
    [InlineData(0), InlineData(4)]
    public void Each_of_an_adepts_bolts_swells_in_his_hand_first_even_when_he_cannot_get_to_the_hero(float heroUp)
    {
        if (heroUp > 0) Fixtures.Course.Box(new(0, heroUp / 2, 9), new(1, heroUp, 1));
        Begin(new(0, heroUp, 9));
        var adept = Hunter(default, Enemies.Adept);
        var (powers, ball) = (adept.GetComponent<otherPowers>(), adept.GetComponentsInChildren<MeshRenderer>(includeInactive: true)
            .Single(part => part.Name == "Wind-Up").SceneObject);
        Assert.False(adept.GetComponent<playerComponentsManager>().mainPlayerWeaponsManager);
        var (darkAt, bolts) = (Time.Now, 0);
        for (var end = Time.Now + 20; Time.Now < end;)
        {
            var fired = powers.getLastTimeFired();
            // Read before the frame runs, because the ball may go dark in the very frame that
            // fires the bolt.
            if (!ball.ActiveSelf) darkAt = Time.Now;
            host.Frame(Step);
            if (powers.getLastTimeFired() == fired) continue;
            bolts++;
            Assert.InRange(Time.Now - darkAt, 0.65f, float.MaxValue);
        }
        // On the box, 4 up, the adept must attack directly; on the floor he must not.
        Assert.Equal(heroUp > 0, adept.attackTargetDirectly);
        Assert.InRange(bolts, 4, 13);
        // A bolt may cost at most 9 health, so 18 means at least two of them struck.
        Assert.InRange(Harm, 18, bolts * 9);
    }
}
