using Game.City;
using Game.Content;

namespace Game.Tests;

/// <summary>
/// Whatever the hero does, and whatever his hands are busy with: afterwards he is seen, stands and walks as before, with the same
/// thing in his hand.
/// </summary>
public sealed class BackToHimselfTests : HeroInCity
{
    const Key Strike = Key.Mouse0, Raise = Key.Mouse1, Third = Key.R;

    [Fact]
    public void What_he_does_with_full_hands_leaves_nothing_behind()
    {
        Host.Run(1);
        foreach (var (hand, busyWith, deed) in new (object, Key, Action)[]
        {
            (Key.Alpha1, Raise, Vault), (Key.Alpha3, Raise, Swim), (Key.Alpha1, Strike, Vault), (Key.Alpha2, Raise, Fall),
            (Key.Alpha4, Strike, Swim), (Key.Alpha2, Third, Ride), (Key.Alpha5, Raise, GoDown), (Key.Alpha1, Key.L, LookThroughHisEyes),
            (Key.Alpha5, Key.L, LookThroughHisEyes), ("Hammer", Raise, Fall), ("Storm Staff", Third, Ride), ("Bow", Raise, GoDown),
        })
        {
            Take(hand);
            var usual = Rested();
            Set(busyWith, true, 0.9f);
            deed();
            Set(busyWith, false);
            Assert.Equal((hand, busyWith, deed.Method.Name, usual), (hand, busyWith, deed.Method.Name, Rested()));
        }
    }

    [Fact]
    public void Who_throws_a_web_as_he_gets_onto_his_bike_sees_as_wide_as_before()
    {
        Host.Run(1);
        var usual = Rested();
        for (var webs = 0; webs < 2; webs++)
        {
            GoTo("Beside The Motorbike");
            Host.Run(1);
            Use(Abilities.Web);
            Tap(Key.E);
            RunUntil(() => Hero.driving, 4);
            Host.Run(1.5f);
            Tap(Key.E);
            RunUntil(() => !Hero.driving, 4);
            Assert.Equal(usual, Rested());
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Who_comes_to_on_the_sea_bed_swims_up_but_below_a_hull_as_he_likes(bool belowHull)
    {
        GoTo("Beside The Boat");
        Hub.Transform.Position = new(70, -5, -300);
        if (belowHull) Wall(ahead: 0).Transform.SetPositionAndRotation(new(70, -2.5f, -300), Quaternion.Euler(90, 0, 0));
        Hero.activateStrafeMode();
        Hub.mainRagdollActivator.damageToFall();
        Assert.False(Hero.lookAlwaysInCameraDirection);
        Host.Run(1);
        Assert.True(Position.Y < -5);
        RunUntil(() => belowHull ? Hero.swimModeActive && Hero.canMove : Position.Y > -3.5f, 15);
        Host.Run(3);
        Assert.True(Walks(Key.W));
    }

    /// <summary>By its number key, or by its name.</summary>
    void Take(object thing)
    {
        if (thing is Key slot) Tap(slot);
        else if (thing is string name)
        {
            applyDamage.giveInventoryObjectToCharacter(Hub.SceneObject, name, 1, Hub.Transform, forceAmount: 0,
                maxRadiusToInstantiate: 0, ForceMode.Impulse, forceRadius: 0, spawnAllInventoryObjects: false);
            Hub.mainInventoryManager.equipObjectByName(name);
        }
        Host.Run(2.5f);
    }

    string Rested()
    {
        GoTo("Avenue South");
        Host.Run(3.5f);
        var (view, from) = (Hub.mainPlayerCamera, Position);
        var state = $"{view.currentStateName}, {view.mainCamera.FieldOfView:0} degrees wide, aims {Hero.isPlayerAiming()}, " +
            $"gun {Hub.mainPlayerWeaponsManager.isPlayerCarringWeapon()}, blade {Hub.mainGrabbedObjectMeleeAttackSystem.carryingObject}";
        Set(Key.A, true, 1.2f);
        var way = Position - from;
        var ahead = Vector3.Dot(way.Normalized, Hub.Transform.Forward) > 0.9f;
        Set(Key.A, false, 0.3f);
        return $"{state}, walks {MathF.Round(way.Length())} m, ahead {ahead}";
    }

    void GoTo(string place)
    {
        Character.Move(Hub, Spot.Find(place).Transform);
        Host.Run(0.3f);
    }

    // ---- the deeds

    void Vault()
    {
        GoTo("Obstacle Course");
        Set(Key.W, true);
        RunUntil(() => Hero.actionActive, 3);
        Set(Key.W, false, 1);
    }

    void Swim()
    {
        GoTo("Quay");
        Set(Key.W, true);
        RunUntil(() => Hero.swimModeActive, 9);
        Set(Key.W, false, 0.5f);
    }

    void Fall()
    {
        Hub.Transform.Position += Vector3.UnitY * 60;
        Host.Run(5);
    }

    [Fact]
    public void Who_is_taken_elsewhere_while_he_lies_gets_up_there()
    {
        Hub.mainRagdollActivator.pushFullCharacter(Hub.Transform.Forward * 6);
        Host.Run(1);
        GoTo("Beside The Boat");
        var place = Position;
        Host.Run(8);
        Assert.InRange(Vector3.Distance(place, Position), 0, 0.5f);
        Assert.True(Walks(Key.W));
    }

    void Ride()
    {
        GoTo("Beside The Saloon");
        Tap(Key.E);
        RunUntil(() => Hero.driving, 4);
        Host.Run(1.5f);
        Tap(Key.E);
        RunUntil(() => !Hero.driving, 4);
    }

    void GoDown()
    {
        Hub.mainRagdollActivator.pushFullCharacter(Hub.Transform.Forward * 6);
        RunUntil(() => !Hero.ragdollCurrentlyActive, 12);
        Host.Run(2);
    }

    void LookThroughHisEyes()
    {
        Tap(Key.V);
        Host.Run(1);
        Tap(Key.V);
    }
}
