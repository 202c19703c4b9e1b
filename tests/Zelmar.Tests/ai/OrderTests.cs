using Game.Content;

namespace Zelmar.Tests.Ai;

public sealed class OrderTests : Yard
{
    friendListManager Friends => hero.mainFriendListManager;

    playerComponentsManager Recruit(string name, Vector3 feet)
    {
        var companion = CompanionYard.Spawn(name, feet);
        host.Run(0.2f);
        companion.mainFindObjectivesSystem.addPlayerAsPartner(hero.SceneObject);
        return companion;
    }

    [Fact]
    public void One_waits_on_his_own_order_while_the_other_follows()
    {
        Begin();
        var (rook, wren) = (Recruit("Rook", new(2, 0, 0)), Recruit("Wren", new(-2, 0, 0)));
        Assert.Equal(["1.- Rook", "2.- Wren"], Friends.friendsList.Select(friend => friend.nameText.Content));

        Friends.friendsList[1].orderButtonList[Array.IndexOf(Orders.All, Orders.Wait)].Submit();
        Assert.Equal(["State: Following", "State: Wait"], Friends.friendsList.Select(friend => friend.currentState.Content));
        HeroAt = new(0, 0, 20);
        Until(() => Apart(rook, HeroAt) < 4);
        Assert.InRange(Apart(wren, HeroAt), 18, 22);

        Friends.callToFriends();
        Until(() => Apart(wren, HeroAt) < 4);
        applyDamage.killCharacter(rook.SceneObject);
        Assert.Equal("Wren", Assert.Single(Friends.friendsList).Name);
    }

    [Fact]
    public void Attacks_the_nearest_living_enemy_comes_back_and_hides()
    {
        Begin();
        var cover = new SceneObject("cover").AddComponent<AIHidePositionsManager>();
        cover.addNewWayPoint().Position = new(-30, 0, 0);
        cover.addNewWayPoint().Position = new(8, 0, 0);
        var rook = Recruit("Rook", new(2, 0, 0));
        var (dead, thug) = (Enemy(new(0, 0, -20), yaw: 180), Enemy(new(0, 0, -28), yaw: 180));
        host.Run(0.2f);
        applyDamage.killCharacter(dead.SceneObject);

        Friends.setGeneralOrderByName(Orders.Attack);
        Until(() => thug.AIDead, atMost: 40);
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
        TurningBolt.Launch(new(0, 3, 2), hero.SceneObject, turned.SceneObject);
        Until(() => turned.SceneObject.Tag == Tags.Friend, atMost: 3);
        Assert.Equal(turned.Transform, Assert.Single(Friends.friendsList).friendTransform);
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
        host.Run(0.5f);
        frost.toggleSlowDownState();
        Until(() => Apart(rook, HeroAt) < 4);
        Assert.InRange(Apart(thug, HeroAt), 35, 41);
        frost.toggleSlowDownState();
        Until(() => Apart(thug, HeroAt) < 15);
    }
}
