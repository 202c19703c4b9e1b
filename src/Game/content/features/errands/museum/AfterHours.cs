namespace Game.Content;

/// <summary>
/// The museum's curator asks for two things in a row: a way up to her vault, and what lies in it. A step is done when the museum is in
/// that state, however the hero got there, so nobody can do one too early, and a saved evening goes on by itself.
/// </summary>
sealed class AfterHours : Component
{
    const string Way = "After Hours", Star = "The Night Star";
    /// <summary>Seconds.</summary>
    const float Breath = 4, LookEvery = 0.25f;

    enum Talk { Asks, Advises, Takes, Rests }

    readonly List<(objectiveEventSystem.objectiveInfo Step, Func<bool> IsDone)> way = [], star = [];

    objectiveEventSystem wayUp, prize;
    dialogContentSystem curator;
    Transform hero;
    float nextLook;
    /// <summary>
    /// The hero has given the errand up in the museum. Nothing that he does there counts until he has talked to her again.
    /// </summary>
    bool isGivenUp;

    public static Errand[] AddTo(MuseumPlan museum)
    {
        var site = new Site("After Hours Things", Vector3.Zero, museum.Root);
        return site.Root.SceneObject.AddComponent<AfterHours>().Begin(site, museum);
    }

    Errand[] Begin(Site site, MuseumPlan museum)
    {
        var first = new Errand(site, Way, "Find a way up to the vault", "Thieves are in the museum, and every door on the way to the " +
            "vault is locked. Whatever opens one is never far from it. Red lamps mean locked, blue ones open.", "Museum",
            money: 40, experience: 150);
        PlanWay(first, museum);

        var second = new Errand(site, Star, "Bring the Night Star down", "It is safe with nobody but its curator. She waits by the " +
            "street door. The lift beside the vault goes straight down to her.", "Museum", money: 150, experience: 250);
        wayUp = first.Mission;
        prize = second.Mission;
        curator = Curator.AddTo(museum, wayUp, prize);
        PlanStar(second, museum);

        foreach (var mission in new[] { wayUp, prize })
        {
            mission.addMissionToLogIfMissionStartsAndNotBeingInProcess = mission.giveRewardOnObjectiveComplete = true;
            mission.eventWhenObjectiveNotComplete.Bind(this, mission, static (night, mission) =>
                night.isGivenUp = !mission.objectiveInProcess);
            mission.eventOnObjectiveStart.Bind(this, static night => night.isGivenUp = false);
        }
        Memory.Keep(this, Way + " Given Up", static night => night.isGivenUp, static night => night.isGivenUp = true, after: 0);
        wayUp.eventWhenObjectiveComplete.Bind(this, static night => night.CallLater(Breath, night.GoOn));
        Errand.Keep(SceneObject, first, second);
        return [first, second];
    }

    // ---- the course of the evening

    void PlanWay(Errand errand, MuseumPlan museum)
    {
        var gears = museum.Root.SceneObject.GetComponentInChildren<GearTrain>();
        Add("Office", "The porter's computer opens the Great Hall. His password must be near it.",
            Rooms.Office, Rooms.Office.At(0, along: 1.2f, away: 0.1f, up: 1.2f), () => !museum.DoorOf(Doorways.Hall).locked);
        Add("Hall", "A guard walks the Great Hall. Hide in a sarcophagus until he has passed, or fight.",
            Rooms.Hall, Rooms.Hall.At(1, along: -4, away: 0.4f, up: 1.2f), () => IsIn(Rooms.Guardroom));
        Add("Guardroom", "A camera sees the code of the next door. Turn it and zoom in, or hack the lock.",
            Rooms.Guardroom, Rooms.Guardroom.At(1, away: 0.4f, up: 1.2f), () => !museum.DoorOf(Doorways.Machines).locked);
        Add("Gate", "Put something heavy on the plate: it lifts the gate.",
            Rooms.Machines, new(-4.5f, 0.6f, -7), () => IsIn(Rooms.Machines) && hero.Position.Z > Rooms.Machines.Middle.Z - 2.5f);
        Add("Gears", "The lift needs power. Carry the loose gear to its axle, and turn the one beside it until it bites.",
            Rooms.Machines, Rooms.Machines.At(1, along: -4, away: 0.5f, up: 1.2f), () => gears.Lift.elevatorSystemEnabled);
        Add("Bridge", "Take hold of the statue from the side: it slides to where you look. Stop the fan with it, and cross the bridge.",
            Rooms.Machines, new(-1.6f, 1.4f, 8.2f), () => IsIn(Rooms.Well));
        Add("Well", "Call the lift, ride up, and cross the Well. Or take the door below: the Music Room leads round it.",
            Rooms.Well, Doorways.Gallery.Sill - Rooms.Well.Middle + 1.4f * Vector3.Up, () => IsIn(Rooms.Gallery));
        Add("Beams", "Get past the beams, and turn the red one on to the red lamp.",
            Rooms.Gallery, new(0.4f, 1.2f, -6.6f), () => IsIn(Rooms.Antechamber));
        Add("Vault", "The mosaic opens the vault. Its last shard lies in the chest.",
            Rooms.Antechamber, Rooms.Antechamber.At(3, away: 0.6f, up: 1.2f),
            () => !museum.DoorOf(Doorways.Vault).locked || IsIn(Rooms.Vault));

        void Add(string name, string task, Room room, Vector3 place, Func<bool> isDone) =>
            way.Add((errand.Step(name, task, Marks.Put(name + " Mark", museum.SiteOf(room).Root, place).SceneObject), isDone));
    }

    void PlanStar(Errand errand, MuseumPlan museum)
    {
        var vault = museum.Root.SceneObject.GetComponentInChildren<NightStar>();
        star.Add((errand.Step("Star", "Take the Night Star before the thieves do.",
            Marks.Put("Star Mark", museum.SiteOf(Rooms.Vault).Root, new(0, 1.4f, 0)).SceneObject), () => vault.IsTaken));
        star.Add((errand.Step("Thieves", "They are here! Beat the thieves, and the doors open again."),
            () => vault.IsTaken && vault.IsQuiet));
        star.Add((errand.Step("Curator", "Take the lift down, and bring the Star to the curator.", curator.dialogOwner), () => false));
    }

    bool IsIn(Room room) => room.Holds(hero.Position);

    // ---- playing it

    protected override void OnStart()
    {
        hero = ZLM_Utils.findMainPlayerOnScene().Transform;
        GoOn();
        if (!wayUp.objectiveInProcess && !wayUp.objectiveComplete) Marker.createMapIconInfo();
        wayUp.eventOnObjectiveStart.Bind(Marker, static marker => marker.removeMapObject());
    }

    /// <summary>Leads to her before she has asked, and again in the end.</summary>
    mapObjectInformation Marker => star[^1].Step.currentMapObjectInformation;

    /// <summary>Begins the second errand as soon as the first is done, also when the game was left between the two.</summary>
    void GoOn()
    {
        if (!isGivenUp && wayUp.objectiveComplete && !prize.objectiveInProcess && !prize.objectiveComplete) prize.startObjective();
    }

    protected override void OnFrame()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + LookEvery;
        if (isGivenUp && wayUp.objectiveComplete && curator.dialogActive)
        {
            isGivenUp = false;
            GoOn();
        }
        if (!isGivenUp && !wayUp.objectiveComplete) Report(wayUp, way);
        else if (!isGivenUp && !prize.objectiveComplete) Report(prize, star);

        var talk = prize.objectiveComplete ? Talk.Rests : star[^2].Step.subObjectiveComplete ? Talk.Takes
            : wayUp.objectiveInProcess || wayUp.objectiveComplete ? Talk.Advises : Talk.Asks;
        if (!curator.dialogActive && curator.currentDialogIndex != (int)talk) curator.setCompleteDialogIndex((int)talk);
    }

    /// <summary>Reports the last step that is done, and all before it: somebody who has got that far needs them no more.</summary>
    static void Report(objectiveEventSystem mission, List<(objectiveEventSystem.objectiveInfo Step, Func<bool> IsDone)> steps)
    {
        var last = steps.FindLastIndex(static step => !step.Step.subObjectiveComplete && step.IsDone());
        for (var i = 0; i <= last; i++)
            if (!steps[i].Step.subObjectiveComplete) mission.addSubObjectiveComplete(steps[i].Step.Name);
    }
}
