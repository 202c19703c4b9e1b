using System.Numerics;
using Game.City;
using Game.Content;
using Game.Shell;
using static Game.Content.Transformations;

namespace Game.Tests;

/// <summary>The hero's transformations, and the wheel that they are taken on.</summary>
public sealed class ShapeTests : HeroInCity
{
    const int Himself = Transformations.Hero, OnFourLegs = Transformations.Beast;

    Shapeshifter Shifter => Hub.GetComponent<Shapeshifter>();
    ModeWheel Ring => Hub.GetComponent<ModeWheel>();
    string Mode => Hub.mainPlayerStatesManager.currentPlayersModeName;

    string InHand => Hub.mainPlayerWeaponsManager.isUsingWeapons() ? Hub.mainPlayerWeaponsManager.currentWeaponName
        : Hub.mainMeleeWeaponsGrabbedManager.characterIsCarryingWeapon() ? Hub.mainMeleeWeaponsGrabbedManager.getCurrentWeaponName() : "";

    public ShapeTests()
    {
        for (var shape = 1; shape < All.Length; shape++) Settings.SetInt(Stored.UnlockedTransformation + shape, shape);
    }

    /// <summary>Getting up after a fall still moves his bones when he is a beast already.</summary>
    [Fact]
    public void However_his_own_body_was_left_he_walks_as_fast_in_it_afterwards()
    {
        var (hips, usual) = (Hero.animator.GetBone(HumanBone.Hips), Way());
        Shifter.Become(OnFourLegs);
        Host.Run(0.3f);
        hips.LocalPosition *= 0.7f;
        Shifter.Become(Himself);
        Host.Run(1);
        Assert.InRange(Way(), usual - 0.2f, usual + 0.2f);

        float Way()
        {
            Character.Move(Hub, Spot.Find("Avenue South").Transform);
            Host.Run(0.5f);
            var from = Position;
            Set(Key.W, true, 1);
            Set(Key.W, false);
            return Vector3.Distance(from, Position);
        }
    }

    Vector2 PlaceOf(int entry) => new(Ring.Entries[entry].Place.Position.X, Ring.Entries[entry].Place.Position.Y);

    void Choose(int entry)
    {
        Set(Key.Tab, true);
        Devices.MovePointer(PlaceOf(entry));
        Host.Run(0.05f);
        Set(Key.Tab, false);
    }

    void Take(int shape) => Choose(ModeWheel.FirstShape + shape);

    void Tap(Key key, float rest = 0.05f)
    {
        Set(key, true);
        Set(key, false, rest);
    }

    health Thug(float ahead) =>
        Enemies.Thug.Spawn(Position + new Vector3(0, 0, ahead), 180).GetComponentInChildren<health>();

    /// <summary>All that some shape changes.</summary>
    string Measure() => string.Join(' ', Hero.capsule.Height, Hero.capsule.Radius, Hero.jumpPower, Hero.fallDamageEnabled,
        Hub.mainFlySystem.flyForce, Hub.mainFlySystem.flyModeEnabled, Hub.mainParagliderSystem.paragliderModeEnabled,
        Hub.mainHealth.generalDamageMultiplier,
        Hub.mainCloseCombatSystem.combatTypeInfoList[0].combatAttackInfoList[0].extraDamageMultiplier,
        Hub.mainPlayerCamera.currentStateName, Shifter.Costume.Skin.SharedMaterial.Name, Shifter.Costume.Skin.SceneObject.ActiveSelf,
        Powers.currentAbilityName, Powers.getNumberOfAbilitiesAvailable(), Hero.mainRigidbody.Drag, Time.Scale);

    [Theory]
    [InlineData("swinging"), InlineData("swimming"), InlineData("flying"), InlineData("climbing")]
    [InlineData("aiming"), InlineData("striking"), InlineData("crouching"), InlineData("unseen")]
    public void He_comes_out_of_each_shape_as_he_was(string state)
    {
        foreach (var shape in new[] { Boulder, Ember, OnFourLegs }) ThereAndBack(shape, state);
    }

    void ThereAndBack(int shape, string state)
    {
        var (before, beastSwims) = (Measure(), state == "swimming" && shape == OnFourLegs);
        if (beastSwims) Take(shape); // the water ends it, and there it can't begin
        var wall = Begin(state);
        Take(shape);
        Assert.Equal(beastSwims ? Himself : shape, Shifter.Current);
        Host.Run(1);
        Devices.Next.ReleaseAll();
        Assert.Equal(("", state == "swimming"), (InHand, Hero.swimModeActive));
        if (wall) SceneObject.Destroy(wall);
        Take(Himself);

        Character.Move(Hub, Spot.Find("Avenue South").Transform);
        Powers.setCurrentAbilityByName(Abilities.Web);
        Host.Run(2);
        Assert.Equal(state switch { "aiming" => "Rifle", "striking" => "Bat", _ => "" }, InHand);
        Choose(ModeWheel.Fists);
        Hero.setCrouchState(false);
        Host.Run(1);
        Assert.Equal(before, Measure());
        Set(Key.W, true, 1);
        Assert.InRange(Hero.mainRigidbody.Velocity.Z, 4, 6);
        Set(Key.W, false, 0.5f);
    }

    SceneObject Begin(string state)
    {
        switch (state)
        {
            case "swinging":
                Set(Key.F, true, 0.8f);
                Assert.True(Hub.GetComponent<Swinger>().Hook.grapplingHookActive);
                break;
            case "swimming":
                Hub.Transform.Position = Spot.Find("Quay").Transform.TransformPoint(new(0, 0, 20));
                RunUntil(() => Hero.swimModeActive, 3);
                Host.Run(1);
                break;
            case "flying":
                Use(Abilities.Fly);
                Host.Run(0.5f);
                break;
            case "climbing":
                var wall = Wall(ahead: 2);
                Set(Key.W, true);
                Tap(Key.Space, rest: 1.2f);
                Assert.True(Hero.externalControllBehaviorActive);
                Set(Key.W, false);
                return wall;
            case "aiming" or "striking":
                Tap(state == "aiming" ? Key.Alpha2 : Key.Alpha4, rest: 1.5f);
                Set(state == "aiming" ? Key.Mouse1 : Key.Mouse0, true, 0.2f);
                break;
            case "crouching":
                Tap(Key.C, rest: 0.4f);
                break;
            case "unseen":
                Use("Stealth");
                break;
        }
        return null;
    }

    [Theory]
    [InlineData(Boulder), InlineData(Ember), InlineData(OnFourLegs)]
    public void A_shape_gets_up_after_a_fall_and_is_kept_in_death(int shape)
    {
        Take(shape);
        Host.Run(0.5f);
        Hub.mainRagdollActivator.pushCharacterWithoutForce();
        Host.Run(0.2f);
        Assert.False(Shifter.Become(Himself));
        RunUntil(() => !Hero.ragdollCurrentlyActive && Hero.canMove, 8);
        Assert.Equal((shape, false), (Shifter.Current, Shifter.Costume.Clothes.ActiveSelf));

        Set(Key.Tab, true);
        Assert.True(Ring.IsOpen);
        Hub.mainHealth.killCharacter();
        Host.Run(0.2f);
        Assert.Equal((false, false), (Ring.IsOpen, Shifter.Become(Himself)));
        if (shape == OnFourLegs) return;
        var head = Shifter.Costume.Skin.Bones[(int)HumanBone.Head];
        RunUntil(() => head.Position.Y < Spot.Find("Avenue South").Transform.Position.Y + 0.6f, 2);
    }

    [Theory]
    [InlineData(Boulder), InlineData(Ember), InlineData(OnFourLegs)]
    public void He_drives_as_himself(int shape)
    {
        Vehicle.Spawn(Cars.Saloon, Position + new Vector3(1.8f, 0, 0));
        Take(shape);
        Hub.mainFlySystem.enableOrDisableFlyingMode(false);
        Host.Run(1.5f);
        Tap(Key.E, rest: 1);
        Assert.Equal((true, Himself), (Hero.driving, Shifter.Current));
        Take(shape);
        Assert.Equal((Himself, 1), (Shifter.Current, Time.Scale));

        Tap(Key.E, rest: 1.5f);
        Set(Key.W, true, 1);
        Assert.InRange(Hero.mainRigidbody.Velocity.Length(), 4, 6);
    }

    [Theory]
    [InlineData(Boulder, Key.Alpha2, "Rifle"), InlineData(Ember, Key.Alpha5, "Sword"), InlineData(OnFourLegs, Key.H, "Pistol")]
    public void Reaching_for_a_weapon_ends_a_shape(int shape, Key key, string weapon)
    {
        Take(shape);
        Host.Run(0.5f);
        Tap(key, rest: 2.5f);
        Assert.Equal((Himself, weapon), (Shifter.Current, InHand));
    }

    [Fact]
    public void Boulder_hits_twice_as_hard_feels_half_and_stamps_them_over()
    {
        var own = Trade();
        Take(Boulder);
        Assert.Equal((own.Dealt * 2, own.Taken / 2), Trade());

        var thug = Thug(ahead: 4);
        Host.Run(0.2f);
        Tap(Key.F, rest: 0.3f);
        Assert.True(thug.playerControllerManager.ragdollCurrentlyActive);

        (float Dealt, float Taken) Trade()
        {
            var thug = Thug(ahead: 1.6f);
            Host.Run(0.2f);
            var (his, mine) = (thug.healthAmount, Hub.mainHealth.healthAmount);
            Tap(Key.Mouse0, rest: 0.4f);
            var dealt = his - thug.healthAmount;
            Assert.True(dealt > 0);
            thug.Transform.Root.SceneObject.SetActive(false);
            Hub.mainHealth.takeHealth(10);
            var taken = mine - Hub.mainHealth.healthAmount;
            Host.Run(1.5f);
            return (dealt, taken);
        }
    }

    [Fact]
    public void No_blow_makes_Boulder_reel()
    {
        Take(Boulder);
        Thug(ahead: 2);
        RunUntil(() => Hub.mainHealth.healthAmount < 100, 8);
        Host.Run(0.1f);
        Assert.False(Hero.actionActive);
    }

    [Theory]
    [InlineData(1), InlineData(2)]
    public void Wild_changes_amid_all_other_keys_leave_him_whole(int seed)
    {
        Key[] keys = [Key.W, Key.Space, Key.F, Key.G, Key.C, Key.Q, Key.R, Key.H, Key.Z, Key.Mouse0, Key.Mouse1, Key.Alpha1, Key.Alpha5];
        var (dice, before) = (new Random(seed), Measure());
        Hub.mainHealth.invincible = true;
        for (var i = 0; i < 200; i++)
        {
            if (dice.Next(4) == 0) Choose(dice.Next(3) == 0 ? dice.Next(5) : ModeWheel.FirstShape + dice.Next(All.Length));
            else Set(keys[dice.Next(keys.Length)], held: dice.Next(2) == 0, seconds: dice.NextSingle() * 0.4f);
        }
        Devices.Next.ReleaseAll();
        Character.Move(Hub, Spot.Find("Avenue South").Transform);
        Host.Run(4);
        Take(Himself);
        Host.Run(1);
        Choose(ModeWheel.Fists);
        Hero.setCrouchState(false);
        Host.Run(2);
        Assert.Equal((before, ""), (Measure(), InHand));
        Set(Key.W, true, 1);
        Assert.InRange(Hero.mainRigidbody.Velocity.Length(), 4, 6);
    }

    [Fact]
    public void Ember_burns_an_enemy_from_the_air_and_not_himself()
    {
        var thug = Thug(ahead: 18);
        Take(Ember);
        Devices.Next.Press(Key.Mouse0);
        RunUntil(thug.isDead, 6);
        Assert.Equal((true, 100), (Hub.mainFlySystem.flyModeActive, Hub.mainHealth.healthAmount));
    }

    [Fact]
    public void The_wheel_goes_from_any_mode_or_weapon_to_any_other()
    {
        foreach (var (entry, mode, weapon) in new[]
        {
            (1, "Weapons", "Rifle"), (2, "Weapons", "Shotgun"), (4, "Melee", "Sword"), (3, "Melee", "Bat"), (3, "Melee", "Bat"),
            (0, "Weapons", "Pistol"), (ModeWheel.Powers, "Powers", ""), (3, "Melee", "Bat"), (ModeWheel.Fists, "Combat", ""),
        })
        {
            Choose(entry);
            Host.Run(2);
            Assert.Equal((mode, weapon, 1), (Mode, InHand, Time.Scale));
        }
    }

    [Fact]
    public void A_stick_chooses_though_it_springs_back_and_the_one_that_walks_does_not()
    {
        Devices.Next.Connect(1, "Pad");
        Devices.Next.Sticks(1, new(-1, 0), default);
        Host.Run(0.2f);
        Devices.Next.Press(1, GamepadButton.LeftBumper);
        Host.Run(0.1f);
        Assert.Equal((true, 0, false), (Ring.IsOpen, Time.Scale, Ring.Pointer.SceneObject.ActiveSelf));

        Devices.Next.Sticks(1, default, Vector2.Normalize(Ring.Entries[ModeWheel.FirstShape + Boulder].Place.AnchoredPosition));
        Host.Run(0.1f);
        Devices.Next.Sticks(1, default, default);
        Host.Run(0.1f);
        Devices.Next.Release(1, GamepadButton.LeftBumper);
        Host.Run(0.1f);
        Assert.Equal((Boulder, 1), (Shifter.Current, Time.Scale));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void One_tap_opens_the_wheel_and_the_next_closes_it(bool onEmber)
    {
        Devices.IsTouchPlatform = true;
        Hub.mainPauseManager.pause();
        Hub.mainPauseManager.switchControls();
        Host.Run(0.2f);
        var button = SceneObject.FindComponents<touchButtonListener>()
            .First(button => button.Name == "Menus Weapon Wheel").Transform.Position;
        Touch(new(button.X, button.Y));
        Assert.True(Ring.IsOpen);
        Touch(onEmber ? PlaceOf(ModeWheel.FirstShape + Ember) : new(button.X, button.Y));
        Assert.Equal((false, onEmber ? Ember : Himself, 1), (Ring.IsOpen, Shifter.Current, Time.Scale));

        void Touch(Vector2 at)
        {
            Devices.Next.Touch(0, at);
            Host.Run(0.1f);
            Devices.Next.Lift(0);
            Host.Run(0.1f);
        }
    }

    [Fact]
    public void The_wheel_gives_way_to_a_pause_and_stays_shut_in_a_menu()
    {
        Set(Key.Tab, true);
        Tap(Key.Escape);
        Set(Key.Tab, false);
        if (Hub.mainPauseManager.gamePaused) Tap(Key.Escape);
        Assert.Equal((false, 1), (Ring.IsOpen, Time.Scale));

        Tap(Key.I, rest: 0.3f);
        Take(Boulder);
        Tap(Key.I, rest: 0.3f);
        Assert.Equal((Himself, 1, false), (Shifter.Current, Time.Scale, Hero.playerIsBusy()));
    }
}
