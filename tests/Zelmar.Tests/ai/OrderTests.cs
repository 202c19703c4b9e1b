/*
 * Plays out the hero's dealings with his companions in a running scene and judges them by what can
 * be measured: distances, health, tags and state flags. A scenario begins with Begin, brings
 * companions in through Recruit or by a conversion, and gives orders by the general order on the
 * hero's friend list or by a button of one friend. Simulated time passes solely through host.Run,
 * host.Frame, Until and the like, so an order has to be followed by one of them before its effect
 * on movement can be seen. The scene, the hero and the clock come from the base class.
 */
using Game.Content;

namespace Zelmar.Tests.Ai;

public sealed class OrderTests : Yard
{
    /// <summary>
    /// Read through hero at each use, so it needs a hero to exist: scenarios touch it after Begin.
    /// </summary>
    friendListManager Friends => hero.mainFriendListManager;

    /// <summary>
    /// Spawns a companion and then makes the hero his partner, which is the step that puts him on
    /// the friend list. The short run between the two gives the new character some frames before he
    /// is asked, so two calls in a row also move the clock by 0.4 s.
    /// </summary>
    playerComponentsManager Recruit(string name, Vector3 feet)
    {
        var companion = CompanionYard.Spawn(name, feet);
        host.Run(0.2f);
        companion.mainFindObjectivesSystem.addPlayerAsPartner(hero.SceneObject);
        return companion;
    }

    [Theory]
    [InlineData(0.9f), InlineData(4)]
    public void A_companion_who_is_nearer_than_he_may_be_steps_aside(float nearest)
    {
        Begin();
        // He starts 0.2 m inside the distance he has to keep from the hero: at 0.7 m for a limit
        // of 0.9, and at 3.8 m for a limit of 4.
        var legs = Recruit("Rook", new(0, 0, nearest - 0.2f)).mainFindObjectivesSystem.AINavMeshManager;
        (legs.minDistanceWithPartner, legs.maxDistanceToReturnWithPartner, legs.leavesViewToPartner) = (nearest, 6, false);
        // The flag must first be seen to rise. Waiting for it to be down alone would succeed at
        // once, before he had moved.
        Until(() => legs.leavingSpaceToPartner, atMost: 1);
        Until(() => !legs.leavingSpaceToPartner, atMost: 5);
        // One range serves both cases: even with a limit of 0.9 he goes on to at least 2.5 m and
        // doesn't stop just past the limit.
        Assert.InRange(Apart(legs, HeroAt), 2.5f, 4);
    }

    [Fact]
    public void One_waits_on_his_own_order_while_the_other_follows()
    {
        Begin();
        var (rook, wren) = (Recruit("Rook", new(2, 0, 0)), Recruit("Wren", new(-2, 0, 0)));
        Assert.Equal(["1.- Rook", "2.- Wren"], Friends.friendsList.Select(friend => friend.nameText.Content));

        // The position of an order in Orders.All is also the position of its button, so the two
        // lists must keep the same order. Entry 1 is Wren, who was recruited second.
        Friends.friendsList[1].orderButtonList[Array.IndexOf(Orders.All, Orders.Wait)].Submit();
        Assert.Equal(["State: Following", "State: Wait"], Friends.friendsList.Select(friend => friend.currentState.Content));
        HeroAt = new(0, 0, 20);
        Until(() => Apart(rook, HeroAt) < 4);
        // Wren stood at (-2, 0, 0), which is 20.1 m from the hero's new place, so the range lets
        // him shift by about two metres but not follow.
        Assert.InRange(Apart(wren, HeroAt), 18, 22);

        Friends.callToFriends();
        Until(() => Apart(wren, HeroAt) < 4);
        // No frame runs between the death and the check, so the list has to drop Rook within the
        // call itself.
        applyDamage.killCharacter(rook.SceneObject);
        Assert.Equal("Wren", Assert.Single(Friends.friendsList).Name);
    }

    [Fact]
    public void Attacks_the_nearest_living_enemy_comes_back_and_hides()
    {
        Begin();
        var cover = new SceneObject("cover").AddComponent<AIHidePositionsManager>();
        // Two hiding places, 30 m and 8 m from the hero. The last check accepts just the nearer
        // one.
        cover.addNewWayPoint().Position = new(-30, 0, 0);
        cover.addNewWayPoint().Position = new(8, 0, 0);
        var rook = Recruit("Rook", new(2, 0, 0));
        // Both look away from the hero, so they don't start the fight. The one at 20 m is killed
        // first and lies nearer than the living one at 28 m: an order that picked by distance
        // alone would send Rook to a corpse.
        var (dead, thug) = (Enemy(new(0, 0, -20), yaw: 180), Enemy(new(0, 0, -28), yaw: 180));
        host.Run(0.2f);
        applyDamage.killCharacter(dead.SceneObject);

        Friends.setGeneralOrderByName(Orders.Attack);
        Until(() => thug.AIDead, atMost: 40);
        // No new order is given here; coming back after the kill is part of the attack order.
        Until(() => Apart(rook, HeroAt) < 4);
        Friends.setGeneralOrderByName(Orders.Hide);
        Until(() => rook.mainPlayerController.crouching);
        Assert.InRange(Apart(rook, new(8, 0, 0)), 0, 1.2f);
    }

    [Fact]
    public void A_turned_enemy_joins_the_hero_and_fights_his_old_comrade()
    {
        Begin();
        var (turned, comrade) = (Enemy(new(0, 0, 10), yaw: 180), Enemy(new(5, 0, 10), yaw: 180));
        host.Run(0.3f);
        // The camera is locked on the enemy before he is turned, so that the check below proves
        // the conversion lets go of him.
        hero.mainPlayerCamera.setLookAtTargetStateManual(true, turned.Transform);
        TurningBolt.Launch(new(0, 3, 2), hero.SceneObject, turned.SceneObject);
        Until(() => turned.SceneObject.Tag == Tags.Friend, atMost: 3);
        Assert.False(hero.mainPlayerCamera.isPlayerLookingAtTarget()); // or "Attack" would mean him
        Assert.Equal(turned.Transform, Assert.Single(Friends.friendsList).friendTransform);
        // Becoming a friend must also take him off the hero's list of characters around, not just
        // change his tag.
        Assert.DoesNotContain(turned.Transform, hero.GetComponent<AIAroundManager>().charactersAround);

        turned.GetComponent<health>().invincible = true; // between equals, whoever lands the first blow may land them all
        var life = comrade.GetComponent<health>();
        Until(() => life.healthAmount < life.maxHealthAmount);
    }

    [Fact]
    public void The_frost_holds_enemies_but_no_friends()
    {
        Begin();
        var (rook, thug) = (Recruit("Rook", new(0, 0, -30)), Hunter(new(0, 0, 40)));
        var frost = new SceneObject().AddComponent<slowDownAllAIOnSceneSystem>();
        frost.slowDownOnlyEnemies = true;
        // The slowdown starts after both have had half a second to set off.
        host.Run(0.5f);
        frost.toggleSlowDownState();
        Until(() => Apart(rook, HeroAt) < 4);
        // Rook has covered some 26 m by now. The thug, who began at 40 m, may have come five
        // metres nearer at most.
        Assert.InRange(Apart(thug, HeroAt), 35, 41);
        frost.toggleSlowDownState();
        // The counterpart to the check above: once released he does come, so it was the slowdown
        // that held him.
        Until(() => Apart(thug, HeroAt) < 15);
    }

    [Fact]
    public void One_who_was_not_asked_along_lets_an_enemy_go_and_returns_to_his_post()
    {
        Begin(new(0, 0, 70));
        // Spawned without Recruit, so he has no partner and his own spot at the origin is what he
        // returns to.
        var rook = CompanionYard.Spawn("Rook", default).mainFindObjectivesSystem;
        var thug = Enemy(new(0, 0, 9));
        // The thug's own legs are stopped because the loop below moves him by hand, and he can't
        // die, so the chase can't end through a kill.
        thug.AINavMeshManager.pauseAI(true);
        thug.GetComponent<health>().invincible = true;
        Until(() => rook.onSpotted);

        var farthest = 0f;
        // Fifteen seconds at 60 frames a second. The thug recedes at 3 m/s from 9 m to about 54 m,
        // and his place is set anew before each frame so that nothing else can shift him for long.
        for (var frame = 0; frame < 15 * 60; frame++)
        {
            thug.Transform.Position = new(0, 0, 9 + frame / 60f * 3);
            host.Frame(1 / 60f);
            farthest = MathF.Max(farthest, Apart(rook, default));
        }
        // The lower bound proves that Rook gave chase at all, the upper one that he gave up: the
        // thug himself passes 16 m after about 2.3 s.
        Assert.InRange(farthest, 3, 16);
        Assert.InRange(Apart(rook, default), 0, 1);
    }

    [Theory]
    [InlineData("Gunman"), InlineData("Bruiser")]
    public void An_armed_companion_throws_the_hero_his_weapon(string kind)
    {
        Begin();
        var enemy = Enemy(new(0, 0, 6), yaw: 180, Enemies.Named(kind));
        // Waits for the first harm to the hero, so the enemy is known to be fighting before he is
        // turned.
        Until(() => Harm > 0);
        var turning = enemy.SceneObject.AddComponent<brainwashAIState>();
        // The character and his new partner are set before activateState, which takes no arguments
        // and has to find them in the fields.
        turning.characterGameObject = enemy.SceneObject;
        turning.newPartnerGameObject = hero.SceneObject;
        turning.activateState();
        HeroAt = new(6, 0, 0);
        host.Run(4);

        // Nothing may lie about beforehand, or the single weapon found after the order could be
        // another one.
        Assert.Empty(Lying());
        Friends.friendsList[0].orderButtonList[Array.IndexOf(Orders.All, Orders.Lend)].Submit();
        var weapon = Assert.Single(Lying());
        Until(() => Apart(weapon, HeroAt) < 1.2f, atMost: 3);

        // Gathers loose weapons of two kinds. The melee component exists on a weapon in the hand
        // as well, so carried ones are filtered out; pickups count as they are.
        List<Component> Lying() => [.. SceneObject.FindComponents<weaponPickup>(),
            .. SceneObject.FindComponents<grabPhysicalObjectMeleeAttackSystem>().Where(weapon => !weapon.isWeaponCarriedByCharacter())];
    }

    [Fact]
    public void A_companion_gets_into_the_heros_car_and_out_with_him()
    {
        Begin();
        Vehicle.Spawn(Cars.Saloon, new(1.5f, 0, 0));
        // Rook starts eight metres behind the hero and gets no order to board: following the hero
        // includes the car.
        var rook = Recruit("Rook", new(-2, 0, -8)).mainPlayerController;
        host.Run(0.5f);
        Tap(Key.E);
        Until(() => rook.driving, atMost: 8);
        Tap(Key.E);
        Until(() => !rook.driving, atMost: 3);
        HeroAt = new(-15, 0, 0);
        // Being out of the car isn't enough. He must be able to walk again, which following the
        // hero to a new place proves.
        Until(() => Apart(rook, HeroAt) < 4);
    }

    [Fact]
    public void Who_was_let_out_of_the_car_in_which_he_waited_stays_out()
    {
        Begin();
        var car = Vehicle.Spawn(Cars.Saloon, new(1.5f, 0, 0));
        var rook = Recruit("Rook", new(-2, 0, -8));
        host.Run(0.5f);
        Tap(Key.E);
        Until(() => rook.mainPlayerController.driving, atMost: 8);
        Friends.setGeneralOrderByName(Orders.Wait);
        Tap(Key.E);
        Until(() => !hero.mainPlayerController.driving, atMost: 3);
        // The driving flag is true for a passenger too, and the order to wait keeps him seated
        // after the hero has left.
        Assert.True(rook.mainPlayerController.driving);
        car.letPassengerOff(rook.SceneObject);
        // Two seconds in which he could climb back in. After that the call must bring him on foot.
        host.Run(2);
        HeroAt = new(-15, 0, 0);
        Friends.callToFriends();
        Until(() => Apart(rook, HeroAt) < 4);
    }

    [Fact]
    public void The_riding_beast_follows_as_a_beast_and_gets_into_no_car()
    {
        Begin();
        Vehicle.Spawn(Cars.Saloon, new(1.5f, 0, 0));
        var beast = Character.Spawn(Steeds.Template, new(-2, 0, -8));
        host.Run(0.5f);
        // The beast joins through its Steed part, not through addPlayerAsPartner.
        beast.GetComponent<Steed>().Come(hero.SceneObject);
        Tap(Key.E);
        Friends.setGeneralOrderByName(Orders.Change);
        host.Run(6);
        Assert.True(hero.mainPlayerController.driving && Apart(beast, HeroAt) < 5);
        // The order to change went to all friends, yet the beast keeps its own shape, and six
        // seconds beside the car haven't made it a passenger.
        Assert.True(beast.mainPlayerController is { driving: false, customCharacterControllerActive: true });
    }

    [Fact]
    public void On_order_a_companion_becomes_the_beast_mauls_only_the_enemy_and_changes_back()
    {
        Begin();
        var rook = Recruit("Rook", new(2, 0, 0));
        var (body, senses) = (rook.mainPlayerController, rook.mainFindObjectivesSystem);
        // A copy of four fighting values. Tuples compare by value, so the later checks show that
        // they differ in the beast's shape and are restored exactly afterwards.
        var asHimself = Habits();
        Friends.setGeneralOrderByName(Orders.Change);
        Assert.Equal(Beast.Shape, rook.mainCustomCharacterControllerManager.currentCharacterControllerName);
        Assert.NotEqual(asHimself, Habits());
        HeroAt = new(0, 0, 25);
        // About 21 m in five seconds, so the beast has to run at more than 4 m/s.
        Until(() => Apart(rook, HeroAt) < 4, atMost: 5);

        var thug = Enemy(new(0, 0, 27), yaw: 180).GetComponent<health>();
        // The thug stands two metres from the hero but may not strike, so harm to the hero could
        // come from nobody but the beast.
        thug.GetComponent<AICloseCombatSystemBrain>().debugPauseAttackActivation = true;
        Friends.setGeneralOrderByName(Orders.Attack);
        Until(() => thug.healthAmount <= 0, atMost: 8);
        Assert.Equal(0, Harm);

        Friends.setGeneralOrderByName(Orders.Change);
        Assert.False(body.customCharacterControllerActive);
        Assert.Equal(asHimself, Habits());
        thug = Enemy(new(0, 0, 32), yaw: 180).GetComponent<health>();
        Friends.setGeneralOrderByName(Orders.Attack);
        // This thug may fight back. Rook has to land a blow in his own shape, which shows that his
        // usual way of fighting works again.
        Until(() => thug.healthAmount < thug.maxHealthAmount);

        (float, float, float, bool) Habits() => (senses.minDistanceToCloseCombat, senses.minDistanceToEnemyUsingCloseCombat,
            rook.GetComponent<AICloseCombatSystemBrain>().minRandomTimeBetweenAttacks,
            rook.GetComponent<AICloseCombatSystemBrain>().blockEnabled);
    }

    [Fact]
    public void A_beast_is_himself_again_in_a_car()
    {
        Begin();
        Vehicle.Spawn(Cars.Saloon, new(1.5f, 0, 0));
        var rook = Recruit("Rook", new(-2, 0, -8)).mainPlayerController;
        Friends.setGeneralOrderByName(Orders.Change);
        host.Run(0.5f);
        Tap(Key.E);
        // Both must hold in the same frame: he is in the car and has dropped the beast's shape
        // without a second order to change.
        Until(() => rook.driving && !rook.customCharacterControllerActive, atMost: 10);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_companion_falls_in_the_shape_he_has_and_leaves_no_body_behind(bool asBeast)
    {
        Begin();
        var rook = Recruit("Rook", new(2, 0, 0));
        if (asBeast) Friends.setGeneralOrderByName(Orders.Change);
        host.Run(0.5f);
        // The beast has a neck of its own, apart from the human skeleton. It is fetched before the
        // kill because the character is gone by the end.
        var neck = asBeast ? rook.GetComponentInChildren<Beast>().Neck : rook.mainPlayerController.animator.GetBone(HumanBone.Neck);
        applyDamage.killCharacter(rook.SceneObject);
        host.Run(3);
        // Half a metre at most means that the body has fallen, and zero at least that it hasn't
        // sunk through the floor.
        Assert.InRange(neck.Position.Y, 0, 0.5f);
        Until(() => !rook);
        host.Run(0.1f);
        // The bone is checked apart from the character, so a body that outlived him would be
        // noticed.
        Assert.False(neck);
    }

    [Fact]
    public void A_guide_waits_for_a_partner_who_lags_behind()
    {
        Begin();
        var legs = Recruit("Rook", new(0, 0, 2)).mainFindObjectivesSystem.AINavMeshManager;
        var goal = new SceneObject("goal").Transform;
        goal.Position = new(0, 0, 25);
        legs.setTarget(goal);
        legs.setGuidingPartnerActiveState(true);
        host.Run(6);
        // The goal is 25 m away and the hero hasn't moved, so the guide has stopped on the way to
        // wait, 10 to 12 m ahead.
        Assert.InRange(Apart(legs, HeroAt), 10, 12);
        // Now the hero is some seven metres from the waiting guide, near enough for him to go on
        // to the goal.
        HeroAt = new(3, 0, 17);
        Until(() => Apart(legs, goal.Position) < 3.5f, atMost: 6);
    }
}
