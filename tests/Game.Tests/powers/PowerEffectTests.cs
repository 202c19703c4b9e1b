using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>What the hero's other powers do to enemies.</summary>
public sealed class PowerEffectTests : HeroWithPowers
{
    [Fact]
    public void Frost_stops_an_enemy_on_his_way_and_wears_off()
    {
        Take("Frost");
        var thug = SceneObject.Instantiate(Enemies.ForMission(EnemyKind.Thug), new(0, 0, 9), Quaternion.Euler(0, 180, 0))
            .GetComponentInChildren<playerComponentsManager>();
        Hero.Until(() => thug.mainHealth.healthAmount > 0 && thug.Transform.Position.Z < 8.5f, "he comes");
        LookAt(thug);
        Cast(0.6f);
        var (place, health) = (thug.Transform.Position, Hub.mainHealth.healthAmount);
        Run(3.5f);
        Assert.True(Vector3.Distance(place, thug.Transform.Position) < 0.4f, $"from {place} to {thug.Transform.Position}");
        Assert.Equal(health, Hub.mainHealth.healthAmount);
        Hero.Until(() => Hub.mainHealth.healthAmount < health, "he strikes", atMost: 10);
    }

    [Fact]
    public void A_frozen_gunman_holds_his_fire()
    {
        Take("Frost");
        Hub.mainHealth.regenerateHealth = false;
        var gunman = SceneObject.Instantiate(Enemies.ForMission(EnemyKind.Gunman), new(0, 0, 9), Quaternion.Euler(0, 180, 0))
            .GetComponentInChildren<playerComponentsManager>();
        Hero.Until(() => Hub.mainHealth.healthAmount < 100, "he shoots", atMost: 10);
        gunman.GetComponent<slowObject>().activateStateAffected(5, 0.02f);
        Run(0.3f);
        var health = Hub.mainHealth.healthAmount;
        Run(4.5f);
        Assert.Equal(health, Hub.mainHealth.healthAmount);
        Hero.Until(() => Hub.mainHealth.healthAmount < health, "he shoots again", atMost: 10);
    }

    [Fact]
    public void A_shove_throws_back_those_before_the_hero_alone()
    {
        Take("Shove");
        var (before, behind) = (Stand(0.5f, 3), Stand(2, -2));
        Cast(1.2f);
        Assert.True(before.Transform.Position.Z > 7, before.Transform.Position.ToString());
        Assert.Equal((0, 100), (Lost(behind), Hub.mainHealth.healthAmount));
    }

    [Fact]
    public void A_swap_trades_places()
    {
        Take("Swap");
        var enemy = Stand(5, 15);
        LookAt(enemy);
        Cast(1);
        Assert.True(Vector3.Distance(Hub.Transform.Position, new(5, 0, 15)) < 0.3f && enemy.Transform.Position.Length() < 0.3f);
    }

    [Fact]
    public void The_third_spell_slows_all_round_and_none_is_cast_on_credit()
    {
        Take("Spells");
        var (before, behind) = (Stand(0.5f, 4), Stand(2, -3));
        for (var i = 0; i < 3; i++) Cast(0.45f);
        Assert.Equal((52, 20, 45), (Lost(before), Lost(behind), Spent));
        Assert.Equal(0.3f, behind.mainPlayerController.getAnimSpeedMultiplier());

        Powers.removeEnergy(50);
        Run(1);
        Cast();
        Assert.Equal(95, Spent);
    }

    [Fact]
    public void The_far_hand_takes_a_thing_into_the_bag()
    {
        Take(ObjectPowers.FarHandName);
        var thing = SceneObject.Instantiate(Pickups.Named("Energy Drink"), new(2, 0.2f, 12), Quaternion.Identity);
        Run(0.5f);
        LookAt(thing.Transform.Position);
        Cast(1);
        Assert.True(!thing && Hub.mainInventoryManager.existInPlayerInventoryFromName("Energy Drink"));
    }
}
