namespace Game.Content;

/// <summary>Mira carries letters over the roofs. Whoever wants to help flies her round along the Avenue, against her time.</summary>
sealed class RooftopRound : Component
{
    const string Courier = "Mira", Round = "Round", Lesson = "The skill " + Skills.LongReel;
    const float HoopRadius = 4.5f;
    /// <summary>The place of her conversation about the reward.</summary>
    const int Thanks = 2;

    public objectiveEventSystem Mission;
    public objectExperienceSystem Reward;
    public waypointPlayerPathSystem Path;
    public dialogContentSystem Mira;
    public List<SceneObject> Hoops = [];

    playerComponentsManager hero;
    skillInfo lesson;

    static readonly Mesh hoop = MakeHoop();

    public static Errand AddTo(CityPlan city)
    {
        var avenue = city.SiteOf(Places.Avenue);
        var site = new Site("Rooftop Round Things", Vector3.Zero, avenue.Root);
        var errand = new Errand(site, "Rooftop Round", "Fly through the hoops along the Avenue",
            "One letter, nine hoops, and the street far below. The web will carry you: let go on the way up. Miss no hoop, mind the time.",
            Places.Avenue.Name, money: 80, experience: 250);
        errand.Promise(Lesson);
        errand.Reward.getSkill = errand.Reward.showMessageOnGetSkill = true;
        errand.Reward.skillToGetName = Skills.LongReel;
        errand.Reward.messageOnGetSkill = "You have learned -SKILLNAME-.";
        errand.Reward.skillPointsAmount = 1;
        errand.Step(Round);
        Hurry.AddTo(errand.Mission);

        var round = site.Root.SceneObject.AddComponent<RooftopRound>();
        round.Mission = errand.Mission;
        round.Reward = errand.Reward;
        round.AddPath(site, city, errand);
        errand.Mission.eventOnObjectiveStart.Bind(round, static round => round.Begin());
        errand.Mission.eventWhenObjectiveNotComplete.Bind(round, static round => round.Path.stopPath());
        round.AddCourier(avenue, errand);
        Hurry.KeepClock(errand.Mission, round, static round => [round.Path.pointsReached, round.Path.totalSecondsTimer],
            static (round, state) => round.Recall((int)state[0], state[1]));
        return errand;
    }

    // ---- the way

    void AddPath(Site site, CityPlan city, Errand errand)
    {
        Path = site.Root.SceneObject.AddComponent<waypointPlayerPathSystem>();
        Path.showOneByOne = Path.showOffScreenIcon = Path.showMapWindowIcon = Path.showDistance = Path.useTimer = true;
        Path.timerSpeed = 1;
        Path.secondsToComplete = 25;
        Path.extraTimePerPoint = 7;
        Path.secondTimerSound = Errand.Tick;
        Path.secondSoundTimerLowerThan = 8;
        Path.pointReachedSound = Pickups.Chime;
        Path.triggerRadius = HoopRadius;

        var street = city.JunctionAt(Places.Avenue.Column + 1, 0).Middle.X;
        var dice = new Random(12);
        for (var i = 0; i < 9; i++)
        {
            var height = MathF.Max(24, 50 - i * 6) + dice.Next(0, 9);
            AddHoop(new(street + dice.Next(-4, 5), height, city.Middle(Places.Avenue).Z - 34 - i * 24));
        }
        Path.eventOnPathComplete.Bind(errand.Mission, static mission => mission.addSubObjectiveComplete(Round));
        Path.eventOnPathIncomplete.Bind(this, static round => round.GiveUp());
    }

    void AddHoop(Vector3 place)
    {
        Path.addNewWayPoint();
        var point = Path.wayPoints[^1].point;
        point.Position = place;
        var marker = point.SceneObject.GetComponent<mapObjectInformation>();
        marker.disableWhenPlayerHasReached = true;
        marker.triggerRadius = HoopRadius * 1.5f;
        marker.visibleInAllBuildings = true;
        marker.visibleInAllFloors = true;
        marker.removeComponentWhenObjectiveReached = false;

        var thing = Figures.Show("Hoop", point, hoop, Paint.Material(Color.White));
        thing.Layer = Layers.IgnoreRaycast;
        var gate = thing.AddComponent<SphereCollider>();
        gate.IsTrigger = true;
        gate.Radius = HoopRadius;
        gate.Notices = Masks.Characters;
        var catcher = thing.AddComponent<Gate>();
        catcher.Path = Path;
        catcher.Point = point;
        thing.SetActive(false);
        Hoops.Add(thing);
    }

    static Mesh MakeHoop()
    {
        var mesh = new MeshBuilder();
        const int parts = 24;
        for (var i = 0; i < parts; i++)
            mesh.In(i % 2 == 0 ? Theme.Accent : Color.White).Bar(At(i), At(i + 1), 0.35f);
        return mesh.Build("Hoop");

        static Vector3 At(int i) => new Vector3(MathF.Sin(MathF.Tau * i / parts), MathF.Cos(MathF.Tau * i / parts), 0) * HoopRadius;
    }

    void Begin()
    {
        Path.setCurrentUser(Mission.currentPlayer);
        Path.resetPath();
    }

    /// <summary>Takes up a round from a saved game: the hoops that he had passed count as passed.</summary>
    void Recall(int reached, float seconds)
    {
        while (Path.pointsReached < reached) Path.pointReached(Path.wayPoints[Path.pointsReached].point);
        Path.totalSecondsTimer = seconds;
    }

    void GiveUp()
    {
        if (Mission.isObjectiveInProcess()) Mission.stopObjective();
    }

    protected override void OnStart()
    {
        hero = ZLM_Utils.findMainPlayerOnScene().GetComponent<playerComponentsManager>();
        lesson = hero.mainPlayerSkillsSystem.getSkillInfoByName(Skills.LongReel);
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < Hoops.Count; i++) Hoops[i].SetActive(Path.pathActive && i >= Path.pointsReached && i <= Path.pointsReached + 1);
        if (Mission.isRewardsObtained()) return;
        if (Mission.isObjectiveComplete()) Mira.setCompleteDialogIndex(Thanks);
        if (Reward.getSkill && lesson.skillComplete) PromisePoint();
    }

    /// <summary>He has bought by now what she would have taught him.</summary>
    void PromisePoint()
    {
        Reward.getSkill = false;
        Reward.getSkillPoints = Reward.useEventOnReward = true;
        Reward.eventtOnReward.Bind(hero, static hero => Messages.Show(hero, "You know Long Reel already: one skill point!"));
        Mission.objectiveRewards = Mission.objectiveRewards.Replace(Lesson, "A skill point");
        if (hero.mainObjectiveLogSystem.objectiveSlotInfoList.Find(slot => slot.objectiveEventManager == Mission) is { } entry)
            entry.objectiveRewards = Mission.objectiveRewards;
    }

    sealed class Gate : Component
    {
        public waypointPlayerPathSystem Path;
        public Transform Point;

        /// <summary>Only the next hoop counts. The one after it is shown already, to tell where the way goes on.</summary>
        protected override void OnTriggerEnter(Collider other)
        {
            if (other.SceneObject.Tag != Tags.Player || !Path.pathActive) return;
            if (Path.wayPoints[Path.pointsReached].point == Point) Path.pointReached(Point);
        }
    }

    // ---- Mira

    void AddCourier(Site avenue, Errand errand)
    {
        var roof = Spot.Find("Avenue Roof").Transform.Position - avenue.Root.Position;
        var talk = Mira = Townsfolk.Add(avenue, roof + new Vector3(2.5f, 0, 6.5f), 200, Courier, CityLooks.Courier);
        var station = Errand.Keep(talk.SceneObject, errand);
        ErrandGiver.Add(errand, talk.dialogOwner, signHeight: 2.2f);
        station.useCharacterObjectivePanel = true;
        station.startMissionAfterPressingClosingStation = true;

        talk.completeDialogInfoList =
        [
            Conversation.Write(Courier,
                new Say("You came up the hard way. I like that.") { Gesture = TalkMoves.Wave, Then = ["wind", "pigeons", "view"] },
                new Say("Mind the wind up here. It steals hats.") { Id = "wind", Then = ["ask"] },
                new Say("The pigeons said somebody was coming.") { Id = "pigeons", Then = ["ask"] },
                new Say("Best view in town, and nobody looks at it.") { Id = "view", Then = ["ask"] },
                new Say("What brings you to my roof?")
                {
                    Id = "ask",
                    Answers =
                    [
                        new("Who are you?", "who") { Once = true },
                        new("How do you get across the street?", "across") { Once = true },
                        new("Have you got work for me?", "work"),
                        new(Conversation.Goodbye, "bye"),
                    ],
                },
                new Say("Mira. I carry letters. Streets are for people with time.") { Id = "who", Once = "ask", Then = ["ask"] },
                new Say("By web, like you. Hold it, swing, and let go on the way up. Never at the bottom.")
                {
                    Id = "across", Gesture = TalkMoves.Point, Then = ["ask"],
                },
                new Say("Let me look into my bag.") { Id = "work" },
                Offer(station),
                Farewell("Keep to the roofs.", goesOn: true)),
            Conversation.Write(Courier,
                new Say("You again! Still no hat, I see.")
                {
                    Gesture = TalkMoves.Wave,
                    Answers = [new("Have you got work for me?", "work"), new(Conversation.Goodbye, "bye")],
                },
                new Say("Let me look into my bag.") { Id = "work" },
                Offer(station),
                Farewell("Fly well.", goesOn: false)),
            Conversation.Write(Courier,
                new Say("Nine hoops, and the letter is still dry! This is for you.")
                {
                    Ends = true,
                    Gesture = TalkMoves.Wave,
                    Does = line =>
                    {
                        line.activateWhenDialogClosed = line.setNewCompleteDialogID = true;
                        line.newCompleteDialogID = 1;
                        line.eventOnDialog.Bind(Mission, static mission => mission.giveRewardToPlayer());
                    },
                }),
        ];
        Conversation.Translate(talk);
    }

    /// <summary>Her window takes the place of the next line: whoever is called away before it never sees it.</summary>
    static Say Offer(objectiveStationSystem station) => new("")
    {
        Ends = true,
        Does = line =>
        {
            line.useEventToSendPlayer = line.setNewCompleteDialogID = true;
            line.newCompleteDialogID = 1;
            line.eventToSendPlayer.Bind(station, static (station, hero) =>
            {
                hero.GetComponent<playerComponentsManager>().mainDialogSystem.closeDialog();
                station.setCurrentPlayer(hero);
                station.activateObjectiveStation();
            });
        },
    };

    static Say Farewell(string text, bool goesOn) =>
        new(text) { Id = "bye", Ends = true, Gesture = TalkMoves.Wave, Does = line => line.setNextCompleteDialogID = goesOn };
}
