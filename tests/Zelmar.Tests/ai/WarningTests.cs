using Game.Content;

namespace Zelmar.Tests.Ai;

/// <summary>Whatever hurts can be seen coming.</summary>
public sealed class WarningTests : Yard
{
    const float ShortestWarning = 0.4f, Step = 1 / 60f;

    [Theory]
    [InlineData(EnemyKind.Thug), InlineData(EnemyKind.Bruiser), InlineData(EnemyKind.Blade), InlineData(EnemyKind.Gunman)]
    [InlineData(EnemyKind.Trooper), InlineData(EnemyKind.Adept), InlineData(EnemyKind.Turret)]
    public void Every_attack_is_announced_by_a_wind_up_or_an_aim(EnemyKind kind)
    {
        Begin(new(0, 0, 7));
        var enemy = Enemies.Spawn(kind, default);
        var (threatensSince, hits) = (Time.Now, 0);
        for (var end = Time.Now + 40; hits < 10 && Time.Now < end;)
        {
            var harm = Harm;
            host.Frame(Step);
            if (Harm > harm)
            {
                hits++;
                Assert.InRange(Time.Now - threatensSince, ShortestWarning, float.MaxValue);
                // an aim goes on warning; the next blow needs a wind-up of its own
                if (kind < EnemyKind.Gunman) threatensSince = Time.Now;
            }
            if (!Threatens(enemy)) threatensSince = Time.Now;
        }
        Assert.InRange(hits, 5, 10);
    }

    static bool Threatens(SceneObject enemy) => enemy.GetComponent<AITurret>() is { } turret
        ? turret.aimMachineGun.ActiveSelf
        : enemy.GetComponent<findObjectivesSystem>().isAIBehaviorAttackInProcess() ||
            enemy.GetComponent<playerController>().isPlayerAiming();
}
