using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>What the hero's other powers do to enemies.</summary>
public sealed class PowerEffectTests : HeroWithPowers
{
    [Theory]
    [InlineData("Thug", 1.4f), InlineData("Bruiser", 1.6f), InlineData("Gunman", 7)]
    public void Frost_stops_an_enemy_in_the_middle_of_a_fight_and_wears_off(string kind, float distance)
    {
        Take("Frost");
        var life = Hub.mainHealth;
        life.regenerateHealth = false;
        var enemy = Character.Spawn(Enemies.Named(kind).Hunting, new(0.7f, 0, distance), yaw: 180);
        Hero.Until(() => life.healthAmount < 100, "he attacks", atMost: 10);
        for (var tries = 0; tries < 5 && !enemy.GetComponent<slowObjectsColor>(); tries++)
        {
            LookAt(enemy);
            Cast();
        }

        var (place, health) = (enemy.Transform.Position, life.healthAmount);
        Run(4);
        Assert.Equal((health, true), (life.healthAmount, Vector3.Distance(place, enemy.Transform.Position) < 0.3f));
        Hero.Until(() => life.healthAmount < health, "he attacks again", atMost: 10);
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
    public void Frost_takes_hold_of_a_turret()
    {
        Take("Frost");
        var turret = Turret.Spawn(AITurret.weaponType.machineGun, new(2, 0, 14));
        Run(0.2f);
        LookAt(new Vector3(2, 1, 14));
        Cast(0.8f);
        Assert.True(turret.GetComponent<slowObjectsColor>());
    }

    [Fact]
    public void A_shove_moves_a_car_a_little()
    {
        Take("Shove");
        var car = Vehicle.Spawn(Cars.Saloon, new(0, 0, 5), 0);
        Run(1);
        Cast(1);
        Assert.InRange(car.Transform.Position.Z, 6, 12);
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
        Assert.Equal((2 * Spells.LashDamage + Spells.RingDamage, Spells.RingDamage, 45), (Lost(before), Lost(behind), Spent));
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
