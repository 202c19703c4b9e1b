namespace Game.Content;

/// <summary>
/// In the Park an old man misses his watch, and somebody strolls about who knows where it is. He gives it back for good words, for
/// money, or after a beating.
/// </summary>
sealed class StickyFingers : Component
{
    const string Owner = "Otto", Pickpocket = "Slip", Watch = "Watch";
    const int Price = 25;

    public objectiveEventSystem Mission;
    public dialogContentSystem OldMan, Thief;
    public SceneObject Rogue;

    SceneObject enemy;

    public static Errand AddTo(CityPlan city)
    {
        var park = city.SiteOf(Places.Park);
        var site = new Site("Sticky Fingers Things", Vector3.Zero, park.Root);
        var errand = new Errand(site, "Sticky Fingers", "Get the old man's watch back",
            "Otto's watch was in his pocket until a friendly fellow in stripes asked him the time. He still strolls about the Park. " +
            "Talk, pay or fight: Otto only wants his watch.", Places.Park.Name, money: 30, experience: 180);
        errand.Gives(Supplies.Figurine);
        errand.Mission.addMissionToLogIfMissionStartsAndNotBeingInProcess = true;

        var story = site.Root.SceneObject.AddComponent<StickyFingers>();
        story.Mission = errand.Mission;
        Errand.Keep(site.Root.SceneObject, errand);
        story.OldMan = Townsfolk.Add(park, new(-6, 0, -13), 180, Owner, Looks.Grandpa);
        ErrandGiver.Add(errand, story.OldMan.dialogOwner, signHeight: 2.2f);
        story.TellOwner();
        story.AddThief(park, new(9, 0, -15));
        errand.Step(Watch, at: story.Thief.dialogOwner);

        errand.Mission.eventOnObjectiveStart.Bind(story.OldMan, static man => man.setCompleteDialogIndex(1));
        errand.Mission.eventWhenObjectiveComplete.Bind(story.OldMan, static man => man.setCompleteDialogIndex(2));
        errand.Mission.eventWhenObjectiveNotComplete.Bind(story, static story => story.OldMan.setCompleteDialogIndex(0));
        return errand;
    }

    // ---- Otto

    void TellOwner()
    {
        OldMan.completeDialogInfoList =
        [
            Conversation.Write(Owner,
                new Say("Excuse me! Have you got the time? I haven't, not any more.") { Gesture = TalkMoves.Plead },
                new Say("My watch is gone. Forty years it ticked in this pocket.")
                {
                    Id = "gone",
                    Gesture = TalkMoves.Shrug,
                    Answers =
                    [
                        new("Who took it?", "who") { Once = true },
                        new("I'll get it back.", "yes"),
                        new(Conversation.Goodbye, "no"),
                    ],
                },
                new Say("A fellow in stripes asked me the time. So polite! He is over there somewhere.")
                {
                    Id = "who", Gesture = TalkMoves.Point, Then = ["gone"],
                },
                new Say("Would you? I'll wait here. I don't know how long, of course.")
                {
                    Id = "yes",
                    Ends = true,
                    Does = line =>
                    {
                        line.activateWhenDialogClosed = true;
                        line.eventOnDialog.Bind(Mission, static mission => mission.startObjective());
                    },
                },
                new Say("Good day. Or good evening. Who knows.") { Id = "no", Ends = true, Gesture = TalkMoves.Shrug }),
            Conversation.Write(Owner,
                new Say("The one in stripes. Be nice, or don't. But mind the glass.") { Ends = true, Gesture = TalkMoves.Point }),
            Conversation.Write(Owner,
                new Say("My watch! And it still ticks. So do I.") { Gesture = TalkMoves.Plead },
                new Say("Take this bird. My wife never liked it.")
                {
                    Ends = true,
                    Does = line =>
                    {
                        line.activateWhenDialogClosed = line.setNextCompleteDialogID = true;
                        line.eventOnDialog.Bind(Mission, static mission => mission.giveRewardToPlayer());
                    },
                }),
            Conversation.Write(Owner,
                new Say("It is a quarter past. I only wanted to say that.") { Ends = true, Gesture = TalkMoves.Wave }),
        ];
        Conversation.Translate(OldMan);
    }

    // ---- Slip

    static SceneObject template;

    /// <summary>He strolls about, and belongs to nobody until somebody hits him.</summary>
    static SceneObject Template
    {
        get
        {
            if (template) return template;
            var mind = new EnemiesFeature { Temper = Temper.Sly, Faction = Factions.Loners };
            var rogue = Character.AI(Pickpocket, EnemyLooks.Thief, Tags.PasserBy, mind, new FistsFeature { Damage = 6 });
            rogue.Health.healthAmount = rogue.Health.maxHealthAmount = 70;
            var senses = rogue.Hub.mainFindObjectivesSystem;
            senses.canHearNoises = false;
            senses.wanderEnabled = senses.useMaxDistanceToWanderFromInitialPosition = senses.useCustomMovementSpeedOnWonder = true;
            senses.maxDistanceToWanderFromInitialPosition = 7;
            senses.movementSpeedOnWander = Senses.Stroll;
            senses.wanderPositionRange = new(3, 7);
            senses.delaySecondsToWanderToRandomPositionRange = new(3, 8);
            Townsfolk.GiveVoice(rogue.Body, Pickpocket, rogue.Animator, reach: 3); // he doesn't stand still
            Drowning.AddTo(rogue);
            return template = rogue.Root;
        }
    }

    void AddThief(Site park, Vector3 feet)
    {
        var rogue = Character.Spawn(Template, park.Root.TransformPoint(feet));
        Rogue = rogue.Transform.Parent.SceneObject;
        Thief = rogue.GetComponentInChildren<dialogContentSystem>();
        Thief.mainPlayerController = rogue.mainPlayerController;
        Thief.pauseAIOnDialogStart = Thief.resumeAIOnDialogEnd = Thief.interruptWanderAroundStateIfActiveOnDialogStart = true;
        rogue.mainHealth.deadFuncionCall.Bind(this, static story => story.Found());

        Thief.completeDialogInfoList =
        [
            Conversation.Write(Pickpocket,
                new Say("Lovely day for a stroll. Nice pockets you've got.") { Gesture = TalkMoves.Fold, Then = ["ask"] },
                new Say("Anything else?")
                {
                    Id = "ask",
                    Answers =
                    [
                        new("Whose watch is that?", "whose") { Once = true },
                        new("An old man misses it. Think of his forty years.", "moved") { Does = static answer => Asks(answer) },
                        new("I'll buy it for 25 $.", "sold") { Otherwise = "poor", Does = answer => Costs(answer) },
                        new("Hand it over, or I'll take it.", "fight"),
                        new(Conversation.Goodbye, "bye"),
                    ],
                },
                new Say("Mine. Since noon.") { Id = "whose", Gesture = TalkMoves.Shrug, Then = ["ask"] },
                new Say("Forty years? That's... oh, stop it. Here. Go away before I cry.")
                {
                    Id = "moved", Ends = true, Does = line => Gives(line),
                },
                new Say("A pleasure. I stole it for less.") { Id = "sold", Ends = true, Does = line => Gives(line) },
                new Say("You haven't got that much. I checked.") { Id = "poor", Gesture = TalkMoves.Fold, Then = ["ask"] },
                new Say("I was hoping you'd say that.")
                {
                    Id = "fight",
                    Ends = true,
                    Gesture = TalkMoves.Fold,
                    Does = line =>
                    {
                        line.activateWhenDialogClosed = true;
                        // a moment later, since the talk has to end first
                        line.eventOnDialog.Bind(this, static story => story.CallLater(0, story.Fight));
                    },
                },
                new Say("Mind your purse.") { Id = "bye", Ends = true, Gesture = TalkMoves.Wave }),
            Conversation.Write(Pickpocket, new Say("I'm an honest man now. Since noon.") { Ends = true, Gesture = TalkMoves.Fold }),
        ];
        Conversation.Translate(Thief);
    }

    /// <summary>Makes an answer one that needs persuasion: the hero has it when the traders speak well of him.</summary>
    static void Asks(dialogLineInfo answer)
    {
        answer.useStatToShowLine = true;
        answer.statIsAmount = true;
        answer.statName = ErrandsFeature.Persuasion;
        answer.minStateValue = 1;
    }

    void Costs(dialogLineInfo answer) => answer.eventToSendPlayerToCondition.Bind(Thief, static (thief, hero) =>
        thief.setDialogAnswerConditionCheckResult(hero.GetComponent<playerComponentsManager>().mainCurrencySystem.useMoney(Price)));

    void Gives(dialogInfo line)
    {
        line.activateWhenDialogClosed = line.setNextCompleteDialogID = true;
        line.eventOnDialog.Bind(this, static story => story.Found());
    }

    /// <summary>The hero has the watch. If he hasn't heard of the errand yet, he is told whose it is.</summary>
    void Found()
    {
        if (!Mission.isObjectiveInProcess() && !Mission.isObjectiveComplete())
            Messages.Show(ZLM_Utils.findMainPlayerOnScene().GetComponent<playerComponentsManager>(),
                "You have found an old watch. Otto in the Park will miss it.");
        Mission.addSubObjectiveComplete(Watch);
        if (Thief) Thief.setCompleteDialogIndex(1);
    }

    /// <summary>One who fights has a bar, a mark on the map, and something to drop.</summary>
    void Fight()
    {
        var place = Thief.dialogOwner.Transform;
        enemy = Enemies.Thief.Spawn(place.Position, place.EulerAngles.Y);
        StartRoutine(Settle());
        Rogue.SetActive(false);

        var marker = Mission.objectiveInfoList[0].currentMapObjectInformation;
        marker.removeMapObject();
        marker.mapObject = enemy;
        if (Mission.isObjectiveInProcess()) marker.createMapIconInfo();
    }

    /// <summary>Waits until the thief is beaten, or has come over to the hero's side.</summary>
    IEnumerator Settle()
    {
        var aMoment = Wait.Seconds(0.2f);
        while (enemy && enemy.Tag == Tags.Enemy && !applyDamage.checkIfDead(enemy)) yield return aMoment;
        Found();
    }
}
