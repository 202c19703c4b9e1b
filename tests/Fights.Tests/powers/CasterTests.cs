using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>Anybody but the hero who has powers.</summary>
public sealed class CasterTests
{
    [Fact]
    public void An_enemy_with_powers_casts_bolts_at_the_hero_and_never_runs_dry()
    {
        using var hero = new Gunner();
        hero.Hub.mainHealth.regenerateHealth = false;
        var mind = new EnemiesFeature { Temper = Temper.Caster, Faction = Factions.Gang, Hunts = true };
        var template = Character.AI("Caster", EnemyLooks.Adept, Tags.Enemy, mind, new PowersFeature { Damage = 7 });
        var caster = Character.Spawn(template.Root, new Vector3(0, 0, 9), yaw: 180);

        hero.Until(() => hero.Hub.mainHealth.healthAmount <= 86, "two hits", atMost: 12);
        Assert.Equal(100, caster.mainOtherPowers.getCurrentEnergyAmount());
    }
}
