using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>
/// A cut-scene switches the hero off, whatever he is doing, and what he drives is put away. What a routine has borrowed for a while
/// is back when he is.
/// </summary>
public sealed class SwitchedOffTests
{
    delegate (Component Owner, Action Begin, Func<bool> IsOut) Loan(Gunner hero);

    static readonly Dictionary<string, Loan> loans = new()
    {
        ["invincible"] = static hero => (hero.Body,
            () => hero.Hub.mainHealth.setInvincibleStateDuration(9),
            () => hero.Hub.mainHealth.invincible),
        ["poisoned"] = static hero => (hero.Body,
            () => hero.Hub.mainHealth.setDamageTargetOverTimeState(9, 1, 1, 1, false, -1),
            () => hero.Hub.mainHealth.receivingDamageOverTimeActive),
        ["turning on the spot"] = static hero =>
        {
            var behind = new SceneObject("Behind") { Transform = { EulerAngles = new(0, 180, 0) } }.Transform;
            return (hero.Body, () => hero.Body.rotateCharacterTowardDirection(behind, 5, 0.1f, 0.1f), () => !hero.Body.canMove);
        },
        ["slowed down"] = static hero => (hero.Body, () =>
        {
            hero.Body.setReducedVelocity(0.3f);
            hero.Body.setNewAnimSpeedMultiplierDuringXTime(9);
        }, () => hero.Body.getAnimSpeedMultiplier() != 1),
        ["dashing"] = static hero => (hero.Body, () =>
        {
            hero.Hub.GetComponent<Burst>().Go(10);
            hero.Host.Run(0.1f);
        }, () => hero.Body.mainRigidbody.Velocity.Length() > 3),
        ["reaching for a gun"] = static hero => (hero.Body, () =>
        {
            hero.Hub.GetComponent<GunHand>().Take("Pistol");
            hero.Until(hero.Guns.isUsingWeapons, "reaches for it");
        }, () => hero.Guns.isUsingWeapons() && !hero.Guns.isPlayerCarringWeapon()),
        ["putting a gun away"] = static hero =>
        {
            hero.Draw("Pistol");
            return (hero.Body, () => hero.Press(Key.H, 0.1f), () => hero["Pistol"].carryingWeapon && !hero["Pistol"].carrying);
        },
        ["turning onto a wall"] = static hero =>
        {
            Gunner.Box("Wall", new(0, 0, -3), new(9, 9, 1));
            var gravity = hero.Hub.mainGravitySystem;
            return (hero.Body, () =>
            {
                gravity.changeGravityDirectionDirectly(Vector3.UnitZ, preserveVelocity: false);
                hero.Host.Run(0.1f);
            }, () => Maths.Angle(hero.Body.Transform.Up, gravity.currentNormal) > 1);
        },
        ["burning with his eyes"] = static hero =>
        {
            var ability = hero.Hub.mainPlayerAbilitiesSystem.getAbilityByName("Laser Vision");
            var eyes = hero.Hub.GetComponent<laserVisionSystem>();
            ability.timeLimit = 1;
            return (hero.Body, () =>
            {
                eyes.setLaserVisionActiveState(true);
                ability.abilityCurrentlyActiveFromPressDown = true;
                ability.activateTimeLimit();
            }, () => eyes.laserVisionActive);
        },
        ["getting into a car"] = static hero =>
        {
            var car = Vehicle.Spawn(Cars.Saloon, new(2, 0, 0)).SceneObject;
            hero.Host.Run(0.5f);
            return (hero.Body, () =>
            {
                hero.Hub.mainUsingDevicesSystem.useVehicleExternally(car);
                hero.Host.Run(0.3f);
            }, () => hero.Body.actionToGetOnVehicleActive);
        },
        ["reloading"] = static hero =>
        {
            hero.Draw("Pistol");
            hero.Press(Key.Mouse0);
            hero.Host.Run(0.5f);
            return (hero.Body, hero.Guns.currentWeaponSystem.manualReload, () => hero.Guns.currentWeaponSystem.reloading);
        },
        ["loading shell by shell"] = static hero => BeforeHisEyes(hero, static gun => gun.weaponSystemManager.manualReload(),
            static gun => gun.moving || gun.reloadingWeapon || gun.reloadAnimatorActive),
        ["striking with a gun"] = static hero => BeforeHisEyes(hero, static gun => gun.walkOrMeleeAttackWeaponPosition(),
            static gun => gun.meleeAtacking),
        ["punching"] = static hero => (hero.Body, () => hero.Hub.mainCloseCombatSystem.useAttack(FistsFeature.Punch),
            () => hero.Hub.mainCloseCombatSystem.combatPlaying),
        ["a blow is refused"] = static hero => (hero.Body,
            () => hero.Hub.mainCloseCombatSystem.disableMeleeAttackInputPausedStateWithDuration(9),
            () => hero.Hub.mainCloseCombatSystem.attackInputPaused),
        ["a block is refused"] = static hero => (hero.Body,
            () => hero.Hub.mainCloseCombatSystem.disableBlockInputPausedStateWithDuration(9),
            () => hero.Hub.mainCloseCombatSystem.blockInputPaused),
        ["swinging a bat"] = static hero =>
        {
            Assert.True(hero.Hub.mainMeleeWeaponsGrabbedManager.checkMeleeWeaponToUse("Bat", checkIfWeaponNotFound: false));
            hero.Host.Run(1);
            var melee = hero.Hub.mainGrabbedObjectMeleeAttackSystem;
            return (hero.Body, () => melee.activateGrabbedObjectMeleeAttack(MeleeFeature.Regular), () => melee.attackInProcess);
        },
        ["the use button rests"] = static hero => (hero.Body,
            () => hero.Hub.mainUsingDevicesSystem.setPauseUseDeviceButtonForDurationState(9),
            () => !hero.Hub.mainUsingDevicesSystem.useDeviceButtonEnabled),
        ["kept off ledges"] = static hero => (hero.Hub.mainClimbLedgeSystem,
            () => hero.Hub.mainClimbLedgeSystem.setClimbLedgeActionPausedStateWithDuration(9),
            () => hero.Hub.mainClimbLedgeSystem.climbLedgeActionPaused),
        ["an ability cools down"] = static hero =>
        {
            var ability = hero.Hub.mainPlayerAbilitiesSystem.abilityInfoList.Find(static ability => ability.useCoolDown);
            ability.coolDownDuration = 1; // it goes on while he is away
            return (ability, ability.activateCoolDown, () => ability.coolDownInProcess);
        },
        ["looking round"] = static hero => (hero.Hub.mainPlayerCamera, hero.Hub.mainPlayerCamera.setExtraRotationToCamera,
            () => !hero.Hub.mainPlayerCamera.cameraCanRotate),
        ["the bag is full"] = static hero => (hero.Hub.mainInventoryManager, hero.Hub.mainInventoryManager.showInventoryFullMessage,
            () => hero.Hub.mainInventoryManager.fullInventoryMessage.ActiveSelf),
        ["money comes in"] = static hero => (hero.Hub.mainCurrencySystem, hero.Hub.mainCurrencySystem.showTotalMoneyAmountPanel,
            () => hero.Hub.mainCurrencySystem.totalMoneyAmountPanel.ActiveSelf),
        ["time slows down"] = static _ =>
        {
            var time = SceneObject.FindComponent<timeBullet>();
            time.timeBulletEnabled = true;
            return (time, () => time.activateTimeBulletXSeconds(9, 0.5f), static () => Time.Scale != 1);
        },
        ["a hovercraft jumps"] = static _ =>
        {
            var craft = Vehicle.Spawn(Hovercraft.Template, new(20, 0, 0)).GetComponentInChildren<hoverVehicleController>();
            return (craft, () => craft.useVehicleJumpPlatform(Vector3.UnitY), () => craft.jumpInputPressed);
        },
        ["a car shifts down"] = static _ =>
        {
            var car = Vehicle.Spawn(Cars.Saloon, new(20, 0, 0)).GetComponentInChildren<carController>();
            return (car, () => car.changeGear(0), () => car.changingGear);
        },
    };

    static (Component, Action, Func<bool>) BeforeHisEyes(Gunner hero, Action<IKWeaponSystem> begin, Func<IKWeaponSystem, bool> isOut)
    {
        hero.Press(Key.V);
        hero.Draw("Shotgun");
        var gun = hero["Shotgun"];
        hero.Press(Key.Mouse0);
        hero.Host.Run(1);
        return (hero.Body, () =>
        {
            begin(gun);
            hero.Host.Run(0.3f);
        }, () => isOut(gun));
    }

    public static TheoryData<string> Names => [.. loans.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void What_is_borrowed_is_given_back(string what)
    {
        using var hero = new Gunner();
        var (owner, begin, isOut) = loans[what](hero);
        Assert.False(isOut(), "before");
        begin();
        Assert.True(isOut(), "meanwhile");
        owner.SceneObject.SetActive(false);
        hero.Host.Run(0.1f);
        owner.SceneObject.SetActive(true);
        hero.Host.Run(1.5f);
        Assert.False(isOut(), "afterwards");
        Assert.Empty(hero.Complaints);
    }

    /// <summary>What happens over and over, and what its end would take away.</summary>
    static readonly Dictionary<string, Func<Gunner, Action, Action>> repeated = new()
    {
        ["the lock on a target"] = static (hero, lost) =>
        {
            var camera = hero.Hub.mainPlayerCamera;
            camera.lookingAtTarget = true;
            return () =>
            {
                camera.setLookAtTargetEnabledStateDuration(true, 9, true);
                if (!camera.lookingAtTarget) lost();
            };
        },
        ["the zoom"] = static (hero, lost) =>
        {
            var camera = hero.Hub.mainPlayerCamera;
            camera.setZoom(true);
            return () =>
            {
                camera.setZoomStateDuration(true, 9, true);
                if (!camera.usingZoomOn) lost();
            };
        },
        ["being invincible"] = static (hero, lost) =>
        {
            var health = hero.Hub.mainHealth;
            health.useEventsOnInvincibleStateChange = true;
            health.eventOnInvicibleOff.Listen(lost);
            return () => health.setInvincibleStateDuration(9);
        },
        ["a combination of blows"] = static (hero, lost) =>
        {
            Assert.True(hero.Hub.mainMeleeWeaponsGrabbedManager.checkMeleeWeaponToUse("Bat", checkIfWeaponNotFound: false));
            hero.Host.Run(1);
            var melee = hero.Hub.mainGrabbedObjectMeleeAttackSystem;
            var bat = melee.getCurrentGrabPhysicalObjectMeleeAttackSystem();
            (bat.onlyAttackIfNoPreviousAttackInProcess, bat.minDelayBetweenAttacks) = (false, 0);
            bat.attackInfoList.ForEach(static attack => attack.minDelayBeforeNextAttack = 0);
            melee.useEventsOnAttack = true;
            melee.eventOnAttackEnd.Listen(lost);
            return () =>
            {
                melee.activateGrabbedObjectMeleeAttack(MeleeFeature.Regular);
                Assert.True(melee.attackInProcess);
            };
        },
        ["an area's effect"] = static (_, lost) =>
        {
            var area = new SceneObject("Area").AddComponent<applyDamageOnArea>();
            (area.effectEnabled, area.areaEffectDuration) = (true, 9);
            area.eventOnEffectDeactivate.Listen(lost);
            return area.setEffectActiveStateWithDuration;
        },
    };

    public static TheoryData<string> RepeatedNames => [.. repeated.Keys];

    [Theory]
    [MemberData(nameof(RepeatedNames))]
    public void What_is_begun_anew_does_not_end_between(string what)
    {
        using var hero = new Gunner();
        var losses = 0;
        var begin = repeated[what](hero, () => losses++);
        begin();
        begin();
        Assert.Equal(0, losses);
    }

    [Fact]
    public void Who_reaches_for_a_gun_while_a_close_look_hides_his_body_has_it_afterwards()
    {
        using var hero = new Gunner();
        var held = characterHold.of(hero.Hub.SceneObject);
        held.take(this, characterHold.hold.body);
        hero.Hub.GetComponent<GunHand>().Take("Pistol");
        hero.Host.Run(1);
        Assert.False(hero.IsReady);
        held.giveBack(this);
        hero.UntilReady("Pistol");
    }
}
