namespace Game.Content;

/// <summary>In the north-west of the Dojo: two who wait to be asked along, cover to send them behind, and a thug to set them on.</summary>
public static class CompanionYard
{
    /// <summary>The last one comes to the Garage when he is called.</summary>
    static readonly string[] names = ["Rook", "Wren", "Finch"];

    const float SecondsToRecover = 30, SecondsToAsk = 0.2f;
    /// <summary>A turret's beam or a burst would hold him in one place until he falls.</summary>
    const float SecondsBetweenReels = 2;

    static SceneObject template;

    public static SceneObject Template => template ? template : template = Make();

    public static void AddTo(Site dojo)
    {
        var site = new Site("Companion Yard", new(-12, 0, 12), dojo.Root);
        site.Spot("Companions", new(0, 0, -3));
        site.Floor(new(0, 0, 2), new(13, 10), Paint.Tatami);
        InfoPanel.At(site, new(-3, 0, -3), "Companions",
            "Ask them along with [Activate Device]. [Orders] opens their orders: follow, wait, attack, hide, morph. " +
            "The button calls a thug.");
        Figures.Button(site, new(4, 0, -1), Theme.Danger, "Call", "Intruder").Bind(site.Root,
            static (yard, _) => Enemies.Thug.Spawn(yard.TransformPoint(new(7, 0, 8)), yaw: 0));

        var hiding = site.Root.SceneObject.AddComponent<AIHidePositionsManager>();
        foreach (var x in (float[])[-7, 3])
        {
            site.Box("Cover", new(x, 0, 6), new(3, 1.3f, 0.6f), Paint.Wood);
            hiding.addNewWayPoint().LocalPosition = new(x, 0, 7.2f);
        }

        Memory.Keep(site.Root, "Companions", static _ => SceneObject.FindComponents<findObjectivesSystem>().Where(IsAskedAlong)
            .Select(static mind => (float)SavedNumbers.Of(HubOf(mind).Name)), static (_, state) => FollowAgain(state));
        Memory.Keep(site.Root, "Waiting Companions", static _ => SceneObject.FindComponents<findObjectivesSystem>()
            .Where(static mind => IsAskedAlong(mind) && mind.AINavMeshManager.waiting).SelectMany(static mind => PostOf(HubOf(mind))),
            static (_, state) => WaitAgain(state), SecondsToAsk + Memory.WakingTime * 2);
        AddRecruit(site, "Rook", new(-1.5f, 0, 1));
        AddRecruit(site, "Wren", new(1.5f, 0, 1));
    }

    /// <summary>A companion who has fallen is back in the yard after a while, or there would be nobody left to ask.</summary>
    static void AddRecruit(Site site, string name, Vector3 feet) => Spawn(name, site.Root.TransformPoint(feet), yaw: 180)
        .mainHealth.deadFuncionCall.Listen(() => site.Root.CallLater(SecondsToRecover, () => AddRecruit(site, name, feet)));

    static playerComponentsManager HubOf(findObjectivesSystem mind) => mind.GetComponentInParent<playerComponentsManager>();

    static bool IsAskedAlong(findObjectivesSystem mind) => mind.partnerFound && mind.partner && mind.partner.Tag == Tags.Player &&
        names.Contains(HubOf(mind).Name) && !HubOf(mind).mainHealth.dead;

    /// <summary>
    /// Calls those who were with the hero when the game was saved. They appear beside him, or in the street below the roof where he is.
    /// </summary>
    static void FollowAgain(float[] asked)
    {
        var hero = ZLM_Utils.findMainPlayerOnScene();
        foreach (var (i, name) in names.Where(name => asked.Contains(SavedNumbers.Of(name))).Index())
            Call(name, SafetyNet.FirmGroundNear(hero.Transform.TransformPoint(new(i - 1, 0, -1.5f))), hero);
    }

    static float[] PostOf(playerComponentsManager companion)
    {
        var post = companion.Transform.Position;
        return [SavedNumbers.Of(companion.Name), post.X, post.Y, post.Z];
    }

    /// <summary>They have just been asked along anew.</summary>
    static void WaitAgain(float[] posts)
    {
        var friends = ZLM_Utils.findMainPlayerOnScene().GetComponent<friendListManager>();
        foreach (var post in posts.Chunk(4))
        {
            if (friends.friendsList.Find(friend => SavedNumbers.Of(friend.Name) == post[0]) is not { } friend) continue;
            friend.friendTransform.Position = new(post[1], post[2], post[3]);
            friends.setIndividualOrder(friend.orderButtonList[Array.IndexOf(Orders.All, Orders.Wait)]);
        }
    }

    /// <summary>Brings the companion of that name to the place, or makes him if there is none, and has him come along.</summary>
    public static void Call(string name, Vector3 place, SceneObject hero)
    {
        var known = SceneObject.FindComponents<playerComponentsManager>().FirstOrDefault(hub => hub.Name == name && !hub.mainHealth.dead);
        if (!known) known = Spawn(name, place);
        else if (!known.mainPlayerController.driving) known.Transform.Position = place;
        known.CallLater(SecondsToAsk, () => known.GetComponentInChildren<Usable>(includeInactive: true).Used.Invoke(hero));
    }

    public static playerComponentsManager Spawn(string name, Vector3 feet, float yaw = 0)
    {
        var companion = Character.Spawn(Template, feet, yaw);
        companion.Name = companion.mainHealth.settings.allyName = companion.GetComponentInChildren<Usable>().Prompt.deviceName = name;
        return companion;
    }

    static SceneObject Make()
    {
        var mind = new EnemiesFeature { Temper = Temper.Loyal, Faction = Factions.Companions };
        var companion = Character.AI("Companion", EnemyLooks.Companion, Tags.Friend, mind, new FistsFeature { Damage = 12 },
            new BeastFeature());
        companion.Health.healthAmount = companion.Health.maxHealthAmount = 160;

        foreach (var reaction in companion.Hub.mainDamageHitReactionSystem.hitReactionInfoList)
        {
            var isReel = reaction.playHitAction && !reaction.reactionOnBlock;
            reaction.setReactionDelayUntilNextReaction = isReel;
            reaction.reactionDelayUntilNextReaction = SecondsBetweenReels;
            reaction.ignoreReactionDelayFromPreviousReaction = !isReel;
        }

        var senses = companion.Hub.mainFindObjectivesSystem;
        // or they would wonder at the hero's own steps
        senses.canHearNoises = false;
        var asking = Usable.AddTo(companion.Body, "Ask along", "Companion", reach: 1.3f);
        Leash.AddTo(companion);
        Drowning.AddTo(companion);
        asking.Used.Bind(senses, static (senses, _) => senses.setCheckTargetsOnTriggerPausedState(false))
            .Bind(senses, static (senses, hero) => senses.addPlayerAsPartner(hero))
            .Bind(asking, static (asking, hero) => asking.Withdraw(hero));
        return companion.Root;
    }
}
