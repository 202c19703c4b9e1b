#pragma warning disable RCS0056
using Game.Content;

namespace Zelmar.Tests.Ai;

/// <summary>The thief, the conjurer, and how well those aim who fight from afar.</summary>
public sealed class HabitTests : Yard
{
    grabbedObjectMeleeAttackSystem Hand => hero.mainGrabbedObjectMeleeAttackSystem;
    int Swords => hero.mainInventoryManager.getInventoryObjectAmountByName(Arms.Sword.Name);

    grabbedObjectMeleeAttackSystem MeetThiefWithSword()
    {
        Begin();
        host.Run(0.5f);
        Tap(Key.Alpha4);
        Until(() => Hand.carryingObject, atMost: 3);
        host.Run(1);
        return Hunter(new(0, 0, 5), EnemyKind.Thief).GetComponent<grabbedObjectMeleeAttackSystem>();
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
        HeroAt = SceneObject.FindComponents<grabPhysicalObjectMeleeAttackSystem>().Single().Transform.Position with { Y = 0 };
        host.Run(0.5f);
        Tap(Key.E);
        Until(() => Hand.carryingObject, atMost: 2);
        Assert.Equal(1, Swords);
    }

    [Theory]
    [InlineData("blocks"), InlineData("may not be robbed")]
    public void A_thief_gets_nothing_from_a_hero_who(string does)
    {
        var thief = MeetThiefWithSword();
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
        var (thief, bruiser) = (Enemy(default, kind: EnemyKind.Thief), Enemy(new(0, 0, 4), yaw: 180, EnemyKind.Bruiser));
        host.Run(0.5f);
        var brain = bruiser.GetComponent<AIMeleeCombatSystemBrain>();
        brain.attackEnabled = brain.blockEnabled = false;
        var turning = bruiser.SceneObject.AddComponent<brainwashAIState>();
        (turning.characterGameObject, turning.newPartnerGameObject) = (bruiser.SceneObject, hero.SceneObject);
        turning.activateState();
        Until(() => thief.GetComponent<grabbedObjectMeleeAttackSystem>().carryingObject);
        host.Run(0.5f);
        Assert.True(Assert.Single(SceneObject.FindComponents<grabPhysicalObjectMeleeAttackSystem>()).Transform.IsBelow(thief.Transform));
        Until(() => bruiser.GetComponent<closeCombatSystem>().combatPlaying, atMost: 6);
    }

    [Fact]
    public void A_conjurer_aims_and_sends_bolts_from_afar_and_strikes_who_comes_close()
    {
        Begin();
        var brain = Hunter(new(0, 0, 20), EnemyKind.Conjurer).GetComponent<AIMeleeCombatSystemBrain>();
        var casts = new List<float>();
        brain.eventToMeleeAttackAtDistance.Listen(() => casts.Add(Time.Now));
        Until(() => brain.aimingMeleeWeapon);
        var aimedAt = Time.Now;
        Until(() => Harm >= 30, atMost: 9);
        Assert.InRange(Apart(brain, HeroAt), 7, 10);
        Assert.Equal(3, casts.Count);
        Assert.Equal(brain.meleeAttackAtDistanceRate, casts[0] - aimedAt, 0.1f);
        Assert.Equal(brain.meleeAttackAtDistanceRate, casts[2] - casts[1], 0.1f);

        HeroAt = brain.Transform.TransformPoint(new(0, 0, 2));
        var harm = Harm;
        Until(() => Harm > harm, atMost: 4);
        Assert.Equal((false, 3), (brain.aimingMeleeWeapon, casts.Count));
    }

    [Theory]
    [InlineData(EnemyKind.Adept, 30), InlineData(EnemyKind.Adept, 144), InlineData(EnemyKind.Gunman, 30)]
    public void Nearly_every_shot_hits_a_hero_who_stands_still(EnemyKind kind, int framesASecond)
    {
        Begin();
        var log = "";
        for (var bearing = 0; bearing < 360; bearing += 37)
        {
            var enemy = Hunter(Maths.Yawed(Vector3.Forward * (9 + bearing % 7), bearing), kind);
            var (hits, harm, worst) = (0, Harm, 0f);
            for (var frame = 0; frame < 12 * framesASecond; frame++)
            {
                host.Frame(1f / framesASecond);
                if (Harm > harm) hits++;
                harm = Harm;
            }
            var eye = enemy.GetComponent<playerComponentsManager>().mainPlayerCamera.mainCameraTransform;
            log += $"{bearing}: {hits} hits, off {Maths.Angle(eye.Forward, enemy.placeToShoot.Position - eye.Position):F2} d {Apart(enemy, HeroAt):F1} eye {enemy.Transform.InverseTransformPoint(eye.Position)}\n";
            hero.mainHealth.healthAmount = 1000;
            SceneObject.Destroy(enemy.Transform.Parent.SceneObject);
            host.Run(1);
        }
        Assert.Fail(log);
    }
}
